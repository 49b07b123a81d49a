/*
 * Supplies the parts of composed icons: a background, signs for elements and weapons, and plain
 * symbols in a colour of the caller's choice. A caller layers them by the order of its calls and
 * uses IconPen.At to make one smaller or move it. Nothing is kept between calls, except what the
 * pen has drawn. Symmetrical shapes are given as left halves to Even, while repeated ones are
 * turned about the middle of the square.
 */
using SkiaSharp;
using static VQ.SampleContent.IconPen;
using static VQ.SampleContent.MaterialColors;

namespace VQ.SampleContent;

/// <summary>What the icons of skills and buffs are put together from. Each fills the square.</summary>
internal static class Motifs
{
    /// <summary>
    /// The place is the element's number, in step with the cases of Element. ColorOf throws for a
    /// number outside 0 to 5, whereas Element draws its spiral for those.
    /// </summary>
    private static readonly SKColor[] elements = [Violet, Orange, Blue, Green, Gold, Leather];

    /// <summary>By the element's number; 0 is none.</summary>
    public static SKColor ColorOf(int element) => elements[element];

    /// <summary>The lacquer behind a skill or a buff, lit from within.</summary>
    public static void Ground(IconPen p, SKColor color)
    {
        // This covers nearly the whole square, so Ground has to come before whatever is to be seen
        // on it.
        p.Patch(Slab(0, 0, 100, 100, 8), color.Darker(0.62f).Mix(Palette.Night, 0.35f));
        p.Halo(50, 50, 50, color);
        // Half of the line's width of 3 lies on either side of 1.5, so the border reaches exactly
        // to the edge and is not clipped.
        p.Line(Slab(1.5f, 1.5f, 97, 97, 7), 3, color.Darker(0.25f));
    }

    public static void Element(IconPen p, int element)
    {
        switch (element)
        {
            case 1:
                p.Solid("M52 6Q54 26 70 38L74 26Q96 62 72 84Q50 98 28 84Q6 60 30 30L36 44Q34 22 52 6z", Orange);
                p.Patch("M50 44Q74 68 60 84Q50 90 40 84Q28 68 50 44z", Gold.Lighter(0.5f));
                break;
            case 2:
                p.Even("M50 6Q18 48 20 64Q24 92 50 92", Cyan);
                p.Line("M32 62Q32 76 44 80", 4.5f, White);
                break;
            case 3: p.Turned(35, () => MaterialIcons.Blade(p, Green.Lighter(0.15f))); break;
            case 4:
                p.Ball(50, 44, 20, Gold);
                p.Even("M50 54Q24 54 6 36Q10 80 50 80", Gold);
                break;
            case 5:
                p.Solid("M6 84L38 16L56 50L68 34L94 84z", Straw);
                p.Patch("M38 18L50 42L40 38L30 44L27 42z", White);
                break;
            default: p.Rod("M50 52Q60 46 56 38Q46 28 34 42Q24 64 48 72Q78 74 78 44Q72 12 38 16", 9, White); break;
        }
    }

    public static void Weapon(IconPen p, int type)
    {
        Action<IconPen, IconStep>[] weapons =
            [WeaponIcons.Sword, WeaponIcons.Fists, WeaponIcons.Sabre, WeaponIcons.Spear, WeaponIcons.Bow, WeaponIcons.Darts];
        // Types count from 1 and the array from 0. Clamping turns type 0 into the sword instead of
        // failing.
        weapons[Math.Clamp(type, 1, weapons.Length) - 1](p, new IconStep(type == 6 ? 1 : 2));
    }

    public static void Shield(IconPen p, SKColor color)
    {
        p.Even("M50 6Q34 18 14 18Q10 72 50 94", color);
        p.Line("M50 17Q37 26 23 27Q22 66 50 83Q78 66 77 27Q63 26 50 17", 2.5f, color.Darker(0.45f));
    }

    public static void Heart(IconPen p, SKColor color) => p.Even("M50 30C26-2-16 42 50 88", color);

    public static void Cross(IconPen p, SKColor color) => p.Even("M50 12H37V37H12V63H37V88H50", color);

    public static void Eye(IconPen p, SKColor iris)
    {
        p.Even("M50 24Q22 24 6 50Q22 76 50 76", White);
        p.Ball(50, 50, 20, iris);
        p.Patch(Oval(50, 50, 8, 8), Ink);
    }

    public static void Person(IconPen p, SKColor color)
    {
        p.Even("M50 50Q16 52 14 90H50", color);
        // The topknot and the shoulders come before the head, which overlaps both and hides where
        // they join.
        p.Solid(Oval(50, 12, 7, 7), color);
        p.Solid(Oval(50, 33, 17, 18), color);
    }

    public static void Star(IconPen p, SKColor color) => p.Even("M50 6L38 36L6 38L31 59L23 91L50 73", color);

    /// <summary>A small arrow in the lower right corner: more, or less.</summary>
    public static void Trend(IconPen p, bool up) =>
        p.At(77, 75, 0.42f, up ? 0 : 180, () => p.Even("M50 4L8 54H32V94H50", up ? Green.Lighter(0.2f) : Red));

    public static void Whirl(IconPen p, SKColor color) =>
        p.Around(2, () => p.Patch("M8 58Q4 8 56 7Q82 10 90 32Q72 12 48 18Q16 24 8 58z", color));

    /// <summary>
    /// The mirroring happens inside the turn, so the streaks are symmetrical about the slanted line
    /// and not about the upright one.
    /// </summary>
    public static void Streaks(IconPen p, SKColor color) =>
        p.Turned(45, () => p.Both(() => p.Patch("M30 6L22 96L34 60zM14 26L8 78L17 56z", color)));

    /// <summary>
    /// Twelve rays of 30 degrees each, with their broad ends at y = 40, leave an open middle about
    /// 20 across.
    /// </summary>
    public static void Burst(IconPen p, SKColor color) => p.Around(12, () => p.Patch("M50 2L44 40H56z", color));

    public static void Slash(IconPen p, SKColor color) => p.Patch("M8 18Q76 0 92 88Q62 22 8 18z", color);
}
