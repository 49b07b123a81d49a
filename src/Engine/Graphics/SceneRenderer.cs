namespace VQ.Engine;

/// <summary>
/// Draws the scene: every camera by its depth, and between them the canvases that asked for a place there. Afterwards
/// what was drawn into is bound whole, ready for the user interface.
/// </summary>
internal static class SceneRenderer
{
    private static readonly List<Camera> cameras = [];
    private static RenderTarget? multisampleTarget;
    private static RenderTarget? surface;   // where cameras without a target draw; null is the window

    /// <param name="into">The render target; null for the screen.</param>
    public static void Draw(RenderTarget? into = null)
    {
        if (!Gpu.Ready) return;
        RendererTable.Frame++;
        ResizeMultisampleTarget(into?.Width ?? Screen.Width, into?.Height ?? Screen.Height);
        // Without models there are no edges to smooth, only pictures.
        surface = into is { Samples: > 1 } || RendererTable.Count == 0 ? into : multisampleTarget ?? into;
        BindWhole(surface);
        GpuState.Clear(Color.Black, depth: true);

        SortCameras();
        var drawn = float.NegativeInfinity;
        foreach (var camera in cameras)
        {
            DrawCanvases(drawn, camera.Depth);
            drawn = camera.Depth;
            Draw(camera);
        }
        DrawCanvases(drawn, float.PositiveInfinity);
        cameras.Clear();

        if (surface != into) surface?.CopyTo(into);
        surface = null;
        BindWhole(into);
    }

    internal static void Draw(Camera camera)
    {
        if (!Gpu.Ready || camera.Target is { Alive: false }) return;
        camera.CallBeforeCull();    // may itself draw other cameras
        var target = camera.Target ?? surface;
        var (width, height) = BindWhole(target);
        var view = camera.Viewport;
        int x = (int)MathF.Round(view.X * width), y = (int)MathF.Round(view.Y * height);
        int right = (int)MathF.Round(view.Right * width), top = (int)MathF.Round(view.Top * height);
        if (right <= x || top <= y) return;
        GpuState.Viewport(x, y, right - x, top - y);
        GpuState.Scissor(new Rect(x, y, right - x, top - y));
        if (camera.Clear != CameraClear.Nothing) GpuState.Clear(camera.Clear == CameraClear.Depth ? null : camera.Background, depth: true);
        try
        {
            CameraPass.Draw(camera, target?.Samples ?? 1);
        }
        catch (Exception e)
        {
            RepeatedErrors.Report(camera, nameof(Draw), $"[VQ] drawing what {camera.Describe()} sees failed", e);
        }
        GpuState.Scissor(null);
        camera.Target?.Resolve();
    }

    private static (int Width, int Height) BindWhole(RenderTarget? target)
    {
        var (width, height) = target == null ? (Screen.Width, Screen.Height) : (target.Width, target.Height);
        if (target == null) GpuState.Framebuffer(0);
        else target.Bind();
        GpuState.Viewport(0, 0, width, height);
        GpuState.Scissor(null);
        return (width, height);
    }

    /// <summary>Antialiasing needs a render target with several samples per pixel, because the window may have only one.</summary>
    private static void ResizeMultisampleTarget(int width, int height)
    {
        var samples = Math.Min(Quality.Samples, Gpu.MaxSamples);
        if (multisampleTarget is { } old && (old.Width, old.Height, old.Samples) == (width, height, samples)) return;
        multisampleTarget?.Dispose();
        multisampleTarget = samples > 1 ? new RenderTarget(width, height, depth: true, samples) { Name = "smooth edges" } : null;
    }

    /// <summary>Equal depths keep the order in which the cameras were switched on.</summary>
    private static void SortCameras()
    {
        cameras.Clear();
        foreach (var camera in Camera.RunningCameras)
        {
            var at = cameras.Count;
            while (at > 0 && cameras[at - 1].Depth > camera.Depth) at--;
            cameras.Insert(at, camera);
        }
    }

    private static void DrawCanvases(float from, float below)
    {
        var canvases = Canvas.Shown;
        for (var i = 0; i < canvases.Count; i++)
        {
            if (canvases[i].CameraDepth is not { } depth || depth < from || depth >= below) continue;
            BindWhole(surface);
            UiRenderer.Draw(canvases[i]);
        }
    }
}
