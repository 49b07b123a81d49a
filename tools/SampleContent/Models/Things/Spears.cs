/*
 * Builds spears as recipes that draw onto a Prop, each run only when it is invoked. Apart from the
 * plain wooden one, they start with Shaft, which gives the pole and its bands, and then add a
 * blade and a tuft, some also horns and light. Heights are signed, so the blades lie below -1 and
 * smaller numbers are nearer the tip.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Spears, from the plainest on. The hand is at 0, the blade points down.</summary>
internal static class Spears
{
    /// <summary>
    /// Blades that follow Shaft start above its end at -1.1, so that they grow out of the band; the
    /// dragon's starts at -1.12, and the head lofted from -0.98 to -1.2 hides the join. Tufts are
    /// given from the blade back towards the hand, and widen that way. Horns mirrors its points in
    /// z, so one side of a crescent is enough. Glow fades out at its ends and therefore runs past
    /// the tip: to -1.74 for a blade that ends at -1.68.
    /// </summary>
    public static readonly Action<Prop>[] All =
    [
        // Hard wood, cut to a point.
        t => t.Loft(6, 6, (in SurfacePoint s) => Prop.Wood(s.Share.Y > 0.88f ? Metals.Hemp : Metals.Hardwood)(s), At(0.96f, 0.014f, 0.014f),
            At(-0.4f, 0.0145f, 0.0145f),
                At(-1.02f, 0.015f, 0.015f), At(-1.22f, 0.001f, 0.001f))
            .Bar(new(0, -0.94f, 0), new(0, -1.02f, 0), 0.019f, Prop.Dyed(Metals.Hemp)),
        Guard,
        // With a large red tuft behind the blade.
        t => Shaft(t, Palette.Pillar.Lighter(0.08f), Palette.OldGold)
            .Loft(4, 6, Prop.Steel(Metals.Steel), At(-1.08f, 0.014f, 0.01f), At(-1.17f, 0.036f, 0.009f), At(-1.3f, 0.03f, 0.007f),
                At(-1.56f, 0.001f, 0.001f))
            .Tuft(new(0, -1.1f, 0), new(0, -0.82f, 0), 0.075f, Palette.Cinnabar.Lighter(0.08f)),
        // Silver, with a crescent on either side.
        t => Shaft(t, Metals.Snow.Darker(0.12f), Metals.Azure)
            .Loft(4, 7, Metals.Blade(Metals.Steel, Metals.Ice), At(-1.08f, 0.016f, 0.012f), At(-1.2f, 0.04f, 0.01f),
                At(-1.36f, 0.03f, 0.008f), At(-1.68f, 0.001f, 0.001f))
            .Horns(Metals.Blade(Metals.Steel, Metals.Ice), new(0.007f, 0.03f),
                new(0, -1.1f, 0.1f), new(0, -1.24f, 0.15f), new(0, -1.42f, 0.1f))
            .Horns(Metals.Blade(Metals.Steel, Metals.Ice), new(0.007f, 0.03f),
                new(0, -1.12f, 0.11f), new(0, -1.04f, 0.1f), new(0, -0.96f, 0.05f))
            .Bar(new(0, -1.14f, -0.12f), new(0, -1.14f, 0.12f), 0.008f, Prop.Steel(Palette.OldGold), 5)
            .Tuft(new(0, -1.1f, 0), new(0, -0.86f, 0), 0.05f, Metals.Azure.Darker(0.1f))
            .Glow(new(0, -1.02f, 0), new(0, -1.74f, 0), 0.2f, Metals.Azure.Darker(0.5f)),
        // A white dragon's head, from which a wavy blade comes.
        t => Shaft(t, Palette.Gold, Palette.Cinnabar)
            .Loft(4, 14, Metals.Blade(Metals.Snow, Palette.Gold), At(-1.12f, 0.026f, 0.014f), At(-1.24f, 0.066f, 0.012f),
                At(-1.36f, 0.04f, 0.01f), At(-1.5f, 0.062f, 0.009f), At(-1.62f, 0.034f, 0.007f), At(-1.74f, 0.042f, 0.006f),
                At(-1.96f, 0.001f, 0.001f))
            .Loft(7, 4, Prop.Steel(Metals.Snow), At(-0.98f, 0.016f, 0.016f), At(-1.06f, 0.044f, 0.036f), At(-1.13f, 0.05f, 0.036f),
                At(-1.2f, 0.026f, 0.02f))
            .Horns(Prop.Steel(Palette.Gold), new(0.014f, 0.022f), new(0, -1.08f, 0.03f), new(0, -1.06f, 0.11f), new(0, -0.94f, 0.17f))
            .Horns(Prop.Steel(Palette.Gold), new(0.014f, 0.02f), new(0, -1.14f, 0.03f), new(0, -1.2f, 0.12f), new(0, -1.33f, 0.13f))
            .Tuft(new(0, -1.02f, 0), new(0, -0.66f, 0), 0.085f, Metals.Violet)
            .Glow(new(0, -1.02f, 0), new(0, -2.04f, 0), 0.24f, Palette.Gold.Mix(Metals.Violet, 0.35f).Darker(0.45f)),
    ];

    /// <summary>What guards carry as well.</summary>
    public static void Guard(Prop t) => Shaft(t, new(0xFF7A4A32), Palette.OldGold)
        .Loft(4, 5, Prop.Steel(Metals.Steel.Darker(0.08f)), At(-1.05f, 0.013f, 0.009f), At(-1.11f, 0.029f, 0.007f),
            At(-1.19f, 0.03f, 0.006f), At(-1.38f, 0.001f, 0.001f))
        .Tuft(new(0, -1.06f, 0), new(0, -0.92f, 0), 0.03f, Palette.Jade.Darker(0.15f));

    /// <summary>
    /// The bands are wider than the pole (0.019 and 0.02 against 0.0145) and cover its two ends. A
    /// blade added afterwards counts on the lower end staying at -1.1.
    /// </summary>
    private static Prop Shaft(Prop t, SKColor wood, SKColor band) => t
        .Bar(new(0, 0.96f, 0), new(0, -1.1f, 0), 0.0145f, Prop.Wood(wood))
        .Bar(new(0, 0.94f, 0), new(0, 1, 0), 0.019f, Prop.Steel(band))
        .Bar(new(0, -1.03f, 0), new(0, -1.1f, 0), 0.02f, Prop.Steel(band));

    /// <summary>
    /// Width goes along z and thickness along x, so Hoop gets them in the opposite order. Swapped,
    /// a blade would lie across the plane in which Horns places its points.
    /// </summary>
    private static Hoop At(float y, float wide, float thick) => new(new(0, y, 0), thick, wide);
}
