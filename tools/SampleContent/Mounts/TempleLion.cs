/*
 * Builds the temple lion, which has its own proportions and shares only the quadruped skeleton,
 * the tack and the locks with other mounts. Make passes Body and Head to the Beast to shape the
 * clay, Coat to paint it, and Dress to add what stands off the body: mane, leg tufts, tail, claws,
 * saddle rest and trappings. The mane is made twice over, as round curls of clay in Head and as
 * two rings of locks in Dress that start behind them. One static Tack serves all these steps.
 */
using System.Numerics;
using SkiaSharp;
using static VQ.SampleContent.Beast;

namespace VQ.SampleContent;

/// <summary>The lion of temple gates come alive: golden, with a mane of red curls and a tail like a flame.</summary>
internal static class TempleLion
{
    private static readonly Tack tack = new(1.08f, -0.02f, 1.52f, new(0xFF2F7060));
    private static readonly SKColor rust = new(0xFFA8362A), flame = new(0xFFF08A3C);

    public static Beast Make()
    {
        // Dress needs this skeleton too, but Collar hands over only figure and body, so the lambda
        // captures it.
        var skeleton = new QuadrupedSkeleton(1.15f, 1.1f, 1, 0.18f) { Neck = new(0.14f, 0.3f), Tail = (-0.12f, 0.55f) };
        return new(skeleton, new(2, 4) { RunFrames = 18 }, Body, Head, Coat)
        {
            Triangles = 7600,
            TextureSide = 1024,
            Collar = (figure, body) => Dress(figure, body, skeleton),
        };
    }

    private static void Body(Clay c, QuadrupedSkeleton f)
    {
        // Trunk and neck stand at fixed coordinates, while head, legs and tail follow the
        // skeleton; change its measures and these together.
        c.On(Joints.Chest, Fur, 0.1f).Ball(new(0, 0.83f, -0.44f), 0.26f, 0.28f, 0.29f);
        c.On(Joints.Waist, Fur, 0.1f).Ball(new(0, 0.84f, 0), 0.225f, 0.215f, 0.4f);
        c.On(QuadrupedSkeleton.Rump, Fur, 0.1f).Ball(new(0, 0.86f, 0.42f), 0.22f, 0.21f, 0.24f);
        c.On(Joints.Neck, Mane, 0.06f).Limb(new(0, 1.02f, -0.54f), new(0, 1.2f, -0.68f), 0.2f, 0.21f);
        f.SculptLegs(c, 0.095f, 1.4f);
        c.On(Joints.Tail1, Tail, 0.03f).Limb(f.TailAt - new Vector3(0, 0.02f, 0.04f), f.TailAt + new Vector3(0, 0.02f, 0.18f), 0.06f,
            0.05f);
        tack.Sculpt(c);
    }

    private static void Dress(Sculpture figure, Clay body, QuadrupedSkeleton f)
    {
        var hair = new Locks(figure, body, Locks.Strands(rust, flame));
        // A changed copy: hair keeps its own Flat for the tufts on the legs.
        var mane = hair with { Flat = 0.9f };
        for (var ring = 0; ring < 2; ring++)
            for (var i = 0; i < 7; i++)
            {
                // Angles count from straight up and reach 0.2 + 0.42 * 6 + 0.1 = 2.82, short of
                // pi, so every sine is positive and all roots lie on the side of positive X. The
                // second ring is turned by 0.1, which puts its locks off the line of the first.
                var (sin, cos) = MathF.SinCos(0.2f + 0.42f * i + 0.1f * ring);
                var outward = new Vector3(sin, cos, 0);
                // Each lock leaves the head outward, dips back in and flares again, which makes
                // the curl. The second ring sits 0.06 lower and 0.09 further back.
                mane.Add(f.HeadAt + outward * 0.19f + new Vector3(0, -0.06f * ring, 0.07f + 0.09f * ring), 0.08f,
                    outward * 0.16f, outward * 0.06f + new Vector3(0, -0.06f, 0.14f), outward * 0.14f + new Vector3(0, -0.04f, 0.22f));
            }
        foreach (var root in (Vector3[])[new(0.21f, 0.55f, -0.4f), new(0.2f, 0.3f, 0.62f)])
            for (var i = 0; i < 3; i++)
                hair.Add(root - new Vector3(0, 0.05f * i, 0), 0.045f, new(0.01f, -0.04f, 0.14f),
                    new(0.03f, 0.14f - 0.07f * i, 0.21f - 0.03f * i));
        // As i grows the locks point higher and reach less far back, from 0.45 down to 0.13 at the
        // last point; only odd ones lean sideways.
        for (var i = 0; i < 5; i++)
            mane.OnTail(f).Add(f.TailAt + new Vector3(0, 0.01f, 0.13f), 0.085f, new(0.06f * (i % 2), -0.08f + 0.06f * i, 0.3f - 0.04f * i),
                new(0.16f * (i % 2), 0.14f + 0.06f * i, 0.24f - 0.08f * i), new(0.17f * (i % 2), 0.2f + 0.1f * i, 0.45f - 0.08f * i));
        var claws = new Locks(figure, body, Locks.Strands(Ivory, Ivory)) { Horny = true };
        // Three claws for a fore and a hind paw, spread by 0.055 around the leg's distance from
        // the middle. They bend from 0.05 down to 0.005, just above the ground at 0.
        foreach (var toes in (float[])[-0.62f, 0.4f])
            for (var i = -1; i <= 1; i++)
                claws.Add(new(f.Wide + 0.055f * i, 0.05f, toes), 0.022f, new(0, 0, -0.05f), new(0, -0.045f, -0.07f));

        tack.AddRest(figure, body.Rig);
        new Harness(figure, body, tack.Cloth).Trappings(tack);
    }

    private static void Head(Clay c, QuadrupedSkeleton f)
    {
        var h = f.HeadAt;
        c.On(Joints.Head, Fur, 0.04f).Ball(h + new Vector3(0, 0.03f, -0.06f), 0.19f, 0.175f, 0.18f)
            .Ball(h + new Vector3(0.055f, -0.05f, -0.24f), 0.08f, 0.06f, 0.075f)
            .Limb(h + new Vector3(0, 0.06f, -0.19f), h + new Vector3(0, 0.01f, -0.28f), 0.06f, 0.05f);
        // The jaw is clay on its own joint, so it can open without pulling the muzzle along.
        c.On(QuadrupedSkeleton.Jaw, Fur, 0.015f)
            .Limb(h + new Vector3(0, -0.12f, -0.12f), h + new Vector3(0, -0.15f, -0.25f), 0.085f, 0.05f);
        c.On(Joints.Head, Nose, 0.004f).Ball(h + new Vector3(0, 0.008f, -0.325f), 0.042f, 0.026f, 0.022f);
        c.On(Joints.Head, Horn, 0.001f)
            .Limb(h + new Vector3(0.06f, -0.09f, -0.28f), h + new Vector3(0.06f, -0.165f, -0.285f), 0.016f, 0.004f);
        c.On(Joints.Head, Eye, 0.002f).Ball(h + new Vector3(0.09f, 0.07f, -0.205f), 0.03f);
        c.On(Joints.Head, Mane, 0.008f).Limb(h + new Vector3(0.05f, 0.11f, -0.21f), h + new Vector3(0.15f, 0.16f, -0.14f), 0.028f, 0.02f);
        for (var i = 0; i < 7; i++)
        {
            // The curls run from 0.22 to 2.92, again short of pi. Their middles are about 0.09
            // apart and each is 0.132 across, so they merge into a closed wreath.
            var (sin, cos) = MathF.SinCos(0.22f + i * 0.45f);
            c.On(Joints.Head, Mane, 0.012f).Ball(h + new Vector3(0.2f * sin, 0.2f * cos, -0.04f), 0.066f);
        }
    }

    /// <summary>
    /// The tack answers for its iron and for the cloth on Fur and returns null elsewhere; only then
    /// does the part decide. Parts not named here, such as Tail, get the golden hair.
    /// </summary>
    private static Vector3 Coat(in SurfacePoint s) => tack.Paint(s) ?? s.Part switch
    {
        Eye => Look(s, Palette.Jade.Darker(0.3f)),
        Nose => ColorMath.Of(new(0xFF5A2A28)),
        Horn => ColorMath.Of(Ivory),
        Mane => Hair(s, new(0xFFB8452E), new(0xFF8A2E26), Palette.Cinnabar, 0),
        _ => Hair(s, new(0xFFE6AC48), new(0xFFF8E6B8), new(0xFFF8E6B8), 0.25f),
    };
}
