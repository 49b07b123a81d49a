using System.Numerics;

namespace VQ.Engine;

/// <summary>
/// A node of the user interface: a rectangle that follows its parent's. Its corners are anchored at fractions of
/// the parent, its pivot is the origin of its own space, and y grows upwards. Sizes are always current, on
/// inactive nodes and in the step that built them too.
/// </summary>
public sealed class RectNode : Node
{
    private Vector2 anchorMin = new(0.5f);
    private Vector2 anchorMax = new(0.5f);
    private Vector2 pivot = new(0.5f);
    private Vector2 anchored;
    private Vector2 sizeDelta = new(100);
    private Vector2 size;

    public RectNode(string name, Node? parent = null) : base(name, parent)
    {
        Layer = 5;
        Canvas = (parent as RectNode)?.Canvas;
        size = WantedSize();
        Canvas?.MarkDirty();
    }

    /// <summary>The canvas that draws this node: the nearest from here upwards.</summary>
    public Canvas? Canvas { get; private set; }

    /// <summary>What this node draws itself, beneath its children.</summary>
    public Graphic? Graphic { get; internal set; }

    /// <summary>Lower left anchor, as fractions of the parent.</summary>
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Set(value, anchorMax, pivot, anchored, sizeDelta);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Set(anchorMin, value, pivot, anchored, sizeDelta);
    }

    /// <summary>The node's origin, as fractions of its own size.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Set(anchorMin, anchorMax, value, anchored, sizeDelta);
    }

    /// <summary>From the anchors' point at the pivot's fraction to the pivot.</summary>
    public Vector2 Anchored
    {
        get => anchored;
        set => Set(anchorMin, anchorMax, pivot, value, sizeDelta);
    }

    /// <summary>Size beyond the span of the anchors.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Set(anchorMin, anchorMax, pivot, anchored, value);
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => anchored - sizeDelta * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => anchored + sizeDelta * (Vector2.One - pivot);
        set => SetOffsets(OffsetMin, value);
    }

    public Vector2 Size => size;

    public float Width => size.X;

    public float Height => size.Y;

    /// <summary>The rectangle in its own space, whose origin is the pivot.</summary>
    public Rect Rect => new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);

    /// <summary>Where the rectangle lies on the screen, in pixels; around a turned node, its bounds.</summary>
    public Rect ScreenRect
    {
        get
        {
            var r = Rect;
            ref readonly var m = ref World;
            var a = Vector2.Transform(r.Min, m);
            var b = Vector2.Transform(r.Max, m);
            var c = Vector2.Transform(new Vector2(r.X, r.Top), m);
            var d = Vector2.Transform(new Vector2(r.Right, r.Y), m);
            var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
            var max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
            return Rect.FromEdges(min.X, min.Y, max.X, max.Y);
        }
    }

    /// <summary>Sets all of the placement at once; components hear of a new size once.</summary>
    public void Set(Vector2 newAnchorMin, Vector2 newAnchorMax, Vector2 newPivot, Vector2 newAnchored, Vector2 newSizeDelta)
    {
        if (anchorMin == newAnchorMin && anchorMax == newAnchorMax && pivot == newPivot && anchored == newAnchored
            && sizeDelta == newSizeDelta)
            return;
        anchorMin = newAnchorMin;
        anchorMax = newAnchorMax;
        pivot = newPivot;
        anchored = newAnchored;
        sizeDelta = newSizeDelta;
        UpdateSize();
    }

    public void SetOffsets(Vector2 min, Vector2 max)
    {
        var delta = max - min;
        Set(anchorMin, anchorMax, pivot, min + delta * pivot, delta);
    }

    /// <summary>Screen pixels to this node's own space. False when the node has no extent on the screen.</summary>
    public bool FromScreen(Vector2 screen, out Vector2 local)
    {
        var found = Matrix4x4.Invert(World, out var inverse);
        local = found ? Vector2.Transform(screen, inverse) : default;
        return found;
    }

    public Vector2 ToScreen(Vector2 local) => Vector2.Transform(local, World);

    public bool ContainsScreen(Vector2 screen) => FromScreen(screen, out var local) && Rect.Contains(local);

    /// <summary>Screen pixels for one unit of this node, down its own height.</summary>
    public float PixelsPerUnit
    {
        get
        {
            ref readonly var m = ref World;
            return MathF.Sqrt(m.M21 * m.M21 + m.M22 * m.M22);
        }
    }

    /// <summary>The canvas lays its own node over the screen.</summary>
    internal void LayRoot(Vector2 newSize, float pixelsPerUnit)
    {
        Scale = new Vector3(pixelsPerUnit);
        anchored = newSize * pixelsPerUnit / 2;
        sizeDelta = newSize;
        UpdateSize();
    }

    internal void LeaveCanvas() => SetCanvas((Parent as RectNode)?.Canvas);

    private protected override Vector3 Origin => new(
        Parent is RectNode above ? anchored + above.size * (anchorMin + (anchorMax - anchorMin) * pivot - above.pivot) : anchored, 0);

    private protected override void OnMoved() => Canvas?.MarkDirty();

    private protected override void OnParentChanged()
    {
        if (!OwnsCanvas) LeaveCanvas();
        UpdateSize();
    }

    private bool OwnsCanvas => Canvas?.Node == this;

    private Vector2 WantedSize() => Parent is RectNode above ? (anchorMax - anchorMin) * above.size + sizeDelta : sizeDelta;

    private void UpdateSize()
    {
        MarkMoved();
        var wanted = WantedSize();
        if (wanted == size) return;
        size = wanted;
        ForEachComponent(Component.Moment.Resized);
        for (var i = 0; i < Children.Count; i++)
            if (Children[i] is RectNode child) child.UpdateSize();
    }

    internal void SetCanvas(Canvas? canvas)
    {
        if (Canvas == canvas) return;
        Canvas?.MarkDirty();
        Canvas = canvas;
        canvas?.MarkDirty();
        foreach (var child in Children)
            if (child is RectNode { OwnsCanvas: false } rect) rect.SetCanvas(canvas);
    }
}
