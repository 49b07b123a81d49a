namespace VQ.Engine;

/// <summary>Reads back what has been drawn. Call it from a routine after <see cref="Wait.EndOfFrame"/>.</summary>
public static class ScreenShot
{
    /// <param name="scale">Above 1, the frame is drawn again at this multiple of the screen's width and height.</param>
    public static Picture Take(int scale = 1)
    {
        if (scale <= 1)
        {
            GpuState.Framebuffer(0);
            return RenderTarget.ReadBound(new(Screen.Width, Screen.Height, new byte[Screen.Width * Screen.Height * 4]));
        }
        var (width, height) = (Screen.Width, Screen.Height);
        try
        {
            (Screen.Width, Screen.Height) = (width * scale, height * scale);
            GameLoop.FitCanvases();
            using var target = new RenderTarget(Screen.Width, Screen.Height);
            FrameRenderer.Draw(target);
            return target.Read();
        }
        finally
        {
            (Screen.Width, Screen.Height) = (width, height);
            GameLoop.FitCanvases();
        }
    }
}
