/*
 * Lays out the messages about skills: the request to use one, its appearance, its single strokes
 * and the operations on it. Each puts the base fields first, then its own numbers and records, and
 * a CTargetList last. The targets stay packed until Decode is called on that list.
 */
namespace VQ.Net;

/// <summary>The hero uses a skill.</summary>
public sealed class MSG_SKILL_START_SYN : MSGBASE
{
    public ushort SkillIdx;
    public uint Operator;
    public byte SkillDir; // see DirIndex
    /// <summary>
    /// MainTargetKind tells how to read its number. For a point with x 5 and z 2 that number is 5 +
    /// 2 * 65536 = 131077.
    /// </summary>
    public MAINTARGET MainTarget = new();
    public CTargetList TargetList = new();

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref SkillIdx);
        f.U32(ref Operator);
        f.U8(ref SkillDir);
        f.Record(MainTarget);
        f.Record(TargetList);
    }
}

/// <summary>Someone in sight has used a skill.</summary>
public sealed class MSG_SKILLOBJECT_ADD : MSGBASE
{
    public SKILLOBJECT_INFO SkillObjectInfo = new();
    public bool bCreate;
    public CTargetList TargetList = new();

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(SkillObjectInfo);
        f.Bool(ref bCreate);
        f.Record(TargetList);
    }
}

/// <summary>One stroke of a skill that acts over time.</summary>
public sealed class MSG_SKILL_SINGLE_RESULT : MSGBASE
{
    /// <summary>
    /// SkillObjectID is the SkillObjectIdx under which MSG_SKILLOBJECT_ADD announced the skill.
    /// </summary>
    public uint SkillObjectID, SingleUnitNum;
    public CTargetList TargetList = new();

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref SkillObjectID);
        f.U32(ref SingleUnitNum);
        f.Record(TargetList);
    }
}

/// <summary>Something is done with a running skill.</summary>
public sealed class MSG_SKILL_OPERATE : MSGBASE
{
    public uint SkillObjectID, RequestorID;
    public MAINTARGET MainTarget = new();
    public CTargetList TargetList = new();

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref SkillObjectID);
        f.U32(ref RequestorID);
        f.Record(MainTarget);
        f.Record(TargetList);
    }
}
