using VQ.Data;
using VQ.Net;

namespace VQ.SampleContent;

/// <summary>The iron giant that a hero can ride.</summary>
internal static class Titans
{
    private const int ColossusKind = 1, Paper = 45_000, FirstPart = 45_010, Helmet = 45_080, Fists = 2;
    private const int IronOre = 50_070, SilverOre = 50_071, RawJade = 50_402;

    public static readonly Item[] Items =
    [
        Call(1, "ใบเรียกยักษ์เหล็ก"),
        Call(2, "ใบเรียกยักษ์เงิน"),
        Call(3, "ใบเรียกยักษ์ทอง"),
        new(FirstPart, "ศีรษะยักษ์เหล็ก", ItemKind.TitanPart, ItemIcon.Titan, 1),
        new(FirstPart + 1, "แกนหยกยักษ์เหล็ก", ItemKind.TitanPart, ItemIcon.Compass, 1),
        new(FirstPart + 2, "แขนยักษ์เหล็ก", ItemKind.TitanPart, ItemIcon.Armlet, 5),
        new(FirstPart + 3, "ขายักษ์เหล็ก", ItemKind.TitanPart, ItemIcon.Shoes, 4),
        Gear(Helmet, "หมวกเขาทองของยักษ์", TitanLook.HelMet, ItemIcon.Titan) with { PhyDef = 30, Model = TitanMaker.Helmet },
        Gear(45_580, "เกราะชาดของยักษ์", TitanLook.Body, ItemIcon.Robe) with { Step = 8, PhyDef = 80, Model = TitanMaker.Cuirass },
        Gear(46_080, "ปลอกแขนชาดของยักษ์", TitanLook.Glove, ItemIcon.Armlet) with { PhyDef = 25, Model = TitanMaker.Gauntlets },
        Gear(45_600, "สนับแข้งชาดของยักษ์", TitanLook.Legs, ItemIcon.Shoes) with { Step = 6, PhyDef = 35, Model = TitanMaker.Greaves },
        Gear(45_700, "ผ้าคลุมของยักษ์", TitanLook.Cloak, ItemIcon.Cape) with { PhyDef = 15, Model = TitanMaker.Cloak },
        Gear(45_800, "โล่ของยักษ์", TitanLook.Shield, ItemIcon.Shield) with { PhyDef = 60, Model = TitanMaker.Shield },
        Gear(45_900, "สนับมือของยักษ์", TitanLook.Weapon, ItemIcon.Fists)
            with { Melee = (90, 130), Critical = 12, WeaponType = Fists, Model = TitanMaker.Knuckles },
    ];

    /// <summary>Three blocks of 24 columns, one for each grade.</summary>
    public static IEnumerable<Row> Kinds()
    {
        const int Columns = 76;
        yield return new Row(Columns) { [0] = "kind", [1] = "name" };
        var row = new Row(Columns) { [0] = ColossusKind, [1] = "ยักษ์เหล็กเฝ้าประตู", [3] = TitanMaker.FaceFile };
        for (var grade = 0; grade < 3; grade++)
        {
            // Four speeds in cm a second, height as a factor and in cm, life and power, its blows, then how long it takes to come, in ms.
            var block = 4 + 24 * grade;
            row.Put(block + 1, 420 + 20 * grade, 560 + 20 * grade, 640 + 20 * grade, 720 + 20 * grade);
            row[block + 5] = 1 + 0.1 * grade;
            row[block + 6] = 320;
            row.Put(block + 7, 10_000 + 5_000 * grade, 5_000 + 2_500 * grade);
            row.Put(block + 9, 10, 300, 240 * (grade + 1), 320 * (grade + 1), 180 * (grade + 1), 260 * (grade + 1), 160 * (grade + 1));
            row[block + TitanColumn.Magic] = 1.5 + 0.5 * grade;
            row.Put(block + TitanColumn.Resist, 45 + 10 * grade, 20 + 10 * grade, 35 + 10 * grade, 60 + 10 * grade, 50 + 10 * grade);
            row[block + 23] = 7_000;
        }
        yield return row;
    }

    /// <summary>The life that calling one needs, in per cent, and how long it stays away, in ms.</summary>
    public static IEnumerable<Row> Rules() =>
    [
        Row.Of("#MASTER_LIFERATE_FOR_TITANCALL", 30), Row.Of("#TITAN_RECALL_VALID_TIME_GENERAL", 60_000),
        Row.Of("#TITAN_RECALL_VALID_TIME_SEAL", 60_000), Row.Of("#TITAN_RECALL_VALID_TIME_ZEROFUEL", 300_000),
    ];

    /// <summary>A part, its cell in the mix, and the paper that the four make.</summary>
    public static IEnumerable<Row> PartsKinds() => Enumerable.Range(0, 4).Select(slot => Row.Of(FirstPart + slot, slot, Paper));

    /// <summary>A paper, the next one, the fee, and how many materials follow, each with its count.</summary>
    public static IEnumerable<Row> Upgrades() =>
    [
        Row.Of(Paper, Paper + 1, 50_000, 2, IronOre, 40, SilverOre, 10),
        Row.Of(Paper + 1, Paper + 2, 200_000, 3, IronOre, 120, SilverOre, 60, RawJade, 20),
    ];

    /// <summary>An item, the fee, and how many results follow, each with its number and its count.</summary>
    public static IEnumerable<Row> Breaks() =>
    [
        Row.Of("item", "fee", "results"),
        .. Items.Where(item => item.Kind != ItemKind.TitanPaper)
            .Select(item => Row.Of(item.Id, 2_500, 3, 1, IronOre, 6, 2, SilverOre, 2, 3, RawJade, 1)),
    ];

    /// <summary>Raw jade becomes any of the four parts.</summary>
    public static IEnumerable<Row> PartRecipes() => Enumerable.Range(0, 4)
        .Select(slot => Row.Of(RawJade, 0, 0, FirstPart + slot, 0, 0, 5_000, 0, 2, IronOre, 0, 10 + 2 * slot, SilverOre, 0, 4));

    private static Item Call(int grade, string name) => new(Paper + grade - 1, name, ItemKind.TitanPaper, ItemIcon.Titan, 3 * (grade - 1))
    {
        PetKind = ColossusKind,
        PetGrade = grade,
        About = "ลงชื่อแล้วมันจะจำเจ้าของ",
    };

    private static Item Gear(int id, string name, int slot, ItemIcon icon) =>
        new(id, name, ItemKind.TitanEquip + 1 + slot, icon, 8) { Price = 250_000 };
}
