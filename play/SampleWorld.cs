using VQ.Engine;
using VQ.SampleContent;

namespace VQ.Play;

/// <summary>
/// The world that the local server and the client share. It is made at the first start, and after each update. A package that names
/// other servers needs only its pictures, dialogs and sounds.
/// </summary>
internal static class SampleWorld
{
    /// <summary>Names the folder to processes that have another one for the player's data.</summary>
    public const string Variable = "VQ_SAMPLE";

    // Both tell the same: the player hasn't chosen a language yet.
    private static readonly string[] notice = ["กำลังสร้างโลกของเกม ทำเพียงหนเดียว", "Making the game's world; this happens once."];

    /// <summary>Whether the packaged folder has its own server list: then the sample's tables, maps and server stay out.</summary>
    public static bool IsPlayedElsewhere { get; } = File.Exists(Path.Combine(AppFolders.PackagedData, "net.json"));

    /// <summary>
    /// Beside the program while it runs from its sources. A published one may lie in a read-only folder: then in the player's data.
    /// </summary>
    public static string Folder { get; private set; } = Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } named
        ? named
        : Path.Combine(Checkout.Folder == null ? AppFolders.Persistent : AppContext.BaseDirectory, "sample");

    /// <summary>Makes what is missing, and points the client to it.</summary>
    /// <returns>False when the player has closed the window before the world was made.</returns>
    public static bool Prepare(bool artworkOnly)
    {
        if (artworkOnly && Directory.Exists(Path.Combine(AppFolders.PackagedResources, "UiSkin"))) return true;
        if (artworkOnly && Environment.GetEnvironmentVariable("VQ_PACKAGED") is { Length: > 0 } named)
            throw new InvalidDataException($"{named} has no pictures. \"tools/SampleContent -- --artwork\" with the folder above it adds them.");
        if (Checkout.Folder == null) Folder = FindFolder(artworkOnly);
        if (!SampleContentMaker.UpToDate(Folder, artworkOnly) && !Make(artworkOnly)) return false;
        if (artworkOnly) AppFolders.ContentParent = AppContext.BaseDirectory;
        AppFolders.Packaged = Path.Combine(Folder, "packaged");
        return true;
    }

    /// <summary>
    /// The folder with this version's world, or the one to make it in. While other windows are open, another version may play with the
    /// world that lies there: then it stays, and this one is made beside it.
    /// </summary>
    private static string FindFolder(bool artworkOnly)
    {
        var folders = Enumerable.Range(1, LogFile.MostWindows).Select(number => number == 1 ? Folder : $"{Folder}-{number}").ToArray();
        return Array.Find(folders, folder => SampleContentMaker.UpToDate(folder, artworkOnly))
            ?? Array.Find(folders, folder => LogFile.WindowNumber == 1 || !Directory.Exists(folder) || SampleContentMaker.IsAtWork(folder))
            ?? Folder;
    }

    private static bool Make(bool artworkOnly)
    {
        Window.CheckGraphics();
        Console.WriteLine(notice[1]);
        using var line = new ProgressLine();
        var done = 0f;
        var work = Task.Run(() => SampleContentMaker.Make(Folder, (share, what) => line.Show(done = share, what), artworkOnly));
        if (!ProgressWindow.ShowUntilDone(work, "Vorquel Dorez", SampleContentMaker.Icon, notice, () => done)) return false;
        work.GetAwaiter().GetResult();
        GC.Collect(2, GCCollectionMode.Aggressive);     // painting a world takes a gigabyte, which the client doesn't need
        return true;
    }
}
