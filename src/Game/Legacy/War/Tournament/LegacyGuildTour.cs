/*
 * Connects the guild tournament's session to the windows that show it. While the hero is in the
 * world, each Tick empties the session's event queue into Handle, which opens, redraws or closes a
 * window, and then brings the score panel up to date. The static members are the way in for other
 * code: the properties answer false when no live instance exists, while the opening methods create
 * one through Get. The windows read their numbers from the session when they are built, so an
 * event only says that something has changed.
 */
using VQ.Game.Systems;
using VQ.Net;
using Kind = VQ.Net.GuildTournamentSession.EventKind;

namespace VQ.Game.Legacy;

/// <summary>The windows of the guild tournament; shows what its session reports.</summary>
public sealed class LegacyGuildTour : WarKit
{
    private static LegacyGuildTour? i;

    private readonly TourEntryWindow entry;
    private readonly TourCancelWindow cancel;
    private readonly StandingsWindow standings;
    private readonly BattleListWindow battles;
    private readonly TourScore score;

    public LegacyGuildTour() : base("Legacy guild tournament")
    {
        entry = new(this);
        cancel = new(this);
        standings = new(this);
        battles = new(this);
        score = new(this);
    }

    public static LegacyGuildTour? I => i is { Alive: true } ? i : null;

    public static bool Available => Loads("GDTENTRY", "GDTournament", "GDViewTournament", "EventMapCount");

    /// <summary>
    /// A deal also counts as held while the session reports Pending, even if no window is open.
    /// </summary>
    public static bool HoldsDeal => I is { AnyHoldsDeal: true } || Game?.GTour.Pending == true;

    public static bool RegistOpen => I is { entry.Open: true };
    public static bool MtxOpen => I is { entry: { Open: true, Matrix: true } };
    public static bool CancelOpen => I is { cancel.Open: true };
    public static bool StandingOpen => I is { standings.Open: true };
    public static bool BattleListOpen => I is { battles.Open: true };
    /// <summary>
    /// Asks whether the panel is wanted, not whether it is open, so the answer stays true while the
    /// panel is hidden during a change of map.
    /// </summary>
    public static bool ScoreOpen => I is { score.Wanted: true };

    public static LegacyGuildTour Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        if (Available) Get();
    }

    public static void OpenCancel()
    {
        if (Available) Get().cancel.Show();
    }

    public static void ToggleMtx()
    {
        // RegistOpen is true in either mode, so this also closes an entry window that was opened
        // for a registration.
        if (RegistOpen) Get().entry.CloseDeal();
        else if (Available) Get().entry.Begin(matrix: true);
    }

    public static void TestOpenRegist(uint count)
    {
        Game?.GTour.RegistCount = count;
        Get().entry.Show();
    }

    public static void TestOpenStanding(int page) => Get().standings.Turn(page);

    public static void TestOpenBattles() => Get().battles.Begin();

    public static void TestOpenScore(bool observer)
    {
        Game?.GTour.OutButton = observer;
        Get().score.Begin();
    }

    public static void TestCloseAll()
    {
        // Forget comes first because it clears the score's Wanted flag; otherwise the next Tick
        // would open the panel again.
        I?.Forget();
        I?.HideAll();
    }

    protected override void Tick(GameClient game)
    {
        var tour = game.GTour;
        while (tour.Events.TryDequeue(out var e)) Handle(game, e);
        // The session's clocks advance before the panel compares its number, so a new second is
        // drawn in the same frame.
        if (score.Wanted) tour.Tick(FrameMs);
        score.Tick();
    }

    protected override void Forget() => score.End();

    private void Handle(GameClient game, GuildTournamentSession.Event e)
    {
        switch (e.Kind)
        {
            case Kind.Chat: GuildText.Chat(e.Msg, e.Args); break;
            case Kind.ChatGT: GameMessages.Line(GuildWarSession.GTournament, GuildText.Format(e.Msg, e.Args)); break;
            case Kind.ChatGTText: GameMessages.Line(GuildWarSession.GTournament, e.Text); break;
            case Kind.Box: GameMessages.News(GuildText.Format(e.Msg, e.Args)); break;
            case Kind.MoveBox: GameMessages.Moving(ItemDb.Msg(e.Msg)); break;
            case Kind.EndDeal: game.Npc.EndDeal(); break;
            case Kind.Regist: entry.Begin(matrix: false); break;
            case Kind.RegistClose: entry.CloseDeal(); break;
            case Kind.CancelClose: cancel.CloseDeal(); break;
            // An open window keeps the page the player has chosen; only a closed one starts at the
            // semifinals. This guarded case must stay above the plain one.
            case Kind.Standing when standings.Open: standings.Redraw(); break;
            case Kind.Standing: standings.Turn(0); break;
            case Kind.Battles: battles.Begin(); break;
            case Kind.Score: score.Begin(); break;
            case Kind.ScoreChanged: score.Redraw(); break;
            case Kind.MiniMapOn: score.End(); break;
        }
    }
}
