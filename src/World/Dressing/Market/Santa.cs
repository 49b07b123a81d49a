/*
 * Models a Santa from balls, rods and boxes appended to the caller's ShapeBatch, with his soles
 * near y = 0 and his face towards -z. Build adds the body parts, then lays snow patches and two
 * light strands over them, handing the bulbs list to the strands. The parts share no state and no
 * anchor points: their coordinates are absolute within the figure, and they meet because the
 * numbers agree. Moving a part therefore means moving what touches it, the snow in Build included.
 */
using static VQ.World.MarketColors;

namespace VQ.World;

/// <summary>Santa, one arm raised and a present in the other hand.</summary>
internal static class Santa
{
    private static readonly Color cheek = Color.Bytes(245, 140, 122), mouth = Color.Bytes(110, 51, 41);

    public static void Build(ShapeBatch b, List<Vector3> bulbs)
    {
        Body(b);
        Arms(b);
        Present(b);
        Head(b);
        Hat(b);
        b.SnowPatch(new(0.115f, 2.417f, -0.052f), 0.141f, 0.104f);
        b.SnowPatch(new(-0.121f, 2.236f, -0.091f), 0.082f, 0.064f);
        b.SnowPatch(new(-0.365f, 1.57f, 0.01f), 0.143f, 0.122f);
        b.SnowPatch(new(0.397f, 1.5f, -0.044f), 0.089f, 0.085f);
        b.SnowPatch(new(0.63f, 1.537f, -0.385f), 0.079f, 0.061f);
        // A closed loop round the hem: t = 0 is the front at (0, 0.74, -0.371), t = 0.25 the side
        // at (0.48, 0.672, 0), and t = 1 is the front again. The 4t term makes the cord dip at
        // both sides.
        b.LightStrand(bulbs, 14, t => new(0.48f * float.SinPi(2 * t), 0.706f + 0.034f * float.CosPi(4 * t), -0.371f * float.CosPi(2 * t)));
        b.LightStrand(bulbs, 6, t => new(0.48f * t - 0.29f, 1.49f - 0.35f * t, -0.22f + 0.163f * float.SinPi(-0.8f * t)));
    }

    private static void Body(ShapeBatch b)
    {
        foreach (var side in ShapeBatch.BothSides)
        {
            b.Ball(new(0.21f * side, 0.18f, -0.08f), new(0.16f, 0.17f, 0.24f), Coal);
            b.FootSnow(0.21f * side, -0.08f, 0.16f, 0.23f, side);
            b.Rod(new(0.21f * side, 0.22f, 0), new(0.2f * side, 0.69f, 0), 0.14f, 0.19f, Velvet);
        }
        b.Ball(new(0, 0.99f, 0), new(0.53f, 0.61f, 0.39f), Velvet);         // coat
        b.Ball(new(0, 0.64f, 0), new(0.475f, 0.1f, 0.355f), Snow);          // hem
        b.Ball(new(0, 1.02f, 0), new(0.535f, 0.078f, 0.4f), Coal);          // belt
        b.Box(new(0, 1.02f, -0.4f), new(0.092f, 0.067f, 0.017f), Gold);     // buckle
        // Its front lies at z = -0.428, ahead of the gold plate's -0.417; level with or behind the
        // plate it would not show.
        b.Box(new(0, 1.02f, -0.42f), new(0.052f, 0.035f, 0.008f), Coal);
        // The upper button sits 0.04 further back because the coat curves away there.
        for (var k = 0; k < 2; k++) b.Ball(new(0, 1.2f + 0.12f * k, -0.36f + 0.04f * k), new(0.036f, 0.037f, 0.03f), Gold);
    }

    private static void Arms(ShapeBatch b)
    {
        b.Rod(new(-0.35f, 1.43f, 0), new(-0.62f, 1.52f, 0), 0.18f, 0.14f, Velvet);
        // Starts at the point where the upper arm ends, so the elbow stays closed; change both
        // together.
        b.Rod(new(-0.62f, 1.52f, 0), new(-0.74f, 1.8f, -0.08f), 0.15f, 0.11f, Velvet);
        b.Ball(new(-0.73f, 1.78f, -0.08f), new(0.14f, 0.085f, 0.13f), Snow);        // cuff
        b.Ball(new(-0.78f, 1.94f, -0.1f), new(0.115f, 0.16f, 0.095f), Pine);        // mitten
        b.Ball(new(-0.65f, 1.91f, -0.1f), new(0.069f, 0.09f, 0.075f), Pine);        // thumb
        b.Rod(new(0.35f, 1.4f, 0), new(0.56f, 1.12f, -0.08f), 0.18f, 0.14f, Velvet);
        b.Rod(new(0.56f, 1.12f, -0.08f), new(0.52f, 1.2f, -0.28f), 0.14f, 0.12f, Snow);
        b.Ball(new(0.52f, 1.21f, -0.31f), new(0.13f, 0.11f, 0.12f), Pine);
    }

    private static void Present(ShapeBatch b)
    {
        var center = new Vector3(0.54f, 1.38f, -0.37f);
        b.Box(center, new(0.185f, 0.15f, 0.145f), Pine);
        // Each ribbon stands 0.003 proud of the box on the faces it crosses, which keeps the two
        // surfaces from coinciding and flickering.
        b.Box(center, new(0.035f, 0.153f, 0.148f), Gold);
        b.Box(center, new(0.188f, 0.153f, 0.029f), Gold);
        // The bow repeats the x and z of center as plain numbers, so it has to be moved along with
        // it.
        foreach (var side in ShapeBatch.BothSides) b.Ball(new(0.54f + 0.069f * side, 1.555f, -0.37f), new(0.075f, 0.035f, 0.034f), Gold);
    }

    private static void Head(ShapeBatch b)
    {
        b.Ball(new(0, 1.72f, -0.01f), new(0.315f, 0.32f, 0.28f), MarketColors.Skin);
        foreach (var side in ShapeBatch.BothSides)
        {
            b.Ball(new(0.287f * side, 1.73f, -0.015f), new(0.073f, 0.09f, 0.075f), MarketColors.Skin);                   // ear
            b.Ball(new(0.18f * side, 1.68f, -0.217f), new(0.077f, 0.061f, 0.04f), cheek);
            b.Ball(new(0.108f * side, 1.79f, -0.268f), new(0.038f, 0.044f, 0.023f), Coal);                  // eye
            // The offset of -0.009 is not multiplied by side, so both glints fall on the same side
            // of their eyes, as from one light.
            b.Ball(new(0.108f * side - 0.009f, 1.805f, -0.287f), new(0.012f, 0.012f, 0.009f), Snow, 8, 5);  // its glint
            b.Ball(new(0.11f * side, 1.85f, -0.242f), new(0.088f, 0.035f, 0.033f), Snow);                   // brow
        }
        b.Ball(new(0, 1.5f, -0.15f), new(0.28f, 0.23f, 0.19f), Snow);                                       // beard
        // Five locks widen the beard: k = 0 hangs lowest and foremost, k = ±2 sit 0.106 higher and
        // 0.04 further back.
        for (var k = -2; k <= 2; k++)
            b.Ball(new(0.099f * k, 1.445f + 0.053f * Math.Abs(k), -0.24f + 0.02f * Math.Abs(k)), new(0.093f, 0.15f, 0.096f), Snow);
        b.Ball(new(0, 1.596f, -0.34f), new(0.07f, 0.047f, 0.015f), mouth);
        foreach (var side in ShapeBatch.BothSides) b.Ball(new(0.086f * side, 1.647f, -0.315f), new(0.115f, 0.055f, 0.054f), Snow);
        b.Ball(new(0, 1.714f, -0.292f), new(0.079f, 0.068f, 0.079f), MarketColors.Skin);                                 // nose
    }

    private static void Hat(ShapeBatch b)
    {
        // The three rods share end points and radii (0.185, then 0.1), so the hat bends over
        // without a step.
        b.Rod(new(0, 1.955f, 0), new(0.035f, 2.24f, 0), 0.32f, 0.185f, Velvet, 18);
        b.Rod(new(0.035f, 2.24f, 0), new(0.235f, 2.31f, 0), 0.185f, 0.1f, Velvet, 16);
        b.Rod(new(0.235f, 2.31f, 0), new(0.353f, 2.14f, -0.018f), 0.1f, 0.038f, Velvet, 14);
        b.Ball(new(0, 1.956f, -0.012f), new(0.335f, 0.089f, 0.292f), Snow);
        b.Ball(new(0.357f, 2.116f, -0.018f), new(0.091f, 0.096f, 0.092f), Snow);
    }
}
