namespace VQ.World;

// A* over eight directions. One search at a time: all use the same marks, and a newer one cancels the older.
public sealed partial class WalkGrid
{
    public const int DefaultMaxNodes = 200000;
    private const int GoalSearchRadius = 6, StartSearchRadius = 60;     // cells
    private const int CostStraight = 10, CostDiagonal = 14;
    private const byte NoParent = 255;

    /// <summary>Where a cell's neighbours lie, straight ones first.</summary>
    public static readonly int[] DirX = [1, -1, 0, 0, 1, 1, -1, -1], DirZ = [0, 0, 1, -1, 1, -1, 1, -1];

    // For a diagonal neighbour, the bits of the two that must be free beside it.
    private static readonly byte[] sides = [0, 0, 0, 0, 0b0101, 0b1001, 0b0110, 0b1010];

    private readonly OpenList open = new();
    private readonly SearchMarks marks;
    private int generation;

    /// <summary>Begins a search between two points in cm. It may be done at once.</summary>
    /// <param name="allowPartial">Accept a path that ends near the goal if the goal can't be reached.</param>
    public PathSearch BeginPath(float fromX, float fromZ, float toX, float toZ, int maxNodes, bool allowPartial)
    {
        var s = new PathSearch(this)
        {
            Generation = ++generation,
            MaxNodes = Math.Max(1, maxNodes),
            AllowPartial = allowPartial,
            StartX = fromX,
            StartZ = fromZ,
        };
        int startX = CellX(fromX), startZ = CellZ(fromZ);
        var (goalX, goalZ) = (Math.Clamp(CellX(toX), 0, Width - 1), Math.Clamp(CellZ(toZ), 0, Height - 1));
        var inWall = IsBlockedCell(goalX, goalZ);
        // An actor inside a wall, on a map that has changed, starts at the nearest free cell.
        if (!InGrid(startX, startZ) || !NearestWalkable(startX, startZ, StartSearchRadius, out startX, out startZ)
            || !NearestWalkable(goalX, goalZ, GoalSearchRadius, out goalX, out goalZ))
        {
            s.Status = PathStatus.NotFound;
            return s;
        }
        s.GoalMoved = inWall;
        s.StartCell = startX + startZ * Width;
        s.GoalCell = goalX + goalZ * Width;
        if (s.StartCell == s.GoalCell || LineClear(fromX, fromZ, CellCentre(goalX), CellCentre(goalZ)))
        {
            s.Direct = true;
            s.Waypoints = [CellPoint(s.GoalCell)];
            s.Status = PathStatus.Found;
            return s;
        }

        open.Clear();
        marks[s.StartCell] = new() { state = 2 * generation, parentDir = NoParent };
        s.BestCell = s.StartCell;
        s.BestH = Heuristic(startX, startZ, goalX, goalZ);
        open.Push(s.StartCell, s.BestH, s.BestH);
        return s;
    }

    /// <summary>A search from beginning to end.</summary>
    public PathSearch FindPath(float fromX, float fromZ, float toX, float toZ, int maxNodes, bool allowPartial)
    {
        var s = BeginPath(fromX, fromZ, toX, toZ, maxNodes, allowPartial);
        while (!StepSearch(s, int.MaxValue)) { }
        return s;
    }

    /// <summary>Expands at most so many cells. True when the search is done.</summary>
    public bool StepSearch(PathSearch s, int maxExpansions)
    {
        if (s.Done) return true;
        if (s.Generation != generation)
        {
            s.Status = PathStatus.Cancelled;
            return true;
        }
        s.Slices++;
        int goalX = s.GoalCell % Width, goalZ = s.GoalCell / Width;
        var closed = 2 * generation + 1;
        var done = 0;
        while (done < maxExpansions && open.Count > 0)
        {
            var cell = open.Pop();
            ref var mark = ref marks[cell];
            if (mark.state == closed) continue;         // a cheaper path to this cell has been found since
            mark.state = closed;
            s.Expanded++;
            done++;
            if (cell == s.GoalCell)
            {
                Finish(s, cell, PathStatus.Found, done);
                return true;
            }
            int cx = cell % Width, cz = cell / Width;
            var h = Heuristic(cx, cz, goalX, goalZ);
            if (h < s.BestH) (s.BestCell, s.BestH) = (cell, h);
            if (s.Expanded >= s.MaxNodes)
            {
                s.Capped = true;
                break;
            }
            Expand(cell, cx, cz, goalX, goalZ);
        }
        s.MaxSliceExpanded = Math.Max(s.MaxSliceExpanded, done);
        if (!s.Capped && open.Count > 0) return false;
        if (s.AllowPartial && s.BestCell != s.StartCell)
        {
            Finish(s, s.BestCell, PathStatus.Partial, done);
            return true;
        }
        open.Clear();
        s.Status = PathStatus.NotFound;
        return true;
    }

    /// <summary>Cost of the path between two cells if nothing blocked it.</summary>
    public static int Heuristic(int x, int z, int gx, int gz)
    {
        int dx = Math.Abs(gx - x), dz = Math.Abs(gz - z);
        return CostStraight * (dx + dz) - (2 * CostStraight - CostDiagonal) * Math.Min(dx, dz);
    }

    private void Expand(int cell, int cx, int cz, int goalX, int goalZ)
    {
        var isOpen = 2 * generation;
        var soFar = marks[cell].gCost;
        var free = 0;
        for (var d = 0; d < 8; d++)
        {
            int nx = cx + DirX[d], nz = cz + DirZ[d];
            if (IsBlockedCell(nx, nz) || (free & sides[d]) != sides[d]) continue;
            free |= 1 << d;
            var next = nx + nz * Width;
            ref var mark = ref marks[next];
            if (mark.state == isOpen + 1) continue;
            var cost = soFar + (d < 4 ? CostStraight : CostDiagonal);
            if (mark.state == isOpen && cost >= mark.gCost) continue;
            mark = new() { gCost = cost, state = isOpen, parentDir = (byte)d };
            var h = Heuristic(nx, nz, goalX, goalZ);
            open.Push(next, cost + h, h);
        }
    }
}
