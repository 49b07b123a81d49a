using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>An animal: its bones, its shape and its coat.</summary>
/// <param name="Body">Without the head, which is sculpted more finely.</param>
internal sealed record Beast(
    QuadrupedSkeleton Skeleton, Pace Pace, Action<Clay, QuadrupedSkeleton> Body, Action<Clay, QuadrupedSkeleton> Head, Paint Coat)
{
    public static readonly SKColor Ivory = new(0xFFE9DFC6), Dark = new(0xFF1C1920);

    // Parts to paint.
    public const int Fur = 0, Horn = 1, Eye = 2, Mane = 3, Nose = 4, Tail = 5, Iron = 6, ForeLegs = 7,
        HindLegs = 8, ForePaws = 9, HindPaws = 10;

    public int Triangles { get; init; } = 2800;

    public int TextureSide { get; init; } = 512;
    /// <summary>How far it leaps at an enemy, and by how many degrees it throws its head up then.</summary>
    public float Reach { get; init; } = 0.35f;
    public float Toss { get; init; }
    /// <summary>Strikes with its paws, too.</summary>
    public bool Paws { get; init; }

    /// <summary>What it has around its neck, laid onto its body.</summary>
    public Action<Sculpture, Clay>? Collar { get; init; }

    /// <summary>How long its legs are.</summary>
    public float Legs => Skeleton.Hip * 0.78f;

    public Sculpture Sculpt(string texture, float scale = 1)
    {
        var rig = Skeleton.Rig();
        var figure = new Sculpture(rig, texture, TextureSide, scale);
        var body = new Clay(rig) { Softness = 0.1f };
        Body(body, Skeleton);
        var head = new Clay(rig) { Softness = 0.1f };
        Head(head, Skeleton);
        var length = Skeleton.Length;
        figure.Add(new ClayMesher(length / 40, Triangles / 2, length / 4) { Around = head.Distance }.Of(body), Coat);
        figure.Add(new ClayMesher(length / 75, Triangles / 2, length / 8) { Around = body.Distance }.Of(head), Coat, 1.7f);
        if (Collar == null) return figure;
        var whole = new Clay(rig) { Softness = 0.1f };
        Body(whole, Skeleton);
        Head(whole, Skeleton);
        Collar(figure, whole);
        return figure;
    }

    public MotionBaker Baker(float scale = 1) => new(Skeleton.Rig(), Skeleton.Legs(), [], Skeleton.Hanging, scale);

    /// <summary>A ring for a collar, around a point of the neck.</summary>
    /// <param name="slant">Degrees by which it leans forward.</param>
    public static Vector3[] Ring(Vector3 middle, float wide, float high, float slant)
    {
        const int Points = 12;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(slant));
        return [.. Enumerable.Range(0, Points + 1).Select(i =>
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Points);
            return middle + Vector3.Transform(new Vector3(sin * wide, cos * high, 0), turn);
        })];
    }

    /// <summary>Hair that lies from head to tail, lighter on the belly, darker down the legs.</summary>
    /// <param name="feet">Height at which the legs begin to darken.</param>
    public static Vector3 Hair(in SurfacePoint s, SKColor back, SKColor belly, SKColor paws, float feet)
    {
        var lock_ = Noise.Layers(s.Place.Z * 9, s.Place.Y * 34 + Math.Abs(s.Place.X) * 20, 21, 3) - 0.5f;
        var color = ColorMath.Mix(ColorMath.Of(back), ColorMath.Of(belly), Wash.SmoothStep(0.05f, -0.7f, s.Normal.Y + lock_));
        color = ColorMath.Mix(ColorMath.Of(paws), color, Wash.SmoothStep(0.3f * feet, feet, s.Place.Y + lock_ * 0.3f * feet));
        return ColorMath.Lit(color * (0.92f + 0.4f * lock_), s.Shade);
    }

    /// <summary>An eye that catches the light.</summary>
    public static Vector3 Look(in SurfacePoint s, SKColor iris) =>
        s.Normal.Y > 0.7f && s.Normal.Z < -0.1f
            ? Vector3.One
            : ColorMath.Of(iris) * (0.4f + 0.6f * Wash.SmoothStep(-0.4f, 0.5f, s.Normal.Y));
}
