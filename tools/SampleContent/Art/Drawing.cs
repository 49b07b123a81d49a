using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>Draws pictures with SkiaSharp: x to the right and y down, as it always has them.</summary>
public static class Drawing
{
    public static Picture Draw(int width, int height, Action<SKCanvas> paint)
    {
        var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var surface = SKSurface.Create(info);
        // A picture's first row is its bottom row, so it is drawn upside down.
        surface.Canvas.Scale(1, -1, 0, height / 2f);
        paint(surface.Canvas);
        var pixels = new byte[info.BytesSize];
        unsafe
        {
            fixed (byte* to = pixels) surface.ReadPixels(info.WithAlphaType(SKAlphaType.Unpremul), (nint)to, info.RowBytes, 0, 0);
        }
        return new Picture(width, height, pixels);
    }

    /// <summary>A picture that has a colour for every pixel, from the top left corner.</summary>
    public static Picture Fill(int width, int height, Func<int, int, SKColor> color)
    {
        var pixels = new byte[width * height * 4];
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var c = color(x, y);
                pixels[Red(x, y)] = c.Red;
                pixels[Red(x, y) + 1] = c.Green;
                pixels[Red(x, y) + 2] = c.Blue;
                pixels[Red(x, y) + 3] = c.Alpha;
            }
        return new Picture(width, height, pixels);

        int Red(int x, int y) => ((height - 1 - y) * width + x) * 4;
    }

    /// <summary>Draws a shape or a line that is given as SVG writes it.</summary>
    public static void DrawOutline(this SKCanvas canvas, string outline, SKPaint paint)
    {
        using var path = SKPath.ParseSvgPathData(outline);
        canvas.DrawPath(path, paint);
    }

    /// <summary>A smooth brush. <paramref name="then"/> may add a gradient or a blur.</summary>
    public static SKPaint Brush(SKColor color, Action<SKPaint>? then = null)
    {
        var paint = new SKPaint { IsAntialias = true, Color = color };
        then?.Invoke(paint);
        return paint;
    }

    /// <param name="width">Width of the line.</param>
    public static SKPaint Pen(SKColor color, float width) =>
        new()
        {
            IsAntialias = true,
            Color = color,
            IsStroke = true,
            StrokeWidth = width,
            StrokeCap = SKStrokeCap.Round,
            StrokeJoin = SKStrokeJoin.Round,
        };

    /// <summary>The colours spread evenly from one point to the other.</summary>
    public static SKPaint Gradient(SKPoint from, SKPoint to, params SKColor[] colors) =>
        new() { IsAntialias = true, Shader = SKShader.CreateLinearGradient(from, to, colors, SKShaderTileMode.Clamp) };

    public static SKPaint Glow(SKPoint center, float radius, params SKColor[] colors) =>
        new() { IsAntialias = true, Shader = SKShader.CreateRadialGradient(center, radius, colors, SKShaderTileMode.Clamp) };
}
