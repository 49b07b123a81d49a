/*
 * Creates the panels once, then rebuilds their elements whenever the root or the skin changes.
 * Tick checks for such a change, lets Build replace Layer if there is one, and then ticks the
 * panels. Show switches the whole interface on and off, and SetEvents supplies the receiver of the
 * player's choices. The newest instance becomes Live, through which static callers reach it.
 */
using VQ.Actors;
using VQ.Game.Flow;
using VQ.Game.Sync;

namespace VQ.Game.Hud;

/// <summary>
/// The interface over the world. It owns the root and the order of its panels; each panel keeps its own state. The rest of the game
/// calls the panels through the members of this class.
/// </summary>
public sealed partial class HudUxel : IHud
{
    private readonly HudPanels panels = new();
    /// <summary>
    /// The Skin.Version that the present layer was built with; Tick compares it to notice a new
    /// skin.
    /// </summary>
    private int skinVersion;

    public HudUxel()
    {
        Root = Ui.CreateRoot("HUD", HudOrder.Hud);
        Live = this;

        // Built and ticked in this order; later ones lie above earlier ones.
        Names = panels.Add(new NameLabels(this));
        FloatingTexts = panels.Add(new FloatingTexts(this));
        Hero = panels.Add(new HeroFrame(this));
        MiniMap = panels.Add(new MiniMapFrame(this));
        Systems = panels.Add(new SystemsWindow(this));
        panels.Add(new Shortcuts(this));
        panels.Add(new CoinShortcuts(this));
        NftMarket = panels.Add(new NftMarketWindow(this));
        PoolSwap = panels.Add(new PoolSwapWindow(this));
        Activities = panels.Add(new ActivityWindow(this));
        Badge = panels.Add(new CheckInBadge(this));
        ArenaMenu = panels.Add(new ArenaMenu(this));
        Arena = panels.Add(new ArenaPanel(this));
        Fps = panels.Add(new FpsLabel(this));
        Target = panels.Add(new TargetFrame(this));
        Lines = panels.Add(new SystemLines(this));
        Controls = panels.Add(new TouchControls(this));
        panels.Add(new PartyPanel(this));
        // The inner Add runs first, as an argument, so the clock comes before the lobby in the
        // order and lies beneath it.
        panels.Add(new WarLobby(this, panels.Add(new WarClock(this))));
        panels.Add(new WarPrompt(this));
        panels.Add(new InvitationPrompt(this));
        panels.Add(new ApplicantPrompt(this));
        panels.Add(new DuelPrompt(this));
        Menu = panels.Add(new MainMenu(this));
        // Only the page joins the panels; HuntWindows wraps it. The page's place in the order is
        // therefore set by this line.
        Hunt = new HuntWindows(panels.Add(new HuntPage(this)));
        Banner = panels.Add(new Banner(this));
        Revive = panels.Add(new RevivePanel(this));
        Dialogs = panels.Add(new DialogSlot(this));
        Guide = panels.Add(new NewPlayerGuide(this));
        // This dialog and the travel map aren't added to the panels here, so they have no place in
        // the order above.
        SettingsPages = new SettingsDialog(this);
        Travel = new TravelMap(this);

        Root.Go.Add<UiTicker>().Tick = Tick;
        Root.Go.Add<HudLateStep>().Step = panels.Late;
        // Run once by hand, so that Layer is set before the constructor returns and doesn't wait
        // for a first tick.
        Build();
        // Hidden directly: Show(false) would also end layout editing, set the actors' labels and
        // hide the panels.
        Root.Go.Active = false;
    }

    /// <summary>Null while there is none.</summary>
    public static HudUxel? Live { get; private set; }

    public Ui.Root Root { get; }

    /// <summary>Holds every element. Each build makes a new one.</summary>
    public RectNode Layer { get; private set; } = null!;

    public bool Shown { get; private set; }

    internal IHudEvents? Events { get; private set; }

    /// <summary>
    /// Also null when the events come from something other than a WorldSync, so callers must allow
    /// for that even after SetEvents.
    /// </summary>
    internal WorldSync? World => Events as WorldSync;

    internal NameLabels Names { get; }

    internal FloatingTexts FloatingTexts { get; }

    internal HeroFrame Hero { get; }

    internal MiniMapFrame MiniMap { get; }

    internal SystemsWindow Systems { get; }

    internal NftMarketWindow NftMarket { get; }

    internal PoolSwapWindow PoolSwap { get; }

    internal FpsLabel Fps { get; }

    internal TargetFrame Target { get; }

    internal SystemLines Lines { get; }

    internal TouchControls Controls { get; }

    internal MainMenu Menu { get; }

    internal HuntWindows Hunt { get; }

    internal Banner Banner { get; }

    internal RevivePanel Revive { get; }

    internal DialogSlot Dialogs { get; }

    internal SettingsDialog SettingsPages { get; }

    internal ActivityWindow Activities { get; }

    /// <summary>What the activities and the arena show.</summary>
    internal ActivityFeed Feed { get; } = new();

    internal CheckInBadge Badge { get; }

    internal ArenaMenu ArenaMenu { get; }

    internal ArenaPanel Arena { get; }

    internal TravelMap Travel { get; }

    internal NewPlayerGuide Guide { get; }

    public void SetEvents(IHudEvents events) => Events = events;

    public void Show(bool on)
    {
        Shown = on;
        if (!on) UiLayoutEdit.End();
        Root.Go.Active = on;
        // The actors' own labels stand in only while the HUD is hidden and the app is offline;
        // online they stay off either way.
        ActorLabels.Enabled = !on && App.Offline;
        if (!on) panels.Hide();
    }

    public bool IsPointerOverUi(Vector2 screenPosition) => Shown && Ui.PointerOverUi(screenPosition);

    public void Destroy()
    {
        // A newer HUD may have taken Live already, and destroying the older one must not clear it.
        if (Live == this) Live = null;
        // Ends layout editing and hides the panels while their nodes still exist.
        Show(false);
        Root.Go.Destroy();
    }

    private void Tick()
    {
        // Refresh comes first, so it runs on each tick; the skin is compared only if it reports no
        // change. Building before the panels tick lets them work on the new elements.
        if (Root.Refresh() || Skin.Version != skinVersion) Build();
        panels.Tick();
    }

    private void Build()
    {
        // Null only on the constructor's call. This drops the elements of all panels, so what must
        // outlast a rebuild has to be kept in the panels, not in their nodes.
        Layer?.Destroy();
        Layer = Ui.Stretch(Ui.Node(Root.Rt, "hud"));
        if (!Root.Portrait) Skin.Preload("hud");
        // Read after the preload, so a version change during it doesn't cause another build, but
        // before the panels build, so a change during that is noticed on the next tick.
        skinVersion = Skin.Version;
        panels.Build();
    }
}
