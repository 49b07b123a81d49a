using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A wooded slope: round heads of trees, row before row, each lit from above.</summary>
/// <param name="Ground">Upper edge of the wood in pixels from the top, for positions from 0 (left) to 1 (right).</param>
/// <param name="Size">Size of a tree's crown, in pixels.</param>
/// <param name="Rows">How many trees stand one before the other, down the slope.</param>
public sealed record Grove(Func<float, float> Ground, float Size, int Rows, SKColor Ink, SKColor Light, int Seed)
{
    public void Paint(SKCanvas canvas, int width, int height)
    {
        var heads = new float[Rows * width];
        var tops = new float[width];
        Parallel.For(0, width, x =>
        {
            for (var row = 0; row < Rows; row++)
                heads[row * width + x] = Ground((float)x / width) + row * Size * 0.55f - Size * Head(x / Size, row);
            tops[x] = Enumerable.Range(0, Rows).Min(row => heads[row * width + x]);
        });
        var ink = Wash.Of(Ink);
        var light = Wash.Of(Light);
        Wash.Paint(canvas, width, height, 1, (x, y) =>
        {
            var column = (int)x;
            if (y < tops[column] - 0.5f) return default;
            // No tree that stands further down than this can reach up here.
            for (var row = Math.Min(Rows - 1, (int)((y - tops[column] + Size) / (Size * 0.55f)) + 1); row >= 0; row--)
            {
                var under = y - heads[row * width + column];
                if (under < -0.5f) continue;
                var leaves = Noise.At(x / Size * 3.4f, y / Size * 3.8f, Seed + row);
                var lit = MathF.Exp(-MathF.Max(0, under) / Size * 2.6f) * (0.25f + 0.75f * leaves);
                var color = Vector4.Lerp(ink, light, lit * 0.8f);
                // Between two heads one sees the next tree behind, and not the sky.
                color.W = y - tops[column] > 1.5f ? 1 : Math.Clamp(under + 0.5f, 0, 1);
                return color;
            }
            return default;
        });
    }

    private float Head(float at, int row)
    {
        var top = 0.15f * Noise.At(at * 4, row, Seed);
        for (var i = (int)MathF.Floor(at) - 1; i <= at + 1; i++)
        {
            var away = (at - i - Noise.Hash(i, row, Seed)) / (0.5f + 0.3f * Noise.Hash(i, row, Seed + 1));
            top = MathF.Max(top, MathF.Sqrt(MathF.Max(0, 1 - away * away)) * (0.4f + 0.8f * Noise.Hash(i, row, Seed + 2))
                + 0.12f * Noise.At(at * 6, row, Seed));
        }
        return top;
    }
}
