using System.Runtime.CompilerServices;

namespace VQ.Engine;

/// <summary>
/// Logs errors that may come back in every frame: once in five seconds for each object, place and type of exception. So they don't
/// fill the log, and none of them hides another. Main thread only.
/// </summary>
public static class RepeatedErrors
{
    private const double QuietSeconds = 5;

    private static readonly ConditionalWeakTable<object, Dictionary<(string Place, Type Error), double>> quietUntil = [];

    /// <param name="source">The object that failed.</param>
    /// <param name="place">Its method that failed.</param>
    public static void Report(object source, string place, string message, Exception e)
    {
        var times = quietUntil.GetOrCreateValue(source);
        var error = (place, e.GetType());
        if (Clock.Real < times.GetValueOrDefault(error)) return;
        times[error] = Clock.Real + QuietSeconds;
        Log.Error(message, e);
    }
}
