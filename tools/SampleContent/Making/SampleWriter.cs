using System.Collections.Concurrent;

namespace VQ.SampleContent;

/// <summary>
/// Lays the sample's files into its two folders, from any thread, and lists them in the manifests. Files that "packaged" holds
/// before the makers begin stay as they are: an operator's own login picture wins over the sample's.
/// </summary>
/// <param name="artworkOnly">Writes only what the client needs from the sample when it plays another game's content.</param>
internal sealed class SampleWriter(string folder, bool artworkOnly = false)
{
    private const string Base = "base"; // the group of files that a client fetches before anything else

    private readonly string content = Path.Combine(folder, "content"), packaged = Path.Combine(folder, "packaged");
    private readonly ConcurrentBag<ManifestEntry> listed = [], embedded = [];
    private readonly HashSet<string> present = FilesIn(Path.Combine(folder, "packaged"));

    public void Write(SampleFile file)
    {
        var (place, path, data) = file;
        if (place == SamplePlace.Packaged)
        {
            if (!present.Contains(path)) Write(packaged, path, data);
            return;
        }
        if (artworkOnly) return;
        Write(content, path, data);
        var entry = ManifestEntry.Of(path, data, place == SamplePlace.BaseContent ? Base : "");
        listed.Add(entry);
        if (place != SamplePlace.BaseContent || present.Contains("data/" + path)) return;
        Write(packaged, "data/" + path, data);
        embedded.Add(entry);
    }

    public void CopyApplication()
    {
        foreach (var file in ApplicationFiles.All())
        {
            Write(packaged, file, File.ReadAllBytes(Path.Combine(ApplicationFiles.Folder, file)));
            present.Add(file);
        }
    }

    /// <summary>Lists all files. The many files of the characters have separate indexes, one for each kind of texture.</summary>
    public void WriteManifests()
    {
        if (artworkOnly) return;
        var indexes = new List<(ManifestEntry, string)>();
        foreach (var files in listed.Where(IsCharacter).GroupBy(TextureVariant).OrderBy(files => files.Key))
        {
            var path = files.Key == "" ? "index/chars.json" : $"index/chars.{files.Key}.json";
            var data = Manifest.Index(files, files.Key);
            Write(content, path, data);
            indexes.Add((ManifestEntry.Of(path, data, ""), files.Key));
        }
        Write(content, "content.json", Manifest.Content(listed.Where(f => !IsCharacter(f)), indexes));
        Write(packaged, "data/embedded/content.json", Manifest.Content(embedded, []));
    }

    private static bool IsCharacter(ManifestEntry file) => file.Path.StartsWith("chars/", StringComparison.Ordinal);

    // "chars/tex.png/face.png" is of the variant "png"; models are of none.
    private static string TextureVariant(ManifestEntry file)
    {
        var folder = file.Path.Split('/')[1];
        return folder.StartsWith("tex.", StringComparison.Ordinal) ? folder[4..] : "";
    }

    private static HashSet<string> FilesIn(string root) => Directory.Exists(root)
        ? [.. Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(root, file).Replace('\\', '/'))]
        : [];

    private static void Write(string root, string path, byte[] data)
    {
        var file = Path.Combine(root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var stream = new FileStream(file, FileMode.CreateNew);
        stream.Write(data);
    }
}
