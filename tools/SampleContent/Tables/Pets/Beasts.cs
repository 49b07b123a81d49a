using VQ.Data;

namespace VQ.SampleContent;

/// <summary>Animals that follow a hero, and the whistles that call them.</summary>
internal static class Beasts
{
    /// <param name="Model">A package of the pets' models, for all three grades.</param>
    /// <param name="Tall">Height of the first grade, in cm.</param>
    private sealed record Beast(int Kind, string Name, string Model, int Tall, float Speed, params int[] Buffs);

    private static readonly Beast[] all =
    [
        new(5, "ลูกหมูป่าขนทอง", "boar.chx", 60, 1, 1, 2),
        new(9, "จิ้งจอกเก้าหาง", "fox.chx", 80, 1.15f, 1), // as the mall says of its egg
        new(53, "ม้ามังกรขาว", "horse.chx", 195, 1.15f, 1),
        new(217, "กิเลนหยก", "qilin.chx", 172, 1.15f, 1, 3),
        new(218, "มังกรเพลิง", "firedragon.chx", 132, 1.15f, 2, 3),
        new(219, "สิงโตทอง", "lion.chx", 142, 1.15f, 1, 2),
    ];

    // What a pet does for its master: kind 1 adds life, 3 to all four statistics, 2 a share of the experience in per cent.
    private static readonly (int Kind, int Share, int Value)[] buffs = [(1, 0, 60), (2, 5, 5), (3, 0, 4)];

    public static readonly Item[] SummonItems =
    [
        new(35_001, "นกหวีดเรียกลูกหมูป่า", ItemKind.QuestPet, ItemIcon.Pet, 1)
        {
            PetKind = 5,
            Level = 1,
            About = "เป่าครั้งเดียวก็มา ถ้าไม่ได้กำลังกินอยู่",
        },
    ];

    /// <summary>Whistles that the client adds to its item list from a separate table.</summary>
    public static IEnumerable<Row> NewbornItems() =>
    [
        new Item(35_002, "กระดิ่งเรียกจิ้งจอกเก้าหาง", ItemKind.QuestPet, ItemIcon.Bell, 8) { PetKind = 9, Level = 10 }.ToRow(),
    ];

    public static IEnumerable<Row> Kinds() => all.Select((beast, i) =>
    {
        var row = new Row(38) { [0] = beast.Kind, [1] = beast.Name, [2] = 0, [3] = (int)ItemIcon.PetPortrait + i, [7] = 1 };
        row[12] = beast.Speed;
        for (var grade = 0; grade < 3; grade++)
        {
            row[4 + grade] = beast.Model;
            row[9 + grade] = beast.Tall + 15 * grade;
            row[20 + grade] = 5_000 + 2_500 * grade; // stamina
            row[23 + grade] = 1 + grade; // pages of its bag
            row.Put(29 + 3 * grade, beast.Buffs);
        }
        return row;
    });

    public static IEnumerable<Row> Buffs() =>
        [Row.Of("id", "", "kind", "share", "value"), .. buffs.Select((buff, i) => Row.Of(i + 1, "", buff.Kind, buff.Share, buff.Value))];

    /// <summary>What they say, in quotation marks, as the client cuts it out.</summary>
    public static IEnumerable<Row> Speeches() =>
        [.. speeches.Select((text, i) => Speech(i + 1, text)), Speech(919, "เจ้านายเก่งที่สุดเลย")];

    private static Row Speech(int number, string text) => Row.Of(number, $"\"{text}\"");

    private static readonly string[] speeches = ["เจ้านาย ข้าหิวแล้ว", "มีกลิ่นแปลก ๆ ทางนั้น", "สู้ ๆ นะเจ้านาย", "ขอนั่งพักหน่อยนะ", "ไปกันเถอะ"];

    /// <summary>Friendship is counted in hundred thousandths; times in ms.</summary>
    public static IEnumerable<Row> Rules() =>
    [
        Row.Of("#DEFAULT_FRIENDSHIP", 3_000_000), Row.Of("#MAX_FRIENDSHIP", 10_000_000), Row.Of("#REVIVAL_FRIENDSHIP", 1_000_000),
        Row.Of("#REVIVAL_FRIENDSHIP_SHOP", 3_000_000), Row.Of("#PET_RESUMMON_VALID_TIME", 10_000),
    ];
}
