/*
 * Two clearings given as data, with delegates that pave, furnish and plant them. Glade.Make runs
 * Pave first, then Build, and asks Tree while it strews the edge. Pave works in metres of the
 * whole map, whereas a plot counts from the glade's middle. The lights stand above the glades
 * because static fields are set in the order they are written.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>The two places from which a pass leads on to a boss.</summary>
internal static class BossValleys
{
    private static readonly MapLighting morning =
        MapLighting.Sunset with { Glow = new(0.62f, 0.46f, 0.2f), GlowFrom = Vector3.Normalize(new(0.7f, 0.5f, -0.5f)) };
    private static readonly MapLighting moonlit =
        MapLighting.Dusk with { Sky = new(0.42f, 0.52f, 0.68f), Glow = default, Moon = new(0.2f, 0.27f, 0.36f) };

    /// <summary>Map 59: a hunter's camp under autumn trees, before the mouth of the den.</summary>
    public static readonly Glade Tiger = new(Places.TigerValley, new(13_500, 36_000), 30, morning,
        new(Zenith: new(0xFF4E6488), High: new(0xFF98A0AC), Mist: new(0xFFB4A68E), Glow: new(0xFFF6D28A), Sun: 2.1f, Seed: 591),
            Pieces.InValley)
    {
        Pave = (glade, land) =>
        {
            var way = new Trail(new(135, 335), new(132, 348), new(136, 364), new(135, 384));
            // The greater of two depths joins two shapes: a strip 2.2 m to either side of the way,
            // and a disc of 6 m. Taking 6 and 8 from the point moves the disc's middle to (141,
            // 368), where the campfire stands.
            land.Pave(GroundKind.Earth, (x, z) => MathF.Max(2.2f - way.Distance(x, z), 6 - glade.Away(x - 6, z - 8)));
        },
        Build = plot =>
        {
            plot.Place(new CaveMouth(), 0, 26);
            plot.Place(new Tent(1), 11, 12, 50);
            plot.Place(new Campfire(), 6, 8);
            plot.Place(new WeaponRack(), 12, 5, 100);
            plot.Place(new Crates(2), 6, 15, 20);
            plot.Place(new Shrine(), -9, 4, 290);
            plot.Place(new LeafTree(Leaf.Broad, 2, 9, 1), -12, 13);
            foreach (var z in (int[])[-10, 1]) plot.Place(new StoneLamp(), -6, z);
        },
        Tree = luck => luck < 0.45f ? new LeafTree(Leaf.Broad, (int)(luck * 9), 8.5f, 0.9f)
            : luck < 0.6f ? new Bamboo((int)(luck * 8) % 3) : null,
    };

    /// <summary>Map 18: a fisherman's shore under the moon, with willows around a still lake.</summary>
    public static readonly Glade Lake = new(Places.LakeShore, new(5_600, 6_400), 36, moonlit,
        new(Zenith: new(0xFF101A3C), High: new(0xFF2C4468), Mist: new(0xFF46627C), Glow: new(0xFFB4D4DC), Sun: 0.2f, Seed: 181),
            Pieces.AtLake)
    {
        Hollow = (x, z) => 2.4f * Wash.SmoothStep(3, -5, ToLake(x, z)),
        Pave = (_, land) =>
        {
            var way = new Trail(new(56, 36), new(53, 46), new(51, 58));
            land.Pave(GroundKind.Earth, (x, z) => 2 - way.Distance(x, z));
            land.Pave(GroundKind.Sand, (x, z) => 4 - ToLake(x, z));
            // At 5.4 the sheet lies below the level ground at 6. Its sides are at least 5 m beyond
            // the shore, where the hollow has ended, so the ground covers its straight edges.
            land.Waters.Add(new(34, 58, 82, 102, Glade.Level - 0.6f));
        },
        Build = plot =>
        {
            // Placed on the stage itself, so in metres of the map, and 5 cm below the water's
            // surface.
            plot.Stage.Place(new Boat(), 56, 68, 60, level: Glade.Level - 0.65f);
            plot.Place(new House(3, 6, Use.Home, 1, 2), -18, -10, 280);
            plot.Place(new Pavilion(), 12, -8, 20);
            plot.Place(new Jars(3), -11, -15);
            plot.Place(new Willow(0), -14, 1);
            plot.Place(new Willow(1), 21, 0);
            foreach (var (x, z) in ((int, int)[])[(-8, -5), (3, -5), (5, -14)]) plot.Place(new LampPost(), x, z, 180);
        },
        Tree = luck => luck < 0.25f ? new Willow((int)(luck * 8)) : luck < 0.55f ? new Bamboo((int)(luck * 8) % 3) : null,
    };

    /// <summary>
    /// Metres to the shore, negative on the lake: (58, 68) gives 12 - 17 = -5. Hollow and sand
    /// follow it; the water's rectangle must be moved along by hand.
    /// </summary>
    private static float ToLake(float x, float z) => Vector2.Distance(new(x, z), new(58, 80)) - 17;
}
