/*
 * Freezes an actor's look by rebuilding its running renderers that have a mesh under a new node,
 * with translucent copies of their materials. The constructor does all the work, and nothing here
 * follows the actor afterwards. Dispose must be called, because the baked poses and copied
 * materials belong to this object.
 */
using VQ.Actors;

namespace VQ.Game.Effects;

/// <summary>A see-through copy of an actor in the pose of one moment.</summary>
internal sealed class Afterimage : IDisposable
{
    private const int SourceAlpha = 5, Rest = 10, SeeThrough = 3000;

    private readonly List<Mesh> poses = [];
    private readonly Dictionary<Material, Material> materials = [];

    public Afterimage(Node parent, ActorModel model)
    {
        Node = new Node("Skill afterimage", parent);
        Node.Place(model.Node.WorldPosition, model.Node.WorldRotation);
        var renderers = new List<Renderer>();
        model.Node.All(renderers);
        foreach (var renderer in renderers)
            if (renderer is { Running: true, Mesh: not null }) Add(renderer);
    }

    public Node Node { get; }

    public void Dispose()
    {
        Node.Destroy();
        foreach (var pose in poses) pose.Dispose();
        foreach (var material in materials.Values) material.Dispose();
    }

    private void Add(Renderer source)
    {
        if (!Matrix4x4.Decompose(source.Node.World, out var scale, out var rotation, out var place)) return;
        var mesh = source.Mesh!;
        // A skinned mesh is baked in its present pose and disposed of with this object; any other
        // mesh is shared with the source and so stays out of poses.
        if (source is SkinnedRenderer skinned) poses.Add(mesh = skinned.Snapshot());
        var copy = new Node("Afterimage mesh", Node) { Scale = scale };
        copy.WorldPosition = place;
        copy.WorldRotation = rotation;
        var renderer = copy.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Materials = Array.ConvertAll(source.Materials, Clear);
    }

    private Material? Clear(Material? source)
    {
        if (source == null) return null;
        // Renderers that share a material share its copy too, so it is made and disposed of once.
        if (materials.TryGetValue(source, out var copy)) return copy;
        copy = source.Copy();
        copy.Set("_SrcBlend", SourceAlpha);
        copy.Set("_DstBlend", Rest);
        copy.Set("_ZWrite", 0);
        copy.Queue = SeeThrough;
        return materials[source] = copy;
    }
}
