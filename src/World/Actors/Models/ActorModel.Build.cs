/*
 * Builds nodes, animation targets, renderers and materials from a package, for the base once and
 * for each part put on later. BuildBase fills byName, by which AddPart finds the base nodes that a
 * part shares or hangs on. Both hand over to BuildRenderers, then rebuild the bounds and Targets,
 * whose new version makes the animator match its tracks again. Drop undoes a part and gives back
 * its package and materials.
 */
namespace VQ.Actors;

// How packages become nodes and renderers.
public sealed partial class ActorModel
{
    /// <summary>
    /// Puts another package on, and takes over the caller's hold on it. Hung on a node, it follows that node and ignores
    /// its own root's place; otherwise it shares the base's nodes by their exact names.
    /// </summary>
    /// <param name="hidden">Keeps the part invisible until <see cref="Show"/>.</param>
    /// <returns>Null when the base has no such node.</returns>
    public ModelPart? AddPart(PackageAsset asset, string? attachNode, bool hidden = false)
    {
        var hook = attachNode == null ? null : FindNode(attachNode);
        if (attachNode != null && hook == null)
        {
            // The hold was handed over with the call, so it is given back on failure too.
            ActorAssets.Release(asset);
            return null;
        }
        var part = new ModelPart(asset, attachNode) { Nodes = new Node[asset.Data.Nodes.Length], Hidden = hidden };
        // Stays null where a node is shared; BuildRenderers then looks for the base's target.
        var own = new AnimTarget?[part.Nodes.Length];
        for (var i = 0; i < own.Length; i++)
        {
            var source = asset.Data.Nodes[i];
            if (hook == null && FindNode(source.Name) is { } shared)
            {
                part.Nodes[i] = shared;
                continue;
            }
            var isRoot = source.Parent < 0;
            // A part's own node may hang below a shared one. Parents must come before their
            // children in the package, as part.Nodes[source.Parent] is read here.
            var node = part.Nodes[i] = isRoot && hook != null
                ? new Node(source.Name, hook)
                : NodeOf(source, isRoot ? Node : part.Nodes[source.Parent]);
            part.Created.Add(node);
            own[i] = new AnimTarget(node, source, partNode: true);
            // A part on a hook adds no targets, so motions move it only through the hook.
            if (hook == null) part.Targets.Add(own[i]!);
        }
        BuildRenderers(asset, part.Nodes, own, part);
        part.SetVisible(Visible);
        Parts.Add(part);
        RebuildTargets();
        RebuildBounds();
        return part;
    }

    /// <summary>Ends a part's hiding.</summary>
    public void Show(ModelPart part)
    {
        part.Hidden = false;
        part.SetVisible(Visible);
    }

    public void RemovePart(ModelPart? part)
    {
        // Null and an already removed part are passed over, so nothing is released twice.
        if (part is not { Removed: false }) return;
        Drop(part, destroy: true);
        RebuildTargets();
        RebuildBounds();
    }

    /// <summary>Takes sub-models of the base away, for good.</summary>
    public void DropSubModels(IReadOnlySet<int> numbers)
    {
        // Backwards, because Forget shortens the list.
        for (var i = Renders.Count - 1; i >= 0; i--)
        {
            var render = Renders[i];
            // A part's mesh numbers its nodes by its own package, so Part is checked before Base
            // is indexed.
            if (render.Part != null || !numbers.Contains(Base.Data.Nodes[render.Mesh.Node].Model)) continue;
            Forget(render);
            render.Renderer.Node.Destroy();
        }
    }

    private void BuildBase()
    {
        var sources = Base.Data.Nodes;
        Nodes = new Node[sources.Length];
        for (var i = 0; i < sources.Length; i++)
        {
            Nodes[i] = NodeOf(sources[i], sources[i].Parent < 0 ? Node : Nodes[sources[i].Parent]);
            byName.TryAdd(sources[i].Name, Nodes[i]);
            baseTargets.Add(new AnimTarget(Nodes[i], sources[i], partNode: false));
        }
        BuildRenderers(Base, Nodes, [.. baseTargets], null);
        RebuildTargets();
        RebuildBounds();
    }

    private static Node NodeOf(VqcmNode source, Node parent)
    {
        var node = new Node(source.Name, parent) { Scale = source.Scale };
        node.Place(source.Pos, source.Rot);
        return node;
    }

    private void BuildRenderers(PackageAsset asset, Node[] nodes, AnimTarget?[] targets, ModelPart? part)
    {
        for (var i = 0; i < asset.Meshes.Length; i++)
        {
            var source = asset.Data.Meshes[i];
            var mesh = asset.Meshes[i];
            if (source.VertexCount == 0 || source.IndexCount == 0) continue;
            // A skinned mesh hangs on the model's node, since its bones place its vertices; others
            // move with their own node.
            var holder = new Node(source.Name, source.Kind == Vqcm.MeshSkinned ? Node : nodes[source.Node]);
            part?.Created.Add(holder);
            // On a shared node the base's target takes the part's mesh, so that the node's morph
            // track reaches it. For a root that PinRoots removed there is no target.
            var info = source.Kind == Vqcm.MeshSkinned
                ? new RenderInfo(Skin(holder, source, nodes), asset, source, part, null)
                : Rigid(holder, mesh, asset, source, part,
                    targets[source.Node] ?? baseTargets.Find(target => target.T == nodes[source.Node]));
            info.Renderer.Mesh = mesh;
            info.Renderer.Materials = Acquire(asset, source, part?.Materials ?? baseMaterials);
            part?.Renders.Add(info);
            Renders.Add(info);
        }
    }

    private static SkinnedRenderer Skin(Node holder, VqcmMesh source, Node[] nodes)
    {
        var renderer = holder.Add<SkinnedRenderer>();
        // The bones may be the base's own nodes, which is how a part follows the body.
        renderer.Bones = Array.ConvertAll(source.BoneNode, bone => nodes[bone]);
        return renderer;
    }

    private RenderInfo Rigid(Node holder, Mesh mesh, PackageAsset asset, VqcmMesh source, ModelPart? part, AnimTarget? target)
    {
        var rigid = new RigidMeshRef(source, mesh, holder.Add<MeshRenderer>());
        if (target != null) (target.Rigid ??= []).Add(rigid);
        if (source.Kind == Vqcm.MeshBillboard) billboards.Add(holder);
        return new RenderInfo(rigid.Renderer, asset, source, part, rigid);
    }

    private static Material?[] Acquire(PackageAsset asset, VqcmMesh source, List<ActorMaterial> acquired)
    {
        // A mesh without sub-meshes still gets one material, asked for with index -1.
        var materials = new Material?[Math.Max(1, source.SubMeshes.Length)];
        for (var i = 0; i < materials.Length; i++)
        {
            var material = ActorMaterials.Acquire(asset, i < source.SubMeshes.Length ? source.SubMeshes[i].Material : -1, source);
            acquired.Add(material);
            materials[i] = material.Mat;
        }
        return materials;
    }

    /// <param name="destroy">Whether to destroy the part's nodes. Otherwise they are destroyed with the model.</param>
    private void Drop(ModelPart part, bool destroy)
    {
        part.Removed = true;
        Parts.Remove(part);
        // Forget shortens the model's list, not the part's, so this loop may run over it.
        foreach (var render in part.Renders) Forget(render);
        // Created holds no shared nodes, so the base keeps its own.
        if (destroy)
            foreach (var node in part.Created) node.Destroy();
        foreach (var material in part.Materials) ActorMaterials.Release(material);
        ActorAssets.Release(part.Asset);
    }

    private void Forget(RenderInfo render)
    {
        Renders.Remove(render);
        if (render.Rigid is not { } rigid) return;
        billboards.Remove(rigid.Holder);
        // A part's mesh on a shared node was entered with the base's target; left there, the
        // animator would go on morphing it.
        foreach (var target in baseTargets) target.Rigid?.Remove(rigid);
        rigid.DropInstance();
    }
}
