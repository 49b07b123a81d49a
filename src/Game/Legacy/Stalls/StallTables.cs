namespace VQ.Game.Legacy;

/// <summary>What a buy stall may want and a search may look for. The tables are packaged with the client.</summary>
internal sealed class StallTables
{
    private const int ItemColumn = 2;

    private readonly Dictionary<string, TableRow[]> tables = [];

    public IEnumerable<string> WantedTypes => Rows("BRTList").Select(row => row[0]);

    public int[] Wanted(int type) => [.. Rows("BRList").Where(row => row.Int(0) == type + 1).Select(row => row.Int(ItemColumn))];

    public int[] Searchable(int type, int detail) =>
        [.. Rows("SFList").Where(row => row.Int(0) == type + 1 && row.Int(1) == detail + 1).Select(row => row.Int(ItemColumn))];

    public static IEnumerable<string> Classes(int count) => Enumerable.Range(0, count).Select(number => $"+{number}");

    /// <summary>The item of this class. Each class of an item is a separate item, found by its name. 0 when there is none.</summary>
    public static int OfClass(int itemIdx, int number) =>
        number <= 0 ? itemIdx : ItemDb.FindByName($"{ItemDb.Get(itemIdx)?.Name}+{number}");

    private TableRow[] Rows(string name)
    {
        if (tables.TryGetValue(name, out var rows)) return rows;
        return tables[name] = Resources.Text("StallTables/" + name) is { } text ? [.. Db.Parse(name, text).Rows] : [];
    }
}
