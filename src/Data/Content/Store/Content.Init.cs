/*
 * Runs the start-up check that ends in State being Ready, Failed or AppUpdateRequired. Init lets
 * one caller run Check while the others wait a frame at a time; Check reads the built-in manifest,
 * settles location and cache, has FindManifest choose a manifest, then patches and cleans the
 * cache if it is online. The steps share static fields, so their order matters. The test entry
 * points reset everything, set forced and go through the same Init.
 */
using System.Collections;
using System.Globalization;
using VQ.Engine;
using static VQ.Data.ContentWork;

namespace VQ.Data;

// The start-up check. All code that reads content runs it first: the first caller does the work, the others wait.
public static partial class Content
{
    /// <summary>Finds the content and brings it up to date; <see cref="State"/> then holds the result.</summary>
    public static IEnumerator Init()
    {
        while (State is ContentState.Checking or ContentState.Updating) yield return null;
        // A finished state ends the call here, a failed one too, so checking again takes a Reset
        // first.
        if (State != ContentState.NotStarted) yield break;
        State = ContentState.Checking;
        try
        {
            yield return Check();
        }
        finally
        {
            // The routine was stopped together with the window or loader that ran it: the next caller starts over.
            if (State is ContentState.Checking or ContentState.Updating) Reset();
        }
    }

    /// <summary>For test runners: checks again with the content in a folder.</summary>
    public static IEnumerator UseDirectory(string dir, string? variant) => Use(dir, variant, null);

    /// <summary>For test runners: checks again with the content on a server.</summary>
    public static IEnumerator UseHttp(string baseUrl, string? cacheDir, string? variant) => Use(baseUrl, variant, cacheDir);

    /// <summary>
    /// Init returns at once in a finished state, so Reset has to come before it; forced has to be
    /// set by then because Check reads it.
    /// </summary>
    private static IEnumerator Use(string location, string? variant, string? cache)
    {
        Reset();
        Install();
        forced = (location, variant, cache);
        yield return Init();
    }

    private static IEnumerator Check()
    {
        // Comes first because FindManifest picks the index files by Variant.
        Variant = PickVariant();
        ReadCacheCap();
        byte[]? bytes = null;
        yield return Files.ReadStreaming(EmbeddedDir + ManifestName, b => bytes = b);
        yield return Parse(bytes, "embedded manifest", (manifest, _) => Embedded = manifest);

        // A forced location wins over the start option, and the packaged list is asked only if the
        // result is null or empty. An empty forced location therefore skips the option and goes to
        // the list.
        var location = forced.Location ?? StartOptions.Value("-vqcontent");
        if (string.IsNullOrEmpty(location)) yield return Files.ReadStreaming(ServerList, b => location = LocationIn(b));
        // PrepareCache looks at the Mode set here, and FindManifest needs both.
        SetLocation(location);
        PrepareCache();
        LogSources();

        yield return FindManifest();
        if (Manifest == null)
        {
            // FindManifest may have left a more exact reason, which is kept.
            LastError ??= Mode != ContentMode.None
                ? $"{ManifestName} could not be loaded"
                : $"no content location configured ({ServerList} \"content\")";
            State = ContentState.Failed;
            Warn($"FAILED {LastError}");
            yield break;
        }
        // Offline this also adds built-in files that the manifest lacks, so it must run before the
        // digests are collected below.
        AddDerivedData(Manifest);
        // FindManifest adopts such a manifest without reading its index files, so the file list
        // may be incomplete and the check must stop here.
        if (!Offline && NeedsNewerApplication(Manifest))
        {
            State = ContentState.AppUpdateRequired;
            Info($"app {AppInfo.Version} is older than the required {AppMinVersion}");
            yield break;
        }
        if (cache != null) cache.Listed = Manifest.Files.Values.Concat(Manifest.Indexes).Select(e => e.Sha).ToHashSet(StringComparer.Ordinal);
        if (!Offline && cache != null)
        {
            yield return Patch(Manifest);
            yield return CleanUp(cache);
        }
        State = ContentState.Ready;
        Info($"ready, manifest {Version} ({Manifest.Files.Count} files){(Offline ? " OFFLINE" : "")}, character textures {CharsVariant}");
    }

    private static void ReadCacheCap()
    {
        // A missing, unreadable or negative value leaves CacheCapBytes as it is.
        if (!long.TryParse(StartOptions.Value("-vqcachecap"), CultureInfo.InvariantCulture, out var mib) || mib < 0) return;
        // Mebibytes to bytes: 512 becomes 536870912. A value that the shift would overflow becomes
        // the largest long instead.
        CacheCapBytes = mib > long.MaxValue >> 20 ? long.MaxValue : mib << 20;
    }

    /// <summary>
    /// Failing to make the folder only causes a warning: loading goes on, and the steps that use
    /// the cache are skipped while it is null.
    /// </summary>
    private static void PrepareCache()
    {
        if (Mode != ContentMode.Http || InBrowser) return;
        var folder = forced.Cache ?? StartOptions.Value("-vqcache");
        try
        {
            if (string.IsNullOrEmpty(folder)) folder = Path.Combine(AppFolders.Persistent, "content");
            cache = new ContentCache(Directory.CreateDirectory(folder).FullName);
        }
        catch (Exception e)
        {
            Warn($"no cache directory ({e.Message})");
        }
    }

    private static void LogSources()
    {
        var where = Mode switch
        {
            ContentMode.Http => $"url {BaseUrl}",
            ContentMode.Directory => $"directory {BaseDir}",
            _ => "no content location",
        };
        var cache = CacheDir != null ? $", cache {CacheDir}" : "";
        var builtIn = Embedded != null ? $"embedded {Embedded.Version} ({Embedded.Files.Count} files)" : "nothing embedded";
        Info($"variant {Variant}, {where}{cache}, {builtIn}");
    }
}
