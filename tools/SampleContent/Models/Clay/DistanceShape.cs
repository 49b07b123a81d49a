using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A simple body: how far points are from its surface, negative inside.</summary>
/// <param name="Middle">Centre of a bounding sphere, so that distant shapes can be skipped.</param>
internal sealed record DistanceShape(Vector3 Middle, float Reach, Func<Vector3, float> Distance)
{
    /// <summary>An ellipsoid, given by half its size along each axis.</summary>
    public static DistanceShape Ball(Vector3 at, Vector3 radii, Quaternion turn)
    {
        var back = Quaternion.Conjugate(turn);
        return new(at, Max(radii), p =>
        {
            var q = Vector3.Transform(p - at, back) / radii;
            var far = q.Length();
            return far < 1e-4f ? -Min(radii) : far * (far - 1) / (q / radii).Length();
        });
    }

    /// <summary>A rounded cone between two points.</summary>
    /// <param name="flat">Scale of the cross-section along each axis; 1 is round.</param>
    public static DistanceShape Limb(Vector3 a, Vector3 b, float atA, float atB, Vector3 flat)
    {
        var along = (b - a) / flat;
        var length2 = along.LengthSquared();
        var thinner = atA - atB;
        var slope2 = length2 - thinner * thinner;
        var share = 1 / length2;
        var scale = Min(flat);
        return new((a + b) / 2, (b - a).Length() / 2 + Math.Max(atA, atB) * Max(flat), p =>
        {
            var q = (p - a) / flat;
            var y = Vector3.Dot(q, along);
            var z = y - length2;
            var x2 = (q * length2 - along * y).LengthSquared();
            var y2 = y * y * length2;
            var z2 = z * z * length2;
            var k = MathF.Sign(thinner) * thinner * thinner * x2;
            var d = MathF.Sign(z) * slope2 * z2 > k ? MathF.Sqrt(x2 + z2) * share - atB
                : MathF.Sign(y) * slope2 * y2 < k ? MathF.Sqrt(x2 + y2) * share - atA
                : (MathF.Sqrt(x2 * slope2 * share) + y * thinner) * share - atA;
            return d * scale;
        });
    }

    /// <summary>A box, by half its size, with round edges.</summary>
    public static DistanceShape Box(Vector3 at, Vector3 half, float round, Quaternion turn)
    {
        var back = Quaternion.Conjugate(turn);
        return new(at, half.Length(), p =>
        {
            var q = Vector3.Abs(Vector3.Transform(p - at, back)) - half + new Vector3(round);
            return Vector3.Max(q, Vector3.Zero).Length() + Math.Min(Max(q), 0) - round;
        });
    }

    private static float Max(Vector3 v) => Math.Max(v.X, Math.Max(v.Y, v.Z));

    private static float Min(Vector3 v) => Math.Min(v.X, Math.Min(v.Y, v.Z));
}
