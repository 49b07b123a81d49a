/*
 * Describes a tiger as a Beast: measures and pace, a function for the body, one for the head, a
 * painter, and a collar. Most shapes are given for the left side or the middle only. The painter
 * lays brush-like stripes over white fur by place, so the stripes depend on the coordinates used
 * in sculpting. Bell works on the finished body clay, since it needs its surface.
 */
using System.Numerics;
using static VQ.SampleContent.Beast;

namespace VQ.SampleContent;

/// <summary>The lord of the valley: snow and ink, a ruff like a cloud, eyes of jade.</summary>
internal static class Tiger
{
    /// <summary>
    /// WalkFrames is left at 0, so Walk works out the round from the legs.
    /// </summary>
    public static Beast Make() =>
        new(new(0.86f, 0.8f, 0.86f, 0.13f) { Neck = new(0.1f, 0.22f), Tail = (-0.03f, 0.9f) }, new(0.64f, 1.75f) { RunFrames = 20 },
            (c, f) =>
            {
                c.On(Joints.Chest, Fur, 0.09f).Ball(new(0, 0.66f, -0.34f), 0.165f, 0.2f, 0.24f)
                    .Ball(new(0, 0.78f, -0.36f), 0.1f, 0.1f, 0.16f);
                c.On(Joints.Waist, Fur, 0.09f).Ball(new(0, 0.65f, 0), 0.145f, 0.16f, 0.32f);
                c.On(QuadrupedSkeleton.Rump, Fur, 0.09f).Ball(new(0, 0.66f, 0.34f), 0.15f, 0.175f, 0.2f);
                c.On(Joints.Neck, Fur, 0.08f).Limb(new(0, 0.76f, -0.4f), new(0, 0.92f, -0.58f), 0.15f, 0.13f);
                f.SculptLegs(c, 0.056f, 1.35f);
                // Measures from the root of the tail. The limbs break at 0.28 and 0.56, close to
                // the rig's tail joints at 0.285 and 0.57, so the tail bends where its bones do.
                Vector3 T(float up, float back) => f.TailAt + new Vector3(0, up, back);
                c.On(Joints.Tail1, Tail, 0.03f).Limb(T(0, -0.04f), T(-0.06f, 0.28f), 0.036f, 0.03f);
                c.On(Joints.Tail2, Tail, 0.02f).Limb(T(-0.06f, 0.28f), T(-0.06f, 0.56f), 0.03f, 0.03f);
                c.On(QuadrupedSkeleton.Tail3, Tail, 0.02f).Limb(T(-0.06f, 0.56f), T(0.02f, 0.84f), 0.032f, 0.05f)
                    .Limb(T(0.02f, 0.84f), T(0.08f, 1), 0.05f, 0.005f);
                // Tufts like clouds at shoulders and heels.
                (string, Vector3, Vector3)[] tufts =
                [
                    (Joints.ArmL, new(0.15f, 0.72f, -0.36f), new(0.21f, 0.86f, -0.16f)),
                    (Joints.ArmL, new(0.16f, 0.62f, -0.34f), new(0.23f, 0.68f, -0.1f)),
                    (Joints.ElbowL, new(0.14f, 0.4f, -0.36f), new(0.16f, 0.46f, -0.2f)),
                    (Joints.FootL, new(0.14f, 0.24f, 0.5f), new(0.16f, 0.34f, 0.66f)),
                    (Joints.LegL, new(0.13f, 0.6f, 0.46f), new(0.17f, 0.7f, 0.66f)),
                ];
                // Flattened sideways to 0.6, so that the tufts lie along the body.
                foreach (var (joint, at, to) in tufts)
                    c.On(joint, Mane, 0.03f).Limb(at, to, 0.055f, 0.006f, new(0.6f, 1, 1));
            },
            (c, f) =>
            {
                var h = f.HeadAt;
                // Overlaps the neck already on the body, so that no gap opens between the two
                // pieces.
                c.On(Joints.Neck, Fur, 0.06f).Limb(h + new Vector3(0, -0.1f, 0.12f), h + new Vector3(0, 0, 0.02f), 0.13f, 0.12f);
                c.On(Joints.Head, Fur, 0.04f).Ball(h + new Vector3(0, 0.03f, -0.05f), 0.125f, 0.115f, 0.125f)
                    .Ball(h + new Vector3(0.032f, -0.03f, -0.165f), 0.05f, 0.042f, 0.05f)
                    .Limb(h + new Vector3(0, 0.04f, -0.13f), h + new Vector3(0, 0.002f, -0.195f), 0.042f, 0.034f);
                // Hangs on Jaw and not on Head, so that it drops when a movement opens the mouth;
                // the fangs below stay with the head.
                c.On(QuadrupedSkeleton.Jaw, Fur, 0.015f)
                    .Limb(h + new Vector3(0, -0.065f, -0.09f), h + new Vector3(0, -0.08f, -0.178f), 0.052f, 0.03f);
                c.On(Joints.Head, Nose, 0.003f).Ball(h + new Vector3(0, 0.004f, -0.226f), 0.024f, 0.015f, 0.012f);
                c.On(Joints.Head, Horn, 0.001f)
                    .Limb(h + new Vector3(0.03f, -0.06f, -0.195f), h + new Vector3(0.031f, -0.115f, -0.195f), 0.009f, 0.001f);
                c.On(Joints.Head, Eye, 0.001f).Ball(h + new Vector3(0.062f, 0.045f, -0.148f), 0.017f);
                c.On(Joints.Head, Fur, 0.015f).Ball(h + new Vector3(0.09f, 0.14f, -0.02f), 0.04f, 0.045f, 0.02f);
                for (var i = 0; i < 6; i++)
                {
                    // Angles run from 0.35 to 2.85, from beside the crown to under the chin. They
                    // stay below pi, so the sine is positive and the tufts keep to one side. The
                    // last two lie low and follow the neck.
                    var (sin, cos) = MathF.SinCos(0.35f + i * 0.5f);
                    c.On(i < 4 ? Joints.Head : Joints.Neck, Mane, 0.035f).Limb(h + new Vector3(0.1f * sin, 0.11f * cos, 0.02f),
                        h + new Vector3(0.225f * sin + 0.01f, 0.2f * cos - 0.03f, 0.1f), 0.06f, 0.006f, new(1, 1, 0.7f));
                }
            },
            (in SurfacePoint s) =>
            {
                // Worked out first because both the mane and the stripes are mixed into it.
                var white = Hair(s, new(0xFFEDEEF4), new(0xFFC9CEDD), new(0xFFB9C0D2), 0.2f);
                if (s.Part == Eye) return Look(s, Palette.Jade.Lighter(0.35f));
                if (s.Part == Nose) return ColorMath.Of(new(0xFF8E5A62));
                if (s.Part == Horn) return ColorMath.Of(Ivory);
                if (s.Part == Mane)
                    return ColorMath.Mix(white, ColorMath.Of(Palette.Jade.Lighter(0.3f)),
                        0.55f * Wash.SmoothStep(0.16f, 0.24f, Math.Abs(s.Place.X)));
                // Strokes of a brush: from the back down, broken, never the same on two places.
                var head = s.Place.Z < -0.6f;
                // Stripes run across the trunk about 9 cm apart, and across the legs about 7 cm
                // apart. The comparison counts on the leg parts being numbered from ForeLegs
                // upwards.
                var along = head ? s.Place.Y * 13 + Math.Abs(s.Place.X) * 9 : s.Part >= ForeLegs ? s.Place.Y * 15 : s.Place.Z * 11;
                var bend = Noise.Layers(s.Place.Y * 7, s.Place.Z * 5, 31, 2) * 2.2f;
                // The distance to the nearest whole number, from 0 in the middle of a stroke to
                // 0.5 between two: 3.8 gives 0.2.
                var stripe = Math.Abs((along + bend) - MathF.Round(along + bend));
                // With noise of 0.5 a stroke is 0.155 wide above height 0.62 and 0.065 below.
                // Where this falls to zero or less there is no ink, which breaks the strokes.
                var wide = 0.17f * Noise.At(s.Place.Y * 9, s.Place.Z * 9 + 40, 32) + (s.Place.Y > 0.62f ? 0.07f : -0.02f);
                // Zero on the muzzle and chin, which stay white.
                var plain = head && s.Place.Y < 0.95f && s.Place.Z < -0.78f ? 0 : 1;
                // The limits are given in falling order: full ink up to wide - 0.07, none from
                // wide on.
                return ColorMath.Mix(white, new Vector3(0.11f, 0.12f, 0.2f) * (0.5f + 0.5f * s.Shade),
                    plain * Wash.SmoothStep(wide, wide - 0.07f, stripe));
            })
        { Reach = 0.34f, Paws = true, Triangles = 4600, Collar = Bell };

    /// <summary>A red cord with a bell of gold.</summary>
    private static void Bell(Sculpture figure, Clay body)
    {
        figure.Add(new Band(0.055f, 0.022f, Ring(new(0, 0.78f, -0.45f), 0.17f, 0.19f, 38)).On(body), Prop.Dyed(Palette.Cinnabar));
        // Finds the body's surface at the front of the chest and goes 3.5 cm further out. The ball
        // has a radius of 4.8 cm, so it stays slightly sunk in the fur.
        var front = SurfaceNets.Draw(body, new(0, 0.64f, -0.6f), 0.1f) + new Vector3(0, 0, -0.035f);
        // The translation makes the bell's centre the origin for the ball and the tassel, and
        // Chest carries them both.
        new Prop(figure, JointWeights.Of(body.Rig.Find(Joints.Chest)), Matrix4x4.CreateTranslation(front))
            .Clay(0.008f, 160, Prop.Steel(Palette.Gold), c => c.Ball(default, 0.048f))
            .Tuft(new(0, -0.03f, 0), new(0, -0.2f, 0.01f), 0.03f, Palette.Cinnabar);
    }
}
