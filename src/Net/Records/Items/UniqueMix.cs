namespace VQ.Net;

/// <summary>A request about one whole item.</summary>
public sealed class ItemMsg : MSGBASE
{
    public ITEMBASE Item = new();

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(Item);
    }
}

/// <summary>Mixes a unique item with its materials.</summary>
public sealed class UniqueMix : MSGBASE
{
    public ushort BasicIdx, BasicPos;
    public Material[] Materials = [];

    /// <summary>So many pieces from one slot.</summary>
    public record struct Material(int Idx, int Pos, uint Dur)
    {
        public const int Size = 12;

        /// <summary>Writes this material, or gives the one that was read.</summary>
        internal readonly Material Fields(WireFields f)
        {
            ushort idx = (ushort)Idx, pos = (ushort)Pos;
            uint count = Dur, unused = 0;
            f.U16(ref idx);
            f.U16(ref pos);
            f.U32(ref count);
            f.U32(ref unused);
            return new(idx, pos, count);
        }
    }

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref BasicIdx);
        f.U16(ref BasicPos);
        var count = f.Fit(f.CountU16(Materials.Length, ushort.MaxValue), Material.Size);
        if (Materials.Length != count) Materials = new Material[count];
        for (var i = 0; i < count; i++) Materials[i] = Materials[i].Fields(f);
    }
}
