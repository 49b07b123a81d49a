using System.Numerics;

namespace VQ.SampleContent;

/// <summary>What a new character can choose from, in the order of the letters on the screen.</summary>
internal static class Hairstyles
{
    public static readonly Action<Hair>[] Men =
    [
        // Topknot in a gold crown, with two locks before the ears.
        h => h.Cap().Knot(new(0, 1.832f, 0.03f), 0.028f, pin: true)
            .Lock(new(0.05f, 1.765f, -0.05f), new(0.074f, 1.71f, -0.045f), new(0.076f, 1.615f, -0.03f), 0.008f),
        // Half of it loose down the back.
        h => h.Cap().Knot(new(0, 1.828f, 0.04f), 0.026f).Tail(1.66f, 1.22f, 0.07f, 0.03f),
        // High tail with a ribbon.
        h => h.Cap().Tail(1.8f, 1.3f, 0.042f, 0.036f, ribbon: true)
            .Lock(new(0.016f, 1.782f, -0.05f), new(0.048f, 1.742f, -0.07f), new(0.066f, 1.685f, -0.06f)),
        // Tied low in the neck.
        h => h.Cap(0.006f).Tail(1.62f, 1.3f, 0.034f, 0.028f, ribbon: true),
        // Short and wild, with a headband.
        h => Wild(h.Cap(0.01f, 0.014f)).Band(),
        // Cropped.
        h => h.Cap(-0.004f, 0.003f),
        // Loose on all sides.
        h => h.Cap(0.004f, 0.014f).Tail(1.68f, 1.25f, 0.085f, 0.036f)
            .Lock(new(0.03f, 1.785f, -0.05f), new(0.082f, 1.7f, -0.05f), new(0.084f, 1.52f, -0.015f), 0.016f),
        // Two knots behind a band.
        h => h.Cap().Knot(new(0.045f, 1.815f, 0.04f), 0.024f, band: false).Band(1.735f),
    ];

    public static readonly Action<Hair>[] Women =
    [
        // Two loops, and a long tail under them.
        h => Parted(h).Loops(new(0.012f, 1.81f, 0.035f), 0.03f).Tail(1.68f, 1.12f, 0.066f, 0.028f),
        // Knot with a pin.
        h => Parted(h).Knot(new(0, 1.82f, 0.06f), 0.036f, pin: true),
        // Loose to the hips.
        h => Parted(h).Tail(1.7f, 1.0f, 0.082f, 0.032f, ribbon: true)
            .Lock(new(0.045f, 1.765f, -0.05f), new(0.076f, 1.69f, -0.045f), new(0.07f, 1.45f, -0.07f), 0.011f),
        // High tail for who fights.
        h => h.Cap(0.004f).Tail(1.81f, 1.24f, 0.04f, 0.036f, ribbon: true)
            .Lock(new(0.012f, 1.783f, -0.05f), new(0.048f, 1.744f, -0.068f), new(0.072f, 1.64f, -0.052f)),
        // Two buns, as girls have them.
        h => Parted(h).Knot(new(0.062f, 1.8f, 0.03f), 0.034f, band: false)
            .Lock(new(0.055f, 1.76f, -0.04f), new(0.077f, 1.69f, -0.03f), new(0.076f, 1.56f, -0.02f)),
        // From here on for look tickets only. Cut at the chin, with a fringe.
        h => h.Cap(0.018f, 0.013f).Tail(1.69f, 1.54f, 0.08f, 0.034f)
            .Lock(new(0.05f, 1.77f, -0.03f), new(0.082f, 1.69f, -0.02f), new(0.078f, 1.58f, -0.025f), 0.02f),
        // A band, and a thin tail in the neck.
        h => h.Cap(0.004f).Band(1.74f).Tail(1.63f, 1.15f, 0.028f, 0.026f, ribbon: true),
        // Piled high for the court, with wide loops.
        h => Parted(h).Knot(new(0, 1.85f, 0.035f), 0.042f, pin: true).Loops(new(0.055f, 1.73f, 0.07f), 0.028f),
    ];

    private static Hair Parted(Hair h) =>
        h.Cap(-0.004f).Lock(new(0.006f, 1.785f, -0.045f), new(0.045f, 1.748f, -0.062f), new(0.071f, 1.672f, -0.036f), 0.014f);

    /// <summary>Tufts all over the head that stand up and lie back.</summary>
    private static Hair Wild(Hair h)
    {
        var crown = new Vector3(0, 1.715f, 0.02f);
        (float, float)[] spikes =
        [
            (0.25f, 0.5f), (0.9f, 0.5f), (0.1f, 0.85f), (0.7f, 0.85f), (1.4f, 0.7f), (0.35f, 1.2f),
            (1.3f, 1.1f), (2.1f, 0.8f), (2.7f, 0.7f), (2.3f, 0.25f), (2.9f, 0.1f),
        ];
        foreach (var (side, up) in spikes)
        {
            // Around from the forehead to the neck, and up to the crown.
            var way = new Vector3(MathF.Sin(side) * MathF.Cos(up), MathF.Sin(up), -MathF.Cos(side) * MathF.Cos(up));
            var root = crown + way * 0.078f;
            h.Lock(root, root + way * 0.024f + new Vector3(0, 0.004f, 0.012f), root + way * 0.04f + new Vector3(0, 0.008f, 0.05f), 0.019f);
        }
        return h;
    }
}
