namespace VQ.Net;

/// <summary>A monster or a boss comes into sight.</summary>
public sealed class SEND_MONSTER_TOTALINFO : MSGBASE
{
    public BASEOBJECT_INFO BaseObjectInfo = new();
    public MONSTER_TOTALINFO TotalInfo = new();
    public SEND_MOVEINFO MoveInfo = new();
    public byte bLogin; // just entered the world, not only came into sight
    public CAddableInfoList AddableInfo = new();

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(BaseObjectInfo);
        f.Record(TotalInfo);
        f.Record(MoveInfo);
        f.U8(ref bLogin);
        f.Record(AddableInfo);
    }
}

/// <summary>What is a monster's own.</summary>
public sealed class MONSTER_TOTALINFO : WireRecord
{
    public uint Life, Shield;
    public ushort MonsterKind; // index in the monster table
    public ushort Group, MapNum;

    protected override void Fields(WireFields f)
    {
        f.U32(ref Life);
        f.U32(ref Shield);
        f.U16(ref MonsterKind);
        f.U16(ref Group);
        f.U16(ref MapNum);
    }
}
