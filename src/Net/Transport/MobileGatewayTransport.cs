using System.Net.WebSockets;

namespace VQ.Net;

/// <summary>
/// Carries the same bytes as a TCP socket through a web gateway, in binary WebSocket messages. Worker loops do the
/// waiting; they only fill the ring, empty the queue and leave an error. All else happens on the main thread.
/// </summary>
public sealed class MobileGatewayTransport(Uri gateway) : ITransport
{
    private const int BufferLimit = 256 * 1024;
    private const int PieceSize = 16 * 1024;
    private const int ConnectTimeoutMs = 15000;

    private readonly Lock _ownership = new();    // guards all that a worker touches
    private readonly CancellationTokenSource _stop = new();
    private readonly SemaphoreSlim _room = new(0);
    private readonly Queue<byte[]> _outbound = new();
    private readonly byte[] _incoming = new byte[BufferLimit];
    private int _head;
    private int _buffered;
    private int _queuedSendBytes;
    private bool _waitsForRoom;
    private bool _writerActive;
    private bool _disposed;
    private string? _ioError;
    private ClientWebSocket? _socket;
    private Task? _connecting;

    public TransportState State { get; private set; }

    public string? CloseReason { get; private set; }

    /// <summary>The gateway knows the server by its port alone: the host is not used.</summary>
    public void Connect(string host, int port)
    {
        State = TransportState.Connecting;
        _socket = new ClientWebSocket();
        _socket.Options.SetRequestHeader("Origin", gateway.Scheme + "://" + gateway.Authority);
        _socket.Options.KeepAliveInterval = TimeSpan.FromSeconds(20);
        _socket.Options.KeepAliveTimeout = TimeSpan.FromSeconds(6); // for the answer to each ping
        var target = new Uri(WebSocketBridge.Url(gateway.Authority, port, secure: gateway.Scheme == "https"));
        _connecting = Task.Run(() => Open(_socket, target));
    }

    private async Task Open(ClientWebSocket socket, Uri target)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(_stop.Token);
        patience.CancelAfter(ConnectTimeoutMs);
        try
        {
            await socket.ConnectAsync(target, patience.Token);
        }
        catch (Exception) when (patience.IsCancellationRequested)
        {
            throw new TimeoutException("connect timeout after " + ConnectTimeoutMs + " ms (" + target.Authority + ")");
        }
    }

    public void Poll()
    {
        if (State == TransportState.Connecting && _connecting!.IsCompleted)
        {
            if (_connecting.Exception is { } failure)
            {
                CloseReason = failure.InnerException!.GetBaseException().Message;
                Close();
                return;
            }
            State = TransportState.Connected;
            _ = Task.Run(() => ReceiveLoop(_socket!));
        }

        lock (_ownership)
        {
            // What arrived before the error is read first.
            if (_ioError == null || _buffered > 0) return;
            CloseReason = _ioError;
        }
        Close();
    }

    public int Receive(byte[] buffer, int offset, int count)
    {
        lock (_ownership)
        {
            int n = Math.Min(count, _buffered);
            if (n < 1) return 0;
            int first = Math.Min(n, BufferLimit - _head);
            Array.Copy(_incoming, _head, buffer, offset, first);
            Array.Copy(_incoming, 0, buffer, offset + first, n - first);
            _head = (_head + n) % BufferLimit;
            _buffered -= n;
            if (_waitsForRoom && HasRoom)
            {
                _waitsForRoom = false;
                _room.Release();
            }
            return n;
        }
    }

    public void Send(byte[] data, int offset, int count)
    {
        lock (_ownership)
        {
            if (count < 1 || State != TransportState.Connected || _ioError != null) return;
            if (count <= BufferLimit - _queuedSendBytes)
            {
                _outbound.Enqueue(data.AsSpan(offset, count).ToArray());
                _queuedSendBytes += count;
                if (_writerActive) return;
                _writerActive = true;
                _ = Task.Run(() => SendLoop(_socket!));
                return;
            }
        }
        CloseReason = "Gateway send queue is full";
        Close();
    }

    public void Close()
    {
        lock (_ownership)
        {
            if (_disposed) return;
            _disposed = true;
            State = TransportState.Closed;
            _outbound.Clear();
            _buffered = _queuedSendBytes = 0;
        }
        _stop.Cancel();
        _socket?.Abort();
        _socket?.Dispose();
    }

    public void Dispose() => Close();

    private bool HasRoom => BufferLimit - _buffered >= PieceSize;

    private async Task ReceiveLoop(ClientWebSocket socket)
    {
        var piece = new byte[PieceSize];
        try
        {
            while (true)
            {
                // Not reading is what slows a gateway down that sends faster than the game reads.
                bool wait;
                lock (_ownership) wait = _waitsForRoom = !HasRoom;
                if (wait) await _room.WaitAsync(_stop.Token);

                var got = await socket.ReceiveAsync(piece.AsMemory(), _stop.Token);
                if (got.MessageType == WebSocketMessageType.Close) throw new IOException("Gateway closed the binary stream");
                if (!Store(piece.AsSpan(0, got.Count))) return;
            }
        }
        catch (Exception e)
        {
            Leave(e);
        }
    }

    private bool Store(ReadOnlySpan<byte> piece)
    {
        lock (_ownership)
        {
            if (_disposed) return false;
            int tail = (_head + _buffered) % BufferLimit;
            int first = Math.Min(piece.Length, BufferLimit - tail);
            piece[..first].CopyTo(_incoming.AsSpan(tail));
            piece[first..].CopyTo(_incoming);
            _buffered += piece.Length;
            return true;
        }
    }

    private async Task SendLoop(ClientWebSocket socket)
    {
        try
        {
            while (Next() is { } chunk) await socket.SendAsync(chunk, WebSocketMessageType.Binary, endOfMessage: true, _stop.Token);
        }
        catch (Exception e)
        {
            Leave(e);
        }
    }

    private byte[]? Next()
    {
        lock (_ownership)
        {
            _writerActive = _outbound.TryDequeue(out var chunk);
            _queuedSendBytes -= chunk?.Length ?? 0;
            return chunk;
        }
    }

    private void Leave(Exception error)
    {
        lock (_ownership)
        {
            if (!_disposed) _ioError ??= error.Message;
        }
    }
}
