/*
 * Builds sabres as recipes that draw onto a Prop given by the caller; nothing is built until a
 * recipe is invoked. A recipe calls Hilt first, lofts the blade from hoops made by At, and may
 * then add rings, horns or light. The Prop's methods return the Prop they were called on, which is
 * why the calls chain. Ground and Striped colour a blade by the place around its hoop, so they
 * rely on the edge lying at half of Share.X.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Curved blades with one edge, from the plainest on. The hand is at 0, the blade points down.</summary>
internal static class Sabres
{
    public static readonly Action<Prop>[] All =
    [
        // Wood, for practice.
        t => Hilt(t, Metals.Hemp, Metals.Leather, Metals.Hemp, 0)
            .Loft(6, 7, Prop.Wood(Metals.Hardwood.Lighter(0.12f)), At(0.06f, 0.02f, 0.011f), At(0.35f, 0.024f, 0.01f),
                At(0.6f, 0.03f, 0.009f), At(0.72f, 0.022f, 0.007f), At(0.78f, 0.004f, 0.002f)),
        Iron,
        // A thick back with three rings in it.
        t =>
        {
            Hilt(t, Palette.OldGold, Palette.Pillar.Darker(0.2f), Palette.Cinnabar, 0.2f)
                .Loft(6, 8, Ground(Metals.Steel, Metals.Black.Lighter(0.2f)), At(0.07f, 0.03f, 0.009f), At(0.3f, 0.042f, 0.009f),
                    At(0.58f, 0.062f, 0.008f), At(0.78f, 0.056f, 0.006f), At(0.9f, 0.004f, 0.001f));
            // The centres step down and back together, from (y, z) = (-0.3, 0.045) to (-0.47,
            // 0.077) and (-0.64, 0.109), because At curves the blade towards +z. If the blade's
            // hoops change, these have to move too.
            for (var ring = 0; ring < 3; ring++) Ring(t, new(0, -0.3f - 0.17f * ring, 0.045f + 0.032f * ring), 0.026f);
        },
        // With flames along the back.
        t =>
        {
            // The third colour replaces the edge that Ground would otherwise take from the face,
            // lightened by half.
            var fire = Ground(Metals.Flame, Palette.Cinnabar.Darker(0.1f), Metals.Glare);
            Hilt(t, Palette.Gold, Palette.Night.Lighter(0.15f), Metals.Flame, 0.26f)
                .Loft(6, 9, fire, At(0.07f, 0.034f, 0.01f), At(0.3f, 0.044f, 0.009f), At(0.6f, 0.064f, 0.008f), At(0.82f, 0.052f, 0.006f),
                    At(1.04f, 0.002f, 0.001f));
            for (var tongue = 0; tongue < 3; tongue++)
            {
                var root = new Vector3(0, -0.3f - 0.2f * tongue, 0.02f + 0.035f * tongue);
                // Horn thins evenly along its points, so these three get 100, 52 and 4 percent of
                // the thickness.
                t.Horn(Prop.Dyed(Metals.Flame), new(0.005f, 0.04f), root, root + new Vector3(0, -0.07f, 0.06f),
                    root + new Vector3(0, -0.19f, 0.075f));
            }
            // The line leans back from z 0.01 to 0.08 to go with the curve, and ends just past the
            // tip at -1.04, since Glow fades to nothing at its ends.
            t.Glow(new(0, -0.08f, 0.01f), new(0, -1.05f, 0.08f), 0.15f, Metals.Flame.Darker(0.5f));
        },
        // As broad as a hand, striped, with a tiger's fangs at its root and teeth on its back.
        t =>
        {
            Hilt(t, Palette.Gold, Palette.Pillar, Palette.Cinnabar.Lighter(0.1f), 0.34f)
                .Loft(6, 12, Striped, At(0.08f, 0.046f, 0.013f), At(0.24f, 0.058f, 0.012f), At(0.6f, 0.088f, 0.01f),
                    At(0.86f, 0.082f, 0.008f), At(1.08f, 0.003f, 0.001f))
                .Loft(7, 3, Prop.Steel(Palette.Gold), At(0.02f, 0.02f, 0.018f), At(0.08f, 0.062f, 0.03f), At(0.15f, 0.05f, 0.02f),
                    At(0.17f, 0.03f, 0.012f));
            // Horns would mirror one distance in z, but the front fang stands further out than the
            // back one. Scaling z bows each outwards: the front one goes from -0.085 to -0.106 and
            // back to -0.089.
            foreach (var z in (float[])[-0.085f, 0.06f])
                t.Horn(Prop.Dyed(Metals.Snow), new(0.012f, 0.016f), new(0, -0.1f, z), new(0, -0.16f, z * 1.25f),
                    new(0, -0.24f, z * 1.05f));
            for (var tooth = 0; tooth < 4; tooth++)
            {
                // Roots run from (y, z) = (-0.36, 0.035) to (-0.81, 0.125), and the points rise
                // towards the hand.
                var root = new Vector3(0, -0.36f - 0.15f * tooth, 0.035f + 0.03f * tooth);
                t.Horn(Prop.Steel(Palette.Gold), new(0.007f, 0.032f), root, root + new Vector3(0, 0.01f, 0.055f),
                    root + new Vector3(0, 0.05f, 0.085f));
            }
            t.Glow(new(0, -0.1f, 0), new(0, -1.12f, 0.08f), 0.19f, Palette.Gold.Darker(0.5f));
        },
    ];

    /// <summary>What robbers and guards carry as well.</summary>
    public static void Iron(Prop t) => Hilt(t, Palette.OldGold, new(0xFF6A2A26), Palette.Cinnabar, 0.11f)
        .Loft(6, 8, Ground(Metals.Steel.Darker(0.1f), Metals.Iron.Darker(0.2f)), At(0.07f, 0.021f, 0.006f), At(0.3f, 0.027f, 0.0055f),
            At(0.55f, 0.038f, 0.005f), At(0.7f, 0.033f, 0.004f), At(0.81f, 0.003f, 0.001f));

    private static Prop Hilt(Prop t, SKColor metal, SKColor grip, SKColor tassel, float length)
    {
        // The grip ends at -0.055, inside the guard that spans -0.05 to -0.07, so no gap shows
        // between them.
        t.Bar(new(0, 0.1f, 0), new(0, -0.055f, 0), 0.0135f, Prop.Wood(grip))
            .Loft(8, 2, Prop.Steel(metal), Flat(-0.05f, 0.02f, 0.016f), Flat(-0.06f, 0.05f, 0.028f), Flat(-0.07f, 0.02f, 0.012f))
            .Loft(6, 2, Prop.Steel(metal), Flat(0.125f, 0.004f, 0.004f), Flat(0.108f, 0.017f, 0.017f), Flat(0.09f, 0.01f, 0.01f));
        // A length of 0 means no tassel; without this case a stub 0.008 wide would remain. Both
        // ways return the same Prop.
        return length == 0 ? t : t.Tuft(new(0, 0.11f, 0), new(0.01f, 0.115f, length), 0.008f + 0.016f * length, tassel);
    }

    private static void Ring(Prop t, Vector3 at, float size)
    {
        const int Parts = 6;
        // On(6) comes round to On(0), so the last bar closes the ring without a special case. The
        // ring lies in the plane of the blade, as x stays fixed.
        Vector3 On(int i) => at + size * new Vector3(0, MathF.Cos(i * MathF.Tau / Parts), MathF.Sin(i * MathF.Tau / Parts));
        for (var i = 0; i < Parts; i++) t.Bar(On(i), On(i + 1), 0.0055f, Prop.Steel(Palette.Gold), 4);
    }

    // The edge is in front, the back curves away from it.
    private static Hoop At(float down, float wide, float thick) =>
        new(new(0, -down, -0.012f + 0.12f * down * down - wide * 0.4f), thick, wide);

    /// <summary>
    /// Takes y as it stands, negative below the hand, where At takes a positive distance down. It
    /// stays centred on the grip, without the curve.
    /// </summary>
    private static Hoop Flat(float y, float wide, float deep) => new(new(0, y, 0), deep, wide);

    /// <summary>Dark along the back, bright where it is ground to its edge.</summary>
    private static Paint Ground(SKColor face, SKColor back, SKColor? edge = null) => (in SurfacePoint s) =>
    {
        // 0 at the edge, 1 at the middle of the back, the same on both faces.
        var fromEdge = Math.Abs(s.Share.X - 0.5f) * 2;
        var tone = ColorMath.Mix(ColorMath.Of(edge ?? face.Lighter(0.5f)), ColorMath.Of(face), (fromEdge - 0.12f) * 5);
        // The face is fully reached at 0.32 from the edge; the back sets in at 0.55 and is full at
        // 0.675. The shade of the spot is not used, unlike in Prop.Steel.
        return ColorMath.Mix(tone, ColorMath.Of(back), (fromEdge - 0.55f) * 8) * (0.9f + 0.16f * Noise.At(s.Flat.X * 60, s.Flat.Y * 16, 6));
    };

    private static Vector3 Striped(in SurfacePoint s)
    {
        var fromEdge = Math.Abs(s.Share.X - 0.5f) * 2;
        // Stripes repeat about every 0.108 along the blade (a full turn divided by 58). The share
        // of fromEdge slants them and the noise makes them uneven.
        var stripe = MathF.Sin(s.Flat.Y * 58 + 3 * fromEdge + 2 * Noise.At(s.Flat.Y * 9, 1, 4));
        // The second test keeps the stripes off the ground edge, however the sine falls.
        return stripe > 0.35f && fromEdge > 0.24f
            ? ColorMath.Of(Metals.Black)
            : Ground(Palette.Gold, Metals.Flame.Darker(0.2f), Metals.Snow)(s);
    }
}
