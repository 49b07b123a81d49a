/*
 * Builds three figures, a stone monkey, a bat and a herb, each from a rig of named joints and a
 * Sculpture that gathers painted meshes. Solid masses are modelled as Clay and meshed by a
 * ClayMesher, while thin wings and leaves are Lofts drawn through a row of hoops. Paint functions
 * then colour the surface by part number, place and normal. Rig and shape share one set of
 * coordinates, with the front at negative Z and the left at positive X, so whoever moves a joint
 * must move the shape around it too.
 */
using System.Numerics;
using SkiaSharp;
using static VQ.SampleContent.Joints;

namespace VQ.SampleContent;

/// <summary>What is neither man nor beast: a monkey of stone, a bat, a herb.</summary>
internal static class Oddities
{
    /// <summary>
    /// Positions belong to the rest pose and are not offsets from the parent: Head stands at 1.22,
    /// just above its parent Neck at 1.16. Pair takes the left joint and supplies the right one as
    /// well.
    /// </summary>
    public static readonly Rig MonkeyRig = new Rig()
        .Add(Hips, null, new(0, 0.66f, 0)).Add(Pelvis, Hips, new(0, 0.66f, 0)).Add(Belly, Pelvis, new(0, 0.76f, 0))
        .Add(Waist, Belly, new(0, 0.88f, 0)).Add(Chest, Waist, new(0, 1.02f, 0))
        .Add(Neck, Chest, new(0, 1.16f, -0.02f)).Add(Head, Neck, new(0, 1.22f, -0.04f))
        .Pair(ArmL, Chest, new(0.22f, 1.12f, 0)).Pair(ElbowL, ArmL, new(0.23f, 0.82f, 0)).Pair(HandL, ElbowL, new(0.23f, 0.52f, 0))
        .Pair(HoldL, HandL, new(0.23f, 0.44f, 0))
        .Pair(LegL, Pelvis, new(0.11f, 0.62f, 0)).Pair(KneeL, LegL, new(0.12f, 0.34f, 0)).Pair(FootL, KneeL, new(0.12f, 0.06f, 0));

    public static Sculpture Monkey(string texture)
    {
        // The number given to On comes back as s.Part in the painter. Arms and Legs have no case
        // there and fall through to plain stone.
        const int Stone = 0, Arms = 1, Legs = 2, Face = 3, Gold = 4, Eye = 5;
        var figure = new Sculpture(MonkeyRig, texture, 512);
        var body = new Clay(MonkeyRig, Body.Spread) { Softness = 0.07f };
        body.On(Pelvis, Stone, 0.07f).Ball(new(0, 0.66f, 0.01f), 0.15f, 0.12f, 0.13f)
            .On(Waist, Stone, 0.07f).Ball(new(0, 0.86f, 0), 0.17f, 0.16f, 0.14f)
            .On(Chest, Stone, 0.06f).Ball(new(0, 1.04f, 0.01f), 0.2f, 0.15f, 0.16f).Ball(new(0, 1.12f, 0.07f), 0.14f, 0.09f, 0.1f)
            .On(ArmL, Arms, 0.05f).Ball(new(0.22f, 1.1f, 0), 0.1f).Limb(new(0.22f, 1.08f, 0), new(0.23f, 0.82f, 0), 0.075f, 0.06f)
            .On(ElbowL, Arms, 0.02f).Limb(new(0.23f, 0.82f, 0), new(0.23f, 0.54f, 0), 0.068f, 0.08f)
            .On(HandL, Arms, 0.02f).Box(new(0.23f, 0.45f, 0), 0.05f, 0.065f, 0.065f, 0.03f)
            .On(LegL, Legs, 0.05f).Limb(new(0.11f, 0.6f, 0), new(0.12f, 0.34f, -0.01f), 0.09f, 0.066f).On(KneeL, Legs, 0.02f)
                .Limb(new(0.12f, 0.34f, -0.01f), new(0.12f, 0.08f, 0.01f), 0.066f, 0.05f)
            .On(FootL, Legs, 0.02f).Limb(new(0.12f, 0.04f, 0.02f), new(0.125f, 0.035f, -0.13f), 0.05f, 0.04f);
        // The head is clay of its own so that it can be meshed with a finer setting than the body.
        // Its neck starts at 1.14, inside the chest, which leaves no gap between the two.
        var head = new Clay(MonkeyRig);
        // The gold disc is 0.123 in radius at height 1.4, where the ball of the head has narrowed
        // to about 0.105, so its rim stands out as a circlet.
        head.On(Neck, Stone, 0.04f).Limb(new(0, 1.14f, 0), new(0, 1.24f, -0.04f), 0.09f, 0.08f)
            .On(Head, Stone, 0.03f).Ball(new(0, 1.34f, -0.05f), 0.12f, 0.125f, 0.115f)
            .Ball(new(0.11f, 1.32f, -0.03f), 0.02f, 0.045f, 0.035f).Ball(new(0.08f, 1.27f, -0.05f), 0.05f, 0.06f, 0.04f)
            .On(Head, Face, 0.016f).Ball(new(0, 1.27f, -0.13f), 0.065f, 0.05f, 0.055f)
            .Ball(new(0.032f, 1.34f, -0.13f), 0.04f, 0.034f, 0.026f)
            .On(Head, Gold, 0.001f).Ball(new(0, 1.4f, -0.05f), 0.123f, 0.012f, 0.122f)
            .On(Head, Eye, 0.001f).Ball(new(0.036f, 1.335f, -0.153f), 0.012f);
        // Eye and gold return first, so neither gets mouth, cracks or moss. The mouth follows y =
        // 1.252 + 1.5x²: at its ends, x = 0.045, it lies 3 mm higher than in the middle, which
        // makes a slight smile. The test on the normal keeps it on the front of the face.
        Paint paint = (in SurfacePoint s) =>
        {
            if (s.Part == Eye) return ColorMath.Of(Palette.Gold.Lighter(0.4f));
            if (s.Part == Gold) return Prop.Steel(Palette.Gold)(s);
            // A mouth as if cut with a chisel.
            if (s.Part == Face && s.Normal.Z < -0.3f && Math.Abs(s.Place.Y - 1.252f - 1.5f * s.Place.X * s.Place.X) < 0.005f
                && Math.Abs(s.Place.X) < 0.045f)
                return new(0.13f, 0.13f, 0.15f);
            // X and Z are added into one coordinate so that the grain changes along the sides as
            // well as across the front.
            var grain = Noise.Layers(s.Place.X * 16 + s.Place.Z * 11, s.Place.Y * 13, 61, 4);
            // The distance of the noise from 0.5 is near zero only along the lines where it
            // crosses that value; those thin lines become the cracks.
            var crack = Math.Abs(Noise.Layers(s.Place.X * 7 + s.Place.Z * 8, s.Place.Y * 7, 62, 3) - 0.5f);
            // A grain of 0.5 gives a brightness of 0.92, halved in a crack. With the same grain
            // the moss term is 0.95 on a level top, which is full moss, and 0.25 on an upright
            // wall, which is none.
            var stone = ColorMath.Of(s.Part == Face ? Palette.Stone.Lighter(0.25f) : Palette.Stone) * (0.62f + 0.6f * grain)
                * (crack < 0.012f ? 0.5f : 1);
            // Moss grows where rain stays.
            return ColorMath.Lit(ColorMath.Mix(stone, ColorMath.Of(Palette.Bamboo.Darker(0.35f)) * (0.7f + grain * 0.6f),
                Wash.SmoothStep(0.55f, 0.85f, s.Normal.Y * 0.7f + grain * 0.5f)), s.Shade);
        };
        // The head is meshed around the distance function of the body, so the body must be fully
        // sculpted by now.
        return figure.Add(new ClayMesher(0.016f, 1800).Of(body), paint)
            .Add(new ClayMesher(0.009f, 1000) { Around = body.Distance }.Of(head), paint, 1.6f);
    }

    /// <summary>
    /// The arm chain carries the wings. There are no leg joints, so the small feet hang on Pelvis.
    /// </summary>
    public static readonly Rig BatRig = new Rig().Add(Hips, null, new(0, 1.2f, 0)).Add(Pelvis, Hips, new(0, 1.2f, 0))
        .Add(Neck, Pelvis, new(0, 1.3f, -0.04f)).Add(Head, Neck, new(0, 1.34f, -0.08f))
        .Pair(ArmL, Pelvis, new(0.07f, 1.28f, 0)).Pair(ElbowL, ArmL, new(0.34f, 1.36f, 0)).Pair(HandL, ElbowL, new(0.66f, 1.3f, 0.03f));

    public static Sculpture Bat(string texture)
    {
        var fur = new SKColor(0xFF4A2E34);
        var wing = Palette.Cinnabar.Darker(0.05f);
        var figure = new Sculpture(BatRig, texture, 256);
        var clay = new Clay(BatRig);
        clay.On(Pelvis, Beast.Fur, 0.05f).Ball(new(0, 1.2f, 0), 0.085f, 0.13f, 0.08f)
            .On(Head, Beast.Fur, 0.03f).Ball(new(0, 1.36f, -0.07f), 0.075f, 0.07f, 0.07f)
            .Ball(new(0, 1.335f, -0.125f), 0.034f, 0.026f, 0.03f)
            .On(Head, Beast.Mane, 0.008f).Limb(new(0.045f, 1.4f, -0.05f), new(0.085f, 1.53f, -0.04f), 0.04f, 0.004f, new(1, 1, 0.4f))
            .On(Head, Beast.Eye, 0.001f).Ball(new(0.032f, 1.375f, -0.125f), 0.014f).On(Head, Beast.Horn, 0.001f)
                .Limb(new(0.014f, 1.32f, -0.145f), new(0.014f, 1.285f, -0.147f), 0.006f, 0.001f)
            .On(Pelvis, Beast.HindLegs, 0.01f).Limb(new(0.04f, 1.09f, 0), new(0.045f, 1.0f, -0.02f), 0.016f, 0.008f);
        // Beast's part numbers are borrowed here: Mane stands for the ears, with the wing colour
        // on the side that faces forward, and Horn for the teeth.
        figure.Add(new ClayMesher(0.009f, 1100).Of(clay), (in SurfacePoint s) => s.Part switch
        {
            Beast.Eye => Beast.Look(s, Palette.Gold),
            Beast.Horn => new(0.92f, 0.88f, 0.8f),
            Beast.Mane => ColorMath.Lit(ColorMath.Of(s.Normal.Z < -0.4f ? wing : fur), s.Shade),
            _ => Beast.Hair(s, fur, fur.Lighter(0.2f), fur, 0),
        });
        // Each hoop is turned upright, so that its depth runs vertically. Its centre lies 0.32 of
        // the depth below the bone, which leaves 0.18 of the skin above the bone and 0.82 below.
        foreach (var side in (int[])[1, -1])
        {
            // From the shoulder to the tip: how deep the skin hangs behind the bones, with points where fingers end.
            Hoop At(float x, float y, float deep) => new(new(side * x, y - deep * 0.32f, 0.02f), new(deep / 2, 0.007f),
                Quaternion.CreateFromAxisAngle(Vector3.UnitZ, side * MathF.PI / 2));
            // The depth goes 0.42, 0.3, 0.36, 0.22 towards the tip, and this rise and fall makes
            // the scalloped edge.
            var loft = new Loft(8, 14, At(0.05f, 1.28f, 0.2f), At(0.2f, 1.33f, 0.3f), At(0.34f, 1.36f, 0.42f), At(0.45f, 1.35f, 0.3f),
                At(0.56f, 1.33f, 0.36f), At(0.66f, 1.3f, 0.22f), At(0.86f, 1.2f, 0.02f));
            // The limits 0.34 and 0.66 repeat the X of elbow and hand in BatRig and must change
            // with them. The 9 lies far beyond the tip at 0.86, so the hand takes all that is
            // left.
            figure.Add(loft.Of(at =>
                JointWeights.Between(BatRig, Math.Abs(at.X), 0.06f, (at.X > 0 ? ArmL : ArmR, 0.34f), (at.X > 0 ? ElbowL : ElbowR, 0.66f),
                    (at.X > 0 ? HandL : HandR, 9))), (in SurfacePoint s) =>
            {
                // Two dark veins cross the wing at 40 and 68 percent of its length. Brightness
                // climbs from 0.65 at height 0.9 to 1.15 at 1.4.
                var vein = Math.Min(Math.Abs(s.Share.Y - 0.4f), Math.Abs(s.Share.Y - 0.68f));
                var light = 0.65f + 0.5f * Wash.SmoothStep(0.9f, 1.4f, s.Place.Y) - (vein < 0.012f ? 0.25f : 0);
                return ColorMath.Lit(ColorMath.Of(wing) * light, 1);
            });
        }
        return figure;
    }

    /// <summary>
    /// The four limb joints stand one in each quarter around the root and serve to move the leaves.
    /// </summary>
    public static readonly Rig HerbRig = new Rig().Add(Hips, null, default).Add(Pelvis, Hips, default)
        .Add(Neck, Pelvis, new(0, 0.2f, 0)).Add(Head, Neck, new(0, 0.34f, 0))
        .Pair(ArmL, Pelvis, new(0.02f, 0.03f, -0.02f)).Pair(LegL, Pelvis, new(0.02f, 0.03f, 0.02f));

    /// <summary>Leaves in a ring, and a red flower that healers look for.</summary>
    public static Sculpture Herb(string texture)
    {
        var figure = new Sculpture(HerbRig, texture, 128);
        // A turn of 2.399 radians, the golden angle of about 137.5 degrees, keeps leaves from
        // lying straight above one another. Later leaves are shorter and steeper: length falls
        // from 0.34 to 0.22 while high grows from 0.16 to 0.38.
        for (var i = 0; i < 11; i++)
        {
            var angle = i * 2.399f;
            var (sin, cos) = MathF.SinCos(angle);
            var length = 0.34f - 0.012f * i;
            var high = 0.16f + 0.022f * i;
            // The sine peaks at a share of about 0.68 and then falls, so the tip droops: the first
            // leaf rises to 0.18 and ends near 0.14.
            Hoop At(float share, float wide) => new(new(sin * length * share, 0.02f + high * MathF.Sin(share * 2.3f), cos * length * share),
                new(wide, 0.004f), Quaternion.CreateFromYawPitchRoll(angle, 0.5f - 1.6f * share, 0));
            // The whole leaf follows the joint of its quarter. At angle 0 the sine is not above
            // zero, so the first leaf goes to LegR.
            var joint = (sin > 0, cos > 0) switch { (true, false) => ArmL, (false, false) => ArmR, (true, true) => LegL, _ => LegR };
            figure.Add(new Loft(6, 6, At(1, 0.002f), At(0.7f, 0.034f), At(0.35f, 0.032f), At(0, 0.008f))
                .Of(_ => JointWeights.Of(HerbRig.Find(joint))), (in SurfacePoint s) =>
                    ColorMath.Lit(ColorMath.Mix(ColorMath.Of(Palette.Pine.Lighter(0.08f)), ColorMath.Of(Palette.Bamboo.Lighter(0.15f)),
                        s.Place.Y * 3.5f + 0.3f * MathF.Abs(MathF.Cos(s.Share.X * MathF.Tau))), 0.4f + 2 * s.Place.Y));
        }
        // The prop adds to the same figure, and everything in it follows Head. The identity matrix
        // keeps its coordinates those of the plant.
        var flower = new Prop(figure, JointWeights.Of(HerbRig.Find(Head)), Matrix4x4.Identity);
        flower.Bar(new(0, 0.44f, 0), new(0, 0.02f, 0), 0.008f, Prop.Dyed(Palette.Pine), 5);
        // Petals stand 72 degrees apart with centres about 0.049 from each other, less than their
        // width of 0.064, so they overlap. Mirroring is off because the circle already fills both
        // sides.
        for (var i = 0; i < 5; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
            flower.Clay(0.012f, 40, Prop.Dyed(Palette.Cinnabar.Lighter(0.15f)),
                c => c.Ball(new(sin * 0.042f, 0.45f, cos * 0.042f), 0.032f, 0.014f, 0.032f), symmetric: false);
        }
        flower.Clay(0.01f, 40, Prop.Dyed(Palette.Gold), c => c.Ball(new(0, 0.465f, 0), 0.018f));
        return figure;
    }
}
