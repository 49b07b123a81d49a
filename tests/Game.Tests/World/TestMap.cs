/*
 * Builds the small world that the map tests load, with heights, tiles and walk cells computed by
 * formula so that expected values can be worked out by hand. Terrain and walk cells cover the same
 * square: 64 faces of 200 cm and 256 cells of 50 cm are both 12,800 cm. Each instance makes its
 * own data, so a test may change it freely.
 */
using VQ.World;

namespace VQ.Game.Tests.World;

/// <summary>A small map: 64 x 64 faces of 2 m with gentle hills, 2 x 2 chunks, a wall with a gap, a closed pocket.</summary>
internal sealed class TestMap
{
    public const int Verts = 65, Cells = 256;
    public const float Face = 200, Cell = 50;
    public const int WallZ = 128, GapX = 200, PocketX = 40, PocketZ = 40;

    public TerrainData Terrain { get; } = MakeTerrain();

    public WalkData Walk { get; } = MakeWalk();

    public GeometryData Geometry { get; } = new();

    public static float Hill(float x, float z) => 150 * (MathF.Sin(x / 1900) + MathF.Cos(z / 1500));

    /// <summary>
    /// Tiles carry the direction in the top two bits and the texture slot below: tile 18 gets
    /// direction 2 and slot 0. Slot 2 has no file.
    /// </summary>
    private static TerrainData MakeTerrain()
    {
        var t = new TerrainData
        {
            VertsX = Verts,
            VertsZ = Verts,
            TilesX = 8,
            TilesZ = 8,
            ObjX = 2,
            ObjZ = 2,
            FacesPerObj = 32,
            FacesPerTile = 8,
            MaxX = (Verts - 1) * Face,
            MaxZ = (Verts - 1) * Face,
            FaceSize = Face,
            TileSize = 8 * Face,
            Heights = new float[Verts * Verts],
            Colors = new byte[Verts * Verts * 4],
            Tiles = new ushort[64],
            Textures =
            [
                new() { File = "tex/grass.png", Used = true },
                new() { File = "tex/stone.png", Used = true, TextureIndex = 1 },
                new() { OriginalName = "lost.tga", Used = true, TextureIndex = 2 },
            ],
        };
        for (var i = 0; i < t.Heights.Length; i++) t.Heights[i] = Hill(i % Verts * Face, i / Verts * Face);
        t.Colors.AsSpan().Fill(255);
        // All four directions, and a few tiles whose picture is lost.
        for (var i = 0; i < 64; i++) t.Tiles[i] = (ushort)(i % 4 << 14 | i % 3);
        return t;
    }

    /// <summary>
    /// The wall fills row 128, at 6400 cm, except for cells 200 to 203, a gap of 2 m. The pocket is
    /// a ring of 21 x 21 cells around 19 x 19 open ones.
    /// </summary>
    private static WalkData MakeWalk()
    {
        var walk = new WalkData { Width = Cells, Height = Cells, CellSize = Cell, Cells = new byte[Cells * Cells] };
        for (var x = 0; x < Cells; x++)
            if (x is < GapX or > GapX + 3) walk.Cells[x + WallZ * Cells] = WalkGrid.TFA_COLLISON;
        for (var i = 0; i <= 20; i++)
            foreach (var (x, z) in new[] { (i, 0), (i, 20), (0, i), (20, i) })
                walk.Cells[PocketX + x + (PocketZ + z) * Cells] = WalkGrid.TFA_COLLISON;
        return walk;
    }
}
