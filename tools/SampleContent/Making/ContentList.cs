using System.Security.Cryptography;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using VQ.Data;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>
/// Lists the files of a content folder again, after some have changed: "content.json" and the index files hold the size and digest of
/// each, and clients refuse a file that differs. What an operator has written into the lists stays.
/// </summary>
public sealed class ContentList
{
    private const string ManifestName = "content.json", Base = "base";

    private static readonly JsonSerializerOptions compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    private static readonly JsonSerializerOptions readable = new(compact) { WriteIndented = true };

    private readonly string folder;
    private readonly JsonObject manifest;
    private readonly HashSet<string> present;   // stored names that no list has claimed yet
    private readonly Dictionary<string, Place> places = new(StringComparer.Ordinal);
    private int changed, added, gone;

    /// <summary>Where the files of a folder are listed, for new ones beside them.</summary>
    private sealed record Place(JsonArray Files, string? Group);

    private ContentList(string folder)
    {
        this.folder = folder;
        var file = Path.Combine(folder, ManifestName);
        manifest = File.Exists(file) ? Read(ManifestName) : new() { ["format"] = "vq-content", ["formatVersion"] = 1, ["version"] = "1" };
        present =
        [
            .. Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
                .Select(path => Path.GetRelativePath(folder, path).Replace('\\', '/'))
                .Where(path => path != ManifestName && !path.Split('/').Any(name => name.StartsWith('.'))),
        ];
    }

    /// <param name="version">The content's new version; null leaves it.</param>
    /// <returns>What has changed, in one line.</returns>
    public static string Renew(string folder, string? version)
    {
        if (!Directory.Exists(folder)) throw new IOException($"{folder} is no folder.");
        var list = new ContentList(folder);
        list.Renew();
        if (version != null) list.manifest["version"] = version;
        AtomicFile.Write(Path.Combine(folder, ManifestName), JsonSerializer.SerializeToUtf8Bytes(list.manifest, readable));
        return $"{list.changed} changed, {list.added} new, {list.gone} gone";
    }

    private void Renew()
    {
        var files = Array(manifest, "files");
        var indexes = Array(manifest, "indexes");
        var documents = indexes.ToDictionary(index => Stored(index!), index => Read(Stored(index!)));
        present.ExceptWith(documents.Keys);

        RenewAll(files, entry => Stored(entry), (entry, size, digest) => (entry["size"], entry["sha256"]) = (size, digest),
            entry => new(files, (string?)entry["group"]));
        // A file at the path of an entry that names another "file" is an older version, which stays for players who are online.
        present.ExceptWith(files.Concat(indexes).Select(entry => (string)entry!["path"]!));
        foreach (var rows in documents.Values.Select(document => Array(document, "files")))
        {
            RenewAll(rows, row => StoredInRow(row) is { Length: > 0 } file ? file : (string)row[0]!,
                (row, size, digest) => (row[1], row[2]) = (size, digest), _ => new(rows, null));
            present.ExceptWith(rows.Select(row => (string)row![0]!));
        }
        LeaveOutFormerPatches(files.Concat(indexes).Select(entry => (string?)entry!["file"])
            .Concat(documents.Values.SelectMany(document => Array(document, "files")).Select(StoredInRow)));
        foreach (var path in present.Order(StringComparer.Ordinal)) Add(path, files);

        foreach (var index in indexes)
        {
            WriteIndex(Stored(index!), documents[Stored(index!)]);
            var (size, digest) = Measure(Stored(index!));
            (index!["size"], index["sha256"]) = (size, digest);
        }
    }

    // The names that patches have given to files are kept in the manifest: once the next patch has another name, nothing else tells
    // the older one from a new file.
    private void LeaveOutFormerPatches(IEnumerable<string?> patches)
    {
        var former = Array(manifest, "patches").Select(name => (string?)name);
        string[] all = [.. former.Concat(patches).OfType<string>().Where(name => File.Exists(Path.Combine(folder, name))).Distinct()];
        present.ExceptWith(all);
        if (all is []) manifest.Remove("patches");
        else manifest["patches"] = new JsonArray([.. all.Select(name => (JsonNode)name)]);
    }

    private void RenewAll(JsonArray entries, Func<JsonNode, string> stored, Action<JsonNode, long, string> set, Func<JsonNode, Place> place)
    {
        for (var i = entries.Count - 1; i >= 0; i--)
        {
            var entry = entries[i]!;
            var name = stored(entry);
            if (!File.Exists(Path.Combine(folder, name)))
            {
                entries.RemoveAt(i);
                gone++;
                continue;
            }
            present.Remove(name);
            places.TryAdd(FolderOf(name), place(entry));
            var before = entry.ToJsonString();
            var (size, digest) = Measure(name);
            set(entry, size, digest);
            if (entry.ToJsonString() != before) changed++;
        }
    }

    // A new file is listed as its neighbours are. Without any, the client needs tables and the server list before all else.
    private void Add(string path, JsonArray files)
    {
        var (size, digest) = Measure(path);
        var place = places.GetValueOrDefault(FolderOf(path))
            ?? new Place(files, path == "net.json" || path.StartsWith("db/", StringComparison.Ordinal) ? Base : null);
        place.Files.Add(place.Files == files
            ? new JsonObject { ["path"] = path, ["sha256"] = digest, ["size"] = size, ["group"] = place.Group ?? "" }
            : new JsonArray(path, size, digest));
        added++;
    }

    private (long Size, string Digest) Measure(string name)
    {
        using var stream = File.OpenRead(Path.Combine(folder, name));
        return (stream.Length, Convert.ToHexStringLower(SHA256.HashData(stream)));
    }

    private JsonObject Read(string name)
    {
        try
        {
            var data = File.ReadAllBytes(Path.Combine(folder, name));
            var text = Encoding.UTF8.GetString(ContentCipher.IsEncrypted(data) ? ContentCipher.Decrypt(data) : data);
            return JsonNode.Parse(text.TrimStart('\uFEFF')) as JsonObject // clients ignore this mark of the encoding too
                ?? throw new InvalidDataException($"{name} holds no JSON object.");
        }
        catch (JsonException e)
        {
            throw new InvalidDataException($"{name}: {e.Message}", e);
        }
    }

    private void WriteIndex(string name, JsonObject document)
    {
        var file = Path.Combine(folder, name);
        var data = JsonSerializer.SerializeToUtf8Bytes(document, compact);
        AtomicFile.Write(file, ContentCipher.IsEncrypted(File.ReadAllBytes(file)) ? ContentCipher.Encrypt(data) : data);
    }

    private static JsonArray Array(JsonObject document, string name)
    {
        if (document[name] is JsonArray array) return array;
        array = [];
        document[name] = array;
        return array;
    }

    private static string? StoredInRow(JsonNode? row) => row!.AsArray().Count > 3 ? (string?)row[3] : null;

    private static string Stored(JsonNode entry) => (string?)entry["file"] is { Length: > 0 } file ? file : (string)entry["path"]!;

    private static string FolderOf(string path) => path[..Math.Max(0, path.LastIndexOf('/'))];
}
