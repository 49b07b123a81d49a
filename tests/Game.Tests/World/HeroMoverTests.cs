/*
 * Checks how HeroMover walks an actor along a way and searches for one. The constructor writes the
 * mover's events into heard, so that tests can compare what was told and in which order. Time
 * passes through Step, in seconds, which both moves the actor and carries a running search
 * further; positions are in centimetres. A found way is handed to PathReady and walked once Follow
 * is called with it.
 */
namespace VQ.Game.Tests.World;

public sealed class HeroMoverTests : IDisposable
{
    private readonly Walker actor = new();
    private readonly HeroMover mover = new Node("hero").Add<HeroMover>();
    private readonly List<string> heard = [];

    public HeroMoverTests()
    {
        mover.Actor = actor;
        mover.Grid = new WalkGrid(new TestMap().Walk, new TestMap().Terrain);
        mover.PathReady += way => heard.Add($"ready {way.Length}");
        mover.PathFailed += target => heard.Add($"failed {target.X}");
        mover.LegStarted += (leg, _) => heard.Add($"leg {leg}");
        mover.Arrived += () => heard.Add("arrived");
    }

    public void Dispose() => Scene.Clear();

    [Fact]
    public void One_long_frame_tells_every_leg_that_it_passes()
    {
        actor.PositionCm = new(100, 0, 100);
        mover.Follow([new(100, 0, 100), new(300, 0, 100), new(300, 0, 300), new(900, 0, 300)]);
        Assert.Equal(["leg 0"], heard);
        Assert.Equal("run", actor.Motion);
        // At 400 a second this covers 500: 200 along x, 200 along z and 100 of the last leg. Leg 1
        // begins at once, as the first point is where the hero stands.
        mover.Step(1.25f);
        Assert.Equal(["leg 0", "leg 1", "leg 2", "leg 3"], heard);
        Assert.Equal((400f, 300f), (actor.PositionCm.X, actor.PositionCm.Z));
        Assert.Equal(mover.Grid!.HeightAt(400, 300), actor.PositionCm.Y);
        mover.Step(5);
        Assert.Equal(("arrived", "stand", false), (heard[^1], actor.Motion, mover.IsMoving));
    }

    [Fact]
    public void A_hero_stopped_from_within_a_leg_stays_where_that_leg_began()
    {
        // This runs in the middle of Step, which has time left to reach the end; it must drop the
        // way and not write over the new place.
        mover.LegStarted += (leg, _) => { if (leg == 1) mover.Teleport(new(5000, 0, 5000), float.NaN); };
        actor.PositionCm = new(100, 0, 100);
        mover.Follow([new(200, 0, 100), new(300, 0, 100)]);
        mover.Step(5);
        Assert.Equal(5000, actor.PositionCm.X);
        Assert.DoesNotContain("arrived", heard);
    }

    [Fact]
    public void A_hero_stopped_on_a_waypoint_stands_on_the_ground()
    {
        mover.LegStarted += (leg, _) => { if (leg == 1) mover.Stop(); };
        actor.PositionCm = new(100, 0, 100);
        mover.Follow([new(6000, 0, 6000), new(300, 0, 100)]);
        mover.Step(100);
        // The waypoint's own height is 0, so the height has to come from the grid. The next line
        // makes sure that the ground here is not at 0 anyway.
        Assert.Equal(new Vector3(6000, mover.Grid!.HeightAt(6000, 6000), 6000), actor.PositionCm);
        Assert.NotEqual(0, actor.PositionCm.Y);
    }

    [Theory]
    [InlineData(350, 20, 5, 0.1333f)]       // over 0
    [InlineData(90, 270, 180, 0.3f)]        // a half turn goes up
    [InlineData(90, 90, 90, 0.1f)]
    public void The_hero_turns_the_short_way_round(float from, float to, float halfway, float seconds)
    {
        actor.AngleDeg = from;
        // The target is 10000 away, so the walk outlasts the turn. The turn takes 0.1 seconds plus
        // one for every 900 degrees: 30 / 900 + 0.1 = 0.1333 and 180 / 900 + 0.1 = 0.3.
        mover.Follow([GameAngle.ToDirection(to) * 10000]);
        mover.Step(seconds / 2);
        Assert.Equal(halfway, actor.AngleDeg, 0.1f);
        mover.Step(seconds / 2 + 0.001f);
        Assert.Equal(to, actor.AngleDeg, 0.01f);
    }

    [Fact]
    public void Searches_run_beside_the_walk_and_report_once()
    {
        actor.PositionCm = new(1000, 0, 1000);
        Assert.True(mover.RequestPath(new(1010, 0, 1010)));
        // So near a target is answered within the request itself, without a Step.
        Assert.Equal(["ready 1"], heard);

        heard.Clear();
        mover.PathBudgetMs = 0;         // one slice a frame
        mover.RequestPath(new(1000, 0, 12000));
        Assert.True(mover.IsSearching);
        // The limit of 1000 only keeps a search without an end from hanging the test.
        for (var i = 0; i < 1000 && mover.IsSearching; i++) mover.Step(0.01f);
        Assert.StartsWith("ready", Assert.Single(heard));
        Assert.InRange(mover.LastSearch!.MaxSliceExpanded, 1, 256);

        heard.Clear();
        mover.RequestPath(new(1000, 0, 1000 + 11000));
        mover.CancelPath();
        mover.Step(1);
        Assert.Empty(heard);
    }

    [Fact]
    public void A_search_for_the_same_place_goes_on_and_its_path_begins_where_the_hero_stands_by_then()
    {
        // A long wall from the left, its end far to the right; the search needs many frames.
        const int Wide = 400, High = 60, Wall = 30;
        var data = new WalkData { Width = Wide, Height = High, CellSize = 50, Cells = new byte[Wide * High] };
        // Five free cells at the right end are the only way through.
        for (var x = 0; x < Wide - 5; x++) data.Cells[x + Wall * Wide] = WalkGrid.TFA_COLLISON;
        for (var z = Wall - 6; z < Wall; z++) data.Cells[20 + z * Wide] = WalkGrid.TFA_COLLISON; // a pillar beside the hero
        mover.Grid = new WalkGrid(data, null);
        mover.PathBudgetMs = 0;
        Vector3[]? found = null;
        mover.PathReady += way => found = way;
        Vector3 goal = new(525, 0, 1725);
        actor.PositionCm = new(1075, 0, 1475);
        Assert.True(mover.RequestPath(goal));
        for (var i = 0; found == null; i++)
        {
            Assert.True(i < 1000);
            actor.PositionCm = new(975, 0, 1475); // walks on meanwhile, to the other side of the pillar
            // Asking again in each frame must not begin the search anew, or it would never get
            // past its first slice.
            mover.RequestPath(goal);
            mover.Step(0.01f);
        }
        var at = actor.PositionCm;
        foreach (var point in found)
        {
            // The search began at x 1075 and the hero now stands at 975, with the pillar from 1000
            // to 1050 between them. A way that still began at the old place would fail here on its
            // first stretch.
            Assert.True(mover.Grid.LineClear(at.X, at.Z, point.X, point.Z), $"a wall stands between {at} and {point}");
            at = point;
        }
        Assert.Equal((goal.X, goal.Z), (at.X, at.Z));
    }

    [Theory]
    [InlineData(10)]
    [InlineData(0)]
    public void A_search_that_ends_at_its_limit_goes_on_from_the_end_of_its_way(int bridge)
    {
        // A river whose only bridge is farther away than one search looks. Without it the hero arrives at the near bank.
        const int Wide = 1000, High = 500, River = 250, Cell = 50;
        var data = new WalkData { Width = Wide, Height = High, CellSize = Cell, Cells = new byte[Wide * High] };
        for (var x = 0; x < Wide - bridge; x++) data.Cells[x + River * Wide] = WalkGrid.TFA_COLLISON;
        mover.Grid = new WalkGrid(data, null);
        // Time is ample, so a search ends at its own limit and not for want of milliseconds.
        mover.PathBudgetMs = 10000;
        // One step of a second covers 1000 metres, twice the width of the grid.
        mover.SpeedCm = 100000;
        mover.PathReady += mover.Follow;
        Vector3 goal = new(4025, 0, 13525);
        actor.PositionCm = new(4025, 0, 25);
        mover.RequestPath(goal);
        for (var i = 0; i < 20 && !heard.Contains("arrived"); i++)
        {
            mover.Step(1);
            mover.RestartLeg(); // the player changes the lightfoot on the way
        }
        // Without a bridge the way ends in the middle of the last row before the river: 249.5 * 50
        // = 12475.
        var end = bridge > 0 ? goal.Z : (River - 0.5f) * Cell;
        Assert.Equal((goal.X, end, "arrived"), (actor.PositionCm.X, actor.PositionCm.Z, heard[^1]));
        // With a bridge the way comes in several parts. The loop stops at the first "arrived", so
        // reaching the goal also proves that no part before the last reported an arrival.
        Assert.Equal(bridge > 0, heard.Count(word => word.StartsWith("ready", StringComparison.Ordinal)) > 1);
    }

    /// <summary>
    /// Holds what the mover sets and shows nothing; Motion is the last one played, and "stand"
    /// before that.
    /// </summary>
    private sealed class Walker : IWorldActor
    {
        public Node Root { get; } = new("walker");

        public Vector3 PositionCm { get; set; }

        public float AngleDeg { get; set; }

        public string Motion { get; private set; } = "stand";

        public void PlayMotion(string name) => Motion = name;
    }
}
