using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>
/// Long pointed things that grow on a mount: locks of hair, flames, horns and claws. What is not in its middle is doubled.
/// </summary>
internal sealed record Locks(Sculpture Figure, Clay Body, Paint Paint)
{
    private static readonly float[] hair = [0.6f, 1, 0.92f, 0.62f, 0.3f, 0.02f], horn = [1, 0.86f, 0.72f, 0.56f, 0.36f, 0.04f];

    /// <summary>How thick a lock is from side to side, as a share of its breadth.</summary>
    public float Flat { get; init; } = 0.6f;

    /// <summary>Round, and thickest at the root.</summary>
    public bool Horny { get; init; }

    /// <summary>What a place follows; without it, a whole lock follows the skin at its root.</summary>
    public Func<Vector3, JointWeights>? Follows { get; init; }

    /// <summary>From the root's colour to the tip's, in fine strands.</summary>
    public static Paint Strands(SKColor root, SKColor tip) => (in SurfacePoint s) =>
        ColorMath.Mix(ColorMath.Of(root), ColorMath.Of(tip), Wash.SmoothStep(0.15f, 0.9f, s.Share.Y))
        * (0.8f + 0.12f * s.Normal.Y + 0.3f * Noise.At(s.Flat.X * 70, s.Flat.Y * 4, 5));

    /// <summary>The same locks, waving with the tail.</summary>
    public Locks OnTail(QuadrupedSkeleton skeleton) => this with
    {
        Follows = place => JointWeights.Between(Body.Rig, Vector3.Distance(place, skeleton.TailAt) / skeleton.Tail.Length, 0.15f,
            (Joints.Tail1, 0.35f), (Joints.Tail2, 0.7f), (QuadrupedSkeleton.Tail3, 9)),
    };

    /// <param name="way">Control points of its curve, relative to the root; the last one is the tip.</param>
    public Locks Add(Vector3 root, float thick, params Vector3[] way)
    {
        Vector3[] points = [root, .. way.Select(step => root + step)];
        Grow(points, thick);
        if (points.Any(point => point.X != 0)) Grow([.. points.Select(point => point with { X = -point.X })], thick);
        return this;
    }

    private static Vector3 Along(Vector3[] points, float share) =>
        points.Length == 1 ? points[0] : Vector3.Lerp(Along(points[..^1], share), Along(points[1..], share), share);

    private void Grow(Vector3[] points, float thick)
    {
        var profile = Horny ? horn : hair;
        var hoops = profile.Select((width, i) =>
        {
            var share = i / (profile.Length - 1f);
            var up = Vector3.Normalize(Along(points, share - 0.01f) - Along(points, share + 0.01f));
            var across = Vector3.Normalize(Vector3.UnitX - up * up.X);
            var turn = Quaternion.CreateFromRotationMatrix(Matrix4x4.CreateWorld(default, Vector3.Cross(up, across), up));
            return new Hoop(Along(points, share), thick * width * new Vector2(Horny ? 1 : Flat, 1), turn);
        });
        var rooted = Body.SkinAt(points[0]).Skin;
        Figure.Add(new Loft(6, thick < 0.03f ? 5 : 7, [.. hoops]).Of(Follows ?? (_ => rooted)), Paint, 0.6f);
    }
}
