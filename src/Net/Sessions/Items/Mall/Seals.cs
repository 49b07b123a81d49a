namespace VQ.Net;

/// <summary>Opening a sealed mall item, and sealing one again with a scroll.</summary>
internal sealed class Seals(ItemSession items, ShopItemStatus status) : ItemFeature(items)
{
    private const int KindMakeup = 261, KindDecoration = 262, SealablePrice = 4;
    private const int StillInUse = 1077, NotSealable = 1078; // message numbers

    private readonly Awaited<Unsealing> unsealing = new(items.Client.Waits, "the opening of a seal");

    private sealed record Unsealing(int Pos, uint DbIdx);

    public int ScrollIdx { get; private set; }
    public int ScrollPos { get; private set; }

    /// <summary>The item chosen for sealing.</summary>
    public ITEMBASE? Item { get; set; }

    public void ClearUnseal() => unsealing.End();

    public bool Unseal(ITEMBASE item)
    {
        if (Items.Busy || unsealing.Waiting || !Slots.Holds(item, ItemTable.ShopInven) || !item.IsSealed) return false;
        if (!Send(P.MP_ITEM_SHOPITEM_UNSEAL_SYN, new MSG_DWORD { dwData = item.Position })) return false;
        unsealing.Begin(new(item.Position, item.dwDBIdx), Items.AnswerTimeoutMs, _ => Refuse());
        return true;
    }

    public bool Receive(Packet p)
    {
        if (p.Protocol is not (P.MP_ITEM_SHOPITEM_UNSEAL_ACK or P.MP_ITEM_SHOPITEM_UNSEAL_NACK)) return false;
        if (p.Length != MSG_DWORD.Length || unsealing.Request is not { } asked || asked.Pos != Code(p)) return true;
        unsealing.End();
        if (p.Protocol == P.MP_ITEM_SHOPITEM_UNSEAL_NACK)
        {
            Refuse();
            return true;
        }
        if (Slots.At(asked.Pos) is { } item && item.dwDBIdx == asked.DbIdx) item.ItemParam &= ~ITEMBASE.SealedBit;
        Items.Touch();
        return true;
    }

    /// <summary>The number of the message that says why the item cannot be sealed; 0 when it can.</summary>
    public int Check(ITEMBASE item, int kind, long sellPrice)
    {
        if (kind is not (KindMakeup or KindDecoration) || sellPrice != SealablePrice || item.IsSealed) return NotSealable;
        return status.BuffActive(item.wIconIdx) || status.IsActiveCopy(item) ? StillInUse : 0;
    }

    /// <summary>Begins anew with this scroll, or with none.</summary>
    public void Open(ITEMBASE? scroll)
    {
        ScrollIdx = scroll?.wIconIdx ?? 0;
        ScrollPos = scroll?.Position ?? 0;
        Item = null;
    }

    public bool SealSyn()
    {
        if (Stored() is { } item && !Slots.IsPledged(item))
        {
            return Send(P.MP_ITEM_SHOPITEM_SEAL_SYN, new MSG_DWORD4
            {
                dwData1 = (uint)ScrollIdx,
                dwData2 = (uint)ScrollPos,
                dwData3 = item.wIconIdx,
                dwData4 = item.Position,
            });
        }
        Open(null);
        return false;
    }

    public void OnSealed(bool granted)
    {
        var item = Stored();
        Open(null);
        if (granted && item != null)
        {
            item.ItemParam ^= ITEMBASE.SealedBit;
            status.RemoveUsedItemInfo(item.wIconIdx);
        }
        Items.Notices.Seal(granted);
        Items.Touch();
    }

    private ITEMBASE? Stored() => Item != null && Slots.At(Item.Position) is { } item && item.dwDBIdx == Item.dwDBIdx ? item : null;
}
