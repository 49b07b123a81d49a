using System.Runtime.InteropServices;

namespace VQ.Engine.Tests;

public sealed class StopSignalsTests
{
    [Fact]
    public void Only_a_later_Ctrl_C_ends_the_program_before_it_has_saved()
    {
        var stops = 0;
        using var signals = new StopSignals(() => stops++);
        Assert.True(Continues(PosixSignal.SIGHUP));
        Assert.True(Continues(PosixSignal.SIGHUP));
        Thread.Sleep(1100);
        Assert.True(Continues(PosixSignal.SIGTERM));
        Assert.False(Continues(PosixSignal.SIGINT));
        Assert.Equal(1, stops);

        bool Continues(PosixSignal kind)
        {
            var signal = new PosixSignalContext(kind);
            signals.OnSignal(signal);
            return signal.Cancel;
        }
    }
}
