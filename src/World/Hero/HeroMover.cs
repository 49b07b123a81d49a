using System.Diagnostics;

namespace VQ.World;

/// <summary>
/// Searches paths for the hero and moves the hero along them. It makes no decisions: the owner is told which path was
/// found and decides whether to follow it. All points are in cm on the map.
/// </summary>
public sealed partial class HeroMover : Component
{
    /// <summary>In cm a second.</summary>
    public const float RunSpeedCm = 400, WalkSpeedCm = 200;

    private const int DetourNodes = 2000;       // limit of the search that connects the hero's position to the start of a path

    private PathSearch? search;
    private Vector3 searchTarget;

    /// <summary>
    /// The target of a path that ends early because its search reached the limit. At that end the hero searches
    /// again, over the whole map.
    /// </summary>
    private Vector3? unreachedTarget;

    /// <summary>The search started at such an end, not on request. If it finds nothing nearer, the hero has arrived.</summary>
    private bool continues;

    /// <summary>In cm a second.</summary>
    public float SpeedCm { get; set; } = RunSpeedCm;

    public IWorldActor? Actor { get; set; }

    public WalkGrid? Grid { get; set; }

    /// <summary>Time for searching in each frame.</summary>
    public float PathBudgetMs { get; set; } = 3;

    /// <summary>Cells that a search expands between two looks at the clock.</summary>
    public int PathSliceNodes { get; set; } = 256;

    /// <summary>A path was found. The hero doesn't follow it until <see cref="Follow"/> is called.</summary>
    public event Action<Vector3[]>? PathReady;

    /// <summary>There is no path to this target, nor to a place near it.</summary>
    public event Action<Vector3>? PathFailed;

    /// <summary>The newest search, also after its end.</summary>
    public PathSearch? LastSearch { get; private set; }

    public bool IsSearching => search is { Done: false };

    /// <summary>
    /// Searches a path while the hero goes on with what they do. The answer may come within this call. A running search
    /// for the same target continues: if every request restarted it, it would never end.
    /// </summary>
    /// <returns>False if there is no actor to move, or no map.</returns>
    public bool RequestPath(Vector3 targetCm)
    {
        if (Actor == null || Grid == null) return false;
        continues = false;
        if (!IsSearching || searchTarget != targetCm) Search(Actor, Grid, targetCm, WalkGrid.DefaultMaxNodes);
        return true;
    }

    private void Search(IWorldActor actor, WalkGrid grid, Vector3 targetCm, int maxNodes)
    {
        unreachedTarget = null;
        var from = actor.PositionCm;
        searchTarget = targetCm;
        search = LastSearch = grid.BeginPath(from.X, from.Z, targetCm.X, targetCm.Z, maxNodes, allowPartial: true);
        if (search.Done) FinishSearch();
    }

    /// <summary>Cancels the search without raising an event.</summary>
    public void CancelPath()
    {
        search = null;
        unreachedTarget = null;
    }

    /// <summary>One frame of searching, walking and turning.</summary>
    /// <param name="dt">In seconds.</param>
    public void Step(float dt)
    {
        StepSearch();
        if (Actor == null) return;
        if (IsMoving) Walk(Actor, SpeedCm * dt);
        if (turning) Turn(Actor, dt);
    }

    // After a long halt of the program the hero must not cross half the map.
    protected override void OnFrame() => Step(MathF.Min(Clock.UnscaledDelta, 5));

    private void StepSearch()
    {
        if (search == null) return;
        var start = Stopwatch.GetTimestamp();
        while (!search.Step(PathSliceNodes))
            if (Stopwatch.GetElapsedTime(start).TotalMilliseconds >= PathBudgetMs) return;
        FinishSearch();
    }

    private void FinishSearch()
    {
        var done = search!;
        search = null;
        if (done.Status == PathStatus.Cancelled) return;
        if (done is { Status: PathStatus.Partial, Capped: true }) unreachedTarget = searchTarget;
        if (done.Status != PathStatus.NotFound && done.Waypoints.Length > 0)
            PathReady?.Invoke(ConnectToCurrentPosition(done));
        else if (!continues) PathFailed?.Invoke(searchTarget);
        else if (!IsMoving) Arrived?.Invoke();
    }

    /// <summary>
    /// The path that was found. The hero may have walked on during the search: if a wall now separates them from its
    /// first point, the path gets a detour at its start.
    /// </summary>
    private Vector3[] ConnectToCurrentPosition(PathSearch found)
    {
        var way = Array.ConvertAll(found.Waypoints, Cm.ToVector);
        var at = Actor!.PositionCm;
        var stood = at.X == found.StartX && at.Z == found.StartZ;
        if (stood || found.Grid.LineClear(at.X, at.Z, way[0].X, way[0].Z)) return way;
        var detour = found.Grid.FindPath(at.X, at.Z, way[0].X, way[0].Z, DetourNodes, allowPartial: false);
        return detour.Status == PathStatus.Found ? [.. Array.ConvertAll(detour.Waypoints, Cm.ToVector), .. way[1..]] : way;
    }
}
