using static SDL.SDL3;

namespace VQ.Engine;

/// <summary>Waits between frames where the screen doesn't do it.</summary>
internal static class FramePacer
{
    private const int IdleRate = 20;            // frames per second while the window is hidden or in the background
    private const double AboveScreen = 1.1;     // times the screen's own rate
    private static double due;

    public static void Rest()
    {
        var idle = Window.Hidden || (!GameLoop.RunInBackground && !Window.Focused);
        // Some drivers take no notice of the screen's rhythm. Just above it, the pace is kept here.
        var rate = idle ? IdleRate : Window.VSync && !Window.Offscreen ? Window.RefreshRate * AboveScreen : GameLoop.TargetFrameRate;
        if (rate <= 0) return;
        var now = Clock.Real;
        due = Math.Max(due + 1 / rate, now - 1 / rate);
        if (due > now) SDL_DelayPrecise((ulong)((due - now) * 1e9));
    }
}
