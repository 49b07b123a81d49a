/*
 * Builds the fox as a Beast: a red one with a single tail, or a pale, stouter one with shorter
 * legs and a fan of tails. Make first turns the tail count into colours, proportions and a drop in
 * height, which the modelling lambdas and the painter then capture. Tails go through Plume, which
 * lays three limbs along a path function. A count other than 1 takes the pale form, and the fan is
 * laid out for an odd number.
 */
using System.Numerics;
using SkiaSharp;
using static VQ.SampleContent.Beast;

namespace VQ.SampleContent;

/// <summary>Red, or white with nine tails.</summary>
internal static class Fox
{
    /// <param name="tails">One, or nine.</param>
    public static Beast Make(int tails = 1)
    {
        var (red, white, sock) = tails == 1
            ? (new SKColor(0xFFB0603A), new SKColor(0xFFF0E4D2), new SKColor(0xFF2E2226))
            : (new SKColor(0xFFE9E4E4), new(0xFFFFFFFF), new(0xFFF4F0EE));
        var (stout, snout, ears) = tails == 1 ? (1, 1, 1) : (1.2f, 0.72f, 1.4f);
        // Taken off the frame and the torso heights, and added back to Y in the painter, so colour
        // borders keep their place on the body: the ear-tip border that starts at height 0.62 on
        // the red fox starts at 0.52 on the lower one.
        var low = tails == 1 ? 0 : 0.1f;    // how much shorter its legs are
        return new(new(0.44f - low, 0.44f - low, 0.42f, 0.065f) { Neck = new(0.12f, 0.13f), Tail = (-0.02f, 0.56f) },
            new(1.4f, 3.6f) { RunFrames = 13 },
            (c, f) =>
            {
                c.On(Joints.Chest, Fur, 0.05f).Ball(new(0, 0.36f - low, -0.17f), 0.075f * stout, 0.1f * stout, 0.12f)
                    .Ball(new(0, 0.36f - low, -0.26f), 0.055f * stout, 0.09f * stout, 0.05f * stout);
                c.On(Joints.Waist, Fur, 0.05f).Ball(new(0, 0.365f - low, -0.02f), 0.066f * stout, 0.078f * stout, 0.14f);
                c.On(QuadrupedSkeleton.Rump, Fur, 0.05f).Ball(new(0, 0.37f - low, 0.17f), 0.07f * stout, 0.085f * stout, 0.1f);
                c.On(Joints.Neck, Fur, 0.05f).Limb(new(0, 0.4f - low, -0.22f), new(0, 0.52f - low, -0.32f), 0.066f * stout, 0.056f * stout);
                if (tails == 1)
                {
                    f.SculptLegs(c, 0.025f, 1.3f);
                    Plume(c, t => f.TailAt + new Vector3(0, -0.05f * t, 0.56f * t), 0.066f);
                    return;
                }
                f.SculptLegs(c, 0.031f, 1.45f);
                // For nine tails i runs from 0 to 4 and gives angles from -1.44 to 0: four tails
                // to one side, and the fifth upright in the middle.
                for (var i = 0; i <= tails / 2; i++)     // the other half is their mirror image
                {
                    // A fan that stands up behind it; the ends bend over.
                    var (aside, up) = MathF.SinCos((i - (tails - 1) / 2f) * 0.36f);
                    // The climb slows towards the tip while the distance back grows with t
                    // squared, which bends the end over. From TailAt, the middle tail ends 0.465
                    // up and 0.41 back; the outermost ends 0.59 aside and only 0.06 up.
                    Vector3 Way(float t) =>
                        f.TailAt + new Vector3(0.6f * aside * t, 0.62f * up * t * (1 - 0.25f * t), 0.1f * t + 0.34f * t * t - 0.03f);
                    Plume(c, Way, 0.05f);
                }
            },
            (c, f) =>
            {
                var h = f.HeadAt;
                c.On(Joints.Neck, Fur, 0.04f).Limb(h + new Vector3(0, -0.08f, 0.07f), h + new Vector3(0, -0.02f, 0.01f), 0.05f, 0.045f);
                c.On(Joints.Head, Fur, 0.03f).Ball(h + new Vector3(0, 0.015f, -0.03f), 0.062f, 0.054f, 0.062f)
                    .Ball(h + new Vector3(0.04f, -0.008f, -0.035f), 0.036f, 0.026f, 0.034f);
                c.On(Joints.Head, Fur, 0.02f)
                    .Limb(h + new Vector3(0, -0.004f, -0.08f), h + new Vector3(0, -0.022f, -0.08f - 0.078f * snout), 0.03f, 0.014f);
                c.On(QuadrupedSkeleton.Jaw, Fur, 0.008f)
                    .Limb(h + new Vector3(0, -0.03f, -0.06f), h + new Vector3(0, -0.042f, -0.06f - 0.078f * snout), 0.018f, 0.009f);
                // Uses the same 0.078 * snout as the muzzle, so the nose stays 0.014 in front of
                // the muzzle's end point for both foxes.
                c.On(Joints.Head, Nose, 0.002f).Ball(h + new Vector3(0, -0.014f, -0.094f - 0.078f * snout), 0.01f);
                c.On(Joints.Head, Eye, 0.001f).Ball(h + new Vector3(0.036f, 0.016f, -0.08f), 0.0095f);
                c.On(Joints.Head, Mane, 0.006f)
                    .Limb(h + new Vector3(0.034f, 0.05f, -0.012f), h + new Vector3(0.052f * ears, 0.05f + 0.085f * ears, 0),
                        0.03f * ears, 0.004f, new(1, 1, 0.4f));
            },
            (in SurfacePoint s) => s.Part switch
            {
                Nose => new Vector3(0.09f, 0.08f, 0.1f),
                Eye => Look(s, tails == 1 ? new(0xFF4A2A10) : Palette.Cinnabar),
                Mane => ColorMath.Mix(Hair(s, red, red, red, 0), ColorMath.Lit(ColorMath.Of(sock), s.Shade),
                    Wash.SmoothStep(0.62f, 0.66f, s.Place.Y + low)),
                Tail => ColorMath.Mix(Hair(Open(s), red, red.Darker(0.2f), sock, 0),
                    ColorMath.Lit(ColorMath.Of(tails == 1 ? white : Palette.Cinnabar.Lighter(0.3f)), Open(s).Shade),
                    Wash.SmoothStep(tails == 1 ? 0.38f : 0.5f, tails == 1 ? 0.46f : 0.6f,
                        Vector3.Distance(s.Place, new(0, 0.42f - low, 0.26f)) + 0.05f * Noise.At(s.Place.X * 60, s.Place.Y * 60, 2))),
                >= ForeLegs => Hair(s, red, red, sock, 0.24f),
                // White from the chin down the breast, and on the cheeks.
                _ => ColorMath.Mix(Hair(s, red, red.Lighter(0.12f), sock, 0.24f), ColorMath.Lit(ColorMath.Of(white), s.Shade),
                    Wash.SmoothStep(0.03f, -0.01f, s.Place.Z + 0.2f) * Wash.SmoothStep(0.006f, -0.012f,
                    s.Place.Y + low
                    - (s.Place.Z < -0.36f ? 0.545f - 0.35f * Math.Abs(s.Place.X) : 0.35f + 0.5f * (-0.22f - s.Place.Z)))),
            })
        { Reach = 0.2f, Triangles = tails == 1 ? 2600 : 6000 };
    }

    /// <summary>Limits the shade, because neighbouring tails would darken each other.</summary>
    private static SurfacePoint Open(in SurfacePoint s) => s with { Shade = Math.Max(s.Shade, 0.65f) };

    /// <summary>A tail that is thin where it begins, and thickest shortly before its tip.</summary>
    /// <param name="way">The tail's path; takes a value from 0 (root) to 1 (tip).</param>
    private static void Plume(Clay c, Func<float, Vector3> way, float thick)
    {
        // The second and third limbs start with the point and radius the one before ended with, so
        // the tail has no step where its joints change. For a thickness of 0.066 the radii are
        // 0.024, 0.053, 0.066 and 0.008. The path must give the same point for the same value,
        // since 0.34 and 0.66 are asked for twice.
        c.On(Joints.Tail1, Tail, 0.02f).Limb(way(0), way(0.34f), 0.024f, thick * 0.8f);
        c.On(Joints.Tail2, Tail, 0.02f).Limb(way(0.34f), way(0.66f), thick * 0.8f, thick);
        c.On(QuadrupedSkeleton.Tail3, Tail, 0.02f).Limb(way(0.66f), way(1), thick, 0.008f);
    }
}
