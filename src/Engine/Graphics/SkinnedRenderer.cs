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
}
