namespace VQ.Engine;

/// <summary>Writes a file whole or not at all, whenever the power goes.</summary>
public static class AtomicFile
{
    /// <param name="ownerOnly">Keeps other users of this machine from reading the file, where the system can.</param>
    public static void Write(string path, ReadOnlySpan<byte> data, bool ownerOnly = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var part = $"{path}.{Guid.NewGuid():N}.tmp";
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (ownerOnly && !OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var stream = new FileStream(part, options))
            {
                stream.Write(data);
                stream.Flush(flushToDisk: true);
            }
            File.Move(part, path, overwrite: true);
        }
        catch
        {
            File.Delete(part);
            throw;
        }
    }
}
