/*
 * Turns one fixed list of abilities into table rows. Base writes a wide row for each entry and
 * Tooltips writes its text; the two meet through the number in cell 47. LightfootSpeeds has rows
 * under the same numbers that the walking entries carry in Effect, while Levels doesn't use the
 * list and just counts from 1 to 40. The position in the list matters: Ids follows it and Base
 * writes it into cell 11, so moving an entry changes both together. Rows are made lazily, anew at
 * each enumeration.
 */
namespace VQ.SampleContent;

/// <summary>What a character trains with the points of its levels: strength of the body, ways to walk, manners and crafts.</summary>
internal static class Abilities
{
    /// <summary>
    /// The numbers go into cell 13 of the table, so a member may be renamed freely, but a changed
    /// number changes the data. The member also decides how Effect is read: a weapon type with
    /// Attacks, a way of walking with WalksLightly, a motion with Social.
    /// </summary>
    private enum Does
    {
        /// <summary>
        /// The default. Such an ability still gets a full row, with 0 in cell 13.
        /// </summary>
        Nothing = 0,
        /// <summary>
        /// Carried by the first of each three walking abilities alone. It also decides cell 12: 201
        /// gets 2 there, while 202, which has Nothing, gets 0.
        /// </summary>
        WalksLightly = 1,
        Attacks = 3,
        Lives = 5,
        Defends = 6,
        Breathes = 7,
        /// <summary>
        /// Effect is then a motion, or stays 0 where there is none, as with 312, 313 and 415.
        /// </summary>
        Social = 10,
        Strengthens = 11,
        Quickens = 12,
        Hardens = 13,
        Calms = 14,
        Hurries = 15,
    }

    /// <param name="Id">The hundreds digit is the group, from 1 to 4.</param>
    /// <param name="Level">Level that the hero needs to start training it.</param>
    /// <param name="Effect">A weapon type, a way of walking, or the first of three motions.</param>
    private sealed record Ability(int Id, string Name, string About, int Level, Does Does = Does.Nothing, int Effect = 0)
    {
        /// <summary>
        /// Entries that don't set it have all 30. Keep it from 1 to TopLevel: Base has no cell for
        /// a higher step. Anything above 1 also sets cell 48.
        /// </summary>
        public int Steps { get; init; } = TopLevel;

        /// <summary>A greeting that goes on with its second motion, until its third ends it.</summary>
        public bool Lasts { get; init; }

        /// <summary>
        /// Integer division drops the last two digits, and the result counts from 0: 113 gives 0,
        /// 415 gives 3.
        /// </summary>
        public int Group => Id / 100 - 1;
    }

    /// <summary>
    /// The walking entries use Lightfoot plus 0, 2 and 4. LightfootSpeeds must have a row for each;
    /// there they get 520, 640 and 760 cm a second.
    /// </summary>
    private const int Lightfoot = 2600, ByLevel = 3, IsPressed = 1, CanBeSwitchedOn = 2;
    /// <summary>
    /// TopLevel is also the number of step cells in Base, 17 to 46. With a higher value the loop
    /// there would run into cell 47, which holds the tooltip's number.
    /// </summary>
    private const int TopLevel = 30, NoSuchLevel = -1;
    /// <summary>
    /// Base and Tooltips must add the same offset, or a row points to a text that isn't there:
    /// ability 306 has text 80306.
    /// </summary>
    private const int TooltipOffset = 80_000;

    // The numbers of the last two groups are those of the client's own commands.
    private static readonly Ability[] all =
    [
        new(100, "รากฐานกระบี่", "โจมตีด้วยกระบี่แรงขึ้น", 1, Does.Attacks, 1),
        new(101, "รากฐานหมัด", "โจมตีด้วยหมัดแรงขึ้น", 1, Does.Attacks, 2),
        new(102, "รากฐานดาบ", "โจมตีด้วยดาบแรงขึ้น", 1, Does.Attacks, 3),
        new(103, "รากฐานทวน", "โจมตีด้วยทวนแรงขึ้น", 1, Does.Attacks, 4),
        new(104, "รากฐานธนู", "โจมตีด้วยธนูแรงขึ้น", 1, Does.Attacks, 5),
        new(105, "รากฐานอาวุธลับ", "โจมตีด้วยอาวุธลับแรงขึ้น", 1, Does.Attacks, 6),
        new(106, "กายแกร่ง", "พลังชีวิตเพิ่มขึ้น", 3, Does.Lives),
        new(107, "หนังเหนียว", "พลังป้องกันเพิ่มขึ้น", 3, Does.Defends),
        new(108, "ลมปราณยาว", "พลังปราณเพิ่มขึ้น", 5, Does.Breathes),
        new(109, "ฝึกกำลัง", "ค่ากำลังเพิ่มขึ้น", 8, Does.Strengthens),
        new(110, "ฝึกว่องไว", "ค่าว่องไวเพิ่มขึ้น", 8, Does.Quickens),
        new(111, "ฝึกกาย", "ค่ากายเพิ่มขึ้น", 8, Does.Hardens),
        new(112, "ฝึกชีพจร", "ค่าชีพจรเพิ่มขึ้น", 8, Does.Calms),
        new(113, "ฝีเท้าเบา", "เคลื่อนที่เร็วขึ้นเสมอ", 10, Does.Hurries),

        new(201, "ย่างเหนือหญ้า", "วิ่งโดยหญ้าไม่ลู่", 5, Does.WalksLightly, Lightfoot) { Steps = 1 },
        new(202, "หญ้าไม่ลู่", "ขั้นที่สองของวิชาตัวเบา", 8) { Steps = 1 },
        new(203, "น้ำค้างไม่ร่วง", "ขั้นที่สามของวิชาตัวเบา", 12) { Steps = 1 },
        new(204, "เหินข้ามหลังคา", "วิ่งเร็วดั่งนกนางแอ่น", 15, Does.WalksLightly, Lightfoot + 2) { Steps = 1 },
        new(205, "กระเบื้องไม่ลั่น", "ขั้นที่สองของวิชาตัวเบา", 18) { Steps = 1 },
        new(206, "เงาไม่ทัน", "ขั้นที่สามของวิชาตัวเบา", 22) { Steps = 1 },
        new(207, "ก้าวบนผิวน้ำ", "วิ่งเร็วดั่งลม", 25, Does.WalksLightly, Lightfoot + 4) { Steps = 1 },
        new(208, "คลื่นไม่กระเพื่อม", "ขั้นที่สองของวิชาตัวเบา", 28) { Steps = 1 },
        new(209, "เมฆไม่แยก", "ขั้นที่สามของวิชาตัวเบา", 32) { Steps = 1 },

        new(301, "คารวะ", "ประสานมือทักทาย", 1, Does.Social, 251) { Steps = 1 },
        new(302, "ยินดี", "หัวเราะให้ทั้งลานได้ยิน", 1, Does.Social, 252) { Steps = 1 },
        new(303, "เสียใจ", "ก้มหน้าเงียบ ๆ", 1, Does.Social, 253) { Steps = 1 },
        new(306, "นั่งเล่น", "นั่งลงจนกว่าจะกดอีกครั้ง", 1, Does.Social, 256) { Steps = 1, Lasts = true },
        new(311, "โจมตีผู้เล่น", "โจมตีผู้เล่นที่เลือก", 1) { Steps = 1 },
        new(312, "เดินหรือวิ่ง", "สลับการเดินกับการวิ่ง", 1, Does.Social) { Steps = 1 },
        new(313, "ท่าเตรียมสู้", "สลับท่าสงบกับท่าเตรียมสู้", 1, Does.Social) { Steps = 1 },

        new(401, "นั่งพัก", "ฟื้นพลังชีวิตและพลังปราณเร็วขึ้น", 1) { Steps = 1 },
        new(402, "ขอประลอง", "ท้าประลองผู้เล่นที่เลือก", 1) { Steps = 1 },
        new(403, "ตั้งปาร์ตี้", "รวมกลุ่มเดินทาง", 1) { Steps = 1 },
        new(404, "ร่วมสำนัก", "รับคำเชิญเข้ากิลด์", 1) { Steps = 1 },
        new(405, "แลกเปลี่ยน", "แลกของกับผู้เล่นที่เลือก", 1) { Steps = 1 },
        new(406, "ตั้งแผงลอย", "ขายของข้างทาง", 5) { Steps = 1 },
        new(407, "เลื่อนขั้นอุปกรณ์", "ใช้หินเลื่อนขั้นให้อุปกรณ์", 5) { Steps = 1 },
        new(408, "หลอมไอเทม", "รวมวัตถุดิบเป็นของใหม่", 5) { Steps = 1 },
        new(409, "เสริมพลังอุปกรณ์", "ใช้หยกเพิ่มพลังให้อุปกรณ์", 10) { Steps = 1 },
        new(410, "แยกชิ้นส่วน", "แยกอุปกรณ์เป็นวัตถุดิบ", 10) { Steps = 1 },
        new(411, "ความเป็นผู้นำ", "ตั้งและดูแลกิลด์", 15) { Steps = 5 },
        new(412, "ยั้งมือ", "สลับการยั้งมือในการต่อสู้", 1) { Steps = 1 },
        new(413, "ค้นหาแผงลอย", "หาของจากทุกแผงในเมือง", 5) { Steps = 1 },
        new(414, "หาปาร์ตี้", "ดูปาร์ตี้ที่เปิดรับ", 1) { Steps = 1 },
        new(415, "ตีบวกอุปกรณ์", "เพิ่มระดับให้อุปกรณ์", 1, Does.Social) { Steps = 1 },
    ];

    /// <summary>In the order of their icons.</summary>
    public static IEnumerable<int> Ids => all.Select(ability => ability.Id);

    /// <summary>
    /// The index that Select passes is the place in the list and goes to cell 11. Cell 3 instead
    /// counts the smaller Ids of the same group, so it doesn't depend on the order: 311 gets 4,
    /// after 301, 302, 303 and 306.
    /// </summary>
    public static IEnumerable<Row> Base() => all.Select((ability, number) =>
    {
        // Cells that are set neither here nor in the loop below, such as 6 to 10, keep "0". The
        // cast in cell 13 is needed, because an enum would be written as its name. For 306, which
        // lasts, cells 14 to 16 become 256, 257 and 258.
        var row = new Row(49)
        {
            [0] = ability.Id,
            [1] = ability.Name,
            [2] = ability.Group,
            [3] = all.Count(other => other.Group == ability.Group && other.Id < ability.Id),
            [4] = ByLevel,
            [5] = ability.Level,
            [11] = number,
            [12] = ability.Does == Does.WalksLightly ? CanBeSwitchedOn : ability.Id is > 300 and not (404 or 411) ? IsPressed : 0,
            [13] = (int)ability.Does,
            [14] = ability.Effect,
            [15] = ability.Lasts ? ability.Effect + 1 : 0,
            [16] = ability.Lasts ? ability.Effect + 2 : 0,
            [47] = TooltipOffset + ability.Id,
            [48] = ability.Steps > 1 ? 1 : 0,
        };
        // Fills each of the 30 step cells, since an untouched one would hold "0" and not -1.
        // Ability 411 with its 5 steps gets 10, 40, 90, 160 and 250 in cells 17 to 21, then -1 up
        // to cell 46.
        for (var step = 1; step <= TopLevel; step++) row[16 + step] = step <= ability.Steps ? 10 * step * step : NoSuchLevel;
        return row;
    });

    public static IEnumerable<Row> Tooltips() => all.Select(ability => Row.Of(TooltipOffset + ability.Id, ability.About));

    /// <summary>
    /// What each level of a trained strength gives: attack, two shares for elements, life, defence, power, shield, breath, a
    /// statistic, speed.
    /// </summary>
    public static IEnumerable<Row> Levels() =>
        from level in Enumerable.Range(1, 40)
        select Row.Of(level, 3 * level, 0.005 * level, 0.005 * level, 25 * level, 2 * level, 12 * level,
            10 * level, level, (level + 1) / 2, 2 * level);

    /// <summary>Ways of walking and their speed in cm a second; running is 400.</summary>
    public static IEnumerable<Row> LightfootSpeeds() =>
        from grade in Enumerable.Range(0, 5) select new Row(5) { [0] = Lightfoot + grade, [4] = 520 + 60 * grade };
}
