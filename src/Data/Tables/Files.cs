using System.Collections;
using System.Text;
using VQ.Engine;

namespace VQ.Data;

/// <summary>
/// The one front for reading a content file by its relative path. It reads the data folder that ships with the
/// application until the content store puts itself behind it. Every completion is called once, on the main loop.
/// </summary>
public static class Files
{
    /// <summary>Takes over every read: the content store installs itself here.</summary>
    public static Func<string, Action<byte[]?>, IEnumerator>? Backend { get; set; }

    /// <summary>Replaces the packaged data folder; a folder or an address.</summary>
    public static string? StreamingRoot { get; set; }

    public static IEnumerator ReadBytes(string rel, Action<byte[]?> done) =>
        Backend != null ? Backend(rel, done) : ReadStreaming(rel, done);

    /// <summary>Reads a packaged file; null when it is missing or can't be read.</summary>
    public static IEnumerator ReadStreaming(string rel, Action<byte[]?> done)
    {
        byte[]? bytes = null;
        if (StaysInside(rel))
        {
            using var request = HttpRequest.Get(Url(rel));
            while (!request.IsDone) yield return request;
            if (request.Succeeded) bytes = request.Body;
        }
        done(bytes);
    }

    public static IEnumerator ReadText(string rel, Action<string?> done)
    {
        byte[]? bytes = null;
        yield return ReadBytes(rel, b => bytes = b);
        done(bytes == null ? null : Encoding.UTF8.GetString(bytes));
    }

    /// <summary>Where a packaged file lies, as an address.</summary>
    public static string Url(string rel)
    {
        var path = Path.Combine(StreamingRoot ?? AppFolders.PackagedData, rel).Replace('\\', '/');
        if (path.Contains("://", StringComparison.Ordinal)) return path;
        // Windows names a folder of another machine by "//MACHINE/". In an address these three mean something else than in a name.
        var begin = OperatingSystem.IsWindows() && path.StartsWith("//", StringComparison.Ordinal) ? "file://" : "file:///";
        return begin + path.TrimStart('/').Replace("%", "%25").Replace("#", "%23").Replace("?", "%3F");
    }

    /// <summary>Whether a name from a file may become a path: it can't lead out of the content.</summary>
    public static bool StaysInside(string rel) =>
        !Path.IsPathRooted(rel) && !rel.Contains(':') && !rel.Split('/', '\\').Contains("..");
}
