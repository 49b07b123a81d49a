/*
 * Builds weapons for the forearm, each as a bracer with its own needles, knives or wheel around
 * it. The elbow is at 0, and helpers take the distance down the arm as a positive number and turn
 * it into negative y. The sign given to the constructor mirrors everything in x, so one set of
 * recipes serves both arms. Reading the list only creates delegates; shapes are added when one of
 * them is called with a Prop.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>Hidden weapons, from the plainest on: they are worn on a bracer and hang from the elbow.</summary>
/// <param name="out">1 for the left arm, -1 for the right one.</param>
internal sealed class Needles(int @out)
{
    /// <summary>
    /// A property and not a static field, as the recipes use the side of this instance. Each read
    /// makes a new array.
    /// </summary>
    public Action<Prop>[] All =>
    [
        t =>
        {
            Bracer(t, Prop.Dyed(Metals.Hemp), 0.042f);
            // The canes are longer than the bracer, which spans 0.085 to 0.21, and show at both of
            // its ends.
            foreach (var angle in (float[])[-0.5f, 0, 0.5f]) t.Bar(On(angle, 0.06f, 0.054f), On(angle, 0.25f, 0.05f), 0.005f,
                Metals.Bamboo, 4);
        },
        // Throwing knives, as narrow as leaves of a willow.
        t =>
        {
            Bracer(t, Prop.Wood(Metals.Leather), 0.048f);
            foreach (var angle in (float[])[-0.6f, 0, 0.6f])
                t.Loft(4, 4, Metals.Blade(Palette.Jade, Metals.PaleJade), Leaf(angle, 0.08f, 0.004f), Leaf(angle, 0.14f, 0.018f),
                    Leaf(angle, 0.22f, 0.015f), Leaf(angle, 0.32f, 0.001f));
        },
        // Blossoms on the ends of steel needles.
        t =>
        {
            Bracer(t, Prop.Dyed(Palette.Cinnabar), 0.05f);
            // The middle blossom sits higher. Side by side the centres would be about 5 cm apart,
            // less than twice the petals' reach of 3.6 cm; the step of 0.05 makes it about 7.2 cm.
            foreach (var (angle, down) in (ReadOnlySpan<(float, float)>)[(-0.75f, 0.09f), (0, 0.04f), (0.75f, 0.09f)])
            {
                t.Bar(On(angle, down, 0.062f), On(angle, 0.3f, 0.056f), 0.005f, Prop.Steel(Metals.Steel), 4);
                for (var petal = 0; petal < 5; petal++)
                {
                    var (sin, cos) = MathF.SinCos(petal * MathF.Tau / 5);
                    var at = On(angle, down, 0.07f);
                    // Petals spread in the plane of y and z, and their tips lie 0.016 further out,
                    // which makes a shallow cup.
                    t.Horn(Prop.Dyed(new(0xFFF2A0BC)), new(0.014f, 0.017f), at,
                        at + new Vector3(@out * 0.016f, cos * 0.036f, sin * 0.036f));
                }
            }
        },
        // A wheel with four blades.
        t =>
        {
            Bracer(t, Prop.Steel(Palette.NightBlue.Lighter(0.1f)), 0.052f);
            const int Parts = 8;
            // Turn 0 is the top of the wheel. Its centre is 0.13 down the arm, and 0.085 keeps it
            // clear of the bracer's 0.052.
            Vector3 Rim(float turn, float far) => new(@out * 0.085f, -0.13f + far * MathF.Cos(turn), far * MathF.Sin(turn));
            for (var i = 0; i < Parts; i++) t.Bar(Rim(i * MathF.Tau / Parts, 0.105f), Rim((i + 1) * MathF.Tau / Parts, 0.105f), 0.012f,
                Prop.Steel(Metals.Steel), 5);
            for (var i = 0; i < 4; i++)
            {
                var turn = i * MathF.PI / 2;
                // The blades start just inside the rim of 0.105, and the growing turn sweeps them
                // back like a pinwheel.
                t.Horn(Metals.Blade(Metals.Azure, Metals.Ice), new(0.005f, 0.036f), Rim(turn, 0.1f), Rim(turn + 0.35f, 0.16f),
                    Rim(turn + 0.85f, 0.2f));
            }
            t.Glow(new(@out * 0.085f, 0.08f, 0), new(@out * 0.085f, -0.34f, 0), 0.21f, Metals.Azure.Darker(0.6f));
        },
        // An open fan of iron ribs, with stars on it.
        t =>
        {
            Bracer(t, Prop.Steel(Palette.Gold), 0.055f);
            const int Ribs = 7;
            for (var rib = 0; rib < Ribs; rib++)
            {
                var turn = (rib - (Ribs - 1) / 2f) * 0.29f;
                // Every other rib lies 4 mm further out, so that neighbours, which meet where they
                // are broadest, don't share a plane.
                Vector3 Along(float far) => new(@out * (0.075f + 0.004f * (rib % 2)), 0.02f - far * MathF.Cos(turn), far * MathF.Sin(turn));
                var side = Quaternion.CreateFromAxisAngle(Vector3.UnitX, turn);
                Hoop Rib(float far, float wide) => new(Along(far), new(0.003f, wide), side);
                t.Loft(4, 4, Starry, Rib(0.03f, 0.006f), Rib(0.2f, 0.028f), Rib(0.34f, 0.05f), Rib(0.4f, 0.002f));
            }
            t.Glow(new(@out * 0.078f, 0.06f, 0), new(@out * 0.078f, -0.44f, 0), 0.3f, Metals.Violet.Darker(0.55f));
        },
    ];

    /// <summary>
    /// The widths at both ends are smaller, which turns the rims in towards the arm.
    /// </summary>
    private static void Bracer(Prop t, Paint paint, float wide) =>
        t.Loft(10, 3, paint, Around(0.085f, wide * 0.8f), Around(0.09f, wide), Around(0.2f, wide * 0.84f), Around(0.21f, wide * 0.66f));

    private static Hoop Around(float down, float wide) => new(new(0, -down, 0), wide, wide);

    /// <summary>
    /// Only x is mirrored: a positive angle leads to positive z on both arms.
    /// </summary>
    private Vector3 On(float angle, float down, float far) => new(@out * MathF.Cos(angle) * far, -down, MathF.Sin(angle) * far);

    /// <summary>
    /// The rotation brings the x axis onto the line from the arm to the leaf, so the thin side of
    /// 0.004 points outwards and the leaf lies flat along the arm.
    /// </summary>
    private Hoop Leaf(float angle, float down, float wide) =>
        new(On(angle, down, 0.056f), new(0.004f, wide), Quaternion.CreateFromAxisAngle(Vector3.UnitY, -@out * angle));

    /// <summary>
    /// The gold border is tested first and stays free of stars. Stars depend on the place in y and
    /// z, so each rib gets its own.
    /// </summary>
    private static Vector3 Starry(in SurfacePoint s) => s.Share.Y > 0.86f
        ? ColorMath.Of(Palette.Gold)
        : Noise.At(s.Place.Y * 150, s.Place.Z * 150, 9) > 0.86f
            ? ColorMath.Of(Metals.Snow)
            : ColorMath.Of(Metals.Violet.Darker(0.35f)) * (0.85f + 0.5f * s.Share.Y);
}
