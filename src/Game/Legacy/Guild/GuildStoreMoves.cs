/*
 * Decides which moves between the hero's bag and the guild's warehouse are allowed, and passes
 * those on to the session. Put handles items going in or moving within the warehouse, with
 * CheckStorable judging the item; TakeOut looks for a free bag slot. Refusals either show a
 * message or end silently.
 */
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>What may go into the guild's warehouse, and where an item goes that is taken out.</summary>
internal static class GuildStoreMoves
{
    private const int NeverStored = 32769; // a kind of item
    private const int NotFromOwnStore = 47, PetsItem = 1258, TitanRegistered = 1578;

    /// <summary>Students may put items in, but take nothing out.</summary>
    public static bool OnlyGives => Client.Guild.HeroRank == GuildSession.Student;

    private static GameClient Client => LegacyKit.Game!;

    private static GuildWarehouse Store => Client.Guild.Warehouse;

    /// <param name="to">-1 when the tab is full.</param>
    public static void Put(int from, int to)
    {
        // The source slot tells where to look: warehouse slots in its storage, the rest among the
        // hero's items.
        var item = GuildWarehouse.IsWarehouseSlot(from) ? Store.Storage.GetValueOrDefault(from) : Client.Items.At(from);
        // An occupied target ends the move, so items are not swapped or stacked here.
        if (Store.StorageLocked || item == null || to < 0 || Store.Storage.ContainsKey(to)) return;
        var table = ItemTable.Of(from);
        // In the next test the or belongs to the pattern and && applies to the whole of it, so
        // CheckStorable is run for all three tables.
        if (table == ItemTable.Pyoguk) GuildText.Chat(NotFromOwnStore);
        else if (table is ItemTable.Inventory or ItemTable.Weared or ItemTable.GuildWarehouse && CheckStorable(item))
            Store.MoveItem(item, to);
    }

    public static void TakeOut(ITEMBASE item)
    {
        var free = Client.Items.FreeInBag;
        if (Store.StorageLocked) return;
        // A negative slot means that the bag has no room.
        if (free < 0) Refuse(Txt.BagFull);
        else Store.MoveItem(item, free);
    }

    private static bool CheckStorable(ITEMBASE item)
    {
        if (Client.Pets.IsSummoned(item.Id)) return false;
        if (Client.Pets.Owned.ContainsKey(item.Id))
        {
            GuildText.Chat(PetsItem);
            return false;
        }
        // Refuses both an item missing from the item data and one of the kind that is never
        // stored.
        if (ItemDb.Get(item.InfoIdx) is not { Kind: not NeverStored } info) return false;
        // An item already in the warehouse is only being rearranged, so the pledge and titan rules
        // below do not apply.
        if (GuildWarehouse.IsWarehouseSlot(item.Position)) return true;
        if (GameSystems.I?.Bag.Guards.RefuseIfPledged(item) == true) return false;
        // Compared as a whole kind, while equipment below is recognised by any bit shared with
        // TitanEquip.
        if (info.Kind == ItemKind.TitanPaper)
            return Refuse(Client.Titan.IsRegistered(item.Id) ? ItemDb.Msg(TitanRegistered) : "ไม่สามารถฝากใบเรียกไททันในคลังกิลด์ได้");
        return (info.Kind & ItemKind.TitanEquip) == 0 || Refuse("ไม่สามารถฝากอุปกรณ์ไททันในคลังกิลด์ได้");
    }

    /// <summary>
    /// Returns false so that a caller can show the reason and refuse in one expression.
    /// </summary>
    private static bool Refuse(string why)
    {
        GameMessages.Line(why);
        return false;
    }
}
