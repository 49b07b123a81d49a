using System.Runtime.InteropServices;

namespace VQ.Engine;

/// <summary>
/// Ctrl+C, a stop signal or a closed terminal end the program in order, with all that it still has to save. A later Ctrl+C ends
/// it at once; other signals don't, because closed terminals and service managers send several.
/// </summary>
public sealed class StopSignals : IDisposable
{
    private const int RepeatMs = 1000; // within which a second Ctrl+C belongs to the first signal
    private static readonly TimeSpan timeout = TimeSpan.FromSeconds(10);

    private readonly ManualResetEventSlim ended = new();
    private readonly PosixSignalRegistration[] signals;
    private readonly Action stop;
    private long firstSignal; // ms of the system's clock; 0 before it

    /// <param name="stop">Called on another thread. Dispose this when all is saved.</param>
    public StopSignals(Action stop)
    {
        this.stop = stop;
        PosixSignal[] kinds = [PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP, PosixSignal.SIGQUIT];
        signals = Array.ConvertAll(kinds, kind => PosixSignalRegistration.Create(kind, signal => OnSignal(signal, Environment.TickCount64)));
    }

    public void Dispose()
    {
        ended.Set();
        foreach (var signal in signals) signal.Dispose();
    }

    /// <param name="now">Milliseconds of the system's clock.</param>
    internal void OnSignal(PosixSignalContext signal, long now)
    {
        var first = Interlocked.CompareExchange(ref firstSignal, now, 0);
        if (first != 0 && signal.Signal == PosixSignal.SIGINT && now - first >= RepeatMs) return;
        signal.Cancel = true;
        if (first == 0) stop();
        // Windows ends the program as soon as it has heard of a closed console.
        if (OperatingSystem.IsWindows() && signal.Signal is PosixSignal.SIGHUP or PosixSignal.SIGTERM) ended.Wait(timeout);
    }
}
