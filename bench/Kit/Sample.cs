using VQ.Engine;
using VQ.SampleContent;

/// <summary>The sample world beside this program.</summary>
internal static class Sample
{
    private static readonly string folder = Path.Combine(AppContext.BaseDirectory, "sample");

    public static string Content => Path.Combine(folder, "content");

    public static void Make()
    {
        if (!SampleContentMaker.UpToDate(folder)) SampleContentMaker.Make(folder);
    }

    /// <summary>From here on, pictures, dialogs and texts are the sample's.</summary>
    public static void Use()
    {
        Make();
        AppFolders.Packaged = Path.Combine(folder, "packaged");
    }
}
