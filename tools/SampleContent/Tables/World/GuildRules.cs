namespace VQ.SampleContent;

/// <summary>What a guild pays to grow, and what its points buy.</summary>
internal static class GuildRules
{
    private const int Minutes = 60;

    /// <summary>For leaving the first level, the second, and so on.</summary>
    public static readonly int[] LevelPrices = [50_000, 200_000, 1_000_000, 5_000_000];

    // By kind: experience, training, treasure, defence. The bonus is in per cent.
    private static readonly (int Price, int Bonus)[] plusTimes = [(1_000, 20), (800, 30), (1_200, 25), (600, 10)];

    public static IEnumerable<Row> Levels() => LevelPrices.Select(price => Row.Of(price));

    public static IEnumerable<Row> PlusTimes() =>
        [Row.Of(plusTimes.Length), .. plusTimes.Select((offer, kind) => Row.Of(kind + 1, kind, 0, Minutes, offer.Price, offer.Bonus))];
}
