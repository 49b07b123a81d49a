namespace VQ.LocalServer;

/// <summary>
/// Temporary state that desks keep for a hero or a player, one class each. What must be saved goes into <see cref="Sections"/>.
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
