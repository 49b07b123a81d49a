namespace VQ.SampleContent;

/// <summary>For the local server: what the days of the check-in give, and what the arena sells.</summary>
internal static class Activities
{
    private const int Days = 30;

    // In turn; every fifth day gives points too.
    private static readonly (int Item, int Count)[] gifts = [(8000, 10), (8007, 10), (50049, 20), (8008, 5), (53125, 1), (50070, 5),
        (55633, 1)];

    private static readonly (string Code, string Name)[] arenaWares =
    [
        ("atk", "ดาบสนามรบ"), ("mag", "คทาสนามรบ"), ("def", "เกราะสนามรบ"), ("mdf", "ยันต์สนามรบ"), ("cri", "แหวนสนามรบ"),
        ("reg", "น้ำเต้าสนามรบ"), ("spd", "รองเท้าสนามรบ"),
    ];

    /// <summary>Day, item, count, points.</summary>
    public static IEnumerable<Row> CheckIn() => Enumerable.Range(1, Days).Select(day =>
    {
        var (item, count) = gifts[(day - 1) % gifts.Length];
        return Row.Of(day, item, count, day % 5 == 0 ? day : 0);
    });

    /// <summary>Number, code, price, name.</summary>
    public static IEnumerable<Row> ArenaShop() => arenaWares
        .SelectMany(_ => (int[])[1, 2], (ware, tier) => (ware.Code, ware.Name, Tier: tier))
        .Select((ware, i) => Row.Of(i + 1, ware.Code + ware.Tier, 300 * ware.Tier * ware.Tier,
            $"{ware.Name} {new string('I', ware.Tier)}"));
}
