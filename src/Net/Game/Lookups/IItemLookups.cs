namespace VQ.Net;

/// <summary>What the tables say about items, by their number, and about the pets and titans that some of them call.</summary>
public interface IItemLookups
{
    /// <summary>0 for an unknown item.</summary>
    int ItemKindOf(int item);

    /// <summary>Null for an unknown item.</summary>
    string? ItemNameOf(int item);

    /// <summary>Several pieces share one slot.</summary>
    bool IsStackable(int item);

    bool IsShopItem(int item);

    bool IsSingleUseShopItem(int item);

    /// <summary>The item is removed when its time is up.</summary>
    bool RemoveOnShopExpiry(int item);

    /// <summary>The item summons something and is not used up.</summary>
    bool IsReusableSummonItem(int item);

    bool IsTitanItem(int item);

    /// <summary>The skill points that using it gives.</summary>
    uint RedistributionCredit(int item);

    /// <summary>The option that a book adds to a skill; 0 for none.</summary>
    int OptionIndexByItem(int item);

    /// <summary>The effect of a mall item on its owner's values begins or ends.</summary>
    void ShopItemOptionChanged(SHOPITEMOPTION values, int item, bool on);

    uint PetRule(string key);

    /// <summary>The most that a pet can have.</summary>
    uint PetStamina(int kind, int grade);

    int TitanRule(string key);

    /// <summary>A value of a titan's kind and grade, by its <see cref="TitanColumn"/>.</summary>
    int TitanGradeValue(TITAN_TOTALINFO titan, int column);

    /// <summary>What an item on the hero's titan adds to the factor of its cooldown.</summary>
    float ShopRecallRate(int item);
}
