/*
 * Takes a skill from the wish to use it to the request that is sent to the server. ExecuteSkill
 * checks the skill, its target, the weapon and the reach, then walks the hero closer, begins a
 * start motion or casts at once. SkillProcess must be called repeatedly, because it turns a
 * finished start motion into RealCast, which checks again, sends and opens the request through
 * BeginRequest. HandleSkillRefused closes that request when the server says no. Combo, request and
 * approach state is shared with the plain blows.
 */
using VQ.Actors;
using VQ.Game.Effects;
using VQ.Net;

namespace VQ.Game.Sync;

// A skill that may be used now: the way into its reach, its start, and the request.
public sealed partial class WorldSync
{
    private const int MaxCastTargets = 300;
    private const int WrongWeapon = 2607, WrongSide = 1144, OnlyOneSide = 890, OnlyOtherSide = 892;      // messages
    private const int StageOneSide = 0x80, StageOtherSide = 0x40;
    private const int QuickStartIcon = 133;         // buff under which skills begin without their start motion
    private const float RefusedReach = 60, LongestPenalty = 200;     // cm
    private const double RefusedPause = 0.3;        // seconds

    private SkillInfo? preCastSkill;
    private NetActor? preCastTarget;
    private double preCastUntil;                    // real time

    public int SkillCasts { get; private set; }

    public int SkillPreCasts { get; private set; }

    public int SkillsRefused { get; private set; }

    public int SkillNacks { get; private set; }

    public int LastNackCode { get; private set; } = -1;

    /// <summary>
    /// Number of ids sent with the last cast, the hero's own included; it doesn't tell how many
    /// were hit.
    /// </summary>
    public int LastCastTargets { get; private set; }

    public bool LastCastAtPosition { get; private set; }

    public bool HeroPreCasting => preCastSkill != null;

    /// <summary>What the hero is doing, 0 for nothing.</summary>
    public int CastingSkillId => preCastSkill?.Index ?? (inSkill ? castSkillIdx : 0);

    /// <param name="target">Doesn't count for a skill that is aimed at the hero.</param>
    private CastOutcome ExecuteSkill(SkillInfo s, NetActor? target)
    {
        var level = game!.Skills.LevelOf(s.Index);
        if (level == 0) return CastOutcome.Ignored;
        if (!SkillStateOk(s, level, out var why))
        {
            comboNum = 0;
            return Refuse(why);
        }
        // Null from here on means a skill aimed at the hero; a target passed along with such a
        // skill is dropped.
        var aimed = AimsAtHero(s) ? null : target;
        if (!AimsAtHero(s) && !CanBeAimedAt(s, aimed)) return CastOutcome.Ignored;
        // WeaponKind 0 goes with every weapon, and bare hands count as Gwun.
        if (s.WeaponKind != 0 && s.WeaponKind != (HeroWeaponType is WeaponType.Without ? WeaponType.Gwun : HeroWeaponType))
        {
            SkillSay(Msg(WrongWeapon, Txt.SkillWeapon));
            // The key press isn't lost: with a living monster selected, the hero strikes it
            // plainly instead.
            if (selected is { IsMonster: true, Living: true }) StartAttack(selected);
            return CastOutcome.Refused;
        }
        if (WrongSideMessage(s) is > 0 and var side) return Refuse(ItemDb.Printf(Msg(WrongSide, "%s"), ItemDb.Msg(side)));

        // Measured to the edge of the body. With range 400, nothing added, a penalty of 60 and a
        // radius of 50, centres may be 390 apart; the walk that follows aims for 290.
        if (aimed != null && FlatDistance(HeroPositionCm, aimed.Pos) - aimed.RadiusCm > MathF.Max(0, SkillAddRange(s) + s.Range - rangePenalty))
        {
            SkillApproaches++;
            Approach(aimed, s.Range, s);
            return CastOutcome.Approaching;
        }
        (approachSkill, approachSkillTarget) = (null, null);
        // Turns the hero before anything is sent, since the request carries HeroAngleDeg.
        if (aimed != null) StandBefore(aimed);
        else
        {
            HeroMoveStop();
            (pendingMove, approaching) = (null, false);
        }
        return SkillRules.NeedsStartMotion(s, session!.Hero?.ChrTotalInfo.Stage ?? 0, HasBuffIcon(QuickStartIcon)) ? BeginCast(s, aimed) : RealCast(s, aimed);
    }

    private static bool AimsAtHero(SkillInfo s) => s.TargetKind == 1;

    /// <summary>
    /// Present rejects an actor whose id has since gone to another object. Only skills with an
    /// attack need an attackable target, so others may be used on players who can't be fought.
    /// </summary>
    private bool CanBeAimedAt(SkillInfo s, NetActor? target) =>
        target is { Living: true, Kind: not WorldObjectKind.Npc } && Present(target) && (!s.HasAttack || Attackable(target));

    /// <summary>Some arts belong to one of the two ways that a hero may have taken; 0 when he may use this one.</summary>
    private int WrongSideMessage(SkillInfo s) => (session!.Hero?.ChrTotalInfo.Stage ?? 0, SkillDb.StageSide(s.Index)) switch
    {
        (var stage, 2) when (stage & StageOtherSide) != 0 => OnlyOtherSide,
        (var stage, 1) when (stage & StageOneSide) != 0 => OnlyOneSide,
        _ => 0,
    };

    /// <summary>The hero gathers himself; everybody sees it.</summary>
    private CastOutcome BeginCast(SkillInfo s, NetActor? target)
    {
        SkillFxHook.Fire("start", s.EffectStart, session!.HeroId);
        if (HeroAvatar is { } hero) PlayVisuals(s.EffectStart, new(hero, target?.Actor ?? hero, hero.Root.WorldPosition));
        game!.Skills.StartEffect(s.Index);
        (preCastSkill, preCastTarget, preCastUntil) = (s, target, Clock.Real + s.EffectStartTime / 1000.0);
        SkillPreCasts++;
        return CastOutcome.PreCast;
    }

    private void SkillProcess()
    {
        // Death ends the start motion at once, without a cast. The wait runs on real time, unlike
        // the request times, which are game time.
        if (preCastSkill is not { } skill || !HeroDead && Clock.Real < preCastUntil) return;
        var target = preCastTarget;
        (preCastSkill, preCastTarget) = (null, null);
        // The pre-cast fields are already cleared, so the skill is cast once and HeroInSkill can't
        // stay true if RealCast ignores it.
        if (!HeroDead) RealCast(skill, target);
    }

    private CastOutcome RealCast(SkillInfo s, NetActor? target)
    {
        // Checked again because the hero's state may have changed during the start motion; this
        // time he gets no message.
        var level = game!.Skills.LevelOf(s.Index);
        if (level == 0 || !SkillStateOk(s, level, out _))
        {
            comboNum = 0;
            return CastOutcome.Ignored;
        }
        // The target may have died or left the map meanwhile.
        if (!AimsAtHero(s) && !CanBeAimedAt(s, target)) return CastOutcome.Ignored;

        var (index, hero) = ((ushort)s.Index, session!.HeroId);
        LastCastAtPosition = s.TargetRange != 0;
        if (LastCastAtPosition)
        {
            // The two positions differ in use: aim goes to the server, pivot is the centre around
            // which targets are collected.
            SkillCircle(s, target, out var aim, out var pivot, out var radius);
            var targets = TargetsWithin(pivot, radius);
            LastCastTargets = targets.Length;
            game.UseSkillAt(index, OnWire(aim), HeroAngleDeg, targets);
        }
        else
        {
            LastCastTargets = 1;
            // Without a target the skill is aimed at the hero, so his own id is sent.
            game.UseSkill(index, target?.Id ?? hero, HeroAngleDeg);
        }
        SkillsSent++;
        SkillCasts++;
        SkillFxHook.Fire("use", s.EffectUse, hero);
        if (HeroAvatar is { Loaded: true } avatar && SkillDb.Fx(s.EffectUse) is { Motion: not 0 } fx) avatar.Attack(fx.Motion, speed: 1);
        comboNum = 0;
        // SatMale serves as the motion's length in ms; below 1 it counts as 500.
        BeginRequest(s.Index, s.SatMale);
        return CastOutcome.Sent;
    }

    /// <summary>Whom a skill may strike: everybody in its circle, the hero last. The server decides who is meant.</summary>
    private uint[] TargetsWithin(Vector3 pivot, float radius)
    {
        var found = new List<uint>();
        foreach (var a in list)
        {
            // Actors are taken in list order, not by distance, and a full list leaves the hero out
            // too.
            if (found.Count == MaxCastTargets) break;
            // A body counts from its edge: radius 200 takes in an actor of radius 50 whose centre
            // is 250 away. The hero is measured from his centre.
            if (a.Living && a.Kind != WorldObjectKind.Npc && FlatDistance(a.Pos, pivot) - a.RadiusCm <= radius) found.Add(a.Id);
        }
        if (found.Count < MaxCastTargets && FlatDistance(HeroPositionCm, pivot) <= radius) found.Add(session!.HeroId);
        return [.. found];
    }

    private void HandleSkillRefused(SkillError code)
    {
        if (!Ready) return;
        LastNackCode = (int)code;
        SkillsRefused++;
        SkillNacks++;
        (queuedSkill, queuedSkillTarget) = (null, null);
        (inSkill, awaitingAnswer, nextQueued, comboNum) = (false, false, false, 0);
        Say(Txt.Skill(code));
        // Repeated refusals shorten the reach by 60, 120, 180 and at last 200 cm, so the hero
        // walks closer each time. TakeOn clears this for a new target.
        if (code == SkillError.OutOfRange) rangePenalty = MathF.Min(LongestPenalty, rangePenalty + RefusedReach);
        // After these three codes he keeps his target and may strike again; any other code ends
        // the fight with it.
        if (code is not (SkillError.ComboTest or SkillError.OutOfRange or SkillError.Evade)) DropAttackTarget();
        // Without this pause, AttackProcess could send the next blow immediately after the
        // refusal.
        delayUntil = Clock.Time + RefusedPause;
    }
}
