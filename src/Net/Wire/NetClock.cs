using System.Diagnostics;

namespace VQ.Net;

/// <summary>The milliseconds that every time-out of the network layer is counted in. A test may put its own clock here.</summary>
public static class NetClock
{
    public static Func<long> Now = DefaultNow;

    public static long DefaultNow() => (long)Stopwatch.GetElapsedTime(0).TotalMilliseconds;
}
