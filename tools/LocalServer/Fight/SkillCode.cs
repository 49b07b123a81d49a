namespace VQ.LocalServer;

/// <summary>What the values of a skill stand for, as its table numbers them.</summary>
public static class SkillCode
{
    public const int Attack = 11, MoreAttack = 12, InnerMin = 13, InnerMax = 14, Burns = 15, CounterBlows = 20, MoreDefence = 22,
        MoreDodging = 25, Regrows = 28, Life = 30, LessDefence = 44, LessAttack = 46, MoreExp = 48, Damage = 52, StealsMana = 53,
        RegrowsShare = 54, StealsLifeShare = 58, StealsLife = 59, MoreLife = 60, MoreMana = 61;
}
