namespace VQ.Actors;

/// <summary>
/// A package built into the scene: a node for each of its nodes, a renderer for each mesh, and an animator that moves
/// them. Parts from other packages can be put on and taken off.
/// </summary>
public sealed partial class ActorModel : Component
{
    private readonly Dictionary<string, Node> byName = new(StringComparer.Ordinal);
    private readonly List<AnimTarget> baseTargets = [];
    private readonly List<ActorMaterial> baseMaterials = [];
    private readonly List<Node> billboards = [];
    private bool released;

    /// <summary>The package that it was built from; the model gives it back in the end.</summary>
    public PackageAsset Base { get; private set; } = null!;

    /// <summary>One for each node of the base package.</summary>
    public Node[] Nodes { get; private set; } = [];

    public List<ModelPart> Parts { get; } = [];

    /// <summary>Everything drawn, of base and parts.</summary>
    public List<RenderInfo> Renders { get; } = [];

    public ActorAnimator Animator { get; private set; } = null!;

    /// <summary>What motions may move: the base's nodes, then those of the parts.</summary>
    public List<AnimTarget> Targets { get; } = [];

    /// <summary>Grows whenever <see cref="Targets"/> changes.</summary>
    public int TargetsVersion { get; private set; }

    /// <summary>Meshes that always face the camera.</summary>
    public IReadOnlyList<Node> Billboards => billboards;

    /// <summary>A box that holds every pose.</summary>
    public Bounds LocalBounds { get; private set; }

    /// <summary>Models that are shown and hidden with this one.</summary>
    public List<ActorModel> Followers { get; } = [];

    /// <summary>As <see cref="SetVisible"/> set it.</summary>
    public bool Visible { get; private set; } = true;

    /// <summary>Whether a camera had any of it in view in the last frame.</summary>
    public bool IsVisible
    {
        get
        {
            foreach (var render in Renders)
                if (render.Renderer.Seen) return true;
            return false;
        }
    }

    public int BoneCount => Targets.Count;

    public int RendererCount => Renders.Count;

    public int MaterialCount => baseMaterials.Count + Parts.Sum(part => part.Materials.Count);

    public int MissingTextures =>
        baseMaterials.Count(material => material.TextureMissing)
        + Parts.Sum(part => part.Materials.Count(material => material.TextureMissing));

    public int TexturesPending
    {
        get
        {
            var pending = CountPending(baseMaterials);
            foreach (var part in Parts) pending += part.TexturesPending;
            return pending;
        }
    }

    /// <summary>Takes over the caller's hold on the package.</summary>
    public static ActorModel Create(Node? parent, string name, PackageAsset asset)
    {
        var model = new Node(name, parent).Add<ActorModel>();
        model.Base = asset;
        model.BuildBase();
        model.Animator = new ActorAnimator(model);
        return model;
    }

    /// <summary>The base's first node of that name.</summary>
    public Node? FindNode(string name) => byName.GetValueOrDefault(name);

    public void SetVisible(bool on)
    {
        Visible = on;
        foreach (var render in Renders) render.Renderer.Enabled = on && render.Part is not { Hidden: true };
        foreach (var follower in Followers) follower.SetVisible(on);
    }

    /// <summary>Shows it once its textures are there: until then it would be white. To be called once a frame.</summary>
    public void ShowWhenTextured()
    {
        if (Visible != (TexturesPending == 0)) SetVisible(!Visible);
    }

    /// <summary>Fixes the base's roots at the origin, where no motion moves them.</summary>
    public void PinRoots()
    {
        for (var i = 0; i < Nodes.Length; i++)
        {
            if (Base.Data.Nodes[i].Parent >= 0) continue;
            var root = Nodes[i];
            root.Place(default, Quaternion.Identity);
            root.Scale = Vector3.One;
            baseTargets.RemoveAll(target => target.T == root);
        }
        RebuildTargets();
    }

    /// <summary>Gives everything back that it shares with others. Happens by itself when the model's object goes.</summary>
    public void Release()
    {
        if (released) return;
        released = true;
        Animator?.Dispose();
        for (var i = Parts.Count - 1; i >= 0; i--) Drop(Parts[i], destroy: false);
        foreach (var render in Renders) render.Rigid?.DropInstance();
        Renders.Clear();
        foreach (var material in baseMaterials) ActorMaterials.Release(material);
        baseMaterials.Clear();
        ActorAssets.Release(Base);
    }

    protected override void OnDestroyed() => Release();

    internal static int CountPending(List<ActorMaterial> materials)
    {
        var pending = 0;
        foreach (var material in materials)
            if (!material.TextureDone) pending++;
        return pending;
    }

    private void RebuildTargets()
    {
        Targets.Clear();
        Targets.AddRange(baseTargets);
        foreach (var part in Parts) Targets.AddRange(part.Targets);
        TargetsVersion++;
    }

    /// <summary>Room for arms and legs in every motion: a fixed box, so that no pose has to be measured.</summary>
    private void RebuildBounds()
    {
        var reach = Reach(Base.Data);
        foreach (var part in Parts) reach = MathF.Max(reach, Reach(part.Asset.Data));
        var half = reach > 0.05f ? reach * 1.25f + 0.25f : 1.5f;
        LocalBounds = new Bounds(new Vector3(0, 0.35f * half, 0), new Vector3(half));
        foreach (var render in Renders)
            if (render.Renderer is SkinnedRenderer skinned) skinned.LocalBounds = LocalBounds;
    }

    private static float Reach(VqcmPackage package) => Vector3.Max(Vector3.Abs(package.BoundsMin), Vector3.Abs(package.BoundsMax)).Length();
}
