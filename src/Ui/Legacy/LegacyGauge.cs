namespace VQ.UiKit;

/// <summary>The filling of a dialog's gauge. It changes in place.</summary>
public sealed class LegacyGauge
{
    private const float UsualWidth = 100, Least = 0.001f;

    private readonly RectNode fill;
    private readonly float width;

    private LegacyGauge(RectNode fill, float width)
    {
        this.fill = fill;
        this.width = width;
    }

    /// <summary>An empty one; null when the document lacks the control or its picture.</summary>
    public static LegacyGauge? Of(LegacyLayout layout, Node win, string id, string name = "gauge")
    {
        var node = layout.Control(id);
        var place = layout.Point(node);
        var height = layout.Num(node, "GUAGEPIECEHEIGHTSCALE", layout.Nums(node, "SCALE") is [_, var scale, ..] ? scale : 1);
        var fill = layout.Picture(win, layout.Get(node, "GUAGEPIECEIMAGE"), place.X, place.Y, name, sx: Least, sy: height);
        return fill == null ? null : new LegacyGauge(fill.Rt, layout.Num(node, "GUAGEWIDTH", UsualWidth));
    }

    /// <param name="share">From 0 to 1.</param>
    public void Set(float share) => fill.SizeDelta = fill.SizeDelta with { X = Math.Max(Least, width * Math.Clamp(share, 0, 1)) };
}
