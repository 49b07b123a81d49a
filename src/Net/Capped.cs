namespace VQ.Net;

/// <summary>
/// Adds to a collection that the server fills. The server picks the ids, so a faulty one could fill the memory: what is full
/// takes nothing new. TryKeep answers whether the entry is there now.
/// </summary>
public static class Capped
{
    public const int MostPosted = 4096;

    /// <summary>Entries of one collection; far more than any real map, bag or guild has. A test may lower it.</summary>
    public static int Most { get; set; } = 8192;

    public static bool TryKeep<TKey, TValue>(this Dictionary<TKey, TValue> table, TKey key, TValue value) where TKey : notnull
    {
        if (table.Count >= Most && !table.ContainsKey(key)) return false;
        table[key] = value;
        return true;
    }

    public static bool TryKeep<T>(this ISet<T> set, T entry)
    {
        if (set.Count >= Most) return set.Contains(entry);
        set.Add(entry);
        return true;
    }

    public static bool TryKeep<T>(this List<T> list, T entry)
    {
        if (list.Count >= Most) return false;
        list.Add(entry);
        return true;
    }

    /// <summary>For news that a window takes once a frame, but not while a map loads or has failed to: the oldest gives way.</summary>
    public static void Post<T>(this Queue<T> queue, T entry)
    {
        if (queue.Count >= MostPosted) queue.Dequeue();
        queue.Enqueue(entry);
    }
}
