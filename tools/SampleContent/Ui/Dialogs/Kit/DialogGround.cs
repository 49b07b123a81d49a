/*
 * Paints the background of a titled dialog from back to front: a vertical gradient, three mountain
 * ridges that get lower and less pale, the title band, and a gold frame. Draw sets the clip and
 * the order, and its helpers paint on the same canvas without keeping any state. Several positions
 * count from 0, so the area has to start at the origin, as those from DialogPictures do.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The ground of a titled dialog: night with a lamp's light at the title, and far mountains along its foot.</summary>
internal static class DialogGround
{
    public static void Draw(SKCanvas canvas, SKRect area)
    {
        using var inside = GoldFrame.Inside(area, 1);
        canvas.Save();
        canvas.ClipPath(inside, antialias: true);
        var (high, low) = (Palette.NightBlue.Mix(Palette.Night, 0.42f), Palette.Night.Mix(Palette.NightBlue, 0.2f));
        using var night = Drawing.Gradient(area.Location, new(area.Left, area.Bottom), high, low);
        canvas.DrawRect(area, night);
        // A dialog 300 high is capped at 90, which gives ridges of 90, 65.7 and 41.4; one 100 high
        // starts from 45.
        var reach = Math.Min(90, area.Height * 0.45f);
        for (var range = 0; range < 3; range++) Range(canvas, area, reach * (1 - 0.27f * range), range);
        Header(canvas, area with { Bottom = Dialog.Header });
        canvas.Restore();
        // After Restore, or the clip would cut the frame too.
        GoldFrame.Draw(canvas, area, 1);
    }

    private static void Header(SKCanvas canvas, SKRect band)
    {
        using var lacquer = Drawing.Gradient(band.Location, new(0, band.Bottom), Lacquer.Night.Lit, Lacquer.Night.Shaded);
        canvas.DrawRect(band, lacquer);
        using var lamp = Drawing.Glow(new(30, 8), 130, Palette.Gold.Fade(0.16f), Palette.Gold.Fade(0.04f), Palette.Gold.Fade(0));
        canvas.DrawRect(band, lamp);
        // Falls on the night just below the band, so the header has to come after the mountains.
        using var shade = Drawing.Gradient(new(0, band.Bottom), new(0, band.Bottom + 6), SKColors.Black.Fade(0.35f),
            SKColors.Black.Fade(0));
        canvas.DrawRect(0, band.Bottom, band.Width, 6, shade);
        using var line = Drawing.Gradient(band.Location, new(band.Right, 0), Palette.Gold, Palette.OldGold.Fade(0.7f),
            Palette.OldGold.Fade(0.3f));
        canvas.DrawRect(3.5f, band.Bottom - 0.5f, band.Width - 7, 0.8f, line);
    }

    /// <param name="nearness">0 for the farthest, which is the palest.</param>
    private static void Range(SKCanvas canvas, SKRect area, float height, int nearness)
    {
        using var ridge = new SKPathBuilder();
        ridge.MoveTo(0, area.Bottom);
        for (var x = 0; x <= area.Width + 1; x += 2)
        {
            // A sharp summit stands wherever the sine crosses zero: for range 0 first near x = 92,
            // where x / 41 + 0.9 reaches pi, then about every 129 pixels. Nearness changes both
            // step and shift, so the ridges don't run in parallel.
            var peaks = 1 - Math.Abs(MathF.Sin(x / (41f + 9 * nearness) + 2.1f * nearness + 0.9f));
            var rise = 0.3f * peaks + 0.75f * Noise.Layers(x / 46f, 3.7f * nearness, 11, 4);
            ridge.LineTo(x, area.Bottom - height * (0.25f + 0.85f * rise));
        }
        ridge.LineTo(area.Right + 2, area.Bottom);
        using var shape = ridge.Detach();
        var ink = Palette.Mist.Mix(Palette.NightBlue, 0.35f + 0.25f * nearness);
        using var wash = Drawing.Gradient(new(0, area.Bottom - height), new(0, area.Bottom), ink.Fade(0.2f), ink.Fade(0.07f),
            Palette.Night.Fade(0.25f));
        canvas.DrawPath(shape, wash);
    }
}
