/*
 * Paints pieces of the login screen with SkiaSharp: each public method hands Drawing.Draw a pixel
 * size and a callback that fills the canvas. The callbacks share no state, so they can be called
 * in any order. Within one callback the order of strokes counts, as later ones cover earlier ones;
 * the frame ends with its crest, which saves and restores the canvas around its own scale.
 */
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>What the login screen is built of, in front of its backdrop.</summary>
internal static class LoginArt
{
    /// <summary>The game's name in one line.</summary>
    public static Picture Wordmark() => Drawing.Draw(496, 64, canvas =>
    {
        const string name = "VORQUEL DOREZ";
        // Stretches the name to 474 pixels, which with the shift of 11 leaves 11 free on the right
        // as well (11 + 474 + 11 = 496).
        var scale = 474 / Lettering.WidthOf(name);
        canvas.Translate(11, 9);
        canvas.Scale(scale);
        using var letters = Lettering.Write(name);
        // Divided by the scale because the canvas multiplies lengths by it, so the 1.6 counts in
        // pixels of the picture.
        Lettering.Gild(canvas, letters, 1.6f / scale);
    });

    public static Picture Frame() => Drawing.Draw(560, 586, canvas =>
    {
        const float unit = 2.2f;
        // The top edge sits at 15 to leave room for the crest, whose plate rises 7.5 units times
        // 1.9, about 14 pixels, above its centre at 16.1.
        var area = new SKRect(1, 15, 559, 585);
        using var inside = GoldFrame.Inside(area, unit);
        using var night = Drawing.Gradient(area.Location, new(area.Left, area.Bottom),
            Palette.NightBlue.Mix(Palette.Night, 0.5f).Fade(0.95f), Palette.Night.Fade(0.95f));
        canvas.DrawPath(inside, night);
        canvas.Save();
        canvas.ClipPath(inside, antialias: true);
        using var light = Drawing.Glow(new(280, 15), 300, Palette.OldGold.Fade(0.2f), Palette.OldGold.Fade(0.05f), Palette.OldGold.Fade(0));
        canvas.DrawPath(inside, light);
        canvas.Restore();
        GoldFrame.Draw(canvas, area, unit);
        Crest(canvas, 280, 15 + unit / 2, 1.9f);
    });

    /// <summary>A button's plate, twice as large as it is shown.</summary>
    public static Picture Submit() => Drawing.Draw(952, 152, canvas =>
    {
        var area = SKRect.Create(952, 152);
        Lacquer.Jade.Plate(canvas, area, 5, 0.2f, 0.2f);
        using var gold = GoldFrame.Gold(area);
        gold.Color = SKColors.White.Fade(0.55f);
        gold.StrokeWidth = 2.5f;
        using var inner = Shapes.Notched(SKRect.Inflate(area, -17, -17), 18);
        canvas.DrawPath(inner, gold);
    });

    public static Picture Lock() => Drawing.Draw(25, 30, canvas => KitPieces.Padlock(canvas, new SKRect(2.5f, 2, 22.5f, 28), Palette.Gold));

    public static Picture Account() => Drawing.Draw(25, 30, canvas =>
    {
        using var gold = Drawing.Gradient(new(4, 2), new(21, 28), Palette.Gold.Lighter(0.25f), Palette.OldGold.Darker(0.3f));
        canvas.DrawCircle(12.5f, 9.5f, 5.6f, gold);
        canvas.DrawCircle(12.5f, 3.2f, 2.1f, gold); // the topknot
        canvas.DrawOutline("M2.5 28 C2.5 20 7 17 9.5 16.6 L12.5 21 L15.5 16.6 C18 17 22.5 20 22.5 28 Z", gold);
    });

    // Two clouds that part before a moon, set on the frame's upper edge.
    private static void Crest(SKCanvas canvas, float x, float y, float unit)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(unit);
        using var dark = Drawing.Brush(Palette.Night);
        using var gold = Drawing.Gradient(new(-30, -8), new(30, 10), Palette.Gold.Lighter(0.3f), Palette.Gold,
            Palette.OldGold.Darker(0.35f));
        using var plate = SKPath.ParseSvgPathData(
            "M-38 0 C-30 -1 -25 -3 -20 -4.5 C-14 -7 -8 -7.5 0 -7.5 C8 -7.5 14 -7 20 -4.5 C25 -3 30 -1 38 0 C30 1 25 4 20 5 C14 7.5 8 9.5 0 9.5 C-8 9.5 -14 7.5 -20 5 C-25 4 -30 1 -38 0 Z");
        canvas.DrawPath(plate, dark);
        gold.IsStroke = true;
        gold.StrokeWidth = 0.9f;
        canvas.DrawPath(plate, gold);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            canvas.Save();
            // A factor of -1 mirrors the right cloud to the left, shading included, as the
            // gradient follows the same mirrored coordinates.
            canvas.Scale(side, 1);
            canvas.DrawOutline("M30 0.4 C24 3 18 3.6 14 1.6 C10.6 -0.4 12.6 -4.2 15.6 -3 C17.6 -2 16.4 0.2 15 -0.4 M22 1.8 C21 -1.8 18.6 -3.4 16.6 -3.6", gold);
            canvas.Restore();
        }
        // The glow's centre lies up and to the left of the disc's. The farthest rim is 2.5 + 4.6 =
        // 7.1 away, so the last colour is reached only at the lower right.
        using var moon = Drawing.Glow(new(-1.5f, -1), 7, Palette.Parchment, Palette.Gold.Lighter(0.2f), Palette.OldGold);
        canvas.DrawCircle(0, 1, 4.6f, moon);
        canvas.Restore();
    }
}
