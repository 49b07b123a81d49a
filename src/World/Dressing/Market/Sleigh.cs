/*
 * Models a gift sleigh, mirrored about z = 0, by appending shapes to the caller's ShapeBatch.
 * Build makes runner, struts, side panel and front scroll once for each side, then adds the floor,
 * the back and the load. Edges holds the outline of a side: Panel walks along it and Scroll starts
 * from its front end, so reshaping it there moves both.
 */
using static VQ.World.MarketColors;

namespace VQ.World;

/// <summary>The gift sleigh. Unlike the other figures it points along +x.</summary>
internal static class Sleigh
{
    /// <summary>
    /// PanelPieces changes the smoothness alone, but ScrollPieces also sets how far the curl winds:
    /// 22 steps of 0.23 radians make about 290 degrees.
    /// </summary>
    private const int PanelPieces = 32, ScrollPieces = 22;

    // From the back to the curled tip.
    private static readonly Vector2[] runner =
    [
        new(-1.95f, 0.14f), new(1.46f, 0.14f), new(1.94f, 0.28f), new(2.24f, 0.62f),
        new(2.23f, 0.88f), new(2.08f, 0.98f), new(1.94f, 0.88f),
    ];

    public static void Build(ShapeBatch b)
    {
        foreach (var side in ShapeBatch.BothSides)
        {
            for (var i = 1; i < runner.Length; i++)
                b.Rod(new(runner[i - 1], 0.7f * side), new(runner[i], 0.7f * side), 0.075f, 0.075f, Gold);
            // Here the pair -1 and 1 means back and front: two struts lean outwards from the
            // runner up into the floor.
            foreach (var end in ShapeBatch.BothSides)
                b.Rod(new(0.91f * end, 0.16f, 0.7f * side), new(1.11f * end, 0.66f, 0.6f * side), 0.071f, 0.071f, Gold);
            Panel(b, side);
            Scroll(b, side);
        }
        b.Box(new(0, 0.67f, 0), new(1.45f, 0.095f, 0.65f), Timber);
        b.Ball(new(-1.44f, 1.2f, 0), new(0.19f, 0.6f, 0.55f), Velvet, 20, 10);
        Parcels(b);
    }

    private static void Panel(ShapeBatch b, int side)
    {
        var (upperBefore, lowerBefore) = Edges(0, side);
        for (var k = 1; k <= PanelPieces; k++)
        {
            var (upper, lower) = Edges((float)k / PanelPieces, side);
            // The normals are made up for shading, not measured from the panel. On the -z side the
            // lower edge gets about 0.81 of its colour and the upper 0.92; on the +z side both
            // face away from the light and get 0.71.
            b.Vertex(lowerBefore, new(0, -0.2f, side), Timber);
            b.Vertex(lower, new(0, -0.2f, side), Timber);
            b.Vertex(upper, new(0, 0.3f, side), Velvet);
            b.Vertex(upperBefore, new(0, 0.3f, side), Velvet);
            b.CloseQuad();
            b.Rod(upperBefore, upper, 0.056f, 0.056f, Gold);
            b.Rod(lowerBefore, lower, 0.04f, 0.04f, Honey);
            upperBefore = upper;
            lowerBefore = lower;
        }
    }

    /// <param name="t">From 0 at the back to 1 at the front.</param>
    private static (Vector3 Upper, Vector3 Lower) Edges(float t, int side)
    {
        // Zero at both ends and one halfway, so the sides belly out from 0.54 to 0.78 at the top
        // while the lower edge sinks from 0.77 to 0.49.
        var bulge = MathF.Sin(MathF.PI * t);
        var x = 3.58f * t - 1.76f;
        return (
            new Vector3(x, 1.05f + 0.87f * MathF.Pow(1 - t, 4) + 0.63f * MathF.Pow(t, 5), (0.54f + 0.24f * bulge) * side),
            new Vector3(0.79f * x, 0.49f + 0.28f * (1 - bulge), (0.35f + 0.24f * bulge) * side));
    }

    private static void Scroll(ShapeBatch b, int side)
    {
        var from = Edges(1, side).Upper;
        for (var n = 1; n <= ScrollPieces; n++)
        {
            // At n = 0 this circle would pass through (1.82, 1.68), just where the panel's upper
            // edge ends, so the scroll joins on without a gap.
            var radius = 0.27f * (1 - 0.72f * n / ScrollPieces);
            var (sin, cos) = MathF.SinCos(0.23f * n);
            var to = new Vector3(1.82f + radius * sin, 1.95f - radius * cos, 0.54f * side);
            b.Rod(from, to, 0.045f, 0.043f, Gold);
            from = to;
        }
    }

    private static void Parcels(ShapeBatch b)
    {
        for (var i = 0; i < 8; i++)
        {
            // Four columns in two rows, with the base kept at 0.77, just above the floor. For i =
            // 5, half is 0.51, x is -0.39, z is 0.285 and the colour is Pine. The integer division
            // i / 4 picks the row.
            var half = 0.31f + 0.1f * (i % 3);
            var center = new Vector3(i % 4 * 0.6f - 0.99f, 0.77f + half, (i / 4 - 0.5f) * 0.57f);
            b.Gift(center, new(0.3f, half, 0.27f), i % 2 == 1 ? Pine : Cranberry, Gold);
        }
        b.Gift(new(-0.6f, 1.87f, -0.02f), new(0.42f, 0.31f, 0.3f), Gold, Cranberry);
        b.Gift(new(0.26f, 1.78f, 0.08f), new(0.3f, 0.25f, 0.25f), Pine, Snow);
    }
}
