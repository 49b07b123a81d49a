/*
 * Checks that what stands between camera and hero gives way, and that the rest stays visible.
 * Apart from the test of far obstacles, the tests go through Seen, which photographs the same view
 * with and without a mesh and returns the share of the picture that differs. A share near zero
 * means that the mesh is hidden.
 */
namespace VQ.Game.Tests.World;

public sealed class SightLineTests
{
    [Theory]
    [InlineData(3e5f)]
    [InlineData(1e12f)]
    [InlineData(-1e30f)]
    [InlineData(float.PositiveInfinity)]
    public async Task An_obstacle_very_far_away_is_added_without_delay(float metres)
    {
        var obstacles = new SightObstacles();
        // Adding runs on another thread with a time limit, so a walk over an enormous number of
        // cells fails the test instead of hanging it.
        await Task.Run(() => obstacles.Add(new Vector3(metres, 0, metres), 1, 1, height: 3)).WaitAsync(TimeSpan.FromSeconds(20));
        Assert.Equal(0, obstacles.At(Vector3.Zero));
    }

    [GpuFact]
    public void A_wall_before_the_hero_is_hidden_as_a_whole_and_one_behind_the_hero_is_not()
    {
        // The wall stands at z = 5600, south of the hero at 6000. Looking north, the camera is
        // south of both and the wall is in the way; looking south, it is beyond the hero.
        var wall = TestShapes.Block(500, 450, 60, 0);
        Assert.True(Seen(wall, yaw: 0) < 0.001f, "something of the wall is left");
        Assert.True(Seen(wall, yaw: 180) > 0.03f, "the wall behind the hero is gone too");
    }

    [GpuFact]
    public void A_post_that_reaches_into_the_lens_is_gone_instead_of_being_cut_open() =>
        Assert.True(Seen(TestShapes.Block(16, 700, 16, 0), yaw: 0, x: 6014, z: 5210) < 0.001f, "a stump is left");

    /// <summary>
    /// Wall and floor are one mesh here, so hiding by whole meshes would take the floor away too.
    /// </summary>
    [GpuFact]
    public void The_floor_of_a_building_stays_under_the_hero_when_its_wall_gives_way() =>
        Assert.True(Seen(Joined(TestShapes.Block(500, 450, 60, 0), TestShapes.Block(1200, 35, 1200, 0)), yaw: 0) > 0.03f);

    [GpuFact]
    public void The_ground_covers_nothing_that_stands_before_it()
    {
        var solid = Seen(TestShapes.Block(500, 450, 60, 0), yaw: 180);
        Assert.Equal(solid, Seen(TestShapes.Block(500, 450, 60, 0, MeshFlag.NoZWrite), yaw: 180), solid / 10);
    }

    /// <summary>Shows a mesh near the hero, who stands at (6000, 6000), and without it: the share of the picture that differs.</summary>
    /// <param name="yaw">At 0 the camera looks north, at 180 south.</param>
    private static float Seen(MeshRec mesh, float yaw, float x = 6000, float z = 5600)
    {
        var map = new TestMap();
        map.Geometry.Meshes = [mesh];
        map.Geometry.Instances = [TestMap.Instance(0, x, z)];
        var bare = new TestMap();
        bare.Geometry.Instances = [];
        using var world = new MapWorld(window: true).Add(5, map).Add(55, bare);
        var pictures = new[] { 5, 55 }.Select(number =>
        {
            var scene = world.Enter(number, new Vector3(6000, 0, 6000)).Settle();
            scene.Cam!.AngleY = yaw;
            // 40 frames of 20 ms give the turned camera and the hiding 0.8 seconds to come to
            // rest.
            MapWorld.Frames(40);
            return world.Shoot($"{mesh.Name}_{mesh.Flags}_{number}_{yaw}_{x}");
        }).ToArray();
        // One pixel in 16 is compared, so each difference counts for 16. At 960 x 540, 324 changed
        // samples give 324 * 16 / 518,400 = 0.01.
        var changed = 0;
        for (var column = 0; column < pictures[0].Width; column += 4)
            for (var row = 0; row < pictures[0].Height; row += 4)
                if (MathF.Abs(pictures[0][column, row].G - pictures[1][column, row].G) > 0.03f) changed++;
        return changed * 16f / (pictures[0].Width * pictures[0].Height);
    }

    /// <summary>
    /// The second mesh's vertices follow the first's, so its indices move up by the first's vertex
    /// count.
    /// </summary>
    private static MeshRec Joined(MeshRec a, MeshRec b) => new()
    {
        Name = "building",
        VertexCount = a.VertexCount + b.VertexCount,
        IndexCount = a.IndexCount + b.IndexCount,
        BoundsMin = Cm.ToV3(Vector3.Min(Cm.ToVector(a.BoundsMin), Cm.ToVector(b.BoundsMin))),
        BoundsMax = Cm.ToV3(Vector3.Max(Cm.ToVector(a.BoundsMax), Cm.ToVector(b.BoundsMax))),
        Positions = [.. a.Positions, .. b.Positions],
        Normals = [.. a.Normals, .. b.Normals],
        UV = [.. a.UV, .. b.UV],
        Colors = [.. a.Colors, .. b.Colors],
        Indices = [.. a.Indices, .. b.Indices.Select(i => i + a.VertexCount)],
        Subs = [new SubMeshRec(0, 0, a.IndexCount + b.IndexCount)],
    };
}
