/*
 * Builds a small map in memory, all lengths in centimetres, without the land and stage of the
 * other maps. Terrain, walk grid and geometry are made once with each TestMap, and Folder writes
 * them out with the pictures of TestPictures. The geometry's meshes come from TestShapes. Hill is
 * the one source of heights: the terrain samples it at its vertices and Instance sets things on
 * it, so both follow when it changes.
 */
using System.Numerics;
using System.Text;
using VQ.Data;
using VQ.World;

namespace VQ.SampleContent;

/// <summary>
/// Maps 90 and 91, and what map tests walk on: 64 x 64 faces of 2 m with gentle hills, 2 x 2 chunks, a wall with a gap, a closed
/// pocket.
/// </summary>
public sealed class TestMap
{
    /// <summary>
    /// 65 vertices bound 64 faces, and 64 * 200 = 12,800 cm is also 256 cells * 50 cm. Terrain and
    /// walk grid cover the same square only while these four agree.
    /// </summary>
    public const int Verts = 65, Cells = 256;
    public const float Face = 200, Cell = 50;
    /// <summary>
    /// Counted in walk cells, not centimetres: the wall in row 128 begins at 128 * 50 = 6,400 cm,
    /// the middle of the map.
    /// </summary>
    public const int WallZ = 128, GapX = 200, PocketX = 40, PocketZ = 40;

    /// <summary>"map.json".</summary>
    public string Info { get; set; } = """
        {
          "environment": {
            "ambient": [235, 235, 240], "backColor": [168, 190, 208], "sight": 20000, "fov": 60, "bgm": 0,
            "fog": {"enabled": true, "color": [168, 190, 208], "start": 6000, "end": 18000}
          }
        }
        """;

    public TerrainData Terrain { get; } = MakeTerrain();

    public WalkData Walk { get; } = MakeWalk();

    public GeometryData Geometry { get; } = MakeGeometry();

    /// <summary>
    /// Stays between -300 and 300 cm, as sine and cosine add up to at most 2; at (0, 0) it is 150 *
    /// (0 + 1) = 150.
    /// </summary>
    public static float Hill(float x, float z) => 150 * (MathF.Sin(x / 1900) + MathF.Cos(z / 1500));

    /// <summary>The map's files.</summary>
    /// <param name="baked">Writes the textures in the graphics card's format, and all ground tiles into one file.</param>
    public MapFolder Folder(int number, bool baked)
    {
        // Info is read at this moment, so a text set before the call ends up in "map.json".
        var folder = new MapFolder(number);
        folder.Own["map.json"] = Encoding.UTF8.GetBytes(Info);
        // The empty third entry goes with the terrain's third texture, which has a name but no
        // file.
        folder.Own["textures.json"] = """{"format": "vq-textures", "textures": [{"width": 64}, {"width": 64}, {}]}"""u8.ToArray();
        folder.Own["terrain.bin"] = MapFiles.Terrain(Terrain);
        folder.Own["walk.bin"] = MapFiles.Walk(Walk);
        folder.Own["geometry.bin"] = MapFiles.Geometry(Geometry);
        var pictures = TestPictures.All();
        foreach (var (name, picture) in pictures) folder.Add(baked ? "dxt" : "png", name, picture);
        if (!baked) return folder;
        // The pictures here and the names in "tiles.json" below must keep one order, white first.
        // The lost texture has no layer.
        folder.Add("dxt", "tiles.vtex",
            VtexFile.Write(VtexInfo.FormatDxt1, TestPictures.White, pictures["tex/grass.png"], pictures["tex/stone.png"]));
        folder.Add("dxt", "tiles.json", """{"layers": ["white", "tex/grass.png", "tex/stone.png"]}"""u8.ToArray());
        return folder;
    }

    /// <summary>
    /// A tile holds the texture's index in its low bits and the direction in the two highest: tile
    /// 5 becomes 5 % 4 = 1 shifted by 14, with 5 % 3 = 2 below it, 16,386. As 4 and 3 share no
    /// divisor, each texture meets each direction within 12 tiles.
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
        // Vertices lie row by row along x: index 66 is 66 % 65 = 1 and 66 / 65 = 1, the point
        // (200, 200).
        for (var i = 0; i < t.Heights.Length; i++) t.Heights[i] = Hill(i % Verts * Face, i / Verts * Face);
        t.Colors.AsSpan().Fill(255);
        // All four directions, and a few tiles whose picture is lost.
        for (var i = 0; i < 64; i++) t.Tiles[i] = (ushort)(i % 4 << 14 | i % 3);
        return t;
    }

    private static WalkData MakeWalk()
    {
        var walk = new WalkData { Width = Cells, Height = Cells, CellSize = Cell, Cells = new byte[Cells * Cells] };
        // The wall is one cell deep and runs from edge to edge, but for cells 200 to 203, a gap of
        // 4 * 50 = 200 cm.
        for (var x = 0; x < Cells; x++)
            if (x is < GapX or > GapX + 3) walk.Cells[x + WallZ * Cells] = WalkGrid.TFA_COLLISON;
        // Four sides of 21 cells each, the corners written twice with the same value. They leave
        // 19 x 19 free cells inside, 41 to 59 both ways, with no way in or out.
        for (var i = 0; i <= 20; i++)
            foreach (var (x, z) in new[] { (i, 0), (i, 20), (0, i), (20, i) })
                walk.Cells[PocketX + x + (PocketZ + z) * Cells] = WalkGrid.TFA_COLLISON;
        return walk;
    }

    /// <summary>One of each kind of material, and one of each kind of mesh.</summary>
    private static GeometryData MakeGeometry()
    {
        // Materials and meshes are referred to by their place in these lists: the number after the
        // sizes of a shape is its material, and the first one of an Instance below is its mesh.
        // Putting an entry in the middle shifts all that follow.
        var geometry = new GeometryData
        {
            Materials =
            [
                new MaterialRec { Name = "wall", Texture = "tex/letter.png", Alpha = 1 },
                new MaterialRec { Name = "leaves", Texture = "tex/leaves.png", Alpha = 1, Flags = MatFlag.AlphaTest | MatFlag.TwoSided },
                new MaterialRec { Name = "glass", Alpha = 0.5f, Flags = MatFlag.AlphaBlend },
                new MaterialRec { Name = "glow", Alpha = 0.6f, Flags = MatFlag.Additive | MatFlag.SelfIllum },
                new MaterialRec { Name = "same wall", Texture = "tex/letter.png", Alpha = 1 },
                new MaterialRec { Name = "lost", Texture = "tex/lost.png", Alpha = 1 },
            ],
            Meshes =
            [
                TestShapes.Block(400, 300, 400, 0),
                TestShapes.Card(300, 400, 1, MeshFlag.Billboard),
                TestShapes.Block(300, 250, 100, 2, MeshFlag.HasColors),
                TestShapes.Card(200, 200, 3),
                TestShapes.Block(200, 500, 200, 4),
                TestShapes.Block(40000, 20000, 40000, 2, MeshFlag.Sky),
                TestShapes.Block(100, 100, 100, 5),
            ],
        };
        geometry.Instances =
        [
            Instance(0, 6000, 7500),
            Instance(0, 7000, 7500, scale: new(1, -1, 1)),
            Instance(1, 5000, 7600),
            Instance(1, 5400, 7800),
            Instance(2, 7800, 7400),
            Instance(3, 6500, 7000),
            Instance(4, 6500, 8500, yaw: 30),
            Instance(5, 0, 0),
            Instance(6, 8500, 7400),
        ];
        return geometry;
    }

    /// <summary>
    /// Stands a mesh on the hill at (x, z), turned by yaw degrees about the upright axis. Only the
    /// height at that one point counts, so a wide mesh may sink in or float at its edges.
    /// </summary>
    public static InstanceRec Instance(uint mesh, float x, float z, float yaw = 0, Vector3? scale = null)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(yaw));
        var size = scale ?? Vector3.One;
        // Upside down it hangs from its height.
        var y = Hill(x, z) + (size.Y < 0 ? 300 : 0);
        // The 300 added for a mirrored mesh is the height of the first block: scaled by -1 it
        // reaches from -300 to 0, and lifted, from 0 to 300 over the ground. One 250 high would
        // float 50 above it.
        return new InstanceRec
        {
            Mesh = mesh,
            px = x,
            py = y,
            pz = z,
            qx = turn.X,
            qy = turn.Y,
            qz = turn.Z,
            qw = turn.W,
            sx = size.X,
            sy = size.Y,
            sz = size.Z,
        };
    }
}
