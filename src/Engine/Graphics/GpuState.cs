using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>A factor of blending, by the numbers that materials use.</summary>
public enum BlendFactor
{
    Zero = 0,
    One = 1,
    SourceAlpha = 5,
    OneMinusSourceAlpha = 10,
}

/// <summary>
/// Caches the OpenGL state. All rendering code must change the state through this class, so that no renderer depends on what
/// another one left behind, and redundant calls never reach the driver.
/// </summary>
internal static partial class GpuState
{
    /// <summary>Where vertex arrays keep their parts; shaders name the same numbers.</summary>
    public const uint PositionAt = 0, NormalAt = 1, ColorAt = 2, UvAt = 3, Uv1At = 4, BonesAt = 5, WeightsAt = 6;

    private static uint program;
    private static uint vertexArray;
    private static uint framebuffer;
    private static (int X, int Y, int Width, int Height) viewport;
    private static (int X, int Y, int Width, int Height)? scissor;
    private static (BlendFactor Source, BlendFactor Target) blend;
    private static bool depthTest;
    private static bool depthWrite;
    private static bool cull;
    private static bool stencil;
    private static bool colorWrite;
    private static bool coverage;
    private static bool mirrored;
    private static bool clip;

    public static uint CurrentFramebuffer => framebuffer;

    /// <summary>Sets everything to its beginning: after a start, or after foreign code has used the card.</summary>
    public static void Reset()
    {
        var gl = Gpu.Gl;
        ResetTextures();
        gl.UseProgram(0);
        gl.BindVertexArray(0);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        program = 0;
        vertexArray = 0;
        framebuffer = 0;
        viewport = default;
        scissor = null;

        gl.Disable(EnableCap.ScissorTest);
        gl.Disable(EnableCap.Blend);
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.CullFace);
        gl.Disable(EnableCap.StencilTest);
        gl.Disable(EnableCap.SampleAlphaToCoverage);
        gl.Disable(EnableCap.SampleAlphaToOne);
        gl.Disable(EnableCap.ClipDistance0);
        gl.DepthMask(true);
        gl.ColorMask(true, true, true, true);
        gl.DepthFunc(DepthFunction.Lequal);
        gl.FrontFace(FrontFaceDirection.CW);
        blend = (BlendFactor.One, BlendFactor.Zero);
        depthTest = false;
        depthWrite = true;
        cull = false;
        stencil = false;
        colorWrite = true;
        coverage = false;
        mirrored = false;
        clip = false;

        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        // What a vertex has when its mesh leaves a part out.
        gl.VertexAttrib4(ColorAt, 1f, 1f, 1f, 1f);
        gl.VertexAttrib3(NormalAt, 0f, 1f, 0f);
    }

    public static void Program(uint handle)
    {
        if (program == handle) return;
        program = handle;
        Gpu.Changes++;
        Gpu.Gl.UseProgram(handle);
    }

    public static void VertexArray(uint handle)
    {
        if (vertexArray == handle) return;
        vertexArray = handle;
        Gpu.Changes++;
        Gpu.Gl.BindVertexArray(handle);
    }

    /// <summary>The colour drawn times the first factor, plus what is there times the second.</summary>
    public static void Blend(BlendFactor source, BlendFactor target)
    {
        if (blend == (source, target)) return;
        var gl = Gpu.Gl;
        var on = (source, target) != (BlendFactor.One, BlendFactor.Zero);
        var was = blend != (BlendFactor.One, BlendFactor.Zero);
        blend = (source, target);
        if (on != was) Switch(EnableCap.Blend, on);
        if (!on) return;
        // Alpha adds up as cover does, so that a picture drawn off screen can be laid over others.
        var cover = target == BlendFactor.OneMinusSourceAlpha;
        gl.BlendFuncSeparate(Factor(source), Factor(target), cover ? BlendingFactor.One : BlendingFactor.Zero,
            cover ? BlendingFactor.OneMinusSrcAlpha : BlendingFactor.One);
    }

    /// <summary>
    /// With several samples a pixel, alpha may say how many of them are drawn. Unlike blending, that needs no order.
    /// </summary>
    public static void Coverage(bool on)
    {
        if (coverage == on) return;
        coverage = on;
        Switch(EnableCap.SampleAlphaToCoverage, on);
        Switch(EnableCap.SampleAlphaToOne, on);
    }

    public static void Depth(bool test, bool write)
    {
        if (depthTest != test) Switch(EnableCap.DepthTest, depthTest = test);
        if (depthWrite != write) Gpu.Gl.DepthMask(depthWrite = write);
    }

    /// <summary>Whether faces seen from behind are left out.</summary>
    public static void Cull(bool on)
    {
        if (cull != on) Switch(EnableCap.CullFace, cull = on);
    }

    /// <summary>Swaps front and back faces, for objects that a negative scale has mirrored.</summary>
    public static void Mirrored(bool on)
    {
        if (mirrored == on) return;
        mirrored = on;
        Gpu.Gl.FrontFace(on ? FrontFaceDirection.Ccw : FrontFaceDirection.CW);
    }

    /// <summary>Leaves out what the vertex shader gives a negative gl_ClipDistance[0]. Only for shaders that set it.</summary>
    public static void Clip(bool on)
    {
        if (clip != on) Switch(EnableCap.ClipDistance0, clip = on);
    }

    /// <summary>Switches the stencil test. The caller sets the test itself, and switches it off again.</summary>
    public static void Stencil(bool on)
    {
        if (stencil != on) Switch(EnableCap.StencilTest, stencil = on);
    }

    public static void ColorWrite(bool on)
    {
        if (colorWrite != on) Gpu.Gl.ColorMask(colorWrite = on, on, on, on);
    }

    /// <summary>Draws only inside a rectangle of pixels, from the lower left.</summary>
    public static void Scissor(Rect? area)
    {
        (int X, int Y, int Width, int Height)? wanted = area is { } r
            ? ((int)MathF.Round(r.X), (int)MathF.Round(r.Y), (int)MathF.Round(r.Width), (int)MathF.Round(r.Height))
            : null;
        if (scissor == wanted) return;
        if (scissor.HasValue != wanted.HasValue) Switch(EnableCap.ScissorTest, wanted.HasValue);
        scissor = wanted;
        if (wanted is { } s) Gpu.Gl.Scissor(s.X, s.Y, (uint)s.Width, (uint)s.Height);
    }

    /// <summary>Draws into a framebuffer, 0 being the window's.</summary>
    public static void Framebuffer(uint handle)
    {
        if (framebuffer == handle) return;
        framebuffer = handle;
        Gpu.Gl.BindFramebuffer(FramebufferTarget.Framebuffer, handle);
    }

    public static void Viewport(int x, int y, int width, int height)
    {
        if (viewport == (x, y, width, height)) return;
        viewport = (x, y, width, height);
        Gpu.Gl.Viewport(x, y, (uint)width, (uint)height);
    }

    /// <summary>Clears what is set to be drawn to. Masks would apply to it, so they are lifted.</summary>
    public static void Clear(Color? color, bool depth)
    {
        ColorWrite(true);
        Depth(depthTest, true);
        var mask = ClearBufferMask.None;
        if (color is { } c)
        {
            Gpu.Gl.ClearColor(c.R, c.G, c.B, c.A);
            mask |= ClearBufferMask.ColorBufferBit;
        }
        if (depth) mask |= ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit;
        if (mask != 0 && Gpu.DrawingEnabled) Gpu.Gl.Clear(mask);
    }

    // The card gives out the numbers of deleted objects again: what is remembered under them must go.

    public static void DeleteVertexArray(uint handle)
    {
        if (vertexArray == handle) vertexArray = 0;
        Gpu.Gl.DeleteVertexArray(handle);
    }

    public static void DeleteFramebuffer(uint handle)
    {
        if (framebuffer == handle) framebuffer = 0;
        Gpu.Gl.DeleteFramebuffer(handle);
    }

    private static void Switch(EnableCap cap, bool on)
    {
        if (on) Gpu.Gl.Enable(cap);
        else Gpu.Gl.Disable(cap);
    }

    private static BlendingFactor Factor(BlendFactor factor) => factor switch
    {
        BlendFactor.Zero => BlendingFactor.Zero,
        BlendFactor.SourceAlpha => BlendingFactor.SrcAlpha,
        BlendFactor.OneMinusSourceAlpha => BlendingFactor.OneMinusSrcAlpha,
        _ => BlendingFactor.One,
    };
}
