using VQ.Game.Flow;
using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Game.Sync;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// The hub of everything that the player uses in the world: made once, and bound to each new connection. It owns the four
/// main windows and the features, and knows their order; the state is theirs.
/// </summary>
public sealed partial class GameSystems : Component
{
    /// <summary>
    /// The kits whose windows follow the server from the first entry on, also before anybody has opened them.
    /// One that hooks into another kit comes after it.
    /// </summary>
    internal static readonly Action[] LegacyWindows =
    [
        LegacyStall.Attach,
        LegacyFriend.Attach,
        LegacyNote.Attach,
        LegacyTitan.Attach, // a click in the bag goes to the first of these four that has a window for it
        LegacyItem.Attach,
        LegacyItem2.Attach,
        LegacyGuild.Attach,
        LegacyPk.Attach,
        LegacyWanted.Attach,
        LegacyQuestTotal.Attach,
        LegacyItemLink.Attach,
        LegacyEventMap.Attach,
        LegacyWarSurvival.Attach,
        LegacyMarry.Attach,
        LegacyMisc4.Attach,
        LegacySuryun.Attach,
        LegacyDuelShow.Attach,
        LegacyRight.Attach,
        LegacyJackpot.Attach,
        LegacyCharMenu.Attach,
        LegacyGuildUnion.Attach,
        LegacyGuildWar.Attach,
        LegacyGuildFieldWar.Attach,
        LegacyGuildWarBig.Attach,
        LegacyGuildTour.Attach,
        LegacyWarSiege.Attach,
        LegacyWarFort.Attach,
        LegacyLiveMisc.Attach,
    ];

    private readonly FeatureList features = new();
    private HeroIdentity hero; // in the world, or last there
    private bool loadingTables;

    /// <summary>The instance; null before the first entry into the world.</summary>
    public static GameSystems? I { get; private set; }

    /// <summary>The cheat console is unlocked, and bars show raw numbers. It stays so until the application ends.</summary>
    public static bool CheatEnable { get; internal set; }

    public IHud Hud { get; private set; } = null!;

    /// <summary>The client's own HUD, with all its windows; null while a test uses another one.</summary>
    internal HudUxel? GameHud => Hud as HudUxel;

    public ChatUxel ChatUi { get; private set; } = null!;

    public ItemUiUxel ItemUi { get; private set; } = null!;

    public SkillUiUxel SkillUi { get; private set; } = null!;

    public INpcUi NpcUi { get; private set; } = null!;

    public NpcDeals Deals { get; private set; } = null!;

    public GuildNpc GuildNpc { get; private set; } = null!;
    public WarNpcs WarNpcs { get; private set; } = null!;

    public NpcTalk Talk => Deals.Talk;

    public NpcShop Shop => Deals.Shop;

    public Warehouse Store => Deals.Store;

    public ItemQuestion Question => Deals.Question;

    /// <summary>The last connection that entered the world; it stays when the player leaves.</summary>
    public GameClient? Game { get; private set; }

    /// <summary>The mirror of the server's world; null before the first entry into the world.</summary>
    public WorldSync? WorldView { get; private set; }

    public ItemSession? Items => Game?.Items;

    public ChatSession? Chat => Game?.Chat;

    /// <summary>Everything that the chat window and its notices show goes through this.</summary>
    public ChatLines Lines { get; private set; } = null!;

    public ChatSubmission ChatInput { get; private set; } = null!;

    public IncomingChat IncomingChat { get; private set; } = null!;

    public ServerNews ServerNews { get; private set; } = null!;

    public IncomingQuestions Incoming { get; private set; } = null!;

    public SocietyActions Society { get; private set; } = null!;

    public QuestServices Quests { get; private set; } = null!;

    public DungeonServices Dungeons { get; private set; } = null!;

    public SkillServices Skills { get; private set; } = null!;

    public PartyServices Party { get; private set; } = null!;

    public AutoHunt AutoHunt { get; private set; } = null!;

    public CheatConsole Cheats { get; private set; } = null!;

    public GmTool Gm { get; private set; } = null!;

    public ActivityNews Activities { get; private set; } = null!;

    public KeyBindings Keys { get; private set; } = null!;

    public ItemServices Bag { get; private set; } = null!;

    public PetServices Pets { get; private set; } = null!;
    public TitanServices Titans { get; private set; } = null!;

    public TradeServices Trade { get; private set; } = null!;

    public CraftServices Crafts { get; private set; } = null!;

    public NftMarketMenu NftMenu => field ??= new(this);

    public HeroStats Stats => Bag.Window.Stats;

    /// <summary>The world is shown, and with it the windows.</summary>
    public bool Visible { get; private set; }

    /// <summary>Creates the hub with its windows and features, or returns the existing one.</summary>
    public static GameSystems Create(IHud hud)
    {
        if (I != null) return I;
        I = Make("Game Systems", hud);
        ServerText.Explain = static text => I?.SystemLine(text);
        foreach (var attach in LegacyWindows) attach();
        return I;
    }

    /// <summary>For test runs: a separate hub that only receives the events of a client's sessions.</summary>
    internal static GameSystems CreateForTest(string name, IHud hud, GameClient client)
    {
        var hub = Make(name, hud);
        hub.Game = client;
        hub.features.Bind(client);
        return hub;
    }

    /// <summary>At every entry into the world. A connection that is known already keeps its subscriptions, and a hero their chat.</summary>
    public void Attach(GameClient client, WorldSync sync)
    {
        var known = client == Game;
        Game = client;
        WorldView = sync;
        var entering = HeroIdentity.Of(client.HeroId);
        if (entering != hero) ForgetHero();
        hero = entering;
        if (!known)
        {
            features.Bind(client);
            client.LeavesMap += LegacyKit.LeaveMap;
        }
        Hud.SetMobileHandlers(sync.MobileMove);
        features.Attach(client, sync);
    }

    /// <inheritdoc cref="Feature.ForgetHero"/>
    internal void ForgetHero() => features.ForgetHero();

    /// <inheritdoc cref="ChatLines.AddLine"/>
    public void AddLine(
        int cls, string? text, bool announcement = false, bool skillNotice = false, bool compact = false, bool lottery = false) =>
        Lines.AddLine(cls, text, announcement, skillNotice, compact, lottery);

    /// <inheritdoc cref="ChatLines.SystemLine"/>
    public void SystemLine(string? text, bool keep = false) => Lines.SystemLine(text, keep);

    /// <summary>Tells the player why what they have just tried isn't done. It stays in the chat for a player who looks there later.</summary>
    public void Refuse(string? why)
    {
        Lines.SystemLine(why);
        Lines.KeepInList(why);
    }

    public void GuildMoveNotice(string? text) => GuildNpc.MoveNotice(text);

    public void ResetNpc() => Deals.Reset();

    public void HaltHuntForMapChange() => AutoHunt.StopHunt();

    /// <inheritdoc cref="ItemGuards.Blocked"/>
    public bool Blocked() => Bag.Guards.Blocked();

    public bool SafeLocked() => Bag.Guards.SafeLocked();

    public bool LinkLocked(ITEMBASE? item) => Bag.Guards.LinkLocked(item);

    public void RefreshItems() => Bag.Window.Refresh();

    /// <inheritdoc cref="ItemWindowFeed.Invalidate"/>
    public void InvalidateItems() => Bag.Window.Invalidate();

    /// <summary>Asks in the item window's box. Closing it counts as no.</summary>
    public void AskYesNo(string text, Action? yes, Action? no = null) =>
        ItemUi.AskConfirm(text.Replace("^n", "\n"), Txt.Yes, Txt.No, yes, no);

    /// <summary>The player has to answer a question that they brought about themselves. What others ask waits.</summary>
    public bool OwnQuestion => ItemUi.ConfirmOpen || ItemUi.CountOpen || GameHud is { Asking: true };

    /// <summary>A window is open. A pet's sheet doesn't count, since it stays open during play.</summary>
    public bool WindowOpen => WindowMover.OpenWindows() > (GameHud is { PetSheetOpen: true } ? 1 : 0);

    /// <summary>A question, window, menu or the chat input is open. What the player hasn't asked for opens only while none is.</summary>
    public bool AnythingOpen => OwnQuestion || Incoming.Open || WindowOpen || LegacyCharMenu.MenuOpen || Hud.MenuOpen
        || GameHud is { DialogOpen: true } || ChatUi.InputOpen;

    /// <summary>Shows a text with an OK button in the item window's box.</summary>
    public void ShowOk(string text, Action? ok = null, Action? closed = null) =>
        ItemUi.AskConfirm(text.Replace("^n", "\n"), Txt.Ok, null, ok, closed);

    protected override void OnFrame()
    {
        var wanted = GameFlow.I?.State == FlowState.InWorld && WorldView is { Ready: true } && Game?.World != null
            && ItemDb.Ready && SkillDb.Ready;
        if (wanted != Visible) Show(wanted);
        if (Visible) features.Tick(Game!, WorldView!);
        else LoadTables();
        Window.KeepAwake = Visible && (AutoHunt.Hunting || Game!.Stall.Mine); // players watch these without pressing a key
    }

    protected override void OnLate()
    {
        if (Visible) Keys.EndFrame();
    }

    protected override void OnDestroyed()
    {
        features.Destroy();
        Hud.SystemMessageSink = null;
        ChatUi.Destroy();
        ItemUi.Destroy();
        SkillUi.Destroy();
        NpcUi.Destroy();
        if (I == this) I = null;
    }

    private static GameSystems Make(string name, IHud hud)
    {
        var hub = new Node(name, Boot.Root).Add<GameSystems>();
        hub.Hud = hud;
        hub.CreateWindows();
        hub.CreateFeatures();
        return hub;
    }

    private void CreateWindows()
    {
        ChatUi = GameUiFactory.CreateChat();
        ItemUi = GameUiFactory.CreateItems();
        ItemIcons.Init(this);
        SkillUi = GameUiFactory.CreateSkills();
        NpcUi = GameUiFactory.CreateNpc();
    }

    // In the order in which they tick and receive the sessions' events.
    private void CreateFeatures()
    {
        features.Add(new EntryRequests(this));

        Incoming = features.Add(new IncomingQuestions(this));

        // People, dungeons and merchants
        Deals = features.Add(new NpcDeals(this));
        Dungeons = features.Add(new DungeonServices(this));
        Quests = features.Add(new QuestServices(this));
        features.Add(new TravellingMerchant(this));
        GuildNpc = features.Add(new GuildNpc(this));
        WarNpcs = features.Add(new WarNpcs(this));

        // Chat
        Lines = features.Add(new ChatLines(this));
        ChatInput = features.Add(new ChatSubmission(this));
        IncomingChat = features.Add(new IncomingChat(this));
        ServerNews = features.Add(new ServerNews(this));
        Society = features.Add(new SocietyActions(this));

        // Parties and duels
        Party = features.Add(new PartyServices(this));

        // Skills and the hunt
        Skills = features.Add(new SkillServices(this));
        AutoHunt = features.Add(new AutoHunt(this));

        // Trade, pets and items
        Trade = features.Add(new TradeServices(this));
        Crafts = features.Add(new CraftServices(this));
        Pets = features.Add(new PetServices(this));
        Titans = features.Add(new TitanServices(this));
        Bag = features.Add(new ItemServices(this));
        ItemUi.SetEvents(Bag);
        ItemUi.RightMenu = new ItemRightClick(this).ItemRightMenu;
        ItemUi.ChatPressed = ChatUi.OpenInput;

        // Game masters
        Cheats = features.Add(new CheatConsole(this));
        Gm = features.Add(new GmTool(this));

        // Live events
        Activities = features.Add(new ActivityNews(this));

        // Keys
        Keys = features.Add(new KeyBindings(this));
    }

    private void Show(bool on)
    {
        Visible = on;
        ChatUi.Show(on);
        ItemUi.Show(on);
        SkillUi.Show(on);
        NpcUi.Show(on);
        features.Show(on);
    }

    private void LoadTables()
    {
        if (loadingTables) return;
        loadingTables = true;
        if (!ItemDb.Ready) Start(ItemDb.Ensure());
        if (!SkillDb.Ready) Start(SkillDb.Ensure());
    }
}
