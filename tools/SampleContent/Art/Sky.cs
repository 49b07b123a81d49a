using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The sky at dusk: from night above to the last light over the horizon, with clouds drawn out by the wind.</summary>
/// <param name="Horizon">Height of the horizon, in pixels from the top.</param>
/// <param name="Light">Position of the sunset, in pixels from the left.</param>
public sealed record Sky(float Horizon, float Light, int Seed)
{
    public SKColor High { get; init; } = Palette.Night;
    public SKColor Middle { get; init; } = Palette.NightBlue.Lighter(0.04f);
    public SKColor Low { get; init; } = Palette.Dusk.Mix(Palette.Gold, 0.25f);

    /// <summary>How much of the last light is left, from 0 to 1.</summary>
    public float Glow { get; init; } = 0.8f;

    public void Paint(SKCanvas canvas, int width, int height)
    {
        var high = Wash.Of(High);
        var middle = Wash.Of(Middle);
        var low = Wash.Of(Low);
        Wash.Paint(canvas, width, height, 4, (x, y) =>
        {
            var up = Math.Clamp(1 - y / Horizon, -0.2f, 1);
            var color = Vector4.Lerp(middle, high, Wash.SmoothStep(0.25f, 1, up));
            var away = new Vector2((x - Light) / width * 1.5f, up * 1.3f).Length();
            var glow = Glow * MathF.Exp(-away * away * 5) + 0.4f * Glow * MathF.Exp(-MathF.Abs(up) * 7);
            color = Vector4.Lerp(color, low, Math.Clamp(glow, 0, 1));
            var cloud = Noise.Layers(x / width * 4.5f + 2 * Noise.At(x / width * 3, y / height * 4, Seed), y / height * 15, Seed + 5, 5);
            var veil = Wash.SmoothStep(0.5f, 0.82f, cloud) * (0.35f + 0.5f * glow);
            var lit = Vector4.Lerp(middle * 1.35f, low * 1.1f, Math.Clamp(glow * 1.3f, 0, 1));
            color = Vector4.Lerp(color, lit, veil * 0.55f);
            color.W = 1;
            return color;
        });
    }

    public static void Stars(SKCanvas canvas, int width, float lowest, int count, int seed)
    {
        for (var i = 0; i < count; i++)
        {
            var y = lowest * MathF.Pow(Noise.Hash(i, 1, seed), 1.4f);
            using var light =
                Drawing.Brush(Palette.Parchment.Fade((0.15f + 0.65f * MathF.Pow(Noise.Hash(i, 2, seed), 3)) * (1 - y / lowest)));
            canvas.DrawCircle(width * Noise.Hash(i, 3, seed), y, 0.5f + 0.9f * Noise.Hash(i, 4, seed), light);
        }
    }

    /// <summary>The full moon behind thin clouds.</summary>
    public static void Moon(SKCanvas canvas, SKPoint center, float radius, int seed)
    {
        using var halo = Drawing.Glow(center, radius * 7, Palette.Parchment.Fade(0.32f), Palette.Parchment.Fade(0.1f),
            Palette.Parchment.Fade(0.03f), Palette.Parchment.Fade(0));
        canvas.DrawCircle(center, radius * 7, halo);
        canvas.Save();
        canvas.Translate(center.X - radius, center.Y - radius);
        var size = (int)(2 * radius) + 2;
        Wash.Paint(canvas, size, size, 1, (x, y) =>
        {
            var away = new Vector2(x - radius, y - radius).Length();
            // Turned and bent, so that the noise's own grid doesn't show on a large one.
            var right = 0.8f * x + 0.6f * y;
            var down = 0.8f * y - 0.6f * x;
            var bend = 0.7f * Noise.Layers(down / radius * 2, right / radius * 2, seed + 3, 3);
            var seas = Wash.SmoothStep(0.42f, 0.72f, Noise.Layers(right / radius * 1.7f + bend, down / radius * 1.7f - bend, seed, 6));
            var color = Vector4.Lerp(Wash.Of(Palette.Parchment.Lighter(0.25f)), Wash.Of(Palette.Parchment.Mix(Palette.Mist, 0.55f)),
                0.55f * seas + 0.2f * Wash.SmoothStep(0.5f, 1, away / radius));
            color.W = Math.Clamp(radius - away + 0.5f, 0, 1);
            return color;
        });
        canvas.Restore();
    }
}
