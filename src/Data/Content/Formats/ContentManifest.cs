using VQ.Net;

namespace VQ.Data;

/// <summary>The list of everything the game's content consists of: "content.json" and the index files it names.</summary>
public sealed class ContentManifest
{
    private const int MostValues = 3_000_000; // texts, numbers, lists and objects of one JSON file; 200,000 entries are 1.4 million

    public string Version { get; init; } = "";
    public string AppMinVersion { get; init; } = "";
    public string AppUrl { get; init; } = "";
    public string AppNotes { get; init; } = "";
    /// <summary>The files are stored enciphered.</summary>
    public bool Cipher { get; init; }
    public Dictionary<string, ContentEntry> Files { get; } = new(StringComparer.Ordinal);
    public List<ContentEntry> Indexes { get; } = [];

    /// <summary>Entries whose path, stored name or digest can't be used, and the path of the first.</summary>
    public int Refused { get; private set; }
    public string? FirstRefused { get; private set; }

    public static ContentManifest Parse(string json)
    {
        var root = MiniJson.Parse(json, MostValues);
        if (Text(root, "format") != "vq-content") throw new FormatException("not a vq-content manifest");
        var version = MiniJson.Int(MiniJson.Get(root, "formatVersion"), 0);
        if (version != 1) throw new FormatException($"manifest formatVersion {version} is not supported (1)");

        var app = MiniJson.Get(root, "app");
        var manifest = new ContentManifest
        {
            Version = Text(root, "version"),
            Cipher = MiniJson.Num(MiniJson.Get(root, "cipher"), 0) != 0,
            AppMinVersion = Text(app, "minVersion"),
            AppUrl = Text(app, "url"),
            AppNotes = Text(app, "notes"),
        };
        foreach (var o in MiniJson.Arr(MiniJson.Get(root, "files")) ?? [])
            if (manifest.Accept(ContentEntry.From(o)) is { } file) manifest.Files[file.Path] = file;
        foreach (var o in MiniJson.Arr(MiniJson.Get(root, "indexes")) ?? [])
            if (manifest.Accept(ContentEntry.From(o)) is { } index) manifest.Indexes.Add(index);
        return manifest;
    }

    /// <summary>One entry object; null when its path, stored name or digest cannot be used.</summary>
    public static ContentEntry? Entry(object? o) => ContentEntry.From(o) is { IsUsable: true } entry ? entry : null;

    /// <summary>
    /// Adds the files of an index: rows of [path, size, sha256, stored name or nothing]. Returns how many.
    /// </summary>
    public int AddIndex(string json)
    {
        var root = MiniJson.Parse(json, MostValues);
        if (Text(root, "format") != "vq-content-index") throw new FormatException("not a vq-content-index file");
        string group = Text(root, "group"), variant = Text(root, "variant");
        var added = 0;
        foreach (var o in MiniJson.Arr(MiniJson.Get(root, "files")) ?? [])
        {
            if (MiniJson.Arr(o) is not { Count: >= 3 } row) continue;
            var entry = new ContentEntry
            {
                Path = MiniJson.Str(row[0], ""),
                Size = (long)MiniJson.Num(row[1], 0),
                Sha = MiniJson.Str(row[2], ""),
                File = row.Count > 3 ? MiniJson.Str(row[3], "") : "",
                Group = group,
                Variant = variant,
            };
            if (Accept(entry) == null) continue;
            Files[entry.Path] = entry;
            added++;
        }
        return added;
    }

    private ContentEntry? Accept(ContentEntry entry)
    {
        if (entry.IsUsable) return entry;
        if (Refused++ == 0) FirstRefused = entry.Path;
        return null;
    }

    /// <summary>Compares dotted versions by number: -1, 0 or 1. A missing part counts as 0: 1.2 equals 1.2.0.</summary>
    public static int CompareVersions(string? a, string? b)
    {
        string[] left = (a ?? "").Split('.'), right = (b ?? "").Split('.');
        for (var i = 0; i < Math.Max(left.Length, right.Length); i++)
        {
            var order = Part(left, i).CompareTo(Part(right, i));
            if (order != 0) return order;
        }
        return 0;
    }

    /// <summary>The number at the start of part <paramref name="i"/>: "2-beta" counts as 2.</summary>
    public static long Part(string[] parts, int i) => i < parts.Length ? LeadingNumber.Digits(parts[i]) : 0;

    private static string Text(object? o, string key) => MiniJson.Str(MiniJson.Get(o, key), "");
}
