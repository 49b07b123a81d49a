/*
 * Decides at each AttackProcess call whether the hero strikes, walks on, uses a waiting skill or
 * pauses. Once a request has ended, GoesOnAfterMotion picks what follows; otherwise WantsBlow
 * looks at the walk and the target, and a true result from either leads to TryAttack. Approach
 * starts a walk for a blow or a skill, and later calls notice the arrival or renew the order. The
 * request, chain and target fields are shared with the plain blows and the casting.
 */
using VQ.Net;

namespace VQ.Game.Sync;

// What the hero does next in a fight: walk on, strike again, use the skill that waits, or rest for a breath.
public sealed partial class WorldSync
{
    private const double RetryPause = 0.25;     // seconds

    /// <summary>He walks up to a target, for a blow or for <see cref="approachSkill"/>.</summary>
    private bool approaching;
    private float approachDist;                     // cm
    private double approachNext, approachTried;     // game time
    private SkillInfo? approachSkill, queuedSkill;
    private NetActor? approachSkillTarget, queuedSkillTarget;

    /// <summary>
    /// Counts walk orders, not skills: a long chase adds one for each renewal through
    /// ApproachForSkill.
    /// </summary>
    public int SkillApproaches { get; private set; }

    public bool HeroApproachingForSkill => approaching && approachSkill != null;

    /// <summary>Forgets the skills that he was going to use.</summary>
    private void CancelSkillIntent()
    {
        (queuedSkill, queuedSkillTarget) = (null, null);
        (approachSkill, approachSkillTarget) = (null, null);
    }

    private void Approach(NetActor target, int range, SkillInfo? skill = null)
    {
        (comboNum, approaching, approachSkill, approachSkillTarget) = (0, true, skill, skill == null ? null : target);
        // Compared with the distance between centres, without the target's radius. A range of 150
        // gives 100, or 40 with a penalty of 60; the floor is 30.
        approachDist = MathF.Max(LeastApproach, range - ApproachMargin - rangePenalty);
        (approachTried, approachNext) = (Clock.Time, Clock.Time + PursuitTick);
        scene!.RequestMoveTo(target.Pos);
    }

    private void AttackProcess(double now)
    {
        // A motion of 500 ms that is answered after 200 ms ends at 500 ms; without an answer the
        // request is held until the deadline, 10 s after sending.
        if (inSkill && now >= skillBusyUntil && (!awaitingAnswer || now > answerDeadline) ? GoesOnAfterMotion(now) : WantsBlow(now)) TryAttack();
    }

    private bool GoesOnAfterMotion(double now)
    {
        (inSkill, awaitingAnswer) = (false, false);
        // A move ordered during the motion goes before the waiting skill and the next blow, and
        // discards that skill.
        if (pendingMove is { } way)
        {
            (pendingMove, comboNum, queuedSkill, queuedSkillTarget) = (null, 0, null, null);
            HandleMoveRequested(way);
            return false;
        }
        if (RunQueuedSkill()) return false;
        if (nextQueued)
        {
            // This skips the two-blow limit below, so repeated orders carry the chain past its
            // second step.
            nextQueued = false;
            return true;
        }
        if (autoTarget == null || comboNum <= 1) return autoTarget != null;
        // By himself he strikes twice; the player drives him on.
        (delayUntil, comboNum) = (now + ComboRules.ComboDelayMs(HeroWeaponType) / 1000.0, 0);
        return false;
    }

    private bool WantsBlow(double now)
    {
        if (HeroApproachingForSkill)
        {
            // A skill walk keeps plain blows back, even while an earlier request or start motion
            // delays it.
            if (!HeroInSkill) ApproachForSkill(now);
            return false;
        }
        if (autoTarget is not { } target) return false;
        if (!target.Living || HeroDead)
        {
            DropAttackTarget();
            return false;
        }
        if (HeroInSkill) return false;
        if (!approaching) return now >= delayUntil && comboNum is < 2 or OutsideChain;
        if (FlatDistance(HeroPositionCm, target.Pos) <= approachDist)
        {
            HeroMoveStop();
            approaching = false;
            return true;
        }
        if (OnTheWay(now)) return false;
        approachNext = now + PursuitTick;
        return true;
    }

    private void ApproachForSkill(double now)
    {
        var (skill, target) = (approachSkill!, approachSkillTarget!);
        if (HeroDead || !target.Living || !Present(target))
        {
            (approaching, approachSkill, approachSkillTarget) = (false, null, null);
            return;
        }
        if (FlatDistance(HeroPositionCm, target.Pos) <= approachDist)
        {
            HeroMoveStop();
            (approaching, approachSkill, approachSkillTarget) = (false, null, null);
        }
        else if (OnTheWay(now)) return;
        else (approachTried, approachNext) = (now, now + PursuitTick);
        // Reached on arrival or when the walk has stalled or lasted a full tick. ExecuteSkill
        // measures again, and if the target is still too far it orders a walk to its present
        // position.
        ExecuteSkill(skill, target);
    }

    /// <summary>Nothing to do yet: he is walking, or has just been told to.</summary>
    private bool OnTheWay(double now) =>
        now < approachNext && (scene!.Mover is { IsMoving: true } or { IsSearching: true } || now - approachTried <= RetryPause);

    /// <returns>False when none was waiting.</returns>
    private bool RunQueuedSkill()
    {
        if (queuedSkill is not { } skill) return false;
        var target = queuedSkillTarget;
        (queuedSkill, queuedSkillTarget) = (null, null);
        // The queue is emptied beforehand, so a skill that is refused here isn't tried again by
        // the next call.
        ExecuteSkill(skill, target);
        return true;
    }
}
