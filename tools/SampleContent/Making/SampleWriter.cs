using System.Collections.Concurrent;

namespace VQ.SampleContent;

/// <summary>Lays the sample's files into its two folders, from any thread, and lists them in the manifests.</summary>
internal sealed class SampleWriter(string folder)
{
    private const string Base = "base"; // the group of files that a client fetches before anything else

    private readonly string content = Path.Combine(folder, "content"), packaged = Path.Combine(folder, "packaged");
    private readonly ConcurrentBag<ManifestEntry> listed = [], embedded = [];

    public void Write(SampleFile file)
    {
        var (place, path, data) = file;
        if (place == SamplePlace.Packaged)
        {
            Write(packaged, path, data);
            return;
        }
        Write(content, path, data);
        var entry = ManifestEntry.Of(path, data, place == SamplePlace.BaseContent ? Base : "");
        listed.Add(entry);
        if (place != SamplePlace.BaseContent) return;
        Write(packaged, "data/" + path, data);
        embedded.Add(entry);
    }

    public void CopyApplication()
    {
        foreach (var file in ApplicationFiles.All()) Write(packaged, file, File.ReadAllBytes(Path.Combine(ApplicationFiles.Folder, file)));
    }

    /// <summary>Lists everything. The many files of the characters get index files of their own, one for each kind of texture.</summary>
    public void WriteManifests()
    {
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

    private static void Write(string root, string path, byte[] data)
    {
        var file = Path.Combine(root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var stream = new FileStream(file, FileMode.CreateNew);
        stream.Write(data);
    }
}
