using VQ.Game.Systems;

namespace VQ.Game.Sync;

/// <summary>The bounty that the automatic hunt puts on the hero's killer: one for each life on a map.</summary>
internal sealed class HuntBounty(Visit visit)
{
    private bool bountySent;

    /// <returns>0 for none.</returns>
    public uint Offer()
    {
        if (bountySent || GameSystems.I?.AutoHunt is not { Hunting: true, Hunt.registerBounty: true } auto) return 0;
        var price = auto.Hunt.bountyPrice;
        if (price is < HuntSettings.LeastBounty or > HuntSettings.MostBounty || visit.Session.Money < price) return 0;
        bountySent = true;
        return (uint)price;
    }

    public void OnRevived() => bountySent = false;
}
