using System.Numerics;

namespace VQ.Engine;

/// <summary>Moves corners onto whole pixels, so that pictures keep their edges and glyphs their sharpness.</summary>
internal static class PixelSnap
{
    // Below this size in pixels a line keeps one width wherever it lies.
    private const float Thin = 4;

    public static void Edges(Span<BatchVertex> vertices)
    {
        if (vertices.Length == 0) return;
        var min = vertices[0].Position;
        var max = min;
        foreach (ref readonly var v in vertices)
        {
            min = Vector2.Min(min, v.Position);
            max = Vector2.Max(max, v.Position);
        }
        var (left, right) = Edge(min.X, max.X);
        var (bottom, top) = Edge(min.Y, max.Y);
        foreach (ref var v in vertices)
            v.Position = new Vector2(Inside(v.Position.X, min.X, max.X, left, right), Inside(v.Position.Y, min.Y, max.Y, bottom, top));
    }

    /// <param name="origin">The node's own origin on the screen: glyphs keep their distances to it.</param>
    public static void Quads(Span<BatchVertex> vertices, Vector2 origin)
    {
        var shift = Round(origin) - origin;
        for (var i = 0; i + 3 < vertices.Length; i += 4)
        {
            var corner = vertices[i].Position + shift;
            var move = Round(corner) - corner + shift;
            for (var j = i; j < i + 4; j++) vertices[j].Position += move;
        }
    }

    private static (float From, float To) Edge(float from, float to)
    {
        var start = MathF.Floor(from + 0.5f);
        var size = to - from;
        return (start, size is > 0 and < Thin ? start + MathF.Max(1, MathF.Round(size)) : MathF.Floor(to + 0.5f));
    }

    // Corners between the edges, as of nine-slices, keep their whole distance to the nearer edge.
    private static float Inside(float v, float from, float to, float snappedFrom, float snappedTo) =>
        v - from <= to - v ? snappedFrom + MathF.Round(v - from) : snappedTo - MathF.Round(to - v);

    private static Vector2 Round(Vector2 v) => new(MathF.Floor(v.X + 0.5f), MathF.Floor(v.Y + 0.5f));
}
