namespace VQ.Net;

/// <summary>Buys from an NPC or in the item mall.</summary>
public sealed class MSG_ITEM_BUY_SYN : MSGBASE
{
    private const int MaxDemands = 80;

    public ushort wBuyItemIdx, BuyItemNum;
    public ushort wDealerIdx; // 10000 for the mall
    public uint wIdxPos; // in the mall: where the goods stand
    public uint wBuyType; // in the mall: the currency
    public uint wLimit, BuyRight, LimitKind, LimitCount;
    public DEMAND_ITEM[] demandItem = [];

    public int N => Wire.Count(demandItem, MaxDemands);

    public ushort slotNum => (ushort)N;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref wBuyItemIdx);
        f.U16(ref BuyItemNum);
        f.U16(ref wDealerIdx);
        f.U32(ref wIdxPos);
        f.U32(ref wBuyType);
        f.U32(ref wLimit);
        f.U32(ref BuyRight);
        f.U32(ref LimitKind);
        f.U32(ref LimitCount);
        var n = f.CountU16(N, MaxDemands);
        f.Array(ref demandItem, f.Fit(n, DEMAND_ITEM.Size), () => new DEMAND_ITEM());
    }
}

/// <summary>An item that the dealer takes in exchange.</summary>
public sealed class DEMAND_ITEM : WireRecord
{
    public const int Size = 8;

    public ushort demandItemIdx, demandItemPos;
    public uint demandItemDur; // how many

    protected override void Fields(WireFields f)
    {
        f.U16(ref demandItemIdx);
        f.U16(ref demandItemPos);
        f.U32(ref demandItemDur);
    }
}
