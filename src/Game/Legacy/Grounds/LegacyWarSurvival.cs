/*
 * Runs the display of the survival arena: the survivor count, the countdowns and the start title.
 * Tick opens or hides the count when the map changes, then handles the session's queued events,
 * then draws the overlay from the session's state. Count and overlay use the same document, and
 * Attach makes no panel when that isn't packaged. ItemUseAllowed stands apart and needs no panel.
 * The test methods set a flag that makes any map pass for an arena.
 */
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The survival arena: how many are alive, the countdowns before and after the fight, and which items may be used.</summary>
public sealed class LegacyWarSurvival : LegacyKit
{
    private const int SurvivalChat = 40, WinnerEffect = 31, WinnerEffectOnTitan = 3271;

    private static readonly Vector2 readyDigit = new(476, 80), endDigit = new(476, 130);
    private static LegacyWarSurvival? i;

    private readonly SurvivorCount count;
    private readonly BattleOverlay overlay;
    /// <summary>
    /// The map seen at the last Tick; -1 makes the next map count as new.
    /// </summary>
    private int lastMap = -1;
    private bool forced;

    public LegacyWarSurvival() : base("Legacy survival", 7)
    {
        count = new(this);
        overlay = new(this, "survival mode");
    }

    public static LegacyWarSurvival? I => i is { Alive: true } ? i : null;

    public static bool Available => LegacyLayout.Packaged(BattleOverlay.Document);

    public static bool CountOpen => I is { count.Open: true };

    /// <summary>The title or number that is shown over the fight, or <see cref="BattleOverlay.None"/>.</summary>
    public static int TitleShown => I?.overlay.ShownTitle ?? BattleOverlay.None;
    public static int NumberShown => I?.overlay.ShownNumber ?? BattleOverlay.None;

    public static LegacyWarSurvival Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        if (Available) Get();
    }

    /// <summary>Whether the item may be used here. If not, tells the player why.</summary>
    public static bool ItemUseAllowed(int itemIdx, int kind)
    {
        // Without a game or a world there is nothing to check against, so the item is let through.
        if (Game is not { World: { } world } game) return true;
        // The check returns 0 for yes, or else the number of the message that gives the reason.
        var refusal = game.Survival.ItemUseCheck(itemIdx, kind, GameTables.IsSurvivalMap(world.MapNum));
        if (refusal != 0) GameMessages.Line(ItemDb.Msg(refusal), keep: true);
        return refusal == 0;
    }

    public static void TestOpen(bool countdown)
    {
        if (!Available) return;
        Get().forced = true;
        Get().count.Begin();
        if (!countdown) return;
        // Going through None first means that Ready is entered anew, even if the session was in it
        // already.
        Game?.Survival.ChangeStateTo(SurvivalSession.StateNone);
        Game?.Survival.ChangeStateTo(SurvivalSession.StateReady);
    }

    public static void TestCloseAll()
    {
        if (I is not { } survival) return;
        // Off the arena, the next Tick then clears the overlay as well.
        survival.forced = false;
        Game?.Survival.ChangeStateTo(SurvivalSession.StateNone);
        survival.count.Hide();
    }

    protected override void Tick()
    {
        if (!InWorld())
        {
            // Coming back to the same map must open the count again, so the map is forgotten here.
            lastMap = -1;
            count.Hide();
            overlay.Clear();
            return;
        }
        if (Game is not { World: { Hero: not null } world, Survival: var session }) return;
        var arena = GameTables.IsSurvivalMap(world.MapNum);
        // Only a change of map opens the count. Once it has been hidden on a map, Tick doesn't
        // bring it back there.
        if (world.MapNum != lastMap)
        {
            lastMap = world.MapNum;
            if (arena || forced) count.Begin();
            else count.Hide();
        }
        while (session.Events.TryDequeue(out var e)) Handle(e);
        // The overlay skips a number or title that it already shows, so it has to be emptied
        // before it can take the new layout.
        if (LayoutChanged) overlay.Clear();
        if (arena || forced) DrawOverlay(session);
        else overlay.Clear();
    }

    private void Handle(SurvivalSession.Event e)
    {
        switch (e.Kind)
        {
            case SurvivalSession.EventKind.Chat: GameMessages.Line(ItemDb.Msg(e.Msg), keep: true); break;
            case SurvivalSession.EventKind.ChatSurvival: GameMessages.Line(SurvivalChat, ItemDb.Msg(e.Msg, e.Args)); break;
            // The window reads the count and the winner's name from the session as it is built, so
            // a redraw is enough.
            case SurvivalSession.EventKind.Count or SurvivalSession.EventKind.Winner: count.Redraw(); break;
            case SurvivalSession.EventKind.WinnerEffect:
                GameSystems.I?.WorldView?.PlayEffectNum(e.Data, WinnerEffect, WinnerEffectOnTitan);
                break;
            // This also resets the shown number, so the first number of the next countdown appears
            // without fading.
            case SurvivalSession.EventKind.State: overlay.Clear(); break;
            case SurvivalSession.EventKind.MiniMapOn: count.Hide(); break;
        }
    }

    private void DrawOverlay(SurvivalSession session)
    {
        // Brings the session up to date before its remaining seconds are read below.
        session.Tick();
        if (session.StateRemainEnd == 0) overlay.Clear();
        else if (session.State == SurvivalSession.StateReady) overlay.Count(session.RemainSeconds, readyDigit);
        else if (session.State == SurvivalSession.StateEnd) overlay.Count(session.RemainSeconds, endDigit);
        else if (session.State == SurvivalSession.StateFight) overlay.Title(BackgroundCaptions.BattleBegins);
    }
}
