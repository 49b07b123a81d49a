/*
 * Describes a titan and the wear of its equipment as two independent records, each a flat run of
 * fixed-width numbers. Neither adds message base fields, so they are meant to be placed inside a
 * message, and the order of calls in Fields is their layout.
 */
namespace VQ.Net;

/// <summary>A titan that a player owns.</summary>
public sealed class TITAN_TOTALINFO : WireRecord
{
    public uint TitanMasterUserID, TitanDBIdx;
    public uint TitanCallItemDBIdx; // the item that calls it
    public ushort TitanKind, TitanGrade;
    public uint Fuel, Spell, RecallTime, RegisterCharacterIdx;
    public int bRiding;
    public ushort Scale;
    public uint MaintainTime;

    /// <summary>
    /// The fields are packed without padding and take 42 bytes: 16 up to TitanGrade, 16 for the
    /// next four numbers, 4 for bRiding, 2 for Scale and 4 for MaintainTime.
    /// </summary>
    protected override void Fields(WireFields f)
    {
        f.U32(ref TitanMasterUserID);
        f.U32(ref TitanDBIdx);
        f.U32(ref TitanCallItemDBIdx);
        f.U16(ref TitanKind);
        f.U16(ref TitanGrade);
        f.U32(ref Fuel);
        f.U32(ref Spell);
        f.U32(ref RecallTime);
        f.U32(ref RegisterCharacterIdx);
        f.I32(ref bRiding);
        f.U16(ref Scale);
        f.U32(ref MaintainTime);
    }
}

/// <summary>The endurance of one piece of a titan's equipment.</summary>
public sealed class TITAN_ENDURANCE_ITEMINFO : WireRecord
{
    public uint CharacterID, ItemDBIdx, ItemIdx, Endurance, UserIdx;

    /// <summary>
    /// Five 32-bit numbers, so 20 bytes for each piece.
    /// </summary>
    protected override void Fields(WireFields f)
    {
        f.U32(ref CharacterID);
        f.U32(ref ItemDBIdx);
        f.U32(ref ItemIdx);
        f.U32(ref Endurance);
        f.U32(ref UserIdx);
    }
}
