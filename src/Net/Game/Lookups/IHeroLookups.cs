namespace VQ.Net;

/// <summary>What the hero is about, and what his player has chosen for him.</summary>
public interface IHeroLookups
{
    /// <summary>He stands free, and may call his titan.</summary>
    bool HeroCanRecall { get; }

    /// <summary>A loot that is offered to him is declined at once.</summary>
    bool AutoCloseLoot { get; }

    /// <summary>Where the training list keeps an ability; -1 for one that it doesn't have.</summary>
    int AbilityPosition(int ability);

    /// <summary>He may offer this item in a trade.</summary>
    bool CanAdd(ITEMBASE item);

    /// <summary>Summons or seals the pet of an item. False when nothing was asked for.</summary>
    bool ActivateSummonItem(ITEMBASE item);

    /// <summary>The prize that is put on his killer at once; 0 asks the player.</summary>
    uint AutoRegist();
}
