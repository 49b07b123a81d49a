/*
 * Draws weapons whose step number picks the colours and adds or changes parts. The long ones are
 * laid at 45 degrees, where a square of 100 has room for about 141 units, so their paths may run
 * from y = -14 to 108. Methods that draw a whole weapon call Shine before its first part, which
 * puts the glow behind it. Fist takes plain colours and a stud count instead, so it can be drawn
 * without a step.
 */
using SkiaSharp;
using static VQ.SampleContent.IconPen;
using static VQ.SampleContent.MaterialColors;

namespace VQ.SampleContent;

/// <summary>Weapons. The long ones are drawn upright and laid along the diagonal.</summary>
internal static class WeaponIcons
{
    public static void Sword(IconPen p, IconStep s) => p.Turned(45, () =>
    {
        // From the fifth step on it is the blade with the seven stars: rusty, cleansed, forged again.
        var old = s.Number >= 5;
        var blade = s.HueFrom(Straw, Iron, Steel, Cyan, Jade, DarkWood, Ink, Steel, Ink, Blue.Darker(0.4f));
        var trim = old ? Violet : s.HueFrom(Wood, Green, Blue, Blue, Red);
        Shine(p, s, blade);
        if (s.Number >= 2) p.Solid("M50 100Q66 98 72 78Q84 92 66 104z", trim);
        p.Even(s.Number == 4 ? "M50-12Q38 0 43 13Q32 26 42 38Q33 52 41 70H50" : "M50-10L41 6L42 70H50", blade);
        p.Line("M50-2V68", 1.6f, blade.Darker(0.4f));
        // Stars sit from y = 2 to 62, ten apart, which keeps them on the blade above the guard.
        // The test of old is part of the loop's condition, so below step 5 the body never runs.
        for (var star = 0; old && star < 7; star++) p.Patch(Oval(50, 2 + 10 * star, 3.2f, 3.2f), Gold);
        p.Rod("M50 74V98", 9, s.Number == 0 ? DarkWood : trim.Darker(0.25f));
        p.Even(s.Number < 2 ? "M50 67H34Q31 72 34 76H50" : "M50 62Q42 70 28 62Q28 76 42 77L50 81", s.Metal);
        p.Ball(50, 100, 6, s.Metal);
        if (s.Number >= 3) p.Ball(50, 72, 4, trim);
    });

    public static void Sabre(IconPen p, IconStep s) => p.Turned(45, () =>
    {
        var blade = s.HueFrom(Leather, Iron, Steel, Orange, Gold);
        Shine(p, s, blade);
        p.Solid("M40 70Q44 30 31-8Q62 2 66 26Q63 50 57 70z", blade);
        p.Patch("M35-4Q60 4 64 26Q61 50 56 68L52 68Q58 44 58 27Q54 8 35-4z", blade.Lighter(0.55f));
        // Three ornaments along the blade, and the step decides which: flames at 3, dark notches
        // at 4, rings at 2 and from 5 on, none at 0 and 1. The rings' centres lie at y = 20, 34
        // and 48.
        for (var notch = 0; notch < 3; notch++)
            if (s.Number == 3) p.Solid($"M40 {16 + 17 * notch}Q26 {16 + 17 * notch} 24 {4 + 17 * notch}Q36 {6 + 17 * notch} 41 {26 + 17 * notch}z", Red);
            else if (s.Number == 4) p.Patch($"M38 {10 + 18 * notch}L60 {16 + 18 * notch}L38 {20 + 18 * notch}z", Ink);
            else if (s.Number >= 2) p.Rod(Oval(38, 20 + 14 * notch, 4, 4), 2.4f, s.Metal);
        p.Rod("M49 74Q49 86 52 94", 9, s.Hue.Darker(0.2f));
        p.Solid(Oval(49, 71, 17, 5), s.Metal);
        p.Rod(Oval(53, 101, 6, 6), 4, s.Metal);
    });

    public static void Spear(IconPen p, IconStep s) => p.Turned(45, () =>
    {
        var head = s.HueFrom(Straw, Iron, Steel, Cyan, White);
        Shine(p, s, head);
        p.Rod("M50 30V108", 7, s.HueFrom(Wood, DarkWood, Red.Darker(0.3f), Steel, Gold));
        if (s.Number >= 1) p.Even("M50 30Q34 36 33 56L41 50L44 60L50 53", s.HueFrom(Green, Green, Red, Blue, Violet));
        if (s.Number >= 3) p.Both(() => p.Solid("M47 30Q30 30 28 10Q36 22 47 21z", s.Metal));
        p.Even("M50-14Q44 2 37 14L46 29H50", head);
        p.Line("M50-6V26", 1.6f, head.Darker(0.4f));
        // Covers the joint between the head, which ends at y = 29, and the shaft, which begins at
        // 30.
        p.Ball(50, 31, 5.5f, s.Metal);
    });

    public static void Bow(IconPen p, IconStep s) => p.Turned(45, () =>
    {
        var limb = s.HueFrom(Straw, Wood, Bone, Cyan, Red);
        Shine(p, s, limb);
        p.Line("M4 58L50 76L96 58", 2, Paper);
        p.Rod("M-2 56Q10 60 16 46Q26 22 50 30Q74 22 84 46Q90 60 102 56", 8, limb);
        if (s.Number >= 2) p.Both(() => p.Solid("M36 26Q22 12 10 24Q20 26 20 36z", s.Number == 2 ? Blue : Gold));
        p.Rod("M42 28Q50 31 58 28", 10, s.Hue.Darker(0.2f));
        p.Rod("M50 8V86", 3.4f, Straw);
        p.Even("M50-8L42 12L50 8", Steel);
        p.Even("M50 76L41 84V98L50 90", s.Hue);
    });

    public static void Fists(IconPen p, IconStep s)
    {
        var glove = s.HueFrom(Paper, Leather, Orange, Rock.Darker(0.2f), Violet);
        Shine(p, s, glove);
        p.Turned(20, () => Fist(p, glove, s.Number == 0 ? Straw : s.Metal, s.Number));
    }

    /// <param name="studs">From 1 on the knuckles are plated, from 2 on spiked.</param>
    public static void Fist(IconPen p, SKColor skin, SKColor cuff, int studs)
    {
        // Spikes stand at x = 29, 44, 59 and 74, the middles of the four fingers, which start at
        // 21.5 and are 15 wide. They come first so that the fingers cover their feet.
        if (studs >= 2)
            for (var x = 29; x <= 74; x += 15) p.Solid($"M{x - 5} 24l5-17l5 17z", Steel);
        p.Solid("M22 36H81V54Q80 66 68 72V80H34V72Q22 64 22 52z", skin);
        for (var finger = 0; finger < 4; finger++) p.Solid(Slab(21.5f + 15 * finger, 19, 15, 29, 7), skin);
        if (studs >= 1) p.Solid(Slab(19, 25, 65, 10, 4), cuff);
        p.Rod("M21 48Q24 58 48 54", 13, skin);
        p.Solid(Slab(29, 74, 44, 17, 4), cuff);
    }

    public static void Darts(IconPen p, IconStep s)
    {
        Shine(p, s, s.Hue);
        // The shape repeats after five steps while the colours change: step 8 is the star of step
        // 3 in the step's own hue instead of steel.
        switch (s.Number % 5)
        {
            case 3:
                p.Around(4, () => p.Solid("M42 42Q36 16 62 5Q52 24 60 42z", s.Number < 5 ? Steel : s.Hue));
                p.Rod(Oval(50, 50, 11, 11), 8, s.Number < 5 ? Blue : s.Metal);
                break;
            case 4:
                // Seven ribs, 13 degrees apart, from -39 to 39. For odd ribs the remainder is 1 or
                // -1, never 0, so the hue and steel alternate on both sides of the middle.
                for (var rib = -3; rib <= 3; rib++) Spread(rib * 13, () => p.Even("M50 4L40 14L48 84H50", rib % 2 == 0 ? s.Hue : Steel));
                p.Ball(50, 78, 6, Gold);
                break;
            default:
                for (var dart = -1; dart <= 1; dart++) Spread(dart * 28, () => Dart(p, s));
                break;
        }

        // Fans a drawing about a pivot: the inner call lifts it by 30, which brings its point (50,
        // 80) to the centre, and the outer one turns it there and sets that point at (50, 78).
        void Spread(float degrees, Action draw) => p.At(50, 78, 0.86f, degrees, () => p.At(50, 20, 1, 0, draw));
    }

    private static void Dart(IconPen p, IconStep s)
    {
        p.Rod("M50 50V86", 6, s.HueFrom(Straw, Green, Pink));
        p.Even(s.Number % 5 == 1 ? "M50-2Q36 30 47 56H50" : "M50-2L45 52H50", s.Number == 0 ? Straw : Steel);
        if (s.Number % 5 == 2) p.Ball(50, 52, 8, s.HueFrom(Pink, Pink, Pink));
    }

    /// <summary>
    /// Has to be called before the weapon is drawn, or the halo would lie over it; steps 0 to 2 get
    /// none.
    /// </summary>
    private static void Shine(IconPen p, IconStep s, SKColor color)
    {
        if (s.Number >= 3) p.Halo(50, 46, 44, color);
    }
}
