namespace VQ.Actors;

/// <summary>A node that motions may move.</summary>
public sealed class AnimTarget(Node node, VqcmNode rest, bool partNode)
{
    public Node T => node;

    public string Name => rest.Name;

    /// <summary>Number of the sub-model that it belongs to.</summary>
    public byte Model => rest.Model;

    /// <summary>It came with a part; the base has no node of this name.</summary>
    public bool PartNode => partNode;

    public Vector3 DefPos => rest.Pos;

    public Quaternion DefRot => rest.Rot;

    public Vector3 DefScale => rest.Scale;

    /// <summary>The meshes that move with it as one piece, and that motions may give other forms; null for none.</summary>
    public List<RigidMeshRef>? Rigid { get; internal set; }
}

/// <summary>A mesh that moves as one piece. All models share it until a motion changes its form.</summary>
public sealed class RigidMeshRef(VqcmMesh source, Mesh shared, MeshRenderer renderer)
{
    private Mesh? instance;
    private VqcmMorphKey? applied;

    public VqcmMesh Source => source;

    public Mesh Shared => shared;

    public MeshRenderer Renderer => renderer;

    public Node Holder => renderer.Node;

    /// <summary>Shows the form of a key of a track. Where the keys hold too little for the mesh, it stays as it is.</summary>
    internal void Apply(VqcmTrack track, VqcmMorphKey key)
    {
        if (applied == key || !renderer.Alive) return;
        applied = key;
        var n = source.VertexCount;
        var moves = track.Morph[0].Positions.Length >= n && key.Positions.Length >= n;
        var slides = track.Morph[0].Uv.Length >= n && key.Uv.Length >= n;
        if (!moves && !slides) return;
        if (instance == null)
        {
            instance = shared.Copy();
            instance.Name = shared.Name + " (morph)";
        }
        if (moves) instance.SetPositions(key.Positions.AsSpan(0, n));
        if (slides) instance.SetUv(key.Uv.AsSpan(0, n));
        if (renderer.Mesh != instance) renderer.Mesh = instance;
    }

    /// <summary>Back to the form that all share.</summary>
    internal void Undo()
    {
        if (applied == null) return;
        applied = null;
        if (renderer.Alive) renderer.Mesh = shared;
    }

    internal void DropInstance() => instance?.Dispose();
}
