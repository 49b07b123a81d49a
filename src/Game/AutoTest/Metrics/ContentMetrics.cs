/*
 * Copies the content store's running totals into a RunRecord, which logs them and keeps them for
 * the result file. Write only reads the counters of Content, Vtex and ContentMapIO, so it belongs
 * at the end of the work being reported. Long lists are treated in two ways: shortened in the
 * metric, complete in a separate text file.
 */
using VQ.World;

namespace VQ.Game.AutoTests;

/// <summary>What the content store did during the run.</summary>
internal static class ContentMetrics
{
    /// <summary>
    /// Limits only the metric; the text file has the complete list.
    /// </summary>
    private const int ListedFiles = 12;

    public static void Write(RunRecord record)
    {
        var stats = Content.Stats;
        var loaded = stats.DownloadedPaths;
        record.Metric("content_state", Content.State);
        record.Metric("content_mode", Content.Mode);
        record.Metric("content_variant", $"{Content.Variant} (characters: {Content.CharsVariant})");
        record.Metric("content_version", Content.Version);
        record.Metric("content_offline", Content.Offline ? $"true ({Content.OfflineSource} manifest)" : "false");
        record.Metric("content_requests", stats.Requests);
        record.Metric("content_downloads", stats.Downloads);
        record.Metric("content_downloaded_bytes", stats.DownloadedBytes);
        // An empty list becomes "none". Of 20 paths the first 12 are named, followed by the total
        // of 20.
        record.Metric("content_downloaded_files", loaded.Count == 0 ? "none"
            : string.Join(", ", loaded.Take(ListedFiles)) + (loaded.Count > ListedFiles ? $", ... ({loaded.Count} in all)" : ""));
        record.Metric("content_cache_hits", stats.CacheHits);
        record.Metric("content_cache_bytes_read", stats.CacheBytesRead);
        record.Metric("content_embedded_hits", stats.EmbeddedHits);
        record.Metric("content_embedded_bytes_read", stats.EmbeddedBytesRead);
        record.Metric("content_disk_reads", stats.DiskReads);
        record.Metric("content_patch_files", stats.PatchFiles);
        record.Metric("content_retries", stats.Retries);
        record.Metric("content_failures", stats.Failures);
        record.Metric("content_hash_mismatches", stats.HashMismatches);
        record.Metric("content_stale_builtin_used", stats.StaleBuiltIn);
        record.Metric("content_cache_files_deleted", stats.CacheFilesDeleted);
        record.Metric("content_cache_bytes_kept", stats.CacheBytesKept);
        record.Metric("content_packs_mounted", stats.PacksMounted);
        record.Metric("textures_from_vtex", Vtex.TexturesCreated);
        record.Metric("textures_vtex_bytes", Vtex.BytesUploaded);
        record.Metric("images_decoded_on_cpu", ContentMapIO.ImagesDecoded);
        // Written only after a failure, so that a result with this key stands out; the number of
        // failures is always there.
        if (stats.FailedPaths.Count > 0) record.Metric("content_failed_files", string.Join(", ", stats.FailedPaths));
        // Needs no check for a folder, because WriteFile does nothing without one. An empty list
        // still produces a file with one line break.
        record.WriteFile("vqauto_downloads.txt", string.Join('\n', loaded) + "\n");
    }
}
