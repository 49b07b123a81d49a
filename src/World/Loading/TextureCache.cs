using System.Collections;
using System.Diagnostics;

namespace VQ.World;

/// <summary>
/// Textures shared by all who use them. Each is loaded once, a few at a time, in a small slice of every frame, and
/// goes when its last user gives it back.
/// </summary>
public sealed class TextureCache(IMapIO io)
{
    private const int MostFailedFiles = 50;

    private readonly Dictionary<string, Entry> entries = new(StringComparer.Ordinal);
    private readonly Queue<Entry> queue = new();
    private readonly List<(Entry Entry, CoStepper Load)> active = [];
    private int rotate;

    /// <summary>Number of loads that run at the same time.</summary>
    public int MaxConcurrent { get; set; } = 8;

    /// <summary>Time for loading in each frame.</summary>
    public float FrameBudgetMs { get; set; } = 6;

    public int Requested { get; private set; }

    public int Loaded { get; private set; }

    public int Failed { get; private set; }

    public float LongestStepMs { get; private set; }

    /// <summary>Names of the first textures that could not be loaded.</summary>
    public List<string> FailedFiles { get; } = [];

    public int Pending => queue.Count + active.Count;

    private sealed class Entry(string key, string rel, bool readable)
    {
        public readonly string Key = key, Rel = rel;
        public readonly bool Readable = readable;
        public readonly List<Action<Texture2D?>> Waiters = [];
        public Texture2D? Tex;
        public int Refs;
        public bool Started, Done;
    }

    /// <summary>
    /// Asks for a texture, and counts as a user of it until <see cref="Release"/>. The answer may come within this call;
    /// it is null when the file can't be had.
    /// </summary>
    public void Acquire(string rel, bool readable, Action<Texture2D?>? onReady)
    {
        var key = KeyOf(rel, readable);
        if (!entries.TryGetValue(key, out var entry))
        {
            entry = entries[key] = new Entry(key, rel, readable);
            queue.Enqueue(entry);
            Requested++;
        }
        entry.Refs++;
        if (onReady == null) return;
        if (entry.Done) onReady(entry.Tex);
        else entry.Waiters.Add(onReady);
    }

    public void Release(string rel, bool readable)
    {
        if (!entries.TryGetValue(KeyOf(rel, readable), out var entry) || --entry.Refs > 0) return;
        entry.Waiters.Clear();
        // A running load continues to its end, and is dropped there because no caller waits for it.
        if (!entry.Started || entry.Done) Drop(entry);
    }

    /// <summary>Goes on with the loads; call it once a frame.</summary>
    public void Tick()
    {
        while (active.Count < MaxConcurrent && queue.TryDequeue(out var entry))
        {
            // A texture that was released before its load began is no longer listed.
            if (entries.GetValueOrDefault(entry.Key) != entry) continue;
            entry.Started = true;
            active.Add((entry, new CoStepper(Load(entry))));
        }
        if (active.Count == 0) return;

        // Each frame starts with a different load, so that a short budget reaches all of them.
        var at = (rotate++ & int.MaxValue) % active.Count;
        var start = Stopwatch.GetTimestamp();
        double before = 0;
        for (var left = active.Count; left > 0 && active.Count > 0; left--)
        {
            if (at >= active.Count) at = 0;
            var (entry, load) = active[at];
            if (Step(entry, load)) at++;
            else active.Remove((entry, load));      // a waiter may have changed the list
            var passed = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            LongestStepMs = MathF.Max(LongestStepMs, (float)(passed - before));
            if (passed > FrameBudgetMs) break;
            before = passed;
        }
    }

    /// <summary>Drops everything, running loads too. Callbacks are not called.</summary>
    public void Clear()
    {
        foreach (var entry in entries.Values)
        {
            entry.Refs = 0;
            entry.Waiters.Clear();
            entry.Tex?.Dispose();
        }
        entries.Clear();
        queue.Clear();
        foreach (var (_, load) in active) load.Dispose();
        active.Clear();
    }

    private static string KeyOf(string rel, bool readable) => readable ? rel + "|r" : rel;

    private void Drop(Entry entry)
    {
        entry.Tex?.Dispose();
        entries.Remove(entry.Key);
    }

    /// <summary>False when the load has ended, even with an error.</summary>
    private bool Step(Entry entry, CoStepper load)
    {
        try
        {
            if (load.Step()) return true;
        }
        catch (Exception e)
        {
            Log.Error($"[VQ] loading the texture {entry.Rel}", e);
            if (!entry.Done) End(entry, null);
        }
        load.Dispose();
        return false;
    }

    private IEnumerator Load(Entry entry)
    {
        Texture2D? texture = null;
        yield return io.LoadTexture(entry.Rel, entry.Readable, t => texture = t);
        End(entry, texture);
    }

    private void End(Entry entry, Texture2D? texture)
    {
        entry.Done = true;
        entry.Tex = texture;
        if (texture != null) Loaded++;
        else
        {
            Failed++;
            if (FailedFiles.Count < MostFailedFiles) FailedFiles.Add(entry.Rel);
            Log.Missing("texture", entry.Rel);
        }
        if (entry.Refs < 1)
        {
            Drop(entry);
            return;
        }
        Action<Texture2D?>[] waiters = [.. entry.Waiters];
        entry.Waiters.Clear();
        foreach (var waiter in waiters)
        {
            try
            {
                waiter(entry.Tex);
            }
            catch (Exception e)
            {
                Log.Error($"[VQ] a user of the texture {entry.Rel} failed", e);
            }
        }
    }
}
