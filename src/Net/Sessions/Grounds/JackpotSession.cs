/*
 * Keeps the jackpot's total and queues an event for each prize that the server reports. Both
 * messages set the total through SetTotal, which raises Version, so a reader can compare versions
 * to learn that it was set again. Entering the world puts the total back to 0.
 */
namespace VQ.Net;

/// <summary>The server's jackpot: its growing total, and the prizes that players win.</summary>
public sealed class JackpotSession(GameClient game) : GameSession(game)
{
    private const int NameSize = 17;

    public enum EventKind { Prize, WinnerEffect }

    /// <param name="PrizeKind">0 for the first prize.</param>
    public sealed record Event(EventKind Kind, uint UserId, int PrizeKind = 0, string Name = "", uint Money = 0);

    /// <summary>
    /// Filled with EnqueueDroppingOldest, so old events give way when nobody takes them.
    /// </summary>
    public Queue<Event> Events { get; } = new();

    public uint TotalMoney { get; private set; }

    public int Version { get; private set; }

    public void Init() => SetTotal(0);

    public void SetTotal(uint money)
    {
        TotalMoney = money;
        Version++;
    }

    public bool Receive(Packet p)
    {
        if (p.Category != MP.JACKPOT || Game.World?.Hero == null || p.Length < Framing.BaseSize) return false;
        var r = p.AfterObject();
        switch (p.Protocol)
        {
            case P.MP_JACKPOT_PRIZE_NOTIFY:
                OnPrize(r);
                return true;
            case P.MP_JACKPOT_TOTALMONEY_NOTIFY:
                // A message too short for the number is taken, and the old total stays.
                if (r.Remaining >= sizeof(uint)) SetTotal(r.U32());
                return true;
            default:
                return false;
        }
    }

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Init();

    private void OnPrize(ByteReader r)
    {
        var kind = r.I32();
        uint winner = r.U32(), money = r.U32(), total = r.U32();
        // Without all four numbers nothing is queued and the total stays. The name comes after
        // them.
        if (r.Overrun) return;
        Events.EnqueueDroppingOldest(new(EventKind.Prize, winner, kind, r.Str(NameSize), money));
        // The effect needs somebody to appear on: the hero or an object found in the world.
        if (winner == HeroId || Game.World?.Find(winner) != null) Events.EnqueueDroppingOldest(new(EventKind.WinnerEffect, winner));
        SetTotal(total);
    }
}
