/*
 * Wraps a TCP line and holds every packet back in a queue, one for each direction, until its time
 * has come. Send only queues; the bytes leave in Poll, so a caller must keep polling. Receive
 * first empties the line and then hands out at most one packet that is due.
 */
using VQ.Net;

namespace VQ.Game.Tests.Sync;

/// <summary>A line on which everything arrives late, and never equally late. The order stays.</summary>
internal sealed class SlowTransport : ITransport
{
    public const int DelayMs = 150, JitterMs = 50;

    private readonly TcpTransport line = new();
    /// <summary>
    /// A fixed seed gives the same row of delays in each run.
    /// </summary>
    private readonly Random chance = new(20261212);
    private readonly Queue<(long Due, byte[] Data)> coming = new(), going = new();
    private readonly byte[] buffer = new byte[16384];
    private long lastComing, lastGoing;

    public TransportState State => line.State;

    public string? CloseReason => line.CloseReason;

    public void Connect(string host, int port) => line.Connect(host, port);

    public void Send(byte[] data, int offset, int count) => Post(going, ref lastGoing, data.AsSpan(offset, count).ToArray());

    public int Receive(byte[] into, int offset, int count)
    {
        while (line.Receive(buffer, 0, buffer.Length) is > 0 and var got) Post(coming, ref lastComing, buffer.AsSpan(0, got).ToArray());
        if (!coming.TryPeek(out var first) || first.Due > NetClock.Now()) return 0;
        coming.Dequeue();
        first.Data.CopyTo(into, offset);
        return first.Data.Length;
    }

    public void Poll()
    {
        line.Poll();
        while (going.TryPeek(out var first) && first.Due <= NetClock.Now()) line.Send(going.Dequeue().Data, 0, first.Data.Length);
    }

    public void Close() => line.Close();

    public void Dispose() => line.Dispose();

    private void Post(Queue<(long, byte[])> post, ref long last, byte[] data)
    {
        // A delay is 100 to 200 ms. A packet is never due before the one ahead of it: if that one
        // is due at 200 and this one would be at 110, it waits until 200 as well.
        last = Math.Max(last, NetClock.Now() + DelayMs + chance.Next(-JitterMs, JitterMs + 1));
        post.Enqueue((last, data));
    }
}
