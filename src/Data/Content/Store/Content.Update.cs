using System.Collections;
using VQ.Engine;
using static VQ.Data.ContentWork;

namespace VQ.Data;

// The manifest is read once a start, but the content may be updated while people play.
public static partial class Content
{
    private const double UpdateCheckInterval = 60; // s until the manifest is checked again after it was found unchanged

    private static readonly HashSet<string> changedFiles = new(StringComparer.Ordinal);
    private static string? manifestDigest;  // of the one in use; null for the built-in one
    private static bool checkingForUpdate, manifestSeen;
    private static double nextUpdateCheck;

    /// <summary>
    /// The server has another manifest than the one in use. Only a new start of the program brings its files, since tables and models
    /// that are loaded already belong to the old one.
    /// </summary>
    public static bool Outdated { get; private set; }

    /// <summary>Whether the server no longer has a map as the manifest in use lists it.</summary>
    public static bool HasChanged(int map) => Outdated || changedFiles.Contains(MapPack(map)) || changedFiles.Contains(MapTexPack(map));

    /// <summary>Checks whether the server has another manifest by now.</summary>
    public static IEnumerator CheckForUpdate()
    {
        while (checkingForUpdate) yield return null;
        if (Mode != ContentMode.Http || Outdated || Clock.Real < nextUpdateCheck) yield break;
        checkingForUpdate = true;
        try
        {
            byte[]? bytes = null;
            yield return DownloadManifest(attempts: 1, b => bytes = b);
            // A public Wi-Fi network may answer with its login page instead of the manifest.
            yield return Parse(bytes, "manifest", (manifest, _) => manifestSeen = manifest != null);
            if (!manifestSeen) yield break;
            string? digest = null;
            yield return Sha256(bytes!, found => digest = found);
            Outdated = digest != manifestDigest;
            if (Outdated) Warn("the server's content was updated since the start: the program has to be started again");
            nextUpdateCheck = Clock.Real + UpdateCheckInterval;
        }
        finally
        {
            checkingForUpdate = false;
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
        checkingForUpdate = manifestSeen = Outdated = false;
        nextUpdateCheck = 0;
    }
}
