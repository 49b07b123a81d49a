using VQ.Game.Hud;
using VQ.Game.Legacy;

namespace VQ.Game.Systems;

/// <summary>The open windows that take items from the bag. A click on a cell goes to the first window that takes its item.</summary>
public sealed class BagTakers(GameSystems hub)
{
    public bool AnyHoldsItem => All().Any(static taker => taker.HoldsItem);

    public bool Takes(int pos) => All().Any(taker => taker.Takes(pos));

    /// <summary>
    /// The same for a right click. The pet's bag may stay open for hours, and whoever trades, sells or stores for the guild shows items
    /// in the chat: these windows leave the item's menu alone.
    /// </summary>
    public bool TakesRightClick(int pos) =>
        All().Any(taker => taker is not (PetBag or ExchangePage or StallWindow or GuildWarehouseWindow) && taker.Takes(pos));

    /// <returns>False when no window takes the cell's item, so that the item is used.</returns>
    public bool Take(int pos) => Offer(All(), pos);

    /// <summary>For a click on the empty place of a window that takes items.</summary>
    public void AskForItem()
    {
        if (!hub.ItemUi.InventoryOpen) hub.ItemUi.ToggleInventory();
        hub.SystemLine(HudLayout.ForInputDevice("ดับเบิลคลิกไอเทมในกระเป๋าเพื่อวางที่นี่"));
    }

    /// <summary>The open windows of one kit that take items.</summary>
    internal static IEnumerable<IBagTaker> Among(LegacyKit kit) => kit.Windows.Where(static window => window.Open).OfType<IBagTaker>();

    /// <inheritdoc cref="Take"/>
    internal static bool Offer(IEnumerable<IBagTaker> takers, int pos)
    {
        var taker = takers.FirstOrDefault(taker => taker.Takes(pos));
        taker?.Take(pos);
        return taker != null;
    }

    private IEnumerable<IBagTaker> All()
    {
        if (LegacyMixWindow.Taker is { } forge) yield return forge;
        foreach (var window in LegacyKit.OpenWindows())
            if (window is IBagTaker taker) yield return taker;
        if (hub.GameHud is not { } hud) yield break;
        yield return hud.Trade;
        yield return hud.PetBag; // last: it stays open while other windows ask for an item
    }
}
