using System.Diagnostics;
using VQ.Engine;

namespace VQ.LocalServer;

/// <summary>Prevents a second server from using the same accounts: each would overwrite what the other has saved.</summary>
internal sealed class BookLock : IDisposable
{
    private const string FileName = "accounts.lock", HolderFile = "accounts.holder", AtPort = ", port ";
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(1), pause = TimeSpan.FromMilliseconds(10);

    private readonly FileStream held;
    private readonly string folder;

    private BookLock(FileStream held, string folder)
    {
        this.held = held;
        this.folder = folder;
    }

    /// <summary>Throws when another server holds the folder; the message tells which.</summary>
    /// <param name="port">Where players log in.</param>
    public static BookLock Take(string folder, int port)
    {
        Directory.CreateDirectory(folder);
        var file = Path.Combine(folder, FileName);
        var clock = Stopwatch.StartNew();
        FileStream? held;
        while ((held = LockFile.TryTake(file)) == null && clock.Elapsed < patience) Thread.Sleep(pause); // IsTaken holds it for a moment
        if (held == null)
        {
            var holder = Holder(folder) is { Length: > 0 } name ? $" ({name})" : "";
            throw new IOException($"The accounts in {folder} are in use by another local server{holder}. "
                + "End that one first, or start this one with another data folder.");
        }
        NameHolder(folder, $"{port}");
        return new(held, folder);
    }

    /// <summary>Whether a server has ever used accounts in a folder.</summary>
    public static bool WasTaken(string folder) => File.Exists(Path.Combine(folder, FileName));

    /// <summary>Whether a server uses the accounts in a folder at this port.</summary>
    public static bool IsTaken(string folder, int port)
    {
        if (!LockFile.IsHeld(Path.Combine(folder, FileName))) return false;
        var holder = Holder(folder);
        return holder.EndsWith($"{AtPort}{port}") || holder.Length > 0 && !holder.Contains(AtPort); // earlier versions name no port
    }

    /// <summary>Called before the port is closed: another player's server may open there while this one still saves.</summary>
    public void LeavePort()
    {
        try
        {
            NameHolder(folder, "closed");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A full disk leaves the file empty, which tells the same.
        }
    }

    public void Dispose() => held.Dispose();

    // On some systems other processes can't read a locked file, so the holder's name is in another one.
    private static void NameHolder(string folder, string port)
    {
        using var process = Process.GetCurrentProcess();
        File.WriteAllText(Path.Combine(folder, HolderFile),
            $"process {process.Id}, \"{process.ProcessName}\", since {process.StartTime:g}{AtPort}{port}");
    }

    private static string Holder(string folder)
    {
        try
        {
            // Another server that starts or ends just now must be able to write it.
            using var file = new FileStream(Path.Combine(folder, HolderFile), FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            using var reader = new StreamReader(file);
            return reader.ReadToEnd();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }
}
