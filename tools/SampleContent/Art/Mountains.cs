using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>One range of mountains, washed with ink: its peaks stand clear, its foot is lost in the mist before the next.</summary>
/// <param name="Top">The height of the tallest peaks, in pixels from the top of the picture.</param>
/// <param name="Foot">Height below which only mist is left, in pixels from the top.</param>
/// <param name="Spacing">From peak to peak, in pixels.</param>
public sealed record Mountains(float Top, float Foot, float Spacing, SKColor Ink, SKColor Mist, int Seed)
{
    /// <summary>How much of its height the range has at a place, from the left edge at 0 to the right one at 1.</summary>
    public Func<float, float> Rise { get; init; } = _ => 1;
    public void Paint(SKCanvas canvas, int width, int height)
    {
        var ridge = new float[width + 2];
        for (var x = 0; x < ridge.Length; x++) ridge[x] = Ridge(x, width);
        var ink = Wash.Of(Ink);
        var mist = Wash.Of(Mist);
        Wash.Paint(canvas, width, height, 1, (x, y) =>
        {
            var column = (int)x;
            var under = y - ridge[column];
            if (under < -0.5f || y >= Foot) return default;
            var depth = under / (Foot - Top);
            var fade = Wash.SmoothStep(0, 0.85f, depth + 0.4f * (Noise.Layers(x / Spacing * 1.3f, y / Spacing * 3, Seed + 13, 3) - 0.5f));
            var color = mist;
            if (fade < 0.99f)
            {
                // The wash runs down the slope in streaks, dry strokes mark its ribs, and the side away from the light is darker.
                var slope = Math.Clamp((ridge[Math.Min(column + 5, width)] - ridge[Math.Max(column - 5, 0)]) / 10, -1.4f, 1.4f);
                var down = (x - 0.62f * under * slope) / Spacing;
                var wash = Noise.Layers(down * 7, under / Spacing * 2.5f, Seed + 7, 3) - 0.5f;
                var rib = MathF.Abs(2 * Noise.Layers(down * 15 + 0.6f * wash, under / Spacing * 5, Seed + 8, 3) - 1);
                var tone = 1 + (0.5f * wash - 0.3f * Wash.SmoothStep(0.22f, 0, rib)) * (1 - fade) + 0.16f * slope * (1 - depth);
                color = Vector4.Lerp(ink * tone, mist, fade);
            }
            // A thin light lies on the ridge.
            color += (mist - ink) * 0.3f * MathF.Exp(-MathF.Max(under, 0) / (0.012f * Spacing + 1));
            color.W = Math.Clamp(under + 0.5f, 0, 1) * (1 - Wash.SmoothStep(0.75f, 1, (y - Top) / (Foot - Top)));
            return Vector4.Clamp(color, Vector4.Zero, Vector4.One);
        });
    }

    private float Ridge(float x, float width)
    {
        var at = x / Spacing;
        var height = MathF.Max(Peak(at, Seed), 0.75f * Peak(at * 2.3f + 0.4f, Seed + 5) * (0.4f + 0.6f * Peak(at, Seed + 9)));
        height += 0.3f * (Noise.Layers(at * 2.6f, 0, Seed + 1, 6) - 0.5f);
        return float.Lerp(Foot, Top, height * Rise(x / width));
    }

    // The tallest of the peaks around: some broad, some narrow, each steeper on one side.
    private static float Peak(float at, int seed)
    {
        var height = 0f;
        for (var i = (int)MathF.Floor(at) - 2; i <= at + 2; i++)
        {
            var away = (at - i - 0.1f - 0.8f * Noise.Hash(i, 1, seed)) / (0.42f + 0.5f * Noise.Hash(i, 3, seed));
            away *= away > 0 ? 0.7f + 0.7f * Noise.Hash(i, 4, seed) : 1.1f;
            height = MathF.Max(height, (0.4f + 0.6f * Noise.Hash(i, 2, seed)) * MathF.Exp(-1.1f * MathF.Pow(MathF.Abs(away), 1.4f)));
        }
        return height;
    }
}
