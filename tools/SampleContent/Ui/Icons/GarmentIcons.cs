/*
 * Draws garments and jewellery with an IconPen, on a field about 100 wide whose middle is x = 50.
 * An IconStep varies each piece: its Number selects shapes, and HueFrom selects from a list of
 * colours. Shapes are laid from back to front, so moving a call changes what covers what. Robe and
 * Costume add their trimmings to the shared Gown, and Shoes draws the shared Boot twice. Even and
 * Both save describing the second side of a symmetrical piece.
 */
using SkiaSharp;
using static VQ.SampleContent.IconPen;
using static VQ.SampleContent.MaterialColors;

namespace VQ.SampleContent;

/// <summary>Clothes, and what glitters on them.</summary>
internal static class GarmentIcons
{
    /// <summary>As the clothes of the same step look on a hero: cape, winged shoulders, plates or ribbon.</summary>
    public static void Robe(IconPen p, IconStep s)
    {
        // The three lists run in parallel, ten entries each: the same position in cloth, collar
        // and sash makes one outfit, so an entry moved in one must move in the others.
        var cloth = s.HueFrom(Paper, Straw, Jade, Red, White, Green, Violet, Red, Red, White);
        var collar = s.HueFrom(Blue, Paper, Paper, Ink, Blue, Paper, Paper, Paper, Gold, Gold);
        var sash = s.HueFrom(Red, Red, Paper, Ink, Blue, DarkWood, Gold, Gold, Ink, Gold);
        // Drawn before the gown, which then hides the middle of the ring.
        if (s.Number == 9) p.Rod(Oval(50, 36, 40, 30), 6, Violet);
        Gown(p, cloth, collar, sash);
        // Steps 5, 6 and 7 have no case and stay plain gowns, told apart by colour.
        switch (s.Number)
        {
            case 0 or 9:
                p.Patch("M29 72Q50 80 71 72L76 88Q50 98 24 88z", s.Number == 0 ? Blue.Mix(Paper, 0.25f) : Violet.Mix(White, 0.35f));
                break;
            case 1:
                p.Both(() => p.Solid("M44 13Q18 14 6 42Q24 52 41 45L49 27z", Leather.Darker(0.2f)));
                break;
            case 2:
                p.Both(() => p.Solid("M41 14Q22 15 0 8Q6 34 33 32z", Paper));
                break;
            case 3 or 4 or 8:
                // Only 3, 4 and 8 get here, so the last arm means 8. The breastplate spans 27 to
                // 48 in height and ends just above the sash, which starts at 49.
                var plates = s.Number switch { 3 => Leather, 4 => Steel, _ => Gold };
                p.Solid(Slab(33, 27, 34, 21, 4), plates);
                p.Line("M35 34H65M35 41H65", 2, plates.Darker(0.45f));
                // Step 4 alone has the winged shoulders; 3 and 8 share the rounded ones.
                var shoulder = s.Number == 4 ? "M42 15Q20 12 0 0Q2 22 14 26Q6 28 2 26Q12 42 32 34z" : "M40 14Q16 12 6 34Q20 42 36 34z";
                p.Both(() => p.Solid(shoulder, plates));
                break;
        }
    }

    public static void Costume(IconPen p, IconStep s)
    {
        // The halo must precede the gown to shine from behind it, while sign and sparkle lie on
        // top.
        p.Halo(50, 50, 48, Gold);
        Gown(p, s.HueFrom(Red, Green, Blue, Leather), Gold, Gold);
        s.Sign(p, 50, 76, 18, Gold);
        p.Sparkle(84, 16, 12);
    }

    public static void Shoes(IconPen p, IconStep s)
    {
        var cloth = s.HueFrom(Straw, Leather, Jade, Orange, Violet, Blue);
        // The far shoe is darker, smaller and drawn first, so that the near one overlaps it.
        p.At(62, 44, 0.8f, 0, () => Boot(p, cloth.Darker(0.25f), s.Number));
        p.At(45, 53, 0.9f, 0, () => Boot(p, cloth, s.Number));
    }

    public static void Boot(IconPen p, SKColor cloth, int step)
    {
        // Step 0 is a low shoe whose shaft starts at 44, other steps are boots from 14. The cuff
        // follows four above: 40 or 10. Cuffs turn gold from step 2, and step 0 has laces instead
        // of straps.
        var top = step == 0 ? 44 : 14;
        p.Solid($"M20 {top}H52V54Q60 66 78 66Q88 64 92 58Q96 80 82 84H20Q14 70 21 58z", cloth);
        p.Solid(Slab(16, 80, 70, 10, 4), Paper);
        p.Solid(Slab(16, top - 4, 40, 12, 4), step >= 2 ? Gold : cloth.Darker(0.35f));
        p.Line(step == 0 ? "M30 56L44 78M44 56L58 78M60 66L68 78" : "M24 38L49 44M24 52L49 44", 3, cloth.Darker(0.5f));
    }

    public static void Hat(IconPen p, IconStep s)
    {
        // Step 9 is singled out before the division, since 9 % 3 is 0 and would give the headband.
        // Otherwise 0, 3, 6 are headbands, 1, 4, 7 straw hats and 2, 5, 8 cloth caps. The colour
        // lists below still count all steps, so entries between those of one shape only hold a
        // place.
        switch (s.Number == 9 ? 9 : s.Number % 3)
        {
            case 9:
                // Five rays fan out at -42, -21, 0, 21 and 42 degrees; the outer two are shorter.
                // The gold band follows and covers their feet.
                for (var ray = -2; ray <= 2; ray++) p.At(50, 62, 1, ray * 21, () =>
                    p.Even(Math.Abs(ray) == 2 ? "M50 16L44 46H50" : "M50 4L43 44H50", Gold));
                p.Solid("M10 54Q50 80 90 54V68Q50 96 10 68z", Gold);
                p.Ball(50, 76, 7, Violet);
                break;
            case 0:
                var band = s.HueFrom(Red, Red, Red, Violet);
                // The knot's tails and the dark inside come first, so that the band passes in
                // front of both.
                p.Solid("M70 46Q92 56 90 86L80 78L74 88Q78 64 64 54z", band.Darker(0.15f));
                p.Solid(Oval(46, 38, 36, 15), band.Darker(0.55f));
                p.Solid("M10 38Q46 60 82 38V54Q46 80 10 54z", band);
                p.Ball(42, 58, 7, s.Metal);
                break;
            case 1:
                var straw = s.HueFrom(Straw, Straw);
                p.Line("M30 64Q50 108 70 64", 3, Red);
                p.Even("M50 16Q32 42 4 58Q22 72 50 72", straw);
                p.Line("M50 20L28 66M50 20V70M50 20L72 66M24 46Q50 58 76 46", 1.8f, straw.Darker(0.4f));
                p.Ball(50, 17, 4.5f, DarkWood);
                break;
            default:
                var cloth = s.HueFrom(Jade, Jade, Jade);
                // The ribbons go first, to hang from behind the cap.
                p.Both(() => p.Solid("M26 58Q12 70 10 90L22 84Q24 72 34 66z", cloth.Darker(0.2f)));
                p.Solid(Slab(36, 10, 28, 28, 12), cloth);
                p.Rod("M26 29H74", 4, Gold);
                p.Even("M50 32Q18 34 17 68Q34 76 50 76", cloth);
                p.Solid("M16 58Q50 68 84 58V70Q50 82 16 70z", Paper);
                p.Ball(50, 68, 6, Gold);
                break;
        }
    }

    public static void Cape(IconPen p, IconStep s)
    {
        var cloth = s.HueFrom(Blue.Mix(Rock, 0.5f));
        p.Even("M50 14H36Q20 22 8 84Q20 94 32 86Q42 92 50 90", cloth);
        // The dark lining lies on the cloth and makes the cape look open in front; the collar and
        // clasp then cover its upper end.
        p.Patch("M50 28Q40 56 34 85Q50 93 66 85Q60 56 50 28z", cloth.Darker(0.62f));
        p.Even("M50 18L32 8Q24 26 50 34", cloth.Lighter(0.3f));
        p.Ball(50, 30, 6, Gold);
    }

    public static void Belt(IconPen p, IconStep s)
    {
        var silk = s.HueFrom(Red, Green, Blue, Leather);
        // The dark oval is the far side of the loop. The hanging ends follow, then the near side
        // over both, and the buckle last.
        p.Solid(Oval(50, 32, 42, 13), silk.Darker(0.55f));
        p.Both(() => p.Solid("M46 54L30 86L44 90L51 56z", silk));
        p.Solid("M8 32Q50 52 92 32V50Q50 72 8 50z", silk);
        p.Solid(Slab(37, 38, 26, 26, 6), Gold);
        p.Ball(50, 51, 7, Jade);
    }

    public static void Armlet(IconPen p, IconStep s) => p.Turned(35, () =>
    {
        p.Solid("M24 16H76L69 84Q50 94 31 84z", s.Hue);
        p.Solid(Oval(50, 16, 26, 8), s.Hue.Darker(0.6f));
        // Step 0 has plain steel bands in place of the step's metal. They lie at about 32 and 72,
        // leaving room for the sign at 56.
        p.Rod("M26 32Q50 42 74 32", 7, s.Number == 0 ? Steel : s.Metal);
        p.Rod("M31 72Q50 81 69 72", 7, s.Number == 0 ? Steel : s.Metal);
        s.Sign(p, 50, 56, 19, Paper);
    });

    public static void Necklace(IconPen p, IconStep s)
    {
        for (var bead = 0; bead < 7; bead++)
        {
            // The angle runs from the top, 0.42 to 2.76 radians for the seven beads, so their
            // heights go from about 10 to 62. Both mirrors them to fourteen. The chain stays open
            // at the top and at the bottom, where the pendant hangs.
            var (sin, cos) = MathF.SinCos(0.42f + bead * 0.39f);
            p.Both(() => p.Ball(50 - 32 * sin, 36 - 28 * cos, s.Number == 3 ? 6.4f : 4.8f, s.HueFrom(Steel, Iron, Gold, White)));
        }
        p.Even("M50 58L35 76L50 95", s.Number == 0 ? Steel : Gold);
        p.Ball(50, 76, 8, s.HueFrom(Blue, Green, Red, Pink));
    }

    public static void Ring(IconPen p, IconStep s) => p.Turned(20, () =>
    {
        // Step 0 has no stone, so the first colour only keeps the others at their steps.
        var gem = s.HueFrom(Brass, Red, Jade, Blue, Violet, Orange);
        p.Rod(Oval(50, 60, 26, 26), 11, s.Metal);
        p.Solid("M32 28H68L61 41H39z", s.Metal);
        if (s.Number > 0) p.At(50, 22, 0.48f, 0, () => MaterialIcons.Jewel(p, gem));
    });

    public static void Earring(IconPen p, IconStep s) => p.Both(() =>
    {
        // The ball comes last, to hide the joint of hook and drop at (28, 44).
        p.Rod("M18 24Q18 10 28 10Q38 10 36 22Q28 28 28 44", 4, Gold);
        p.Solid("M28 44Q46 70 41 80Q28 98 15 80Q10 70 28 44z", s.HueFrom(Brass, Green, Cyan, Red, Violet, Gold, Blue));
        p.Ball(28, 43, 6, Gold);
    });

    public static void Bracelet(IconPen p, IconStep s) => p.Turned(-25, () =>
    {
        p.Rod(Oval(50, 48, 36, 23), 14, s.HueFrom(Brass, Jade));
        // The clasp's ends start behind the ball, which is drawn over them.
        p.Both(() => p.Rod("M24 57L20 70", 7, Gold));
        p.Ball(50, 71, 10, Gold);
    });

    public static void Wings(IconPen p, IconStep s) => p.Both(() =>
    {
        var plume = s.HueFrom(White, Green, Blue, Red, Violet, Gold, Cyan, Pink, Orange, Rock);
        // The feathers go from the lowest and darkest to the uppermost in the full colour, each
        // overlapping the one before.
        p.Solid("M47 60Q26 58 22 86Q44 82 47 60z", plume.Darker(0.25f));
        p.Solid("M47 58Q28 42 9 62Q30 78 47 58z", plume.Darker(0.16f));
        p.Solid("M47 56Q30 32 4 38Q16 64 47 56z", plume.Darker(0.08f));
        p.Solid("M48 60Q48 26 8 12Q10 46 48 60z", plume);
    });

    public static void Mask(IconPen p, IconStep s)
    {
        var paint = s.HueFrom(Red, Green, Blue, Ink);
        p.Even("M50 8Q16 8 16 42Q18 80 50 94", Bone);
        // At step 9 the patches around the eyes are grey, while the sign on the forehead keeps the
        // paint. The eye holes must follow, as they lie inside these patches.
        p.Both(() => p.Patch("M47 50Q40 22 19 28Q16 60 34 62z", s.Number == 9 ? Rock : paint));
        p.Both(() => p.Patch("M43 48Q36 38 24 41Q32 52 43 48z", Palette.Night));
        p.Line("M39 74Q50 81 61 74", 4, Red);
        s.Sign(p, 50, 22, 15, paint);
    }

    private static void Gown(IconPen p, SKColor cloth, SKColor collar, SKColor sash)
    {
        // Sleeves come first so that the body covers their inner edges. The second collar band
        // crosses over the first, and the sash goes last to cover its lower end at 48.
        p.Both(() => p.Solid("M36 14Q22 16 17 28L5 60Q14 70 26 66L36 40z", cloth.Darker(0.12f)));
        p.Even("M50 12H38L30 18L34 54L24 88Q38 94 50 93", cloth);
        p.Patch("M40 12H60L50 28z", cloth.Darker(0.7f));
        p.Rod("M39 12L51 31", 6, collar);
        p.Rod("M61 12L40 48", 6, collar);
        p.Line("M44 60L42 90", 2, cloth.Darker(0.45f));
        p.Solid(Slab(31, 49, 38, 11, 3), sash);
    }
}
