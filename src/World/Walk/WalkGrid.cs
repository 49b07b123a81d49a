namespace VQ.World;

/// <summary>
/// Where actors can walk on a map, and how high its ground is. Cells are squares from the map's origin, so cell (0, 0)
/// begins at (0, 0) cm; the heights have a separate origin and spacing. Main thread only.
/// </summary>
public sealed partial class WalkGrid
{
    /// <summary>The only attribute of a cell that blocks.</summary>
    public const byte TFA_COLLISON = 1;

    private readonly byte[] cells;
    private byte[]? dynamicBlock;       // number of current blocks for each cell

    public WalkGrid(WalkData walk, TerrainData? terrain) : this(walk, terrain, false, 0) { }

    /// <param name="fixHeight">Whether the whole ground is flat, at <paramref name="fixHeightValue"/> cm.</param>
    public WalkGrid(WalkData walk, TerrainData? terrain, bool fixHeight, float fixHeightValue)
    {
        ArgumentNullException.ThrowIfNull(walk);
        Width = walk.Width;
        Height = walk.Height;
        CellSize = walk.CellSize;
        cells = walk.Cells;
        marks = new(Width * Height);
        FixHeightEnabled = fixHeight;
        FixHeight = fixHeight ? fixHeightValue : 0;
        if (terrain != null) UseTerrain(terrain);
        else UsePlane();
    }

    /// <summary>Cells along x.</summary>
    public int Width { get; }

    /// <summary>Cells along z.</summary>
    public int Height { get; }

    /// <summary>Side of a cell in cm.</summary>
    public float CellSize { get; }

    public int CellX(float x) => (int)MathF.Floor(x / CellSize);

    public int CellZ(float z) => (int)MathF.Floor(z / CellSize);

    public float CellCentre(int c) => (c + 0.5f) * CellSize;

    public bool InGrid(int cx, int cz) => (uint)cx < (uint)Width && (uint)cz < (uint)Height;

    public bool IsBlockedCell(int cx, int cz)
    {
        if (!InGrid(cx, cz)) return true;
        var cell = cx + cz * Width;
        return cells[cell] == TFA_COLLISON || dynamicBlock != null && dynamicBlock[cell] != 0;
    }

    public bool IsWalkableCell(int cx, int cz) => !IsBlockedCell(cx, cz);

    public bool IsWalkable(float x, float z) => IsWalkableCell(CellX(x), CellZ(z));

    public byte Attribute(int cx, int cz) => InGrid(cx, cz) ? cells[cx + cz * Width] : TFA_COLLISON;

    /// <summary>Blocks a cell, or removes one block. Blocks are counted, so each one must be removed again.</summary>
    public void SetDynamicBlock(int cx, int cz, bool blocked)
    {
        if (!InGrid(cx, cz) || dynamicBlock == null && !blocked) return;
        dynamicBlock ??= new byte[Width * Height];
        ref var count = ref dynamicBlock[cx + cz * Width];
        if (blocked && count < byte.MaxValue) count++;
        else if (!blocked && count > 0) count--;
    }

    /// <summary>The middle of the cell under a point, on the ground.</summary>
    public V3 SnapToCell(float x, float z) => PointOnGround(CellCentre(CellX(x)), CellCentre(CellZ(z)));

    /// <summary>The middle of a cell, on the ground.</summary>
    /// <param name="cell">Index of the cell: x + z * <see cref="Width"/>.</param>
    public V3 CellPoint(int cell) => PointOnGround(CellCentre(cell % Width), CellCentre(cell / Width));

    /// <summary>The walkable cell nearest to one, looked for in rings around it; false when there is none within the radius.</summary>
    public bool NearestWalkable(int cx, int cz, int radius, out int rx, out int rz)
    {
        (rx, rz) = (cx, cz);
        if (IsWalkableCell(cx, cz)) return true;
        for (var ring = 1; ring <= radius; ring++)
        {
            var nearest = int.MaxValue;
            for (var dz = -ring; dz <= ring; dz++)
            {
                // Between the first and the last row only the two ends belong to the ring.
                var step = Math.Abs(dz) == ring ? 1 : 2 * ring;
                for (var dx = -ring; dx <= ring; dx += step)
                {
                    var distance = dx * dx + dz * dz;
                    if (distance >= nearest || IsBlockedCell(cx + dx, cz + dz)) continue;
                    nearest = distance;
                    rx = cx + dx;
                    rz = cz + dz;
                }
            }
            if (nearest < int.MaxValue) return true;
        }
        return false;
    }

    private V3 PointOnGround(float x, float z) => new(x, HeightAt(x, z), z);
}
