using System.Diagnostics;
using System.Runtime.InteropServices;
using VQ.Engine;

/// <summary>The ways to measure. All times are milliseconds.</summary>
internal static class Cost
{
    /// <summary>Duration of one frame at 60 frames per second, in ms.</summary>
    public const double Frame = 1000.0 / 60;

    /// <summary>Number of frames that <see cref="OfProcess"/> measures together.</summary>
    public const int Frames = 10;

    private const int LinuxThreadClock = 3, MacThreadClock = 16;

    /// <summary>
    /// The processor time that this thread has had: neither waiting nor other programs count into it. Windows counts that
    /// in steps as long as a frame, so there it is the clock's time.
    /// </summary>
    public static double ThreadTime()
    {
        if (OperatingSystem.IsWindows()) return Stopwatch.GetElapsedTime(0).TotalMilliseconds;
        _ = clock_gettime(OperatingSystem.IsMacOS() ? MacThreadClock : LinuxThreadClock, out var time);
        return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
    }

    public static double OfThread(Action work)
    {
        var start = ThreadTime();
        work();
        return ThreadTime() - start;
    }

    /// <summary>The processor time of some frames on all threads, those of a software driver too.</summary>
    public static double OfProcess(Action frame)
    {
        Gpu.Gl.Finish();
        var start = Environment.CpuUsage.TotalTime;
        for (var i = 0; i < Frames; i++) frame();
        Gpu.Gl.Finish();
        return (Environment.CpuUsage.TotalTime - start).TotalMilliseconds;
    }

    public static double ByClock(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Elapsed time of the fastest of several rounds, because other programs can only make a round slower.</summary>
    public static double Best(int rounds, Action work) => Enumerable.Range(0, rounds).Min(_ => ByClock(work));

    /// <summary>
    /// This thread's time for two kinds of work, the fastest round of each. They alternate, so that disturbances affect both.
    /// </summary>
    public static (double One, double Other) ByTurns(int rounds, Action one, Action other)
    {
        double first = double.MaxValue, second = double.MaxValue;
        for (var i = 0; i < rounds; i++)
        {
            first = Math.Min(first, OfThread(one));
            second = Math.Min(second, OfThread(other));
        }
        return (first, second);
    }

    public static double Median(this IEnumerable<double> values)
    {
        double[] sorted = [.. values.Order()];
        return sorted[sorted.Length / 2];
    }

    /// <summary>Bytes that this thread allocates during the work.</summary>
    public static long Bytes(Action work, int times = 1)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < times; i++) work();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    [DllImport("libc")]
    private static extern int clock_gettime(int clock, out TimeSpec time);

    private readonly record struct TimeSpec(long Seconds, long Nanoseconds);
}
