using VQ.Data;

namespace VQ.SampleContent;

/// <summary>The hunt for the white tiger, and the cave that one enters with companions.</summary>
internal static class Quests
{
    /// <summary>The client knows the two quests that a pass opens by their numbers.</summary>
    public const int Tiger = 283;

    private const int MissionGroup = 1, Hour = 3_600_000;

    /// <summary>Quest, step, title, what to do, then who has a page for it: person, page, and a number that nobody reads.</summary>
    public static IEnumerable<Row> Steps() =>
    [
        Row.Of(Tiger, 0, "พยัคฆ์ขาวแห่งหุบเขาหมอก", "ผู้ถือป้ายผ่านหุบเขาเท่านั้นที่พรานเฒ่ายอมคุยด้วย", ""),
        Row.Of(Tiger, 1, "ตามหาพรานเฒ่า", "ไปที่ทุ่งไผ่สายหมอก แล้วคุยกับพรานเฒ่าเฝ้าหุบเขา", $"{People.ValleyWatch}:30:0"),
        Row.Of(Tiger, 2, "ล้มพยัคฆ์ขาว", "เมื่อพยัคฆ์ขาวล้มลง เปิดหีบที่มันเฝ้าไว้", $"{People.ValleyWatch}:30:0 {People.TigerChest}:30:0"),
    ];

    /// <summary>Quests that an item starts: quest, lowest and highest level, the quest that must be done before.</summary>
    public static IEnumerable<Row> ItemLimits() => [Row.Of(301, 3, 20, 0)];

    public static IEnumerable<Row> Entrances()
    {
        const int Dialogue = 100 * People.LostChild + 2;
        yield return Row.Of(Places.Cave, People.CaveGate, 8, 30, 0, 0, 500, Dialogue);
    }

    public static IEnumerable<Row> Dungeons() =>
        [Row.Of(Places.Cave, 1, "ถ้ำวารีหยก", 1, Places.Field, 1255, 0, Hour / 2, MissionGroup, 1)];

    /// <summary>Mission 0 is the one that is shown when all others are done.</summary>
    public static IEnumerable<Row> Missions() =>
    [
        Row.Of(MissionGroup, 0, 0, 0, 0, 0, "ถ้ำสงบแล้ว", "เดินกลับไปที่แสงปากถ้ำ"),
        Row.Of(MissionGroup, 1, 1, 10, 12, 2, "ความมืดที่มีปีก", "ไล่ค้างคาวปีกแดงออกจากโถงหน้า"),
        Row.Of(MissionGroup, 2, 1, 9, 8, 0, "ผู้เฝ้าที่ไม่เคยหลับ", "ปราบทหารดินเผาในโถงหยก"),
    ];
}
