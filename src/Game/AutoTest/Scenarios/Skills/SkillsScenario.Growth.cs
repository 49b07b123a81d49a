/*
 * Plays what follows from casting: a kill, buffs, healing, monster hits, a stat point and a
 * skill's growth, then compares the client with the mock server. Play runs these coroutines after
 * the casting steps, and their order matters because several checks read totals for the whole run,
 * not differences. The village checks must therefore precede the move to the field map. Life and
 * mana are compared through a snapshot requested from the mock, and the last step logs out and in
 * to compare the skill state once more.
 */
using System.Collections;
using VQ.Game.Effects;
using VQ.Game.Sync;
using VQ.Game.Windows;

namespace VQ.Game.AutoTests;

// What skills bring about: kills, buffs, healing and their own growth. At the end client and server must agree.
internal sealed partial class SkillsScenario
{
    /// <summary>
    /// Two status icon numbers, and the number of the map outside the village where skill exp is
    /// earned.
    /// </summary>
    private const int DefenceIcon = 9, CounterIcon = 12, Field = 19;

    /// <summary>
    /// Reads the last snapshot received, so the value is stale unless MockSnapshot has just been
    /// awaited.
    /// </summary>
    private long MockLife => long.Parse(MockSnap.Fields(2)[1]);

    /// <summary>
    /// The cast to the nullable type makes a missing icon come back as null instead of a default
    /// view, which the callers rely on with their ?. and ?? fallbacks.
    /// </summary>
    private static BuffView? Buff(int icon) => Sync.BuffViews.Where(view => view.Icon == icon).Cast<BuffView?>().FirstOrDefault();

    /// <summary>Casts the skill whenever its cooldown has ended, as long as there is a monster nearby.</summary>
    private IEnumerator ThrustUntil(Func<bool> done, float seconds)
    {
        // Ends when the goal is met, the time is up or no monster is in reach, and reports none of
        // these as a failure, so the caller must check the goal itself. A living selected monster
        // is kept; Aim is asked for another within 760 only when the selected one is dead or gone.
        var begun = Clock.Real;
        while (!done() && Clock.Real - begun < seconds && (Sync.Find(Sync.SelectedId) is { Living: true } || Aim(out _, most: 760)))
        {
            // Polled each frame; the skill is used only when neither a running cast nor the
            // cooldown would refuse it.
            if (!Sync.HeroInSkill && Sync.CooldownFraction(Thrust) <= 0) UseThrust();
            yield return null;
        }
    }

    private IEnumerator Kill()
    {
        Step("cast on a monster until it dies; no skill exp in the village map");
        yield return Arrange("gather 5", "mana 9999");
        // The result is not needed: with nothing to aim at, ThrustUntil returns early and the kill
        // check below reports it.
        Aim(out _);
        var (kills, casts) = (Sync.Kills, Sync.SkillCasts);
        yield return ThrustUntil(() => Sync.Kills > kills, 30);
        Metric("kills_by_skill", Sync.Kills - kills);
        Metric("casts_until_kill", Sync.SkillCasts - casts);
        Check(Sync.Kills > kills, "no monster died from the skill casts within 30 s");
        Metric("skill_101_exp_in_village", Known.Find(Thrust)!.ExpPoint);
        // Compares the total for the whole run, so this must come before GrowSkill, where exp is
        // meant to arrive.
        Check(Known.ExpNotifies == 0, "skill exp arrived in a village map");
        yield return Shot("killed", after: 1.8f);
    }

    private IEnumerator Buffs()
    {
        Step("buffs: 1100 (200 s, icon 9), 1200 (10 s, icon 12) appears, counts down and ends");
        yield return Arrange("mana 9999", "calm 600");
        yield return CastFromBar(SlotOf(IronBody), "skill 1100 cast", 12);
        yield return Wait(() => Sync.HasBuffIcon(DefenceIcon), 5, "status icon 9 (physical defence up) from skill 1100");
        yield return CastFromBar(SlotOf(Counter), "skill 1200 cast", 12);
        yield return Wait(() => Sync.HasBuffIcon(CounterIcon), 5, "status icon 12 (physical counter) from skill 1200");
        // If the icon is missing, -1 stands in and the duration check below fails: for the short
        // buff, |-1 - 10| is 11, far over 0.01.
        var (begun, left) = (Clock.Real, Buff(CounterIcon)?.Left ?? -1);
        var (longer, shorter) = (Buff(DefenceIcon)?.Total ?? -1, Buff(CounterIcon)?.Total ?? -1);
        Metric("buff_1100_seconds", longer);
        Metric("buff_1200_seconds", shorter);
        Check(Math.Abs(longer - 200) <= 0.01 && Math.Abs(shorter - 10) <= 0.01,
            "buff durations are not Duration + SkillAdditionalTime of the table");
        yield return Shot("buffs", after: 1);
        yield return HoverShot(SkillUiUxel.KindBuff, 0, "buff_tooltip");
        yield return Pause(2.2f);
        var now = Buff(CounterIcon)?.Left;
        Metric("buff_1200_countdown", $"{left:0.0} -> {now?.ToString("0.0") ?? "ended"}");
        // At least 3.5 s of pauses lie between the two readings, so a drop of 2 is a loose demand:
        // 9.8 must have become 7.8 or less. Null means that the buff has already ended, which also
        // proves that time runs.
        Check(now == null || now <= left - 2, "the count-down of the buff does not run");
        yield return Wait(() => !Sync.HasBuffIcon(CounterIcon), 12, "MP_SKILL_SKILLOBJECT_REMOVE ends the 10 s buff");
        var lasted = Clock.Real - begun;
        Metric("buff_1200_lasted_seconds", lasted);
        // Timing began after the icon was first seen, so slightly under 10 s is accepted. The long
        // buff must survive the end of the short one.
        Check(lasted >= 9.3 && Sync.HasBuffIcon(DefenceIcon), $"the 10 s buff ended after {lasted} s / the 200 s buff is gone");
    }

    private IEnumerator Heal()
    {
        Step("heal (900) on the hurt hero: HEALLIFE is applied locally and equals the mock's life");
        Mock("hurt 150");
        // Asks for 140 of the 150 to be missing, which leaves 10 for life regained meanwhile: with
        // a maximum of 1000, any life up to 860 passes.
        yield return Wait(() => Hero.Life + 140 <= Hero.MaxLife, 5, "the hero is hurt");
        var (hurt, adds) = (Hero.Life, Sync.SkillAddsOwn);
        yield return CastFromBar(SlotOf(Healing), "skill 900 cast", 12);
        // The accepted cast alone is not enough; life must also have risen by more than 100,
        // beyond what slow regeneration would explain.
        yield return Wait(() => Sync.SkillAddsOwn == adds + 1 && Hero.Life > hurt + 100, 5, "the heal applied");
        Metric("heal_life_before_after", $"{hurt} -> {Hero.Life} / {Hero.MaxLife} (HEALLIFE {Sync.LastHealOnHero})");
        yield return CompareLife("life_client_vs_mock_after_heal", 3, "life after the heal");
        yield return Shot("healed");

        // Waits out the cast, so that the repeated use below meets the cooldown and not a skill
        // still in progress.
        yield return Wait(() => !Sync.HeroInSkill, 4, "the heal cast is over");
        var sent = Sync.SkillsSent;
        Skills.Quick.UseQuick(SlotOf(Healing));
        Metric("cooldown_refusal_outcome", Skills.LastCastOutcome);
        Metric("cooldown_share_at_refusal", Sync.CooldownFraction(Healing));
        Check(Skills.LastCastOutcome == CastOutcome.Ignored && Sync.SkillsSent == sent && !Sync.HeroPreCasting,
            $"a cast inside the cooldown was not refused locally ({Skills.LastCastOutcome})");
    }

    /// <summary>
    /// Fetches a fresh snapshot before reading MockLife. The leeway absorbs life that changes
    /// between the mock's answer and the comparison.
    /// </summary>
    private IEnumerator CompareLife(string metric, int leeway, string failure)
    {
        yield return MockSnapshot();
        Metric(metric, $"{Hero.Life} / {MockLife}");
        Check(Math.Abs(Hero.Life - MockLife) <= leeway, $"{failure}: client {Hero.Life}, mock {MockLife}");
    }

    private IEnumerator TakeHits()
    {
        Step("a monster's skill hits the hero");
        // Earlier steps kept the monsters calm; this lifts it so that one can strike back, and the
        // calm is restored before the lives are compared.
        Mock("calm 0");
        var (taken, adds) = (Sync.HitsTaken, Sync.SkillAddsOther);
        // Aim stores the monster in target, which AttackById then reads; the order of the two
        // operands matters.
        Check(Aim(out _) && Sync.AttackById(target), "no monster to provoke");
        yield return Wait(() => Sync.HitsTaken > taken, 20,
            "a monster hit the hero (MP_SKILL_SKILLOBJECT_ADD with Operator = the monster)");
        Metric("monster_skill_adds", Sync.SkillAddsOther - adds);
        Metric("damage_taken", Sync.DamageTaken);
        yield return Shot("monster_hits");
        Sync.OnClearTarget();
        Mock("calm 600");
        yield return Pause(2.2f);
        yield return CompareLife("life_client_vs_mock_after_monster_hits", 8, "life after the monster's hits");
    }

    /// <summary>
    /// Needs the points that came with level 10 in TooYoung. The counters for requests and
    /// acknowledgements are compared with 1 outright, so no other step may spend a point.
    /// </summary>
    private IEnumerator StatPoint()
    {
        Step("stat point: one MP_CHAR_POINTADD_SYN per click");
        ItemUi.ToggleEquipment();
        yield return Shot("stat_points", after: 0.4f);
        var (maxLife, points, body, defence) = (Hero.MaxLife, Hero.LevelUpPoint, Body(), Sys.Stats.Defence);
        var button = Find("Items/items/character backdrop/window equip/character attributes/add attribute 3");
        Check(button != null, "missing CheRyuk allocation button");
        Hand.ClickObject(button);
        yield return Wait(() => Known.PointAcks == 1, 5, "MP_CHAR_POINTADD_ACK");
        yield return Pause(0.3f);
        Metric("stat_cheryuk_before_after", $"{body} -> {Body()}");
        Metric("max_life_before_after_stat", $"{maxLife} -> {Hero.MaxLife}");
        Metric("stat_points_before_after", $"{points} -> {Hero.LevelUpPoint}");
        Check(Body() == body + 1 && Hero.MaxLife == maxLife + 10 && Hero.LevelUpPoint == points - 1 && Known.PointRequests == 1,
            "the stat point did not arrive as CheRyuk + 1, max life + 10, one point less");
        Metric("defence_before_after_stat", $"{defence} -> {Sys.Stats.Defence}");
        ItemUi.ToggleEquipment();

        // A function and not a stored value, so that it reads the hero's current attribute both
        // before and after the click.
        static int Body() => Hero.Hero!.HeroTotalInfo.wCheRyuk;
    }

    private IEnumerator GrowSkill()
    {
        Step("skill exp and sung-up outside the village: map 19");
        yield return ToMap(Field);
        Metric("buff_icons_after_map_change", Sync.BuffViews.Count);
        // The bar is filled anew on entering a map, so one skill and the potion serve as samples
        // that it was restored.
        Check(OnBar(0, Thrust) && Known.Cell(PotionSlot) != null, "the quick bar did not come back with the game-in burst of the new map");
        yield return Arrange("skillexp 200", "gather 5", "calm 600", "mana 9999");
        // The entry is looked up once and read through the whole wait, so its sung level and exp
        // must be updated in place for the loop to end early.
        var (art, sungUps, casts) = (Known.Find(Thrust)!, Skills.Book.SungUps, Sync.SkillCasts);
        yield return ThrustUntil(() => art.Sung >= 2, 25);
        yield return Pause(0.5f);
        Metric("casts_on_map_19_until_sung_2", Sync.SkillCasts - casts);
        Metric("skill_101_sung_exp", $"{art.Sung} / {art.ExpPoint}");
        Metric("sung_up_text", Skills.LastSkillNotice);
        // Both values must match exactly: exp restarts after the rise, and one exp gain too many
        // or too few would leave something other than 1800.
        Check(art is { Sung: 2, ExpPoint: 1800 } && Skills.Book.SungUps == sungUps + 1,
            $"skill 101 did not reach sung 2 with 1800 exp left (sung {art.Sung}, exp {art.ExpPoint})");
        Skills.OnSkillWindowButton();
        // Selection works by the skill's position in the window, not by its id, and -1 below
        // clears it.
        SkillUi.Selected = art.Position;
        yield return Shot("sung_up", after: 0.5f);
        SkillUi.Selected = -1;
        Skills.OnSkillWindowButton();
    }

    private IEnumerator Compare()
    {
        Step("compare with the mock: skills, quick words, mana, life");
        // A running cast could still change mana or skill state after the snapshot, so it is
        // allowed to finish first.
        yield return Wait(() => !Sync.HeroInSkill, 6, "the last cast is over");
        yield return Pause(0.6f);
        yield return MockSnapshot();
        // The third snapshot group holds mana first and the skill and quick bar state third, in
        // the form that SkillSnapshot builds on the client.
        var (mana, state) = (long.Parse(MockSnap.Fields(3)[0]), MockSnap.Fields(3)[2]);
        Metric("skills_match_mock_state", SkillSnapshot() == state);
        Metric("mana_client_vs_mock", $"{Hero.Mana} / {mana}");
        Metric("life_client_vs_mock", $"{Hero.Life} / {MockLife}");
        CheckSame(("client", SkillSnapshot()), ("mock", state), "the skill / quick state differs from the mock's");
        // Small differences are allowed because both values regenerate between snapshot and
        // comparison; the skill state above must match exactly.
        Check(Math.Abs(Hero.Mana - mana) <= 4 && Math.Abs(Hero.Life - MockLife) <= 8,
            $"mana / life differ from the mock's: {Hero.Mana}/{mana}, {Hero.Life}/{MockLife}");
        Metric("skill_casts", Sync.SkillCasts);
        Metric("skill_precasts", Sync.SkillPreCasts);
        Metric("skill_nacks", Sync.SkillNacks);
        Metric("skill_local_refusals", Sync.SkillLocalRefusals);
        Metric("skill_objects_removed", Sync.SkillObjectsRemoved);
        Metric("skill_ticks", Sync.SkillTicks);
        Metric("buffs_added_ended", $"{Sync.BuffsAdded} / {Sync.BuffsEnded}");
        Metric("skill_exp_notifies", Known.ExpNotifies);
        Metric("skill_messages_guarded", Known.Guarded);
        Metric("skill_fx_hook_calls", SkillFxHook.Calls);
        WorldMetrics();
    }

    private IEnumerator EnterAgain()
    {
        Step("leave and enter again: the game-in burst equals the local skill state");
        // Must be taken before leaving, while the local state still stands; the new entry replaces
        // it with what the server sends.
        var before = SkillSnapshot();
        yield return LeaveToSelect();
        yield return EnterWorld(shots: false);
        yield return Wait(() => Sys.Visible, 15, "windows ready again");
        Metric("skills_match_next_game_in", before == SkillSnapshot());
        CheckSame(("before", before), ("after", SkillSnapshot()), "the skill state differs from what the server sent at the next game-in");
        yield return Shot("again", after: 1.5f);
        yield return LeaveToSelect();
        yield return Logout();
    }
}
