using VQ.World;

namespace VQ.SampleContent;

/// <summary>Where one can walk: not through what stands there, not up a cliff, not into deep water.</summary>
internal static class Walk
{
    private const float Shoulder = 0.22f;       // metres that a walker keeps from a wall

    /// <param name="open">Whether a position would be walkable without any objects.</param>
    public static WalkData Make(Func<float, float, bool> open, Stage stage)
    {
        var lattice = Lattice.Cells;
        var walk = new WalkData
        {
            Width = lattice.Side,
            Height = lattice.Side,
            CellSize = lattice.Spacing * 100,
            Cells = new byte[lattice.Side * lattice.Side],
        };
        Parallel.For(0, lattice.Side, row =>
        {
            for (var at = row * lattice.Side; at < (row + 1) * lattice.Side; at++)
                if (!open(lattice[at].X, lattice[at].Y)) walk.Cells[at] = WalkGrid.TFA_COLLISON;
        });
        foreach (var footprint in stage.Footprints())
            lattice.Near(footprint.Place, footprint.Low, footprint.High, Shoulder, (at, _) => walk.Cells[at] = WalkGrid.TFA_COLLISON);
        return walk;
    }
}
