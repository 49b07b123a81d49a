namespace VQ.Game.AutoTests;

/// <summary>Lets the live check show models that exist on the developer's disk but are not yet in the content.</summary>
internal static class LocalContentOverlay
{
    /// <summary>Names the folder to use where none lies beside the client's sources.</summary>
    public const string Variable = "VQ_DEVELOPER_CONTENT";

    private const string Models = "chars/";

    public static void Use()
    {
        var folder = Path.GetFullPath(Path.Combine(AppFolders.Packaged, "..", "..", "..", "content", "src"));
        if (!Directory.Exists(folder) && Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } named) folder = named;
        Content.TestOverlay = path => Read(folder, path);
    }

    public static void Remove() => Content.TestOverlay = null;

    /// <summary>Null for all but the models' files. Tables name them, so a name may try to lead out of the folder.</summary>
    public static byte[]? Read(string folder, string path)
    {
        if (!path.StartsWith(Models, StringComparison.Ordinal)) return null;
        var file = Path.GetFullPath(Path.Combine(folder, path));
        var inside = file.StartsWith(Path.GetFullPath(Path.Combine(folder, Models)), StringComparison.Ordinal);
        return inside && File.Exists(file) ? File.ReadAllBytes(file) : null;
    }
}
