/*
 * Follows who rides a titan, from the players that come into view and from the server's ride and
 * dismount messages. For other players it keeps the id and the look and raises RiderChanged; for
 * the hero it also keeps the ride's time, marks the owned titan as ridden and drives the recall,
 * which ends on mounting and starts its cooldown on getting off.
 */
using static VQ.Net.TitanWorkshop;

namespace VQ.Net;

/// <summary>Who sits in a titan, and how it looks.</summary>
internal sealed class TitanRides(TitanWorkshop workshop, TitanRecall recall)
{
    private const int MountEffect = 3624, DismountEffect = 3625, ThrownEffect = 3626;
    private const int RodeIn = 1546, GotOff = 1547, NoSpell = 1584, NoFuel = 1585, BadlyHurt = 1586; // messages

    /// <summary>
    /// An id may stand here without an entry in Looks, when the player was seen without a look.
    /// </summary>
    public HashSet<uint> Riders { get; } = [];
    public Dictionary<uint, TitanLook> Looks { get; } = [];

    /// <summary>When the hero's ride began, and how long it may last.</summary>
    public long Start { get; private set; }
    public uint MaintainMs { get; private set; }

    public void Clear()
    {
        Riders.Clear();
        Looks.Clear();
        MaintainMs = 0;
    }

    public void PlayerSeen(uint id, bool inTitan, TitanLook? look)
    {
        if (inTitan)
        {
            Riders.TryAddBounded(id);
            if (look != null) Looks.TryAddBounded(id, look);
            return;
        }
        Riders.Remove(id);
        Looks.Remove(id);
    }

    public void LookChanged(uint id, TitanLook look)
    {
        Looks.TryAddBounded(id, look);
        workshop.RaiseRiderChanged(id);
    }

    public bool Receive(Packet p)
    {
        if (p.Protocol == P.MP_TITAN_RIDEIN_ACK) RideIn(p.ObjectId, p.AfterObject());
        else if (p.Protocol == P.MP_TITAN_GETOFF_ACK) GetOff(p.AfterObject());
        else return false;
        return true;
    }

    private void RideIn(uint id, ByteReader body)
    {
        body.Skip(sizeof(uint));
        var maintainMs = body.U32();
        var titan = body.Record<TITAN_TOTALINFO>();
        var look = TitanLook.Read(body);
        // Nothing is touched until the whole body has been read, so a short packet leaves riders
        // and looks as they were.
        if (body.Overrun) return;
        FxQueue.Remove(id, FxQueue.KeyTitanRecall);
        FxQueue.Play(id, MountEffect);
        Riders.TryAddBounded(id);
        LookChanged(id, look);
        workshop.Touch();
        if (id != workshop.HeroId) return;

        Start = NetClock.Now();
        MaintainMs = maintainMs;
        // The flag is set before the titan joins the owned ones, because HeroGotOff finds the
        // ridden titan by it.
        titan.bRiding = 1;
        workshop.AddOwned(titan);
        recall.Stop();
        workshop.Push(EventKind.RideIn);
        workshop.Chat(RodeIn);
        workshop.Push(EventKind.RecallClose);
    }

    private void GetOff(ByteReader body)
    {
        var rider = body.U32();
        var reason = body.I64();
        if (body.Overrun) return;
        // Reasons 0 and 1 play the dismount effect and 2 to 4 the thrown one; any other number
        // plays none.
        if (reason is >= Normal and <= ExhaustSpell) FxQueue.Play(rider, reason <= FromUser ? DismountEffect : ThrownEffect);
        Riders.Remove(rider);
        // Remove tells whether a look was known. For another player the event is raised just in
        // that case, for the hero always.
        var seen = Looks.Remove(rider);
        workshop.Touch();
        if (rider == workshop.HeroId) HeroGotOff(reason);
        else if (seen) workshop.RaiseRiderChanged(rider);
    }

    private void HeroGotOff(long reason)
    {
        // The ridden titan must be found before the next line clears the flags, or no cooldown
        // would start.
        if (workshop.Owned.Find(t => t.bRiding != 0) is { } ridden) recall.StartCooldown(ridden, reason);
        foreach (var titan in workshop.Owned) titan.bRiding = 0;
        workshop.RaiseRiderChanged(workshop.HeroId);
        workshop.Push(EventKind.GetOff);
        var line = reason switch
        {
            Normal or FromUser => GotOff,
            MasterLifeRate => BadlyHurt,
            ExhaustFuel => NoFuel,
            ExhaustSpell => NoSpell,
            _ => 0,
        };
        if (line != 0) workshop.Chat(line);
    }
}
