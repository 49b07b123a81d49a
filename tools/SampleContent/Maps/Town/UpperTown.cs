/*
 * Furnishes the upper quarter: the square, the streets east and west of it, the temple on its
 * terrace and the climb from the lower gate. Build calls one method for each area, and they share
 * nothing but the stage. Positions are written out in metres and follow the paving and heights of
 * TownLand, so a street or terrace that moves there must be followed here. The line x = 178 is the
 * axis on which arches, stairs and temple stand.
 */
namespace VQ.SampleContent;

/// <summary>Where heroes arrive: the square, the offices and shops around it, the temple above.</summary>
internal static class UpperTown
{
    public static void Build(Stage stage)
    {
        Square(stage);
        EastStreet(stage);
        WestQuarter(stage);
        Temple(stage);
        Hillside(stage);
    }

    private static void Square(Stage stage)
    {
        stage.Place(new StreetArch(Panel.Luck), 178, 334);
        stage.Place(new StreetArch(Panel.Temple), 178, 381);
        foreach (var x in new[] { 152, 164, 192, 204 })
            foreach (var z in new[] { 338, 375 }) stage.Place(new LampPost(), x, z, z == 338 ? 180 : 0);
        // The remainder varies the trees: 167 gives 2, 168 gives 3 and 189 gives 4.
        foreach (var (x, z) in new[] { (167, 348), (189, 348), (168, 365.5f), (189, 365.5f) })
            stage.Place(new PlantedTree((int)x % 5), x, z);
        foreach (var (x, z) in new[] { (171.5f, 361.5f), (185.5f, 361.5f), (171.5f, 346.5f), (184.5f, 346.5f) })
            stage.Place(new StoneLamp(), x, z);
        // What one sees on arriving, looking north: stalls and tubs at the sides, behind them banners, a rope of lanterns and a great lamp.
        stage.Place(new LanternRope(17), 178, 368.5f);
        stage.Place(new StoneLamp(), 178, 373.5f, scale: 2.3f);
        // Mirrors the view about the axis. The banners stand 8.5 m to either side, 17 m apart like
        // the number given to the lantern rope, so change both together.
        foreach (var side in new[] { -1, 1 })
        {
            stage.Place(new Banner(side < 0 ? Panel.Tea : Panel.Luck), 178 + side * 8.5f, 368.3f, side < 0 ? 0 : 180);
            stage.Place(new Stall(side < 0 ? 0 : 3), 178 + side * 10.4f, 358.5f, side * 78);
            stage.Place(new FlowerTub(side + 2), 178 + side * 8.6f, 354.4f);
            stage.Place(new FlowerTub(side + 5), 178 + side * 6.8f, 364.6f);
        }
        stage.Place(new Jars(1), 166.6f, 355.4f, 40);
        // The medicine stall, and what others who stand here need.
        stage.Place(new Stall(2), 194.5f, 356, 90);
        stage.Place(new Banner(Panel.Medicine), 195, 352.5f);
        stage.Place(new Stall(4), 202, 346, 60);
        stage.Place(new Jars(2), 154, 343);
        stage.Place(new LeafTree(Leaf.Blossom, 4, 6.5f), 156, 370);
        stage.Place(new LeafTree(Leaf.Blossom, 5, 6), 201, 369);
        new Plot(stage, 160, 330, 180).Row(20, 11, new House(5, 7, Use.Home, 1, 1));
        new Plot(stage, 198, 330, 180).Row(20, 12, new House(5, 7, Use.Shop, 1, 2));
    }

    private static void EastStreet(Stage stage)
    {
        new Plot(stage, 218, 368).Row(20, 13, new House(5, 7, Use.Shop, 2, 1));
        new Plot(stage, 242, 371).Row(24, 14, new House(3, 6, Use.Shop, 1, 3), new House(3, 6, Use.Shop, 1, 0));
        new Plot(stage, 236, 344, 180)
            .Row(58, 15, new House(4, 7, Use.Shop, 1, 0), new House(5, 7, Use.Inn, 2, 2), new House(4, 7, Use.Shop, 1, 1));
        stage.Place(new Banner(Panel.Cloth), 210, 364);
        stage.Place(new Banner(Panel.Iron), 234, 368);
        stage.Place(new WeaponRack(), 226, 369, 0);
        stage.Place(new Crates(1), 238, 368, 20);
        // The remainder picks the side of the street: 214, 250 and 266 leave 2 and stand at z =
        // 349, turned round, while 232 leaves 0 and stands at 365. Both rows lie just inside the
        // paving, which runs from 348 to 366.
        foreach (var x in new[] { 214, 232, 250, 266 }) stage.Place(new LampPost(), x, x % 4 == 2 ? 349 : 365, x % 4 == 2 ? 180 : 0);
        // The stalls stand at x = 244, 250 and 256, on the middle line of the street.
        for (var i = 0; i < 3; i++) stage.Place(new Stall(i + 1), 244 + i * 6, 357, 180);
    }

    private static void WestQuarter(Stage stage)
    {
        new Plot(stage, 148, 362, 270).Row(24, 16, new House(5, 8, Use.Hall, 1, 3));
        new Plot(stage, 146, 388, 270).Row(18, 17, new House(4, 7, Use.Hall, 1, 2));
        new Plot(stage, 125, 398, 270).Row(28, 18, new House(6, 9, Use.Hall, 1, 1));
        stage.Place(new Crates(0), 128, 406, 15);
        stage.Place(new Crates(2), 128.5f, 391, 70);
        new Plot(stage, 138, 336, 180).Row(18, 19, new House(4, 7, Use.Home, 1, 3));
        // Each lamp stands one metre off the paving of a lane, so that the way stays free.
        foreach (var (x, z) in new[] { (133, 366), (133, 386), (124, 357), (109, 357) }) stage.Place(new LampPost(), x, z, 90);
    }

    private static void Temple(Stage stage)
    {
        stage.Place(new House(9, 13, Use.Hall, 2, 2), 178, 452);
        stage.Place(new Burner(), 178, 429);
        // The stair sides start at z = 402 and are 14 long and 4 high, 7 m from the axis: the very
        // slope that TownLand.Height makes there. Their level is given because the ground beneath
        // them rises.
        foreach (var side in new[] { -1, 1 })
        {
            // Beside the stairs, and along the terrace's front.
            stage.Place(new StairSide(14, TownLand.Temple - TownLand.Upper), 178 + side * 7, 402, level: TownLand.Upper);
            // The middles lie 11.5, 20.5 and 29.5 m from the axis. With 9 m to a piece, the row
            // begins at the edge of the stairs, 7 m out, and ends at 34 m, where the terrace is
            // already fading into the ground.
            for (var i = 0; i < 3; i++) stage.Place(new TerraceWall(9, 4), 178 + side * (11.5f + 9 * i), 414, level: TownLand.Temple);
            stage.Place(new LeafTree(Leaf.Broad, side + 2, 9, Gold: 1), 178 + side * 19, 423);
        }
        stage.Place(new Pagoda(7), 212, 456);
        new Plot(stage, 154, 428, 270).Row(18, 20, new House(4, 6, Use.Home, 1, 1));
        new Plot(stage, 203, 428, 90).Row(18, 21, new House(4, 6, Use.Home, 1, 1));
        foreach (var z in new[] { 386, 394 }) { stage.Place(new StoneLamp(), 170.5f, z); stage.Place(new StoneLamp(), 185.5f, z); }
        foreach (var x in new[] { 168, 188 }) stage.Place(new StoneLamp(), x, 421, scale: 1.3f);
        // The yard where fists are trained.
        foreach (var (x, z) in new[] { (200, 395), (204, 392), (208, 395) }) stage.Place(new Dummy(), x, z, x * 13);
        stage.Place(new WeaponRack(), 199, 400);
        stage.Place(new WeaponRack(), 206, 400);
        stage.Place(new Pavilion(), 226, 432, 270);
        // The level must be given, for the ground in the middle of the pond lies about 2 m under
        // the water. The sheet is larger than the hollow, which is some 50 by 56 m, so its edges
        // end beneath the banks.
        stage.Place(new WaterSheet(58, 64), TownLand.Pond.X, TownLand.Pond.Y, level: TownLand.PondLevel);
    }

    private static void Hillside(Stage stage)
    {
        // Places are numbered before any are dropped, so the lamps keep changing sides along the
        // road.
        foreach (var ((at, turn), i) in TownLand.Climb.Every(11).Select((place, i) => (place, i)))
        {
            // One metre beyond the edge of the road, whose paving reaches 3.4 m from the trail.
            var side = i % 2 == 0 ? 4.4f : -4.4f;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
            // The offset is square to the way: at turn 0 the lamp moves by 4.4 m along x only. The
            // limits keep lamps away from the gate at z = 203 and the arch at 334.
            if (at.Y is > 214 and < 330) stage.Place(new StoneLamp(), at.X + cos * side, at.Y - sin * side, turn);
        }
        stage.Place(new Pavilion(), 134, 250, 45);
        new Plot(stage, 112, 292, 180).Row(40, 22, new House(4, 7, Use.Home, 1, 0), new House(3, 7, Use.Home, 1, 2));
    }
}
