namespace VQ.Net;

/// <summary>
/// One server's connection, driven by its owner once a frame: <see cref="Poll"/> hands each message to the owner's
/// handler, <see cref="Send"/> turns a record into bytes on their way.
/// </summary>
public sealed class NetConnection(string name)
{
    private const int ReadsPerPoll = 64;    // about 1 MB a frame: a flood cannot stop the game
    private const int BadCodesInARow = 8;   // with the cipher out of step, 1 message in 256 still has a right check byte by chance
    private const long FrameTimeoutMs = 30_000;

    private readonly FrameReader frames = new();
    private readonly byte[] rx = new byte[16384];
    private ITransport? transport;
    private bool wasConnected;
    private bool closedRaised;
    private int badCodes;
    private long? frameBegun;              // when the first bytes of the unfinished frame came
    private string? closeReason;

    public string Name { get; } = name;

    public ClientCodec Codec { get; set; } = new();

    public NetStats Stats { get; set; } = new();

    /// <summary>The longest message, header and body, that <see cref="Send"/> accepts.</summary>
    public int MaxSendSize { get; set; } = Framing.MaxMessage;

    public Action<string>? Trace { get; set; }

    /// <summary>Adds the bodies to the trace.</summary>
    public bool TraceHex { get; set; }

    /// <summary>Category and protocol of messages whose bodies no trace shows.</summary>
    public Func<int, int, bool>? IsSensitive { get; set; } = DefaultSensitive;

    public Action? Connected { get; set; }

    /// <summary>Raised once for each <see cref="Connect"/>, with the reason, also when the attempt failed.</summary>
    public Action<string>? Disconnected { get; set; }

    /// <summary>True when the message was handled. A handler may send, close and connect again.</summary>
    public Func<Packet, bool>? PacketReceived { get; set; }

    public TransportState State => transport?.State ?? TransportState.Idle;

    public bool IsConnected => State == TransportState.Connected;

    public static bool DefaultSensitive(int category, int protocol) => NetTrace.IsSensitive(category, protocol);

    public static string Hex(byte[] b, int from, int to) => NetTrace.Hex(b, from, to);

    public void Connect(string host, int port)
    {
        transport?.Dispose();
        transport = TransportFactory.Create();
        Codec = new();
        Stats = new();
        frames.Clear();
        wasConnected = closedRaised = false;
        badCodes = 0;
        frameBegun = null;
        closeReason = null;
        Log("connecting to " + host + ":" + port);
        transport.Connect(host, port);
    }

    /// <summary>The next <see cref="Poll"/> reports it.</summary>
    public void Close()
    {
        frames.Clear();
        transport?.Close();
    }

    public void Poll()
    {
        if (this.transport is not { } transport) return;
        transport.Poll();

        if (!wasConnected && transport.State == TransportState.Connected)
        {
            wasConnected = true;
            Log("connected");
            Connected?.Invoke();
        }

        // A callback may have reconnected, so check that this transport is still the current one.
        for (var i = 0; i < ReadsPerPoll && transport == this.transport && transport.State == TransportState.Connected; i++)
        {
            var count = transport.Receive(rx, 0, rx.Length);
            if (count < 1) break;
            Stats.BytesReceived += count;
            frames.Append(rx, 0, count);
            Dispatch(transport);
        }
        if (transport == this.transport && IsConnected) WatchFrame();

        if (transport != this.transport || transport.State != TransportState.Closed || closedRaised) return;
        closedRaised = true;
        var reason = closeReason ?? transport.CloseReason ?? "closed";
        Log("disconnected: " + reason);
        Disconnected?.Invoke(reason);
    }

    private void Dispatch(ITransport transport)
    {
        while (transport == this.transport && frames.TryRead(out var message))
        {
            frameBegun = null;
            var enciphered = Codec.CipherOn;
            var result = Codec.DecodeIncoming(message, message.Length);
            if (result == DecodeResult.Ok)
            {
                badCodes = 0;
                Receive(new Packet(message), enciphered);
            }
            else
            {
                Drop(message, result);
            }
        }

        if (transport == this.transport && frames.Corrupt)
            GiveUp("the server sent data that cannot be read",
                "frame length " + frames.CorruptLength + " exceeds " + Framing.MaxMessage + ": stream corrupt, closing");
    }

    // Corrupt bytes can be read as the length of a very long frame, which would then absorb all later messages. So an incomplete
    // frame has a timeout.
    private void WatchFrame()
    {
        frameBegun = frames.Buffered > 0 ? frameBegun ?? NetClock.Now() : null;
        if (NetClock.Now() - frameBegun >= FrameTimeoutMs)
            GiveUp("the server stopped in the middle of a message", "a frame stayed unfinished for " + FrameTimeoutMs + " ms, closing");
    }

    private void Receive(Packet p, bool enciphered)
    {
        var stats = Stats;
        stats.MessagesReceived++;
        stats.NoteReceived(p);
        if (Trace != null) TraceReceived(p, enciphered);
        try
        {
            if (PacketReceived != null && PacketReceived(p)) return;
        }
        catch (Exception e)
        {
            LogError("handler for " + p + " threw " + e.GetType().Name + ": " + e.Message, "\n" + e.StackTrace);
        }
        stats.NoteUnhandled(p);
    }

    private void Drop(byte[] message, DecodeResult result)
    {
        Stats.Dropped++;
        Log("<< dropped " + message.Length + "-byte message: " + result);
        if (result == DecodeResult.BadCode && ++badCodes == BadCodesInARow)
            GiveUp("the server's messages can no longer be deciphered",
                BadCodesInARow + " messages in a row with a wrong check byte: cipher out of step, closing");
    }

    // Close, but with a reason that tells more than "closed locally".
    private void GiveUp(string reason, string line)
    {
        LogAlways(line);
        closeReason = reason;
        Close();
    }

    public bool Send(int category, int protocol, IWireStruct? body) => Send(category, protocol, body, 0);

    /// <param name="cyptKey">An extra number that a few messages carry in their header.</param>
    /// <returns>Whether the message is on its way.</returns>
    public bool Send(int category, int protocol, IWireStruct? body, ushort cyptKey)
    {
        protocol = P.Wire(protocol);
        if (this.transport is not { State: TransportState.Connected } transport)
        {
            Log("send " + ProtoNames.Protocol(category, protocol) + " skipped: not connected");
            return false;
        }

        var message = PacketBuilder.Build(category, protocol, body);
        message[MsgHeader.CyptKey] = (byte)cyptKey;
        message[MsgHeader.CyptKey + 1] = (byte)(cyptKey >> 8);
        if (message.Length > MaxSendSize)
        {
            LogError("send " + ProtoNames.Protocol(category, protocol) + " refused: " + message.Length + " bytes > limit " + MaxSendSize);
            return false;
        }

        if (Trace != null) TraceSent(category, protocol, message);
        if (!Codec.EncodeOutgoing(message, message.Length))
        {
            LogError("send refused: cipher is on and the message has no body");
            return false;
        }

        var frame = Framing.Wrap(message, message.Length);
        transport.Send(frame, 0, frame.Length);
        Stats.MessagesSent++;
        Stats.BytesSent += frame.Length;
        return true;
    }

    public void Log(string s) => Trace?.Invoke(Name + " " + s);

    // Also written to the log when tracing is off.
    private void LogAlways(string s)
    {
        Log(s);
        NetLog.Write(Name + " " + s);
    }

    // For faults of the client itself, not of the server or the line.
    private void LogError(string s, string detail = "")
    {
        Log(s);
        NetLog.Error(Name + " " + s + detail);
    }

    private void TraceReceived(Packet p, bool enciphered)
    {
        var secret = IsSensitive?.Invoke(p.Category, p.Protocol) ?? false;
        Log("<< " + p + (enciphered ? " enc" : "") + (secret ? "" : " obj=" + p.ObjectId) + Dump(p.Data, secret));
    }

    private void TraceSent(int category, int protocol, byte[] message)
    {
        var secret = IsSensitive?.Invoke(category, protocol) ?? false;
        Log(">> " + ProtoNames.Protocol(category, protocol) + " (" + category + "/" + protocol + ") len=" + message.Length
            + " chk=" + Codec.NextCheckSum + (Codec.CipherOn ? " enc" : "") + Dump(message, secret));
    }

    private string Dump(byte[] message, bool secret) =>
        !TraceHex ? "" : secret ? NetTrace.Redacted : "\n" + Hex(message, MsgHeader.Size, message.Length);
}
