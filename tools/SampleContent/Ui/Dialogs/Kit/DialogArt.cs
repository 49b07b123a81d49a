/*
 * Draws the surfaces, buttons, cells, gauges and tables of the dialogs onto a canvas. The methods
 * keep no state between calls: they take the area, and the button's state where there is one, and
 * mix their colours from Palette and Lacquer. Methods that take a ButtonState fit the
 * ButtonDrawing delegate, except Arrow, which also needs a direction; PictureButton calls such a
 * drawing once for each state. Some methods leave the canvas clipped or turned, so they suit a
 * picture of their own.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>
/// The order counts: Arrow turns an upward arrow clockwise by 90 degrees times the value, so Right
/// is 90 and Left is 270.
/// </summary>
internal enum Pointing { Up, Right, Down, Left }

/// <summary>How the parts of dialogs look.</summary>
internal static class DialogArt
{
    /// <summary>
    /// Variants of the shared lacquers: the two lit ones are for the pointer resting on a button,
    /// cinnabar for a close button in use, and tab for a tab that is neither chosen nor pointed at.
    /// </summary>
    private static readonly Lacquer
        nightLit = new(Lacquer.Night.Lit.Lighter(0.14f), Lacquer.Night.Shaded.Lighter(0.07f), Palette.Gold),
        jadeLit = new(Lacquer.Jade.Lit.Mix(Palette.Jade, 0.6f), Lacquer.Jade.Shaded.Mix(Palette.Jade, 0.2f), Palette.Gold.Lighter(0.3f)),
        cinnabar = new(Palette.Cinnabar, Palette.Cinnabar.Darker(0.5f), Palette.Gold),
        tab = new(Lacquer.Night.Lit.Mix(Palette.Night, 0.45f), Palette.Night, Lacquer.Night.Rim.Mix(Palette.NightBlue, 0.55f));

    public static void Pane(SKCanvas canvas, SKRect area)
    {
        // Half a pixel inwards, so that the 0.7 line, which spreads 0.35 to both sides of the
        // path, isn't cut off at the edge of the picture.
        using var shape = Shapes.Notched(SKRect.Inflate(area, -0.5f, -0.5f), 4);
        using var shade = Drawing.Brush(Palette.Night.Darker(0.3f).Fade(0.5f));
        canvas.DrawPath(shape, shade);
        using var line = Drawing.Pen(Palette.OldGold.Fade(0.3f), 0.7f);
        canvas.DrawPath(shape, line);
    }

    public static void Well(SKCanvas canvas, SKRect area) => Surfaces.Well(canvas, area, 1);

    /// <summary>A line that fades at both ends, with a bead in its middle.</summary>
    public static void Rule(SKCanvas canvas, SKRect area)
    {
        var gold = Palette.OldGold;
        using var line = Drawing.Gradient(area.Location, new(area.Right, area.Top), gold.Fade(0), gold.Fade(0.6f), gold.Fade(0.6f),
            gold.Fade(0));
        canvas.DrawRect(SKRect.Create(area.Left, area.MidY - 0.35f, area.Width, 0.7f), line);
        using var bead = Drawing.Brush(Palette.Gold);
        // A diamond 8 wide and 4.4 high, drawn from its left tip.
        canvas.DrawOutline($"M {area.MidX - 4} {area.MidY} l 4 -2.2 l 4 2.2 l -4 2.2 z", bead);
    }

    public static void Underline(SKCanvas canvas, SKRect area)
    {
        using var line = Drawing.Gradient(area.Location, new(area.Right, area.Top), Palette.OldGold.Fade(0.7f), Palette.OldGold.Fade(0));
        // Starts one pixel above the lower edge, so its 0.7 thickness stays inside the area.
        canvas.DrawRect(SKRect.Create(area.Left, area.Bottom - 1, area.Width, 0.7f), line);
    }

    public static void Button(SKCanvas canvas, SKRect area, ButtonState state) => Plate(canvas, area, state, Lacquer.Night, nightLit);

    public static void MainButton(SKCanvas canvas, SKRect area, ButtonState state) => Plate(canvas, area, state, Lacquer.Jade, jadeLit);

    /// <summary>The pressed state is that of the selected tab.</summary>
    public static void Tab(SKCanvas canvas, SKRect area, ButtonState state)
    {
        var lacquer = state switch { ButtonState.Pressed => Lacquer.Jade, ButtonState.Over => Lacquer.Night, _ => tab };
        lacquer.Plate(canvas, area, 0.8f, 0.2f, 0.2f);
    }

    public static void Close(SKCanvas canvas, SKRect area, ButtonState state) =>
        KitPieces.Close(canvas, area, 0.8f, state == ButtonState.Resting ? Lacquer.Night : cinnabar);

    public static void Arrow(SKCanvas canvas, SKRect area, ButtonState state, Pointing way)
    {
        var side = Math.Min(area.Width, area.Height);
        var lacquer = state == ButtonState.Over ? nightLit : Lacquer.Night;
        // An arrow less than 14 pixels on its shorter side gets a finer plate. Pressed keeps the
        // resting lacquer and only passes the last flag.
        lacquer.Plate(canvas, area, side < 14 ? 0.5f : 0.7f, 0.2f, 0.2f, state == ButtonState.Pressed);
        // The origin moves to the middle so that the turn keeps the arrow centred. Nothing
        // restores the canvas, so anything drawn afterwards would be moved and turned as well.
        canvas.Translate(area.MidX, area.MidY);
        canvas.RotateDegrees(90 * (int)way);
        var reach = side * 0.22f;
        // The pen grows with the button but never gets thinner than 1.1: a side of 18 gives 1.62,
        // a side of 12 gives 1.08 and so 1.1.
        using var gold = Drawing.Pen(Palette.Gold, Math.Max(1.1f, side * 0.09f));
        canvas.DrawOutline($"M {-reach} {reach * 0.5f} L 0 {-reach * 0.5f} L {reach} {reach * 0.5f}", gold);
    }

    public static void Knob(SKCanvas canvas, SKRect area) => KitPieces.Knob(canvas, area, 0.7f);

    public static void Cell(SKCanvas canvas, SKRect area) => Surfaces.Cell(canvas, SKRect.Inflate(area, -1, -1), 1);

    /// <summary>As many cells as fit.</summary>
    public static void Cells(SKCanvas canvas, SKRect area)
    {
        const int pitch = DialogCells.Pitch;
        // A cell is drawn only if it fits whole, so a remainder at the right or lower edge stays
        // empty.
        for (var y = area.Top; y + pitch <= area.Bottom; y += pitch)
            for (var x = area.Left; x + pitch <= area.Right; x += pitch) Cell(canvas, SKRect.Create(x, y, pitch, pitch));
    }

    public static void ChosenCell(SKCanvas canvas, SKRect area) => KitPieces.SlotChoice(canvas, SKRect.Inflate(area, 3.5f, 3.5f), 1);

    public static void ChosenRow(SKCanvas canvas, SKRect area)
    {
        using var light = Drawing.Gradient(area.Location, new(area.Right, 0), Palette.Jade.Fade(0.5f), Palette.Jade.Fade(0.12f));
        canvas.DrawRect(area, light);
    }

    public static void ComboRow(SKCanvas canvas, SKRect area)
    {
        using var night = Drawing.Brush(Palette.Night.Mix(Palette.NightBlue, 0.35f));
        // One pixel larger than the area, so that the fill reaches fully over its edges.
        canvas.DrawRect(SKRect.Inflate(area, 1, 1), night);
        using var line = Drawing.Pen(Palette.OldGold.Fade(0.45f), 1);
        // Inset only at the sides, where the line fills a whole pixel; at the top and bottom half
        // of it falls outside the area.
        canvas.DrawRect(SKRect.Inflate(area, -0.5f, 0), line);
    }

    /// <summary>The empty gauge.</summary>
    public static void Track(SKCanvas canvas, SKRect area)
    {
        var edge = SKRect.Inflate(area, -0.5f, -0.5f);
        using var dark = Drawing.Brush(Palette.Night.Darker(0.45f));
        canvas.DrawRoundRect(edge, 2, 2, dark);
        using var rim = Drawing.Pen(Palette.OldGold.Mix(Palette.NightBlue, 0.35f), 0.8f);
        canvas.DrawRoundRect(edge, 2, 2, rim);
    }

    public static void Filling(SKCanvas canvas, SKRect area, SKColor color)
    {
        // Runs from top to bottom, from a light upper edge to a dark lower one, which makes the
        // bar look round.
        using var coat = Drawing.Gradient(area.Location, new(area.Left, area.Bottom), color.Lighter(0.4f), color, color.Darker(0.1f),
            color.Darker(0.35f));
        canvas.DrawRect(SKRect.Inflate(area, 1, 1), coat);
    }

    /// <summary>
    /// Heights and column widths are in pixels. Stripes and lines are measured from 0, so the area
    /// has to start at the canvas's origin. The clip stays on the canvas afterwards.
    /// </summary>
    public static void Table(SKCanvas canvas, SKRect area, int head, int row, int[] columns)
    {
        Well(canvas, area);
        using var inside = Shapes.Notched(SKRect.Inflate(area, -1, -1), 3);
        canvas.ClipPath(inside, antialias: true);
        using var stripe = Drawing.Brush(Palette.Mist.Fade(0.06f));
        // Shades the second, fourth and further even rows: a head of 20 and rows of 16 put stripes
        // at 36, 68 and 100. The row height must be above 0, or y never advances and the loop
        // doesn't end.
        for (var y = head + row; y < area.Bottom; y += 2 * row) canvas.DrawRect(0, y, area.Width, row, stripe);
        // Without a head there are no column lines either, since they are drawn only within the
        // head.
        if (head == 0) return;

        using var band = Drawing.Gradient(area.Location, new(0, head), Lacquer.Night.Lit, Lacquer.Night.Shaded);
        canvas.DrawRect(0, 0, area.Width, head, band);
        using var line = Drawing.Pen(Palette.OldGold.Fade(0.4f), 0.7f);
        canvas.DrawLine(0, head, area.Right, head, line);
        var x = 0;
        // The last column needs no line at its right edge: widths of 100, 60 and 40 give lines at
        // 100 and 160.
        foreach (var width in columns.SkipLast(1))
        {
            x += width;
            canvas.DrawLine(x, 5, x, head - 5, line);
        }
    }

    /// <summary>
    /// Only Over changes the lacquer; a pressed button keeps the resting one and is told apart by
    /// the last argument.
    /// </summary>
    private static void Plate(SKCanvas canvas, SKRect area, ButtonState state, Lacquer resting, Lacquer over) =>
        (state == ButtonState.Over ? over : resting).Plate(canvas, area, 0.9f, 0.2f, 0.2f, state == ButtonState.Pressed);
}
