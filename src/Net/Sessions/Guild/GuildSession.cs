namespace VQ.Net;

/// <summary>Among a message's arguments: the number of the message that names a rank.</summary>
public readonly record struct RankNameArg(int Msg);

/// <summary>Among a message's arguments: the name of this map.</summary>
public readonly record struct MapNameArg(int Map);

/// <summary>Among a message's arguments: the name of this kind of plus time.</summary>
public readonly record struct PlusTimeName(int Kind);

/// <summary>The hero's guild. The hero's record tells the guild and the rank: see <see cref="HeroGuild"/>.</summary>
public sealed partial class GuildSession : QueueSession<GuildSession.Event>
{
    public const byte Master = 50, ViceMaster = 40, Senior = 30, MemberRank = 20, Student = 10;
    public const int MaxLevel = 5, CreateLevel = 15, StudentMax = 25, MembersPerLevel = 10;
    public const int AsMember = 1, AsStudent = 2;
    public const int ForGuildPlusTime = 0;
    public const int WarehouseStart = 540, WarehouseCells = GuildWarehouseTab.Cells, WarehouseEnd = WarehouseStart + 2 * WarehouseCells;

    private readonly Dictionary<int, Row> rows = [];

    public enum EventKind
    {
        Chat, ChatWhole, MsgBox, SosAsk, CelebrationAsk, Invited, Refresh, Left, CloseMain, CloseRankNick,
        LevelChanged, MemberLevels, WarehouseClosed, MarkChanged, PointChanged, TraineePage, TraineeClose, MunhaChanged,
    }

    /// <param name="Msg">Number in the message table; 0 for none.</param>
    public sealed record Event(EventKind Kind, int Msg, object[] Args);

    private sealed record Row(int LeastLength, Action<Packet> Handle);

    public GuildSession(GameClient game) : base(game, MP.GUILD)
    {
        Charter = new(this, game);
        Membership = new(this, game);
        Invitation = new(this, game);
        Offices = new(this, game);
        Sos = new(this, game);
        Points = new(this, game);
        Trainees = new(this, game);
        Warehouse = new(this, game);
    }

    public GuildRoster Roster { get; } = new();
    public GuildCharter Charter { get; }
    public GuildMembership Membership { get; }
    public GuildInvitation Invitation { get; }
    public GuildOffices Offices { get; }
    public GuildSos Sos { get; }
    public GuildPoints Points { get; }
    public TraineeRegistry Trainees { get; }
    public GuildWarehouse Warehouse { get; }

    public uint HeroGuild => Hero?.MunpaID ?? 0;
    public byte HeroRank => Hero?.PositionInMunpa ?? 0;

    /// <summary>At every entry into the world. The pictures of marks and the target of a call for help stay.</summary>
    public void Load(CHARACTER_TOTALINFO hero)
    {
        Roster.Clear();
        Charter.Load(hero);
        Membership.Load();
        Offices.Load();
        Invitation.Load();
        Sos.Load();
        Points.Load();
        Trainees.Load();
        Warehouse.Load();
        Events.Clear();
        Touch();
    }

    public bool Receive(Packet p)
    {
        if (!CanReceive(p) || !rows.TryGetValue(p.Protocol, out var row)) return false;
        if (p.Length < row.LeastLength) return true;
        row.Handle(p);
        Touch();
        return true;
    }

    public void Push(EventKind kind, int msg = 0, params object[] args) => Enqueue(new(kind, msg, args));

    public void Chat(int msg, params object[] args) => Push(EventKind.Chat, msg, args);

    /// <summary>True on a siege map; the chat then tells the player why the request is refused.</summary>
    public bool OnSiegeMap()
    {
        if (Game.World is not { MapNum: not 0 } world || Game.Lookups.Maps.SiegeMap(world.MapNum) != world.MapNum) return false;
        Chat(1202);
        return true;
    }

    /// <summary>A guild of the highest level has more ranks, and other names for them.</summary>
    public int RankNameMsg(int rank) => (rank, Level == MaxLevel) switch
    {
        (Student, true) => 1371,
        (MemberRank, true) => 155,
        (Senior, true) => 156,
        (ViceMaster, true) => 157,
        (Master, true) => 154,
        (MemberRank, false) => 713,
        (ViceMaster, false) => 712,
        (Master, false) => 711,
        _ => 0,
    };

    public RankNameArg RankName(int rank) => new(RankNameMsg(rank));

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Load(hero.ChrTotalInfo);

    internal void AddHandler(int protocol, int leastLength, Action<Packet> handle) => rows.Add(protocol, new(leastLength, handle));
}
