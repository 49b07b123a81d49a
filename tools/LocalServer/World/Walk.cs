using System.Numerics;

namespace VQ.LocalServer;

/// <summary>Where something is at any moment: on its way at an even speed, or at the end of it.</summary>
/// <param name="points">Where it begins, then each waypoint.</param>
/// <param name="speed">Speed in cm per second.</param>
/// <param name="begun">Start time on the world's clock, in ms.</param>
public sealed class Walk(Vector2[] points, float speed, long begun)
{
    public static Walk Standing(Vector2 at) => new([at], 0, 0);

    public Vector2 At(long now) => Find(now).At;

    public Vector2 End => points[^1];

    public bool IsOver(long now) => Find(now).Next == points.Length;

    /// <summary>The waypoints still to be reached.</summary>
    public ReadOnlySpan<Vector2> Ahead(long now) => points.AsSpan(Find(now).Next);

    /// <summary>The rest of the way at another speed.</summary>
    public Walk WithSpeed(float other, long now) => new([At(now), .. Ahead(now)], other, now);

    private (Vector2 At, int Next) Find(long now)
    {
        var left = (now - begun) * 0.001f * speed;
        for (var next = 1; next < points.Length; next++)
        {
            var length = Vector2.Distance(points[next - 1], points[next]);
            if (left < length) return (Vector2.Lerp(points[next - 1], points[next], left / length), next);
            left -= length;
        }
        return (points[^1], points.Length);
    }
}
