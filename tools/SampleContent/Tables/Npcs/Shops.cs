namespace VQ.SampleContent;

/// <summary>What the shops lay out, tab by tab, and what the storehouse asks.</summary>
internal static class Shops
{
    private const int Unlimited = -1, Empty = 0;
    private const int IronBody = 1100, HealingBreath = 900; // the guide asks for their books, so they lie first

    // On the local server pets don't die, so nothing that revives them is sold here or in the mall.
    private static readonly (int Seller, int[][] Tabs)[] shops =
    [
        (People.Potions, [[8_000, 8_001, 8_002, 8_007, 8_006, 8_008], [8_500, 8_501, 8_502, 8_014, 50_510, 50_511, 36_001, 36_002]]),
        // All weapons from the second step on, with a row for each kind: the last cell of a row stays empty.
        (People.Arms,
        [
            [.. from first in (int[])[11_000, 13_000, 15_000, 17_000, 19_000, 21_000]
                from item in (int[])[first + 10, first + 20, first + 30, first + 40, Empty]
                select item],
            [.. Weapons.Classes().Select(weapon => weapon.Id)],
        ]),
        (People.Clothes,
            [[23_020, 23_030, 23_040, 23_050, 27_020, 27_030, 27_040, 25_000, 25_010, 25_020, .. DevaSet.Pieces.Select(piece => piece.Id)],
                [29_000, 29_010, 31_000, 32_000, 33_000, 34_000, 51_110]]),
        // As the guide tells new players: the weapons' books on the first tab, all others on the second. The third is for the two sides.
        (People.BookSeller,
        [
            [.. from art in MartialArts.All where art.WeaponKind != 0 orderby art.Index select art.Index + Books.Offset],
            [.. from art in MartialArts.All
                where art is { WeaponKind: 0, Stage: 0 }
                orderby art.Index is not (IronBody or HealingBreath)
                select art.Index + Books.Offset],
            [.. from art in MartialArts.All where art.Stage != 0 orderby art.Stage select art.Index + Books.Offset],
        ]),
    ];

    public static IEnumerable<Row> Goods() =>
        from shop in shops
        from tab in shop.Tabs.Index()
            // Each good has three cells, the first of which is never read.
        select new Row(9 + 3 * tab.Item.Length) { [4] = shop.Seller, [8] = tab.Index + 1 }
            .Put(9, [.. from item in tab.Item from cell in (int[])[1, item, Unlimited] select cell]);

    /// <summary>For each page that one owns: the most money that may lie there, and what the page costs.</summary>
    public static IEnumerable<Row> StorePages() =>
        [
            Row.Of(50_000_000, 0), Row.Of(100_000_000, 100_000), Row.Of(300_000_000, 500_000),
            Row.Of(600_000_000, 2_000_000), Row.Of(1_000_000_000, 5_000_000),
        ];
}
