/*
 * Takes the quick bar through its whole life: filling, moving, using and emptying cells, then
 * comparing with the mock server and with the bar after a new login. The stages in Play build on
 * each other, as each expects the cells the one before it left. Cells are numbered across pages of
 * ten, so cell 12 is the third cell of page 2. Where the HUD is not the Windows one, the combat
 * shortcuts are tested first, and they must leave the quick bar empty.
 */
using System.Collections;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Fills, moves, uses and empties the quick bar's cells; the server must end with the same bar, and bring it back.</summary>
[Plays("quick", Limit = 300)]
internal sealed class QuickScenario : SkillScenario
{
    private const int Potion = 8000, PotionSlot = 4;

    /// <summary>
    /// The first cell in use on any page, or -1 when the whole bar is empty. The fallback matters,
    /// since 0 is a valid cell.
    /// </summary>
    private static int FirstFilled => Enumerable.Range(0, QuickPos.Slots).FirstOrDefault(slot => Known.Cell(slot) != null, -1);

    /// <summary>
    /// The potions lie in two stacks, at bag positions 0 and 1. Their sum stays meaningful when
    /// pieces move between the two.
    /// </summary>
    private static long PotionsLeft => Pieces(0) + Pieces(1);

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return ReachLevel(10);
        yield return Wait(() => ItemIcons.Ready, 10, "icon index");
        Check(FirstFilled < 0, $"quick cell {FirstFilled} is not empty at the start");
        Step("drop a learned skill on each of the six independent combat shortcuts");
        if (!HudLayout.WindowsHud) yield return CombatShortcuts();
        yield return Assign();
        yield return MoveCells();
        yield return DrinkPotion();
        yield return Relink();
        yield return Tap();
        yield return Compare();
    }

    private static IEnumerator CombatShortcuts()
    {
        if (Sys.GameHud is { MobileCombatVisible: false } hud) hud.ToggleMobile();
        Skills.OnSkillWindowButton();
        yield return Pause(0.3f);
        var cells = new List<SkillCell>();
        Need("Skills/skills").All(cells);
        var book = cells.FindLast(cell => cell is { Kind: SkillUiUxel.KindSkill, Pos: 600 });
        Check(book != null, "missing draggable skill");
        Check(Shortcuts().Count == 6, "missing combat shortcuts");
        var pointer = PointerEvent.ClickOn(book.Rt);
        // Dropping one skill on all six shortcuts shows that they are independent: unlike cells on
        // one quick page, a new binding doesn't take the skill away from the earlier one.
        for (var i = 0; i < 6; i++)
        {
            book.BeginDrag(pointer);
            Shortcuts()[i].Get<SkillCell>()!.Drop(pointer);
            book.EndDrag(pointer);
        }
        // The page is changed before the shortcuts are used, because their bindings must not
        // depend on the quick bar's page.
        yield return Page(3);
        for (var i = 0; i < 6; i++)
        {
            // A left click must raise the count by one. The right click then empties the shortcut,
            // so another left click must leave the count at that same value.
            var activations = Skills.Book.SkillActivations + 1;
            Click(i, button: 0);
            Check(Skills.Book.SkillActivations == activations, "assigned combat skill lost across pages");
            Click(i, button: 1);
            Click(i, button: 0);
            Check(Skills.Book.SkillActivations == activations, "empty combat shortcut activated");
        }
        Check(FirstFilled < 0, "combat binding overwrote a quick slot");
        SkillUi.CloseWindow();
        yield return Page(0);

        static IReadOnlyList<Node> Shortcuts() => Need("Skills/skills/combat slots").Children;

        static void Click(int shortcut, int button) => Hand.ClickObject(Shortcuts()[shortcut], button);
    }

    /// <summary>
    /// This is no iterator: the page turns as soon as the method is called, and what it returns is
    /// the pause to wait for.
    /// </summary>
    private static IEnumerator Page(int page)
    {
        Skills.OnQuickPage(page);
        return Pause(0.3f);
    }

    /// <summary>
    /// Sends the move at once and returns the wait for the quick bar's request to be settled, so
    /// the caller must yield it before checking cells.
    /// </summary>
    private static IEnumerator Move(int from, int to, string what)
    {
        Skills.OnQuickMove(from, to);
        return QuickIdle(what);
    }

    private IEnumerator Assign()
    {
        Step("assign: skills and items on three pages");
        yield return PutSkill(600, 0, "ADD 101");
        yield return PutItem(1, 9, "ADD potion");
        yield return PutItem(2, 8, "ADD mana potion");
        // An item's word holds its cell plus one, with 0 for no link. The potion was dropped from
        // bag position 1 on cell 9, yet the stack at position 0 must carry the 10.
        Check(Items.At(0)!.QuickPosition == 10 && Items.At(1)!.QuickPosition == 0,
            "a stackable item must be linked through its first stack (position 0)");
        var notices = Skills.SkillNotices;
        Skills.OnItemToQuick(3, 7);
        // The refusal must happen on the client: one more notice, and no quick request under way.
        Check(Skills.SkillNotices == notices + 1 && !Known.QuickBusy, "a material was accepted on the quick bar");
        Metric("quick_refusal_text", Skills.LastSkillNotice);

        Skills.OnQuickPage(1);
        yield return PutSkill(602, 12, "ADD 900 on page 2");
        yield return PutSkill(600, 14, "ADD 101 on page 2");
        Skills.OnQuickPage(2);
        yield return PutSkill(601, 20, "ADD 100 on page 3");
        var word = Known.At(600)!.QuickPosition;
        Metric("quick_word_skill_101", $"0x{word:X4}");
        // A skill's word has four bits for each page, holding the cell on that page plus one.
        // Skill 600 is in cells 0 and 14, so the first page gives 1 and the second 4 + 1 = 5,
        // together 0x0051. Cell 12 gives 0x0030 and cell 20 gives 0x0100.
        Check(word == 0x0051 && Known.At(602)!.QuickPosition == 0x0030 && Known.At(601)!.QuickPosition == 0x0100,
            $"the packed quick words are wrong: 101 0x{word:X4}");
        yield return Shot("page3", after: 0.4f);
        yield return Page(1);
        Check(Skills.Quick.Page == 1, "page switch failed");
        yield return Shot("page2");
        yield return Page(4);
        Check(Skills.Quick.Page == 0, "the page does not wrap");
        yield return Shot("page1");
    }

    private IEnumerator MoveCells()
    {
        Step("move and swap cells, also across pages");
        yield return Move(0, PotionSlot, "MOVE 0 -> 4");
        // Cell 4 holds the skill from the move above and cell 9 the potion, so this move must
        // exchange them: the potion ends in 4 and skill 101 in 9.
        yield return Move(9, PotionSlot, "MOVE 9 -> 4 (swap)");
        Check(OnBar(PotionSlot, Potion) && OnBar(9, 101), "the swap of two quick cells failed");
        yield return Move(12, 2, "MOVE across pages");
        Check(OnBar(2, 900) && Known.Cell(12) == null, "the move across pages failed");
        // Skill 101 sits in cell 9 of this page, so dropping it on cell 6 must empty cell 9. Its
        // other place, cell 14, is on page 2 and is still expected after the new login.
        yield return PutSkill(600, 6, "ADD of a skill that is on the page already");
        Check(OnBar(6, 101) && Known.Cell(9) == null, "dropping a skill on the page it already sits on must move it");
    }

    private IEnumerator DrinkPotion()
    {
        Step("a potion in a quick cell: use, count, cooldown; the linked stack is used up and the other stack takes the cell");
        Mock("hurt 120");
        // At least 100 life must be missing, so that the recovery of 75 awaited below is not cut
        // off by the maximum.
        yield return Wait(() => Hero.Life + 100 <= Hero.MaxLife, 5, "the hero is hurt");
        var (used, life, total) = (Bag.Results.ItemsUsed, Hero.Life, PotionsLeft);
        var requests = Bag.Counters.UseRequests;
        // Both presses come before any answer from the server can arrive. One request in total
        // shows that the second is held back while the first is pending.
        for (var press = 0; press < 2; press++) Skills.Quick.UseQuick(PotionSlot);
        Check(Bag.Counters.UseRequests == requests + 1, "two presses before the answer don't drink one potion");
        yield return Wait(() => Bag.Results.ItemsUsed == used + 1, 5, "MP_ITEM_USE_ACK for the potion of the quick cell");
        yield return Pause(0.3f);
        (var notices, requests) = (Sys.Lines.ItemNotices, Bag.Counters.UseRequests);
        // Pressed again during the cooldown, the cell must add one notice and send no request, so
        // the server is not needed for the refusal.
        Skills.Quick.UseQuick(PotionSlot);
        Check(Bag.Counters.UseRequests == requests && Sys.Lines.ItemNotices == notices + 1,
            "a second potion during the cool-down was not refused locally");
        yield return Shot("potion_cooldown"); // only now: a picture may take longer than the cooldown
        yield return Wait(() => Hero.Life >= life + 75, 8, "the potion's recovery ticks");
        Metric("potion_stack_total_before_after", $"{total} -> {PotionsLeft}");
    }

    private IEnumerator Relink()
    {
        // Merges the linked first stack into the second. The link has to follow the pieces: the
        // cell must now point at bag position 1, with word 5 for cell 4.
        Bag.OnItemMove(0, 1, false);
        yield return ItemOp(() => Items.At(0) == null, "COMBINE of the linked stack into the second one");
        var merged = Items.At(1)!;
        Check(merged.QuickPosition == 5 && Known.Cell(PotionSlot)?.SrcPos == 1,
            $"after the merge the quick cell must point at the target stack (word 0x{merged.QuickPosition:X4})");
        // Moves all but one piece back to position 0. With 5 pieces, 4 go and 1 stays in the
        // linked stack, so a single use empties it.
        Items.Divide(1, 0, (int)ItemRules.Pieces(merged) - 1);
        yield return ItemOp(() => Items.At(0) != null && Pieces(1) == 1, "split: the linked stack keeps one piece");
        yield return Pause(3.1f);
        var used = Bag.Results.ItemsUsed;
        Skills.Quick.UseQuick(PotionSlot);
        yield return Wait(() => Bag.Results.ItemsUsed == used + 1 && Items.At(1) == null, 6, "the last piece of the linked stack used");
        // Once the linked stack is gone, the client asks the server to link the other one. The
        // checks below must wait for that answer, or they would still see the old link.
        yield return QuickIdle("MP_QUICK_SET_ACK (re-link)");
        Metric("relink_quick_word", $"0x{Items.At(0)!.QuickPosition:X4}");
        Check(Items.At(0)!.QuickPosition == 5 && Known.Cell(PotionSlot)?.SrcPos == 0,
            "the other stack did not take the quick cell over (MP_QUICK_SET_SYN)");
    }

    private IEnumerator Tap()
    {
        Step("touch: select a skill and tap a cell = assign; edit mode: tap = remove");
        Skills.OnSkillWindowButton();
        yield return Pause(0.3f);
        SkillUi.Selected = 603;
        // Both counts are taken before the tap, which must add an assignment and no cast. The cast
        // count is used again at the end, where cell 3 must raise it by exactly one.
        var (casts, assigns) = (Sync.SkillCasts, Skills.Quick.QuickAssigns);
        Skills.OnQuickUse(0);
        yield return QuickIdle("tap-to-assign");
        Check(Skills.Quick.QuickAssigns == assigns + 1 && Sync.SkillCasts == casts && OnBar(0, 1100) && SkillUi.Selected == -1,
            "tapping a cell with a selected skill must assign it, not use the cell");
        yield return Shot("assigned", after: 0.3f);
        Skills.OnSkillWindowButton();
        SkillUi.EditMode = true;
        // Cell 8 holds the mana potion, so in edit mode the tap must remove it, and the item's
        // word must fall back to 0.
        Skills.OnQuickUse(8);
        yield return QuickIdle("edit mode remove");
        SkillUi.EditMode = false;
        Check(Known.Cell(8) == null && Items.At(2)!.QuickPosition == 0, "edit mode did not remove the cell");
        Skills.OnQuickRemove(20);
        yield return QuickIdle("remove on page 3");

        Step("keys: the quick bar reacts to the cell call of key 3 (heal on the hero)");
        // Plenty of mana is arranged so that the cost of the skill cannot be why the cast fails.
        yield return Arrange("mana 9999");
        // Cell index 2 is the third cell. It holds skill 900 since the move from page 2.
        Skills.OnQuickUse(2);
        yield return Wait(() => Sync.SkillCasts == casts + 1, 5, "skill 900 cast from cell 3");
    }

    private IEnumerator Compare()
    {
        Step("compare with the mock, then log in again: the bar is rebuilt from the QuickPosition words");
        // The snapshot is taken after the cast has ended, so that client and mock are compared at
        // rest.
        yield return Wait(() => !Sync.HeroInSkill, 6, "the cast is over");
        yield return Pause(0.5f);
        yield return MockSnapshot();
        // The mock's snapshot has to be fetched before its fields are read. The third field is the
        // one set against the client's skill state.
        var (mine, theirs) = (SkillSnapshot(), MockSnap.Fields(3)[2]);
        Metric("quick_state", mine);
        Metric("quick_matches_mock_state", mine == theirs);
        CheckSame(("client", mine), ("mock", theirs), "the quick state differs from the mock's");
        Metric("quick_requests_sent", Known.QuickSent);
        Metric("quick_requests_confirmed", Known.QuickAcks);
        Metric("quick_requests_refused", Known.QuickErrors);
        Metric("quick_messages_guarded", Known.Guarded);
        WorldMetrics();

        Step("log in again with the same account");
        yield return LogInAgain();
        Metric("quick_matches_after_relogin", SkillSnapshot() == mine);
        CheckSame(("before", mine), ("after", SkillSnapshot()), "the quick bar after the re-login differs");
        // These cells name the expected result outright: the skill assigned by tap, the potion
        // after its re-link, and the copy of 101 on page 2. Two equal but wrong snapshots would
        // fail here.
        Check(OnBar(0, 1100) && OnBar(PotionSlot, Potion) && OnBar(14, 101), "cells after the re-login are not where they were");
        yield return Shot("after_relogin", after: 2);
        yield return Page(1);
        yield return Shot("after_relogin_page2");
        yield return LeaveToSelect();
        yield return Logout();
    }
}
