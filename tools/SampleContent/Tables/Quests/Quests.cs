using VQ.Net;

namespace VQ.SampleContent;

/// <summary>The hunts for the two bosses, and the cave that one enters with companions.</summary>
internal static class Quests
{
    /// <summary>The client knows the two quests that a pass opens by their numbers.</summary>
    public const int Tiger = DungeonSession.QuestTiger, FishKing = DungeonSession.QuestFishKing;

    public const string TigerTitle = "พยัคฆ์ขาวแห่งหุบเขาหมอก", FishKingTitle = "ราชามัจฉาใต้ทะเลสาบ";

    /// <summary>What the cave's keeper says above the terms of entry.</summary>
    public static readonly Talk CaveTerms = new(People.CaveGate,
        new Page(1, "ในถ้ำนี้มีสิ่งที่ไม่เคยหลับ อย่าเข้าไป*คนเดียว*\nข้าให้เข้าเฉพาะ*ปาร์ตี้*เท่านั้น"));

    private const int MissionGroup = 1, Hour = 3_600_000, KillKind = 1;
    private const int QuestPage = 30;

    /// <param name="Person">The person who has a page for it; 0 for none.</param>
    private sealed record Step(int Quest, int Number, string Title, string Text, int Person = 0);

    // Step 0 names the quest. Of several steps that run at once, the first is the one that the player is told.
    private static readonly Step[] steps =
    [
        new(Tiger, 0, TigerTitle, "ผู้ถือป้ายผ่านหุบเขาเท่านั้นที่พรานเฒ่ายอมคุยด้วย"),
        new(Tiger, 7, "ตามหาพรานเฒ่า", "ให้นายด่านหุบเขาพยัคฆ์ในทุ่งไผ่ (427, 308) เปิดทาง แล้วคุยกับพรานเฒ่าเฝ้าหุบเขา", People.ValleyWatch),
        new(Tiger, 8, "เข้าถ้ำพยัคฆ์", "ให้พรานเฒ่านำทางเข้าถ้ำ"),
        new(Tiger, 9, "ล้มพยัคฆ์ขาว", "เมื่อมันล้มลง เปิดหีบที่มันเฝ้าไว้"),
        new(Tiger, 10, "เปิดหีบสมบัติ", "หีบจะปรากฏตรงที่มันล้ม", People.TigerChest),
        new(Tiger, 11, "กลับออกไป", "เดินกลับไปหาผู้เฝ้าปากถ้ำ"),
        new(Tiger, 12, "รางวัลของผู้กล้า", "รางวัลรออยู่ข้างนอก"),

        new(FishKing, 0, FishKingTitle, "ผู้ถือป้ายผ่านเท่านั้นที่ตาเฒ่าหาปลายอมพาไป"),
        new(FishKing, 9, "ล่าราชามัจฉา", "ให้นายด่านทะเลสาบในทุ่งไผ่ (302, 213) เปิดทาง ให้ตาเฒ่าหาปลาพาไปวังบาดาล แล้วล้มมันเสีย", People.Fisherman),
        new(FishKing, 11, "ล้มราชามัจฉา", "เมื่อมันล้มลง เปิดหีบที่มันเฝ้าไว้"),
        new(FishKing, 12, "เปิดหีบสมบัติ", "หีบจะปรากฏตรงที่มันล้ม", People.FishKingChest),
        new(FishKing, 13, "กลับออกไป", "เดินกลับไปหาผู้เฝ้าปากถ้ำ"),
        new(FishKing, 14, "รางวัลของผู้กล้า", "รางวัลรออยู่ข้างนอก"),
    ];

    /// <summary>Quest, step, title, what to do, then who has a page for it: person, page, and a number that is never read.</summary>
    public static IEnumerable<Row> Steps() =>
        from quest in DungeonSession.KeyQuests
        from number in Enumerable.Range(0, steps.Last(step => step.Quest == quest).Number + 1)
        let step = Array.Find(steps, step => step.Quest == quest && step.Number == number) ?? new(quest, number, "", "")
        select Row.Of(quest, number, step.Title, step.Text, step.Person == 0 ? "" : $"{step.Person}:{QuestPage}:0");

    /// <summary>The texts of the journal: quest, step, title and what to do, parted by tabs.</summary>
    public static string Journal() => string.Concat(steps.Select(step => (step.Quest, Step: step.Number, step.Title, step.Text))
        .Concat(Letters.Journal())
        .Select(step => $"{step.Quest}\t{step.Step}\t{step.Title}\t{step.Text}\n"));

    /// <summary>Map, keeper, lowest and highest level, quest, item, fee, dialogue.</summary>
    public static IEnumerable<Row> Entrances() =>
        [Row.Of(Places.Cave, People.CaveGate, 8, Growth.MaxLevel, 0, 0, 500, Scripts.Dialogue(CaveTerms, CaveTerms.Pages[0]))];

    /// <summary>
    /// Map, index, name, type, the map and the portal of the way out, next map, time, missions, whether it is the last map.
    /// </summary>
    public static IEnumerable<Row> Dungeons() =>
        [Row.Of(Places.Cave, 1, "ถ้ำวารีหยก", 1, Places.Field, 1255, 0, Hour / 2, MissionGroup, 1)];

    /// <summary>Group, mission, kind, monster, how many, next mission. Mission 0 is shown when all others are done.</summary>
    public static IEnumerable<Row> Missions() =>
    [
        Row.Of(MissionGroup, 0, 0, 0, 0, 0, "ถ้ำสงบแล้ว", "เดินกลับไปหาผู้เฝ้าปากถ้ำ"),
        Row.Of(MissionGroup, 1, KillKind, Monsters.Bat, 8, 2, "ความมืดที่มีปีก", "ไล่ค้างคาวปีกแดงออกจากโถงหน้า"),
        Row.Of(MissionGroup, 2, KillKind, Monsters.ClaySoldier, 6, 0, "ผู้เฝ้าที่ไม่เคยหลับ", "ปราบทหารดินเผาในโถงหยก"),
    ];
}
