namespace VQ.SampleContent.Tests;

/// <summary>The sample content, made once for all tests that read it.</summary>
public sealed class SampleFolder : IDisposable
{
    private readonly DirectoryInfo parent = Directory.CreateTempSubdirectory("vq-sample-");

    public SampleFolder()
    {
        Path = System.IO.Path.Combine(parent.FullName, "made");
        SampleContentMaker.Make(Path);
    }

    public string Path { get; }

    public string Content => System.IO.Path.Combine(Path, "content");

    public string Packaged => System.IO.Path.Combine(Path, "packaged");

    /// <summary>A path beside the folder, gone with it.</summary>
    public string Beside(string name) => System.IO.Path.Combine(parent.FullName, name);

    public void Dispose() => parent.Delete(recursive: true);
}
