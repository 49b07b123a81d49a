namespace VQ.Net;

/// <summary>So many pieces from one slot; a count of 0 stands for an item that doesn't stack.</summary>
public record struct CraftMaterial(ushort Idx, ushort Pos, uint Count, uint DbIdx = 0)
{
    public const int Size = 12, SizeWithoutDbIdx = 8;

    internal static void List(WireFields f, ref CraftMaterial[] materials, bool withDbIdx)
    {
        var count = f.Fit(f.CountU16(materials.Length, ushort.MaxValue), withDbIdx ? Size : SizeWithoutDbIdx);
        if (materials.Length != count) materials = new CraftMaterial[count];
        for (var i = 0; i < count; i++)
        {
            var (idx, pos, pieces, dbIdx) = materials[i];
            f.U16(ref idx);
            f.U16(ref pos);
            f.U32(ref pieces);
            if (withDbIdx) f.U32(ref dbIdx);
            materials[i] = new(idx, pos, pieces, dbIdx);
        }
    }
}

/// <summary>A reinforcement or a mix.</summary>
/// <param name="protocol">It decides which fields there are.</param>
public sealed class RecipeRequest(int protocol) : MSGBASE
{
    public ushort TargetIdx, TargetPos;
    public ushort Result;
    public uint RareIdx;
    public ushort Index; // among the recipes of the target's kind
    public ushort StoneIdx, StonePos; // 0 without a protection stone
    public CraftMaterial[] Materials = [];

    public RecipeRequest() : this(P.MP_ITEM_MIX_SYN) { }

    protected override void Fields(WireFields f)
    {
        var mix = protocol == P.MP_ITEM_MIX_SYN;
        base.Fields(f);
        f.U16(ref TargetIdx);
        f.U16(ref TargetPos);
        if (mix)
        {
            f.U16(ref Result);
            f.U32(ref RareIdx);
            f.U16(ref Index);
        }
        if (protocol != P.MP_ITEM_REINFORCE_SYN)
        {
            f.U16(ref StoneIdx);
            f.U16(ref StonePos);
        }
        CraftMaterial.List(f, ref Materials, withDbIdx: mix);
    }
}

/// <summary>How a mix has ended, and what it used up.</summary>
public sealed class MixAnswer : MSGBASE
{
    public const int FixedLength = 127;

    public ushort TargetIdx, TargetPos, Result;
    public uint RareIdx;
    public CraftMaterial[] Materials = [];
    private byte[] unused = new byte[6];

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref TargetIdx);
        f.U16(ref TargetPos);
        f.U16(ref Result);
        f.U32(ref RareIdx);
        f.Bytes(ref unused, 6);
        CraftMaterial.List(f, ref Materials, withDbIdx: true);
    }
}

/// <summary>How a reinforcement has ended. A failure may end before the option.</summary>
public sealed class ReinforceAnswer : MSGBASE
{
    public const int SuccessLength = 193, FailureLength = 115;

    /// <summary>The code of the refusal that tells of a failure under a stone's protection.</summary>
    public const int Protected = 10;

    public ushort TargetIdx, TargetPos;
    public ITEM_OPTION_INFO Option = new();

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref TargetIdx);
        f.U16(ref TargetPos);
        f.Record(Option);
    }
}

/// <summary>Changes the quality of equipment with a stone.</summary>
public sealed class QualityRequest : MSGBASE
{
    public ITEMBASE Item = new(); // empty unless the stone is an NFT stone
    public uint StoneIdx, TargetIdx;
    public ushort StonePos, TargetPos;
    public uint MaterialIdx; // for an NFT stone: the stone's database index
    public ushort MaterialPos; // for an NFT stone: how many there are

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(Item);
        f.U32(ref StoneIdx);
        f.U16(ref StonePos);
        f.U32(ref TargetIdx);
        f.U16(ref TargetPos);
        f.U32(ref MaterialIdx);
        f.U16(ref MaterialPos);
    }
}

/// <summary>Equipment with its new quality.</summary>
public sealed class QualityAnswer : MSGBASE
{
    public const int Length = 213;

    public ITEMBASE Item = new();
    public uint StonesLeft;
    private byte[] echo = new byte[12];
    private ushort unused;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(Item);
        f.Bytes(ref echo, 12);
        f.U32(ref StonesLeft);
        f.U16(ref unused);
    }
}
