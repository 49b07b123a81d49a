namespace VQ.Net;

/// <summary>Opening a sealed mall item, and sealing one again with a scroll.</summary>
internal sealed class Seals(ItemSession items, ShopItemStatus status) : ItemFeature(items)
{
    private const int KindMakeup = 261, KindDecoration = 262, SealablePrice = 4;
    private const int StillInUse = 1077, NotSealable = 1078; // message numbers

    private readonly PendingRequest<Unsealing> unsealing = new(items.Client.PendingRequests, "the opening of a seal");

    private readonly PendingRequest<ITEMBASE> sealing = new(items.Client.PendingRequests, "the sealing of an item");
    private ITEMBASE? scroll;

    private sealed record Unsealing(int Pos, uint DbIdx);

    public int ScrollIdx => scroll?.wIconIdx ?? 0;
    public int ScrollPos => scroll?.Position ?? 0;

    /// <summary>The item chosen for sealing.</summary>
    public ITEMBASE? Item { get; set; }

    public void Clear()
    {
        unsealing.Cancel();
        sealing.Cancel();
    }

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
        if (p.Length != MSG_DWORD.Length || unsealing.CompleteMatching(asked => asked.Pos == Code(p)) is not { } asked) return true;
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

    /// <summary>Starts over with this scroll, or with none.</summary>
    public void Open(ITEMBASE? with)
    {
        scroll = with;
        Item = null;
    }

    /// <summary>Asks to seal the chosen item. False when nothing was sent; scroll and item stay chosen then, if they are still there.</summary>
    public bool SealSyn()
    {
        if (Slots.Held(Item) is not { } item || Slots.IsPledged(item))
        {
            Open(null);
            return false;
        }
        var request = new MSG_DWORD4
        {
            dwData1 = (uint)ScrollIdx,
            dwData2 = (uint)ScrollPos,
            dwData3 = item.wIconIdx,
            dwData4 = item.Position,
        };
        if (sealing.Waiting || !Send(P.MP_ITEM_SHOPITEM_SEAL_SYN, request)) return false;
        sealing.Begin(item, Items.AnswerTimeoutMs, _ => Refuse());
        return true;
    }

    public void OnSealed(bool granted)
    {
        var item = Slots.Held(sealing.CompleteMatching(_ => true));
        Open(null);
        if (granted && item != null)
        {
            item.ItemParam ^= ITEMBASE.SealedBit;
            status.RemoveUsedItemInfo(item.wIconIdx);
        }
        Items.Notices.Seal(granted);
        Items.Touch();
    }
}
