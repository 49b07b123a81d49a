/*
 * Lays a raised strip over clay by sweeping a four-point cross-section along a curve through Way.
 * Points spaces the rows, then On pulls each corner onto the surface, lifts it, takes the skin
 * found there and moves it to the rest pose, and finally joins neighbouring rows with triangles.
 * Way needs at least two different points, because a row gets its direction from its neighbours.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A strip laid onto clay: a lapel, a belt, a strap. Its way needs only be near the surface.</summary>
/// <param name="Thick">Height above the surface, in metres.</param>
internal sealed record Band(float Width, float Thick, params Vector3[] Way)
{
    private const float Step = 0.035f;      // metres from row to row
    /// <summary>
    /// Across is a share of Width, Up a share of Thick. The outer points lie below the surface,
    /// which hides the open underside.
    /// </summary>
    private static readonly (float Across, float Up)[] section = [(-0.5f, -0.4f), (-0.38f, 1), (0.38f, 1), (0.5f, -0.4f)];

    public int Part { get; init; }

    public Form On(Clay clay)
    {
        var form = new Form();
        var points = Points();
        float along = 0;
        for (var row = 0; row < points.Count; row++)
        {
            var (before, after) = (points[Math.Max(row - 1, 0)], points[Math.Min(row + 1, points.Count - 1)]);
            var normal = clay.Slope(SurfaceNets.Draw(clay, points[row], 0.1f));
            var side = Vector3.Normalize(Vector3.Cross(after - before, normal));
            if (row > 0) along += Vector3.Distance(points[row], points[row - 1]);
            foreach (var (across, up) in section)
            {
                // Each corner is drawn to the surface by itself, so the strip bends with the body
                // across its width too.
                var on = SurfaceNets.Draw(clay, points[row] + side * (across * Width), 0.1f);
                var facing = clay.Slope(on);
                var (weights, _) = clay.SkinAt(on);
                var (place, outward) = clay.ToRest(on + facing * (up * Thick),
                    Vector3.Normalize(facing + side * (up < 0 ? MathF.Sign(across) : 0)), weights);
                form.Corners.Add(new(place, outward, weights, new(across * Width, along), up < 0 ? 0.5f : 1));
            }
        }
        for (var row = 0; row + 1 < points.Count; row++)
            for (var k = 0; k < section.Length - 1; k++)
            {
                // Rows hold four corners each: for row 2 and k = 1, a is 9 and the quad is 9, 10,
                // 14, 13.
                var a = row * section.Length + k;
                form.Faces.Add(new(a, a + 1, a + section.Length + 1, Part));
                form.Faces.Add(new(a, a + section.Length + 1, a + section.Length, Part));
            }
        return form;
    }

    private List<Vector3> Points()
    {
        var points = new List<Vector3>();
        for (var i = 0; i + 1 < Way.Length; i++)
        {
            var before = Way[Math.Max(i - 1, 0)];
            var from = Way[i];
            var to = Way[i + 1];
            var after = Way[Math.Min(i + 2, Way.Length - 1)];
            // A stretch of 0.1 m gets 3 steps; a very short one still gets 1.
            var steps = Math.Max(1, (int)MathF.Round(Vector3.Distance(from, to) / Step));
            for (var k = 0; k < steps; k++) points.Add(Hoop.Curve(before, from, to, after, k / (float)steps));
        }
        // The loops leave out the end of each stretch, since the next one starts there, so the
        // last point is added here.
        points.Add(Way[^1]);
        return points;
    }
}
