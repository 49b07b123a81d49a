/*
 * Answers a client's request to use a skill, either with a refusal or by building one SkillUse
 * that is told to the clients and applied. The start request first goes through Objection, which
 * changes nothing, and then to Use, which spends the mana, picks the targets and rolls misses and
 * criticals. Both go by OnSelf, MayStrike and ManaNeed, so a change to these rules alters the
 * check and the deed together. Use relies on Objection having passed and doesn't check level, mana
 * or range again.
 */
using System.Numerics;
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>
/// Handles attacks and skills. Clients only name the target; the server decides who is hit and how hard. Every request must be
/// answered, because the hero cannot move until then.
/// </summary>
public sealed class SkillDesk(World world)
{
    private const float Leeway = 300; // cm; both sides have moved since the client looked
    private const long Haste = 300; // ms by which a client's clock may run ahead
    private const int MostTargets = 30;
    /// <summary>
    /// Chances are fractions of 1. Critical multiplies the strike before shield and defence are
    /// taken off.
    /// </summary>
    private const float MissChance = 0.05f, CriticalChance = 0.08f, Critical = 1.5f;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_SKILL_START_SYN>(MP.SKILL, P.MP_SKILL_START_SYN, (hero, request) =>
        {
            var skill = world.GameData.Skill(request.SkillIdx);
            // An object that isn't a Fighter becomes null here, just as an unknown id does, and
            // Objection then refuses it unless the skill is on the hero himself.
            var target = request.MainTarget.MainTargetKind == MAINTARGET.KIND_OBJECTID
                ? hero.Place!.Find(request.MainTarget.dwMainTargetID) as Fighter
                : null;
            if (Objection(hero, skill, request.MainTarget, target) is { } why)
                hero.Send(MP.SKILL, P.MP_SKILL_START_NACK, new MSG_BYTE { dwObjectID = hero.Id, bData = (byte)why });
            else Use(hero, skill!, request, target);
        });
        routes.On<MSG_DWORD2>(MP.SKILL, P.MP_SKILL_STARTEFFECT, (hero, request) =>
            hero.TellWitnesses(MP.SKILL, P.MP_SKILL_STARTEFFECT,
                new MSG_DWORD2 { dwObjectID = hero.Id, dwData1 = hero.Id, dwData2 = request.dwData2 }));
    }

    /// <summary>
    /// Returns null when nothing stands against the use.
    /// </summary>
    private SkillError? Objection(Hero hero, SkillInfo? skill, MAINTARGET aim, Fighter? target)
    {
        if (skill == null) return SkillError.SkillInfoMissing;
        var level = hero.LevelOf(skill);
        if (level == 0) return SkillError.SkillLevelZero;
        // Readiness is asked for a moment 300 ms ahead, so a request that comes slightly early
        // still passes. The combo check below gets the plain time.
        if (hero.Dead || hero.Level < skill.RestrictLevel || hero.Mana < ManaNeed(hero, skill, level)
            || !hero.IsReady(skill, world.Now + Haste))
            return SkillError.StateCannotUseSkill;
        if (!hero.HasTimeFor(skill, world.Now)) return SkillError.ComboTest;
        if (OnSelf(skill)) return null;

        var onGround = aim.MainTargetKind == MAINTARGET.KIND_POS;
        // Without a spot on the ground there must be a living, visible target. MayStrike is asked
        // for attacks alone, so a helping skill may go to a hero whom the rules protect.
        if (!onGround && (target == null || target.Dead || target.IsInvisible || skill.HasAttack && !MayStrike(hero, target)))
            return SkillError.NoTarget;
        // Distance counts to the target's edge. With Range 500 and a radius of 50, a target whose
        // centre is 850 cm away is still in reach: 850 - 50 = 500 + 300.
        var (at, radius) = onGround ? (aim.cpTargetPos.ToPoint(), 0) : (target!.Walk.At(world.Now), target.Radius);
        return Vector2.Distance(hero.Walk.At(world.Now), at) - radius > skill.Range + Leeway ? SkillError.OutOfRange : null;
    }

    private void Use(Hero hero, SkillInfo skill, MSG_SKILL_START_SYN request, Fighter? target)
    {
        var now = world.Now;
        hero.EndArrival();
        var level = hero.LevelOf(skill);
        hero.Start(skill, ManaNeed(hero, skill, level), now);
        if (hero.AtPeace && skill.HasAttack) hero.TakeStance(peace: false);

        var aim = request.MainTarget;
        if (OnSelf(skill)) (aim, target) = (new(hero.Id), hero); // whatever target the request names
        var skillUse = new SkillUse(hero, request.SkillIdx, (byte)level) { Aim = aim, Direction = request.SkillDir };
        // A helping skill has exactly one target, the hero himself if he aimed at the ground. An
        // attack may find nobody; the use is told all the same.
        Fighter[] targets = skill.HasAttack ? Struck(hero, skill, aim, target, now) : [target ?? hero];
        var reached = new List<Fighter>();
        foreach (var struck in targets)
        {
            if (skill.HasAttack && world.Chance.Hits(MissChance + struck.Dodging))
            {
                skillUse.AddMiss(struck);
                continue;
            }
            // Those who were missed don't get here, so no lasting skill is put on them.
            reached.Add(struck);
            if (!skill.HasAttack) skillUse.AddHealing(struck, (uint)skill.V(SkillCode.Life, level));
            else
            {
                // The boost is in percent: a boost of 5 makes the chance 0.08 + 0.05 = 0.13.
                var critical = world.Chance.Hits(CriticalChance + hero.Powers.Boost(FormationBonus.Critical) / 100f);
                skillUse.AddHit(struck, hero.Strike(skill, level) * (critical ? Critical : 1), critical);
            }
        }
        var stays = skill.Duration > 0;
        skillUse.Apply(now, stays);
        world.Events.OnSkillUsed(hero, skill);
        if (!stays) return;
        // Apply may have killed some of them, so this must come after it. If nobody is left to
        // carry the skill, its end is told at once, because Apply leaves that out for a skill that
        // stays.
        reached.RemoveAll(struck => struck.Dead);
        foreach (var struck in reached) struck.AddLastingSkill(new(skillUse.Id, skill, level, hero, struck, now));
        if (reached.Count == 0) skillUse.End();
    }

    private static Fighter[] Struck(Hero hero, SkillInfo skill, MAINTARGET aim, Fighter? target, long now)
    {
        // Without an area, a blow at the ground or at the hero himself strikes nobody.
        if (skill.TargetRange == 0) return target == null || target == hero ? [] : [target];
        // The area lies around the hero, else around the target, else around the spot on the
        // ground.
        var middle = skill.Pivot == 1 || OnSelf(skill) ? hero.Walk.At(now) : target?.Walk.At(now) ?? aim.cpTargetPos.ToPoint();
        // The limit takes the first 30 in the order of the map's list, not the nearest.
        return [.. hero.Place!.All<Fighter>().Where(m => !m.Dead && MayStrike(hero, m)
            && Vector2.Distance(middle, m.Walk.At(now)) - m.Radius <= skill.TargetRange).Take(MostTargets)];
    }

    private static bool MayStrike(Hero hero, Fighter target) =>
        target is CastleGate && BattleSide.Of(hero) == SiegeWarSession.Attackers
        || target is Monster
        || target is Hero other && hero.World.AttackRules.Judge(hero, other) is Verdict.AllowedInContest or Verdict.Allowed;

    private static bool OnSelf(SkillInfo skill) => skill.TargetKind == 1;

    private static uint ManaNeed(Hero hero, SkillInfo skill, int level) =>
        (uint)SkillRules.ManaNeed(skill, level, spend: 0, SpiritDesk.IsOn(hero) ? hero.Character.Stage : -1, optionRate: 0);
}
