/*
 * Shows the countdown, the clock and the result of the duel in the current dungeon session. Each
 * Tick reads the duel's state, clears both overlays when the state or the layout has changed, and
 * from Ready on lets Show fill them from the seconds since VimuStateAt.
 */
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>What is shown over a duel: the countdown, the fight's clock and the result.</summary>
public sealed class LegacyDuelShow : LegacyKit
{
    private const float ReadySeconds = 6, FightSeconds = 60, ResultAfter = 2.5f, ResultGone = 6.5f;

    private static readonly Vector2 readyDigit = new(504, 150), clockDigit = new(544, 130);
    private static LegacyDuelShow? i;

    private readonly BattleOverlay number, title;
    private int shownState = BattlePhase.None;

    public LegacyDuelShow() : base("Legacy duel show", 7)
    {
        number = new(this, "duel");
        title = new(this, "duel");
    }

    public static LegacyDuelShow Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        if (LegacyLayout.Packaged(BattleOverlay.Document)) Get();
    }

    protected override void Tick()
    {
        var duel = InWorld() ? Game?.Dungeon : null;
        var state = duel?.VimuState ?? BattlePhase.None;
        if (state != shownState || LayoutChanged)
        {
            number.Clear();
            title.Clear();
            shownState = state;
        }
        if (duel != null && state >= BattlePhase.Ready) Show(duel, DungeonSession.VelmoClock() - duel.VimuStateAt);
    }

    private void Show(DungeonSession duel, float seconds)
    {
        switch (duel.VimuState)
        {
            case BattlePhase.Ready:
                number.Count((uint)Left(ReadySeconds), readyDigit);
                break;
            case BattlePhase.Fight:
                number.Time(Left(FightSeconds), clockDigit);
                title.Title(BackgroundCaptions.BattleBegins);
                break;
            default:
                // A draw is due at once, another nonzero result only after 2.5 seconds. The
                // title's second argument falls from 1 to 0 between 5.5 and 6.5 seconds.
                var due = duel.VimuResult == DuelTitle.Draw || duel.VimuResult != 0 && seconds > ResultAfter;
                title.Title(due ? duel.VimuResult : BattleOverlay.None, Math.Clamp(ResultGone - seconds, 0, 1));
                break;
        }

        // The cast cuts off fractions: a fight of 60 seconds starts at 59, shows 58 after 1.5
        // seconds and stays at 0 when time is up.
        int Left(float of) => (int)Math.Clamp(of - seconds, 0, of - 1); // not the whole time, even in a state's first frame
    }
}
