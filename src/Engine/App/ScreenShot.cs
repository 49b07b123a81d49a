using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>Reads back what has been drawn. Call it from a routine after <see cref="Wait.EndOfFrame"/>.</summary>
public static class ScreenShot
{
    public static Picture Take()
    {
        var pixels = new byte[Screen.Width * Screen.Height * 4];
        GpuState.Framebuffer(0);
        Gpu.Gl.ReadPixels(0, 0, (uint)Screen.Width, (uint)Screen.Height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels.AsSpan());
        return new Picture(Screen.Width, Screen.Height, pixels);
    }
}
