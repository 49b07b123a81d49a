/*
 * Draws potions, food, plants and raw materials on the pen's grid of 100 x 100, back to front,
 * since later shapes cover earlier ones. The step decides how members of a family differ: by
 * colour through Hue or HueFrom, by a sign, or by a wholly different shape. HueFrom picks by the
 * step's full number, so where only some steps reach a branch, its list still needs entries for
 * the steps before them. Blade and Jewel take a plain colour instead of a step, so they can be
 * used as parts of other drawings.
 */
using SkiaSharp;
using static VQ.SampleContent.IconPen;
using static VQ.SampleContent.MaterialColors;

namespace VQ.SampleContent;

/// <summary>What is drunk, fed and gathered.</summary>
internal static class MaterialIcons
{
    /// <summary>Herbs in red paper, tied with a cord. The larger the packet, the more it heals.</summary>
    public static void HerbPacket(IconPen p, IconStep s) => p.At(50, 52, 0.76f + 0.12f * Math.Min(s.Number, 2), 0, () =>
    {
        // The middle leaf comes last to lie over the two at the sides, which stand at x = 36 and
        // 64. The packet is drawn afterwards and hides their feet.
        foreach (var degrees in (int[])[-42, 42, 0]) p.At(50 + degrees / 3f, 22, 0.34f, degrees, () => Blade(p, Green));
        p.Even("M50 30H24L10 44V92H50", Red);
        p.Patch("M25 32H75L50 56z", Red.Lighter(0.3f));
        p.Line("M25 31L50 56L75 31", 2.5f, Red.Darker(0.45f));
        p.Line("M12 72H88M50 56V91", 5, Straw.Lighter(0.3f));
        p.Solid(Oval(50, 71, 13, 13), Paper);
        s.Sign(p, 50, 71, 14, Red.Darker(0.3f));
    });

    public static void BluePotion(IconPen p, IconStep s) => Bottle(p, s, Blue);

    public static void GoldPotion(IconPen p, IconStep s) => Bottle(p, s, Gold);

    public static void Pill(IconPen p, IconStep s)
    {
        p.Halo(50, 44, 44, s.Hue);
        p.Even("M50 62H10Q16 82 36 84V90H50", White);
        p.Line("M20 72H80", 3, Blue);
        p.Ball(50, 41, 25, s.Hue);
        s.Sign(p, 52, 44, 22, s.Hue.Darker(0.55f));
    }

    public static void PetFood(IconPen p, IconStep s)
    {
        // The remainder picks the food and the full number its colour: steps 1, 4 and 7 share the
        // second shape, but 4 is past the two colours listed there and takes its usual hue,
        // violet.
        switch (s.Number % 3)
        {
            case 0:
                p.Solid("M50 32Q54 6 84 10Q78 34 50 32z", Green);
                foreach (var (x, y) in new[] { (32, 48), (66, 52), (46, 74) }) p.Ball(x, y, 17, s.HueFrom(Violet));
                break;
            case 1:
                p.Rod("M50 34Q48 20 42 12", 5, DarkWood);
                p.Even("M50 32C10 8 0 66 34 88Q42 92 50 87", s.HueFrom(Red, Red));
                p.Solid("M51 26Q56 6 78 10Q72 28 51 26z", Green);
                break;
            default:
                p.Rod("M56 56L78 78", 10, Bone);
                p.Ball(85, 76, 7, Bone);
                p.Ball(76, 85, 7, Bone);
                // Step 2 is the first to get here, so it takes the third colour; the two before it
                // only hold the places of steps 0 and 1.
                p.Solid("M66 54Q72 10 34 10Q8 14 10 38Q14 70 54 66z", s.HueFrom(Wood, Wood, Wood.Mix(Red, 0.5f)));
                break;
        }
    }

    public static void Herb(IconPen p, IconStep s)
    {
        // Step 2 is a mushroom and shares nothing with the plants below, so it returns early. Its
        // place in the list of leaf colours must stay, or the later steps would shift.
        if (s.Number == 2)
        {
            p.Rod("M52 50Q58 70 46 86", 14, Straw);
            p.Solid("M8 48Q10 14 52 14Q92 16 92 46Q80 62 54 54Q24 66 8 48z", Red.Mix(Wood, 0.4f));
            p.Line("M18 46Q24 24 52 24Q78 24 82 44M34 46Q50 30 68 44", 3, Orange);
            return;
        }
        var bloom = s.Number >= 4;
        var leaf = s.HueFrom(Green, Jade, Green, Straw.Mix(Green, 0.5f), White, Gold, Cyan, Pink, Orange, Violet);
        if (bloom) p.Solid(Oval(50, 76, 40, 12), Green);
        else p.Rod("M50 60V90", 7, leaf.Darker(0.3f));
        // The inner At lifts the blade by half the square, which puts its foot on the point that
        // the outer At turns about. The leaves therefore fan out from (50, 72). Those further from
        // upright are shorter: 0.53 at 32 degrees, 0.49 at 62.
        foreach (var degrees in bloom ? new[] { -62, 62, -32, 32, 0 } : [-55, 55, 0])
            p.At(50, 72, degrees == 0 ? 0.7f : 0.58f - Math.Abs(degrees) / 700f, degrees, () => p.At(50, 0, 1, 0, () => Blade(p, leaf)));
        // Step 0 stays bare, which sets it apart from the steps that have a berry or a heart of
        // the flower.
        if (s.Number > 0) p.Ball(50, 70, 8, s.Number == 3 ? Red : Gold);
    }

    /// <summary>A leaf or a petal, its foot at the lower edge.</summary>
    public static void Blade(IconPen p, SKColor color)
    {
        p.Even("M50 4Q6 52 50 100", color);
        p.Line("M50 28V92", 3, color.Darker(0.35f));
    }

    public static void Ore(IconPen p, IconStep s)
    {
        var vein = s.HueFrom(Orange.Mix(Iron, 0.5f), White);
        p.Solid("M8 68L18 36L44 20L72 28L92 58L82 82L34 88z", Rock.Darker(0.2f));
        p.Patch("M18 37L44 21L71 29L58 50L30 56z", Rock.Lighter(0.1f));
        p.Solid("M38 34L56 28L64 44L46 52z", vein);
        p.Solid("M58 60L76 52L80 70L64 77z", vein);
        p.Solid("M22 62L36 58L42 74L28 77z", vein);
    }

    public static void Gem(IconPen p, IconStep s)
    {
        Jewel(p, s.HueFrom(Straw, Jade, Cyan, Red, Blue, Green, Gold)); // ruby, sapphire, emerald and topaz are the last four
        p.Sparkle(76, 22, 13);
    }

    public static void Jewel(IconPen p, SKColor color)
    {
        p.Even("M50 20H28L10 42L50 88", color);
        // The facets are painted once and not mirrored: the left ones lighter and the right one
        // darker, to agree with the light from the upper left that Even gives the solid.
        p.Patch("M28 21H50L34 42H12z", color.Lighter(0.5f));
        p.Patch("M50 21L66 42H34z", color.Lighter(0.25f));
        p.Patch("M66 42H88L50 86z", color.Darker(0.35f));
        p.Line("M12 42H88M34 42L50 85", 1.3f, color.Lighter(0.7f));
    }

    public static void Hide(IconPen p, IconStep s)
    {
        switch (s.Number)
        {
            case 1:
                p.Solid("M12 88Q10 40 52 30Q72 24 82 8Q102 60 56 74Q28 78 12 88z", Orange);
                p.Patch("M82 10Q92 36 84 52L76 42L72 46L68 34L60 29Q74 22 82 10z", White);
                break;
            case 2:
                p.Solid(Oval(50, 54, 36, 36), DarkWood.Lighter(0.1f));
                p.Solid("M50 52Q76 66 66 80H34Q24 66 50 52z", Straw);
                p.Both(() => p.Solid(Oval(28, 48, 7, 9) + Oval(41, 35, 7, 9), Straw));
                p.Both(() => p.Solid("M20 36L16 18L28 30zM36 22L38 6L45 21z", Bone));
                break;
            default:
                // Steps 1 and 2 have cases of their own, so their entries are only there to bring
                // white to step 3. From step 4 on the usual hue applies.
                var fur = s.HueFrom(Wood, Wood, Wood, White);
                p.Even("M50 8Q40 10 38 22L14 14L10 28Q28 40 26 52Q28 64 10 76L18 88L40 80L50 94", fur);
                p.Both(() => p.Line("M50 30L38 38M50 46L36 54M50 62L38 70", 4, fur.Darker(0.5f)));
                break;
        }
    }

    public static void Stone(IconPen p, IconStep s)
    {
        var stone = s.HueFrom(Rock, White, Blue, Red, Violet, Gold, Cyan, Pink, Orange, Green);
        p.Solid("M50 10Q80 12 86 44Q92 86 52 90Q10 90 14 50Q18 14 50 10z", stone);
        // The glow comes after the stone because it is to shine on its face; drawn before, it
        // would be covered.
        p.Halo(50, 52, 30, stone.Lighter(0.5f));
        s.Sign(p, 50, 52, 42, stone.Darker(0.6f));
    }

    public static void Fang(IconPen p, IconStep s)
    {
        p.Solid("M46 20L78 34Q66 80 14 90Q48 62 46 20z", s.Number == 0 ? Bone : Bone.Mix(s.Hue, 0.55f));
        p.At(63, 24, 1, 24, () => p.Solid(Slab(30, 42, 40, 16, 5), s.Hue));
    }

    public static void Cloth(IconPen p, IconStep s)
    {
        p.Solid("M24 36H80Q74 62 90 84Q56 76 30 88Q16 62 24 36z", s.Hue.Darker(0.12f));
        p.Solid(Slab(14, 16, 70, 28, 12), s.Hue);
        p.Solid(Oval(20, 30, 10, 14), s.Hue.Lighter(0.35f));
        p.Patch(Oval(20, 30, 3.5f, 6), Ink);
        // Steps 5 and 9 are gold and white cloth, on which a golden sign would hardly show, so
        // theirs is red.
        s.Sign(p, 53, 63, 22, s.Number is 5 or 9 ? Red : Gold);
    }

    /// <summary>The larger the bottle, the more it holds.</summary>
    private static void Bottle(IconPen p, IconStep s, SKColor drink)
    {
        // Ten steps share five shapes: from 5 on the shapes repeat with violet mixed into the
        // drink. Step 7 is thus the bottle of step 2 in the other tint.
        var glass = s.Number < 5 ? drink : drink.Mix(Violet, 0.4f);
        var shape = s.Number % 5;
        if (shape >= 3) p.Halo(50, 54, 48, glass);
        // The stopper is drawn before the glass, which covers its lower end. Shape 0 is a shorter
        // bottle whose glass begins at 30 instead of 18, so its stopper sits 12 lower.
        p.Solid(Slab(42, shape == 0 ? 18 : 6, 16, 16, 4), shape >= 2 ? Gold : Wood);
        // Each outline is a left half that starts and ends at x = 50, as Even requires to join it
        // with its mirror image.
        p.Even(shape switch
        {
            0 => "M50 30H40V42Q27 48 28 66Q28 86 38 88H50",
            1 => "M50 18H41Q26 30 39 45Q16 54 20 74Q24 92 50 92",
            2 => "M50 18H34V28Q8 34 12 60Q16 82 30 92H50",
            3 => "M50 18H41V36L14 82Q14 92 26 92H50",
            _ => "M50 18H40V26L14 52L36 92H50",
        }, glass);
        p.Rod(shape switch { 0 => "M39 37H61", 1 => "M38 45H62", _ => "M35 25H65" }, 6, Paper);
        p.Solid("M50 54L63 68L50 82L37 68z", Paper);
        s.Sign(p, 50, 68, 12, glass.Darker(0.3f));
    }
}
