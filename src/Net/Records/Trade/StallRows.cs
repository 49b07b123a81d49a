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

/// <summary>What a stall tells of an item and its price. A visit and a look from afar lay it out differently.</summary>
public abstract class StallGood : WireRecord
{
    public uint ItemIdx, DbIdx, Dur, Rare, Stone, Grow, Grade30, Price, Gold;
    public ushort Quality, Entry1, Entry2, Entry3;

    /// <summary>Only a visit tells it.</summary>
    public uint ItemParam;

    public ITEMBASE ToItem() => new()
    {
        wIconIdx = (ushort)ItemIdx,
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

    public static T Of<T>(ITEMBASE item, uint price) where T : StallGood, new() => new()
    {
        ItemIdx = item.wIconIdx,
        DbIdx = item.dwDBIdx,
        Dur = item.Durability,
        Rare = item.RareIdx,
        Stone = item.StoneIdx,
        Grow = item.ItemGrow,
        ItemParam = item.ItemParam,
        Grade30 = item.Grade30,
        Quality = (ushort)Math.Max(0, item.ItemQuality),
        Entry1 = (ushort)item.ItemEntry1,
        Entry2 = (ushort)item.ItemEntry2,
        Entry3 = (ushort)item.ItemEntry3,
        Price = price,
    };

    protected void KeyFields(WireFields f)
    {
        f.U32(ref Rare);
        f.U32(ref Stone);
        f.U32(ref Grow);
    }

    protected void GradeFields(WireFields f)
    {
        f.U32(ref Grade30);
        f.U16(ref Quality);
        f.U16(ref Entry1);
        f.U16(ref Entry2);
        f.U16(ref Entry3);
    }
}

/// <summary>One cell of a stall that is visited.</summary>
public sealed class StallEntry : StallGood
{
    public ushort Volume;
    public bool Published; // in a buy stall: the owner is changing it
    public bool Present;

    protected override void Fields(WireFields f)
    {
        var kind = (ushort)ItemIdx;
        f.U16(ref Volume);
        f.U16(ref kind);
        ItemIdx = kind;
        f.U32(ref DbIdx);
        f.U32(ref Dur);
        KeyFields(f);
        f.U32(ref Price);
        f.U32(ref Gold);
        f.Bool(ref Published);
        f.Bool(ref Present);
        f.U32(ref ItemParam);
        GradeFields(f);
    }
}

/// <summary>One item of a stall that is looked at from afar.</summary>
public sealed class StallViewRow : StallGood
{
    public const int Size = 44;

    protected override void Fields(WireFields f)
    {
        f.U32(ref ItemIdx);
        f.U32(ref Price);
        f.U32(ref Gold);
        f.U32(ref Dur);
        f.U32(ref DbIdx);
        KeyFields(f);
        GradeFields(f);
    }
}
