/*
 * Makes the field's map folder: ground from FieldLand, then gate, river and wayside placed by
 * hand, and last the plants from FieldGreen, after the stage is built. Many numbers here have a
 * partner in FieldLand, which shapes the ground for the gate, the water and the bridge, so they
 * must be changed together.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Map 19: the misty bamboo field before the town, in the last light of the day.</summary>
internal static class Field
{
    private static readonly SKColor mist = new(0xFF8C7F94);

    public static MapFolder Make()
    {
        var land = FieldLand.Make();
        var stage = new Stage(land.Height, MapLighting.Sunset);
        Gate(stage);
        River(stage);
        Wayside(stage);
        stage.Build();
        FieldGreen.Grow(stage, land);
        var sky = new SkyPainting(Zenith: new(0xFF3A4468), High: new(0xFF77739A), mist, Glow: new(0xFFF2A66A), Sun: -1.2f, Seed: 521);
        return new Outdoors(new MapSheet(Places.Field) { Sight = 220, MistFrom = 40, Mist = mist, Music = Pieces.InField },
            land, stage, MapLighting.Sunset, sky).Make();
    }

    private static void Gate(Stage stage)
    {
        stage.Place(new GateHouse(Open: false, Panel.Town), 300, FieldLand.Gate, 180);
        // The first centre lies 7 metres past the gate house's half width and the next ones 14
        // further each, so the pieces join end to end. One fixed level keeps their tops in line
        // where the ground is uneven.
        foreach (var side in new[] { -1, 1 })
            for (var i = 0; i < 4; i++)
                stage.Place(new CityWall(14), 300 + side * (GateHouse.Half + 7 + 14 * i), FieldLand.Gate, 180, level: 6.5f);
        stage.Place(new StreetArch(Panel.Luck), 300, 113);
        // A tea stall for travellers on one side of the way, a shrine for their prayers on the other.
        stage.Place(new Stall(2), 309, 106.5f, 70);
        stage.Place(new Banner(Panel.Tea), 306.4f, 110.5f);
        stage.Place(new TeaTable(), 308.6f, 102.6f);
        stage.Place(new Crates(2), 311.5f, 109.5f, 30);
        stage.Place(new Shrine(), 290.6f, 107, 300);
        stage.Place(new FlowerTub(1), 294.6f, 109.6f);
        stage.Place(new FlowerTub(4), 293.4f, 103.4f);
        foreach (var side in new[] { -1, 1 })
        {
            stage.Place(new LampPost(), 300 + side * 7, 88, 180);
            stage.Place(new StoneLamp(), 300 + side * 5, 98);
            stage.Place(new Banner(Panel.Town), 300 + side * 8, 95, side > 0 ? 0 : 180);
        }
        stage.Place(new Crates(1), 310, 87, 20);
        stage.Place(new Jars(3), 291, 86);
    }

    private static void River(Stage stage)
    {
        // The sheet spans x 0 to 290 and z 190 to 512, the same area and level as the water that
        // FieldLand adds to the land.
        stage.Place(new WaterSheet(290, 322), 145, 351, level: FieldLand.River);
        // FieldLand raises the ground under the deck with the same 20, 1.5 and River + 0.9; if one
        // side changes alone, feet and planks part.
        stage.Place(new Bridge(4, 20, 1.5f), FieldLand.Crossing.X, FieldLand.Crossing.Y, level: FieldLand.River + 0.9f);
        stage.Place(new Boat(), 241, 336, 20, level: FieldLand.River - 0.05f);
    }

    private static void Wayside(Stage stage)
    {
        stage.Place(new Shrine(), 283, 166, 300);
        stage.Place(new Pavilion(), 311, 222, 20);
        // The lamp stands 3.6 metres to one side of the way: turn 0 moves it towards higher x,
        // turn 90 towards lower z. Up to z 115 none is set, as Gate has its own lamps there.
        foreach (var (at, turn) in FieldLand.Ways.SelectMany(way => way.Every(46)))
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
            if (at.Y > 115) stage.Place(new StoneLamp(), at.X + cos * 3.6f, at.Y - sin * 3.6f, turn);
        }
        // The robbers' camp, the monkeys' ruin, the cave.
        foreach (var (x, z, turn) in new[] { (192, 352, 20), (181, 341, 120), (204, 349, 330) }) stage.Place(new Tent(x % 3), x, z, turn);
        stage.Place(new Campfire(), 193, 342);
        stage.Place(new WeaponRack(), 186, 350, 200);
        stage.Place(new Crates(0), 199, 354, 70);
        // The columns stand on an oval of 15 by 12 metres, 36 degrees apart. The remainder runs 0,
        // 2, 4, 1, 3, giving heights of 1.2, 3.0, 4.8, 2.1 and 3.9, and then repeats.
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
            stage.Place(new BrokenColumn(1.2f + i * 7 % 5 * 0.9f), 324 + sin * 15, 428 + cos * 12, i * 40);
        }
        stage.Place(new CaveMouth(), Places.CaveMouth.X / 100, Places.CaveMouth.Y / 100 + 6);
    }
}
