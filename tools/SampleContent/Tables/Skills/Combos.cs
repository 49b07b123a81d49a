using VQ.Data;

namespace VQ.SampleContent;

/// <summary>The basic blows: six for each weapon, one after the other.</summary>
internal static class Combos
{
    // Reach in cm, and the length of each motion in ms, in the order of the weapon types.
    private static readonly (string Name, int Range, int ActionMs)[] weapons =
        [("กระบี่", 200, 620), ("หมัด", 180, 560), ("ดาบ", 210, 680), ("ทวน", 260, 660), ("ธนู", 900, 760), ("อาวุธลับ", 700, 640)];

    public static IEnumerable<Skill> All() =>
        from weapon in Enumerable.Range(0, weapons.Length)
        from step in Enumerable.Range(1, 6)
        select new Skill(6 * weapon + step, $"{weapons[weapon].Name} ท่าที่ {step}")
        {
            WeaponKind = weapon + 1,
            Range = weapons[weapon].Range,
            ComboNum = step,
            ActionMs = weapons[weapon].ActionMs,
            Values = [(SkillValue.Attack, 1, 1)],
        };

    /// <summary>The same blows for the rider of a titan, which reaches a metre farther.</summary>
    public static IEnumerable<Skill> OfTitans() =>
        All().Select(blow => blow with { Index = blow.Index + ComboRules.TitanBlows, Range = blow.Range + 100 });
}
