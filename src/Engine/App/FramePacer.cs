using static SDL.SDL3;

namespace VQ.Engine;

/// <summary>Limits the frame rate when vertical sync doesn't.</summary>
internal static class FramePacer
{
    private const int IdleRate = 20;            // frames per second while the window is hidden or in the background
    private const double AboveScreen = 1.1;     // times the rate at which the screen shows new frames
    private const double LeastShare = 0.9;      // of the chosen rate that must remain
    private static double due;

    public static void WaitForNextFrame()
    {
        var rate = Rate();
        if (rate <= 0) return;
        var now = Clock.Real;
        due = Math.Max(due + 1 / rate, now - 1 / rate);
        if (due > now) SDL_DelayPrecise((ulong)((due - now) * 1e9));
    }

    /// <summary>
    /// How many times a screen shows each frame: as often as leaves the chosen frame rate, or slightly less. A slower screen shows each
    /// frame once.
    /// </summary>
    /// <param name="refreshRate">How often the screen refreshes, in Hz.</param>
    /// <param name="chosen">The player's limit in frames per second; 0 for none.</param>
    public static int RefreshesPerFrame(double refreshRate, int chosen) =>
        chosen <= 0 ? 1 : Math.Max(1, (int)(refreshRate / (chosen * LeastShare)));

    private static double Rate()
    {
        if (Window.Hidden || (!GameLoop.RunInBackground && !Window.Focused)) return IdleRate;
        if (!Window.VSync || Window.Offscreen) return GameLoop.TargetFrameRate;
        Window.RefreshesPerFrame = RefreshesPerFrame(Window.RefreshRate, GameLoop.TargetFrameRate);
        // Some drivers ignore vertical sync. A limit just above the refresh rate takes effect only with them.
        return Window.RefreshRate / Window.RefreshesPerFrame * AboveScreen;
    }
}
