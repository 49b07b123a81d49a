/*
 * Sends purchases and sales and applies their answers to the slots. A single purchase or sale goes
 * through the shared pending operation. SellMany sends its requests directly and notes their slots
 * in multiSell, so several can be under way at once. Receive checks length and state before a
 * handler runs, and the slots change only on an answer.
 */
namespace VQ.Net;

/// <summary>Buying from dealers and from the mall, and selling.</summary>
internal sealed class ItemDeals(ItemSession items, PendingOperation pending) : ItemFeature(items)
{
    private const int SaleLength = 121;
    private const int FirstCurrency = 2, LastCurrency = 4, MaxMallCount = 99;

    /// <summary>
    /// Slots of batch sales that are still unanswered. OnSold takes them out one by one.
    /// </summary>
    private readonly HashSet<int> multiSell = [];

    public bool LastPurchaseSealed { get; private set; }

    public void Clear() => multiSell.Clear();

    /// <summary>
    /// The count is later cast to ushort, so the range is checked here: 65536 would become 0.
    /// </summary>
    public bool Buy(int dealerIdx, int itemIdx, int count, IEnumerable<DEMAND_ITEM>? demand) =>
        count is >= 1 and <= ushort.MaxValue
        && Buy(itemIdx, count, new() { wDealerIdx = (ushort)dealerIdx, demandItem = [.. demand ?? []] });

    public bool MallBuy(int itemIdx, int count, int idxPos, int buyType) =>
        buyType is >= FirstCurrency and <= LastCurrency && itemIdx is >= 1 and <= ushort.MaxValue
        && idxPos >= 0 && count is >= 1 and <= MaxMallCount
        && Buy(itemIdx, count, new() { wDealerIdx = ItemSession.MallDealer, wIdxPos = (uint)idxPos, wBuyType = (uint)buyType });

    public bool Sell(int dealerIdx, int pos, int count)
    {
        if (Slots.At(pos) is not { } item || Slots.IsPledged(item)) return false;
        var request = SaleRequest(dealerIdx, item);
        // A stack sells between one piece and all it has: of 20 pieces, asking for 50 sells 20 and
        // asking for 0 sells 1. The inner clamp keeps the upper limit at 1 or more, since
        // Math.Clamp throws when the limits cross. Anything else keeps the amount from
        // SaleRequest.
        if (Items.IsStack(item)) request.SellItemNum = (ushort)Math.Clamp(count, 1, Math.Clamp(item.Durability, 1, ushort.MaxValue));
        return pending.Begin(ItemOp.Sell, pos, request.SellItemNum, P.MP_ITEM_SELL_SYN, request);
    }

    public int SellMany(int dealerIdx, IEnumerable<int> positions)
    {
        var sent = 0;
        foreach (var pos in positions)
        {
            // What is missing, pledged or can't be sent is passed over, and the rest still goes
            // out. The result counts only requests that were sent.
            if (Slots.At(pos) is not { } item || Slots.IsPledged(item) || !Send(P.MP_ITEM_SELL_SYN, SaleRequest(dealerIdx, item))) continue;
            multiSell.Add(pos);
            sent++;
        }
        return sent;
    }

    public bool Receive(Packet p)
    {
        var counters = Items.Counters;
        switch (p.Protocol)
        {
            case P.MP_ITEM_BUY_ACK:
                counters.CheckAndCount(p.Length >= ItemGains.ListLength && OnBought(p.Read(new ITEMOBTAINARRAY())));
                break;
            case P.MP_ITEM_SELL_ACK: counters.CheckAndCount(p.Length == SaleLength && OnSold(p.Read(new MSG_ITEM_SELL_SYN()))); break;
            case P.MP_ITEM_BUY_NACK:
                if (!counters.CheckAndCount(p.Length == MSG_DWORD.Length && pending.Op == ItemOp.Buy)) break;
                pending.Refused();
                counters.CountError();
                Items.RaiseBuyRefused((int)Code(p));
                break;
            case P.MP_ITEM_SELL_NACK:
                if (!counters.CheckAndCount(p.Length == MSG_DWORD.Length && (pending.Op == ItemOp.Sell || multiSell.Count > 0))) break;
                // The refusal names no slot, so it may belong to a batch sale. The pending
                // operation is told when such sales are open.
                if (pending.Op == ItemOp.Sell) pending.Refused(othersAsked: multiSell.Count > 0);
                counters.CountError();
                Items.RaiseSellRefused((int)Code(p));
                break;
            default: return false;
        }
        return true;
    }

    private bool Buy(int itemIdx, int count, MSG_ITEM_BUY_SYN request)
    {
        request.wBuyItemIdx = (ushort)itemIdx;
        request.BuyItemNum = (ushort)count;
        return pending.Begin(ItemOp.Buy, itemIdx, count, P.MP_ITEM_BUY_SYN, request);
    }

    private bool OnBought(ITEMOBTAINARRAY m)
    {
        // The purchase is recognised by its item number: one item in the answer with the number
        // asked for is enough.
        if (pending.MatchAnswer(ItemOp.Buy, o => m.ItemInfo.Any(item => item.wIconIdx == o.From)) is not { } purchase) return false;

        var itemIdx = purchase.From;
        LastPurchaseSealed = false;
        foreach (var item in m.ItemInfo)
        {
            if (item.IsEmpty) continue;
            Slots.Put(item);
            // The last item that isn't empty gives the number that is reported; without one it
            // stays the number asked for.
            itemIdx = item.wIconIdx;
            LastPurchaseSealed |= item.IsSealed && ItemTable.Of(item.Position) == ItemTable.ShopInven;
        }
        // Asked before Done, which closes the purchase. Only a purchase that is still current is
        // announced, though the items are stored either way.
        var current = pending.IsCurrent(purchase);
        pending.Done(purchase);
        if (current) Items.RaiseBought(itemIdx, m.wObtainCount);
        return true;
    }

    private bool OnSold(MSG_ITEM_SELL_SYN m)
    {
        int pos = m.TargetPos;
        // A single sale of this slot comes before a batch sale of it. A batch answer skips
        // MatchAnswer, so it doesn't touch whatever else is pending. If neither fits, the answer
        // is rejected.
        var asked = pending.Current is { Op: ItemOp.Sell } single && single.From == pos;
        var batch = !asked && multiSell.Remove(pos);
        var sale = batch ? null : pending.MatchAnswer(ItemOp.Sell, o => o.From == pos);
        if (!batch && sale == null) return false;

        var item = Slots.At(pos);
        // Spend may change or empty the item, so what the event needs is copied first.
        var copy = item == null ? null : new ITEMBASE
        {
            dwDBIdx = item.dwDBIdx,
            Position = item.Position,
            wIconIdx = item.wIconIdx,
            Durability = item.Durability,
            ItemQuality = item.ItemQuality,
        };
        // A slot that was already empty counts as emptied, but then there is no copy and no sale
        // is announced.
        var emptied = item == null || Slots.Spend(item, Items.IsStack(item), m.SellItemNum);
        var inTime = batch || pending.IsCurrent(sale);
        pending.Done(sale);
        if (copy != null && inTime) Items.RaiseSold(copy, m.SellItemNum, emptied);
        return true;
    }

    private static MSG_ITEM_SELL_SYN SaleRequest(int dealerIdx, ITEMBASE item) => new()
    {
        TargetPos = item.Position,
        wSellItemIdx = item.wIconIdx,
        SellItemNum = (ushort)item.Durability,
        wDealerIdx = (ushort)dealerIdx,
    };
}
