/*
 * Paints a night landscape from back to front: sky and moon, ranges with mist between them, trees,
 * a stone terrace and last a dark veil. The figure's x, the y of its feet and the y where the
 * floor begins are shared constants, which keep moon, slabs and round stone in line. Each step
 * covers what came before, so moving a call changes what is hidden.
 */
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>
/// Behind the choice of a character, who stands on the round stone at 60 % of the width, before the rising moon. The
/// left side is calm: names and buttons lie on it.
/// </summary>
internal static class MoonTerrace
{
    private const int Width = 1920, Height = 1080;
    private const float Stand = 0.6f * Width, Feet = 0.85f * Height, Floor = 712;

    public static Picture Paint() => Painting.Paint(Width, Height, canvas =>
    {
        new Sky(700, Stand, 8) { Glow = 0.45f, Low = Palette.Dusk.Mix(Palette.Parchment, 0.2f) }.Paint(canvas, Width, Height);
        Sky.Stars(canvas, Width, 420, 320, 6);
        Sky.Moon(canvas, new(Stand, 400), 215, 12);

        var valley = new Scenery(canvas, Width, Height, Palette.Mist.Mix(Palette.NightBlue, 0.3f));
        valley.Drift(320, 680, 0.4f, 2);
        valley.Range(300, 780, 430, 1, 44, u => 0.62f + 0.6f * MathF.Abs(u - 0.6f));
        valley.Drift(470, 800, 0.6f, 3);
        valley.Range(320, 820, 520, 0.5f, 61, u => 0.38f + 0.9f * MathF.Pow(MathF.Abs(u - 0.6f) * 1.7f, 1.2f));
        new Halls(0.55f, valley.Mist, 3).Pagoda(canvas, 1705, 590, 92, 5);
        // Smaller y is higher: the ground runs at 650, climbs from u = 0.74 to about 462 at the
        // right edge and lifts by 15 at the left one. Max keeps a negative number out of the
        // fractional power, which would give NaN.
        valley.Wood(u => 650 - 190 * MathF.Pow(MathF.Max(0, u - 0.74f) * 3.8f, 0.8f) - 60 * MathF.Max(0, 0.25f - u), 17, 130, 0.42f, 4);
        valley.Drift(570, 810, 0.75f, 5);

        Terrace(canvas, valley.Mist);
        valley.Pine(1890, 1130, 900, true, 4);
        Lantern.Draw(canvas, new(1534, 682), 34, Palette.Cinnabar);
        // Lies over the left side, so that letters stay clear.
        using var calm = Drawing.Gradient(new(0, 0), new(Width * 0.46f, 0), Palette.Night.Fade(0.62f),
            Palette.Night.Fade(0.4f), Palette.Night.Fade(0));
        canvas.DrawRect(0, 0, Width, Height, calm);
    });

    private static void Terrace(SKCanvas canvas, SKColor mist)
    {
        var stone = Palette.Stone.Mix(Palette.NightBlue, 0.55f).Darker(0.3f);
        // Goes first, as the ground then covers the 2 pixels by which its base reaches below
        // Floor.
        Balustrade(canvas, stone, mist);
        using var ground = Drawing.Gradient(new(0, Floor), new(0, Height), stone.Mix(mist, 0.25f), stone, stone.Darker(0.55f));
        canvas.DrawRect(0, Floor, Width, Height - Floor, ground);

        // Slabs run towards the horizon behind the figure.
        using var joint = Drawing.Pen(Palette.Night.Fade(0.35f), 1.6f);
        // The lines are 62 apart at the far edge and 190 at the near one, so they aim at one point
        // at x 1152, about y 534.
        for (var i = -16; i <= 16; i++) canvas.DrawLine(Stand + i * 62, Floor, Stand + i * 190, Height, joint);
        for (var depth = 1f; depth < 12; depth++)
        {
            // The power crowds the joints far off: the first lies 4 pixels below Floor, while the
            // last gap is about 61.
            var y = Floor + (Height - Floor) * MathF.Pow(depth / 11, 1.9f);
            canvas.DrawLine(0, y, Width, y, joint);
        }

        using var light = Drawing.Glow(new(Stand, Feet), 640, Palette.Parchment.Fade(0.3f), Palette.Parchment.Fade(0.08f),
            Palette.Parchment.Fade(0));
        canvas.Save();
        // Flattens circles about the feet, so that the radius of 640 becomes 141 in height.
        // RoundStone relies on this scale being in force.
        canvas.Scale(1, 0.22f, Stand, Feet);
        canvas.DrawCircle(Stand, Feet, 640, light);
        RoundStone(canvas, stone);
        canvas.Restore();
    }

    // Drawn as seen from above, on a canvas that lays it down.
    private static void RoundStone(SKCanvas canvas, SKColor stone)
    {
        using var edge = Drawing.Brush(stone.Darker(0.6f));
        // Once flattened, the shift of 38 becomes about 8 pixels, the thickness of the stone seen
        // in front.
        canvas.DrawCircle(Stand, Feet + 38, 400, edge);
        using var top = Drawing.Glow(new(Stand, Feet - 60), 480, stone.Lighter(0.3f), stone.Lighter(0.12f), stone);
        canvas.DrawCircle(Stand, Feet, 400, top);
        using var carved = Drawing.Pen(Palette.Night.Fade(0.5f), 5);
        using var lit = Drawing.Pen(Palette.Parchment.Fade(0.16f), 4);
        foreach (var radius in (ReadOnlySpan<float>)[388, 330, 205, 175])
        {
            canvas.DrawCircle(Stand, Feet, radius, carved);
            canvas.DrawCircle(Stand, Feet + 7, radius, lit);
        }
        // Clouds go round between the rings.
        for (var i = 0; i < 16; i++)
        {
            canvas.Save();
            canvas.RotateDegrees(i * 22.5f, Stand, Feet);
            // 268 is about midway between the rings of 330 and 205, and 16 turns of 22.5 degrees
            // close the circle.
            canvas.Translate(Stand, Feet - 268);
            canvas.Scale(6.4f);
            using var line = Drawing.Pen(Palette.Night.Fade(0.5f), 0.9f);
            canvas.DrawOutline("M-7 4 C-7 -3 2 -5 3 0 C3.6 3.4 -1 4 -1 1.4 M3 0 C6 -3 9 -1 8 3", line);
            canvas.Restore();
        }
    }

    private static void Balustrade(SKCanvas canvas, SKColor stone, SKColor mist)
    {
        const float post = 150, rail = Floor - 62;
        using var face = Drawing.Gradient(new(0, rail - 20), new(0, Floor), stone.Mix(mist, 0.45f), stone.Mix(mist, 0.1f));
        using var shade = Drawing.Brush(stone.Darker(0.35f).Mix(mist, 0.2f));
        using var light = Drawing.Brush(mist.Lighter(0.25f).Fade(0.7f));
        canvas.DrawRect(0, Floor - 12, Width, 14, face);
        // Starts at 1152 % 150 - 75 = 27, which puts the figure midway between the posts at 1077
        // and 1227. Each turn draws a post and the bay to its left, so the loop goes on past the
        // right edge to fill the last bay.
        for (var x = Stand % post - post / 2; x < Width + post; x += post)
        {
            canvas.DrawRoundRect(x - post + 22, rail + 18, post - 44, 30, 5, 5, shade);
            canvas.DrawRect(x - post, rail, post, 12, face);
            canvas.DrawRect(x - post, rail, post, 2, light);
            canvas.DrawRect(x - 9, rail - 20, 18, Floor - rail + 20, face);
            canvas.DrawOval(x, rail - 27, 10, 11, face);
            canvas.DrawRect(x - 9, rail - 20, 2, Floor - rail + 10, light);
        }
    }
}
