/*
 * Runs WorldScene on whole maps through MapWorld, which is given TestMap content, enters a map and
 * steps frames until the load has settled. The cases cover drawing, loading and leaving, broken or
 * missing content, the place where the hero appears, and moving by mouse and touch. MapWorld.Scene
 * and the input are static and so shared between tests, and each test holds its world in a using.
 * Positions of the hero are in centimetres, while points handed to the camera are in metres.
 */
using System.Text;
using VQ.Game.Tests.Actors;
using VQ.LocalServer;

namespace VQ.Game.Tests.World;

public sealed class WorldSceneTests
{
    private static readonly Color wall = Color.Bytes(222, 200, 160), ink = Color.Bytes(110, 40, 30);

    [GpuFact]
    public void A_map_is_drawn_the_right_way_round_with_the_hero_on_the_ground()
    {
        using var world = new MapWorld(window: true).Add(5, new TestMap());
        var scene = world.Enter(5, new Vector3(6000, 0, 6900)).Settle();
        Assert.Null(scene.Error);
        Assert.Equal(scene.Grid!.HeightAt(6000, 6900), scene.HeroPositionCm.Y);
        Assert.Equal((4, 4), (scene.Map!.TerrainChunks, scene.Map.TerrainChunksOnTiles));

        // The block stands before the hero, and bears a letter that shows every way of turning it.
        var picture = world.Shoot();
        // Turns a place on the block's front, given as fractions of its width and height, into a
        // pixel. The block is 4 m wide from x = 58 and 3 m high from the ground; Hill answers in
        // cm, hence the division by 100.
        Vector3 Side(float x, float y) => scene.Cam!.Cam!.ToScreen(new Vector3(58 + x * 4, TestMap.Hill(6000, 7500) / 100 + y * 3, 73));
        Color At(Vector3 p) => picture[(int)p.X, (int)p.Y];
        Near(ink, At(Side(0.35f, 0.5f)));       // the stem
        Near(ink, At(Side(0.65f, 0.77f)));      // the upper arm
        // Seen upside down, the inked arm at 0.77 would fall near this bare place at 0.3.
        Near(wall, At(Side(0.65f, 0.3f)));
        Near(wall, At(Side(0.15f, 0.5f)));
    }

    [Fact]
    public void Entering_and_leaving_again_and_again_leaves_nothing_behind()
    {
        using var world = new MapWorld().Add(5, new TestMap()).Add(6, new TestMap(), baked: true);
        var counts = new List<(int, int, int, int, int)>();
        for (var i = 0; i < 6; i++)
        {
            // Maps 5 and 6 take turns, and the second comes with baked tiles, so both ways of
            // loading have to clean up.
            world.Enter(5 + i % 2).Settle();
            MapWorld.Scene.Leave();
            MapWorld.Frames(1);
            counts.Add(MapWorld.Count());
        }
        // Each round must end with the same counts; a leftover of even one object a round would
        // make them differ.
        Assert.Single(counts.Distinct());
    }

    // Wherever a load is stopped, by leaving or by another map, nothing of it may stay.
    [Fact]
    public void A_load_that_is_stopped_half_way_takes_everything_with_it()
    {
        using var world = new MapWorld().Add(5, new TestMap());
        world.Enter(5).Settle();
        MapWorld.Scene.Leave();
        MapWorld.Frames(1);
        // Counted after one complete visit, so what a first load leaves for good isn't taken for a
        // leftover of a stopped one.
        var empty = MapWorld.Count();
        var stages = new HashSet<string>();
        HashSet<string> wanted = ["download", "geometry.bin", "terrain", "ready"];
        // How far a load gets in a frame depends on the machine, so one pass may step over a stage.
        for (int frames = 0, passes = 0; !stages.IsSupersetOf(wanted) && passes < 10; frames++)
        {
            // Until a load gets to its end, each round lets it run one frame longer than the last
            // before cutting it off.
            WorldScene.Enter(5, default);
            for (var i = 0; i < frames; i++)
            {
                MapWorld.Frames(1);
                Thread.Sleep(1);
            }
            stages.Add(MapWorld.Scene.ProgressText);
            if (MapWorld.Scene.ProgressText == "ready")
            {
                // The loop adds 1, so the next pass begins with 0 frames again. After ten passes
                // the loop gives up, and a stage still missing fails the check below.
                frames = -1;
                passes++;
            }
            MapWorld.Scene.Leave();
            MapWorld.Frames(1);
            Assert.Equal(empty, MapWorld.Count());
            Assert.Null(MapWorld.Scene.Node.Find("Map5"));
        }
        Assert.Superset(wanted, stages);

        WorldScene.Enter(5, default);
        MapWorld.Frames(12);
        // This entry can come while the first load still runs. That one must then give way, as
        // just one Map5 may remain.
        WorldScene.Enter(5, default);
        Assert.Null(world.Settle().Error);
        Assert.Single(MapWorld.Scene.Node.Children, node => node.Name == "Map5");
    }

    [Theory]
    [InlineData("map.json", null, "map 5: map.json not found (an export without map.json is an aborted export)")]
    [InlineData("map.json", "[", "map.json FormatException: JSON: unexpected end")]
    [InlineData("textures.json", "{}", "textures.json MapFormatException: textures.json: bad format tag")]
    [InlineData("walk.bin", null, "walk.bin not found")]
    [InlineData("walk.bin", "VQWK", "MapFormatException: walk.bin: read of 4 bytes at 4 runs past the end (4)")]
    [InlineData("geometry.bin", "nonsense", "MapFormatException: geometry.bin: bad magic, expected VQSG")]
    [LogsErrors("map load failed")]
    public void A_damaged_map_is_refused_with_the_file_and_the_fault(string file, string? content, string why)
    {
        using var world = new MapWorld().Add(5, new TestMap(), change: map =>
        {
            // No content means the file is taken out of the map, otherwise its bytes are replaced.
            // The four bytes VQWK get past the check of the magic, so the fault is only found by
            // the next read, at offset 4.
            if (content == null) map.Own.Remove(file);
            else map.Own[file] = Encoding.UTF8.GetBytes(content);
        }).Add(6, new TestMap());
        var scene = world.Enter(5).Settle();
        Assert.Equal((why, "FAILED: " + why, false), (scene.Error, scene.ProgressText, scene.Loaded));
        Assert.Equal(0, Content.MountedPacks);
        Assert.Null(scene.Node.Find("Map5"));

        WorldScene.Enter(6, default);
        Assert.Null(world.Settle().Error);
    }

    [Fact]
    [LogsErrors("map load failed")]
    public void A_map_and_its_monsters_that_were_damaged_in_the_cache_are_fetched_again()
    {
        using var world = new MapWorld().Add(5, new TestMap())
            .Add("chars/mon/index.json", """{"wolf": {"kind": 7, "name": "wolf"}}"""u8.ToArray()).Publish();
        using var server = new ContentServer(world.Folder);
        var cache = Path.Combine(world.Folder, "cache");
        // The first start fills the cache, each Damage spoils one file in it, and the second start
        // has to notice both and fetch them again.
        Start();
        Damage("VQWK"u8);
        Damage("""{"wolf"""u8);
        Start();

        void Start()
        {
            StartOptions.Arguments = ["-vqcontent", server.Address, "-vqcache", cache];
            Content.OnLoad();
            WorldScene.Enter(5, default);
            Assert.Null(world.Settle().Error);
            KindInfo? wolf = null;
            // Forgets the kinds read before, so that the second start has to read the index again.
            ActorKinds.Reset();
            using var read = new CoStepper(ActorKinds.Get(monster: true, 7, info => wolf = info));
            while (read.Step()) MapWorld.Frames(1);
            Assert.Equal("wolf", wolf!.Name);
        }

        void Damage(ReadOnlySpan<byte> beginning)
        {
            foreach (var shelf in Directory.GetDirectories(cache))
            {
                foreach (var file in Directory.GetFiles(shelf))
                {
                    var bytes = File.ReadAllBytes(file);
                    if (bytes.AsSpan().IndexOf(beginning) is not (>= 0 and var at)) continue;
                    // Flips one bit and keeps the length, so V becomes W and the file's size
                    // doesn't give the damage away.
                    bytes[at] ^= 1;
                    File.WriteAllBytes(file, bytes);
                    return;
                }
            }
            // Without this the test would pass although the cache was never touched.
            Assert.Fail("nothing was damaged");
        }
    }

    [Fact]
    [LogsErrors("map load failed")]
    public void A_map_that_is_not_there_is_refused()
    {
        using var world = new MapWorld().Add(5, new TestMap());
        Assert.StartsWith("content: maps/9/map.pack", world.Enter(9).Settle().Error);
    }

    [Fact]
    public void Ready_made_tiles_show_at_once_and_a_damaged_set_gives_way_to_single_ones()
    {
        // Map 6 gets a list with one layer for a tile set of three. Its tiles must then be
        // uploaded singly, and a warning tells why.
        using var world = new MapWorld().Add(5, new TestMap(), baked: true)
            .Add(6, new TestMap(), baked: true, change: map => map.Add("dxt", "tiles.json", """{"layers": ["white"]}"""u8.ToArray()));
        var map = world.Enter(5).Settle().Map!;
        Assert.Equal(("texture array, baked DXT1", 4, 64), (map.TileMode, map.TerrainChunksOnTiles, map.TileLayerSize));
        Assert.DoesNotContain(map.Textures.FailedFiles, file => file.Contains("terrain_color"));

        WorldScene.Enter(6, default);
        map = world.Settle().Map!;
        Assert.Equal(("texture array, CPU upload", 4), (map.TileMode, map.TerrainChunksOnTiles));
        Assert.Contains(world.Warnings, text => text.Contains("tiles.json lists 1 layers, tiles.vtex has 3 - falling back"));
    }

    [Fact]
    public void The_hero_appears_where_a_portal_leads_else_in_the_middle_and_never_in_a_wall()
    {
        // Both maps have the same content, so only the number decides: a portal leads to 9 and
        // none to 5.
        using var world = new MapWorld().Add(9, new TestMap()).Add(5, new TestMap());
        Assert.Equal(new Vector2(4000, 5000), Ground(world.Enter(9).Settle()));
        Assert.Equal(180, MapWorld.Scene.HeroAngleDeg);

        // The middle of the map lies in the long wall.
        var middle = Ground(world.Enter(5).Settle());
        Assert.Equal(new Vector2(6425, 6375), middle);
        Assert.True(MapWorld.Scene.Grid!.IsWalkable(middle.X, middle.Y));
        static Vector2 Ground(WorldScene scene) => new(scene.HeroPositionCm.X, scene.HeroPositionCm.Z);
    }

    [GpuFact]
    public void Indoors_everybody_stands_at_one_height_and_the_sky_lies_behind_everything()
    {
        var hall = new TestMap
        {
            Info = """
                {
                  "terrain": null, "bounds": {"min": [0, 0, 0], "max": [8000, 0, 6000]},
                  "environment": {"fixHeight": 120, "sight": 6000, "sky": {"enabled": true, "offset": [0, -2000, 0]}}
                }
                """,
        };
        hall.Geometry.Materials[2] = new MaterialRec { Name = "sky", Alpha = 1 };
        using var world = new MapWorld(window: true).Add(5, hall, change: map => map.Own.Remove("terrain.bin"));
        var scene = world.Enter(5).Settle();
        Assert.Null(scene.Error);
        Assert.Equal(("no height field", 1), (scene.Map!.TileMode, scene.Map.SkyParts));
        // The middle of the bounds, at the fixed height instead of one taken from the ground.
        Assert.Equal(new Vector3(4000, 120, 3000), scene.HeroPositionCm);

        // The sky is 200 m away, the camera sees 60 m.
        scene.Cam!.AngleX = -10;
        var picture = world.Shoot();
        Near(Color.White, picture[20, 500]);
        // Shows that the picture isn't white all over.
        Assert.NotEqual(picture[20, 500], picture[480, 300]);
    }

    [Fact]
    public void A_click_sends_the_hero_there_and_a_held_button_leads_the_hero_on()
    {
        using var world = new MapWorld().Add(5, new TestMap());
        var scene = world.Enter(5, new Vector3(6000, 0, 5000)).Settle();
        var asked = new List<Vector3[]>();
        scene.OnMoveRequested += asked.Add;
        var arrived = 0;
        scene.OnHeroArrived += () => arrived++;

        var aim = new Vector2(Screen.Width * 0.6f, Screen.Height * 0.55f);
        Assert.True(scene.ScreenToTerrain(aim, out var hit));
        Input.FeedMouse(aim);
        Input.FeedButton(0, true);
        MapWorld.Frames(1);
        // The way ends at the centre of the cell that was hit, not at the very point under the
        // mouse.
        Assert.Equal(Cm.ToVector(scene.Grid!.SnapToCell(hit.X, hit.Z)), Assert.Single(asked)[^1]);
        Assert.True(scene.Mover!.IsMoving);
        MapWorld.Frames(35);        // 0.7 s
        // The press asked once and the held button twice more in 35 frames of 0.02 s.
        Assert.Equal(3, asked.Count);
        Input.FeedButton(0, false);
        // Five frames at this speed cover 100 m, so the hero gets there, and the three requests
        // count as one arrival.
        scene.SetHeroSpeed(100000);
        MapWorld.Frames(5);
        Assert.Equal((1, false), (arrived, scene.Mover.IsMoving));
        Assert.False(scene.Node.Find("Move Marker")!.Active);

        Input.FeedButton(0, true);      // down and up within one frame
        Input.FeedButton(0, false);
        MapWorld.Frames(1);
        Assert.Equal(4, asked.Count);

        Input.FeedMouse(new Vector2(-5, 100));
        Input.FeedButton(0, true);
        MapWorld.Frames(1);
        Assert.Equal(4, asked.Count);
    }

    // Without its texture the model would lie there as a white sheet.
    [Fact]
    public void The_ring_marks_the_goal_until_the_model_in_its_place_has_its_textures()
    {
        using var world = new MapWorld().Add(5, new TestMap()).Add("chars/skillfx/movepoint.vqcm", Puppet.File().Write());
        var scene = world.Enter(5, new Vector3(6000, 0, 5000)).Settle();
        scene.ShowMarker(new Vector3(6000, 0, 5200));
        var ring = scene.Node.Find("Move Marker")!.Get<MeshRenderer>()!;
        // Checks throughout the wait that the model stays hidden while textures are missing, and
        // that the ring gives way only once the model is loaded. As long as there is no
        // ActorModel, null passes the first check.
        world.Until(() =>
        {
            var model = VQ.Engine.Scene.All<ActorModel>().SingleOrDefault();
            Assert.True(model is not { Visible: true, TexturesPending: > 0 });
            Assert.Equal(scene.MarkerModelLoaded, !ring.Enabled);
            return scene.MarkerModelLoaded;
        });
        Assert.True(VQ.Engine.Scene.All<ActorModel>().Single().Visible);

        // The model stays at the last destination.
        scene.MoveHeroAlong([scene.HeroPositionCm]);
        world.Until(() => !scene.Mover!.IsMoving);
        // The plain ring vanishes on arrival, but the model stays until the map is left.
        Assert.True(ring.Node.Active);
        scene.Leave();
        Assert.False(ring.Node.Active);
    }

    [Fact]
    public void Only_a_short_still_touch_of_one_finger_is_a_tap()
    {
        using var world = new MapWorld().Add(5, new TestMap());
        var scene = world.Enter(5, new Vector3(6000, 0, 5000)).Settle();
        var asked = 0;
        scene.OnMoveRequested += _ => asked++;
        var at = new Vector2(700, 300);
        // Lifts the finger at the given place without a move in between. The second finger ends
        // before the first does, and still the touch may not count as a tap.
        void Touch(Vector2 to, bool second = false)
        {
            Input.FeedTouch(1, TouchPhase.Began, at);
            MapWorld.Frames(1);
            if (second) Input.FeedTouch(2, TouchPhase.Began, new Vector2(100, 100));
            MapWorld.Frames(1);
            if (second) Input.FeedTouch(2, TouchPhase.Ended, new Vector2(100, 100));
            Input.FeedTouch(1, TouchPhase.Ended, to);
            MapWorld.Frames(2);
        }
        Touch(at + new Vector2(60, 0));
        Touch(at, second: true);
        Assert.Equal(0, asked);
        Touch(at + new Vector2(3, 0));
        Assert.Equal(1, asked);
    }

    /// <summary>
    /// The allowance leaves room for light and filtering. The two colours of the block lie about
    /// 0.9 apart, so one can't pass for the other.
    /// </summary>
    private static void Near(Color expected, Color actual) =>
        Assert.True(Vector4.Distance(expected.ToVector(), actual.ToVector()) < 0.12f, $"expected {expected}, the picture has {actual}");
}
