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

/// <summary>What a visitor sees as he enters. The records of the items may follow.</summary>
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

public sealed class StallEntry : WireRecord
{
    public ushort Volume, ItemIdx;
    public uint DbIdx, Dur, Rare, Stone, Grow, Price, Gold;
    public bool Published; // in a buy stall: the owner is changing it
    public bool Present;
    public uint ItemParam, Grade30;
    public ushort Quality, Entry1, Entry2, Entry3;

    public ITEMBASE ToItem() => new()
    {
        wIconIdx = ItemIdx,
        dwDBIdx = DbIdx,
        Durability = Dur,
        RareIdx = Rare,
        StoneIdx = Stone,
        ItemGrow = Grow,
        ItemParam = ItemParam,
        Grade30 = Grade30,
        ItemQuality = Quality,
        ItemEntry1 = Entry1,
        ItemEntry2 = Entry2,
        ItemEntry3 = Entry3,
    };

    protected override void Fields(WireFields f)
    {
        f.U16(ref Volume);
        f.U16(ref ItemIdx);
        f.U32(ref DbIdx);
        f.U32(ref Dur);
        f.U32(ref Rare);
        f.U32(ref Stone);
        f.U32(ref Grow);
        f.U32(ref Price);
        f.U32(ref Gold);
        f.Bool(ref Published);
        f.Bool(ref Present);
        f.U32(ref ItemParam);
        f.U32(ref Grade30);
        f.U16(ref Quality);
        f.U16(ref Entry1);
        f.U16(ref Entry2);
        f.U16(ref Entry3);
    }
}
