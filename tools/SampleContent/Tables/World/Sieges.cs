namespace VQ.SampleContent;

/// <summary>What wars over castles need to know.</summary>
internal static class Sieges
{
    /// <summary>Kind of row, number (from 2 on there is a castle), village, castle.</summary>
    public static IEnumerable<Row> Castles() => [Row.Of("#VILLAGEMAP", 2, Places.Town, Places.Castle)];

    /// <summary>The castle's own gate, and two that belong to no map.</summary>
    public static IEnumerable<Row> Gates() =>
    [
        Row.Of("index", "map", "name", "kind", "model"),
        Gate(60_001, Places.Castle, "ประตูปราสาททิศใต้", GateMaker.Wooden, life: 2_000),
        Gate(1_000, 0, "ประตูไม้", GateMaker.Wooden, life: 50_000),
        Gate(1_001, 0, "ประตูเหล็ก", GateMaker.Iron, life: 60_000),
    ];

    /// <summary>Battle formations: number, and the effect that starts one.</summary>
    public static IEnumerable<Row> Formations() =>
        VQ.Data.Formation.All.Select(formation => new Row(7) { [0] = formation.Number, [6] = Effects.Blessing });

    /// <summary>The dragon that shows itself above who carries enough fine pieces: its effect, and from how many on.</summary>
    public static IEnumerable<Row> Dragon() => [Row.Of(Effects.Blessing, 4)];

    /// <param name="life">Life at level 1; each further level adds the same amount.</param>
    private static Row Gate(int index, int map, string name, string model, int life)
    {
        var gate = new Row(26) { [0] = index, [1] = map, [2] = name, [3] = 1, [4] = $"{model}.chx", [13] = 10 };
        gate.Put(19, 300, 25_600, 26_200, 350, 100, 0, 1); // radius, x, z, half its width and depth, angle, scale
        for (var level = 0; level < 4; level++) gate.Put(5 + 2 * level, life * (level + 1), 0);
        return gate;
    }
}
