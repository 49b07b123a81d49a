/*
 * Holds the fixed places of the night scene and tells which region a place belongs to. MobaNight
 * walks through Lamps, asks RegionOf about each and hands the answer to the light pools and the
 * lanterns, so a lamp's colour and size follow from its position alone. The garlands pick their
 * lamps by index, so a new lamp belongs after the first ten entries. In these vectors Y is the
 * map's z.
 */
namespace VQ.World;

/// <summary>
/// Decides the colour of lanterns and pools as well as the size of a lamp. A further value would
/// get the neutral colours from the fallback cases, yet the larger base size, since
/// ArenaLanterns.Stand tests for Neutral alone.
/// </summary>
public enum ArenaRegion { Neutral, FirstBase, SecondBase }

/// <summary>Where things stand on the night arena: x and z in metres.</summary>
public static class ArenaPlaces
{
    /// <summary>
    /// In metres around the centre of a base. The centres are about 481 m apart, so the two circles
    /// don't meet and the order of the tests in RegionOf doesn't matter.
    /// </summary>
    public const float BaseRadius = 46;

    /// <summary>
    /// Both lie on the diagonal x = z, 340 m apart along either axis.
    /// </summary>
    public static readonly Vector2 FirstBase = new(93, 93), SecondBase = new(433, 433);

    /// <summary>Where fireflies drift.</summary>
    public static readonly Vector2[] Glades = [new(271, 277), new(286, 277), new(275, 288), new(155, 195), new(315, 143), new(227, 423)];

    /// <summary>Lamps 0 and 1 carry the first base's garland, 8 and 9 the second's.</summary>
    public static readonly Vector2[] Lamps =
    [
        new(87, 97), new(99, 88), new(145, 480), new(170, 480), new(283, 291), new(291, 283), new(214, 39), new(238, 39),
        new(428, 436), new(437, 428),
        // Around the bases.
        new(106, 114), new(114, 106), new(77, 112), new(87, 117), new(116, 84), new(110, 75), new(78, 78), new(420, 412),
        new(412, 420), new(409, 439), new(414, 449), new(449, 414), new(439, 409), new(448, 448),
        // Along the three lanes.
        new(135, 127), new(134, 142), new(148, 140), new(147, 155), new(161, 153), new(160, 167), new(174, 166), new(172, 180),
        new(187, 179), new(185, 193), new(199, 192), new(198, 206), new(212, 204), new(211, 219), new(225, 217), new(224, 231),
        new(238, 230), new(236, 244), new(251, 243), new(249, 257), new(276, 268), new(275, 283), new(302, 294), new(300, 308),
        new(315, 307), new(313, 321), new(328, 320), new(326, 334), new(340, 332), new(339, 347), new(353, 345), new(352, 360),
        new(366, 358), new(365, 372), new(379, 371), new(377, 385), new(392, 384), new(390, 398), new(74, 144), new(60, 148),
        new(68, 161), new(55, 166), new(63, 177), new(50, 184), new(59, 195), new(47, 202), new(57, 213), new(44, 220),
        new(55, 230), new(43, 238), new(53, 248), new(41, 257), new(52, 266), new(41, 275), new(52, 284), new(41, 293),
        new(53, 302), new(42, 311), new(53, 320), new(42, 330), new(54, 338), new(43, 348), new(55, 356), new(44, 366),
        new(56, 374), new(45, 384), new(58, 392), new(48, 403), new(61, 408), new(54, 421), new(68, 424), new(63, 438),
        new(88, 466), new(102, 462), new(107, 475), new(117, 466), new(125, 478), new(135, 468), new(153, 469), new(171, 469),
        new(189, 469), new(198, 480), new(207, 469), new(216, 480), new(225, 468), new(234, 480), new(243, 468), new(252, 479),
        new(261, 468), new(271, 479), new(279, 468), new(289, 479), new(297, 467), new(307, 478), new(315, 466), new(325, 476),
        new(333, 464), new(344, 473), new(350, 461), new(362, 469), new(368, 456), new(380, 464), new(384, 451), new(136, 59),
        new(149, 65), new(153, 51), new(165, 59), new(171, 46), new(182, 55), new(189, 42), new(200, 52), new(218, 50),
        new(226, 39), new(236, 50), new(253, 50), new(263, 39), new(272, 50), new(281, 39), new(290, 51), new(299, 39),
        new(308, 51), new(317, 40), new(326, 51), new(335, 40), new(344, 51), new(354, 40), new(362, 52), new(372, 42),
        new(380, 54), new(390, 44), new(398, 56), new(408, 46), new(415, 59), new(426, 50), new(431, 64), new(444, 59),
        new(466, 91), new(458, 104), new(471, 109), new(462, 121), new(475, 127), new(465, 138), new(477, 146), new(467, 156),
        new(478, 165), new(467, 174), new(478, 183), new(467, 192), new(478, 201), new(466, 210), new(478, 219), new(467, 228),
        new(478, 237), new(467, 246), new(478, 255), new(467, 264), new(479, 273), new(467, 282), new(478, 292), new(467, 300),
        new(478, 310), new(466, 318), new(476, 328), new(463, 336), new(473, 347), new(460, 353), new(469, 364), new(456, 370),
        new(463, 382), new(450, 387),
    ];

    /// <summary>
    /// The border itself is neutral, as the distance must be less than the radius. Lamp 0 at (87,
    /// 97) is 7.2 m from the first centre and belongs to that base; the first lane lamp at (135,
    /// 127) is 54 m away and is neutral.
    /// </summary>
    public static ArenaRegion RegionOf(Vector2 place) =>
        Vector2.Distance(place, FirstBase) < BaseRadius ? ArenaRegion.FirstBase
        : Vector2.Distance(place, SecondBase) < BaseRadius ? ArenaRegion.SecondBase
        : ArenaRegion.Neutral;
}
