namespace VQ.World;

/// <summary>State and result of a path search.</summary>
public enum PathStatus
{
    Running,
    Found,

    /// <summary>The goal can't be reached; the way leads as near to it as was found.</summary>
    Partial,
    NotFound,

    /// <summary>A newer search on the same grid has taken over.</summary>
    Cancelled,
}

/// <summary>One search for a way over a <see cref="WalkGrid"/>, with what it found and what it cost.</summary>
public sealed class PathSearch(WalkGrid grid)
{
    public WalkGrid Grid => grid;

    /// <summary>The grid's number for this search.</summary>
    public int Generation { get; internal init; }

    // Cells are x + z * width.
    public int StartCell { get; internal set; }

    public int GoalCell { get; internal set; }

    /// <summary>Cells that it may expand.</summary>
    public int MaxNodes { get; internal init; }

    /// <summary>The expanded cell that looked nearest to the goal, and how near.</summary>
    public int BestCell { get; internal set; }

    public int BestH { get; internal set; }

    public bool AllowPartial { get; internal init; }

    public PathStatus Status { get; internal set; }

    /// <summary>Where to walk, in cm: the middles of cells, without the start.</summary>
    public V3[] Waypoints { get; internal set; } = [];

    public int Expanded { get; internal set; }

    public int Slices { get; internal set; }

    public int MaxSliceExpanded { get; internal set; }

    /// <summary>The way is straight and needed no search.</summary>
    public bool Direct { get; internal set; }

    /// <summary>It ended because of <see cref="MaxNodes"/>.</summary>
    public bool Capped { get; internal set; }

    public float StartX { get; internal init; }

    public float StartZ { get; internal init; }

    /// <summary>The goal was blocked, and a cell beside it took its place.</summary>
    public bool GoalMoved { get; internal set; }

    public bool Done => Status != PathStatus.Running;

    /// <summary>Goes on for at most so many cells. True when the search is done.</summary>
    public bool Step(int maxExpansions) => grid.StepSearch(this, maxExpansions);
}
