/*
 * Chooses the next skill of a hunt and starts it. CastSupportSkill and Attack try candidates in
 * order and stop at the first cast that begins, so one call starts at most one. Rules go through
 * CastHunt and helpers through UseHuntHelper; both rely on Ready and Cast. The turn, the helper
 * pauses and the refusals already told last as long as this object.
 */
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The skills of a hunt. Each step answers whether it has begun a cast.</summary>
internal sealed class HuntCasts(Visit map, HuntSettings settings)
{
    private const double HelperPause = 2;       // seconds
    private const int StageHwa = 64, StageGeuk = 128;

    /// <summary>
    /// For each helper, the time in Clock.Unscaled seconds before which it isn't tried. Shares its
    /// index with HuntHelper.All and settings.helpers.
    /// </summary>
    private readonly double[] helperDue = new double[HuntSettings.Helpers];
    private readonly HashSet<int> refused = []; // skills that the hero couldn't use, and the player has been told why
    private int attackCursor;

    private SkillSession Skills => map.Game.Skills;

    /// <summary>0 for none.</summary>
    public static int SkillOf(HuntRule rule, SkillSession skills) =>
        !rule.useQuick ? rule.skill : skills.Cell(rule.slot) is { Kind: QuickPos.Mugong } cell ? cell.SrcIdx : 0;

    /// <summary>
    /// Multiplies instead of dividing, so nothing is rounded: 30 of 120 at 25 percent compares 3000
    /// with 3000 and is true. A maximum of 0 is never low.
    /// </summary>
    public static bool AtOrBelow(long current, long max, int percent) => max != 0 && current * 100 <= max * percent;

    /// <summary>Heals the hero first, then casts buffs.</summary>
    public bool CastSupportSkill()
    {
        if (AtOrBelow(map.Session.Life, map.Session.MaxLife, settings.heal.percent) && CastHunt(settings.heal)) return true;
        if (UseHuntHelper(targeted: false)) return true;
        foreach (var rule in settings.buffs)
            if (CastHunt(rule)) return true;
        return false;
    }

    /// <summary>The attack rules take turns.</summary>
    public bool Attack()
    {
        if (UseHuntHelper(targeted: true)) return true;
        for (var tried = 0; tried < settings.attacks.Length; tried++)
        {
            // The cursor may equal the length, and the remainder wraps it: with three rules and
            // cursor 3 the order is 0, 1, 2. With no rules the loop doesn't run, so nothing is
            // divided by zero.
            var at = (attackCursor + tried) % settings.attacks.Length;
            if (!CastHunt(settings.attacks[at])) continue;
            attackCursor = at + 1;
            return true;
        }
        return false;
    }

    private bool CastHunt(HuntRule rule)
    {
        if (!rule.IsDue || SkillDb.Get(SkillOf(rule, Skills)) is not { } skill) return false;
        // A quick slot's content can change, so a skill aimed at the hero is skipped when it comes
        // from one.
        if (rule.useQuick && SkillReach.AimsAtHero(skill) || Skills.LevelOf(skill.Index) == 0 || !Ready(skill)) return false;
        // Marked before the cast, so a refused attempt counts as a use too.
        rule.Used();
        return Cast(skill);
    }

    private bool UseHuntHelper(bool targeted)
    {
        for (var i = 0; i < helperDue.Length; i++)
        {
            var helper = HuntHelper.All[i];
            // Reads as (Needs == Target) != targeted, which skips the helpers of the other kind.
            if (!settings.helpers[i] || helper.Needs == HuntHelper.Need.Target != targeted || Clock.Unscaled < helperDue[i]) continue;
            if (helper.Icon != 0 && map.Buffs.Has(helper.Icon) || !Meets(helper.Needs)) continue;
            if (BestOf(helper) is not { } skill || !Ready(skill)) continue;
            // Set before the cast, so that a failed one isn't repeated at every step.
            helperDue[i] = Clock.Unscaled + HelperPause;
            if (!Cast(skill)) continue;
            // Waits as long as the effect lasts, but at least the pause: 12000 ms gives 12
            // seconds, 500 ms gives 2.
            if (targeted) helperDue[i] = Clock.Unscaled + Math.Max(HelperPause, skill.LastsMs(Skills.LevelOf(skill.Index)) / 1000.0);
            return true;
        }
        return false;
    }

    private bool Meets(HuntHelper.Need need) => need switch
    {
        HuntHelper.Need.Wounds => HuntRest.Below(map.Session.Life, map.Session.MaxLife, settings.tunaPercent),
        HuntHelper.Need.Party => map.Game.Dungeon.PartyIdx != 0,
        HuntHelper.Need.StageHwa => (map.Session.Hero?.ChrTotalInfo.Stage & StageHwa) > 0,
        HuntHelper.Need.StageGeuk => (map.Session.Hero?.ChrTotalInfo.Stage & StageGeuk) > 0,
        _ => true,
    };

    /// <summary>
    /// The order of helper.Skills decides: the first learned skill within the hero's level is
    /// taken.
    /// </summary>
    private SkillInfo? BestOf(HuntHelper helper)
    {
        foreach (var index in helper.Skills)
            if (Skills.LevelOf(index) > 0 && SkillDb.Get(index) is { } skill && skill.RestrictLevel <= map.Session.Level) return skill;
        return null;
    }

    /// <summary>
    /// Allowed comes last because it may write to the player, which a missing target or a cooldown
    /// shouldn't cause.
    /// </summary>
    private bool Ready(SkillInfo skill) =>
        map.Hunt.SkillTargetValid(skill.Index) && map.Checks.CooldownFraction(skill.Index) <= 0 && Allowed(skill);

    /// <summary>Asks first, because each attempt would tell the player again.</summary>
    private bool Allowed(SkillInfo skill)
    {
        if (map.Casting.WhyRefused(skill) is not { } why) return true;
        // Add is true only the first time, so each skill's refusal is told once per hunt object.
        if (refused.Add(skill.Index)) map.Casting.Say(why);
        return false;
    }

    private bool Cast(SkillInfo skill) =>
        map.Casting.Use(skill.Index, fromWindow: false) is not (CastOutcome.Refused or CastOutcome.Ignored);
}
