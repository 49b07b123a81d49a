namespace VQ.Engine;

/// <summary>Writes a file whole or not at all, whenever the power goes.</summary>
public static class AtomicFile
{
    private const string TempEnding = ".tmp";
    private static readonly TimeSpan longestWrite = TimeSpan.FromMinutes(1);

    /// <param name="ownerOnly">Keeps other users of this machine from reading the file, where the system can.</param>
    public static void Write(string path, ReadOnlySpan<byte> data, bool ownerOnly = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var part = $"{path}.{Guid.NewGuid():N}{TempEnding}";
        var options = ownerOnly ? PrivateFile.Options(FileMode.CreateNew) : new() { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        try
        {
            using (var stream = new FileStream(part, options))
            {
                stream.Write(data);
                stream.Flush(flushToDisk: true);
            }
            FileRetry.Retry(() => File.Move(part, path, overwrite: true));
        }
        catch
        {
            File.Delete(part);
            throw;
        }
    }

    /// <summary>Deletes what a killed program has left half-written in a folder. Others may be writing there just now.</summary>
    public static void Sweep(string folder)
    {
        try
        {
            foreach (var file in new DirectoryInfo(folder).EnumerateFiles($"*{TempEnding}"))
                if (IsPart(file.Name) && DateTime.UtcNow - file.LastWriteTimeUtc > longestWrite) file.Delete();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The folder does not exist yet, or the files can be deleted at the next start.
        }
    }

    private static bool IsPart(string name) => name.Split('.') is [_, .., var id, _] && Guid.TryParseExact(id, "N", out _);
}
