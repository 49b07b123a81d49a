namespace VQ.Engine;

/// <summary>Reads back what has been drawn. Call it from a routine after <see cref="Wait.EndOfFrame"/>.</summary>
public static class ScreenShot
{
    public static Picture Take()
    {
        GpuState.Framebuffer(0);
        return RenderTarget.ReadBound(Screen.Width, Screen.Height);
    }
}
