namespace VQ.SampleContent;

/// <summary>Three small towns in the snow, along one road, in which a guild can make its home.</summary>
internal static class Hamlets
{
    /// <summary>Map 12: under willows.</summary>
    public static readonly Glade Willow = Along(Grounds.Event, Places.WillowTown, look: 0, new Pavilion()) with
    {
        Tree = luck => luck < 0.45f ? new Willow((int)(luck * 8)) : null,
    };

    /// <summary>Map 6: in a bamboo grove.</summary>
    public static readonly Glade Bamboo = Along(Grounds.Training, Places.BambooTown, look: 1, new Shrine());

    /// <summary>Map 7: among pines.</summary>
    public static readonly Glade Pine = Along(Grounds.Survival, Places.PineTown, look: 2, new Pagoda(3));

    /// <param name="country">The clearing that is copied; the town keeps its trees.</param>
    private static Glade Along(Glade country, int number, int look, IPiece landmark) => country with
    {
        Number = number,
        Radius = 32,
        Snowy = true,
        Lighting = MapLighting.Dusk, // in a warmer light snow looks like sand
        Sky = Grounds.Event.Sky,
        Music = Pieces.InTown,
        Pave = (glade, land) =>
        {
            land.Pave(glade.X - 3, glade.Z - 26, glade.X + 3, glade.Z + 26, GroundKind.Setts);
            land.Pave(glade.X - 10, glade.Z - 10, glade.X + 10, glade.Z + 10, GroundKind.Flags);
            land.PaveInlay(GroundKind.Lotus);
        },
        Build = plot =>
        {
            plot.Place(new House(5, 7, Use.Hall, 1, look), -14.5f, 0, 270);
            plot.Place(new House(4, 7, Use.Shop, 2, look + 1), 14.5f, 0, 90);
            plot.Place(new House(3, 6, Use.Home, 1, look + 1), -11, 15);
            plot.Place(landmark, 11, 16);
            plot.Place(new StreetArch(Panel.Luck), 0, 16);
            plot.Place(new LanternRope(15), 0, 11.5f);
            foreach (var side in (int[])[-1, 1])
            {
                plot.Place(new FireBowl(), side * 4.6f, 8.6f);
                plot.Place(new FlowerTub(side + 2), side * 7.4f, 4.6f);
                plot.Place(new Banner(side < 0 ? Panel.Wine : Panel.Inn), side * 7.5f, 11.3f, side < 0 ? 0 : 180);
            }
            plot.Place(new Stall(look), -9, -12, 200);
            plot.Place(new Jars(3), 9, -11);
            plot.Place(new LampPost(), -9, 7, 270);
            plot.Place(new LampPost(), 9, 7, 90);
        },
    };
}
