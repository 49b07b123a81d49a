/*
 * Describes boar, fox, rabbit, bear and tiger as Beast values: numbers for frame and gait, a
 * lambda that models the body in clay, one for the head, and a painter that colours a surface
 * point by its part and place. Boar and fox are built anew on each call, because their lambdas
 * capture the argument; the others are built once, when the class is initialised. Heads point to
 * negative Z, Y is up, and eyes, ears and tusks are written once, at positive X. Painters test
 * fixed coordinates, so moving a shape can shift its markings.
 */
using System.Numerics;
using SkiaSharp;
using static VQ.SampleContent.Beast;

namespace VQ.SampleContent;

/// <summary>The animals of the field and the woods.</summary>
internal static class Bestiary
{
    /// <summary>
    /// Static fields are initialised in the order they are written, so both colours are set before
    /// Bear and Tiger below are built, whose painters read them. Keep them at the top.
    /// </summary>
    private static readonly SKColor ivory = new(0xFFE9DFC6), dark = new(0xFF1C1920);

    /// <param name="iron">The leader of the pack: tusks of iron, a mane like a wall, an old chain.</param>
    public static Beast Boar(bool iron)
    {
        var (back, belly, mane) = iron ? (new SKColor(0xFF3A3540), new SKColor(0xFF5E5254), new SKColor(0xFF7E2E28)) : (new SKColor(0xFF5A4334), new(0xFF94765A), new(0xFF33261F));
        return new(new(0.74f, 0.62f, 0.6f, 0.13f) { Neck = new(-0.04f, 0.16f), Tail = (-0.02f, 0.22f) }, new(1.2f, 3),
            (c, f) =>
            {
                c.On(Joints.Chest, Fur, 0.1f).Ball(new(0, 0.52f, -0.2f), 0.19f, 0.22f, 0.24f).Ball(new(0, 0.68f, -0.24f), 0.12f, 0.13f, 0.22f);
                c.On(Joints.Waist, Fur, 0.1f).Ball(new(0, 0.5f, -0.02f), 0.18f, 0.19f, 0.24f);
                c.On(Joints.Pelvis, Fur, 0.1f).Ball(new(0, 0.5f, 0.24f), 0.165f, 0.185f, 0.19f);
                f.SculptLegs(c, 0.045f, 0.85f);
                // The tail is two limbs on two joints. The second starts at the point and the
                // radius, 0.012, where the first ends, so change both together or a step will
                // show.
                c.On(Joints.Tail1, Tail, 0.01f).Limb(f.TailAt, f.TailAt + new Vector3(0, -0.08f, 0.07f), 0.016f, 0.012f);
                c.On(Joints.Tail2, Tail, 0.01f).Limb(f.TailAt + new Vector3(0, -0.08f, 0.07f), f.TailAt + new Vector3(0, -0.2f, 0.06f), 0.012f, 0.022f);
                for (var i = 0; i < 7; i++)
                {
                    var z = -0.46f + i * 0.09f;
                    // Half a wave shapes the crest: i runs from 0 to 6, so the sine's argument
                    // stays between 0.15π and 0.88π and the height never reaches zero. With iron,
                    // the first tuft rises by 0.089, the fourth by 0.2 and the last by 0.075.
                    var high = (iron ? 0.2f : 0.075f) * MathF.Sin((i + 1.2f) / 8.2f * MathF.PI);
                    c.On(i < 4 ? Joints.Chest : Joints.Waist, Mane, 0.03f).Limb(new(0, 0.74f - 0.016f * i, z + 0.02f), new(0, 0.78f - 0.016f * i + high, z + 0.09f), iron ? 0.058f : 0.045f, 0.008f, new(0.6f, 1, 1));
                }
            },
            (c, f) =>
            {
                // Neck and head stand at fixed coordinates and do not use f.HeadAt, so a change to
                // Neck in the frame above leaves these shapes where they are.
                c.On(Joints.Neck, Fur, 0.06f).Limb(new(0, 0.6f, -0.3f), new(0, 0.6f, -0.46f), 0.17f, 0.15f);
                c.On(Joints.Head, Fur, 0.05f).Limb(new(0, 0.6f, -0.48f), new(0, 0.45f, -0.76f), 0.135f, 0.062f, new(0.9f, 1, 1)).Limb(new(0.04f, 0.62f, -0.56f), new(0.03f, 0.55f, -0.66f), 0.05f, 0.03f);
                // The nostrils are paint, not clay: where the disc faces forward and X is 0.01 to
                // 0.03 from the middle, the painter multiplies the colour by 0.4.
                c.On(Joints.Head, Nose, 0.008f).Ball(new(0, 0.437f, -0.8f), 0.058f, 0.052f, 0.03f);
                c.On(Frame.Jaw, Fur, 0.02f).Limb(new(0, 0.47f, -0.56f), new(0, 0.385f, -0.72f), 0.07f, 0.035f);
                c.On(Joints.Head, Fur, 0.012f).Ball(new(0.115f, 0.74f, -0.47f), 0.018f, 0.075f, 0.045f, Quaternion.CreateFromYawPitchRoll(-0.5f, 0.35f, -0.5f));
                c.On(Joints.Head, Eye, 0.002f).Ball(new(0.085f, 0.6f, -0.6f), 0.014f);
                var long_ = iron ? 1.9f : 1;
                // Two limbs make a tusk, the second starting at the end point and radius of the
                // first. Its rise grows with long_ but its thickness with the root of it: at 1.9
                // the rise goes from 0.085 to 0.16 and the base radius only from 0.013 to 0.018.
                // The part, Iron or Horn, decides between steel and ivory paint.
                c.On(Joints.Head, iron ? Iron : Horn, 0.002f).Limb(new(0.046f, 0.415f, -0.7f), new(0.09f, 0.425f, -0.74f - 0.02f * long_), 0.013f * MathF.Sqrt(long_), 0.011f * MathF.Sqrt(long_))
                    .Limb(new(0.09f, 0.425f, -0.74f - 0.02f * long_), new(0.1f, 0.425f + 0.085f * long_, -0.74f - 0.03f * long_), 0.011f * MathF.Sqrt(long_), 0.002f);
            },
            (in Spot s) => s.Part switch
            {
                Horn => Dye.Lit(Dye.Of(ivory), s.Shade),
                Iron => Thing.Steel(new(0xFFB8C2D0))(s),
                Eye => Look(s, iron ? Palette.Cinnabar.Lighter(0.2f) : dark),
                Nose => Dye.Lit(Dye.Of(iron ? new(0xFF6A4A4C) : new(0xFFB07A70)) * (s.Normal.Z < -0.8f && Math.Abs(Math.Abs(s.Place.X) - 0.02f) < 0.01f ? 0.4f : 1), s.Shade),
                Mane => Hair(s, mane, mane, mane, 0),
                _ => Hair(s, back, belly, dark, 0.3f),
            })
        { Reach = 0.24f, Toss = 36, Collar = iron ? Spikes : null };
    }

    /// <summary>A band of iron with spikes: nobody knows who put it on him.</summary>
    private static void Spikes(Sculpture figure, Clay body)
    {
        var ring = Ring(new(0, 0.58f, -0.33f), 0.21f, 0.24f, -8);
        figure.Add(new Band(0.07f, 0.014f, ring).On(body), Thing.Steel(new(0xFF767C8A)));
        var thing = new Thing(figure, Skin.Of(body.Rig.Find(Joints.Chest)), Matrix4x4.Identity);
        foreach (var near in ring[1..])
        {
            var root = Nets.Draw(body, near, 0.1f);
            var way = body.Slope(root);
            // The loft is laid out along -Y, so this turn carries that axis onto the slope of the
            // body. Both cross-sections below share it and stay parallel.
            var turn = Leg.Between(-Vector3.UnitY, way);
            thing.Loft(5, 1, Thing.Steel(new(0xFFB8C2D0)), new(root, new(0.024f), turn), new(root + way * 0.1f, new(0.001f), turn));
        }
    }

    /// <summary>A red cord with a bell of gold.</summary>
    private static void Bell(Sculpture figure, Clay body)
    {
        figure.Add(new Band(0.055f, 0.022f, Ring(new(0, 0.78f, -0.45f), 0.17f, 0.19f, 38)).On(body), Thing.Dyed(Palette.Cinnabar));
        // Pushes the bell 0.035 forward from the drawn point. Its radius is 0.048, so its back
        // still reaches about 0.013 behind that point instead of floating in front of it.
        var front = Nets.Draw(body, new(0, 0.64f, -0.6f), 0.1f) + new Vector3(0, 0, -0.035f);
        new Thing(figure, Skin.Of(body.Rig.Find(Joints.Chest)), Matrix4x4.CreateTranslation(front))
            .Clay(0.008f, 160, Thing.Steel(Palette.Gold), c => c.Ball(default, 0.048f)).Tuft(new(0, -0.03f, 0), new(0, -0.2f, 0.01f), 0.03f, Palette.Cinnabar);
    }

    /// <param name="tails">One, or nine.</param>
    public static Beast Fox(int tails = 1)
    {
        var (red, white, sock) = tails == 1 ? (new SKColor(0xFFB0603A), new SKColor(0xFFF0E4D2), new SKColor(0xFF2E2226)) : (new SKColor(0xFFE9E4E4), new(0xFFFFFFFF), new(0xFFC88E8A));
        return new(new(0.44f, 0.44f, 0.42f, 0.065f) { Neck = new(0.12f, 0.13f), Tail = (-0.02f, 0.56f) }, new(1.4f, 3.6f) { RunFrames = 13 },
            (c, f) =>
            {
                c.On(Joints.Chest, Fur, 0.05f).Ball(new(0, 0.36f, -0.17f), 0.075f, 0.1f, 0.12f).Ball(new(0, 0.36f, -0.26f), 0.055f, 0.09f, 0.05f);
                c.On(Joints.Waist, Fur, 0.05f).Ball(new(0, 0.365f, -0.02f), 0.066f, 0.078f, 0.14f);
                c.On(Joints.Pelvis, Fur, 0.05f).Ball(new(0, 0.37f, 0.17f), 0.07f, 0.085f, 0.1f);
                c.On(Joints.Neck, Fur, 0.05f).Limb(new(0, 0.4f, -0.22f), new(0, 0.52f, -0.32f), 0.066f, 0.056f);
                f.SculptLegs(c, 0.021f, 1.1f);
                for (var i = 0; i < tails; i++)
                {
                    // The fan is centred on i = 4, which suits nine tails: yaw runs from -1.2 to
                    // 1.2 radians. A negative pitch lifts a tail, so the middle one stands highest
                    // at -0.8 and the outer ones lower at -0.56. A single tail keeps the identity
                    // and trails straight back.
                    var fan = tails == 1 ? Quaternion.Identity : Quaternion.CreateFromYawPitchRoll((i - 4) * 0.3f, 0.06f * Math.Abs(i - 4) - 0.8f, 0);
                    // Takes a point in the tail's own plane, turns it by the fan and hangs it on
                    // TailAt, so one set of offsets serves however many tails there are.
                    Vector3 On(float up, float back) => f.TailAt + Vector3.Transform(new(0, up, back), fan);
                    c.On(Joints.Tail1, Tail, 0.02f).Limb(On(0, -0.02f), On(-0.03f, 0.18f), 0.026f, 0.06f);
                    c.On(Joints.Tail2, Tail, 0.02f).Limb(On(-0.03f, 0.18f), On(-0.05f, 0.36f), 0.06f, 0.066f);
                    // The tip has no part of its own. The painter blends its colour in by distance
                    // from (0, 0.42, 0.26), starting at 0.38 and complete at 0.46, with noise to
                    // fray the border, so a longer tail gets a longer tip.
                    c.On(Frame.Tail3, Tail, 0.02f).Limb(On(-0.05f, 0.36f), On(-0.04f, 0.54f), 0.062f, 0.01f);
                }
            },
            (c, f) =>
            {
                var h = f.HeadAt;
                c.On(Joints.Neck, Fur, 0.04f).Limb(h + new Vector3(0, -0.08f, 0.07f), h + new Vector3(0, -0.02f, 0.01f), 0.05f, 0.045f);
                c.On(Joints.Head, Fur, 0.03f).Ball(h + new Vector3(0, 0.015f, -0.03f), 0.062f, 0.054f, 0.062f).Ball(h + new Vector3(0.04f, -0.008f, -0.035f), 0.036f, 0.026f, 0.034f);
                c.On(Joints.Head, Fur, 0.02f).Limb(h + new Vector3(0, -0.004f, -0.08f), h + new Vector3(0, -0.022f, -0.158f), 0.03f, 0.014f);
                c.On(Frame.Jaw, Fur, 0.008f).Limb(h + new Vector3(0, -0.03f, -0.06f), h + new Vector3(0, -0.042f, -0.138f), 0.018f, 0.009f);
                c.On(Joints.Head, Nose, 0.002f).Ball(h + new Vector3(0, -0.014f, -0.172f), 0.01f);
                c.On(Joints.Head, Eye, 0.001f).Ball(h + new Vector3(0.036f, 0.016f, -0.08f), 0.0095f);
                c.On(Joints.Head, Mane, 0.006f).Limb(h + new Vector3(0.034f, 0.05f, -0.012f), h + new Vector3(0.052f, 0.135f, 0), 0.03f, 0.004f, new(1, 1, 0.4f));
            },
            (in Spot s) => s.Part switch
            {
                Nose => new Vector3(0.09f, 0.08f, 0.1f),
                Eye => Look(s, tails == 1 ? new(0xFF4A2A10) : Palette.Cinnabar),
                Mane => Dye.Mix(Hair(s, red, red, red, 0), Dye.Lit(Dye.Of(sock), s.Shade), Dye.Step(0.62f, 0.66f, s.Place.Y)),
                Tail => Dye.Mix(Hair(s, red, red.Darker(0.2f), sock, 0), Dye.Lit(Dye.Of(tails == 1 ? white : Palette.Cinnabar.Lighter(0.3f)), s.Shade), Dye.Step(0.38f, 0.46f, Vector3.Distance(s.Place, new(0, 0.42f, 0.26f)) + 0.05f * Noise.At(s.Place.X * 60, s.Place.Y * 60, 2))),
                >= ForeLegs => Hair(s, red, red, sock, 0.24f),
                // White from the chin down the breast, and on the cheeks.
                _ => Dye.Mix(Hair(s, red, red.Lighter(0.12f), sock, 0.24f), Dye.Lit(Dye.Of(white), s.Shade), Dye.Step(0.03f, -0.01f, s.Place.Z + 0.2f) * Dye.Step(0.006f, -0.012f, s.Place.Y - (s.Place.Z < -0.36f ? 0.545f - 0.35f * Math.Abs(s.Place.X) : 0.35f + 0.5f * (-0.22f - s.Place.Z)))),
            })
        { Reach = 0.2f, Triangles = tails == 1 ? 2600 : 4200 };
    }

    public static readonly Beast Rabbit = new(new(0.2f, 0.24f, 0.17f, 0.045f) { Neck = new(0.05f, 0.06f), Tail = (-0.04f, 0.06f) }, new(1.2f, 3.2f) { Hops = true, WalkFrames = 14, RunFrames = 12 },
        (c, f) =>
        {
            c.On(Joints.Chest, Fur, 0.05f).Ball(new(0, 0.135f, -0.07f), 0.062f, 0.072f, 0.07f);
            c.On(Joints.Waist, Fur, 0.05f).Ball(new(0, 0.15f, 0.01f), 0.072f, 0.08f, 0.09f);
            c.On(Joints.Pelvis, Fur, 0.04f).Ball(new(0, 0.145f, 0.085f), 0.084f, 0.09f, 0.08f);
            f.SculptLegs(c, 0.016f, 1.4f);
            c.On(Joints.Tail1, Tail, 0.01f).Ball(f.TailAt + new Vector3(0, -0.02f, 0.04f), 0.034f);
        },
        (c, f) =>
        {
            var h = f.HeadAt;
            c.On(Joints.Neck, Fur, 0.03f).Limb(h + new Vector3(0, -0.07f, 0.05f), h + new Vector3(0, -0.02f, 0.01f), 0.05f, 0.036f);
            c.On(Joints.Head, Fur, 0.025f).Ball(h + new Vector3(0, 0.01f, -0.02f), 0.05f, 0.05f, 0.058f).Ball(h + new Vector3(0, -0.008f, -0.062f), 0.03f, 0.026f, 0.028f).Ball(h + new Vector3(0.026f, -0.006f, -0.04f), 0.026f, 0.024f, 0.028f);
            c.On(Joints.Head, Eye, 0.001f).Ball(h + new Vector3(0.04f, 0.018f, -0.046f), 0.011f);
            c.On(Joints.Head, Nose, 0.001f).Ball(h + new Vector3(0, -0.002f, -0.09f), 0.006f);
            // Two limbs meet at radius 0.022 and are flattened to half in Z, which gives the ear a
            // broad front. The painter's guard makes that front, where the normal's Z is below
            // -0.5, pink; the rest of the ear falls through to fur.
            c.On(Joints.Head, Mane, 0.008f).Limb(h + new Vector3(0.02f, 0.05f, 0), h + new Vector3(0.032f, 0.12f, 0.02f), 0.014f, 0.022f, new(1, 1, 0.5f)).Limb(h + new Vector3(0.032f, 0.12f, 0.02f), h + new Vector3(0.034f, 0.19f, 0.045f), 0.022f, 0.006f, new(1, 1, 0.5f));
        },
        (in Spot s) => s.Part switch
        {
            Eye => Look(s, new(0xFF7E2430)),
            Nose => Dye.Of(new(0xFFD08C8C)),
            Mane when s.Normal.Z < -0.5f => Dye.Lit(Dye.Of(new(0xFFE2B4AE)), s.Shade),
            _ => Hair(s, new(0xFFF2F0EA), new(0xFFD6DCCB), new(0xFFE6E2D6), 0.04f),
        })
    { Reach = 0.1f, Triangles = 2000 };

    /// <summary>
    /// The moon on the breast is painted as the lower arc of a ring: centre at height 0.78, radius
    /// 0.13, full colour within 0.02 of that circle and none beyond 0.035. A second step fades it
    /// out between heights 0.7 and 0.74, so the upper arc is missing. Forward of z = -0.83 the
    /// muzzle gets 40 percent of the same colour.
    /// </summary>
    public static readonly Beast Bear = new(new(1.02f, 0.92f, 0.86f, 0.19f) { Neck = new(-0.06f, 0.24f), Tail = (-0.08f, 0.08f) }, new(1, 2.9f) { RunFrames = 17 },
        (c, f) =>
        {
            // The first ball reaches forward to z = -0.62, into the band from -0.66 to -0.5 where
            // the painter draws the moon; move both together.
            c.On(Joints.Chest, Fur, 0.14f).Ball(new(0, 0.74f, -0.3f), 0.27f, 0.3f, 0.32f).Ball(new(0, 0.94f, -0.3f), 0.16f, 0.16f, 0.22f);
            c.On(Joints.Waist, Fur, 0.14f).Ball(new(0, 0.7f, 0), 0.27f, 0.27f, 0.32f);
            c.On(Joints.Pelvis, Fur, 0.14f).Ball(new(0, 0.72f, 0.34f), 0.27f, 0.28f, 0.26f);
            f.SculptLegs(c, 0.085f, 1.2f);
            c.On(Joints.Tail1, Tail, 0.03f).Ball(f.TailAt + new Vector3(0, -0.02f, 0.05f), 0.055f);
        },
        (c, f) =>
        {
            var h = f.HeadAt;
            c.On(Joints.Neck, Fur, 0.1f).Limb(new(0, 0.84f, -0.44f), h + new Vector3(0, -0.02f, 0.03f), 0.22f, 0.17f);
            c.On(Joints.Head, Fur, 0.05f).Ball(h + new Vector3(0, 0.02f, -0.05f), 0.155f, 0.145f, 0.15f).Limb(h + new Vector3(0, -0.03f, -0.14f), h + new Vector3(0, -0.05f, -0.25f), 0.085f, 0.058f);
            c.On(Frame.Jaw, Fur, 0.02f).Limb(h + new Vector3(0, -0.09f, -0.1f), h + new Vector3(0, -0.105f, -0.22f), 0.06f, 0.036f);
            c.On(Joints.Head, Nose, 0.004f).Ball(h + new Vector3(0, -0.022f, -0.3f), 0.034f, 0.024f, 0.018f);
            c.On(Joints.Head, Eye, 0.002f).Ball(h + new Vector3(0.068f, 0.022f, -0.182f), 0.014f);
            c.On(Joints.Head, Mane, 0.02f).Ball(h + new Vector3(0.125f, 0.14f, -0.02f), 0.05f, 0.052f, 0.024f);
        },
        (in Spot s) => s.Part switch
        {
            Nose => new Vector3(0.08f, 0.07f, 0.09f),
            Eye => Look(s, dark),
            // A pale moon on the breast.
            _ => Dye.Mix(Hair(s, new(0xFF5A3E2A), new(0xFF3A2A22), dark, 0.3f), Dye.Lit(Dye.Of(new(0xFFD9BE92)), s.Shade), s.Place.Z < -0.5f && s.Place.Z > -0.66f ? Dye.Step(0.035f, 0.02f, Math.Abs(new Vector2(s.Place.X, s.Place.Y - 0.78f).Length() - 0.13f)) * Dye.Step(0.74f, 0.7f, s.Place.Y) : s.Place.Z < -0.83f ? 0.4f : 0),
        })
    { Reach = 0.3f, Paws = true, Triangles = 3000 };

    /// <summary>The lord of the valley: snow and ink, a ruff like a cloud, eyes of jade.</summary>
    public static readonly Beast Tiger = new(new(0.86f, 0.8f, 0.86f, 0.13f) { Neck = new(0.1f, 0.22f), Tail = (-0.03f, 0.9f) }, new(0.64f, 1.75f) { RunFrames = 20 },
        (c, f) =>
        {
            c.On(Joints.Chest, Fur, 0.09f).Ball(new(0, 0.66f, -0.34f), 0.165f, 0.2f, 0.24f).Ball(new(0, 0.78f, -0.36f), 0.1f, 0.1f, 0.16f);
            c.On(Joints.Waist, Fur, 0.09f).Ball(new(0, 0.65f, 0), 0.145f, 0.16f, 0.32f);
            c.On(Joints.Pelvis, Fur, 0.09f).Ball(new(0, 0.66f, 0.34f), 0.15f, 0.175f, 0.2f);
            c.On(Joints.Neck, Fur, 0.08f).Limb(new(0, 0.76f, -0.4f), new(0, 0.92f, -0.58f), 0.15f, 0.13f);
            f.SculptLegs(c, 0.056f, 1.35f);
            Vector3 T(float up, float back) => f.TailAt + new Vector3(0, up, back);
            c.On(Joints.Tail1, Tail, 0.03f).Limb(T(0, -0.04f), T(-0.06f, 0.28f), 0.036f, 0.03f);
            c.On(Joints.Tail2, Tail, 0.02f).Limb(T(-0.06f, 0.28f), T(-0.06f, 0.56f), 0.03f, 0.03f);
            c.On(Frame.Tail3, Tail, 0.02f).Limb(T(-0.06f, 0.56f), T(0.02f, 0.84f), 0.032f, 0.05f).Limb(T(0.02f, 0.84f), T(0.08f, 1), 0.05f, 0.005f);
            // Tufts like clouds at shoulders and heels.
            foreach (var (joint, at, to) in ((string, Vector3, Vector3)[])[(Joints.ArmL, new(0.15f, 0.72f, -0.36f), new(0.21f, 0.86f, -0.16f)), (Joints.ArmL, new(0.16f, 0.62f, -0.34f), new(0.23f, 0.68f, -0.1f)), (Joints.ElbowL, new(0.14f, 0.4f, -0.36f), new(0.16f, 0.46f, -0.2f)), (Joints.FootL, new(0.14f, 0.24f, 0.5f), new(0.16f, 0.34f, 0.66f)), (Joints.LegL, new(0.13f, 0.6f, 0.46f), new(0.17f, 0.7f, 0.66f))])
                c.On(joint, Mane, 0.03f).Limb(at, to, 0.055f, 0.006f, new(0.6f, 1, 1));
        },
        (c, f) =>
        {
            var h = f.HeadAt;
            c.On(Joints.Neck, Fur, 0.06f).Limb(h + new Vector3(0, -0.1f, 0.12f), h + new Vector3(0, 0, 0.02f), 0.13f, 0.12f);
            c.On(Joints.Head, Fur, 0.04f).Ball(h + new Vector3(0, 0.03f, -0.05f), 0.125f, 0.115f, 0.125f).Ball(h + new Vector3(0.032f, -0.03f, -0.165f), 0.05f, 0.042f, 0.05f).Limb(h + new Vector3(0, 0.04f, -0.13f), h + new Vector3(0, 0.002f, -0.195f), 0.042f, 0.034f);
            c.On(Frame.Jaw, Fur, 0.015f).Limb(h + new Vector3(0, -0.065f, -0.09f), h + new Vector3(0, -0.08f, -0.178f), 0.052f, 0.03f);
            c.On(Joints.Head, Nose, 0.003f).Ball(h + new Vector3(0, 0.004f, -0.226f), 0.024f, 0.015f, 0.012f);
            c.On(Joints.Head, Horn, 0.001f).Limb(h + new Vector3(0.03f, -0.06f, -0.195f), h + new Vector3(0.031f, -0.115f, -0.195f), 0.009f, 0.001f);
            c.On(Joints.Head, Eye, 0.001f).Ball(h + new Vector3(0.062f, 0.045f, -0.148f), 0.017f);
            c.On(Joints.Head, Fur, 0.015f).Ball(h + new Vector3(0.09f, 0.14f, -0.02f), 0.04f, 0.045f, 0.02f);
            for (var i = 0; i < 6; i++)
            {
                // The angles run from 0.35 to 2.85 radians and stay below π, so the sine is
                // positive and the ruff runs down one side, from beside the crown to under the
                // chin.
                var (sin, cos) = MathF.SinCos(0.35f + i * 0.5f);
                // The root lies on a small ellipse, the tip on a larger one 0.08 further back and
                // a little lower. The four upper tufts turn with the head, the two lower ones with
                // the neck.
                c.On(i < 4 ? Joints.Head : Joints.Neck, Mane, 0.035f).Limb(h + new Vector3(0.1f * sin, 0.11f * cos, 0.02f), h + new Vector3(0.225f * sin + 0.01f, 0.2f * cos - 0.03f, 0.1f), 0.06f, 0.006f, new(1, 1, 0.7f));
            }
        },
        (in Spot s) =>
        {
            // Computed first because the ruff and the strokes both blend from it. Parts with
            // colours of their own return before the stroke code, so eyes, nose, teeth and ruff
            // get no ink.
            var white = Hair(s, new(0xFFEDEEF4), new(0xFFC9CEDD), new(0xFFB9C0D2), 0.2f);
            if (s.Part == Eye) return Look(s, Palette.Jade.Lighter(0.35f));
            if (s.Part == Nose) return Dye.Of(new(0xFF8E5A62));
            if (s.Part == Horn) return Dye.Of(ivory);
            if (s.Part == Mane) return Dye.Mix(white, Dye.Of(Palette.Jade.Lighter(0.3f)), 0.55f * Dye.Step(0.16f, 0.24f, Math.Abs(s.Place.X)));
            // Strokes of a brush: from the back down, broken, never the same on two places.
            var head = s.Place.Z < -0.6f;
            // A stroke repeats whenever this grows by 1. Away from head and legs it counts along
            // Z, one stroke in about 0.09; on the legs it counts by height, one in 0.067, so the
            // strokes lie across them.
            var along = head ? s.Place.Y * 13 + Math.Abs(s.Place.X) * 9 : s.Part >= ForeLegs ? s.Place.Y * 15 : s.Place.Z * 11;
            var bend = Noise.Layers(s.Place.Y * 7, s.Place.Z * 5, 31, 2) * 2.2f;
            // Distance to the nearest whole number, from 0 in the middle of a stroke to 0.5
            // halfway to the next: 3.2 gives 0.2, 3.9 gives 0.1.
            var stripe = Math.Abs((along + bend) - MathF.Round(along + bend));
            // Half the width of a stroke, varied by noise and larger above height 0.62. With noise
            // at 0.5 it is 0.155 on the back and 0.065 below; where it falls to 0 or less no ink
            // is left, which breaks the strokes.
            var wide = 0.17f * Noise.At(s.Place.Y * 9, s.Place.Z * 9 + 40, 32) + (s.Place.Y > 0.62f ? 0.07f : -0.02f);
            // Zero keeps the muzzle, low and far forward on the head, free of strokes.
            var plain = head && s.Place.Y < 0.95f && s.Place.Z < -0.78f ? 0 : 1;
            // Ink is full where stripe is under wide - 0.07 and gone at wide, which gives a soft
            // edge. The ink colour keeps half its brightness even at a shade of 0.
            return Dye.Mix(white, new Vector3(0.11f, 0.12f, 0.2f) * (0.5f + 0.5f * s.Shade), plain * Dye.Step(wide, wide - 0.07f, stripe));
        })
    { Reach = 0.34f, Paws = true, Triangles = 4600, Collar = Bell };
}
