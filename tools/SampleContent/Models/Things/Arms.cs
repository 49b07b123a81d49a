/*
 * Builds each weapon as a chain of calls that add painted shapes to the given Thing. Lengths are
 * in metres: y runs along the weapon or arm, negative away from the hand or elbow, and a blade is
 * thin in x and broad in z, with the front at negative z. What differs between left and right
 * takes 1 or -1 first and returns a delegate that does the building when it is called. Only the
 * fixed colours are shared.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The weapons that heroes begin with. The hand is at 0, the blade points down.</summary>
internal static class Arms
{
    private static readonly SKColor steel = new(0xFFC4CEDC), leather = new(0xFF4A2E28), brass = Palette.Gold, dark = new(0xFF3A3A48);

    public static void Sword(Thing t) => t
        .Loft(4, 5, Thing.Steel(steel), Blade(-0.07f, 0.019f, 0.0045f), Blade(-0.4f, 0.0175f, 0.004f),
            Blade(-0.74f, 0.014f, 0.0035f), Blade(-0.82f, 0.001f, 0.001f))
        .Clay(0.004f, 220, Thing.Steel(brass), c => c.Limb(new(0, -0.06f, 0), new(0, -0.052f, 0.042f), 0.009f, 0.006f)
            .Limb(new(0, -0.06f, 0), new(0, -0.052f, -0.042f), 0.009f, 0.006f).Ball(new(0, 0.085f, 0), 0.013f, 0.015f, 0.015f))
        .Bar(new(0, 0.075f, 0), new(0, -0.055f, 0), 0.0115f, Thing.Wood(leather))
        .Tuft(new(0, 0.1f, 0), new(0, 0.105f, 0.17f), 0.013f, Palette.Cinnabar);

    /// <summary>
    /// The centre follows 0.12 * down², from z = -0.019 at 0.07 to 0.064 at 0.8. Taking off 0.4 of
    /// the width moves broad places forward, so that the belly swells mostly at the edge.
    /// </summary>
    public static void Sabre(Thing t)
    {
        // The edge is in front, the back curves away from it.
        Hoop At(float down, float wide, float thick) => new(new(0, -down, -0.012f + 0.12f * down * down - wide * 0.4f), thick, wide);
        // The steel gets one of two normals instead of the real one: 1 in x where the surface
        // faces forward, 0.2 elsewhere. This sets the edge apart from the rest as a strip of its
        // own.
        t.Loft(6, 8, (in Spot s) => Thing.Steel(steel)(s with { Normal = new(s.Normal.Z < -0.3f ? 1 : 0.2f, 0, 0) }),
            At(0.07f, 0.019f, 0.005f), At(0.3f, 0.023f, 0.0045f),
            At(0.55f, 0.031f, 0.004f), At(0.7f, 0.026f, 0.0035f), At(0.8f, 0.003f, 0.001f))
            .Clay(0.005f, 200, Thing.Steel(brass), c => c.Ball(new(0, -0.06f, 0), 0.024f, 0.007f, 0.045f).Ball(new(0, 0.105f, 0), 0.015f))
            .Bar(new(0, 0.1f, 0), new(0, -0.055f, 0), 0.0135f, Thing.Wood(new(0xFF6A2A26)))
            .Tuft(new(0, 0.11f, 0), new(0.01f, 0.115f, 0.11f), 0.016f, Palette.Cinnabar);
    }

    /// <summary>
    /// Neighbouring pieces overlap or touch: the head starts at -1.05, inside the shaft that ends
    /// at -1.06, and the butt continues from 0.96. A change of the shaft's length has to move them
    /// and the tuft.
    /// </summary>
    public static void Spear(Thing t) => t
        .Bar(new(0, 0.96f, 0), new(0, -1.06f, 0), 0.0135f, Thing.Wood(new(0xFF7A4A32)))
        .Loft(4, 5, Thing.Steel(steel), Blade(-1.05f, 0.012f, 0.009f), Blade(-1.1f, 0.024f, 0.006f),
            Blade(-1.17f, 0.026f, 0.005f), Blade(-1.34f, 0.001f, 0.001f))
        .Tuft(new(0, -1.06f, 0), new(0, -0.9f, 0), 0.034f, Palette.Cinnabar)
        .Bar(new(0, 0.96f, 0), new(0, 1, 0), 0.017f, Thing.Steel(brass));

    /// <summary>It is held in the left hand, and stands upright when the arm points at a target.</summary>
    public static void Bow(Thing t)
    {
        // Share runs from -1 to 1 along z. The grip lies at y = -0.055 and the ends at about
        // 0.227, as the fifth power bends almost only the outer parts.
        Vector3 On(float share) => new(0, 0.06f - 0.115f * MathF.Cos(share * 2.3f) + 0.09f * MathF.Pow(Math.Abs(share), 5), share * 0.68f);
        const int Parts = 12;
        for (var i = -Parts / 2; i < Parts / 2; i++)
        {
            var (from, to) = (i * 2f / Parts, (i + 1) * 2f / Parts);
            var thick = 0.0165f - 0.008f * Math.Abs(from + to) / 2;
            // Only the two middle pieces are red: their sums are ±0.17, those of the next ones
            // ±0.5.
            t.Bar(On(from), On(to), thick, Math.Abs(from + to) < 0.34f ? Thing.Dyed(Palette.Cinnabar) : Thing.Wood(new(0xFF5A3A2C)), 6);
        }
        t.Bar(On(-0.97f), On(0.97f), 0.0018f, Thing.Dyed(Palette.Parchment), 4);
    }

    /// <summary>An iron plate over the knuckles, laced to the wrist.</summary>
    /// <param name="out">1 for the left hand, -1 for the right one: where its back is.</param>
    public static Action<Thing> Fist(int @out) => t => t
        .Clay(0.005f, 420, (in Spot s) => Thing.Steel(s.Part == 0 ? steel : s.Part == 1 ? brass : leather)(s), c =>
        {
            c.On("thing", 0, 0.004f).Box(new(@out * 0.022f, 0.002f, 0), 0.012f, 0.042f, 0.043f, 0.01f)
                .Box(new(@out * 0.004f, -0.036f, 0), 0.024f, 0.009f, 0.044f, 0.007f);
            // Halves are exact in a float, so this gives four knuckles, at z = ±0.0105 and
            // ±0.0315.
            for (var i = -1.5f; i < 2; i++) c.On("thing", 1, 0.002f).Ball(new(@out * 0.012f, -0.044f, i * 0.021f), 0.01f, 0.012f, 0.008f);
            c.On("thing", 2, 0.004f).Limb(new(@out * 0.004f, 0.085f, 0), new(@out * 0.004f, 0.06f, 0), 0.037f, 0.035f);
        }, symmetric: false);

    /// <summary>Needles on a bracer, hung on the elbow.</summary>
    public static Action<Thing> Darts(int @out) => t =>
    {
        Hoop At(float down, float wide) => new(new(0, -down, 0), wide, wide);
        t.Loft(12, 3, Thing.Wood(leather), At(0.085f, 0.04f), At(0.09f, 0.05f), At(0.2f, 0.042f), At(0.21f, 0.034f));
        foreach (var angle in (float[])[-0.5f, 0, 0.5f])
        {
            // Angle 0 points straight out from the arm. At 0.056 the needles clear the bracer,
            // which is 0.05 there.
            Vector3 On(float down, float far) => new(@out * MathF.Cos(angle) * far, -down, MathF.Sin(angle) * far);
            t.Bar(On(0.09f, 0.056f), On(0.2f, 0.05f), 0.005f, Thing.Steel(dark), 5)
                .Loft(4, 2, Thing.Steel(steel), new(On(0.2f, 0.05f), 0.009f, 0.009f), new(On(0.27f, 0.046f), 0.0005f, 0.0005f))
                .Tuft(On(0.09f, 0.056f), On(0.055f, 0.062f), 0.008f, Palette.Cinnabar);
        }
    };

    // A diamond across: broad from edge to edge, thin through the ridge.
    private static Hoop Blade(float y, float wide, float thick) => new(new(0, y, 0), thick, wide);
}
