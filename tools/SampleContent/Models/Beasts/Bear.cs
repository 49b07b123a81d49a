/*
 * Describes the bear as data for Beast: bones, pace, two lots of clay and a coat. Beast.Sculpt
 * calls the two clay functions, meshes body and head apart and asks the coat for the colour of
 * each surface point. The head looks towards negative z, which Pale relies on to find breast and
 * muzzle.
 */
using System.Numerics;
using static VQ.SampleContent.Beast;

namespace VQ.SampleContent;

/// <summary>A mountain in fur.</summary>
internal static class Bear
{
    /// <summary>
    /// BeastMaker puts the monster's own speeds into this pace but keeps RunFrames. Paws makes the
    /// second attack a swipe instead of a shorter lunge.
    /// </summary>
    public static Beast Make() =>
        new(new(1.02f, 0.92f, 0.86f, 0.19f) { Neck = new(-0.06f, 0.24f), Tail = (-0.08f, 0.08f) }, new(1, 2.9f) { RunFrames = 17 },
            (c, f) =>
            {
                c.On(Joints.Chest, Fur, 0.14f).Ball(new(0, 0.74f, -0.3f), 0.27f, 0.3f, 0.32f)
                    .Ball(new(0, 0.94f, -0.3f), 0.16f, 0.16f, 0.22f);
                c.On(Joints.Waist, Fur, 0.14f).Ball(new(0, 0.7f, 0), 0.27f, 0.27f, 0.32f);
                c.On(QuadrupedSkeleton.Rump, Fur, 0.14f).Ball(new(0, 0.72f, 0.34f), 0.27f, 0.28f, 0.26f);
                f.SculptLegs(c, 0.085f, 1.2f);
                c.On(Joints.Tail1, Tail, 0.03f).Ball(f.TailAt + new Vector3(0, -0.02f, 0.05f), 0.055f);
            },
            (c, f) =>
            {
                var h = f.HeadAt;
                // The neck belongs to the finer head mesh and starts inside the chest, so that no
                // gap shows between the two.
                c.On(Joints.Neck, Fur, 0.1f).Limb(new(0, 0.84f, -0.44f), h + new Vector3(0, -0.02f, 0.03f), 0.22f, 0.17f);
                c.On(Joints.Head, Fur, 0.05f).Ball(h + new Vector3(0, 0.02f, -0.05f), 0.155f, 0.145f, 0.15f)
                    .Limb(h + new Vector3(0, -0.03f, -0.14f), h + new Vector3(0, -0.05f, -0.25f), 0.085f, 0.058f);
                c.On(QuadrupedSkeleton.Jaw, Fur, 0.02f)
                    .Limb(h + new Vector3(0, -0.09f, -0.1f), h + new Vector3(0, -0.105f, -0.22f), 0.06f, 0.036f);
                c.On(Joints.Head, Nose, 0.004f).Ball(h + new Vector3(0, -0.022f, -0.3f), 0.034f, 0.024f, 0.018f);
                c.On(Joints.Head, Eye, 0.002f).Ball(h + new Vector3(0.068f, 0.022f, -0.182f), 0.014f);
                c.On(Joints.Head, Mane, 0.02f).Ball(h + new Vector3(0.125f, 0.14f, -0.02f), 0.05f, 0.052f, 0.024f);
            },
            (in SurfacePoint s) => s.Part switch
            {
                Nose => new Vector3(0.08f, 0.07f, 0.09f),
                Eye => Look(s, Dark),
                _ => ColorMath.Mix(Hair(s, new(0xFF5A3E2A), new(0xFF3A2A22), Dark, 0.3f),
                    ColorMath.Lit(ColorMath.Of(new(0xFFD9BE92)), s.Shade), Pale(s.Place)),
            })
        { Reach = 0.3f, Paws = true, Triangles = 3000 };

    /// <summary>How much pale fur grows at a place: a moon on the breast, and some on the muzzle.</summary>
    private static float Pale(Vector3 at)
    {
        // Only the slice between -0.66 and -0.5 can carry the moon. Behind it nothing is pale, and
        // in front only what lies beyond -0.83, the muzzle, at 0.4.
        if (at.Z is >= -0.5f or <= -0.66f) return at.Z < -0.83f ? 0.4f : 0;
        // Distance from a circle of radius 0.13 around the height 0.78. The point (0, 0.65) lies
        // right on it and gives 0.
        var fromRing = Math.Abs(new Vector2(at.X, at.Y - 0.78f).Length() - 0.13f);
        // Pale within 2 cm of the circle and gone at 3.5 cm. The second factor wipes out what is
        // above 0.74, so a crescent open at the top remains.
        return Wash.SmoothStep(0.035f, 0.02f, fromRing) * Wash.SmoothStep(0.74f, 0.7f, at.Y);
    }
}
