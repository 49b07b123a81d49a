/*
 * Runs the guild war's score panel and minimap button from the session's events. In Tick a change
 * of map first resets the state, then the queued events are handled, and then the hero's death,
 * the panel and, on a war map, the button are brought up to date. The first GuildInfo event marks
 * the map as a war map and opens the panel; later events redraw it, begin it again or end it.
 * Leave drops the panel, the button and both flags.
 */
using VQ.Game.Systems;
using VQ.Net;
using Kind = VQ.Net.GuildWarSession.Kind;

namespace VQ.Game.Legacy;

/// <summary>The score of the war of all guilds, and its button on the minimap; shows what its session reports.</summary>
public sealed class LegacyGuildWarBig : WarKit
{
    private const string ButtonId = "MNM_GUILDWAR_BTN", MiniMapDocument = "17";
    private const float ButtonWidth = 21, ButtonHeight = 19;

    private static LegacyGuildWarBig? i;

    private readonly GuildWarScore score;
    private readonly MinimapPlace miniMap = new();
    private RectNode? button;
    private Rect lastMini;
    private bool warMap, closedByUser;
    private int map = -1;

    public LegacyGuildWarBig() : base("Legacy guild war") => score = new(this, () => miniMap.LeftEdge(Root.Rt), ToggleWindow);

    public static LegacyGuildWarBig? I => i is { Alive: true } ? i : null;

    public static bool Available => Loads(GuildWarScore.Name);

    public static bool WindowOpen => I is { score.Wanted: true };

    /// <summary>The hero stands where the guilds fight.</summary>
    public static bool OnWarMap => I is { warMap: true };

    public static bool ButtonShown => OnWarMap;

    public static LegacyGuildWarBig Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        if (Available) Get();
    }

    public static void ToggleWindow()
    {
        if (I is not { } war) return;
        // Set when the user opens the window as well as when he closes it: from then until Leave,
        // a HeroInfo event may redraw or end the window but doesn't begin it.
        war.closedByUser = true;
        if (WindowOpen) war.score.End();
        else war.score.Begin();
    }

    public static void TestShow()
    {
        if (Game is not { GuildWar: var war } || !Available) return;
        war.Guilds[1] = new(1, "Guild A", 12, 0);
        war.Guilds[2] = new(2, "Guild B", 7, 0);
        war.GuildState = GuildWarSession.WarIng;
        war.LostTime = 1500;
        war.LostTimeAt = DungeonSession.VelmoClock();
        war.HeroKill = 3;
        war.HeroDie = 1;
        // Goes in after the data, so the next Tick shows it the way it shows a real report. The
        // waiting event also keeps these guilds from being cleared if that Tick finds a new map.
        war.Events.Enqueue(new(Kind.GuildInfo, 0, 0, []));
    }

    public static void TestClose()
    {
        Game?.GuildWar.Guilds.Clear();
        I?.Leave();
    }

    protected override void Tick(GameClient game)
    {
        var war = game.GuildWar;
        if (game.World!.MapNum != map)
        {
            map = game.World.MapNum;
            // A table that still waits to be shown is the new map's.
            if (!war.Events.Any(e => e.Kind == Kind.GuildInfo)) war.Guilds.Clear();
            Leave();
        }
        while (war.Events.TryDequeue(out var e)) Handle(war, e);
        score.UpdateDeathTime(warMap && GameSystems.I?.WorldView?.HeroDead == true);
        score.Tick();
        if (warMap) PlaceButton();
    }

    protected override void Leave()
    {
        warMap = closedByUser = false;
        score.Forget();
        Destroy(ref button);
    }

    /// <summary>
    /// Makes the next Tick see a new map and run its reset, even if the hero is back on the same
    /// one.
    /// </summary>
    protected override void Forget() => map = -1;

    private void Handle(GuildWarSession war, GuildWarSession.Event e)
    {
        switch (e.Kind)
        {
            case Kind.Chat: GameMessages.Line(e.Class, GameText.Format(e.Msg, e.Args)); break;
            case Kind.DayInfo: GameMessages.News(GameText.Format(e.Msg, e.Args)); break;
            case Kind.MoveAsk when GameTables.IsGuildWarExcludedMap(map): break;
            case Kind.MoveAsk:
                GameMessages.Call(this, ItemDb.Msg(e.Msg), yes =>
                {
                    if (yes) war.MoveToWar();
                }, () => war.WarMap != 0);
                break;
            // Stands before the state checks, so the first report opens the window whatever
            // GuildState says.
            case Kind.GuildInfo when !warMap:
                warMap = true;
                score.Begin();
                break;
            case Kind.CloseWindow:
            // The endings come before the HeroInfo case that begins the window, so a report with a
            // state other than WarIng can't open it.
            case Kind.GuildInfo when war.GuildState != GuildWarSession.WarIng:
            case Kind.HeroInfo when war.HeroState != GuildWarSession.WarIng:
                score.End();
                break;
            case Kind.HeroInfo when !closedByUser: score.Begin(); break;
            case Kind.GuildInfo or Kind.HeroInfo: score.Redraw(); break;
        }
    }

    private void PlaceButton()
    {
        var mini = MiniMapRect();
        // While button is null the work is tried again on each call, so the button appears once
        // the minimap and its layout can be had.
        if (button != null && mini == lastMini) return;
        // The panel is placed by the minimap's left edge, so it has to be drawn again when the
        // minimap moves or changes size.
        if (mini != lastMini) score.Redraw();
        lastMini = mini;
        Destroy(ref button);
        if (mini.Width <= 0 || LegacyLayout.Load(MiniMapDocument) is not { } layout || layout.Find(ButtonId) < 0) return;
        button = Ui.Box(Ui.Node(Root.Rt, ButtonId), mini.X, mini.Y, ButtonWidth, ButtonHeight);
        // A minimap 222 wide gives 222 / 148 = 1.5, so the button of 21 by 19 shows as 31.5 by
        // 28.5. What is inside it keeps unscaled sizes.
        button.Scale = new Vector3(mini.Width / GuildWarScore.MiniMapWidth);
        Btn(layout, Ui.Box(Ui.Node(button, "holder"), 0, 0, ButtonWidth, ButtonHeight), ButtonId, ToggleWindow);
    }

    /// <summary>In units of the root, y down; empty while the minimap is off.</summary>
    private Rect MiniMapRect() => miniMap.On(Root.Rt) ?? default;
}
