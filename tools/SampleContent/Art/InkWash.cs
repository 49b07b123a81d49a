using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Mountains as one washes them with ink: ridges one behind the other, each fading into mist at its foot.</summary>
public static class InkWash
{
    private const int Ridges = 3;

    /// <param name="area">The peaks reach its top, the nearest foot its bottom.</param>
    /// <param name="ink">The nearest ridge; the farther ones take on the <paramref name="mist"/>.</param>
    public static void Mountains(SKCanvas canvas, SKRect area, SKColor ink, SKColor mist, int seed)
    {
        for (var i = 0; i < Ridges; i++)
        {
            var near = (i + 1f) / Ridges;
            float top = area.Top + area.Height * i * 0.2f, foot = area.Top + area.Height * (0.55f + 0.45f * near);
            using var ridge = Ridge(area.Left, area.Right, top, foot, seed + 10 * i);
            var color = mist.Mix(ink, 0.25f + 0.75f * near * near);
            using var wash = Drawing.Gradient(new(0, top), new(0, foot), color, color.Mix(mist, 0.35f), mist.Fade(0));
            canvas.DrawPath(ridge, wash);
            // The brush was wetter along the ridge's lit side.
            using var edge = Drawing.Gradient(new(0, top), new(0, float.Lerp(top, foot, 0.5f)), color.Lighter(0.25f).Fade(0.5f), color.Fade(0));
            edge.IsStroke = true;
            edge.StrokeWidth = Math.Max(1, area.Height / 260);
            canvas.DrawPath(ridge, edge);
        }
    }

    private static SKPath Ridge(float left, float right, float top, float foot, int seed)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(left - 4, foot);
        var step = Math.Max(1, (right - left) / 400);
        for (var x = left - 4; x <= right + 4; x += step)
        {
            // In heights of the range, so that a wide picture gets more peaks and not flatter ones.
            var place = (x - left) / (foot - top);
            var height = 0.55f * Peaks(place * 1.9f, seed) + 0.27f * Peaks(place * 4.7f, seed + 1) + 0.18f * Noise.Layers(place * 11, 5, seed, 4);
            path.LineTo(x, float.Lerp(foot, top, height));
        }
        path.LineTo(right + 4, foot);
        path.Close();
        return path.Detach();
    }

    // Steep towards the tops, with broad valleys between them.
    private static float Peaks(float place, int seed)
    {
        var valley = MathF.Abs(2 * Noise.Layers(place, 0, seed, 2) - 1);
        return MathF.Pow(1 - valley, 2.2f);
    }
}
