namespace VQ.Net;

/// <summary>Opens a stall or renames it; also how the server tells of both.</summary>
public sealed class StallTitle : MSGBASE
{
    public const int TitleSize = 67;

    public string Title = "";
    public ushort Kind;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Str(ref Title, TitleSize);
        f.U16(ref Kind);
    }
}

/// <summary>Puts an item of the bag into a sell stall.</summary>
public class StallRegistItem : MSGBASE
{
    public ITEMBASE Item = new();
    public uint Data; // how many were registered before
    public uint Money, Gold;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(Item);
        f.U32(ref Data);
        f.U32(ref Money);
        f.U32(ref Gold);
    }
}

/// <summary>Puts a wanted item into a slot of a buy stall.</summary>
public sealed class StallRegistWanted : StallRegistItem
{
    public ushort Volume, Pos;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref Volume);
        f.U16(ref Pos);
    }
}

/// <summary>Puts a listing on sale or takes it off; also how the server tells of both.</summary>
public sealed class StallItemStatus : LinkItem
{
    public long Money, Gold; // for one piece
    private ushort spare;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.I64(ref Money);
        f.I64(ref Gold);
        f.U16(ref spare);
    }
}

/// <summary>Buys from a stall or sells into it, at the price that the visitor saw. The item's count says how many.</summary>
public sealed class StallBuyInfo : MSGBASE
{
    public ITEMBASE Item = new();
    public uint Owner;
    public ushort Pos;
    public uint Price, Gold;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(Item);
        f.U32(ref Owner);
        f.U16(ref Pos);
        f.U32(ref Price);
        f.U32(ref Gold);
    }
}
