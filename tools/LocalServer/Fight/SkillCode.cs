namespace VQ.LocalServer;

/// <summary>What the values of a skill stand for, as its table numbers them.</summary>
public static class SkillCode
{
    public const int Attack = 11, MoreAttack = 12, InnerMin = 13, InnerMax = 14, Burns = 15, MoreDefence = 22,
        Regrows = 28, Life = 30, Damage = 52, RegrowsShare = 54;
}
