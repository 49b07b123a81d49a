namespace VQ.Engine;

/// <summary>A file that one process at a time can hold. The system frees it when the process ends, however that happens.</summary>
public static class LockFile
{
    /// <summary>Locks the file until the result is disposed. Throws if the file can't be written.</summary>
    /// <returns>Null while another process holds the lock.</returns>
    public static FileStream? TryTake(string file)
    {
        try
        {
            // Private, because who can read the file can lock it.
            // The file stays: were it deleted, one process could hold the old file and another a new one of its name.
            return new FileStream(file, PrivateFile.Options(FileMode.OpenOrCreate, FileShare.None));
        }
        catch (IOException e) when (IsSharingFault(e))
        {
            return null;
        }
    }

    /// <summary>
    /// Whether a process holds the lock. Several programs may ask at the same time. False for a file that is missing or belongs to another
    /// user.
    /// </summary>
    public static bool IsHeld(string file)
    {
        try
        {
            using var look = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.Read);
            return false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e is IOException fault && IsSharingFault(fault);
        }
    }

    private static bool IsSharingFault(IOException e)
    {
        const int SharingViolation = 32, LinuxWouldBlock = 11, MacWouldBlock = 35; // the systems' own numbers
        return (e.HResult & 0xFFFF) == (OperatingSystem.IsWindows() ? SharingViolation
            : OperatingSystem.IsMacOS() ? MacWouldBlock : LinuxWouldBlock);
    }
}
