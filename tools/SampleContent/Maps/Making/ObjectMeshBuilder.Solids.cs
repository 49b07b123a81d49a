using System.Numerics;

namespace VQ.SampleContent;

// Boxes, posts and rails, out of which most things are made.
internal sealed partial class ObjectMeshBuilder
{
    /// <summary>A box. One that stands on the ground has no bottom.</summary>
    /// <param name="low">Colour at the bottom.</param>
    public void Box(Surface surface, Vector3 from, Vector3 to, Tint low, Tint high)
    {
        Vector3 Corner(float x, float y, float z) => new(x < 0 ? from.X : to.X, y < 0 ? from.Y : to.Y, z < 0 ? from.Z : to.Z);
        Quad(surface, Corner(-1, -1, -1), Corner(-1, 1, -1), Corner(1, 1, -1), Corner(1, -1, -1), low, high);
        Quad(surface, Corner(1, -1, -1), Corner(1, 1, -1), Corner(1, 1, 1), Corner(1, -1, 1), low, high);
        Quad(surface, Corner(1, -1, 1), Corner(1, 1, 1), Corner(-1, 1, 1), Corner(-1, -1, 1), low, high);
        Quad(surface, Corner(-1, -1, 1), Corner(-1, 1, 1), Corner(-1, 1, -1), Corner(-1, -1, -1), low, high);
        Quad(surface, Corner(-1, 1, -1), Corner(-1, 1, 1), Corner(1, 1, 1), Corner(1, 1, -1), high);
        if (from.Y > 0) Underside(surface, from, to, low);
    }

    public void Box(Surface surface, Vector3 from, Vector3 to, Tint tone) => Box(surface, from, to, tone, tone);

    /// <summary>The underside of something that hangs overhead.</summary>
    public void Underside(Surface surface, Vector3 from, Vector3 to, Tint tone) =>
        Quad(surface, new(from.X, from.Y, to.Z), new(from.X, from.Y, from.Z), new(to.X, from.Y, from.Z), new(to.X, from.Y, to.Z), tone);

    /// <summary>A round thing that stands upright: rings of a height and a radius, from below.</summary>
    public void Turned(Surface surface, int sides, ReadOnlySpan<(float Height, float Radius, Tint Tint)> rings)
    {
        var first = vertices.Count;
        for (var j = 0; j < rings.Length; j++)
        {
            var (below, above) = (rings[Math.Max(0, j - 1)], rings[Math.Min(rings.Length - 1, j + 1)]);
            Vector2 slope = new(above.Height - below.Height, below.Radius - above.Radius);
            for (var i = 0; i <= sides; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                Vector3 normal = new(cos * slope.X, slope.Y, sin * slope.X);
                Add(new(cos * rings[j].Radius, rings[j].Height, sin * rings[j].Radius), normal == default ? Vector3.UnitY : normal,
                    new((float)i / sides, rings[j].Height), rings[j].Tint);
            }
        }
        Join(surface, first, sides, rings.Length - 1);
    }

    /// <summary>A bar with a flat top that follows a line, its points from end to end.</summary>
    public void Rail(Surface surface, ReadOnlySpan<Vector3> line, float width, float height, Tint tone, Tint top)
    {
        for (var i = 0; i + 1 < line.Length; i++)
        {
            Vector3 a = line[i], b = line[i + 1];
            Vector3 sideA = Side(line, i) * (width / 2), sideB = Side(line, i + 1) * (width / 2), up = new(0, height, 0);
            Quad(surface, a - sideA + up, b - sideB + up, b + sideB + up, a + sideA + up, top);
            Quad(surface, a + sideA, b + sideB, b - sideB, a - sideA, tone);
            Quad(surface, b - sideB, b - sideB + up, a - sideA + up, a - sideA, tone, top);
            Quad(surface, a + sideA, a + sideA + up, b + sideB + up, b + sideB, tone, top);
            if (i == 0) Quad(surface, a - sideA, a - sideA + up, a + sideA + up, a + sideA, tone, top);
            if (i + 2 == line.Length) Quad(surface, b + sideB, b + sideB + up, b - sideB + up, b - sideB, tone, top);
        }
    }

    /// <summary>A round limb along a line: a trunk, a branch, a rope. Its ends are open; a last point of radius 0 closes one.</summary>
    public void Limb(Surface surface, ReadOnlySpan<(Vector3 At, float Radius)> line, int sides, Tint from, Tint to)
    {
        var first = vertices.Count;
        for (var i = 0; i < line.Length; i++)
        {
            var along = Vector3.Normalize(line[Math.Min(i + 1, line.Length - 1)].At - line[Math.Max(i - 1, 0)].At);
            var right = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitX));
            var ahead = Vector3.Cross(right, along);
            for (var k = 0; k <= sides; k++)
            {
                var (sin, cos) = MathF.SinCos(k * MathF.Tau / sides);
                var outside = right * cos + ahead * sin;
                Add(line[i].At + outside * line[i].Radius, outside, new((float)k / sides, i), Tint.Mix(from, to, i / (line.Length - 1f)));
            }
        }
        Join(surface, first, sides, line.Length - 1);
    }

    /// <summary>Cut-out leaves on an upright card. They are lit as the crown is that they belong to.</summary>
    /// <param name="foot">The middle of its lower edge.</param>
    /// <param name="turn">Degrees.</param>
    /// <param name="lean">How far its top leans over, as a share of its height.</param>
    public void Leaves(Leaf leaf, Vector3 foot, float width, float height, float turn, float lean, Tint low, Tint high)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
        Vector3 right = new(cos * width / 2, 0, -sin * width / 2);
        Vector3 up = new(sin * lean * height, height * MathF.Sqrt(MathF.Max(0, 1 - lean * lean)), cos * lean * height);
        var first = vertices.Count;
        var part = leaf.Part();
        Add(foot - right, Vector3.UnitY, part.Low, low);
        Add(foot - right + up, Vector3.UnitY, new(part.Low.X, part.High.Y), high);
        Add(foot + right + up, Vector3.UnitY, part.High, high);
        Add(foot + right, Vector3.UnitY, new(part.High.X, part.Low.Y), low);
        Triangle(Surface.Leaves, first, first + 1, first + 2);
        Triangle(Surface.Leaves, first, first + 2, first + 3);
    }

    // To the right of the line, level with the ground.
    private static Vector3 Side(ReadOnlySpan<Vector3> line, int at)
    {
        var along = line[Math.Min(at + 1, line.Length - 1)] - line[Math.Max(at - 1, 0)];
        return Vector3.Normalize(Vector3.Cross(Vector3.UnitY,
            along with { Y = 0 } is { } flat && flat.LengthSquared() > 1e-8f ? flat : Vector3.UnitZ));
    }
}
