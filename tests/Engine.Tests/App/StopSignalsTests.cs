/*
 * Feeds signals with made-up times to StopSignals: the first three are cancelled, so the program
 * lives on to save, but a SIGINT 1000 after the first signal is let through. The stop action runs
 * once for all four.
 */
using System.Runtime.InteropServices;

namespace VQ.Engine.Tests;

public sealed class StopSignalsTests
{
    [Fact]
    public void Only_a_later_Ctrl_C_ends_the_program_before_it_has_saved()
    {
        var stops = 0;
        using var signals = new StopSignals(() => stops++);
        Assert.True(Continues(PosixSignal.SIGHUP, 5000));
        Assert.True(Continues(PosixSignal.SIGINT, 5999));
        Assert.True(Continues(PosixSignal.SIGTERM, 6000));
        Assert.False(Continues(PosixSignal.SIGINT, 6000));
        Assert.Equal(1, stops);

        bool Continues(PosixSignal kind, long now)
        {
            var signal = new PosixSignalContext(kind);
            signals.OnSignal(signal, now);
            return signal.Cancel;
        }
    }
}
