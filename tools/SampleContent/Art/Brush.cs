using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A flat brush, held at an angle: strokes across it are broad, strokes along it thin.</summary>
/// <param name="Width">Width of its broad side.</param>
/// <param name="Angle">Angle between its broad side and the line of writing, in degrees; it rises to the right.</param>
/// <param name="Thin">Width of its thin side, relative to the broad one.</param>
public sealed record Brush(float Width, float Angle = 25, float Thin = 0.3f)
{
    private const float Step = 0.02f; // of the stroke

    /// <summary>The outline of a stroke along a path that is given as SVG writes it.</summary>
    /// <param name="pressure">Width of the stroke, relative to the brush's, for positions from 0 (start) to 1 (end).</param>
    public SKPath Stroke(string path, Func<float, float> pressure)
    {
        using var way = SKPath.ParseSvgPathData(path);
        return Stroke(way, pressure);
    }

    public SKPath Stroke(SKPath way, Func<float, float> pressure)
    {
        using var measure = new SKPathMeasure(way);
        List<SKPoint> left = [], right = [];
        var (up, ahead) = MathF.SinCos(Angle * MathF.PI / 180);
        for (float t = 0; t < 1 + Step / 2; t += Step)
        {
            measure.GetPositionAndTangent(t * measure.Length, out var at, out var along);
            var across = along.X * -up - along.Y * ahead; // of the brush's broad side
            var half = Width / 2 * (Thin + (1 - Thin) * MathF.Abs(across)) * pressure(Math.Min(t, 1));
            var side = new SKPoint(-along.Y * half, along.X * half);
            // It is set down and lifted as it is held, so the ends are cut aslant.
            var isEnd = t == 0 || t > 1 - Step / 2;
            if (isEnd)
            {
                half /= MathF.CopySign(Math.Max(MathF.Abs(across), 0.35f), across);
                side = new(ahead * half, -up * half);
            }
            foreach (var (edge, point) in new[] { (left, at + side), (right, at - side) })
            {
                // What the slant has cut off is no edge any more.
                while (t > 0 && isEnd && edge.Count > 1 && Dot(edge[^1] - point, along) > 0) edge.RemoveAt(edge.Count - 1);
                if (t == 0 || isEnd || Dot(point - edge[0], along) > 0 || edge.Count > 1) edge.Add(point);
            }
        }
        right.Reverse();
        using var outline = new SKPathBuilder();
        outline.AddPoly([.. left, .. right], true);
        return outline.Detach();
    }

    private static float Dot(SKPoint a, SKPoint b) => a.X * b.X + a.Y * b.Y;
}
