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

    private readonly AccountSession _account;
    private readonly MapSession _maps;
    private readonly ExitSession _exit;
    private readonly HeroSession _hero;
    private readonly ObjectSession _objects;
    private readonly CastSession _casts;
    private readonly CheatSession _cheats;
    private readonly GmSession _gm;

    public GameClient()
    {
        _nextState = new(Waits, "the next state");
        _account = new(this);
        _maps = new(this);
        _exit = new(this);
        _hero = new(this);
        _objects = new(this, _hero);
        _casts = new(this);
        _cheats = new(this, _maps);
        _gm = new(this, _maps, _cheats);

        Chat = new(this);
        Note = new(this);
        Friend = new(this);
        Pk = new(this);
        Wanted = new(this);
        Pets = new(this);
        Titan = new(this);
        Guild = new(this);
        Union = new(this);
        FieldWar = new(this);
        Union.IsEnemyGuild = FieldWar.IsEnemyGuild;
        Guild.FieldWarInit = FieldWar.Reset;
        GTour = new(this);
        Siege = new(this);
        FortWar = new(this);
        Survival = new(this);
        Marry = new(this);
        ShiTu = new(this);
        Bobusang = new(this);
        Jackpot = new(this);
        Misc = new(this);
        LiveMisc = new(this);
        Suryun = new(this);
        EventMap = new(this);
        GuildWar = new(this);
        AutoNote = new(this);
        Trade = new(this);
        Pool = new(this);
        Stall = new(this);
        Craft = new(this);
        NftMarket = new(this);
        Items = new(this);
        Skills = new(this);
        Npc = new(this);
        Dungeon = new(this);
        Items.Deleted += Skills.OnItemDeleted;

        Waits.Lapsed += wait => _conn.Log("no answer in time: " + wait.Name);
        _conn.MaxSendSize = Framing.MaxMessage;
        _conn.Connected = OnConnected;
        _conn.Disconnected = OnDisconnected;
        _conn.PacketReceived = OnPacket;
    }

    /// <summary>
    /// At every game-in. The order is binding; fort-war messages that came too early are heard once their session is fresh.
    /// </summary>
    internal void EnterWorld(WorldSession world, SEND_HERO_TOTALINFO hero)
    {
        Waits.Drop(but: _nextState); // until all of this has gone well
        world.Items = Items;
        World = world;
        Items.Load(hero);
        Skills.Load(hero);
        Npc.Load();
        Dungeon.Load(hero);
        Suryun.GroundReset();
        Note.Reset();
        Friend.Reset();
        Pk.Reset();
        Wanted.Reset();
        EventMap.Reset();
        Siege.Reset();
        FortWar.Init();
        while (_entryFortPackets.TryDequeue(out var p)) FortWar.Receive(p);
        Survival.Init();
        Jackpot.Init();
        Pets.Load(hero);
        Titan.Load(hero);
        Guild.Load(hero.ChrTotalInfo);
        Union.Reset();
        FieldWar.Reset();
        Trade.Reset();
        Pool.Reset();
        Stall.Reset();
        Craft.Reset();
        NftMarket.Reset();
        LiveMisc.Reset();
        Chat.Load(hero);
    }
}
