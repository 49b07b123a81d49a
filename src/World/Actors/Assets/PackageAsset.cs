namespace VQ.Actors;

/// <summary>
/// A model package in the cache, with its meshes. A caller that gets one from <see cref="ActorAssets.Load"/> must
/// return it with <see cref="ActorAssets.Release"/>.
/// </summary>
public sealed class PackageAsset(string rel)
{
    private HashSet<int>? unreadableMotions;       // motions that can't be read

    /// <summary>Content path.</summary>
    public string Rel => rel;

    /// <summary>Null after a load that failed.</summary>
    public VqcmPackage Data { get; internal set; } = null!;

    /// <summary>One for each mesh of the package.</summary>
    public Mesh[] Meshes { get; internal set; } = [];

    public int Refs { get; internal set; }

    /// <summary>When it was last taken or given back; larger is later.</summary>
    public int LastUse { get; internal set; }

    public bool Done { get; internal set; }

    public string? Error { get; internal set; }

    /// <summary>Number of callers that wait for the package. They hold no reference yet, so this keeps it from being dropped.</summary>
    internal int Waiters { get; set; }

    internal bool Unused => Done && Refs <= 0 && Waiters == 0;

    /// <summary>A motion that can be played; null when there is none. A damaged one is logged once.</summary>
    public VqcmAnim? Motion(int motionIndex)
    {
        if (unreadableMotions?.Contains(motionIndex) == true) return null;
        try
        {
            return Data.GetMotion(motionIndex) is { Failed: false } anim ? anim : null;
        }
        catch (VqcmException e)
        {
            (unreadableMotions ??= []).Add(motionIndex);
            Log.Warn($"[VQ] {rel}: motion {motionIndex}: {e.Message}");
            ActorSystem.Run(Content.Recheck(rel, static _ => { })); // a damaged copy is deleted, so that the next load downloads a new one
            return null;
        }
    }

    public override string ToString() => rel;
}
