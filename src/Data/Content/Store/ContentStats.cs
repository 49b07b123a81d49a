namespace VQ.Data;

/// <summary>What the content store has done since the start. Only the store counts, on the main loop.</summary>
public sealed class ContentStats
{
    private const int MaxDownloadedPaths = 400;
    private const int MaxFailedPaths = 50;

    /// <summary>Fetches of stored files, whatever came of them.</summary>
    public int Requests { get; internal set; }
    public int Downloads { get; private set; }
    public int CacheHits { get; private set; }
    public int EmbeddedHits { get; private set; }
    /// <summary>Files from the content folder.</summary>
    public int DiskReads { get; private set; }
    public int Retries { get; internal set; }
    public int Failures { get; private set; }
    /// <summary>Downloads of the wrong size or with the wrong digest.</summary>
    public int HashMismatches { get; internal set; }
    /// <summary>Reads of files that are nowhere in the content.</summary>
    public int Missing { get; internal set; }
    /// <summary>Outdated built-in files that stood in for ones that were not to be had.</summary>
    public int StaleBuiltIn { get; internal set; }
    public int PacksMounted { get; internal set; }
    public int DecryptedFiles { get; internal set; }

    public long DownloadedBytes { get; private set; }
    public long CacheBytesRead { get; private set; }
    public long EmbeddedBytesRead { get; private set; }
    public long DiskBytesRead { get; private set; }

    /// <summary>Number of files that the last clean-up of the cache deleted.</summary>
    public int CacheFilesDeleted { get; internal set; }
    public long CacheBytesDeleted { get; internal set; }
    public long CacheBytesKept { get; internal set; }

    public int PatchFiles { get; internal set; }
    public long PatchBytes { get; internal set; }

    /// <summary>The first paths that were downloaded, and the first that failed.</summary>
    public List<string> DownloadedPaths { get; } = [];
    public List<string> FailedPaths { get; } = [];

    public override string ToString() =>
        $"requests {Requests}, downloads {Downloads} ({DownloadedBytes} bytes), cache hits {CacheHits} ({CacheBytesRead} bytes), "
        + $"embedded {EmbeddedHits} ({EmbeddedBytesRead} bytes), disk {DiskReads}, retries {Retries}, failures {Failures}, "
        + $"missing {Missing}, packs mounted {PacksMounted}, decrypted {DecryptedFiles}";

    internal void NoteDisk(long bytes)
    {
        DiskReads++;
        DiskBytesRead += bytes;
    }

    internal void NoteCache(long bytes)
    {
        CacheHits++;
        CacheBytesRead += bytes;
    }

    internal void NoteEmbedded(long bytes)
    {
        EmbeddedHits++;
        EmbeddedBytesRead += bytes;
    }

    internal void NoteDownload(string path, long bytes)
    {
        Downloads++;
        DownloadedBytes += bytes;
        if (DownloadedPaths.Count < MaxDownloadedPaths) DownloadedPaths.Add(path);
    }

    internal void NoteFailure(string path)
    {
        Failures++;
        if (FailedPaths.Count < MaxFailedPaths) FailedPaths.Add(path);
    }
}
