using System.Security.Cryptography;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace VQ.Play;

/// <summary>The next version of a content folder: holds what has changed, to be served before the rest.</summary>
internal sealed class ContentUpdate(string content, string folder)
{
    private const string ManifestFile = "content.json", Items = "db/itemlist.json", Scripts = "db/npc_script.json";
    private const int NameColumn = 1;

    private static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly JsonNode manifest = Read(Path.Combine(content, ManifestFile));

    public string Folder => folder;

    /// <summary>Fills a client's cache with all the files that it would have downloaded by now, except the maps.</summary>
    public void FillCache(string cache)
    {
        foreach (var file in Directory.EnumerateFiles(content, "*", SearchOption.AllDirectories))
        {
            if (Path.GetRelativePath(content, file).StartsWith("maps", StringComparison.Ordinal)) continue;
            var digest = Digest(File.ReadAllBytes(file));
            File.Copy(file, Path.Combine(Directory.CreateDirectory(Path.Combine(cache, digest[..2])).FullName, digest), overwrite: true);
        }
    }

    public void RenameItem(int item, string name)
    {
        var table = Read(Path.Combine(content, Items));
        var row = table["data"]!.AsArray().First(row => (string)row![0]! == $"{item}")!;
        row[NameColumn] = name;
        Change(Items, table);
    }

    /// <summary>Adds copies of the first talk, for people who stand nowhere, until this many people have one.</summary>
    public void FillScripts(int people)
    {
        var table = Read(Path.Combine(content, Scripts));
        var rows = table["data"]!.AsArray();
        var talkers = rows.Select(row => (string)row![0]!).ToHashSet();
        for (var number = 999; talkers.Count < people; number--)
        {
            if (!talkers.Add($"{number}")) continue;
            rows.Add(rows[0]!.DeepClone());
            rows[^1]![0] = $"{number}";
        }
        Change(Scripts, table);
    }

    /// <summary>Adds a word to those that chat refuses.</summary>
    public void ForbidWord(string word)
    {
        const string Filter = "db/FilterWord.json";
        var table = Read(Path.Combine(content, Filter));
        var row = table["data"]!.AsArray().First(row => (string)row![0]! == "#SLANG")!;
        row[1] = $"{row[1]},{word}";
        Change(Filter, table);
    }

    /// <summary>A world of fifteen dungeon maps, none of which has an entrance.</summary>
    public void CloseDungeons()
    {
        const string Entrances = "db/insdg_entrance.json", Dungeons = "db/insdg_info.json";
        const int Maps = 15, FirstUnusedMap = 200;
        Change(Entrances, new JsonObject { ["data"] = new JsonArray() });
        var table = Read(Path.Combine(content, Dungeons));
        var rows = table["data"]!.AsArray();
        while (rows.Count < Maps)
        {
            rows.Add(rows[0]!.DeepClone());
            rows[^1]![0] = $"{FirstUnusedMap + rows.Count}";
        }
        Change(Dungeons, table);
    }

    /// <summary>The content can only be used by an application of this version or a newer one.</summary>
    public void NeedApplication(string version, string page) =>
        manifest["app"] = new JsonObject { ["minVersion"] = version, ["url"] = page };

    public void Publish()
    {
        manifest["version"] = $"{manifest["version"]}.1";
        Write(ManifestFile, manifest);
    }

    private void Change(string path, JsonNode file)
    {
        var data = Write(path, file);
        var entry = manifest["files"]!.AsArray().First(entry => (string)entry!["path"]! == path)!;
        entry["sha256"] = Digest(data);
        entry["size"] = data.Length;
    }

    private byte[] Write(string path, JsonNode file)
    {
        var (place, data) = (Path.Combine(folder, path), JsonSerializer.SerializeToUtf8Bytes(file, plain));
        Directory.CreateDirectory(Path.GetDirectoryName(place)!);
        File.WriteAllBytes(place, data);
        return data;
    }

    private static string Digest(byte[] data) => Convert.ToHexStringLower(SHA256.HashData(data));

    private static JsonNode Read(string file) => JsonNode.Parse(File.ReadAllBytes(file))!;
}
