using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>The game's sign: its name across a circle drawn with one turn of a brush.</summary>
internal static class Logo
{
    private const int Side = 512, Hairs = 54;
    private const float Radius = 196, Breadth = 34;

    public static Picture Paint() => Drawing.Draw(Side, Side, canvas =>
    {
        using var dark = Drawing.Glow(new(Side / 2, Side / 2), Side / 2, Palette.Night.Fade(0.6f), Palette.Night.Fade(0.5f),
            Palette.Night.Fade(0.28f), Palette.Night.Fade(0));
        canvas.DrawCircle(Side / 2, Side / 2, Side / 2, dark);
        Circle(canvas);
        Line(canvas, "VORQUEL", 470, 190);
        Line(canvas, "DOREZ", 300, 292);
    });

    /// <summary>For the task bar, where only the circle and one letter can be read.</summary>
    public static Picture Icon() => Drawing.Draw(Side / 4, Side / 4, canvas =>
    {
        canvas.Scale(0.25f);
        using var night = Drawing.Gradient(new(0, 0), new(Side, Side), Palette.NightBlue, Palette.Night);
        canvas.DrawCircle(Side / 2, Side / 2, Side / 2 - 4, night);
        Circle(canvas);
        Line(canvas, "V", 220, 135);
    });

    private static void Line(SKCanvas canvas, string text, float width, float top)
    {
        var scale = width / Lettering.WidthOf(text);
        canvas.Save();
        canvas.Translate((Side - width) / 2, top);
        canvas.Scale(scale);
        using var letters = Lettering.Write(text, 19);
        Lettering.Gild(canvas, letters, 5 / scale);
        canvas.Restore();
    }

    // Each hair of the brush leaves its own line. They run dry one after the other before the circle closes.
    private static void Circle(SKCanvas canvas)
    {
        for (var i = 0; i < Hairs; i++)
        {
            var across = (i + 0.5f) / Hairs - 0.5f;
            var radius = Radius + across * Breadth * 1.15f;
            var length = 334 - 70 * MathF.Pow(Noise.Hash(i, 1, 3), 2) - 55 * MathF.Abs(across);
            var area = new SKRect(Side / 2 - radius, Side / 2 - radius, Side / 2 + radius, Side / 2 + radius);
            using var turn = SKShader.CreateSweepGradient(new(Side / 2, Side / 2),
                [Palette.Cinnabar.Lighter(0.12f), Palette.Cinnabar, Palette.Cinnabar.Darker(0.3f), Palette.Cinnabar.Lighter(0.12f)],
                [0, 0.3f, 0.8f, 1]);
            using var hair = Drawing.Pen(SKColors.White.Fade(0.88f + 0.12f * Noise.Hash(i, 2, 3)),
                Breadth / Hairs * (0.8f + 1.1f * Noise.Hash(i, 3, 3)));
            hair.Shader = turn;
            using var wet = new SKPathBuilder();
            var start = -64 + 9 * Noise.Hash(i, 4, 3) + 12 * MathF.Abs(across);
            wet.AddArc(area, start, length * (0.62f + 0.2f * Noise.Hash(i, 5, 3)));
            // Dry places come and go towards the end.
            for (var at = 0.8f; at < 1; at += 0.07f)
                if (Noise.Hash(i, (int)(at * 100), 4) > at - 0.35f) wet.AddArc(area, start + length * at, length * 0.055f);
            using var path = wet.Detach();
            canvas.DrawPath(path, hair);
        }
    }
}
