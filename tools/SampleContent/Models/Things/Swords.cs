/*
 * Builds straight swords as recipes that draw onto a Prop: a hilt with its tassel, a blade lofted
 * from Edge hoops, then a guard and perhaps light. The bamboo one does without Hilt and has a cord
 * for a grip instead. SevenStars is a recipe of the same kind, kept outside the list, with a paint
 * of its own that sets stars on the blade. Heights are signed, with the tip at the lowest.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Straight blades with two edges, from the plainest on. The hand is at 0, the blade points down.</summary>
internal static class Swords
{
    /// <summary>
    /// Guards made with Horns begin at or near z 0, so the mirrored halves meet in the middle of
    /// the blade. The wavy blade gets its shape from widths that alternate, 0.05, 0.032, 0.052,
    /// 0.034, 0.048, and takes 16 rows where the others have 5 to 8, to keep the waves round. Light
    /// runs past the tip because it fades out at its ends: to -1.2 for a blade that ends at -1.12.
    /// Hilt widens the tassel with its length, so 0.34 gives a little over 0.013.
    /// </summary>
    public static readonly Action<Prop>[] All =
    [
        // Bamboo: cut to a point, bound with cord.
        t => t
            .Loft(5, 8, Metals.Bamboo, Edge(0.08f, 0.014f, 0.012f), Edge(-0.1f, 0.021f, 0.011f), Edge(-0.66f, 0.02f, 0.009f),
                Edge(-0.84f, 0.002f, 0.004f))
            .Bar(new(0, 0.06f, 0), new(0, -0.06f, 0), 0.0165f, Prop.Dyed(Metals.Hemp)),
        // Plain iron.
        t => Hilt(t, Metals.Iron, Metals.Leather, Palette.Jade, 0.13f)
            .Loft(4, 5, Prop.Steel(Metals.Iron), Edge(-0.07f, 0.02f, 0.005f), Edge(-0.4f, 0.019f, 0.0045f), Edge(-0.76f, 0.015f, 0.004f),
                Edge(-0.84f, 0.001f, 0.001f))
            .Bar(new(0, -0.06f, -0.05f), new(0, -0.06f, 0.05f), 0.009f, Prop.Steel(Metals.Iron), 5),
        // Bright and broad, with a half moon for its guard.
        t => Hilt(t, Palette.OldGold, Palette.NightBlue, Metals.Azure, 0.2f)
            .Loft(4, 7, Prop.Steel(Metals.Steel), Edge(-0.07f, 0.022f, 0.006f), Edge(-0.3f, 0.024f, 0.0055f), Edge(-0.62f, 0.031f, 0.005f),
                Edge(-0.8f, 0.024f, 0.004f), Edge(-0.92f, 0.001f, 0.001f))
            .Horns(Prop.Steel(Palette.OldGold), new(0.012f, 0.017f), new(0, -0.05f, 0), new(0, -0.065f, -0.06f), new(0, -0.12f, -0.085f),
                new(0, -0.18f, -0.07f)),
        // Blue, with a guard like swept wings.
        t => Hilt(t, Palette.Gold, Palette.Night.Lighter(0.2f), Metals.Azure, 0.28f)
            .Loft(4, 8, Metals.Blade(Metals.Azure, Metals.Ice), Edge(-0.07f, 0.026f, 0.008f), Edge(-0.2f, 0.021f, 0.007f),
                Edge(-0.5f, 0.036f, 0.006f), Edge(-0.84f, 0.03f, 0.005f), Edge(-1.02f, 0.001f, 0.001f))
            .Horns(Prop.Steel(Palette.Gold), new(0.012f, 0.024f), new(0, -0.06f, 0), new(0, -0.05f, -0.07f), new(0, 0.01f, -0.14f))
            .Glow(new(0, -0.1f, 0), new(0, -1.06f, 0), 0.11f, Metals.Azure.Darker(0.45f)),
        // Jade: a wavy blade between golden jaws.
        t => Hilt(t, Palette.Gold, Palette.Pillar, Palette.Cinnabar.Lighter(0.1f), 0.34f)
            .Loft(4, 16, Metals.Blade(Metals.Jade, Metals.PaleJade), Edge(-0.08f, 0.03f, 0.01f), Edge(-0.24f, 0.05f, 0.009f),
                Edge(-0.38f, 0.032f, 0.008f),
                Edge(-0.54f, 0.052f, 0.008f), Edge(-0.7f, 0.034f, 0.007f), Edge(-0.88f, 0.048f, 0.006f), Edge(-1.12f, 0.001f, 0.001f))
            .Horns(Prop.Steel(Palette.Gold), new(0.024f, 0.03f), new(0, -0.04f, 0), new(0, -0.08f, -0.05f), new(0, -0.17f, -0.075f),
                new(0, -0.23f, -0.05f))
            .Horns(Prop.Steel(Palette.Gold), new(0.012f, 0.016f), new(0, -0.06f, -0.02f), new(0, -0.03f, -0.09f), new(0, 0.06f, -0.13f))
            .Glow(new(0, -0.1f, 0), new(0, -1.2f, 0), 0.17f, Metals.Jade.Darker(0.35f)),
    ];

    /// <summary>Black iron with seven stars of gold along it.</summary>
    public static void SevenStars(Prop t) => Hilt(t, Palette.OldGold, Metals.Leather, Metals.Violet, 0.24f)
        .Loft(4, 7, (in SurfacePoint s) =>
            {
                // Cuts the length into eight steps, so that the whole numbers between the ends, 1
                // to 7, are the centres of the stars.
                var along = s.Share.Y * 8;
                // The offset from the nearest centre. Doubling Share.X and taking the rest puts a
                // centre at 0.25 and at 0.75, one on each face. The two factors set the size: a
                // star reaches 0.55 / 3, about 0.18 of a step, along the blade.
                var star = new Vector2((s.Share.X * 2 % 1 - 0.5f) * 2.4f, (along - MathF.Round(along)) * 3);
                // Steps 0 and 8 are left out, as they would put half stars at the hilt and the
                // tip. In the middle of a face, 3.1 is 0.3 from its centre and gold, 3.25 is 0.75
                // away and iron. The gold skips the shading that Steel applies.
                return MathF.Round(along) is > 0 and < 8 && star.Length() < 0.55f
                    ? ColorMath.Of(Palette.Gold) * 1.1f
                    : Prop.Steel(Metals.Black.Lighter(0.2f))(s);
            },
            Edge(-0.07f, 0.034f, 0.008f), Edge(-0.5f, 0.033f, 0.007f), Edge(-0.86f, 0.032f, 0.006f), Edge(-0.98f, 0.001f, 0.001f))
        .Bar(new(0, -0.06f, -0.075f), new(0, -0.06f, 0.075f), 0.014f, Prop.Steel(Palette.OldGold), 6)
        .Glow(new(0, -0.1f, 0), new(0, -1.02f, 0), 0.12f, Metals.Violet.Darker(0.25f));

    /// <summary>Grip, pommel and tassel.</summary>
    private static Prop Hilt(Prop t, SKColor metal, SKColor grip, SKColor tassel, float length) => t
        .Bar(new(0, 0.085f, 0), new(0, -0.06f, 0), 0.012f, Prop.Wood(grip))
        .Loft(6, 2, Prop.Steel(metal), Edge(0.115f, 0.004f, 0.004f), Edge(0.098f, 0.019f, 0.019f), Edge(0.08f, 0.008f, 0.008f))
        .Tuft(new(0, 0.1f, 0), new(0, 0.105f, length), 0.008f + 0.016f * length, tassel);

    // A diamond across: broad from edge to edge, thin through the ridge.
    private static Hoop Edge(float y, float wide, float thick) => new(new(0, y, 0), thick, wide);
}
