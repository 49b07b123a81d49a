/*
 * Makes the whole folder of the village map. The land is shaped and paved first, because the stage
 * stands its pieces on land.Height and Tree asks the land what is paved. Houses and Wall then fill
 * the stage, trees are scattered round them, and Outdoors turns everything into a folder, to which
 * WinterFiles adds the roofs and walls it finds on the stage. Some positions follow middle and
 * others are plain numbers, so moving the square means changing both.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Map 1: a small town in the snow, below the wall of a mountain pass.</summary>
internal static class Village
{
    private const float Level = 8, Valley = 58, Pass = 302;     // metres

    private static readonly Vector2 middle = Places.VillageSquare / 100;
    private static readonly SKColor mist = new(0xFF69739A);

    public static MapFolder Make()
    {
        var land = new Land { Inlay = middle };
        land.Shape(Height);
        // The slope starts at Valley, so its first 8 m are still grass.
        land.Cover((x, z) => Away(x, z) > Valley + 8 ? GroundKind.Rock : GroundKind.Grass);
        land.Pave(252, 206, 260, Pass, GroundKind.Setts);
        land.Pave(240, 240, 272, 272, GroundKind.Flags);
        land.PaveInlay(GroundKind.Lotus);
        var stage = new Stage(land.Height, MapLighting.Dusk);
        Houses(stage);
        Wall(stage);
        stage.Build();
        Scatter.Over(stage, 130, 130, 382, 382, 7.5f, 611, (x, z, luck) => Tree(land, x, z, luck), room: 2.5f);
        var sky = new SkyPainting(Zenith: new(0xFF1E2750), High: new(0xFF4A5484), mist, Glow: new(0xFFD9A08A), Sun: 0.9f, Seed: 621);
        var sheet = new MapSheet(Places.Village) { Sight = 150, MistFrom = 35, Mist = mist, Music = Pieces.InTown };
        var folder = new Outdoors(sheet, land, stage, MapLighting.Dusk, sky) { Shown = new(middle, 62) }.Make();
        WinterFiles.Add(folder, Places.Village, stage, land.Inlay);
        return folder;
    }

    private static void Houses(Stage stage)
    {
        new Plot(stage, 238, 256, 270).Row(32, 31, new House(4, 7, Use.Inn, 2, 1), new House(4, 7, Use.Shop, 1, 2));
        new Plot(stage, 274, 256, 90).Row(32, 32, new House(3, 7, Use.Shop, 1, 3), new House(5, 7, Use.Hall, 1, 0));
        new Plot(stage, 242, 278).Row(16, 33, new House(4, 7, Use.Home, 1, 0));
        new Plot(stage, 270, 278).Row(16, 34, new House(4, 7, Use.Home, 2, 2));
        new Plot(stage, 235, 222, 270).Court(22, 26, 1);
        stage.Place(new Pagoda(5), 276, 224);
        stage.Place(new StreetArch(Panel.Luck), middle.X, 234);
        stage.Place(new Burner(), middle.X, 267);
        stage.Place(new LanternRope(18), middle.X, 270);
        // The banners are 18 m apart, like the number given to the lantern rope.
        foreach (var side in new[] { -1, 1 })
        {
            stage.Place(new Banner(side < 0 ? Panel.Wine : Panel.Inn), middle.X + side * 9, 269.8f, side < 0 ? 0 : 180);
            stage.Place(new FlowerTub(side + 2), middle.X + side * 8.8f, 257);
        }
        stage.Place(new Stall(3), 245, 268, 330);
        stage.Place(new LeafTree(Leaf.Blossom, 3, 6), 266, 266);
        // No lamp stands beside or close behind a place where heroes arrive: it would cover part of their first view.
        foreach (var x in new[] { 250, 262 })
            foreach (var z in new[] { 227, 239, 274, 292 }) stage.Place(new LampPost(), x, z, x < middle.X ? 270 : 90);
    }

    private static void Wall(Stage stage)
    {
        stage.Place(new GateHouse(Open: false, Panel.Town), middle.X, Pass, 180, level: Level);
        // The first piece is centred 7 m, half its width, beyond the gate's edge, so it touches
        // the gate; the next follow every 14 m. The fixed level keeps the top of the wall even,
        // whatever the ground does.
        foreach (var side in new[] { -1, 1 })
            for (var i = 0; i < 3; i++)
                stage.Place(new CityWall(14), middle.X + side * (GateHouse.Half + 7 + 14 * i), Pass, 180, level: Level);
    }

    private static IPiece? Tree(Land land, float x, float z, float luck)
    {
        // Looks 3 m to both sides along x, which keeps trees off the edges of the street that runs
        // along z. Null leaves the place empty.
        if (land.KindAt(x - 3, z).IsPaved() || land.KindAt(x + 3, z).IsPaved() || Away(x, z) is < 26 or > 115) return null;
        // Luck below 0.5 gives a pine of shape 0 to 3, and the next 0.08 a boulder: 0.52 becomes
        // 51 and so shape 1. Above that nothing grows, which leaves clearings.
        return luck < 0.5f ? new PineTree((int)(luck * 8), Far: Away(x, z) > Valley)
            : luck < 0.58f ? new Boulder((int)(luck * 99) % 5) : null;
    }

    private static float Away(float x, float z) => Vector2.Distance(new(x, z), middle);

    private static float Height(float x, float z)
    {
        // Zero within 58 m of the middle, so the village lies exactly at Level. At 70 m the step
        // of 11 m is complete and the ground is at 19 or so, plus the noise, whose share stops
        // growing 80 m beyond the valley.
        var beyond = MathF.Max(0, Away(x, z) - Valley);
        return Level + Wash.SmoothStep(0, 12, beyond) * 11 + MathF.Min(beyond, 80) * 0.7f * Noise.Layers(x / 37, z / 37, 601);
    }
}
