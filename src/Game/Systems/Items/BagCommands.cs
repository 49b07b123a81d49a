using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What is done to many items at once: tidying the bag, and selling or discarding the marked ones.</summary>
public sealed class BagCommands(GameSystems hub) : ItemServicePart(hub)
{
    private const int MostNamed = 8; // kinds of items in one question

    public void Tidy()
    {
        if (Session == null) return;
        if (Items.TidyDelaySeconds > 0) Notice(ItemDb.Msg(ItemTexts.TidyTooSoon, Items.TidyDelaySeconds));
        else if (World is { HeroDead: true } || Hub.Trade.Busy) Notice(ItemTexts.TidyNotNow);
        else if (!Items.All.Any(item => item.Position < ItemTable.InventoryEnd)) Notice(ItemTexts.TidyEmpty);
        else if (Bag.Takers.AnyHoldsItem) Notice(ItemTexts.TidyItemHeld);
        else if (Hero?.ChrTotalInfo.bPKMode == true || Game!.Pk.Looted) Notice(ItemTexts.TidyInPk);
        else Items.TidySyn();
    }

    /// <summary>Sorts the page by a series of moves, each of which waits for the answer to the previous one.</summary>
    public void TidyMallPage(int page)
    {
        if (Session == null || Blocked()) return;
        if (Hub.Trade.Busy) Notice(ItemTexts.TidyNotNow);
        else if (Bag.Takers.AnyHoldsItem) Notice(ItemTexts.TidyItemHeld);
        else Items.SortMallPage(page);
    }

    public void SellMarked()
    {
        if (Hero == null || !Bag.Deal.AtDealer || Bag.Guards.SafeLocked()) return;
        Bag.Queue.Sell(Marked());
        Ui.BagUnlockAll();
    }

    public void DiscardMarked()
    {
        if (Hero == null || Marked() is not [var first, ..] marked) return;
        ITEMBASE[] going = [.. marked.Where(Bag.Guards.MayDiscard)];
        uint[] named = [.. going.Select(item => item.Id)];
        if (going.Length == 0) Bag.OnItemDiscard(first.Position); // which says why it stays
        else Ask($"{ItemDb.Msg(ItemTexts.AskClearSelected)}\n{Names(going)}", Discard, Ui.BagUnlockAll);

        // Only the items that the question named, even if they have moved in the bag since.
        void Discard()
        {
            Bag.Queue.Discard([.. InBag().Where(item => named.Contains(item.Id) && Bag.Guards.MayDiscard(item))]);
            Ui.BagUnlockAll();
        }
    }

    private static string Names(IEnumerable<ITEMBASE> items)
    {
        var kinds = items.GroupBy(item => item.InfoIdx, ItemRules.Pieces).ToList();
        var list = string.Join(", ", kinds.Take(MostNamed).Select(kind => Named(NameOf(kind.Key), kind.Sum())));
        return kinds.Count > MostNamed ? $"{list}, และอีก {kinds.Count - MostNamed}" : list;

        static string Named(string name, long pieces) => pieces > 1 ? $"{name} x{pieces}" : name;
    }

    private List<ITEMBASE> Marked() => [.. InBag().Where(Ui.Marks.Has)];

    private IEnumerable<ITEMBASE> InBag() =>
        Enumerable.Range(ItemTable.InventoryStart, ItemTable.InventoryEnd).Select(At).OfType<ITEMBASE>();
}
