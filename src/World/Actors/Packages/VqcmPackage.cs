namespace VQ.Actors;

/// <summary>
/// A model file: skeleton, materials, meshes, motions, and places to hang things on. Motions are most of it, so each
/// is parsed when it is first asked for. Shared by all models that are built from it.
/// </summary>
public sealed partial class VqcmPackage
{
    private readonly Dictionary<int, VqcmAnim> parsed = [];
    private byte[]? bytes;      // as long as a motion may still be asked for
    private Dictionary<int, int>? motions;
    private Dictionary<string, int>? names;
    private int distinct = -1;

    private VqcmPackage() { }

    public uint Flags { get; private set; }

    /// <summary>Frames per second of all motions.</summary>
    public float FrameRate { get; private set; }

    public float SourceScale { get; private set; }

    public Vector3 BoundsMin { get; private set; }

    public Vector3 BoundsMax { get; private set; }

    /// <summary>Sub-models.</summary>
    public int ModelCount { get; private set; }

    public VqcmNode[] Nodes { get; private set; } = [];

    public VqcmMaterial[] Materials { get; private set; } = [];

    public VqcmMesh[] Meshes { get; private set; } = [];

    public VqcmAnimEntry[] AnimDir { get; private set; } = [];

    public VqcmAttach[] Attach { get; private set; } = [];

    public int FileSize { get; private set; }

    public bool IsPart => (Flags & Vqcm.FlagPart) != 0;

    public bool IsAnimOnly => (Flags & Vqcm.FlagAnimOnly) != 0;

    public bool IsSkeleton => (Flags & Vqcm.FlagSkeleton) != 0;

    public bool HasMorph => (Flags & Vqcm.FlagHasMorph) != 0;

    public bool HasSkinnedMesh => Array.Exists(Meshes, mesh => mesh.Kind == Vqcm.MeshSkinned);

    /// <summary>Motions, each counted once however many numbers it has.</summary>
    public int DistinctRecords => distinct >= 0 ? distinct : distinct = AnimDir.Select(entry => entry.Offset).Distinct().Count();

    /// <summary>The first node of exactly that name, or -1.</summary>
    public int FindNode(string name)
    {
        if (names == null)
        {
            names = new(Nodes.Length, StringComparer.Ordinal);
            for (var i = 0; i < Nodes.Length; i++) names.TryAdd(Nodes[i].Name, i);
        }
        return names.GetValueOrDefault(name, -1);
    }

    /// <summary>The first entry of <see cref="AnimDir"/> with that number, or -1.</summary>
    public int FindMotion(int motionIndex)
    {
        if (motions == null)
        {
            motions = new(AnimDir.Length);
            for (var i = 0; i < AnimDir.Length; i++) motions.TryAdd(AnimDir[i].MotionIndex, i);
        }
        return motions.GetValueOrDefault(motionIndex, -1);
    }

    public VqcmAnim? GetMotion(int motionIndex) => GetAnim(FindMotion(motionIndex));

    /// <summary>The motion of one entry of <see cref="AnimDir"/>; null when there is no such entry.</summary>
    public VqcmAnim? GetAnim(int dirIndex)
    {
        if ((uint)dirIndex >= (uint)AnimDir.Length) return null;
        var entry = AnimDir[dirIndex];
        if (parsed.TryGetValue(entry.Offset, out var anim)) return anim;
        anim = ReadAnim(bytes ?? throw new VqcmException("animation records were released"), entry.Offset, entry.Size, this);
        parsed[entry.Offset] = anim;
        if (parsed.Count == DistinctRecords) bytes = null;
        return anim;
    }

    public void ParseAllAnims()
    {
        for (var i = 0; i < AnimDir.Length; i++) GetAnim(i);
    }
}
