using VQ.Data;

namespace VQ.SampleContent;

/// <summary>The item mall: its goods, and the pages on which they lie.</summary>
internal static class MallGoods
{
    // How a good's time is counted.
    private const int Forever = 4, ToADate = 1;

    private const int ProtectsReinforcing = 55_633, TownScroll = 55_303;
    private const int Coins = 2, Money = 3;

    private const int Premium = 257, Costume = 262;

    public static readonly Item[] Goods =
    [
        new(ProtectsReinforcing, "หินคุ้มครองการเสริมพลัง", ItemKind.ShopSundries, ItemIcon.Stone) { About = "เสริมพลังพลาด ของไม่แตก" },
        new(55_634, "หินคุ้มครองการเสริมพลังชั้นสูง", ItemKind.ShopSundries, ItemIcon.Stone, 1),
        new(55_636, "หินคุ้มครองการผสม", ItemKind.ShopSundries, ItemIcon.Stone, 2) { About = "ผสมพลาด วัตถุดิบยังอยู่" },
        new(55_322, "ยันต์เพิ่มโอกาสผสม", ItemKind.ShopIncantation, ItemIcon.Charm, 1) { Listed = ToADate },
        new(55_640, "ตั๋วแปลงคุณสมบัติ", ItemKind.ShopSundries, ItemIcon.Ticket, 1),
        new(55_387, "ตั๋วเปลี่ยนคุณภาพอุปกรณ์", ItemKind.ShopIncantation, ItemIcon.Ticket, 2),
        new(TownScroll, "ม้วนกลับเมือง", ItemKind.ShopIncantation, ItemIcon.Scroll) { Life = 0, About = "เลือกเมือง แล้วหลับตาหนึ่งอึดใจ" },
        new(55_302, "ม้วนความทรงจำ", ItemKind.ShopIncantation, ItemIcon.Scroll, 1) { About = "พากลับไปยังจุดที่บันทึกไว้" },
        new(55_601, "หินความทรงจำ", ItemKind.ShopSundries, ItemIcon.Stone, 3) { About = "บันทึกจุดที่ยืนอยู่" },
        new(55_627, "แตรประกาศ", ItemKind.ShopSundries, ItemIcon.Horn) { About = "ให้ทั้งเมืองได้ยิน" },
        new(55_101, "ยันต์พลังพยัคฆ์", ItemKind.ShopCharm, ItemIcon.Charm) { GenGol = 5, Listed = ToADate, About = "พลังเพิ่มขึ้นหนึ่งชั่วโมง" },
        new(55_125, "ยันต์ก้าวเมฆ", ItemKind.ShopCharm, ItemIcon.Charm, 2) { MinChub = 5, Listed = ToADate },
        new(55_201, "สมุนไพรเก้ารส", ItemKind.ShopHerb, ItemIcon.Herb, 3) { Life = 300, Listed = ToADate },
        new(55_203, "สมุนไพรดอกบัวหิมะ", ItemKind.ShopHerb, ItemIcon.Herb, 4) { NaeRyuk = 150, Listed = ToADate },
        new(55_924, "ตำรายาเพิ่มประสบการณ์", Premium, ItemIcon.Scroll, 2) { GenGol = 20, Listed = ToADate, About = "ได้ค่าประสบการณ์เพิ่มร้อยละ 20" },
        new(53_369, "ชุดเทศกาลโคมแดง", Costume, ItemIcon.Costume) { Listed = Forever, Model = WornModels.Robe2, About = "สวมทับชุดเกราะได้" },
        new(53_370, "ปีกกระเรียนขาว", Costume, ItemIcon.Wings) { Listed = Forever, MinChub = 3, Model = WornModels.Wings },
        new(55_965, "ตราศิษย์เอก", ItemKind.ShopEquip, ItemIcon.Ring, 5) { EquipKind = 4, NeedsPulse = 10, SimMek = 3, Listed = Forever },
        new(55_366, "ม้วนเพิ่มช่องสัตว์เลี้ยง", ItemKind.ShopIncantation, ItemIcon.Scroll, 3),
        new(55_382, "ระฆังเรียกวิญญาณสัตว์เลี้ยง", ItemKind.ShopSundries, ItemIcon.PetFood, 5),
        new(55_889, "ไข่จิ้งจอกเก้าหาง", ItemKind.ShopPet, ItemIcon.Pet) { PetKind = 217, Level = 5, About = "ฟักแล้วจะเดินตามไม่ห่าง" },
        new(51_509, "ป้ายผ่านห้องราชามัจฉา", ItemKind.ShopSundries, ItemIcon.Letter, 1) { About = "ใช้แล้วเริ่มภารกิจ" },
        new(51_510, "ป้ายผ่านหุบเขาพยัคฆ์", ItemKind.ShopSundries, ItemIcon.Letter, 2) { About = "ใช้แล้วเริ่มภารกิจ" },
        new(52_047, "เหรียญที่ระลึกเมืองนันจู", ItemKind.ShopSundries, ItemIcon.Gem),
    ];

    /// <param name="Prices">Item, price and currency.</param>
    private sealed record Tab(int Number, string Name, params (int Item, int Price, int Currency)[] Prices);

    private static readonly Tab[] tabs =
    [
        new(1, "ยอดนิยม", (TownScroll, 1, Coins), (55_302, 2, Coins), (55_601, 3, Coins), (55_627, 1, Coins), (55_924, 6, Coins), (53_369, 18, Coins)),
        new(2, "งานช่าง", (ProtectsReinforcing, 2, Coins), (55_634, 5, Coins), (55_636, 3, Coins), (55_322, 4, Coins), (55_640, 8, Coins), (55_387, 12, Coins)),
        new(3, "ยันต์และสมุนไพร", (55_101, 3_000, Money), (55_125, 3_000, Money), (55_201, 1_800, Money), (55_203, 1_800, Money)),
        new(4, "เครื่องแต่งกาย", (53_370, 30, Coins), (55_965, 24, Coins)),
        new(8, "สัตว์เลี้ยง", (55_889, 25, Coins), (55_366, 10, Coins), (55_382, 5, Coins)),
    ];

    public static IEnumerable<Row> Catalogue()
    {
        foreach (var tab in tabs)
        {
            yield return Row.Of("#TAB", tab.Number, tab.Name);
            foreach (var (item, price, currency) in tab.Prices) yield return new Row(7) { [0] = "#CASHITEM", [2] = item, [5] = price, [6] = currency };
            yield return Row.Of("#TAB_END");
        }
    }

    /// <summary>Costumes: who may wear them and where. Then one flag for each place: whether what is worn there still shows.</summary>
    public static IEnumerable<Row> Costumes()
    {
        const int Anybody = 2, Body = 10, Back = 7;
        yield return new Row(19) { [0] = 53_369, [1] = Anybody, [2] = Body }.Put(3, Enumerable.Repeat(1, 16).ToArray());
        yield return new Row(19) { [0] = 53_370, [1] = Anybody, [2] = Back }.Put(3, Enumerable.Repeat(1, 16).ToArray());
    }

    /// <summary>What can't be used while one hides.</summary>
    public static IEnumerable<Row> BlockedWhileHidden() => [Row.Of(TownScroll), Row.Of(55_302)];

    /// <summary>What the automatic hunt may use by itself, beside charms and herbs.</summary>
    public static IEnumerable<Row> HuntBuffs() => [Row.Of(55_924)];
}
