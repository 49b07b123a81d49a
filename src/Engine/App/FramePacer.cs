using static SDL.SDL3;

namespace VQ.Engine;

/// <summary>Waits between frames where the screen doesn't do it.</summary>
internal static class FramePacer
{
    private const int IdleRate = 20;    // frames a second while nobody looks
    private static double due;

    public static void Rest()
    {
        var idle = Window.Minimised || (!GameLoop.RunInBackground && !Window.Focused && !Window.Offscreen);
        var rate = idle ? IdleRate : Window.VSync && !Window.Offscreen ? 0 : GameLoop.TargetFrameRate;
        if (rate <= 0) return;
        var now = Clock.Real;
        due = Math.Max(due + 1.0 / rate, now - 1.0 / rate);
        if (due > now) SDL_DelayPrecise((ulong)((due - now) * 1e9));
    }
}
