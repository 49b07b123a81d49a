/*
 * Shows the clock and the titles of an event map from the state that the game's EventMap session
 * holds. Each Tick first empties the session's event queue, then decides whether the hero is on an
 * event map, and either passes the phase to the gauge and the overlay or clears both. The
 * session's version number tells when the gauge must start afresh. The static properties read the
 * live panel and fall back to empty values when there is none.
 */
using VQ.Game.Systems;
using VQ.Net;
using Phase = VQ.Net.EventMapSession.State;

namespace VQ.Game.Legacy;

/// <summary>Accompanies the hero on event maps: the time left of each phase, and a title for the start and for the result.</summary>
public sealed class LegacyEventMap : LegacyKit
{
    private const long ReadyMs = 10_000, FightMs = 600_000, EndMs = 10_000;

    private static readonly Color blue = new(0, 0, 1);
    /// <summary>
    /// Indexed by the session's result: 0 is lost, 1 won, 2 drawn. The order must stay as it is.
    /// </summary>
    private static readonly int[] resultTitles =
        [BackgroundCaptions.BattleLost, BackgroundCaptions.BattleWon, BackgroundCaptions.BattleDrawn];
    private static LegacyEventMap? i;

    private readonly EventGauge gauge;
    private readonly BattleOverlay overlay;
    private readonly MiniMapHider miniMap = new();
    /// <summary>
    /// The session version shown last; -1 means that nothing is shown, which also spares Tick from
    /// clearing again each frame.
    /// </summary>
    private int version = -1;

    public LegacyEventMap() : base("Legacy event map", 10)
    {
        gauge = new(this);
        overlay = new(this, "event map pictures");
    }

    public static LegacyEventMap? I => i is { Alive: true } ? i : null;

    /// <summary>A map that a test makes count as an event map; -1 for none.</summary>
    public static int TestMap { get; private set; } = -1;

    public static bool GuageOpen => I?.gauge.Frame != null;

    public static string TimeText => I?.gauge.TimeText ?? "";

    public static int TitleShown => I?.overlay.ShownTitle ?? BattleOverlay.None;

    public static bool MiniMapHidden => I is { miniMap.Held: true };

    public static LegacyEventMap Get() => GetOrCreate(ref i);

    public static void Attach() => Get();

    /// <param name="phase">A negative one ends the test.</param>
    public static void TestPhase(int phase, uint result)
    {
        if (Game is not { } game) return;
        Attach();
        // Bound to the map the hero is on now, so the test stops counting once he is on another
        // map.
        TestMap = phase < 0 ? -1 : game.MapNum;
        game.EventMap.TestPhase(phase < 0 ? Phase.None : (Phase)phase, phase < 0 ? 0 : result);
    }

    protected override void Tick()
    {
        if (Game is not { EventMap: var session } game)
        {
            miniMap.Release();
            Clear();
            return;
        }
        while (session.Events.TryDequeue(out var e)) Handle(e);

        // The minimap gives way for everyone on such a map, but the clock and titles are left out
        // for a GM.
        var there = InWorld() && game.World?.Hero != null && (GameTables.IsEventMap(game.MapNum) || game.MapNum == TestMap);
        if (there) miniMap.Take();
        else miniMap.Release();
        if (there && !session.HeroIsGm) ShowPhase(session);
        else if (version != -1) Clear();
    }

    private static void Handle(EventMapSession.Event e)
    {
        if (e.Kind == EventMapSession.EventKind.Moving) GameSystems.I?.HaltHuntForMapChange();
        else GameMessages.Moving(ItemDb.Msg(e.Msg));
    }

    /// <summary>
    /// A result beyond the known titles gives no title instead of an index error.
    /// </summary>
    private static int TitleOf(EventMapSession session) => session.Phase switch
    {
        Phase.Ready => BackgroundCaptions.BattleBegins,
        Phase.End when session.Result < resultTitles.Length => resultTitles[session.Result],
        _ => BattleOverlay.None,
    };

    private void ShowPhase(EventMapSession session)
    {
        // Restart drops the tint of the phase before. Without it the blue of Ready would stay on
        // during the fight, as a null tint keeps the present colour.
        if (session.Version != version) gauge.Restart();
        version = session.Version;
        // The overlay draws only when the title's id changes, so it must be emptied to be laid out
        // anew.
        if (LayoutChanged) overlay.Clear();
        overlay.Title(TitleOf(session));
        if (session.Phase == Phase.None) return;

        var length = session.Phase switch { Phase.Ready => ReadyMs, Phase.Start => FightMs, Phase.End => EndMs, _ => 0 };
        // A fight that began at 1,000,000 has 20,000 ms left at 1,580,000, which is under
        // LittleTime and so turns red. SetTime stops a negative rest at zero.
        var left = session.PhaseAt + length - NetClock.Now();
        if (session.Phase is Phase.Ready or Phase.End) gauge.SetTime(left, blue);
        else gauge.SetTime(left, left < TimeGauge.LittleTime ? TimeGauge.Red : null);
    }

    private void Clear()
    {
        version = -1;
        gauge.Hide();
        overlay.Clear();
    }

    private sealed class EventGauge(LegacyKit kit) : TimeGauge(kit, "MPGuage EventMap")
    {
        private const string Title = "MP_TITLE";
        private const int EventTitle = 140;

        protected override void Fill(LegacyLayout layout, RectNode win)
        {
            // The base class writes the time after Fill, and the percentage stays out because an
            // event map has none to show.
            Statics(layout, win, skip: [Title, Time, Percent]);
            Value(layout, win, Title, ItemDb.Msg(EventTitle));
        }
    }
}
