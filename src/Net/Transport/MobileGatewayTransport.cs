using System.Net.WebSockets;

namespace VQ.Net;

/// <summary>
/// Carries the same bytes as a TCP socket through a web gateway, in binary WebSocket messages. Background tasks only fill the
/// receive buffer, empty the send queue and store the first error; everything else happens on the main thread.
/// </summary>
/// <param name="http">The HTTP client that opens the connection; null for the default one.</param>
public sealed class MobileGatewayTransport(Uri gateway, HttpMessageInvoker? http = null) : ITransport
{
    private const int BufferLimit = 256 * 1024;
    private const int PieceSize = 16 * 1024;
    private const int ConnectTimeoutMs = 15000;

    private readonly Lock ownership = new();    // guards all that a worker touches
    private readonly CancellationTokenSource stop = new();
    private readonly SemaphoreSlim bufferHasRoom = new(0);
    private readonly Queue<byte[]> outbound = new();
    private readonly byte[] incoming = new byte[BufferLimit];
    private int head;
    private int buffered;
    private int queuedSendBytes;
    private bool waitsForRoom;
    private bool writerActive;
    private bool disposed;
    private string? ioError;
    private ClientWebSocket? socket;
    private Task? connecting;

    public TransportState State { get; private set; }

    public string? CloseReason { get; private set; }

    /// <summary>Nothing more is read from the gateway: the ring is full, or the connection has ended.</summary>
    internal bool ReadingPaused
    {
        get
        {
            lock (ownership) return waitsForRoom || ioError != null;
        }
    }

    /// <summary>The gateway knows the server by its port alone: the host is not used.</summary>
    public void Connect(string host, int port)
    {
        State = TransportState.Connecting;
        socket = new ClientWebSocket();
        socket.Options.SetRequestHeader("Origin", gateway.Scheme + "://" + gateway.Authority);
        socket.Options.KeepAliveInterval = TimeSpan.FromSeconds(20);
        socket.Options.KeepAliveTimeout = TimeSpan.FromSeconds(20); // for the answer to a ping; a short gap in the line takes less
        var target = new Uri(WebSocketBridge.Url(gateway.Authority, port, secure: gateway.Scheme == "https"));
        connecting = Task.Run(() => Open(socket, target));
    }

    private async Task Open(ClientWebSocket socket, Uri target)
    {
        using var timeout = CancellationTokenSource.CreateLinkedTokenSource(stop.Token);
        timeout.CancelAfter(ConnectTimeoutMs);
        try
        {
            await socket.ConnectAsync(target, http, timeout.Token);
        }
        catch (Exception) when (timeout.IsCancellationRequested)
        {
            throw new TimeoutException("connect timeout after " + ConnectTimeoutMs + " ms (" + target.Authority + ")");
        }
    }

    public void Poll()
    {
        if (State == TransportState.Connecting && connecting!.IsCompleted)
        {
            if (connecting.Exception is { } failure)
            {
                CloseReason = failure.InnerException!.GetBaseException().Message;
                Close();
                return;
            }
            State = TransportState.Connected;
            _ = Task.Run(() => ReceiveLoop(socket!));
        }

        lock (ownership)
        {
            // What arrived before the error is read first.
            if (ioError == null || buffered > 0) return;
            CloseReason = ioError;
        }
        Close();
    }

    public int Receive(byte[] buffer, int offset, int count)
    {
        lock (ownership)
        {
            var n = Math.Min(count, buffered);
            if (n < 1) return 0;
            var first = Math.Min(n, BufferLimit - head);
            Array.Copy(incoming, head, buffer, offset, first);
            Array.Copy(incoming, 0, buffer, offset + first, n - first);
            head = (head + n) % BufferLimit;
            buffered -= n;
            if (waitsForRoom && HasRoom)
            {
                waitsForRoom = false;
                bufferHasRoom.Release();
            }
            return n;
        }
    }

    public void Send(byte[] data, int offset, int count)
    {
        lock (ownership)
        {
            if (count < 1 || State != TransportState.Connected || ioError != null) return;
            if (count <= BufferLimit - queuedSendBytes)
            {
                outbound.Enqueue(data.AsSpan(offset, count).ToArray());
                queuedSendBytes += count;
                if (writerActive) return;
                writerActive = true;
                _ = Task.Run(() => SendLoop(socket!));
                return;
            }
        }
        CloseReason = "Gateway send queue is full";
        Close();
    }

    public void Close()
    {
        lock (ownership)
        {
            if (disposed) return;
            disposed = true;
            State = TransportState.Closed;
            outbound.Clear();
            buffered = queuedSendBytes = 0;
        }
        stop.Cancel();
        socket?.Abort();
        socket?.Dispose();
    }

    public void Dispose() => Close();

    private bool HasRoom => BufferLimit - buffered >= PieceSize;

    private async Task ReceiveLoop(ClientWebSocket socket)
    {
        var piece = new byte[PieceSize];
        try
        {
            while (true)
            {
                // While the buffer is full, nothing is read, so that TCP flow control slows the gateway down.
                bool wait;
                lock (ownership) wait = waitsForRoom = !HasRoom;
                if (wait) await bufferHasRoom.WaitAsync(stop.Token);

                var got = await socket.ReceiveAsync(piece.AsMemory(), stop.Token);
                if (got.MessageType == WebSocketMessageType.Close) throw new IOException("Gateway closed the binary stream");
                if (!Store(piece.AsSpan(0, got.Count))) return;
            }
        }
        catch (Exception e)
        {
            RecordError(e);
        }
    }

    private bool Store(ReadOnlySpan<byte> piece)
    {
        lock (ownership)
        {
            if (disposed) return false;
            var tail = (head + buffered) % BufferLimit;
            var first = Math.Min(piece.Length, BufferLimit - tail);
            piece[..first].CopyTo(incoming.AsSpan(tail));
            piece[first..].CopyTo(incoming);
            buffered += piece.Length;
            return true;
        }
    }

    private async Task SendLoop(ClientWebSocket socket)
    {
        try
        {
            while (Next() is { } chunk) await socket.SendAsync(chunk, WebSocketMessageType.Binary, endOfMessage: true, stop.Token);
        }
        catch (Exception e)
        {
            RecordError(e);
        }
    }

    private byte[]? Next()
    {
        lock (ownership)
        {
            writerActive = outbound.TryDequeue(out var chunk);
            queuedSendBytes -= chunk?.Length ?? 0;
            return chunk;
        }
    }

    private void RecordError(Exception error)
    {
        lock (ownership)
        {
            if (!disposed) ioError ??= error.Message;
        }
    }
}
