namespace VQ.Engine;

/// <summary>Shows its node, and what lies below it, only inside the node's rectangle.</summary>
public sealed class RectMask : Component
{
    protected override void OnEnabled() => Rt.Canvas?.MarkDirty();

    protected override void OnDisabled() => Rt.Canvas?.MarkDirty();
}

/// <summary>Shows what lies below its node only where the node's own picture is opaque: round minimaps, portraits.</summary>
public sealed class ShapeMask : Component
{
    private bool showsShape = true;

    /// <summary>Whether the shape itself is drawn as well.</summary>
    public bool ShowsShape
    {
        get => showsShape;
        set
        {
            showsShape = value;
            Rt.Canvas?.MarkDirty();
        }
    }

    protected override void OnEnabled() => Rt.Canvas?.MarkDirty();

    protected override void OnDisabled() => Rt.Canvas?.MarkDirty();
}
