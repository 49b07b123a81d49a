using System.Collections;
using VQ.Engine;

namespace VQ.Data;

// Each map comes as two packs, its own files and its textures. They are mounted before the map is built, and their
// files are then read in place.
public static partial class Content
{
    private static readonly Dictionary<string, Mount> mounts = new(StringComparer.Ordinal);

    private sealed class Mount
    {
        public ContentPack? Pack;
        public bool Done;
        public string? Error;
    }

    public static string MapPack(int map) => $"maps/{map}/map.pack";

    public static string MapTexPack(int map) => MapTexPack(map, MapVariant(map));

    /// <summary>The device's variant where the map has it, else plain images.</summary>
    public static string MapVariant(int map)
    {
        var variant = Variant ?? "png";
        return Manifest == null || Manifest.Files.ContainsKey(MapTexPack(map, variant)) ? variant : "png";
    }

    public static bool HasMap(int map) => Manifest?.Files.ContainsKey(MapPack(map)) == true;

    /// <summary>Fetches both packs of a map side by side. On failure nothing stays mounted, and the reason is told once.</summary>
    public static IEnumerator MountMap(int map, Action<long, long>? progress, Action<string> failed)
    {
        yield return Init();
        if (Manifest == null)
        {
            failed(LastError ?? "no manifest");
            yield break;
        }

        string[] packs = [MapPack(map), MapTexPack(map)];
        var total = packs.Sum(p => Manifest.Files.GetValueOrDefault(p)?.Size ?? 0);
        var bytes = new long[packs.Length];
        using (var files = new CoStepper(MountPack(packs[0], n => bytes[0] = n)))
        using (var textures = new CoStepper(MountPack(packs[1], n => bytes[1] = n)))
        {
            try
            {
                for (var running = true; running;)
                {
                    running = files.Step() | textures.Step();
                    MountBytesDone = Math.Min(total, bytes.Sum());
                    MountBytesTotal = total;
                    progress?.Invoke(MountBytesDone, total);
                    if (running) yield return null;
                }
            }
            finally
            {
                MountBytesDone = 0;
                MountBytesTotal = 0;
            }
        }

        foreach (var pack in packs)
        {
            var mount = mounts.GetValueOrDefault(pack);
            if (mount?.Pack != null) continue;
            ReleaseMap(map);
            failed(PackError(pack, mount?.Error));
            yield break;
        }
    }

    /// <summary>Lets go of a map's packs; one that is still being fetched stays.</summary>
    public static void ReleaseMap(int map)
    {
        foreach (var (pack, mount) in mounts)
            if (mount.Done && pack.StartsWith($"maps/{map}/", StringComparison.Ordinal)) mounts.Remove(pack);
    }

    /// <summary>Mounts a pack, or waits for whoever is mounting it. How it went stands in its record.</summary>
    private static IEnumerator MountPack(string pack, Action<long>? progress)
    {
        while (mounts.TryGetValue(pack, out var other))
        {
            if (other.Done) yield break;
            yield return null;
        }

        var mount = mounts[pack] = new Mount();
        try
        {
            if (Manifest?.Files.GetValueOrDefault(pack) is not { } entry) mount.Error = "not in the manifest";
            else
            {
                byte[]? data = null;
                yield return Fetch(entry, b => data = b, progress);
                Open(mount, data);
            }
            mount.Done = true;
        }
        finally
        {
            // Stopped half-way: whoever waits for it, or comes later, begins anew.
            if (!mount.Done && mounts.GetValueOrDefault(pack) == mount) mounts.Remove(pack);
        }
    }

    private static void Open(Mount mount, byte[]? data)
    {
        if (data == null)
        {
            mount.Error = LastError ?? "not available";
            return;
        }
        try
        {
            mount.Pack = ContentPack.Parse(data);
            Stats.PacksMounted++;
        }
        catch (FormatException e)
        {
            mount.Error = e.Message;
        }
    }

    private static string MapTexPack(int map, string variant) => $"maps/{map}/tex.{variant}.pack";

    private static string PackError(string pack, string? error)
    {
        error ??= "not mounted";
        return error.StartsWith(pack, StringComparison.Ordinal) ? error : $"{pack}: {error}";
    }
}
