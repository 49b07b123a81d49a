/*
 * Maps a buff's icon number to a ground colour, a motif and an optional arrow, and paints them.
 * Draw looks the number up, or makes up a buff for one that the table does not cover, then lays
 * ground, motif and arrow in that order. Motif serves callers that bring their own ground; it
 * reads the table directly and throws for a number that is not in it. Resists, Aura, Steals and
 * Guild build entries that differ only in a colour or an element.
 */
using SkiaSharp;
using static VQ.SampleContent.IconPen;
using static VQ.SampleContent.MaterialColors;
using static VQ.SampleContent.Motifs;

namespace VQ.SampleContent;

/// <summary>The icons above the hero's bar. Harmful buffs have a red background.</summary>
internal static class BuffIcons
{
    /// <param name="Trend">Adds a green arrow up (true) or a red one down (false); null adds none.</param>
    private sealed record Buff(SKColor Ground, Action<IconPen> Motif, bool? Trend = null);

    /// <summary>
    /// The motifs are delegates, so nothing is drawn until a pen is passed in. Ground and arrow are
    /// set independently: 8 and 29 show the same weapon, rising on orange and falling on red, while
    /// 34 rises on red. A number entered twice would not fail; the later entry would replace the
    /// earlier one.
    /// </summary>
    private static readonly Dictionary<int, Buff> all = new()
    {
        [1] = new(Red, p => Element(p, 1)),
        [2] = new(Red, p => p.Around(3, () => p.Rod("M50 10V90M38 16L50 28L62 16M38 84L50 72L62 84", 6, Cyan.Lighter(0.4f)))),
        [3] = new(Red, p => GarmentIcons.Boot(p, Rock, 1), false),
        [4] = new(Red, p => p.Turned(45, () => p.Rod(Oval(50, 20, 12, 18) + Oval(50, 80, 12, 18) + "M50 32V68", 8, Steel))),
        [5] = new(Red, p => ThingIcons.Lock(p, new IconStep(0))),
        [6] = new(Red, p => p.Around(3, () => p.At(50, 24, 0.48f, 0, () => Star(p, Gold)))),
        [7] = new(Green, p => Heart(p, Red)),
        [8] = new(Orange, p => Weapon(p, 1), true),
        [9] = new(Blue, p => Shield(p, Steel), true),
        [10] = new(Cyan, p => ThingIcons.Feather(p, White), true),
        [11] = new(Green, p => GarmentIcons.Boot(p, Straw, 1), true),
        [12] = new(Violet, p => p.Rod("M24 80H56Q84 78 84 54Q82 32 56 32H20M38 14L18 32L38 50", 11, White)),
        [13] = Resists(1),
        [14] = Resists(2),
        [15] = Resists(3),
        [16] = Resists(4),
        [17] = Resists(5),
        [18] = new(Cyan, p => p.Ball(50, 50, 38, Cyan)),
        [19] = Aura(1),
        [20] = Aura(2),
        [21] = Aura(3),
        [22] = Aura(4),
        [23] = Aura(5),
        [25] = new(Gold, p => ThingIcons.Bell(p, new IconStep(5))),
        [26] = new(Blue, p => Element(p, 2), true),
        [29] = new(Red, p => Weapon(p, 1), false),
        [30] = new(Red, p => Shield(p, Steel), false),
        [34] = new(Red, p => Star(p, Gold), true),
        [35] = Steals(Blue, p => Element(p, 2)),
        [36] = new(Green, p => Cross(p, Jade.Lighter(0.45f))),
        [37] = Steals(Jade, p => Heart(p, Red)),
        [39] = new(Gold, p => Heart(p, Red), true),
        [40] = new(Cyan, p => p.Ball(50, 50, 34, Blue), true),
        [45] = Steals(Violet, p => Heart(p, Red)),
        [48] = new(Orange, p => GarmentIcons.Mask(p, new IconStep(0))),
        [50] = new(Rock, p => Person(p, Ink.Lighter(0.15f))),
        [51] = new(Violet, p => Eye(p, Gold)),
        [52] = new(Leather, p => Element(p, 5)),
        [54] = new(Jade, Party),
        [133] = new(Gold, p => ThingIcons.Hourglass(p, new IconStep(5)), true),
        [134] = new(Violet, p => ThingIcons.Hourglass(p, new IconStep(4)), true),
        [135] = new(Blue, p => ThingIcons.Hourglass(p, new IconStep(2)), true),
        [140] = Guild(3),
        [141] = Guild(2),
        [142] = Guild(5),
        [143] = Guild(1),
        [148] = new(Gold, Party, true),
        [150] = new(Orange, p => PaperIcons.Charm(p, new IconStep(0)), true),
        [151] = new(Cyan, p => PaperIcons.Charm(p, new IconStep(2)), true),
        [152] = new(Red, p => MaterialIcons.Herb(p, new IconStep(3)), true),
        [153] = new(Blue, p => MaterialIcons.Herb(p, new IconStep(4)), true),
        [154] = new(Gold, p => PaperIcons.Scroll(p, new IconStep(2)), true),
        [165] = new(Cyan, p => ThingIcons.Titan(p, new IconStep(0))),
        [166] = new(Rock, p => ThingIcons.Titan(p, new IconStep(0)), false),
    };

    /// <summary>
    /// Covers the table only, not the numbers that Draw derives from mall goods or gives a star.
    /// </summary>
    public static IEnumerable<int> Numbers => all.Keys;

    /// <summary>A buff without its own motif gets a star.</summary>
    public static void Draw(IconPen p, int icon)
    {
        // The range of mall goods is tested first, so a table entry at or above FirstBuffIcon
        // would not reach Draw. The distance from that start is the number of the item's picture.
        // A lower number missing from the table takes its ground from its last digit: 24 gets the
        // hue of step 4.
        var buff = icon >= MallGoods.FirstBuffIcon
            ? new Buff(Gold, pen => ItemPictures.Draw(pen, icon - MallGoods.FirstBuffIcon), true)
            : all.GetValueOrDefault(icon) ?? new Buff(new IconStep(icon % 10).Hue, pen => Star(pen, Paper));
        Ground(p, buff.Ground);
        // Only the motif is reduced; the arrow is drawn at full size and on top of it.
        p.At(50, 50, 0.86f, 0, () => buff.Motif(p));
        // The pattern tests for null alone, so false passes and draws the arrow down.
        if (buff.Trend is { } up) Trend(p, up);
    }

    /// <summary>Draws the buff's motif without its background, for the icon of the skill that causes the buff.</summary>
    public static void Motif(IconPen p, int icon) => p.At(50, 50, 0.86f, 0, () => all[icon].Motif(p));

    /// <summary>
    /// The element picks the ground as well as the sign, and the dark shield keeps the two apart.
    /// </summary>
    private static Buff Resists(int element) => new(ColorOf(element), p =>
    {
        Shield(p, Ink.Lighter(0.25f));
        p.At(50, 48, 0.55f, 0, () => Element(p, element));
    });

    /// <summary>
    /// The burst is a much lighter tone of the ground, so that the element stands out in front of
    /// it.
    /// </summary>
    private static Buff Aura(int element) => new(ColorOf(element), p =>
    {
        Burst(p, ColorOf(element).Lighter(0.65f));
        p.At(50, 50, 0.66f, 0, () => Element(p, element));
    });

    /// <summary>
    /// The whirl goes first, and the stolen thing lies reduced in its middle.
    /// </summary>
    private static Buff Steals(SKColor ground, Action<IconPen> what) => new(ground, p =>
    {
        Whirl(p, White);
        p.At(50, 52, 0.6f, 0, () => what(p));
    });

    /// <summary>
    /// One step sets both the ground's hue and the flag, so the two cannot drift apart.
    /// </summary>
    private static Buff Guild(int step) => new(new IconStep(step).Hue, p => ThingIcons.Flag(p, new IconStep(step)), true);

    private static void Party(IconPen p)
    {
        // The pair at the sides is drawn first, to stand behind the middle person.
        p.Both(() => p.At(26, 46, 0.58f, 0, () => Person(p, Straw)));
        p.At(50, 56, 0.76f, 0, () => Person(p, Paper));
    }
}
