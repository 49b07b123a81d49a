namespace VQ.Data;

/// <summary>What the world needs of a skill; <see cref="SkillInfo"/> has all of it.</summary>
public sealed class SkillRow
{
    public int Index;
    public int RestrictLevel;
    public int WeaponKind;
    public int Range, TargetRange;
    public int ComboNum;
    public int DelayTime;
    /// <summary>Length of its motion in milliseconds, 0 when unknown.</summary>
    public int AnimMs;

    internal static SkillRow From(int index, TableRow row) => new()
    {
        Index = index,
        RestrictLevel = row.Int(3),
        WeaponKind = row.Int(7),
        Range = row.Int(8),
        TargetRange = row.Int(10),
        ComboNum = row.Int(20),
        DelayTime = row.Int(29),
    };
}
