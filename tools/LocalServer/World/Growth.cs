namespace VQ.LocalServer;

/// <summary>What a character's level gives it.</summary>
public static class Growth
{
    public const ushort BaseValue = 12; // of strength, agility, body and pulse alike
    public const int PointsForLevel = 3;
    public const ushort MaxLevel = 99;

    public static uint MaxLife(int level) => (uint)(200 + 60 * level);

    public static uint MaxMana(int level) => (uint)(100 + 25 * level);

    /// <summary>Experience from this level to the next.</summary>
    public static long Exp(int level) => 50L * level * level + 50;
}
