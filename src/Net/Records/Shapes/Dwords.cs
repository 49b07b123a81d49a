namespace VQ.Net;

/// <summary>One number.</summary>
public sealed class MSG_DWORD : MSGBASE
{
    /// <summary>Length of the whole message in bytes.</summary>
    public const int Length = Framing.BaseSize + sizeof(uint);

    public uint dwData;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref dwData);
    }
}

/// <summary>Two numbers. The second is 64 bits wide, in spite of its name.</summary>
public sealed class MSG_DWORD2 : MSGBASE
{
    /// <summary>Length of the whole message in bytes.</summary>
    public const int Length = Framing.BaseSize + sizeof(uint) + sizeof(long);

    public uint dwData1;
    public long dwData2;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref dwData1);
        f.I64(ref dwData2);
    }
}

/// <summary>Three numbers.</summary>
public sealed class MSG_DWORD3 : MSGBASE
{
    public uint dwData1, dwData2, dwData3;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref dwData1);
        f.U32(ref dwData2);
        f.U32(ref dwData3);
    }
}

/// <summary>Four numbers.</summary>
public sealed class MSG_DWORD4 : MSGBASE
{
    public uint dwData1, dwData2, dwData3, dwData4;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref dwData1);
        f.U32(ref dwData2);
        f.U32(ref dwData3);
        f.U32(ref dwData4);
    }
}

/// <summary>Five numbers.</summary>
public sealed class MSG_DWORD5 : MSGBASE
{
    public uint dwData1, dwData2, dwData3, dwData4, dwData5;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref dwData1);
        f.U32(ref dwData2);
        f.U32(ref dwData3);
        f.U32(ref dwData4);
        f.U32(ref dwData5);
    }
}
