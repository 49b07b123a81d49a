namespace VQ.Net;

/// <summary>Places in the block of values that the titan table has for each grade of a titan.</summary>
public static class TitanColumn
{
    /// <summary>The first of four speeds: running, then the three lightfoots.</summary>
    public const int Speed = 1;

    public const int Fuel = 7, Spell = 8, Critical = 9, Distance = 10;
    public const int MeleeMin = 11, MeleeMax = 12, RangeMin = 13, RangeMax = 14, Defense = 15, Magic = 16;

    /// <summary>The first of the five elements.</summary>
    public const int Resist = 17;

    public const int CooldownCutMs = 22, RecallMs = 23;
}
