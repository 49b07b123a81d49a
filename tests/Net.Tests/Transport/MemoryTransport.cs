namespace VQ.Net.Tests;

/// <summary>One connection's transport in memory, with the server's end for the test.</summary>
internal sealed class MemoryTransport : ITransport
{
    private readonly Queue<byte> toClient = new();
    private readonly FrameReader fromClient = new();

    public TransportState State { get; set; }

    public string? CloseReason { get; set; }

    /// <summary>For the next <see cref="Receive"/>, cut like a socket would.</summary>
    public void Deliver(params byte[] bytes)
    {
        foreach (var b in bytes) toClient.Enqueue(b);
    }

    /// <summary>A plain message from the server.</summary>
    public void Deliver(int category, int protocol, IWireStruct? body)
    {
        var message = PacketBuilder.Build(category, protocol, body);
        Deliver(Framing.Wrap(message, message.Length));
    }

    /// <summary>The client's next message as it travelled; null when there is none.</summary>
    public byte[]? Next() => fromClient.TryRead(out var message) ? message : null;

    /// <summary>The same, unmasked.</summary>
    public Packet? NextPacket()
    {
        if (Next() is not { } message) return null;
        NetMask.Apply(message, message.Length);
        return new Packet(message);
    }

    public void Drop(string reason)
    {
        State = TransportState.Closed;
        CloseReason = reason;
    }

    public void Connect(string host, int port) => State = TransportState.Connecting;

    public void Send(byte[] data, int offset, int count) => fromClient.Append(data, offset, count);

    public int Receive(byte[] buffer, int offset, int count)
    {
        var n = Math.Min(count, toClient.Count);
        for (var i = 0; i < n; i++) buffer[offset + i] = toClient.Dequeue();
        return n;
    }

    public void Poll() { }

    public void Close()
    {
        if (State is TransportState.Connecting or TransportState.Connected) Drop("closed locally");
    }

    public void Dispose() => Close();
}
