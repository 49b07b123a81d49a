using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Paints pixel by pixel what no outline can give: skies, slopes, mist.</summary>
public static class Wash
{
    /// <param name="coarse">Pixels a side for each that is worked out: soft things need few.</param>
    /// <param name="color">From a place in the picture to red, green, blue and how much of them, all from 0 to 1.</param>
    public static unsafe void Paint(SKCanvas canvas, int width, int height, int coarse, Func<float, float, Vector4> color)
    {
        int columns = (width + coarse - 1) / coarse, rows = (height + coarse - 1) / coarse;
        var pixels = new Vector4[columns * rows];
        Parallel.For(0, rows, y =>
        {
            for (var x = 0; x < columns; x++)
            {
                var c = color((x + 0.5f) * coarse, (y + 0.5f) * coarse);
                pixels[y * columns + x] = new(c.X * c.W, c.Y * c.W, c.Z * c.W, c.W);
            }
        });
        fixed (Vector4* start = pixels)
        {
            using var image = SKImage.FromPixelCopy(new SKImageInfo(columns, rows, SKColorType.RgbaF32, SKAlphaType.Premul), (nint)start, columns * sizeof(Vector4));
            canvas.DrawImage(image, SKRect.Create(columns * coarse, rows * coarse), new SKSamplingOptions(coarse > 1 ? SKFilterMode.Linear : SKFilterMode.Nearest));
        }
    }

    public static Vector4 Of(SKColor color, float opacity = 1) => new(color.Red / 255f, color.Green / 255f, color.Blue / 255f, opacity);

    /// <summary>0 below <paramref name="from"/>, 1 above <paramref name="to"/>, smooth between them.</summary>
    public static float Step(float from, float to, float value)
    {
        var t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
