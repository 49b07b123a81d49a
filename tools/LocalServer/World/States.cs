namespace VQ.LocalServer;

/// <summary>
/// What desks remember of somebody for a while, one class each. What must outlast a login goes into <see cref="Sections"/>.
/// </summary>
public sealed class States
{
    private readonly Dictionary<Type, object> states = [];

    public T Of<T>() where T : class, new()
    {
        if (!states.TryGetValue(typeof(T), out var state)) states.Add(typeof(T), state = new T());
        return (T)state;
    }
}
