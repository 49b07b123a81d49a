using VQ.World;

namespace VQ.SampleContent;

/// <summary>Where one can walk: not through what stands there, not up a cliff, not into deep water.</summary>
internal static class Walk
{
    private const float Steepest = 1.1f;        // metres a metre
    private const float Shoulder = 0.22f;       // metres that a walker keeps from a wall
    private const float Wading = 0.35f;         // metres

    public static WalkData Make(Land land, Stage stage)
    {
        var lattice = Lattice.Cells;
        var walk = new WalkData { Width = lattice.Side, Height = lattice.Side, CellSize = lattice.Spacing * 100, Cells = new byte[lattice.Side * lattice.Side] };
        Parallel.For(0, lattice.Side, row =>
        {
            for (var at = row * lattice.Side; at < (row + 1) * lattice.Side; at++)
            {
                var point = lattice[at];
                var normal = land.Normal((int)(point.X + 0.5f), (int)(point.Y + 0.5f));
                if (normal.Y < 1 / MathF.Sqrt(1 + Steepest * Steepest) || land.WaterDepth(point.X, point.Y) > Wading) walk.Cells[at] = WalkGrid.TFA_COLLISON;
            }
        });
        foreach (var footprint in stage.Footprints())
            lattice.Near(footprint.Place, footprint.Low, footprint.High, Shoulder, (at, _) => walk.Cells[at] = WalkGrid.TFA_COLLISON);
        return walk;
    }
}
