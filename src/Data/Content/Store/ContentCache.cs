using System.Text;
using VQ.Engine;

namespace VQ.Data;

/// <summary>
/// The downloaded files of all content servers. Each lies at ab/abcdef…, named by its digest, exactly as it was received.
/// The digest is tested on arrival; afterwards only name and length are checked, unless a reader can't use the file.
/// </summary>
internal sealed class ContentCache(string folder)
{
    private const string TempEnding = ".tmp", ManifestName = "manifest.json", ManifestSource = "manifest.source";
    private static readonly TimeSpan oldestWrite = TimeSpan.FromMinutes(10);

    private readonly Lock gate = new();
    private readonly HashSet<string> intact = [], deletedDamaged = [];  // digests of files that were checked since the start
    private long? used;     // bytes, once they were counted

    /// <summary>The result of a clean-up.</summary>
    public readonly record struct CleanResult(int FilesDeleted, long BytesDeleted, long BytesKept);

    public string Folder => folder;

    /// <summary>Digests of the files that the current manifest lists. They are deleted last.</summary>
    public IReadOnlySet<string> Listed { get; set; } = new HashSet<string>();

    public bool Has(ContentEntry e) => new FileInfo(PathOf(e)) is { Exists: true } file && file.Length == e.Size;

    public byte[]? Read(ContentEntry e) => Read(PathOf(e), e.Size);

    /// <summary>
    /// Writes a file to the cache. When the cache is full, a tenth of it is freed at once, because each clean-up scans all files. A
    /// file that is larger than the whole cache isn't written.
    /// </summary>
    public bool Write(ContentEntry e, byte[] data, long cap)
    {
        lock (gate)
        {
            if (data.Length > cap) return true;
            if (used == null || used + data.Length > cap) Clean(Math.Max(0, cap - cap / 10 - data.Length));
            used += data.Length;
        }
        return WriteAtomic(PathOf(e), data);
    }

    /// <summary>Tests a file's digest, and deletes a damaged one. True when reading it once more brings another one.</summary>
    public bool DropDamaged(ContentEntry e)
    {
        lock (gate)
        {
            if (intact.Contains(e.Sha)) return false;
            var path = PathOf(e);
            if (ContentWork.ReadFileOrNull(path) is not { } data) return deletedDamaged.Remove(e.Sha);     // another reader was first
            if (ContentWork.Sha256Hex(data) == e.Sha)
            {
                intact.Add(e.Sha);
                return false;
            }
            File.Delete(path);
            deletedDamaged.Add(e.Sha);
            return true;
        }
    }

    /// <summary>The manifest that was saved last, if it came from this server.</summary>
    public byte[]? ReadManifest(string server)
    {
        // Earlier versions didn't note where it came from.
        var source = ContentWork.ReadFileOrNull(Path.Combine(folder, ManifestSource));
        return source == null || Encoding.UTF8.GetString(source) == server
            ? ContentWork.ReadFileOrNull(Path.Combine(folder, ManifestName))
            : null;
    }

    public bool WriteManifest(string server, byte[] manifest) =>
        WriteAtomic(Path.Combine(folder, ManifestSource), Encoding.UTF8.GetBytes(server))
        && WriteAtomic(Path.Combine(folder, ManifestName), manifest);

    private string PathOf(ContentEntry e) => Path.Combine(folder, e.Sha[..2], e.Sha);

    /// <summary>Writes a file whole or not at all.</summary>
    public static bool WriteAtomic(string path, byte[] data)
    {
        try
        {
            AtomicFile.Write(path, data);
            return true;
        }
        catch (Exception)
        {
            // A file named by its digest that someone else has put there holds the same bytes.
            return ContentEntry.IsDigest(Path.GetFileName(path)) && File.Exists(path);
        }
    }

    internal static byte[]? Read(string path, long size)
    {
        try
        {
            if (new FileInfo(path) is not { Exists: true } file || file.Length != size) return null;
            var data = File.ReadAllBytes(path);
            MarkUsed(path);
            return data;
        }
        catch (Exception)
        {
            return null;
        }
    }

    /// <summary>
    /// Deletes what broken-off writes have left, then cached files until the rest fits into <paramref name="cap"/> bytes:
    /// first what the manifest in use doesn't list, and the longest unused before others. The folder may be any that the
    /// player has named, so only what has the look of the store's own files is touched.
    /// </summary>
    public CleanResult Clean(long cap)
    {
        lock (gate)
        {
            var swept = Sweep(cap);
            used = swept.BytesKept;
            return swept;
        }
    }

    private CleanResult Sweep(long cap)
    {
        var kept = new List<FileInfo>();
        long bytesKept = 0, bytesDeleted = 0;
        var deleted = 0;
        try
        {
            foreach (var shelf in new DirectoryInfo(folder).EnumerateDirectories())
            {
                if (shelf.Name.Length != 2 || !shelf.Name.All(char.IsAsciiHexDigit)) continue;
                foreach (var file in shelf.EnumerateFiles())
                {
                    if (IsLeftover(file)) Delete(file);
                    else if (ContentEntry.IsDigest(file.Name))
                    {
                        kept.Add(file);
                        bytesKept += file.Length;
                    }
                }
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Content.Warn($"cache clean-up: {e.Message}");
            return new(deleted, bytesDeleted, bytesKept);
        }

        if (bytesKept > cap) kept = [.. kept.OrderBy(file => Listed.Contains(file.Name)).ThenBy(file => file.LastWriteTimeUtc)];
        for (var i = 0; i < kept.Count && bytesKept > cap; i++)
        {
            var length = kept[i].Length;
            if (Delete(kept[i])) bytesKept -= length;
        }
        return new(deleted, bytesDeleted, bytesKept);

        bool Delete(FileInfo file)
        {
            try
            {
                var length = file.Length;
                file.Delete();
                bytesDeleted += length;
                deleted++;
                return true;
            }
            catch (Exception)
            {
                return false;
            }
        }
    }

    // A younger one is being written.
    private static bool IsLeftover(FileInfo file) =>
        file.Name.EndsWith(TempEnding, StringComparison.Ordinal) && DateTime.UtcNow - file.LastWriteTimeUtc >= oldestWrite;

    /// <summary>The clean-up goes by the time of the last use.</summary>
    private static void MarkUsed(string path)
    {
        try
        {
            File.SetLastWriteTimeUtc(path, DateTime.UtcNow);
        }
        catch (Exception)
        {
            // A cache that can only be read still serves.
        }
    }
}
