using System.Numerics;
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>A large picture. It is painted with more shades than a file holds, then given the grain of paper.</summary>
public static class Painting
{
    private const float Grain = 0.022f;

    public static unsafe Picture Paint(int width, int height, Action<SKCanvas> paint)
    {
        var info = new SKImageInfo(width, height, SKColorType.RgbaF16, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        paint(surface.Canvas);
        var drawn = new Vector4[width * height];
        fixed (Vector4* to = drawn) surface.ReadPixels(info.WithColorType(SKColorType.RgbaF32), (nint)to, width * sizeof(Vector4), 0, 0);

        var pixels = new byte[width * height * 4];
        Parallel.For(0, height, y =>
        {
            for (var x = 0; x < width; x++)
            {
                var color = drawn[y * width + x];
                var (across, down) = (2f * x / width - 1, 2f * y / height - 1);
                color *= 1 - 0.16f * (across * across + down * down);
                var fibre = Noise.At(x * 0.35f, y * 0.9f, 91) + Noise.Hash(x, y, 92) - 1;
                color += new Vector4(fibre * Grain * (0.5f + color.Y));
                color = Vector4.Clamp(color, Vector4.Zero, Vector4.One) * 255;
                // The part that a byte can't hold decides by chance, so that no bands show in the sky.
                var chance = Noise.Hash(x, y, 93);
                var at = ((height - 1 - y) * width + x) * 4;
                pixels[at] = (byte)Math.Min(255, color.X + chance);
                pixels[at + 1] = (byte)Math.Min(255, color.Y + chance);
                pixels[at + 2] = (byte)Math.Min(255, color.Z + chance);
                pixels[at + 3] = 255;
            }
        });
        return new Picture(width, height, pixels);
    }
}
