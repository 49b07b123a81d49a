using SkiaSharp;
using static System.FormattableString;

namespace VQ.SampleContent;

/// <summary>
/// Draws an icon on a square of 100 x 100, y down, from outlines as SVG writes them. Every solid gets its shade, its rim of
/// light and its dark edge from here, lit from the upper left however it is turned.
/// </summary>
/// <param name="flat">Draws solids in this one colour: a silhouette.</param>
internal sealed class IconPen(SKCanvas canvas, SKColor? flat = null)
{
    public const int Side = 100;

    private SKMatrix matrix = SKMatrix.Identity;
    private float scale = 1;

    public static string Oval(float x, float y, float rx, float ry) =>
        Invariant($"M{x - rx} {y}a{rx} {ry} 0 1 0 {2 * rx} 0a{rx} {ry} 0 1 0 {-2 * rx} 0z");

    public static string Slab(float x, float y, float w, float h, float r = 2) => Invariant(
        $"M{x + r} {y}h{w - 2 * r}q{r} 0 {r} {r}v{h - 2 * r}q0 {r} {-r} {r}h{2 * r - w}q{-r} 0 {-r} {-r}v{2 * r - h}q0 {-r} {r} {-r}z");

    /// <summary>Draws with the square's middle moved to a point, scaled, and turned clockwise by degrees.</summary>
    public void At(float x, float y, float size, float degrees, Action draw)
    {
        var place = SKMatrix.CreateTranslation(x, y).PreConcat(SKMatrix.CreateRotationDegrees(degrees));
        With(place.PreConcat(SKMatrix.CreateScale(size, size)).PreConcat(SKMatrix.CreateTranslation(-50, -50)), size, draw);
    }

    public void Turned(float degrees, Action draw) => At(50, 50, 1, degrees, draw);

    /// <summary>Draws, and draws again mirrored about the upright middle line.</summary>
    public void Both(Action draw)
    {
        draw();
        With(SKMatrix.CreateScale(-1, 1, 50, 0), 1, draw);
    }

    /// <summary>Draws several times around the middle.</summary>
    public void Around(int times, Action draw)
    {
        for (var i = 0; i < times; i++) Turned(360f * i / times, draw);
    }

    public void Solid(string outline, SKColor color)
    {
        using var shape = Placed(outline);
        Shade(shape, color);
    }

    /// <summary>A solid from its left half, which begins and ends on the middle line.</summary>
    public void Even(string half, SKColor color)
    {
        var halves = new List<SKPath>();
        Both(() => halves.Add(Placed(half + "h0.3" + Invariant($"V{Top(half)}z"))));
        using var shape = halves[0].Op(halves[1], SKPathOp.Union);
        Shade(shape, color);
        halves.ForEach(path => path.Dispose());
    }

    /// <summary>A solid along a line: a shaft, a cord, a ring.</summary>
    public void Rod(string line, float width, SKColor color)
    {
        using var way = Placed(line);
        using var pen = Drawing.Pen(color, width * scale);
        using var stroke = pen.GetFillPath(way);
        using var shape = stroke.Simplify();
        Shade(shape ?? stroke, color);
    }

    /// <summary>A bead or a gem, with a glint.</summary>
    public void Ball(float x, float y, float r, SKColor color)
    {
        Solid(Oval(x, y, r, r), color);
        if (flat != null) return;
        var glint = matrix.MapPoint(x, y) - new SKPoint(r * scale * 0.33f, r * scale * 0.36f);
        using var light = Drawing.Glow(glint, r * scale * 0.55f, SKColors.White.Fade(0.9f), SKColors.White.Fade(0));
        canvas.DrawCircle(glint, r * scale * 0.55f, light);
    }

    /// <summary>A line that is painted on.</summary>
    public void Line(string line, float width, SKColor color)
    {
        using var way = Placed(line);
        using var pen = Drawing.Pen(flat ?? color, width * scale);
        canvas.DrawPath(way, pen);
    }

    /// <summary>A patch that is painted on.</summary>
    public void Patch(string outline, SKColor color)
    {
        using var shape = Placed(outline);
        using var brush = Drawing.Brush(flat ?? color);
        canvas.DrawPath(shape, brush);
    }

    public void Halo(float x, float y, float r, SKColor color)
    {
        if (flat != null) return;
        using var light = Drawing.Glow(matrix.MapPoint(x, y), r * scale, color.Fade(0.75f), color.Fade(0.3f), color.Fade(0));
        canvas.DrawCircle(matrix.MapPoint(x, y), r * scale, light);
    }

    public void Sparkle(float x, float y, float r) =>
        At(x, y, r / 50, 0, () => Patch("M50 0Q55 45 100 50Q55 55 50 100Q45 55 0 50Q45 45 50 0z", SKColors.White));

    private static float Top(string half)
    {
        using var path = SKPath.ParseSvgPathData(half);
        return path.GetPoint(0).Y;
    }

    private void With(SKMatrix change, float size, Action draw)
    {
        var before = (matrix, scale);
        matrix = matrix.PreConcat(change);
        scale *= size;
        draw();
        (matrix, scale) = before;
    }

    private SKPath Placed(string outline)
    {
        using var path = SKPath.ParseSvgPathData(outline) ?? throw new ArgumentException($"\"{outline}\" is no outline.");
        var placed = new SKPath();
        path.Transform(matrix, placed);
        return placed;
    }

    private void Shade(SKPath shape, SKColor color)
    {
        var box = shape.TightBounds;
        using var edge = Drawing.Pen(flat == null ? color.Darker(0.78f).Mix(Palette.Night, 0.4f) : SKColors.Transparent, 3.4f);
        if (flat != null) edge.BlendMode = SKBlendMode.Src;
        canvas.DrawPath(shape, edge);
        using var coat = flat is { } plain
            ? Drawing.Brush(plain)
            : Drawing.Gradient(box.Location, new(box.Right, box.Bottom), color.Lighter(0.26f), color, color.Darker(0.3f));
        canvas.DrawPath(shape, coat);
        if (flat != null) return;
        var depth = Math.Clamp(Math.Min(box.Width, box.Height) * 0.08f, 1.2f, 3.5f);
        Rim(shape, -depth, color.Darker(0.6f).Fade(0.42f));
        Rim(shape, 1.4f, color.Lighter(0.75f).Fade(0.75f));
    }

    /// <summary>Paints what the shape no longer covers of itself when it is moved along the diagonal.</summary>
    private void Rim(SKPath shape, float by, SKColor color)
    {
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        canvas.Translate(by, by);
        canvas.ClipPath(shape, SKClipOperation.Difference, antialias: true);
        using var brush = Drawing.Brush(color);
        canvas.DrawPaint(brush);
        canvas.Restore();
    }
}
