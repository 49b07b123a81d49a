using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace VQ.SampleContent;

/// <summary>
/// The files that the artwork has added to a package, with their digests. The next version replaces those that are still the same, and
/// leaves what the operator has changed.
/// </summary>
internal sealed class WrittenFiles(string package)
{
    private readonly string list = Path.Combine(package, "artwork-files.txt"), packaged = Path.Combine(package, "packaged");
    private readonly ConcurrentBag<string> written = [];

    /// <summary>Makes room for the next version of each unchanged file.</summary>
    public void DeleteUnchanged()
    {
        if (!File.Exists(list)) return;
        var last = File.ReadLines(list).ToHashSet();
        foreach (var file in Directory.GetFiles(packaged, "*", SearchOption.AllDirectories))
            if (last.Contains(Line(Path.GetRelativePath(packaged, file).Replace('\\', '/'), File.ReadAllBytes(file)))) File.Delete(file);
    }

    public void Add(SampleFile file)
    {
        // A file that an interrupted run has left is the same.
        if (File.ReadAllBytes(Path.Combine(packaged, file.Path)).AsSpan().SequenceEqual(file.Data)) written.Add(Line(file.Path, file.Data));
    }

    public void Save() => File.WriteAllLines(list, written.Order(StringComparer.Ordinal));

    private static string Line(string path, byte[] data) => $"{path} {Convert.ToHexStringLower(SHA256.HashData(data))}";
}
