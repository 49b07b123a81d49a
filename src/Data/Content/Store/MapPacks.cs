using System.Collections;
using VQ.Engine;

namespace VQ.Data;

/// <summary>
/// Each map comes as two packs, its own files and its textures. They are mounted before the map is built, and their
/// files are then read in place.
/// </summary>
internal static class MapPacks
{
    private static readonly Dictionary<string, MountedPack> mounts = new(StringComparer.Ordinal);

    private sealed class MountedPack
    {
        public ContentPack? Pack;
        public bool Done;
        public string? Error;
    }

    public static int Count => mounts.Count;

    /// <summary>Progress of the map that is being mounted.</summary>
    public static long BytesDone { get; private set; }

    public static long BytesTotal { get; private set; }

    public static void Clear()
    {
        mounts.Clear();
        BytesDone = 0;
        BytesTotal = 0;
    }

    /// <summary>Fetches both packs of a map side by side. On failure nothing stays mounted, and the reason is told once.</summary>
    public static IEnumerator Mount(int map, Action<long, long>? progress, Action<string> failed)
    {
        yield return Content.Init();
        if (Content.Manifest is not { } manifest)
        {
            failed(Content.LastError ?? "no manifest");
            yield break;
        }

        string[] packs = [Content.MapPack(map), Content.MapTexPack(map)];
        var total = packs.Sum(p => manifest.Files.GetValueOrDefault(p)?.Size ?? 0);
        var bytes = new long[packs.Length];
        using (var files = new CoStepper(MountPack(packs[0], n => bytes[0] = n)))
        using (var textures = new CoStepper(MountPack(packs[1], n => bytes[1] = n)))
        {
            try
            {
                for (var running = true; running;)
                {
                    running = files.Step() | textures.Step();
                    BytesDone = Math.Min(total, bytes.Sum());
                    BytesTotal = total;
                    progress?.Invoke(BytesDone, total);
                    if (running) yield return null;
                }
            }
            finally
            {
                BytesDone = 0;
                BytesTotal = 0;
            }
        }

        foreach (var pack in packs)
        {
            var mount = mounts.GetValueOrDefault(pack);
            if (mount?.Pack != null) continue;
            Release(map);
            failed(PackError(pack, mount?.Error));
            yield break;
        }
    }

    /// <summary>Lets go of a map's packs; one that is still being fetched stays.</summary>
    public static void Release(int map)
    {
        foreach (var (pack, mount) in mounts)
            if (mount.Done && pack.StartsWith($"maps/{map}/", StringComparison.Ordinal)) mounts.Remove(pack);
    }

    /// <summary>Whether these are the bytes of a pack as it is mounted now.</summary>
    public static bool IsMounted(string pack, byte[]? data) => mounts.GetValueOrDefault(pack)?.Pack?.Data == data;

    /// <summary>The next read of one of its files mounts the pack again.</summary>
    public static void Forget(string pack)
    {
        if (mounts.GetValueOrDefault(pack)?.Done == true) mounts.Remove(pack);
    }

    /// <summary>A file of a pack, which is mounted when it isn't; a segment without an array when there is no such file.</summary>
    public static IEnumerator Read(string pack, string member, Action<ArraySegment<byte>> done)
    {
        ArraySegment<byte> found = default;
        // A second try: the map may have been released while its pack was on the way.
        for (var attempt = 0; attempt < 2; attempt++)
        {
            yield return MountPack(pack, null);
            if (!mounts.TryGetValue(pack, out var mount)) continue;
            if (mount.Pack == null) mounts.Remove(pack);    // so that the next read tries again
            else if (mount.Pack.TryGet(member, out var offset, out var size)) found = new(mount.Pack.Data, offset, size);
            break;
        }
        done(found);
    }

    /// <summary>Mounts a pack, or waits while another routine mounts it. Its <see cref="MountedPack"/> holds the result.</summary>
    private static IEnumerator MountPack(string pack, Action<long>? progress)
    {
        while (mounts.TryGetValue(pack, out var other))
        {
            if (other.Done) yield break;
            yield return null;
        }

        var mount = mounts[pack] = new MountedPack();
        try
        {
            if (Content.Manifest?.Files.GetValueOrDefault(pack) is not { } entry) mount.Error = "not in the manifest";
            else yield return Content.FetchFor(entry, data => Open(mount, data), progress);
            mount.Done = true;
        }
        finally
        {
            // The routine was stopped: the next caller, or one that is waiting, mounts the pack instead.
            if (!mount.Done && mounts.GetValueOrDefault(pack) == mount) mounts.Remove(pack);
        }
    }

    private static bool Open(MountedPack mount, byte[]? data)
    {
        if (data == null)
        {
            mount.Error = Content.LastError ?? "not available";
            return true;
        }
        try
        {
            mount.Pack = ContentPack.Parse(data);
            Content.Stats.PacksMounted++;
            return true;
        }
        catch (FormatException e)
        {
            mount.Error = e.Message;
            return false;
        }
    }

    private static string PackError(string pack, string? error)
    {
        error ??= "not mounted";
        return error.StartsWith(pack, StringComparison.Ordinal) ? error : $"{pack}: {error}";
    }
}
