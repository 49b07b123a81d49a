namespace VQ.Net;

/// <summary>The hero has learned a martial art.</summary>
public sealed class MSG_MUGONG_ADD_ACK : MSGBASE
{
    public MUGONGBASE MugongBase = new();

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(MugongBase);
    }
}

/// <summary>Moves a martial art; the answer is the same record.</summary>
public sealed class MSG_MUGONG_MOVE_SYN : MSGBASE
{
    public ushort FromPos, ToPos;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref FromPos);
        f.U16(ref ToPos);
    }
}

/// <summary>Forgets a martial art; the answer is the same record.</summary>
public sealed class MSG_MUGONG_REM_SYN : MSGBASE
{
    public ushort wMugongIdx, TargetPos;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref wMugongIdx);
        f.U16(ref TargetPos);
    }
}

/// <summary>A martial art has gained experience.</summary>
public sealed class MSG_MUGONGEXP : MSGBASE
{
    public uint ExpPoint; // the new total
    public uint absPos; // where it lies

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref ExpPoint);
        f.U32(ref absPos);
    }
}
