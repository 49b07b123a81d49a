/*
 * Builds the boar as a Beast, either the ordinary animal or the leader with iron, from one set of
 * body shapes. Make hands over a lambda for the body, one for the head and a painter; the captured
 * flag swaps colours and enlarges crest and tusks. The part a shape is tagged with in the lambdas
 * decides its paint later. Only the leader gets Spikes as its Collar, which takes the clay body
 * because it seats the spikes on that surface.
 */
using System.Numerics;
using SkiaSharp;
using static VQ.SampleContent.Beast;

namespace VQ.SampleContent;

/// <summary>A wedge of bristles and bad temper.</summary>
internal static class Boar
{
    /// <param name="iron">The leader of the pack: tusks of iron, a mane like a wall, an old chain.</param>
    public static Beast Make(bool iron)
    {
        var (back, belly, mane) = iron
            ? (new SKColor(0xFF3A3540), new SKColor(0xFF5E5254), new SKColor(0xFF7E2E28))
            : (new SKColor(0xFF5A4334), new(0xFF94765A), new(0xFF33261F));
        return new(new(0.74f, 0.62f, 0.6f, 0.13f) { Neck = new(-0.04f, 0.16f), Tail = (-0.02f, 0.22f) }, new(1.2f, 3),
            (c, f) =>
            {
                c.On(Joints.Chest, Fur, 0.1f).Ball(new(0, 0.52f, -0.2f), 0.19f, 0.22f, 0.24f)
                    .Ball(new(0, 0.68f, -0.24f), 0.12f, 0.13f, 0.22f);
                c.On(Joints.Waist, Fur, 0.1f).Ball(new(0, 0.5f, -0.02f), 0.18f, 0.19f, 0.24f);
                c.On(QuadrupedSkeleton.Rump, Fur, 0.1f).Ball(new(0, 0.5f, 0.24f), 0.165f, 0.185f, 0.19f);
                f.SculptLegs(c, 0.045f, 0.85f);
                c.On(Joints.Tail1, Tail, 0.01f).Limb(f.TailAt, f.TailAt + new Vector3(0, -0.08f, 0.07f), 0.016f, 0.012f);
                c.On(Joints.Tail2, Tail, 0.01f)
                    .Limb(f.TailAt + new Vector3(0, -0.08f, 0.07f), f.TailAt + new Vector3(0, -0.2f, 0.06f), 0.012f, 0.022f);
                for (var i = 0; i < 7; i++)
                {
                    var z = -0.46f + i * 0.09f;
                    // The tufts are highest in the middle of the crest: the sine gives 0.44 at i =
                    // 0, 1 at i = 3 and 0.37 at i = 6. Without iron that is a rise of 0.033, 0.075
                    // and 0.028.
                    var high = (iron ? 0.2f : 0.075f) * MathF.Sin((i + 1.2f) / 8.2f * MathF.PI);
                    // Tufts whose z is -0.46 to -0.19 follow the chest and those from -0.1 on the
                    // waist, so the crest bends along with the back.
                    c.On(i < 4 ? Joints.Chest : Joints.Waist, Mane, 0.03f).Limb(new(0, 0.74f - 0.016f * i, z + 0.02f),
                        new(0, 0.78f - 0.016f * i + high, z + 0.09f), iron ? 0.058f : 0.045f, 0.008f, new(0.6f, 1, 1));
                }
            },
            (c, f) =>
            {
                c.On(Joints.Neck, Fur, 0.06f).Limb(new(0, 0.6f, -0.3f), new(0, 0.6f, -0.46f), 0.17f, 0.15f);
                c.On(Joints.Head, Fur, 0.05f).Limb(new(0, 0.6f, -0.48f), new(0, 0.45f, -0.76f), 0.135f, 0.062f, new(0.9f, 1, 1))
                    .Limb(new(0.04f, 0.62f, -0.56f), new(0.03f, 0.55f, -0.66f), 0.05f, 0.03f);
                c.On(Joints.Head, Nose, 0.008f).Ball(new(0, 0.437f, -0.8f), 0.058f, 0.052f, 0.03f);
                c.On(QuadrupedSkeleton.Jaw, Fur, 0.02f).Limb(new(0, 0.47f, -0.56f), new(0, 0.385f, -0.72f), 0.07f, 0.035f);
                c.On(Joints.Head, Fur, 0.012f)
                    .Ball(new(0.115f, 0.74f, -0.47f), 0.018f, 0.075f, 0.045f, Quaternion.CreateFromYawPitchRoll(-0.5f, 0.35f, -0.5f));
                c.On(Joints.Head, Eye, 0.002f).Ball(new(0.085f, 0.6f, -0.6f), 0.014f);
                // Scales the rise of the tusk directly but its radius by the root, so the long one
                // stays slender: 1.9 times the rise, about 1.4 times the thickness.
                var tusk = iron ? 1.9f : 1;
                c.On(Joints.Head, iron ? Iron : Horn, 0.002f)
                    .Limb(new(0.046f, 0.415f, -0.7f), new(0.09f, 0.425f, -0.74f - 0.02f * tusk), 0.013f * MathF.Sqrt(tusk),
                        0.011f * MathF.Sqrt(tusk))
                    .Limb(new(0.09f, 0.425f, -0.74f - 0.02f * tusk), new(0.1f, 0.425f + 0.085f * tusk, -0.74f - 0.03f * tusk),
                        0.011f * MathF.Sqrt(tusk), 0.002f);
            },
            (in SurfacePoint s) => s.Part switch
            {
                Horn => ColorMath.Lit(ColorMath.Of(Ivory), s.Shade),
                Iron => Prop.Steel(new(0xFFB8C2D0))(s),
                Eye => Look(s, iron ? Palette.Cinnabar.Lighter(0.2f) : Dark),
                Nose => ColorMath.Lit(ColorMath.Of(iron ? new(0xFF6A4A4C) : new(0xFFB07A70))
                    * (s.Normal.Z < -0.8f && Math.Abs(Math.Abs(s.Place.X) - 0.02f) < 0.01f ? 0.4f : 1), s.Shade),
                Mane => Hair(s, mane, mane, mane, 0),
                _ => Hair(s, back, belly, Dark, 0.3f),
            })
        { Reach = 0.24f, Toss = 36, Collar = iron ? Spikes : null };
    }

    /// <summary>An iron collar with spikes.</summary>
    private static void Spikes(Sculpture figure, Clay body)
    {
        var ring = Ring(new(0, 0.58f, -0.33f), 0.21f, 0.24f, -8);
        figure.Add(new Band(0.07f, 0.014f, ring).On(body), Prop.Steel(new(0xFF767C8A)));
        // All spikes hang on the chest joint, so they move as one piece.
        var thing = new Prop(figure, JointWeights.Of(body.Rig.Find(Joints.Chest)), Matrix4x4.Identity);
        foreach (var near in ring[1..])
        {
            // The point found from the ring becomes the root of the spike, and the body's slope
            // there gives its direction, so the spikes stand off the body wherever the ring
            // passes.
            var root = SurfaceNets.Draw(body, near, 0.1f);
            var way = body.Slope(root);
            var turn = TwoBoneLimb.Between(-Vector3.UnitY, way);
            thing.Loft(5, 1, Prop.Steel(new(0xFFB8C2D0)), new(root, new(0.024f), turn), new(root + way * 0.1f, new(0.001f), turn));
        }
    }
}
