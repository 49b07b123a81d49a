/*
 * Builds the arena's map folder from the ground in ArenaLand and a stage that Make fills in a
 * fixed order: bases and arrival place by hand, then trees, then undergrowth, with the stage built
 * before each scattering. Tree and Undergrowth answer for one spot at a time, judging by its
 * distances to lanes, river and bases, and null leaves the spot bare. When the stage is full the
 * folder is made, and two painted pictures are added to its resources.
 */
using System.Numerics;
using SkiaSharp;
using VQ.Engine;
using VQ.World;

namespace VQ.SampleContent;

/// <summary>
/// Map 120: the arena of two bases. It is painted in plain daylight; the client makes night of it and stands the lanterns.
/// </summary>
internal static class Arena
{
    /// <summary>
    /// Both the sky painting and the map sheet take it, so the painted sky and the mist over the
    /// land keep one colour.
    /// </summary>
    private static readonly SKColor mist = new(0xFF8FA0B8);

    public static MapFolder Make()
    {
        var land = ArenaLand.Make();
        var stage = new Stage(land.Height, MapLighting.Plain);
        foreach (var lamp in ArenaPlaces.Lamps) stage.Block(lamp, new(0.35f));
        Base(stage, ArenaPlaces.FirstBase, turn: 225, red: false);
        Base(stage, ArenaPlaces.SecondBase, turn: 45, red: true);
        Welcome(new(stage, Places.ArenaArrival.X / 100, Places.ArenaArrival.Y / 100));
        stage.Build();
        Scatter.Over(stage, 4, 4, 508, 508, 8.5f, 711, Tree, room: 2.5f);
        stage.Build();
        Scatter.Over(stage, 26, 26, 486, 486, 5.5f, 721, Undergrowth);
        var sky = new SkyPainting(Zenith: new(0xFF4A6490), High: new(0xFF7790B0), mist, Glow: new(0xFFE8DCC0), Sun: 2, Seed: 731);
        var sheet = new MapSheet(Places.Arena) { Sight = 170, Mist = mist, Music = Pieces.InField };
        var folder = new Outdoors(sheet, land, stage, MapLighting.Plain, sky).Make();
        // MoonShadows asks the stage what is free, so it has to come after the last scattering, or
        // it would miss what was placed later.
        folder.Resources["MobaMoonOcclusion.png"] = MoonShadows(stage).EncodePng(opaque: true);
        folder.Resources["MobaGroundRelief.png"] = Relief().EncodePng(opaque: true);
        return folder;
    }

    // Its front looks to the other base.
    private static void Base(Stage stage, Vector2 middle, float turn, bool red)
    {
        var plot = new Plot(stage, middle.X, middle.Y, turn);
        plot.Place(new Crystals(1, red), 0, 7, scale: 2.6f);
        plot.Place(new House(7, 9, Use.Hall, 2, red ? 3 : 2), 0, 29);
        Grounds.Ring(plot, 10, 14.5f, i => i % 2 == 0 ? new Banner(Panel.Arms) : new WarDrum());
        // The side multiplies x and turn alike, which mirrors each pair: the small crystals stand
        // at -4.5 turned by -70, and at 4.5 turned by 70.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            plot.Place(new Crystals(2, red), side * 4.5f, 8, side * 70, scale: 1.1f);
            plot.Place(new WeaponRack(), side * 11, 15, side * 35);
            plot.Place(new Banner(Panel.Iron), side * 7, 18);
        }
    }

    // What one sees on arriving, looking north.
    private static void Welcome(Plot plot)
    {
        plot.Place(new Burner(), 0, 8.5f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            plot.Place(new FireBowl(Jade: true), side * 3.6f, 6.5f);
            plot.Place(new Crystals(0), side * 6.8f, 4.6f, side * 40, scale: 1.2f);
            plot.Place(new Banner(Panel.Arms), side * 5.6f, 9.5f);
            plot.Place(new WeaponRack(), side * 8.4f, 8, side * 50);
        }
    }

    private static IPiece? Tree(float x, float z, float luck)
    {
        if (ArenaLand.ToLane(x, z) < 10 || ArenaLand.ToRiver(x, z) < 12 || ArenaLand.ToBase(x, z) < ArenaLand.BaseRadius + 6) return null;
        if (ArenaLand.Rim(x, z) > 4 || ArenaPlaces.Glades.Any(glade => Vector2.Distance(glade, new(x, z)) < 8)) return null;
        if (luck > 0.985f) return new Crystals((int)(luck * 999) % 3, Red: x + z > Land.Side);
        if (luck > 0.93f) return new Boulder((int)(luck * 99) % 5);
        // Thick woods keep luck up to 0.7, thin ones only up to 0.18. A luck of 0.5 thus gives
        // pine 3 in the first and nothing in the second, while bamboo, below 0.1, grows in both.
        if (luck > (ArenaLand.Woods(x, z) > 0.5f ? 0.7f : 0.18f)) return null;
        return luck < 0.1f ? new Bamboo((int)(luck * 30)) : new PineTree((int)(luck * 6), Far: ArenaLand.ToLane(x, z) > 30);
    }

    private static IPiece? Undergrowth(float x, float z, float luck)
    {
        var toLane = ArenaLand.ToLane(x, z);
        var toRiver = ArenaLand.ToRiver(x, z);
        if (toLane < 5.5f || toRiver < 5 || ArenaLand.ToBase(x, z) < ArenaLand.BaseRadius + 2) return null;
        // Between 5 and 9 metres from the river's middle no spot stays bare: it gets reeds or,
        // from luck 0.7 on, a small boulder.
        if (toRiver < 9)
            return luck < 0.7f ? new Tufts(Leaf.Reed, (int)(luck * 6), 6, 1.5f, 1.4f) : new Boulder((int)(luck * 99) % 5, 0.5f);
        return toLane < 20 && luck < 0.5f ? new Tufts(Leaf.Grass, (int)(luck * 8), 6, 0.85f, 1.6f) : null;
    }

    /// <summary>The whole map, north at the top: shadows of clouds, and of all that stands between the ground and the moon.</summary>
    private static Picture MoonShadows(Stage stage) => Drawing.Fill(Land.Side, Land.Side, (x, y) =>
    {
        var z = Land.Side - 1 - y;
        var light = 0.8f + 0.2f * Wash.SmoothStep(0.35f, 0.6f, Noise.Layers(x / 31f, z / 31f, 741, 3));
        // Four probes go out from the point towards lower x and higher z, and each one that is
        // blocked takes 12% of the light. All four leave 0.88^4, about 0.6, so under the thickest
        // cloud (0.8) the darkest value is near 0.48.
        for (var away = 1; away <= 4; away++)
            if (!stage.IsFree(x - away * 0.6f, z + away * 1.2f, 0.8f)) light *= 0.88f;
        return SKColors.Black.Lighter(light);
    });

    private static Picture Relief()
    {
        const int Side = 256, Bumps = 16;
        // The brightness follows the slope towards x + 1, y + 2: level ground gives 0.92, and a
        // rise of 0.05 gives 0.975.
        return Drawing.Fill(Side, Side, (x, y) => SKColors.Black.Lighter(0.92f + 1.1f * (Bump(x + 1, y + 2) - Bump(x, y))));

        static float Bump(int x, int y) => TileableNoise.Layers(x * (float)Bumps / Side, y * (float)Bumps / Side, Bumps, Bumps, 751, 3);
    }
}
