using System.Runtime.InteropServices;

namespace VQ.Engine;

/// <summary>
/// Ctrl+C, a stop signal or a closed terminal end the program in order, with all that it still has to save. A second one ends
/// it at once.
/// </summary>
public sealed class StopSignals : IDisposable
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    private readonly ManualResetEventSlim ended = new();
    private readonly PosixSignalRegistration[] signals;
    private readonly Action stop;
    private bool stopping;

    /// <param name="stop">Called on another thread. Dispose this when all is saved.</param>
    public StopSignals(Action stop)
    {
        this.stop = stop;
        PosixSignal[] kinds = [PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP, PosixSignal.SIGQUIT];
        signals = Array.ConvertAll(kinds, kind => PosixSignalRegistration.Create(kind, OnSignal));
    }

    public void Dispose()
    {
        ended.Set();
        foreach (var signal in signals) signal.Dispose();
    }

    private void OnSignal(PosixSignalContext signal)
    {
        if (Interlocked.Exchange(ref stopping, true)) return;
        signal.Cancel = true;
        stop();
        // Windows ends the program as soon as it has heard of a closed console.
        if (OperatingSystem.IsWindows() && signal.Signal is PosixSignal.SIGHUP or PosixSignal.SIGTERM) ended.Wait(patience);
    }
}
