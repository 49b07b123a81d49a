/*
 * Compares the bytes a game client allocates while it polls prepared messages with those of a
 * baseline that only copies each message and creates the objects handed on. Run puts a Feed in
 * place of the real transport, fills the client's world with monsters and measures two kinds of
 * traffic. In each round a fill method adds messages to the Feed, the client's Poll reads them
 * enciphered, and a hand-on method works through the plain copies in Feed.Messages.
 */
using VQ.Game.Systems;
using VQ.Net;

/// <summary>
/// A crowded map, as the game client hears it: allocation of decoding and dispatching its messages, against
/// allocation of only what they hand on: each message's own bytes, positions, paths and objects.
/// </summary>
internal static class DispatchBench
{
    private const int Crowd = 300;
    private const int Rounds = 40;

    public static void Run()
    {
        var feed = new Feed();
        var create = TransportFactory.Create;
        // The factory is static, so the finally block must put the old one back, or later clients
        // in this process would get this feed.
        TransportFactory.Create = () => feed;
        try
        {
            var client = new GameClient(GameLookups.All);
            client.Connect(new LoginTicket { AgentHost = "bench", AgentPort = 1 });
            client.Poll();
            // Set before the first message is added, since Feed enciphers from its first one. Each
            // Cipher call gives a new stream with the same key, so both ends begin alike.
            client.Connection.Codec.SetCipher(Cipher(), Cipher());

            feed.Add(MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK, new SEND_HERO_TOTALINFO());
            for (uint id = 1; id <= Crowd; id++) feed.Add(MP.USERCONN, P.MP_USERCONN_MONSTER_ADD, Monster(id));
            client.Poll();
            if (client.World?.Objects.Count != Crowd) throw new InvalidOperationException($"{client.World?.Objects.Count} of {Crowd} monsters were seen");

            Measure("dispatch, moves in a crowd, allocation", client, feed, Moves, HandOnMoves);
            Measure("dispatch, a crowd comes into sight, allocation", client, feed, Arrivals, HandOnArrivals);
        }
        finally
        {
            TransportFactory.Create = create;
        }
    }

    private static void Measure(string what, GameClient client, Feed feed, Action<Feed> fill, Action<byte[][]> handOn)
    {
        long dispatched = 0, handed = 0;
        for (var round = 0; round < Rounds; round++)
        {
            fill(feed);
            // Taken out before the measurement, so that this copying falls into neither sum. In
            // the very first round the array also holds the 301 messages of Run's set-up, but
            // round 0 is not counted.
            var messages = feed.Messages.ToArray();
            feed.Messages.Clear();

            var start = GC.GetAllocatedBytesForCurrentThread();
            client.Poll();
            var middle = GC.GetAllocatedBytesForCurrentThread();
            handOn(messages);
            var end = GC.GetAllocatedBytesForCurrentThread();

            if (round == 0) continue; // the first round creates objects that are reused later
            dispatched += middle - start;
            handed += end - middle;
        }
        Figure.AtMost(what, (double)dispatched / handed, 1);
    }

    private static void Moves(Feed feed)
    {
        for (uint id = 1; id <= Crowd; id++)
        {
            feed.Add(MP.MOVE, P.MP_MOVE_ONETARGET, new MOVE_ONETARGETPOS_FROMSERVER { dwObjectID = id });
            feed.Add(MP.MOVE, P.MP_MOVE_STOP, new MOVE_POS { dwMoverID = id });
            feed.Add(MP.CHAR, P.MP_CHAR_LIFE_ACK, new MSG_INT { nData = 1 });
        }
    }

    /// <summary>
    /// Moves gives 900 messages a round: all are copied, the 600 of category MOVE add a position
    /// each, and the 300 with one target also an array with one more.
    /// </summary>
    private static void HandOnMoves(byte[][] messages)
    {
        for (var i = 0; i < messages.Length; i++)
        {
            var p = new Packet(messages[i].AsSpan().ToArray());
            if (p.Category == MP.MOVE) Keep(new COMPRESSEDPOS());
            if (p.Is(MP.MOVE, P.MP_MOVE_ONETARGET)) Keep(new[] { new COMPRESSEDPOS() });
        }
    }

    private static void Arrivals(Feed feed)
    {
        for (uint id = 1; id <= Crowd; id++) feed.Add(MP.USERCONN, P.MP_USERCONN_MONSTER_ADD, Monster(id));
    }

    private static void HandOnArrivals(byte[][] messages)
    {
        for (var i = 0; i < messages.Length; i++)
        {
            var p = new Packet(messages[i].AsSpan().ToArray());
            // Eight characters, as many as the name in Monster has; a literal would allocate
            // nothing here.
            Keep(new SEND_MONSTER_TOTALINFO { BaseObjectInfo = { ObjectName = new string('x', 8) }, AddableInfo = { m_AddInfoBuf = [] } });
            Keep(new WorldObject { Raw = p });
        }
    }

    private static SEND_MONSTER_TOTALINFO Monster(uint id) =>
        new() { BaseObjectInfo = { dwObjectID = id, ObjectName = "หมาป่าดำ" } };

    /// <summary>
    /// Storing into a static field keeps the runtime from leaving out an allocation that nobody
    /// uses.
    /// </summary>
    private static object? kept;
    private static void Keep(object o) => kept = o;

    private static HselStream Cipher() => new(1, new HSEL_KEY { iLeftKey = 77, iLeftMultiGab = 3, iLeftPlusGab = 5 });

    /// <summary>A transport that holds what the server has said.</summary>
    private sealed class Feed : ITransport
    {
        /// <summary>
        /// Unread bytes lie from start up to end. Add returns to the front only when all is read,
        /// so what is added between two drains must fit into 1 MiB, or CopyTo throws.
        /// </summary>
        private byte[] bytes = new byte[1 << 20];
        private int start, end;
        private readonly HselStream cipher = Cipher();

        public readonly List<byte[]> Messages = [];

        public TransportState State { get; private set; }
        public string? CloseReason => null;

        public void Add(int category, int protocol, IWireStruct body)
        {
            var m = PacketBuilder.Build(category, protocol, body);
            // Copied before Encrypt changes m, because the baseline needs the plain message.
            Messages.Add(m.AsSpan().ToArray());
            if (cipher.Encrypt(m, MsgHeader.Size, m.Length - MsgHeader.Size, out var code)) m[MsgHeader.Code] = code;
            var frame = Framing.Wrap(m, m.Length);
            if (start == end) start = end = 0;
            frame.CopyTo(bytes, end);
            end += frame.Length;
        }

        public int Receive(byte[] buffer, int offset, int count)
        {
            var n = Math.Min(count, end - start);
            Array.Copy(bytes, start, buffer, offset, n);
            start += n;
            return n;
        }

        public void Connect(string host, int port) => State = TransportState.Connected;
        public void Send(byte[] data, int offset, int count) { }
        public void Poll() { }
        public void Close() => State = TransportState.Closed;
        public void Dispose() => Close();
    }
}
