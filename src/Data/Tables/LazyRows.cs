namespace VQ.Data;

/// <summary>Records of tables by key. Each is made when it is first asked for, then kept and shared.</summary>
internal sealed class LazyRows<TKey, T>(Func<TKey, TableRow, T> make, IEqualityComparer<TKey>? comparer = null)
    where TKey : notnull
    where T : class
{
    private readonly Dictionary<TKey, TableRow> rows = new(comparer);
    private readonly Dictionary<TKey, T> made = new(comparer);

    public int Count => rows.Count;

    public bool Has(TKey key) => rows.ContainsKey(key);

    public void Set(TKey key, TableRow row) => rows[key] = row;

    public void AddFirst(TKey key, TableRow row) => rows.TryAdd(key, row);

    public T? Get(TKey key)
    {
        if (made.TryGetValue(key, out var record)) return record;
        return rows.TryGetValue(key, out var row) ? made[key] = make(key, row) : null;
    }

    public void Clear()
    {
        rows.Clear();
        made.Clear();
    }
}
