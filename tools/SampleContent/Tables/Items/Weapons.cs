using VQ.Data;

namespace VQ.SampleContent;

/// <summary>Six kinds of weapons in five steps each: what a hero carries from the first day to the twentieth level.</summary>
internal static class Weapons
{
    private static readonly (int Level, int Price, float Strength)[] steps =
        [(1, 0, 1), (5, 400, 1.45f), (10, 1_600, 2.1f), (15, 5_200, 2.9f), (20, 14_000, 3.9f)];

    /// <param name="Id">Id of the first weapon; each further one adds 10.</param>
    /// <param name="Min">Minimum attack of the first weapon.</param>
    private sealed record Kind(int Id, ItemIcon Icon, int Min, int Max, bool Ranged, string About, string[] Names);

    // In the order of the weapon types, from 1.
    private static readonly Kind[] kinds =
    [
        new(11_000, ItemIcon.Sword, 20, 26, false, "คมสองด้าน เบาและแม่นยำ",
            ["กระบี่ไม้ไผ่", "กระบี่ธารเหล็ก", "กระบี่จันทร์เสี้ยว", "กระบี่วายุคราม", "กระบี่มังกรหยก"]),
        new(13_000, ItemIcon.Fists, 18, 25, false, "สวมที่มือทั้งสอง พลังมาจากร่างกาย",
            ["สนับผ้าป่าน", "สนับหนังควาย", "สนับพยัคฆ์", "สนับศิลาดำ", "สนับอสนี"]),
        new(15_000, ItemIcon.Sabre, 22, 30, false, "คมเดียว หนักแน่น ฟันครั้งเดียวรู้ผล",
            ["ดาบฝึกหัด", "ดาบคนตัดไผ่", "ดาบสันหนา", "ดาบเพลิงสนธยา", "ดาบพิฆาตพยัคฆ์"]),
        new(17_000, ItemIcon.Spear, 21, 27, false, "ยาวถึงก่อน ถอยได้ก่อน",
            ["ทวนไม้แก่น", "ทวนทหารยาม", "ทวนพู่แดง", "ทวนหิมะเงิน", "ทวนมังกรขาว"]),
        new(19_000, ItemIcon.Bow, 19, 25, true, "โจมตีจากระยะไกล ใช้สายตาและลมหายใจ",
            ["ธนูไม้หม่อน", "ธนูพรานป่า", "ธนูเขาควาย", "ธนูสายฟ้า", "ธนูหงส์เพลิง"]),
        new(21_000, ItemIcon.Darts, 18, 27, true, "ซ่อนในแขนเสื้อ ออกมือเมื่อไม่มีใครเห็น",
            ["เข็มไม้ไผ่", "มีดบินใบหลิว", "เข็มดอกเหมย", "จักรเงาจันทร์", "พัดเหล็กดารา"]),
    ];

    public static IEnumerable<Item> All() =>
        from type in Enumerable.Range(1, kinds.Length)
        from step in Enumerable.Range(0, steps.Length)
        select Make(kinds[type - 1], type, step);

    /// <summary>The second sabre and the second spear also come as "+1" and "+2": stalls find a class by its name.</summary>
    public static IEnumerable<Item> Classes() =>
        from plain in All()
        where plain.Id is 15_010 or 17_010
        from plus in Enumerable.Range(1, 2)
        select plain with
        {
            Id = plain.Id + plus,
            Name = $"{plain.Name}+{plus}",
            Step = steps.Length + plus,
            Melee = (plain.Melee.Min + 3 * plus, plain.Melee.Max + 3 * plus),
        };

    private static Item Make(Kind kind, int type, int step)
    {
        var (level, price, strength) = steps[step];
        var attack = ((int)(kind.Min * strength), (int)(kind.Max * strength));
        return new(kind.Id + 10 * step, kind.Names[step], ItemKind.Weapon, kind.Icon, step)
        {
            About = kind.About,
            WeaponType = type,
            EquipKind = 1,
            Level = level,
            Price = price,
            Listed = price,
            Melee = kind.Ranged ? default : attack,
            Ranged = kind.Ranged ? attack : default,
            Model = WornModels.Weapon(type, step),
        };
    }
}
