using System.Diagnostics.CodeAnalysis;

namespace VQ.Net;

/// <summary>Which item lies at which position. It reports wear and removals; the caller reports all other changes.</summary>
internal sealed class ItemSlots(ItemSession items)
{
    private readonly Dictionary<int, ITEMBASE> slots = [];

    public Dictionary<int, ITEMBASE>.ValueCollection All => slots.Values;

    public ITEMBASE? At(int pos) => slots.GetValueOrDefault(pos);

    /// <summary>This record still lies at its position.</summary>
    public bool Holds([NotNullWhen(true)] ITEMBASE? item) => item != null && At(item.Position) == item;

    public bool Holds([NotNullWhen(true)] ITEMBASE? item, int table) => Holds(item) && ItemTable.Of(item.Position) == table;

    /// <summary>It lies in the mall bag and is not sealed.</summary>
    public bool HoldsUsable([NotNullWhen(true)] ITEMBASE? item) => Holds(item, ItemTable.ShopInven) && !item.IsSealed;

    /// <summary>
    /// It is offered in a trade or listed in the hero's stall, which both name it by its position: no request may move, change or
    /// use it.
    /// </summary>
    public bool IsPledged([NotNullWhen(true)] ITEMBASE? item) =>
        item != null && (items.Client.Trade.IsOffered(item.dwDBIdx) || items.Client.Stall.IsLinked(item.dwDBIdx));

    /// <summary>The record that lies at an item's position now; null when it's another item's. The server may have replaced it.</summary>
    public ITEMBASE? Held(ITEMBASE? item) =>
        item != null && At(item.Position) is { } there && there.dwDBIdx == item.dwDBIdx && there.wIconIdx == item.wIconIdx ? there : null;

    public ITEMBASE? Find(uint dbIdx)
    {
        foreach (var item in slots.Values)
            if (item.dwDBIdx == dbIdx) return item;
        return null;
    }

    /// <summary>-1 when all are taken.</summary>
    public int FirstFree(int from, int to, int except = -1)
    {
        for (var pos = from; pos < to; pos++)
            if (pos != except && !slots.ContainsKey(pos)) return pos;
        return -1;
    }

    public void Load(ITEM_TOTALINFO all)
    {
        slots.Clear();
        Store(all.Inventory);
        Store(all.ShopInventory);
        Store(all.WearedItem);
        Store(all.Weared2Item);
        Store(all.PetWearedItem);
        Store(all.TitanWearedItem);
        Store(all.TitanShopItem);
    }

    /// <summary>Lays items at their positions, without events.</summary>
    public void Store(params ReadOnlySpan<ITEMBASE> stored)
    {
        foreach (var item in stored)
            if (!item.IsEmpty) slots.TryAddBounded(item.Position, item);
    }

    /// <summary>Empties a slot, without events.</summary>
    public ITEMBASE? Take(int pos) => slots.Remove(pos, out var item) ? item : null;

    /// <summary>Empties slots, without events.</summary>
    public void Clear(int from, int to)
    {
        for (var pos = from; pos < to; pos++) slots.Remove(pos);
    }

    public void Put(ITEMBASE? item)
    {
        if (item is not { IsEmpty: false }) return;
        Store(item);
        NoteWear(item.Position, item.wIconIdx);
    }

    public ITEMBASE? Remove(int pos)
    {
        if (Take(pos) is not { } item) return null;
        NoteWear(pos, 0);
        items.RaiseDeleted(item);
        return item;
    }

    /// <summary>Takes pieces off a stack. What is no stack, or has no more than that, is removed.</summary>
    /// <returns>Whether the slot is empty now.</returns>
    public bool Spend(ITEMBASE item, bool stack, uint pieces = 1)
    {
        if (!stack || item.Durability <= pieces) return Remove(item.Position) != null;
        item.Durability -= pieces;
        return false;
    }

    /// <summary>Takes one piece, and reports no removal.</summary>
    public void SpendSilently(ITEMBASE item, bool stack)
    {
        if (stack && item.Durability > 1) item.Durability--;
        else Take(item.Position);
    }

    /// <summary>Keeps the hero's look in step with the first set of worn slots.</summary>
    public void NoteWear(int pos, ushort itemIdx)
    {
        if (ItemTable.Of(pos) != ItemTable.Weared || items.Client.World?.Hero is not { } hero) return;
        var index = pos - ItemTable.WearStart;
        if (hero.ChrTotalInfo.WearedItemIdx[index] == itemIdx) return;
        hero.ChrTotalInfo.WearedItemIdx[index] = itemIdx;
        items.RaiseHeroWearChanged(index);
    }
}
