using VQ.Net;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>Where the hero goes: by his own orders, told to the server leg by leg, unless the server says otherwise.</summary>
internal sealed class HeroWalk(Visit visit)
{
    public const double MoveOrderInterval = 0.4;     // seconds
    private const int HeldIcon = 5, StillIcon = 6;      // buffs under which he can't move

    private double lastMoveOrder = -10;
    private bool probing;

    /// <summary>The way that the hero takes when his motion has ended.</summary>
    private Vector3[]? pendingMove;

    /// <summary>Long enough has passed since the last order for a held button to give another.</summary>
    public bool MayOrderAgain => Clock.Unscaled - lastMoveOrder >= MoveOrderInterval;

    public bool Barred =>
        visit.Buffs.Stunned || visit.Hero.Engraving || visit.Buffs.Has(HeldIcon) || visit.Buffs.Has(StillIcon) || visit.Hero.Trading;

    /// <summary>The player sends the hero somewhere, which ends whatever else he was about.</summary>
    /// <returns>False when he can't go.</returns>
    public bool To(Vector3 targetCm)
    {
        if (visit.Sync.Holds.Keeps(Deeds.Walk)) return false;
        visit.Combat.Stop();
        visit.Combat.Chain.Break();
        visit.Talk.Stop();
        visit.Following.Stop();
        lastMoveOrder = Clock.Unscaled;
        return visit.Scene.RequestMoveTo(targetCm);
    }

    /// <summary>Stops a hero who walks, and tells the server where.</summary>
    public void Stop()
    {
        if (!visit.Hero.Moving) return;
        visit.Scene.StopHero();
        if (!visit.InWorld) return;
        visit.Game.StopAt(OnWire(visit.Hero.PositionCm));
        visit.Count.StopsSent++;
        if (visit.Session.Hero?.SendMoveInfo.KyungGongIdx > 0) visit.Lightfoot.Send(0);
    }

    /// <summary>Ends everything that leads him anywhere.</summary>
    public void Halt()
    {
        visit.Combat.Stop();
        Stop();
    }

    /// <summary>He will go when his blow has ended.</summary>
    public bool WayWaits => pendingMove != null;

    public void ForgetWay() => pendingMove = null;

    /// <summary>His motion has ended.</summary>
    /// <returns>False when no way was waiting for that.</returns>
    public bool TakeWaitingWay()
    {
        if (pendingMove is not { } way) return false;
        pendingMove = null;
        OnWayFound(way);
        return true;
    }

    /// <summary>For tests: do not report the server's next position correction to the player.</summary>
    public void ExpectCorrection() => probing = true;

    /// <summary>Asks the server where it has the hero, by claiming that he stands somewhere else. For tests.</summary>
    public void ProbeServerPosition()
    {
        if (visit.Life.Dead) return;
        var away = visit.Hero.PositionCm;
        away.X += away.X > 4000 ? -3000 : 3000;
        probing = true;
        visit.Count.LastServerPositionErrorCm = -1;
        visit.Game.MoveTo(OnWire(away), OnWire(away));
    }

    public void OnMoved(MoveKind kind)
    {
        if (kind is not (MoveKind.Warp or MoveKind.Correction)) return;     // he walks by his own orders
        var server = OnMap(visit.Session.Position);
        pendingMove = null;
        if (kind == MoveKind.Correction)
        {
            visit.Count.LastServerPositionErrorCm = FlatDistance(visit.Hero.PositionCm, server);
            visit.Count.MaxServerPositionErrorCm = MathF.Max(visit.Count.MaxServerPositionErrorCm, visit.Count.LastServerPositionErrorCm);
            visit.Count.CorrectionsReceived++;
            visit.Talk.Stop();
            visit.Combat.Pursuit.Halt();
            if (!probing) visit.Say(Txt.MoveCorrected);
            probing = false;
        }
        visit.Scene.StopHero(server);
    }

    /// <summary>A way was found: he takes it now, or when his motion has ended.</summary>
    public void OnWayFound(Vector3[] waypoints)
    {
        if (waypoints.Length == 0 || visit.Sync.Holds.Keeps(Deeds.Walk)) return;
        if (visit.Combat.InSkill)
        {
            pendingMove = waypoints;
            return;
        }
        if (!visit.Rest.StandUp()) return;
        visit.Count.PathsFollowed++;
        visit.Scene.MoveHeroAlong(waypoints);
    }

    public void OnNoWay(Vector3 target)
    {
        visit.Say(Txt.MoveBlocked);
    }

    public void OnLegStarted(int leg, Vector3 to)
    {
        if (!visit.InWorld) return;
        if (visit.Lightfoot.Selected != 0 && (leg > 0 || visit.Session.Hero?.SendMoveInfo.KyungGongIdx != visit.Lightfoot.Selected))
            visit.Lightfoot.Send(visit.Lightfoot.Selected);
        visit.Game.MoveTo(OnWire(visit.Hero.PositionCm), OnWire(to));
        visit.Count.MovesSent++;
    }
}
