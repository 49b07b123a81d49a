/*
 * Models a crowned carp in clay, meshes it and paints it by part. It is built on the bat's rig:
 * the side fins hang on ArmL and all the other shapes on Pelvis, so the arm joint moves nothing
 * but the fins. Skin works out the scales from a point's position alone, with no stored picture.
 */
using System.Numerics;
using static VQ.SampleContent.Joints;

namespace VQ.SampleContent;

/// <summary>The Fish King: a crowned carp that swims through the air. It beats its fins as a bat does its wings.</summary>
internal static class Carp
{
    private const int Scales = 0, Fin = 1, Crown = 2, Eye = 3, Lips = 4;

    public static Sculpture Make(string texture)
    {
        var clay = new Clay(Oddities.BatRig);
        clay.On(Pelvis, Scales, 0.08f).Ball(new(0, 1.2f, 0), 0.17f, 0.24f, 0.36f).Limb(new(0, 1.2f, 0.2f), new(0, 1.17f, 0.66f), 0.15f,
            0.05f)
            .Ball(new(0, 1.19f, -0.27f), 0.14f, 0.18f, 0.2f)
            .On(Pelvis, Lips, 0.02f).Ball(new(0, 1.15f, -0.46f), 0.07f, 0.05f, 0.045f)
            .On(Pelvis, Fin, 0.02f).Limb(new(0, 1.17f, 0.64f), new(0, 1.4f, 0.94f), 0.05f, 0.1f, new(0.3f, 1, 1))
            .Limb(new(0, 1.17f, 0.64f), new(0, 0.96f, 0.92f), 0.05f, 0.09f, new(0.3f, 1, 1))
            .Ball(new(0, 1.45f, 0.14f), 0.02f, 0.12f, 0.24f)
            .On(ArmL, Fin, 0.02f).Limb(new(0.14f, 1.14f, -0.1f), new(0.4f, 1.12f, 0.06f), 0.04f, 0.11f, new(1, 0.25f, 1))
            .On(Pelvis, Crown, 0.004f).Limb(new(0.06f, 1.15f, -0.44f), new(0.24f, 1.02f, -0.5f), 0.016f, 0.012f)
            .Limb(new(0, 1.36f, -0.24f), new(0, 1.42f, -0.25f), 0.075f, 0.08f)
            .Limb(new(0, 1.44f, -0.31f), new(0, 1.58f, -0.34f), 0.028f, 0.012f)
            .Limb(new(0.06f, 1.44f, -0.22f), new(0.09f, 1.55f, -0.21f), 0.026f, 0.012f)
            .On(Pelvis, Eye, 0.002f).Ball(new(0.105f, 1.25f, -0.35f), 0.036f);
        return new Sculpture(Oddities.BatRig, texture, 512).Add(new ClayMesher(0.011f, 2400).Of(clay), (in SurfacePoint s) => s.Part switch
        {
            Eye => Beast.Look(s, Palette.Gold),
            Crown => Prop.Steel(Palette.Gold)(s),
            Lips => ColorMath.Lit(ColorMath.Of(Palette.Dusk.Lighter(0.3f)), s.Shade),
            Fin => ColorMath.Lit(
                ColorMath.Of(Palette.Jade.Lighter(0.2f)) * (0.85f + 0.15f * MathF.Sin(s.Place.Z * 70 + s.Place.Y * 50)), s.Shade),
            _ => ColorMath.Lit(Skin(s.Place), s.Shade),
        });
    }

    // Red on the back and pale on the belly, in rows of scales that each have a dark rim.
    private static Vector3 Skin(Vector3 at)
    {
        const float Size = 0.07f;
        var along = at.Z / Size;
        // Above height 1.2 the distance from the middle is taken off, and below it is added, so
        // the count goes on where back and belly turn level. The floor is a float, so halving it
        // shifts every second row by half a scale.
        var across = (at.Y - MathF.Abs(at.X) * MathF.Sign(at.Y - 1.2f)) / Size + MathF.Floor(along) / 2;
        // Distance from the middle of the scale's front edge, 0 to about 1.12. For (0.05, 1.3,
        // 0.1) along is 1.43 and across 18.36, which gives 0.45: under 0.55, so full brightness.
        // From 1 on it is the dark rim.
        var rim = new Vector2(along - MathF.Floor(along), across - MathF.Floor(across) - 0.5f).Length();
        var color = ColorMath.Mix(ColorMath.Of(Palette.Parchment), new(0.86f, 0.36f, 0.16f), Wash.SmoothStep(1.02f, 1.2f, at.Y));
        // The head, forward of z = -0.24, has no scales.
        return at.Z < -0.24f ? color : color * (1.08f - 0.36f * Wash.SmoothStep(0.55f, 1, rim));
    }
}
