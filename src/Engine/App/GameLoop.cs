namespace VQ.Engine;

/// <summary>
/// The application's loop. A frame: input, pointer and text events, first and per-frame steps, routines, late steps,
/// removals, cameras by depth, overlay canvases, end-of-frame routines.
/// </summary>
public static class GameLoop
{
    private static int? exitCode;
    private static (int, int) fitted;
    private static bool inFrame;

    /// <summary>Frames a second while the screen's own rhythm doesn't set the pace; 0 sets no limit.</summary>
    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>Whether the application goes on at full speed while the player is in another window.</summary>
    public static bool RunInBackground { get; set; } = true;

    /// <summary>Asked before the window closes on the player's wish; the last answer counts.</summary>
    public static Func<bool>? MayClose { get; set; }

    /// <summary>The application is ending; the scene still stands.</summary>
    public static event Action? Quitting;

    public static bool Ending => exitCode != null;

    /// <summary>Ends the loop after this frame.</summary>
    public static void Quit(int code = 0) => exitCode ??= code;

    /// <summary>Opens the window, lets the application build itself, and runs until <see cref="Quit"/>.</summary>
    /// <returns>The exit code.</returns>
    public static int Run(string title, int width, int height, Action start)
    {
        exitCode = null;
        Window.Open(title, width, height);
        Mixer.Start();
        try
        {
            start();
            while (exitCode == null)
            {
                Frame();
                FramePacer.Rest();
            }
            Quitting?.Invoke();
        }
        finally
        {
            Settings.Save();
            Scene.Clear();
            Mixer.Stop();
            Window.Close();
        }
        return exitCode ?? 0;
    }

    /// <summary>One whole frame. Tests call it themselves, with or without a window.</summary>
    public static void Frame()
    {
        if (Window.IsOpen) WindowEvents.Pump();
        inFrame = true;
        Input.BeginFrame();
        if (WindowEvents.CloseRequested)
        {
            WindowEvents.CloseRequested = false;
            if (MayClose?.Invoke() ?? true) Quit();
        }
        Clock.Tick();
        FitCanvases();
        Mixer.Frame();
        UiEvents.Step();
        Scene.Step();
        if (Window.IsOpen && !Window.Minimised) FrameRenderer.Draw();
        Scene.EndFrame();
        if (!Window.Minimised) Window.Present();
        inFrame = false;
    }

    /// <summary>Draws the scene as it stands, while the system holds the loop up: the player is resizing the window.</summary>
    internal static void Redraw()
    {
        if (inFrame) return;
        FitCanvases();
        FrameRenderer.Draw();
        Window.Present();
    }

    private static void FitCanvases()
    {
        if (fitted == (Screen.Width, Screen.Height)) return;
        fitted = (Screen.Width, Screen.Height);
        foreach (var canvas in Scene.All<Canvas>()) canvas.FitScreen();
    }
}
