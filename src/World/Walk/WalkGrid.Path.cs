using System.Runtime.InteropServices;

namespace VQ.World;

// From the cells of a search to a few straight legs.
public sealed partial class WalkGrid
{
    private void Finish(PathSearch s, int endCell, PathStatus status, int done)
    {
        s.MaxSliceExpanded = Math.Max(s.MaxSliceExpanded, done);
        open.Clear();
        var path = Optimize(Optimize(CellsTo(s, endCell)));
        var points = new List<V3>(path.Count);
        foreach (var cell in CollectionsMarshal.AsSpan(path)[1..]) points.Add(CellPoint(cell));

        // The path was searched from the middle of the first cell. If a wall separates the actual position from the next point, or
        // the actor stands in a wall, the actor goes to that middle first.
        if (points.Count > 0 && !LineClear(s.StartX, s.StartZ, points[0].x, points[0].z))
            points.Insert(0, CellPoint(s.StartCell));
        s.Waypoints = [.. points];
        s.Status = status;
    }

    private List<int> CellsTo(PathSearch s, int cell)
    {
        var path = new List<int>();
        while (cell != s.StartCell)
        {
            path.Add(cell);
            var d = marks[cell].parentDir;
            cell -= DirX[d] + Width * DirZ[d];
        }
        path.Add(s.StartCell);
        path.Reverse();
        return path;
    }

    /// <summary>Keeps the first cell, the last, and those at which a straight walk from the last kept one would be stopped.</summary>
    private List<int> Optimize(List<int> path)
    {
        if (path.Count <= 2) return path;
        var kept = new List<int> { path[0] };
        var anchor = path[0];
        var previous = path[0];
        for (var i = 1; i < path.Count; i++)
        {
            var cell = path[i];
            if (!LineClear(anchor % Width, anchor / Width, cell % Width, cell / Width))
            {
                // A single step that isn't clear stays as it is: its cells have been blocked during the search.
                var retry = previous != anchor;
                anchor = retry ? previous : cell;
                kept.Add(anchor);
                if (retry)
                {
                    i--;
                    continue;
                }
            }
            previous = cell;
        }
        if (kept[^1] != path[^1]) kept.Add(path[^1]);
        return kept;
    }
}
