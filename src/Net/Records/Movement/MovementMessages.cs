namespace VQ.Net;

/// <summary>The hero, or its pet, walks straight to a point.</summary>
public sealed class MOVE_ONETARGETPOS : MSGBASE
{
    public uint dwMoverID;
    public COMPRESSEDPOS sPos = new(); // start
    public COMPRESSEDPOS tPos = new(); // destination
    public byte bUseAutoPath;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref dwMoverID);
        f.Record(sPos);
        f.Record(tPos);
        f.U8(ref bUseAutoPath);
    }
}

/// <summary>Someone else walks straight to a point. Here the object id names the mover.</summary>
public sealed class MOVE_ONETARGETPOS_FROMSERVER : MSGBASE
{
    public COMPRESSEDPOS sPos = new(); // start
    public COMPRESSEDPOS tPos = new(); // destination

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(sPos);
        f.Record(tPos);
    }
}

/// <summary>Someone walks along a path.</summary>
public sealed class MOVE_TARGETPOS : MSGBASE
{
    public uint dwMoverID;
    public COMPRESSEDPOS spos = new(); // start
    public COMPRESSEDTARGETPOS tpos = new(); // waypoints

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref dwMoverID);
        f.Record(spos);
        f.Record(tpos);
    }
}

/// <summary>Someone stands at a point: a stop, a correction or a warp.</summary>
public sealed class MOVE_POS : MSGBASE
{
    public uint dwMoverID;
    public COMPRESSEDPOS cpos = new();

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref dwMoverID);
        f.Record(cpos);
    }
}
