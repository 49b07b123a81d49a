using System.Numerics;

namespace VQ.Engine;

/// <summary>
/// A mesh whose vertices follow bones, wherever these hang. The renderer's own node moves nothing but
/// <see cref="LocalBounds"/>.
/// </summary>
public sealed class SkinnedRenderer : Renderer
{
    private Bounds? localBounds;

    /// <summary>One node for each of the mesh's bind poses.</summary>
    public Node[] Bones { get; set; } = [];

    /// <summary>A box that holds every pose, in the node's space; the mesh's own until it is set.</summary>
    public Bounds LocalBounds
    {
        get => localBounds ?? Mesh?.Bounds ?? default;
        set
        {
            localBounds = value;
            MarkMoved();
        }
    }

    /// <summary>Where the pose lies among those of this drawing.</summary>
    internal BonePose Pose { get; set; }

    internal override Bounds OwnBounds => LocalBounds;

    internal override VertexMode VertexMode => VertexMode.Skinned;

    /// <summary>
    /// The current pose as a separate mesh, in the node's space: drawn with the node's place, turn and scale it looks
    /// the same. Needs a mesh that is still readable; the caller disposes of the result.
    /// </summary>
    public Mesh Snapshot()
    {
        var mesh = Mesh ?? throw new InvalidOperationException($"{Describe()} has no mesh");
        if (!Matrix4x4.Invert(Node.World, out var toNode)) toNode = Matrix4x4.Identity;
        var bones = new Matrix4x4[mesh.BindPoses.Length];
        for (var i = 0; i < bones.Length; i++) bones[i] = mesh.BindPoses[i] * Bones[i].World;

        var points = mesh.Positions.ToArray();
        var normals = mesh.Normals.ToArray();
        for (var i = 0; i < points.Length; i++)
        {
            var own = mesh.BoneIndices.Slice(i * 4, 4);
            var weights = mesh.BoneWeights[i];
            var pose = bones[own[0]] * weights.X + bones[own[1]] * weights.Y + bones[own[2]] * weights.Z + bones[own[3]] * weights.W;
            // Weights need not add up to one, so the way into the node's space comes after them.
            points[i] = Vector3.Transform(Vector3.Transform(points[i], pose), toNode);
            if (normals.Length > 0) normals[i] = Vector3.TransformNormal(Vector3.TransformNormal(normals[i], pose), toNode);
        }
        var shape = mesh.Copy();
        shape.SetPositions(points);
        if (normals.Length > 0) shape.SetNormals(normals);
        return shape;
    }
}
