namespace VQ.Data;

/// <summary>Records of a table by number. Each is made when it is first asked for, then kept and shared.</summary>
internal sealed class LazyRows<T>(Table? table, Func<int, TableRow, T> make) where T : class
{
    private readonly Dictionary<int, int> rowOf = [];
    private readonly Dictionary<int, T> made = [];

    public static LazyRows<T> None { get; } = new(null, (_, _) => throw new InvalidOperationException());

    public int Count => rowOf.Count;

    public IEnumerable<int> Keys => rowOf.Keys;

    public void Set(int key, TableRow row) => rowOf[key] = row.Index;

    public void AddFirst(int key, TableRow row) => rowOf.TryAdd(key, row.Index);

    public bool Has(int key) => rowOf.ContainsKey(key);

    public T? Get(int key)
    {
        if (made.TryGetValue(key, out var record)) return record;
        if (table == null || !rowOf.TryGetValue(key, out var row)) return null;
        return made[key] = make(key, table.Rows[row]);
    }
}
