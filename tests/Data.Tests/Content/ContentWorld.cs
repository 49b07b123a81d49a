using System.Collections;
using System.Text;
using System.Text.Json;
using VQ.Engine;

namespace VQ.Data.Tests;

/// <summary>
/// A machine for one test of the content store: an application with its packaged files, a content folder, a cache, and
/// time that runs twenty times as fast. Everything is put back at the end.
/// </summary>
internal sealed class ContentWorld : IDisposable
{
    /// <summary>Seconds of the fast clock for which a download may get no data, so that a busy machine stops none.</summary>
    public const float Patience = 600;

    private readonly DirectoryInfo root = Directory.CreateTempSubdirectory("vq-content");
    private readonly (string Packaged, string Persistent, string[] Arguments, Func<double> Time, long Cap, float Stall) before =
        (AppFolders.Packaged, AppFolders.Persistent, StartOptions.Arguments, Clock.Source, Content.CacheCapBytes, Content.StallSeconds);
    private readonly List<object> listed = [];
    private readonly List<object> indexes = [];

    public ContentWorld()
    {
        Folder = Path.Combine(root.FullName, "content");
        AppFolders.Packaged = Path.Combine(root.FullName, "packaged");
        AppFolders.Persistent = Path.Combine(root.FullName, "persistent");
        Directory.CreateDirectory(AppFolders.PackagedData);
        StartOptions.Arguments = [];
        Clock.Source = () => before.Time() * 20;
        Content.StallSeconds = Patience;
        Log.Written += Hear;
        Content.OnLoad();
    }

    public string Folder { get; private set; }

    /// <summary>Where the downloads go when no option says otherwise.</summary>
    public string Cache => Path.Combine(AppFolders.Persistent, "content");

    /// <summary>The downloaded files, without the saved manifest.</summary>
    public string[] CachedFiles => [.. Directory.GetDirectories(Cache).SelectMany(Directory.GetFiles)];

    public List<string> Warnings { get; } = [];

    /// <summary>Puts a file into the content folder and on the manifest's list.</summary>
    public ContentWorld Add(string path, byte[] data, string group = "", string? storedAs = null)
    {
        Write(Path.Combine(Folder, storedAs ?? path), data);
        listed.Add(new { path, sha256 = ContentWork.Sha256Hex(data), size = data.Length, group, file = storedAs ?? "" });
        return this;
    }

    /// <summary>The same for a file that an index lists.</summary>
    public ContentWorld AddIndexed(string index, string variant, string path, byte[] data)
    {
        Write(Path.Combine(Folder, path), data);
        var text = JsonSerializer.SerializeToUtf8Bytes(new
        {
            format = "vq-content-index",
            variant,
            files = new object[] { new object[] { path, data.Length, ContentWork.Sha256Hex(data) } },
        });
        Write(Path.Combine(Folder, index), text);
        indexes.Add(new { path = index, sha256 = ContentWork.Sha256Hex(text), size = text.Length, variant });
        return this;
    }

    /// <summary>Writes the list of all files so far.</summary>
    public ContentWorld Publish(string version = "1", string minVersion = "")
    {
        Write(Path.Combine(Folder, "content.json"), Manifest(version, minVersion));
        return this;
    }

    /// <summary>Begins another list: the next files are another server's content.</summary>
    public ContentWorld Anew(string folder)
    {
        listed.Clear();
        indexes.Clear();
        Folder = Path.Combine(root.FullName, folder);
        return this;
    }

    /// <summary>Ships everything listed so far with the application, too.</summary>
    public ContentWorld Embed(string version)
    {
        Write(Path.Combine(AppFolders.PackagedData, "embedded", "content.json"), Manifest(version, ""));
        foreach (var file in Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories))
        {
            var path = Path.GetRelativePath(Folder, file);
            if (path != "content.json")
                Write(Path.Combine(AppFolders.PackagedData, path.StartsWith("db") ? "" : "embedded", path), File.ReadAllBytes(file));
        }
        return this;
    }

    /// <summary>Runs the check as at the start of the program.</summary>
    public ContentState Start(params string[] arguments)
    {
        StartOptions.Arguments = arguments;
        Content.OnLoad();
        Run(Content.Init());
        return Content.State;
    }

    public static string? Read(string path)
    {
        byte[]? bytes = null;
        Run(Files.ReadBytes(path, b => bytes = b));
        return bytes == null ? null : Encoding.UTF8.GetString(bytes);
    }

    public static void Run(IEnumerator routine) => TableFiles.Run(routine);

    public static void Write(string path, byte[] data)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, data);
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        (AppFolders.Packaged, AppFolders.Persistent, StartOptions.Arguments, Clock.Source, Content.CacheCapBytes, Content.StallSeconds) =
            before;
        Content.OnLoad();
        Files.Backend = null;
        root.Delete(recursive: true);
    }

    private byte[] Manifest(string version, string minVersion) => JsonSerializer.SerializeToUtf8Bytes(new
    {
        format = "vq-content",
        formatVersion = 1,
        version,
        app = new { minVersion, url = "https://example.org/app", notes = "" },
        files = listed,
        indexes,
    });

    private void Hear(LogLevel level, string text)
    {
        if (level == LogLevel.Warn) Warnings.Add(text);
    }
}
