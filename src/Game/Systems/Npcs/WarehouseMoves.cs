using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Moves items between the bag and the warehouse, and refuses those that may not be stored.</summary>
internal sealed class WarehouseMoves(GameSystems hub)
{
    private const int LargestToMerge = 999;
    private const int RegisteredPaper = 1578, BagFull = 2632; // numbered messages

    public int Sent { get; private set; }

    private ItemSession Items => hub.Items!;

    public void Move(int from, int to)
    {
        if (!hub.Store.IsOpen || hub.Blocked() || Items.At(from) is not { } item) return;
        if (!(InBag(from) || InStore(from)) || !(InBag(to) || InStore(to)))
        {
            Say(Txt.StoreMoveOnlyBag);
            return;
        }
        // An item that is taken out onto a used cell changes places with that cell's item, which then enters the warehouse.
        var entering = InStore(from) == InStore(to) ? null : InStore(to) ? item : Items.At(to);
        if (entering != null && IsHeldBack(entering)) return;
        if (InStore(to) && StorePageOf(to) >= hub.Store.Pages) Say(Txt.StorePageLocked);
        else if (entering != null && IsFromMall(entering)) Say(Txt.StoreMallItem);
        else Count(Items.Move(from, to));
    }

    /// <summary>Sends an item to the other side: onto a stack of its kind, or into the first free cell.</summary>
    public void Activate(int pos)
    {
        if (!hub.Store.IsOpen || hub.Store.ListMode || hub.Blocked() || Items.At(pos) is not { } item) return;
        if (InStore(pos)) MoveToFree(pos, ItemTable.InventoryStart, ItemTable.InventoryEnd, GameText.Msg(BagFull, Txt.StoreBagFull));
        else if (!InBag(pos)) Say(Txt.StoreMoveOnlyBag);
        else if (IsFromMall(item)) Say(Txt.StoreMallItem);
        else Deposit(item);
    }

    private void Deposit(ITEMBASE item)
    {
        var first = NpcSession.WarehouseStart + hub.Store.Page * NpcSession.WarehouseTabCells;
        var cells = Enumerable.Range(first, NpcSession.WarehouseTabCells).Select(Items.At);
        if (cells.FirstOrDefault(stack => Merges(item, stack)) is not { } target)
            MoveToFree(item.Position, first, first + NpcSession.WarehouseTabCells, Txt.StorePageFull);
        else Count(!IsHeldBack(item) && Items.Combine(item.Position, target.Position));
    }

    private void Count(bool sent)
    {
        if (hub.Bag.Counters.CountMove(sent)) Sent++;
    }

    private void MoveToFree(int from, int first, int end, string whenFull)
    {
        var free = Items.FirstFree(first, end);
        if (free < 0) Say(whenFull);
        else Move(from, free);
    }

    private static bool Merges(ITEMBASE item, ITEMBASE? stack) =>
        stack?.InfoIdx == item.InfoIdx && stack.ItemStatic == item.ItemStatic
        && ItemRules.Pieces(item) <= LargestToMerge && ItemRules.Pieces(stack) <= LargestToMerge
        && ItemDb.Get(item.InfoIdx) is { } info && ItemRules.IsStackable(info);

    /// <summary>The item is offered in a trade or in the hero's stall, or is in use.</summary>
    private bool IsHeldBack(ITEMBASE item)
    {
        if (hub.LinkLocked(item) || hub.Game!.Pets.IsSummoned(item.Id)) return true;
        if (!hub.Bag.Guards.TitanPaperRegistered(item)) return false;
        Say(ItemDb.Msg(RegisteredPaper));
        return true;
    }

    private static int StorePageOf(int pos) => (pos - NpcSession.WarehouseStart) / NpcSession.WarehouseTabCells;

    private static bool InBag(int pos) => ItemTable.Of(pos) == ItemTable.Inventory;

    private static bool InStore(int pos) => pos is >= NpcSession.WarehouseStart and < NpcSession.WarehouseEnd;

    private static bool IsFromMall(ITEMBASE item) => (ItemDb.Get(item.InfoIdx)?.Kind & ItemKind.Shop) is > 0;

    private void Say(string text) => hub.SystemLine(text);
}
