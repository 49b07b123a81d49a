using System.Diagnostics;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace VQ.Engine;

/// <summary>The settings on the disk: one JSON object with an entry on each line.</summary>
internal static class SettingsFile
{
    private static readonly JsonWriterOptions written = new() { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    private static readonly TimeSpan pause = TimeSpan.FromMilliseconds(10);

    /// <summary>
    /// How long a worker waits for another client. After that it writes without the lock, and one of the two may lose changes, so
    /// this is longer than a slow disk takes.
    /// </summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    /// <summary>
    /// Keeps the other clients on this machine from changing the file until the result is disposed. Otherwise what one of them writes
    /// between this client's reading and writing would be lost.
    /// </summary>
    /// <returns>Null if another client holds the lock for too long or the disk refuses it. Saving is tried all the same.</returns>
    public static FileStream? AcquireLock(string path, TimeSpan timeout)
    {
        var clock = Stopwatch.StartNew();
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            while (true)
            {
                var turn = LockFile.TryTake(Path.ChangeExtension(path, ".lock"));
                if (turn != null || clock.Elapsed > timeout) return turn;
                Thread.Sleep(pause);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Null when there is no such file.</summary>
    public static byte[]? Read(string path)
    {
        if (path.Length == 0 || !File.Exists(path)) return null;
        byte[]? json = null;
        FileRetry.Retry(() => json = File.ReadAllBytes(path));
        return json;
    }

    public static void Write(string path, Dictionary<string, object> values) =>
        AtomicFile.Write(path, Serialise(values), ownerOnly: true);

    /// <summary>Null when the text is damaged.</summary>
    public static Dictionary<string, object>? Parse(ReadOnlyMemory<byte> json)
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

    /// <summary>What can be read of a damaged text: each entry is on its own line, so a damaged one does not affect the others.</summary>
    public static Dictionary<string, object> ParseLines(byte[] json) =>
        Encoding.UTF8.GetString(json).Split('\n')
            .SelectMany(line => Parse(Encoding.UTF8.GetBytes($"{{{line.Trim().TrimEnd(',')}}}")) ?? [])
            .DistinctBy(entry => entry.Key)
            .ToDictionary(StringComparer.Ordinal);

    /// <summary>Gives a damaged file another name, so that it is never written over.</summary>
    /// <returns>Its new path.</returns>
    public static string SetAside(string path)
    {
        var aside = $"{path}.damaged";
        for (var number = 2; File.Exists(aside); number++) aside = $"{path}.damaged-{number}";
        FileRetry.Retry(() => File.Move(path, aside));
        Log.Warn($"[VQ] the settings in {path} are damaged. The file is kept as {aside}");
        return aside;
    }

    private static byte[] Serialise(Dictionary<string, object> values)
    {
        using var stream = new MemoryStream();
        using (var json = new Utf8JsonWriter(stream, written))
        {
            json.WriteStartObject();
            foreach (var (key, value) in values.OrderBy(v => v.Key, StringComparer.Ordinal))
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
}
