namespace VQ.Data;

// The item list's raw rows, for who needs no more than a name; ItemDb has the records.
public static partial class GameTables
{
    private static readonly Dictionary<int, int> itemRow = [];
    private static Table? itemTable;

    /// <summary>The item's row in "itemlist", -1 when it has none.</summary>
    public static int ItemRow(int itemIdx)
    {
        if (Db.Get("itemlist") is not { } table) return -1;
        if (itemTable != table)
        {
            itemTable = table;
            itemRow.Clear();
            foreach (var row in table.Rows)
                if (row.Int(0) > 0) itemRow.TryAdd(row.Int(0), row.Index);
        }
        return itemRow.GetValueOrDefault(itemIdx, -1);
    }

    public static bool HasItem(int id) => ItemRow(id) >= 0;

    /// <summary>The name as the table has it; "#" and the index when there is none.</summary>
    public static string ItemName(int itemIdx) => Item(itemIdx)?[1] ?? $"#{itemIdx}";

    public static int WeaponTypeOfItem(int itemIdx) => Item(itemIdx)?.Int(8) ?? 0;

    private static TableRow? Item(int itemIdx)
    {
        var row = ItemRow(itemIdx);
        return row >= 0 ? itemTable!.Rows[row] : null;
    }
}
