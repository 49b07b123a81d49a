using System.Collections;
using System.Text;
using VQ.Engine;
using static VQ.Data.ContentWork;

namespace VQ.Data;

// Chooses the manifest to use, and loads its index files.
public static partial class Content
{
    private const string ManifestName = "content.json";
    private const double ManifestTimeout = 8;       // s without a byte
    private const int LongestManifest = 64 << 20;   // bytes, also of an index file; what they cost in memory is limited by their values

    /// <summary>
    /// The manifest from where the content is, else the one saved last, else the one that ships with the application. One counts
    /// only when its index files are there: while an update is being uploaded, the players keep the content that they have. Players who
    /// have none yet start with the files that are listed.
    /// </summary>
    private static IEnumerator FindManifest()
    {
        byte[]? bytes = null;
        if (Mode == ContentMode.Http) yield return DownloadManifest(attempts: 2, b => bytes = b);
        else if (Mode == ContentMode.Directory)
        {
            var path = Path.Combine(BaseDir!, ManifestName);
            yield return OnThread(() => ReadFileOrNull(path), b => bytes = b);
        }

        var server = BaseUrl!;      // only a server's content is cached
        var folder = cache;
        ContentManifest? manifest = null;
        string? fault = null;
        yield return Parse(bytes, "manifest", (read, why) => (manifest, fault) = (read, why));
        if (manifest != null)
        {
            var old = NeedsNewerApplication(manifest);  // then its other files may have a form that this one can't read
            var whole = old;
            if (!old) yield return ReadIndexes(manifest, () => whole = true);
            if (whole)
            {
                yield return Adopt(manifest, bytes!);
                var written = folder == null || old;
                if (!written) yield return OnThread(() => folder!.WriteManifest(server, bytes!), ok => written = ok);
                if (!written) Warn("could not save the manifest copy");
                yield break;
            }
            UpdateIncomplete = true;
            Warn($"manifest {manifest.Version} doesn't count yet: {LastError}");
        }

        if (fault != null) LastError = $"{ManifestName}: {fault}";
        Offline = true;
        var newest = bytes;
        bytes = null;
        if (folder != null) yield return OnThread(() => folder.ReadManifest(server), b => bytes = b);
        yield return Parse(bytes, "saved manifest", (saved, _) => manifest = saved);
        if (manifest != null)
        {
            var whole = false;
            yield return ReadIndexes(manifest, () => whole = true);
            if (whole)
            {
                yield return Adopt(manifest, bytes!);
                OfflineSource = "saved";
            }
        }
        if (Manifest == null && Embedded != null)
        {
            Manifest = Embedded;
            OfflineSource = "embedded";
        }
        if (Manifest != null) Warn($"no manifest reachable - offline on the {OfflineSource} manifest {Version}");
        else if (UpdateIncomplete)
        {
            Offline = UpdateIncomplete = false;
            yield return Parse(newest, "manifest", (read, _) => manifest = read);
            yield return ReadIndexes(manifest!, allRead: null);
            yield return Adopt(manifest!, newest!);
        }
    }

    private static IEnumerator Adopt(ContentManifest manifest, byte[] bytes)
    {
        yield return Sha256(bytes, digest => manifestDigest = digest);
        Manifest = manifest;
    }

    private static bool NeedsNewerApplication(ContentManifest manifest) =>
        ContentManifest.CompareVersions(AppInfo.Version, manifest.AppMinVersion) < 0;

    private static IEnumerator DownloadManifest(int attempts, Action<byte[]?> done)
    {
        for (var attempt = 0; attempt < attempts; attempt++)
        {
            if (attempt > 0) yield return Pause(0.7);
            // A new address each time, so that no cache on the way answers.
            using var request = HttpRequest.Get($"{BaseUrl}{ManifestName}?t={DateTime.UtcNow.Ticks}", ManifestTimeout, LongestManifest);
            while (!request.IsDone) yield return null;
            if (request.Succeeded)
            {
                done(request.Body);
                yield break;
            }
            LastError = $"{ManifestName}: {request.Error}";
        }
        Warn($"manifest not reachable at {BaseUrl} ({LastError})");
        done(null);
    }

    /// <summary>Adds the files of the manifest's index files to it.</summary>
    /// <param name="allRead">Null to leave out those that can't be had; otherwise the first of them ends the reading.</param>
    private static IEnumerator ReadIndexes(ContentManifest manifest, Action? allRead)
    {
        var variant = manifest.Indexes.Exists(e => e.Variant == Variant) ? Variant : "png";
        foreach (var index in manifest.Indexes.Where(index => index.Variant.Length == 0 || index.Variant == variant))
        {
            string? fault = null;
            yield return AddIndex(manifest, index, why => fault = why);
            if (fault == null) continue;
            if (allRead != null) yield break;
            Warn($"index {index.Path}{fault}");
        }
        allRead?.Invoke();
    }

    /// <summary>Fills in what can be known only once all files are listed.</summary>
    private static void AddDerivedData(ContentManifest manifest)
    {
        if (Offline && Embedded != null && Embedded != manifest)
            foreach (var (path, entry) in Embedded.Files) manifest.Files.TryAdd(path, entry);
        var folder = $"chars/tex.{Variant}/";
        CharsVariant = manifest.Files.Keys.Any(path => path.StartsWith(folder, StringComparison.Ordinal)) ? Variant! : "png";
        if (manifest.Refused > 0)
            Warn($"{manifest.Refused} entries of the manifest can't be used; the first is \"{manifest.FirstRefused}\"");
    }

    /// <param name="done">Gets null, or what is wrong, to be written behind the file's name.</param>
    private static IEnumerator AddIndex(ContentManifest manifest, ContentEntry index, Action<string?> done)
    {
        var fault = index.Size > LongestManifest ? $"an index file may have {LongestManifest} bytes, not {index.Size}" : null;
        for (var again = fault == null; again;)
        {
            byte[]? bytes = null;
            yield return Fetch(index, b => bytes = b);
            if (bytes == null)
            {
                done(" is not available");
                yield break;
            }
            yield return OnThread(() => RunAndGetError(() => manifest.AddIndex(Encoding.UTF8.GetString(bytes))), text => fault = text);
            again = false;
            if (fault != null) yield return Recheck(index, yes => again = yes);
        }
        if (fault != null) Fail(index.Path, fault);
        done(fault == null ? null : $": {fault}");
    }

    /// <summary>Reads a manifest on a worker, since a long one takes a second. Gives the manifest, or what is wrong with it.</summary>
    private static IEnumerator Parse(byte[]? json, string what, Action<ContentManifest?, string?> done)
    {
        ContentManifest? manifest = null;
        string? fault = null;
        if (json != null)
        {
            yield return OnThread(() => RunAndGetError(() => manifest = ContentManifest.Parse(Encoding.UTF8.GetString(json))),
                text => fault = text);
        }
        if (fault != null) Warn($"{what}: {fault}");
        done(manifest, fault);
    }

    private static string? RunAndGetError(Action read)
    {
        try
        {
            read();
            return null;
        }
        catch (FormatException e)
        {
            return e.Message;
        }
    }
}
