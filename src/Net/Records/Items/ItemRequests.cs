namespace VQ.Net;

/// <summary>Moves an item. The answers to move, combine, discard and use are the same records.</summary>
public sealed class MSG_ITEM_MOVE_SYN : MSGBASE
{
    public ushort FromPos, wFromItemIdx, ToPos;
    public ushort wToItemIdx; // of what lies there; 0 for nothing

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref FromPos);
        f.U16(ref wFromItemIdx);
        f.U16(ref ToPos);
        f.U16(ref wToItemIdx);
    }
}

/// <summary>Pours one stack onto another.</summary>
public sealed class MSG_ITEM_COMBINE_SYN : MSGBASE
{
    public ushort wItemIdx, FromPos, ToPos;
    public uint FromDur; // how many are in the first stack
    public uint ToDur; // and in the second

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref wItemIdx);
        f.U16(ref FromPos);
        f.U16(ref ToPos);
        f.U32(ref FromDur);
        f.U32(ref ToDur);
    }
}

/// <summary>Splits a stack.</summary>
public sealed class MSG_ITEM_DIVIDE_SYN : MSGBASE
{
    public ushort wItemIdx, FromPos, ToPos;
    public uint FromDur; // how many stay
    public uint ToDur; // how many go
    public uint dwItemDBIdx;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref wItemIdx);
        f.U16(ref FromPos);
        f.U16(ref ToPos);
        f.U32(ref FromDur);
        f.U32(ref ToDur);
        f.U32(ref dwItemDBIdx);
    }
}

/// <summary>Throws an item away.</summary>
public sealed class MSG_ITEM_DISCARD_SYN : MSGBASE
{
    public ushort TargetPos, wItemIdx;
    public uint ItemNum; // all of the stack
    public uint dwItemDBIdx;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref TargetPos);
        f.U16(ref wItemIdx);
        f.U32(ref ItemNum);
        f.U32(ref dwItemDBIdx);
    }
}

/// <summary>Uses an item.</summary>
public sealed class MSG_ITEM_USE_SYN : MSGBASE
{
    public ushort TargetPos, wItemIdx;
    public uint dwItemDBIdx;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref TargetPos);
        f.U16(ref wItemIdx);
        f.U32(ref dwItemDBIdx);
    }
}
