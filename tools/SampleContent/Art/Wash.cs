using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Paints pixel by pixel what no outline can give: skies, slopes, mist.</summary>
public static class Wash
{
    /// <param name="coarse">Distance in pixels between calculated points; the rest is interpolated.</param>
    /// <param name="color">Returns red, green, blue and opacity for a position in the picture, all from 0 to 1.</param>
    public static unsafe void Paint(SKCanvas canvas, int width, int height, int coarse, Func<float, float, Vector4> color)
    {
        var pixels = coarse == 1
            ? Work(width, height, 1, color)
            : Spread(Work(width / coarse + 2, height / coarse + 2, coarse, color), width, height, coarse);
        fixed (Vector4* start = pixels)
        {
            using var image = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.RgbaF32, SKAlphaType.Premul),
                (nint)start, width * sizeof(Vector4));
            canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
        }
    }

    private static Vector4[] Work(int columns, int rows, int step, Func<float, float, Vector4> color)
    {
        var pixels = new Vector4[columns * rows];
        Parallel.For(0, rows, y =>
        {
            for (var x = 0; x < columns; x++)
            {
                var c = color((x + 0.5f) * step, (y + 0.5f) * step);
                pixels[y * columns + x] = new(c.X * c.W, c.Y * c.W, c.Z * c.W, c.W);
            }
        });
        return pixels;
    }

    // The canvas could do this as well, on one core and much slower.
    private static Vector4[] Spread(Vector4[] few, int width, int height, int step)
    {
        var columns = width / step + 2;
        var pixels = new Vector4[width * height];
        Parallel.For(0, height, y =>
        {
            var down = Math.Max(0, (y + 0.5f) / step - 0.5f);
            var row = (int)down * columns;
            for (var x = 0; x < width; x++)
            {
                var right = Math.Max(0, (x + 0.5f) / step - 0.5f);
                var at = row + (int)right;
                var share = right - (int)right;
                pixels[y * width + x] = Vector4.Lerp(Vector4.Lerp(few[at], few[at + 1], share),
                    Vector4.Lerp(few[at + columns], few[at + columns + 1], share), down - (int)down);
            }
        });
        return pixels;
    }

    public static Vector4 Of(SKColor color, float opacity = 1) => new(color.Red / 255f, color.Green / 255f, color.Blue / 255f, opacity);

    /// <summary>0 below <paramref name="from"/>, 1 above <paramref name="to"/>, smooth between them.</summary>
    public static float SmoothStep(float from, float to, float value) => Noise.Ease(Math.Clamp((value - from) / (to - from), 0, 1));
}
