namespace VQ.Net;

/// <summary>A party's master starts a formation at their position.</summary>
public sealed class SEND_TACTIC_START : MSGBASE
{
    public uint OperatorID;
    public ushort TacticID;
    public byte Direction; // in 32 steps

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref OperatorID);
        f.U16(ref TacticID);
        f.U8(ref Direction);
    }
}
