/*
 * Runs the calling of a titan on two moments of NetClock: the countdown's end and the earliest
 * next call. Refusal gives the message for a call that isn't possible, and Begin uses the paper.
 * The server's answer reaches Receive, which starts the countdown, and Tick, which has to be
 * called regularly, sends the actual recall once it is over. StartCooldown and Load set the time
 * of the next call.
 */
using static VQ.Net.TitanWorkshop;

namespace VQ.Net;

/// <summary>Calling the hero's titan: what forbids it, the countdown, and the cooldown after a ride.</summary>
internal sealed class TitanRecall(TitanWorkshop workshop, GameClient game)
{
    private const int TooWeak = 403, NotRegistered = 1510, CoolsDown = 1545, NotNow = 1548, RidesAnother = 1549, InSpiritMode = 1668;
    private const long Idle = 0, Asked = -1; // in place of the countdown's end

    /// <summary>
    /// A positive until is the countdown's end; 0 and -1 are the two states above.
    /// </summary>
    private long until, nextSummon;

    public long Start { get; private set; }
    public int LengthMs { get; private set; }
    /// <summary>
    /// Also true after the recall was asked for, so Begin stays blocked until Stop.
    /// </summary>
    public bool Running => until != Idle;
    public long WaitMs => Math.Max(0, nextSummon - NetClock.Now());

    /// <summary>Milliseconds from the server's time to a packed one.</summary>
    public static long RemainingTime(SYSTEMTIME server, uint packed)
    {
        if (packed == 0 || server.wYear == 0) return 0;
        var date = new PackedDate(packed);
        try
        {
            var now = new DateTime(server.wYear, server.wMonth, server.wDay, server.wHour, server.wMinute, server.wSecond);
            // The packed year is resolved with the help of the server's, so both dates must come
            // from about the same time.
            var then = new DateTime(date.YearNear(server.wYear), date.Month, date.Day, date.Hour, date.Minute, date.Second);
            return Math.Max(0, (long)(then - now).TotalMilliseconds);
        }
        catch (ArgumentOutOfRangeException)
        {
            // DateTime throws for impossible parts, such as month 13; such a date counts as no
            // time left.
            return 0;
        }
    }

    public void Load(long waitMs)
    {
        Stop();
        nextSummon = NetClock.Now() + waitMs;
    }

    public void Stop() => until = Idle;

    /// <summary>
    /// The wait is filled in only for the cooldown message and is 0 otherwise.
    /// </summary>
    public int Refusal(TITAN_TOTALINFO? titan, out long waitMs)
    {
        var refusal = RefusalMessage(titan);
        waitMs = refusal == CoolsDown ? WaitMs : 0;
        // Checked last, so any other reason is named first. Hero can't be null here, because
        // RefusalMessage never returns 0 without one.
        return refusal == 0 && (workshop.Hero!.bMussangMode != 0 || game.LiveMisc.HeroMussang) ? InSpiritMode : refusal;
    }

    /// <summary>Uses the paper. The countdown begins with the server's answer.</summary>
    public bool Begin(TITAN_TOTALINFO? titan) =>
        !Running && RefusalMessage(titan) == 0 && workshop.Hero!.bMussangMode == 0
        && game.Items.Find(titan!.TitanCallItemDBIdx) is { } paper && ItemTable.Of(paper.Position) == ItemTable.Inventory
        && game.Items.Use(paper.Position);

    public void StartCooldown(TITAN_TOTALINFO ridden, long reason)
    {
        var tables = game.Lookups.Items;
        // The reason for the ride's end counts only on a titan map; elsewhere the general time
        // applies.
        var rule = !game.Lookups.Maps.OnTitanMap(game.MapNum) ? "#TITAN_RECALL_VALID_TIME_GENERAL"
            : reason is MasterLifeRate or ExhaustFuel ? "#TITAN_RECALL_VALID_TIME_ZEROFUEL"
            : "#TITAN_RECALL_VALID_TIME_SEAL";
        long ms = Math.Max(0, tables.TitanRule(rule) - tables.TitanGradeValue(ridden, TitanColumn.CooldownCutMs));
        float rate = 0;
        for (var pos = ItemTable.TitanMallStart; pos < ItemTable.TitanMallEnd; pos++)
            if (game.Items.At(pos) is { } item) rate += tables.ShopRecallRate(item.wIconIdx);
        // Rates add up and then scale the time: 0.5 and 0.25 leave 75 percent of it. A sum of 0
        // leaves it whole.
        if (rate > 0) ms = (long)(rate * ms);
        // Cut down to full seconds: 12,999 ms become 12,000.
        nextSummon = NetClock.Now() + ms / 1000 * 1000;
    }

    public void Tick()
    {
        // Passes over both Idle and Asked, so one countdown sends one request.
        if (until <= Idle || NetClock.Now() < until) return;
        // If sending fails, the state falls back to Idle and a new call is possible.
        until = workshop.Request(P.MP_TITAN_RECALL_SYN, new MSGBASE()) ? Asked : Idle;
        workshop.Push(EventKind.RecallClose);
    }

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_TITAN_RECALL_ACK:
                FxQueue.AddNamed(p.ObjectId, FxQueue.KeyTitanRecall, "m_summon01.beff", null);
                // The effect is shown for any player, the countdown only for the hero.
                if (p.ObjectId == workshop.HeroId) StartCountdown();
                return true;
            case P.MP_TITAN_RECALL_CANCEL_ACK:
                FxQueue.Remove(p.ObjectId, FxQueue.KeyTitanRecall);
                if (p.ObjectId != workshop.HeroId) return true;
                Stop();
                workshop.Push(EventKind.RecallClose);
                return true;
            default:
                return p.Protocol == P.MP_TITAN_RECALL_CANCEL_NACK;
        }
    }

    private void StartCountdown()
    {
        if (workshop.Registered is { } titan)
        {
            // At least 1, so the end lies after the start even if the table gives 0.
            LengthMs = Math.Max(1, game.Lookups.Items.TitanGradeValue(titan, TitanColumn.RecallMs));
            Start = NetClock.Now();
            until = Start + LengthMs;
        }
        workshop.Push(EventKind.RecallOpen);
    }

    private int RefusalMessage(TITAN_TOTALINFO? titan)
    {
        if (workshop.Hero is not { } hero || !game.Lookups.Hero.HeroCanRecall) return NotNow;
        if (titan == null || !workshop.Owned.Contains(titan) || titan.RegisterCharacterIdx != workshop.HeroId) return NotRegistered;
        // For the titan being ridden, the cooldown and life checks below are skipped.
        if (workshop.Owned.Find(t => t.bRiding != 0) is { } ridden) return ridden == titan ? 0 : RidesAnother;
        if (WaitMs > 0) return CoolsDown;
        var least = game.Lookups.Items.TitanRule("#MASTER_LIFERATE_FOR_TITANCALL");
        // Whole percent, rounded down: 299 of 1000 is 29, too weak if 30 is required. The long
        // constant keeps the product from overflowing, and a MaxLife of 0 is caught before the
        // division.
        return hero.MaxLife == 0 || hero.Life * 100L / hero.MaxLife < least ? TooWeak : 0;
    }
}
