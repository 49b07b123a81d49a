using System.Diagnostics;
using VQ.Engine;

namespace VQ.LocalServer;

/// <summary>Prevents a second server from using the same accounts: each would overwrite what the other has saved.</summary>
internal sealed class BookLock : IDisposable
{
    private const string FileName = "accounts.lock", HolderFile = "accounts.holder", AtPort = ", port ";
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(1), pause = TimeSpan.FromMilliseconds(10);

    private readonly FileStream held;

    private BookLock(FileStream held) => this.held = held;

    /// <summary>Throws when another server holds the folder; the message tells which.</summary>
    /// <param name="port">Where players log in.</param>
    public static BookLock Take(string folder, int port)
    {
        Directory.CreateDirectory(folder);
        // On some systems other processes can't read a locked file, so the holder's name is in another one.
        var (file, holder) = (Path.Combine(folder, FileName), Path.Combine(folder, HolderFile));
        var clock = Stopwatch.StartNew();
        FileStream? held;
        while ((held = LockFile.TryTake(file)) == null && clock.Elapsed < patience) Thread.Sleep(pause); // IsTaken holds it for a moment
        if (held == null)
            throw new IOException($"The accounts in {folder} are in use by another local server{Name(holder)}. "
                + "End that one first, or start this one with another data folder.");
        using var process = Process.GetCurrentProcess();
        File.WriteAllText(holder, $"process {process.Id}, \"{process.ProcessName}\", since {process.StartTime:g}{AtPort}{port}");
        return new(held);
    }

    /// <summary>Whether a server has ever used accounts in a folder.</summary>
    public static bool WasTaken(string folder) => File.Exists(Path.Combine(folder, FileName));

    /// <summary>Whether a server uses the accounts in a folder at this port.</summary>
    public static bool IsTaken(string folder, int port)
    {
        if (!LockFile.IsHeld(Path.Combine(folder, FileName))) return false;
        var holder = Name(Path.Combine(folder, HolderFile));
        return !holder.Contains(AtPort) || holder.EndsWith($"{AtPort}{port})"); // earlier versions don't name theirs
    }

    public void Dispose() => held.Dispose();

    private static string Name(string holder)
    {
        try
        {
            return $" ({File.ReadAllText(holder)})";
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }
}
