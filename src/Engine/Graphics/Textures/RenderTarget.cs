using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>A texture that cameras draw into. It can be shown like any other, read back, and saved.</summary>
public sealed class RenderTarget : Texture
{
    private readonly bool depth;
    private uint framebuffer;
    private uint sampled;       // framebuffer with several samples a pixel, 0 without
    private uint colorBuffer;
    private uint depthBuffer;
    private bool unresolved;

    /// <param name="depth">Whether to create a depth and stencil buffer.</param>
    /// <param name="samples">Antialiasing samples per pixel; 0 or 1 for no antialiasing.</param>
    public RenderTarget(int width, int height, bool depth = true, int samples = 0)
    {
        if (width < 1 || height < 1) throw new ArgumentException($"a render target of {width} x {height} pixels");
        Width = width;
        Height = height;
        this.depth = depth;
        Samples = samples > 1 ? Math.Min(samples, Gpu.MaxSamples) : 1;
    }

    public int Samples { get; }

    public override long CardBytes => (long)Width * Height * 4 * (Samples + (depth ? 1 : 0));

    internal override TextureTarget Target => TextureTarget.Texture2D;

    /// <summary>What is drawn so far; with several samples, they are joined first.</summary>
    public Picture Read()
    {
        var picture = new Picture(Width, Height, new byte[Width * Height * 4]);
        ReadInto(picture);
        return picture;
    }

    /// <summary>As <see cref="Read"/>, into a picture of the same size.</summary>
    public void ReadInto(Picture picture)
    {
        if (picture.Width != Width || picture.Height != Height) throw new ArgumentException("the picture has another size than the target");
        if (!Gpu.Ready) return;
        Resolve();
        GpuState.Framebuffer(framebuffer);
        ReadBound(picture);
    }

    /// <summary>Fills this with another target of any size, or with the screen. Both have one sample a pixel.</summary>
    public void StretchFrom(RenderTarget? source)
    {
        if (!Gpu.Ready) return;
        _ = Handle;
        Blit(source?.framebuffer ?? 0, source?.Width ?? Screen.Width, source?.Height ?? Screen.Height,
            framebuffer, BlitFramebufferFilter.Linear);
    }

    /// <summary>The pixels of the framebuffer that is drawn into.</summary>
    internal static unsafe Picture ReadBound(Picture into)
    {
        fixed (byte* target = into.Pixels)
            Gpu.Gl.ReadPixels(0, 0, (uint)into.Width, (uint)into.Height, PixelFormat.Rgba, PixelType.UnsignedByte, target);
        return into;
    }

    /// <summary>Makes this the place that is drawn into.</summary>
    internal void Bind()
    {
        _ = Handle;
        GpuState.Framebuffer(sampled != 0 ? sampled : framebuffer);
        unresolved = sampled != 0;
    }

    /// <summary>Joins the samples of each pixel into the texture.</summary>
    internal void Resolve()
    {
        _ = Handle;
        if (!unresolved) return;
        unresolved = false;
        Copy(framebuffer);
    }

    /// <summary>Copies what is drawn so far into another target of the same size, or onto the screen, joining samples.</summary>
    internal void CopyTo(RenderTarget? other)
    {
        _ = other?.Handle;
        Copy(other?.framebuffer ?? 0);
    }

    protected override unsafe void Upload()
    {
        var gl = Gpu.Gl;
        fixed (byte* clear = new byte[Width * Height * 4])
            gl.TexImage2D(Target, 0, (int)InternalFormat.Rgba8, (uint)Width, (uint)Height, 0, PixelFormat.Rgba,
                PixelType.UnsignedByte, clear);

        // This may happen in the middle of a drawing that only shows the texture.
        var current = GpuState.CurrentFramebuffer;
        colorBuffer = depthBuffer = sampled = 0;
        framebuffer = gl.GenFramebuffer();
        GpuState.Framebuffer(framebuffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, Target, Handle, 0);
        if (Samples > 1)
        {
            sampled = gl.GenFramebuffer();
            GpuState.Framebuffer(sampled);
            colorBuffer = Attach(FramebufferAttachment.ColorAttachment0, InternalFormat.Rgba8);
        }
        if (depth) depthBuffer = Attach(FramebufferAttachment.DepthStencilAttachment, InternalFormat.Depth24Stencil8);
        if (gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) != GLEnum.FramebufferComplete)
            Log.Error($"[VQ] the graphics driver refuses a render target of {Width} x {Height} pixels, {Samples} samples");
        GpuState.Framebuffer(current);
    }

    protected override void Release()
    {
        if (!OnCard) return;
        GpuState.DeleteFramebuffer(framebuffer);
        if (sampled != 0) GpuState.DeleteFramebuffer(sampled);
        if (colorBuffer != 0) Gpu.Gl.DeleteRenderbuffer(colorBuffer);
        if (depthBuffer != 0) Gpu.Gl.DeleteRenderbuffer(depthBuffer);
    }

    private void Copy(uint target) => Blit(sampled != 0 ? sampled : framebuffer, Width, Height, target, BlitFramebufferFilter.Nearest);

    private void Blit(uint source, int sourceWidth, int sourceHeight, uint target, BlitFramebufferFilter filter)
    {
        // Clipping would apply to the copy.
        GpuState.Scissor(null);
        GpuState.Framebuffer(target);
        var gl = Gpu.Gl;
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, source);
        gl.BlitFramebuffer(0, 0, sourceWidth, sourceHeight, 0, 0, Width, Height, ClearBufferMask.ColorBufferBit, filter);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, target);
    }

    private uint Attach(FramebufferAttachment place, InternalFormat format)
    {
        var gl = Gpu.Gl;
        var buffer = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, buffer);
        if (Samples > 1)
            gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)Samples, format, (uint)Width, (uint)Height);
        else gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, format, (uint)Width, (uint)Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, buffer);
        return buffer;
    }
}
