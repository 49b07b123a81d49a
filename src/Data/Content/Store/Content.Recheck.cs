using System.Collections;
using static VQ.Data.ContentWork;

namespace VQ.Data;

// Cached files are trusted by name and length, so that reading them costs no digest. When somebody can't read one, its
// digest is tested, and a damaged copy gives way to a new one.
public static partial class Content
{
    /// <summary>
    /// Reads a file for <paramref name="use"/>, which tells whether it could make something of it. It is asked again with a
    /// new copy when the cached one was damaged.
    /// </summary>
    public static IEnumerator ReadFor(string rel, Func<byte[]?, bool> use) =>
        Repeat(done => Files.ReadBytes(rel, done), () => EntryOf(rel), use);

    /// <summary>
    /// Tests the cached copy of a file, or of the pack that it belongs to. <paramref name="again"/> gets true when that was
    /// damaged: it is gone now, and the next read fetches the file anew.
    /// </summary>
    public static IEnumerator Recheck(string rel, Action<bool> again) => Recheck(EntryOf(rel), again);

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
        if (cache is { } folder && entry != null) yield return OnThread(() => folder.DropDamaged(entry), yes => damaged = yes);
        if (damaged)
        {
            Warn($"{entry!.Path} was damaged in the cache, and is fetched anew");
            MapPacks.Forget(entry.Path);
        }
        again(damaged);
    }
}
