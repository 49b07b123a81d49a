namespace VQ.Game.Effects;

/// <summary>Lightning that runs out along a feather and forks at its tip, in two flashes a cycle.</summary>
internal sealed class FeatherStrike(FlightFeather feather, FeatherShape shape, Node wing, WingMaterials materials)
{
    private const double Cycle = 1.28;      // seconds

    private readonly (Vector3 Position, Vector4 Weights)[] samples =
        [.. Enumerable.Range(0, Bolt.Last + 1).Select(i => shape.Sample((float)i / Bolt.Last))];

    private readonly Bolt trunk = new(wing, branch: false, materials);
    private readonly Bolt forkA = new(wing, branch: true, materials);
    private readonly Bolt forkB = new(wing, branch: true, materials);

    /// <summary>The last point that the stroke has reached, so many seconds into the cycles; -1 while it is dark.</summary>
    public static int Reach(double phase)
    {
        var inCycle = phase - Cycle * Math.Floor(phase / Cycle);
        return inCycle is >= 0.55 or > 0.31 and < 0.37 ? -1 : Math.Min(Bolt.Last, (int)(70 * inCycle) + 1);
    }

    /// <param name="ownSeed">Random seed of this feather, so that its lightning differs from that of the others.</param>
    public void Flash(double phase, float ownSeed, Quaternion turn)
    {
        var reach = Reach(phase);
        var seed = ownSeed + 0.73f * (float)Math.Floor(11 * phase);     // another shape eleven times a second
        if (reach >= 0) Grow(reach, seed, Vector3.Transform(Vector3.UnitY, turn));
        trunk.Display(reach >= 0);
        if (reach == Bolt.Last) Fork(seed, Vector3.Transform(Vector3.UnitZ, turn));
        else
        {
            forkA.Display(false);
            forkB.Display(false);
        }
    }

    private void Grow(int reach, float seed, Vector3 up)
    {
        for (var i = 0; i <= reach; i++)
            trunk.Points[i] = feather.Posed(samples[i].Position, samples[i].Weights)
                + up * (0.037f * (Perlin.Noise(seed, 1.63f * i) - 0.5f));
        trunk.Points.AsSpan(reach + 1).Fill(trunk.Points[reach]);
    }

    private void Fork(float seed, Vector3 forward)
    {
        var tip = trunk.Points[Bolt.Last];
        var onward = (tip - trunk.Points[Bolt.Last - 2]).Unit();
        var aside = Vector3.Cross(onward, forward).Unit();
        forkA.Trace(tip, tip + 0.15f * onward + 0.11f * aside + 0.09f * forward, seed, 0.085f, forward);
        forkB.Trace(forkA.Points[2], tip + 0.2f * onward - 0.12f * aside - 0.07f * forward, seed + 4, 0.1f, forward);
    }
}
