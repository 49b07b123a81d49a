using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Text;
using VQ.Engine;
using static VQ.Data.ContentWork;

namespace VQ.Data;

// Which manifest holds, and the index files that complete it.
public static partial class Content
{
    private const string ManifestName = "content.json";
    private const double ManifestTimeout = 8;
    private const int LongestManifest = 16 << 20;   // bytes, also of an index file; once read, they may take fifty times the room

    /// <summary>The manifest from where the content is, else the one saved last, else the one that ships with the application.</summary>
    private static IEnumerator FindManifest()
    {
        byte[]? bytes = null;
        if (Mode == ContentMode.Http) yield return DownloadManifest(b => bytes = b);
        else if (Mode == ContentMode.Directory)
        {
            var path = Path.Combine(BaseDir!, ManifestName);
            yield return OnThread(() => ReadFileOrNull(path), b => bytes = b);
        }

        var server = BaseUrl!;      // only a server's content is cached
        var folder = cache;
        if (TryParse(bytes, "manifest", out var manifest, out var fault))
        {
            Manifest = manifest;
            var written = folder == null;
            if (folder != null) yield return OnThread(() => folder.WriteManifest(server, bytes), ok => written = ok);
            if (!written) Warn("could not save the manifest copy");
            yield break;
        }

        if (fault != null) LastError = $"{ManifestName}: {fault}";
        Offline = true;
        bytes = null;
        if (folder != null) yield return OnThread(() => folder.ReadManifest(server), b => bytes = b);
        if (TryParse(bytes, "saved manifest", out manifest, out _))
        {
            Manifest = manifest;
            OfflineSource = "saved";
        }
        else if (Embedded != null)
        {
            Manifest = Embedded;
            OfflineSource = "embedded";
        }
        else yield break;
        Warn($"no manifest reachable - offline on the {OfflineSource} manifest {Version}");
    }

    private static IEnumerator DownloadManifest(Action<byte[]?> done)
    {
        for (var attempt = 0; attempt < 2; attempt++)
        {
            if (attempt > 0) yield return Pause(0.7);
            // A new address each time, so that no cache on the way answers.
            using var request = HttpRequest.Get($"{BaseUrl}{ManifestName}?t={DateTime.UtcNow.Ticks}", ManifestTimeout, LongestManifest);
            while (!request.IsDone) yield return null;
            if (request.Succeeded)
            {
                done(request.Body);
                yield break;
            }
            LastError = $"{ManifestName}: {request.Error}";
        }
        Warn($"manifest not reachable at {BaseUrl} ({LastError})");
        done(null);
    }

    private static IEnumerator ReadIndexes(ContentManifest manifest)
    {
        var variant = manifest.Indexes.Exists(e => e.Variant == Variant) ? Variant : "png";
        foreach (var index in manifest.Indexes)
        {
            if (index.Variant.Length > 0 && index.Variant != variant) continue;
            if (index.Size > LongestManifest)
            {
                Warn($"index {index.Path} is longer than {LongestManifest} bytes");
                continue;
            }
            yield return FetchFor(index, bytes => AddIndex(manifest, index, bytes));
        }
        if (Offline && Embedded != null && Embedded != manifest)
            foreach (var (path, entry) in Embedded.Files) manifest.Files.TryAdd(path, entry);
        var folder = $"chars/tex.{Variant}/";
        CharsVariant = manifest.Files.Keys.Any(path => path.StartsWith(folder, StringComparison.Ordinal)) ? Variant! : "png";
    }

    private static bool AddIndex(ContentManifest manifest, ContentEntry index, byte[]? bytes)
    {
        try
        {
            if (bytes != null) manifest.AddIndex(Encoding.UTF8.GetString(bytes));
            else Warn($"index {index.Path} is not available");
            return true;
        }
        catch (FormatException e)
        {
            Warn($"index {index.Path}: {e.Message}");
            return false;
        }
    }

    private static bool TryParse([NotNullWhen(true)] byte[]? json, string what,
        [NotNullWhen(true)] out ContentManifest? manifest, out string? fault)
    {
        manifest = null;
        fault = null;
        if (json == null) return false;
        try
        {
            manifest = ContentManifest.Parse(Encoding.UTF8.GetString(json));
            return true;
        }
        catch (FormatException e)
        {
            fault = e.Message;
            Warn($"{what}: {fault}");
            return false;
        }
    }
}
