namespace VQ.UiKit;

/// <summary>What the player does with items. Positions are the servers' own, or a shop's: see <see cref="ShopPos"/>.</summary>
public interface IItemEvents
{
    void OpenCurrencyExchange();

    void SortBagPage(int page);

    void SortMallPage(int page);

    /// <summary>Uses, wears or takes off.</summary>
    void OnItemActivate(int pos);

    void OpenAppearanceSlots();

    /// <summary>Into a shop this sells, out of one it buys.</summary>
    void OnItemMove(int from, int to, bool split);

    void OnItemDiscard(int pos);

    void OnItemMix(int pos);

    void OnItemSplit(int from, int to);

    List<TipLine>? ItemTip(int pos);

    /// <summary>What activating the item is called; null when it does nothing.</summary>
    string? ItemAction(int pos);

    bool ItemCanSplit(int pos);

    bool ItemCanDiscard(int pos);

    void OnStatPoint(int kind);

    void OnStatMinus(int kind);

    void OnShopTab(int tab);

    void OnShopClose();

    void OnOpenMall();

    void OnStorePage(int page);

    /// <param name="deposit">False withdraws.</param>
    void OnStoreMoney(bool deposit);

    void OnStoreBuyPage();

    /// <param name="list">Shows the list of pages instead of the items.</param>
    void OnStoreList(bool list);

    void OnStoreClose();

    void OnInventoryClosed();
}
