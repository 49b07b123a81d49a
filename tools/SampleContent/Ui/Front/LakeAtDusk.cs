/*
 * Paints the lake from far to near, with the shore at 760 as the line the layers share. Sky,
 * mountains, wood and buildings come first; Water then takes a copy of all that and lays it upside
 * down below the shore. Whatever should be mirrored has to be painted before Water. Boat and pine
 * come after it and so have no mirror image.
 */
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>Behind the title, the lists and the forms: a still lake among mountains, its middle empty and calm.</summary>
internal static class LakeAtDusk
{
    private const int Width = 1920, Height = 1080;
    private const float Shore = 760;

    public static Picture Paint() => Painting.Paint(Width, Height, canvas =>
    {
        new Sky(Shore - 30, 960, 51) { Glow = 0.75f }.Paint(canvas, Width, Height);
        Sky.Stars(canvas, Width, 420, 320, 52);
        Sky.Moon(canvas, new(1480, 210), 60, 53);
        var air = new Scenery(canvas, Width, Height, Palette.Mist.Mix(Palette.Dusk, 0.35f).Mix(Palette.NightBlue, 0.3f));
        // Least in the middle, 0.3 at u = 0.5, and about 1.33 at u = 0 or 1. Abs keeps the base of
        // the power from going negative.
        float Bay(float u) => 0.3f + 1.5f * MathF.Pow(MathF.Abs(u - 0.5f) * 1.5f, 1.3f);
        air.Range(300, Shore + 60, 430, 1, 92, Bay);
        air.Drift(480, 800, 0.6f, 54);
        air.Range(330, Shore + 50, 470, 0.5f, 97, u => Bay(u) - 0.16f);
        air.Drift(600, 800, 0.7f, 55);
        var shore = new Halls(0.4f, air.Mist, 56);
        // Flat at 754 between u = 0.3 and 0.7, where Max gives 0, then climbing to about 587 at
        // both ends.
        air.Wood(u => Shore - 6 - 190 * MathF.Pow(MathF.Max(0, MathF.Abs(u - 0.5f) - 0.2f) * 3, 1.2f), 11, 260, 0.38f, 57);
        shore.Pagoda(canvas, 300, 700, 88, 6);
        // Place and size of each hall. None stands between 520 and 1420, which keeps the middle of
        // the picture empty.
        ReadOnlySpan<(float, float)> lanterns = [(150, 110), (420, 96), (520, 74), (1420, 70), (1510, 104), (1640, 84), (1770, 130)];
        foreach (var (x, size) in lanterns) shore.Hall(canvas, x, Shore - 4, size, size > 100 ? 2 : 1);

        air.Drift(Shore - 70, Shore + 50, 0.7f, 59);
        Water(canvas, air.Mist);
        Boat(canvas, 1290, 850);
        air.Pine(1850, 1120, 640, true, 58);
    });

    // The water shows what stands above it, darker and drawn out by small waves.
    private static void Water(SKCanvas canvas, SKColor mist)
    {
        // A fixed copy is needed, as the strips are drawn onto the same canvas they are taken
        // from. The canvas has to belong to a surface for this.
        using var above = canvas.Surface!.Snapshot();
        canvas.Save();
        canvas.ClipRect(new SKRect(0, Shore, Width, Height));
        for (var y = 0; y < Height - Shore; y += 2)
        {
            // The sideways sway grows towards the viewer: its factor is 2 at the shore and about
            // 18 at the bottom.
            var wave = (Noise.At(0, y * 0.16f, 61) - 0.5f) * (2 + y * 0.05f);
            // The further down the water, the higher up the strip is taken: at y = 100 it comes
            // from 647, less a little noise that breaks the mirror image.
            var from = Shore - 1 - y * 1.12f - 3 * Noise.At(3, y * 0.3f, 62);
            canvas.DrawImage(above, SKRect.Create(0, from - 2, Width, 2), SKRect.Create(wave, Shore + y, Width, 2),
                new SKSamplingOptions(SKFilterMode.Linear));
        }
        using var deep = Drawing.Gradient(new(0, Shore), new(0, Height), Palette.Water.Mix(mist, 0.5f).Fade(0.25f),
            Palette.Night.Fade(0.62f), Palette.Night.Fade(0.86f));
        canvas.DrawRect(0, Shore, Width, Height - Shore, deep);
        canvas.Restore();
        Wash.Paint(canvas, Width, Height, 2, (x, y) =>
        {
            // The clip is gone by now, so the land is left out here.
            if (y < Shore) return default;
            var near = (y - Shore) / (Height - Shore);
            // The waves grow with nearness: the divisors go from 60 and 2 at the shore to 220 and
            // 11 at the bottom.
            var wave = Noise.Layers(x / (60 + 160 * near), (y - Shore) / (2 + 9 * near), 63, 3);
            // Only the crests above 0.6 catch light, at most 0.2 at the shore and 0.08 at the
            // bottom.
            return Wash.Of(mist.Lighter(0.2f), 0.2f * Wash.SmoothStep(0.6f, 0.85f, wave) * (1 - 0.6f * near));
        });
    }

    private static void Boat(SKCanvas canvas, float x, float y)
    {
        using var dark = Drawing.Brush(Palette.Night.Lighter(0.02f));
        using var shade = Drawing.Brush(Palette.Night.Fade(0.5f));
        canvas.Save();
        canvas.Translate(x, y);
        // The shadow comes before the hull, which covers its upper part.
        canvas.DrawOval(4, 22, 72, 8, shade);
        canvas.DrawOutline("M-24 0 C-24 -26 26 -27 28 -2 Z", dark);
        canvas.DrawOutline("M-64 -8 C-40 4 34 5 70 -12 C60 6 44 14 6 14 C-34 14 -54 8 -64 -8 Z", dark);
        Lantern.Draw(canvas, new(46, -44), 15, Palette.Cinnabar);
        using var pole = Drawing.Pen(Palette.Night, 2.5f);
        canvas.DrawLine(52, -8, 46, -46, pole);
        using var gleam = Drawing.Gradient(new(0, 16), new(0, 120), Palette.Gold.Fade(0.4f), Palette.Gold.Fade(0));
        // Sixteen short streaks under the lantern, 6 apart from 18 to 108. Uneven starts and
        // widths make them look like broken light, and the gradient ends them by 120.
        for (var i = 0; i < 16; i++)
            canvas.DrawRoundRect(SKRect.Create(46 - 10 * Noise.Hash(i, 1, 64), 18 + i * 6,
                6 + 10 * Noise.Hash(i, 2, 64), 2), 1, 1, gleam);
        canvas.Restore();
    }
}
