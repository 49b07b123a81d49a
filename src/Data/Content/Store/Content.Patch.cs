using System.Collections;

namespace VQ.Data;

// What the start-up check does with the download cache.
public static partial class Content
{
    /// <summary>Downloads every base file that is neither built in nor cached. One that fails does not stop the rest.</summary>
    private static IEnumerator Patch(ContentManifest manifest)
    {
        List<ContentEntry>? missing = null;
        yield return OnThread(() => MissingFiles(manifest, Embedded), list => missing = list);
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

    private static IEnumerator CleanUp(ContentManifest manifest, string cache)
    {
        var keep = manifest.Files.Values.Concat(manifest.Indexes).Select(e => e.Sha).ToHashSet(StringComparer.Ordinal);
        var cap = CacheCapBytes;
        CacheSweep? swept = null;
        yield return OnThread(() => (CacheSweep?)CleanCache(cache, keep, cap), s => swept = s);
        if (swept is not { } result) yield break;
        (Stats.CacheFilesDeleted, Stats.CacheBytesDeleted, Stats.CacheBytesKept) = result;
        if (result.FilesDeleted > 0)
            Info($"cache clean-up removed {result.FilesDeleted} file(s), {result.BytesDeleted} bytes; {result.BytesKept} bytes kept");
    }

    private static List<ContentEntry> MissingFiles(ContentManifest manifest, ContentManifest? builtIn)
    {
        var missing = manifest.Files.Values
            .Where(e => e.Group == BaseGroup && builtIn?.Files.GetValueOrDefault(e.Path)?.Sha != e.Sha && !IsCached(e))
            .ToList();
        missing.Sort((a, b) => string.CompareOrdinal(a.Path, b.Path));
        return missing;
    }

    private static bool IsCached(ContentEntry e) => new FileInfo(CachePath(e.Sha)) is { Exists: true } file && file.Length == e.Size;
}
