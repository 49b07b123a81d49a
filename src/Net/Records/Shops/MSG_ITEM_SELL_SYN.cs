namespace VQ.Net;

/// <summary>Sells an item to an NPC; the answer is the same record.</summary>
public sealed class MSG_ITEM_SELL_SYN : MSGBASE
{
    public ushort TargetPos; // where the item lies
    public ushort wSellItemIdx, SellItemNum, wDealerIdx;
    public uint dwItemDBIdx;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref TargetPos);
        f.U16(ref wSellItemIdx);
        f.U16(ref SellItemNum);
        f.U16(ref wDealerIdx);
        f.U32(ref dwItemDBIdx);
    }
}
