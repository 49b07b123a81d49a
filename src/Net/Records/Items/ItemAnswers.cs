namespace VQ.Net;

/// <summary>A request about an item was refused.</summary>
public sealed class MSG_ITEM_ERROR : MSGBASE
{
    public int ECode;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.I32(ref ECode);
    }
}

/// <summary>Items that the hero has got, each with its slot.</summary>
public sealed class ITEMOBTAINARRAY : MSGBASE
{
    private const int MaxItems = 80;

    public int BuyType;
    public ushort wObtainCount; // how many were bought
    public uint dwLootID;
    public ITEMBASE[] ItemInfo = [];

    public int N => Wire.Count(ItemInfo, MaxItems);

    public byte ItemNum => (byte)N;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.I32(ref BuyType);
        var n = f.CountU8(N, MaxItems);
        f.U16(ref wObtainCount);
        f.U32(ref dwLootID);
        f.Array(ref ItemInfo, f.Fit(n, ITEMBASE.Size), ITEM_TOTALINFO.NewItem);
    }
}

/// <summary>The hero has got a rare item.</summary>
public sealed class MSG_ITEM_RAREITEM_GET : MSGBASE
{
    public ushort wTargetItemIdx;
    public ITEMBASE RareItemBase = new();
    public ITEM_RARE_OPTION_INFO RareInfo = new();

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref wTargetItemIdx);
        f.Record(RareItemBase);
        f.Record(RareInfo);
    }
}

/// <summary>A player has changed equipment.</summary>
public sealed class APPEARANCE_INFO : MSGBASE
{
    public uint PlayerID;
    public ushort[] WearedItem = new ushort[eWearedItem.Max]; // by worn slot; 0 for none

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref PlayerID);
        f.U16Array(ref WearedItem, eWearedItem.Max);
    }
}
