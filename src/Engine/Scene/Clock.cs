using System.Diagnostics;

namespace VQ.Engine;

/// <summary>The frame's time, in seconds. All of it stands still between two frames, but for <see cref="Real"/>.</summary>
public static class Clock
{
    private const double LongestDelta = 1.0 / 3;
    private static readonly long start = Stopwatch.GetTimestamp();
    private static double last = -1;

    /// <summary>Where the time comes from; a test puts its own here.</summary>
    public static Func<double> Source { get; set; } = () => Stopwatch.GetElapsedTime(start).TotalSeconds;

    public static int Frame { get; private set; }

    /// <summary>Game time: follows <see cref="Scale"/>, and a long hitch counts as a short one.</summary>
    public static double Time { get; private set; }

    public static float Delta { get; private set; }

    public static double Unscaled { get; private set; }

    public static float UnscaledDelta { get; private set; }

    /// <summary>Time since the start as of now, also in the middle of a frame.</summary>
    public static double Real => Source();

    public static float Scale { get; set; } = 1;

    /// <summary>Begins the next frame.</summary>
    internal static void Tick()
    {
        var now = Source();
        var passed = last < 0 ? 0 : Math.Max(0, now - last);
        last = now;
        Frame++;
        Unscaled += passed;
        UnscaledDelta = (float)passed;
        Delta = (float)(Math.Min(passed, LongestDelta) * Scale);
        Time += Delta;
    }
}
