/*
 * Draws books, scrolls, slips and writing tools, most of them tilted as a whole by wrapping the
 * drawing in Turned. The base shape comes first and the step's sign last, in a shade picked to
 * stand out from what lies beneath. Some drawings are built from others: PetScroll paints over a
 * finished Scroll, and Map and Fragment share the landscape of Country.
 */
using SkiaSharp;
using static VQ.SampleContent.IconPen;
using static VQ.SampleContent.MaterialColors;

namespace VQ.SampleContent;

/// <summary>What is written, and what it is written with.</summary>
internal static class PaperIcons
{
    /// <summary>
    /// Covers 5 and 9 are gold and white, too light for a sign in the colour of paper, so these two
    /// get a red one.
    /// </summary>
    public static void Book(IconPen p, IconStep s) => Book(p, s.Hue, () => s.Sign(p, 50, 50, 70, s.Number is 5 or 9 ? Red : Paper));

    /// <param name="cover">Draws the picture on the cover, on the square of a whole icon.</param>
    public static void Book(IconPen p, SKColor color, Action cover) => p.Turned(-7, () =>
    {
        p.Solid(Slab(19, 13, 68, 80, 3), Paper);
        p.Solid(Slab(13, 8, 69, 79, 3), color);
        p.Line("M23 10V85M14 22H23M14 39H23M14 56H23M14 73H23", 2, color.Lighter(0.65f));
        // The cover's square shrinks to 56 units and spans x from 25 to 81, which keeps it to the
        // right of the binding, whose stitches end at 23.
        p.At(53, 48, 0.56f, 0, cover);
    });

    public static void Scroll(IconPen p, IconStep s) => p.Turned(-12, () =>
    {
        var silk = s.HueFrom(Jade, Straw.Darker(0.3f));
        p.Solid("M20 22H80V78H20z", Paper);
        // Step 9 has white silk; darkened by only 0.2 its sign would be lost on the pale paper.
        s.Sign(p, 50, 50, 36, silk.Darker(s.Number == 9 ? 0.6f : 0.2f));
        p.Both(() => p.Rod("M19 13V87", 6, DarkWood));
        p.Both(() => p.Solid(Slab(11, 19, 16, 62, 4), silk));
    });

    public static void Ticket(IconPen p, IconStep s) => p.Turned(-22, () =>
    {
        p.Even("M50 26H8V42Q18 50 8 58V74H50", s.Hue);
        p.Line("M74 30V70", 2, s.Hue.Darker(0.5f));
        p.Patch(Slab(20, 31, 48, 38, 4), Paper);
        s.Sign(p, 44, 50, 30, s.Hue.Darker(s.Number == 9 ? 0.6f : 0.3f));
    });

    public static void Letter(IconPen p, IconStep s) => p.Turned(8, () =>
    {
        p.Solid(Slab(10, 22, 80, 56, 4), Paper);
        p.Line("M13 26L50 56L87 26M13 75L38 47M87 75L62 47", 2, Wood);
        p.Solid(Oval(50, 54, 18, 18), s.Hue);
        s.Sign(p, 50, 54, 21, s.Hue.Darker(0.6f));
    });

    public static void Map(IconPen p, IconStep s)
    {
        p.Solid("M8 22L36 14L64 22L92 14V78L64 86L36 78L8 86z", Paper.Mix(s.Hue, 0.2f));
        p.Patch("M36 15L64 23V85L36 77z", Wood.Fade(0.25f));
        Country(p);
        // Red marks steps 0 and 9, whose brown and white would be hard to make out on the map.
        s.Sign(p, 72, 38, 26, s.Number is 0 or 9 ? Red : s.Hue.Darker(0.25f));
    }

    public static void Fragment(IconPen p)
    {
        p.Solid("M10 14H84L76 30L90 42L74 54L80 72L60 70L52 88L38 76L24 90L10 80z", Paper);
        Country(p);
        p.Line("M54 26L70 42M70 26L54 42", 6, Red);
    }

    public static void PetScroll(IconPen p)
    {
        Scroll(p, new IconStep(8));
        // Hides the sign that Scroll has just drawn. At size 36 that sign reaches about 19 units
        // from the middle, so an oval of 21 by 22 covers it.
        p.Patch(Oval(50, 50, 21, 22), Paper);
        // Turned by the same -12 degrees as the scroll, since this is drawn outside the turn that
        // Scroll makes.
        p.At(50, 50, 0.5f, -12, () => p.Patch(Paw, DarkWood));
    }

    /// <summary>
    /// Five closed outlines in one string make a single path. They can be joined like this because
    /// each begins with an absolute M.
    /// </summary>
    public static string Paw => "M50 48Q88 74 70 88Q50 80 30 88Q12 74 50 48z" +
        Oval(18, 46, 10, 13) + Oval(38, 24, 10, 14) + Oval(62, 24, 10, 14) + Oval(82, 46, 10, 13);

    public static void Tablet(IconPen p, IconStep s) => p.Turned(14, () =>
    {
        // The cord comes first so that the tablet's top, at 14, covers its ends at 22.
        p.Rod("M50 22Q34 4 50 4Q66 4 50 22", 3.5f, Red);
        p.Even("M50 14L24 28V90H50", s.Hue);
        p.Line("M32 35L50 26L68 35V82H32z", 2.2f, s.Hue.Lighter(0.6f));
        s.Sign(p, 50, 57, 28, s.Hue.Darker(0.62f));
    });

    public static void Charm(IconPen p, IconStep s) => p.Turned(12, () =>
    {
        var ink = s.HueFrom(Red, Green, Blue, Orange, Violet, Wood, Cyan, Pink, DarkWood, Ink);
        p.Halo(50, 50, 46, ink);
        p.Solid("M28 7H72Q68 50 74 93L50 86L28 93Q24 50 28 7z", Gold.Lighter(0.35f));
        p.Patch("M28 8H72L71 20H27z", ink);
        s.Sign(p, 49, 39, 28, ink.Darker(0.2f));
        p.Line("M37 61H61M37 70H61M49 57V81", 3.6f, ink.Darker(0.2f));
    });

    public static void Brush(IconPen p, IconStep s) => p.Turned(40, () =>
    {
        // Handle and tip run past the square, from -2 to 108, and rely on the turn to fit: at 40
        // degrees the tip lands near (13, 94). Upright it would be clipped.
        p.Rod("M50-2V58", 12, s.Hue);
        p.Even("M50 62H42Q28 80 50 108", Bone);
        p.Patch("M37 82Q50 76 63 82Q60 95 50 107Q40 95 37 82z", s.Hue.Darker(0.45f));
        p.Solid(Slab(41, 53, 18, 11, 3), Gold);
    });

    public static void Seal(IconPen p, IconStep s)
    {
        var stone = s.HueFrom(Jade, Straw);
        p.Solid(Slab(14, 78, 72, 12, 3), Red);
        p.Even("M50 8Q30 10 34 26Q42 34 38 44H50", stone);
        p.Solid(Slab(17, 42, 66, 39, 6), stone);
        s.Sign(p, 50, 62, 26, stone.Darker(0.6f));
    }

    /// <summary>
    /// Uses fixed places on the grid, so a sheet that calls it has to be drawn first and reach
    /// under x from 15 to 62 and y from 30 to 70.
    /// </summary>
    private static void Country(IconPen p)
    {
        p.Patch("M15 50L26 30L33 42L38 36L46 50z", Green.Darker(0.3f));
        p.Line("M18 70Q36 56 48 64Q58 66 62 52", 3, Wood);
    }
}
