using System.Numerics;

namespace VQ.Engine;

/// <summary>What a camera can see, as six planes that are tested four at a time.</summary>
public readonly struct Frustum
{
    // Left, right, bottom, top; then near, far and these two again.
    private readonly Vector4 x1, y1, z1, w1, x2, y2, z2, w2;

    public Frustum(in Matrix4x4 viewProjection)
    {
        var m = Matrix4x4.Transpose(viewProjection);
        var x = new Vector4(m.M11, m.M12, m.M13, m.M14);
        var y = new Vector4(m.M21, m.M22, m.M23, m.M24);
        var z = new Vector4(m.M31, m.M32, m.M33, m.M34);
        var w = new Vector4(m.M41, m.M42, m.M43, m.M44);
        Spread(w + x, w - x, w + y, w - y, out x1, out y1, out z1, out w1);
        Spread(w + z, w - z, w + z, w - z, out x2, out y2, out z2, out w2);
    }

    public bool Sees(in Bounds bounds) => Sees(bounds.Center, bounds.Extents);

    public bool Sees(Vector3 center, Vector3 extents)
    {
        // The corner that lies farthest inside must not lie outside of any plane.
        var first = x1 * center.X + y1 * center.Y + z1 * center.Z + w1
            + Vector4.Abs(x1) * extents.X + Vector4.Abs(y1) * extents.Y + Vector4.Abs(z1) * extents.Z;
        if (Vector4.LessThanAny(first, Vector4.Zero)) return false;
        var second = x2 * center.X + y2 * center.Y + z2 * center.Z + w2
            + Vector4.Abs(x2) * extents.X + Vector4.Abs(y2) * extents.Y + Vector4.Abs(z2) * extents.Z;
        return !Vector4.LessThanAny(second, Vector4.Zero);
    }

    private static void Spread(Vector4 a, Vector4 b, Vector4 c, Vector4 d, out Vector4 x, out Vector4 y, out Vector4 z, out Vector4 w)
    {
        x = new Vector4(a.X, b.X, c.X, d.X);
        y = new Vector4(a.Y, b.Y, c.Y, d.Y);
        z = new Vector4(a.Z, b.Z, c.Z, d.Z);
        w = new Vector4(a.W, b.W, c.W, d.W);
    }
}
