/*
 * Checks that the parsers of map files read back what MapFiles writes and refuse damaged input
 * with a message that names the file and the reason. Three small sound files are built once and
 * shared; Refused overwrites four bytes in a copy of one, parses it and compares the message. The
 * remaining tests cover cut-off files, the replacement of missing tile pictures, and the two JSON
 * formats, of which the map description falls back to defaults while the texture list is strict.
 */
using System.Buffers.Binary;
using VQ.SampleContent;

namespace VQ.Game.Tests.World;

public sealed class MapFileTests
{
    private static readonly byte[] terrain = MapFiles.Terrain(new TestMap().Terrain);
    private static readonly byte[] walk = MapFiles.Walk(new TestMap().Walk);
    /// <summary>
    /// One material, one mesh of a single triangle and one instance keep the layout short enough to
    /// count offsets from the end by hand. A change here moves the negative offsets in the geometry
    /// rows below.
    /// </summary>
    private static readonly byte[] geometry = MapFiles.Geometry(new GeometryData
    {
        Materials = [new MaterialRec { Name = "wall", Texture = "tex/wall.png", Alpha = 1 }],
        Meshes =
        [
            new MeshRec
            {
                Name = "gate", Positions = new float[9], Normals = new float[9], UV = new float[6], Colors = new byte[12],
                Indices = [0, 1, 2], Subs = [new SubMeshRec(0, 0, 3)],
            },
        ],
        Instances = [new InstanceRec { px = 100, sx = 1, sy = 1, sz = 1 }],
    });

    [Fact]
    public void Map_files_survive_a_round_trip()
    {
        var t = TerrainData.Parse(terrain);
        Assert.Equal(new TestMap().Terrain.Heights, t.Heights);
        Assert.Equal((65, 8, 200f, 1600f), (t.VertsZ, t.TilesX, t.FaceSize, t.TileSize));
        Assert.Equal("tex/stone.png", t.Textures[1].File);

        var w = WalkData.Parse(walk);
        Assert.Equal(new TestMap().Walk.Cells, w.Cells);
        Assert.Equal(w.Cells.Count(c => c == 1), w.CountBlocked());

        var g = GeometryData.Parse(geometry);
        Assert.Equal(("wall", "gate", 100f), (g.Materials[0].Name, g.Meshes[0].Name, g.Instances[0].px));
        // The totals count a mesh once for each placement; with one instance of one triangle they
        // are 3 vertices and 1 triangle.
        g.InstancedTotals(out var vertices, out var triangles);
        Assert.Equal((3, 1), (vertices, triangles));
    }

    // Each row changes one number of a sound file: where, to what, and what the refusal says.
    [Theory]
    [InlineData(4, 2, "unsupported version")]
    [InlineData(8, 115, "header too small")]
    [InlineData(12, 8194, "bad grid size")]
    [InlineData(20, -1, "negative count")]
    [InlineData(20, int.MaxValue, "runs past the end")]
    [InlineData(60, 0x7FC00000, "bad face/tile size")]      // not a number
    [InlineData(44, 0x7F800000, "origin or extent is not finite")]
    [InlineData(120, 0x7FC00000, "a height is not finite")]
    [InlineData(80, int.MaxValue, "runs past the end")]
    [InlineData(84, int.MaxValue, "runs past the end")]
    [InlineData(92, -4, "runs past the end")]
    [InlineData(108, 0, "texture table does not end at the alpha block")]
    [InlineData(112, 7, "size mismatch (7 in header, ")]
    public void Damaged_terrain_is_refused(int at, int value, string why) =>
        Refused(terrain, "terrain.bin", TerrainData.Parse, at, value, why);

    /// <summary>
    /// Offset 12 holds the height: 255 instead of 256 leaves the file one row too long. Offset 16
    /// holds the cell size as a float, so the integers are its bit patterns, 0 for zero and
    /// 0x7F800000 for infinity.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "bad magic, expected VQWK")]
    [InlineData(8, 16385, "bad header")]
    [InlineData(12, 255, "size mismatch")]
    [InlineData(16, 0, "bad header")]
    [InlineData(16, 0x7F800000, "bad header")]              // infinite
    public void Damaged_walk_cells_are_refused(int at, int value, string why) => Refused(walk, "walk.bin", WalkData.Parse, at, value, why);

    /// <summary>
    /// Negative offsets step back over the blocks at the end: 52 bytes of instance, 12 of sub-mesh,
    /// 12 of indices, 12 of colours, 24 of UV, and 72 of positions and normals. So -52 - 16 is the
    /// last index. Counts of int.MaxValue make sure that a count times its record size cannot
    /// overflow and slip past the length check.
    /// </summary>
    [Theory]
    [InlineData(12, int.MaxValue, "runs past the end")]     // materials
    [InlineData(16, int.MaxValue, "runs past the end")]     // meshes
    [InlineData(16, -1, "negative count")]
    [InlineData(20, 2, "instance block does not end the file")]
    [InlineData(40, 4, "vertex/index totals do not match the header")]
    [InlineData(-52, 1, "instance 0 mesh index out of range")]
    [InlineData(-52 - 12, 1, "mesh 0 submesh 0 out of range")]
    [InlineData(-52 - 4, 4, "mesh 0 submesh 0 out of range")]
    [InlineData(-52 - 16, -1, "mesh 0 index out of range")]
    [InlineData(-52 - 12 - 12 - 12 - 24 - 72 - 36 - 12, int.MaxValue, "runs past the end")]     // vertices of the mesh
    [InlineData(-52 - 12 - 12 - 12 - 24 - 72 - 36 - 8, 4, "mesh 0 has bad counts")]
    public void Damaged_geometry_is_refused(int at, int value, string why) =>
        Refused(geometry, "geometry.bin", GeometryData.Parse, at, value, why);

    [Fact]
    public void Files_cut_off_anywhere_are_refused()
    {
        // Assert.Throws wants exactly this exception type, so an index error from reading past the
        // end would fail the test at that length. The range makes a new array, which leaves the
        // shared file intact when the size is written.
        for (var length = 0; length < geometry.Length; length++)
        {
            var cut = geometry[..length];
            // The size in the header is the first thing to fail otherwise.
            if (length >= 40) BinaryPrimitives.WriteInt32LittleEndian(cut.AsSpan(36), length);
            Assert.Throws<MapFormatException>(() => GeometryData.Parse(cut));
        }
        Assert.Throws<MapFormatException>(() => WalkData.Parse(walk[..^1]));
        Assert.Throws<MapFormatException>(() => TerrainData.Parse(terrain[..80]));
    }

    [Fact]
    public void Tiles_without_a_picture_take_one_from_their_own_chunk()
    {
        var t = new TerrainData
        {
            TilesX = 4,
            TilesZ = 2,
            FacesPerObj = 16,
            FacesPerTile = 8,
            Textures = [.. new[] { "a", "", "c", "", "e" }.Select(file => new TerrainTileTexture { File = file })],
            // Two chunks of 2 x 2 tiles; the second has nothing below slot 3, and a slot that doesn't exist.
            Tiles = [0, 0xC001, 3, 4, 2, 3, 3, 9],
        };
        // Chunks are 16 / 8 = 2 tiles wide, so the left one holds tiles 0, 1, 4 and 5. There slot
        // 1 becomes 0 and slot 3 becomes 2, the nearest lower slot in use with a picture. The
        // right chunk has none below 3 and goes up to 4. The direction bits of 0xC001 survive, and
        // slot 9 is neither changed nor counted.
        t.ResolveUntexturedTiles();
        Assert.Equal([0, 0xC000, 4, 4, 2, 2, 4, 9], t.Tiles);
        Assert.Equal((4, 4), (t.UntexturedTiles, t.UntexturedResolved));
    }

    [Fact]
    public void A_map_description_takes_the_defaults_for_whatever_is_missing_or_odd()
    {
        var bare = MapInfo.Parse("{}");
        Assert.Equal((true, 30000f, 45f, false), (bare.HasTerrain, bare.Sight, bare.Fov, bare.FixHeightEnabled));
        Assert.True(MapInfo.Parse("""{"terrain": false}""").HasTerrain);

        // Only null turns the terrain off; false, as above, does not. An unreadable fixHeight
        // still counts as present, with height 0. A colour of three numbers gets alpha 255, and
        // one that is no list becomes white. The count 3.9 is cut to 3, text gives -1, and the
        // negative flag becomes 0.
        var info = MapInfo.Parse("""
            {"map": 5, "terrain": null, "counts": {"a": 3.9, "b": "x"}, "lights": [{"flag": -2}], "objects": [1, 2],
             "environment": {"fixHeight": "high", "ambient": [10, 20, 30], "backColor": 5, "sky": {"meshes": [2, "x"]}}}
            """);
        Assert.Equal((5, false, true, 0f), (info.MapNum, info.HasTerrain, info.FixHeightEnabled, info.FixHeight));
        Assert.Equal([10, 20, 30, 255], info.Ambient);
        Assert.Equal([255, 255, 255, 255], info.BackColor);
        Assert.Equal([2, 0], info.SkyMeshes);
        Assert.Equal((3, -1, 0u, 2), (info.Count("a"), info.Count("b"), info.Lights[0].Flag, info.ObjectCount));
    }

    /// <summary>
    /// The format tag is compared with regard to case. An entry without an index is accepted, as
    /// the empty first one shows, but a given index must equal the entry's position.
    /// </summary>
    [Theory]
    [InlineData("""{"format": "VQ-textures", "textures": []}""", "textures.json: bad format tag")]
    [InlineData("""{"format": "vq-textures"}""", "textures.json: no textures array")]
    [InlineData("""{"format": "vq-textures", "textures": [{}, {"index": 5}]}""", "textures.json: entry 1 has index 5")]
    public void A_damaged_texture_list_is_refused(string json, string why) =>
        Assert.Equal(why, Assert.Throws<MapFormatException>(() => TextureIndex.Parse(json)).Message);

    /// <param name="at">Negative counts from the end.</param>
    private static void Refused<T>(byte[] file, string name, Func<byte[], T> parse, int at, int value, string why)
    {
        // The sound files are shared by the rows, so the damage goes into a copy.
        var damaged = (byte[])file.Clone();
        BinaryPrimitives.WriteInt32LittleEndian(damaged.AsSpan(at < 0 ? damaged.Length + at : at), value);
        var message = Assert.Throws<MapFormatException>(() => parse(damaged)).Message;
        Assert.StartsWith(name + ": ", message);
        Assert.Contains(why, message);
    }
}
