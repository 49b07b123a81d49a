using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The surfaces that windows are built of, from the panel down to the cells sunk into it.</summary>
internal static class Surfaces
{
    private static readonly SKColor high = Palette.NightBlue.Mix(Palette.Night, 0.45f), low = Palette.Night.Lighter(0.015f);

    /// <summary>A window's panel in its gold frame.</summary>
    public static void Window(SKCanvas canvas, SKRect area, float unit)
    {
        using var inside = GoldFrame.Inside(area, unit);
        using var night = Drawing.Gradient(area.Location, new(area.Left, area.Bottom), high, high.Mix(low, 0.15f), low, low);
        canvas.DrawPath(inside, night);
        GoldFrame.Draw(canvas, area, unit);
    }

    /// <summary>A plainer panel: for the parts of a window, or a small window by itself.</summary>
    public static void Pane(SKCanvas canvas, SKRect area, float unit)
    {
        using var shape = Shapes.Notched(SKRect.Inflate(area, -0.5f * unit, -0.5f * unit), 5 * unit);
        using var night = Drawing.Gradient(area.Location, new(area.Left, area.Bottom), high.Mix(low, 0.35f),
            high.Mix(low, 0.45f), low.Darker(0.15f), low.Darker(0.15f));
        canvas.DrawPath(shape, night);
        using var gap = Drawing.Pen(Palette.Night.Darker(0.4f), 3 * unit);
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        canvas.DrawPath(shape, gap);
        canvas.Restore();
        using var gold = GoldFrame.Gold(area);
        gold.Color = gold.Color.Fade(0.75f);
        gold.StrokeWidth = 0.9f * unit;
        canvas.DrawPath(shape, gold);
    }

    /// <summary>Sunk into a panel: for text fields and lists.</summary>
    public static void Well(SKCanvas canvas, SKRect area, float unit) =>
        Sunk(canvas, area, unit, 3, Palette.OldGold.Mix(Palette.NightBlue, 0.45f));

    /// <summary>A cell for an item or a skill.</summary>
    public static void Cell(SKCanvas canvas, SKRect area, float unit) =>
        Sunk(canvas, area, unit, 2.6f, Palette.OldGold.Mix(Palette.NightBlue, 0.3f));

    private static void Sunk(SKCanvas canvas, SKRect area, float unit, float cut, SKColor rim)
    {
        using var shape = Shapes.Notched(SKRect.Inflate(area, -0.5f * unit, -0.5f * unit), cut * unit);
        using var ground = Drawing.Gradient(area.Location, new(area.Left, area.Bottom), Palette.Night.Darker(0.35f),
            Palette.Night.Mix(Palette.NightBlue, 0.18f));
        canvas.DrawPath(shape, ground);

        // The upper left edge throws its shade into the hollow.
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        canvas.Translate(0.7f * unit, 1.2f * unit);
        using var shade = Drawing.Pen(SKColors.Black.Fade(0.6f), 3 * unit);
        shade.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 0.9f * unit);
        canvas.DrawPath(shape, shade);
        canvas.Restore();

        using var line = Drawing.Gradient(area.Location, new(area.Right, area.Bottom), rim.Darker(0.35f), rim, rim.Lighter(0.2f));
        line.IsStroke = true;
        line.StrokeWidth = 0.8f * unit;
        canvas.DrawPath(shape, line);
    }
}
