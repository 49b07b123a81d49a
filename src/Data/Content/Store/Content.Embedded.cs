namespace VQ.Data;

// What ships with the application, in its packaged data folder.
public static partial class Content
{
    private const string EmbeddedDir = "embedded/";

    private static ContentManifest? indexedEmbedded;
    private static Dictionary<string, string> embeddedByDigest = [];
    private static readonly HashSet<string> damagedBuiltIn = [];    // digests of built-in files that aren't used in this run

    /// <summary>
    /// Where a built-in file lies. Plain tables and the server list lie at the top of the folder, where the file front
    /// finds them without a content store as well.
    /// </summary>
    internal static string EmbeddedRel(string path) =>
        Embedded is not { Cipher: true } && (path.StartsWith("db/", StringComparison.Ordinal) || path == ServerList)
            ? path
            : EmbeddedDir + path;

    /// <summary>Where the application has this version of a file; null when it hasn't, or only a damaged copy.</summary>
    private static string? BuiltInCopyOf(ContentEntry e)
    {
        if (damagedBuiltIn.Contains(e.Sha)) return null;
        return Embedded?.Files.GetValueOrDefault(e.Path) is { } builtIn && builtIn.Sha == e.Sha ? builtIn.Stored : EmbeddedPathOf(e.Sha);
    }

    /// <summary>Any built-in file with this digest; null when there is none.</summary>
    internal static string? EmbeddedPathOf(string sha)
    {
        if (indexedEmbedded != Embedded)
        {
            indexedEmbedded = Embedded;
            embeddedByDigest = new(StringComparer.Ordinal);
            foreach (var e in Embedded?.Files.Values.AsEnumerable() ?? [])
                if (e.File.Length == 0) embeddedByDigest.TryAdd(e.Sha, e.Path);
        }
        return embeddedByDigest.GetValueOrDefault(sha);
    }
}
