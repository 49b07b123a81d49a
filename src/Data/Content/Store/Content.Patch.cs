using System.Collections;
using static VQ.Data.ContentWork;

namespace VQ.Data;

// What the start-up check does with the download cache.
public static partial class Content
{
    /// <summary>
    /// Downloads every base file that is neither built in nor cached, as far as the cache can hold them. One that fails does
    /// not stop the rest.
    /// </summary>
    private static IEnumerator Patch(ContentManifest manifest)
    {
        List<ContentEntry>? missing = null;
        var cached = cache!;
        var cap = CacheCapBytes;
        yield return OnThread(() => MissingFiles(manifest, Embedded, cached, cap), list => missing = list);
        if (missing is not { Count: > 0 }) yield break;
        State = ContentState.Updating;
        PatchBytesTotal = missing.Sum(e => e.Size);
        long finished = 0;
        foreach (var entry in missing)
        {
            byte[]? data = null;
            yield return Fetch(entry, b => data = b, n => PatchBytesDone = finished + n);
            PatchBytesDone = finished += entry.Size;
            if (data == null) continue;
            Stats.PatchFiles++;
            Stats.PatchBytes += entry.Size;
        }
        Info($"data patch {Stats.PatchFiles} of {missing.Count} file(s), {Stats.PatchBytes} bytes");
    }

    private static IEnumerator CleanUp(ContentCache cache)
    {
        var cap = CacheCapBytes;
        ContentCache.CleanResult? swept = null;
        yield return OnThread(() => (ContentCache.CleanResult?)cache.Clean(cap), s => swept = s);
        if (swept is not { } result) yield break;
        Stats.CacheFilesDeleted = result.FilesDeleted;
        Stats.CacheBytesDeleted = result.BytesDeleted;
        Stats.CacheBytesKept = result.BytesKept;
        if (result.FilesDeleted > 0)
            Info($"cache clean-up removed {result.FilesDeleted} file(s), {result.BytesDeleted} bytes; {result.BytesKept} bytes kept");
    }

    private static List<ContentEntry> MissingFiles(ContentManifest manifest, ContentManifest? builtIn, ContentCache cache, long cap)
    {
        var cached = manifest.Files.Values
            .Where(e => e.Group == BaseGroup && builtIn?.Files.GetValueOrDefault(e.Path)?.Sha != e.Sha)
            .ToLookup(cache.Has);
        var missing = cached[false].OrderBy(e => e.Path, StringComparer.Ordinal).ToList();
        cap -= cached[true].Sum(e => e.Size);
        // What would push others of them out again is fetched when it is needed.
        missing.RemoveAll(e =>
        {
            var fits = e.Size <= cap;
            if (fits) cap -= e.Size;
            return !fits;
        });
        return missing;
    }
}
