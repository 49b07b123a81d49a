namespace VQ.Net;

/// <summary>The hero may not chat until then.</summary>
public sealed class stTime64t : MSGBASE
{
    public long time64t; // Unix time in seconds

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.I64(ref time64t);
    }
}
