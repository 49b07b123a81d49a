/*
 * Makes the two lairs, each from a CaveShape of its own and a list of furniture, through one
 * shared Make. Rooms and furniture are written in the same drawn coordinates; the shape moves
 * itself by its Shift, and the Plot is set at the same offset, so the two stay together. Make
 * places the furniture first, builds the stage, then scatters crystals and stalagmites along the
 * walls.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The rooms of the two bosses: a short way in from the daylight, and one hall.</summary>
internal static class BossRooms
{
    // The shapes are drawn as the cave is, around its way out.
    private static readonly Vector2 shift = Places.RoomExit / 100 - new Vector2(60, 50);

    /// <summary>
    /// The field shift must stay above both shapes: static fields are set in the order they are
    /// written, and a shape made earlier would get a zero offset. The last room here is the side
    /// pocket that holds the great ruby crystals.
    /// </summary>
    private static readonly CaveShape den =
        new((new(60, 44), new(60, 62), 4.5f), (new(60, 78), new(60, 82), 18), (new(70, 92), new(76, 98), 7)) { Shift = shift };

    private static readonly CaveShape grotto =
        new((new(60, 44), new(60, 62), 4.5f), (new(54, 82), new(66, 82), 19), (new(60, 90), new(60, 100), 13)) { Shift = shift };

    /// <summary>Map 72: a ruined shrine in the rock, red with rubies and fires.</summary>
    public static MapFolder Tiger() => Make(Places.TigerDen, den, new(0.46f, 0.35f, 0.32f), new(0xFF1C0E0C), red: true, plot =>
    {
        plot.Place(new Shrine(), 60, 96, scale: 1.5f);
        foreach (var side in (int[])[-1, 1])
        {
            plot.Place(new Campfire(), 60 + side * 9, 72);
            plot.Place(new Campfire(), 60 + side * 7, 91);
            plot.Place(new BrokenColumn(side < 0 ? 4.2f : 2.4f), 60 + side * 12, 82);
            plot.Place(new FireBowl(), 60 + side * 3.6f, 67.5f);
            plot.Place(new Banner(Panel.Arms), 60 + side * 5.5f, 87, side < 0 ? 0 : 180);
            // The z term sets the pair askew: the left bones lie at z 72.9, the right ones at
            // 70.1.
            plot.Place(new Bones(side + 2), 60 + side * 5.4f, 71.5f - side * 1.4f, side * 50, 1.2f);
            plot.Place(new Bones(side + 5), 60 + side * 4, 79 + side * 2, side * 110);
        }
        plot.Place(new Crystals(5, Red: true), 76, 98, scale: 1.6f);
    });

    /// <summary>Map 75: a palace under the lake, of which pools and an arch are left.</summary>
    public static MapFolder FishKing() => Make(Places.FishKingGrotto, grotto, new(0.28f, 0.42f, 0.56f), new(0xFF081826), red: false, plot =>
    {
        plot.Place(new StreetArch(Panel.Temple), 60, 95);
        plot.Place(new Pool(6), 60, 104);
        foreach (var side in (int[])[-1, 1])
        {
            plot.Place(new Pool(4.5f), 60 + side * 15, 82);
            plot.Place(new StoneLamp(), 60 + side * 4.4f, 70);
            // The middle column is a stump of 1.4 on both sides. The first is 3.6 on both, and the
            // last is 4.6 on the left but 2.6 on the right.
            for (var i = 0; i < 3; i++) plot.Place(new BrokenColumn(i == 1 ? 1.4f : 3.6f - i * 0.5f * side), 60 + side * 7.4f, 73 + i * 6);
            plot.Place(new Crystals(6 + side), 60 + side * 9, 97, scale: 1.4f);
        }
    });

    private static MapFolder Make(int number, CaveShape shape, Vector3 light, SKColor mist, bool red, Action<Plot> furnish)
    {
        var lighting = new MapLighting(Sky: light, Ground: light * 0.62f, Glow: default, GlowFrom: Vector3.UnitY, Moon: default,
            MoonFrom: Vector3.UnitY);
        // The stage is level at 0 because the shape draws its floor at that height.
        var stage = new Stage((_, _) => 0, lighting);
        var plot = new Plot(stage, shift.X, shift.Y);
        plot.Place(new DaylightGap(), 60, 45);
        furnish(plot);
        stage.Build();
        // The bounds are moved by hand, as Scatter works in map coordinates, and Open takes these
        // too. The first arm must stay first: it turns away spots in the rock, too near it, or
        // more than 3 metres from it, whatever their luck.
        Scatter.Over(stage, shift.X + 30, shift.Y + 64, shift.X + 90, shift.Y + 116, 3, number, (x, z, luck) => luck switch
        {
            _ when shape.Open(x, z) is < 0.6f or > 3 => null,
            < 0.16f => new Crystals((int)(luck * 40), red),
            < 0.42f => new Stalagmite((int)(luck * 14)),
            _ => null,
        });
        var shown = new MapPart(shift + new Vector2(60, 77), 41);
        return new Indoors(number, stage, lighting, shape.Draw, Open) { Mist = mist, Music = Pieces.InLair, Shown = shown }.Make();

        bool Open(float x, float z) => shape.Open(x, z) > 0.3f;
    }
}
