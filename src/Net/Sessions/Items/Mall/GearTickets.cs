/*
 * Runs two ticket exchanges that act on a piece of gear: swapping a cursed unique item and
 * rerolling a rare option. Ask sends the request, and Receive judges each packet as unrelated, in
 * progress, refused or granted. The curse exchange has two rounds: once the server has reserved
 * the gear, OnReserved sends the confirmation, after which OnTaken removes the old item and
 * OnGiven adds the new one. The rare exchange is settled by a single answer that replaces the
 * gear's option record.
 */
namespace VQ.Net;

/// <summary>Exchanges a cursed unique item for another. The server first sets the gear aside, then wants a confirmation.</summary>
internal sealed class CurseTicketUse(ItemSession items, ITEMBASE scroll, ITEMBASE gear) : TicketUse(items, scroll)
{
    private const int ReservedLength = 195;

    /// <summary>
    /// Submitted opens the way for the removal and grant messages and stops a second confirmation.
    /// Failed stops a late reservation from being confirmed after the exchange was given up.
    /// </summary>
    private bool submitted, failed;

    public override bool Ask() =>
        Slots.Holds(gear, ItemTable.Inventory)
        && Send(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_ADDITEM_SYN, new ReserveGear { Gear = gear });

    /// <summary>
    /// Tells the server to release the gear, which it may have set aside by now.
    /// </summary>
    public override void Fail()
    {
        failed = true;
        Send(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_RELEASE, new MSG_WORD { wData = gear.Position });
    }

    public override Answer Receive(Packet p) => p.Category != MP.ITEMEXT ? Answer.None : p.Protocol switch
    {
        P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_ADDITEM_NACK or P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_NACK => Answer.Refused,
        P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_ADDITEM_ACK when p.Length == ReservedLength => OnReserved(p),
        P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_DELETEITEM when submitted && p.Length == ItemMoves.DiscardLength => OnTaken(p),
        P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_ACK when submitted => OnGiven(p),
        _ => Answer.None,
    };

    private Answer OnReserved(Packet p)
    {
        var reserved = p.Read(new ReserveGear()).Gear;
        // A repeated, late or mismatched reservation is swallowed as progress, so it neither
        // confirms nor ends the exchange.
        if (submitted || failed || reserved.dwDBIdx != gear.dwDBIdx || reserved.Position != gear.Position) return Answer.Progress;
        var confirmation = new CancelCurse { GearIdx = gear.wIconIdx, GearPos = gear.Position, ScrollPos = Scroll.Position };
        // The gear or the scroll may have moved since Ask, so both are checked again. If either
        // check or the send fails, submitted stays false and the exchange counts as refused.
        submitted = Slots.Holds(gear) && Slots.Holds(Scroll)
            && Send(MP.ITEMEXT, P.MP_ITEMEXT_SHOPITEM_CURSE_CANCELLATION_SYN, confirmation);
        return submitted ? Answer.Progress : Answer.Refused;
    }

    private Answer OnTaken(Packet p)
    {
        var m = p.Read(new MSG_ITEM_DISCARD_SYN());
        // Position, item index and the held gear must all agree, or a different item could be
        // deleted from that slot.
        if (m.TargetPos == gear.Position && m.wItemIdx == gear.wIconIdx && Slots.Holds(gear)) Items.DeleteAt(gear.Position);
        return Answer.Progress;
    }

    private Answer OnGiven(Packet p)
    {
        const int countAt = 113;
        // The byte at index 113 is the number of items, and the length must fit it exactly: two
        // items need ListLength plus twice ITEMBASE.Size. The minimum length is tested first.
        if (p.Length < ItemGains.ListLength || p.Length != ItemGains.ListLength + ITEMBASE.Size * p.Data[countAt]) return Answer.None;
        Items.ObtainFromQuest(p.Read(new ITEMOBTAINARRAY()));
        return Answer.Granted;
    }
}

/// <summary>Gives gear a new rare option.</summary>
internal sealed class RareTicketUse(ItemSession items, ITEMBASE scroll, ITEMBASE gear) : TicketUse(items, scroll)
{
    public override bool Ask() =>
        ItemIds.IsRareTicket(Scroll.wIconIdx) && Slots.Holds(gear, ItemTable.Inventory)
        && Send(P.MP_ITEM_SHOPITEM_RARECREATE_SYN, TwoItemRequest(Scroll, gear));

    public override Answer Receive(Packet p)
    {
        if (p.Is(MP.ITEM, P.MP_ITEM_SHOPITEM_RARECREATE_NACK)) return Answer.Refused;
        if (!p.Is(MP.ITEM, P.MP_ITEM_SHOPITEM_RARECREATE_ACK) || p.Length != ItemGains.RareLength) return Answer.None;
        var m = p.Read(new MSG_ITEM_RAREITEM_GET());
        // Both the option record and the item in the answer must belong to this gear; otherwise
        // the packet is left for others.
        if (m.RareInfo.dwItemDBIdx != gear.dwDBIdx || m.RareItemBase.dwDBIdx != gear.dwDBIdx) return Answer.None;
        if (m.RareItemBase.Position != gear.Position || !Slots.Holds(gear)) return Answer.None;

        // The old record is removed while RareIdx still holds its key; the new key is stored
        // afterwards.
        Items.Records.Rare.Remove(gear.RareIdx);
        Items.Records.Add(m.RareInfo);
        gear.RareIdx = m.RareInfo.dwRareOptionIdx;
        return Answer.Granted;
    }
}
