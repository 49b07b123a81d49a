using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Colour schemes of buttons, tabs and cells: the lit colour, the shaded one and the rim's.</summary>
internal sealed record Lacquer(SKColor Lit, SKColor Shaded, SKColor Rim)
{
    public static readonly Lacquer
        Gold = new(new(0xFFF3D588), new(0xFFB98A34), new(0xFFD6AA46)),
        Night = new(new(0xFF323E66), new(0xFF161D38), new(0xFFA8874A)),
        Jade = new(new(0xFF3A7B66), new(0xFF183D34), new(0xFFF0CB6C)),
        Bronze = new(new(0xFF6B5233), new(0xFF33261A), new(0xFFB8935A));

    private const float Cut = 3.6f;

    /// <summary>A plate with notched corners, its rim lit from the upper left.</summary>
    /// <param name="unit">The width of its rim in pixels.</param>
    /// <param name="border">The share of its height, at either end, that keeps its size when the plate is stretched.</param>
    /// <param name="drawn">
    /// Share of the height that each of these ends usually has on the screen; at that size the gradient is even.
    /// </param>
    /// <param name="pressed">Sunk by a unit, without the light on it.</param>
    public void Plate(SKCanvas canvas, SKRect area, float unit, float border, float drawn, bool pressed = false)
    {
        if (pressed) area.Top += unit;
        using var shape = Shapes.Notched(SKRect.Inflate(area, -0.5f * unit, -0.5f * unit), Cut * unit);
        var (top, bottom) = pressed ? (Shaded, Lit.Mix(Shaded, 0.6f)) : (Lit, Shaded);
        using var coat = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new(0, area.Top), new(0, area.Bottom),
                [top, top.Mix(bottom, drawn), top.Mix(bottom, 1 - drawn), bottom], [0, border, 1 - border, 1], SKShaderTileMode.Clamp),
        };
        canvas.DrawPath(shape, coat);

        // The bevel catches the light along the top and left, and lies in the shade along the bottom and right.
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        var (near, far) = (SKColors.White.Fade(pressed ? 0 : 0.34f), SKColors.Black.Fade(0.45f));
        using var bevel = Drawing.Gradient(area.Location, new(area.Left + area.Height * 0.3f, area.Bottom),
            pressed ? far : near, near.Fade(0), far.Fade(0), pressed ? near : far);
        Stroke(canvas, shape, bevel, 5 * unit);
        using var gap = Drawing.Pen(Shaded.Darker(0.72f), 3 * unit);
        canvas.DrawPath(shape, gap);
        canvas.Restore();

        using var rim = Drawing.Gradient(area.Location, new(area.Right, area.Bottom), Rim.Lighter(pressed ? 0 : 0.25f),
            Rim, Rim.Darker(0.4f));
        Stroke(canvas, shape, rim, unit);
    }

    private static void Stroke(SKCanvas canvas, SKPath shape, SKPaint paint, float width)
    {
        paint.IsStroke = true;
        paint.StrokeWidth = width;
        canvas.DrawPath(shape, paint);
    }
}
