namespace VQ.Engine;

/// <summary>A picture on the graphics card. Whoever made it disposes of it.</summary>
public abstract class Texture : IDisposable
{
    public string Name { get; set; } = "";

    public int Width { get; protected set; }

    public int Height { get; protected set; }

    public bool Alive { get; private set; } = true;

    /// <summary>The graphics card's own number for it.</summary>
    internal uint Handle { get; set; }

    public void Dispose()
    {
        if (!Alive) return;
        Alive = false;
        Release();
    }

    protected abstract void Release();
}
