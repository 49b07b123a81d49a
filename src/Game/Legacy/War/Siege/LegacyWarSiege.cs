/*
 * Owns the seven siege windows and drives them from the session's events. Tick empties the event
 * queue through Handle, which opens, closes or redraws the window concerned, and then moves the
 * siege clock and the engraving on by the frame's time. The clock and the engraving are panels
 * that Tick also updates itself; the other five are drawn when they are shown or redrawn. The
 * static members are the way in for other code and answer false while no living instance exists,
 * save HoldsDeal, which also asks the session.
 */
using VQ.Game.Systems;
using VQ.Net;
using Kind = VQ.Net.SiegeWarSession.EventKind;

namespace VQ.Game.Legacy;

/// <summary>The seven windows of the siege; shows what its session reports.</summary>
public sealed class LegacyWarSiege : WarKit
{
    private static LegacyWarSiege? i;

    private readonly SiegeTimeWindow timeReg;
    private readonly ProposalsWindow protect;
    private readonly SiegeGuildsWindow info;
    private readonly CastleProfitWindow profit;
    private readonly SiegeEngraveWindow engrave;
    private readonly SiegeClock count;
    private readonly SiegeScheduleWindow schedule;
    /// <summary>
    /// HeroEngraveState as the last Tick left it, so that the next one can notice when it turns
    /// false.
    /// </summary>
    private bool engraving;

    public LegacyWarSiege() : base("Legacy siege war")
    {
        timeReg = new(this);
        protect = new(this);
        info = new(this);
        profit = new(this);
        engrave = new(this);
        count = new(this);
        schedule = new(this);
    }

    public static LegacyWarSiege? I => i is { Alive: true } ? i : null;

    /// <summary>
    /// Lists the documents of the seven windows; a window added to this class needs its document
    /// here too.
    /// </summary>
    public static bool Available => Loads("SWTimeReg", "SWProtectReg", "SWInfo", "SWProfit", "Engrave", "SWCount", "SWStartTime");

    /// <summary>
    /// Can be true with no window open, as long as the session's Pending is set.
    /// </summary>
    public static bool HoldsDeal => I is { AnyHoldsDeal: true } || Game?.Siege.Pending == true;

    public static bool TimeRegOpen => I is { timeReg.Open: true };
    public static bool ProtectOpen => I is { protect.Open: true };
    public static bool InfoOpen => I is { info.Open: true };
    public static bool ProfitOpen => I is { profit.Open: true };
    public static bool EngraveOpen => I is { engrave.Open: true };
    public static bool TimeOpen => I is { count.Wanted: true };
    public static bool StartTimeOpen => I is { schedule.Open: true };

    public static LegacyWarSiege Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        if (Available) Get();
    }

    public static void OpenTimeReg()
    {
        if (Available) Get().timeReg.Begin();
    }

    public static void TestOpen(string which)
    {
        if (!Available) return;
        switch (which)
        {
            case "info": Get().info.Begin(); break;
            case "count": Get().count.Begin(); break;
            case "profit": Get().profit.Begin(); break;
            case "protect": Get().protect.Begin(); break;
            case "engrave": Get().engrave.Begin(); break;
            case "starttime": Get().schedule.Show(); break;
            case "timereg": OpenTimeReg(); break;
        }
    }

    public static void TestCloseAll()
    {
        // Leave doesn't end the siege clock itself, Forget does, so closing everything takes both.
        I?.Forget();
        I?.Leave();
    }

    protected override void Tick(GameClient game)
    {
        var siege = game.Siege;
        while (siege.Events.TryDequeue(out var e)) Handle(game, e);
        // Comes after the events, so a TimeStart handled in this Tick starts the session's clock
        // at once, and a TimeEnd stops it.
        if (count.Wanted) siege.Tick(FrameMs);
        if (siege.Engraving) engrave.Advance(FrameMs);
        // Compares with the last Tick before the field is overwritten. This closes the window when
        // engraving stops without a cancel or close event.
        if (engraving && !siege.HeroEngraveState) CloseEngraving(siege);
        engraving = siege.HeroEngraveState;
        count.Tick();
        engrave.Tick();
    }

    protected override void Leave()
    {
        engrave.End();
        HideAll();
    }

    protected override void Forget() => count.End();

    private void CloseEngraving(SiegeWarSession siege)
    {
        // An event and the change of state can both lead here. The session is told of the closing
        // only if the window was open.
        if (!engrave.Open) return;
        engrave.End();
        siege.EngraveDialogClosed();
    }

    private void Handle(GameClient game, SiegeWarSession.Event e)
    {
        switch (e.Kind)
        {
            case Kind.Chat: GuildText.Chat(e.Msg, e.Args); break;
            case Kind.ChatGT: GameMessages.Line(GuildWarSession.GTournament, GuildText.Format(e.Msg, e.Args)); break;
            case Kind.MoveBox: GameMessages.Moving(ItemDb.Msg(e.Msg)); break;
            case Kind.EndDeal: game.Npc.EndDeal(); break;
            case Kind.ProtectList: protect.Begin(); break;
            case Kind.ProtectClose: protect.CloseDeal(); break;
            case Kind.Info: info.Begin(); break;
            case Kind.InfoClose: info.CloseDeal(); break;
            case Kind.Profit: profit.Begin(); break;
            // Shown directly, without a Begin, because this window holds no input or selection to
            // reset.
            case Kind.StartTime: schedule.Show(); break;
            case Kind.StartTimeClose: schedule.CloseDeal(); break;
            case Kind.EngraveStart: engrave.Begin(); break;
            case Kind.EngraveCancel or Kind.EngraveClose: CloseEngraving(game.Siege); break;
            case Kind.TimeStart: count.Begin(); break;
            case Kind.TimeEnd: count.End(); break;
            // The holder's name is put in by the clock's Draw and not by its Write, so a new name
            // needs a redraw.
            case Kind.MunpaName: count.Redraw(); break;
            case Kind.Effect: GameSystems.I?.WorldView?.PlayObjectEffect(e.Data, e.Text); break;
        }
    }
}
