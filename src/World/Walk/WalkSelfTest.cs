/*
 * Draws pairs of cells that a flood fill has shown to be connected, searches a path between them
 * and checks its legs against the grid. After that it tries a goal outside a flooded region and,
 * where there is ground, samples heights and casts rays. The static Run builds one instance, runs
 * the checks in this order and returns the result, to which they add counts and failures. The
 * checks share the flood marks, the random numbers and the budget of draws, so what one of them
 * draws depends on the seed and on the draws before it.
 */
using System.Diagnostics;

namespace VQ.World;

/// <summary>Checks a map's walk grid with random paths, an unreachable goal, heights and ray casts. For debugging a map.</summary>
public sealed class WalkSelfTest
{
    /// <summary>
    /// CheckWays passes over smaller regions, such as a closed yard of 30 cells.
    /// </summary>
    private const int SmallestRegion = 50;
    /// <summary>
    /// Holds for the whole run, not for one draw, so a map with hardly a free cell can't keep the
    /// test busy without end.
    /// </summary>
    private const int MostDraws = 20_000_000;
    private const int UnreachableCap = 50000;

    private readonly WalkGrid grid;
    private readonly Random random;
    private readonly int sliceSize;
    private readonly Result result = new();
    private readonly int[] reached;             // the number of the last flood that came here
    private readonly List<int> region = [];     // cells of that flood
    /// <summary>
    /// Raised by each flood, which makes the marks of earlier floods stale without clearing the
    /// array. The first flood is number 1, so the zeros of a new array mean "not reached".
    /// </summary>
    private int floods;
    private int draws;

    private WalkSelfTest(WalkGrid grid, int seed, int sliceSize)
    {
        this.grid = grid;
        this.sliceSize = sliceSize;
        random = new Random(seed);
        reached = new int[grid.Width * grid.Height];
    }

    /// <param name="pairs">Number of random paths to search.</param>
    /// <param name="sliceSize">Cells that one slice of a search may expand.</param>
    public static Result Run(WalkGrid grid, int pairs, int seed, int sliceSize)
    {
        var test = new WalkSelfTest(grid, seed, sliceSize);
        test.Run(pairs);
        return test.result;
    }

    private void Run(int pairs)
    {
        var start = Stopwatch.GetTimestamp();
        int all = grid.Width * grid.Height, walkable = 0;
        for (var cell = 0; cell < all; cell++)
            if (IsFree(cell)) walkable++;
        result.Say($"grid {grid.Width}x{grid.Height} walkable {walkable} blocked {all - walkable}");
        // A path needs two different cells. The run ends here, without the summary line and the
        // total time.
        if (walkable < 2)
        {
            result.Fail("no walkable cells");
            return;
        }
        CheckWays(pairs);
        // With no blocked cell a flood covers the whole grid, and no goal could be out of reach.
        if (walkable < all) CheckUnreachable(walkable);
        if (grid.HasTerrain || grid.FixHeightEnabled) CheckGround();

        var r = result;
        r.TotalMs = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        r.Say($"pairs {r.Pairs} found {r.Found} (direct {r.Direct}, A* {r.Searched}) max nodes {r.MaxExpanded} "
            + $"max slices {r.MaxSlices} max nodes/slice {r.MaxSliceExpanded}/{sliceSize} max slice {r.MaxSliceMs:0.00} ms, "
            + $"max waypoints {r.MaxWaypoints}, total {r.TotalMs:0} ms");
    }

    private void CheckWays(int pairs)
    {
        // A try may end without a pair, in a small region or with a goal too near. Hence 200 tries
        // for each pair: with 10 pairs the loop gives up after 2000.
        for (var tries = 0; result.Pairs < pairs && tries < pairs * 200; tries++)
        {
            var start = DrawFree();
            if (start < 0) break;
            Flood(start);
            if (region.Count < SmallestRegion) continue;
            var goal = start;
            // Taking the farthest of eight draws makes long paths likelier than a single draw
            // would.
            for (var i = 0; i < 8; i++)
            {
                var cell = region[random.Next(region.Count)];
                if (Distance(start, cell) > Distance(start, goal)) goal = cell;
            }
            // All eight draws may have hit the start or a cell next to it, which leaves nothing to
            // search.
            if (Distance(start, goal) < 2) continue;
            // Counted before the check, because the label of the pair uses this number; the first
            // one is 1.
            result.Pairs++;
            CheckWay(start, goal);
        }
        if (result.Pairs < pairs) result.Fail($"only {result.Pairs} connected pairs could be drawn");
    }

    private void CheckWay(int start, int goal)
    {
        var label = $"pair {result.Pairs} ({start % grid.Width},{start / grid.Width})->({goal % grid.Width},{goal / grid.Width})";
        // The limit is the number of cells in the grid, and no partial path is accepted. The flood
        // has reached the goal from this start, so any status but Found is a failure.
        var search = Begin(start, goal, grid.Width * grid.Height, false);
        while (!search.Done)
        {
            var slice = Stopwatch.GetTimestamp();
            search.Step(sliceSize);
            result.MaxSliceMs = Math.Max(result.MaxSliceMs, Stopwatch.GetElapsedTime(slice).TotalMilliseconds);
        }
        if (search.Status != PathStatus.Found)
        {
            result.Fail($"{label} status {search.Status} expanded {search.Expanded}");
            return;
        }
        result.Found++;
        if (search.Direct) result.Direct++;
        else result.Searched++;
        result.MaxExpanded = Math.Max(result.MaxExpanded, search.Expanded);
        result.MaxSlices = Math.Max(result.MaxSlices, search.Slices);
        result.MaxSliceExpanded = Math.Max(result.MaxSliceExpanded, search.MaxSliceExpanded);
        result.MaxWaypoints = Math.Max(result.MaxWaypoints, search.Waypoints.Length);
        if (search.MaxSliceExpanded > sliceSize) result.Fail($"{label} slice closed {search.MaxSliceExpanded} nodes > {sliceSize}");
        if (search.Waypoints.Length == 0) result.Fail($"{label} no waypoints");
        else CheckLegs(label, search.Waypoints, start, goal);
    }

    private void CheckLegs(string label, V3[] waypoints, int start, int goal)
    {
        // Begins in the start cell and moves on to each waypoint's cell, so every leg is tested
        // from where the last one ended. After the loop it holds the end of the path, which must
        // be the goal.
        int x = start % grid.Width, z = start / grid.Width;
        for (var k = 0; k < waypoints.Length; k++)
        {
            var point = waypoints[k];
            int nextX = grid.CellX(point.x), nextZ = grid.CellZ(point.z);
            if (grid.IsBlockedCell(nextX, nextZ)) result.Fail($"{label} waypoint {k} is blocked");
            if (!grid.LineClear(x, z, nextX, nextZ)) result.Fail($"{label} leg {k} crosses a blocked cell");
            if (MathF.Abs(point.y - grid.HeightAt(point.x, point.z)) > 0.01f) result.Fail($"{label} waypoint {k} is not on the terrain");
            (x, z) = (nextX, nextZ);
        }
        if (x + z * grid.Width != goal) result.Fail($"{label} path does not end at the goal");
    }

    private void CheckUnreachable(int walkable)
    {
        for (var i = 0; i < 20; i++)
        {
            var start = DrawFree();
            if (start < 0) break;
            Flood(start);
            // The flood holds all the free cells, so there is a single region and another start
            // would show the same.
            if (region.Count == walkable) break;
            for (var k = 0; k < 4000; k++)
            {
                var goal = random.Next(reached.Length);
                // Wanted is a free cell without the mark of the latest flood: straight steps from
                // the start don't lead there.
                if (!IsFree(goal) || reached[goal] == floods) continue;
                // A partial path is allowed here, but it must not be reported as Found, and the
                // search must keep to its cap while it looks for a goal it can't reach.
                var search = Begin(start, goal, UnreachableCap, true);
                while (!search.Step(sliceSize)) { }
                var place = $"({goal % grid.Width},{goal / grid.Width})";
                if (search.Status == PathStatus.Found) result.Fail($"unreachable goal {place} reported as found");
                if (search.Expanded > UnreachableCap)
                    result.Fail($"unreachable goal closed {search.Expanded} nodes > cap {UnreachableCap}");
                result.Say($"unreachable goal: status {search.Status}, closed {search.Expanded} nodes (cap {UnreachableCap})");
                return;
            }
        }
        result.Say("unreachable goal: none found (single region)");
    }

    private void CheckGround()
    {
        for (var i = 0; i < 50; i++)
        {
            float x = Between(grid.MinX, grid.MaxX), z = Between(grid.MinZ, grid.MaxZ);
            var height = grid.HeightAt(x, z);
            // Half a centimetre of tolerance on both sides, against rounding.
            if (height < grid.MinHeight - 0.5f || height > grid.MaxHeight + 0.5f) result.Fail($"HeightAt out of range at {x},{z}");

            // The ray starts 1000 cm above the highest ground and drifts 0.3 cm along x and 0.2 cm
            // along z for each cm it falls. Near an edge it may pass the end of the terrain, so a
            // miss there is no failure. From 5000 cm inside, it can fall over 16,000 cm before it
            // gets to the edge.
            if (grid.RaycastTerrain(new V3(x, grid.MaxHeight + 1000, z), new V3(0.3f, -1, 0.2f), 100000, out var hit))
            {
                if (MathF.Abs(hit.y - grid.HeightAt(hit.x, hit.z)) > 0.01f) result.Fail("terrain ray hit is not on the surface");
            }
            else if (grid.FixHeightEnabled || IsFarInside(x, z)) result.Fail($"ground ray missed at {x},{z}");
        }
    }

    /// <summary>So far from the edge that the slanted ray can't leave the ground before it meets it.</summary>
    private bool IsFarInside(float x, float z) =>
        x > grid.MinX + 5000 && x < grid.MaxX - 5000 && z > grid.MinZ + 5000 && z < grid.MaxZ - 5000;

    private float Between(float min, float max) => min + random.NextSingle() * (max - min);

    /// <summary>
    /// Turns cell indexes into the middles of the cells, in cm. With a width of 100, cell 305 is
    /// column 5 of row 3.
    /// </summary>
    private PathSearch Begin(int start, int goal, int maxNodes, bool allowPartial) => grid.BeginPath(
        grid.CellCentre(start % grid.Width), grid.CellCentre(start / grid.Width),
        grid.CellCentre(goal % grid.Width), grid.CellCentre(goal / grid.Width), maxNodes, allowPartial);

    private bool IsFree(int cell) => grid.IsWalkableCell(cell % grid.Width, cell / grid.Width);

    /// <summary>
    /// Steps along x plus steps along z, walls ignored. With a width of 100, cells 203 and 507 are
    /// (3, 2) and (7, 5), so 4 + 3 = 7.
    /// </summary>
    private int Distance(int a, int b) => Math.Abs(a % grid.Width - b % grid.Width) + Math.Abs(a / grid.Width - b / grid.Width);

    /// <summary>A random walkable cell; -1 when the draws are used up.</summary>
    private int DrawFree()
    {
        // The count goes on from call to call. Once it is used up, later calls return -1 too, and
        // the callers stop drawing.
        while (draws++ < MostDraws)
        {
            var cell = random.Next(reached.Length);
            if (IsFree(cell)) return cell;
        }
        return -1;
    }

    /// <summary>Collects every cell that can be reached in straight steps.</summary>
    private void Flood(int start)
    {
        region.Clear();
        region.Add(start);
        reached[start] = ++floods;
        // The list is also the queue: Visit appends to it while the loop walks along, and Count is
        // read anew each time. The loop ends when the last cell has brought no new neighbour.
        for (var i = 0; i < region.Count; i++)
        {
            int x = region[i] % grid.Width, z = region[i] / grid.Width;
            Visit(x + 1, z);
            Visit(x - 1, z);
            Visit(x, z + 1);
            Visit(x, z - 1);
        }
    }

    private void Visit(int x, int z)
    {
        var cell = x + z * grid.Width;
        // The grid must be asked first. It reports cells outside as blocked, which keeps an index
        // such as -1 from being looked up in the marks. Inside a row, x = -1 would even give the
        // last cell of the row before.
        if (grid.IsBlockedCell(x, z) || reached[cell] == floods) return;
        reached[cell] = floods;
        region.Add(cell);
    }

    public sealed class Result
    {
        /// <summary>True until a check fails.</summary>
        public bool Ok { get; private set; } = true;

        public int Pairs { get; internal set; }
        public int Found { get; internal set; }
        public int Direct { get; internal set; }
        /// <summary>
        /// A path that was found counts either here or under Direct, so the two add up to Found.
        /// </summary>
        public int Searched { get; internal set; }
        public int MaxSliceExpanded { get; internal set; }
        public int MaxExpanded { get; internal set; }
        public int MaxWaypoints { get; internal set; }
        public int MaxSlices { get; internal set; }
        public double MaxSliceMs { get; internal set; }
        public double TotalMs { get; internal set; }
        public string Log { get; private set; } = "";

        /// <summary>
        /// Checks go on after a failure, so one run can log several.
        /// </summary>
        public void Fail(string message)
        {
            Ok = false;
            Say($"FAIL {message}");
        }

        internal void Say(string line) => Log += $"  {line}\n";
    }
}
