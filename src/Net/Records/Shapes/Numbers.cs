namespace VQ.Net;

/// <summary>An object and one byte.</summary>
public sealed class MSG_BYTE : MSGBASE
{
    /// <summary>Length of the whole message in bytes.</summary>
    public const int Length = Framing.BaseSize + sizeof(byte);

    public byte bData;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U8(ref bData);
    }
}

/// <summary>An object and one number; the handler of each message knows what it means.</summary>
public sealed class MSG_WORD : MSGBASE
{
    /// <summary>Length of the whole message in bytes.</summary>
    public const int Length = Framing.BaseSize + sizeof(ushort);

    public ushort wData;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref wData);
    }
}

/// <summary>Two short numbers.</summary>
public sealed class MSG_WORD2 : MSGBASE
{
    public ushort wData1, wData2;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref wData1);
        f.U16(ref wData2);
    }
}

/// <summary>Three short numbers.</summary>
public sealed class MSG_WORD3 : MSGBASE
{
    public ushort wData1, wData2, wData3;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref wData1);
        f.U16(ref wData2);
        f.U16(ref wData3);
    }
}

/// <summary>Four short numbers.</summary>
public sealed class MSG_WORD4 : MSGBASE
{
    public ushort wData1, wData2, wData3, wData4;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref wData1);
        f.U16(ref wData2);
        f.U16(ref wData3);
        f.U16(ref wData4);
    }
}

/// <summary>A signed number, mostly a change of a value.</summary>
public sealed class MSG_INT : MSGBASE
{
    public int nData;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.I32(ref nData);
    }
}
