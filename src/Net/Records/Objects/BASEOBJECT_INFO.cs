namespace VQ.Net;

/// <summary>What every object begins with.</summary>
public sealed class BASEOBJECT_INFO : WireRecord
{
    public uint dwObjectID; // the key of the object in the world
    public uint dwUserID;
    public string ObjectName = ""; // the name shown over it
    public uint BattleID;
    public byte BattleTeam;
    public byte ObjectState; // an eObjectState
    public bool[] SingleSpecialState = new bool[ProtoConst.eSingleSpecialState_Max];

    protected override void Fields(WireFields f)
    {
        f.U32(ref dwObjectID);
        f.U32(ref dwUserID);
        f.Str(ref ObjectName, 17);
        f.U32(ref BattleID);
        f.U8(ref BattleTeam);
        f.U8(ref ObjectState);
        f.BoolArray(ref SingleSpecialState, ProtoConst.eSingleSpecialState_Max);
    }
}
