using System.Text;

namespace VQ.Engine;

/// <summary>
/// What ships with the application, by path without extension: "Languages/en", "Fonts/VqUiSC".
/// A missing resource is null, and the caller decides what to use instead.
/// </summary>
public static partial class Resources
{
    private static readonly string[] textEndings = [".txt", ".json", ".tsv", ""];

    /// <summary>Paths that count as missing though their files are there, so that a test run can show what stands in for them.</summary>
    public static HashSet<string> Withheld { get; } = new(StringComparer.Ordinal);

    public static string? Text(string path) => Find(path, textEndings) is { } file ? ReadText(file) : null;

    /// <summary>The names of the texts in a folder, in order.</summary>
    public static string[] Texts(string folder)
    {
        var place = Path.Combine(AppFolders.PackagedResources, folder);
        var names = Directory.Exists(place) ? Directory.GetFiles(place).Select(file => Path.GetFileNameWithoutExtension(file)) : [];
        return [.. names.Distinct().Where(name => Find($"{folder}/{name}", textEndings) != null).Order(StringComparer.Ordinal)];
    }

    /// <summary>The resource's file, or null. A path that leaves the resource folder finds nothing.</summary>
    public static string? Find(string path, ReadOnlySpan<string> endings)
    {
        if (Withheld.Contains(path)) return null;
        var root = Path.GetFullPath(AppFolders.PackagedResources) + Path.DirectorySeparatorChar;
        foreach (var ending in endings)
        {
            var file = Path.GetFullPath(Path.Combine(root, path + ending));
            if (file.StartsWith(root, StringComparison.Ordinal) && File.Exists(file)) return file;
        }
        return null;
    }

    public static byte[]? Bytes(string path, params ReadOnlySpan<string> endings) =>
        Find(path, endings) is { } file ? ReadBytes(file) : null;

    private static string? ReadText(string file) =>
        ReadBytes(file) is { } bytes ? new UTF8Encoding(false).GetString(bytes).TrimStart('\uFEFF') : null;

    private static byte[]? ReadBytes(string file)
    {
        try
        {
            return File.ReadAllBytes(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[VQ] the packaged file {file} can't be read: {e.Message}");
            return null;
        }
    }
}
