using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>One shape of an emblem, as SVG writes it on a grid of 48 x 48.</summary>
/// <param name="Line">Above 0 the shape is a line of this width.</param>
/// <param name="Turn">Degrees about the grid's middle.</param>
internal sealed record EmblemPart(string Path, SKColor Color, float Line = 0, float Turn = 0);

/// <summary>A small picture of flat shapes, each with a dark edge and a rim of light at its upper left.</summary>
internal sealed class Emblem(params EmblemPart[] parts)
{
    private const float Grid = 48;

    /// <summary>Shapes of this colour are cut into those beneath, and get neither edge nor light.</summary>
    public static readonly SKColor Ink = Palette.Night;

    public void Draw(SKCanvas canvas, SKRect area)
    {
        canvas.Save();
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(area.Width / Grid, area.Height / Grid);
        foreach (var part in parts)
        {
            using var shape = Shape(part);
            if (part.Color == Ink) Cut(canvas, shape);
            else Raise(canvas, shape, part.Color);
        }
        canvas.Restore();
    }

    private static SKPath Shape(EmblemPart part)
    {
        var path = SKPath.ParseSvgPathData(part.Path);
        path.Transform(SKMatrix.CreateRotationDegrees(part.Turn, Grid / 2, Grid / 2));
        if (part.Line <= 0) return path;
        using var pen = Drawing.Pen(part.Color, part.Line);
        using (path) return pen.GetFillPath(path, 8);
    }

    private static void Cut(SKCanvas canvas, SKPath shape)
    {
        using var ink = Drawing.Brush(Ink.Fade(0.85f));
        canvas.DrawPath(shape, ink);
    }

    private static void Raise(SKCanvas canvas, SKPath shape, SKColor color)
    {
        using var edge = Drawing.Pen(Ink.Darker(0.3f), 2.6f);
        canvas.DrawPath(shape, edge);
        using var light = Drawing.Brush(color.Lighter(0.6f));
        canvas.DrawPath(shape, light);

        // The body lies a little lower and to the right, and leaves the rim of light uncovered.
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        canvas.Translate(0.6f, 0.9f);
        using var body = Drawing.Gradient(new(12, 4), new(34, 46), color.Lighter(0.2f), color, color.Darker(0.35f));
        canvas.DrawPath(shape, body);
        canvas.Restore();
    }
}
