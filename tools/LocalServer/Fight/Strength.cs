/*
 * Computes a hero's attack range, defence and weapon type from what he wears, and the damage that
 * is left of a blow after defence. Attack and Defence add up the worn items on top of
 * Growth.BaseValue and then apply the hero's skill bonus as a share. Nothing is stored, so a
 * change of equipment counts from the next call.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>How hard a hero strikes and how much he bears. His player is shown the same numbers.</summary>
public static class Strength
{
    private const int Weapon = ProtoConst.TP_WEAR_START + 1;
    private const int BareHands = 5, Fists = 2;

    /// <summary>What a blow takes from somebody. The clients' large map warns of monsters by the same rule.</summary>
    public static uint Damage(float attack, int attackerLevel, int defence)
    {
        // Defence takes at most nine tenths, and a blow takes at least 1. Attack 80 at level 5
        // against defence 50: (100 + 50) / (150 + 150) = 0.5, so 40 is left.
        double kept = 1 - Math.Min(0.9, (defence * 2 + 50) / (attackerLevel * 30 + 150.0));
        return Math.Max(1, (uint)(kept * attack));
    }

    public static (int Min, int Max) Attack(Hero hero, Lore lore)
    {
        int power = Growth.BaseValue, agility = Growth.BaseValue, min = 0, max = 0;
        bool shoots = false;
        foreach (var worn in hero.Character.Worn())
        {
            if (lore.Item(worn.Kind) is not { } item) continue;
            power += item.GenGol;
            agility += item.MinChub;
            min += item.MeleeMin + item.RangeMin;
            max += item.MeleeMax + item.RangeMax;
            // A weapon with a ranged maximum makes agility count instead of power.
            shoots |= worn.Position == Weapon && item.RangeMax > 0;
        }
        if (max == 0) (min, max) = (BareHands, BareHands);
        float share = 1 + hero.Bonus(SkillCode.MoreAttack);
        return ((int)(Power(shoots ? agility : power, min) * share), (int)(Power(shoots ? agility : power, max) * share));
    }

    public static int Defence(Hero hero, Lore lore)
    {
        float body = Growth.BaseValue, armour = 0;
        foreach (var worn in hero.Character.Worn())
        {
            if (lore.Item(worn.Kind) is not { } item) continue;
            body += item.CheRyuk;
            armour += item.PhyDef;
        }
        return (int)((armour + body * 0.4f) * (1 + hero.Bonus(SkillCode.MoreDefence)));
    }

    public static int WeaponType(Hero hero, Lore lore) =>
        hero.Character.Worn().FirstOrDefault(worn => worn.Position == Weapon) is { } weapon && lore.Item(weapon.Kind) is { WeaponType: > 0 and var type } ? type : Fists;

    /// <summary>
    /// With value 12 and weapon 5: (2.024 * 5.3 + 12) * 0.74 + 0 = 16.8, which Attack cuts to 16 if
    /// there is no bonus. The last term is negative below 12 and stops growing at 37.
    /// </summary>
    private static double Power(int value, int weapon) =>
        ((value + 1000) / 500.0 * ((value + 200) / 200.0 * weapon) + value) * 0.74 + Math.Min(value - 12, 25);
}
