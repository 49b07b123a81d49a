namespace VQ.Data;

public readonly record struct ItemAmount(int Item, long Count);

/// <param name="Slot">Position in the mix, from 0 to 3.</param>
/// <param name="Paper">The paper of the titan that it is a part of.</param>
public readonly record struct TitanPart(int Slot, int Paper);

/// <param name="Result">What is made; 0 where nothing is.</param>
/// <param name="Items">The materials, or what breaking gives.</param>
public sealed record TitanRecipe(int Result, long Fee, ItemAmount[] Items);

/// <summary>The tables of the titan crafts.</summary>
public static class TitanRecipes
{
    public const int MixSlots = 4;

    private const string Parts = "TitanPartsKind", Upgrades = "TitanUpgradeInfo", Breaks = "TitanBreakList", Makes = "TitanMixList";

    public static IReadOnlyList<string> CraftTables { get; } = [TitanGrades.Table, Parts, Upgrades, Breaks, Makes];

    public static TitanPart? PartsKind(int item) =>
        RowsOf(Parts, item) is [var row, ..] ? new(Math.Clamp(row.Int(1), 0, MixSlots - 1), row.Int(2)) : null;

    public static TitanRecipe? Upgrade(int paper) =>
        RowsOf(Upgrades, paper) is [var row, ..]
            ? new(row.Int(1), row.Long(2), Amounts(row, counted: 3, item: 4, count: 5, step: 2))
            : null;

    public static TitanRecipe? Break(int item) =>
        RowsOf(Breaks, item, first: 1) is [var row, ..] ? new(0, row.Long(1), Amounts(row, counted: 2, item: 4, count: 5, step: 3)) : null;

    /// <summary>The parts that a basic item can become.</summary>
    public static List<TitanRecipe> PartsMadeOf(int basic) =>
        RowsOf(Makes, basic).ConvertAll(row =>
            new TitanRecipe(row.Int(3), row.Long(6), Amounts(row, counted: 8, item: 9, count: 11, step: 3)));

    private static List<TableRow> RowsOf(string table, int item, int first = 0)
    {
        var found = new List<TableRow>();
        foreach (var row in Db.Rows(table))
            if (row.Index >= first && row.Int(0) == item) found.Add(row);
        return found;
    }

    private static ItemAmount[] Amounts(TableRow row, int counted, int item, int count, int step) =>
    [
        .. Enumerable.Range(0, Math.Clamp(row.Int(counted), 0, row.Length))
            .Select(i => new ItemAmount(row.Int(item + step * i), row.Long(count + step * i))),
    ];
}
