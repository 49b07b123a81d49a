namespace VQ.Game.Sync;

// Walking with a stick or with keys: short orders, one after the other.
public sealed partial class WorldSync
{
    private const double MoveOrderInterval = 0.4;
    private const float MobileStepCm = 700;
    private const float DeadZone = 0.15f, HoldSlack = 0.1f;

    private bool mobileMoving;
    private Vector2 mobileDir;
    private double lastMobileOrder = -10;

    // A tap on the ground while the stick is pushed wins until the stick is turned.
    private bool mobileHeld;
    private Vector2 mobileHeldDir;

    /// <param name="dir">The stick: right and up, 1 at its edge.</param>
    public void MobileMove(Vector2 dir)
    {
        if (dir.LengthSquared() < DeadZone * DeadZone)
        {
            if (mobileMoving && !mobileHeld) HeroMoveStop();
            (mobileMoving, mobileHeld) = (false, false);
            return;
        }
        if (mobileHeld && Vector2.DistanceSquared(dir, mobileHeldDir) < HoldSlack * HoldSlack) return;
        mobileHeld = false;
        if (ManualRest && !SetManualRest(false)) return;
        (mobileDir, mobileMoving) = (dir, true);
    }

    private void MobileMoveStep()
    {
        if (HeroDead || scene?.Cam is not { } camera || front?.IsTyping == true || ExtraModal?.Invoke() == true) return;
        if (Clock.Unscaled - lastMobileOrder < MoveOrderInterval) return;
        var forward = camera.ForwardFlat() with { Y = 0 };
        if (forward.LengthSquared() < 0.0001f) return;
        forward = Vector3.Normalize(forward);
        var way = Vector3.Cross(Vector3.UnitY, forward) * mobileDir.X + forward * mobileDir.Y;
        if (way.LengthSquared() < 0.0001f) return;
        lastMobileOrder = Clock.Unscaled;
        MoveHeroTo(HeroPositionCm + Vector3.Normalize(way) * MobileStepCm);
    }
}
