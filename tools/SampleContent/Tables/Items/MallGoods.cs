/*
 * Builds the table of mall bag goods, and a few short tables that pick some of them out by id.
 * Goods is filled once, mostly through the helpers Sundry, Scroll and Lasting, each of which sets
 * a kind and a way of counting time; a with-clause then changes what differs. ItemLists joins
 * Goods to the other items, while Costumes, BlockedWhileHidden and HuntBuffs repeat ids from it,
 * so a new or renumbered good may need an entry there too. BuffIcons is worked out from the prices
 * that Lasting sets. What a good costs in the mall stands in MallPages, not here.
 */
using VQ.Data;

namespace VQ.SampleContent;

/// <summary>What lies in the mall bag and does its work from there: charms, scrolls, costumes and the like.</summary>
internal static class MallGoods
{
    // How a good's time is counted.
    private const int ToADate = 1, WhilePlaying = 2, Forever = 4;

    /// <summary>
    /// Both count minutes, the unit of Minutes: a week is 7 * 24 * 60 = 10,080.
    /// </summary>
    private const int Hour = 60, Week = 7 * 24 * Hour;
    /// <summary>
    /// Goods and Costumes share these ids. MallPages writes 62_250 and 62_260 out as plain numbers,
    /// so a change here must be made there as well.
    /// </summary>
    public const int PhoenixWings = 62_250, GildedWings = 62_251, RavenWings = 62_260;
    /// <summary>
    /// Item kinds, passed where other goods pass a member of ItemKind. Tickets keeps its own
    /// Premium with the same number.
    /// </summary>
    private const int Premium = 257, Costume = 262, GoldCoupon = 270, PetGear = 310;
    /// <summary>
    /// Named because Goods and BlockedWhileHidden must agree on them; MallPages repeats the
    /// numbers.
    /// </summary>
    private const int TownScroll = 55_301, HomeScroll = 55_303, MemoryScroll = 55_302;

    /// <summary>
    /// One text for the four mounts, 56_083 to 56_086, so that their tooltips stay alike.
    /// </summary>
    private const string Ridden = "เรียกแล้วขี่ได้ เร็วเท่าเดินเท้า";

    /// <summary>While a good lasts, its own icon stands among the buffs, under a number this much higher.</summary>
    public const int FirstBuffIcon = 1_000;

    /// <summary>
    /// Listed holds the way time is counted for most goods here, not a sum of money, and a
    /// with-clause replaces what the helper chose: 55_924 comes from Lasting as ToADate and becomes
    /// WhilePlaying, but keeps its 60 minutes. Price is set by Lasting alone and stands for a buff
    /// icon, so giving a price to another good would add a number to BuffIcons. Two lasting goods
    /// with the same icon and step would get the same number; the charms 55_101, 55_322 and 55_125
    /// therefore take steps 0, 1 and 2.
    /// </summary>
    public static readonly Item[] Goods =
    [
        // A protection stone serves items of the levels from GenGol to MinChub.
        Sundry(55_633, "หินคุ้มครองการเสริมพลัง", ItemIcon.Stone, 0) with { MinChub = 15, About = "เสริมพลังพลาด ของไม่แตก" },
        Sundry(55_634, "หินคุ้มครองการเสริมพลังชั้นสูง", ItemIcon.Stone, 4) with { MinChub = 150 },
        Sundry(55_636, "หินคุ้มครองการผสม", ItemIcon.Stone, 2) with { MinChub = 150, About = "ผสมพลาด ไอเทมหลักยังอยู่" },
        Sundry(51_513, "หินประทับตรา", ItemIcon.Orb, 6) with { About = "สุ่มระดับของอุปกรณ์ใหม่" },
        Lasting(55_322, "ยันต์เพิ่มโอกาสผสม", ItemKind.ShopIncantation, ItemIcon.Charm, 1),

        Scroll(HomeScroll, "ม้วนกลับเมือง", ItemIcon.Scroll, 0) with { About = "พากลับไปยังจุดเซฟ" },
        Scroll(TownScroll, "ม้วนเดินทางสู่เมือง", ItemIcon.Map, 1) with { About = "เลือกเมือง แล้วหลับตาหนึ่งอึดใจ" },
        Scroll(MemoryScroll, "ม้วนความทรงจำ", ItemIcon.Scroll, 1) with { About = "พากลับไปยังจุดที่บันทึกไว้" },
        Sundry(55_601, "หินความทรงจำ", ItemIcon.Stone, 3) with { ItemType = Item.UsedUp, About = "บันทึกจุดที่ยืนอยู่" },
        Scroll(55_351, "กุญแจโกดัง", ItemIcon.Key, 3) with { About = "เปิดโกดังได้ทุกที่ ใช้ได้ไม่จำกัด" },
        Scroll(55_353, "เข็มทิศตามรอย", ItemIcon.Compass, 2) with { About = "บอกว่าผู้เล่นคนหนึ่งอยู่ที่ใด" },
        // Scrolls that need a level stack only when their listed price is 0.
        Scroll(55_310, "ขนหงส์คืนชีพ", ItemIcon.Feather, 4) with { Listed = 0, Level = 1, ItemType = Item.UsedUp, About = "ชุบชีวิตผู้เล่นที่เลือกไว้" },
        Sundry(55_627, "แตรประกาศ", ItemIcon.Horn, 4) with { About = "ให้ทั้งเมืองได้ยิน" },
        Sundry(55_628, "แตรกระดาษ", ItemIcon.Horn, 0) with { About = "ประกาศได้หนึ่งครั้ง" },
        new(55_703, "ตั๋วแลกสิบเหรียญ", GoldCoupon, ItemIcon.Coin, 3) { Listed = 10, About = "ใช้แล้วได้ VQ สำหรับมอลล์" },

        Lasting(55_101, "ยันต์พลังพยัคฆ์", ItemKind.ShopCharm, ItemIcon.Charm, 0) with { Buff = 150, GenGol = 5, About = "พลังเพิ่มขึ้นหนึ่งชั่วโมง" },
        Lasting(55_125, "ยันต์ก้าวเมฆ", ItemKind.ShopCharm, ItemIcon.Charm, 2) with { Buff = 151, MinChub = 5 },
        Lasting(55_201, "สมุนไพรเก้ารส", ItemKind.ShopHerb, ItemIcon.Herb, 3) with { Buff = 152, Life = 300 },
        Lasting(55_203, "สมุนไพรดอกบัวหิมะ", ItemKind.ShopHerb, ItemIcon.Herb, 4) with { Buff = 153, NaeRyuk = 150 },
        Lasting(55_924, "ตำรายาเพิ่มประสบการณ์", Premium, ItemIcon.Scroll, 2) with { Buff = 154, GenGol = 20, Listed = WhilePlaying, About = "ได้ค่าประสบการณ์เพิ่มร้อยละ 20" },

        new(53_369, "ชุดเทศกาลโคมแดง", Costume, ItemIcon.Costume) { Listed = Forever, Model = WornModels.FestivalDress, About = "สวมทับชุดเกราะได้" },
        new(53_370, "ปีกกระเรียนขาว", Costume, ItemIcon.Wings) { Listed = ToADate, Minutes = Week, ItemType = Item.Expires, MinChub = 3, Model = WornModels.Wings, About = "ใช้ได้เจ็ดวันหลังแกะผนึก" },
        new(PhoenixWings, "ปีกหงส์เพลิง", Costume, ItemIcon.Wings, 4) { Listed = Forever, Model = WornModels.PhoenixWings },
        new(GildedWings, "ปีกหงส์ทอง", Costume, ItemIcon.Wings, 8) { Listed = Forever, MinChub = 3, Model = WornModels.PhoenixWings },
        new(RavenWings, "ปีกราตรี", Costume, ItemIcon.Wings, 2) { Listed = Forever, Model = WornModels.RavenWings },
        new(55_965, "ตราศิษย์เอก", ItemKind.ShopEquip, ItemIcon.Ring, 5) { EquipKind = 4, NeedsPulse = 10, SimMek = 3, Listed = Forever },

        Scroll(55_366, "ม้วนเพิ่มช่องสัตว์เลี้ยง", ItemIcon.Scroll, 3) with { About = "เรียกสัตว์เลี้ยงพร้อมกันได้อีกหนึ่งตัว สูงสุดสามตัว" },
        Sundry(55_382, "ระฆังเรียกวิญญาณสัตว์เลี้ยง", ItemIcon.Bell, 5),
        new(55_704, "กระพรวนทองสัตว์เลี้ยง", PetGear, ItemIcon.Bell, 2) { Listed = Forever, About = "สัตว์เลี้ยงสนิทกับเจ้านายเร็วขึ้นสองเท่า" },
        new(55_889, "ไข่จิ้งจอกเก้าหาง", ItemKind.ShopPet, ItemIcon.Pet) { PetKind = 9, Level = 5, About = "ฟักแล้วจะเดินตามไม่ห่าง" },
        new(56_083, "ธงเรียกม้ามังกรขาว", ItemKind.ShopPet, ItemIcon.Flag, 1) { PetKind = 53, Level = 1, About = Ridden },
        new(56_084, "ตราเรียกกิเลนหยก", ItemKind.ShopPet, ItemIcon.Seal, 5) { PetKind = 217, Level = 1, About = Ridden },
        new(56_085, "ลูกแก้วเรียกมังกรเพลิง", ItemKind.ShopPet, ItemIcon.Orb, 0) { PetKind = 218, Level = 1, About = Ridden },
        new(56_086, "หน้ากากเรียกสิงโตทอง", ItemKind.ShopPet, ItemIcon.PetPortrait, 5) { PetKind = 219, Level = 1, About = Ridden },
        Sundry(55_384, "ยาเลื่อนขั้นสัตว์เลี้ยงขั้นสอง", ItemIcon.Pill, 1),
        Sundry(55_385, "ยาเลื่อนขั้นสัตว์เลี้ยงขั้นสาม", ItemIcon.Pill, 8),

        Sundry(51_509, "ป้ายผ่านห้องราชามัจฉา", ItemIcon.Letter, 1) with { About = "ใช้แล้วเริ่มภารกิจ" },
        Sundry(51_510, "ป้ายผ่านหุบเขาพยัคฆ์", ItemIcon.Letter, 2) with { About = "ใช้แล้วเริ่มภารกิจ" },
        Sundry(52_047, "เหรียญที่ระลึกเมืองนันจู", ItemIcon.Coin, 0),
    ];

    /// <summary>Costumes: who may wear them and where. Then one flag for each place: whether what is worn there still shows.</summary>
    public static IEnumerable<Row> Costumes()
    {
        // Values of cells 1 and 2: who may wear the costume, and the place it takes.
        const int Anybody = 2, Body = 6, Back = 7;
        // The sixteen flags start at cell 3 and end at cell 18, which fills the row of 19 exactly;
        // another flag needs a longer row. All are 1, so nothing worn elsewhere is hidden.
        yield return new Row(19) { [0] = 53_369, [1] = Anybody, [2] = Body }.Put(3, Enumerable.Repeat(1, 16).ToArray());
        // Wings differ from the dress only in the place they take. The ids are listed by hand, so
        // new wings in Goods get no row until they are added here.
        foreach (var wings in (int[])[53_370, PhoenixWings, GildedWings, RavenWings])
            yield return new Row(19) { [0] = wings, [1] = Anybody, [2] = Back }.Put(3, Enumerable.Repeat(1, 16).ToArray());
    }

    /// <summary>What can't be used while one hides.</summary>
    public static IEnumerable<Row> BlockedWhileHidden() => [Row.Of(HomeScroll), Row.Of(TownScroll), Row.Of(MemoryScroll)];

    /// <summary>What the automatic hunt may use by itself, beside charms and herbs.</summary>
    public static IEnumerable<Row> HuntBuffs() => [Row.Of(55_924)];

    /// <summary>
    /// Adds back the one that Lasting takes off. The charm 55_101 has the price 1,000 + 530 + 0 - 1
    /// = 1,529 and so gives 1,530, which is FirstBuffIcon above its own icon. The filter leaves out
    /// goods without a price, which have no buff to show.
    /// </summary>
    public static IEnumerable<int> BuffIcons() => Goods.Where(good => good.Price > 0).Select(good => (int)good.Price + 1);

    /// <summary>
    /// For goods of the sundries kind that don't run out with time. It sets no Price, which keeps
    /// them out of BuffIcons.
    /// </summary>
    private static Item Sundry(int id, string name, ItemIcon icon, int step) => new(id, name, ItemKind.ShopSundries, icon, step) { Listed = Forever };

    /// <summary>
    /// Differs from Sundry only in the kind, so the storehouse key and the compass come through
    /// here too, whatever their picture. Listed is not 0 after this call, so a scroll that needs a
    /// level and should stack must set it back to 0, as 55_310 does.
    /// </summary>
    private static Item Scroll(int id, string name, ItemIcon icon, int step) => new(id, name, ItemKind.ShopIncantation, icon, step) { Listed = Forever };

    // The client takes the price for the number of the buff's icon, less one.
    private static Item Lasting(int id, string name, int kind, ItemIcon icon, int step) =>
        new(id, name, kind, icon, step)
        {
            Price = FirstBuffIcon + (int)icon + step - 1,
            Listed = ToADate,
            Minutes = Hour,
            ItemType = Item.UsedUp,
        };
}
