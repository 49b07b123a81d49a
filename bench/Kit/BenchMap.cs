/*
 * Serves a generated map from memory to code that expects map files. Make builds the files once,
 * when the object is created, and ReadBytes finds them by bare file name, while LoadTexture paints
 * a new texture for each request. Ground and houses take their heights from the same Hill
 * function, so that the houses stand on the ground.
 */
using System.Collections;
using System.Text;
using VQ.Engine;
using VQ.SampleContent;
using VQ.World;

/// <summary>A made-up map in memory: hills with houses on them, as thickly everywhere.</summary>
/// <param name="side">Width and length of the ground, in chunks of 128 m.</param>
internal sealed class BenchMap(int side) : IMapIO
{
    /// <summary>
    /// With faces of 200 cm, 64 of them make a chunk of 128 m, and 8 make a tile of 16 m.
    /// </summary>
    private const int FacesPerChunk = 64, FacesPerTile = 8, Textures = 40, Kinds = 25, HousesPerChunk = 120;
    private const float Face = 200;

    private readonly Dictionary<string, byte[]> files = Make(side);

    public IEnumerator ReadBytes(string rel, Action<byte[]?> done)
    {
        yield return null;
        // The folder in rel is ignored, and an unknown name gives null.
        done(files.GetValueOrDefault(Path.GetFileName(rel)));
    }

    public IEnumerator LoadTexture(string rel, bool readable, Action<Texture2D?> done)
    {
        yield return null;
        var texture = new Texture2D(64, 64, mips: true, readable: readable);
        var pixels = new uint[64 * 64];
        // The top byte is forced to 255, the rest comes from the name's hash. .NET seeds string
        // hashes anew in each process, so the colours differ from run to run.
        Array.Fill(pixels, (uint)rel.GetHashCode() | 0xFF000000);
        texture.SetPixels(pixels);
        done(texture);
    }

    private static Dictionary<string, byte[]> Make(int side)
    {
        // The fixed seed gives the same map in every run. Terrain draws from it before Geometry,
        // so another order or one more draw changes all that follows.
        var random = new Random(1);
        return new()
        {
            ["map.json"] = """{"environment": {"sight": 30000, "fov": 45}}"""u8.ToArray(),
            ["textures.json"] = Encoding.UTF8.GetBytes($$"""{"format": "vq-textures", "textures": [{{string.Join(',', Enumerable.Repeat("{\"width\": 64}", Textures))}}]}"""),
            ["terrain.bin"] = MapFiles.Terrain(Terrain(side, random)),
            ["walk.bin"] = MapFiles.Walk(new WalkData { Width = side * 256, Height = side * 256, CellSize = 50, Cells = new byte[side * side * 256 * 256] }),
            ["geometry.bin"] = MapFiles.Geometry(Geometry(side, random)),
        };
    }

    private static TerrainData Terrain(int side, Random random)
    {
        // A row of faces has one more corner than faces: a side of 4 gives 257 corners and 32
        // tiles.
        int verts = side * FacesPerChunk + 1, tiles = side * FacesPerChunk / FacesPerTile;
        var t = new TerrainData
        {
            VertsX = verts,
            VertsZ = verts,
            TilesX = tiles,
            TilesZ = tiles,
            FacesPerObj = FacesPerChunk,
            FacesPerTile = FacesPerTile,
            MaxX = (verts - 1) * Face,
            MaxZ = (verts - 1) * Face,
            FaceSize = Face,
            TileSize = FacesPerTile * Face,
            Heights = new float[verts * verts],
            Colors = new byte[verts * verts * 4],
            Tiles = new ushort[tiles * tiles],
            Textures = [.. Enumerable.Range(0, Textures).Select(i => new TerrainTileTexture { File = $"ground{i}.png", TextureIndex = i })],
        };
        // Heights lie row by row along x. With 257 corners to a row, index 300 is column 43 of row
        // 1, thus x 8600 and z 200.
        for (var i = 0; i < t.Heights.Length; i++) t.Heights[i] = Hill(i % verts * Face, i / verts * Face);
        t.Colors.AsSpan().Fill(255);
        for (var i = 0; i < t.Tiles.Length; i++) t.Tiles[i] = (ushort)random.Next(Textures);
        return t;
    }

    private static GeometryData Geometry(int side, Random random)
    {
        var extent = side * FacesPerChunk * Face;
        return new GeometryData
        {
            Materials = [.. Enumerable.Range(0, Kinds).Select(i => new MaterialRec { Name = $"house{i}", Texture = $"house{i}.png", Alpha = 1 })],
            Meshes = [.. Enumerable.Range(0, Kinds).Select(i => House(i, random))],
            Instances = [.. Enumerable.Range(0, side * side * HousesPerChunk).Select(i =>
            {
                float x = random.NextSingle() * extent, z = random.NextSingle() * extent;
                // The kinds take turns, so each appears equally often, give or take one. With qw
                // alone set, no house is turned.
                return new InstanceRec { Mesh = (uint)(i % Kinds), px = x, py = Hill(x, z), pz = z, qw = 1, sx = 1, sy = 1, sz = 1 };
            })],
        };
    }

    /// <summary>
    /// Gives heights from -600 to 600 cm; the waves repeat after about 188 m along x and 157 m
    /// along z.
    /// </summary>
    private static float Hill(float x, float z) => 300 * (MathF.Sin(x / 3000) + MathF.Cos(z / 2500));

    /// <summary>600 corners and 1,000 triangles within 8 m.</summary>
    private static MeshRec House(int material, Random random)
    {
        // Each triangle joins three random corners, and Next(Corners) stays below 600, so every
        // index is valid.
        const int Corners = 600, Triangles = 1000;
        return new MeshRec
        {
            Name = $"house{material}",
            Positions = [.. Enumerable.Range(0, Corners * 3).Select(_ => random.NextSingle() * 800)],
            Normals = new float[Corners * 3],
            UV = [.. Enumerable.Range(0, Corners * 2).Select(_ => random.NextSingle())],
            Colors = new byte[Corners * 4],
            Indices = [.. Enumerable.Range(0, Triangles * 3).Select(_ => random.Next(Corners))],
            Subs = [new SubMeshRec(material, 0, Triangles * 3)],
        };
    }
}
