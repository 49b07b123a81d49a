namespace VQ.SampleContent.Tests;

/// <summary>The sample content, made once for all tests that read it and deleted after the last.</summary>
public sealed class SampleFolder
{
    private static readonly Lazy<string> parent = new(static () =>
    {
        var folder = Directory.CreateTempSubdirectory("vq-sample-");
        AppDomain.CurrentDomain.ProcessExit += (_, _) => folder.Delete(recursive: true);
        SampleContentMaker.Make(System.IO.Path.Combine(folder.FullName, "made"));
        return folder.FullName;
    });

    public string Path => Beside("made");

    public string Content => System.IO.Path.Combine(Path, "content");

    public string Packaged => System.IO.Path.Combine(Path, "packaged");

    /// <summary>A path beside the folder, gone with it.</summary>
    public string Beside(string name) => System.IO.Path.Combine(parent.Value, name);
}
