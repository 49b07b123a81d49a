namespace VQ.Net;

/// <summary>What the hero is doing, and what the player has chosen.</summary>
public interface IHeroLookups
{
    /// <summary>The hero is alive and idle, and may call a titan.</summary>
    bool HeroCanRecall { get; }

    /// <summary>Loot that is offered to the hero is declined at once.</summary>
    bool AutoCloseLoot { get; }

    /// <summary>Where the training list keeps an ability; -1 for one that it doesn't have.</summary>
    int AbilityPosition(int ability);

    /// <summary>The hero may offer this item in a trade.</summary>
    bool CanAdd(ITEMBASE item);

    /// <summary>Summons or seals the pet of an item. False when nothing was asked for.</summary>
    bool ActivateSummonItem(ITEMBASE item);

    /// <summary>The bounty that is put on the hero's killer at once; 0 asks the player.</summary>
    uint AutoRegist();
}
