/*
 * Builds the fire dragon as a Beast. Make sets up skeleton and coat and hands over Body, Head and
 * Dress as callbacks: the first two shape clay on the joints, Dress grows flames, horns, teeth and
 * claws on that body and harnesses it. Both stages place things by the same muzzle and tail
 * offsets, so a change to these moves the clay and what grows on it together.
 */
using System.Numerics;
using SkiaSharp;
using static VQ.SampleContent.Beast;

namespace VQ.SampleContent;

/// <summary>The fire dragon: a long neck and a longer tail, open jaws, claws, and wings of flame.</summary>
internal static class FireDragon
{
    private const float Broad = 1.4f;

    // The client seats a rider on the highest point of this back, so the saddle has no rest and the wings stand aside.
    private static readonly Tack tack = new(Steed.Back, Steed.Seat, 0, new(0xFF283254));
    private static readonly Vector3 muzzle = new(0, -0.03f, -0.4f);
    /// <summary>
    /// Offsets from the skeleton's TailAt. The three pieces measure about 0.49 + 0.38 + 0.37, which
    /// matches the tail length of 1.25 in Make.
    /// </summary>
    private static readonly Vector3[] tailWay = [new(0, -0.06f, -0.1f), new(0, -0.24f, 0.36f), new(0, -0.26f, 0.74f),
        new(0, -0.04f, 1.04f)];
    private static readonly SKColor ember = new(0xFFE8501C), spark = new(0xFFFFE47A);

    public static Beast Make()
    {
        var skeleton = Steed.Build(neck: 0.62f, tail: 1.25f);
        var scales = Steed.Scales(new(0xFF6E1A1E), new(0xFFC4382A), new(0xFFF08A34), new(0xFFF2C068));
        return new(skeleton, Steed.Pace, Body, Head, Steed.Coat(tack, spark, new(0xFF7E2420), scales))
        {
            Triangles = 7200,
            TextureSide = 1024,
            Collar = (figure, body) => Dress(figure, body, skeleton),
        };
    }

    private static void Body(Clay c, QuadrupedSkeleton f)
    {
        Steed.Body(c, f, tack, legs: 0.088f, paw: 1.45f);
        string[] joints = [Joints.Tail1, Joints.Tail2, QuadrupedSkeleton.Tail3];
        // Each limb ends as thick as the next begins: 0.17 to 0.124, to 0.078, to 0.032. A fourth
        // would need another point in tailWay and would taper below zero.
        for (var i = 0; i < joints.Length; i++)
            c.On(joints[i], Fur, 0.04f).Limb(f.TailAt + tailWay[i], f.TailAt + tailWay[i + 1], 0.17f - 0.046f * i, 0.124f - 0.046f * i);
    }

    private static void Head(Clay c, QuadrupedSkeleton f)
    {
        Steed.Head(c, f, muzzle, Broad);
        c.On(Joints.Head, Fur, 0.015f).Ball(f.HeadAt + muzzle + new Vector3(0.04f, 0.045f, 0), 0.035f);
        c.On(QuadrupedSkeleton.Jaw, Fur, 0.01f)
            .Limb(f.HeadAt + new Vector3(0, -0.12f, -0.08f), f.HeadAt + new Vector3(0, -0.21f, -0.37f), 0.062f, 0.034f, new(Broad, 1, 1));
    }

    private static void Dress(Sculpture figure, Clay body, QuadrupedSkeleton f)
    {
        var flames = new Locks(figure, body, Locks.Strands(ember, spark));
        var snout = f.HeadAt + muzzle;
        Qilin.Antlers(figure, body, f.HeadAt, back: 0.38f);
        Qilin.Ruff(flames, f, Broad, size: 1.3f);
        Steed.LegFlames(flames);
        Wings(flames with { Flat = 0.25f });
        TailFlames(flames, f);
        (flames with { Horny = true })
            .Add(snout + new Vector3(0.06f, 0.02f, -0.01f), 0.013f, new(0.25f, 0.12f, -0.08f), new(0.1f, -0.28f, 0.2f),
                new(0.32f, -0.2f, 0.36f));

        var ivory = new Locks(figure, body, Locks.Strands(Ivory, SKColors.White)) { Horny = true };
        for (var i = 0; i < 3; i++)
            ivory.Add(snout + new Vector3(0.06f, -0.03f, 0.07f * i - 0.02f), 0.016f, new Vector3(0, i == 0 ? -0.1f : -0.06f, 0.005f));
        // Three claws a foot, doubled by Add. Steps count from the root, so the tips end at 0.06 -
        // 0.055 = 0.005, just above the ground.
        foreach (var toes in (float[])[-0.6f, 0.43f])
            for (var i = -1; i <= 1; i++)
                ivory.Add(new(f.Wide + 0.055f * i, 0.06f, toes), 0.028f, new(0.02f * i, 0.02f, -0.1f), new(0.03f * i, -0.055f, -0.14f));

        new Harness(figure, body, tack.Cloth).Bridle(f.HeadAt, f.HeadAt + new Vector3(0.1f, -0.08f, -0.2f), tack.Hands).Trappings(tack);
    }

    private static void Wings(Locks flames)
    {
        for (var i = 0; i < 7; i++)
        {
            // The angle falls from 1.15 to 0.13 radians: the first flame rises steeply, the
            // seventh trails back almost level, at 0.7 of the size.
            var (sin, cos) = MathF.SinCos(1.15f - 0.17f * i);
            var tip = new Vector3(0.62f - 0.03f * i, sin * 0.95f, cos * 0.95f) * (1 - 0.05f * i);
            flames.Add(new(0.19f, 1.17f, 0.26f + 0.025f * i), 0.095f, tip * new Vector3(0.5f, 0.65f, 0.15f),
                tip * new Vector3(0.8f, 0.6f, 0.8f), tip);
        }
    }

    private static void TailFlames(Locks flames, QuadrupedSkeleton f)
    {
        for (var i = 0; i < 6; i++)
        {
            // Two flames a piece, at 0.25 and 0.75 of it. The lift shrinks with the tail, which
            // keeps the roots inside: for i = 3 it is 0.07 where the limb is about 0.09 thick.
            var root = Vector3.Lerp(tailWay[i / 2], tailWay[i / 2 + 1], 0.25f + 0.5f * (i % 2)) + new Vector3(0, 0.13f - 0.02f * i, 0);
            flames.Add(f.TailAt + root, 0.065f, new(0, 0.14f, 0), new(0, 0.2f, 0.16f));
        }
        for (var i = 0; i < 4; i++)
            flames.Add(f.TailAt + tailWay[^1] * 0.96f, 0.065f, new(0, 0.02f + 0.05f * i, 0.2f - 0.04f * i),
                new(0, 0.08f + 0.12f * i, 0.32f - 0.07f * i));
    }
}
