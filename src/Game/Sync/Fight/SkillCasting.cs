using VQ.Game.Effects;
using VQ.Net;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>Uses a skill: chooses the target, walks into reach, shows the start motion, and sends the request.</summary>
internal sealed class SkillCasting(Visit visit)
{
    private const int NoTarget = 400, WrongWeapon = 2607, WrongSide = 1144, OnlyOneSide = 890, OnlyOtherSide = 892;     // messages
    private const int StageOneSide = 0x80, StageOtherSide = 0x40;
    private const int QuickStartIcon = 133;         // buff under which skills begin without their start motion

    private IntendedSkill? preCast;
    private double preCastEnds;                      // real time

    /// <summary>The start motion of a skill is shown; the request is sent when it ends.</summary>
    public bool PreCasting => preCast != null;

    /// <summary>The skill or blow in use, 0 for none.</summary>
    public int SkillId => preCast?.Skill.Index ?? (Combat.Request.Running ? Combat.Request.SkillIdx : 0);

    private HeroCombat Combat => visit.Combat;

    private static string WeaponText => WorldSync.Msg(WrongWeapon, Txt.SkillWeapon);

    private static string HiddenText => WorldSync.Msg(HeroFigure.HiddenMessage, Txt.SkillHidden);

    private int Stage => visit.Session.Hero?.ChrTotalInfo.Stage ?? 0;

    /// <param name="fromWindow">Whether the player has pressed a button of the skill itself. A quick slot or a helper passes false.</param>
    public CastOutcome Use(int skillIdx, bool fromWindow)
    {
        visit.Sync.LastSkillRefusal = "";
        if (SkillDb.Get(skillIdx) is not { } s) return CastOutcome.Ignored;
        if (visit.Life.Dead || visit.Talk.InDeal)
        {
            visit.Sync.Blocks.RefuseIfBlocked(HeroActions.Strike);
            return CastOutcome.Ignored;
        }
        if (visit.Session.Hero is not { ChrTotalInfo.bVisible: true }) return CastOutcome.Ignored;
        if (!visit.Rest.StandUp()) return CastOutcome.Refused;
        // The same skill again is the second half of a double click.
        var startsAnother = preCast is { } starting && starting.Skill.Index != skillIdx;
        if (fromWindow)
        {
            if (visit.Game.Skills.LevelOf(skillIdx) == 0) return CastOutcome.Ignored;
            if (ForbiddenWhileHidden(s)) return RefuseHidden();
            if (!Combat.Combo.Paused && !startsAnother && !CheckOrBreakCombo(s, out var why)) return Refuse(why);
        }
        NetActor? target = null;
        if (!SkillReach.AimsAtHero(s))
        {
            target = ChooseTarget(s);
            if (target == null)
            {
                visit.Sync.SkillLocalRefusals++;
                ShowRefusal(WorldSync.Msg(NoTarget, Txt.SkillNoTarget), fading: true);
                return CastOutcome.Refused;
            }
            if (!target.Living) return CastOutcome.Ignored;
            if (fromWindow && target.IsMonster && WorldSync.AutoAttackMode) Combat.SetTarget(target);
            else if (!fromWindow && s.IsJobSkill) Combat.DropTarget();
        }
        if (!fromWindow && ForbiddenWhileHidden(s)) return RefuseHidden();
        // While the hero walks up to the target, a stick that is still pushed would lead them away again.
        var walksUp = target != null && !Combat.Approach.Reaches(target, visit.Reach.Of(s));
        if (walksUp && visit.Hunt.Settings == null) visit.Sync.Stick.Overrule(toFight: true);
        if (!Combat.Request.Running && !Combat.Combo.Paused && !startsAnother) return Execute(new(s, target));
        Combat.Queue(new IntendedSkill(s, target));
        visit.Sync.SkillQueued++;
        return CastOutcome.Queued;
    }

    /// <summary>Uses a skill now. Called when nothing else keeps the hero busy.</summary>
    public CastOutcome Execute(IntendedSkill intended)
    {
        var (s, target) = intended;
        if (!CheckOrBreakCombo(s, out var why)) return Refuse(why);
        if (!CanBeAimed(intended)) return CastOutcome.Ignored;
        if (!s.FitsWeapon(visit.Hero.Weapon))
        {
            Say(WeaponText);
            if (visit.Selection.Selected is { IsMonster: true, Living: true } monster) Combat.StartAttack(monster);
            return CastOutcome.Refused;
        }
        if (SideText(s) is { } side) return Refuse(side);

        if (target != null && !Combat.Approach.Reaches(target, visit.Reach.Of(s)))
        {
            visit.Sync.SkillApproaches++;
            Combat.Combo.Break();
            Combat.Approach.Begin(target, s.Range, s);
            return CastOutcome.Approaching;
        }
        Combat.StopAndFace(target);
        return SkillRules.NeedsStartMotion(s, Stage, visit.Buffs.Has(QuickStartIcon)) ? StartPreCast(intended) : Cast(intended);
    }

    public void Step()
    {
        if (preCast is not { } intended || Clock.Real < preCastEnds) return;
        preCast = null;
        Cast(intended);
    }

    public void Abort() => preCast = null;

    /// <summary>What the player would be told if the hero used this skill now, whatever its target; null for nothing.</summary>
    public string? WhyRefused(SkillInfo s)
    {
        if (ForbiddenWhileHidden(s)) return HiddenText;
        visit.Checks.Allow(s, visit.Game.Skills.LevelOf(s.Index), out var why);
        return why ?? (s.FitsWeapon(visit.Hero.Weapon) ? SideText(s) : WeaponText);
    }

    /// <summary>Tells the player that the client itself refuses a skill.</summary>
    public void Say(string text)
    {
        visit.Sync.SkillLocalRefusals++;
        ShowRefusal(text);
    }

    /// <summary>Shows the player why a skill was refused.</summary>
    /// <param name="fading">Whether to show it in the middle of the screen, where it fades, instead of as a system message.</param>
    public void ShowRefusal(string text, bool fading = false)
    {
        visit.Sync.LastSkillRefusal = text;
        if (fading) LegacyFade.Add(text);
        else if (text != "") visit.Hud?.AddSystemMessage(text);
    }

    /// <summary>
    /// The selected actor. If an attack can't strike that one, because it is a friend, say, the nearest monster in reach is selected. A
    /// skill that helps needs a target that the player has chosen; one that only weakens may also hit an attacker that was selected
    /// automatically.
    /// </summary>
    private NetActor? ChooseTarget(SkillInfo s)
    {
        if (visit.Selection.ChosenByBlow && !s.HasAttack && !SkillRules.Weakens(s)) return null;
        var selected = visit.Selection.Selected;
        if (!s.HasAttack || selected is { Living: true } && Combat.Attackable(selected)) return selected;
        var near = visit.Reach.NearestMonster(s);
        if (near != null) visit.Selection.Select(near);
        return near;
    }

    /// <param name="why">Null for a refusal without a message.</param>
    private bool CheckOrBreakCombo(SkillInfo s, out string? why)
    {
        why = null;
        var level = visit.Game.Skills.LevelOf(s.Index);
        if (level != 0 && visit.Checks.Allow(s, level, out why)) return true;
        Combat.Combo.Break();
        return false;
    }

    private bool CanBeAimed(IntendedSkill intended) => SkillReach.AimsAtHero(intended.Skill)
        || intended.Target is { Living: true, Kind: not WorldObjectKind.Npc } target
        && Combat.Present(target) && (!intended.Skill.HasAttack || Combat.Attackable(target));

    /// <summary>Whether the hero is hidden and can't use this skill: only skills for special states are allowed then.</summary>
    private bool ForbiddenWhileHidden(SkillInfo s) => visit.Hero.Hidden && s.SpecialState == 0;

    /// <summary>Some skills belong to one of the two paths that a hero can take: the refusal for a wrong one, else null.</summary>
    private string? SideText(SkillInfo s)
    {
        var side = SkillDb.StageSide(s.Index) switch
        {
            2 when (Stage & StageOtherSide) != 0 => OnlyOtherSide,
            1 when (Stage & StageOneSide) != 0 => OnlyOneSide,
            _ => 0,
        };
        return side == 0 ? null : ItemDb.Printf(WorldSync.Msg(WrongSide, "%s"), ItemDb.Msg(side));
    }

    private CastOutcome RefuseHidden() => Refuse(HiddenText);

    private CastOutcome Refuse(string? why)
    {
        if (why == null) return CastOutcome.Ignored;
        Say(why);
        return CastOutcome.Refused;
    }

    /// <summary>Begins the skill's start motion, which other players see too.</summary>
    private CastOutcome StartPreCast(IntendedSkill intended)
    {
        var s = intended.Skill;
        SkillFxHook.Fire("start", s.EffectStart, visit.Session.HeroId);
        if (visit.Hero.Avatar is { } hero)
            visit.Effects.PlayVisuals(s.EffectStart, new(hero, intended.Target?.Actor ?? hero, hero.Root.WorldPosition));
        visit.Game.Skills.StartEffect(s.Index);
        preCast = intended;
        preCastEnds = Clock.Real + s.EffectStartTime / 1000.0;
        visit.Sync.SkillPreCasts++;
        return CastOutcome.PreCast;
    }

    private CastOutcome Cast(IntendedSkill intended)
    {
        var s = intended.Skill;
        if (!CheckOrBreakCombo(s, out _) || !CanBeAimed(intended)) return CastOutcome.Ignored;
        Send(s, intended.Target);
        visit.Sync.SkillCasts++;
        SkillFxHook.Fire("use", s.EffectUse, visit.Session.HeroId);
        if (visit.Hero.Avatar is { Loaded: true } hero && SkillDb.Fx(s.EffectUse) is { Motion: not 0 } fx) hero.Attack(fx.Motion, speed: 1);
        Combat.Combo.Break();
        Combat.OnSent(s.Index, s.SatMale);
        return CastOutcome.Sent;
    }

    private void Send(SkillInfo s, NetActor? target)
    {
        visit.Sync.LastCastAtPosition = s.TargetRange != 0;
        if (s.TargetRange == 0)
        {
            visit.Sync.LastCastTargets = 1;
            visit.Game.UseSkill((ushort)s.Index, target?.Id ?? visit.Session.HeroId, visit.Hero.AngleDeg);
            return;
        }
        visit.Reach.Circle(s, target, out var aim, out var pivot, out var radius);
        var targets = visit.Reach.TargetsWithin(pivot, radius, onlyPrey: s.HasAttack && visit.Hunt.Settings != null);
        visit.Sync.LastCastTargets = targets.Length;
        visit.Game.UseSkillAt((ushort)s.Index, OnWire(aim), visit.Hero.AngleDeg, targets);
    }
}
