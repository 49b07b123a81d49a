using VQ.Net;

namespace VQ.Game.Sync;

// A skill that the player wants: on whom, now or after what the hero is doing.
public sealed partial class WorldSync
{
    private const int NoTarget = 400;       // message

    /// <summary>Why the last skill was refused, as the player was told; empty when it wasn't.</summary>
    public string LastSkillRefusal { get; private set; } = "";

    public int SkillQueued { get; private set; }

    public int SkillLocalRefusals { get; private set; }

    /// <param name="fromWindow">The player has pressed a button of the skill's; otherwise a quick slot or a helper uses it.</param>
    public CastOutcome UseSkill(int skillIdx, bool fromWindow)
    {
        LastSkillRefusal = "";
        if (!Ready || SkillDb.Get(skillIdx) is not { } s || HeroDead || InDeal || session?.Hero is not { ChrTotalInfo.bVisible: true }) return CastOutcome.Ignored;
        if (ManualRest && !SetManualRest(false)) return CastOutcome.Refused;
        if (fromWindow)
        {
            var level = game!.Skills.LevelOf(skillIdx);
            if (level == 0) return CastOutcome.Ignored;
            if (HiddenFrom(s)) return Refuse(Msg(Hidden, Txt.SkillHidden));
            if (!SkillStateOk(s, level, out var why))
            {
                comboNum = 0;
                return Refuse(why);
            }
        }
        NetActor? target = null;
        if (!AimsAtHero(s))
        {
            if (s.HasAttack && selected is not { Living: true, Kind: not WorldObjectKind.Npc } && MonsterInSkillRange(s) is { } near) Select(near);
            if (selected == null)
            {
                SkillLocalRefusals++;
                LegacyFade.Add(LastSkillRefusal = Msg(NoTarget, Txt.SkillNoTarget));
                return CastOutcome.Refused;
            }
            target = selected;
            if (!target.Living) return CastOutcome.Ignored;
            if (fromWindow && target.IsMonster && AutoAttackMode) TakeOn(target);
            else if (!fromWindow && s.IsJobSkill) DropAttackTarget();
        }
        if (!fromWindow && HiddenFrom(s)) return Refuse(Msg(Hidden, Txt.SkillHidden));
        if (!inSkill) return ExecuteSkill(s, target);
        (queuedSkill, queuedSkillTarget, nextQueued) = (s, target, false);
        SkillQueued++;
        return CastOutcome.Queued;
    }

    /// <summary>The nearest monster that the skill reaches.</summary>
    public NetActor? MonsterInSkillRange(SkillInfo s)
    {
        var (found, best) = ((NetActor?)null, MathF.Max(0, SkillAddRange(s) + s.Range));
        foreach (var a in list)
        {
            if (!a.IsMonster || !a.Living || FlatDistance(a.Pos, HeroPositionCm) - a.RadiusCm is var away && (found == null ? away > best : away >= best)) continue;
            (found, best) = (a, away);
        }
        return found;
    }

    /// <summary>What the hero adds to a skill's reach, in cm.</summary>
    public float SkillAddRange(SkillInfo s) => (s.IsMugong ? 0 : ThrowBonus(s.WeaponKind)) + SkillDb.OptionRange(OptionOf(s));

    /// <summary>The ground that a skill strikes.</summary>
    /// <param name="aim">What the server is told.</param>
    /// <param name="pivot">Its middle.</param>
    /// <param name="radius">In cm.</param>
    public void SkillCircle(SkillInfo s, NetActor? target, out Vector3 aim, out Vector3 pivot, out float radius)
    {
        var hero = HeroPositionCm;
        aim = AimsAtHero(s) ? hero : target?.Pos ?? hero;
        if (!AimsAtHero(s) && FlatDistance(hero, aim) is > 1 and var away && away > s.Range)
            aim = (hero + (aim - hero) * (MathF.Max(0, s.Range - ApproachMargin) / away)) with { Y = 0 };
        (pivot, radius) = (aim, s.TargetRange);
        if (s.Pivot != 1) return;
        pivot = hero;
        radius += (session!.Hero?.HeroTotalInfo.wMinChub ?? 0) / 3 + SkillDb.OptionRange(OptionOf(s));
    }

    /// <summary>Tells the player why not.</summary>
    public void SkillSay(string text)
    {
        LastSkillRefusal = text;
        SkillLocalRefusals++;
        if (text != "") hud?.AddSystemMessage(text);
    }

    /// <param name="why">Null for a refusal that needs no words.</param>
    private CastOutcome Refuse(string? why)
    {
        if (why == null) return CastOutcome.Ignored;
        SkillSay(why);
        return CastOutcome.Refused;
    }

    /// <summary>Hidden by his art, he may only use such arts.</summary>
    private bool HiddenFrom(SkillInfo s) => HeroHidden && s.SpecialState == 0;

    private int OptionOf(SkillInfo s) => game!.Skills.Find(s.Index)?.OptionIndex ?? 0;
}
