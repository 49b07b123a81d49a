namespace VQ.Engine;

/// <summary>A file that one process at a time can hold. The system frees it when the process ends, however that happens.</summary>
public static class LockFile
{
    /// <summary>Locks the file until the result is disposed. Throws if the file can't be written.</summary>
    /// <returns>Null while another process holds the lock.</returns>
    public static FileStream? TryTake(string file)
    {
        var options = new FileStreamOptions { Mode = FileMode.OpenOrCreate, Access = FileAccess.Write, Share = FileShare.None };
        // Other users of this machine must not be able to read the file, or they could lock it.
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            // The file stays: were it deleted, one process could hold the old file and another a new one of its name.
            return new FileStream(file, options);
        }
        catch (IOException e) when (IsHeld(e))
        {
            return null;
        }
    }

    private static bool IsHeld(IOException e)
    {
        const int SharingViolation = 32, LinuxWouldBlock = 11, MacWouldBlock = 35; // the systems' own numbers
        return (e.HResult & 0xFFFF) == (OperatingSystem.IsWindows() ? SharingViolation
            : OperatingSystem.IsMacOS() ? MacWouldBlock : LinuxWouldBlock);
    }
}
