using VQ.Engine;
using VQ.SampleContent;

namespace VQ.Play;

/// <summary>The world that the local server and the client share. It is made at the first start, and after each update.</summary>
internal static class SampleWorld
{
    /// <summary>Names the folder to processes that have another one for the player's data.</summary>
    public const string Variable = "VQ_SAMPLE";

    // Both tell the same: the player hasn't chosen a language yet.
    private static readonly string[] notice = ["กำลังสร้างโลกของเกม ทำเพียงหนเดียว", "Making the sample world; this happens once."];

    /// <summary>
    /// With the program while it runs from its sources. A published one may lie where nobody can write: then with the player's data.
    /// </summary>
    public static string Folder { get; } = Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } named
        ? named
        : Path.Combine(Checkout.Folder == null ? AppFolders.Persistent : AppContext.BaseDirectory, "sample");

    /// <returns>False when the player has closed the window before the world was made.</returns>
    public static bool Prepare()
    {
        if (SampleContentMaker.UpToDate(Folder)) return true;
        Console.WriteLine(notice[1]);
        using var line = new ProgressLine();
        var done = 0f;
        var work = Task.Run(() => SampleContentMaker.Make(Folder, (share, what) => line.Show(done = share, what)));
        if (!ProgressWindow.Await(work, "Vorquel Dorez", notice, () => done)) return false;
        work.GetAwaiter().GetResult();
        GC.Collect(2, GCCollectionMode.Aggressive);     // painting a world takes a gigabyte, which the client doesn't need
        return true;
    }
}
