namespace VQ.SampleContent;

/// <summary>What wars over castles need to know.</summary>
internal static class Sieges
{
    /// <summary>Kind of row, number (from 2 on there is a castle), village, castle.</summary>
    public static IEnumerable<Row> Castles() => [Row.Of("#VILLAGEMAP", 2, Places.Town, Places.Castle)];

    public static IEnumerable<Row> Gates()
    {
        yield return Row.Of("index", "map", "name", "kind", "model");
        var gate = new Row(26) { [0] = 60_001, [1] = Places.Castle, [2] = "ประตูปราสาททิศใต้", [3] = 1, [4] = "gate01.chx", [13] = 10 };
        gate.Put(19, 300, 25_600, 26_200, 350, 100, 0, 1); // radius, x, z, half its width and depth, angle, scale
        for (var level = 0; level < 4; level++) gate.Put(5 + 2 * level, 2_000 * (level + 1), 0);
        yield return gate;
    }

    /// <summary>Battle formations: number, and the effect that starts one.</summary>
    public static IEnumerable<Row> Formations() =>
        VQ.Data.Formation.All.Select(formation => new Row(7) { [0] = formation.Number, [6] = Effects.Blessing });

    /// <summary>The dragon that shows itself above who carries enough fine pieces: its effect, and from how many on.</summary>
    public static IEnumerable<Row> Dragon() => [Row.Of(Effects.Blessing, 4)];
}
