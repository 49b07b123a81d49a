/*
 * Fills the slot ranges of containers whose contents arrive as a whole: each load clears its range
 * first, so nothing old remains, then stores what came and calls Items.Touch. Only the mall's
 * storage is asked for here, by ShopStorageSyn, and OnShopStorage ends that wait.
 */
namespace VQ.Net;

/// <summary>The containers that the server sends only when they are opened: warehouse, mall storage and pet bag.</summary>
internal sealed class Containers(ItemSession items) : ItemFeature(items)
{
    private const int MaxStorageItems = 90;
    private const int StorageEmpty = 785; // message number

    private readonly PendingRequest<MSGBASE> storage = new(items.Client.PendingRequests, "the mall's storage", blocksDeal: true);

    public void LoadWarehouse(SEND_PYOGUK_ITEM_INFO m)
    {
        Slots.Clear(ItemTable.PyogukStart, ItemTable.PyogukEnd);
        Items.Records.Add(m.ItemOptions(), m.ItemRareOptions(), m.ItemStoneOptions());
        Slots.Store(m.PyogukItem);
        Items.Touch();
    }

    public void LoadPetBag(IEnumerable<ITEMBASE> contents)
    {
        Slots.Clear(ItemTable.PetInvenStart, ItemTable.PetInvenEnd);
        foreach (var item in contents)
            if (ItemTable.Of(item.Position) == ItemTable.PetInven) Slots.Put(item);
        Items.Touch();
    }

    /// <summary>
    /// Taking out ignores pos: the item goes by its own Position, which must be set beforehand.
    /// Putting in empties pos only if the same item, by dwDBIdx, still lies there, so another that
    /// took its place is kept.
    /// </summary>
    public void Transfer(ITEMBASE item, int pos, bool deposit)
    {
        if (!deposit) Slots.Put(item);
        else if (Slots.At(pos)?.dwDBIdx == item.dwDBIdx) Slots.Remove(pos);
        Items.Touch();
    }

    public bool ShopStorageSyn()
    {
        var request = new MSGBASE();
        if (!Send(P.MP_ITEM_SHOPITEM_INFO_SYN, request)) return false;
        storage.Begin(request, Items.AnswerTimeoutMs, _ => Game.Npc.ReportNoAnswer(storage));
        return true;
    }

    public void OnShopStorage(ByteReader r)
    {
        storage.Complete();
        var count = Math.Min((int)r.U16(), MaxStorageItems);
        var present = false;
        Slots.Clear(ItemSession.ShopItemStart, ItemSession.ShopItemEnd);
        // The count is bounded by MaxStorageItems and by the records that fit in the body.
        foreach (var item in Wire.ReadArray(r, Wire.Fit(r, count, ITEMBASE.Size), ITEM_TOTALINFO.NewItem))
        {
            if (item.IsEmpty) continue;
            // One marked item is enough to set present. The bit is cleared before storing, so the
            // slots hold ItemParam without it.
            present |= (item.ItemParam & ITEMBASE.PresentBit) != 0;
            item.ItemParam &= ~ITEMBASE.PresentBit;
            if (ItemTable.Of(item.Position) == ItemTable.Shop) Slots.Store(item);
        }
        if (count == 0) Items.Notices.Say(StorageEmpty);
        Items.Notices.Win(Legacy2.ShopStorage, present);
        Items.Touch();
    }
}
