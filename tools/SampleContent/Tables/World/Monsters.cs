/*
 * Holds the monsters, what they leave behind and where their packs stand. `All` is the single
 * source: `Kinds()` writes it as a table, and `TravelAtlas` reads the same records for its own
 * list, so level, life and attack agree in both. A monster points to its group in `Drops()` by
 * number only. `Points` turns a pack into positions for the atlas and for `Maps.Remote()`; it uses
 * no chance, so the same pack gives the same places every time.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>What lives outside the walls. Lengths in cm, speeds in cm a second.</summary>
internal sealed record Monster(int Kind, string Name, int Level, int Life)
{
    // One hit; what it leaves behind.
    public required (int Min, int Max) Attack { get; init; }
    /// <summary>
    /// Like the other numbers that start at 0, it may be left out in `All`; the table then gets a
    /// 0, not an empty cell.
    /// </summary>
    public int Defence { get; init; }
    public int Exp { get; init; }
    public (int Min, int Max) Money { get; init; }
    /// <summary>
    /// The number of a group in `Monsters.Drops()`, written to cell 55. Nothing checks that the
    /// group exists.
    /// </summary>
    public int Drops { get; init; }
    public int Shield { get; init; }

    /// <summary>Its voice: the client knows the sounds by these names.</summary>
    public string Model { get; init; } = "l001.chx";
    /// <summary>
    /// Written beside `Tall` without being multiplied into it. The boars' chief has 1.8 and the
    /// default 110, which makes him 198 cm tall.
    /// </summary>
    public float Scale { get; init; } = 1;
    public int Radius { get; init; } = 40;
    /// <summary>Before <see cref="Scale"/>.</summary>
    public int Tall { get; init; } = 110;
    public int Walk { get; init; } = 120;
    public int Run { get; init; } = 300;
    /// <summary>
    /// Set only for kind 2, to 360, a little more than its `Run` of 320. The others write 0.
    /// </summary>
    public int Flee { get; init; }
    public int ObjectKind { get; init; } = Common;

    /// <summary>So near a hero may come before it attacks; 0 for one that only strikes back.</summary>
    public int Sight { get; init; }
    /// <summary>How far it strikes, from skin to skin.</summary>
    public int Reach { get; init; } = 80;

    /// <summary>Where a pack lives on the field, how many, and within how far.</summary>
    public (Vector2 Middle, int Count, int Radius)? Pack { get; init; }
    /// <summary>The same, in the town.</summary>
    public (Vector2 Middle, int Count, int Radius)? TownPack { get; init; }

    /// <summary>
    /// The chief, the tiger and the fish king are set to `Boss`; the rest keep the default. The
    /// value goes to the last cell of the row.
    /// </summary>
    public const int Common = 32, Boss = 33;
}

/// <summary>What they leave sets the pace: the guide's three books in ten minutes, the tenth level in less than half an hour.</summary>
internal static class Monsters
{
    /// <summary>
    /// Names for kinds that code refers to; `Maps.Remote()` places four of them. Kinds 2 and 7 are
    /// written as plain numbers in `All`, so look there too before giving out a new one.
    /// </summary>
    public const int Boar = 1, BoarChief = 3, Fox = 4, Bear = 5, Robber = 6, Ape = 8, ClaySoldier = 9, Bat = 10,
        Tiger = 181, FishKing = 182, Herbs = 340;

    /// <summary>
    /// These join two tables: cell 55 of a monster's row and cell 0 of a group's row. A new number
    /// needs a `Group` in `Drops()` as well.
    /// </summary>
    private const int SmallGame = 300, Beasts = 301, Robbers = 302, Treasure = 303, Plants = 304;

    /// <summary>
    /// The order here is free for the kinds table, which sorts by kind, and for the atlas' regions,
    /// which sort by level; the atlas' list of monsters keeps it. A monster without `Pack` and
    /// `TownPack` appears in no region of the atlas: the clay soldier, the bat and the fish king
    /// get their places from `Maps.Remote()` alone. `Attack` is required, so even the herbs have to
    /// state (0, 0).
    /// </summary>
    public static readonly Monster[] All =
    [
        new(Boar, "หมูป่าเขี้ยวสั้น", 1, 300) { Attack = (14, 20), Defence = 2, Exp = 48, Money = (70, 110), Drops = SmallGame, Pack = (new(34_183, 15_600), 14, 2_600), TownPack = (Places.PracticeYard, 5, 650) },
        new(2, "กระต่ายไผ่ขาว", 2, 180) { Attack = (8, 12), Exp = 36, Money = (50, 80), Drops = SmallGame, Model = "l002.chx", Radius = 25, Tall = 60, Run = 320, Flee = 360, Pack = (new(29_000, 12_800), 10, 1_900), TownPack = (Places.UpperSquare + new Vector2(-900, -500), 5, 800) },
        new(Fox, "จิ้งจอกแดง", 3, 360) { Attack = (17, 23), Defence = 5, Exp = 110, Money = (120, 180), Drops = SmallGame, Model = "l003.chx", Tall = 90, Walk = 140, Run = 360, Pack = (new(23_000, 21_500), 12, 2_800), TownPack = (Places.RoadMeadow, 6, 900) },
        new(Bear, "หมีภูผา", 5, 1_200) { Sight = 700, Attack = (36, 48), Defence = 14, Exp = 300, Money = (240, 360), Drops = Beasts, Model = "l004.chx", Radius = 70, Tall = 190, Walk = 100, Run = 290, Pack = (new(38_600, 26_000), 8, 2_800) },
        new(BoarChief, "จ่าฝูงหมูป่าเขี้ยวเหล็ก", 8, 6_500) { Sight = 900, Reach = 120, Attack = (60, 84), Defence = 26, Exp = 2_200, Money = (1_800, 2_600), Drops = Treasure, Scale = 1.8f, Radius = 80, ObjectKind = Monster.Boss, Pack = (new(35_200, 19_400), 1, 0) },
        new(Robber, "โจรป่าไผ่", 7, 1_150) { Sight = 600, Attack = (48, 64), Defence = 20, Exp = 380, Money = (300, 440), Drops = Robbers, Model = "l005.chx", Tall = 175, Pack = (new(20_200, 33_000), 9, 2_600) },
        new(7, "มือธนูโจรป่า", 9, 1_240) { Sight = 1_200, Reach = 700, Attack = (60, 82), Defence = 20, Exp = 460, Money = (360, 520), Drops = Robbers, Model = "l006.chx", Tall = 175, Pack = (new(14_800, 38_800), 7, 2_200) },
        new(Ape, "วานรศิลา", 11, 1_700) { Sight = 700, Attack = (57, 74), Defence = 34, Exp = 700, Money = (480, 700), Drops = Beasts, Model = "l007.chx", Tall = 150, Run = 340, Pack = (new(32_400, 42_800), 9, 2_800) },
        new(ClaySoldier, "ทหารดินเผา", 13, 1_800) { Sight = 900, Attack = (52, 70), Defence = 48, Exp = 1_000, Money = (700, 1_000), Drops = Treasure, Shield = 200, Model = "l008_b.chx", Tall = 185, Walk = 90, Run = 240 },
        new(Bat, "ค้างคาวปีกแดง", 12, 1_500) { Sight = 700, Attack = (56, 74), Defence = 26, Exp = 600, Money = (420, 620), Drops = Beasts, Model = "l009.chx", Radius = 30, Tall = 160, Run = 380 },
        new(Herbs, "กอสมุนไพร", 1, 60) { Attack = (0, 0), Exp = 2, Drops = Plants, Model = "l197.chx", Radius = 30, Tall = 50, Walk = 0, Run = 0, Pack = (new(29_200, 31_600), 8, 4_200), TownPack = (Places.PondShore, 6, 700) },
        new(Tiger, "พยัคฆ์ขาวเจ้าหุบเขา", 15, 12_000) { Sight = 1_500, Reach = 160, Attack = (90, 126), Defence = 70, Exp = 6_000, Money = (5_000, 8_000), Drops = Treasure, Shield = 1_500, Model = "m120.chx", Scale = 2.2f, Radius = 120, Tall = 120, Walk = 140, Run = 380, ObjectKind = Monster.Boss, Pack = (new(45_200, 33_400), 1, 0) },
        new(FishKing, "ราชามัจฉา", 18, 20_000) { Sight = 1_500, Reach = 160, Attack = (170, 240), Defence = 80, Exp = 10_000, Money = (8_000, 12_000), Drops = Treasure, Shield = 2_500, Model = "l009.chx", Scale = 2, Radius = 110, Tall = 160, Run = 340, ObjectKind = Monster.Boss },
    ];

    /// <summary>Columns 15 to 22 are for the local server: attack, defence, experience, money, sight and reach.</summary>
    public static IEnumerable<Row> Kinds() => All.OrderBy(m => m.Kind).Select(m => new Row(76)
    {
        [0] = m.Kind,
        [1] = m.Name,
        [3] = m.Level,
        [6] = m.Model,
        [7] = m.Scale,
        [10] = m.Radius,
        [11] = m.Life,
        [12] = m.Shield,
        [14] = m.Tall,
        [15] = m.Attack.Min,
        [16] = m.Attack.Max,
        [17] = m.Defence,
        [18] = m.Exp,
        [19] = m.Money.Min,
        [20] = m.Money.Max,
        [21] = m.Sight,
        [22] = m.Reach,
        [24] = m.Walk,
        [25] = m.Run,
        [26] = m.Flee,
        [51] = 1,
        [55] = m.Drops,
        [58] = 1,
        [75] = m.ObjectKind,
    });

    /// <summary>Groups of things that are left behind: each with how often, in ten thousand.</summary>
    public static IEnumerable<Row> Drops() =>
    [
        Group(SmallGame, (50_049, 3_000), (50_050, 1_500), (50_060, 1_500), (8_000, 2_000), (8_007, 1_000), (25_000, 300), (25_010, 150), (27_020, 150), (29_000, 150), (33_000, 120), (31_000, 120), (53_125, 100), (35_001, 40), (50_508, 200)),
        Group(Plants, (50_060, 8_000), (50_061, 800), (8_000, 500)),
        Group(Beasts, (50_051, 3_000), (50_061, 900), (8_001, 2_000), (8_006, 800), (27_030, 250), (25_020, 250), (34_000, 200), (124, 80), (51_000, 300), (51_006, 150), (53_125, 200)),
        Group(Robbers, (50_070, 3_000), (50_071, 800), (8_001, 2_000), (23_020, 300), (23_030, 200), (32_000, 200), (11_020, 80), (13_020, 80), (15_020, 80), (17_020, 80), (19_020, 80), (21_020, 80), (51_003, 300), (55_703, 300), (35_100, 150), (8_014, 400)),
        Group(Treasure, (50_402, 4_000), (8_002, 4_000), (53_590, 1_200), (29_010, 600), (23_040, 400), (27_040, 400), (53_125, 2_000), (51_004, 800), (51_001, 600), (55_703, 1_500), (35_500, 100), (10_800, 300), (10_801, 100), (55_910, 200), (62_250, 300), (29_020, 100)),
    ];

    /// <summary>
    /// The points are worked out only as the caller reads them. A count of 0 gives none, and the
    /// division by it is then never reached.
    /// </summary>
    public static IEnumerable<Vector2> Points((Vector2 Middle, int Count, int Radius) pack)
    {
        var (middle, count, radius) = pack;
        // The way seeds lie in a sunflower: evenly, and nowhere in rows.
        for (var i = 0; i < count; i++)
        {
            // About 137.5 degrees, the golden angle: successive points don't fall into line along
            // a few spokes, as they would with a simple fraction of a turn.
            var (sin, cos) = MathF.SinCos(i * 2.39996f);
            // The root gives every point the same share of the area; without it they would crowd
            // in the middle. The half keeps the first off the middle and the last inside the
            // radius: 14 boars within 2,600 cm stand from 491 to 2,553 cm away.
            var far = radius * MathF.Sqrt((i + 0.5f) / count);
            // Offsets are rounded to whole cm, so around a whole middle the atlas loses nothing
            // when it casts to int. The first boar has angle 0 and stands at 34,183 + 491 =
            // 34,674, with y still 15,600.
            yield return middle + new Vector2(MathF.Round(far * cos), MathF.Round(far * sin));
        }
    }

    /// <summary>
    /// The row is as wide as its list: three drops make 4 + 3 * 3 = 13 cells. Rates needn't add up
    /// to ten thousand; the first five of `Treasure` already come to 10,200.
    /// </summary>
    private static Row Group(int number, params (int Item, int Rate)[] drops)
    {
        var row = new Row(4 + 3 * drops.Length) { [0] = number };
        // Steps of three, of which two are filled: the second drop has its item in cell 7 and its
        // rate in cell 8, and cell 9 stays unset.
        for (var i = 0; i < drops.Length; i++) row.Put(4 + 3 * i, drops[i].Item, drops[i].Rate);
        return row;
    }
}
