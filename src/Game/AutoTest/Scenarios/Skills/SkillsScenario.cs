/*
 * Sets up and orders the whole skill run: it tests a level refusal, raises the hero to level 10,
 * looks at the skill window, learns two skills from books and fills the quick bar. Play then runs
 * the casting and growth steps, each building on what earlier ones left behind. The order of
 * barSkills fixes both the slots and, by its first five entries, the skills expected at the start.
 * Steps act through the same window, bag and bar handlers and wait for the server's answers.
 */
using System.Collections;
using VQ.Game.Windows;

namespace VQ.Game.AutoTests;

/// <summary>
/// Plays the hero's skills from end to end. This file learns them and fills the quick bar; casting and growth are in the others.
/// </summary>
[Plays("skills", Limit = 420)]
internal sealed partial class SkillsScenario : SkillScenario
{
    /// <summary>
    /// Skill ids. Slots come from barSkills, and positions in the skill window are a third
    /// numbering that starts at 600.
    /// </summary>
    private const int Thrust = 101, Circle = 100, Healing = 900, IronBody = 1100, Burning = 705, Wave = 701, Counter = 1200;
    private const int Potion = 8000, PotionSlot = 9;

    // By quick slot.
    private static readonly int[] barSkills = [Thrust, Circle, Healing, IronBody, Burning, Wave, Counter];

    /// <summary>
    /// The order is part of the test: books need the raised level, the bar needs the learned
    /// skills, casts need the bar, and several checks count from the start of the run.
    /// </summary>
    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return TooYoung();
        yield return ShowBook();
        yield return LearnFromBooks();
        yield return FillBar();
        yield return Refusals();
        yield return FirstCast();
        yield return CostOfCast();
        yield return LastingSkill();
        yield return AreaSkills();
        yield return Kill();
        yield return Buffs();
        yield return Heal();
        yield return TakeHits();
        yield return StatPoint();
        yield return GrowSkill();
        yield return Compare();
        yield return EnterAgain();
    }

    /// <summary>
    /// Gives the index in barSkills, so 705 is in slot 4; an id that is not listed gives -1.
    /// </summary>
    private static int SlotOf(int skill) => Array.IndexOf(barSkills, skill);

    private IEnumerator TooYoung()
    {
        Metric("skills_at_game_in", Known.Count);
        Metric("skill_rows", SkillDb.Count);
        Metric("skill_effect_scripts", SkillDb.FxCount);
        // The first five bar skills must be known from the start. The last two, 701 and 1200, are
        // learned later from books.
        Check(Known.Count == 5 && barSkills[..5].All(skill => Known.Find(skill) != null),
            $"the starter skills of the mock are not what this scenario expects ({Known.Count})");

        Step("refusal at level 1: the skills need level 5 (text 999, nothing sent)");
        var (refusals, sent) = (Sync.SkillLocalRefusals, Sync.SkillsSent);
        // Takes a window position, not a skill id. The counters are read right after the call, so
        // the refusal has to happen locally.
        Skills.OnSkillActivate(600);
        Metric("refusal_level_text", Sync.LastSkillRefusal);
        Check(Sync.SkillLocalRefusals == refusals + 1 && Sync.SkillsSent == sent && Sync.LastSkillRefusal == ItemDb.Msg(999),
            $"a skill above the hero's level was not refused with text 999 ({Sync.LastSkillRefusal})");

        Step("level 10 (the skills and the books need level 5), skill window, tooltip");
        // The level also brings the stat points that StatPoint spends later. Waiting for full mana
        // keeps the first casts from failing for lack of it.
        Mock("level 10");
        yield return Wait(() => Hero.Level == 10 && Hero.Mana == Hero.MaxMana, 5, "level 10 with full mana");
        Metric("stat_points_after_level_10", Hero.LevelUpPoint);
    }

    private IEnumerator ShowBook()
    {
        // The window stays open through the learning step and is closed in FillBar.
        Skills.OnSkillWindowButton();
        yield return Wait(() => ItemIcons.Ready && ItemIcons.SkillIconCount > 0, 10, "skill icons in the icon index");
        // Gives the picture time to load; whether it arrived is judged by the check further down.
        yield return WaitAWhile(() => ItemIcons.ForSkill(SkillDb.Get(Thrust)!.HighImage) != null, 10);
        Metric("skill_icons_in_index", ItemIcons.SkillIconCount);
        Metric("buff_icons_in_index", ItemIcons.BuffIconCount);
        Check(SkillUi.WindowOpen, "the skill window did not open");
        Check(ItemIcons.ForSkill(SkillDb.Get(Thrust)!.HighImage) != null, "skill 101 has no icon picture");
        yield return Shot("window");
        SkillUi.Selected = 600;
        yield return Pause(0.3f);
        Check(SkillUi.TooltipShown, "selecting a skill did not open its tooltip");
        Metric("tooltip_lines_skill_101", Skills.SkillTip(600)?.Count);
        yield return Shot("tooltip");
        SkillUi.Selected = -1;
    }

    private IEnumerator LearnFromBooks()
    {
        Step("learn skills from books (MP_ITEM_USE_SYN -> MP_ITEM_USE_ACK -> MP_MUGONG_ADD_ACK); books that cannot be used");
        // The later steps address books by bag position only, so a different starter bag would
        // make them use the wrong item.
        Check(Items.At(60)?.InfoIdx == 9601 && Items.At(64)?.InfoIdx == 10100,
            "the books of the starter bag are not where this scenario expects them");
        ItemUi.ToggleInventory();
        ItemUi.Tab = 3;
        yield return Pause(0.4f);
        ItemUi.Selected = 60;
        yield return Shot("book_tooltip", after: 0.3f);
        ItemUi.Selected = -1;

        // Both refusals are tried before any book is used, while nothing is in flight that could
        // add a request or a notice.
        RefusedBook(62, "book_known_text", "a book of a known skill was not refused locally");
        RefusedBook(63, "book_level_text", "a book above the hero's level was not refused locally");
        Bag.OnItemActivate(60);
        // Waits for the skill and for the book's removal, as the two may arrive in separate
        // messages, and lets the first book finish before the second is used.
        yield return Wait(() => Known.Find(Wave) != null && Items.At(60) == null, 6, "skill 701 learned, the book is gone");
        Bag.OnItemActivate(64);
        yield return Wait(() => Known.Find(Counter) != null && Items.At(64) == null, 6, "skill 1200 learned");
        var wave = Known.Find(Wave)!;
        Metric("skill_701_position_sung", $"{wave.Position} / {wave.Sung}");
        Metric("learn_text", Skills.LastSkillNotice);
        // Five starter skills fill 600 to 604, so the first book's skill lands in 605 and the
        // second in 606.
        Check(wave is { Position: 605, Sung: 1 } && Known.Find(Counter)!.Position == 606,
            "the learned skills are not in the first free positions at sung 1");
        yield return Shot("learned", after: 0.4f);
        ItemUi.ToggleInventory();
    }

    /// <summary>
    /// Activates the book and compares without yielding: exactly one notice must appear and no use
    /// request may go out during the call itself.
    /// </summary>
    private void RefusedBook(int position, string metric, string failure)
    {
        var (requests, notices) = (Bag.Counters.UseRequests, Sys.Lines.ItemNotices);
        Bag.OnItemActivate(position);
        Check(Bag.Counters.UseRequests == requests && Sys.Lines.ItemNotices == notices + 1, failure);
        Metric(metric, Notice);
    }

    private IEnumerator FillBar()
    {
        Step("put the skills and a potion on the quick bar (MP_QUICK_ADD_SYN)");
        // Each placement is awaited before the next one. The window position is looked up per
        // skill, because the learned ones were placed by the server's answer.
        foreach (var (slot, skill) in barSkills.Index())
            yield return PutSkill(Known.Find(skill)!.Position, slot, $"MP_QUICK_ADD_ACK for skill {skill}");
        yield return PutItem(0, PotionSlot, "MP_QUICK_ADD_ACK for the potion");
        // The bar cell counts from 0, but the stored QuickPosition counts from 1: slot 0 is stored
        // as 1, and the potion's slot 9 as 10.
        foreach (var (slot, skill) in barSkills.Index())
            Check(OnBar(slot, skill) && Known.Find(skill)!.QuickPosition == slot + 1, $"quick cell {slot} does not hold skill {skill}");
        Check(OnBar(PotionSlot, Potion) && Items.At(0)!.QuickPosition == 10, "quick cell 10 does not hold the potion");
        Metric("quick_requests_sent", Known.QuickSent);
        yield return Shot("bar", after: 0.4f);
        SkillUi.CloseWindow();
        yield return HoverShot(SkillUiUxel.KindQuick, 1, "bar_tooltip");
    }

    /// <summary>
    /// Shows the tooltip without moving the pointer; the pair of -1 ends the hover, so that it does
    /// not appear in later shots.
    /// </summary>
    private IEnumerator HoverShot(int kind, int position, string name)
    {
        SkillUi.HoverForTest(kind, position);
        yield return Shot(name, after: 0.3f);
        SkillUi.HoverForTest(-1, -1);
    }
}
