using System.Numerics;

namespace VQ.SampleContent;

/// <summary>The ground of the bamboo field: soft hills between steep mountains, a river, and ways to all that lives there.</summary>
internal static class FieldLand
{
    public const float River = 4.2f, RiverHalf = 5, Gate = 77;
    public static readonly Vector2 Crossing = new(205, 272);

    public static readonly Trail Water = new(new(268, 530), new(256, 450), new(264, 395), new(243, 350), new(238, 308), new(222, 279),
        new(205, 272), new(180, 269), new(130, 273), new(80, 250), new(30, 222), new(-20, 212));

    /// <summary>To the cave in the north-east, over the river to the robbers, and into the tiger's valley.</summary>
    public static readonly Trail[] Ways =
    [
        new(new(300, 78), new(300, 112), new(291, 160), new(301, 212), new(292, 268), new(300, 318), new(332, 368),
            new(396, 392), new(440, 404)),
        new(new(291, 160), new(252, 180), new(213, 222), new(205, 252), new(205, 292), new(196, 336), new(150, 386)),
        new(new(301, 212), new(346, 232), new(392, 274), new(427, 308), new(456, 334)),
    ];

    public static Land Make()
    {
        var land = new Land();
        land.Shape(Height);
        land.Cover((x, z) => Rocky(x, z) ? GroundKind.Rock : Bamboos(x, z) > 0.55f ? GroundKind.Forest : GroundKind.Grass);
        land.Pave(GroundKind.Sand, (x, z) => RiverHalf + 2.2f - Water.Distance(x, z));
        foreach (var way in Ways) land.Pave(GroundKind.Earth, (x, z) => 1.9f + 0.7f * Noise.At(x / 9, z / 9, 501) - way.Distance(x, z));
        land.Pave(290, 82, 310, 98, GroundKind.Flags);
        land.Waters.Add(new(0, 190, 290, 512, River));
        return land;
    }

    /// <summary>How thickly the bamboo stands, up to 1.</summary>
    public static float Bamboos(float x, float z) =>
        Noise.Layers(x / 46, z / 46, 503, 2) + 0.35f * MathF.Max(0, 1 - Vector2.Distance(new(x, z), new(180, 355)) / 90);

    private static float Height(float x, float z)
    {
        var height = 6.2f + 5.5f * Noise.Layers(x / 62, z / 62, 505, 3) * Noise.At(x / 110, z / 110, 506);
        height += Mountains(x, z);
        // Ways are worn smooth, and the river has cut its valley.
        var way = Ways.Min(trail => trail.Distance(x, z));
        height = float.Lerp(height, 6.4f + 4 * Noise.At(x / 90, z / 90, 507), 0.8f * Wash.SmoothStep(14, 2, way));
        height = float.Lerp(height, 6.4f, Wash.SmoothStep(34, 18, Vector2.Distance(new(x, z), new(300, 90))));
        var river = Water.Distance(x, z);
        height = float.Lerp(height, River + 0.9f, Wash.SmoothStep(24, RiverHalf + 2, river));
        height = float.Lerp(height, River - 1.5f, Wash.SmoothStep(RiverHalf + 1.5f, RiverHalf - 1.5f, river));
        if (MathF.Abs(x - Crossing.X) < 2.5f) height = MathF.Max(height, River + 0.9f + Bridge.Deck(z - Crossing.Y, 20, 1.5f));
        return height;
    }

    // Steep all round, with a bay for the gate, and a spur on both sides of the tiger's valley.
    private static float Mountains(float x, float z)
    {
        var rough = 14 * (Noise.Layers(x / 34, z / 34, 509) - 0.5f);
        var border = MathF.Min(MathF.Min(x, Land.Side - x), MathF.Min(z, Land.Side - z)) + rough;
        var rise = Wash.SmoothStep(62, 8, border) * 30;
        foreach (var (ax, az, bx, bz) in new[] { (410f, 366f, 512f, 372f), (420f, 296f, 512f, 286f) })
        {
            var share = Math.Clamp(((x - ax) * (bx - ax) + (z - az) * (bz - az)) / ((bx - ax) * (bx - ax) + (bz - az) * (bz - az)), 0, 1);
            var away = Vector2.Distance(new(x, z), new(ax + (bx - ax) * share, az + (bz - az) * share)) + rough * 0.35f;
            rise = MathF.Max(rise, Wash.SmoothStep(16, 3, away) * 16);
        }
        return rise * (0.75f + 0.5f * Noise.Layers(x / 15, z / 15, 511));
    }

    private static bool Rocky(float x, float z) => Mountains(x, z) > 7 && Ways.Min(way => way.Distance(x, z)) > 4;
}
