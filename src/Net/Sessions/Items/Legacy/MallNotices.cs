/*
 * Handles the messages about mall items in use. OnItem picks the case: avatar pieces are looked up
 * by slot and switched on or off in ShopItemStatus, seal answers go to Seals, and effects go to
 * FxQueue. Protection messages are only noted here and return false, so that other handlers still
 * get them. The remaining known cases end the message.
 */
namespace VQ.Net;

/// <summary>What the server tells of mall items in use: avatar pieces, protections, seals, and the effects that others see.</summary>
internal sealed class MallNotices(ItemSession items, ShopItemStatus status, Seals seals) : ItemFeature(items)
{
    private const int StorageSlots = 90;
    private const int StorageOverfull = 796, AvatarOn = 779, AvatarOff = 780; // message numbers
    private const int FireworkItem = 53151, PetalItem = 53111, PetalEffect = 1036;

    /// <summary>By the kind of potion, from 1.</summary>
    private static readonly string[] potionEffects = ["ba_070.beff", "ba_071.beff", "ba_077.beff", "ba_078.beff"];

    private LegacyNotices Notices => Items.Notices;

    /// <summary>True when the message is done with.</summary>
    public bool OnItem(Packet p, ByteReader r, WorldSession world)
    {
        switch (p.Protocol)
        {
            // Removes the used item from the status, then lets the message go on.
            case P.MP_ITEM_SHOPITEM_MONEYPROTECT or P.MP_ITEM_SHOPITEM_EXPPROTECT:
                status.RemoveUsedItemInfo(r.I32());
                return false;
            case P.MP_ITEM_SHOPITEM_PROTECTALL:
                // The count is only read when the message is long enough to hold it and the hero
                // exists; Touch follows in either case.
                if (p.Length >= MSG_DWORD.Length) Hero?.ShopItemOption.ProtectCount = (sbyte)r.U32();
                Items.Touch();
                return false;

            case P.MP_ITEM_SHOPITEM_AVATAR_USE_ACK:
                // Touch is only needed when the slot held an item, since PutOn changes nothing
                // otherwise.
                if (PutOn(ItemAfter(p, sizeof(ushort)))) Items.Touch();
                break;
            case P.MP_ITEM_SHOPITEM_AVATAR_USE_NACK: TakeOff(ItemAfter(p, sizeof(ushort))); break;
            case P.MP_ITEM_SHOPITEM_AVATAR_USE_ACKDB:
                // ItemAfter looks past the status record with a reader of its own, so r hasn't
                // moved and AddUsedItemInfo can still read that record. When the slot is empty,
                // the record is ignored.
                if (PutOn(ItemAfter(p, ShopItemStatus.RecordSize))) status.AddUsedItemInfo(r);
                break;
            case P.MP_ITEM_SHOPITEM_EQUIP_USEINFODB:
                // Unlike the case above, this one only records the use: it neither activates the
                // item nor queues a line.
                if (ItemAfter(p, ShopItemStatus.RecordSize) != null) status.AddUsedItemInfo(r);
                break;
            case P.MP_ITEM_SHOPITEM_AVATAR_USE or P.MP_ITEM_SHOPITEM_PET_USE: status.AddUsedItemInfo(r); break;
            case P.MP_ITEM_SHOPITEM_AVATAR_PUTON or P.MP_ITEM_SHOPITEM_AVATAR_TAKEOFF: Items.RaiseAppearanceChanged(r.U32()); break;
            case P.MP_ITEM_SHOPITEM_AVATAR_DISCARD: OnAvatarDiscarded(p, world); break;

            case P.MP_ITEM_SHOPITEM_SEAL_ACK or P.MP_ITEM_SHOPITEM_SEAL_NACK:
                seals.OnSealed(p.Protocol == P.MP_ITEM_SHOPITEM_SEAL_ACK);
                break;
            case P.MP_ITEM_SHOPITEM_SLOTOVERITEM:
                // Exactly 90 items still fit; the warning starts at 91.
                if (r.U32() > StorageSlots) Notices.Say(StorageOverfull);
                break;

            case P.MP_ITEM_SHOPITEM_EFFECT: FxQueue.Play(r.U32(), r.I32()); break;
            case P.MP_ITEM_EVENTITEM_USE: OnEventItem(r.U32(), r.U32()); break;
            // Arguments are evaluated from left to right, so the player is read before the
            // one-byte kind. Reordering the parameters would change how the message is read.
            case P.MP_ITEM_USE_NOTIFY: OnPotion(world, r.U32(), r.U8()); break;
            default: return false;
        }
        return true;
    }

    /// <summary>The item whose slot stands so many bytes behind the object id.</summary>
    private ITEMBASE? ItemAfter(Packet p, int skipped)
    {
        // Starts a fresh reader from the packet so that the caller's reader keeps its place. Too
        // few bytes for a slot number give null, just like an empty slot.
        var r = new ByteReader(p.Data, Framing.BaseSize + skipped, p.Length);
        return r.Remaining < sizeof(ushort) ? null : Slots.At(r.U16());
    }

    /// <summary>
    /// Returns whether there was an item, so that callers can skip their follow-up work for an
    /// empty slot.
    /// </summary>
    private bool PutOn(ITEMBASE? item)
    {
        if (item == null) return false;
        status.Activate(item);
        Notices.Say(AvatarOn, new ItemName(item.wIconIdx));
        return true;
    }

    /// <summary>
    /// Deactivates by item number, while PutOn hands over the item itself.
    /// </summary>
    private void TakeOff(ITEMBASE? item)
    {
        if (item == null) return;
        status.Deactivate(item.wIconIdx);
        Notices.Say(AvatarOff, new ItemName(item.wIconIdx));
    }

    private void OnAvatarDiscarded(Packet p, WorldSession world)
    {
        var m = p.Read(new AvatarInfo());
        // The avatar is only copied from a message of full length and for a player whose shop
        // options are known. The appearance event is raised regardless.
        if (p.Length >= AvatarInfo.Length && world.ShopOptionOf(m.PlayerId) is { } option) m.Avatar.CopyTo(option.Avatar, 0);
        Items.RaiseAppearanceChanged(m.PlayerId);
    }

    private static void OnEventItem(uint player, uint item)
    {
        if (item == FireworkItem) FxQueue.PlayNamed(player, "m_ba_082.beff");
        else if (item == PetalItem) FxQueue.Play(player, PetalEffect);
    }

    private void OnPotion(WorldSession world, uint player, int kind)
    {
        // Kinds count from 1 and the array from 0, so with four effects only 1 to 4 are accepted.
        // Someone other than the hero must be known to the world as a player.
        if (kind < 1 || kind > potionEffects.Length || (player != HeroId && world.Find(player)?.Kind != WorldObjectKind.Player)) return;
        // Passes a pair of scripts that differ only in prefix: kind 3 gives m_ba_077.beff and
        // t_ba_077.beff.
        FxQueue.PlayNamedTitan(player, "m_" + potionEffects[kind - 1], "t_" + potionEffects[kind - 1]);
    }
}
