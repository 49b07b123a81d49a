/*
 * Decides whether the hero may use a skill now, and keeps the cooldowns. Allow runs its checks in
 * a fixed order and stops at the first that fails, so the player gets one reason at most.
 * Cooldowns run on unscaled time and begin with StartCooldown, which SkillObjects calls when the
 * server has created the hero's skill.
 */
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>Whether a skill may be used at this moment: level, state, cooldown, mana, and what the hero is doing.</summary>
internal sealed class SkillChecks(Visit visit)
{
    // messages
    public const int LevelLow = 999, StateCoolsDown = 1355, CannotHide = 1330, CannotSee = 1332, OptionTooDear = 798, NoMana = 401;
    /// <summary>
    /// These numbers also serve as indexes into SpecialUsedAt and SpecialState.
    /// </summary>
    public const int Hiding = 1, Seeing = 2, Shown = 3;            // special states

    /// <summary>
    /// Entries stay after they run out and are overwritten at the next use, so readers must compare
    /// the end with the clock.
    /// </summary>
    private readonly Dictionary<int, (double Start, double End)> skillCool = [];      // unscaled time

    private bool InContest => visit.Session.Hero?.ChrTotalInfo.bPKMode == true || visit.Game.Dungeon.Duel == DuelPhase.Accepted;

    private bool HasPet
    {
        get
        {
            foreach (var o in visit.Session.Objects.Values)
                if (o.Pet?.MasterID == visit.Session.HeroId) return true;
            return false;
        }
    }

    /// <summary>What remains of a skill's cooldown, 1 to 0.</summary>
    public float CooldownFraction(int skill) =>
        skillCool.TryGetValue(skill, out var cooldown) && Clock.Unscaled < cooldown.End && cooldown.End > cooldown.Start
            ? (float)(1 - (Clock.Unscaled - cooldown.Start) / (cooldown.End - cooldown.Start))
            : 0;

    public float CooldownLeftSeconds(int skill) =>
        skillCool.TryGetValue(skill, out var cooldown) ? (float)Math.Max(0, cooldown.End - Clock.Unscaled) : 0;

    public void StartCooldown(int skill)
    {
        if (SkillDb.Get(skill) is { DelayTime: > 0 } s) skillCool[skill] = (Clock.Unscaled, Clock.Unscaled + s.DelayTime / 1000.0);
    }

    /// <param name="why">Message for the player; null for none.</param>
    public bool Allow(SkillInfo s, int level, out string? why)
    {
        why = null;
        if (visit.Session.Level < s.RestrictLevel)
        {
            why = WorldSync.Msg(LevelLow, Txt.SkillLevelLow);
            return false;
        }
        // A skill for a special state must pass that state's own rules; any other is refused
        // without a message while the hero is hidden.
        if (s.SpecialState != 0 ? !StateOk(s.SpecialState, out why) : visit.Hero.Hidden) return false;
        var option = visit.Reach.OptionOf(s);
        if (!SkillDb.MeetsOptionMinimums(option, visit.Session))
        {
            why = ItemDb.Msg(OptionTooDear);
            return false;
        }
        if (CooldownFraction(s.Index) > 0) return false;
        if (visit.Session.Mana < ManaNeed(s, level, option))
        {
            why = WorldSync.Msg(NoMana, Txt.SkillNoMana);
            return false;
        }
        // These refusals carry no message. SkillCasting.Step clears its start motion before it
        // casts, otherwise PreCasting would refuse the very skill it is about to send.
        return !visit.Combat.CannotFight && !visit.Life.Dead && !visit.Casting.PreCasting && !visit.Combat.Combo.Paused;
    }

    private bool StateOk(int state, out string? why)
    {
        why = null;
        if (SkillDb.State(state) is not { } rules) return false;
        var usedAt = state is >= Hiding and <= Shown ? visit.Game.Skills.SpecialUsedAt[state] : 0;
        // What is left of the wait, in ms. Used at 10000 with a wait of 5000, at 12500 there are
        // 2500 left and the message says 2 seconds; below 1000 it says 1.
        var left = usedAt + rules[3] - NetClock.Now();
        if (usedAt != 0 && left >= 1)
            why = ItemDb.Printf(WorldSync.Msg(StateCoolsDown, Txt.SkillStateDelay), (int)Math.Max(1, left / 1000));
        else if (state == Hiding && (HasPet || InContest)) why = ItemDb.Msg(CannotHide);
        else if (state == Seeing && visit.Game.Skills.SpecialState[Shown]) why = ItemDb.Msg(CannotSee);
        return why == null;
    }

    private int ManaNeed(SkillInfo s, int level, int option)
    {
        // Without hero data the need is 0, so mana doesn't stand in the way.
        if (visit.Session.Hero is not { } hero) return 0;
        var rate = SkillDb.OptionManaRate(option);
        // Running skills change the rate only when the skill is used with an option.
        if (option != 0)
            foreach (var running in visit.SkillObjects.All) rate += running.HeroManaRate;
        var spend = hero.ShopItemOption.PlustimeNaeruyk + hero.ShopItemOption.NeaRyukSpend;
        // Costume ids 0 and 1 are skipped, and a negative limit counts as 0, so a costume can't
        // lower the cost.
        foreach (var costume in hero.ShopItemOption.Avatar)
            if (costume > 1) spend += Math.Max(0, ItemDb.Get(costume)?.LimitCheRyuk ?? 0);
        return SkillRules.ManaNeed(s, level, spend, hero.ChrTotalInfo.bMussangMode != 0 ? hero.ChrTotalInfo.Stage : -1, rate);
    }
}
