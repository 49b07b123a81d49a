/*
 * Draws one pet's head, chosen by the step's number from a table of drawing methods. Portraits are
 * painted back to front, so a later shape covers an earlier one and the order of calls decides
 * what is seen. Shapes given to Both lie in the left half, and outlines given to Even start and
 * end on x = 50, the line about which the frontal heads are symmetric. Horse and Qilin share
 * Profile and add their own parts around it.
 */
using SkiaSharp;
using static VQ.SampleContent.IconPen;
using static VQ.SampleContent.MaterialColors;

namespace VQ.SampleContent;

/// <summary>The heads of the pets, for their status window.</summary>
internal static class PetPortraits
{
    // In the order of the pets' table.
    private static readonly Action<IconPen>[] heads = [Boar, Fox, Horse, Qilin, Dragon, Lion];

    /// <summary>
    /// The number serves as the index as it is, without wrapping: 0 gives the boar, 5 the lion, and
    /// anything outside 0 to 5 throws.
    /// </summary>
    public static void Draw(IconPen p, IconStep s) => heads[s.Number](p);

    private static void Boar(IconPen p)
    {
        p.Both(() => p.Solid("M34 30Q22 8 8 12Q6 32 22 46z", Wood));
        p.Even("M50 18Q16 22 14 58Q18 88 50 92", Straw.Mix(Wood, 0.35f));
        p.Solid("M40 24L44 8L50 16L56 8L60 24L50 38z", DarkWood);
        p.Both(() => p.Solid("M34 82Q18 78 20 58Q26 70 37 72z", Bone));
        p.Solid(Oval(50, 71, 16, 12), Pink.Mix(Wood, 0.4f));
        p.Both(() => p.Patch(Oval(44, 71, 3, 4.5f), Ink));
        p.Both(() => p.Ball(34, 48, 4.5f, Ink));
    }

    /// <summary>The white one with nine tails.</summary>
    private static void Fox(IconPen p)
    {
        p.Both(() => p.Solid("M44 30Q30 8 16 5Q10 26 20 50z", White));
        p.Both(() => p.Patch("M34 30Q28 18 20 14Q18 26 23 38z", Pink));
        p.Even("M50 24Q24 26 18 48L5 62Q30 72 42 90H50", White);
        p.Both(() => p.Patch("M9 62Q26 60 36 70L44 88H41Q30 74 9 62z", Bone.Darker(0.15f)));
        p.Both(() => p.Patch("M27 47Q38 48 42 58Q31 57 27 47z", Red));
        p.Patch("M50 28L55 38L50 46L45 38z", Red);
        p.Ball(50, 86, 6, Ink);
    }

    private static void Horse(IconPen p)
    {
        // The mane goes first, so that the coat covers its inner edge; the forelock and the bridle
        // lie on the head and must follow the profile.
        p.Solid("M50 14Q84 14 94 56L86 52Q98 76 92 96H64z", Blue.Lighter(0.45f));
        Profile(p, White);
        p.Solid("M56 18Q38 14 30 36Q44 32 56 26z", Blue.Lighter(0.45f));
        p.Line("M19 53L30 71M25 61L57 27", 3.5f, Red);
        p.Ball(25, 61, 3.5f, Gold);
    }

    private static void Qilin(IconPen p)
    {
        p.Rod("M46 22Q46 10 34 5M46 14L60 4", 5, Bone);
        p.Solid("M54 16L80 12L74 26L94 30L84 42L98 56L88 62L96 94H64z", Gold);
        p.Solid("M26 70Q24 86 34 94Q34 82 44 64z", Gold);
        Profile(p, Jade);
        // Scales in relative curves: each "q5 6 10 0" moves ten units right and sags three, half
        // of its control point's six. The upper row runs from x = 56 to 76, the lower from 52 to
        // 82.
        p.Line("M56 66q5 6 10 0q5 6 10 0M52 80q5 6 10 0q5 6 10 0q5 6 10 0", 2.5f, Jade.Darker(0.45f));
    }

    private static void Dragon(IconPen p)
    {
        p.Both(() => p.Rod("M38 32Q30 16 16 6M30 19L34 5", 6, Bone));
        p.Both(() => p.Solid("M34 34L6 28L18 44L2 54L20 58L10 76L36 68z", Orange));
        p.Even("M50 24Q28 24 24 50L34 66Q30 88 50 92", Red);
        p.Patch("M37 78Q50 84 63 78L60 88H40z", Ink);
        p.Both(() => p.Patch("M38 78L42 90L45 80z", Bone));
        p.Both(() => p.Patch("M29 42Q40 42 45 53Q33 54 29 42z", Gold.Lighter(0.4f)));
        p.Both(() => p.Patch(Oval(43, 69, 3, 2.5f), Ink));
        p.Both(() => p.Line("M37 71Q18 68 18 92", 3, Gold));
    }

    private static void Lion(IconPen p)
    {
        p.Around(11, () => p.Solid(Oval(50, 15, 12.5f, 12.5f), Red));
        p.Solid(Oval(50, 52, 30, 30), Gold);
        p.Both(() => p.Line("M30 36Q38 33 45 41", 5, Red.Darker(0.2f)));
        p.Both(() => p.Ball(38, 47, 4.5f, Jade.Darker(0.4f)));
        p.Patch("M36 66Q50 62 64 66Q60 78 50 78Q40 78 36 66z", Ink);
        p.Both(() => p.Patch("M38 66L42 76L45 65z", Bone));
        p.Solid("M42 54H58L50 63z", DarkWood);
    }

    /// <summary>A horse's head and neck, looking to the left.</summary>
    private static void Profile(IconPen p, SKColor coat)
    {
        // Comes before the head, which then hides the foot of the ear.
        p.Solid("M52 22L60 4L67 26z", coat.Darker(0.15f));
        p.Solid("M52 18Q76 22 80 60L86 96H42Q52 76 48 60Q38 64 26 76Q8 80 6 62Q20 48 32 28Q40 18 52 18z", coat);
        p.Ball(38, 39, 4.5f, Ink);
        p.Patch(Oval(14, 64, 2.5f, 3), Ink);
    }
}
