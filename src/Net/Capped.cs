namespace VQ.Net;

/// <summary>
/// Adds entries to collections that are filled by the server, up to a limit. The server chooses the ids, so a faulty server could
/// otherwise exhaust the memory. TryKeep returns whether the entry is in the collection now.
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

    /// <summary>
    /// Appends to a queue that a window empties once a frame. If the queue is full, for example while a map loads, the oldest entry
    /// is removed.
    /// </summary>
    public static void Post<T>(this Queue<T> queue, T entry)
    {
        if (queue.Count >= MostPosted) queue.Dequeue();
        queue.Enqueue(entry);
    }
}
