namespace VQ.Engine;

/// <summary>Draws one frame: cameras by depth, with the canvases that belong among them, then the overlay canvases.</summary>
internal static class Renderer
{
    public static void Draw()
    {
        GpuState.Framebuffer(0);
        GpuState.Viewport(0, 0, Screen.Width, Screen.Height);
        GpuState.Scissor(null);
        GpuState.Clear(Color.Black, depth: true);
        var canvases = Canvas.Shown;
        for (var i = 0; i < canvases.Count; i++)
            if (canvases[i].CameraDepth == null) UiRenderer.Draw(canvases[i]);
    }
}
