using VQ.Game.Flow;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>
/// Speaks in the agent server's place over a <see cref="FaultyTransport"/>, and watches what each message does to the client.
/// </summary>
internal sealed class HostileServer
{
    private const long MostForAMessage = 16 << 20; // bytes; some build a window
    private const int MostLatest = 5000;

    // Messages that correctly take the hero out of the world, so they are sent last. Any other one that does is added when it is
    // noticed.
    private readonly List<(int Category, int Protocol)> worldEndingMessages =
    [
        (MP.USERCONN, P.MP_USERCONN_AGENT_CONNECTSUCCESS), (MP.USERCONN, P.MP_USERCONN_CHARACTERLIST_ACK),
        (MP.USERCONN, P.MP_USERCONN_DISCONNECTED_BY_OVERLAPLOGIN), (MP.USERCONN, P.MP_USERCONN_GAMEIN_ACK),
        (MP.USERCONN, P.MP_USERCONN_CHANGEMAP_ACK), (MP.USERCONN, P.MP_USERCONN_CHEAT_CHANGEMAP_ACK),
        (MP.USERCONN, P.MP_USERCONN_MAP_OUT_TO_EVENTMAP), (MP.CHEAT, P.MP_CHEAT_CHANGEMAP_ACK),
        (MP.SIEGEWAR, P.MP_SIEGEWAR_MOVEIN_ACK), (MP.SIEGEWAR, P.MP_SIEGEWAR_RETURNTOMAP),
        (MP.GTOURNAMENT, P.MP_GTOURNAMENT_MOVETOBATTLEMAP_ACK), (MP.GTOURNAMENT, P.MP_GTOURNAMENT_RETURNTOMAP),
        (MP.GTOURNAMENT, P.MP_GTOURNAMENT_EVENT_START_ACK), (MP.SURYUN, P.MP_SURYUN_GOSURYUNMAP_ACK),
        (MP.SURYUN, P.MP_SURYUN_RETURNTOREALWORLD), (MP.SURVIVAL, P.MP_SURVIVAL_RETURNTOMAP),
        (MP.INSDUNGEON, P.MP_INSDUNGEON_RETURNTOMAP),
    ];

    private readonly Queue<byte[]> latest = [];
    private int worldEndingSent;

    public HostileServer(int seed)
    {
        Forge = new MessageForge(seed);
        // No row can excuse an error here, whatever warnings it expects.
        Log.Written += (level, text) => Fault ??= level == LogLevel.Error ? text.Split('\n')[0] : null;
    }

    public static bool HeroIsInWorld =>
        GameFlow.I is { State: FlowState.InWorld, Net.Game.State: GameState.InWorld, Systems.Visible: true };

    public MessageForge Forge { get; }

    /// <summary>By category: the messages that were dispatched while the hero stood in the world.</summary>
    public int[] Heard { get; } = new int[byte.MaxValue + 1];

    /// <summary>The first thing that went wrong.</summary>
    public string? Fault { get; private set; }

    /// <summary>
    /// The last messages that the client took before a fault, each in hexadecimal. The seed alone may not bring them back: which
    /// messages are recorded as samples depends on timing.
    /// </summary>
    public IEnumerable<string> Latest => latest.Select(Convert.ToHexString);

    public bool Busy => HeroIsInWorld && !FaultyTransport.Newest.Drained;

    /// <summary>Records what the real server says from here on.</summary>
    public void Overhear(GameClient game) => game.Connection.PacketReceived = p =>
    {
        Forge.Record(p);
        return game.OnPacket(p);
    };

    public void TakeOver()
    {
        var game = GameFlow.I!.Net!.Game;
        FaultyTransport.Newest.GoDead();
        game.Connection.Codec = new ClientCodec(); // without the cipher, which would refuse all that is forged
        game.Connection.PacketReceived = p => Deliver(game, p);
        Forge.HeroId = game.HeroId;
        Forge.Known =
        [
            game.HeroId, game.Guild.Id, .. game.World!.Objects.Keys,
            .. game.Items.All.SelectMany(item => new[] { item.Id, item.InfoIdx, item.Position }),
        ];
    }

    /// <summary>Sends random messages of every kind, except those that take the hero out of the world.</summary>
    public void Send(int count)
    {
        while (count > 0)
        {
            var message = Forge.Next();
            if (worldEndingMessages.Contains((message[MsgHeader.Category], message[MsgHeader.Protocol]))) continue;
            FaultyTransport.Newest.Feed(message);
            count--;
        }
    }

    public void Send(int category, int protocol) => FaultyTransport.Newest.Feed(Forge.Next(category, protocol));

    /// <summary>Sends the next message that takes the hero out of the world.</summary>
    public void SendWorldEndingMessage()
    {
        var (category, protocol) = worldEndingMessages[^(1 + worldEndingSent++ % worldEndingMessages.Count)];
        Send(category, protocol);
    }

    private bool Deliver(GameClient game, Packet p)
    {
        if (Fault == null)
        {
            if (latest.Count == MostLatest) latest.Dequeue();
            latest.Enqueue(p.Data[..p.Length]);
        }
        var inWorld = HeroIsInWorld;
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        var taken = game.OnPacket(p);
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        if (!inWorld) return taken;

        Heard[p.Category]++;
        if (!HeroIsInWorld)
        {
            RunRecord.Log($"{p} has ended the world");
            if (!worldEndingMessages.Contains((p.Category, p.Protocol))) worldEndingMessages.Add((p.Category, p.Protocol));
        }
        else if (allocated > MostForAMessage) Fault ??= $"{p} has allocated {allocated >> 20} MB";
        else if (taken) Forge.Learn(p, allocated);
        return taken;
    }
}
