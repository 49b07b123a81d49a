using System.Diagnostics;

namespace VQ.Net.Tests;

internal static class Until
{
    /// <summary>Runs a main loop until the condition holds. The limit is only there to end a test that fails.</summary>
    public static void True(Func<bool> condition, Action? frame = null)
    {
        var clock = Stopwatch.StartNew();
        while (true)
        {
            frame?.Invoke();
            if (condition()) return;
            if (clock.Elapsed.TotalSeconds > 20) throw new TimeoutException("the condition did not come true");
            Thread.Sleep(1);
        }
    }

    public static byte[] Received(ITransport transport, int count)
    {
        var bytes = new byte[count];
        var got = 0;
        True(() => got == count, () =>
        {
            transport.Poll();
            got += transport.Receive(bytes, got, count - got);
        });
        return bytes;
    }
}
