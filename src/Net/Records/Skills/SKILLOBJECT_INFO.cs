namespace VQ.Net;

/// <summary>A skill that is running.</summary>
public sealed class SKILLOBJECT_INFO : WireRecord
{
    public uint SkillObjectIdx; // later messages name it by this
    public ushort SkillIdx; // the index in the skill table
    public VECTOR3 Pos = new();
    public uint StartTime;
    public byte Direction; // see DirIndex
    public byte SkillLevel;
    public uint Operator; // who uses it
    public MAINTARGET MainTarget = new();
    public uint BattleID;
    public byte BattleKind;
    public ushort Option;

    protected override void Fields(WireFields f)
    {
        f.U32(ref SkillObjectIdx);
        f.U16(ref SkillIdx);
        f.Record(Pos);
        f.U32(ref StartTime);
        f.U8(ref Direction);
        f.U8(ref SkillLevel);
        f.U32(ref Operator);
        f.Record(MainTarget);
        f.U32(ref BattleID);
        f.U8(ref BattleKind);
        f.U16(ref Option);
    }
}
