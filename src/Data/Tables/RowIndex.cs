namespace VQ.Data;

/// <summary>The rows of a table by a key. It is built on first use, and again when another table has taken the name.</summary>
/// <param name="keyOf">Returns the key of a row; null leaves the row out.</param>
/// <param name="lastWins">Whether the last of several rows with the same key is used instead of the first.</param>
public sealed class RowIndex<TKey>(string tableName, Func<TableRow, TKey?> keyOf, bool lastWins = false) where TKey : struct
{
    private readonly Dictionary<TKey, TableRow> rows = [];
    private Table? indexed;

    public TableRow? Find(TKey key)
    {
        if (Db.Get(tableName) is not { } table) return null;
        if (table != indexed) Build(table);
        return rows.TryGetValue(key, out var row) ? row : null;
    }

    private void Build(Table table)
    {
        indexed = table;
        rows.Clear();
        foreach (var row in table.Rows)
            if (keyOf(row) is { } key && (lastWins || !rows.ContainsKey(key))) rows[key] = row;
    }
}
