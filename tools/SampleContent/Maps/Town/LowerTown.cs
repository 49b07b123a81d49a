/*
 * Sets the lower part of the town onto the stage the caller passes in: houses in rows by Plot,
 * single pieces by Place, at fixed positions in metres. Build runs through market, canal and
 * courts, which share nothing but that stage. Only the canal takes its measures from TownLand, so
 * that water, bridges and quays follow the land. Town.Make builds the stage once the other
 * quarters are placed too.
 */
namespace VQ.SampleContent;

/// <summary>The market square with its shops, the canal, and the courts behind.</summary>
internal static class LowerTown
{
    public static void Build(Stage stage)
    {
        Market(stage);
        Canal(stage);
        Courts(stage);
    }

    private static void Market(Stage stage)
    {
        // North side: the book seller keeps the shop at the corner of the main street.
        new Plot(stage, 72, 134).Row(50, 1, new House(4, 7, Use.Shop, 2, 1), new House(3, 7, Use.Shop, 1, 2),
            new House(3, 7, Use.Shop, 1, 3), new House(3, 7, Use.Shop, 1, 0));
        new Plot(stage, 34, 92, 270).Row(62, 2, new House(4, 6, Use.Shop, 1, 1), new House(3, 6, Use.Home, 2, 0),
            new House(4, 6, Use.Shop, 1, 2), new House(3, 6, Use.Shop, 1, 3));
        new Plot(stage, 119, 106, 90).Row(36, 3, new House(4, 7, Use.Inn, 2, 2), new House(3, 7, Use.Shop, 1, 1));
        new Plot(stage, 119, 70, 90).Row(26, 4, new House(3, 7, Use.Shop, 1, 3), new House(3, 7, Use.Shop, 2, 0));
        new Plot(stage, 62, 52, 180)
            .Row(44, 5, new House(3, 7, Use.Shop, 1, 0), new House(4, 7, Use.Inn, 2, 1), new House(3, 7, Use.Shop, 1, 2));
        new Plot(stage, 108, 52, 180).Row(18, 6, new House(4, 7, Use.Shop, 1, 3));

        for (var i = 0; i < 5; i++)
        {
            // Five stalls stand at x = 44 to 70, turned by -3 and 3 degrees in turn so that the
            // row looks less straight. Four more at z = 72.5 look the other way, and the stall at
            // 68.2 closes that row where a fifth would stand.
            stage.Place(new Stall(i), 44 + i * 6.5f, 66, i % 2 * 6 - 3);
            if (i < 4) stage.Place(new Stall(i + 2), 44 + i * 6.5f, 72.5f, 180);
        }
        stage.Place(new Stall(1), 68.2f, 72.5f, 270);       // silk
        for (var i = 0; i < 4; i++) stage.Place(new Stall(i + 3), 109.5f, 76 + i * 8, 90);
        // The turns come out as -5, 2, -2, 5 and 1 degrees: uneven to the eye, yet the same in
        // each run.
        for (var i = 0; i < 5; i++) stage.Place(new Stall(i * 2 + 1), 44 + i * 8, 125 + i % 2, i * 7 % 11 - 5);
        stage.Place(new StreetArch(Panel.Luck), 92, 57);
        // The turn is worked out from x: 48 * 7 % 4 = 0 gives 0 degrees, 66 * 7 % 4 = 2 gives 180.
        // Only an odd x would give 90 or 270.
        foreach (var (x, z) in new[] { (48, 80), (66, 80), (48, 112), (66, 108), (90, 112), (110, 112), (108, 66), (74, 92) })
            stage.Place(new LampPost(), x, z, x * 7 % 4 * 90);
        foreach (var (x, z, sign) in new[] { (42, 131, Panel.Wine), (59, 131, Panel.Cloth), (81, 131, Panel.Tea), (97, 131, Panel.Books) })
            stage.Place(new Banner(sign), x, z);
        foreach (var (x, z) in new[] { (39, 64), (39, 118), (113, 60), (76, 58) }) stage.Place(new Crates(x % 3), x, z, x);
        foreach (var (x, z) in new[] { (102, 108), (106, 105), (102.5f, 103) }) stage.Place(new TeaTable(), x, z);
        stage.Place(new LeafTree(Leaf.Blossom, 1, 6), 84, 119);
        stage.Place(new LeafTree(Leaf.Blossom, 2, 5.5f), 42, 92);
    }

    private static void Canal(Stage stage)
    {
        const float Middle = (TownLand.CanalLow + TownLand.CanalHigh) / 2;
        stage.Place(new WaterSheet(150, 12), 98, Middle, level: TownLand.Water);
        foreach (var (x, width) in TownLand.Bridges)
            stage.Place(new Bridge(width, TownLand.CanalHigh - TownLand.CanalLow + 6, 1.3f), x, Middle, level: TownLand.Lower);
        // The quays end where the bridges begin.
        float[] ends =
        [
            22,
            .. TownLand.Bridges.OrderBy(b => b.X).SelectMany(b => new[] { b.X - b.Width / 2 - 1.8f, b.X + b.Width / 2 + 1.8f }),
            174,
        ];
        // The ends are pairs, where a stretch of quay begins and where it stops. Each bridge adds
        // two numbers between the outer two, so their count stays even. A bridge 8 wide at x = 100
        // ends one stretch at 94.2 and begins the next at 105.8. This needs the bridges sorted by
        // x.
        for (var i = 0; i < ends.Length; i += 2)
        {
            // Rounding up keeps a piece at 12 m or less: a stretch of 30 m takes 3 pieces of 10 m.
            // Where two bridges leave no room between them, the count is not above zero and no
            // piece is placed.
            var count = (int)MathF.Ceiling((ends[i + 1] - ends[i]) / 12);
            var piece = new Quay((ends[i + 1] - ends[i]) / count);
            for (var k = 0; k < count; k++)
            {
                // The middle of piece k: from 22 with pieces of 10 m, 27, then 37. The same piece
                // serves both banks, turned round for the lower one.
                var x = ends[i] + (k + 0.5f) * piece.Length;
                stage.Place(piece, x, TownLand.CanalLow - 0.4f, 180, level: TownLand.Lower);
                stage.Place(piece, x, TownLand.CanalHigh + 0.4f, level: TownLand.Lower);
            }
        }
        // It comes and goes under the wall.
        foreach (var (x, turn) in new[] { (24.6f, 270), (171.4f, 90) })
            stage.Place(new WaterGate(), x, Middle, turn, level: TownLand.Water);
        // The more a boat is turned from 90 degrees, the further it lies from the middle: 84 gives
        // -1.8 m, 97 gives 2.1 m.
        foreach (var (x, turn) in new[] { (62, 84), (84, 95), (125, 88), (160, 97) })
            stage.Place(new Boat(), x, Middle + (turn - 90) * 0.3f, turn, level: TownLand.Water - 0.05f);
        foreach (var x in new[] { 32, 70, 90, 118, 134, 164 }) stage.Place(new Willow(x), x, 160.5f);
        // The first three lamps have an x that 4 does not divide and stand at z = 143.8, the last
        // four at 158.5.
        foreach (var x in new[] { 38, 58, 78, 96, 112, 128, 156 }) stage.Place(new LampPost(), x, x % 4 == 0 ? 158.5f : 143.8f, 90);
    }

    private static void Courts(Stage stage)
    {
        stage.Place(new Shrine(), 165, 87, 90);     // the street ends before it
        new Plot(stage, 122, 131).Row(18, 7, new House(4, 7, Use.Home, 1, 2));
        // Over the water: an inn with a garden, a tea house, homes below the wall.
        new Plot(stage, 72, 166).Row(36, 8, new House(5, 8, Use.Inn, 2, 1), new House(4, 7, Use.Home, 1, 0));
        new Plot(stage, 128, 166).Row(32, 9, new House(4, 7, Use.Inn, 1, 3), new House(4, 7, Use.Home, 2, 2));
        stage.Place(new Pavilion(), 84, 188);
        // Four lamps, at the corners of a rectangle of 11 x 14 m.
        foreach (var z in new[] { 172, 186 }) { stage.Place(new StoneLamp(), 98, z); stage.Place(new StoneLamp(), 109, z); }
    }
}
