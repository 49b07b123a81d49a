namespace VQ.Net;

/// <summary>
/// Adds entries to collections that are filled by the server, up to a limit. The server chooses the ids, so a faulty server could
/// otherwise exhaust the memory. TryAddBounded returns whether the entry is in the collection now.
/// </summary>
public static class BoundedCollections
{
    public const int MaxQueued = 4096;

    /// <summary>Entries of one collection; far more than any real map, bag or guild has. A test may lower it.</summary>
    public static int MaxEntries { get; set; } = 8192;

    public static bool TryAddBounded<TKey, TValue>(this Dictionary<TKey, TValue> table, TKey key, TValue value) where TKey : notnull
    {
        if (table.Count >= MaxEntries && !table.ContainsKey(key)) return false;
        table[key] = value;
        return true;
    }

    public static bool TryAddBounded<T>(this ISet<T> set, T entry)
    {
        if (set.Count >= MaxEntries) return set.Contains(entry);
        set.Add(entry);
        return true;
    }

    public static bool TryAddBounded<T>(this List<T> list, T entry)
    {
        if (list.Count >= MaxEntries) return false;
        list.Add(entry);
        return true;
    }

    /// <summary>
    /// Appends to a queue that a window empties once a frame. If the queue is full, for example while a map loads, the oldest entry
    /// is removed.
    /// </summary>
    public static void EnqueueDroppingOldest<T>(this Queue<T> queue, T entry)
    {
        if (queue.Count >= MaxQueued) queue.Dequeue();
        queue.Enqueue(entry);
    }
}
