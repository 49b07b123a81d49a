namespace VQ.Net;

/// <summary>A name: of a character, a guild, a union.</summary>
public sealed class MSG_NAME : MSGBASE
{
    public string Name = "";

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Str(ref Name, 17);
    }
}

/// <summary>A name and a number.</summary>
public sealed class MSG_NAME_DWORD : MSGBASE
{
    public string Name = "";
    public uint dwData;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Str(ref Name, 17);
        f.U32(ref dwData);
    }
}

/// <summary>A name and two numbers.</summary>
public sealed class MSG_NAME_DWORD2 : MSGBASE
{
    public string Name = "";
    public uint dwData1, dwData2;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Str(ref Name, 17);
        f.U32(ref dwData1);
        f.U32(ref dwData2);
    }
}
