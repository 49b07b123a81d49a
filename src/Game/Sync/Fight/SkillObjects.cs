/*
 * Keeps the skills that the server has begun, from OnStarted to OnEnded, and turns its messages
 * into motions, effects, buffs and queued hits. OnStarted registers the object, shows its effects,
 * starts the user's motion and then hands the targets to Hits with the time at which they land.
 * OnTick queues further hits of a running object, and OnEnded drops the object and its buffs.
 * SkillChecks reads the running objects for their mana rates.
 */
using VQ.Actors;
using VQ.Game.Effects;
using VQ.Net;
using VQ.World;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>The skills and blows that the server has started: shows the motions of their users, and schedules their hits.</summary>
internal sealed class SkillObjects(Visit visit)
{
    /// <summary>
    /// Also the delay when the user of a skill is not found or is dead.
    /// </summary>
    private const double BlowDelay = 0.35;      // seconds from a monster's blow to its hit

    private readonly Dictionary<uint, SkillObj> skillObjs = [];

    /// <summary>Skills that are running.</summary>
    public int Count => skillObjs.Count;

    /// <summary>
    /// A live view and not a copy: adding an object while somebody enumerates it makes the
    /// enumeration throw.
    /// </summary>
    public Dictionary<uint, SkillObj>.ValueCollection All => skillObjs.Values;

    public bool Runs(uint id) => skillObjs.ContainsKey(id);

    public void OnStarted(MSG_SKILLOBJECT_ADD msg, List<TargetEntry> targets)
    {
        var info = msg.SkillObjectInfo;
        var now = Clock.Time;
        RegisterSkillObject(info, targets);
        ShowSkillEffects(info, targets, msg.bCreate);

        var own = info.Operator == visit.Session.HeroId;
        var other = own ? null : visit.Actors.Find(info.Operator);
        // The damage of a player's skill lands in several shares when the motion shows several strokes.
        var keys = msg.bCreate && (own || other?.Player != null) ? DamageKeys(info.SkillIdx) : null;
        // The hero's own motion began when the request was sent, so the damage frames count from
        // then. This holds only if the request was for the same skill; otherwise they count from
        // now.
        var begun = own && visit.Combat.Request.SkillIdx == info.SkillIdx ? visit.Combat.Request.SentTime : now;
        // For the hero this is the rest of the hit delay: with a delay of 0.6 s and an answer 0.2
        // s after the request, 0.4 s remain. It doesn't go below 0.
        var delay = own ? BeginOwnSkill(info, targets, msg.bCreate) : BeginOtherSkill(info, other);
        // With keys, Hits needs the beginning of the motion and adds the frames itself. Without
        // keys it gets the finished time, and an object that was not just created hits at once.
        visit.Hits.Queue(targets, info.Operator, keys != null ? begun : msg.bCreate ? now + delay : now, keys);
    }

    /// <returns>Seconds until it hits.</returns>
    private double BeginOwnSkill(SKILLOBJECT_INFO info, List<TargetEntry> targets, bool created)
    {
        // Only a newly created object answers the request and starts the cooldown.
        if (created)
        {
            visit.Combat.Request.OnAnswered();
            visit.Checks.StartCooldown(info.SkillIdx);
        }
        visit.Combat.Approach.ResetReachPenalty();
        visit.Sync.SkillAddsOwn++;
        visit.Sync.LastOwnAddTargets = targets.Count;
        visit.Sync.LastOwnAddHits = 0;
        visit.Sync.LastOwnAddDamage = 0;
        foreach (var entry in targets)
        {
            // Targets without damage, such as those that dodged or were only healed, are not
            // counted as hits.
            if (entry.RealDamage == 0) continue;
            visit.Sync.LastOwnAddHits++;
            visit.Sync.LastOwnAddDamage += entry.RealDamage;
        }
        // The motion began when the request went out.
        return Math.Max(0, ComboRules.HitDelaySeconds(info.SkillIdx) - (Clock.Time - visit.Combat.Request.SentTime));
    }

    /// <returns>Seconds until it hits.</returns>
    private double BeginOtherSkill(SKILLOBJECT_INFO info, NetActor? a)
    {
        visit.Sync.SkillAddsOther++;
        // A missing or dead user shows no motion, but the hits are still queued, after the usual
        // delay.
        if (a is not { Dead: false }) return BlowDelay;
        if (a.Moving) visit.Motion.StopActor(a);     // before the blow, which standing would break off
        if (a.IsMonster)
        {
            if (TargetPosition(info.MainTarget, out var aim)) ActorMotion.Face(a, aim);
            // The lowest bit of the skill number picks one of two attacks: skill 7 gives 1, skill
            // 8 gives 0.
            a.Monster?.Attack(info.SkillIdx & 1);
        }
        if (a.Player is not { } player) return BlowDelay;
        // A turn still under way is ended first, so that the direction from the server stands.
        a.Rotating = false;
        ActorMotion.SetAngle(a, DirIndex.ToDegrees(info.Direction));
        if (player.Loaded) player.Attack(MotionOf(info.SkillIdx), speed: 1);
        return ComboRules.HitDelaySeconds(info.SkillIdx);
    }

    /// <summary>
    /// The motion named by the skill's use effect comes first; if there is none or it is 0,
    /// ComboRules supplies one.
    /// </summary>
    private static int MotionOf(int skill) =>
        SkillDb.Fx(SkillDb.Get(skill)?.EffectUse) is { Motion: not 0 } fx ? fx.Motion : ComboRules.AttackMotion(skill);

    private void RegisterSkillObject(SKILLOBJECT_INFO info, List<TargetEntry> targets)
    {
        var running = new SkillObj(info.SkillObjectIdx, info.Operator, info.SkillIdx, info.SkillLevel);
        // The object is added before the skill is looked up. One with an unknown skill therefore
        // stays registered, without buffs or mana rate, and OnTick can still find its user.
        if (!skillObjs.TryAddBounded(running.Id, running) || SkillDb.Get(info.SkillIdx) is not { } skill) return;
        if (skill.Duration > 0) SkillFxHook.Fire("object", skill.EffectObject, running.Id);
        foreach (var entry in targets)
        {
            // Buffs and the mana rate matter for the hero only, so other targets are passed over.
            if (entry.TargetID != visit.Session.HeroId) continue;
            // The bits are collected, so several entries for the hero add up: 1 and 2 give 3.
            running.HeroKind |= entry.TargetKind;
            if (info.Operator == visit.Session.HeroId || visit.Session.Find(info.Operator)?.Kind == WorldObjectKind.Player)
                running.HeroManaRate = SkillDb.OptionManaRate(info.Option);
            var icons = SkillRules.BuffIcons(skill, Math.Max(1, running.Level), entry.TargetKind);
            // The buff carries the object's id, by which OnEnded removes it again.
            foreach (var icon in icons) visit.Buffs.Add(icon, skill.Index, running.Id, skill.LastsMs(running.Level) / 1000f);
            if (icons.Count > 0) SkillFxHook.Fire("maintain", skill.EffectMaintain, visit.Session.HeroId);
        }
    }

    private void ShowSkillEffects(SKILLOBJECT_INFO info, List<TargetEntry> targets, bool created)
    {
        if (SkillDb.Get(info.SkillIdx) is not { } skill || visit.Effects.ActorOf(info.Operator) is not { } caster) return;
        var onGround = info.MainTarget.MainTargetKind == MAINTARGET.KIND_POS;
        var target = onGround ? null : visit.Effects.ActorOf(info.MainTarget.dwMainTargetID);
        // The place is the ground point for a skill aimed at the map, else the target's position,
        // or the user's own when the target has no figure.
        var cast = new FxCast(caster, target, onGround
            ? Cm.ToScene(visit.Motion.Ground(OnMap(info.MainTarget.cpTargetPos))) : (target ?? caster).Root.WorldPosition);
        if (created)
        {
            visit.Effects.PlayVisuals(skill.CastVisualScript, cast, targets, soundScript: skill.EffectUse);
            if (CastSound(info.Operator, caster, skill) is { } cry)
                MapMusic.CombatSound(cry, caster.Root.WorldPosition, monsterDeath: false);
        }
        // What follows is for lasting skills. It is also played for objects that were not just
        // created, which get no cast effect and no cry.
        if (skill.Duration <= 0) return;
        visit.Effects.PlayVisuals(skill.EffectObject, cast, token: info.SkillObjectIdx);
        visit.Effects.PlayVisuals(skill.EffectMaintain, cast, targets, info.SkillObjectIdx);
    }

    /// <summary>
    /// Players cry out by sex. A monster gets the general sound only if the skill's use effect has
    /// no sounds of its own, so that two don't play together.
    /// </summary>
    private string? CastSound(uint id, ActorBase caster, SkillInfo skill) =>
        caster is PlayerAvatar player ? player.Woman ? "femaleCast" : "maleCast"
        : visit.Actors.Find(id) is { IsMonster: true } && SkillDb.Fx(skill.EffectUse) is not { Sounds.Length: > 0 } ? "monsterAttack"
        : null;

    /// <summary>When the shares of a skill's damage land; null when all of it lands at once.</summary>
    private static int[][]? DamageKeys(int skill) =>
        SkillDb.Fx(SkillDb.Get(skill)?.EffectUse) is { Damage.Length: > 0 } fx ? fx.Damage : null;

    /// <summary>
    /// False for a point on the ground or a target that can't be found; the monster then keeps its
    /// direction.
    /// </summary>
    private bool TargetPosition(MAINTARGET target, out Vector3 cm)
    {
        cm = default;
        if (target.MainTargetKind == MAINTARGET.KIND_POS) return false;
        if (target.dwMainTargetID == visit.Session.HeroId) cm = visit.Hero.PositionCm;
        else if (visit.Actors.Find(target.dwMainTargetID) is { } a) cm = a.Pos;
        else return false;
        return true;
    }

    /// <summary>A lasting skill takes effect once more.</summary>
    public void OnTick(MSG_SKILL_SINGLE_RESULT msg, List<TargetEntry> targets)
    {
        visit.Sync.SkillTicks++;
        // Without keys, a tick's damage is due at the next ApplyDue, while its healing waits for
        // hits still pending on the same target. The attacker is 0 if the object is no longer
        // registered.
        visit.Hits.Queue(targets, skillObjs.GetValueOrDefault(msg.SkillObjectID)?.Operator ?? 0, Clock.Time, null);
    }

    public void OnEnded(uint id)
    {
        visit.Sync.SkillObjectsRemoved++;
        // Hits already queued still land, as they carry their attacker and entry themselves. An id
        // that is not registered does no harm here.
        skillObjs.Remove(id);
        visit.Buffs.RemoveOf(id);
    }
}
