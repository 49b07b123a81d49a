/*
 * Describes the extras of an item as flat wire records: its basic options, its rare options and
 * its stones, with ATTRIBUTE_VAL nested in the first two for values by element. Each Fields method
 * names its members in wire order, and that order, together with each member's width, is the whole
 * format. The three option records open with their own index and then the database index of the
 * item, which ties them to it.
 */
namespace VQ.Net;

/// <summary>What an item adds to its wearer.</summary>
public sealed class ITEM_OPTION_INFO : WireRecord
{
    public uint dwOptionIdx;
    public uint dwItemDBIdx; // the item it belongs to
    public ushort GenGol, MinChub, CheRyuk, SimMek;
    public uint Life;
    public ushort NaeRyuk;
    public uint Shield;
    /// <summary>
    /// Record takes this object without ref, so it is filled in place and has to exist beforehand.
    /// </summary>
    public ATTRIBUTE_VAL AttrRegist = new(); // resistance
    public ushort PhyAttack, CriticalPercent;
    public ATTRIBUTE_VAL AttrAttack = new();
    public ushort PhyDefense;

    protected override void Fields(WireFields f)
    {
        // The widths add up to 80 bytes: 26 up to Shield, 24 for each of the two element blocks,
        // and 6 for the three 16-bit values around the second.
        f.U32(ref dwOptionIdx);
        f.U32(ref dwItemDBIdx);
        f.U16(ref GenGol);
        f.U16(ref MinChub);
        f.U16(ref CheRyuk);
        f.U16(ref SimMek);
        f.U32(ref Life);
        f.U16(ref NaeRyuk);
        f.U32(ref Shield);
        f.Record(AttrRegist);
        f.U16(ref PhyAttack);
        f.U16(ref CriticalPercent);
        f.Record(AttrAttack);
        f.U16(ref PhyDefense);
    }
}

/// <summary>What a rare item adds on top.</summary>
public sealed class ITEM_RARE_OPTION_INFO : WireRecord
{
    public uint dwRareOptionIdx;
    public uint dwItemDBIdx; // the item it belongs to
    public ushort GenGol, MinChub, CheRyuk, SimMek;
    public uint Life;
    public ushort NaeRyuk;
    public uint Shield;
    public ushort PhyAttack, PhyDefense;
    public ATTRIBUTE_VAL AttrRegist = new(); // resistance
    public ATTRIBUTE_VAL AttrAttack = new();

    protected override void Fields(WireFields f)
    {
        f.U32(ref dwRareOptionIdx);
        f.U32(ref dwItemDBIdx);
        f.U16(ref GenGol);
        f.U16(ref MinChub);
        f.U16(ref CheRyuk);
        f.U16(ref SimMek);
        f.U32(ref Life);
        f.U16(ref NaeRyuk);
        f.U32(ref Shield);
        // The order differs from ITEM_OPTION_INFO: both physical values come first, then the two
        // element blocks, and there is no critical value. The two layouts can't share code as they
        // stand.
        f.U16(ref PhyAttack);
        f.U16(ref PhyDefense);
        f.Record(AttrRegist);
        f.Record(AttrAttack);
    }
}

/// <summary>The stones set into an item.</summary>
public sealed class ITEM_STONE_OPTION_INFO : WireRecord
{
    public uint dwStoneOptionIdx;
    public uint dwItemDBIdx; // the item it belongs to
    public uint dwItemStone0, dwItemStone1, dwItemStone2, dwItemStone3, dwItemStone4;

    protected override void Fields(WireFields f)
    {
        f.U32(ref dwStoneOptionIdx);
        f.U32(ref dwItemDBIdx);
        // Five separate fields rather than an array, sent in socket order without a count; the
        // record takes 28 bytes.
        f.U32(ref dwItemStone0);
        f.U32(ref dwItemStone1);
        f.U32(ref dwItemStone2);
        f.U32(ref dwItemStone3);
        f.U32(ref dwItemStone4);
    }
}

/// <summary>A value for each element, and one for none.</summary>
public sealed class ATTRIBUTE_VAL : WireRecord
{
    public float FireElement, WaterElement, TreeElement, GoldElement, EarthElement, NoneElement;

    protected override void Fields(WireFields f)
    {
        // Six floats of 4 bytes make 24 bytes wherever this record is nested.
        f.F32(ref FireElement);
        f.F32(ref WaterElement);
        f.F32(ref TreeElement);
        f.F32(ref GoldElement);
        f.F32(ref EarthElement);
        f.F32(ref NoneElement);
    }
}
