using VQ.Data;

namespace VQ.SampleContent;

/// <summary>The old sword, and what can be made of it.</summary>
internal static class Uniques
{
    private const int Old = 35_500, Cleansed = 35_501, Reforged = 35_502;

    public static readonly Item[] All =
    [
        Sword(Old, "กระบี่เจ็ดดาราเก่าแก่", 5, (74, 96)) with { About = "สลักชื่อเจ้าของไว้ แต่เลือนจนอ่านไม่ออก" },
        Sword(Cleansed, "กระบี่เจ็ดดาราพ้นคำสาป", 7, (80, 104)),
        Sword(Reforged, "กระบี่เจ็ดดาราหลอมใหม่", 9, (88, 116)),
    ];

    /// <summary>What may be done with each, and what it adds to strength, agility, body, pulse and defence.</summary>
    public static IEnumerable<Row> Options()
    {
        const int MayBeTraded = 3, MayBeMixed = 4, WithoutCurse = 5, Adds = 11;
        yield return new Row(20) { [0] = Old, [MayBeTraded] = 1, [MayBeMixed] = 1, [WithoutCurse] = Cleansed }.Put(Adds, 4, 2, 2, 3, 12);
        yield return new Row(20) { [0] = Cleansed, [MayBeTraded] = 1 }.Put(Adds, 6, 4, 4, 5, 16);
        yield return new Row(20) { [0] = Reforged, [MayBeTraded] = 1 }.Put(Adds, 9, 3, 3, 3, 12);
    }

    /// <summary>The piece, the number of materials, item and count of each; then, for the local server, what it becomes.</summary>
    public static IEnumerable<Row> Mixes() => [Row.Of(Old, 2, 50_070, 10, 50_402, 3, Reforged)];

    private static Item Sword(int id, string name, int step, (int Min, int Max) attack) =>
        new(id, name, ItemKind.Unique, ItemIcon.Sword, step)
        {
            WeaponType = 1,
            EquipKind = 1,
            Level = 18,
            Melee = attack,
            Price = 30_000,
            Listed = 30_000,
            Model = WornModels.SevenStars,
        };
}
