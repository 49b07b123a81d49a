namespace VQ.World;

/// <summary>Where one may walk, "walk.bin": a byte for each square cell, from the map's origin.</summary>
public sealed class WalkData
{
    public const uint FlagSourceMissing = 1, FlagUniform = 2;
    private const int HeaderBytes = 24;
    private const int MostCells = 16384;    // along one side

    public int Width;
    public int Height;
    public float CellSize;                  // cm
    public uint Flags;

    /// <summary>Cell (x, z) is byte x + z * <see cref="Width"/>.</summary>
    public byte[] Cells = [];

    public static WalkData Parse(byte[] data)
    {
        var r = new ByteReader(data, "walk.bin");
        r.Magic("VQWK");
        if (r.U32() != 1) throw r.Fault("unsupported version");
        var walk = new WalkData { Width = r.I32(), Height = r.I32(), CellSize = r.F32(), Flags = r.U32() };
        if (walk.Width is < 1 or > MostCells || walk.Height is < 1 or > MostCells || walk.CellSize is not (> 0 and <= float.MaxValue))
            throw r.Fault("bad header");
        if (data.Length != walk.Width * walk.Height + HeaderBytes) throw r.Fault("size mismatch");
        walk.Cells = r.Bytes(walk.Width * walk.Height);
        return walk;
    }

    public int CountBlocked() => Cells.AsSpan().Count(WalkGrid.TFA_COLLISON);
}
