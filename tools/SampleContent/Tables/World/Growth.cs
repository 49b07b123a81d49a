namespace VQ.SampleContent;

/// <summary>How a character grows.</summary>
internal static class Growth
{
    public const int MaxLevel = 99;

    /// <summary>Experience from one level to the next, from the first level on.</summary>
    public static IEnumerable<Row> Experience() =>
        Enumerable.Range(1, MaxLevel).Select(level => Row.Of(level, 50L * level * level + 50));

    public static IEnumerable<Row> Limits() =>
        [Row.Of("#MAXLEVEL", MaxLevel), Row.Of("#PORTAL_COUNTDOWN", 3), Row.Of("#MAXGUILDMEMBER", 75)];

    /// <summary>What fame adds to the four statistics: step, the fame that ends it, whether it counts.</summary>
    public static IEnumerable<Row> Fame() =>
        from step in Enumerable.Range(0, 6)
        select new Row(9) { [0] = "#SUBSTAGE", [1] = step, [2] = step == 0 ? 5 : 100 * step * step, [4] = step > 0 ? 1 : 0 }
            .Put(5, step, step, step, step);

    /// <summary>
    /// What a party gains by its size: kind (1 experience, 2 treasure, 3 training, 4 money, 5 craft), then a rate for
    /// each number of companions.
    /// </summary>
    public static IEnumerable<Row> PartyRates() =>
    [
        Row.Of("kind", 0, 1, 2, 3, 4, 5, 6),
        Row.Of(1, 0, 1.05, 1.1, 1.15, 1.2, 1.25, 1.3),
        Row.Of(2, 0, 0, 1.05, 1.05, 1.1, 1.1, 1.15),
    ];
}
