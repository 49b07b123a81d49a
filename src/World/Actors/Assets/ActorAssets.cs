using System.Collections;

namespace VQ.Actors;

/// <summary>
/// Model packages, each loaded once and shared by all users. Some unused ones are kept, since the next monster is often
/// of a kind that was here before.
/// </summary>
public static partial class ActorAssets
{
    public const int KeepUnreferenced = 24, MaxConcurrent = 4;

    private static readonly Dictionary<string, PackageAsset> cache = new(StringComparer.Ordinal);
    private static int uses;
    private static int inFlight;

    public static int Count => cache.Count;

    public static int Loads { get; private set; }

    public static int Failures { get; private set; }

    /// <summary>
    /// Calls back once, with a package that the caller has to release, or with null; then <see cref="ErrorOf"/> tells why.
    /// A package that failed is not tried again before <see cref="Clear"/>.
    /// </summary>
    public static IEnumerator Load(string rel, Action<PackageAsset?> done)
    {
        rel = ActorIO.Normalize(rel);
        if (!cache.TryGetValue(rel, out var asset))
        {
            asset = cache[rel] = new PackageAsset(rel);
            // Other callers may wait for this load too, so it must not stop when the first one does.
            ActorSystem.Run(Fill(asset));
        }
        asset.Waiters++;
        try
        {
            while (!asset.Done) yield return null;
        }
        finally
        {
            asset.Waiters--;
        }
        done(asset.Error == null ? Retain(asset) : null);
    }

    public static string? ErrorOf(string rel) => cache.GetValueOrDefault(ActorIO.Normalize(rel))?.Error;

    public static PackageAsset? Retain(PackageAsset? asset)
    {
        if (asset == null) return null;
        asset.Refs++;
        asset.LastUse = ++uses;
        return asset;
    }

    public static void Release(PackageAsset? asset)
    {
        if (asset is not { Refs: > 0 }) return;
        asset.LastUse = ++uses;
        if (--asset.Refs == 0) Trim(KeepUnreferenced);
    }

    /// <summary>Drops unused packages, the least recently used first, until only <paramref name="keep"/> of them are left.</summary>
    public static void Trim(int keep)
    {
        while (true)
        {
            PackageAsset? oldest = null;
            var unused = 0;
            foreach (var asset in cache.Values)
            {
                if (asset is not { Unused: true, Error: null }) continue;
                unused++;
                if (oldest == null || asset.LastUse < oldest.LastUse) oldest = asset;
            }
            if (oldest == null || unused <= keep) return;
            DestroyMeshes(oldest);
            cache.Remove(oldest.Rel);
        }
    }

    /// <summary>Drops all unused packages, including those that failed to load.</summary>
    public static void Clear()
    {
        foreach (var asset in cache.Values.ToArray())
        {
            if (!asset.Unused) continue;
            DestroyMeshes(asset);
            cache.Remove(asset.Rel);
        }
    }

    public static void DestroyMeshes(PackageAsset asset)
    {
        foreach (var mesh in asset.Meshes) mesh?.Dispose();
        asset.Meshes = [];
    }
}
