using System.Numerics;
using System.Runtime.CompilerServices;

namespace VQ.SampleContent;

/// <summary>
/// An implicit surface (signed distance field) made of simple shapes that blend into each other. Each shape belongs to a joint, and
/// the skin between two shapes follows both joints. All positions are those of the rest pose, but the figure is built in a pose
/// that keeps its limbs apart, so that an arm doesn't blend into the hip. What is given for the left side (x > 0) is mirrored to
/// the right.
/// </summary>
internal sealed class Clay
{
    private const float Touch = 0.0005f;    // metres: how far apart points are whose distances tell a slope

    private sealed record Piece(
        DistanceShape Shape, Matrix4x4 Back, Vector3 Middle, bool Mirrored, int Joint, int Part, float Melt, bool Carves);

    private readonly Rig rig;
    private readonly Matrix4x4[] pose;
    private readonly List<Piece> pieces = [];
    private (int Joint, int Part, float Melt) now;

    /// <param name="pose">Rotations of joints while the figure is built.</param>
    public Clay(Rig rig, IReadOnlyDictionary<string, Quaternion>? pose = null)
    {
        this.rig = rig;
        this.pose = rig.Pose(pose ?? new Dictionary<string, Quaternion>());
    }

    public Rig Rig => rig;

    /// <summary>Over how many metres the skin passes from one joint to the next.</summary>
    public float Softness { get; init; } = 0.06f;

    /// <summary>Whether shapes are mirrored from the left side to the right.</summary>
    public bool Symmetric { get; init; } = true;

    /// <summary>Sets the joint for the shapes that are added next.</summary>
    /// <param name="part">Number of the part; each part can be painted differently.</param>
    /// <param name="melt">Width of the blend with neighbouring shapes, in metres.</param>
    public Clay On(string joint, int part = 0, float melt = 0.03f)
    {
        now = (rig.Find(joint), part, melt);
        return this;
    }

    public Clay Ball(Vector3 at, float radius) => Ball(at, radius, radius, radius);

    /// <summary>Adds an ellipsoid, given by half its size along each axis.</summary>
    public Clay Ball(Vector3 at, float x, float y, float z, Quaternion? turn = null) =>
        Put(DistanceShape.Ball(at, new(x, y, z), turn ?? Quaternion.Identity));

    public Clay Limb(Vector3 a, Vector3 b, float atA, float atB, Vector3? flat = null) =>
        Put(DistanceShape.Limb(a, b, atA, atB, flat ?? Vector3.One));

    /// <param name="round">Radius of its edges.</param>
    public Clay Box(Vector3 at, float x, float y, float z, float round, Quaternion? turn = null) =>
        Put(DistanceShape.Box(at, new(x, y, z), round, turn ?? Quaternion.Identity));

    /// <summary>Subtracts an ellipsoid.</summary>
    public Clay Carve(Vector3 at, float x, float y, float z, Quaternion? turn = null) =>
        Put(DistanceShape.Ball(at, new(x, y, z), turn ?? Quaternion.Identity), carves: true);

    public (Vector3 Min, Vector3 Max) Reach()
    {
        var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var piece in pieces)
        {
            if (piece.Carves) continue;
            // Where shapes blend, they swell a little.
            var reach = new Vector3(piece.Shape.Reach + piece.Melt / 2);
            (min, max) = (Vector3.Min(min, piece.Middle - reach), Vector3.Max(max, piece.Middle + reach));
        }
        return (min, max);
    }

    /// <summary>How far a point is from the surface while sculpted; negative inside.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Distance(Vector3 p)
    {
        var nearest = float.MaxValue;
        foreach (var piece in pieces)
        {
            var atLeast = Vector3.Distance(p, piece.Middle) - piece.Shape.Reach;
            if (piece.Carves)
            {
                if (atLeast > piece.Melt - nearest) continue;
                nearest = -Join(-nearest, Of(piece, p), piece.Melt);
            }
            else if (atLeast <= nearest + piece.Melt)
                nearest = nearest == float.MaxValue ? Of(piece, p) : Join(nearest, Of(piece, p), piece.Melt);
        }
        return nearest;
    }

    public Vector3 Slope(Vector3 p)
    {
        Vector3 a = new(1, -1, -1), b = new(-1, -1, 1), c = new(-1, 1, -1), d = Vector3.One;
        var sum = a * Distance(p + a * Touch) + b * Distance(p + b * Touch) + c * Distance(p + c * Touch) + d * Distance(p + d * Touch);
        return sum.LengthSquared() > 1e-16f ? Vector3.Normalize(sum) : Vector3.UnitY;
    }

    /// <summary>The skin at a point, and the part that it belongs to.</summary>
    public (JointWeights Skin, int Part) SkinAt(Vector3 p)
    {
        Span<float> distances = stackalloc float[pieces.Count];
        var nearest = -1;
        for (var i = 0; i < pieces.Count; i++)
        {
            distances[i] = pieces[i].Carves ? float.MaxValue : Of(pieces[i], p);
            if (nearest < 0 || distances[i] < distances[nearest]) nearest = i;
        }
        Span<float> shares = stackalloc float[rig.Joints.Count];
        for (var i = 0; i < pieces.Count; i++)
        {
            var share = 1 - (distances[i] - distances[nearest]) / Softness;
            if (share > 0) shares[pieces[i].Joint] = Math.Max(shares[pieces[i].Joint], share * share);
        }
        return (JointWeights.Largest(shares), pieces[nearest].Part);
    }

    /// <summary>The part that is nearest to a point of the figure at rest.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public int PartAt(Vector3 atRest)
    {
        var nearest = float.MaxValue;
        var part = 0;
        foreach (var piece in pieces)
        {
            var p = piece.Mirrored ? atRest with { X = -atRest.X } : atRest;
            if (piece.Carves || Vector3.Distance(p, piece.Shape.Middle) - piece.Shape.Reach > nearest) continue;
            var far = piece.Shape.Distance(p);
            if (far < nearest)
            {
                nearest = far;
                part = piece.Part;
            }
        }
        return part;
    }

    /// <summary>How far the surface is from a point inside.</summary>
    public float Edge(Vector3 from, Vector3 way)
    {
        float far = 0;
        for (var i = 0; i < 40; i++) far -= Distance(from + way * far) * 0.8f;
        return far;
    }

    /// <summary>Brings a sculpted point and the way that it faces to where they are at rest.</summary>
    public (Vector3 Place, Vector3 Normal) ToRest(Vector3 place, Vector3 normal, JointWeights weights)
    {
        var moved = pose[weights.A] * weights.Wa + pose[weights.B] * weights.Wb
            + pose[weights.C] * weights.Wc + pose[weights.D] * weights.Wd;
        if (!Matrix4x4.Invert(moved, out var back))
            throw new InvalidOperationException("the pose in which the figure is sculpted folds its skin");
        return (Vector3.Transform(place, back), Vector3.Normalize(Vector3.TransformNormal(normal, back)));
    }

    private Clay Put(DistanceShape shape, bool carves = false)
    {
        var (joint, part, melt) = now;
        Add(joint, mirrored: false);
        if (Symmetric && (rig.Mirror(joint) != joint || shape.Middle.X != 0)) Add(rig.Mirror(joint), mirrored: true);
        return this;

        void Add(int joint, bool mirrored)
        {
            if (!Matrix4x4.Invert(pose[joint], out var back))
                throw new InvalidOperationException($"the joint \"{rig.Joints[joint].Name}\" can't be posed");
            var middle = mirrored ? shape.Middle with { X = -shape.Middle.X } : shape.Middle;
            pieces.Add(new(shape, back, Vector3.Transform(middle, pose[joint]), mirrored, joint, part, melt, carves));
        }
    }

    private static float Of(Piece piece, Vector3 p)
    {
        p = Vector3.Transform(p, piece.Back);
        return piece.Shape.Distance(piece.Mirrored ? p with { X = -p.X } : p);
    }

    private static float Join(float a, float b, float melt)
    {
        var near = Math.Max(melt - Math.Abs(a - b), 0);
        return Math.Min(a, b) - (melt > 0 ? near * near / (4 * melt) : 0);
    }
}
