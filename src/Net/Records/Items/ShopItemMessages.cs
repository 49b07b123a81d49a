namespace VQ.Net;

/// <summary>Uses a mall item.</summary>
public sealed class ShopUse : MSGBASE
{
    public ushort Pos, Id;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref Pos);
        f.U16(ref Id);
        f.U16(ref Pos); // the servers want both twice
        f.U16(ref Id);
    }
}

/// <summary>A mall item has been used.</summary>
public sealed class ShopUseAck : MSGBASE
{
    public const int Length = 211;

    public SHOPITEMBASE Used = new(); // a parameter other than 0 means that its effect lasts
    public ushort Pos, Id;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(Used);
        f.U16(ref Pos);
        f.U16(ref Id);
    }
}

/// <summary>What a player wears of avatar pieces, after one was put on or taken off.</summary>
public sealed class AvatarInfo : MSGBASE
{
    public const int Length = 167;

    public uint PlayerId;
    public ushort ItemIdx, ItemPos;
    public ushort[] Avatar = new ushort[ProtoConst.eAvatar_Max];

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref PlayerId);
        f.U16(ref ItemIdx);
        f.U16(ref ItemPos);
        f.U16Array(ref Avatar, ProtoConst.eAvatar_Max);
    }
}

/// <summary>Spends free points on the four base values at once.</summary>
public sealed class PointAllocation : MSGBASE
{
    public const int Count = 4;

    public int[] Values = new int[Count];
    public uint Remainder; // the free points left afterwards
    public uint ItemDbId; // the scroll

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        for (var i = 0; i < Count; i++) f.I32(ref Values[i]);
        f.U32(ref Remainder);
        f.U32(ref ItemDbId);
    }
}

/// <summary>Shouts with a shout item.</summary>
public sealed class ShoutRequest : MSGBASE
{
    public ushort ItemId, Position;
    public uint Kind;
    public string Text = "";

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref ItemId);
        f.U16(ref Position);
        f.U32(ref Kind);
        f.Str(ref Text, 61);
    }
}

/// <summary>Another player offers to revive the hero.</summary>
public sealed class RevivalOffer : MSGBASE
{
    public const int Length = 130;

    public uint Sender;
    public string Name = "";

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Sender);
        f.Str(ref Name, 17);
    }
}

/// <summary>Asks where a player is.</summary>
public sealed class ChaseBase : MSGBASE
{
    public string Name = "";
    public uint Item; // the kind of chase item used

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Str(ref Name, 17);
        f.U32(ref Item);
    }
}
