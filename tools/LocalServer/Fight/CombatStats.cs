/*
 * Turns a hero's powers into an attack range and a defence, and weighs an attack against a
 * defence. Hero.Strike draws its blow from the range that Attack returns, while Damage works on
 * bare numbers and so suits any fighter. Nothing is stored here: results follow the hero's current
 * powers, weapon, titan and lasting skills.
 */
using VQ.Data;

namespace VQ.LocalServer;

/// <summary>A hero's attack and defence. The client shows the player the same numbers.</summary>
public static class CombatStats
{
    private const int BareHands = 5, Fists = 2;

    /// <summary>The life that a blow takes from its target. The clients' large map warns of monsters by the same rule.</summary>
    public static uint Damage(float attack, int attackerLevel, int defence)
    {
        // Defence stops at most nine tenths. At attacker level 10, defence 100 stops 250 / 450, so
        // an attack of 100 takes 44 life.
        var kept = 1 - Math.Min(0.9, (defence * 2 + 50) / (attackerLevel * 30 + 150.0));
        return Math.Max(1, (uint)(kept * attack));
    }

    public static (int Min, int Max) Attack(Hero hero, GameData gameData)
    {
        if (hero.Titan?.Stats() is { } titan) return (titan.MeleeMin, titan.MeleeMax);
        var powers = hero.Powers;
        var value = Weapon(hero, gameData)?.RangeMax > 0 ? powers.Attributes.MinChub : powers.Attributes.GenGol;
        var (min, max) = powers.WeaponMax == 0 ? (BareHands, BareHands) : (powers.WeaponMin, powers.WeaponMax);
        // Bonuses are fractions of 1, and Hero.Bonus gives the strongest skill, not a sum: 0.2
        // more and 0.05 less make 1.15.
        var share = 1 + hero.Bonus(SkillCode.MoreAttack) - hero.Bonus(SkillCode.LessAttack);
        return ((int)(Power(value, min) * share), (int)(Power(value, max) * share));
    }

    public static int Defence(Hero hero) =>
        (int)((hero.Powers.Armour + hero.Powers.Attributes.CheRyuk * 0.4f)
            * (1 + hero.Bonus(SkillCode.MoreDefence) - hero.Bonus(SkillCode.LessDefence))
            * GuildPointDesk.Factor(hero, PlusKind.Defence));

    public static int WeaponType(Hero hero, GameData gameData) =>
        Weapon(hero, gameData) is { WeaponType: > 0 } weapon ? weapon.WeaponType : Fists;

    private static ItemInfo? Weapon(Hero hero, GameData gameData) =>
        hero.Items.At(Slots.Weapon) is { } weapon ? gameData.Item(weapon.Kind) : null;

    /// <summary>
    /// The last term is negative below 12 points and stops growing at 37. With 12 points and a
    /// weapon of 5 the result is about 16.8.
    /// </summary>
    private static double Power(int value, int weapon) =>
        ((value + 1000) / 500.0 * ((value + 200) / 200.0 * weapon) + value) * 0.74 + Math.Min(value - 12, 25);
}
