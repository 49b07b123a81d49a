/*
 * Draws the round emblem of a formation and the portrait of a man or a woman, as vector shapes on
 * a field of about 100 by 100 units with its middle at (50, 50). Emblem looks up a colour and a
 * sign by index and sets the sign into a common frame. Later shapes cover earlier ones, so the
 * order of the calls matters throughout. Paths given to Even hold the left half only, from the
 * middle line at x = 50.
 */
using SkiaSharp;
using static VQ.SampleContent.IconPen;
using static VQ.SampleContent.MaterialColors;

namespace VQ.SampleContent;

/// <summary>The emblems of the formations, and the figures that stand for members.</summary>
internal static class FormationArt
{
    /// <summary>
    /// These must stay above the emblems table. Static fields are set in the order of the text, and
    /// the table copies blood as a lacquer colour when it is built; placed higher, it would copy an
    /// empty colour.
    /// </summary>
    private static readonly SKColor skin = new(0xFFE8C4A0), hair = new(0xFF23222E), blood = new(0xFFC8463C);

    // In the order of the formations.
    private static readonly (SKColor Lacquer, Action<IconPen> Sign)[] emblems =
    [
        (Orange, Paw),
        (Green, Dragon),
        (Cyan, p => p.Even("M50 20L42 34Q22 14 0 22Q12 52 40 58L32 88L50 80", Straw)),
        (Blue, p => Motifs.Weapon(p, 1)),
        (Leather, p => Motifs.Shield(p, Gold)),
        (Violet, p => Motifs.Element(p, 2)),
        (Leather, p => Motifs.Element(p, 5)),
        (Cyan, p => Motifs.Whirl(p, White)),
        (blood, p => Motifs.Burst(p, Gold)),
        (Blue, p => p.Solid("M62 8A44 44 0 1 0 92 68A36 36 0 0 1 62 8z", White)),
        (Green, p => Motifs.Element(p, 4)),
        (Blue, p => p.Even("M50 26Q30 12 6 18V78Q30 72 50 86", White)),
        (Cyan, p => p.Rod("M50 10V88M30 28H70M14 58Q22 88 50 88Q78 88 86 58", 10, White)),
        (Violet, p => Motifs.Star(p, Gold)),
        (Green, p => Motifs.Heart(p, blood)),
        (blood, p => Motifs.Eye(p, Violet)),
        (Gold, p => p.Solid("M24 76A18 18 0 0 1 22 40A26 26 0 0 1 72 36A20 20 0 0 1 76 76z", White)),
    ];

    /// <summary>
    /// The index counts from 0 at the first formation, and one outside the table throws.
    /// </summary>
    public static void Emblem(IconPen p, int index)
    {
        var (lacquer, sign) = emblems[index];
        p.Patch(Oval(50, 50, 45, 45), lacquer.Darker(0.65f).Mix(Palette.Night, 0.35f));
        p.Halo(50, 50, 44, lacquer);
        p.Rod(Oval(50, 50, 45, 45), 3, Gold);
        p.Line(Oval(50, 50, 39.5f, 39.5f), 0.7f, Gold);
        // Eight studs on the rim: the first is centred at y = 5, which is 50 less the rim's radius
        // of 45.
        p.Around(8, () => p.Ball(50, 5, 3, Gold));
        p.At(50, 50, 0.58f, 0, () => sign(p));
    }

    /// <summary>Head and shoulders, to fit a round slot.</summary>
    public static void Figure(IconPen p, bool woman)
    {
        p.Patch(Oval(50, 50, 46, 46), Palette.NightBlue);
        p.Halo(50, 44, 44, woman ? Palette.Dusk : Palette.Jade);
        // Long hair goes first, so that neck, robe and face cover it; the fringe follows after the
        // face.
        if (woman) p.Even("M50 18Q26 20 28 50L26 74H50", hair);
        p.Solid(Slab(44, 52, 12, 18), skin);
        // The arc has the radius of the round ground, so the shoulders end on its edge.
        p.Even("M50 76L42 62Q22 66 16 81A46 46 0 0 0 50 96", woman ? Palette.Cinnabar : Palette.RoofTile.Lighter(0.15f));
        p.Line("M41 63L54 82M59 63L50 76", 2.5f, Palette.Parchment);
        p.Solid(woman ? Oval(50, 17, 12, 7) : Oval(50, 15, 6, 7), hair);
        p.Solid(Oval(50, 41, 15, 18), skin);
        p.Even(woman ? "M50 19Q30 20 33 46Q42 38 50 28" : "M50 19Q30 20 34 42Q38 30 50 30", hair);
        p.Rod(woman ? "M36 19L68 11" : "M45 20H55", 2, Gold);
        p.Both(() => p.Line("M41 43H45", 1.6f, hair));
        p.Line("M47 52Q50 53.5 53 52", 1.1f, Palette.Cinnabar);
    }

    private static void Paw(IconPen p)
    {
        p.Even("M50 48Q30 50 24 78Q30 94 50 86", White);
        p.Both(() => p.Solid(Oval(37, 26, 10, 15), White));
        p.Both(() => p.Solid(Oval(14, 48, 9, 13), White));
    }

    private static void Dragon(IconPen p)
    {
        p.Rod("M56 28Q18 24 24 48Q30 60 56 58Q82 60 74 80Q62 96 18 86", 13, Gold);
        // Horns before the head, which then covers their roots.
        p.Rod("M56 18L40 4M66 16L58 2", 5, White);
        p.Solid("M50 16H72L96 30L92 38L70 36L80 46L52 40z", Gold);
        p.Ball(70, 25, 4, blood);
    }
}
