using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A way over the land, bent softly through its points.</summary>
internal sealed class Trail(params Vector2[] points)
{
    private readonly Vector2[] line = Bend(points);

    /// <summary>Metres from a place to the middle of the way.</summary>
    public float Distance(float x, float z)
    {
        var (at, best) = (new Vector2(x, z), float.MaxValue);
        for (var i = 0; i + 1 < line.Length; i++)
        {
            var way = line[i + 1] - line[i];
            var share = Math.Clamp(Vector2.Dot(at - line[i], way) / way.LengthSquared(), 0, 1);
            best = MathF.Min(best, Vector2.DistanceSquared(at, line[i] + way * share));
        }
        return MathF.Sqrt(best);
    }

    /// <summary>Places along the way with its direction in degrees, some metres apart.</summary>
    public IEnumerable<(Vector2 At, float Turn)> Every(float metres)
    {
        var left = metres / 2;
        for (var i = 0; i + 1 < line.Length; i++)
        {
            var way = line[i + 1] - line[i];
            for (var length = way.Length(); left < length; left += metres)
                yield return (line[i] + way * (left / length), float.RadiansToDegrees(MathF.Atan2(way.X, way.Y)));
            left -= way.Length();
        }
    }

    private static Vector2[] Bend(Vector2[] points)
    {
        const int Steps = 6;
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
