namespace VQ.Game.AutoTests;

/// <summary>Lets the live check show models that exist on the developer's disk but are not yet in the content.</summary>
internal static class LocalContentOverlay
{
    /// <summary>Environment variable with the folder to use if there is none beside the client's sources.</summary>
    public const string Variable = "VQ_DEVELOPER_CONTENT";

    private const string Models = "chars/";

    public static void Use()
    {
        var folder = Path.GetFullPath(Path.Combine(AppFolders.Packaged, "..", "..", "..", "content", "src"));
        if (!Directory.Exists(folder) && Environment.GetEnvironmentVariable(Variable) is { Length: > 0 } named) folder = named;
        Content.TestOverlay = path => Read(folder, path);
    }

    public static void Remove() => Content.TestOverlay = null;

    /// <summary>
    /// Reads a model file; null for other files. The names come from tables, so they are checked against leaving the folder.
    /// </summary>
    public static byte[]? Read(string folder, string path)
    {
        if (!path.StartsWith(Models, StringComparison.Ordinal)) return null;
        var file = Path.GetFullPath(Path.Combine(folder, path));
        var inside = file.StartsWith(Path.GetFullPath(Path.Combine(folder, Models)), StringComparison.Ordinal);
        return inside && File.Exists(file) ? File.ReadAllBytes(file) : null;
    }
}
