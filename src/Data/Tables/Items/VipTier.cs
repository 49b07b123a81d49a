namespace VQ.Data;

/// <summary>One VIP level. The table is the client's own, not the content's.</summary>
/// <param name="Baht">The top-ups that reach it.</param>
/// <param name="Box">The item that can be claimed there, once.</param>
/// <param name="Items">What is in the box. Some numbers don't fit the 16 bits that items go by: their low bits name the item.</param>
public sealed record VipTier(int Baht, int Box, (int Id, int Qty)[] Items)
{
    /// <summary>From level 1 on.</summary>
    public static readonly IReadOnlyList<VipTier> All =
    [
        new(300, 53289, [(55640, 100), (55636, 10), (55633, 10)]),
        new(600, 53290, [(55640, 200), (55636, 15), (55633, 15), (55322, 10)]),
        new(900, 53291, [(55640, 300), (55636, 15), (55633, 15), (55322, 10), (66283, 2), (60942, 1)]),
        new(1200, 53292, [(55640, 500), (55636, 20), (55633, 20), (55322, 10), (65267, 1)]),
        new(1500, 53293, [(55640, 800), (55636, 25), (55633, 25), (55322, 10), (61369, 1)]),
        new(1800, 53294, [(55640, 1500), (55636, 30), (55633, 30), (55322, 20), (65777, 1), (65778, 1)]),
        new(2100, 53295, [(55640, 2200), (55636, 50), (55633, 50), (55322, 50)]),
        new(2400, 53296, [(55640, 2500), (55636, 100), (55633, 100), (55322, 100)]),
        new(2700, 53297, [(55640, 3200), (55636, 100), (55633, 100), (55322, 100)]),
        new(3000, 53298, [(55640, 3500), (55636, 200), (55633, 200), (55322, 100), (55632, 1)]),
    ];

    /// <summary>0 below the first.</summary>
    public static int LevelOf(long total) => All.Count(tier => tier.Baht <= total);
}
