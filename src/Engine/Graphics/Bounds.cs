using System.Numerics;

namespace VQ.Engine;

/// <summary>A box along the axes, by its centre and half its size.</summary>
public readonly record struct Bounds(Vector3 Center, Vector3 Extents)
{
    public Vector3 Min => Center - Extents;

    public Vector3 Max => Center + Extents;

    public Vector3 Size => Extents * 2;

    public static Bounds FromCorners(Vector3 min, Vector3 max) => new((min + max) / 2, (max - min) / 2);

    /// <summary>The box around points; empty at the origin without any.</summary>
    public static Bounds Around(ReadOnlySpan<Vector3> points)
    {
        if (points.IsEmpty) return default;
        var (min, max) = (points[0], points[0]);
        foreach (var point in points)
        {
            min = Vector3.Min(min, point);
            max = Vector3.Max(max, point);
        }
        return FromCorners(min, max);
    }

    public Bounds Union(in Bounds other) => FromCorners(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>The box around this one after it was moved, turned or scaled.</summary>
    public Bounds Transform(in Matrix4x4 m)
    {
        var x = Vector3.Abs(new Vector3(m.M11, m.M12, m.M13)) * Extents.X;
        var y = Vector3.Abs(new Vector3(m.M21, m.M22, m.M23)) * Extents.Y;
        var z = Vector3.Abs(new Vector3(m.M31, m.M32, m.M33)) * Extents.Z;
        return new Bounds(Vector3.Transform(Center, m), x + y + z);
    }
}
