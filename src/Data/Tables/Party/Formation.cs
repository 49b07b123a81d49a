namespace VQ.Data;

/// <summary>What a formation can add, in the order of the server's marker. The first five are percentages.</summary>
public enum FormationBonus { Exp, Money, Drop, Life, Mana, Regrowth, Attack, Defence, Critical, Speed, Armour }

/// <summary>An array in which a party or a guild fights, and what it gives those who stand in it.</summary>
/// <param name="Bonuses">By <see cref="FormationBonus"/>.</param>
public sealed record Formation(int Number, string Name, int[] Bonuses)
{
    public const int FirstForm = 3000, LastForm = 3016;

    /// <summary>How many it takes, the leader included, and how many have a place.</summary>
    public const int PartyLeast = 2, PartyMost = 6, GuildLeast = 5, GuildMost = 14;

    /// <summary>Begins the server's line about the hero's formation buff.</summary>
    public const string Marker = "@KKBF@";

    public static readonly IReadOnlyList<Formation> All =
    [
        new(3000, "ค่ายกลพยัคฆ์", [0, 0, 0, 0, 0, 0, 10, 0, 6, 3, 0]),
        new(3001, "ค่ายกลมังกร", [0, 0, 0, 8, 0, 0, 0, 10, 0, 0, 8]),
        new(3002, "ค่ายกลเหยี่ยว", [0, 0, 0, 0, 0, 0, 5, 0, 8, 8, 0]),
        new(3003, "ค่ายกลกระบี่", [0, 0, 0, 0, 0, 0, 15, 0, 4, 0, 0]),
        new(3004, "ค่ายกลโล่ทอง", [0, 0, 0, 5, 0, 0, 0, 15, 0, 0, 12]),
        new(3005, "ค่ายกลจิตวิญญาณ", [0, 0, 0, 0, 15, 10, 0, 0, 0, 0, 0]),
        new(3006, "ค่ายกลปฐพี", [0, 0, 0, 15, 0, 0, 0, 6, 0, 0, 0]),
        new(3007, "ค่ายกลวายุ", [0, 0, 0, 0, 0, 0, 0, 0, 5, 12, 0]),
        new(3008, "ค่ายกลสุริยะ", [15, 0, 0, 0, 0, 0, 4, 0, 0, 0, 0]),
        new(3009, "ค่ายกลจันทรา", [0, 20, 0, 0, 5, 0, 0, 0, 0, 0, 0]),
        new(3010, "ค่ายกลทรัพย์", [0, 10, 15, 0, 0, 0, 0, 0, 0, 0, 0]),
        new(3011, "ค่ายกลนักปราชญ์", [10, 0, 0, 0, 10, 5, 0, 0, 0, 0, 0]),
        new(3012, "ค่ายกลโจรสลัด", [0, 15, 10, 0, 0, 0, 5, 0, 0, 0, 0]),
        new(3013, "ค่ายกลเทพยุทธ์", [0, 0, 0, 6, 0, 0, 8, 8, 4, 0, 0]),
        new(3014, "ค่ายกลอมตะ", [0, 0, 0, 20, 0, 0, 0, 12, 0, 0, 15]),
        new(3015, "ค่ายกลปีศาจ", [0, 0, 0, 0, 0, 0, 18, 0, 10, 5, 0]),
        new(3016, "ค่ายกลสวรรค์", [10, 10, 10, 10, 5, 5, 8, 8, 5, 5, 8]),
    ];

    /// <summary>A guild has all of them, a party only these.</summary>
    public static readonly IReadOnlyList<Formation> PartyForms = [.. All.Where(form => form.Number is 3000 or 3001 or 3008 or 3010)];

    public int this[FormationBonus bonus] => Bonuses[(int)bonus];

    public static Formation? Find(int number) => number is >= FirstForm and <= LastForm ? All[number - FirstForm] : null;
}
