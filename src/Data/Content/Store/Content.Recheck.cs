using System.Collections;
using static VQ.Data.ContentWork;

namespace VQ.Data;

// Cached files are trusted by name and length, so that reading them costs no digest. When a reader can't use one, its
// digest is tested, and a damaged copy is replaced.
public static partial class Content
{
    /// <summary>
    /// Reads a file for <paramref name="use"/>, which returns whether it could use the data. It is called again with a
    /// new copy when the cached one was damaged.
    /// </summary>
    public static IEnumerator ReadFor(string rel, Func<byte[]?, bool> use) =>
        Repeat(done => Files.ReadBytes(rel, done), () => EntryOf(rel), use);

    /// <summary>
    /// Tests the copy of a file that this device has, or that of the pack to which it belongs. <paramref name="again"/> gets true
    /// when that was damaged: the next read fetches the file again.
    /// </summary>
    public static IEnumerator Recheck(string rel, Action<bool> again) => Recheck(EntryOf(rel), again);

    /// <summary>
    /// The same for a file that was read in place. When several readers meet one damaged pack, the first replaces it, and the
    /// others only have to read again.
    /// </summary>
    public static IEnumerator Recheck(string rel, ArraySegment<byte> read, Action<bool> again)
    {
        var damaged = false;
        yield return Recheck(rel, yes => damaged = yes);
        again(damaged || ResolvePack(rel, out var pack, out _) && !MapPacks.IsMounted(pack, read.Array));
    }

    internal static IEnumerator FetchFor(ContentEntry e, Func<byte[]?, bool> use, Action<long>? progress = null) =>
        Repeat(done => Fetch(e, done, progress), () => e, use);

    private static IEnumerator Repeat(Func<Action<byte[]?>, IEnumerator> read, Func<ContentEntry?> entry, Func<byte[]?, bool> use)
    {
        for (var again = true; again;)
        {
            byte[]? data = null;
            yield return read(bytes => data = bytes);
            again = false;
            if (!use(data)) yield return Recheck(entry(), yes => again = yes);
        }
    }

    private static IEnumerator Recheck(ContentEntry? entry, Action<bool> again)
    {
        var damaged = false;
        if (entry != null)
        {
            if (Mode == ContentMode.Http && BuiltInCopyOf(entry) is { } path) yield return TestBuiltIn(entry, path, yes => damaged = yes);
            if (!damaged && cache is { } folder) yield return OnThread(() => folder.DropDamaged(entry), yes => damaged = yes);
        }
        if (damaged)
        {
            Warn($"{entry!.Path} was damaged on this device, and is fetched again");
            MapPacks.Forget(entry.Path);
        }
        again(damaged);
    }

    private static IEnumerator TestBuiltIn(ContentEntry entry, string path, Action<bool> damaged)
    {
        byte[]? data = null;
        yield return Files.ReadStreaming(EmbeddedRel(path), b => data = b);
        if (data?.Length != entry.Size) yield break; // then it was not the copy that was read
        var digest = "";
        yield return OnThread(() => Sha256Hex(data), hex => digest = hex);
        if (digest != entry.Sha) damaged(damagedBuiltIn.Add(entry.Sha));
    }
}
