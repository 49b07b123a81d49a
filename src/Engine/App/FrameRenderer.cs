namespace VQ.Engine;

/// <summary>Draws one frame: cameras by depth, with the canvases that belong among them, then the overlay canvases.</summary>
public static class FrameRenderer
{
    /// <param name="into">A render target of the screen's size; null for the screen.</param>
    public static void Draw(RenderTarget? into = null)
    {
        if (!Gpu.Ready) return;
        SceneRenderer.Draw(into);
        var canvases = Canvas.Shown;
        for (var i = 0; i < canvases.Count; i++)
            if (canvases[i].CameraDepth == null) UiRenderer.Draw(canvases[i]);
    }

    /// <summary>Updates the meshes of the interface as drawing would, without drawing.</summary>
    internal static void UpdateCanvasMeshes()
    {
        var canvases = Canvas.Shown;
        for (var i = 0; i < canvases.Count; i++) canvases[i].Batch();
    }
}
