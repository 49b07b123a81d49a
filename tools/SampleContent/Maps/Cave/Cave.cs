/*
 * Makes the jade cave from one CaveShape, which serves as drawn walls, as the test for where there
 * is room, and as the guide for scattering. The entrance and both halls are furnished by hand at
 * fixed points that match the rooms of the shape, so moving a room means moving its furniture. The
 * shape has no Shift, and its coordinates are those of the map.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>Map 60: the cave of jade water. Bats hang in the first hall, clay soldiers stand in the second.</summary>
internal static class Cave
{
    private static readonly MapLighting dark = new(Sky: new(0.33f, 0.40f, 0.47f), Ground: new(0.20f, 0.25f, 0.31f), Glow: default,
        GlowFrom: Vector3.UnitY, Moon: default, MoonFrom: Vector3.UnitY);

    /// <summary>
    /// In order: the way in, the first hall with a side pocket, the passage, then the second hall
    /// with a pocket on each side.
    /// </summary>
    private static readonly CaveShape shape = new(
        (new(60, 44), new(60, 60), 4.5f), (new(60, 76), new(60, 80), 19), (new(46, 86), new(40, 92), 9), (new(60, 96), new(62, 112), 5),
        (new(62, 134), new(62, 146), 25), (new(84, 128), new(92, 122), 8), (new(34, 140), new(28, 138), 8));

    public static MapFolder Make()
    {
        var stage = new Stage((_, _) => 0, dark);
        Entrance(stage);
        FirstHall(stage);
        JadeHall(stage);
        stage.Build();
        // Only a strip from 0.6 to 3.4 metres off the rock is strewn, which leaves the middle of
        // the halls open. A luck of 0.37 gives boulder 3 (18 % 5), and from 0.42 on nothing is
        // placed.
        Scatter.Over(stage, 10, 60, 108, 180, 3.4f, 611, (x, z, luck) => shape.Open(x, z) switch
        {
            < 0.6f or > 3.4f => null,
            _ => luck < 0.10f ? new Crystals((int)(luck * 60))
                : luck < 0.32f ? new Stalagmite((int)(luck * 20))
                : luck < 0.42f ? new Boulder((int)(luck * 50) % 5, 0.8f)
                : null,
        });
        // The walls are drawn where Open is 0; asking for more than 0.3 keeps the open ground a
        // little short of them.
        return new Indoors(Places.Cave, stage, dark, shape.Draw, (x, z) => shape.Open(x, z) > 0.3f)
        {
            Mist = new(0xFF0B141C),
            Music = Pieces.InSolemnPlaces,
            Shown = new(new(60, 106), 70),
        }.Make();
    }

    private static void Entrance(Stage stage)
    {
        stage.Place(new DaylightGap(), 60, 46.5f);
        foreach (var side in new[] { -1, 1 }) stage.Place(new StoneLamp(), 60 + side * 3.2f, 64);
    }

    private static void FirstHall(Stage stage)
    {
        stage.Place(new Pool(7), 66, 82);
        foreach (var (x, z, look) in new[] { (73.5f, 80f, 1), (64f, 90.5f, 2), (43f, 92f, 3), (49f, 70f, 4) })
            stage.Place(new Crystals(look), x, z);
        stage.Place(new Campfire(), 52, 82);
        stage.Place(new Crates(1), 49, 84, 30);
        // The passage is about 5 metres wide to each side, so these two stand at its edges, one
        // left and one right.
        foreach (var z in new[] { 100, 108 }) stage.Place(new BrokenColumn(3.5f), z == 100 ? 56.5f : 66, z);
    }

    private static void JadeHall(Stage stage)
    {
        stage.Place(new StreetArch(Panel.Luck), 62, 166); // at the far end, where it never stands between camera and fight
        // Twenty soldiers in four files, at 7 and 9.4 metres from the middle line. The flag is
        // true for four of them, all in the inner files: on the right at i = 1 and 3, on the left
        // at 2 and 4. At i = 0 the left one gives -1 % 4, which is -1 and not 3.
        for (var i = 0; i < 5; i++)
            foreach (var side in new[] { -1, 1 })
                for (var row = 0; row < 2; row++)
                    stage.Place(new ClaySoldier((i * 2 + side + row) % 4 == 3), 62 + side * (7 + 2.4f * row), 126 + 3.4f * i, side * -90);
        stage.Place(new Pool(9), 62, 156);
        foreach (var (x, z, look) in new[] { (51f, 153f, 5), (73f, 154f, 6), (62f, 169f, 7), (91f, 122f, 8), (29f, 139f, 9) })
            stage.Place(new Crystals(look), x, z, scale: 1.4f);
        stage.Place(new Burner(), 62, 144);
        foreach (var x in new[] { 57.5f, 66.5f }) foreach (var z in new[] { 125, 133, 141 }) stage.Place(new StoneLamp(), x, z);
    }
}
