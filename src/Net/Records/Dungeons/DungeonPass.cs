namespace VQ.Net;

/// <summary>Uses a dungeon pass.</summary>
public sealed class MSGNJQUESTITEMUSE : MSGBASE
{
    public uint dwItemDBidx, dwItemIdx;
    public ushort wPos; // where the pass lies
    public byte bType;
    public int bRepeat;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref dwItemDBidx);
        f.U32(ref dwItemIdx);
        f.U16(ref wPos);
        f.U8(ref bType);
        f.I32(ref bRepeat);
    }
}

/// <summary>Answer to the use of a pass.</summary>
public sealed class SEND_SHOPITEM_BASEINFO : MSGBASE
{
    public SHOPITEMBASE ShopItemBase = new();
    public ushort ShopItemPos; // one item is used up there
    public ushort ShopItemIdx;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(ShopItemBase);
        f.U16(ref ShopItemPos);
        f.U16(ref ShopItemIdx);
    }
}

/// <summary>An item of the mall with its time.</summary>
public sealed class SHOPITEMBASE : WireRecord
{
    public ITEMBASE ItemBase = new();
    public uint Param, BeginTime, Remaintime;

    protected override void Fields(WireFields f)
    {
        f.Record(ItemBase);
        f.U32(ref Param);
        f.U32(ref BeginTime);
        f.U32(ref Remaintime);
    }
}
