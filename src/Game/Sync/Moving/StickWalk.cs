namespace VQ.Game.Sync;

/// <summary>Walking with a stick or with keys: short orders, one after the other. A stick stays pushed through a map change.</summary>
internal sealed class StickWalk
{
    private const float StepCm = 700;
    private const float DeadZone = 0.15f, HoldSlack = 0.1f;

    private Vector2? pushed;
    private bool overruled, forFight;
    private double lastOrder = -10;

    /// <summary>The stick is pushed, and no later order of the player overrules it.</summary>
    public bool Leads => pushed != null && !overruled;

    /// <param name="dir">Position of the stick: x to the right, y up, with a length of 1 at its edge.</param>
    public void Push(Vector2 dir, Visit? visit)
    {
        if (dir.LengthSquared() < DeadZone * DeadZone)
        {
            if (Leads) visit?.Walk.Stop();
            pushed = null;
            overruled = false;
            return;
        }
        if (overruled && Vector2.DistanceSquared(dir, pushed!.Value) < HoldSlack * HoldSlack) return;
        overruled = false;
        if (visit?.Rest.StandUp() != false) pushed = dir;
    }

    /// <summary>
    /// Called when the player gives another order while the stick is pushed. That order counts until the stick is turned.
    /// </summary>
    /// <param name="toFight">Whether the order is to fight. The stick then takes over again when the fight or the skill is over.</param>
    public void Overrule(bool toFight = false)
    {
        overruled = pushed != null;
        forFight = toFight;
    }

    public void Step(Visit visit)
    {
        if (forFight && !visit.Combat.Engaged) overruled = forFight = false;
        if (!Leads || visit.Life.Dead || visit.Scene.Cam is not { } camera) return;
        // During a blow the hero can't walk. If the stick is released before its end, the fight goes on.
        if (visit.Combat.Occupied || Clock.Unscaled - lastOrder < HeroWalk.MoveOrderInterval) return;
        lastOrder = Clock.Unscaled;
        if (visit.Sync.Blocks.RefuseIfBlocked(HeroActions.Walk)) return;
        var dir = pushed!.Value;
        var forward = camera.ForwardFlat();
        var way = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, forward) * dir.X + forward * dir.Y);
        if (GoalOf(visit, way) is { } goal) visit.Walk.To(goal);
        else if (visit.Hero.Moving) visit.Walk.StopEverything();
    }

    /// <summary>Where a push leads the hero, never around a wall; null when a wall is right ahead.</summary>
    private static Vector3? GoalOf(Visit visit, Vector3 way)
    {
        var hero = visit.Hero.PositionCm;
        var untilNextOrder = visit.HeroSpeed.Speed() * (float)HeroWalk.MoveOrderInterval;
        if (visit.Scene.Grid is not { } grid || !grid.IsWalkable(hero.X, hero.Z)) return hero + way * StepCm;
        return grid.StepToward(hero, way, StepCm, untilNextOrder, out var goal) ? goal : null;
    }
}
