using System.Numerics;
using VQ.World;

namespace VQ.SampleContent;

/// <summary>The ground of the arena: two paved bases, three lanes between them, and a shallow river across all three.</summary>
internal static class ArenaLand
{
    public const float BaseRadius = 22;

    private const float Level = 5, RiverHalf = 5.5f;

    /// <summary>The client's lamps stand along them.</summary>
    private static readonly Trail[] lanes =
    [
        new(new(93, 93), new(190, 190), new(287, 287), new(360, 360), new(433, 433)),
        new(new(93, 93), new(62, 160), new(48, 240), new(48, 330), new(56, 410), new(92, 462), new(145, 474), new(230, 474), new(310, 472),
            new(375, 460), new(433, 433)),
        new(new(93, 93), new(150, 58), new(214, 45), new(290, 45), new(380, 48), new(444, 66), new(470, 130), new(472, 220), new(472, 310),
            new(460, 375), new(433, 433)),
    ];

    public static Land Make()
    {
        var land = new Land();
        land.Shape(Height);
        // Few kinds of ground, or their pictures would fill a second page, to which the client gives no night.
        land.Cover((x, z) => Rim(x, z) > 5 ? GroundKind.Rock : GroundKind.Grass);
        land.Pave(GroundKind.Earth, (x, z) => 3.6f + 0.8f * Noise.At(x / 9, z / 9, 701) - ToLane(x, z));
        land.Pave(GroundKind.Sand, (x, z) => RiverHalf + 4.5f - ToRiver(x, z));
        land.Pave(GroundKind.River, (x, z) => RiverHalf - ToRiver(x, z));
        land.Pave(GroundKind.Setts, (x, z) => BaseRadius - ToBase(x, z));
        land.Pave(GroundKind.Flags, (x, z) => BaseRadius - 5 - ToBase(x, z));
        return land;
    }

    public static float ToLane(float x, float z) =>
        MathF.Min(lanes[0].Distance(x, z), MathF.Min(lanes[1].Distance(x, z), lanes[2].Distance(x, z)));

    public static float ToRiver(float x, float z) => MathF.Abs((x + z - 526) / MathF.Sqrt(2) + 2.5f * MathF.Sin((x - z) / 26));

    public static float ToBase(float x, float z) =>
        MathF.Min(Vector2.Distance(new(x, z), ArenaPlaces.FirstBase), Vector2.Distance(new(x, z), ArenaPlaces.SecondBase));

    /// <summary>How thickly trees stand, up to 1.</summary>
    public static float Woods(float x, float z) => Noise.Layers(x / 38, z / 38, 703, 2);

    /// <summary>Metres that the hills around the arena rise.</summary>
    public static float Rim(float x, float z)
    {
        var border = MathF.Min(MathF.Min(x, Land.Side - x), MathF.Min(z, Land.Side - z));
        if (border > 26) return 0;
        return Wash.SmoothStep(26, 6, border) * (16 + 14 * Noise.Layers(x / 21, z / 21, 705)) * Wash.SmoothStep(8, 24, ToRiver(x, z));
    }

    private static float Height(float x, float z)
    {
        var wild = Wash.SmoothStep(7, 26, MathF.Min(ToLane(x, z), MathF.Min(ToRiver(x, z) - 4, ToBase(x, z) - BaseRadius)));
        return Level + wild * 4 * Noise.Layers(x / 40, z / 40, 707, 3)
            - 0.7f * Wash.SmoothStep(RiverHalf + 5, RiverHalf - 0.5f, ToRiver(x, z)) + Rim(x, z);
    }
}
