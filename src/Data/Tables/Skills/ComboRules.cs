namespace VQ.Data;

/// <summary>The basic attack combos: each weapon type has different steps, numbered as skills.</summary>
public static class ComboRules
{
    /// <summary>Added to the numbers of basic attacks while the hero rides a titan.</summary>
    public const int TitanBlows = 10000;

    /// <summary>Steps of one weapon's combo.</summary>
    public const int MaxComboNum = 6;
    /// <summary>Marks a martial art instead of a step.</summary>
    public const int SkillComboNum = 100;

    private const float FramesPerSecond = 30;

    // By weapon type.
    private static readonly int[] firstStep = [7, 1, 7, 13, 19, 25, 31, 0, 50, 51, 52, 80];
    private static readonly int[] delayMs = [150, 120, 150, 150, 150, 50, 80, 0, 0, 0, 150, 50];

    // The first skill of each run of steps, its last one, and the motion of the first.
    private static readonly (int First, int Last, int Motion)[] motions =
    [
        (1, 6, 71), (7, 12, 101), (13, 18, 131), (19, 24, 161), (25, 30, 191), (31, 36, 221), (52, 57, 131), (80, 80, 101), (81, 81, 110),
    ];

    public static int ComboMin(int weaponType) => (uint)weaponType < firstStep.Length ? firstStep[weaponType] : 0;

    /// <summary>Pause between two steps.</summary>
    public static int ComboDelayMs(int weaponType) => (uint)weaponType < delayMs.Length ? delayMs[weaponType] : 0;

    /// <summary>From the beginning of a step to its hit.</summary>
    public static float HitDelaySeconds(int skillIdx) => HitFrame(skillIdx) / FramesPerSecond;

    /// <summary>The motion of a step, 0 for what is none.</summary>
    public static int AttackMotion(int skillIdx)
    {
        if (skillIdx is > TitanBlows and < TitanBlows + 100) skillIdx -= TitanBlows;
        foreach (var (first, last, motion) in motions)
            if (skillIdx >= first && skillIdx <= last) return motion + skillIdx - first;
        return 0;
    }

    public static bool IsCombo(int skillIdx) => skillIdx is >= 1 and <= 36 or >= 50 and <= 57 or >= 80 and <= 85;

    private static int HitFrame(int skillIdx) => skillIdx switch
    {
        1 => 11,
        2 or 6 => 15,
        3 or 5 => 18,
        4 or 13 or 19 or 32 or 52 => 14,
        7 or 8 or 80 => 13,
        14 or 53 => 16,
        20 => 20,
        25 or 26 => 24,
        31 => 17,
        81 => 4,
        _ => 12,
    };
}
