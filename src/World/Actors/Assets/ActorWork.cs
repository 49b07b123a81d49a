using System.Diagnostics;

namespace VQ.Actors;

/// <summary>
/// The time that all loaders of actors share in a frame. They ask before each piece of work and wait for the next frame
/// when it is spent; a piece that was begun runs to its end.
/// </summary>
public static class ActorWork
{
    private static int frame = -1;
    private static double used;
    private static long start;

    public static float BudgetMs { get; set; } = 8;

    public static float LongestStepMs { get; private set; }

    public static bool HasBudget
    {
        get
        {
            Sync();
            return used < BudgetMs;
        }
    }

    public static void Begin() => start = Stopwatch.GetTimestamp();

    public static void End()
    {
        Sync();
        var passed = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        used += passed;
        LongestStepMs = MathF.Max(LongestStepMs, (float)passed);
    }

    /// <summary>Resets the time budget when a new frame has begun.</summary>
    public static void Sync()
    {
        if (frame == Clock.Frame) return;
        frame = Clock.Frame;
        used = 0;
    }
}
