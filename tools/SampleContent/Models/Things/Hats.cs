/*
 * Builds headgear from lofts, clay, horns and bars, placed directly in the coordinates of the
 * figure: y is the height in metres, the face looks towards negative z, and the head's axis lies
 * near z = 0.015. Each hat adds its shapes to the Prop it is given; those that depend on a colour
 * or a rank return a delegate that does so later. Paints are functions of a surface point, so
 * patterns and borders come from where a point lies and not from extra geometry. Most shapes reach
 * slightly into their neighbours, which hides the joints.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>What is worn on the head, where it is on a man of 1.80 m.</summary>
internal static class Hats
{
    private static readonly SKColor straw = new(0xFFC8A565), gauze = new(0xFF1E1C28);

    public static void Straw(Prop t)
    {
        // The hoops share one axis and run from the peak, 4 mm wide instead of a point, down to
        // the brim at 0.3.
        Hoop At(float y, float wide) => new(new(0, y, 0.015f), wide, wide);
        t.Put(new Loft(18, 4, At(1.91f, 0.004f), At(1.885f, 0.045f), At(1.8f, 0.19f), At(1.755f, 0.3f)) { Lining = 0.006f }
            .Of(_ => default), (in SurfacePoint s) =>
            {
                // Flat is in metres, so a ring repeats every 2π / 420, about 1.5 cm.
                var ring = MathF.Cos(s.Flat.Y * 420);
                // The 30 has to stay a whole number: only then does the cosine have the same value
                // at both sides of the seam, where Share.X goes from 1 back to 0.
                var ray = MathF.Cos(s.Share.X * MathF.Tau * 30);
                var edge = s.Share.Y > 0.95f ? 0.6f : 1;
                // Weave and rays keep the straw between 0.71 and 0.97 of its colour, before the
                // darker edge. Shade counts for only 0.55, so even a fully shaded point keeps 0.45
                // of its light.
                return ColorMath.Lit(ColorMath.Of(straw) * (0.84f + 0.07f * ring + 0.06f * ray) * edge, 0.45f + 0.55f * s.Shade);
            });
        // The strings start at 1.77, above the brim's 1.755 and so under the straw, and run
        // forward and inward to below the chin.
        t.Bar(new(0.07f, 1.77f, -0.01f), new(0.03f, 1.585f, -0.07f), 0.003f, Prop.Dyed(Palette.Cinnabar), 4)
            .Bar(new(-0.07f, 1.77f, -0.01f), new(-0.03f, 1.585f, -0.07f), 0.003f, Prop.Dyed(Palette.Cinnabar), 4);
    }

    public static void Headband(Prop t)
    {
        Hoop At(float y, float wide, float deep) => new(new(0, y, 0.016f), wide, deep);
        // The first and last hoops are narrower than the two between them, which turns the borders
        // in towards the head. The tails start at z = 0.118, where the band's back is (0.016 +
        // 0.1025), and end at different heights so that they don't mirror each other.
        t.Loft(20, 3, Prop.Dyed(Palette.Cinnabar), At(1.752f, 0.083f, 0.098f), At(1.748f, 0.0875f, 0.1025f),
            At(1.722f, 0.088f, 0.1035f), At(1.718f, 0.083f, 0.099f))
            .Clay(0.005f, 90, Prop.Steel(Palette.Gold), c => c.Box(new(0, 1.736f, -0.088f), 0.02f, 0.014f, 0.006f, 0.004f))
            .Loft(4, 3, Prop.Dyed(Palette.Cinnabar), new(new(0.01f, 1.74f, 0.118f), 0.014f, 0.003f),
                new(new(0.03f, 1.66f, 0.135f), 0.018f, 0.002f), new(new(0.05f, 1.56f, 0.13f), 0.016f, 0.002f))
            .Loft(4, 3, Prop.Dyed(Palette.Cinnabar), new(new(-0.01f, 1.74f, 0.118f), 0.014f, 0.003f),
                new(new(-0.025f, 1.67f, 0.138f), 0.018f, 0.002f), new(new(-0.035f, 1.6f, 0.135f), 0.016f, 0.002f));
    }

    /// <summary>A cap of jade silk as tall as a hand, with a white band whose ends fly behind.</summary>
    public static void Scholar(Prop t)
    {
        // A positive back moves a hoop behind the axis, which lets the top of the cap lean back by
        // 0.05. The gold ornament uses a negative one: 0.014 - 0.115 puts it at z = -0.101, just
        // before the band's front at -0.096.
        Hoop At(float y, float wide, float deep, float back = 0) => new(new(0, y, 0.014f + back), wide, deep);
        t.Loft(14, 4, (in SurfacePoint s) => new Cloth(new(0xFF3F9F80)) { Pattern = Cloth.Diamonds }.At(s),
                At(1.905f, 0.004f, 0.004f, 0.05f), At(1.897f, 0.06f, 0.044f, 0.05f),
                At(1.84f, 0.076f, 0.08f, 0.016f), At(1.74f, 0.09f, 0.105f))
            .Loft(18, 2, Prop.Dyed(Palette.Parchment), At(1.775f, 0.088f, 0.103f), At(1.75f, 0.095f, 0.11f), At(1.722f, 0.09f, 0.106f))
            .Loft(5, 1, Prop.Steel(Palette.Gold), At(1.775f, 0.004f, 0.004f, -0.115f), At(1.725f, 0.016f, 0.006f, -0.112f));
        // Both ends begin at z = 0.118, inside the band, whose back reaches 0.124.
        foreach (var side in (float[])[1, -1])
            t.Loft(4, 5, Prop.Dyed(Palette.Parchment), new(new(side * 0.015f, 1.75f, 0.118f), 0.01f, 0.003f),
                new(new(side * 0.045f, 1.66f, 0.19f), 0.018f, 0.003f),
                new(new(side * 0.075f, 1.5f, 0.225f), 0.02f, 0.003f), new(new(side * 0.12f, 1.36f, 0.26f), 0.016f, 0.002f));
    }

    /// <summary>A band of gold with five rays.</summary>
    public static void Diadem(Prop t)
    {
        Hoop At(float y, float wide, float deep) => new(new(0, y, 0.016f), wide, deep);
        t.Loft(18, 2, Prop.Steel(Palette.Gold), At(1.765f, 0.084f, 0.099f), At(1.75f, 0.0895f, 0.1045f), At(1.732f, 0.085f, 0.101f));
        for (var ray = -2; ray <= 2; ray++)
        {
            // Angle 0 is the middle of the forehead, hence the minus before the cosine. The outer
            // rays stand at ±0.84 radians.
            var (sin, cos) = MathF.SinCos(ray * 0.42f);
            var root = new Vector3(0.086f * sin, 1.755f, 0.016f - 0.101f * cos);
            // The middle ray is 0.15 high, its neighbours 0.124 and the outer ones 0.098.
            var high = 0.15f - 0.026f * Math.Abs(ray);
            t.Horn(Prop.Steel(Palette.Gold), new(0.015f, 0.007f), root, root + new Vector3(0.03f * sin, high * 0.5f, -0.022f * cos),
                root + new Vector3(0.07f * sin, high, -0.012f * cos));
        }
        t.Horn(Prop.Dyed(new(0xFF9A6AE8)), new(0.012f, 0.01f), new(0, 1.765f, -0.094f), new(0, 1.745f, -0.097f), new(0, 1.725f, -0.093f));
    }

    /// <summary>A small round cap, as merchants have it.</summary>
    public static Action<Prop> Round(SKColor color) => t => t
        .Clay(0.007f, 260,
            (in SurfacePoint s) => s.Place.Y < 1.772f
                ? ColorMath.Lit(ColorMath.Of(Palette.OldGold), s.Shade)
                : new Cloth(color) { Pattern = Cloth.Diamonds }.At(s),
            c => c.Limb(new(0, 1.765f, 0.012f), new(0, 1.815f, 0.014f), 0.09f, 0.074f, new(0.96f, 0.5f, 1.08f))
                .Ball(new(0, 1.872f, 0.014f), 0.011f));

    /// <summary>Black gauze, with a wing on either side for those who hold an office.</summary>
    public static Action<Prop> Gauze(bool wings) => t =>
    {
        t.Clay(0.008f, 300, Prop.Wood(gauze), c =>
            c.Limb(new(0, 1.76f, 0.01f), new(0, 1.795f, 0.012f), 0.09f, 0.084f, new(0.96f, 0.6f, 1.08f))
                .Box(new(0, 1.85f, 0.045f), 0.062f, 0.045f, 0.04f, 0.02f));
        if (!wings) return;
        // Each wing is a flat ball on one side only, so it is built by itself with symmetric off.
        // It reaches from x = 0.08 to 0.26, and its inner end meets the cap.
        foreach (var side in (int[])[1, -1])
            t.Clay(0.007f, 90, Prop.Wood(gauze), c => c.Ball(new(side * 0.17f, 1.79f, 0.075f), 0.09f, 0.02f, 0.006f), symmetric: false);
    };

    /// <summary>
    /// The gold ring is only paint, chosen by height between 1.752 and 1.772; if the helmet is
    /// moved up or down, these limits have to move too. The plates below hang from a loft that Arc
    /// keeps from closing into a full ring.
    /// </summary>
    public static void Helmet(Prop t) => t
        .Clay(0.008f, 420,
            (in SurfacePoint s) => Prop.Steel(s.Place.Y is > 1.752f and < 1.772f ? Palette.OldGold : new(0xFF5C6272))(s),
            c => c.Limb(new(0, 1.745f, 0.014f), new(0, 1.795f, 0.016f), 0.094f, 0.082f, new(0.97f, 0.75f, 1.08f))
                .Ball(new(0, 1.755f, 0.01f), 0.108f, 0.012f, 0.122f).Limb(new(0, 1.85f, 0.016f), new(0, 1.905f, 0.016f), 0.012f, 0.006f))
        .Put(new Loft(20, 2, new Hoop(new(0, 1.752f, 0.03f), 0.094f, 0.1f), new(new(0, 1.69f, 0.04f), 0.104f, 0.106f),
            new(new(0, 1.6f, 0.045f), 0.116f, 0.11f))
        { Arc = (-0.31f, 0.31f), Lining = 0.006f }.Of(_ => default),
            (in SurfacePoint s) => new Cloth(new(0xFF3B4052)) { Pattern = Cloth.Plates, PatternColor = new(0xFF8C8370) }.At(s))
        .Tuft(new(0, 1.9f, 0.016f), new(0, 1.93f, 0.11f), 0.022f, Palette.Cinnabar);

    /// <summary>
    /// The second argument for the cloth is the distance in metres to the nearer side border of the
    /// patch. It is 0 at both open borders and largest midway, so both are treated alike.
    /// </summary>
    public static Action<Prop> Hood(SKColor color) => t => t
        .Put(new Loft(20, 6, new Hoop(new(0, 1.86f, 0.03f), 0.01f, 0.01f), new(new(0, 1.835f, 0.02f), 0.075f, 0.09f),
            new(new(0, 1.72f, 0.02f), 0.112f, 0.13f),
            new(new(0, 1.57f, 0.03f), 0.11f, 0.115f), new(new(0, 1.47f, 0.02f), 0.2f, 0.15f))
        { Arc = (-0.39f, 0.39f), Lining = 0.008f }.Of(_ => default),
            (in SurfacePoint s) => new Cloth(color).At(s, Math.Min(s.Flat.X, s.Size.X - s.Flat.X)));
}
