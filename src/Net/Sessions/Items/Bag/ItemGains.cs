/*
 * Stores items that the server hands out without a pending request, counts them and announces
 * each. Receive sorts the messages: lists go through Obtain, a single rare item through
 * OnRareDrop.
 */
namespace VQ.Net;

/// <summary>Items that come unasked: loot, rewards, what a box held.</summary>
internal sealed class ItemGains(ItemSession items) : ItemFeature(items)
{
    /// <summary>The length of an <see cref="ITEMOBTAINARRAY"/> without items.</summary>
    public const int ListLength = 120;
    public const int RareLength = 275;

    public void Obtain(ITEMOBTAINARRAY m)
    {
        foreach (var item in m.ItemInfo)
        {
            if (item.IsEmpty) continue;
            Slots.Put(item);
            Items.Counters.CountObtain();
            Items.RaiseObtained(item, rare: false);
        }
        Items.Touch();
    }

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_ITEM_MONSTER_OBTAIN_NOTIFY or P.MP_ITEM_DISSOLUTION_GETITEM or P.MP_ITEM_USE_CHANGEITEM_ACK:
                if (!Items.Counters.CheckAndCount(p.Length >= ListLength)) break;
                var m = p.Read(new ITEMOBTAINARRAY());
                var pickup = p.Protocol != P.MP_ITEM_DISSOLUTION_GETITEM;
                // Must run before Obtain, because NotePickup compares with what the slot holds
                // before the new item is put there.
                if (pickup) Array.ForEach(m.ItemInfo, NotePickup);
                Obtain(m);
                // One drop effect is raised per message, for the first item that isn't empty.
                if (pickup && Array.Find(m.ItemInfo, item => !item.IsEmpty) is { } first)
                    Items.RaiseDropEffect(first.wIconIdx);
                break;
            case P.MP_ITEM_MONSTER_RAREOBTAIN_NOTIFY:
                if (Items.Counters.CheckAndCount(p.Length == RareLength)) OnRareDrop(p.Read(new MSG_ITEM_RAREITEM_GET()));
                break;
            case P.MP_ITEM_FULLINVEN_ALERT: Items.RaiseInventoryFull(); break;
            default: return false;
        }
        return true;
    }

    // The server tells of the whole stack on which the new pieces landed.
    private void NotePickup(ITEMBASE item)
    {
        // If 3 pieces land on 5 that were all picked up, the message says 8 and all 8 count as
        // picked up. On the same stack with bought pieces in it, PickedUp is left alone. An empty
        // slot or another item there starts afresh.
        if (Slots.At(item.Position) is not { } before || before.dwDBIdx != item.dwDBIdx || before.AllPickedUp) item.PickedUp = item.Durability;
    }

    private void OnRareDrop(MSG_ITEM_RAREITEM_GET m)
    {
        Items.Records.Add(m.RareInfo);
        Slots.Put(m.RareItemBase);
        Items.Counters.CountObtain();
        Items.Touch();
        // Raised after the item is in its slot, so a listener that looks there finds it.
        Items.RaiseObtained(m.RareItemBase, rare: true);
        Items.RaiseDropEffect(m.RareItemBase.wIconIdx);
    }
}
