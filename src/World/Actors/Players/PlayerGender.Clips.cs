/*
 * Finds a motion by its number and keeps the separately stored ones in a cache. ReadMotions fills
 * the table of where each motion is stored. TryGetClip answers at once from the skeleton or the
 * cache, while LoadClip also reads a missing package, through one SharedLoad for each pack. Every
 * use stamps its entry from a running counter, and Evict removes the entries with the oldest
 * stamps.
 */
using System.Collections;

namespace VQ.Actors;

// Motions: some are in the skeleton's package, each of the others is in a separate package that is read when it is needed.
public sealed partial class PlayerGender
{
    /// <summary>
    /// Can be exceeded for a while, since entries that are still loading are not evicted.
    /// </summary>
    public const int MaxCachedClips = 32;

    private readonly Dictionary<int, MotionRef> motions = [];
    /// <summary>
    /// Keyed by content path, so motions that name the same pack share one entry.
    /// </summary>
    private readonly Dictionary<string, ClipEntry> clips = new(StringComparer.Ordinal);
    /// <summary>
    /// Serves as a clock: the higher an entry's LastUse, the more recently it was used.
    /// </summary>
    private int uses;

    /// <summary>Where a motion is stored.</summary>
    /// <param name="Pack">Content path of the motion's separate package; null for none.</param>
    /// <param name="InBase">Whether the motion is part of the skeleton's package.</param>
    public sealed record MotionRef(int Index, int LastFrame, string? Pack, bool InBase);

    private sealed class ClipEntry
    {
        public SharedLoad File = null!;
        /// <summary>
        /// Null while the file is loading, and also after a load that failed.
        /// </summary>
        public VqcmAnim? Clip;
        public int LastUse;
    }

    public int MotionCount => motions.Count;

    public int CachedClips => clips.Count;

    public MotionRef? Motion(int index) => motions.GetValueOrDefault(index);

    /// <summary>The motion, if it is at hand.</summary>
    public bool TryGetClip(int motionIndex, out VqcmAnim? clip)
    {
        clip = null;
        if (Skeleton == null) return false;
        var motion = Motion(motionIndex);
        // The skeleton is passed over only for a motion that is listed as stored solely in a pack.
        // A number that is not in the table is still looked up here.
        if (motion is not { InBase: false, Pack: not null }) clip = Skeleton.Motion(motionIndex);
        if (clip == null && motion?.Pack is { } pack && clips.TryGetValue(pack, out var entry)) clip = Use(entry);
        return clip != null;
    }

    /// <summary>Calls back exactly once, with null when there is no such motion.</summary>
    public IEnumerator LoadClip(int motionIndex, Action<VqcmAnim?> done)
    {
        if (!TryGetClip(motionIndex, out var clip) && Motion(motionIndex)?.Pack is { } pack)
        {
            if (!clips.TryGetValue(pack, out var entry))
            {
                // Entered before the load starts, so a second request for the pack finds this
                // entry and waits for the same load.
                entry = clips[pack] = new ClipEntry();
                entry.File = new SharedLoad(() => ReadClip(entry, motionIndex, pack));
            }
            Use(entry);
            yield return entry.File.Ensure();
            // Taken from the entry itself, which still holds the clip if Evict has meanwhile
            // removed it from the dictionary.
            clip = Use(entry);
        }
        done(clip);
    }

    private VqcmAnim? Use(ClipEntry entry)
    {
        entry.LastUse = ++uses;
        return entry.Clip;
    }

    private IEnumerator ReadClip(ClipEntry entry, int motionIndex, string pack)
    {
        yield return ActorIO.ReadFor(pack, bytes =>
        {
            entry.Clip = bytes == null ? null : ParseClip(bytes, pack);
            // False only when there were bytes but no usable clip in them.
            return bytes == null || entry.Clip != null;
        });
        if (entry.Clip == null) LogOnce($"player motion {motionIndex} ({pack}) could not be loaded");
        // Stamped before Evict compares the stamps, so the clip just read doesn't count as the
        // oldest.
        Use(entry);
        Evict();
    }

    private static VqcmAnim? ParseClip(byte[] bytes, string pack)
    {
        try
        {
            // Only the first animation of the package counts; one that is absent or failed gives
            // null.
            return VqcmPackage.Parse(bytes, parseAnims: false).GetAnim(0) is { Failed: false } clip ? clip : null;
        }
        catch (VqcmException e)
        {
            Log.Warn($"[VQ] {pack}: {e.Message}");
            return null;
        }
    }

    private void Evict()
    {
        while (clips.Count > MaxCachedClips)
        {
            var oldest = clips.Keys.Where(pack => !clips[pack].File.Loading).MinBy(pack => clips[pack].LastUse);
            // Everything left is still loading, so the cache stays over its limit until a later
            // call.
            if (oldest == null) return;
            clips.Remove(oldest);
        }
    }

    private void ReadMotions(List<object?> list)
    {
        foreach (var o in list)
        {
            var index = MiniJson.Int(MiniJson.Get(o, "motionIndex"), 0);
            // A missing number is read as 0 and skipped too. Of two entries with the same number,
            // the later one stays.
            if (index <= 0) continue;
            var pack = MiniJson.Str(MiniJson.Get(o, "pack"), "");
            motions[index] = new MotionRef(
                index,
                MiniJson.Int(MiniJson.Get(o, "lastFrame"), 0),
                pack == "" ? null : ActorIO.Normalize(PlayerDir + pack),
                MiniJson.Bool(MiniJson.Get(o, "inBase"), false));
        }
    }
}
