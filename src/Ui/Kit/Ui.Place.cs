namespace VQ.UiKit;

public static partial class Ui
{
    public static RectNode Node(Node parent, string name) => new(name, parent);

    public static RectNode Place(RectNode rt, Vector2 anchor, Vector2 pivot, Vector2 offset, Vector2 size)
    {
        rt.Set(anchor, anchor, pivot, offset, size);
        return rt;
    }

    /// <summary>Places the upper left corner x to the right of and y down from the parent's.</summary>
    public static RectNode Box(RectNode rt, float x, float y, float w, float h) =>
        Place(rt, new Vector2(0, 1), new Vector2(0, 1), new Vector2(x, -y), new Vector2(w, h));

    /// <summary>Fills the parent less four insets.</summary>
    public static RectNode Stretch(RectNode rt, float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        var delta = new Vector2(-left - right, -top - bottom);
        rt.Set(Vector2.Zero, Vector2.One, rt.Pivot, new Vector2(left, bottom) + delta * rt.Pivot, delta);
        return rt;
    }
}
