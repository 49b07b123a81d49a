namespace VQ.Engine;

/// <summary>
/// The application's loop. A frame: input, pointer and text events, first and per-frame steps, routines, late steps,
/// removals, cameras by depth, overlay canvases, end-of-frame routines.
/// </summary>
public static class GameLoop
{
    private static int? exitCode;
    private static (int, int) fitted;
    private static double nextDraw;
    private static volatile bool stopped;

    /// <summary>Frames a second; 0 sets no limit. With vertical sync it is the screen's rate, divided by a whole number.</summary>
    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>Whether the application goes on at full speed while the player is in another window.</summary>
    public static bool RunInBackground { get; set; } = true;

    /// <summary>
    /// Seconds between two frames that are drawn, for unattended runs; 0 draws them all. The frames between do
    /// everything except drawing. A frame whose end a routine waits for is always drawn.
    /// </summary>
    public static double DrawInterval { get; set; }

    /// <summary>Asked when the player closes the window: false keeps it open, perhaps with a question.</summary>
    public static Func<bool>? ConfirmClose { get; set; }

    internal static bool InFrame { get; private set; }

    /// <summary>The loop ends after this frame. A test that has no loop resets it.</summary>
    internal static bool Quitting
    {
        get => exitCode != null;
        set => exitCode = value ? 0 : null;
    }

    /// <summary>Ends the loop after this frame. The first failure's code counts, also after an orderly end.</summary>
    public static void Quit(int code = 0) => exitCode = exitCode is null or 0 ? code : exitCode;

    /// <summary>The player wants to leave.</summary>
    public static void Close()
    {
        if (ConfirmClose?.Invoke() ?? true) Quit();
        else Window.BringToFront(); // a window can be closed from the taskbar, and its question has to be seen
    }

    /// <summary>Ends the loop after this frame, or before its first one, and for good. From any thread.</summary>
    public static void Stop() => stopped = true;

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
            while (exitCode == null && !stopped)
            {
                Frame();
                FramePacer.WaitForNextFrame();
            }
        }
        catch (Exception e)
        {
            Log.Error("[VQ] the application broke off", e);
            throw;
        }
        finally
        {
            Scene.Clear();
            Settings.SaveNow();
            Mixer.Stop();
            Window.Close();
            Settings.FinishWriting(); // a slow disk may need longer than SaveNow has waited
        }
        return exitCode ?? 0;
    }

    /// <summary>One whole frame. Tests call it themselves, with or without a window.</summary>
    internal static void Frame()
    {
        if (Window.IsOpen) WindowEvents.Pump();
        Step();
    }

    /// <summary>A frame with the events that have come so far.</summary>
    internal static void Step()
    {
        InFrame = true;
        var visible = Window.IsOpen && !Window.Minimised;
        try
        {
            Input.BeginFrame();
            Clock.Tick();
            FitCanvases();
            Mixer.AdvanceWithoutDevice();
            UiEvents.Step();
            Scene.Step();
            var drawn = visible && (Clock.Real >= nextDraw || Scene.EndOfFrameAwaited());
            if (drawn) FrameRenderer.Draw();
            else if (visible) FrameRenderer.UpdateCanvasMeshes();
            Scene.EndFrame();
            if (!drawn) return;
            Window.Present();
            nextDraw = DrawInterval > 0 ? Clock.Real + DrawInterval : 0;
        }
        finally
        {
            InFrame = false;
        }
    }

    /// <summary>Lays every canvas over the screen, if that has another size than before.</summary>
    internal static void FitCanvases()
    {
        if (fitted == (Screen.Width, Screen.Height)) return;
        fitted = (Screen.Width, Screen.Height);
        foreach (var canvas in Scene.All<Canvas>()) canvas.FitScreen();
    }
}
