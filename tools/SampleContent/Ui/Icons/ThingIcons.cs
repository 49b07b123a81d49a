/*
 * Draws single objects from path strings, on coordinates of roughly 0 to 100 with the middle at
 * 50. An IconStep sets the colours, and in some methods its number also changes the shape or adds
 * a glow. Parts are painted back to front, so a shackle, handle or stand comes before the body
 * that hides its end. Feather and Coin also have a form that takes a plain colour; the step form
 * calls it, and other icons can do so without a step.
 */
using SkiaSharp;
using static VQ.SampleContent.IconPen;
using static VQ.SampleContent.MaterialColors;

namespace VQ.SampleContent;

/// <summary>Tools, boxes and curiosities.</summary>
internal static class ThingIcons
{
    public static void Chest(IconPen p, IconStep s)
    {
        if (s.Number >= 2) p.Halo(50, 48, 50, s.Hue);
        p.Solid(Slab(12, 46, 76, 38, 3), s.Hue.Darker(0.2f));
        p.Even("M50 20H26Q10 22 10 48H50", s.Hue);
        p.Both(() => p.Solid(Slab(22, 19, 9, 66, 2), s.Metal));
        p.Solid(Slab(40, 39, 20, 24, 5), Gold);
        s.Sign(p, 50, 51, 12, Ink);
    }

    public static void Tool(IconPen p, IconStep s) => p.Turned(40, () =>
    {
        // Even numbers make a hammer, odd ones a blade with a grip, and only step 0 has the iron
        // head. The return leaves the lambda, so the blade isn't drawn over the hammer.
        if (s.Number % 2 == 0)
        {
            p.Rod("M50 24V100", 10, s.Hue);
            p.Solid(Slab(22, 10, 56, 28, 5), s.Number == 0 ? Iron : s.Metal);
            p.Solid(Slab(42, 8, 16, 32, 2), s.Hue);
            return;
        }
        p.Even("M50 46H43L41 88L50 106", Steel);
        p.Solid(Slab(37, 0, 26, 46, 8), s.Hue);
        p.Solid(Slab(35, 42, 30, 10, 3), Gold);
    });

    public static void Pouch(IconPen p, IconStep s)
    {
        p.Even("M50 14L40 8L28 14L40 32Q8 52 14 76Q20 92 50 92", s.Hue);
        p.Rod("M37 32H63Q76 36 78 48", 5, s.Number == 5 ? Red : Gold);
        s.Sign(p, 49, 64, 30, s.Hue.Darker(0.55f));
    }

    public static void Pet(IconPen p, IconStep s)
    {
        p.Even("M50 8Q24 10 18 56Q18 90 50 90", Bone.Mix(s.HueFrom(Orange), 0.4f));
        p.At(50, 54, 0.44f, 0, () => p.Patch(PaperIcons.Paw, s.HueFrom(Orange).Darker(0.45f)));
        p.Rod("M16 78Q50 100 84 78", 9, Straw);
    }

    public static void Horn(IconPen p, IconStep s)
    {
        p.Solid("M8 78Q44 76 58 18L90 54Q52 92 10 86z", s.HueFrom(Gold));
        // The mouth is an oval round (50, 50), moved to the middle of the horn's open edge: that
        // edge runs from (58, 18) to (90, 54), so its middle is (74, 36). Its slope of 36 to 32
        // gives the 48 degrees.
        p.At(74, 36, 1, 48, () => p.Solid(Oval(50, 50, 26, 9), s.HueFrom(Gold).Darker(0.5f)));
        p.Rod("M39 62L48 79", 6, Red);
    }

    public static void Titan(IconPen p, IconStep s)
    {
        var plate = s.HueFrom(Iron);
        p.Both(() => p.Solid("M30 38Q8 32 10 6Q20 22 38 22z", Gold));
        p.Even("M50 16L24 26L18 66L36 90H50", plate);
        p.Patch("M26 44L50 52L74 44V56L55 62V82H45V62L26 56z", Ink);
        p.Both(() => p.Line("M32 51L42 55", 4, Orange));
        p.Ball(50, 34, 6, Red);
    }

    public static void Mirror(IconPen p, IconStep s) => p.Turned(25, () =>
    {
        p.Rod("M50 66V96", 11, s.Hue);
        p.Solid(Oval(50, 37, 31, 32), s.Hue);
        p.Solid(Oval(50, 37, 22, 23), Cyan.Lighter(0.55f));
        p.Line("M35 38L48 22M42 46L58 26", 3.4f, White);
    });

    public static void Bell(IconPen p, IconStep s) => p.Turned(14, () =>
    {
        var metal = s.HueFrom(Brass);
        p.Rod(Oval(50, 15, 7, 7), 5, Red);
        // The clapper goes before the bell: it reaches from y = 74 to 92, and the body, which ends
        // at 82, hides its upper part.
        p.Ball(50, 83, 9, metal.Darker(0.3f));
        p.Even("M50 20Q26 20 26 46Q26 64 14 76Q30 82 50 82", metal);
        p.Line("M24 67Q50 74 76 67", 3, metal.Darker(0.5f));
        s.Sign(p, 50, 46, 24, metal.Darker(0.55f));
    });

    public static void Feather(IconPen p, IconStep s) => Feather(p, s.HueFrom(Paper));

    public static void Feather(IconPen p, SKColor color) => p.Turned(40, () =>
    {
        p.Solid("M54-4Q26 14 30 46L38 52L31 56Q34 74 50 84Q68 70 70 48L63 44L71 38Q70 14 54-4z", color);
        p.Rod("M53 12Q48 60 50 104", 3.4f, Bone);
    });

    public static void Key(IconPen p, IconStep s) => p.Turned(-42, () =>
    {
        var metal = s.HueFrom(Brass);
        p.Solid("M50 72H72V80H64V86H72V95H50z", metal);
        p.Rod("M50 36V98", 10, metal);
        p.Rod(Oval(50, 21, 16, 16), 10, metal);
        p.Rod("M41 47H59", 6, Gold);
    });

    public static void Lock(IconPen p, IconStep s)
    {
        var open = s.Number % 2 == 1;
        // The open shackle stops in the air at (69, 24), while the closed one comes down to y = 48
        // on both sides. The body starts at 44 and is drawn later, so it hides the last four units
        // of a leg that goes in.
        p.Rod(open ? "M30 48V26Q32 9 50 9Q66 9 69 24" : "M30 48V34Q30 14 50 14Q70 14 70 34V48", 10, Steel);
        p.Solid(Slab(16, 44, 68, 46, 9), s.HueFrom(Brass));
        p.Patch(Oval(50, 61, 8, 8), Ink);
        p.Patch("M47 62h6l3 18H44z", Ink);
    }

    public static void Coin(IconPen p, IconStep s) => Coin(p, s.HueFrom(Gold, Green, Blue, Red, Violet, Brass));

    public static void Coin(IconPen p, SKColor metal)
    {
        p.Solid(Oval(50, 50, 40, 40), metal);
        p.Line(Oval(50, 50, 32, 32), 2.4f, metal.Darker(0.4f));
        p.Around(4, () => p.Line("M44 28H56", 4, metal.Darker(0.4f)));
        p.Patch(Slab(39, 39, 22, 22), metal.Darker(0.8f));
    }

    public static void Compass(IconPen p, IconStep s)
    {
        p.Solid(Oval(50, 50, 41, 41), s.Hue);
        p.Solid(Oval(50, 50, 31, 31), Paper);
        p.Around(8, () => p.Line("M50 21V26", 2.4f, Wood));
        p.Turned(35, () => p.Even("M50 18L41 50H50", Red));
        // The same half needle turned by another 180 degrees (35 + 180 = 215), so the two colours
        // point in opposite directions; the ball then covers where they meet.
        p.Turned(215, () => p.Even("M50 18L41 50H50", Iron));
        p.Ball(50, 50, 4, Gold);
    }

    public static void Orb(IconPen p, IconStep s)
    {
        var light = s.HueFrom(Jade);
        p.Halo(50, 44, 48, light);
        p.Even("M50 70H34L22 90H50", Gold);
        p.Ball(50, 43, 32, light);
        s.Sign(p, 52, 46, 28, light.Darker(0.45f));
    }

    public static void Flag(IconPen p, IconStep s)
    {
        p.Solid("M24 16Q44 8 60 18Q76 24 92 18L80 40L90 60Q72 68 58 60Q42 52 24 62z", s.Hue);
        s.Sign(p, 52, 38, 28, s.Number is 5 or 9 ? Red : Paper);
        // The pole follows the cloth to cover its edge: six wide about x = 21, it ends at 24, just
        // where the cloth begins.
        p.Rod("M21 12V92", 6, Wood);
        p.Ball(21, 10, 5.5f, Gold);
    }

    public static void Lantern(IconPen p, IconStep s)
    {
        var silk = s.HueFrom(Red, Green, Blue, Leather);
        p.Halo(50, 46, 50, Gold);
        p.Rod("M50 6V92", 5, Gold);
        // The frame spans y = 14 to 78 and the silk only 20 to 72, so six units of gold show as
        // caps above and below.
        p.Solid(Slab(36, 14, 28, 64, 3), Gold);
        p.Solid(Oval(50, 46, 35, 26), silk);
        p.Line(Oval(50, 46, 21, 25) + Oval(50, 46, 7, 25), 1.8f, Gold);
    }

    public static void Hourglass(IconPen p, IconStep s)
    {
        p.Even("M50 16H26Q26 40 45 50Q26 60 26 84H50", Cyan.Lighter(0.65f));
        p.Patch("M32 30H68Q64 42 51 48V64Q66 70 70 83H30Q34 70 49 64V48Q36 42 32 30z", s.Hue.Darker(s.Number == 9 ? 0.5f : 0.1f));
        // The end plates come last because they overlap the glass by two units, from y = 16 to 18
        // above and 82 to 84 below.
        p.Solid(Slab(18, 8, 64, 10, 4), s.Hue);
        p.Solid(Slab(18, 82, 64, 10, 4), s.Hue);
    }
}
