/*
 * Rings the two quarters with walls, gates and corner towers. Build walks a table of straight
 * runs, turns each into a direction and an angle, and lets Run fill the stretches between towers
 * and gates with equal pieces. The towers come from a list of their own, because up to three runs
 * meet at one corner; a corner that moves must move in the runs, the towers and the quarters
 * alike.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>The wall round both quarters, and the one between them.</summary>
internal static class TownWalls
{
    public static readonly (float Left, float Low, float Right, float High) LowerQuarter = (22, 26, 174, 203);
    public static readonly (float Left, float Low, float Right, float High) UpperQuarter = (76, 203, 278, 488);

    private const float Segment = 14, TowerHalf = 4.6f;

    // Walls from tower to tower, with the gates between. Seen in that direction, the outside is on the left.
    private static readonly (Vector2 From, Vector2 To, (float At, GateHouse House)? Gate)[] runs =
    [
        (new(174, 26), new(22, 26), (92, new GateHouse(Open: false, Panel.Town))),
        (new(174, 203), new(174, 26), null),
        (new(278, 203), new(174, 203), null),
        (new(278, 488), new(278, 203), (357, new GateHouse(Open: false, Panel.Town))),
        (new(76, 488), new(278, 488), null),
        (new(76, 203), new(76, 488), null),
        (new(22, 203), new(76, 203), null),
        (new(22, 26), new(22, 203), null),
        (new(174, 203), new(76, 203), (103.5f, new GateHouse(Open: true, Panel.Town))),
    ];

    public static void Build(Stage stage)
    {
        foreach (var (from, to, gate) in runs)
        {
            var way = Vector2.Normalize(to - from);
            var turn = float.RadiansToDegrees(MathF.Atan2(way.Y, -way.X));
            // A run without a gate does not match the pattern and becomes one stretch. Otherwise
            // At is an x on runs along x and a z on the others.
            if (gate is not var (place, house))
            {
                Run(stage, from + way * TowerHalf, to - way * TowerHalf, turn);
                continue;
            }
            var middle = way.X != 0 ? new Vector2(place, from.Y) : new Vector2(from.X, place);
            stage.Place(house, middle.X, middle.Y, turn);
            Run(stage, from + way * TowerHalf, middle - way * GateHouse.Half, turn);
            Run(stage, middle + way * GateHouse.Half, to - way * TowerHalf, turn);
        }
        foreach (var (x, z) in new[] { (22, 26), (174, 26), (174, 203), (278, 203), (278, 488), (76, 488), (76, 203), (22, 203) })
            stage.Place(new CornerTower(), x, z);
    }

    private static void Run(Stage stage, Vector2 from, Vector2 to, float turn)
    {
        var count = Math.Max(1, (int)MathF.Round((to - from).Length() / Segment));
        // Pieces are stretched to fit, then overlap by about 2 cm to close the joints. A stretch
        // of 94.8 m gives 7 pieces of 13.56 m.
        var piece = new CityWall(MathF.Round((to - from).Length() / count, 2) + 0.02f);
        for (var i = 0; i < count; i++)
        {
            var at = Vector2.Lerp(from, to, (i + 0.5f) / count);
            // Where a piece's middle is over the canal bed the ground is 0, and Lower keeps the
            // wall from sinking with it.
            stage.Place(piece, at.X, at.Y, turn, level: MathF.Max(TownLand.Lower, stage.Ground(at.X, at.Y)));
        }
    }
}
