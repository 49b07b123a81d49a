namespace VQ.Actors;

/// <summary>Finds the rows of a data table by the number in their first cell. Notices when the table has been reloaded.</summary>
internal sealed class RowsByNumber(string name)
{
    private readonly Dictionary<int, int> rows = [];
    private Table? seen;

    /// <summary>The first row of that number; null when there is none, or no table.</summary>
    public TableRow? Find(int number)
    {
        if (Db.Get(name) is not { } table) return null;
        if (table != seen)
        {
            seen = table;
            rows.Clear();
            foreach (var row in table.Rows)
                if (row.Int(0) > 0) rows.TryAdd(row.Int(0), row.Index);
        }
        return rows.TryGetValue(number, out var at) ? table.Rows[at] : null;
    }
}
