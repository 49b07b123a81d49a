namespace VQ.Engine;

/// <summary>Draws one frame: cameras by depth, with the canvases that belong among them, then the overlay canvases.</summary>
public static class FrameRenderer
{
    /// <param name="into">Draws there instead of onto the screen; it has the screen's size.</param>
    public static void Draw(RenderTarget? into = null)
    {
        if (!Gpu.Ready) return;
        SceneRenderer.Draw(into);
        var canvases = Canvas.Shown;
        for (var i = 0; i < canvases.Count; i++)
            if (canvases[i].CameraDepth == null) UiRenderer.Draw(canvases[i]);
    }

    /// <summary>Brings the interface's meshes up to date, as drawing does, and draws nothing.</summary>
    internal static void Gather()
    {
        var canvases = Canvas.Shown;
        for (var i = 0; i < canvases.Count; i++) canvases[i].Batch();
    }
}
