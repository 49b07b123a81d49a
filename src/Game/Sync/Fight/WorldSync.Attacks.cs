using VQ.Net;

namespace VQ.Game;

// The hero's attacks and casts. So far only the places where the rest of the world meets them.
public sealed partial class WorldSync
{
    private NetActor? autoTarget;
    private int comboNum;
    private bool inSkill, awaitingAnswer, nextQueued, approaching;
    private SkillInfo? queuedSkill, approachSkill, preCastSkill;
    private NetActor? queuedSkillTarget, approachSkillTarget, preCastTarget;

    /// <summary>The way that the hero takes when his motion has ended.</summary>
    private Vector3[]? pendingMove;

    public static bool AutoAttackMode { get; private set; } = true;

    public bool AutoAttacking => autoTarget != null;

    public bool HeroInSkill => inSkill || preCastSkill != null;

    /// <summary>He can't fight: stunned, held, or busy with a seal.</summary>
    public bool HeroCannotAct => HeroCannotMove;

    /// <summary>Forgets whom the hero fights; a skill that he walks up for stays.</summary>
    private void DropAttackTarget()
    {
        autoTarget = null;
        nextQueued = false;
        if (approachSkill == null) approaching = false;
    }

    /// <summary>Forgets the skills that he was going to use.</summary>
    private void CancelSkillIntent()
    {
        (queuedSkill, queuedSkillTarget) = (null, null);
        (approachSkill, approachSkillTarget) = (null, null);
    }

    public void StartAttack(NetActor? a) { }

    public void AttackPlayer(NetActor? a) { }

    public bool Attackable(NetActor a) => a.IsMonster || CanAttackPlayer(a);

    private void SkillProcess() { }

    private void AttackProcess(double now) { }

    private void HandleSkillRefused(SkillError code) { }
}
