/*
 * Defines medicine, pet supplies, materials, letters and chests as fixed items. Medicine is a list
 * of its own because ItemLists.MedicineDelays makes a delay row from each of its entries, using
 * DelayMs; All puts the same entries before everything else, and ItemLists takes them from there
 * into the full item list. Other tables refer to some of these items by number, such as the chests
 * in Prizes and the materials in Uniques.Mixes.
 */
using VQ.Data;

namespace VQ.SampleContent;

/// <summary>What is drunk, fed, gathered and carried home.</summary>
internal static class Supplies
{
    /// <summary>
    /// Item kinds without a name in ItemKind. Material has the same number as Gem in Stones, so the
    /// kind alone doesn't tell these two apart.
    /// </summary>
    private const int PetMedicine = 513, PetStone = 514, Herb = 4101, Jewel = 4097, Material = 4098, Metal = 4099;

    /// <summary>How long the next one of a group must wait.</summary>
    public const int DelayMs = 3_000;

    /// <summary>
    /// What stands here gets a delay as well as an item. Its group follows from the values: tea
    /// such as 8_007 restores mana and heals nothing, which puts it in group 2, while 8_008 does
    /// both and falls in group 1 with the herbs and the pet food. Giving a tea some Heals would
    /// therefore move it to the other group. The order doesn't matter for the item table, which is
    /// sorted by id.
    /// </summary>
    public static readonly Item[] Medicine =
    [
        new(8_000, "ยาสมุนไพรห่อเล็ก", ItemKind.YoungYak, ItemIcon.HerbPacket) { Heals = 100, Price = 25, About = "ขมเล็กน้อย แผลหายไว" },
        new(8_001, "ยาสมุนไพรห่อกลาง", ItemKind.YoungYak, ItemIcon.HerbPacket, 1) { Heals = 240, Price = 60 },
        new(8_002, "ยาสมุนไพรห่อใหญ่", ItemKind.YoungYak, ItemIcon.HerbPacket, 2) { Heals = 520, Price = 150 },
        new(8_007, "ชาใบหยก", ItemKind.YoungYak, ItemIcon.BluePotion) { RestoresMana = 80, Price = 30, About = "ดื่มแล้วลมปราณไหลคล่อง" },
        new(8_006, "ชาใบหยกเก็บปลายฤดู", ItemKind.YoungYak, ItemIcon.BluePotion, 1) { RestoresMana = 200, Price = 80 },
        new(8_008, "โสมร้อยปี", ItemKind.YoungYak, ItemIcon.GoldPotion) { Heals = 900, RestoresMana = 400, Price = 600, About = "หมอยาขายให้เฉพาะคนที่รีบจริง" },
        new(8_013, "ยาทิพย์สามราก", ItemKind.YoungYak, ItemIcon.GoldPotion, 1) { Heals = 1_500, RestoresMana = 700, Price = 1_200 },
        new(8_500, "ผลไม้ป่าสำหรับสัตว์เลี้ยง", PetMedicine, ItemIcon.PetFood) { Heals = 20, Price = 40 },
        new(8_501, "แอปเปิลแดงสำหรับสัตว์เลี้ยง", PetMedicine, ItemIcon.PetFood, 1) { Heals = 50, Price = 90 },
        new(8_502, "เนื้อแห้งสำหรับสัตว์เลี้ยง", PetMedicine, ItemIcon.PetFood, 2) { Heals = 100, Price = 170 },
        new(36_001, "หินเลื่อนขั้นสัตว์เลี้ยงขั้นสอง", PetStone, ItemIcon.Orb, 7) { Price = 20_000 },
        new(36_002, "หินเลื่อนขั้นสัตว์เลี้ยงขั้นสาม", PetStone, ItemIcon.Orb, 8) { Price = 80_000 },
        new(36_003, "หินชุบชีวิตสัตว์เลี้ยงขั้นหนึ่ง", PetStone, ItemIcon.Stone, 5) { Price = 2_000 },
        new(36_004, "หินชุบชีวิตสัตว์เลี้ยงขั้นสอง", PetStone, ItemIcon.Stone, 6) { Price = 6_000 },
        new(36_005, "หินชุบชีวิตสัตว์เลี้ยงขั้นสาม", PetStone, ItemIcon.Stone, 7) { Price = 15_000 },
    ];

    /// <summary>
    /// Builds a new list at each call, though the entries of Medicine are the same objects each
    /// time. A new medicine belongs in Medicine, not here, or it would have no delay. The ids
    /// 53_125, 53_147 and 53_148 must match the boxes in Prizes, and 50_070 and 50_402 are
    /// materials of a mix in Uniques.
    /// </summary>
    public static IEnumerable<Item> All() =>
    [
        .. Medicine,
        Found(50_049, "หนังสัตว์ป่า", Material, ItemIcon.Hide),
        Found(50_050, "หางจิ้งจอกแดง", Material, ItemIcon.Hide, 4),
        Found(50_051, "กรงเล็บหมี", Material, ItemIcon.Fang),
        Found(50_060, "สมุนไพรสดริมทาง", Herb, ItemIcon.Herb),
        Found(50_061, "เห็ดหลินจือ", Herb, ItemIcon.Herb, 2),
        Found(50_070, "แร่เหล็ก", Metal, ItemIcon.Ore),
        Found(50_071, "แร่เงิน", Metal, ItemIcon.Ore, 1),
        Found(50_402, "หยกดิบ", Jewel, ItemIcon.Gem, 1),
        Found(50_508, "ลูกบอลหิมะ", Material, ItemIcon.Stone, 1),
        new(50_510, "จดหมายกิลด์", Material, ItemIcon.Letter, 5) { Price = 1_000, About = "เขียนครั้งเดียว ถึงสมาชิกทุกคน" },
        new(50_511, "จดหมายพันธมิตร", Material, ItemIcon.Letter, 6) { Price = 2_000, About = "เขียนครั้งเดียวถึงทุกกิลด์ในพันธมิตร" },
        Found(50_517, "ไข่มุกราตรี", Jewel, ItemIcon.Stone, 9),
        Found(50_518, "เหล็กดาวตก", Metal, ItemIcon.Ore, 4),
        Found(50_519, "ขนหงส์เพลิง", Material, ItemIcon.Feather, 2),
        new(8_014, "ตั๋วพ่อค้าเร่", Material, ItemIcon.Ticket) { Price = 500, About = "ยื่นให้พ่อค้าเร่ แล้วเขาจะเปิดหีบให้ดู" },
        new(53_590, "เศษแผนที่สมบัติ", ItemKind.Change, ItemIcon.Map),
        .. Letters.Items(),
        new(53_125, "หีบสมบัติริมน้ำ", ItemKind.Change, ItemIcon.Chest) { About = "เปิดแล้วจึงรู้" },
        new(53_147, "หีบของราชามัจฉา", ItemKind.Change, ItemIcon.Chest, 2),
        new(53_148, "หีบของพยัคฆ์ขาว", ItemKind.Change, ItemIcon.Chest, 3),
    ];

    /// <summary>
    /// For things picked up rather than bought: one price of 4 for all, and no tooltip, as About is
    /// not set. Items with a price or a text of their own, such as the guild letter, are made
    /// without it.
    /// </summary>
    private static Item Found(int id, string name, int kind, ItemIcon icon, int step = 0) =>
        new(id, name, kind, icon, step) { Price = 4, Listed = 4 };
}
