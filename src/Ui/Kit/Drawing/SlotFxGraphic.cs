namespace VQ.UiKit;

/// <summary>A frame along which a trail of sparks runs: the mark of fine items.</summary>
public sealed class SlotFxGraphic : Graphic
{
    private const int Sparks = 12;
    private const float Spacing = 0.018f;    // laps between two sparks

    public Color FrameColor { get; set; } = Color.White;

    /// <summary>Where the trail's head is, in laps.</summary>
    public float Phase { get; set; }

    public float Thickness { get; set; } = 3;

    /// <summary>The point at a distance along the frame, clockwise from its upper left corner.</summary>
    public static Vector2 Perim(float d, float l, float rt, float t, float b)
    {
        var (w, h) = (rt - l, t - b);
        return d < w ? new Vector2(l + d, t)
            : d < w + h ? new Vector2(rt, t - (d - w))
            : d < 2 * w + h ? new Vector2(rt - (d - w - h), b)
            : new Vector2(l, b + (d - 2 * w - h));
    }

    protected override void Build(UiMesh mesh)
    {
        var area = Rt.Rect;
        var margin = Thickness / 2 + 1;
        var (l, r, t, b) = (area.X + margin, area.Right - margin, area.Top - margin, area.Y + margin);
        if (r <= l || t <= b) return;
        var line = FrameColor.WithAlpha(FrameColor.A / 2).Packed;
        mesh.AddLine(new Vector2(l, t), new Vector2(r, t), Thickness, line);
        mesh.AddLine(new Vector2(r, t), new Vector2(r, b), Thickness, line);
        mesh.AddLine(new Vector2(r, b), new Vector2(l, b), Thickness, line);
        mesh.AddLine(new Vector2(l, b), new Vector2(l, t), Thickness, line);

        var bright = Color.Lerp(FrameColor, Color.White, 0.55f);
        for (var s = Sparks - 1; s >= 0; s--)
        {
            var lap = Phase - Spacing * s;
            var at = Perim((lap - MathF.Floor(lap)) * 2 * (r - l + t - b), l, r, t, b);
            var strength = 1 - s / (float)Sparks;
            var half = (0.9f * strength + 0.9f) * Thickness;
            mesh.AddQuad(new Rect(at.X - half, at.Y - half, half * 2, half * 2), new Rect(0.5f, 0.5f, 0, 0),
                bright.WithAlpha(strength * strength).Packed);
        }
    }
}
