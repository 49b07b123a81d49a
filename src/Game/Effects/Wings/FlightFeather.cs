namespace VQ.Game.Effects;

/// <summary>A feather in the scene: its mesh on three bones, from the root to the tip.</summary>
internal sealed class FlightFeather
{
    private const float MiddlePixels = 55, TipPixels = 155;

    /// <param name="parentAt">The parent's position in the wings' own space.</param>
    public FlightFeather(FeatherShape shape, int number, Node parent, Vector3 parentAt, Material material)
    {
        Group = shape.Group;
        var middleAt = shape.BoneAt(MiddlePixels);
        var tipAt = shape.BoneAt(TipPixels);
        var root = new Node($"Flight feather {number}", parent) { Position = shape.Origin - parentAt };
        var middle = new Node("Feather middle", root) { Position = middleAt };
        Bones = [root, middle, new Node("Feather tip", middle) { Position = tipAt - middleAt }];

        Mesh = shape.ToMesh();
        Mesh.BindPoses = [Matrix4x4.Identity, Matrix4x4.CreateTranslation(-middleAt), Matrix4x4.CreateTranslation(-tipAt)];
        var renderer = root.Add<SkinnedRenderer>();
        renderer.Mesh = Mesh;
        renderer.Bones = Bones;
        renderer.Material = material;
        renderer.LocalBounds = Mesh.Bounds with { Extents = Mesh.Bounds.Extents + Vector3.One };
    }

    public Node[] Bones { get; }

    public Mesh Mesh { get; }

    public int Group { get; }

    /// <summary>Where a point of its mesh is in the scene, as the bones stand now.</summary>
    public Vector3 Posed(Vector3 point, Vector4 weights)
    {
        var sum = Vector3.Zero;
        for (var i = 0; i < Bones.Length; i++) sum += Bones[i].ToWorld(Vector3.Transform(point, Mesh.BindPoses[i])) * weights[i];
        return sum;
    }

    /// <summary>A curve from the root through the middle to a little beyond the tip.</summary>
    public Vector3 Along(float t)
    {
        var middle = Bones[1].WorldPosition;
        var end = Vector3.Lerp(middle, Bones[2].WorldPosition, 1.3f);
        return Vector3.Lerp(Vector3.Lerp(Bones[0].WorldPosition, middle, t), Vector3.Lerp(middle, end, t), t);
    }
}
