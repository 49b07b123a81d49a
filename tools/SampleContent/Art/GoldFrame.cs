using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>
/// The frame around whatever matters: a gold line, a dark gap, a thinner line inside, and a small cloud scroll that
/// cuts each corner. Light falls from the upper left.
/// </summary>
public static class GoldFrame
{
    /// <summary>From the frame's outer edge to the surface inside, in units.</summary>
    public const float Border = 4;

    /// <param name="unit">The width of the outer line in pixels; everything else follows from it.</param>
    public static void Draw(SKCanvas canvas, SKRect outside, float unit)
    {
        using var gold = Drawing.Gradient(outside.Location, new(outside.Right, outside.Bottom), Palette.Gold.Lighter(0.25f), Palette.OldGold, Palette.OldGold.Darker(0.45f));
        gold.IsStroke = true;
        gold.StrokeJoin = SKStrokeJoin.Round;
        gold.StrokeCap = SKStrokeCap.Round;

        using var dark = Drawing.Pen(Palette.Night, 3 * unit);
        using var line = Outline(outside, 0.5f * unit, 7 * unit);
        using var inner = Outline(outside, 3 * unit, 6 * unit);
        using var gap = Outline(outside, 1.75f * unit, 6.5f * unit);
        canvas.DrawPath(gap, dark);
        gold.StrokeWidth = unit;
        canvas.DrawPath(line, gold);
        gold.StrokeWidth = 0.5f * unit;
        canvas.DrawPath(inner, gold);
        gold.StrokeWidth = 0.8f * unit;
        foreach (var (x, y, turn) in (ReadOnlySpan<(float, float, float)>)
            [(outside.Left, outside.Top, 0), (outside.Right, outside.Top, 90), (outside.Right, outside.Bottom, 180), (outside.Left, outside.Bottom, 270)])
        {
            using var scroll = Scroll(x, y, turn, unit);
            canvas.DrawPath(scroll, gold);
        }
    }

    /// <summary>The shape of the surface inside a frame, to be filled before the frame is drawn.</summary>
    public static SKPath Inside(SKRect outside, float unit) => Outline(outside, unit, 7 * unit);

    // A rectangle whose corners are cut by quarter circles that bend inwards.
    private static SKPath Outline(SKRect r, float inset, float cut)
    {
        r.Inflate(-inset, -inset);
        using var path = new SKPathBuilder();
        path.MoveTo(r.Left + cut, r.Top);
        path.LineTo(r.Right - cut, r.Top);
        Corner(r.Right, r.Top + cut);
        path.LineTo(r.Right, r.Bottom - cut);
        Corner(r.Right - cut, r.Bottom);
        path.LineTo(r.Left + cut, r.Bottom);
        Corner(r.Left, r.Bottom - cut);
        path.LineTo(r.Left, r.Top + cut);
        Corner(r.Left + cut, r.Top);
        path.Close();
        return path.Detach();

        void Corner(float x, float y) => path.ArcTo(new SKPoint(cut, cut), 0, SKPathArcSize.Small, SKPathDirection.CounterClockwise, new SKPoint(x, y));
    }

    private static SKPath Scroll(float x, float y, float turn, float unit)
    {
        using var scroll = new SKPathBuilder();
        scroll.MoveTo(1.2f, 5.4f);
        scroll.CubicTo(1.2f, 2.2f, 4.6f, 1.2f, 5.6f, 3.1f);
        scroll.CubicTo(6.2f, 4.6f, 4.2f, 5.4f, 3.7f, 4.2f);
        var path = scroll.Detach();
        var place = SKMatrix.CreateScale(unit, unit)
            .PostConcat(SKMatrix.CreateRotationDegrees(turn))
            .PostConcat(SKMatrix.CreateTranslation(x, y));
        path.Transform(place);
        return path;
    }
}
