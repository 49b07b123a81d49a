using VQ.Net;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>
/// Moves the hero by the player's orders and tells the server each leg; the server may correct the position. One order at a time:
/// a newer one cancels the older, also while its path is still being searched or waits for the end of a blow.
/// </summary>
internal sealed class HeroWalk(Visit visit)
{
    public const double MoveOrderInterval = 0.4;     // seconds
    private const int HeldIcon = 5, StillIcon = 6;      // buffs under which the hero can't move
    private const float SamePlace = 50;                 // cm
    private const float BeforePerson = 250;             // cm

    private double lastClick = -10;
    private bool probing;

    /// <summary>Ground that was clicked too soon after the last click. The hero goes there when the interval is over.</summary>
    private Vector3? clicked;

    /// <summary>
    /// Position of the person to whom the last order leads; null for any other order. Every path of such an order ends a step
    /// before it.
    /// </summary>
    private Vector3? person;

    /// <summary>The last place to which no path was found; null after the next path is found.</summary>
    private Vector3? unreachable;

    /// <summary>The path that the hero takes when the current motion has ended.</summary>
    private Vector3[]? pendingPath;

    /// <summary>A held button may give another order: the last one is old enough, and its path has been found.</summary>
    public bool CanRepeatMoveOrder => ClickDue && visit.Scene.Mover is not { IsSearching: true };

    private bool ClickDue => Clock.Unscaled - lastClick >= MoveOrderInterval;

    public bool CannotWalk =>
        visit.Buffs.Stunned || visit.Hero.Engraving || visit.Buffs.Has(HeldIcon) || visit.Buffs.Has(StillIcon) || visit.Hero.Trading;

    /// <summary>The player clicks on the ground. This ends the hero's current action at once, but the walk may begin later.</summary>
    public void Click(Vector3 place)
    {
        if (!TryEndOtherActions()) return;
        visit.Sync.Stick.Overrule();
        clicked = place;
        Step();
    }

    public void Step()
    {
        if (clicked is not { } place || !ClickDue || visit.Combat.SkillPending) return;
        lastClick = Clock.Unscaled;
        clicked = null;
        To(place);
    }

    /// <summary>The player sends the hero to a place by other means than the stick, which is overruled.</summary>
    /// <returns>False when the hero can't go.</returns>
    public bool Send(Vector3 targetCm)
    {
        if (!To(targetCm)) return false;
        visit.Sync.Stick.Overrule();
        return true;
    }

    /// <summary>As <see cref="Send"/>, but the hero stops a step before the place, because somebody stands there.</summary>
    public bool SendToPerson(Vector3 placeCm)
    {
        if (!TryEndOtherActions()) return false;
        visit.Sync.Stick.Overrule();
        person = placeCm;
        return visit.Scene.RequestMoveTo(placeCm);
    }

    /// <summary>Sends the hero to a place, which ends any other action.</summary>
    /// <param name="following">The hero goes after the player whom they follow, and continues to follow.</param>
    /// <returns>False when the hero can't go.</returns>
    public bool To(Vector3 targetCm, bool following = false) =>
        TryEndOtherActions(following) && visit.Scene.RequestMoveTo(targetCm);

    /// <returns>False when the hero can't walk, and continues the current action.</returns>
    private bool TryEndOtherActions(bool following = false)
    {
        if (visit.Sync.Blocks.IsBlocked(HeroActions.Walk)) return false;
        visit.Combat.Stop();
        visit.Combat.Combo.Break();
        visit.Talk.Stop();
        if (!following) visit.Following.Stop();
        clicked = null;
        person = null;
        pendingPath = null;
        return true;
    }

    /// <summary>Stops a walking hero, and tells the server where.</summary>
    public void Stop()
    {
        CancelPath();
        if (!visit.Hero.Moving) return;
        visit.Scene.StopHero();
        TellStop();
    }

    /// <summary>Begins the rest of the current path with the lightfoot that is selected now. Its purpose stays.</summary>
    public void ApplyLightfoot()
    {
        if (!visit.Hero.Moving) return;
        TellStop();
        visit.Scene.Mover!.RestartLeg();
    }

    private void TellStop()
    {
        if (!visit.InWorld) return;
        visit.Game.StopAt(OnWire(visit.Hero.PositionCm));
        visit.Sync.StopsSent++;
        if (visit.Session.Hero?.SendMoveInfo.KyungGongIdx > 0) visit.Lightfoot.Send(0);
    }

    /// <summary>Ends every action that moves the hero.</summary>
    public void StopEverything()
    {
        visit.Combat.Stop();
        visit.Talk.Stop();
        visit.Following.Stop();
        Stop();
    }

    /// <summary>
    /// Prepares the hero for something that keeps them where they are: also ends a rest, and a stick that is pushed doesn't count
    /// until it is turned.
    /// </summary>
    public void StandStill()
    {
        StopEverything();
        visit.Sync.Stick.Overrule();
        visit.Rest.StandUp();
    }

    /// <summary>A path waits for the end of the current motion.</summary>
    public bool HasPendingPath => pendingPath != null;

    /// <summary>Cancels an order to walk that the hero hasn't begun to follow.</summary>
    public void CancelPath()
    {
        clicked = null;
        person = null;
        pendingPath = null;
        visit.Scene.Mover?.CancelPath();
    }

    /// <summary>Takes the pending path, now that nothing prevents it.</summary>
    /// <returns>False when there is none.</returns>
    public bool TakePendingPath()
    {
        if (pendingPath is not { } path) return false;
        pendingPath = null;
        OnPathFound(path);
        return true;
    }

    /// <summary>For tests: do not report the server's next position correction to the player.</summary>
    public void ExpectCorrection() => probing = true;

    /// <summary>For tests: asks for the server's position of the hero, by claiming that the hero stands somewhere else.</summary>
    public void ProbeServerPosition()
    {
        if (visit.Life.Dead) return;
        var away = visit.Hero.PositionCm;
        away.X += away.X > 4000 ? -3000 : 3000;
        probing = true;
        visit.Sync.LastServerPositionErrorCm = -1;
        visit.Game.MoveTo(OnWire(away), OnWire(away));
    }

    public void OnMoved(MoveKind kind)
    {
        if (kind is not (MoveKind.Warp or MoveKind.Correction)) return;     // the client itself moves the hero
        var server = OnMap(visit.Session.Position);
        CancelPath();
        if (kind == MoveKind.Correction)
        {
            visit.Sync.LastServerPositionErrorCm = FlatDistance(visit.Hero.PositionCm, server);
            visit.Sync.MaxServerPositionErrorCm = MathF.Max(visit.Sync.MaxServerPositionErrorCm, visit.Sync.LastServerPositionErrorCm);
            visit.Sync.CorrectionsReceived++;
            visit.Talk.Stop();
            visit.Combat.Approach.Halt();
            if (!probing) visit.Say(Txt.MoveCorrected);
            probing = false;
        }
        visit.Scene.StopHero(server);
    }

    /// <summary>Called when a path was found: the hero takes it now, or when the current motion has ended.</summary>
    public void OnPathFound(Vector3[] waypoints)
    {
        unreachable = null;
        if (person is { } place)
        {
            waypoints = EndBefore(place, waypoints);
            if (waypoints.Length == 0) Stop(); // on the way elsewhere, the hero would walk on
        }
        if (waypoints.Length == 0 || visit.Sync.Blocks.IsBlocked(HeroActions.Walk)) return;
        if (visit.Combat.InSkill)
        {
            pendingPath = waypoints;
            return;
        }
        if (!visit.Rest.StandUp()) return;
        visit.Sync.PathsFollowed++;
        visit.Scene.MoveHeroAlong(waypoints);
    }

    /// <summary>Cuts off the last step of a path to a person; all of it when the hero stands before them already.</summary>
    private Vector3[] EndBefore(Vector3 place, Vector3[] path)
    {
        var legs = path.Length;
        while (legs > 0 && FlatDistance(path[legs - 1], place) <= BeforePerson) legs--;
        if (legs == path.Length) return path;       // it doesn't reach them
        var last = legs > 0 ? path[legs - 1] : visit.Hero.PositionCm;
        if (FlatDistance(last, place) <= BeforePerson) return [];
        // The point of the leg at that distance. A straight line to the person may lead through a wall.
        var leg = (path[legs] - last) with { Y = 0 };
        var fromPerson = (last - place) with { Y = 0 };
        var (a, b) = (leg.LengthSquared(), Vector3.Dot(leg, fromPerson));
        var c = fromPerson.LengthSquared() - BeforePerson * BeforePerson;
        var share = (-b - MathF.Sqrt(MathF.Max(0, b * b - a * c))) / a;
        return [.. path[..legs], Vector3.Lerp(last, path[legs], share)];
    }

    public void OnPathNotFound(Vector3 target)
    {
        person = null;
        unreachable = target;
        visit.Say(Txt.MoveBlocked);
    }

    /// <summary>The last search for a path there has failed, so an order that repeats itself needn't search again.</summary>
    public bool KnowsNoPathTo(Vector3 place) => unreachable is { } known && FlatDistance(known, place) < SamePlace;

    public void OnLegStarted(int leg, Vector3 to)
    {
        if (!visit.InWorld) return;
        var inUse = visit.Session.Hero?.SendMoveInfo.KyungGongIdx ?? 0;
        if (visit.Following.OnPlainFeet)
        {
            if (inUse > 0) visit.Lightfoot.Send(0);
        }
        else if (visit.Lightfoot.Selected != 0 && (leg > 0 || inUse != visit.Lightfoot.Selected))
            visit.Lightfoot.Send(visit.Lightfoot.Selected);
        visit.Game.MoveTo(OnWire(visit.Hero.PositionCm), OnWire(to));
        visit.Sync.MovesSent++;
    }
}
