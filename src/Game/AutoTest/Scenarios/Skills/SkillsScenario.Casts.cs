/*
 * Plays the casting half of the skill run: refused casts, one cast followed from the walk into
 * range to its cost, a skill that ticks, and two area skills. The steps are coroutines that Play
 * runs in turn, and they need the quick bar filled beforehand, because casts go through bar slots.
 * Most steps note the counters in Sync, act, then wait for or check the change. The first cast
 * leaves its target and mana figures in fields for the cost step, which must follow while the
 * cooldown still runs.
 */
using System.Collections;
using VQ.Game.Sync;

namespace VQ.Game.AutoTests;

// What is refused, what one cast does step by step, and the skills that last or strike many.
internal sealed partial class SkillsScenario
{
    /// <summary>
    /// The first two are weapon types as HeroWeaponType reports them, the third is a bag position,
    /// and the last is a monster kind.
    /// </summary>
    private const int Blade = 3, Sword = 1, BladePosition = 4, SturdyKind = 5;

    /// <summary>
    /// Written by Aim even when Aim returns false, and read later by the walk, the forced request
    /// and the provoked attack.
    /// </summary>
    private uint target;
    /// <summary>
    /// The count of mana spendings shown before the first cast; CostOfCast waits for it to be
    /// exceeded.
    /// </summary>
    private int manaSpendings;
    private uint manaBefore;

    /// <summary>
    /// Slot 0 of the bar, as the skill is first in barSkills; it does nothing useful until FillBar
    /// has run.
    /// </summary>
    private static void UseThrust() => Skills.Quick.UseQuick(SlotOf(Thrust));

    /// <summary>Casts from the bar, and waits for the server to take it.</summary>
    private static IEnumerator CastAccepted(int skill)
    {
        // Taken before the cast, so an ADD that arrives while CastFromBar is still waiting is
        // counted too. The wait asks for exactly one more, so a second ADD would not pass as
        // success.
        var adds = Sync.SkillAddsOwn;
        yield return CastFromBar(SlotOf(skill), $"skill {skill} cast", 12);
        yield return Wait(() => Sync.SkillAddsOwn == adds + 1, 5, $"ADD of skill {skill}");
    }

    /// <summary>Selects the nearest monster, if it stands within these distances, in cm.</summary>
    private bool Aim(out float distance, float least = 0, float most = float.MaxValue)
    {
        // The distance comes back even on failure, so that callers can report it. Selection comes
        // last in the chain: a monster outside the limits is never selected, though it is already
        // stored as the target.
        target = Sync.NearestMonster(out distance);
        return target != 0 && distance >= least && distance <= most && Sync.SelectById(target);
    }

    /// <summary>
    /// Must run before any cast has succeeded, since the weapon check expects a total of zero
    /// casts. It ends with the sword worn and the hero standing, as the first cast needs.
    /// </summary>
    private IEnumerator Refusals()
    {
        Step("refusals with the game's texts: no target (400), no mana (401), wrong weapon (2607 + a basic attack instead)");
        yield return Arrange("gather 5 1500"); // one that strolls by would be taken as the target
        Sync.OnClearTarget();
        var (refusals, sent) = (Sync.SkillLocalRefusals, Sync.SkillsSent);
        // Refused runs first and uses the skill, so the sent counter on the right is read after
        // the attempt.
        Check(Refused(400, "refusal_no_target_text")
            && Sync.SkillsSent == sent, $"no target: expected text 400, got {Sync.LastSkillRefusal}");
        Check(Aim(out _), "no monster in view");
        // The client refuses from its own mana value, so the test waits until the new value has
        // reached the hero.
        Mock("mana 5");
        yield return Wait(() => Hero.Mana == 5, 5, "mana 5");
        Check(Refused(401, "refusal_no_mana_text") && Sync.SkillsSent == sent, $"no mana: expected text 401, got {Sync.LastSkillRefusal}");
        Mock("mana 9999");
        yield return Wait(() => Hero.Mana == Hero.MaxMana, 5, "mana full");

        // Activating this position swaps the worn weapon with the one lying there. The same call
        // further down therefore puts the sword back on.
        Bag.OnItemActivate(BladePosition);
        yield return ItemOp(() => Sync.HeroWeaponType == Blade, "the blade is worn");
        var refused = Refused(2607, "refusal_weapon_text");
        Metric("basic_attack_started_instead", Sync.AutoAttacking);
        // This refusal differs from the two before: the text appears and a basic attack starts as
        // well, while no skill is cast.
        Check(refused && Sync.AutoAttacking && Sync.SkillCasts == 0,
            $"wrong weapon: expected text 2607 and a basic attack, got {Sync.LastSkillRefusal} / auto attack {Sync.AutoAttacking}");
        Metric("local_refusals_with_text", Sync.SkillLocalRefusals - refusals);
        yield return Shot("refusals", after: 0.5f);
        Sync.OnClearTarget();
        Bag.OnItemActivate(BladePosition);
        yield return ItemOp(() => Sync.HeroWeaponType == Sword, "the sword is worn again");
        // A move to the hero's own spot, after the target is cleared, and the wait that follows
        // let him come to rest before distances matter.
        Sync.MoveHeroTo(Sync.HeroPositionCm);
        yield return Wait(() => !Sync.HeroMoving && !Sync.HeroInSkill, 8, "the hero stands");
        yield return Pause(0.5f);
    }

    /// <summary>
    /// Uses the skill and compares the last refusal at once, without waiting a frame, so only a
    /// refusal made locally during the call can match.
    /// </summary>
    private bool Refused(int message, string metric)
    {
        UseThrust();
        Metric(metric, Sync.LastSkillRefusal);
        return Sync.LastSkillRefusal == ItemDb.Msg(message);
    }

    private IEnumerator FirstCast()
    {
        Step("cast skill 101 from 1500 units: the hero walks into range first, pre-cast effect, request, damage, mana, cooldown");
        yield return Arrange("gather 5 1500", "calm 600");
        // With monsters gathered at 1500, the lower limit of 1300 rejects a stray one so near that
        // the walk into range might not be needed.
        var aimed = Aim(out var distance, least: 1300);
        Metric("target_distance_before_cast_cm", distance);
        Check(aimed, $"no monster 1500 units away after .mock gather (nearest {distance})");
        manaSpendings = Sync.ManaSpentShown;
        manaBefore = Hero.Mana;
        // The name effects first holds the starting count and further down becomes the difference,
        // so the later check reads effects of this cast alone.
        var (effects, adds) = (Known.StartEffects, Sync.SkillAddsOwn);
        UseThrust();
        Metric("out_of_range_outcome", Skills.LastCastOutcome);
        Check(Skills.LastCastOutcome == CastOutcome.Approaching,
            $"a cast from {distance} units did not start a walk into range ({Skills.LastCastOutcome})");
        yield return Shot("approach", after: 0.6f);

        // The second condition covers a pre-cast phase that began and ended between two polls;
        // without it the wait would time out.
        yield return Wait(() => Sync.HeroPreCasting || Sync.SkillCasts > 0, 15, "the hero reached casting range");
        var (begun, from) = (Clock.Real, DistanceTo(target));
        yield return Wait(() => Sync.SkillCasts == 1, 3, "MP_SKILL_START_SYN after the pre-cast phase");
        var (gathered, range) = (Clock.Real - begun, SkillDb.Get(Thrust)!.Range);
        // Example: a request seen after 0.38 s in a frame of 0.05 s gives 0.33 and passes the
        // limit of 0.35, although 0.38 itself would not.
        var late = gathered - Clock.UnscaledDelta; // the request goes out in the first frame after its time, which may be a long one
        effects = Known.StartEffects - effects;
        Metric("cast_distance_cm", from);
        Metric("precast_seconds", gathered);
        Metric("starteffects_sent", effects);
        // Range is measured to the monster's edge, hence its radius of 60; the other 15 is leeway
        // for movement between frames.
        Check(from <= range + 60 + 15, $"the hero cast from {from} units; skill range {range} + radius 60");
        Check(effects == 1 && gathered >= 0.25 && late <= 0.35,
            $"pre-cast phase: {effects} MP_SKILL_STARTEFFECT, request {gathered} s later (EffectStartTime 300 ms)");
        // An ADD that has already arrived makes a running cooldown legitimate, so the cooldown is
        // judged only while the ADD is outstanding.
        Check(Sync.SkillAddsOwn != adds || Sync.CooldownFraction(Thrust) <= 0, "cooldown started before server acceptance");
        yield return Wait(() => Sync.SkillAddsOwn == adds + 1, 5, "MP_SKILL_SKILLOBJECT_ADD of the cast");
    }

    private IEnumerator CostOfCast()
    {
        Metric("cooldown_share_after_accept", Sync.CooldownFraction(Thrust));
        // The share falls towards 0 as the cooldown runs out; 0.8 allows for the time passed since
        // acceptance.
        Check(Sync.CooldownFraction(Thrust) >= 0.8f, "accepted skill did not start cooldown");
        var (sent, nacks) = (Sync.SkillsSent, Sync.SkillNacks);
        UseThrust();
        yield return Pause(0.15f);
        Metric("early_cast_outcome", Skills.LastCastOutcome);
        Check(Sync.SkillsSent == sent && Sync.SkillCasts == 1, "a cast inside the cooldown was sent");
        yield return Shot("cooldown");
        // The bar holds the early cast back on the client, so the request is sent directly to make
        // the server refuse it too.
        Sync.ForceSkillSyn(Thrust, target);
        yield return Wait(() => Sync.SkillNacks == nacks + 1, 5, "MP_SKILL_START_NACK for a cast inside the server's cooldown");
        Metric("forced_early_cast_nack_code", Sync.LastNackCode);
        Check(Sync.LastNackCode == 3, $"the forced early cast got NACK {Sync.LastNackCode}, expected 3");

        // Mana regenerates meanwhile, so the hero's current mana doesn't show the cost.
        yield return Wait(() => Sync.ManaSpentShown > manaSpendings, 3, "MP_CHAR_NAERYUK_ACK");
        Metric("mana_before_after_cast", $"{manaBefore} -> {Hero.Mana}");
        Metric("mana_shown_over_the_head", Sync.LastManaSpent);
        var cost = SkillDb.Get(Thrust)!.Mana(1);
        Check(Sync.LastManaSpent == cost, $"mana dropped by {Sync.LastManaSpent}, the table says {cost}");
        Metric("damage_of_first_cast", Sync.LastOwnAddDamage);
        Check(Sync is { LastOwnAddHits: 1, LastOwnAddDamage: > 0 }, "the cast did not carry a damage entry");
        yield return Pause(1.2f);
    }

    private IEnumerator LastingSkill()
    {
        Step("a lasting skill with ticks (705: Duration 2000, Interval 1000) on the sturdiest monster");
        yield return Arrange("gather 5");
        var sturdy = NearestMonsterOfKind(SturdyKind);
        var (ticks, removed) = (Sync.SkillTicks, Sync.SkillObjectsRemoved);
        // The distance limit keeps the cast from depending on a long walk, and selecting by id
        // overrides whichever monster is nearest.
        Check(sturdy != 0 && DistanceTo(sturdy) <= 780 && Sync.SelectById(sturdy), "no kind-5 monster in reach for the tick test");
        var life = Sync.Find(sturdy)!.Life;
        yield return CastAccepted(Burning);
        var begun = Clock.Real;
        // An object count of zero alone would not prove that this skill's object had ended, so the
        // removal counter must have risen as well.
        yield return Wait(() => Sync.SkillObjectCount == 0 && Sync.SkillObjectsRemoved > removed, 5,
            "MP_SKILL_SKILLOBJECT_REMOVE of the lasting skill");
        var seconds = Clock.Real - begun;
        ticks = Sync.SkillTicks - ticks;
        Metric("dot_705_ticks", ticks);
        Metric("dot_705_object_seconds", seconds);
        Metric("dot_705_target_life", $"{life} -> {Sync.Find(sturdy)?.Life.ToString() ?? "gone"}");
        Check(Sync.Find(sturdy) is { Living: true },
            "the kind-5 monster did not survive the first hit of skill 705 (the tick test needs it alive)");
        // 2000 ms at one tick per 1000 ms gives 2 ticks. The clock starts only once the ADD has
        // been seen, so 1.7 s is accepted instead of the full 2.
        Check(ticks == 2 && seconds >= 1.7, $"skill 705: {ticks} ticks in {seconds} s, expected 2 ticks over 2 s");
        yield return Pause(0.6f);
    }

    private IEnumerator AreaSkills()
    {
        Step("area skills: circle around the caster (100) and around the target (701)");
        yield return Arrange("gather 5", "mana 9999");
        Check(Aim(out var distance, most: 520), $"no monster next to the hero after .mock gather (nearest {distance})");
        yield return CastAccepted(Circle);
        Metric("area_100_targets_sent", Sync.LastCastTargets);
        Metric("area_100_main_target_is_position", Sync.LastCastAtPosition);
        Metric("area_100_monsters_hit", Sync.LastOwnAddHits);
        // This skill is aimed at a position, not a monster. More targets must be sent than need be
        // hit, so one that is sent but missed does not fail the check.
        Check(Sync is { LastCastAtPosition: true, LastCastTargets: > 3, LastOwnAddHits: > 2 },
            $"skill 100 hit {Sync.LastOwnAddHits} monsters "
            + $"(sent {Sync.LastCastTargets} targets, position target {Sync.LastCastAtPosition})");
        yield return Shot("area", after: 0.7f);
        yield return Pause(1.2f);

        // Replaces monsters that have died or fled, so that this skill is never skipped.
        yield return Arrange("gather 5");
        Check(Aim(out distance, most: 760), $"no monster in reach of skill 701 (nearest {distance})");
        yield return CastAccepted(Wave);
        Metric("area_701_targets_sent", Sync.LastCastTargets);
        Metric("area_701_monsters_hit", Sync.LastOwnAddHits);
        Check(Sync.LastOwnAddHits > 1, $"skill 701 (circle of 400 around the target) hit {Sync.LastOwnAddHits} monsters");
        yield return Pause(1.2f);
    }
}
