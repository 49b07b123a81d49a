using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>What lies beyond a picture's edges.</summary>
public enum TextureWrap { Clamp, Repeat }

public enum TextureFilter
{
    /// <summary>Hard pixels.</summary>
    Nearest,
    Bilinear,

    /// <summary>Bilinear, and smooth from one mip level to the next.</summary>
    Trilinear,
}

/// <summary>A picture on the graphics card. The code that creates it disposes of it.</summary>
public abstract class Texture : IDisposable
{
    private static readonly HashSet<Texture> loaded = [];
    private uint handle;
    private int generation;
    private bool stale = true;
    private TextureWrap wrap;
    private TextureFilter filter = TextureFilter.Bilinear;
    private int anisotropy = 1;

    protected Texture() => loaded.Add(this);

    /// <summary>Every texture that has not been disposed of.</summary>
    public static IReadOnlyCollection<Texture> Loaded => loaded;

    public string Name { get; set; } = "";

    public int Width { get; protected set; }

    public int Height { get; protected set; }

    public int MipCount { get; protected set; } = 1;

    /// <summary>Memory on the card, as its formats and sizes give it.</summary>
    public abstract long CardBytes { get; }

    public bool Alive { get; private set; } = true;

    public TextureWrap Wrap
    {
        get => wrap;
        set
        {
            wrap = value;
            stale = true;
        }
    }

    public TextureFilter Filter
    {
        get => filter;
        set
        {
            filter = value;
            stale = true;
        }
    }

    /// <summary>Samples taken along a slanted surface; 1 is none.</summary>
    public int Anisotropy
    {
        get => anisotropy;
        set
        {
            anisotropy = value;
            stale = true;
        }
    }

    /// <summary>The OpenGL name of the texture. Reading it uploads pending changes first.</summary>
    internal uint Handle
    {
        get
        {
            if (stale || generation != Gpu.Generation) Refresh();
            return handle;
        }
    }

    internal abstract TextureTarget Target { get; }

    private protected bool OnCard => Gpu.Ready && generation == Gpu.Generation;

    public void Dispose()
    {
        if (!Alive) return;
        Alive = false;
        loaded.Remove(this);
        Release();
        if (OnCard) GpuState.DeleteTexture(Target, handle);
        handle = 0;
    }

    /// <summary>A setting for all textures has changed.</summary>
    internal static void RefreshAll()
    {
        foreach (var texture in loaded) texture.stale = true;
    }

    /// <summary>Called before the graphics context is lost: copies data that exists only on the graphics card to main memory.</summary>
    internal virtual void ReadBack() { }

    /// <summary>Sends everything that was kept, into storage that is new.</summary>
    protected abstract void Upload();

    /// <summary>Applies pending changes. Called before the next draw after <see cref="MarkStale"/>.</summary>
    protected virtual void Finish() { }

    protected virtual void Release() { }

    protected void MarkStale() => stale = true;

    /// <summary>
    /// Binds the texture so that it can be changed. False without a graphics card. The texture is created first if necessary; then
    /// it has no storage yet.
    /// </summary>
    protected bool BindForEdit(out bool isNew)
    {
        isNew = false;
        if (!Gpu.Ready || !Alive) return false;
        if (generation != Gpu.Generation)
        {
            handle = Gpu.Gl.GenTexture();
            generation = Gpu.Generation;
            isNew = stale = true;
        }
        GpuState.Edit(Target, handle);
        return true;
    }

    private void Refresh()
    {
        if (!BindForEdit(out var isNew)) return;
        stale = false;
        if (isNew) Upload();
        Finish();
        stale = false;

        var edge = (int)(wrap == TextureWrap.Repeat ? TextureWrapMode.Repeat : TextureWrapMode.ClampToEdge);
        var smooth = filter != TextureFilter.Nearest;
        var small = (MipCount > 1, filter) switch
        {
            (true, TextureFilter.Trilinear) => TextureMinFilter.LinearMipmapLinear,
            (true, TextureFilter.Bilinear) => TextureMinFilter.LinearMipmapNearest,
            (true, _) => TextureMinFilter.NearestMipmapNearest,
            _ => smooth ? TextureMinFilter.Linear : TextureMinFilter.Nearest,
        };
        var gl = Gpu.Gl;
        gl.TexParameter(Target, TextureParameterName.TextureWrapS, edge);
        gl.TexParameter(Target, TextureParameterName.TextureWrapT, edge);
        gl.TexParameter(Target, TextureParameterName.TextureMinFilter, (int)small);
        gl.TexParameter(Target, TextureParameterName.TextureMagFilter, (int)(smooth ? TextureMagFilter.Linear : TextureMagFilter.Nearest));
        gl.TexParameter(Target, TextureParameterName.TextureMaxLevel, MipCount - 1);
        if (Gpu.MaxAnisotropy > 1)
            gl.TexParameter(Target, TextureParameterName.TextureMaxAnisotropy,
                Quality.Anisotropic ? Math.Clamp(anisotropy, 1, Gpu.MaxAnisotropy) : 1);
    }
}
