using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace VQ.Engine;

/// <summary>
/// The player's settings: texts, whole numbers and fractions by name. They live in memory and reach the
/// disk with <see cref="Save"/>. A missing name, or one of another type, reads as the default. A damaged file is set aside,
/// never written over; what can still be read of it stays in force.
/// </summary>
public static class Settings
{
    private static readonly JsonWriterOptions written = new() { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    private static readonly HashSet<string> changed = new(StringComparer.Ordinal);
    private static Dictionary<string, object>? values;
    private static string? file;

    /// <summary>The settings file; an empty text keeps everything in memory. Setting it forgets what was read.</summary>
    public static string FileName
    {
        get => file ?? Path.Combine(AppFolders.Persistent, "settings.json");
        set
        {
            file = value;
            values = null;
            DamagedFile = null;
            changed.Clear();
        }
    }

    /// <summary>Where the damaged settings lie that this start has found; null for none.</summary>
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
        if (Values.Remove(key)) changed.Add(key);
    }

    /// <summary>
    /// Reads what another client on this machine has written since, for the names that begin with a text. What was changed here
    /// and isn't saved yet stays.
    /// </summary>
    public static void Refresh(string prefix)
    {
        try
        {
            if (ReadFile() is not { } json || Entries(json) is not { } all) return;
            bool IsTheirs(string key) => key.StartsWith(prefix, StringComparison.Ordinal) && !changed.Contains(key);
            foreach (var key in Values.Keys.Where(IsTheirs).ToArray()) Values.Remove(key);
            foreach (var (key, value) in all)
                if (IsTheirs(key)) Values[key] = value;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"[VQ] the settings in {FileName} can't be read: {e.Message}");
        }
    }

    /// <summary>Writes what has changed. True when the disk holds everything.</summary>
    public static bool Save()
    {
        if (changed.Count == 0 || FileName.Length == 0) return true;
        try
        {
            AtomicFile.Write(FileName, Serialise(Merged()), ownerOnly: true);
            changed.Clear();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"[VQ] the settings can't be saved to {FileName}: {e.Message}");
            return false;
        }
    }

    private static void Put(string key, object value)
    {
        if (Values.TryGetValue(key, out var old) && old.Equals(value)) return;
        Values[key] = value;
        changed.Add(key);
    }

    /// <summary>What was changed here, over what another client on this machine may have written since.</summary>
    private static Dictionary<string, object> Merged()
    {
        if (ReadFile() is not { } json) return Values;
        if (Entries(json) is not { } all)
        {
            SetAside();
            return Values;
        }
        foreach (var key in changed)
        {
            if (Values.TryGetValue(key, out var value)) all[key] = value;
            else all.Remove(key);
        }
        return all;
    }

    private static byte[] Serialise(Dictionary<string, object> all)
    {
        using var stream = new MemoryStream();
        using (var json = new Utf8JsonWriter(stream, written))
        {
            json.WriteStartObject();
            foreach (var (key, value) in all.OrderBy(v => v.Key, StringComparer.Ordinal))
            {
                json.WritePropertyName(key);
                if (value is string text) json.WriteStringValue(text);
                else if (value is int whole) json.WriteNumberValue(whole);
                else json.WriteRawValue(Fraction((float)value));
            }
            json.WriteEndObject();
        }
        return stream.ToArray();
    }

    // A fraction always shows its point, so that it comes back as one.
    private static string Fraction(float value)
    {
        if (!float.IsFinite(value)) return "0.0";
        var text = value.ToString("R", CultureInfo.InvariantCulture);
        return text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0";
    }

    private static Dictionary<string, object> Load()
    {
        try
        {
            if (ReadFile() is not { } json) return new(StringComparer.Ordinal);
            if (Entries(json) is { } whole) return whole;
            SetAside();
            var rest = ReadableLines(json);
            changed.UnionWith(rest.Keys);
            return rest;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warn($"[VQ] the settings in {FileName} can't be read: {e.Message}");
            return new(StringComparer.Ordinal);
        }
    }

    private static byte[]? ReadFile()
    {
        if (FileName.Length == 0 || !File.Exists(FileName)) return null;
        byte[]? json = null;
        HeldFile.Retry(() => json = File.ReadAllBytes(FileName));
        return json;
    }

    /// <summary>Null when the text is damaged.</summary>
    private static Dictionary<string, object>? Entries(ReadOnlyMemory<byte> json)
    {
        try
        {
            var found = new Dictionary<string, object>(StringComparer.Ordinal);
            using var document = JsonDocument.Parse(json);
            foreach (var entry in document.RootElement.EnumerateObject())
            {
                if (entry.Value.ValueKind == JsonValueKind.String) found[entry.Name] = entry.Value.GetString()!;
                else if (entry.Value.ValueKind == JsonValueKind.Number)
                    found[entry.Name] = entry.Value.TryGetInt32(out var whole) ? whole : (object)entry.Value.GetSingle();
            }
            return found;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            return null;
        }
    }

    // Each entry is on its own line, so a damaged one does not affect the others.
    private static Dictionary<string, object> ReadableLines(byte[] json) =>
        Encoding.UTF8.GetString(json).Split('\n')
            .SelectMany(line => Entries(Encoding.UTF8.GetBytes($"{{{line.Trim().TrimEnd(',')}}}")) ?? [])
            .DistinctBy(entry => entry.Key)
            .ToDictionary(StringComparer.Ordinal);

    private static void SetAside()
    {
        var aside = $"{FileName}.damaged";
        for (var number = 2; File.Exists(aside); number++) aside = $"{FileName}.damaged-{number}";
        HeldFile.Retry(() => File.Move(FileName, aside));
        DamagedFile = aside;
        Log.Warn($"[VQ] the settings in {FileName} are damaged. The file is kept as {aside}");
    }
}
