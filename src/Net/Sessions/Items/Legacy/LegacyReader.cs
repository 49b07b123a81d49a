/*
 * Applies item messages to the hero's slots and queues the lines that need numbers or item names.
 * OnItem and OnItemExt pick the case by protocol number and hand moves, storage and sorting to the
 * collaborators. A case that returns true ends the message; one that breaks out of the switch has
 * only added something, and the message goes on to other handlers. Changes to a slot are followed
 * by Items.Touch.
 */
namespace VQ.Net;

/// <summary>
/// Reads every item message before the other handlers do, for the item windows. Messages that only show a fixed line are listed in
/// <see cref="AnswerWording"/>; those that change the bag or whose line contains numbers are handled here.
/// </summary>
internal sealed class LegacyReader(ItemSession items, ItemMoves moves, Containers containers, BagSort sort) : ItemFeature(items)
{
    /// <summary>
    /// Lengths of whole packets, compared with p.Length and not with what the reader has left.
    /// </summary>
    private const int WholeBagLength = 6989, SkinRefusedLength = 121;
    private const int KindGearBit = 0x800, BestQuality = 4;

    // Message numbers.
    private const int StackSplit = 123, Made = 207, MadeWithQuality = 2766, Grown = 2127;
    private const int PunchSpent = 1915, InlayToolSpent = 2115, LockStoneSpent = 2118;
    private const int TidyTooSoon = 1043, Renamed = 917;
    private const int SkinUnusable = 786, SkinTooSoon = 1355, SkinLevel = 238;

    private LegacyNotices Notices => Items.Notices;

    /// <summary>True when no other handler needs the message.</summary>
    public bool OnItem(Packet p, ByteReader r)
    {
        switch (p.Protocol)
        {
            // A shorter message is stopped here, so that the other handlers only get one long
            // enough to hold the whole bag.
            case P.MP_ITEM_TOTALINFO_LOCAL: return p.Length < WholeBagLength;
            case P.MP_ITEM_COMBINE_NACK or P.MP_ITEM_DIVIDE_NACK or P.MP_ITEM_MOVE_NACK: moves.OnDeclined(); return true;
            case P.MP_ITEM_PYOGUK_MOVE_ACK: moves.OnMoved(p); return true;
            case P.MP_ITEM_DIVIDE_NEWITEM_NOTIFY: OnNewStack(r); return true;
            case P.MP_ITEM_GROW_ACK: OnGrown(r); return true;
            case P.MP_ITEM_MIX_SUCCESS_MSGTOCLIENT: OnMade(r); return true;
            case P.MP_ITEM_SHOPITEM_INFO_ACK: containers.OnShopStorage(r); return true;
            case P.MP_ITEM_SHOPITEM_STATEMINUS: Items.Touch(); return true;

            case P.MP_ITEM_DEALER_NACK: Game.Npc.OnDealerRefused(); break;
            case P.MP_ITEM_CHANGEITEM_NACK: Items.ChangeUseRefused(); break;
            case P.MP_ITEM_SHOPITEM_NCHANGE_ACK when p.ObjectId == HeroId: Notices.Box(Renamed); break;
            case P.MP_ITEM_LOCKEX_ACK or P.MP_ITEM_LOCKEX_NACK or P.MP_ITEM_UNLOCKEX_ACK or P.MP_ITEM_UNLOCKEX_NACK:
                SayTool(LockStoneSpent);
                break;
            case P.MP_ITEM_STONE_DK_ACK: SayTool(PunchSpent); break;
            // The guard itself reads the code, so the reader has moved on even when the code isn't
            // 0. Only code 0 names the tool as spent.
            case P.MP_ITEM_STONE_DK_NACK when r.U32() == 0: SayTool(PunchSpent); break;
            case P.MP_ITEM_STONE_XQ_ACK: SayTool(InlayToolSpent); break;
        }
        return false;
    }

    /// <inheritdoc cref="OnItem"/>
    public bool OnItemExt(Packet p, ByteReader r, WorldSession world)
    {
        switch (p.Protocol)
        {
            case P.MP_ITEMEXT_TIDY_ACK: sort.OnTidied(p, r, ItemTable.InventoryStart); return true;
            case P.MP_ITEMEXT_TIDY_SHOP_ACK: sort.OnTidied(p, r, ItemTable.ShopInvenStart); return true;
            case P.MP_ITEMEXT_TIDY_NACK:
                // The sort is told first, then the player; the number in the line is read from the
                // message.
                sort.OnTidyRefused();
                Notices.Say(TidyTooSoon, r.U32());
                return true;
            case P.MP_ITEMEXT_SHOPITEM_DECORATION_ON:
                if (p.Length >= MSG_DWORD.Length) world.ShopOptionOf(p.ObjectId)?.dwStreetStallDecoration = r.U32();
                return true;
            // Only a message of exactly this length is read as a skin refusal. It breaks instead
            // of returning, so other handlers get the message too.
            case P.MP_ITEMEXT_SKINITEM_SELECT_NACK when p.Length == SkinRefusedLength: OnSkinRefused(p.Read(new MSG_DWORD3())); break;
        }
        return false;
    }

    /// <summary>
    /// Says nothing when no stone tool is remembered, since the line needs the tool's name.
    /// </summary>
    private void SayTool(int message)
    {
        if (Items.StoneTool is { } tool) Notices.Say(message, new ItemName(tool.wIconIdx));
    }

    private void OnNewStack(ByteReader r)
    {
        // A truncated record is dropped before anything changes, so no half-read item gets into a
        // slot.
        if (r.Remaining < ITEMBASE.Size) return;
        Slots.Put(r.Record<ITEMBASE>());
        Items.Touch();
        Notices.SayAs(ItemSession.ClsGetItem, StackSplit);
    }

    /// <summary>
    /// Overrun is checked after all reads and before the item is touched, so a short message
    /// changes nothing. An empty slot is ignored as well.
    /// </summary>
    private void OnGrown(ByteReader r)
    {
        r.Skip(sizeof(uint));
        var pos = r.I32();
        var growth = r.U32();
        if (r.Overrun || Slots.At(pos) is not { } item) return;
        item.ItemGrow = growth;
        Items.Touch();
        Notices.Say(Grown, growth);
    }

    /// <summary>
    /// The slot number that follows the record, after 10 skipped bytes, replaces the position
    /// inside the record. The item is only stored where the slot already holds one; for an empty
    /// slot the message is ignored.
    /// </summary>
    private void OnMade(ByteReader r)
    {
        var made = r.Record<ITEMBASE>();
        r.Skip(10);
        made.Position = r.U16();
        if (r.Overrun || Slots.At(made.Position) == null) return;
        Slots.Put(made);
        Items.Touch();
        var gear = (Lookups.ItemKindOf(made.wIconIdx) & KindGearBit) != 0;
        // Each quality has its own message, numbered in sequence from 2766. Clamping keeps the
        // number within the five: quality 3 gives 2769, and 6 is treated as 4 and gives 2770.
        // Items without the gear bit use the plain line.
        Notices.Say(gear ? MadeWithQuality + Math.Clamp(made.ItemQuality, 0, BestQuality) : Made, new ItemName(made.wIconIdx));
    }

    private void OnSkinRefused(MSG_DWORD3 m)
    {
        switch (m.dwData1)
        {
            case 1: Notices.Say(SkinUnusable); break;
            // The division drops the remainder and 1 is added, so the wait is never shown as 0:
            // 2500 gives 3, 400 gives 1, and exactly 3000 gives 4.
            case 2: Notices.Say(SkinTooSoon, m.dwData2 / 1000 + 1); break;
            case 3: Notices.Say(SkinLevel, m.dwData3); break;
            // An unknown reason shows no text, and marking it reported keeps the event handlers
            // from adding one.
            default: Notices.MarkReported(); break;
        }
    }
}
