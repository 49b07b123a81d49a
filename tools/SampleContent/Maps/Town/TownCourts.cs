namespace VQ.SampleContent;

/// <summary>The walled courts in which people live.</summary>
internal static class TownCourts
{
    // The middle, which way the gate looks, width and depth, in metres.
    private static readonly (float X, float Z, float Turn, float Width, float Depth)[] all =
    [
        (148, 59, 180, 40, 44),
        (153, 116, 0, 28, 44),
        (38, 180, 0, 26, 30),
        (158, 182, 0, 24, 28),
        (104, 376, 0, 32, 34),
        (104, 334, 180, 34, 30),
        (214, 300, 180, 34, 30),
        (250, 300, 180, 30, 30),
        (104, 430, 0, 34, 34),
        (214, 256, 180, 34, 30),
        (250, 256, 180, 30, 30),
    ];

    public static void Build(Stage stage)
    {
        foreach (var (look, court) in all.Index()) new Plot(stage, court.X, court.Z, court.Turn).Court(court.Width, court.Depth, look);
    }

    /// <summary>Lays stones from the gate to the main house.</summary>
    public static void Pave(Land land)
    {
        foreach (var (x, z, turn, width, depth) in all)
        {
            var front = turn == 0 ? -1 : 1;
            float gate = z + front * (depth / 2 + 2), yard = z + front * (depth / 2 - 5), house = z - front * (depth / 2 - 11);
            land.Pave(x - 1.5f, MathF.Min(gate, yard), x + 1.5f, MathF.Max(gate, yard), GroundKind.Setts);
            land.Pave(x - width * 0.24f, MathF.Min(yard, house), x + width * 0.24f, MathF.Max(yard, house), GroundKind.Flags);
        }
    }
}
