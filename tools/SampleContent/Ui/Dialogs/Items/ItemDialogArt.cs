/*
 * Draws the ornaments of the item dialogs with Skia, each method painting one picture into the
 * area it is given. The methods keep no state and do not call each other. Ring and Socket move the
 * canvas's origin to the middle of the area and leave it there, so they need a canvas that nothing
 * else draws on afterwards, or one that the caller restores.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The ornaments of the item dialogs.</summary>
internal static class ItemDialogArt
{
    /// <summary>Around the cell in the area's middle: lamplight, a ring with eight marks, and a line to either side.</summary>
    public static void Ring(SKCanvas canvas, SKRect area)
    {
        // The ring follows the height alone and stays a pixel inside it. An area 62 high gives a
        // radius of 30, and the glow reaches out to 37.5.
        var radius = area.Height / 2 - 1;
        canvas.Translate(area.MidX, area.MidY);
        using var light = Drawing.Glow(default, radius * 1.25f, Palette.Gold.Fade(0.3f), Palette.Gold.Fade(0.14f), Palette.Gold.Fade(0));
        canvas.DrawCircle(0, 0, radius * 1.25f, light);
        using var gold = Drawing.Pen(Palette.OldGold.Fade(0.85f), 0.9f);
        canvas.DrawCircle(0, 0, radius, gold);
        using var faint = Drawing.Pen(Palette.OldGold.Fade(0.45f), 0.6f);
        canvas.DrawCircle(0, 0, radius - 6, faint);
        using var bead = Drawing.Brush(Palette.Gold);
        // Eight turns of 45 degrees make a full circle, so the lines below are drawn on an upright
        // canvas again. Each mark is 4 high and has its middle 3 inside the ring, halfway to the
        // faint one.
        for (var mark = 0; mark < 8; mark++)
        {
            canvas.DrawOutline($"M 0 {1 - radius} l 1.6 2 l -1.6 2 l -1.6 -2 z", bead);
            canvas.RotateDegrees(45);
        }
        // Fades from the ring to nothing at the area's edge. The lines start 12 outside the ring,
        // so half the width has to exceed the radius by more than that for them to show.
        using var line = Drawing.Gradient(new(radius, 0), new(area.Width / 2, 0), Palette.OldGold.Fade(0.8f), Palette.OldGold.Fade(0));
        // Mirroring the canvas draws the same line and bead on the other side, and the second
        // mirroring undoes the first.
        for (var side = 0; side < 2; side++)
        {
            canvas.DrawRect(radius + 12, -0.35f, area.Width / 2 - radius - 12, 0.7f, line);
            canvas.DrawOutline($"M {radius + 4} 0 l 4 -2.2 l 4 2.2 l -4 2.2 z", bead);
            canvas.Scale(-1, 1);
        }
    }

    /// <summary>The outline of a cut gem, in a cell that takes one.</summary>
    public static void Socket(SKCanvas canvas, SKRect area)
    {
        // The gem is drawn around the origin at a fixed size, 20 wide and 17 high, and does not
        // grow with the cell.
        canvas.Translate(area.MidX, area.MidY);
        using var line = Drawing.Pen(Palette.Mist.Fade(0.22f), 1);
        canvas.DrawOutline("M -6 -8 H 6 L 10 -3 L 0 9 L -10 -3 Z M -10 -3 H 10 M -3.5 -3 L 0 9 L 3.5 -3", line);
    }

    /// <summary>Hides a prize of the lucky draw: dark lacquer with a coin, quiet enough for a whole board of them.</summary>
    public static void Cover(SKCanvas canvas, SKRect area)
    {
        var night = new Lacquer(Palette.NightBlue.Darker(0.2f), Palette.Night, Palette.OldGold.Darker(0.45f));
        night.Plate(canvas, SKRect.Inflate(area, -1, -1), 0.8f, 0.2f, 0.2f);
        using var gold = Drawing.Pen(Palette.OldGold.Fade(0.4f), 1);
        // A circle with a square hole in its middle makes the coin; both are only outlined, in
        // faint gold.
        canvas.DrawCircle(area.MidX, area.MidY, 10, gold);
        canvas.DrawRect(area.MidX - 3.2f, area.MidY - 3.2f, 6.4f, 6.4f, gold);
    }

    /// <summary>The light on the cell that the draw points at.</summary>
    public static void Won(SKCanvas canvas, SKRect area)
    {
        // The light is clear in the middle and strongest at the rim, so the prize stays visible. A
        // radius of 0.7 of the width just about reaches the corners of a square cell.
        var middle = new SKPoint(area.MidX, area.MidY);
        using var light = Drawing.Glow(middle, area.Width * 0.7f, Palette.Gold.Fade(0), Palette.Gold.Fade(0.08f), Palette.Gold.Fade(0.75f));
        canvas.DrawRect(SKRect.Inflate(area, -2, -2), light);
        DialogArt.ChosenCell(canvas, area);
    }

    /// <summary>
    /// The coin is sized by the area's width: 0.3 of it, so 12 for a button 40 wide.
    /// </summary>
    public static void LuckyCoin(SKCanvas canvas, SKRect area)
    {
        KitPieces.Round(canvas, area, 0.8f);
        WindowPieces.Coin(canvas, area.MidX, area.MidY, area.Width * 0.3f, Palette.Gold);
    }

    public static void MapPin(SKCanvas canvas, SKRect area)
    {
        // The pin has fixed coordinates with its tip at (14.5, 28), so it suits an area of about
        // 29 pixels that starts at the origin. The area only steers the red gradient.
        const string pin = "M 14.5 28 C 11 22 5.5 18 5.5 12 A 9 9 0 0 1 23.5 12 C 23.5 18 18 22 14.5 28 Z";
        using var red = Drawing.Gradient(area.Location, new(area.Right, area.Bottom), new SKColor(0xFFF0705C), Palette.Cinnabar);
        using var edge = Drawing.Pen(Palette.Night, 2.8f);
        using var rim = Drawing.Pen(Palette.Gold, 1);
        // The dark edge goes first: the red then covers its inner half and leaves 1.4 pixels
        // outside, and the gold rim lies on top of both.
        canvas.DrawOutline(pin, edge);
        canvas.DrawOutline(pin, red);
        canvas.DrawOutline(pin, rim);
        using var eye = Drawing.Brush(Palette.Parchment);
        canvas.DrawCircle(14.5f, 12, 3.2f, eye);
    }
}
