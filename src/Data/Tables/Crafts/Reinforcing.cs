namespace VQ.Data;

/// <summary>What a gem does in a reinforcement.</summary>
/// <param name="Weight">What one piece counts against <see cref="Reinforcing.ReinforceGravityMax"/>.</param>
public readonly record struct ReinforceGem(int Type, int Weight);

/// <summary>Which gems reinforce which equipment, and how many of them at once.</summary>
public static class Reinforcing
{
    public const string Gems = "itemReinforceList", RareGems = "item_RareReinforceList";
    public const int ReinforceGravityMax = 100;
    public const int ItemKindJewel = 4097;

    public static bool IsEquipment(int itemKind) => itemKind is >= ItemKind.Weapon and <= ItemKind.Unique;

    public static bool IsEventWeapon(ItemInfo item) => item.Kind == ItemKind.Weapon && ItemRules.EventWeapon(item.WeaponType);

    /// <param name="rare">The equipment has a rare option.</param>
    /// <returns>Null for an item that is no gem.</returns>
    public static ReinforceGem? Gem(TableRows gems, int item, bool rare)
    {
        foreach (var row in gems)
            if (row.Int(0) == item) return new(row.Int(1), rare ? Math.Max(1, row.Int(4)) : 1);
        return null;
    }

    public static bool ReinforceGemFits(int itemKind, int type) => itemKind switch
    {
        ItemKind.Weapon or ItemKind.Unique => type is 13 or 14,
        ItemKind.Dress => type is >= 5 and <= 7,
        ItemKind.Hat => type == 20,
        ItemKind.Shoes => type is >= 1 and <= 4,
        ItemKind.Armlet or ItemKind.Bracelet => type is >= 8 and <= 14,
        ItemKind.Cape or ItemKind.Belt => type is >= 8 and <= 12,
        ItemKind.Necklace or ItemKind.Ring or ItemKind.Earring => type is >= 15 and <= 19,
        _ => false,
    };
}
