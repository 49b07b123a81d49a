using System.Collections.Concurrent;
using System.Text;

namespace VQ.SampleContent;

/// <summary>Takes what makers have made, from any thread. Each path can be written once.</summary>
public sealed class SampleFiles
{
    private const string Base = "base"; // the group of files that a client fetches before anything else

    private readonly string content, packaged;
    private readonly ConcurrentBag<ManifestEntry> listed = [], embedded = [];

    internal SampleFiles(string folder) => (content, packaged) = (Path.Combine(folder, "content"), Path.Combine(folder, "packaged"));

    /// <summary>A file of the game's content, by its place in the content folder: "maps/17/map.pack".</summary>
    public void AddContent(string path, byte[] data)
    {
        Write(content, path, data);
        listed.Add(ManifestEntry.Of(path, data, ""));
    }

    /// <summary>
    /// Content that a client fetches before anything else. The application carries it as well, so that without any
    /// content to be had it still gets to its first screens.
    /// </summary>
    public void AddBaseContent(string path, byte[] data)
    {
        Write(content, path, data);
        Write(packaged, "data/" + path, data);
        var entry = ManifestEntry.Of(path, data, Base);
        listed.Add(entry);
        embedded.Add(entry);
    }

    /// <summary>A file that ships with the application and is read by its place: "Music/bg_field.mp3".</summary>
    public void AddData(string path, byte[] data) => Write(packaged, "data/" + path, data);

    /// <summary>A resource that ships with the application, with its ending: "Sound/MenuPress.ogg".</summary>
    public void AddResource(string path, byte[] data) => Write(packaged, "resources/" + path, data);

    public void AddResource(string path, string text) => AddResource(path, Encoding.UTF8.GetBytes(text));

    internal void CopyApplication()
    {
        foreach (var file in ApplicationFiles.All()) Write(packaged, file, File.ReadAllBytes(Path.Combine(ApplicationFiles.Folder, file)));
    }

    /// <summary>Lists everything. The many files of the characters get index files of their own, one for each kind of texture.</summary>
    internal void WriteManifests()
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
    private static string TextureVariant(ManifestEntry file) =>
        file.Path.Split('/')[1] is var folder && folder.StartsWith("tex.", StringComparison.Ordinal) ? folder[4..] : "";

    private static void Write(string root, string path, byte[] data)
    {
        var file = Path.Combine(root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var stream = new FileStream(file, FileMode.CreateNew);
        stream.Write(data);
    }
}
