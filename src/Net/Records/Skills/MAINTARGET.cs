namespace VQ.Net;

/// <summary>What a skill is aimed at: an object or a point on the ground.</summary>
public sealed class MAINTARGET : WireRecord
{
    public const byte KIND_OBJECTID = 0;
    public const byte KIND_POS = 1;

    public byte MainTargetKind;
    public uint dwMainTargetID; // the object, or the point: x in the low half, z in the high one

    public MAINTARGET() { }

    public MAINTARGET(uint objectId) => dwMainTargetID = objectId;

    public MAINTARGET(COMPRESSEDPOS p)
    {
        MainTargetKind = KIND_POS;
        cpTargetPos = p;
    }

    public COMPRESSEDPOS cpTargetPos
    {
        get => new((ushort)dwMainTargetID, (ushort)(dwMainTargetID >> 16));
        set => dwMainTargetID = value.wx | (uint)value.wz << 16;
    }

    protected override void Fields(WireFields f)
    {
        f.U8(ref MainTargetKind);
        f.U32(ref dwMainTargetID);
    }
}
