using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A limb of two bones, solved by inverse kinematics from its root to its end: a leg, or an arm.</summary>
/// <param name="Bends">Direction of the middle joint: 1 forward like a knee, -1 backward like an elbow.</param>
/// <param name="Ball">The part of the foot that leaves the ground last, from its joint.</param>
/// <param name="Heel">The part that comes down first.</param>
internal sealed record TwoBoneLimb(string Root, string Middle, string End, int Bends, Vector3 Ball, Vector3 Heel)
{
    /// <summary>Turns of both bones in the figure's space so that the limb ends at a place.</summary>
    /// <param name="a">The upper bone at rest, as a vector.</param>
    /// <param name="b">The lower bone at rest, as a vector.</param>
    /// <param name="forward">Direction in which the middle joint points.</param>
    public (Quaternion Upper, Quaternion Lower) Reach(Vector3 a, Vector3 b, Vector3 way, Vector3 forward)
    {
        var la = a.Length();
        var lb = b.Length();
        // Never quite straight: a leg that snaps to its full length looks like a stick.
        var far = Math.Clamp(way.Length(), Math.Abs(la - lb) + 0.01f, (la + lb) * 0.998f);
        way = Vector3.Normalize(way);
        var side = Vector3.Normalize(Vector3.Cross(way, forward * Bends));
        var ahead = Vector3.Cross(side, way);
        var along = (la * la - lb * lb + far * far) / (2 * far);
        var knee = way * along + ahead * MathF.Sqrt(Math.Max(la * la - along * along, 0));
        var atRest = Vector3.UnitX * Bends;
        return (Turn(a, atRest, knee, side), Turn(b, atRest, way * far - knee, side));
    }

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion Between(Vector3 a, Vector3 b)
    {
        (a, b) = (Vector3.Normalize(a), Vector3.Normalize(b));
        var dot = Vector3.Dot(a, b);
        return dot < -0.9999f ? new(0, 0, 1, 0) : Quaternion.Normalize(new(Vector3.Cross(a, b), 1 + dot));
    }

    private static Quaternion Turn(Vector3 from, Vector3 fromSide, Vector3 to, Vector3 toSide)
    {
        var turn = Matrix4x4.Transpose(Frame(from, fromSide)) * Frame(to, toSide);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(turn));
    }

    private static Matrix4x4 Frame(Vector3 along, Vector3 side)
    {
        var y = Vector3.Normalize(along);
        var x = Vector3.Normalize(side - y * Vector3.Dot(side, y));
        var z = Vector3.Cross(x, y);
        return new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1);
    }
}
