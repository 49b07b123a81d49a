namespace VQ.Engine.Tests;

/// <summary>Packaged resources of a test's own, and the warnings and errors that they cause.</summary>
internal sealed class PackagedFolder : IDisposable
{
    private readonly string before = AppFolders.Packaged;
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vq %41#");    // as an address, it would be another one

    public PackagedFolder()
    {
        AppFolders.Packaged = folder.FullName;
        Log.Written += Listen;
    }

    public List<string> Complaints { get; } = [];

    public void Write(string path, ReadOnlySpan<byte> data)
    {
        var file = Path.Combine(AppFolders.PackagedResources, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, data);
    }

    public void Dispose()
    {
        Resources.ForgetSounds();
        Log.Written -= Listen;
        AppFolders.Packaged = before;
        folder.Delete(recursive: true);
    }

    private void Listen(LogLevel level, string text)
    {
        if (level != LogLevel.Info) Complaints.Add(text);
    }
}
