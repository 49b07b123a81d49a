namespace VQ.Net;

/// <summary>Sets gems into an item's sockets.</summary>
public sealed class Inlay : MSGBASE
{
    public const int Sockets = 5;

    public uint ToolIdx;
    public int ToolPos;
    public uint TargetIdx;
    public int TargetPos;
    public uint[] Values = new uint[Sockets]; // a new gem's kind, or what the socket holds already
    public int[] GemPos = new int[Sockets]; // 0 without a new gem

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref ToolIdx);
        f.I32(ref ToolPos);
        f.U32(ref TargetIdx);
        f.I32(ref TargetPos);
        for (var i = 0; i < Sockets; i++)
        {
            f.U32(ref Values[i]);
            f.I32(ref GemPos[i]);
        }
    }
}

/// <summary>An item's sockets after one was punched or filled.</summary>
public sealed class SocketsChanged : MSGBASE
{
    public const int Length = 145;

    public ushort TargetIdx;
    public uint TargetDbIdx;
    public ushort TargetPos;
    public ITEM_STONE_OPTION_INFO Stones = new();

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref TargetIdx);
        f.U32(ref TargetDbIdx);
        f.U16(ref TargetPos);
        f.Record(Stones);
    }
}
