namespace VQ.Net;

/// <summary>An NPC comes into sight.</summary>
public sealed class SEND_NPC_TOTALINFO : MSGBASE
{
    public BASEOBJECT_INFO BaseObjectInfo = new();
    public NPC_TOTALINFO TotalInfo = new();
    public SEND_MOVEINFO MoveInfo = new();
    public float Angle; // its facing
    public byte bLogin; // just entered the world, not only came into sight
    public CAddableInfoList AddableInfo = new();

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(BaseObjectInfo);
        f.Record(TotalInfo);
        f.Record(MoveInfo);
        f.F32(ref Angle);
        f.U8(ref bLogin);
        f.Record(AddableInfo);
    }
}

/// <summary>What is an NPC's own.</summary>
public sealed class NPC_TOTALINFO : WireRecord
{
    public ushort NpcKind, Group, MapNum, NpcUniqueIdx, NpcJob;

    protected override void Fields(WireFields f)
    {
        f.U16(ref NpcKind);
        f.U16(ref Group);
        f.U16(ref MapNum);
        f.U16(ref NpcUniqueIdx);
        f.U16(ref NpcJob);
    }
}
