namespace VQ.Net;

/// <summary>The hero reached a level.</summary>
public sealed class MSG_LEVEL : MSGBASE
{
    public ushort Level;
    public long CurExpPoint, MaxExpPoint;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref Level);
        f.I64(ref CurExpPoint);
        f.I64(ref MaxExpPoint);
    }
}

/// <summary>The hero's experience changed.</summary>
public sealed class MSG_EXPPOINT : MSGBASE
{
    public long ExpPoint; // the new total
    public byte ExpKind; // 0 gained, 1 lost

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.I64(ref ExpPoint);
        f.U8(ref ExpKind);
    }
}

/// <summary>The hero's ability experience changed.</summary>
public sealed class MSG_ABILLITY_EXPPOINT : MSGBASE
{
    public uint ExpPoint; // the new total
    public byte ExpKind;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref ExpPoint);
        f.U8(ref ExpKind);
    }
}

/// <summary>Money in one of the hero's purses changed.</summary>
public sealed class MSG_MONEY : MSGBASE
{
    public uint dwTotalMoney;
    public byte bFlag;
    public uint ItemIdx, dwRealMoney;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref dwTotalMoney);
        f.U8(ref bFlag);
        f.U32(ref ItemIdx);
        f.U32(ref dwRealMoney);
    }
}
