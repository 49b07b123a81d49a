using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The frames and gauges of the PC's HUD, drawn in units of the interface.</summary>
internal static class HudPieces
{
    /// <summary>The dark disc in a gold rim that an icon lies on.</summary>
    public static void Medallion(SKCanvas canvas, SKRect area)
    {
        var middle = new SKPoint(area.MidX, area.MidY);
        var radius = area.Width / 2 - 1.2f;
        using var edge = Drawing.Brush(Palette.Night.Darker(0.4f).Fade(0.8f));
        canvas.DrawCircle(middle, radius + 1.2f, edge);
        var lit = new SKPoint(middle.X - radius * 0.35f, middle.Y - radius * 0.5f);
        using var coat = Drawing.Glow(lit, radius * 1.7f, Lacquer.Night.Lit.Lighter(0.06f), Lacquer.Night.Shaded, Palette.Night);
        canvas.DrawCircle(middle, radius, coat);
        using var gold = GoldFrame.Gold(area);
        gold.StrokeWidth = 1.2f;
        canvas.DrawCircle(middle, radius - 0.2f, gold);
    }

    /// <summary>Behind the portrait: light enough for black hair to stand out.</summary>
    public static void Dusk(SKCanvas canvas, SKRect area)
    {
        var sun = new SKPoint(area.Width * 0.42f, area.Height * 0.36f);
        using var sky = Drawing.Glow(sun, area.Width * 0.75f, Palette.Dusk.Lighter(0.2f), Palette.Dusk.Mix(Palette.NightBlue, 0.55f),
            Palette.Night);
        canvas.DrawRect(area, sky);
    }

    /// <summary>A band of night between two gold lines, with a stud at each point of the compass.</summary>
    public static void Ring(SKCanvas canvas, SKRect area, float band)
    {
        var middle = new SKPoint(area.MidX, area.MidY);
        var outer = area.Width / 2 - 1;
        var inner = outer - band;
        var shade = SKColors.Black.Fade(0);
        using var hollow = Drawing.Glow(middle, inner, shade, shade, shade, shade, shade, shade, SKColors.Black.Fade(0.4f));
        canvas.DrawCircle(middle, inner, hollow);
        using var night = Drawing.Pen(Palette.Night, band + 2);
        canvas.DrawCircle(middle, outer - band / 2, night);
        using var gold = GoldFrame.Gold(area);
        gold.StrokeWidth = 1.4f;
        canvas.DrawCircle(middle, outer - 0.3f, gold);
        gold.StrokeWidth = 0.7f;
        canvas.DrawCircle(middle, inner, gold);

        canvas.Save();
        for (var i = 0; i < 4; i++)
        {
            Stud(canvas, middle.X, middle.Y - outer + band / 2 + 0.5f, band * 0.75f, i == 0 ? Palette.Jade.Lighter(0.15f) : Palette.Gold);
            canvas.RotateDegrees(90, middle.X, middle.Y);
        }
        canvas.Restore();
    }

    /// <summary>A gauge's groove. Its left end lies under the portrait; its right end is cut to a point.</summary>
    /// <param name="top">Where the fill begins, which is 10 high and ends 6 before the right edge.</param>
    public static void Track(SKCanvas canvas, SKRect area, float top)
    {
        var groove = new SKRect(-2, top - 1.5f, area.Right - 5, top + 11.5f);
        using var outline = new SKPathBuilder();
        outline.AddPoly([groove.Location, new(groove.Right, groove.Top), new(area.Right - 0.7f, groove.MidY),
            new(groove.Right, groove.Bottom), new(-2, groove.Bottom)], true);
        using var shape = outline.Detach();
        using var edge = Drawing.Pen(Palette.Night.Darker(0.4f).Fade(0.8f), 2.6f);
        canvas.DrawPath(shape, edge);
        using var ground = Drawing.Gradient(groove.Location, new(groove.Left, groove.Bottom), Palette.Night.Darker(0.4f),
            Palette.Night.Mix(Palette.NightBlue, 0.5f));
        canvas.DrawPath(shape, ground);
        using var gold = GoldFrame.Gold(area);
        gold.StrokeWidth = 0.9f;
        canvas.DrawPath(shape, gold);
        using var tip = Drawing.Brush(Palette.OldGold);
        canvas.DrawCircle(area.Right - 3.8f, groove.MidY, 1.1f, tip);
    }

    /// <summary>Bright along its top, dark below.</summary>
    public static void Fill(SKCanvas canvas, SKRect area, SKColor color)
    {
        using var glass = Drawing.Gradient(area.Location, new(area.Left, area.Bottom), color.Lighter(0.4f), color, color.Darker(0.15f),
            color.Darker(0.42f));
        canvas.DrawRect(area, glass);
    }

    /// <summary>A small dark plate in a thin gold line, for a name or a number.</summary>
    public static void Plate(SKCanvas canvas, SKRect area, float cut)
    {
        using var shape = Shapes.Notched(SKRect.Inflate(area, -1, -1), cut);
        using var edge = Drawing.Pen(Palette.Night.Darker(0.4f).Fade(0.7f), 2);
        canvas.DrawPath(shape, edge);
        using var night = Drawing.Gradient(area.Location, new(area.Left, area.Bottom), Palette.NightBlue.Fade(0.94f),
            Palette.Night.Fade(0.94f));
        canvas.DrawPath(shape, night);
        using var gold = GoldFrame.Gold(area);
        gold.StrokeWidth = 0.9f;
        canvas.DrawPath(shape, gold);
    }

    /// <summary>The ground of the quick bar. The client draws its gold line, and squeezes it for a single row.</summary>
    public static void SkillDock(SKCanvas canvas, SKRect area)
    {
        using var night = Drawing.Gradient(area.Location, new(area.Left, area.Bottom), Palette.NightBlue.Fade(0.92f),
            Palette.Night.Fade(0.94f));
        canvas.DrawRect(area, night);
        using var line = Drawing.Pen(Palette.OldGold.Fade(0.55f), 0.6f);
        canvas.DrawOutline("M8 6.5H226M254 6.5H472M471 14V94", line);
        Stud(canvas, area.MidX, 6.5f, 3, Palette.Jade);
        Stud(canvas, area.MidX - 9, 6.5f, 2, Palette.OldGold);
        Stud(canvas, area.MidX + 9, 6.5f, 2, Palette.OldGold);
    }

    /// <summary>The plate of the map's name, with a stud at each end.</summary>
    public static void Title(SKCanvas canvas, SKRect area)
    {
        Plate(canvas, area, 4);
        Stud(canvas, area.Left + 9, area.MidY, 2.4f, Palette.OldGold);
        Stud(canvas, area.Right - 9, area.MidY, 2.4f, Palette.OldGold);
    }

    private static void Stud(SKCanvas canvas, float x, float y, float size, SKColor color)
    {
        using var outline = new SKPathBuilder();
        outline.AddPoly([new(x, y - size), new(x + size, y), new(x, y + size), new(x - size, y)], true);
        using var shape = outline.Detach();
        using var edge = Drawing.Pen(Palette.Night, 1.2f);
        canvas.DrawPath(shape, edge);
        using var face = Drawing.Gradient(new(x - size, y - size), new(x + size, y + size), color.Lighter(0.4f), color.Darker(0.3f));
        canvas.DrawPath(shape, face);
    }
}
