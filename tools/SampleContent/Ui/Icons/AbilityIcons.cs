/*
 * Paints the icons of all listed abilities onto one atlas and offers that work as a single job.
 * Atlas walks Abilities.Ids, gives each id the next cell, lays the group's ground and calls Motif.
 * Motif passes the id to a method for its hundred, which either draws a shape of its own or
 * borrows one from Motifs, ThingIcons or MaterialIcons. An id is thus used twice: its hundreds
 * choose ground and method, the rest chooses the drawing.
 */
using SkiaSharp;
using VQ.Engine;
using static VQ.SampleContent.IconPen;
using static VQ.SampleContent.MaterialColors;

namespace VQ.SampleContent;

/// <summary>The abilities' icons on one picture of ten columns and nine rows. A group has one colour, so that it reads as a set.</summary>
public sealed class AbilityIcons : IMaker
{
    private const int Columns = 10, Rows = 9, Side = 96;

    /// <summary>
    /// Indexed by the hundreds of the id less one: 305 gives index 2, Brass. An id outside 100 to
    /// 499 has no entry here and would throw.
    /// </summary>
    private static readonly SKColor[] groups = [Red.Darker(0.15f), Jade.Darker(0.15f), Brass, Blue.Darker(0.1f)];

    public IReadOnlyList<string> Sources => ["Ui/Icons/", "Tables/Skills/Abilities.cs"];

    /// <summary>
    /// The atlas is painted when the job's action runs, not when the jobs are listed.
    /// </summary>
    public IEnumerable<Job> Jobs(SampleFiles files) =>
        [new("the abilities' icons", () => files.AddResource("UiSkin/Hud/abilityIcons.png", Bleed.Into(Atlas()).EncodePng()))];

    private static Picture Atlas() => Drawing.Draw(Columns * Side, Rows * Side, canvas =>
    {
        foreach (var (number, id) in Abilities.Ids.Index())
        {
            // The cell follows from the position in Abilities.Ids, not from the id, so reordering
            // that list moves icons. Position 23 lies in column 3 of row 2, at (288, 192). The
            // grid has room for 90.
            var cell = SKRect.Create(number % Columns * Side, number / Columns * Side, Side, Side);
            IconMaker.Draw(canvas, SKRect.Inflate(cell, -2, -2), pen =>
            {
                Motifs.Ground(pen, groups[id / 100 - 1]);
                pen.At(50, 50, 0.8f, 0, () => Motif(pen, id));
            });
        }
    });

    private static void Motif(IconPen p, int id)
    {
        // Only Lightfoot gets a number counted from zero, because it divides it; the others switch
        // on the full id.
        switch (id / 100)
        {
            case 1: Strength(p, id); break;
            case 2: Lightfoot(p, id - 201); break;
            case 3: Manner(p, id); break;
            default: Trade(p, id); break;
        }
    }

    private static void Strength(IconPen p, int id)
    {
        // Ids up to 105 share one line: 101 draws weapon 2 and 105 draws weapon 6. An id after 112
        // gets the boot.
        switch (id)
        {
            case <= 105: Motifs.Weapon(p, id - 99); break;
            case 106: Motifs.Heart(p, Red.Lighter(0.2f)); break;
            case 107: Motifs.Shield(p, Steel); break;
            case 108: Motifs.Element(p, 2); break;
            case 109: Arm(p); break;
            case 110: p.Solid("M62 2L16 58H44L36 98L84 40H56z", Gold); break;
            case 111: Motifs.Person(p, Rock.Lighter(0.4f)); break;
            case 112: p.Rod("M6 54H28L40 18L58 86L70 54H94", 9, Cyan); break;
            default: Boot(p); break;
        }
    }

    // Three arts, each with two further steps that beads count.
    private static void Lightfoot(IconPen p, int number)
    {
        // Id 205 arrives as 4, which gives art 1 and step 1: the red ground shape with one bead.
        // Id 209 arrives as 8, art 2 with two beads.
        var (art, step) = Math.DivRem(number, 3);
        if (art == 0) p.Line("M10 100Q12 84 4 76M28 100Q30 82 38 76M50 100Q50 86 44 80M70 100Q72 82 82 76M90 100Q90 88 98 82", 5, Green);
        else if (art == 1) p.Solid("M0 80Q34 88 50 72Q66 88 100 80L92 100H8z", Red);
        else p.Line("M0 82Q12 72 25 82T50 82T75 82T100 82M0 97Q12 87 25 97T50 97T75 97T100 97", 6, Cyan.Lighter(0.3f));
        p.At(52, 36, 0.78f, 0, () => ThingIcons.Feather(p, White));
        for (var bead = 0; bead < step; bead++) p.Ball(8, 8 + 20 * bead, 8, Gold);
    }

    private static void Manner(IconPen p, int id)
    {
        // Each pose is a head position and a path for the limbs. Ids without a case take the last
        // pose instead of failing.
        switch (id)
        {
            case 301: Figure(p, 72, 26, "M60 38L38 56V94M38 56L26 94M58 42L62 64L80 56"); break;
            case 302: Figure(p, 50, 22, "M50 40V64L34 94M50 64L66 94M16 14L32 42H68L84 14"); break;
            case 303:
                p.Solid(Oval(50, 50, 42, 42), Paper);
                p.Line("M28 42L42 38M72 42L58 38M34 72Q50 58 66 72", 6, Ink);
                p.Solid("M72 48Q84 66 72 68Q60 66 72 48z", Cyan);
                break;
            case 306: Figure(p, 38, 22, "M36 40L30 82L58 58L72 88M30 84H86M36 46L60 54"); break;
            case 311:
                p.Line(Oval(50, 50, 40, 40), 6, Red);
                Motifs.Weapon(p, 1);
                break;
            case 312: Figure(p, 62, 14, "M56 30L44 58L66 70L62 94M44 58L32 78H10M22 44L38 30H56L68 46L86 42"); break;
            default: Figure(p, 46, 16, "M46 34V60L22 70V94M46 60L72 70L86 94M14 26L26 42H90"); break;
        }
    }

    private static void Trade(IconPen p, int id)
    {
        // Two abilities may share a drawing: 406 and 413 both use Stall, 403 and 414 both use
        // Company, and the wrapper Sought tells them apart.
        switch (id)
        {
            case 401: Figure(p, 50, 18, "M50 36V74M14 70L30 44H70L86 70M12 86L50 76L88 86H12"); break;
            case 402: p.Both(() => Motifs.Weapon(p, 1)); break;
            case 403: Company(p); break;
            case 404: ThingIcons.Flag(p, new(3)); break;
            case 405:
                p.Solid("M10 22H60V6L94 32L60 54V40H10z", Gold);
                p.Solid("M90 62H40V48L6 70L40 96V80H90z", Jade);
                break;
            case 406: Stall(p); break;
            case 407: Improved(() => MaterialIcons.Stone(p, new(4))); break;
            case 408:
                p.Line("M36 30Q28 18 38 6M62 30Q54 18 64 6", 6, White);
                p.Even("M50 36H8V46H16Q10 70 28 80L22 94H34L40 84H50", Brass);
                break;
            case 409: Improved(() => MaterialIcons.Jewel(p, Jade)); break;
            case 410:
                p.Solid("M8 18L44 10L36 38L48 52L34 88L10 80z", Iron);
                p.Solid("M58 12L92 22L88 86L50 92L64 52L52 38z", Steel);
                break;
            case 411: p.Even("M50 14L34 48L8 26L18 84H50", Gold); break;
            case 412: p.Solid("M30 92L8 56L20 50L30 60V18H41V46H44V8H55V46H58V14H69V48H72V28H83V68L72 92z", Paper); break;
            case 413: Sought(() => Stall(p)); break;
            case 414: Sought(() => Company(p)); break;
            default: Improved(() => ThingIcons.Tool(p, new(0))); break;
        }

        // The arrow comes after the drawing so that it lies on top, moved 8 towards the lower
        // right.
        void Improved(Action draw)
        {
            draw();
            p.At(58, 58, 1, 0, () => Motifs.Trend(p, up: true));
        }

        void Sought(Action draw)
        {
            // The drawing shrinks towards the upper left to make room for the magnifying glass.
            // The handle starts at (80, 80), where the rim of radius 20 around (66, 66) passes,
            // and the rim is drawn last to cover the joint. The glass is translucent, so the
            // drawing shows through.
            p.At(42, 42, 0.84f, 0, draw);
            p.Rod("M80 80L98 98", 10, Wood);
            p.Patch(Oval(66, 66, 20, 20), Cyan.Fade(0.6f));
            p.Rod(Oval(66, 66, 20, 20), 7, Gold);
        }
    }

    private static void Figure(IconPen p, float headX, float headY, string limbs)
    {
        // The head follows the limbs and covers the end of the neck.
        p.Rod(limbs, 13, Paper);
        p.Solid(Oval(headX, headY, 12, 12), Paper);
    }

    private static void Arm(IconPen p) =>
        p.Solid("M10 86V60Q24 44 44 58Q52 48 50 34L38 32L40 12L66 10Q90 44 88 76Q60 94 10 86z", Leather.Lighter(0.45f));

    private static void Boot(IconPen p) => p.Solid("M24 10H56V54Q88 58 92 72V86H20Q28 50 24 10z", Paper);

    private static void Company(IconPen p)
    {
        // The smaller pair goes first, so that the larger person in front overlaps them.
        p.Both(() => p.At(26, 44, 0.6f, 0, () => Motifs.Person(p, Jade)));
        p.At(50, 56, 0.8f, 0, () => Motifs.Person(p, Paper));
    }

    private static void Stall(IconPen p)
    {
        // The posts come first: the counter then hides their feet and the awning their tops.
        p.Both(() => p.Rod("M20 36V70", 7, Wood));
        p.Solid(Slab(12, 64, 76, 28), Wood);
        p.Even("M50 10H20L4 38Q16 50 27 38Q38 50 50 38", Red);
    }
}
