namespace VQ.Game.AutoTests;

/// <summary>Where a test run leaves its results and pictures. What can't be written is told and stops nothing.</summary>
public static class DesktopFiles
{
    private static readonly Color reviewBack = Color.Bytes(16, 25, 30);

    /// <summary>The folder of the log file that was asked for, else the player's data folder; null when there is none to be had.</summary>
    public static string? OutputDirectory()
    {
        try
        {
            var folder = Boot.ArgValue("-logFile") is { Length: > 0 } log and not "-"
                ? Path.GetDirectoryName(Path.GetFullPath(log))!
                : AppFolders.Persistent;
            return Directory.CreateDirectory(folder).FullName;
        }
        catch (Exception e)
        {
            Log.Warn($"[VQAUTO] no output directory: {e.Message}");
            return null;
        }
    }

    public static void WriteText(string dir, string file, string text)
    {
        try
        {
            File.WriteAllText(Path.Combine(dir, file), text);
        }
        catch (Exception e)
        {
            Log.Warn($"[VQAUTO] cannot write {file}: {e.Message}");
        }
    }

    /// <summary>Keeps what has just been drawn; with "-vquiatlas", the interface alone. Call it when the frame is drawn.</summary>
    /// <param name="scale">How many times larger than the screen.</param>
    public static void Screenshot(string dir, string file, int scale)
    {
        var path = Path.Combine(dir, file);
        if (Boot.HasArg("-vquiatlas"))
        {
            CaptureCanvas(path);
            return;
        }
        try
        {
            File.WriteAllBytes(path, ScreenShot.Take(scale).EncodePng(opaque: true));
        }
        catch (Exception e)
        {
            Log.Warn($"[VQAUTO] screenshot {file}: {e.Message}");
        }
    }

    /// <summary>Draws the interface alone, on a plain ground.</summary>
    public static void CaptureCanvas(string path)
    {
        var stage = new Node("UI review camera");
        try
        {
            // It comes last and sees nothing, so that its ground covers the world, and the interface covers its ground.
            var camera = stage.Add<Camera>();
            camera.Depth = float.MaxValue;
            camera.Layers = 0;
            camera.Clear = CameraClear.Color;
            camera.Background = reviewBack;
            using var target = new RenderTarget(Screen.Width, Screen.Height);
            FrameRenderer.Draw(target);
            File.WriteAllBytes(path, target.Read().EncodePng(opaque: true));
        }
        finally
        {
            stage.Destroy();
        }
    }
}
