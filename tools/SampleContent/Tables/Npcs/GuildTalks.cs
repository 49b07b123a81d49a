/*
 * Builds the talks of guild clerks, and of the keepers in the village and small towns, as
 * templates that take only the person's number, so that each place gets the same pages. Talks.All
 * calls them, and Scripts turns the result into rows. The war pages come from WarTalks and have to
 * carry the page numbers that the links here lead to.
 */
using static VQ.SampleContent.Link;

namespace VQ.SampleContent;

/// <summary>What a guild clerk offers. Every town that a guild can move to has one, and a keeper for its warehouse.</summary>
internal static class GuildTalks
{
    private static readonly Link back = To(1, "มีอีกเรื่องหนึ่ง");

    /// <summary>
    /// The clerk's Opens numbers run from 0 to 24 over these pages and the two from WarTalks, each
    /// used once. Page 6 is told that the battle page is 7, so those two numbers change together.
    /// </summary>
    public static Talk Clerk(int unique) => new(unique,
        new(1, "กิลด์หนึ่งตั้งได้ด้วยคนเดียว แต่อยู่ได้ด้วยคนหลายคน",
            Opens(0, "ขอตั้งกิลด์"), To(2, "เรื่องกิลด์ของข้า"), To(3, "เรื่องพันธมิตร"), To(4, "เรื่องรับศิษย์"),
            To(6, "สงครามชิงปราสาท"), Bye),
        new(2, "เรื่องเหล่านี้ต้องให้*เจ้าสำนัก*มาเอง",
            Opens(2, "ขอเลื่อนระดับกิลด์"), Opens(3, "ขอลงทะเบียนตรากิลด์"), Opens(22, "ขอแก้คำแนะนำกิลด์"), To(5, "ขอย้ายที่ตั้งกิลด์"),
            Opens(1, "ขอยุบกิลด์"), back),
        new(3, "กิลด์*ระดับ 5* จับมือกันได้ถึงเจ็ดกิลด์ ตะเกียบทั้งกำย่อมหักยาก",
            Opens(4, "ขอตั้งพันธมิตร"), Opens(6, "ขอลงทะเบียนตราพันธมิตร"), Opens(5, "ขอยุบพันธมิตร"), back),
        new(4, "ผู้ที่ยังไม่ถึง*เลเวล 40* ฝากตัวเป็นศิษย์ของกิลด์ใหญ่ได้",
            Opens(23, "ขอดูกิลด์ที่รับศิษย์"), Opens(21, "ขอเปิดรับศิษย์"), Opens(24, "ขอเลิกรับศิษย์"), back),
        new(5, "ค่าย้าย *500,000* วอน โกดังของกิลด์จะย้ายตามไปด้วย",
            Opens(15, "ย้ายไปเมืองนันจู"), Opens(19, "ย้ายไปเมืองด่านหิมะ"), Opens(16, "ย้ายไปเมืองร่มหลิว"),
            Opens(17, "ย้ายไปเมืองไผ่อรุณ"), Opens(18, "ย้ายไปเมืองสนสนธยา"), back),
        WarTalks.SiegeAtClerk(6, battle: 7),
        WarTalks.BattleAtClerk(7));

    /// <summary>
    /// Offers 0 and 2 of the four numbers that the town's keeper offers in Talks.All; they mean the
    /// same in both.
    /// </summary>
    public static Talk Keeper(int unique) => new(unique,
        new Page(1, "หีบของข้าไม่เคยมีของหาย ฝากไว้ได้เลย", Opens(0, "เปิดโกดังฝากของ"), Opens(2, "โกดังกิลด์"), To(2, "คลังสงคราม"), Bye),
        WarTalks.StoresAtKeeper(2));
}
