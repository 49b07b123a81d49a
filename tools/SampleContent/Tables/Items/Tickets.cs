/*
 * Defines the mall goods that rename, reshape or reset a hero, or work on a piece of gear. Each
 * entry goes through Ticket, which makes it an incantation with a tooltip, and a with-clause
 * changes the kind or adds values where a good needs them. ItemLists takes All into the full item
 * list, and MallPages prices many of these goods by the same numbers.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.SampleContent;

/// <summary>Mall goods that change something about a hero or the hero's gear. The client knows most of them by their numbers.</summary>
internal static class Tickets
{
    /// <summary>
    /// Kinds that replace the one Ticket sets. The two skin kinds belong to the pattern books
    /// 55_701 and 55_702; the looks themselves are rows in ItemLists.Skins and CostumeSkins.
    /// </summary>
    private const int Premium = 257, Skins = 265, CostumeSkins = 266;
    /// <summary>
    /// The range of levels is stored in fields named for other things, and not the same ones each
    /// time: RangeType and EquipKind for 55_393, GenGol and MinChub for 55_640.
    /// </summary>
    private const int LowestLevel = 1, HighestLevel = 99;

    /// <summary>
    /// ItemType is set only on the entries marked UsedUp; the others keep the default of Item.
    /// Where an id comes from ItemIds, change it there and not here, and look for the plain number
    /// in MallPages.
    /// </summary>
    public static readonly Item[] All =
    [
        Ticket(ItemIds.TitleTicket, "ป้ายฉายา", ItemIcon.Tablet, 3, "ตั้งฉายาให้ตัวละคร"),
        Ticket(55_352, "พู่กันเปลี่ยนชื่อ", ItemIcon.Brush, 4, "เปลี่ยนชื่อตัวละคร"),
        Ticket(ItemIds.LookTicket, "คันฉ่องแปลงกาย", ItemIcon.Mirror, 5, "เปลี่ยนใบหน้า ทรงผม เพศ และรูปร่าง"),
        Ticket(ItemIds.FaceTicket, "คันฉ่องแปลงโฉม", ItemIcon.Mirror, 1, "เปลี่ยนใบหน้าและทรงผม"),
        Ticket(55_701, "สมุดแบบชุดทั่วไป", ItemIcon.Mask, 1, "เลือกสกินได้ไม่จำกัดครั้ง") with { Kind = Skins },
        Ticket(55_702, "สมุดแบบชุดแฟชั่น", ItemIcon.Mask, 5, "เลือกสกินได้ไม่จำกัดครั้ง") with { Kind = CostumeSkins },

        Ticket(ItemIds.StageScroll, "ธงเปลี่ยนสาย", ItemIcon.Flag, 4, "ย้ายขั้นแรกไปอีกสายหนึ่ง"),
        Ticket(ItemIds.TrainingTicket, "นาฬิกาทรายคืนวิชา", ItemIcon.Hourglass, 2, "ลืมความสามารถหนึ่งอย่าง และได้แต้มคืน"),
        Ticket(ItemIds.SkillOptionTicket, "ตั๋วล้างตัวเลือกวิชา", ItemIcon.Ticket, 2, "ล้างตัวเลือกของวิชาหนึ่ง"),
        Ticket(ItemIds.PointScroll, "ม้วนจัดสรรแต้ม", ItemIcon.Scroll, 5, "ลงแต้มสถานะหลายแต้มในครั้งเดียว"),
        Ticket(55_393, "ยาล้างไขกระดูก", ItemIcon.Pill, 6, "ได้แต้มสถานะทั้งหมดคืน") with { ItemType = Item.UsedUp, RangeType = LowestLevel, EquipKind = HighestLevel },
        Ticket(55_311, "ยาเปิดปัญญา", ItemIcon.Pill, 3, "ได้แต้มสำหรับจัดสรรความสามารถใหม่") with { ItemType = Item.UsedUp, Life = 500 },

        Ticket(ItemIds.OptionResetScroll, "ตั๋วล้างออปชัน", ItemIcon.Ticket, 4, "ล้างออปชันของอุปกรณ์หนึ่งชิ้น") with { ItemType = Item.UsedUp },
        Ticket(55_640, "ตั๋วแปลงคุณสมบัติ", ItemIcon.Ticket, 1, "ให้คุณสมบัติหายากใหม่แก่อุปกรณ์") with { Kind = ItemKind.ShopSundries, GenGol = LowestLevel, MinChub = HighestLevel },
        Ticket(ItemIds.CurseTicket, "โคมล้างคำสาป", ItemIcon.Lantern, 3, "ปลุกอาวุธเก่าแก่ให้กลับมาคมอีกครั้ง"),
        // Of a kind that doesn't stack: the server can take a whole slot from the mall bag without a word, but not one piece.
        Ticket(55_356, "ตราผนึก", ItemIcon.Seal, 2, "ผนึกชุดแฟชั่นอีกครั้ง") with { Kind = Premium },
    ];

    /// <summary>
    /// Unlike MallGoods.Scroll, which makes the same kind, this leaves Listed unset. The text is a
    /// required argument, so a ticket can't be added without deciding on its tooltip; a line break
    /// in it starts a new cell in ItemLists.Tooltips.
    /// </summary>
    private static Item Ticket(int id, string name, ItemIcon icon, int step, string about) =>
        new(id, name, ItemKind.ShopIncantation, icon, step) { About = about };
}
