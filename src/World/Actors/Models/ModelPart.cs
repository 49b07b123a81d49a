namespace VQ.Actors;

/// <summary>Another package on a model: clothes, hair, a weapon.</summary>
public sealed class ModelPart(PackageAsset asset, string? attachNode)
{
    public PackageAsset Asset => asset;

    /// <summary>The node it hangs on; null when it shares the base's nodes by their names.</summary>
    public string? AttachNode => attachNode;

    /// <summary>Whatever its owner wants to remember.</summary>
    public object? Tag { get; set; }

    /// <summary>One for each node of its package; some may be the base's own.</summary>
    public Node[] Nodes { get; internal set; } = [];

    public List<RenderInfo> Renders { get; } = [];

    public bool Removed { get; internal set; }

    /// <summary>It stays unseen while the model is shown.</summary>
    public bool Hidden { get; internal set; }

    public int TexturesPending => ActorModel.CountPending(Materials);

    internal List<Node> Created { get; } = [];

    internal List<ActorMaterial> Materials { get; } = [];

    internal List<AnimTarget> Targets { get; } = [];

    public void SetVisible(bool on)
    {
        foreach (var render in Renders) render.Renderer.Enabled = on && !Hidden;
    }
}

/// <summary>One drawn mesh of a model.</summary>
/// <param name="Part">Null when it belongs to the base.</param>
/// <param name="Rigid">Null for skinned meshes.</param>
public sealed record RenderInfo(Renderer Renderer, PackageAsset Asset, VqcmMesh Mesh, ModelPart? Part, RigidMeshRef? Rigid);
