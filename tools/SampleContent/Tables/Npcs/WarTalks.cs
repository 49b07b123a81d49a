/*
 * Supplies the war and tournament pages that GuildTalks and Talks set into their own talks, and
 * the whole talk of the castle steward. Callers choose the page numbers, while back leads to page
 * 1 of whichever talk holds the page.
 */
using static VQ.SampleContent.Link;

namespace VQ.SampleContent;

/// <summary>The pages and people of sieges and tournaments.</summary>
internal static class WarTalks
{
    private static readonly Link back = To(1, "มีอีกเรื่องหนึ่ง");

    /// <summary>
    /// The battle number has to be the one given to BattleAtClerk in the same talk.
    /// </summary>
    public static Page SiegeAtClerk(int page, int battle) => new(page, "ผู้ครองปราสาทเก็บภาษีได้ทั้งเมือง",
        Opens(20, "กำหนดการสงคราม"), Opens(10, "ดูกิลด์ที่ร่วมรบ"), Opens(14, "สมัครเป็นฝ่ายบุก"), Opens(13, "สมัครเป็นฝ่ายป้องกัน"),
        To(battle, "สนามรบและเจ้าปราสาท"), back);

    public static Page BattleAtClerk(int page) => new(page, "พังประตูให้ได้ แล้วสลักตราให้ครบหนึ่งนาที",
        Opens(11, "เข้าสนามรบ"), Opens(12, "เข้าสนามรบด้านข้าง"), Opens(9, "เข้าชม"), Opens(7, "กำหนดเวลาสงคราม"), Opens(8, "คำขอร่วมป้องกัน"),
        back);

    /// <summary>
    /// Shares its numbers with the trainer's first page in Talks.All: 0 and 7 stand there, 1 to 6
    /// here.
    /// </summary>
    public static Page TournamentAtTrainer(int page) => new(page, "กิลด์ที่เหลือคนยืนอยู่มากกว่าเป็นผู้ชนะ",
        Opens(2, "ลงทะเบียนแข่งกิลด์"), Opens(3, "ถอนตัวจากการแข่งกิลด์"), Opens(4, "ดูสายการแข่งขัน"), Opens(5, "เข้าสนามแข่ง"),
        Opens(6, "เข้าชมการแข่งขัน"), Opens(1, "ไว้คราวหน้า"));

    public static Page StoresAtKeeper(int page) => new(page, "ของที่ชนะศึกมาได้ ข้าเก็บไว้ให้แล้ว", Opens(4, "คลังปราสาท"), Opens(5, "คลังป้อม"), back);

    /// <summary>
    /// A single page has to be written as new Page: a bare new(...) as the only params argument
    /// would be taken for the Page[] itself and not compile.
    /// </summary>
    public static Talk Steward(int unique) => new(unique, new Page(1, "ผู้ครองปราสาทเก็บภาษีได้ทั้งเมือง",
        Opens(0, "รายได้ปราสาท"), Opens(1, "เสริมประตูปราสาท 1 (1,000,000)"), Opens(2, "เสริมประตูปราสาท 2 (2,000,000)"),
        Opens(3, "เสริมประตูปราสาท 3 (3,000,000)"), Bye));
}
