namespace VQ.World;

// How high the ground lies.
public sealed partial class WalkGrid
{
    private float[]? heights;           // cm, sample (i, j) at i + j * vx
    private int vx, vz;                 // number of samples along x and z
    private float minX, minZ, maxX, maxZ;
    private float face;                 // cm between two samples

    /// <summary>Lowest and highest ground in cm.</summary>
    public float MinHeight { get; private set; }

    public float MaxHeight { get; private set; }

    public bool HasTerrain => heights != null;

    /// <summary>The whole map lies at <see cref="FixHeight"/> cm, whatever its terrain does.</summary>
    public bool FixHeightEnabled { get; }

    public float FixHeight { get; }

    // The ground's extent in cm.
    public float MinX => minX;

    public float MinZ => minZ;

    public float MaxX => maxX;

    public float MaxZ => maxZ;

    public float HeightAt(float x, float z) => FixHeightEnabled ? FixHeight : TerrainHeightAt(x, z);

    /// <summary>How steeply the ground rises around a place, along x and along z. A cliff beside it counts as a steep slope.</summary>
    /// <param name="reach">Distance of the measuring points from the place, in cm.</param>
    public Vector2 SlopeAt(float x, float z, float reach)
    {
        const float Steepest = 0.7f;
        var rise = new Vector2(HeightAt(x + reach, z) - HeightAt(x - reach, z), HeightAt(x, z + reach) - HeightAt(x, z - reach));
        return rise / MathF.Max(2 * reach, rise.Length() / Steepest);
    }

    /// <summary>The rotation that lays a ring on the slope, so that it doesn't cut into the ground.</summary>
    /// <param name="reach">Its radius in cm.</param>
    public Quaternion TiltAt(float x, float z, float reach)
    {
        var slope = SlopeAt(x, z, reach);
        var up = Vector3.Normalize(new Vector3(-slope.X, 1, -slope.Y));
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(Vector3.UnitY, up), 1 + up.Y));
    }

    /// <summary>The terrain's own height; beyond its edges that of the nearest edge, 0 without terrain.</summary>
    public float TerrainHeightAt(float x, float z)
    {
        if (heights == null) return 0;
        float u = MathF.Max((x - minX) / face, 0), v = MathF.Max((z - minZ) / face, 0);
        int ix = (int)u, iz = (int)v;
        int cx = Math.Min(ix, vx - 2), cz = Math.Min(iz, vz - 2);
        u = ix > vx - 2 ? 1 : u - cx;
        v = iz > vz - 2 ? 1 : v - cz;

        // As it is drawn: two triangles between four samples, divided by the diagonal from the lower right to the upper left one.
        var at = cx + cz * vx;
        float h10 = heights[at + 1], h01 = heights[at + vx];
        if (u + v <= 1)
        {
            var h00 = heights[at];
            return h00 + u * (h10 - h00) + v * (h01 - h00);
        }
        var h11 = heights[at + vx + 1];
        return h11 + (1 - u) * (h01 - h11) + (1 - v) * (h10 - h11);
    }

    public bool InsideTerrain(float x, float z) => minX <= x && x <= maxX && minZ <= z && z <= maxZ;

    private void UseTerrain(TerrainData terrain)
    {
        heights = terrain.Heights;
        vx = terrain.VertsX;
        vz = terrain.VertsZ;
        face = terrain.FaceSize;
        (minX, minZ) = (terrain.MinX, terrain.MinZ);
        (maxX, maxZ) = (minX + (vx - 1) * face, minZ + (vz - 1) * face);
        (MinHeight, MaxHeight) = (terrain.MinHeight, terrain.MaxHeight);
        if (FixHeightEnabled) (MinHeight, MaxHeight) = (MathF.Min(MinHeight, FixHeight), MathF.Max(MaxHeight, FixHeight));
    }

    private void UsePlane()
    {
        vx = 2;
        vz = 2;
        face = CellSize * Math.Max(Width, Height);
        (maxX, maxZ) = (Width * CellSize, Height * CellSize);
        MinHeight = MaxHeight = FixHeight;
    }
}
