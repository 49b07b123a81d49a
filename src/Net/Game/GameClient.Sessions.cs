namespace VQ.Net;

// The sessions live as long as the client: each must exist before the first message arrives.
public sealed partial class GameClient
{
    public ItemSession Items { get; }
    public SkillSession Skills { get; }
    public NpcSession Npc { get; }
    public PetSession Pets { get; }
    public TitanWorkshop Titan { get; }
    public ExchangeSession Trade { get; }
    public PoolSwapSession Pool { get; }
    public StallSession Stall { get; }
    public CraftSession Craft { get; }
    public NftMarketSession NftMarket { get; }

    public ChatSession Chat { get; }
    public NoteSession Note { get; }
    public FriendSession Friend { get; }
    public PkSession Pk { get; }
    public WantedSession Wanted { get; }
    public GuildSession Guild { get; }
    public GuildUnionSession Union { get; }
    public GuildFieldWarSession FieldWar { get; }
    public GuildTournamentSession GTour { get; }
    public GuildWarSession GuildWar { get; }
    public SiegeWarSession Siege { get; }
    public FortWarSession FortWar { get; }
    public SurvivalSession Survival { get; }
    public MarrySession Marry { get; }
    public ShiTuSession ShiTu { get; }
    public BobusangSession Bobusang { get; }
    public JackpotSession Jackpot { get; }
    public MiscSession Misc { get; }
    public LiveMiscSession LiveMisc { get; }
    public SuryunSession Suryun { get; }
    public EventMapSession EventMap { get; }
    public AutoNoteSession AutoNote { get; }
    public DungeonSession Dungeon { get; }

    private readonly List<GameSession> _sessions = [];
    private readonly AccountSession _account;
    private readonly MapSession _maps;
    private readonly ExitSession _exit;
    private readonly HeroSession _hero;
    private readonly ObjectSession _objects;
    private readonly CastSession _casts;
    private readonly CheatSession _cheats;
    private readonly GmSession _gm;

    public GameClient(Lookups lookups)
    {
        Lookups = lookups;
        _nextState = new(Waits, "the next state");
        _account = new(this);
        _maps = new(this);
        _exit = new(this);
        _hero = new(this);
        _objects = new(this, _hero);
        _casts = new(this);
        _cheats = new(this, _maps);
        _gm = new(this, _maps, _cheats);

        // In the order in which they enter the world: who asks another session comes after it.
        Items = new(this);
        Skills = new(this);
        Npc = new(this);
        Dungeon = new(this);
        Suryun = new(this);
        Note = new(this);
        Friend = new(this);
        Pk = new(this);
        Wanted = new(this);
        EventMap = new(this);
        Siege = new(this);
        FortWar = new(this);
        Survival = new(this);
        Jackpot = new(this);
        Pets = new(this);
        Titan = new(this);
        Guild = new(this);
        Union = new(this);
        FieldWar = new(this);
        Trade = new(this);
        Pool = new(this);
        Stall = new(this);
        Craft = new(this);
        NftMarket = new(this);
        LiveMisc = new(this);
        Chat = new(this);
        GTour = new(this);
        GuildWar = new(this);
        Marry = new(this);
        ShiTu = new(this);
        Bobusang = new(this);
        Misc = new(this);
        AutoNote = new(this);
        Items.Deleted += Skills.OnItemDeleted;

        Waits.Lapsed += wait => _conn.Log("no answer in time: " + wait.Name);
        _conn.MaxSendSize = Framing.MaxMessage;
        _conn.Connected = OnConnected;
        _conn.Disconnected = OnDisconnected;
        _conn.PacketReceived = OnPacket;
    }

    internal void Add(GameSession session) => _sessions.Add(session);

    /// <summary>At every game-in.</summary>
    internal void EnterWorld(WorldSession world, SEND_HERO_TOTALINFO hero)
    {
        Waits.Drop(but: _nextState); // until all of this has gone well
        world.Items = Items;
        World = world;
        foreach (var session in _sessions) session.EnterWorld(hero);
    }
}
