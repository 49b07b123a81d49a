using System.Collections.Concurrent;

namespace VQ.Engine;

/// <summary>
/// The player's settings: texts, whole numbers and fractions by name. They live in memory, and <see cref="Save"/> has a worker write
/// them to the disk. A missing name, or one of another type, reads as the default. A damaged file is set aside,
/// never written over; what can still be read of it stays in force. Main thread only.
/// </summary>
public static class Settings
{
    // Names whose values the disk doesn't hold yet, each with the number of its last change. The worker removes what it has written.
    private static readonly ConcurrentDictionary<string, int> changed = new(StringComparer.Ordinal);
    private static int changes;
    private static Dictionary<string, object>? values;
    private static string? file;
    private static Snapshot? newest;    // null once the worker has taken it
    private static Task writing = Task.CompletedTask;

    /// <summary>How long the main thread waits for the disk or another client. Frames stand still meanwhile.</summary>
    internal static TimeSpan LongestWait { get; set; } = TimeSpan.FromSeconds(1);

    /// <summary>The settings file; an empty text keeps everything in memory. Setting it forgets what was read.</summary>
    public static string FileName
    {
        get => file ?? Path.Combine(AppFolders.Persistent, "settings.json");
        set
        {
            FinishWriting();
            file = value;
            values = null;
            DamagedFile = null;
            changed.Clear();
        }
    }

    /// <summary>Where damaged settings were put that this run has found; null for none.</summary>
    public static string? DamagedFile { get; private set; }

    private static Dictionary<string, object> Values => values ??= Load();

    public static bool Has(string key) => Values.ContainsKey(key);

    public static string Text(string key, string fallback = "") => Values.TryGetValue(key, out var v) && v is string s ? s : fallback;

    public static int Int(string key, int fallback = 0) => Values.TryGetValue(key, out var v) && v is int i ? i : fallback;

    public static float Float(string key, float fallback = 0) => Values.TryGetValue(key, out var v) && v is float f ? f : fallback;

    public static void Set(string key, string value) => Put(key, value);

    public static void Set(string key, int value) => Put(key, value);

    public static void Set(string key, float value) => Put(key, value);

    public static void Delete(string key)
    {
        if (Values.Remove(key)) OnChanged(key);
    }

    /// <summary>
    /// Reads what another client on this machine has written since, for the names that begin with a text. What was changed here
    /// and isn't saved yet stays.
    /// </summary>
    /// <returns>False while the file can't be read, so that what is missing here may be there.</returns>
    public static bool Refresh(string prefix)
    {
        HashSet<string> unsaved = [.. changed.Keys]; // before reading: the worker may write them and remove their names at any moment
        try
        {
            if (SettingsFile.Read(FileName) is not { } json || SettingsFile.Parse(json) is not { } all) return true;
            bool IsTheirs(string key) => key.StartsWith(prefix, StringComparison.Ordinal) && !unsaved.Contains(key);
            foreach (var key in Values.Keys.Where(IsTheirs).ToArray()) Values.Remove(key);
            foreach (var (key, value) in all)
                if (IsTheirs(key)) Values[key] = value;
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"[VQ] the settings in {FileName} can't be read: {e.Message}");
            return false;
        }
    }

    /// <summary>Has a worker write what has changed. A slow disk holds up no frame; the end of the program waits for it.</summary>
    public static void Save()
    {
        if (changed.IsEmpty || FileName.Length == 0) return;
        // ToArray locks the dictionary. A collection expression doesn't, and leaves gaps where the worker removes something meanwhile.
        Volatile.Write(ref newest, new Snapshot(FileName, new(Values, StringComparer.Ordinal), changed.ToArray()));
        writing = writing.ContinueWith(static _ => WriteNewest(), TaskScheduler.Default);
    }

    /// <summary>
    /// Writes what has changed and waits for the disk, for what must not be lost or what the player is told about. After a second it
    /// stops waiting, and the worker goes on.
    /// </summary>
    /// <returns>False when the disk doesn't hold everything yet.</returns>
    public static bool SaveNow()
    {
        Save();
        writing.Wait(LongestWait);
        return changed.IsEmpty || FileName.Length == 0;
    }

    /// <summary>Waits until the worker has written what it was given.</summary>
    internal static void FinishWriting() => writing.Wait();

    private static void Put(string key, object value)
    {
        if (Values.TryGetValue(key, out var old) && old.Equals(value)) return;
        Values[key] = value;
        OnChanged(key);
    }

    private static void OnChanged(string key) => changed[key] = ++changes;

    // On the worker. Of several snapshots that were taken while it wrote, only the newest is needed: it holds all earlier changes.
    private static void WriteNewest()
    {
        if (Interlocked.Exchange(ref newest, null) is not { } snapshot) return;
        // The worker has written the other changes since the snapshot was taken.
        snapshot = snapshot with { Changed = [.. snapshot.Changed.Where(static change => changed.ContainsKey(change.Key))] };
        if (snapshot.Changed.Length == 0) return;
        try
        {
            using var turn = SettingsFile.AcquireLock(snapshot.File, SettingsFile.Patience);
            SettingsFile.Write(snapshot.File, Merged(snapshot));
            foreach (var change in snapshot.Changed) changed.TryRemove(change); // it stays if the value has changed again since
        }
        catch (Exception e)
        {
            Log.Warn($"[VQ] the settings can't be saved to {snapshot.File}: {e.Message}");
        }
    }

    /// <summary>What was changed here, over what another client on this machine may have written since.</summary>
    private static Dictionary<string, object> Merged(Snapshot snapshot)
    {
        if (SettingsFile.Read(snapshot.File) is not { } json) return snapshot.Values;
        if (SettingsFile.Parse(json) is not { } all)
        {
            DamagedFile = SettingsFile.SetAside(snapshot.File);
            return snapshot.Values;
        }
        foreach (var (key, _) in snapshot.Changed)
        {
            if (snapshot.Values.TryGetValue(key, out var value)) all[key] = value;
            else all.Remove(key);
        }
        return all;
    }

    private static Dictionary<string, object> Load()
    {
        if (FileName.Length == 0) return new(StringComparer.Ordinal);
        try
        {
            return (SettingsFile.Read(FileName) is { } json ? SettingsFile.Parse(json) : null) ?? Repair();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"[VQ] the settings in {FileName} can't be read: {e.Message}");
            return new(StringComparer.Ordinal);
        }
    }

    /// <summary>
    /// Replaces a damaged file by what can be read of it. Another client that starts at the same moment finds the file damaged or
    /// missing: it waits, and reads the new one.
    /// </summary>
    private static Dictionary<string, object> Repair()
    {
        using var turn = SettingsFile.AcquireLock(FileName, LongestWait);
        if (SettingsFile.Read(FileName) is not { } json) return new(StringComparer.Ordinal);
        if (SettingsFile.Parse(json) is { } repaired) return repaired;
        var rest = SettingsFile.ParseLines(json);
        try
        {
            DamagedFile = SettingsFile.SetAside(FileName);
            SettingsFile.Write(FileName, rest);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"[VQ] the damaged settings in {FileName} can't be replaced: {e.Message}");
            foreach (var key in rest.Keys) OnChanged(key); // written with the next save
        }
        return rest;
    }

    /// <summary>All values at the moment of a save, for the worker.</summary>
    /// <param name="Changed">The names that the disk doesn't hold yet, as in the field of that name.</param>
    private sealed record Snapshot(string File, Dictionary<string, object> Values, KeyValuePair<string, int>[] Changed);
}
