namespace VQ.Net;

/// <summary>One item in one slot.</summary>
public sealed class ITEMBASE : WireRecord
{
    public const int Size = 86;

    // Bits of ItemParam.
    public const uint SealedBit = 1; // a mall item that has not been opened yet
    public const uint PresentBit = 0x100; // in the mall storage: a gift

    // Values of ItemStatic.
    public const ushort StaticBound = 1; // to its owner
    public const ushort StaticLocked = 3; // by a lock stone
    public const ushort StaticWhole = 6; // a stack that cannot be split

    public uint dwDBIdx; // see Id
    public ushort wIconIdx; // see InfoIdx
    public ushort Position; // see ProtoConst.TP_*
    public uint Durability; // the number of pieces of a stack; for equipment see OptionIdx
    public uint RareIdx; // its ITEM_RARE_OPTION_INFO, 0 for none
    public uint StoneIdx; // its ITEM_STONE_OPTION_INFO, 0 for none
    public ushort QuickPosition; // the quick slot it is linked to
    public uint ItemParam; // bits
    public ushort ItemStatic;
    public uint ItemGrow;
    public string PowerUp = ""; // a line of the tooltip
    public string Green = ""; // another one
    public uint Grade30; // shown as "+N"
    public int ItemQuality; // 0 or less for none
    public int ItemEntry1, ItemEntry2;
    public int ItemEntry3; // flag bits

    /// <summary>Identifies this item among all. 0 marks an empty slot.</summary>
    public uint Id
    {
        get => dwDBIdx;
        set => dwDBIdx = value;
    }

    /// <summary>The item's row in the item table.</summary>
    public ushort InfoIdx
    {
        get => wIconIdx;
        set => wIconIdx = value;
    }

    /// <summary>The <see cref="ITEM_OPTION_INFO"/> of a piece of gear, 0 for none. For a stack this is the number of pieces.</summary>
    public uint OptionIdx
    {
        get => Durability;
        set => Durability = value;
    }

    /// <summary>
    /// How many pieces of the stack came by pickups. Only the client counts them: a record that came in any other way has none.
    /// </summary>
    public uint PickedUp { get; set; }

    /// <summary>Nothing in this stack was bought, traded or given.</summary>
    public bool AllPickedUp => PickedUp >= Durability;

    public bool IsEmpty => dwDBIdx == 0;

    public bool IsLocked => ItemStatic == StaticLocked;

    public bool IsNft => (ItemEntry3 & 0x4000) != 0;

    public bool IsSealed => (ItemParam & SealedBit) != 0;

    protected override void Fields(WireFields f)
    {
        f.U32(ref dwDBIdx);
        f.U16(ref wIconIdx);
        f.U16(ref Position);
        f.U32(ref Durability);
        f.U32(ref RareIdx);
        f.U32(ref StoneIdx);
        f.U16(ref QuickPosition);
        f.U32(ref ItemParam);
        f.U16(ref ItemStatic);
        f.U32(ref ItemGrow);
        f.Str(ref PowerUp, 17);
        f.Str(ref Green, 17);
        f.U32(ref Grade30);
        f.I32(ref ItemQuality);
        f.I32(ref ItemEntry1);
        f.I32(ref ItemEntry2);
        f.I32(ref ItemEntry3);
    }
}
