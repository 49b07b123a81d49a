using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What is done to many items at once: tidying the bag, and selling or discarding the selected cells.</summary>
public sealed class BagCommands(GameSystems hub) : ItemService(hub)
{
    public void Tidy()
    {
        if (Session == null) return;
        if (Items.TidyDelaySeconds > 0) Notice(ItemDb.Msg(ItemTexts.TidyTooSoon, Items.TidyDelaySeconds));
        else if (World is { HeroDead: true } || Hub.Trade.Busy) Notice(ItemTexts.TidyNotNow);
        else if (!Items.All.Any(item => item.Position < ItemTable.InventoryEnd)) Notice(ItemTexts.TidyEmpty);
        else if (Bag.Takers.AnyHoldsItem) Notice(ItemTexts.TidyItemHeld);
        else if (Hero?.ChrTotalInfo.bPKMode == true || Game!.Pk.Looted) Notice(ItemTexts.TidyInPk);
        else Items.TidySyn();
    }

    public void SellSelected()
    {
        if (Ui is not ItemUiUxel window || Hero == null || !Bag.Deal.AtDealer || Bag.Guards.SafeLocked()) return;
        Hub.Shop.Selling.SellMany(Selected(window));
    }

    public void ClearSelected()
    {
        if (Ui is not ItemUiUxel window || Hero == null || !Selected(window).Any()) return;
        Ask(ItemDb.Msg(ItemTexts.AskClearSelected), Discard, window.BagUnlockAll);

        void Discard()
        {
            Items.DiscardMany([.. Selected(window).Where(MayGo)]);
            window.BagUnlockAll();
        }
    }

    private bool MayGo(int pos) =>
        At(pos) is { IsLocked: false } item && !Bag.Guards.LinkLocked(item) && !Bag.Guards.TitanPaperRegistered(item);

    private static IEnumerable<int> Selected(ItemUiUxel window) =>
        Enumerable.Range(ItemTable.InventoryStart, ItemTable.InventoryEnd).Where(window.BagIsLocked);
}
