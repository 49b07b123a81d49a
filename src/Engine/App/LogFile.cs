namespace VQ.Engine;

/// <summary>
/// The file that keeps the log: the one that "-logFile" names, or else "log.txt" in the player's data folder. The log of the start
/// before stays beside it as "log.old.txt", since players look for the reason of a crash after they have started again.
/// </summary>
public static class LogFile
{
    /// <summary>Windows of the game on one data folder that have a log each.</summary>
    public const int MostWindows = 9;

    private static string? asked;

    /// <summary>Where the log goes; null before <see cref="Open"/>.</summary>
    public static string? Current { get; private set; }

    /// <summary>1, or a higher number if other windows of the game were open when this one opened.</summary>
    public static int WindowNumber { get; internal set; } = 1;

    /// <summary>Begins the file. A second call with the same options changes nothing.</summary>
    public static void Open()
    {
        var file = StartOptions.Value("-logFile") is { Length: > 0 } named ? named : Path.Combine(AppFolders.Persistent, "log.txt");
        file = Path.GetFullPath(file);
        if (file == asked) return;
        asked = file;
        Current = Claim(file);
        Log.OpenFile(Current);
        Log.Info($"[VQ] program {AppInfo.Version}, {AppInfo.Platform}, {Environment.OSVersion}");
    }

    /// <summary>Sets the former log aside. While another window writes that one, the next free number is taken.</summary>
    private static string Claim(string file)
    {
        try
        {
            for (var window = 1; window <= MostWindows; window++)
            {
                var free = window == 1 ? file : Renamed(file, $"-{window}");
                WindowNumber = window;
                // A device such as /dev/null has no length, and /dev/stdout is a link.
                if (new FileInfo(free) is not { Exists: true, Length: > 0, LinkTarget: null }) return free;
                using (var held = LockFile.TryTake(free))
                    if (held == null) continue;
                FileRetry.Retry(() => File.Move(free, Renamed(free, ".old"), overwrite: true));
                return free;
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Then the former log is written over, or the log reports that its file can't be written.
        }
        return file;
    }

    private static string Renamed(string file, string addition) =>
        Path.Combine(Path.GetDirectoryName(file)!, Path.GetFileNameWithoutExtension(file) + addition + Path.GetExtension(file));
}
