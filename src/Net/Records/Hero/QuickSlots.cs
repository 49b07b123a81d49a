namespace VQ.Net;

/// <summary>Links something to a quick slot. All requests here are answered by the same record.</summary>
public sealed class MSG_QUICK_ADD_SYN : MSGBASE
{
    public ushort QuickPos, SrcPos, SrcItemIdx, OldSrcPos, OldSrcItemIdx, SrcQuickPos, OldSrcQuickPos;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref QuickPos);
        f.U16(ref SrcPos);
        f.U16(ref SrcItemIdx);
        f.U16(ref OldSrcPos);
        f.U16(ref OldSrcItemIdx);
        f.U16(ref SrcQuickPos);
        f.U16(ref OldSrcQuickPos);
    }
}

/// <summary>Empties a quick slot.</summary>
public sealed class MSG_QUICK_REM_SYN : MSGBASE
{
    public ushort SrcPos, SrcItemIdx, QuickPos, SrcQuickPos;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref SrcPos);
        f.U16(ref SrcItemIdx);
        f.U16(ref QuickPos);
        f.U16(ref SrcQuickPos);
    }
}

/// <summary>Moves a link to another quick slot.</summary>
public sealed class MSG_QUICK_MOVE_SYN : MSGBASE
{
    public ushort FromSrcPos, wFromSrcItemIdx, FromQuickPos, ToSrcPos, wToSrcItemIdx, ToQuickPos, FromSrcQuickPos,
        ToSrcQuickPos;
    public bool DeleteToSrcQuickPos;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref FromSrcPos);
        f.U16(ref wFromSrcItemIdx);
        f.U16(ref FromQuickPos);
        f.U16(ref ToSrcPos);
        f.U16(ref wToSrcItemIdx);
        f.U16(ref ToQuickPos);
        f.U16(ref FromSrcQuickPos);
        f.U16(ref ToSrcQuickPos);
        f.Bool(ref DeleteToSrcQuickPos);
    }
}

/// <summary>Sets what a quick slot is linked to.</summary>
public sealed class MSG_QUICK_SET_SYN : MSGBASE
{
    public ushort QuickPos, SrcPos, SrcItemIdx;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref QuickPos);
        f.U16(ref SrcPos);
        f.U16(ref SrcItemIdx);
    }
}

/// <summary>A change of the quick slots was refused.</summary>
public sealed class MSG_QUICK_ERROR : MSGBASE
{
    public int ECode;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.I32(ref ECode);
    }
}
