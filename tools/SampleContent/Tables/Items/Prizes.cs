namespace VQ.SampleContent;

/// <summary>What boxes, the lucky draw and codes give. A prize's weight says how often it comes, beside the others.</summary>
internal static class Prizes
{
    private const int LuckyCells = 84;

    private sealed record Prize(int Item, int Count, int Weight);

    // Seventeen of them: so no two rows of the wheel are alike.
    private static readonly Prize[] lucky =
    [
        new(8_001, 5, 20), new(55_303, 1, 12), new(51_004, 1, 6), new(8_006, 5, 20), new(53_125, 1, 10), new(55_101, 1, 8),
        new(51_000, 1, 10), new(8_008, 2, 10), new(55_703, 1, 3), new(50_402, 3, 12), new(55_601, 1, 6), new(51_006, 1, 6),
        new(55_310, 1, 6), new(29_010, 1, 2), new(55_201, 1, 8), new(51_003, 1, 10), new(35_500, 1, 1),
    ];

    /// <summary>For the local server: the box, then item, count and weight of each thing that may be in it.</summary>
    public static IEnumerable<Row> Boxes() =>
    [
        Box(53_125, new(8_001, 3, 30), new(8_006, 3, 25), new(50_402, 2, 15), new(51_000, 1, 12), new(51_005, 1, 8), new(55_703, 1, 6), new(35_100, 1, 4), new(52_047, 1, 2)),
        Box(53_147, new(8_008, 3, 40), new(51_007, 1, 30), new(23_040, 1, 20), new(51_100, 1, 10)),
        Box(53_148, new(8_013, 3, 40), new(51_002, 2, 30), new(23_050, 1, 20), new(35_500, 1, 10)),
    ];

    /// <summary>Cell and item; for the local server also count and weight.</summary>
    public static IEnumerable<Row> LuckyDraw() =>
        from cell in Enumerable.Range(0, LuckyCells)
        let prize = lucky[cell % lucky.Length]
        select Row.Of(cell + 1, prize.Item, prize.Count, prize.Weight);

    /// <summary>For the local server: item, count, and the code that gives it once to each character.</summary>
    public static IEnumerable<Row> Codes() => [Row.Of(53_125, 3, "NANJU")];

    private static Row Box(int box, params Prize[] prizes) =>
        new Row(1 + 3 * prizes.Length) { [0] = box }
            .Put(1, [.. prizes.SelectMany(prize => (int[])[prize.Item, prize.Count, prize.Weight])]);
}
