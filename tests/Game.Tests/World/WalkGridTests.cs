/*
 * Tests WalkGrid on small hand-made maps whose results can be worked out on paper. Those for
 * cells, lines and ways are drawn as text through Grid, with cells of 50 cm, so cell (2, 0) covers
 * x from 100 to 150 and has its centre at 125, 25. The tests of ground and slope pass height data
 * instead. At the end WalkSelfTest runs random ways over larger maps.
 */
namespace VQ.Game.Tests.World;

public sealed class WalkGridTests
{
    private static readonly V3 down = new(0, -1, 0);

    /// <summary>A grid of cells of 50 cm, as drawn: the first row lies at z = 0, "#" is a wall.</summary>
    private static WalkGrid Grid(params string[] rows) => new(
        new WalkData
        {
            Width = rows[0].Length,
            Height = rows.Length,
            CellSize = 50,
            Cells = [.. rows.SelectMany(row => row).Select(c => (byte)(c == '#' ? 1 : c == '~' ? 2 : 0))],
        }, null);

    [Fact]
    public void Cells_count_who_blocks_them_and_only_attribute_1_is_a_wall()
    {
        var grid = Grid("..~", "...", "...");
        Assert.True(grid.IsWalkableCell(2, 0));
        Assert.Equal(2, grid.Attribute(2, 0));
        Assert.False(grid.IsWalkable(-1, 10));

        // Releasing a cell that nobody blocks must not count below zero. If it did, the two blocks
        // and one release that follow would add up to 0, and the cell would already be free.
        grid.SetDynamicBlock(1, 1, false);
        grid.SetDynamicBlock(1, 1, true);
        grid.SetDynamicBlock(1, 1, true);
        grid.SetDynamicBlock(1, 1, false);
        Assert.True(grid.IsBlockedCell(1, 1));
        grid.SetDynamicBlock(1, 1, false);
        Assert.True(grid.IsWalkableCell(1, 1));
    }

    [Theory]
    [InlineData(0, false, 2, 2)]
    [InlineData(1, true, 1, 2)]     // beside it before a corner; of two sides the one with the smaller z, then x
    public void The_nearest_walkable_cell_is_found_in_rings(int radius, bool found, int x, int z)
    {
        var grid = Grid(".....", ".###.", "..#..", ".....", ".....");
        // Cell (2, 2) is itself a wall, so radius 0 fails and hands the start back. At radius 1
        // the free sides are (1, 2), (3, 2) and (2, 3), and the first of them wins.
        Assert.Equal(found, grid.NearestWalkable(2, 2, radius, out var rx, out var rz));
        Assert.Equal((x, z), (rx, rz));
    }

    [Fact]
    public void No_line_passes_between_two_walls_that_touch_at_a_corner()
    {
        var grid = Grid(".#..", "#...", "....", "...#");
        Assert.False(grid.LineClear(0, 0, 2, 2));
        Assert.False(grid.LineClear(25f, 25, 125, 125));
        Assert.True(grid.LineClear(1, 1, 3, 2));
        Assert.True(grid.LineClear(75f, 75, 175, 125));
        Assert.True(grid.LineClear(10f, 10, 40, 40));
        Assert.False(grid.LineClear(175f, 175, 125, 125));      // out of a wall
    }

    [Fact]
    public void The_ground_is_two_triangles_a_face_and_goes_on_level_beyond_its_edges()
    {
        // The heights are rows along x, so the corner (100, 100) is 40 high. The first face is
        // split from (100, 0) to (0, 100): at (75, 75) the triangle beyond that line gives 40 *
        // (0.75 + 0.75 - 1) = 20.
        var terrain = new TerrainData { VertsX = 3, VertsZ = 2, FaceSize = 100, Heights = [0, 0, 90, 0, 40, 90], MaxHeight = 90 };
        var grid = new WalkGrid(new WalkData { Width = 4, Height = 4, CellSize = 50, Cells = new byte[16] }, terrain);
        Assert.Equal(0, grid.HeightAt(50, 50));             // on the diagonal, which stays low
        Assert.Equal(20, grid.HeightAt(75, 75), 3);
        Assert.Equal(40, grid.HeightAt(100, 100));
        Assert.Equal(90, grid.HeightAt(5000, 40));
        Assert.Equal(0, grid.HeightAt(-70, -70));

        Assert.True(grid.RaycastTerrain(new V3(75, 500, 75), down, 1000, out var hit));
        Assert.Equal(20, hit.y, 1);
        Assert.False(grid.RaycastTerrain(new V3(75, 500, 75), down, 400, out _));
        Assert.False(grid.RaycastTerrain(new V3(199, 5, 99), down, 1000, out _));       // begins below the ground

        var plane = new WalkGrid(new WalkData { Width = 4, Height = 4, CellSize = 50, Cells = new byte[16] }, terrain, true, 30);
        Assert.Equal(30, plane.HeightAt(100, 100));
        // The plane lies exactly 100 below the start, so the end of the range still counts, and
        // the hit is right although the direction has length 5.
        Assert.True(plane.RaycastTerrain(new V3(10, 130, 20), new V3(0, -5, 0), 100, out hit));
        Assert.Equal(new V3(10, 30, 20), hit);
    }

    [Theory]
    [InlineData(30, 0.3f)]
    [InlineData(900, 0.7f)]      // a cliff
    public void Flat_objects_are_tilted_with_the_slope(float rise, float steepness)
    {
        // The ground rises by this much per 100 cm along x: 30 gives the slope 0.3, while 900
        // would give 9 and is held at 0.7. Nothing rises along z, so that axis must stay as it is.
        var terrain = new TerrainData { VertsX = 3, VertsZ = 2, FaceSize = 100, Heights = [0, rise, 2 * rise, 0, rise, 2 * rise] };
        var grid = new WalkGrid(new WalkData { Width = 4, Height = 4, CellSize = 50, Cells = new byte[16] }, terrain);
        var uphill = Vector3.Transform(Vector3.UnitX, grid.TiltAt(100, 50, 40));
        Assert.Equal(steepness, uphill.Y / uphill.X, 3);
        Assert.Equal(Vector3.UnitZ, Vector3.Transform(Vector3.UnitZ, grid.TiltAt(100, 50, 40)));
    }

    [Fact]
    public void Ways_lead_around_walls_in_few_straight_legs()
    {
        var grid = Grid("......", ".####.", "....#.", "......");
        var search = grid.FindPath(125, 125, 125, 25, 1000, allowPartial: false);
        Assert.Equal(PathStatus.Found, search.Status);
        // The wall at (4, 2) closes the east side, so the way goes west, round by column 0. The
        // start is no waypoint; only the corners and the goal are.
        Assert.Equal([new(25, 0, 125), new(25, 0, 25), new(125, 0, 25)], search.Waypoints);

        var direct = grid.FindPath(10, 10, 45, 45, 1000, allowPartial: false);
        Assert.True(direct.Direct);
        // Start and goal share cell (0, 0), so the way is direct, and it ends at the cell's centre
        // rather than at 45, 45.
        Assert.Equal([new V3(25, 0, 25)], direct.Waypoints);
    }

    [Fact]
    public void A_goal_that_cannot_be_reached_leads_near_it_or_nowhere()
    {
        var room = Grid("..........", "...#####..", "...#...#..", "...#...#..", "...#####..");
        var near = room.FindPath(25, 25, 275, 125, 1000, allowPartial: true);
        Assert.Equal((PathStatus.Partial, false), (near.Status, near.GoalMoved));
        Assert.Equal(PathStatus.NotFound, room.FindPath(25, 25, 275, 125, 1000, allowPartial: false).Status);
        Assert.Equal(PathStatus.NotFound, room.FindPath(-25, 25, 275, 125, 1000, allowPartial: true).Status);

        // Cell (3, 1) is a wall, so the goal moves to a free cell outside the room, which can be
        // reached.
        var inWall = room.FindPath(25, 25, 175, 75, 1000, allowPartial: false);
        Assert.Equal((PathStatus.Found, true), (inWall.Status, inWall.GoalMoved));

        var capped = room.FindPath(25, 225, 475, 225, 0, allowPartial: true);
        Assert.Equal((PathStatus.NotFound, true, 1), (capped.Status, capped.Capped, capped.Expanded));
    }

    [Fact]
    public void Someone_deep_in_a_wall_leaves_it_at_its_nearest_side()
    {
        var grid = Grid("......#", "#####.#", "#####.#", "#####.#", "......#");
        // Cells (2, 0) and (2, 4) are equally near to the start in (2, 2). The smaller z wins,
        // although the goal lies on the other side, so the way has to go round by column 5.
        var search = grid.FindPath(110, 130, 25, 225, 1000, allowPartial: false);
        Assert.Equal((PathStatus.Found, new V3(125, 0, 25)), (search.Status, search.Waypoints[0]));
        Assert.Equal(new V3(25, 0, 225), search.Waypoints[^1]);
    }

    [Theory]
    [InlineData(125, 425, 0, -1, 125, 175)]     // straight ahead, up to the wall
    [InlineData(125, 175, 0, -1, 0, 0)]         // at the wall
    [InlineData(125, 175, 0.6f, -0.8f, 475, 175)]   // aslant: along it
    [InlineData(425, 175, -0.95f, -0.3f, 25, 175)]
    public void A_step_ends_at_a_wall_or_slides_along_it(float x, float z, float toX, float toZ, float goalX, float goalZ)
    {
        const string Free = "..........";
        var grid = Grid(Free, Free, "##########", Free, Free, Free, Free, Free, Free);
        // Row 2 is the wall, so row 3 with its centre at z = 175 is the last free one before it.
        // An expected goal of 0, 0 stands for no step.
        var goes = grid.StepToward(new(x, 0, z), Vector3.Normalize(new(toX, 0, toZ)), 700, 160, out var goal);
        Assert.Equal(goalX > 0, goes);
        if (goes) Assert.Equal((goalX, goalZ), (goal.X, goal.Z));
    }

    [Fact]
    public void A_newer_search_cancels_the_older_one()
    {
        var grid = Grid(".....", "####.", ".....");
        var first = grid.BeginPath(25, 25, 25, 125, 1000, true);
        // The wall forces a real search, which one step can't finish, so it is still open when the
        // second one begins on the same grid.
        Assert.False(first.Step(1));
        var second = grid.FindPath(25, 125, 25, 25, 1000, true);
        Assert.True(first.Step(1000));
        Assert.Equal((PathStatus.Cancelled, PathStatus.Found), (first.Status, second.Status));
        Assert.Empty(first.Waypoints);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Random_ways_over_the_test_map_and_over_a_maze_hold_every_rule(int seed)
    {
        var map = new TestMap();
        map.Terrain.MinHeight = map.Terrain.Heights.Min();
        map.Terrain.MaxHeight = map.Terrain.Heights.Max();
        var result = WalkSelfTest.Run(new WalkGrid(map.Walk, map.Terrain), 30, seed, 256);
        Assert.True(result.Ok, result.Log);
        Assert.Contains("unreachable goal: status Partial", result.Log);

        var random = new Random(seed);
        var rubble = new WalkData
        {
            Width = 120,
            Height = 90,
            CellSize = 50,
            Cells = [.. Enumerable.Range(0, 120 * 90).Select(_ => (byte)(random.Next(3) == 0 ? 1 : 0))],
        };
        result = WalkSelfTest.Run(new WalkGrid(rubble, null), 60, seed, 64);
        Assert.True(result.Ok && result.Searched > 0, result.Log);
    }
}
