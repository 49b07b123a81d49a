using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Answers from the world that is shown and from the player's choices. Without a world the hero may do nothing.</summary>
public sealed class HeroLookups : IHeroLookups
{
    public bool HeroCanRecall =>
        WorldSync.I is { HeroDead: false, InDeal: false, ManualRest: false, HeroInSkill: false, HeroMoving: false };

    public bool AutoCloseLoot => GameSystems.I?.AutoHunt is { Hunting: true, Hunt.closePkLoot: true };

    public int AbilityPosition(int ability) => TrainingEntry.Find(ability)?.QuickSourcePosition ?? -1;

    public bool CanAdd(ITEMBASE item) => GameSystems.I?.Trade.Offers.ExchangeCanAdd(item) == true;

    public bool ActivateSummonItem(ITEMBASE item) => GameSystems.I?.Pets.Items.UseSummonItem(item) == true;

    public uint AutoRegist() => WorldSync.I?.Current?.Bounty.Offer() ?? 0;
}
