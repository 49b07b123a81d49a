/*
 * Draws the small pictures that the guild dialogs hand to `Paint` and `Picture` as drawing
 * functions. Flag, lock, coin and swords go through `IconMaker`, which fits the icon painters to a
 * canvas and an area; the medal and the bar between levels are drawn directly.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The small pictures of the guilds' dialogs.</summary>
internal static class GuildArt
{
    private const int Sword = 1;

    public static void Flag(SKCanvas canvas, SKRect area) => IconMaker.Draw(canvas, area, pen => ThingIcons.Flag(pen, new IconStep(0)));

    public static void Lock(SKCanvas canvas, SKRect area) => IconMaker.Draw(canvas, area, pen => ThingIcons.Lock(pen, new IconStep(0)));

    public static void Coin(SKCanvas canvas, SKRect area) => IconMaker.Draw(canvas, area, pen => ThingIcons.Coin(pen, new IconStep(0)));

    public static void CrossedSwords(SKCanvas canvas, SKRect area) =>
        IconMaker.Draw(canvas, area, pen => pen.Both(() => Motifs.Weapon(pen, Sword)));

    /// <summary>The ground of a level's number.</summary>
    public static void Medal(SKCanvas canvas, SKRect area)
    {
        var middle = new SKPoint(area.MidX, area.MidY);
        // One pixel is kept free for the rim, half of whose width of 1.2 lies outside the circle;
        // it would be clipped at the edge otherwise.
        var radius = area.Width / 2 - 1;
        using var ground = Drawing.Glow(middle, radius, Palette.NightBlue, Palette.Night);
        using var rim = Drawing.Pen(Palette.OldGold, 1.2f);
        using var inner = Drawing.Pen(Palette.OldGold.Fade(0.4f), 0.6f);
        canvas.DrawCircle(middle, radius, ground);
        canvas.DrawCircle(middle, radius, rim);
        canvas.DrawCircle(middle, radius - 2.5f, inner);
    }

    /// <summary>The way between two levels, once it has been gone.</summary>
    public static void Reached(SKCanvas canvas, SKRect area)
    {
        // The track goes first, and the filling, two pixels smaller on each side, leaves its
        // border visible.
        DialogArt.Track(canvas, area);
        DialogArt.Filling(canvas, SKRect.Inflate(area, -2, -2), Palette.Jade);
    }
}
