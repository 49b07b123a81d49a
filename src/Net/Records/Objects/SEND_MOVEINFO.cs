namespace VQ.Net;

/// <summary>Where an object stands and how it moves.</summary>
public sealed class SEND_MOVEINFO : WireRecord
{
    public COMPRESSEDPOS CurPos = new();
    public bool MoveMode; // true while it walks, false while it runs
    public ushort KyungGongIdx; // the lightfoot skill in use; 0 for none
    public ushort AbilityKyungGongLevel;
    public VECTOR2 Move_Direction = new();

    protected override void Fields(WireFields f)
    {
        f.Record(CurPos);
        f.Bool(ref MoveMode);
        f.U16(ref KyungGongIdx);
        f.U16(ref AbilityKyungGongLevel);
        f.Record(Move_Direction);
    }
}
