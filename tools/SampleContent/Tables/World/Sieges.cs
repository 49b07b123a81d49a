namespace VQ.SampleContent;

/// <summary>What wars over castles need to know. No sample map has a castle yet: the town's rows show the form.</summary>
internal static class Sieges
{
    private const int Castle = 20;

    /// <summary>Kind of row, number (from 2 on there is a castle), village, castle.</summary>
    public static IEnumerable<Row> Castles() => [Row.Of("#VILLAGEMAP", 2, Places.Town, Castle)];

    public static IEnumerable<Row> Gates()
    {
        yield return Row.Of("index", "map", "name", "kind", "model");
        var gate = new Row(26) { [0] = 1, [1] = Castle, [2] = "ประตูปราสาททิศใต้", [3] = 1, [4] = "gate01.chx", [13] = 120, [19] = 300, [20] = 25_600, [21] = 18_000, [22] = 350, [23] = 100, [25] = 1 };
        for (var level = 0; level < 4; level++) gate.Put(5 + 2 * level, 200_000 * (level + 1), 50_000 * (level + 1));
        yield return gate;
    }

    /// <summary>Battle formations: number, and the effect that starts one.</summary>
    public static IEnumerable<Row> Formations() =>
        VQ.Data.Formation.All.Select(formation => new Row(7) { [0] = formation.Number, [6] = Effects.Blessing });

    /// <summary>The dragon that shows itself above who carries enough fine pieces: its effect, and from how many on.</summary>
    public static IEnumerable<Row> Dragon() => [Row.Of(Effects.Blessing, 4)];
}
