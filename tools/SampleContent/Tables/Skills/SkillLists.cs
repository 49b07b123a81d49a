namespace VQ.SampleContent;

/// <summary>Every skill, and the short lists about them.</summary>
internal static class SkillLists
{
    private static readonly Skill[] all = [.. Combos.All(), .. MartialArts.All];

    public static IReadOnlyList<Skill> All => all;

    public static IEnumerable<Row> Skills() => all.Concat(Combos.OfTitans()).Select(skill => skill.ToRow());

    /// <summary>How long a man and a woman are busy with each.</summary>
    public static IEnumerable<Row> MotionTimes() =>
        [Row.Of("skill", "man ms", "woman ms"),
            .. all.Concat(Combos.OfTitans()).Select(skill => Row.Of(skill.Index, skill.ActionMs, skill.ActionMs))];

    /// <summary>Special states: picture, what it asks, its strength, how long it waits in ms.</summary>
    public static IEnumerable<Row> States() =>
    [
        Row.Of(1, 50, 0, 30, 20_000, 0), // hidden
        Row.Of(2, 51, 0, 30, 20_000, 0), // sees the hidden
        Row.Of(3, 52, 0, 15, 30_000, 0), // braced
    ];

    /// <summary>The arts of the two sides that a grown hero may choose between.</summary>
    public static IEnumerable<Row> Sides() => [Row.Of("#HWAKUNG", 0, 1002, 1101), Row.Of("#GEUKMA", 0, 702, 1200)];

    public static IEnumerable<Row> Replaced() => [Row.Of(700, 0, 701)];

    public static IEnumerable<Row> Buffs() => buffs.Select(buff => Row.Of(buff.Icon, buff.Name));

    /// <summary>
    /// Trials that lead an art to its next height: skill, then thrice step, ms, monster, how many, fee, how many at once, level.
    /// </summary>
    public static IEnumerable<Row> Trials() =>
        MartialArts.All.Select(art => new Row(23) { [1] = art.Index }
            .Put(2, 1, 600_000, 1, 10, 500, 5, 0).Put(9, 7, 600_000, 4, 15, 3_000, 5, 0).Put(16, 12, 900_000, 8, 20, 12_000, 5, 0));

    public static IEnumerable<Row> TrialLevels() => Enumerable.Range(1, Growth.MaxLevel).Select(level => Row.Of(level));

    public static IEnumerable<Row> TrialLevelChanges() => Enumerable.Range(1, Growth.MaxLevel).Select(level => Row.Of(level, 0, 2, 4));

    // What a picture above the hero's bar means.
    private static readonly (int Icon, string Name)[] buffs =
    [
        (1, "ถูกเผาไหม้"), (2, "ถูกพิษเย็น"), (3, "เคลื่อนที่ช้าลง"), (4, "ถูกตรึง"), (5, "ถูกผนึกวิชา"), (6, "หมดสติ"), (7, "พลังชีวิตค่อย ๆ ฟื้น"),
        (8, "พลังโจมตีเพิ่มขึ้น"), (9, "พลังป้องกันเพิ่มขึ้น"), (10, "หลบหลีกเพิ่มขึ้น"), (11, "เคลื่อนที่เร็วขึ้น"), (12, "โต้กลับการโจมตี"),
        (13, "ต้านไฟ"), (14, "ต้านน้ำ"), (15, "ต้านไม้"), (16, "ต้านทอง"), (17, "ต้านดิน"), (18, "ดูดซับความเสียหาย"),
        (25, "คงกระพัน"), (29, "พลังโจมตีลดลง"), (30, "พลังป้องกันลดลง"), (26, "พลังปราณค่อย ๆ ฟื้น"),
        (36, "พลังชีวิตฟื้นต่อเนื่อง"), (48, "โหมดวิญญาณนักรบ"), (50, "พรางกาย"), (51, "ตาทิพย์"), (52, "ตั้งหลัก"), (54, "โบนัสปาร์ตี้"),
        (19, "รัศมีธาตุไฟ"), (20, "รัศมีธาตุน้ำ"), (21, "รัศมีธาตุไม้"), (22, "รัศมีธาตุทอง"), (23, "รัศมีธาตุดิน"), (34, "ความเสียหายเพิ่มขึ้น"),
        (35, "ดูดปราณเมื่อโจมตี"), (37, "ดูดชีวิตเมื่อโจมตี"), (39, "ชีวิตสูงสุดเพิ่มขึ้น"), (40, "ปราณสูงสุดเพิ่มขึ้น"), (45, "ดูดชีวิตตามความเสียหาย"),
        (140, "พรแห่งประสบการณ์"), (141, "พรแห่งการฝึกฝน"), (142, "พรแห่งโชคลาภ"), (143, "พรแห่งการป้องกัน"),
    ];
}
