/*
 * Gives horse-like mounts their skeleton, body, head, leg flames and paints. A mount calls Build
 * first and passes the skeleton to Body and Head, which add clay joint by joint. Neck and Crest
 * turn a share between 0 and 1 into a point on the arched neck, so that clay and mane follow the
 * same curve. Coat asks the tack for a colour first, then treats eyes, nostrils and hooves, and
 * leaves the rest to the skin it was given, such as Scales.
 */
using System.Numerics;
using SkiaSharp;
using static VQ.SampleContent.Beast;

namespace VQ.SampleContent;

/// <summary>What the horse, the qilin and the fire dragon share: a horse's body, and a coat of hair or of scales.</summary>
internal static class Steed
{
    public const float Back = 1.25f, Seat = -0.1f; // metres

    public static readonly Pace Pace = new(2, 4) { RunFrames = 19 };

    /// <summary>
    /// Only neck and tail vary. Body places trunk and shoulders at fixed coordinates in metres, so
    /// other numbers here would move the joints away from the flesh.
    /// </summary>
    public static QuadrupedSkeleton Build(float neck, float tail) =>
        new(1.35f, 1.32f, 1, 0.155f) { Neck = new(0.42f, neck), Tail = (-0.15f, tail) };

    /// <param name="legs">Thickness of the legs.</param>
    public static void Body(Clay c, QuadrupedSkeleton f, Tack tack, float legs, float paw)
    {
        c.On(Joints.Chest, Fur, 0.1f).Ball(new(0, 0.99f, -0.43f), 0.21f, 0.27f, 0.28f).Ball(new(0.09f, 0.93f, -0.6f), 0.11f, 0.14f, 0.1f);
        c.On(Joints.Waist, Fur, 0.1f).Ball(new(0, 0.97f, -0.04f), 0.235f, 0.25f, 0.42f);
        c.On(QuadrupedSkeleton.Rump, Fur, 0.08f)
            .Ball(new(0, 1.05f, 0.42f), 0.2f, 0.2f, 0.27f).Ball(new(0.12f, 1, 0.47f), 0.14f, 0.22f, 0.21f);
        c.On(Joints.ArmL, ForeLegs, 0.04f).Limb(new(0.15f, 1.06f, -0.45f), new(0.16f, 0.78f, -0.5f), 0.1f, legs * 1.55f);
        // Two limbs that meet at share 0.5 follow the arch, which a single straight one would cut
        // off. The sine in Neck is 0 at both ends and 1 in the middle, so the ends stay put and
        // the middle shifts by (0, 0.05, 0.06).
        c.On(Joints.Neck, Fur, 0.07f).Limb(Neck(f, 0), Neck(f, 0.5f), 0.21f, 0.155f, new(0.78f, 1, 1))
            .Limb(Neck(f, 0.5f), Neck(f, 1), 0.155f, 0.115f, new(0.78f, 1, 1));
        f.SculptLegs(c, legs, paw);
        tack.Sculpt(c);
    }

    /// <summary>The middle of its arched neck, from the withers (0) to the poll (1).</summary>
    public static Vector3 Neck(QuadrupedSkeleton f, float share) =>
        Vector3.Lerp(new(0, 1.13f, -0.52f), f.HeadAt + new Vector3(0, -0.05f, 0.08f), share)
        + new Vector3(0, 0.05f, 0.06f) * MathF.Sin(share * MathF.PI);

    /// <summary>The ridge of the neck, where a mane grows.</summary>
    public static Vector3 Crest(QuadrupedSkeleton f, float share) =>
        Neck(f, share) + new Vector3(0, 0.62f, 0.7f) * float.Lerp(0.19f, 0.1f, share);

    /// <param name="muzzle">Position relative to the head's joint.</param>
    /// <param name="broad">Width of the head; 1 is a horse's.</param>
    public static void Head(Clay c, QuadrupedSkeleton f, Vector3 muzzle, float broad)
    {
        var h = f.HeadAt;
        // From here on muzzle is a position in the model, no longer an offset from the head's
        // joint.
        muzzle += h;
        // Starts at share 0.85, inside the neck that Body made, and ends at the head's joint, so
        // no gap opens behind the skull.
        c.On(Joints.Neck, Fur, 0.05f).Limb(Neck(f, 0.85f), h, 0.115f, 0.1f, new(0.8f, 1, 1));
        c.On(Joints.Head, Fur, 0.045f).Ball(h + new Vector3(0, -0.02f, -0.06f), 0.095f * broad, 0.115f, 0.13f)
            .Ball(h + new Vector3(0.045f * broad, -0.09f, -0.07f), 0.05f, 0.08f, 0.085f)
            .Limb(h + new Vector3(0, -0.01f, -0.1f), muzzle, 0.082f, 0.054f, new(broad, 1, 1)).Ball(muzzle, 0.062f * broad, 0.06f, 0.068f);
        c.On(Joints.Head, Nose, 0.003f).Ball(muzzle + new Vector3(0.036f * broad, 0.018f, -0.04f), 0.012f, 0.016f, 0.018f);
        c.On(Joints.Head, Eye, 0.002f).Ball(EyeAt(f, broad), 0.017f, 0.02f, 0.027f);
        // The first limb is a ridge over the eye, placed from EyeAt so that it follows the head's
        // width; the second is the ear, which ignores broad.
        c.On(Joints.Head, Fur, 0.012f)
            .Limb(EyeAt(f, broad) + new Vector3(-0.014f, 0.012f, -0.035f), EyeAt(f, broad) + new Vector3(-0.004f, 0.036f, 0.03f), 0.016f,
                0.018f)
            .Limb(h + new Vector3(0.06f, 0.06f, 0.01f), h + new Vector3(0.095f, 0.2f, 0.01f), 0.038f, 0.008f, new(1, 1, 0.6f));
    }

    public static Vector3 EyeAt(QuadrupedSkeleton f, float broad) => f.HeadAt + new Vector3(0.086f * broad, 0.006f, -0.125f);

    /// <summary>Flames that stream back from elbows and heels.</summary>
    public static void LegFlames(Locks flames)
    {
        // Each root carries three flames, 0.04 lower each time; their tips rise by 0.17, 0.1 and
        // 0.03, so the lower ones lie flatter.
        foreach (var root in (Vector3[])[new(0.18f, 0.64f, -0.42f), new(0.165f, 0.2f, -0.48f), new(0.17f, 0.34f, 0.6f)])
            for (var i = 0; i < 3; i++)
                flames.Add(root - new Vector3(0, 0.04f * i, 0), 0.04f, new(0.01f, -0.03f, 0.13f),
                    new(0.03f, 0.17f - 0.07f * i, 0.22f - 0.03f * i));
    }

    /// <param name="skin">All that is not eye, nostril, hoof or saddle.</param>
    public static Paint Coat(Tack tack, SKColor iris, SKColor hooves, Paint skin) => (in SurfacePoint s) => tack.Paint(s) ?? s.Part switch
    {
        Eye => Look(s, iris),
        Nose => ColorMath.Of(Dark.Lighter(0.12f)),
        ForePaws or HindPaws when s.Place.Y < 0.085f => ColorMath.Lit(ColorMath.Of(hooves), s.Shade),
        _ => skin(s),
    };

    /// <summary>Round scales that overlap toward the tail, and broad plates on throat and belly.</summary>
    public static Paint Scales(SKColor back, SKColor flank, SKColor rim, SKColor belly) => (in SurfacePoint s) =>
    {
        const float InMetre = 13, Radius = 0.66f;
        // Lays the skin out in units of one scale, 13 to the metre. Both axes are skewed by 0.35,
        // so the rows run aslant, and Math.Abs makes both flanks alike.
        var at = new Vector2(s.Place.Z - 0.35f * s.Place.Y, s.Place.Y + Math.Abs(s.Place.X) + 0.35f * s.Place.Z) * InMetre;
        // Starting at Radius makes the loop below run at least once.
        var fromMiddle = Radius;
        // Rows stand half a unit apart, and each is shifted by half a scale against the last. The
        // search goes from front to back and stops at the first disc that covers the point, which
        // is why front scales overlap those behind. For at = (3.1, 0.5) it starts at row 5: 3.1 -
        // 2.5 = 0.6 along and 0 across, so 0.6 wins, though row 6 has a nearer middle at 0.51.
        // Three rows are enough, as Radius leaves no holes; a much smaller one would, and the loop
        // might not end.
        for (var row = MathF.Floor(2 * at.X) - 1; fromMiddle >= Radius; row++)
            fromMiddle = new Vector2(at.X - row / 2, MathF.IEEERemainder(at.Y + row / 2, 1)).Length();
        // Back colour where the surface faces up, flank colour elsewhere. The factor darkens the
        // middle of a scale to 0.62 and rises to about 1.15 at its edge.
        var color = ColorMath.Mix(ColorMath.Of(flank), ColorMath.Of(back), Wash.SmoothStep(0.1f, 0.9f, s.Normal.Y))
            * (0.62f + 0.8f * fromMiddle);
        color = ColorMath.Mix(color, ColorMath.Of(rim), 0.7f * Wash.SmoothStep(0.55f, 0.63f, fromMiddle));
        // In front of Z = -0.55, surfaces that face forward count partly as belly, which carries
        // the plates up the throat.
        var throat = s.Part == Fur && s.Place.Z < -0.55f ? -0.6f * s.Normal.Z : 0;
        var plates = ColorMath.Of(belly) * (0.78f + 0.22f * Math.Abs(MathF.Sin((s.Place.Y - s.Place.Z) * 34)));
        // Plates show on Fur alone, where the surface faces well down, or forward at the throat;
        // other parts keep their scales.
        return ColorMath.Lit(ColorMath.Mix(color, plates, s.Part == Fur ? Wash.SmoothStep(0.55f, 0.65f, throat - s.Normal.Y) : 0), s.Shade);
    };
}
