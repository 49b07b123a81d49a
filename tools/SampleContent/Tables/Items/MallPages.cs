/*
 * Turns a fixed list of tabs into the rows of the mall's catalogue. Catalogue writes each tab as
 * an opening row, a row for each good and a closing row. Goods are given by bare id and nothing
 * here checks that such an item exists, so ids must be kept in step with the item tables by hand.
 */
namespace VQ.SampleContent;

/// <summary>The item mall's categories, and what each good costs.</summary>
internal static class MallPages
{
    /// <summary>
    /// Written to the last cell of a good's row. A currency belongs to the whole tab, so a good
    /// sold for the other one must go in another tab.
    /// </summary>
    private const int Coins = 2, Money = 3;

    /// <param name="Prices">Item and price.</param>
    private sealed record Tab(int Number, string Name, int Currency, params (int Item, int Price)[] Prices);

    /// <summary>
    /// Tabs and goods are written in the order they stand here. The number is not the position: 7
    /// comes before 6, and there is no 5.
    /// </summary>
    private static readonly Tab[] tabs =
    [
        new(1, "ยอดนิยม", Coins, (55_303, 1), (55_301, 1), (55_302, 2), (55_601, 3), (55_628, 1), (55_924, 6), (55_310, 2), (55_353, 2), (55_351, 30), (55_627, 40)),
        new(2, "งานช่าง", Coins, (55_633, 2), (55_634, 5), (55_636, 3), (55_322, 4), (55_640, 8), (55_364, 4), (55_389, 15), (51_513, 10)),
        new(3, "ยันต์และสมุนไพร", Money, (55_101, 3_000), (55_125, 3_000), (55_201, 1_800), (55_203, 1_800), (55_703, 2_000), (51_510, 2_500), (51_509, 3_500)),
        new(4, "เครื่องแต่งกาย", Coins, (53_369, 18), (53_370, 30), (62_250, 60), (62_260, 60), (55_965, 24), (55_701, 10), (55_702, 20), (55_356, 3)),
        new(7, "ตัวละคร", Coins, (52_004, 5), (55_352, 20), (55_354, 15), (55_355, 6), (55_392, 1), (55_393, 10), (55_391, 8), (55_311, 4), (55_387, 6), (55_360, 25)),
        new(6, "อัญมณี", Money, (51_000, 300), (51_001, 700), (51_002, 1_500), (51_003, 200), (51_004, 900), (51_005, 900),
            (51_006, 900), (51_007, 1_400), (51_500, 100), (51_501, 100), (50_402, 20), (50_517, 40), (50_518, 40), (50_519, 40),
            (50_000, 60), (50_001, 60), (50_002, 60), (50_003, 60), (50_004, 60), (52_030, 200), (52_031, 200), (52_035, 400)),
        new(8, "สัตว์เลี้ยง", Coins, (55_889, 25), (55_366, 10), (55_704, 8),
            (56_083, 30), (56_084, 45), (56_085, 60), (56_086, 45), (55_384, 10), (55_385, 15)),
    ];

    /// <summary>
    /// The first tab has ten goods and so gives twelve rows.
    /// </summary>
    public static IEnumerable<Row> Catalogue()
    {
        foreach (var tab in tabs)
        {
            yield return Row.Of("#TAB", tab.Number, tab.Name);
            // Cells 1, 3 and 4 are left unset. The first good gives 55_303 in cell 2, its price 1
            // in cell 5 and Coins, 2, in cell 6.
            foreach (var (item, price) in tab.Prices)
                yield return new Row(7) { [0] = "#CASHITEM", [2] = item, [5] = price, [6] = tab.Currency };
            yield return Row.Of("#TAB_END");
        }
    }
}
