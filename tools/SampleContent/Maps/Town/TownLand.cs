/*
 * Shapes the town's ground: its height at a point, its natural cover, the paving and the water.
 * Make hands Height and Cover to a Land and then lays pavings over one another, so their order
 * matters. Height adds hill, temple terrace, pond and outer hills in turn, and Canal decides last.
 * UpperTown and TownWalls place their pieces by the constants here, while the quarters of
 * TownWalls tell this code where the wild land begins.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>The ground of the town: a market quarter by the canal, a hillside, the upper town, and the temple above it.</summary>
internal static class TownLand
{
    public const float Lower = 3, Upper = 12, Temple = 16, Water = 1.5f, PondLevel = 11.5f;
    public const float CanalLow = 146, CanalHigh = 156;
    public static readonly Vector2 Pond = new(246, 436);
    public static readonly (float X, float Width)[] Bridges = [(103.5f, 7), (48, 4), (146, 4)];

    /// <summary>From the gate up the hill to the upper square.</summary>
    public static readonly Trail Climb =
        new(new(103.5f, 196), new(103.5f, 212), new(105, 232), new(122, 256), new(150, 278), new(172, 302), new(178, 326), new(178, 340));

    public static Land Make()
    {
        var land = new Land { Inlay = Places.UpperSquare / 100 };
        land.Shape(Height);
        land.Cover(Cover);
        // Positive within 3.4 m of the trail, which makes a road 6.8 m wide. Up to z = 203 the
        // value is -9, and the straight street in the table, which runs on to 206, does the paving
        // there.
        land.Pave(GroundKind.Setts, (x, z) => z > 203 ? 3.4f - Climb.Distance(x, z) : -9);
        foreach (var (left, low, right, high, kind) in paved) land.Pave(left, low, right, high, kind);
        TownCourts.Pave(land);
        // Rings in the middle of the squares.
        foreach (var (middle, radius) in new[] { (Places.UpperSquare, 9f), (Places.MarketSquare, 13f) })
        {
            float Away(float x, float z) => Vector2.Distance(new(x, z), middle / 100);
            // The flags cover a disc 3 m smaller than the setts, which leaves a ring of setts:
            // from 6 to 9 m in the upper square, from 10 to 13 m in the market.
            land.Pave(GroundKind.Setts, (x, z) => radius - Away(x, z));
            land.Pave(GroundKind.Flags, (x, z) => radius - 3 - Away(x, z));
        }
        land.PaveInlay(GroundKind.Lotus);
        land.Waters.Add(new(22, CanalLow - 1, 174, CanalHigh + 1, Water));
        land.Waters.Add(new(Pond.X - 32, Pond.Y - 34, Pond.X + 30, Pond.Y + 34, PondLevel));
        return land;
    }

    private static readonly (float Left, float Low, float Right, float High, GroundKind Kind)[] paved =
    [
        // The market, its streets and quays.
        (36, 56, 114, 132, GroundKind.Flags), (54, 56, 56, 132, GroundKind.Setts), (72, 56, 74, 132, GroundKind.Setts),
        (110, 56, 112, 132, GroundKind.Setts),
        (36, 94, 114, 96, GroundKind.Setts), (36, 114, 114, 116, GroundKind.Setts), (88, 28, 96, 56, GroundKind.Setts),
        (100, 132, 107, 206, GroundKind.Setts),
        (30, 140, 166, 145, GroundKind.Setts), (30, 157, 166, 162, GroundKind.Setts),
        (46, 144, 50, 158, GroundKind.Setts), (144, 144, 148, 158, GroundKind.Setts), (114, 84, 162, 90, GroundKind.Setts),
        (134, 90, 138, 142, GroundKind.Setts), (46, 132, 50, 144, GroundKind.Setts),
        // The upper square, the avenue to the temple, the street to the east gate, the lanes.
        (148, 336, 208, 378, GroundKind.Flags), (172, 378, 184, 400, GroundKind.Flags), (172, 402, 184, 416, GroundKind.Steps),
        (148, 418, 208, 438, GroundKind.Flags),
        (208, 348, 272, 366, GroundKind.Setts), (126, 350, 148, 358, GroundKind.Setts), (126, 358, 132, 412, GroundKind.Setts),
        (132, 376, 156, 382, GroundKind.Setts), (188, 382, 214, 398, GroundKind.Earth), (88, 350, 126, 356, GroundKind.Setts),
    ];

    private static float Height(float x, float z)
    {
        var hill = Wash.SmoothStep(212, 332, z);
        // The sine is zero where hill is 0 or 1, so the noise roughens only the slope and leaves
        // the ground of both quarters level.
        var height = float.Lerp(Lower, Upper, hill) + (Noise.At(x / 24, z / 24, 401) - 0.5f) * 1.6f * MathF.Sin(hill * MathF.PI);
        // The temple's terrace; only the stairs are gentle.
        var terrace = Wash.SmoothStep(36, 30, MathF.Abs(x - 178)) * Wash.SmoothStep(480, 474, z);
        // Within 7 m of x = 178 the rise is even: at z = 409 it is half done and the ground is at
        // 14. Elsewhere the front climbs steeply between 411 and 415. The paved steps and
        // UpperTown's stair sides repeat these numbers, so change them together.
        var stairs = MathF.Abs(x - 178) < 7 ? Math.Clamp((z - 402) / 14, 0, 1) : Wash.SmoothStep(411, 415, z);
        height += (Temple - Upper) * terrace * stairs;
        var shore = new Vector2((x - Pond.X) / 24, (z - Pond.Y) / 27).Length() + 0.12f * (Noise.At(x / 7, z / 7, 402) - 0.5f);
        // The edges are given high to low, so the hollow is full below 0.8 and gone above 1.04.
        // From Upper it reaches down to 9.4, which leaves 2.1 m of water.
        height -= 2.6f * Wash.SmoothStep(1.04f, 0.8f, shore);
        height += Hills(x, z);
        return Canal(x, z, height);
    }

    // Outside the walls the land rises, steeply in the north.
    private static float Hills(float x, float z)
    {
        var away = MathF.Max(0, MathF.Min(Outside(x, z, TownWalls.LowerQuarter), Outside(x, z, TownWalls.UpperQuarter)) - 5);
        return away * (0.16f + 0.5f * Noise.Layers(x / 42, z / 42, 403)) + MathF.Min(away, 12) * 0.12f;
    }

    /// <summary>
    /// Distance to the rectangle, and zero inside it. The point (177, 207) overshoots the lower
    /// quarter by 3 and 4, so it is 5 m away.
    /// </summary>
    private static float Outside(float x, float z, (float Left, float Low, float Right, float High) quarter) =>
        new Vector2(MathF.Max(0, MathF.Max(quarter.Left - x, x - quarter.Right)),
            MathF.Max(0, MathF.Max(quarter.Low - z, z - quarter.High))).Length();

    private static float Canal(float x, float z, float height)
    {
        if (z < CanalLow - 6 || z > CanalHigh + 6 || x < 20 || x > 176) return height;
        // Must come before the bed is cut, or the crossings would drop to 0 as well. With 0.6 m to
        // spare on each side, the bridge at 103.5 holds from 99.4 to 107.6.
        foreach (var (middle, width) in Bridges)
            if (MathF.Abs(x - middle) <= width / 2 + 0.6f)
                return height + Bridge.Deck(z - (CanalLow + CanalHigh) / 2, CanalHigh - CanalLow + 6, 1.3f);
        return z >= CanalLow && z <= CanalHigh ? 0 : height;
    }

    private static GroundKind Cover(float x, float z) =>
        Outside(x, z, TownWalls.LowerQuarter) > 4 && Outside(x, z, TownWalls.UpperQuarter) > 4 ? GroundKind.Forest : GroundKind.Grass;
}
