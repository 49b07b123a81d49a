/*
 * Strokes a main bough and four thinner twigs, and scatters up to nine flowers or buds along each.
 * Every place, size, shade and turn comes from Noise.Hash, so the same seed gives the same branch.
 * Each twig gets its flowers before the next is stroked, so a later twig can cross over earlier
 * ones.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A plum branch in flower, growing from 0, 0 to about 100 to the left.</summary>
public static class PlumBranch
{
    public static void Draw(SKCanvas canvas, SKColor wood, SKColor petals, int seed)
    {
        using var bark = Drawing.Brush(wood);
        string[] twigs =
        [
            "M4 -3 C-14 0 -24 8 -40 6 C-56 4 -66 12 -88 10", "M-22 4 C-30 -4 -36 -10 -50 -13", "M-44 6 C-52 12 -58 20 -70 24",
            "M-66 9 C-72 3 -80 0 -92 -3", "M-34 -8 C-38 -14 -40 -18 -39 -25",
        ];
        for (var i = 0; i < twigs.Length; i++)
        {
            // The width factor falls from 1.1 at t = 0 to 0.25 at t = 1, so twigs taper to the
            // tip.
            using var twig = new Brush(i == 0 ? 3.6f : 1.7f, 30, 0.8f).Stroke(twigs[i], t => 1.1f - 0.85f * t);
            canvas.DrawPath(twig, bark);
            // The bare line is parsed again, because flowers are placed by distance along it and
            // not along the edge of the stroked shape.
            using var way = SKPath.ParseSvgPathData(twigs[i]);
            using var measure = new SKPathMeasure(way);
            for (var k = 0; k < 9; k++)
            {
                // Only the outer three quarters flower: a hash of 0.4 gives 0.55 of the length,
                // and 0 gives a quarter.
                if (!measure.GetPosition(measure.Length * (0.25f + 0.75f * Noise.Hash(k, i, seed)), out var at)) continue;
                at.Offset(4 * Noise.Hash(k, i, seed + 1) - 2, 4 * Noise.Hash(k, i, seed + 2) - 2.5f);
                Flower(canvas, at, 1.5f + 1.9f * Noise.Hash(k, i, seed + 3), petals.Darker(0.25f * Noise.Hash(k, i, seed + 4)),
                    360 * Noise.Hash(k, i, seed + 5));
            }
        }
    }

    private static void Flower(SKCanvas canvas, SKPoint at, float size, SKColor color, float turn)
    {
        using var petal = Drawing.Brush(color);
        using var heart = Drawing.Brush(Palette.Gold);
        canvas.Save();
        canvas.Translate(at.X, at.Y);
        canvas.RotateDegrees(turn);
        // Sizes run from 1.5 to 3.4, so a hash below about 0.21 makes a bud.
        if (size > 1.9f)
            for (var i = 0; i < 5; i++)
            {
                // The turns add up, one petal each 72 degrees.
                canvas.RotateDegrees(72);
                canvas.DrawCircle(0, -size * 0.55f, size * 0.46f, petal);
            }
        else canvas.DrawCircle(0, 0, size * 0.5f, petal); // a bud
        if (size > 1.9f) canvas.DrawCircle(0, 0, size * 0.2f, heart);
        canvas.Restore();
    }
}
