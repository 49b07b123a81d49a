/*
 * Makes four battlefields by copying clearings from Grounds and replacing their number, paving and
 * buildings. What isn't named stays as in the pattern: middle, radius, light, sky and trees. The
 * new number still changes the land, since Glade takes it as the seed for the hills and for
 * strewing. Pave and Build are replaced together because the pieces are set to fit the floor
 * beneath them.
 */
namespace VQ.SampleContent;

/// <summary>Where guilds fight: the castle, the fort, the tournament's court and the field of the guild war.</summary>
internal static class WarGrounds
{
    /// <summary>A wall with one gap parts the besiegers' camp from the keep. The gate and the seal aren't part of the map.</summary>
    public static readonly Glade Castle = Grounds.Survival with
    {
        Number = Places.Castle,
        Pave = (glade, land) =>
        {
            land.Pave(glade.X - 3, glade.Z - 26, glade.X + 3, glade.Z + 6, GroundKind.Setts);
            land.Pave(glade.X - 12, glade.Z + 6, glade.X + 12, glade.Z + 22, GroundKind.Flags);
        },
        Build = plot =>
        {
            plot.Place(new House(5, 6, Use.Hall, 2, 1), 0, 26);
            foreach (var side in (int[])[-1, 1])
            {
                // Lengths of 12 m with their middles at 9.5, 21.5 and 33.5 m. The first begins 3.5
                // m from the axis, which leaves a gap of 7 m for the street of 6 m. The last ends
                // at 39.5 m, well into the hills that begin 34 m from the middle, so that nobody
                // finds a level way around the wall.
                for (var i = 0; i < 3; i++) plot.Place(new CityWall(12), side * (9.5f + 12 * i), 6);
                plot.Place(new Banner(Panel.Arms), side * 5, 2.6f, side < 0 ? 180 : 0);
                plot.Place(new Banner(Panel.Arms), side * 9.5f, 2.8f, side < 0 ? 180 : 0);
                plot.Place(new FireBowl(), side * 4.2f, 0.6f);
                plot.Place(new WarDrum(), side * 7, 1.2f, side * 18);
                plot.Place(new Crates(1 + side), side * 10.5f, -1.5f, side * 30);
                plot.Place(new StoneLamp(), side * 4, 17);
                plot.Place(new Tent(1 + side), side * 11, -16, side * 90);
                plot.Place(new Campfire(), side * 7, -11);
            }
        },
    };

    public static readonly Glade Fort = Grounds.Training with
    {
        Number = Places.Fort,
        Music = Pieces.InBattle,
        Pave = (glade, land) =>
        {
            land.Pave(GroundKind.Earth, (x, z) => 14 - glade.Away(x, z));
            land.Pave(GroundKind.Setts, (x, z) => 9.5f - glade.Away(x, z));
            land.PaveInlay(GroundKind.Signs);
        },
        Build = plot =>
        {
            plot.Place(new Pagoda(3), 0, 21);
            // Crates stand at the odd places, so they get the numbers 1, 3, 5 and 7.
            Grounds.Ring(plot, 8, 12, i => i % 2 == 0 ? new Banner(Panel.Arms) : new Crates(i));
            foreach (var side in (int[])[-1, 1])
            {
                plot.Place(new WarDrum(), side * 3.4f, 12);
                plot.Place(new FireBowl(), side * 7, 10);
                plot.Place(new WeaponRack(), side * 10.5f, 6, side * 60);
            }
        },
    };

    public static readonly Glade Tournament = Grounds.Event with
    {
        Number = Places.Tournament,
        Pave = (glade, land) =>
        {
            land.Pave(GroundKind.Flags, (x, z) => 15 - glade.Away(x, z));
            land.PaveInlay(GroundKind.Signs);
        },
        Build = plot =>
        {
            // Pavilions take 1, 5, 9 and 13, a quarter of the circle apart. Banners take the even
            // places, and lamps what is left: 3, 7, 11 and 15. At 17 m the ring stands 2 m outside
            // the flags.
            Grounds.Ring(plot, 16, 17, i => i % 4 == 1 ? new Pavilion() : i % 2 == 0 ? new Banner(Panel.Arms) : new LampPost());
            Grounds.Ring(plot, 8, 12.5f, i => i % 2 == 0 ? new WarDrum() : new FireBowl());
        },
    };

    public static readonly Glade Field = Grounds.Survival with
    {
        Number = Places.GuildWar,
        Pave = (glade, land) =>
        {
            land.Pave(GroundKind.Earth, (x, z) => 20 - glade.Away(x, z));
            land.PaveInlay(GroundKind.Signs);
        },
        Build = plot =>
        {
            // Repeats tent, fire, banner four times; i / 3 numbers the tents from 0 to 3. The ring
            // stands 1 m inside the edge of the earth.
            Grounds.Ring(plot, 12, 19, i => i % 3 == 0 ? new Tent(i / 3) : i % 3 == 1 ? new Campfire() : new Banner(Panel.Arms));
            Grounds.Ring(plot, 8, 12, i => i % 2 == 0 ? new Banner(Panel.Arms) : new WarDrum());
        },
    };
}
