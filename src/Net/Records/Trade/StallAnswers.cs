namespace VQ.Net;

/// <summary>A new listing. Of a wanted item its volume follows: once for visitors, twice for the owner.</summary>
public sealed class StallListed : LinkItem
{
    public uint Price, Gold;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Price);
        f.U32(ref Gold);
    }
}

/// <summary>What is left of a stack or of a wanted volume after a sale.</summary>
public sealed class StallRemainder : MSGBASE
{
    public ITEMBASE Item = new();
    public uint Slot, Remaining;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(Item);
        f.U32(ref Slot);
        f.U32(ref Remaining);
    }
}

/// <summary>Tells both sides of a sale.</summary>
public sealed class StallSale : MSGBASE
{
    public uint Seller, Buyer;
    public ushort ItemIdx, Count;
    public uint Money, Gold;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Seller);
        f.U32(ref Buyer);
        f.U16(ref ItemIdx);
        f.U16(ref Count);
        f.U32(ref Money);
        f.U32(ref Gold);
    }
}

/// <summary>What a visitor sees on entering. The records of the items may follow.</summary>
public sealed class StallContents : MSGBASE
{
    /// <summary>Bytes between this record and the items' records.</summary>
    public const int Gap = 12;

    public uint Owner;
    public string Title = "";
    public StallEntry[] Entries = [];
    public ushort Kind;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Owner);
        f.Str(ref Title, StallTitle.TitleSize);
        f.Array(ref Entries, StallSession.SellCells, static () => new StallEntry());
        f.U16(ref Kind);
    }
}
