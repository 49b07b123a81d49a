using System.Numerics;

namespace VQ.SampleContent;

/// <summary>How a cave has been washed out of the rock, and the rock's inner side.</summary>
/// <param name="rooms">Halls and passages, each from one point to another, with half its width.</param>
internal sealed class CaveShape(params (Vector2 From, Vector2 To, float Half)[] rooms)
{
    private const float Step = 1.5f;        // metres between the points that are looked at
    private const int Columns = 68, Rows = 98, Top = 5;

    /// <summary>How far all of it is moved from where the rooms say.</summary>
    public Vector2 Shift { get; init; }

    private Vector2 Corner => new Vector2(9, 36) + Shift;

    /// <summary>Metres to the rock; less than 0 inside it.</summary>
    public float Open(float x, float z)
    {
        var at = new Vector2(x, z) - Shift;
        var open = float.MinValue;
        foreach (var (from, to, half) in rooms)
        {
            var way = to - from;
            var share = Math.Clamp(Vector2.Dot(at - from, way) / way.LengthSquared(), 0, 1);
            open = MathF.Max(open, half - Vector2.Distance(at, from + way * share));
        }
        return open + 3.4f * (Noise.Layers(x / 7, z / 7, 601, 3) - 0.5f) * Math.Clamp((at.Y - 52) / 10, 0.2f, 1);
    }

    /// <summary>Draws floor and walls. Overhead there is only the dark.</summary>
    public void Draw(ObjectMeshBuilder s)
    {
        Span<Vector2> floor = stackalloc Vector2[8];
        for (var j = 0; j < Rows; j++)
            for (var i = 0; i < Columns; i++)
            {
                // Round the square from its lower left corner, clockwise as seen from above.
                Span<Vector2> corners = [Point(i, j), Point(i, j + 1), Point(i + 1, j + 1), Point(i + 1, j)];
                var count = 0;
                for (var k = 0; k < 4; k++)
                {
                    Vector2 a = corners[k], b = corners[(k + 1) % 4];
                    float openA = Open(a.X, a.Y), openB = Open(b.X, b.Y);
                    if (openA > 0) floor[count++] = a;
                    if (openA > 0 == openB > 0) continue;
                    floor[count++] = Vector2.Lerp(a, b, openA / (openA - openB));
                }
                for (var k = 2; k < count; k++) Ground(s, floor[0], floor[k - 1], floor[k]);
                // Where two points in a row lie on the edge, the rock rises between them.
                for (var k = 0; k < count; k++)
                    if (OnEdge(floor[k]) && OnEdge(floor[(k + 1) % count])) Wall(s, floor[k], floor[(k + 1) % count]);
            }
    }

    private Vector2 Point(int i, int j) => Corner + new Vector2(i, j) * Step;

    private bool OnEdge(Vector2 at)
    {
        var off = (at - Corner) / Step;
        return MathF.Abs(off.X - MathF.Round(off.X)) > 1e-3f || MathF.Abs(off.Y - MathF.Round(off.Y)) > 1e-3f;
    }

    private static void Ground(ObjectMeshBuilder s, Vector2 a, Vector2 b, Vector2 c) =>
        s.Floor(Surface.Rock, new(a.X, 0, a.Y), new(b.X, 0, b.Y), new(c.X, 0, c.Y),
            at => new(new Vector3(0.84f, 0.88f, 0.90f) * (0.8f + 0.3f * Noise.Layers(at.X / 5, at.Z / 5, 603))));

    private void Wall(ObjectMeshBuilder s, Vector2 a, Vector2 b)
    {
        for (var level = 0; level < Top; level++)
        {
            // It ends in the dark.
            Tint Stone(int height) => new(new Vector3(0.70f, 0.74f, 0.78f) * (1 - height / (float)Top));
            s.Quad(Surface.Rock, Rock(a, level), Rock(a, level + 1), Rock(b, level + 1), Rock(b, level), Stone(level), Stone(level + 1));
        }
    }

    // A point of the wall: it leans back, and bulges.
    private Vector3 Rock(Vector2 foot, int level)
    {
        const float Away = 0.5f;
        var back = -new Vector2(Open(foot.X + Away, foot.Y) - Open(foot.X - Away, foot.Y),
            Open(foot.X, foot.Y + Away) - Open(foot.X, foot.Y - Away));
        back = back.LengthSquared() > 1e-6f ? Vector2.Normalize(back) : default;
        var at = foot + back * (level == 0 ? 0 : 0.25f * level + 1.9f * (Noise.At(foot.X / 2.3f + level * 7, foot.Y / 2.3f, 605) - 0.35f));
        return new(at.X, level * 2.4f, at.Y);
    }
}
