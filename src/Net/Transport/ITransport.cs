namespace VQ.Net;

public enum TransportState
{
    Idle,
    Connecting,
    Connected,
    Closed,
}

/// <summary>
/// Carries bytes between the client and one server, and never looks inside them. The main thread drives it once a
/// frame. Trouble with the network is a state and a reason, never an exception.
/// </summary>
public interface ITransport : IDisposable
{
    TransportState State { get; }

    /// <summary>Why it closed: the first reason that was found. Null while it is open.</summary>
    string? CloseReason { get; }

    /// <summary>Starts one attempt and returns at once; <see cref="Poll"/> finds the result.</summary>
    void Connect(string host, int port);

    /// <summary>Never blocks. Bytes offered while it is not connected are dropped.</summary>
    void Send(byte[] data, int offset, int count);

    /// <summary>The number of bytes copied, 0 when none wait.</summary>
    int Receive(byte[] buffer, int offset, int count);

    void Poll();

    void Close();
}
