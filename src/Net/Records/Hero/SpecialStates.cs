namespace VQ.Net;

/// <summary>A special state was switched on or off.</summary>
public sealed class MSG_SINGLE_SPECIAL_STATE : MSGBASE
{
    public uint Operator; // whose state it is
    public ushort State;
    public bool bVal, Forced;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Operator);
        f.U16(ref State);
        f.Bool(ref bVal);
        f.Bool(ref Forced);
    }
}

/// <summary>A special state could not be switched.</summary>
public sealed class MSG_SINGLE_SPECIAL_STATE_NACK : MSGBASE
{
    public ushort State, ErrCode;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref State);
        f.U16(ref ErrCode);
    }
}
