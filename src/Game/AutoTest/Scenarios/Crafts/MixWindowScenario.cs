/*
 * Mixes potions in the forge window, after setting the base item by three routes. Play checks the
 * starting bag and purse, then runs FromTooltip, which opens the window, and ByDrag, which needs
 * that window open and bag cell 0 still filled. Between routes the base is cleared, so that a
 * passing check can't rest on the base the route before it had set. The first real mix is judged
 * by the items, the money and the identity of the base; a second one follows with fresh
 * ingredients.
 */
using System.Collections;
using VQ.Game.Legacy;

namespace VQ.Game.AutoTests;

/// <summary>The forge gets its base from the tooltip, by a drag and by a double click; then it mixes.</summary>
[Plays("mixwindow")]
internal sealed class MixWindowScenario : CraftScenario
{
    protected override IEnumerator Play()
    {
        yield return EnterAsMixer();
        Check(Items.At(0) is { InfoIdx: SmallPotion } && Pieces(0) == 1 && Items.At(1) is { InfoIdx: RawJade } && Pieces(1) == 5
            && Money == 100,
            "MixQA starter inventory or purse differs");
        // Kept from before the mix, because the potion must be upgraded in place: cell 0 changes
        // its InfoIdx but has to keep this Id.
        var db = Items.At(0)!.Id;
        ItemUi.ToggleInventory();
        yield return Pause(0.3f);

        yield return FromTooltip();
        yield return ByDrag();
        LegacyMixWindow.TestClearBase();
        yield return Pause(0.3f);
        // The third route calls the bag's handler directly, without a mouse event on the cell.
        Bag.OnItemActivate(0);
        yield return Pause(0.5f);
        Check(LegacyMixWindow.TestResults > 0, "activating the bag item did not set the base");
        Hand.FakeClick(Need("result 0"));
        yield return Settle(0.3f);

        Check(Find("ITMD_MIXOKBTN")?.Get<Button>() is { Interactable: true }, "funded recipe has no enabled mix button");
        Metric("mix_click", Hand.FakeClick(Need("ITMD_MIXOKBTN")));
        // The fee is 60, since the purse goes from 100 to 40, and an empty cell 1 shows that all
        // five jades were used up.
        yield return Wait(() => !Game.Craft.Busy && Items.At(0)?.InfoIdx == MediumPotion && Items.At(1) == null && Money == 40,
            10, "mix result, ingredient consumption and fee");
        Check(Items.At(0)?.Id == db && Pieces(0) == 1, "mix result lost base identity or stack count");
        Metric("mix_result", Items.At(0)!.InfoIdx);
        Metric("mix_money", Money);

        Step("the next mix doesn't wait for the smith");
        // The 40 left over would not pay another fee of 60, so the purse is filled again before
        // the second mix.
        yield return SetMoney(100);
        yield return Obtain(RawJade, 5);
        yield return Obtain(SmallPotion);
        // Cell 0 now holds the medium potion, so the new small one has to be looked up by kind.
        Bag.OnItemActivate(PosOf(SmallPotion));
        yield return Click("ITMD_MIXOKBTN");
        // Two, because the potion from the first mix is still in the bag.
        yield return Wait(() => ItemCount(MediumPotion) == 2, 5, "the second mix");
        LegacyMixWindow.Close();
    }

    /// <summary>
    /// Compares only the first Label among the button's direct children; a null button or one
    /// without such a label yields null, which doesn't match a caption.
    /// </summary>
    private static bool Reads(Node? button, string caption) =>
        button?.Children.Select(child => child.Get<Label>()).OfType<Label>().FirstOrDefault()?.Text == GameLanguage.Translate(caption);

    /// <summary>
    /// Climbs from the topmost node at the button's screen position to the nearest one with a
    /// Button. A hit on the caption inside therefore counts, while a window lying over the button,
    /// or no hit at all, gives false.
    /// </summary>
    private static bool TakesClicks(Node button)
    {
        Node? hit = Hand.TopAt(Hand.ScreenOf(button));
        while (hit != null && hit.Get<Button>() == null) hit = hit.Parent;
        return hit == button;
    }

    private IEnumerator FromTooltip()
    {
        var cell = ItemCells(0).LastOrDefault()?.Node;
        Check(cell != null && !LegacyMixWindow.IsOpen, "expected bag cell and closed mix window");
        Metric("mix_bag_click", Hand.FakeClick(cell));
        yield return Settle(0.3f);

        var discard = Find("tooltip/button ทิ้ง");
        var mix = Find("tooltip/บวก");
        Check(Reads(discard, "ทิ้ง") && Reads(mix, "บวก"), "bag detail missing ทิ้ง or หลอม");
        // Positive X puts the mix button to the right of the discard button; Y may differ by 1 at
        // most, so they share a row.
        var apart = Hand.ScreenOf(mix!) - Hand.ScreenOf(discard!);
        Check(apart.X > 0 && Math.Abs(apart.Y) <= 1 && TakesClicks(discard!)
            && TakesClicks(mix!), "expected adjacent clickable ทิ้ง and หลอม");
        yield return Shot("mix_bag_detail");

        Metric("mix_detail_click", Hand.FakeClick(Need("tooltip/บวก")));
        yield return Settle(0.5f);
        Check(LegacyMixWindow.IsOpen && LegacyMixWindow.TestResults == 1 && ShowsIcon("base item/icon", SmallPotion),
            "หลอม did not preselect the clicked base and its recipe in the legacy window");
        yield return Shot("mix_preselected");
    }

    private IEnumerator ByDrag()
    {
        // The tooltip route has left a base in the slot, and the drop must be what fills it.
        LegacyMixWindow.TestClearBase();
        yield return Shot("mix_empty", after: 0.3f);
        var cell = ItemCells(0).LastOrDefault()?.Node;
        var slot = Find("base item");
        Check(cell != null && slot != null, "bag cell 0 or the base slot is not on screen");
        var note = Hand.FakeDrag(cell, Hand.ScreenOf(slot));
        yield return Settle(0.5f);
        Metric("mix_drag", note);
        Check(Find("confirm") == null, $"the drop opened a confirm box: {note}");
        Check(LegacyMixWindow.TestResults > 0, $"drag did not set the base ({note})");
        Metric("mix_results", LegacyMixWindow.TestResults);
        yield return Shot("mix_results");

        note = Hand.FakeClick(Need("result 0"));
        yield return Settle(0.5f);
        Check(LegacyMixWindow.TestLines > 2, $"clicking result 0 did not pick it ({note}, {LegacyMixWindow.TestLines} lines)");
        Metric("mix_lines", LegacyMixWindow.TestLines);
        yield return Shot("mix_picked");
    }
}
