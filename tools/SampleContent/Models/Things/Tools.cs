/*
 * Draws the things that townspeople carry, one method for each, onto a Prop that the caller has
 * already placed. Long parts are bars and lofts, while solid lumps such as a gourd or a hammer's
 * head are sculpted in clay. Coordinates are relative to the hand, except in Pole, whose heights
 * count from the figure's origin and so need a Prop placed for that.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>What townspeople have in their hands. The hand is at 0; what hangs down here points forward on them.</summary>
internal static class Tools
{
    private static readonly SKColor wood = new(0xFF7A5638), bamboo = new(0xFFA48A50), paper = Palette.Parchment;

    /// <summary>An old branch, with a gourd tied to it.</summary>
    public static void Staff(Prop t) => t
        .Loft(6, 10, Prop.Wood(wood), new(new(0, 0.98f, 0), 0.012f, 0.012f), new(new(0.006f, 0.4f, 0), 0.015f, 0.014f),
            new(new(-0.006f, -0.1f, 0.004f), 0.0145f, 0.015f),
            new(new(0.01f, -0.62f, -0.006f), 0.017f, 0.017f), new(new(0.03f, -0.78f, 0.01f), 0.024f, 0.022f),
            new(new(0.01f, -0.86f, 0.03f), 0.014f, 0.014f))
        .Clay(0.008f, 200, Prop.Wood(new(0xFFC98A48)),
            c => c.Ball(new(0.05f, -0.6f, 0.03f), 0.038f).Ball(new(0.05f, -0.6f, 0.085f), 0.026f)
                .Limb(new(0.05f, -0.6f, -0.03f), new(0.05f, -0.6f, -0.055f), 0.009f, 0.007f), symmetric: false)
        .Tuft(new(0.05f, -0.6f, -0.02f), new(0.05f, -0.55f, 0.13f), 0.008f, Palette.Cinnabar);

    /// <summary>A lamp on a pole; its paper glows by itself.</summary>
    public static void Lantern(Prop t)
    {
        // The paper hangs at z 0.24, under the arm that reaches to 0.26. The lamp's end of the
        // pole is at negative y, so the lamp hangs towards +y, back along the pole. Its paint
        // ignores the shade, which makes it look lit from within: reddish at both ends, pale in
        // the middle, with ten darker ribs around.
        Hoop At(float y, float wide) => new(new(0, y, 0.24f), wide, wide);
        t.Bar(new(0, 0.98f, 0), new(0, -0.95f, 0), 0.013f, Prop.Wood(wood))
            .Bar(new(0, -0.93f, -0.01f), new(0, -0.9f, 0.26f), 0.008f, Prop.Wood(wood))
            .Bar(new(0, -0.905f, 0.24f), new(0, -0.855f, 0.24f), 0.004f, Prop.Wood(wood), 4)
            .Loft(10, 6, (in SurfacePoint s) => ColorMath.Mix(new(1, 0.55f, 0.26f), new(1, 0.95f, 0.76f),
                MathF.Sin(s.Share.Y * MathF.PI)) * (MathF.Cos(s.Share.X * MathF.Tau * 10) > 0.93f ? 0.75f : 1),
                At(-0.62f, 0.03f), At(-0.64f, 0.065f), At(-0.74f, 0.1f), At(-0.84f, 0.065f), At(-0.86f, 0.03f))
            .Tuft(new(0, -0.62f, 0.24f), new(0, -0.44f, 0.24f), 0.012f, Palette.Cinnabar);
    }

    /// <summary>
    /// The head is centred on the handle's end, so the wood stops inside it. It lies at x 0 and can
    /// keep Clay's symmetry, which the gourd of Staff and the flowers of Basket, standing to one
    /// side, turn off.
    /// </summary>
    public static void Hammer(Prop t) => t
        .Bar(new(0, 0.12f, 0), new(0, -0.3f, 0), 0.014f, Prop.Wood(wood))
        .Clay(0.008f, 120, Prop.Steel(new(0xFF70757F)), c => c.Box(new(0, -0.3f, -0.01f), 0.034f, 0.034f, 0.075f, 0.01f));

    /// <summary>Bound in blue, with its title on a strip of paper.</summary>
    public static void Book(Prop t) => t
        .Clay(0.008f, 90,
            (in SurfacePoint s) => ColorMath.Lit(
                ColorMath.Of(Math.Abs(s.Normal.X) > 0.6f ? Palette.NightBlue.Lighter(0.1f) : paper), s.Shade),
            c => c.Box(new(0, -0.06f, 0), 0.018f, 0.11f, 0.078f, 0.004f));

    /// <summary>
    /// Three bars on one axis: the rod shows 0.04 beyond the paper at both ends, and the ribbon
    /// stands 0.002 above the paper so that it is not buried.
    /// </summary>
    public static void Scroll(Prop t) => t
        .Bar(new(0, 0.14f, 0), new(0, -0.16f, 0), 0.022f, Prop.Wood(paper), 9)
        .Bar(new(0, 0.18f, 0), new(0, -0.2f, 0), 0.011f, Prop.Wood(wood))
            .Bar(new(0, 0.012f, 0), new(0, -0.012f, 0), 0.024f, Prop.Dyed(Palette.Cinnabar), 9);

    /// <summary>Flowers in a basket that hangs from the arm.</summary>
    public static void Basket(Prop t)
    {
        Hoop At(float y, float wide) => new(new(0, y, 0), wide, wide);
        // The first hoop lies inside the rim and closes the top, which gives the flowers a bed to
        // sink into.
        t.Loft(12, 3, Prop.Wood(bamboo), At(-0.15f, 0.02f), At(-0.16f, 0.125f), At(-0.22f, 0.13f), At(-0.29f, 0.09f));
        for (var i = 0; i < 9; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            // The root spreads the flowers evenly over the area. The last lies 0.085 out, and with
            // its radius of 0.027 stays within the rim of 0.125.
            var far = 0.03f * MathF.Sqrt(i);
            t.Clay(0.012f, 26, Prop.Dyed(i % 3 == 0 ? Palette.Gold : i % 3 == 1 ? new(0xFFE3A9A6) : Palette.Cinnabar.Lighter(0.2f)),
                c => c.Ball(new(cos * far, -0.135f + 0.01f * cos, sin * far), 0.027f), symmetric: false);
        }
        for (var i = 0; i < 6; i++)
        {
            // Half an arch from rim to rim: k = 0 is (0.125, -0.16), k = 3 passes through the hand
            // at 0, k = 6 is (-0.125, -0.16). Neighbouring bars share a point, so the arch has no
            // gaps.
            Vector3 On(int k) => new(0.125f * MathF.Cos(k * MathF.PI / 6), -0.16f + 0.16f * MathF.Sin(k * MathF.PI / 6), 0);
            t.Bar(On(i), On(i + 1), 0.006f, Prop.Wood(bamboo), 5);
        }
    }

    /// <summary>A pole over the shoulder, a basket at each end; in the figure's own space.</summary>
    public static void Pole(Prop t)
    {
        t.Bar(new(-0.15f, 1.56f, -0.78f), new(-0.15f, 1.56f, 0.78f), 0.014f, Prop.Wood(bamboo));
        // Each basket hangs 0.06 in from its end of the pole.
        foreach (var z in (float[])[-0.72f, 0.72f])
        {
            // The second loft is a low heap that rises from 1 at the side to 1.03 in the middle,
            // just above the rim at 1.02.
            t.Loft(12, 4, Prop.Wood(new(0xFF9A7A48)), new(new(-0.15f, 1.02f, z), 0.16f, 0.16f), new(new(-0.15f, 0.95f, z), 0.165f, 0.165f),
                new(new(-0.15f, 0.78f, z), 0.13f, 0.13f), new(new(-0.15f, 0.77f, z), 0.01f, 0.01f))
                .Loft(12, 1, Prop.Dyed(new(0xFFA63E30)), new(new(-0.15f, 1.03f, z), 0.01f, 0.01f), new(new(-0.15f, 1, z), 0.15f, 0.15f));
            // Two cords for each basket, from one point on the pole to either side of the rim.
            foreach (var x in (float[])[-0.15f, 0.15f]) t.Bar(new(-0.15f, 1.56f, z), new(-0.15f + x, 1, z), 0.003f, Prop.Wood(bamboo), 4);
        }
    }
}
