/*
 * Holds emblems as static data: each is a list of shapes on the 48 x 48 grid, which Emblem.Draw
 * paints in the order given, so later shapes cover earlier ones. Disc and the red come from
 * Emblems, so both sets match. Building an emblem draws nothing.
 */
using SkiaSharp;
using static VQ.SampleContent.Emblems;

namespace VQ.SampleContent;

/// <summary>The emblems of the right bar.</summary>
internal static class BarEmblems
{
    /// <summary>
    /// Must stay above the emblems: static fields are set in the order of the text, and an emblem
    /// built earlier would take colours not yet set. Shapes in ink are cut in rather than raised,
    /// since Emblem compares their colour with its Ink.
    /// </summary>
    private static readonly SKColor gold = Palette.Gold, paper = Palette.Parchment, jade = Palette.Jade, ink = Emblem.Ink, red = Red;

    public static readonly Emblem Wings = new(
        new("M22 26 C20 14 10 12 2 5 C0 14 3 19 7 22 L3 23 C5 29 8 31 12 32 L9 35 C14 40 21 38 22 34 Z", paper),
        new("M26 26 C28 14 38 12 46 5 C48 14 45 19 41 22 L45 23 C43 29 40 31 36 32 L39 35 C34 40 27 38 26 34 Z", paper),
        new("M24 22 L30 32 L24 44 L18 32 Z", jade));

    public static readonly Emblem Cup = new(
        new("M13 10 H5 C5 19 9 23 15 24 M35 10 H43 C43 19 39 23 33 24", gold, 3), new("M21 28 H27 V39 H21 Z", gold),
        new("M11 4 H37 C37 22 32 31 24 31 C16 31 11 22 11 4 Z", gold), new("M13 38 H35 V45 H13 Z", red),
        new("M21 12 L25 9 V23", ink, 2.8f));

    public static readonly Emblem GuildRanks = new(
        new("M2 31 H17 V45 H2 Z", paper), new("M31 36 H46 V45 H31 Z", paper), new("M21 3 H41 L36 9.5 L41 16 H21 Z", red),
        new("M21 3 V26", paper, 3), new("M16 25 H32 V45 H16 Z", gold));

    public static readonly Emblem Pardon = new(
        new("M7 4 H33 V44 H7 Z", paper), new("M13 12 H27 M13 19 H27 M13 26 H21", ink, 2.6f), new(Disc(33, 33, 12), jade),
        new("M27 33 L31.5 38 L39 28", ink, 3.2f));

    public static readonly Emblem Crown = new(
        new("M8 36 L3 13 L15 22 L24 6 L33 22 L45 13 L40 36 Z", gold), new("M8 37 H40 V43 H8 Z", gold),
        new("M24 21 L29 28 L24 35 L19 28 Z", red));

    public static readonly Emblem Formation = new(
        new("M24 9 L41 38 H7 Z", gold, 3), new(Disc(24, 10, 7.5f), jade), new(Disc(9, 37, 7.5f), jade), new(Disc(39, 37, 7.5f), jade));

    /// <summary>
    /// The small discs have their centre 17 units above the middle, which is the ring's radius, and
    /// are turned in steps of 60 degrees, so all six sit on the ring; i = 3 lands at (24, 41).
    /// </summary>
    public static readonly Emblem GuildFormation = new(
    [
        new(Disc(24, 24, 17), gold, 3), .. Enumerable.Range(0, 6).Select(i => new EmblemPart(Disc(24, 7, 5.5f), red, Turn: 60 * i)),
        new("M24 16 L31 24 L24 32 L17 24 Z", paper),
    ]);

    public static readonly Emblem Bracket = new(
        new("M10 38 V27 H38 V38 M24 27 V16", paper, 3.6f), new("M2 35 H18 V45 H2 Z", red), new("M30 35 H46 V45 H30 Z", jade),
        new("M15 18 L12 4 L19 9 L24 1 L29 9 L36 4 L33 18 Z", gold));

    /// <summary>
    /// A wedge is about 45 degrees wide, 22 to either side of upright. Four of them at steps of 90
    /// leave gold gaps as wide, which makes eight even fields.
    /// </summary>
    public static readonly Emblem LuckyWheel = new(
    [
        new(Disc(24, 24, 22), gold), .. Enumerable.Range(0, 4).Select(i => new EmblemPart("M24 24 L17 7 Q24 4 31 7 Z", red, Turn: 90 * i)),
        new(Disc(24, 24, 5.5f), paper),
    ]);

    public static readonly Emblem Camera = new(
        new("M32 26 L46 18 V40 L32 33 Z", gold), new(Disc(10, 12, 7), gold), new(Disc(25, 11, 8), gold), new("M3 19 H34 V41 H3 Z", paper),
        new(Disc(18.5f, 30, 5.5f), red));

    public static readonly Emblem Calendar = new(
        new("M5 9 H43 V44 H5 Z", paper), new("M5 8 H43 V18 H5 Z", red), new("M15 4 V11 M33 4 V11", gold, 3.6f),
        new("M15 30 L22 37 L34 24", jade, 4.6f));

    public static readonly Emblem Gift = new(
        new("M7 23 H41 V44 H7 Z", red), new("M24 15 C8 14 12 -2 24 14 C36 -2 40 14 24 15", gold, 2.6f), new("M4 15 H44 V24 H4 Z", red),
        new("M20.5 15 H27.5 V44 H20.5 Z", gold), new(Disc(24, 26, 5), jade));
}
