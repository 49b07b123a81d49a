using System.Collections;
using VQ.Engine;
using static VQ.Data.ContentWork;

namespace VQ.Data;

// The manifest is read once a start, but the content may be updated while people play.
public static partial class Content
{
    private const double LookPause = 60; // s between two looks at a manifest that was the same

    private static readonly HashSet<string> changedFiles = new(StringComparer.Ordinal);
    private static string? manifestDigest;  // of the one in use; null for the built-in one
    private static bool looking, manifestSeen;
    private static double nextLook;

    /// <summary>
    /// The server has another manifest than the one in use. Only a new start of the program brings its files, since tables and models
    /// that are loaded already belong to the old one.
    /// </summary>
    public static bool Outdated { get; private set; }

    /// <summary>Whether the server no longer has a map as the manifest in use lists it.</summary>
    public static bool HasChanged(int map) => Outdated || changedFiles.Contains(MapPack(map)) || changedFiles.Contains(MapTexPack(map));

    /// <summary>Finds out whether the server has another manifest by now.</summary>
    public static IEnumerator LookForUpdate()
    {
        while (looking) yield return null;
        if (Mode != ContentMode.Http || Outdated || Clock.Real < nextLook) yield break;
        looking = true;
        try
        {
            byte[]? bytes = null;
            yield return DownloadManifest(attempts: 1, b => bytes = b);
            // A page that asks for a hotel's password is no manifest.
            yield return Parse(bytes, "manifest", (manifest, _) => manifestSeen = manifest != null);
            if (!manifestSeen) yield break;
            string? digest = null;
            yield return Sha256(bytes!, found => digest = found);
            Outdated = digest != manifestDigest;
            if (Outdated) Warn("the server's content was updated since the start: the program has to be started again");
            nextLook = Clock.Real + LookPause;
        }
        finally
        {
            looking = false;
        }
    }

    /// <summary>Remembers a file that the content server has in another form than the manifest says, or not at all.</summary>
    private static void NoteChanged(ContentEntry e)
    {
        if (manifestSeen) changedFiles.Add(e.Path);
    }

    private static void ForgetUpdate()
    {
        changedFiles.Clear();
        manifestDigest = null;
        looking = manifestSeen = Outdated = false;
        nextLook = 0;
    }
}
