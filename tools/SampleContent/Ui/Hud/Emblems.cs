/*
 * Defines emblems as lists of shapes on the 48 x 48 grid, with helpers that write recurring
 * shapes. Emblem.Draw paints the parts in order, so the last lies on top. Blade and Bust return
 * several parts to spread into an emblem, while Disc and Teeth return path text for one part.
 * Computed numbers go through Svg, which keeps the paths readable whatever the machine's culture.
 * BarEmblems shares Disc and Red.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The emblems of the dock, the menus and the minimap.</summary>
internal static class Emblems
{
    /// <summary>
    /// These fields must precede the emblems, whose initialisers read them: static fields are set
    /// in the order of the text. The ink must equal Emblem.Ink, or its shapes would be raised like
    /// the others instead of cut in.
    /// </summary>
    private static readonly SKColor gold = Palette.Gold, paper = Palette.Parchment, jade = Palette.Jade, ink = Emblem.Ink;
    private static readonly SKColor red = Palette.Cinnabar.Mix(new SKColor(0xFFE0503C), 0.6f);

    public static readonly Emblem Shop = new(
        new("M10 22 H38 V42 H10 Z", red), new("M19 42 V32 A5 5 0 0 1 29 32 V42 Z", ink), new("M6 41 H42 V46 H6 Z", paper),
        new("M1 18 C10 19 14 14 16 8 H32 C34 14 38 19 47 18 C45 24 40 25 36 25 H12 C8 25 3 24 1 18 Z", gold),
        new("M13 5 Q24 10 35 5", gold, 3.5f));

    public static readonly Emblem Person = new(
        new(Disc(24, 6.5f, 4), gold), new("M6 45 C6 34 13 30 19 28 H29 C35 30 42 34 42 45 Z", jade),
        new("M19 29 L27 40 M29 29 L20 43", paper, 2.6f),
        new(Disc(24, 19, 9), paper), new("M15 18 A9 9 0 0 1 33 18 C29 17 26 15 24 13 C22 15 19 17 15 18 Z", gold));

    public static readonly Emblem Sword =
        new([new("M5 30 C2 14 18 2 34 5 C20 6 10 16 10 28 Z M43 18 C46 34 30 46 14 43 C28 42 38 32 38 20 Z", jade), .. Blade(45)]);

    /// <summary>
    /// Equal turns to either side make the swords cross at the grid's middle; the second lies over
    /// the first.
    /// </summary>
    public static readonly Emblem Swords = new([.. Blade(-42, red), .. Blade(42, red)]);

    public static readonly Emblem OpenBook = new(
        new("M2 13 H46 V41 H28 Q24 44 20 41 H2 Z", gold), new("M24 12 C19 7 11 7 6 8 V36 C12 35 19 35 24 39 Z", paper),
        new("M24 12 C29 7 37 7 42 8 V36 C36 35 29 35 24 39 Z", paper), new("M12 14 V29 M18 15 V26 M30 15 V30 M36 14 V25", ink, 2));

    public static readonly Emblem Bag = new(
        new("M18 16 C15 11 11 8 13 4 C17 6 20 2 24 4 C28 2 31 6 35 4 C37 8 33 11 30 16 Z", red),
        new("M18 16 C8 21 4 31 7 39 C9 44 16 45 24 45 C32 45 39 44 41 39 C44 31 40 21 30 16 Z", red),
        new("M16 16 Q24 19 32 16", gold, 3.4f), new(Disc(24, 32, 7), gold), new("M21.7 29.7 H26.3 V34.3 H21.7 Z", ink));

    public static readonly Emblem Scroll = new(
        new("M10 8 H38 V40 H10 Z", paper), new("M16 17 H32 M16 24 H32 M16 31 H32", ink, 2.8f), new("M7 7 H41 M7 41 H41", gold, 5.5f));

    public static readonly Emblem Gear =
        new(new(Teeth(8, 15.5f, 21.5f), gold), new(Disc(24, 24, 9.5f), ink), new(Disc(24, 24, 4.5f), jade));

    public static readonly Emblem Map = new(
        new("M3 11 L17 6 L31 11 L45 6 V37 L31 42 L17 37 L3 42 Z", paper), new("M17 7 V36 M31 12 V41", ink, 1),
        new("M7 33 L14 20 L19 27 L23 23 L29 33 Z", jade), new("M35 27 C31 21 29 19 29 16 A6 6 0 0 1 41 16 C41 19 39 21 35 27 Z", red));

    public static readonly Emblem Journal = new(
        new("M12 7 H41 V44 H12 Z", paper), new("M8 4 H38 V40 H8 Z", jade), new("M14 5 V39 M9 11 H14 M9 22 H14 M9 33 H14", ink, 1.4f),
        new("M25 9 H33 V29 H25 Z", paper), new("M29 13 V17 M29 21 V25", ink, 2));

    public static readonly Emblem Party = new([.. Bust(11, 14, 0.7f, jade), .. Bust(37, 14, 0.7f, jade), .. Bust(24, 19, 1, gold)]);

    public static readonly Emblem Friends = new([.. Bust(32, 16, 0.95f, jade), .. Bust(16, 19, 0.95f, gold)]);

    public static readonly Emblem Letter = new(
        new("M4 10 H44 V39 H4 Z", paper), new("M5 38 L19 25 M43 38 L29 25", ink, 1.2f), new("M4 10 H44 L24 28 Z", gold),
        new(Disc(24, 26, 5), red));

    public static readonly Emblem Banner = new(
        new("M11 8 H37 V44 L24 36 L11 44 Z", red), new("M24 14 L31 22 L24 30 L17 22 Z", gold), new("M7 7 H41", gold, 4));

    /// <summary>
    /// Disc returns a closed path, so several can be joined as text and drawn as one part.
    /// </summary>
    public static readonly Emblem Paw = new(
        new("M24 23 C31 23 33 29 37 33 C41 39 36 44 31 43 C27 42 21 42 17 43 C12 44 7 39 11 33 C15 29 17 23 24 23 Z", gold),
        new(Disc(8, 22, 4.8f) + Disc(17.5f, 11, 5.4f) + Disc(30.5f, 11, 5.4f) + Disc(40, 22, 4.8f), paper));

    public static readonly Emblem Exchange = new(
        new("M6 11 H29 V4 L44 15 L29 26 V19 H6 Z", gold), new("M42 29 H19 V22 L4 33 L19 44 V37 H42 Z", jade));

    public static readonly Emblem Stall = new(
        new("M10 18 V34 M38 18 V34", gold, 3), new("M6 32 H42 V43 H6 Z", gold),
        new("M9 6 H39 L45 19 A7 5 0 0 1 31 19 A7 5 0 0 1 17 19 A7 5 0 0 1 3 19 Z", red), new("M19 6 H29 L31 19 A7 5 0 0 1 17 19 Z", paper));

    public static readonly Emblem Ingot = new(
        new(Disc(24, 22, 11), gold), new("M2 17 C9 18 12 26 24 26 C36 26 39 18 46 17 C44 32 37 40 24 40 C11 40 4 32 2 17 Z", gold));

    /// <summary>
    /// Both halves meet at y = 24, the pivot of the turn, so the same 40 degrees keep them one
    /// straight needle.
    /// </summary>
    public static readonly Emblem Compass = new(
        new(Disc(24, 24, 19), gold, 3.6f), new("M24 9 L29.5 24 H18.5 Z", red, Turn: 40), new("M24 39 L29.5 24 H18.5 Z", paper, Turn: 40));

    public static readonly Emblem Bot = new(
        new("M24 14 V7", gold, 2.6f), new(Disc(24, 6, 3.6f), red), new("M4 24 V32 M44 24 V32", jade, 5),
        new("M13 14 H35 Q41 14 41 20 V37 Q41 43 35 43 H13 Q7 43 7 37 V20 Q7 14 13 14 Z", gold),
        new(Disc(17, 26, 3.8f) + Disc(31, 26, 3.8f), ink), new("M18 36 H30", ink, 2.4f));

    /// <summary>
    /// With a single argument, a bare new could also mean the array behind params, so the part's
    /// type is spelled out.
    /// </summary>
    public static readonly Emblem Pulse = new(new EmblemPart("M4 26 H13 L19 9 L28 40 L33 21 L36 26 H44", jade, 4.6f));

    public static readonly Emblem Door = new(new("M22 7 H8 V41 H22", gold, 4.6f), new("M17 20 H31 V12 L45 24 L31 36 V28 H17 Z", paper));

    public static readonly Emblem Power = new(new("M14 13 A16 16 0 1 0 34 13", red, 5.2f), new("M24 6 V23", paper, 5.2f));

    public static readonly Emblem Play = new(new EmblemPart("M12 6 L42 24 L12 42 Z", gold));

    public static readonly Emblem Expand =
        new(new("M29 29 L41 41", gold, 7), new(Disc(19, 19, 13), gold, 5), new("M19 13 V25 M13 19 H25", paper, 3.6f));

    public static readonly Emblem Pin =
        new(new("M24 46 C16 34 10 27 10 18 A14 14 0 0 1 38 18 C38 27 32 34 24 46 Z", red), new(Disc(24, 18, 5.5f), paper));

    public static readonly Emblem Robe =
        new(new("M17 5 H31 L46 17 L40 27 L34 22 L37 44 H11 L14 22 L8 27 L2 17 Z", jade), new("M14 27 H34", gold, 4));

    public static readonly Emblem Gourd =
        new(new(Disc(24, 13, 8.5f), red), new(Disc(24, 32, 14), red), new("M24 25 V39 M17 32 H31", paper, 4.4f));

    public static readonly Emblem Chest =
        new(new("M4 22 Q4 9 15 9 H33 Q44 9 44 22 V41 H4 Z", gold), new("M5 23 H43", ink, 3), new("M19 18 H29 V31 H19 Z", paper));

    public static readonly Emblem Tower =
        new(new("M8 44 V6 H16 V12 H20 V6 H28 V12 H32 V6 H40 V44 Z", paper), new("M18 44 V32 A6 6 0 0 1 30 32 V44 Z", ink));

    /// <summary>
    /// The last two numbers of the cross are the line's width and the turn, which makes it
    /// diagonal. The rim comes second and hides the spokes' ends: they reach 17 from the middle,
    /// where its stroke covers 15 to 21.
    /// </summary>
    public static readonly Emblem Wheel = new(new("M24 7 V41 M7 24 H41", paper, 4, 45), new(Disc(24, 24, 18), gold, 6));

    public static readonly Emblem Star =
        new(new EmblemPart("M24 1 L31 17 L47 24 L31 31 L24 47 L17 31 L1 24 L17 17 Z", jade.Lighter(0.25f)));

    public static readonly Emblem Gate = new(new("M12 14 V43 M36 14 V43 M12 22 H36", red, 6), new("M1 5 Q24 12 47 5 L43 15 H5 Z", gold));

    public static readonly Emblem Bystander = new(new EmblemPart(Disc(24, 24, 18), paper));

    public static readonly Emblem Companion = new(new EmblemPart(Disc(24, 24, 18), jade.Lighter(0.2f)));

    /// <summary>Points up.</summary>
    public static readonly Emblem Hero = new(new("M24 1 L43 45 L24 35 L5 45 Z", paper), new("M24 12 L35 37 L24 31 L13 37 Z", red));

    public static SKColor Red => red;

    /// <summary>
    /// The sword stands upright with its point at (24, -3), outside the grid, and needs a turn to
    /// fit; at 45 degrees the point comes to about (43, 5). Without a grip colour the grip is gold.
    /// </summary>
    private static EmblemPart[] Blade(float turn, SKColor? grip = null) =>
    [
        new("M24 -3 L28 4 V33 H20 V4 Z", paper, Turn: turn), new("M24 36 V46", grip ?? gold, 4.4f, turn), new("M16 34 H32", gold, 4, turn),
    ];

    /// <summary>
    /// The head's middle is at x and y, and size scales the rest about it. For (24, 19) and size 1
    /// the robe spans x from 10 to 38 on a base at y = 44, and its curve peaks at 27.5, just below
    /// the head's lowest point at 27.
    /// </summary>
    private static EmblemPart[] Bust(float x, float y, float size, SKColor robe) =>
    [
        new(Svg($"M{x - 14 * size} {y + 25 * size} c0 {-22 * size} {28 * size} {-22 * size} {28 * size} 0 Z"), robe),
        new(Disc(x, y, 8 * size), paper),
    ];

    /// <summary>
    /// Two half circles, because an SVG arc that ends where it starts draws nothing. Disc(24, 24,
    /// 19) starts at x = 5, goes 38 to the right and 38 back.
    /// </summary>
    public static string Disc(float x, float y, float r) => Svg($"M{x - r} {y} a{r} {r} 0 1 0 {2 * r} 0 a{r} {r} 0 1 0 {-2 * r} 0 Z");

    /// <summary>
    /// Outline of a toothed wheel around (24, 24), with four corners to a tooth. Share is a
    /// corner's place as a part of the step between teeth; it must rise along the list, or the
    /// outline would cross itself.
    /// </summary>
    private static string Teeth(int count, float inner, float outer)
    {
        (float Share, float Radius)[] tooth = [(-0.3f, inner), (-0.18f, outer), (0.18f, outer), (0.3f, inner)];
        var corners = Enumerable.Range(0, count).SelectMany(i => tooth.Select(corner =>
        {
            // With a count of 8 a step is 45 degrees. The first corner lies at -0.3 * 45 = -13.5
            // degrees on the inner radius, 15.5 for the gear, which gives 39.07 20.38.
            var (sin, cos) = MathF.SinCos((i + corner.Share) * MathF.Tau / count);
            return Svg($"{24 + cos * corner.Radius:0.##} {24 + sin * corner.Radius:0.##}");
        }));
        return $"M{string.Join(" L", corners)} Z";
    }

    /// <summary>
    /// Takes a FormattableString so that the numbers arrive unformatted. In a culture with a
    /// decimal comma 17.5 would become 17,5, which SVG reads as two numbers.
    /// </summary>
    private static string Svg(FormattableString path) => FormattableString.Invariant(path);
}
