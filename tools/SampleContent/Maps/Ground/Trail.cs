/*
 * Bends a curve through the given points once, in the constructor, and keeps it as a row of short
 * straight pieces. Distance and Every both read that row, and Distance also uses a circle around
 * each span to skip far ones. Neither changes the fields, so calls may overlap.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace VQ.SampleContent;

/// <summary>A way over the land, bent softly through its points.</summary>
internal sealed class Trail
{
    private const int Steps = 6;        // from point to point

    private readonly Vector2[] line;
    private readonly (Vector2 Middle, float Reach)[] spans;     // each with so many steps

    /// <summary>
    /// Three points give 13 places in line and two spans. A single point gives no span, so Distance
    /// returns float.MaxValue and Every yields nothing.
    /// </summary>
    public Trail(params Vector2[] points)
    {
        line = Bend(points);
        spans = new (Vector2, float)[points.Length - 1];
        for (var i = 0; i < spans.Length; i++)
        {
            // Neighbouring spans share their end point, hence one more than Steps.
            var span = line.AsSpan(i * Steps, Steps + 1);
            var middle = (span[0] + span[^1]) / 2;
            spans[i].Middle = middle;
            foreach (var at in span) spans[i].Reach = MathF.Max(spans[i].Reach, Vector2.Distance(at, middle));
        }
    }

    /// <summary>Metres from a place to the middle of the way.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Distance(float x, float z)
    {
        var at = new Vector2(x, z);
        var best = float.MaxValue;
        for (var span = 0; span < spans.Length; span++)
        {
            // The whole span lies within its circle, so no place on it is nearer than this
            // difference; a span that cannot beat the best is skipped.
            if (Vector2.Distance(at, spans[span].Middle) - spans[span].Reach >= best) continue;
            for (var i = span * Steps; i < (span + 1) * Steps; i++)
            {
                var way = line[i + 1] - line[i];
                var share = Math.Clamp(Vector2.Dot(at - line[i], way) / way.LengthSquared(), 0, 1);
                best = MathF.Min(best, Vector2.Distance(at, line[i] + way * share));
            }
        }
        return best;
    }

    /// <summary>Places along the way with its direction in degrees, some metres apart.</summary>
    public IEnumerable<(Vector2 At, float Turn)> Every(float metres)
    {
        // Metres from the start of the current piece to the next place. With metres = 4 and a
        // first piece of 5 m, it yields at 2 m, moves on to 6, and carries 1 m into the next
        // piece.
        var left = metres / 2;
        for (var i = 0; i + 1 < line.Length; i++)
        {
            var way = line[i + 1] - line[i];
            for (var length = way.Length(); left < length; left += metres)
                yield return (line[i] + way * (left / length), float.RadiansToDegrees(MathF.Atan2(way.X, way.Y)));
            left -= way.Length();
        }
    }

    /// <summary>
    /// A Catmull-Rom curve, which passes through every point; the end points stand in for their
    /// missing neighbours. Each stretch leaves out its end, which the next one adds as its start,
    /// so the last point is appended separately.
    /// </summary>
    private static Vector2[] Bend(Vector2[] points)
    {
        var line = new List<Vector2>();
        for (var i = 0; i + 1 < points.Length; i++)
        {
            Vector2 a = points[Math.Max(i - 1, 0)], b = points[i], c = points[i + 1], d = points[Math.Min(i + 2, points.Length - 1)];
            for (var k = 0; k < Steps; k++)
            {
                var t = k / (float)Steps;
                line.Add(0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t));
            }
        }
        return [.. line, points[^1]];
    }
}
