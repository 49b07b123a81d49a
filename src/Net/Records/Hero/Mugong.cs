namespace VQ.Net;

/// <summary>The hero's martial arts.</summary>
public sealed class MUGONG_TOTALINFO : WireRecord
{
    public MUGONGBASE[] mugong = Wire.NewArray(ProtoConst.SLOT_MUGONGTOTAL_NUM, () => new MUGONGBASE());

    protected override void Fields(WireFields f) =>
        f.Array(ref mugong, ProtoConst.SLOT_MUGONGTOTAL_NUM, () => new MUGONGBASE());
}

/// <summary>One martial art.</summary>
public sealed class MUGONGBASE : WireRecord
{
    public uint dwDBIdx; // 0 marks an empty slot
    public ushort wIconIdx; // the index in the skill table
    public ushort Position; // see ProtoConst.TP_MUGONG1_START
    public uint ExpPoint;
    public byte Sung; // its level
    public byte bWear;
    public ushort QuickPosition; // the quick slot it is linked to
    public ushort OptionIndex;

    protected override void Fields(WireFields f)
    {
        f.U32(ref dwDBIdx);
        f.U16(ref wIconIdx);
        f.U16(ref Position);
        f.U32(ref ExpPoint);
        f.U8(ref Sung);
        f.U8(ref bWear);
        f.U16(ref QuickPosition);
        f.U16(ref OptionIndex);
    }
}
