namespace VQ.Net;

/// <summary>One stall that a search has found.</summary>
public sealed class StallPriceRow : WireRecord
{
    public const int Size = 28;

    public uint Owner;
    public string Name = "";
    public uint Price, Gold;

    protected override void Fields(WireFields f)
    {
        f.U32(ref Owner);
        f.Str(ref Name, 16);
        f.U32(ref Price);
        f.U32(ref Gold);
    }
}

/// <summary>One item of a stall that is looked at from afar.</summary>
public sealed class StallViewRow : WireRecord
{
    public const int Size = 44;

    public uint ItemIdx, Price, Gold, Dur, DbIdx, Rare, Stone, Grow, Grade30;
    public ushort Quality, Entry1, Entry2, Entry3;

    public ITEMBASE ToItem() => new()
    {
        wIconIdx = (ushort)ItemIdx,
        dwDBIdx = DbIdx,
        Durability = Dur,
        RareIdx = Rare,
        StoneIdx = Stone,
        ItemGrow = Grow,
        Grade30 = Grade30,
        ItemQuality = Quality,
        ItemEntry1 = Entry1,
        ItemEntry2 = Entry2,
        ItemEntry3 = Entry3,
    };

    protected override void Fields(WireFields f)
    {
        f.U32(ref ItemIdx);
        f.U32(ref Price);
        f.U32(ref Gold);
        f.U32(ref Dur);
        f.U32(ref DbIdx);
        f.U32(ref Rare);
        f.U32(ref Stone);
        f.U32(ref Grow);
        f.U32(ref Grade30);
        f.U16(ref Quality);
        f.U16(ref Entry1);
        f.U16(ref Entry2);
        f.U16(ref Entry3);
    }
}
