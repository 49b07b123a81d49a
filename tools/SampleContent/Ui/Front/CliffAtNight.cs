/*
 * Paints the picture from far to near, each layer over the last: sky, ranges and town with mist
 * between them, cranes, then pine, cliff and wanderer, and at the end the dark foot. Cliff works
 * out its colour point by point from noise, while Cranes stamps one path several times. Stand ties
 * the rock to the wanderer, so both move together when it changes.
 */
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>While a map loads: a wanderer looks down on the town. Texts and the bar lie over the dark foot of the picture.</summary>
internal static class CliffAtNight
{
    private const int Width = 1920, Height = 1080;

    // Tall screens show the middle third only, and the wanderer belongs into it.
    private const float Stand = 800;

    public static Picture Paint() => Painting.Paint(Width, Height, canvas =>
    {
        new Sky(640, 1180, 31) { Glow = 0.9f }.Paint(canvas, Width, Height);
        Sky.Stars(canvas, Width, 380, 260, 32);
        Sky.Moon(canvas, new(1200, 280), 120, 33);

        var air = new Scenery(canvas, Width, Height, Palette.Mist.Mix(Palette.Dusk, 0.3f).Mix(Palette.NightBlue, 0.3f));
        // The profiles of ranges and quarters all turn at u = 0.6 or 0.62. Moving one alone sets
        // its layer off against the others.
        air.Range(300, 800, 460, 1, 71, u => 0.55f + 0.5f * MathF.Abs(u - 0.62f));
        air.Drift(440, 820, 0.7f, 34);
        air.Range(400, 860, 420, 0.55f, 83, u => 0.35f + 0.9f * MathF.Pow(MathF.Abs(u - 0.6f) * 1.7f, 1.3f));
        air.Drift(560, 880, 0.8f, 35);
        air.Quarter(u => 800 - 60 * MathF.Abs(u - 0.62f), 52, 0.66f, 36);
        air.Quarter(u => 850 - 110 * MathF.Pow(MathF.Abs(u - 0.6f) * 1.8f, 1.4f), 82, 0.46f, 37);
        air.Drift(700, 1000, 0.85f, 38);
        Cranes(canvas);

        air.Pine(130, 800, 660, false, 39);
        Cliff(canvas, air.Mist);
        canvas.Save();
        // 716 is the height of the rock's edge at Stand in Cliff, where all roughness is zero.
        // Change both together, or the figure leaves the ground.
        canvas.Translate(Stand, 716);
        canvas.Scale(2.7f);
        Wanderer.Draw(canvas, Palette.Night, air.Mist.Lighter(0.2f));
        canvas.Restore();

        // Starts fully clear at 780, so that no line shows where the foot begins.
        using var foot = Drawing.Gradient(new(0, 780), new(0, Height), Palette.Night.Fade(0), Palette.Night.Fade(0.8f),
            Palette.Night.Fade(0.94f));
        canvas.DrawRect(0, 780, Width, Height - 780, foot);
    });

    // The rock's outline is broken at random, and washed like the mountains.
    private static void Cliff(SKCanvas canvas, SKColor mist)
    {
        var ink = Wash.Of(Palette.Night.Mix(Palette.NightBlue, 0.35f));
        var light = Wash.Of(mist.Mix(Palette.NightBlue, 0.35f));
        Wash.Paint(canvas, Width, Height, 1, (x, y) =>
        {
            // From here on x counts as if the wanderer stood at 600, the place the numbers below
            // are written for.
            x += 600 - Stand;
            // The edge sinks gently to the right and stays smooth within 60 of the wanderer. Past
            // 690 it falls off ever steeper: 22 lower at 750, about 133 at 810. Max keeps the base
            // of the power from going negative, which would give NaN.
            var edge = 716 - 0.06f * (600 - x) + 12 * (Noise.Layers(x / 60, 1, 41, 4) - 0.5f) * Wash.SmoothStep(60, 200, MathF.Abs(x - 600))
                + MathF.Pow(MathF.Max(0, x - 690) / 60, 2.6f) * 22;
            // Breaks up the steep side only, from 690 on and in full from 760. This noise depends
            // on y as well, so the side can jut out and fall back.
            edge += 26 * (Noise.Layers(x / 34, y / 90, 43, 4) - 0.5f) * Wash.SmoothStep(690, 760, x);
            var under = y - edge;
            if (under < -0.5f) return default;
            // Folded noise: the value is 0 where the noise crosses 0.5, which draws thin dark
            // creases. The small share of depth makes them lean.
            var rib = MathF.Abs(2 * Noise.Layers(x / 70 + 0.004f * under, y / 120, 42, 5) - 1);
            // A rim of light along the edge, 0.5 at the top and about 0.18 nine pixels down, plus
            // a fainter light on the faces between the creases.
            var lit = 0.5f * MathF.Exp(-MathF.Max(under, 0) / 9)
                + 0.34f * Wash.SmoothStep(0.06f, 0.5f, rib) * Noise.Layers(x / 90, y / 50, 44, 3);
            var color = System.Numerics.Vector4.Lerp(ink, light, lit);
            // Softens the edge over one pixel: cover is 0 at half a pixel above it, 0.5 on it and
            // 1 at half a pixel below.
            color.W = Math.Clamp(under + 0.5f, 0, 1);
            return color;
        });
    }

    private static void Cranes(SKCanvas canvas)
    {
        using var feather = Drawing.Brush(Palette.Parchment.Fade(0.9f));
        using var crane = SKPath.ParseSvgPathData(
            "M-16 1 C-11 -1 -7 -1 -4 0 C-7 -6 -12 -11 -19 -13 C-10 -13 -2 -8 2 -2 C6 -9 13 -14 22 -14 C15 -10 10 -5 8 0 C12 0 16 -1 21 -3 L22 -2.4 C17 1.4 10 3 4 3 C-3 3.4 -10 3 -16 1 Z");
        ReadOnlySpan<(float, float, float)> cranes = [(1060, 420, 1.5f), (985, 462, 1.15f), (1130, 470, 1.05f), (1392, 350, 0.8f)];
        foreach (var (x, y, size) in cranes)
        {
            canvas.Save();
            // Moved first and scaled last, so each crane turns and grows around its own middle and
            // not around the corner of the picture.
            canvas.Translate(x, y);
            canvas.RotateDegrees(-8);
            canvas.Scale(size);
            canvas.DrawPath(crane, feather);
            canvas.Restore();
        }
    }
}
