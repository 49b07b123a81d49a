/*
 * Writes the content store's counters as metrics, so that a run shows whether its files came from
 * downloads, the cache, embedded data or the disk. ContentMetrics measures nothing itself: it
 * reads the totals as they stand, so it has to run after the work that is to be counted. The
 * metric holds a shortened list of downloads, and the full list goes to a text file.
 */
using VQ.World;

namespace VQ.Game.AutoTests;

// What the content store did during the run.
public sealed partial class AutoTest
{
    private const int ListedFiles = 12;

    private void ContentMetrics()
    {
        var stats = Content.Stats;
        var loaded = stats.DownloadedPaths;
        Metric("content_state", Content.State);
        Metric("content_mode", Content.Mode);
        Metric("content_variant", $"{Content.Variant} (characters: {Content.CharsVariant})");
        Metric("content_version", Content.Version);
        Metric("content_offline", Content.Offline ? $"true ({Content.OfflineSource} manifest)" : "false");
        Metric("content_requests", stats.Requests);
        Metric("content_downloads", stats.Downloads);
        Metric("content_downloaded_bytes", stats.DownloadedBytes);
        // With 15 paths this gives the first 12 and ", ... (15 in all)"; with exactly 12 there is
        // no suffix.
        Metric("content_downloaded_files", loaded.Count == 0 ? "none"
            : string.Join(", ", loaded.Take(ListedFiles)) + (loaded.Count > ListedFiles ? $", ... ({loaded.Count} in all)" : ""));
        Metric("content_cache_hits", stats.CacheHits);
        Metric("content_cache_bytes_read", stats.CacheBytesRead);
        Metric("content_embedded_hits", stats.EmbeddedHits);
        Metric("content_embedded_bytes_read", stats.EmbeddedBytesRead);
        Metric("content_disk_reads", stats.DiskReads);
        Metric("content_patch_files", stats.PatchFiles);
        Metric("content_retries", stats.Retries);
        Metric("content_failures", stats.Failures);
        Metric("content_hash_mismatches", stats.HashMismatches);
        Metric("content_stale_builtin_used", stats.StaleBuiltIn);
        Metric("content_cache_files_deleted", stats.CacheFilesDeleted);
        Metric("content_cache_bytes_kept", stats.CacheBytesKept);
        Metric("content_packs_mounted", stats.PacksMounted);
        Metric("textures_from_vtex", Vtex.TexturesCreated);
        Metric("textures_vtex_bytes", Vtex.BytesUploaded);
        Metric("images_decoded_on_cpu", ContentMapIO.ImagesDecoded);
        // The key is absent when nothing failed, so a reader must take its absence as none.
        if (stats.FailedPaths.Count > 0) Metric("content_failed_files", string.Join(", ", stats.FailedPaths));
        // Without an output folder the full list is dropped. Without downloads the file holds a
        // single line break.
        if (outDir != null) DesktopFiles.WriteText(outDir, "vqauto_downloads.txt", string.Join('\n', loaded) + "\n");
    }
}
