namespace VQ.Game.Sync;

/// <summary>Walking with a stick or with keys: short orders, one after the other. A stick stays pushed through a map change.</summary>
internal sealed class StickWalk
{
    private const float StepCm = 700;
    private const float DeadZone = 0.15f, HoldSlack = 0.1f;

    private Vector2? pushed;
    private bool overruled;
    private double lastOrder = -10;

    /// <param name="dir">The stick: right and up, 1 at its edge.</param>
    public void Push(Vector2 dir, Visit? visit)
    {
        if (dir.LengthSquared() < DeadZone * DeadZone)
        {
            if (pushed != null && !overruled) visit?.Walk.Stop();
            pushed = null;
            overruled = false;
            return;
        }
        if (overruled && Vector2.DistanceSquared(dir, pushed!.Value) < HoldSlack * HoldSlack) return;
        overruled = false;
        if (visit?.Rest.StandUp() != false) pushed = dir;
    }

    /// <summary>A tap on the ground while the stick is pushed wins until the stick is turned.</summary>
    public void Overrule() => overruled = pushed != null;

    public void Step(Visit visit)
    {
        if (pushed is not { } dir || overruled || visit.Life.Dead || visit.Scene.Cam is not { } camera) return;
        if (Clock.Unscaled - lastOrder < HeroWalk.MoveOrderInterval) return;
        lastOrder = Clock.Unscaled;
        if (visit.Sync.Holds.Refuses(Deeds.Walk)) return;
        var forward = camera.ForwardFlat();
        var way = Vector3.Cross(Vector3.UnitY, forward) * dir.X + forward * dir.Y;
        visit.Walk.To(visit.Hero.PositionCm + Vector3.Normalize(way) * StepCm);
    }
}
