namespace VQ.Engine;

/// <summary>Files that other users of this machine can't read, where the system knows such a right.</summary>
public static class PrivateFile
{
    /// <summary>Options to write a file. The right is that of a new file; an existing one keeps its own.</summary>
    public static FileStreamOptions Options(FileMode mode, FileShare share = FileShare.Read)
    {
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.Write, Share = share };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return options;
    }
}
