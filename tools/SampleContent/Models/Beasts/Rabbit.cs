/*
 * Describes a rabbit as a Beast: skeleton measures and pace, one function that sculpts the body,
 * one that sculpts the head, and a painter that colours by part.
 */
using System.Numerics;
using static VQ.SampleContent.Beast;

namespace VQ.SampleContent;

/// <summary>White, and always on the way.</summary>
internal static class Rabbit
{
    /// <summary>
    /// Because it hops, WalkFrames has to be given: Hop does not replace a 0.
    /// </summary>
    public static Beast Make() => new(new(0.2f, 0.24f, 0.17f, 0.045f) { Neck = new(0.05f, 0.06f), Tail = (-0.04f, 0.06f) }, new(1.2f, 3.2f)
    { Hops = true, WalkFrames = 14, RunFrames = 12 },
        (c, f) =>
        {
            // The trunk is placed in fixed coordinates and does not follow the skeleton's
            // measures, whereas legs, tail and head do.
            c.On(Joints.Chest, Fur, 0.05f).Ball(new(0, 0.135f, -0.07f), 0.062f, 0.072f, 0.07f);
            c.On(Joints.Waist, Fur, 0.05f).Ball(new(0, 0.15f, 0.01f), 0.072f, 0.08f, 0.09f);
            c.On(QuadrupedSkeleton.Rump, Fur, 0.04f).Ball(new(0, 0.145f, 0.085f), 0.084f, 0.09f, 0.08f);
            f.SculptLegs(c, 0.016f, 1.4f);
            c.On(Joints.Tail1, Tail, 0.01f).Ball(f.TailAt + new Vector3(0, -0.02f, 0.04f), 0.034f);
        },
        (c, f) =>
        {
            // From the measures above this is (0, 0.25, -0.145); the whole head moves with it.
            var h = f.HeadAt;
            c.On(Joints.Neck, Fur, 0.03f).Limb(h + new Vector3(0, -0.07f, 0.05f), h + new Vector3(0, -0.02f, 0.01f), 0.05f, 0.036f);
            c.On(Joints.Head, Fur, 0.025f).Ball(h + new Vector3(0, 0.01f, -0.02f), 0.05f, 0.05f, 0.058f)
                .Ball(h + new Vector3(0, -0.008f, -0.062f), 0.03f, 0.026f, 0.028f)
                .Ball(h + new Vector3(0.026f, -0.006f, -0.04f), 0.026f, 0.024f, 0.028f);
            c.On(Joints.Head, Eye, 0.001f).Ball(h + new Vector3(0.04f, 0.018f, -0.046f), 0.011f);
            c.On(Joints.Head, Nose, 0.001f).Ball(h + new Vector3(0, -0.002f, -0.09f), 0.006f);
            // Each ear is two limbs that meet at the same point and radius, 0.022, flattened to
            // half their depth. The painter makes its front pink and leaves the rest to Hair.
            c.On(Joints.Head, Mane, 0.008f)
                .Limb(h + new Vector3(0.02f, 0.05f, 0), h + new Vector3(0.032f, 0.12f, 0.02f), 0.014f, 0.022f, new(1, 1, 0.5f))
                .Limb(h + new Vector3(0.032f, 0.12f, 0.02f), h + new Vector3(0.034f, 0.19f, 0.045f), 0.022f, 0.006f, new(1, 1, 0.5f));
        },
        (in SurfacePoint s) => s.Part switch
        {
            Eye => Look(s, new(0xFF7E2430)),
            Nose => ColorMath.Of(new(0xFFD08C8C)),
            Mane when s.Normal.Z < -0.5f => ColorMath.Lit(ColorMath.Of(new(0xFFE2B4AE)), s.Shade),
            _ => Hair(s, new(0xFFF2F0EA), new(0xFFD6DCCB), new(0xFFE6E2D6), 0.04f),
        })
    { Reach = 0.1f, Triangles = 2000 };
}
