/*
 * Decides whether the hero may use a skill now, and works out the mana it takes. SkillStateOk asks
 * in a fixed order and stops at the first obstacle, so the player hears of one reason at most.
 * Rests are read from skillCool, which is filled when the server begins the hero's skill.
 */
using VQ.Net;

namespace VQ.Game.Sync;

// Whether a skill may be used at this moment: level, state, rest, mana, and what the hero is doing.
public sealed partial class WorldSync
{
    private const int LevelLow = 999, StateRests = 1355, CannotHide = 1330, CannotSee = 1332, OptionTooDear = 798, NoMana = 401;      // messages
    private const int Hiding = 1, Seeing = 2, Shown = 3;            // special states

    private readonly Dictionary<int, (double Start, double End)> skillCool = [];      // unscaled time

    /// <summary>What remains of a skill's rest, 1 to 0.</summary>
    public float CooldownFraction(int skill) =>
        skillCool.TryGetValue(skill, out var rest) && Clock.Unscaled < rest.End && rest.End > rest.Start
            ? (float)(1 - (Clock.Unscaled - rest.Start) / (rest.End - rest.Start))
            : 0;

    /// <summary>
    /// For a rest from 100 to 104, at 101 this gives 3 while CooldownFraction gives 0.75.
    /// </summary>
    public float CooldownLeftSeconds(int skill) => skillCool.TryGetValue(skill, out var rest) ? (float)Math.Max(0, rest.End - Clock.Unscaled) : 0;

    /// <param name="why">What to tell the player; null when it goes without saying.</param>
    public bool SkillStateOk(SkillInfo s, int level, out string? why)
    {
        why = null;
        if (session!.Level < s.RestrictLevel)
        {
            why = Msg(LevelLow, Txt.SkillLevelLow);
            return false;
        }
        // A hidden hero may only use skills that have a special state, and those must pass
        // StateOk, which sets the reason itself.
        if (s.SpecialState != 0 ? !StateOk(s.SpecialState, out why) : HeroHidden) return false;
        var option = OptionOf(s);
        if (!SkillDb.MeetsOptionMinimums(option, session))
        {
            why = ItemDb.Msg(OptionTooDear);
            return false;
        }
        // A resting skill is refused with why left null, which UseSkill turns into Ignored instead
        // of a message.
        if (CooldownFraction(s.Index) > 0) return false;
        // Mana equal to the need is enough, and a need of 0 never refuses.
        if (ManaNeed(s, level, option) is > 0 and var need && session.Mana < need)
        {
            why = Msg(NoMana, Txt.SkillNoMana);
            return false;
        }
        return !HeroCannotAct && !HeroDead && preCastSkill == null && Clock.Time >= delayUntil;
    }

    private bool StateOk(int state, out string? why)
    {
        why = null;
        if (SkillDb.State(state) is not { } rules) return false;
        var usedAt = state is >= Hiding and <= Shown ? game!.Skills.SpecialUsedAt[state] : 0;
        // The remainder is cut to whole seconds for the message: 2500 left is told as 2.
        if (usedAt != 0 && usedAt + rules[3] - NetClock.Now() is >= 1 and var left) why = ItemDb.Printf(Msg(StateRests, Txt.SkillStateDelay), (int)(left / 1000));
        else if (state == Hiding && (HasPet || session!.Hero?.ChrTotalInfo.bPKMode == true)) why = ItemDb.Msg(CannotHide);
        else if (state == Seeing && game!.Skills.SpecialState[Shown]) why = ItemDb.Msg(CannotSee);
        return why == null;
    }

    private bool HasPet
    {
        get
        {
            foreach (var o in session!.Objects.Values)
                if (o.Pet?.MasterID == session.HeroId) return true;
            return false;
        }
    }

    private int ManaNeed(SkillInfo s, int level, int option)
    {
        if (session!.Hero is not { } hero) return 0;
        var rate = SkillDb.OptionManaRate(option);
        // What running skills add to the rate counts only for a skill that has an option.
        if (option != 0)
            foreach (var running in skillObjs.Values) rate += running.HeroManaRate;
        var spend = hero.ShopItemOption.PlustimeNaeruyk + hero.ShopItemOption.NeaRyukSpend;
        // Only values above 1 are looked up as items; an unknown item or a negative value adds
        // nothing.
        foreach (var costume in hero.ShopItemOption.Avatar)
            if (costume > 1) spend += Math.Max(0, ItemDb.Get(costume)?.LimitCheRyuk ?? 0);
        // Stage is passed on only while bMussangMode is set; otherwise -1 takes its place.
        return SkillRules.ManaNeed(s, level, spend, hero.ChrTotalInfo.bMussangMode != 0 ? hero.ChrTotalInfo.Stage : -1, rate);
    }
}
