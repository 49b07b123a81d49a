using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>
/// The graphics card. Textures, meshes and materials may be made before it is started, or without it: what they hold
/// goes up when it is first drawn. Main thread only.
/// </summary>
public static class Gpu
{
    private static readonly HashSet<string> extensions = [];
    private static int drawn;
    private static int drawnLast;
    private static int drawnFrame;
    private static nint lastFrame;

    public static bool Ready { get; private set; }

    /// <summary>Driver and version, for the log.</summary>
    public static string Description { get; private set; } = "none";

    /// <summary>Most layers of one texture array.</summary>
    public static int MaxLayers { get; private set; } = 256;

    /// <summary>Longest side of a texture.</summary>
    public static int MaxTextureSize { get; private set; } = 16384;

    public static int MaxSamples { get; private set; } = 4;

    /// <summary>Draw calls of the last whole frame, the user interface included.</summary>
    public static int DrawCalls => Clock.Frame == drawnFrame ? drawnLast : drawn;

    /// <summary>Driver calls since the start that changed the program, mesh, texture or a value between two draws.</summary>
    internal static long Changes { get; set; }

    internal static GL Gl { get; private set; } = null!;

    /// <summary>
    /// For measurements only. When false, no draw calls or texture pixels are passed to the driver, because a software driver would
    /// do the graphics card's work in the client's own time.
    /// </summary>
    internal static bool DrawingEnabled { get; set; } = true;

    internal static float MaxAnisotropy { get; private set; } = 1;

    /// <summary>Grows with every start: numbers that the card gave out before mean nothing now.</summary>
    internal static int Generation { get; private set; } = 1;

    /// <summary>Takes over the OpenGL context that is current on this thread.</summary>
    /// <param name="loader">Gives the address of an OpenGL function by its name.</param>
    internal static void Start(Func<string, nint> loader)
    {
        Gl = GL.GetApi(loader);
        Gl.GetInteger(GLEnum.MajorVersion, out var major);
        Gl.GetInteger(GLEnum.MinorVersion, out var minor);
        Description = $"{Gl.GetStringS(StringName.Renderer)}, OpenGL {Gl.GetStringS(StringName.Version)}";
        if (major * 10 + minor < 33)
            throw new NoWindowException(
                $"OpenGL 3.3 is needed, but this machine offers {Description}. A newer graphics driver may help.");

        ReadLimits();
        Generation++;
        Ready = true;
        GpuState.Reset();
        Log.Info($"[VQ] graphics: {Description}");
    }

    /// <summary>Call before the context goes. Pictures and meshes that still live are kept, and go up again after the next start.</summary>
    internal static void Stop()
    {
        if (!Ready) return;
        foreach (var texture in Texture.Loaded) texture.ReadBack();
        foreach (var mesh in Mesh.Loaded) mesh.ReadBack();
        Ready = false;
        lastFrame = 0;
        Generation++;
        Gl.Dispose();
    }

    /// <summary>
    /// Waits until the previous frame has been drawn. Without vertical sync, frames would pile up in front of a slow graphics card.
    /// </summary>
    internal static void WaitForPreviousFrame()
    {
        if (lastFrame != 0)
        {
            Gl.ClientWaitSync(lastFrame, SyncObjectMask.Bit, ulong.MaxValue);
            Gl.DeleteSync(lastFrame);
        }
        lastFrame = Gl.FenceSync(SyncCondition.SyncGpuCommandsComplete, SyncBehaviorFlags.None);
    }

    /// <summary>Whether textures of this format can be drawn. Without a card, what desktops usually offer.</summary>
    public static bool Supports(TextureFormat format) => format switch
    {
        TextureFormat.Dxt1 or TextureFormat.Dxt5 => !Ready || extensions.Contains("GL_EXT_texture_compression_s3tc"),
        // Where a desktop driver lists it, it unpacks the blocks on the processor.
        TextureFormat.Astc6x6 => false,
        _ => true,
    };

    /// <summary>Draws a run of the bound vertex array's indices.</summary>
    /// <param name="offset">In bytes.</param>
    internal static unsafe void Draw(int count, DrawElementsType type, nint offset)
    {
        CountDraw();
        if (DrawingEnabled) Gl.DrawElements(PrimitiveType.Triangles, (uint)count, type, (void*)offset);
    }

    internal static void CountDraw()
    {
        if (Clock.Frame != drawnFrame)
        {
            drawnLast = drawn;
            drawn = 0;
            drawnFrame = Clock.Frame;
        }
        drawn++;
    }

    private static void ReadLimits()
    {
        extensions.Clear();
        Gl.GetInteger(GLEnum.NumExtensions, out var count);
        for (var i = 0; i < count; i++) extensions.Add(Gl.GetStringS(StringName.Extensions, (uint)i));

        MaxLayers = Limit(GLEnum.MaxArrayTextureLayers);
        MaxTextureSize = Limit(GLEnum.MaxTextureSize);
        MaxSamples = Limit(GLEnum.MaxSamples);
        // Mesa's software renderer takes minutes for anisotropic filtering of a surface at a grazing angle close to the camera, so
        // do not use it there.
        var software = Gl.GetStringS(StringName.Renderer).StartsWith("llvmpipe", StringComparison.Ordinal);
        MaxAnisotropy = !software && extensions.Contains("GL_EXT_texture_filter_anisotropic") ? Limit(GLEnum.MaxTextureMaxAnisotropy) : 1;
    }

    private static int Limit(GLEnum name)
    {
        Gl.GetInteger(name, out var value);
        return value;
    }
}
