/*
 * Checks the festival dressing of the maps: lanterns, bulbs, footprints, fireworks and painted
 * lights. The constructor writes small dressing files into the packaged resources, and a test that
 * needs other content overwrites Winter17 before world.Enter, because the meshes are built from
 * these files while the map loads. Results are read from meshes found by node name and from global
 * shader values.
 */
using System.Text.Json;
using VQ.Engine.Tests;

namespace VQ.Game.Tests.World;

public sealed class DressingTests : IDisposable
{
    private const string Lantern = """{"x": 60, "y": 8, "z": 60}""";

    private readonly MapWorld world = new MapWorld().Add(17, new TestMap()).Add(120, new TestMap()).Add(5, new TestMap());
    private readonly PackagedFolder packaged = new();

    public DressingTests()
    {
        Package("Town", $$"""{"lights": [{{Lantern}}]}""");
        Package("Eaves", $$"""{"anchors": [{{Lantern}}]}""");
        Package("InnerWalls17", $$"""{"runs": [{"a": {{Lantern}}, "b": {{Lantern}} }]}""");
        Package("Winter17", "{}");
    }

    public void Dispose()
    {
        world.Dispose();
        packaged.Dispose();
    }

    [Theory]
    [InlineData("""{"anchors": [""")]
    [InlineData("""{"anchors": 7}""")]
    [InlineData("""{"anchors": [""" + Lantern + "]}")]
    [InlineData("""{"edges": [{"a": {"x": 1e30, "y": 0, "z": 0}, "b": """ + Lantern + "}]}")]
    public void A_damaged_dressing_file_is_logged_once_and_the_town_still_loads(string text)
    {
        // Only the first text is broken JSON; the others parse and are refused for their content.
        Package("Winter17", text);
        world.Enter(17).Settle();
        // The second visit shows that the warning is not repeated.
        var scene = world.Enter(17).Settle();
        Assert.Null(scene.Error);
        Assert.Single(world.Warnings, warning => warning.Contains("Winter17: it is damaged"));
        Assert.Equal(0, VerticesOf("Wall lanterns"));
        Assert.NotEqual(0, VerticesOf("Rerer gift sleigh"));
    }

    [Theory]
    [InlineData(17)]
    [InlineData(120)]
    public void A_dressed_map_leaves_nothing_behind(int map)
    {
        world.Enter(5).Settle();
        // Counted on map 5 both before and after, so that what this map itself needs cancels out.
        var before = MapWorld.Count();
        world.Enter(map).Settle().Map!.ApplyEnvironment(Camera.Main);
        // The one eave of map 17 is the single anchor written to Eaves.
        Assert.Equal(map == 17 ? 1 : 0, Shader.Globals.GetNumber("_EaveCount"));
        world.Enter(5).Settle();
        Assert.Equal(before, MapWorld.Count());
        Assert.Equal(0, Shader.Globals.GetNumber("_EaveCount"));
        Assert.Null(Shader.Globals.GetTexture("_RererHouseLights"));
    }

    [Theory]
    [InlineData(48, 3, 0, 3)]
    [InlineData(48, 18, 0, 21)]
    [InlineData(48, 2.99f, 0, 0)]
    [InlineData(47.9f, 3, 0, 0)]
    [InlineData(48, 6, 0.6f, 0)]
    public void Only_level_eaves_of_fair_length_near_the_plaza_get_bulbs(float x, float length, float rise, int bulbs)
    {
        var eave = new { a = new { x, y = 6, z = 60 }, b = new { x, y = 6 + rise, z = 60 + length } };
        Package("Winter17", JsonSerializer.Serialize(new { edges = new[] { eave } }));
        world.Enter(17).Settle();
        // A bulb has four vertices. The limits themselves still count: x 48 and length 3 get
        // bulbs, 47.9 and 2.99 do not.
        Assert.Equal(bulbs * 4, VerticesOf("Rerer six-colour bulbs"));
    }

    [Fact]
    public void Footprints_alternate_lie_on_the_ground_and_make_room_for_the_newest()
    {
        var scene = world.Enter(17, new Vector3(4000, 0, 9000)).Settle();
        var tracks = scene.Map!.Node.Find("Rerer snow tracks")!;
        var prints = tracks.Get<MeshRenderer>()!.Mesh!;
        // Half a metre is too short for a print, and the jump of 5 metres neither leaves one nor
        // counts as walking.
        StepTo(40.5f);
        StepTo(45.5f);      // a jump
        StepTo(46);
        Assert.Equal(0, prints.IndexCount(0));
        // The first step adds 0.2 to the 0.5 walked since the jump, the others are 0.7 each, which
        // makes 49 prints.
        for (var step = 0; step < 49; step++) StepTo(46.2f + step * 0.7f);

        // There is room for 48 prints of six indices. The 49th, at 46.2 + 48 * 0.7 = 79.8, takes
        // over the first four vertices, so the next four hold the second print, at 46.9. Left and
        // right lie 0.12 to either side of z 90.
        Assert.Equal(48 * 6, prints.IndexCount(0));
        var newest = Bounds.Around(prints.Positions[..4]).Center;
        var oldest = Bounds.Around(prints.Positions[4..8]).Center;
        Assert.Equal(0, Vector2.Distance(new(79.8f, 89.88f), new(newest.X, newest.Z)), 0.01f);
        Assert.Equal(0, Vector2.Distance(new(46.9f, 90.12f), new(oldest.X, oldest.Z)), 0.01f);
        // The grid's heights are in centimetres, the mesh in metres; prints lie 0.025 above the
        // ground.
        Assert.Equal(scene.Grid!.HeightAt(7980, 8988) / 100 + 0.025f, newest.Y, 0.01f);
        Assert.InRange(newest.Y, prints.Bounds.Min.Y, prints.Bounds.Max.Y);

        void StepTo(float x)
        {
            scene.SetHeroPosition(new Vector3(x * 100, 0, 9000), 0);
            MapWorld.Frames(1);
        }
    }

    [Fact]
    public void The_fireworks_follow_the_shared_clock_to_a_fraction_of_a_second()
    {
        // A multiple of 600, so the seconds added below count from the start of a ten-minute span.
        const double FullTenMinutes = 1_800_000_000;
        var sparks = world.Enter(17).Settle().Map!.Node.Find("Rerer plaza fireworks")!.Get<ParticleRenderer>()!;
        // One rocket; a flash, the heads of its rays and the next rocket; the title alone; nothing.
        Assert.Equal([14, 1 + 76 + 14, FireworkTitle.Dots().Length, 0], new[] { 0.1, 1.02, 59.9, 60 }.Select(DotsAt));
        Assert.False(sparks.Enabled);

        int DotsAt(double second)
        {
            RererFireworks.ServerSeconds = () => FullTenMinutes + second;
            MapWorld.Frames(1);
            return sparks.Count;
        }
    }

    [Fact]
    public void House_lights_keep_the_strongest_lantern_while_the_arena_s_pools_add_up()
    {
        // Texel 2 of row 9 gets 0x80, which is 32 * 4, and its neighbour 0x20, which is 8 * 4:
        // neither adds the other's light. The third lantern lies beyond the 512 texels of a row.
        var lights = FestivalLanterns.PaintLightMap([new(2.5f, 32, 9.5f), new(3.5f, 8, 9.5f), new(600, 8, 9)]);
        Assert.Equal(0xFF0080FFu, lights[9 * 512 + 2]);
        Assert.Equal(0xFF0020FFu, lights[9 * 512 + 3]);

        var pools = new LampPools();
        pools.PaintPool(new Vector2(2.5f, 9.5f), ArenaRegion.Neutral);
        pools.PaintPool(new Vector2(2.5f, 9.5f), ArenaRegion.Neutral);
        Assert.Equal(Color.Bytes(255, 138, 36).Packed, pools.Texels[9 * 512 + 2]);
        var lamps = ArenaPlaces.Lamps.ToLookup(ArenaPlaces.RegionOf);
        Assert.Equal([176, 9, 9], Enum.GetValues<ArenaRegion>().Select(region => lamps[region].Count()));
    }

    /// <summary>
    /// A missing node throws here, so 0 means a mesh that exists without vertices.
    /// </summary>
    private static int VerticesOf(string name) => MapWorld.Scene.Map!.Node.Find(name)!.Get<MeshRenderer>()!.Mesh!.VertexCount;

    private static void Package(string name, string text)
    {
        var festival = Directory.CreateDirectory(Path.Combine(AppFolders.PackagedResources, "RererFestival"));
        File.WriteAllText(Path.Combine(festival.FullName, name + ".json"), text);
    }
}
