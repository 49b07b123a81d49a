/*
 * Lists what a hero can wear besides weapons, including the pieces of DevaSet. Pieces builds the
 * items through a small helper for each family, which fills in kind, icon and slot, and "with"
 * adds what is special to one item. All then sets the listed price on a copy of each, and that is
 * what callers such as Crafts.Breaks see. Item numbers are also used as plain numbers elsewhere,
 * for example in the merchant's stock of EventGoods, so a changed number has to be changed there
 * too.
 */
using VQ.Data;

namespace VQ.SampleContent;

/// <summary>Clothes, shoes, hats and jewellery.</summary>
internal static class Garments
{
    /// <summary>The set of the Wind school's clothes. A hero who wears several of them gets a bonus.</summary>
    public const int WindSchool = 1;

    /// <summary>
    /// Listed always follows Price here, and a value given in Pieces would be overwritten. The
    /// deerskin armour at 4,600 is thus bought back for a quarter, 1,150. Clothes without a price
    /// get 0 for both.
    /// </summary>
    public static IEnumerable<Item> All() => Pieces().Select(piece => piece with { Listed = piece.Price });

    /// <summary>
    /// The number after the name is the step of the icon, not a rank: the two robes of level 1 have
    /// steps 0 and 5 but the same defence. Level also decides whether Crafts.Breaks takes an item
    /// apart, which needs more than 1. Three pieces carry WindSchool: a robe, a pair of shoes and a
    /// hat.
    /// </summary>
    private static Item[] Pieces() =>
    [
        Robe(23_000, "เสื้อผ้าป่านคราม", 0, 1, 4, WornModels.DippedRobe) with { About = "ชุดแรกของผู้ออกเดินทาง" },
        Robe(23_010, "เสื้อผ้าป่านไพร", 5, 1, 4, WornModels.LeafRobe) with { About = "ชุดแรกของผู้ออกเดินทาง" },
        Robe(23_020, "ชุดนักเดินทาง", 1, 5, 9, WornModels.TravelCoat) with { Price = 350 },
        Robe(23_030, "ชุดศิษย์สำนักลมหวน", 2, 10, 17, WornModels.WindRobe) with { Price = 1_400, CheRyuk = 1, SetKind = WindSchool },
        Robe(23_040, "เกราะหนังกวาง", 3, 15, 28, WornModels.Deerskin) with { Price = 4_600, Life = 60 },
        Robe(23_050, "อาภรณ์เมฆเงิน", 4, 20, 40, WornModels.SilverArmour) with { Price = 12_500, Life = 90, NaeRyuk = 40 },

        Shoes(27_000, "รองเท้าฟาง", 0, 1, 2, WornModels.StrawShoes),
        Shoes(27_010, "รองเท้าผ้า", 5, 1, 2, WornModels.Slippers),
        Shoes(27_020, "รองเท้าเดินป่า", 1, 5, 4, WornModels.TravelBoots) with { Price = 220 },
        Shoes(27_030, "รองเท้าศิษย์สำนักลมหวน", 2, 10, 8, WornModels.WindBoots) with { Price = 900, MinChub = 1, SetKind = WindSchool },
        Shoes(27_040, "รองเท้าบูตหนังเสือ", 3, 15, 13, WornModels.TigerBoots) with { Price = 3_000 },

        new(25_000, "ผ้าคาดศีรษะ", ItemKind.Hat, ItemIcon.Hat) { EquipKind = 0, Life = 3, PhyDef = 1, Level = 1, Price = 60, Model = WornModels.Headband },
        new(25_010, "หมวกสานใบไผ่", ItemKind.Hat, ItemIcon.Hat, 1) { EquipKind = 0, Life = 20, PhyDef = 3, Level = 5, Price = 260, Model = WornModels.StrawHat },
        new(25_020, "ผ้าโพกศิษย์สำนักลมหวน", ItemKind.Hat, ItemIcon.Hat, 2) { EquipKind = 0, Life = 40, PhyDef = 6, Level = 10, Price = 1_000, SetKind = WindSchool, Model = WornModels.WindCap },

        .. DevaSet.Pieces,

        Jewel(29_000, "แหวนทองเหลือง", ItemKind.Ring, ItemIcon.Ring, 4) with { Level = 3, GenGol = 1, Price = 300 },
        Jewel(29_010, "แหวนหยกเขียว", ItemKind.Ring, ItemIcon.Ring, 4, 2) with { Level = 12, GenGol = 2, SimMek = 1, Price = 2_400 },
        Jewel(29_020, "แหวนเขี้ยวพยัคฆ์", ItemKind.Ring, ItemIcon.Ring, 4, 4) with { Level = 32, GenGol = 5, Critical = 2, Price = 21_000 },
        Jewel(55_910, "สร้อยไข่มุกทะเลใต้", ItemKind.Necklace, ItemIcon.Necklace, 7, 3) with { Level = 1, Life = 200, GenGol = 10, NaeRyuk = 80, Price = 9_000 },
        Jewel(31_000, "สร้อยเงินถัก", ItemKind.Necklace, ItemIcon.Necklace, 7) with { Level = 4, SimMek = 1, Price = 380 },
        Jewel(32_000, "ปลอกแขนหนัง", ItemKind.Armlet, ItemIcon.Armlet, 8) with { Level = 6, Melee = (2, 2), Ranged = (2, 2), Price = 700, About = "เพิ่มพลังโจมตีเป็นร้อยละ" },
        Jewel(33_000, "เข็มขัดผ้าไหม", ItemKind.Belt, ItemIcon.Belt, 9) with { Level = 4, CheRyuk = 1, Price = 420 },
        Jewel(124, "เข็มขัดหัวพยัคฆ์", ItemKind.Belt, ItemIcon.Belt, 9, 3) with { Level = 15, CheRyuk = 3, PhyDef = 4, Price = 3_800 },
        Jewel(34_000, "ผ้าคลุมกันฝน", ItemKind.Cape, ItemIcon.Cape, 6) with { Level = 8, PhyDef = 5, Price = 900 },
        Jewel(51_100, "ต่างหูหยดน้ำค้าง", ItemKind.Earring, ItemIcon.Earring, 10, 2) with { Level = 30, Critical = 3, Price = 18_000 },
        Jewel(51_110, "กำไลลายเมฆ", ItemKind.Bracelet, ItemIcon.Bracelet, 11, 1) with { Level = 1, NaeRyuk = 30, Price = 1_200 },
    ];

    /// <summary>
    /// Slot 2 is clothes. The model is required, since it gives the row its body part and number.
    /// </summary>
    private static Item Robe(int id, string name, int step, int level, int defence, WornModel model) =>
        new(id, name, ItemKind.Dress, ItemIcon.Robe, step) { EquipKind = 2, Level = level, PhyDef = defence, Model = model };

    private static Item Shoes(int id, string name, int step, int level, int defence, WornModel model) =>
        new(id, name, ItemKind.Shoes, ItemIcon.Shoes, step) { EquipKind = 3, Level = level, PhyDef = defence, Model = model };

    /// <summary>
    /// Also makes the cape and belts. It sets no model, so the row gets BodyPart.None and 0. Level
    /// isn't set either; each entry above adds its own.
    /// </summary>
    private static Item Jewel(int id, string name, int kind, ItemIcon icon, int slot, int step = 0) =>
        new(id, name, kind, icon, step) { EquipKind = slot };
}
