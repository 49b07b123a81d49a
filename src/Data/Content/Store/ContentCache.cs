using VQ.Engine;

namespace VQ.Data;

/// <summary>
/// The downloaded files. Each lies at ab/abcdef…, named by its digest, exactly as it came. The digest was tested on
/// arrival, so afterwards name and length vouch for it: nothing may ever be written there in part.
/// </summary>
internal sealed class ContentCache(string folder)
{
    private const string TempEnding = ".tmp";
    private static readonly TimeSpan oldestWrite = TimeSpan.FromMinutes(10);

    /// <summary>What a clean-up has done.</summary>
    public readonly record struct Sweep(int FilesDeleted, long BytesDeleted, long BytesKept);

    public string Folder => folder;

    public bool Has(ContentEntry e) => new FileInfo(PathOf(e)) is { Exists: true } file && file.Length == e.Size;

    public byte[]? Read(ContentEntry e) => Read(PathOf(e), e.Size);

    public bool Write(ContentEntry e, byte[] data) => WriteAtomic(PathOf(e), data);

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
    /// Deletes cached files that are not in <paramref name="keep"/>, then the longest unused until the rest fits into
    /// <paramref name="cap"/> bytes. The folder may be any that the player has named, so only what has the look of
    /// the store's own files is touched.
    /// </summary>
    public Sweep Clean(IReadOnlySet<string> keep, long cap)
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
                    if (keep.Contains(file.Name))
                    {
                        kept.Add(file);
                        bytesKept += file.Length;
                    }
                    else if (IsLeftover(file)) Delete(file);
                }
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Content.Warn($"cache clean-up: {e.Message}");
            return new(deleted, bytesDeleted, bytesKept);
        }

        if (bytesKept > cap) kept.Sort((a, b) => a.LastWriteTimeUtc.CompareTo(b.LastWriteTimeUtc));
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

    private static bool IsLeftover(FileInfo file) =>
        file.Name.EndsWith(TempEnding, StringComparison.Ordinal)
            ? DateTime.UtcNow - file.LastWriteTimeUtc >= oldestWrite    // a younger one is being written
            : ContentEntry.IsDigest(file.Name);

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
