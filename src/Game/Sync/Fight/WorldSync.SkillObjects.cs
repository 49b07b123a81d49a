/*
 * Follows each skill object from the server's start message to its end. HandleSkillStarted
 * registers it, shows its effects, lets the user strike and queues the hits for the moment the
 * motion lands them. Ticks of a lasting skill find their operator through skillObjs and hit at
 * once. HandleSkillEnded removes the object, and with it the buffs it gave the hero.
 */
using VQ.Actors;
using VQ.Game.Effects;
using VQ.Net;
using VQ.World;

namespace VQ.Game.Sync;

// The server begins a skill or a plain blow: who used it is seen to do so, and it is worked out when each hit lands.
public sealed partial class WorldSync
{
    private const double BlowDelay = 0.35;      // seconds from a monster's blow to its hit

    /// <summary>
    /// By the server's object id. ManaNeed also sums HeroManaRate over these, so an entry left
    /// behind would go on changing the cost of skills.
    /// </summary>
    private readonly Dictionary<uint, SkillObj> skillObjs = [];

    public int SkillAddsOwn { get; private set; }

    public int SkillAddsOther { get; private set; }

    // Of the hero's last skill.
    public int LastOwnAddTargets { get; private set; }

    /// <summary>
    /// Counts targets with damage other than 0, so it can be lower than LastOwnAddTargets.
    /// </summary>
    public int LastOwnAddHits { get; private set; }

    public long LastOwnAddDamage { get; private set; }

    public int SkillTicks { get; private set; }

    public int SkillObjectsRemoved { get; private set; }

    /// <summary>Skills that are running.</summary>
    public int SkillObjectCount => skillObjs.Count;

    private void HandleSkillStarted(MSG_SKILLOBJECT_ADD msg, List<TargetEntry> targets)
    {
        if (!Ready) return;
        var (info, now) = (msg.SkillObjectInfo, Clock.Time);
        RegisterSkillObject(info, targets);
        ShowSkillEffects(info, targets, msg.bCreate);

        var own = info.Operator == session!.HeroId;
        // Keys are used only for a newly created skill of the hero or another player; a monster's
        // damage lands in one piece.
        var other = own ? null : Find(info.Operator);
        // What his motion shows in several strokes also lands in several.
        var keys = msg.bCreate && (own || other?.Player != null) ? DamageKeys(info.SkillIdx) : null;
        // The hero's strokes are timed from his request, as his motion has been running since
        // then; for others the motion starts now.
        var begun = own && castSkillIdx == info.SkillIdx ? skillSentTime : now;
        // Called even when keys make the delay unused, since these methods also start the rest,
        // count and play the motion.
        var delay = own ? BeginOwnSkill(info, targets, msg.bCreate) : BeginOtherSkill(info, other);
        // With keys the hits count from begun. Without them they land after the delay, or at once
        // when the object wasn't just created.
        QueueHits(targets, info.Operator, keys != null ? begun : msg.bCreate ? now + delay : now, keys);
    }

    /// <returns>Seconds until it hits.</returns>
    private double BeginOwnSkill(SKILLOBJECT_INFO info, List<TargetEntry> targets, bool created)
    {
        if (created)
        {
            awaitingAnswer = false;
            // DelayTime is in milliseconds and the rest runs on unscaled time, which SkillStateOk
            // and CooldownFraction read too.
            if (SkillDb.Get(info.SkillIdx) is { DelayTime: > 0 } skill) skillCool[info.SkillIdx] = (Clock.Unscaled, Clock.Unscaled + skill.DelayTime / 1000.0);
        }
        rangePenalty = 0;
        SkillAddsOwn++;
        (LastOwnAddTargets, LastOwnAddHits, LastOwnAddDamage) = (targets.Count, 0, 0);
        foreach (var entry in targets)
        {
            if (entry.RealDamage == 0) continue;
            LastOwnAddHits++;
            LastOwnAddDamage += entry.RealDamage;
        }
        // The motion began when the request went out.
        return Math.Max(0, ComboRules.HitDelaySeconds(info.SkillIdx) - (Clock.Time - skillSentTime));
    }

    /// <returns>Seconds until it hits.</returns>
    private double BeginOtherSkill(SKILLOBJECT_INFO info, NetActor? a)
    {
        SkillAddsOther++;
        // Somebody unknown or already fallen makes no motion, but his hits still need a delay. One
        // who only has DieFlag set still strikes.
        if (a is not { Dead: false }) return BlowDelay;
        if (a.Moving) StopActor(a);     // before the blow, which standing would break off
        if (a.IsMonster)
        {
            // A skill aimed at the ground gives no position here, so the monster keeps the way it
            // faces.
            if (TargetPosition(info.MainTarget, out var aim)) Face(a, aim);
            // The lowest bit chooses between two attacks: skill 6 gives 0, skill 7 gives 1.
            a.Monster?.Attack(info.SkillIdx & 1);
        }
        if (a.Player is not { } player) return BlowDelay;
        a.Rotating = false;
        Look(a, DirIndex.ToDegrees(info.Direction));
        if (player.Loaded) player.Attack(MotionOf(info.SkillIdx), speed: 1);
        return ComboRules.HitDelaySeconds(info.SkillIdx);
    }

    /// <summary>
    /// The motion named by the skill's effect comes first; 0 or no effect falls back to the combo
    /// rules.
    /// </summary>
    private static int MotionOf(int skill) => SkillDb.Fx(SkillDb.Get(skill)?.EffectUse) is { Motion: not 0 } fx ? fx.Motion : ComboRules.AttackMotion(skill);

    private void RegisterSkillObject(SKILLOBJECT_INFO info, List<TargetEntry> targets)
    {
        // Stored before the skill is looked up, so that ticks find the operator even if SkillDb
        // doesn't know the skill.
        var running = skillObjs[info.SkillObjectIdx] = new(info.SkillObjectIdx, info.Operator, info.SkillIdx, info.SkillLevel);
        if (SkillDb.Get(info.SkillIdx) is not { } skill) return;
        if (skill.Duration > 0) SkillFxHook.Fire("object", skill.EffectObject, running.Id);
        foreach (var entry in targets)
        {
            // Buffs and mana rates are kept for the hero alone; other targets need nothing here.
            if (entry.TargetID != session!.HeroId) continue;
            running.HeroKind |= entry.TargetKind;
            if (info.Operator == session.HeroId || session.Find(info.Operator)?.Kind == WorldObjectKind.Player) running.HeroManaRate = SkillDb.OptionManaRate(info.Option);
            var icons = SkillRules.BuffIcons(skill, Math.Max(1, running.Level), entry.TargetKind);
            // Filed under the object's id, by which HandleSkillEnded takes the buffs away again.
            foreach (var icon in icons) AddBuff(icon, skill.Index, running.Id, skill.LastsMs(running.Level) / 1000f);
            if (icons.Count > 0) SkillFxHook.Fire("maintain", skill.EffectMaintain, session.HeroId);
        }
    }

    private void ShowSkillEffects(SKILLOBJECT_INFO info, List<TargetEntry> targets, bool created)
    {
        if (SkillDb.Get(info.SkillIdx) is not { } skill || EffectActor(info.Operator) is not { } caster) return;
        var onGround = info.MainTarget.MainTargetKind == MAINTARGET.KIND_POS;
        var target = onGround ? null : EffectActor(info.MainTarget.dwMainTargetID);
        // A ground skill plays at the chosen spot, any other at its target, or at the caster when
        // the target has no actor.
        var cast = new FxCast(caster, target, onGround ? Cm.ToScene(Ground(OnMap(info.MainTarget.cpTargetPos))) : (target ?? caster).Root.WorldPosition);
        if (created)
        {
            PlayVisuals(skill.CastVisualScript, cast, targets, soundScript: skill.EffectUse);
            if (CastSound(info.Operator, caster, skill) is { } cry) MapMusic.CombatSound(cry, caster.Root.WorldPosition, monsterDeath: false);
        }
        if (skill.Duration <= 0) return;
        PlayVisuals(skill.EffectObject, cast, lasting: info.SkillObjectIdx);
        PlayVisuals(skill.EffectMaintain, cast, targets, info.SkillObjectIdx);
    }

    /// <summary>
    /// A monster cries only if the skill's effect brings no sounds of its own.
    /// </summary>
    private string? CastSound(uint id, ActorBase caster, SkillInfo skill) =>
        caster is PlayerAvatar player ? player.Woman ? "femaleCast" : "maleCast"
        : Find(id) is { IsMonster: true } && SkillDb.Fx(skill.EffectUse) is not { Sounds.Length: > 0 } ? "monsterAttack"
        : null;

    /// <summary>When the shares of a skill's damage land; null when all of it lands at once.</summary>
    private static int[][]? DamageKeys(int skill) => SkillDb.Fx(SkillDb.Get(skill)?.EffectUse) is { Damage.Length: > 0 } fx ? fx.Damage : null;

    private bool TargetPosition(MAINTARGET target, out Vector3 cm)
    {
        cm = default;
        if (target.MainTargetKind == MAINTARGET.KIND_POS) return false;
        if (target.dwMainTargetID == session!.HeroId) cm = HeroPositionCm;
        else if (Find(target.dwMainTargetID) is { } a) cm = a.Pos;
        else return false;
        return true;
    }

    /// <summary>A skill that lasts does its work once more.</summary>
    private void HandleSkillTick(MSG_SKILL_SINGLE_RESULT msg, List<TargetEntry> targets)
    {
        if (!Ready) return;
        SkillTicks++;
        // If the object isn't registered, the hits are queued with operator 0.
        QueueHits(targets, skillObjs.GetValueOrDefault(msg.SkillObjectID)?.Operator ?? 0, Clock.Time, null);
    }

    private void HandleSkillEnded(uint id)
    {
        if (!Ready) return;
        SkillObjectsRemoved++;
        skillObjs.Remove(id);
        RemoveBuffsOf(id);
    }
}
