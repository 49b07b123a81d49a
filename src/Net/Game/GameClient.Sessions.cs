/*
 * Creates the sessions, links them to each other and to the connection, and takes them into and
 * out of the world. The constructor builds them in an order that their dependencies require and
 * hooks up the connection last. Sessions registered through Add are then called by EnterWorld and
 * LeaveWorld in the order of the list. World is set before they enter and cleared before they
 * leave, so what they can read differs between the two calls.
 */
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

    /// <summary>
    /// Filled through Add, which does not look for duplicates: a session added twice would enter
    /// and leave twice.
    /// </summary>
    private readonly List<GameSession> sessions = [];
    private readonly AccountSession account;
    private readonly MapSession maps;
    private readonly ExitSession exit;
    private readonly HeroSession hero;
    private readonly ObjectSession objects;
    private readonly CastSession casts;
    private readonly CheatSession cheats;
    private readonly GmSession gm;

    public GameClient(Lookups lookups)
    {
        // Comes first because each session is handed this client while it is still being built. A
        // session's constructor can use Lookups, nextState and the sessions made before it; the
        // later ones are still null.
        Lookups = lookups;
        // Await starts this wait and Settle completes it. It is created here because a field
        // initializer cannot use the instance's PendingRequests.
        nextState = new(PendingRequests, "the next state");
        account = new(this);
        maps = new(this);
        exit = new(this);
        hero = new(this);
        // Takes hero, as cheats takes maps, and gm takes maps and cheats. Moved above what it
        // needs, a session would be given null.
        objects = new(this, hero);
        casts = new(this);
        cheats = new(this, maps);
        gm = new(this, maps, cheats);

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
        // These links need both ends, so they follow the creation of all sessions.
        Items.Deleted += Skills.OnItemDeleted;
        Items.Used += Survival.OnItemUsed;

        PendingRequests.TimedOut += wait => conn.Log("no answer in time: " + wait.Name);
        conn.MaxSendSize = Framing.MaxMessage;
        // The callbacks are set once every session exists, since OnPacket reaches nearly all of
        // them and OnDisconnected uses Dungeon.
        conn.Connected = OnConnected;
        conn.Disconnected = OnDisconnected;
        conn.PacketReceived = OnPacket;
    }

    internal void Add(GameSession session) => sessions.Add(session);

    /// <summary>At every game-in.</summary>
    internal void EnterWorld(WorldSession world, SEND_HERO_TOTALINFO hero)
    {
        // The wait for the next state keeps its timeout while the sessions set themselves up; a
        // later Settle ends it.
        PendingRequests.CancelAll(except: nextState); // until all of this has gone well
        world.Items = Items;
        // Set before the loop, so that sessions find the new World and its HeroId when they enter.
        World = world;
        foreach (var session in sessions) session.EnterWorld(hero);
    }

    internal void LeaveWorld()
    {
        // Makes a second call harmless: sessions are told once, and requests pending without a
        // world are not cancelled.
        if (World == null) return;
        // This includes nextState, so an Await for the state that follows must come after this
        // call, or its timeout is lost.
        PendingRequests.CancelAll(); // answers that were pending in the world
        // From here InWorld is false and HeroId falls back to the chosen character, also for the
        // sessions called below.
        World = null;
        foreach (var session in sessions) session.LeaveWorld();
    }
}
