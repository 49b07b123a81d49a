using System.Net;
using System.Net.Sockets;

namespace VQ.Net;

/// <summary>A plain TCP socket that the main thread never waits for.</summary>
public sealed class TcpTransport : ITransport
{
    private const int KeepAliveIdleSeconds = 15, ProbeSeconds = 5, Probes = 3;

    // How long sent bytes may stay unacknowledged. Linux applies this limit to the probes too, in place of their number.
    private const int AckTimeoutSeconds = KeepAliveIdleSeconds + ProbeSeconds * Probes;
    private const int MaxQueuedBytes = 32 << 20;    // a server that asks but never reads must not fill the memory

    private readonly Queue<byte[]> sendQueue = new();
    private int sendOffset;    // bytes of the first chunk that are already on their way
    private int queuedBytes;
    private Socket? socket;
    private Task<Opened>? opening;
    private CancellationTokenSource? abandon;
    private long connectDeadline;

    public int ConnectTimeoutMs { get; set; } = 8000;

    public TransportState State { get; private set; }

    public string? CloseReason { get; private set; }

    /// <summary>Host and port of the current attempt.</summary>
    public string Remote { get; private set; } = "";

    // Each attempt has its own task, so one that was given up can end whenever it likes and change nothing.
    private readonly record struct Opened(Socket? Socket, string? Error);

    public void Connect(string host, int port)
    {
        if (State is TransportState.Connecting or TransportState.Connected) throw new InvalidOperationException("transport already in use");
        CloseReason = null;
        Remote = host + ":" + port;
        State = TransportState.Connecting;
        connectDeadline = NetClock.Now() + ConnectTimeoutMs;
        abandon = new CancellationTokenSource();
        opening = Open(host, port, Remote, abandon.Token);
    }

    private static async Task<Opened> Open(string host, int port, string remote, CancellationToken abandoned)
    {
        if (!IPAddress.TryParse(host, out var address))
        {
            try
            {
                var found = await Dns.GetHostAddressesAsync(host, abandoned).ConfigureAwait(false);
                address = found.FirstOrDefault(a => a.AddressFamily == AddressFamily.InterNetwork) ?? found.FirstOrDefault();
            }
            catch (Exception e)
            {
                return new(null, "cannot resolve " + host + ": " + e.Message);
            }
            if (address == null) return new(null, "cannot resolve " + host);
        }

        Socket? socket = null;
        try
        {
            socket = new Socket(address.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            KeepAlive(socket);
            SetAckTimeout(socket);
            await socket.ConnectAsync(new IPEndPoint(address, port), abandoned).ConfigureAwait(false);
            socket.Blocking = false;
            return new(socket, null);
        }
        catch (Exception e)
        {
            socket?.Dispose();
            if (e is SocketException s) return new(null, Describe(s.SocketErrorCode) + " (" + remote + ")");
            return new(null, "connect to " + remote + " failed: " + e.Message);
        }
    }

    // A server may be quiet for as long as it likes: while nothing is under way, only probes tell a quiet one from a dead link.
    private static void KeepAlive(Socket socket)
    {
        socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
        try
        {
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveTime, KeepAliveIdleSeconds);
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveInterval, ProbeSeconds);
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveRetryCount, Probes);
        }
        catch (SocketException)
        {
            // An older system probes at its own times.
        }
    }

    // Keep-alive probes are not sent while data is unacknowledged. Without this limit, the system retransmits for about 15 minutes
    // before it reports the failure.
    private static void SetAckTimeout(Socket socket)
    {
        const int tcp = 6;
        try
        {
            if (OperatingSystem.IsLinux()) Set(18, AckTimeoutSeconds * 1000);  // TCP_USER_TIMEOUT
            else if (OperatingSystem.IsWindows()) Set(5, AckTimeoutSeconds);   // TCP_MAXRT
            else if (OperatingSystem.IsMacOS()) Set(0x80, AckTimeoutSeconds);  // TCP_RXT_CONNDROPTIME
        }
        catch (SocketException)
        {
            // An older system gives up at its own time.
        }

        void Set(int option, int value) => socket.SetRawSocketOption(tcp, option, BitConverter.GetBytes(value));
    }

    public void Poll()
    {
        if (State == TransportState.Connected) Flush();
        if (State != TransportState.Connecting) return;

        if (opening!.IsCompleted)
        {
            var (socket, error) = opening.Result;
            opening = null;
            this.socket = socket;
            if (error != null) Fail(error);
            else State = TransportState.Connected;
        }
        else if (NetClock.Now() > connectDeadline)
        {
            Fail("connect timeout after " + ConnectTimeoutMs + " ms (" + Remote + ")");
        }
    }

    public void Send(byte[] data, int offset, int count)
    {
        if (count < 1 || State != TransportState.Connected) return;
        if (count > MaxQueuedBytes - queuedBytes)
        {
            Fail("send queue is full");
            return;
        }
        queuedBytes += count;
        sendQueue.Enqueue(data.AsSpan(offset, count).ToArray());
        Flush();
    }

    private void Flush()
    {
        try
        {
            while (State == TransportState.Connected && sendQueue.TryPeek(out var chunk))
            {
                var sent = socket!.Send(chunk, sendOffset, chunk.Length - sendOffset, SocketFlags.None, out var error);
                if (IsBusy(error)) return;
                if (error != SocketError.Success)
                {
                    Fail(Describe(error));
                    return;
                }

                sendOffset += sent;
                if (sendOffset == chunk.Length)
                {
                    queuedBytes -= sendQueue.Dequeue().Length;
                    sendOffset = 0;
                }
                else if (sent == 0)
                {
                    return;
                }
            }
        }
        catch (Exception e)
        {
            Fail("send failed: " + e.Message);
        }
    }

    public int Receive(byte[] buffer, int offset, int count)
    {
        if (count < 1 || State != TransportState.Connected) return 0;
        try
        {
            var received = socket!.Receive(buffer, offset, count, SocketFlags.None, out var error);
            if (error == SocketError.Success && received > 0) return received;
            if (!IsBusy(error)) Fail(error == SocketError.Success ? "closed by server" : Describe(error));
        }
        catch (Exception e)
        {
            Fail("receive failed: " + e.Message);
        }
        return 0;
    }

    public void Close()
    {
        if (State == TransportState.Connected) Flush();
        if (State is TransportState.Connecting or TransportState.Connected) Fail("closed locally");
    }

    public void Dispose() => Close();

    private void Fail(string reason)
    {
        CloseReason ??= reason;
        State = TransportState.Closed;
        sendQueue.Clear();
        queuedBytes = 0;
        sendOffset = 0;

        abandon?.Cancel();
        opening?.ContinueWith(static late => late.Result.Socket?.Dispose(), TaskScheduler.Default);
        opening = null;

        try
        {
            if (socket is { Connected: true }) socket.Shutdown(SocketShutdown.Both);
        }
        catch (SocketException)
        {
            // The peer was faster: there is nothing left to shut down.
        }
        socket?.Dispose();
        socket = null;
    }

    private static bool IsBusy(SocketError error) =>
        error is SocketError.WouldBlock or SocketError.IOPending or SocketError.NoBufferSpaceAvailable;

    public static string Describe(SocketError code) => code switch
    {
        SocketError.NetworkUnreachable => "network unreachable",
        SocketError.ConnectionAborted => "connection aborted",
        SocketError.ConnectionReset => "connection reset by peer",
        SocketError.TimedOut => "connection timed out",
        SocketError.ConnectionRefused => "connection refused",
        SocketError.HostUnreachable => "host unreachable",
        _ => "socket error " + code,
    };
}
