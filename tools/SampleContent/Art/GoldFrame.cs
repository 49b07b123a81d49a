using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>
/// The frame around whatever matters: a gold line whose corners are cut like the edge of a cloud, a dark gap, and a
/// thinner line that ends in two scrolls at each corner. Light falls from the upper left.
/// </summary>
public static class GoldFrame
{
    private const float Cut = 6, Inner = 3.4f, Curl = 2.6f;

    /// <param name="unit">The width of the outer line in pixels; everything else follows from it.</param>
    public static void Draw(SKCanvas canvas, SKRect outside, float unit)
    {
        using var gold = Gold(outside);
        using var line = Shapes.Cloud(Inset(outside, 0.5f * unit), Cut * unit);
        canvas.Save();
        canvas.ClipPath(line, antialias: true);
        using var gap = Drawing.Pen(Palette.Night, 5 * unit);
        canvas.DrawPath(line, gap);
        canvas.Restore();
        gold.StrokeWidth = unit;
        canvas.DrawPath(line, gold);
        using var inner = InnerLine(outside.Width / unit, outside.Height / unit);
        inner.Transform(SKMatrix.CreateScale(unit, unit).PostConcat(SKMatrix.CreateTranslation(outside.Left, outside.Top)));
        gold.StrokeWidth = 0.6f * unit;
        canvas.DrawPath(inner, gold);
    }

    /// <summary>The shape of the surface inside a frame, to be filled before the frame is drawn.</summary>
    public static SKPath Inside(SKRect outside, float unit) => Shapes.Cloud(Inset(outside, 0.5f * unit), Cut * unit);

    /// <summary>A pen of gold that the light reaches from the upper left.</summary>
    public static SKPaint Gold(SKRect area)
    {
        var gold = Drawing.Gradient(area.Location, new(area.Right, area.Bottom), Palette.Gold.Lighter(0.25f),
            Palette.OldGold, Palette.OldGold.Darker(0.45f));
        gold.IsStroke = true;
        gold.StrokeJoin = SKStrokeJoin.Round;
        gold.StrokeCap = SKStrokeCap.Round;
        return gold;
    }

    private static SKRect Inset(SKRect r, float by) => SKRect.Inflate(r, -by, -by);

    private static SKPath InnerLine(float width, float height)
    {
        using var path = new SKPathBuilder();
        for (var side = 0; side < 4; side++)
        {
            // Each side by itself, from the scroll at its start to the one at its end, then turned into place.
            var length = side % 2 == 0 ? width : height;
            using var line = new SKPathBuilder();
            for (var i = 0; i <= 24; i++) line.Add(Scroll(i / 24f), i == 0);
            for (var i = 24; i >= 0; i--) line.Add(new SKPoint(length, 0) + Mirror(Scroll(i / 24f)), false);
            using var turned = line.Detach();
            turned.Transform(SKMatrix.CreateRotationDegrees(90 * side)
                .PostConcat(SKMatrix.CreateTranslation(side is 1 or 2 ? width : 0, side >= 2 ? height : 0)));
            path.AddPath(turned);
        }
        return path.Detach();
    }

    // From the middle of a curl out to the line, which it leaves at the top.
    private static SKPoint Scroll(float along)
    {
        var (sin, cos) = MathF.SinCos(-MathF.PI / 2 - (1 - along) * 1.2f * MathF.Tau);
        var radius = Curl * (0.28f + 0.72f * along);
        return new(9.7f + radius * cos, Inner + Curl + radius * sin);
    }

    private static SKPoint Mirror(SKPoint p) => new(-p.X, p.Y);

    private static void Add(this SKPathBuilder path, SKPoint point, bool first)
    {
        if (first) path.MoveTo(point);
        else path.LineTo(point);
    }
}
