/*
 * Runs through everyday uses of the bag, mostly by calling the bag's handlers directly, and waits
 * until counts or positions show the result. The steps lean on each other's leftovers: OpenBoxes
 * leaves two boxes, one of which is tried again when the bag is full, and AutoDelete leaves the
 * ore on its list for the last check. Play itself handles the full bag and the tidying at the end,
 * since filling the bag would get in the way of the steps that obtain items.
 */
using System.Collections;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>What the ordinary bag's items do: potions, rings, boxes, splits, the auto-delete list, tidying.</summary>
[Plays("itemuse", Limit = 180)]
internal sealed class ItemUseScenario : ItemDialogScenario
{
    /// <summary>
    /// Weapon and FirstRing are worn positions; the other four are item indices. Calls such as
    /// OnItemDiscard and Items.At take positions, while ItemCount, Use and Obtain take indices.
    /// </summary>
    private const int Potion = 8000, Box = 53125, Ore = 50070, Ring = 29010, Weapon = 81, FirstRing = 84;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        Mock("level 30");
        yield return Wait(() => Bag.Window.Facts.Level == 30, 5, "the test level");
        ItemUi.ToggleInventory();

        yield return Drink();
        yield return WearRings();
        yield return OpenBoxes();
        yield return Discard();
        yield return AutoDelete();

        Step("a full bag opens no box");
        Mock("fillbag 0");
        // FirstFree answers with a negative number when no cell in the range is empty.
        yield return ItemOp(() => Items.FirstFree(0, ItemTable.InventoryEnd) < 0, "a full bag");
        yield return Use(Box);
        // With free cells, using a box opens the count box, as in OpenBoxes. Here it must stay
        // shut and a notice must appear instead.
        Check(!ItemUi.CountOpen && Notice!.StartsWith("กระเป๋าเต็ม", StringComparison.Ordinal), $"a full bag said {Notice}");

        Step("the bag is tidied, and what is discarded at once is the marked piece, wherever it lies by then");
        var marked = Items.At(ItemTable.InventoryEnd / 2)!; // among others of its kind, which fill the bag
        // The id is kept because tidying moves pieces around: neither the old cell nor the kind
        // would tell this one from its neighbours.
        var id = marked.Id;
        Bag.SortBagPage(0);
        // Queued straight after the tidy without waiting for it, so the discard has to find the
        // piece wherever the tidy puts it.
        Bag.Queue.Discard([marked]);
        yield return ItemOp(() => Items.Find(id) == null, "the marked piece");

        Step("the bag is not tidied twice in a row");
        var notices = Sys.Lines.ItemNotices;
        Bag.SortBagPage(0);
        Check(Sys.Lines.ItemNotices == notices + 1, "a second tidy was not refused");
        yield return CheckKept();
        Check(Bag.AutoDelete.Has(Ore), "the auto-delete list is gone");
        Pass("potions, rings, boxes and the auto-delete list work");
    }

    private IEnumerator Drink()
    {
        Step("a second potion must wait for the first");
        var potions = ItemCount(Potion);
        Mock("hurt 50");
        Bag.UseHudPotion(mana: false);
        yield return ItemOp(() => ItemCount(Potion) == potions - 1, "the potion");
        Check(Sync.LastNumEffect.StartsWith("70 ", StringComparison.Ordinal), $"the potion showed the effect {Sync.LastNumEffect}");
        yield return Use(Potion);
        // UsePending at 0 shows that the second potion was refused on the spot and no request is
        // waiting for an answer.
        Check(Notice == ItemDb.Msg(909) && Items.UsePending == 0, $"the second potion said {Notice}");
        yield return Shot("potion");
        yield return Wait(() => Bag.Cooldowns.Fraction(Potion) == 0, 5, "the end of the cooldown");
    }

    /// <summary>
    /// Puts one more ring on. The wait reads ring.Position anew each time, so it relies on this
    /// same object following the ring from the bag to the finger.
    /// </summary>
    private static IEnumerator WearRingFromBag()
    {
        yield return Obtain(Ring);
        var ring = Items.At(PosOf(Ring))!;
        Bag.OnItemActivate(ring.Position);
        yield return ItemOp(() => ItemTable.IsWear(ring.Position), "the ring on a finger");
    }

    private IEnumerator WearRings()
    {
        Step("a third ring takes the place of the first");
        yield return WearRingFromBag();
        // Kept as an object, not as a position, so that after the third ring it can be seen where
        // the first one went.
        var first = Items.At(FirstRing)!;
        yield return WearRingFromBag();
        yield return WearRingFromBag();
        Check(first.Position < ItemTable.InventoryEnd, "the first ring is not back in the bag");
    }

    private IEnumerator OpenBoxes()
    {
        Step("three boxes of five");
        var obtained = Bag.Results.ItemsObtained;
        yield return Use(Box);
        yield return Shot("boxes");
        ItemUi.SubmitCount(3);
        yield return ItemOp(() => Bag.Results.ItemsObtained >= obtained + 3, "three prizes");
        // Five boxes less the three opened leaves two, and BoxesLeft at 0 means the run has
        // nothing left to open.
        Check(ItemCount(Box) == 2 && Bag.Boxes.BoxesLeft == 0, $"{ItemCount(Box)} boxes are left");
    }

    private IEnumerator Discard()
    {
        Step("what is worn is not thrown away, and a stack only after a yes");
        Bag.OnItemDiscard(Weapon);
        Check(!ItemUi.ConfirmOpen, "the worn weapon may be thrown away");
        Bag.OnItemDiscard(1);
        yield return Answer(false, "discard");
        Check(!Items.Busy && Items.At(1) != null, "no was taken for yes");
        Bag.OnItemDiscard(1);
        yield return Answer(true);
        yield return ItemOp(() => Items.At(1) == null, "the discard");
    }

    private IEnumerator AutoDelete()
    {
        Step("a find that lands on a stack from before takes nothing of it along");
        var ores = ItemCount(Ore);
        Bag.AutoDelete.Add(Ore);
        Mock($"loot {Ore} 1");
        // A fixed pause, because the check is that nothing gets deleted, and there is no event to
        // wait for.
        yield return Pause(1);
        Check(ItemCount(Ore) == ores + 1 && Bag.AutoDelete.AutoDeleted == 0, $"{ItemCount(Ore)} of {ores + 1} ores are left");
        // Taken off the list again so that the Toggle below puts the kind on it instead of
        // removing it.
        Bag.AutoDelete.Remove(Ore);

        Step("a kind on the auto-delete list goes at once, and with every pickup");
        Bag.AutoDelete.Toggle(PosOf(Ore));
        yield return Answer(true, "autodelete");
        yield return UsedUp(Ore, () => Bag.AutoDelete.AutoDeleted == 1);
        Mock($"loot {Ore} 2");
        // AutoDeleted counts deletions, not pieces: a pickup of two ores raises it by one, from 1
        // to 2.
        yield return UsedUp(Ore, () => Bag.AutoDelete.AutoDeleted == 2);

        Bag.AutoDelete.Open();
        yield return Choose(0);
        // Answering no keeps the ore on the list, and Play checks for it at the end.
        yield return Answer(false);
        yield return Wait(() => Find("item-options") != null, 2, "the list again");
        yield return Shot("autodelete_list");
        ItemUi.CloseDialogs();
    }
}
