namespace VQ.Net;

/// <summary>Opens the safe.</summary>
public sealed class SafeCheck : MSGBASE
{
    public string Pin = "";

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Str(ref Pin, 16);
    }
}

/// <summary>Sets or changes the safe's code.</summary>
public sealed class SafeChange : MSGBASE
{
    public const int First = 0, Change = 1;

    public string OPin = ""; // for a first code, the new one as well
    public string NPin = "";
    public ushort Type;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Str(ref OPin, 16);
        f.Str(ref NPin, 16);
        f.U16(ref Type);
    }
}
