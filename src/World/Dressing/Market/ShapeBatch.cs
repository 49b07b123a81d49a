namespace VQ.World;

/// <summary>Builds boxes, rods and balls into one mesh. Their light is painted into their colours as they are added.</summary>
internal sealed class ShapeBatch : MeshBuilder
{
    /// <summary>Towards the light.</summary>
    private static readonly Vector3 key = new(-0.4466625f, 0.7444375f, -0.4962917f);

    /// <summary>Left and right, for what is built twice.</summary>
    public static ReadOnlySpan<int> BothSides => [-1, 1];

    /// <param name="normal">Used without being normalized.</param>
    public void Vertex(Vector3 position, Vector3 normal, Color color) =>
        Add(position, color.Shaded(Math.Max(0, Vector3.Dot(normal, key)) * 0.29f + 0.71f).WithAlpha(1));

    public void Box(Vector3 center, Vector3 half, Color color)
    {
        foreach (var (n, u, v) in CubeFaces)
        {
            foreach (var corner in (ReadOnlySpan<Vector3>)[n - u - v, n + u - v, n + u + v, n - u + v])
                Vertex(center + corner * half, n, color);
            CloseQuad();
        }
    }

    /// <param name="roll">Rotation about the z axis in degrees, from +x to +y.</param>
    public void TiltedBoard(Vector3 center, Vector3 half, float roll, Color color)
    {
        var first = VertexCount;
        Box(center, half, color);
        Transform(first, Matrix4x4.CreateRotationZ(float.DegreesToRadians(roll), center));
    }

    /// <summary>A closed tube with a radius for each end.</summary>
    public void Rod(Vector3 a, Vector3 b, float radiusA, float radiusB, Color color, int sides = 8)
    {
        var along = (b - a).Unit();
        var across = Vector3.Cross(along, Math.Abs(along.Y) > 0.9f ? Vector3.UnitZ : Vector3.UnitY).Unit();
        var first = VertexCount;
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
            var normal = across * cos + Vector3.Cross(along, across) * sin;
            Vertex(a + normal * radiusA, normal, color);
            Vertex(b + normal * radiusB, normal, color);
            var own = first + 2 * i;
            var next = first + 2 * ((i + 1) % sides);
            Face(own, next, own + 1);
            Face(next, next + 1, own + 1);
            if (i == 0 || i == sides - 1) continue;
            Face(first, next, own);
            Face(first + 1, own + 1, next + 1);
        }
    }

    public void Ball(Vector3 center, Vector3 radii, Color color, int sides = 16, int rings = 9)
    {
        for (var ring = 0; ring <= rings; ring++)
        {
            var (width, height) = MathF.SinCos(ring * MathF.PI / rings);
            var above = VertexCount - sides;
            for (var j = 0; j < sides; j++)
            {
                var (sin, cos) = MathF.SinCos(j * MathF.Tau / sides);
                var outward = new Vector3(width * cos, height, width * sin);
                Vertex(center + radii * outward, outward, color);
                if (ring == 0) continue;
                var next = (j + 1) % sides;
                Face(above + j, above + next, above + j + sides);
                Face(above + next, above + next + sides, above + j + sides);
            }
        }
    }

    /// <summary>A cord that hangs between two points.</summary>
    /// <param name="sag">Metres by which its middle hangs below the straight line.</param>
    /// <param name="atJoint">Called where two of its pieces meet.</param>
    public void Cord(Vector3 a, Vector3 b, float sag, int pieces, float radius, Color color, int sides, Action<Vector3> atJoint)
    {
        var from = a;
        for (var i = 1; i <= pieces; i++)
        {
            var t = (float)i / pieces;
            var to = Vector3.Lerp(a, b, t) - new Vector3(0, 4 * sag * t * (1 - t), 0);
            Rod(from, to, radius, radius, color, sides);
            if (i < pieces) atJoint(to);
            from = to;
        }
    }
}
