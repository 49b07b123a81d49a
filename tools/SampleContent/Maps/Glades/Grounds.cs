/*
 * Defines three clearings that are used as they are and also serve as patterns: Hamlets and
 * WarGrounds copy them using "with" and replace some of their properties. A change to a radius, a
 * sky or a Tree here can therefore show on those maps too. Glade.Make runs the delegates, first
 * Pave and then Build. Ring, which the war grounds share, sets pieces in a circle around a plot's
 * middle.
 */
namespace VQ.SampleContent;

/// <summary>Where heroes are tried: against all others, in two teams, and alone.</summary>
internal static class Grounds
{
    private static readonly MapLighting embers = MapLighting.Sunset with { Sky = new(0.56f, 0.47f, 0.52f), Glow = new(0.7f, 0.3f, 0.14f) };
    private static readonly MapLighting dawn = MapLighting.Sunset with { Sky = new(0.66f, 0.72f, 0.76f), Glow = new(0.36f, 0.34f, 0.22f) };

    /// <summary>Map 42: a paved ring among broken columns, under a red sky.</summary>
    public static readonly Glade Survival = new(Places.Survival, Places.GroundMiddle, 31, embers,
        new(Zenith: new(0xFF30244A), High: new(0xFF74485E), Mist: new(0xFF8E625E), Glow: new(0xFFF08A50), Sun: -1.2f, Seed: 421),
            Pieces.InBattle)
    {
        Pave = (glade, land) =>
        {
            // From the outside in: the sand reaches 25 m from the middle, and the flags are laid
            // after it so that they cover its inner 10 m. The inlay comes last, around the point
            // that Glade.Make has set as Land.Inlay.
            land.Pave(GroundKind.Sand, (x, z) => 25 - glade.Away(x, z));
            land.Pave(GroundKind.Flags, (x, z) => 10 - glade.Away(x, z));
            land.PaveInlay(GroundKind.Signs);
        },
        Build = plot =>
        {
            // Only stumps stand where one looks in from the south.
            Ring(plot, 12, 11.5f, i => i % 3 == 1 ? new FireBowl() : new BrokenColumn(i is 5 or 6 ? 0.8f : 2 + i * 7 % 5 * 0.9f));
            Ring(plot, 8, 15.5f, i => i % 2 == 0 ? new Banner(Panel.Arms) : new ClaySoldier(Broken: i == 5));
            foreach (var side in (int[])[-1, 1])
            {
                plot.Place(new WarDrum(), side * 3.6f, 14.5f);
                plot.Place(new Bones(side + 2), side * 9.5f, 4.5f, 40);
            }
        },
        Tree = luck => luck < 0.3f ? new PineTree((int)(luck * 10)) : null,
    };

    /// <summary>Map 143: a court between two arches, hung with lanterns, in a garden of plum trees.</summary>
    public static readonly Glade Event = new(Places.EventCourt, Places.GroundMiddle, 33, MapLighting.Dusk,
        new(Zenith: new(0xFF232452), High: new(0xFF5A4C84), Mist: new(0xFF7C6C98), Glow: new(0xFFE8A8A0), Sun: 0.9f, Seed: 1431),
            Pieces.AtContest)
    {
        Pave = (glade, land) =>
        {
            land.Pave(glade.X - 3, glade.Z - 28, glade.X + 3, glade.Z + 28, GroundKind.Setts);
            // The court of 20 by 20 m is laid after the street of 6 by 56 m, and so interrupts it.
            land.Pave(glade.X - 10, glade.Z - 10, glade.X + 10, glade.Z + 10, GroundKind.Flags);
            land.PaveInlay(GroundKind.Lotus);
        },
        Build = plot =>
        {
            plot.Place(new Burner(), 0, 12);
            foreach (var side in (int[])[-1, 1])
            {
                plot.Place(new StreetArch(side < 0 ? Panel.Luck : Panel.Arms), 0, side * 18, side < 0 ? 180 : 0);
                plot.Place(new LanternRope(18), 0, side * 14);
                // With the next line this gives the four tubs four different numbers: 1 and 2 on
                // one side, 3 and 4 on the other.
                plot.Place(new FlowerTub(side + 2), side * 8.6f, 4);
                plot.Place(new FlowerTub(side + 3), side * 8.6f, -4);
                plot.Place(new Pavilion(), side * 17, 0, side * 90);
                foreach (var x in (int[])[-1, 1])
                {
                    plot.Place(new LampPost(), x * 4, side * 9, side < 0 ? 180 : 0);
                    plot.Place(new LeafTree(Leaf.Blossom, 1 + x, 5.5f), x * 10, side * 12);
                }
            }
        },
        Tree = luck => luck < 0.6f ? new LeafTree(Leaf.Blossom, (int)(luck * 5), 6) : null,
    };

    /// <summary>Map 144: a yard of beaten earth in a bamboo grove, early in the morning.</summary>
    public static readonly Glade Training = new(Places.TrainingYard, Places.GroundMiddle, 22, dawn,
        new(Zenith: new(0xFF587896), High: new(0xFF94AEB4), Mist: new(0xFFA8BAB0), Glow: new(0xFFF2E6BC), Sun: -1.2f, Seed: 1441),
            Pieces.AtDrill)
    {
        Pave = (glade, land) =>
        {
            land.Pave(GroundKind.Earth, (x, z) => 11 - glade.Away(x, z));
            land.PaveInlay(GroundKind.Signs, radius: 6);
        },
        Build = plot =>
        {
            plot.Place(new House(4, 6, Use.Hall, 1, 1), 0, 17);
            foreach (var side in (int[])[-1, 1])
            {
                plot.Place(new Banner(Panel.Arms), side * 4.4f, 11.5f, side < 0 ? 0 : 180);
                plot.Place(new WarDrum(), side * 7.2f, 10.2f, side * 25);
            }
            // The first and last of ten stand at 18 and 342 degrees, about 3.5 m to either side of
            // the way to the hall, so the lamps flank it. Of the rest, 1, 4 and 7 are racks. The
            // lamps must be tested first, or 0 and 9 would become dummies.
            Ring(plot, 10, 11.5f, i => i is 0 or 9 ? new StoneLamp() : i % 3 == 1 ? new WeaponRack() : new Dummy());
        },
        Tree = luck => luck < 0.8f ? new Bamboo((int)(luck * 5)) : null,
    };

    // All look to the middle. None stands due north or south, where the ways lead in.
    public static void Ring(Plot plot, int count, float radius, Func<int, IPiece> piece)
    {
        for (var i = 0; i < count; i++)
        {
            // Degrees count from north towards east, hence the sine for x and the cosine for z.
            // Half a step of offset keeps north and south free as long as the count is even: 8
            // pieces start at 22.5 and pass south at 157.5 and 202.5. With 5, the third would
            // stand at 180, due south.
            var degrees = (i + 0.5f) * 360 / count;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            plot.Place(piece(i), sin * radius, cos * radius, degrees);
        }
    }
}
