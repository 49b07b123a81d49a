/*
 * Checks what is built from a map: surface states, merged meshes, terrain chunks and resized
 * pictures. Tests of whole maps alter a TestMap, publish and enter it through MapWorld, and
 * inspect the result once Settle returns, which it also does when loading has failed. The others
 * call static builder functions directly. Map data is in centimetres and built meshes in metres,
 * hence the factors of 100.
 */
namespace VQ.Game.Tests.World;

public sealed class MapBuildTests
{
    /// <summary>
    /// The 7 is added to the queue of the surfaces that blend (2457, 3007, 3057), while the opaque
    /// one stays at 2000. The opacity of 0.5 also reaches just those; the opaque row expects 1.
    /// </summary>
    [Theory]
    [InlineData(MatFlag.TwoSided, 2000, 1, 0, 1, 1, 1)]
    [InlineData(MatFlag.AlphaTest | MatFlag.AlphaBlend, 2457, 5, 10, 1, 1, 0.5f)]
    [InlineData(MatFlag.AlphaBlend, 3007, 5, 10, 0, 1, 0.5f)]
    [InlineData(MatFlag.Additive, 3057, 5, 1, 0, 0, 0.5f)]
    [InlineData(MatFlag.Subtractive, 3057, 1, 1, 0, 0, 0.5f)]
    public void Flags_decide_how_a_surface_is_drawn(MatFlag flags, int queue, int source, int target, int writes, int fog, float alpha)
    {
        using var mat = new Material(Shader.Find("VQ/World")!);
        GeometryBuilder.ApplyState(mat, flags, 0.5f, noZWrite: false, 7, 0.3f);
        Assert.Equal((queue, source, target), (mat.Queue, mat.GetNumber("_SrcBlend"), mat.GetNumber("_DstBlend")));
        Assert.Equal((writes, fog, alpha), (mat.GetNumber("_ZWrite"), mat.GetNumber("_FogMul"), mat.Color.A));
        Assert.Equal((flags & MatFlag.AlphaTest) != 0, mat.HasKeyword("VQ_CUTOUT"));
    }

    [Fact]
    public void Meshes_with_equal_materials_in_one_square_are_merged()
    {
        var map = new TestMap();
        MaterialRec Wall(string name) => new() { Name = name, Alpha = 1 };
        // The first two materials differ only in name, so meshes that use them can be joined. The
        // third has another flag and stays apart.
        map.Geometry.Materials = [Wall("roof"), Wall("other name"), new() { Name = "wide", Alpha = 1, Flags = MatFlag.TwoSided }];
        map.Geometry.Meshes =
        [
            TestShapes.Block(100, 100, 100, 0),
            TestShapes.Block(100, 100, 100, 1),
            TestShapes.Card(100, 100, 2),
            Repeated(TestShapes.Card(100, 100, 0), 11000),
        ];
        // Position decides the square: x = 25700 falls into column 1 and z = -100 into row -1, so
        // negative positions round down instead of sharing row 0.
        map.Geometry.Instances =
        [
            TestMap.Instance(0, 100, 100), TestMap.Instance(1, 300, 100), TestMap.Instance(2, 100, 100),
            TestMap.Instance(0, 100 + 25600, -100), TestMap.Instance(3, 100, 100), TestMap.Instance(3, 200, 100),
        ];
        using var world = new MapWorld().Add(5, map);
        var loaded = world.Enter(5).Settle().Map!;
        var meshes = loaded.Renderers.Select(r => r.Mesh!).Where(m => !m.Name.StartsWith("terrain")).ToDictionary(m => m.Name);
        // The card with 66,000 indices never fits beside another, though it has only four vertices.
        Assert.Equal(["roof c0_0", "roof c0_0.1", "roof c0_0.2", "roof c1_-1", "wide c0_0"], meshes.Keys.Order());
        Assert.Equal((40, 4, 2), (meshes["roof c0_0"].VertexCount, meshes["roof c0_0.1"].VertexCount, loaded.MaterialCount - 2));
    }

    [Fact]
    [LogsErrors("map load failed")]
    public void A_small_file_that_would_fill_the_memory_is_refused()
    {
        var map = new TestMap();
        // The mesh is stored once, but 1000 placements of 66,000 indices make 66 million. The
        // limit therefore has to count what the instances add up to.
        map.Geometry.Meshes = [Repeated(TestShapes.Card(100, 100, 0), 11000)];
        map.Geometry.Instances = [.. Enumerable.Repeat(TestMap.Instance(0, 100, 100), 1000)];
        using var world = new MapWorld().Add(5, map);
        Assert.Contains("geometry.bin: the placed meshes have more than", world.Enter(5).Settle().Error);
    }

    /// <summary>
    /// One negative scale reverses the winding of the triangles, which the builder must undo. Two
    /// negatives amount to a half turn, where undoing anything would be wrong.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(-1, 1)]
    [InlineData(-1, -1)]
    public void A_mirrored_mesh_still_shows_its_outside(float x, float y)
    {
        var map = new TestMap();
        map.Geometry.Instances = [TestMap.Instance(0, 1000, 1000, yaw: 25, scale: new(x, y, 1))];
        using var world = new MapWorld().Add(5, map);
        var mesh = world.Enter(5).Settle().Map!.Renderers.Single(r => r.Mesh!.Name.StartsWith("wall")).Mesh!;
        var points = mesh.Positions;
        var triangles = mesh.Indices();
        var centre = mesh.Bounds.Center;
        for (var i = 0; i < triangles.Length; i += 3)
        {
            // The normal given by the winding must point away from the middle of the mesh. This
            // suits convex shapes; a concave one could fail with correct triangles.
            Vector3 a = points[triangles[i]], b = points[triangles[i + 1]], c = points[triangles[i + 2]];
            Assert.True(Vector3.Dot(Vector3.Cross(b - a, c - a), (a + b + c) / 3 - centre) > 0);
        }
    }

    [Fact]
    public void The_ground_that_is_seen_is_the_ground_that_is_walked_on()
    {
        using var world = new MapWorld().Add(5, new TestMap());
        var map = world.Enter(5).Settle().Map!;
        var faces = 0;
        foreach (var chunk in map.Terrain!.Chunks)
        {
            var mesh = chunk.Renderer.Mesh!;
            for (var part = 0; part < mesh.SubMeshCount; part++)
            {
                var triangles = mesh.Indices(part);
                for (var i = 0; i < triangles.Length; i += 3, faces++)
                {
                    // The middle of a triangle shows which diagonal splits the face: with the
                    // other one, the grid would give a different height wherever the four corners
                    // are not in one plane.
                    var middle = (mesh.Positions[triangles[i]] + mesh.Positions[triangles[i + 1]] + mesh.Positions[triangles[i + 2]]) / 3;
                    Assert.Equal(map.Grid.HeightAt(middle.X * 100, middle.Z * 100), middle.Y * 100, 0.02f);
                }
            }
        }
        Assert.Equal(64 * 64 * 2, faces);
    }

    [GpuFact]
    public void Tiles_lie_in_all_four_directions()
    {
        // TestMap gives tile i, counted in rows of 8, direction i % 4 and picture i % 3. These
        // tiles are numbers 12, 9, 18 and 27: directions 0 to 3, all with picture 0.
        using var world = new MapWorld(window: true).Add(5, new TestMap());
        var scene = world.Enter(5).Settle();
        // The marked tiles of each direction, and the way that their upper edge points to.
        (int X, int Z, Vector2 Up)[] tiles = [(4, 1, new(0, 1)), (1, 1, new(-1, 0)), (2, 2, new(0, -1)), (3, 3, new(1, 0))];
        foreach (var (x, z, up) in tiles)
        {
            var centre = new Vector2(x + 0.5f, z + 0.5f) * 1600;
            scene.SetHeroPosition(new Vector3(centre.X, 0, centre.Y), 180);
            scene.Cam!.AngleX = 80;
            scene.Cam.DistanceCm = 2500;
            scene.Cam.Zoom(1500);
            MapWorld.Frames(2);
            var picture = world.Shoot($"tile_{x}_{z}");
            foreach (var way in new Vector2[] { new(0, 1), new(-1, 0), new(0, -1), new(1, 0) })
            {
                var place = centre + way * 550;
                var seen = scene.Cam.Cam!.ToScreen(new Vector3(place.X, scene.Grid!.HeightAt(place.X, place.Y), place.Y) / 100);
                Assert.Equal(way == up, picture[(int)seen.X, (int)seen.Y].G < 0.4f);
            }
        }
    }

    /// <summary>
    /// 100 is nearer to 128 than to 64, 90 is nearer to 64, and 300 is held at the limit. A side of
    /// 3 is raised to 16, and a side of 0 gets 64.
    /// </summary>
    [Theory]
    [InlineData(128, 100, 128)]
    [InlineData(128, 90, 64)]
    [InlineData(128, 96, 128)]      // half-way goes up
    [InlineData(128, 300, 128)]
    [InlineData(64, 100, 64)]
    [InlineData(128, 0, 64)]
    [InlineData(128, 3, 16)]
    public void Ground_textures_get_the_nearest_size_that_the_device_can_spare(int most, int side, int size)
    {
        var before = MapLoader.TileTextureMaxSize;
        MapLoader.TileTextureMaxSize = most;
        Assert.Equal(size, TerrainBuilder.LayerSize(side));
        MapLoader.TileTextureMaxSize = before;
    }

    /// <summary>
    /// The starting value is faces per object over faces per tile, 64 / 8 = 8. For 256 / 16 = 16
    /// tiles a chunk would need 257 x 257 = 66,049 points, so 8 are taken. One tile is the least,
    /// however many faces it has.
    /// </summary>
    [Theory]
    [InlineData(64, 8, 8)]
    [InlineData(256, 16, 8)]        // 16 would be more than 65,000 vertices
    [InlineData(8, 16, 8)]
    [InlineData(4000, 2000, 1)]
    public void Chunks_stay_small_enough_for_short_indices(int facesPerObject, int facesPerTile, int tiles) =>
        Assert.Equal(tiles, TerrainBuilder.ChunkTiles(facesPerObject, facesPerTile));

    [Fact]
    public void Pictures_shrink_by_blocks_or_take_the_nearest_pixel()
    {
        // Whole blocks are averaged channel by channel: 255, 255, 2 and 2 make 128.5, kept as
        // 0x80, and 0, 0, 4 and 0 make 1. From 3 to 2 no whole block fits, so rows and columns 0
        // and 1 are picked.
        Assert.Equal([0x00_00_01_80u],
            TilePixels.Resample([0x00_00_00_FF, 0x00_00_00_FF, 0x00_00_04_02, 0x00_00_00_02], 2, 2, 1).ToArray());
        Assert.Equal([1u, 2, 4, 5], TilePixels.Resample([1, 2, 3, 4, 5, 6, 7, 8, 9], 3, 3, 2).ToArray());
        Assert.Equal([7u, 7, 7, 7], TilePixels.Resample([7], 1, 1, 2).ToArray());
    }

    private static MeshRec Repeated(MeshRec mesh, int times)
    {
        mesh.Indices = [.. Enumerable.Repeat(mesh.Indices, times).SelectMany(i => i)];
        mesh.Subs = [new SubMeshRec(0, 0, mesh.Indices.Length)];
        return mesh;
    }
}
