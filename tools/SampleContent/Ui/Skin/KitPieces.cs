/*
 * Paints the small parts of a window kit straight on to a canvas: buttons, slots, a check box and
 * the parts of bars. Measures are either shares of the area, which grow with it, or multiples of
 * unit, which keep rims and lines at one thickness whatever the size. Shapes are mostly inset from
 * the area, because a stroke spreads to both sides of its path. Methods dispose the paints and
 * paths they make, except that Fading hands its paint to the caller. SlotLock and SlotChoice are
 * meant to go on top of a Slot.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The kit's small things, each drawn into its area with lines of the given unit.</summary>
internal static class KitPieces
{
    /// <summary>A dark plate with a cross of two brush strokes.</summary>
    public static void Close(SKCanvas canvas, SKRect area, float unit, Lacquer? lacquer = null)
    {
        (lacquer ?? Lacquer.Night).Plate(canvas, area, unit, 0.2f, 0.2f);
        var reach = area.Width * 0.19f;
        using var gold = GoldFrame.Gold(area);
        gold.StrokeWidth = area.Width * 0.075f;
        using var shade = Drawing.Pen(SKColors.Black.Fade(0.6f), gold.StrokeWidth);
        // The shade goes first and one unit lower, so it shows as a shadow under the gold. In an
        // area 40 wide the arms reach 7.6 from the middle and are 3 thick.
        foreach (var (pen, shift) in new[] { (shade, unit), (gold, 0) })
        {
            canvas.DrawLine(area.MidX - reach, area.MidY - reach + shift, area.MidX + reach, area.MidY + reach + shift, pen);
            canvas.DrawLine(area.MidX + reach, area.MidY - reach + shift, area.MidX - reach, area.MidY + reach + shift, pen);
        }
    }

    public static void Round(SKCanvas canvas, SKRect area, float unit)
    {
        // Half of the 1.2 unit stroke lies outside the radius, so taking off a whole unit leaves
        // 0.4 to the edge. Only the width is measured: the area is expected to be square.
        var radius = area.Width / 2 - unit;
        var center = new SKPoint(area.MidX, area.MidY);
        using var coat = Drawing.Glow(new(area.MidX - radius * 0.3f, area.MidY - radius * 0.45f), radius * 1.6f,
            Lacquer.Night.Lit.Lighter(0.08f), Lacquer.Night.Shaded, Palette.Night);
        canvas.DrawCircle(center, radius, coat);
        using var gold = GoldFrame.Gold(area);
        gold.StrokeWidth = 1.2f * unit;
        canvas.DrawCircle(center, radius, gold);
        gold.StrokeWidth = 0.6f * unit;
        canvas.DrawCircle(center, radius - 3.2f * unit, gold);
    }

    public static void Slot(SKCanvas canvas, SKRect area, float unit) => Surfaces.Cell(canvas, area, unit);

    /// <summary>Lies over a slot: dims it and closes it with a padlock.</summary>
    public static void SlotLock(SKCanvas canvas, SKRect area, float unit)
    {
        using var shape = Shapes.Notched(SKRect.Inflate(area, -unit, -unit), 2.6f * unit);
        using var dim = Drawing.Brush(Palette.Night.Fade(0.72f));
        canvas.DrawPath(shape, dim);
        // The padlock's top lies 0.2 of the height above the middle and its bottom 0.18 below,
        // which nearly centres it.
        Padlock(canvas,
            SKRect.Create(area.MidX - area.Width * 0.15f, area.MidY - area.Height * 0.2f, area.Width * 0.3f, area.Height * 0.38f),
            Palette.OldGold.Mix(Palette.Mist, 0.35f));
    }

    public static void Padlock(SKCanvas canvas, SKRect area, SKColor color)
    {
        var thick = area.Width * 0.16f;
        var body = new SKRect(area.Left, area.Top + area.Height * 0.44f, area.Right, area.Bottom);
        using var metal = Drawing.Gradient(area.Location, new(area.Right, area.Bottom), color.Lighter(0.25f), color.Darker(0.35f));
        canvas.DrawRoundRect(body, thick * 0.7f, thick * 0.7f, metal);
        using var hole = Drawing.Brush(Palette.Night);
        canvas.DrawCircle(body.MidX, body.MidY - thick * 0.2f, thick * 0.65f, hole);
        canvas.DrawRect(SKRect.Create(body.MidX - thick * 0.3f, body.MidY, thick * 0.6f, body.Height * 0.3f), hole);
        // Until here the gradient paint filled the body; now it becomes the pen for the bow, so
        // whatever it fills has to come before this.
        metal.IsStroke = true;
        metal.StrokeWidth = thick;
        using var bow = new SKPathBuilder();
        float left = area.Left + area.Width * 0.2f, right = area.Right - area.Width * 0.2f, radius = (right - left) / 2;
        bow.MoveTo(left, body.Top + thick * 0.2f);
        bow.LineTo(left, area.Top + radius + thick / 2);
        // The radius is half the distance between the legs, so this is an exact half circle, and
        // clockwise, with y pointing down, leads it over the top. Its crown lies thick / 2 below
        // the area's top, where the stroke's outer edge just touches. An area of 30 by 38 gives a
        // thickness of 4.8, a radius of 9 and legs from y = 17.68 up to 11.4.
        bow.ArcTo(new SKPoint(radius, radius), 0, SKPathArcSize.Small, SKPathDirection.Clockwise,
            new SKPoint(right, area.Top + radius + thick / 2));
        bow.LineTo(right, body.Top + thick * 0.2f);
        using var path = bow.Detach();
        canvas.DrawPath(path, metal);
    }

    /// <summary>Around the chosen slot: a bright frame that glows a little, and stands out of it.</summary>
    public static void SlotChoice(SKCanvas canvas, SKRect area, float unit)
    {
        // The inset of five units leaves 3.5 outside the halo's pen for its blur. The sharp line
        // follows on the same path, so it stays crisp above the glow.
        using var shape = Shapes.Notched(SKRect.Inflate(area, -5 * unit, -5 * unit), 3.4f * unit);
        using var halo = Drawing.Pen(Palette.Gold.Fade(0.8f), 3 * unit);
        halo.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 2 * unit);
        canvas.DrawPath(shape, halo);
        using var line = Drawing.Gradient(area.Location, new(area.Right, area.Bottom), Palette.Gold.Lighter(0.55f),
            Palette.Gold, Palette.OldGold);
        line.IsStroke = true;
        line.StrokeWidth = 1.6f * unit;
        canvas.DrawPath(shape, line);
    }

    public static void Check(SKCanvas canvas, SKRect area, float unit, bool on)
    {
        var box = SKRect.Inflate(area, -2 * unit, -2 * unit);
        if (!on)
        {
            Surfaces.Cell(canvas, box, unit);
            return;
        }
        Lacquer.Jade.Plate(canvas, box, unit, 0.2f, 0.2f);
        using var tick = new SKPathBuilder();
        // In a box of 20 by 20 the tick goes from (5, 10.4) down to (8.6, 14.2) and up to (15.2,
        // 5.8).
        tick.MoveTo(box.Left + box.Width * 0.25f, box.Top + box.Height * 0.52f);
        tick.LineTo(box.Left + box.Width * 0.43f, box.Top + box.Height * 0.71f);
        tick.LineTo(box.Left + box.Width * 0.76f, box.Top + box.Height * 0.29f);
        using var path = tick.Detach();
        using var ink = Drawing.Pen(Palette.Parchment, box.Width * 0.11f);
        canvas.DrawPath(path, ink);
    }

    /// <summary>A bead of gold.</summary>
    public static void Knob(SKCanvas canvas, SKRect area, float unit)
    {
        var radius = area.Width / 2 - unit;
        using var bead = Drawing.Glow(new(area.MidX - radius * 0.35f, area.MidY - radius * 0.4f), radius * 1.5f,
            Palette.Gold.Lighter(0.6f), Palette.OldGold, Palette.OldGold.Darker(0.6f));
        canvas.DrawCircle(area.MidX, area.MidY, radius, bead);
        using var edge = Drawing.Pen(Palette.Night, unit);
        canvas.DrawCircle(area.MidX, area.MidY, radius, edge);
    }

    /// <summary>The groove that a scroll bar's knob runs in.</summary>
    public static void Groove(SKCanvas canvas, SKRect area, float unit)
    {
        // Half the width as corner radius rounds the ends fully, provided the groove is taller
        // than wide. With unit 1, an area 16 wide gives a groove of 10 and a radius of 5.
        var groove = SKRect.Inflate(area, -3 * unit, -unit);
        using var dark = Drawing.Brush(Palette.Night.Darker(0.4f));
        using var rim = Drawing.Pen(Palette.OldGold.Mix(Palette.NightBlue, 0.5f), 0.7f * unit);
        canvas.DrawRoundRect(groove, groove.Width / 2, groove.Width / 2, dark);
        canvas.DrawRoundRect(groove, groove.Width / 2, groove.Width / 2, rim);
    }

    /// <summary>Behind a window's title: a band that fades at its ends, between two lines.</summary>
    public static void TitleBand(SKCanvas canvas, SKRect area, float unit)
    {
        // The ends take two fifths each when the band is short; a long one stretches the middle.
        var night = Palette.NightBlue.Mix(Palette.Night, 0.3f);
        using var band = Fading(area, night.Fade(0), night.Fade(0.6f), night.Fade(0.95f));
        // The band's edges match the lines': the upper line begins two units inside the area, and
        // the lower one ends two units inside it (2.8 - 0.8).
        canvas.DrawRect(SKRect.Inflate(area, 0, -2 * unit), band);
        using var line = Fading(area, Palette.OldGold.Fade(0), Palette.OldGold.Fade(0.7f), Palette.Gold);
        canvas.DrawRect(SKRect.Create(area.Left, area.Top + 2 * unit, area.Width, 0.8f * unit), line);
        canvas.DrawRect(SKRect.Create(area.Left, area.Bottom - 2.8f * unit, area.Width, 0.8f * unit), line);
    }

    /// <summary>
    /// Both points have the same y, so the colours run purely from left to right, mirrored about
    /// the middle. The caller disposes the paint.
    /// </summary>
    private static SKPaint Fading(SKRect area, SKColor end, SKColor between, SKColor middle) =>
        new()
        {
            Shader = SKShader.CreateLinearGradient(area.Location, new(area.Right, area.Top), [end, between, middle, between, end],
                [0, 0.4f, 0.5f, 0.6f, 1], SKShaderTileMode.Clamp),
        };

    /// <summary>
    /// A bar's track. The filling lies between 29 and 70 % of its height, and begins 0.88 heights from its ends.
    /// </summary>
    public static void Rail(SKCanvas canvas, SKRect area, float unit)
    {
        float top = area.Top + area.Height * 0.288f, bottom = area.Top + area.Height * 0.7f, end = area.Height * 0.882f;
        // The groove outreaches the filling by two units at either end and 1.5 above and below.
        // With an area of 400 by 50 and unit 1, the filling takes x = 44.1 to 355.9 and y = 14.4
        // to 35, the groove 42.1 to 357.9 and 12.9 to 36.5. The width has to exceed about 1.76
        // heights, or no length is left for the filling.
        var groove = new SKRect(area.Left + end - 2 * unit, top - 1.5f * unit, area.Right - end + 2 * unit, bottom + 1.5f * unit);
        using var dark = Drawing.Gradient(new(0, groove.Top), new(0, groove.Bottom), Palette.Night.Darker(0.5f),
            Palette.Night.Mix(Palette.NightBlue, 0.3f));
        canvas.DrawRect(groove, dark);
        using var gold = GoldFrame.Gold(area);
        gold.StrokeWidth = unit;
        canvas.DrawLine(groove.Left, groove.Top, groove.Right, groove.Top, gold);
        canvas.DrawLine(groove.Left, groove.Bottom, groove.Right, groove.Bottom, gold);
        // The finials follow the lines and cover their ends; they take the groove's height so that
        // their bases close it.
        Finial(canvas, gold, groove.Left, area.MidY, groove.Height, -1, unit);
        Finial(canvas, gold, groove.Right, area.MidY, groove.Height, 1, unit);
    }

    // A point like a spear's, with a bead before it.
    private static void Finial(SKCanvas canvas, SKPaint gold, float x, float y, float height, int side, float unit)
    {
        // Side is -1 or 1 and mirrors the x offsets, so one outline serves both ends. At a height
        // of 23.6 the tip lies 22.4 beyond x. The gold paint stays the caller's and keeps the
        // stroke width set there.
        using var tip = new SKPathBuilder();
        tip.MoveTo(x, y - height / 2);
        tip.CubicTo(x + side * height * 0.35f, y - height * 0.5f, x + side * height * 0.4f, y - height * 0.12f,
            x + side * height * 0.95f, y);
        tip.CubicTo(x + side * height * 0.4f, y + height * 0.12f, x + side * height * 0.35f, y + height * 0.5f, x, y + height / 2);
        tip.Close();
        using var path = tip.Detach();
        using var body = Drawing.Gradient(new(0, y - height / 2), new(0, y + height / 2), Lacquer.Night.Lit, Lacquer.Night.Shaded);
        canvas.DrawPath(path, body);
        canvas.DrawPath(path, gold);
        using var bead = Drawing.Brush(Palette.Gold);
        canvas.DrawCircle(x + side * height * 0.22f, y, 1.6f * unit, bead);
    }
}
