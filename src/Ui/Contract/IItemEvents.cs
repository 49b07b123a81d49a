namespace VQ.UiKit;

/// <summary>What the player does with items. Positions are the servers' own, or a shop's: see <see cref="ShopPos"/>.</summary>
public interface IItemEvents
{
    /// <summary>Opens the coin exchange of the running trade, or invites the selected player to a trade.</summary>
    void OpenCurrencyExchange();

    /// <summary>Sorts the whole bag; the page is ignored.</summary>
    void SortBagPage(int page);

    /// <summary>Sorts one page of the mall bag, counted from 0.</summary>
    void SortMallPage(int page);

    /// <summary>Uses, wears or takes off.</summary>
    void OnItemActivate(int pos);

    /// <summary>Opens the list of slots whose look can be changed.</summary>
    void OpenAppearanceSlots();

    /// <summary>Into a shop this sells, out of one it buys.</summary>
    void OnItemMove(int from, int to, bool split);

    /// <summary>The player throws an item away; the game asks for confirmation first.</summary>
    void OnItemDiscard(int pos);

    /// <summary>Opens the forge with this item of the bag as its base.</summary>
    void OnItemMix(int pos);

    /// <summary>Splits a stack; the game asks how many pieces go to the empty cell.</summary>
    void OnItemSplit(int from, int to);

    /// <summary>Lines of the tooltip for a position; null for an empty one.</summary>
    List<TipLine>? ItemTip(int pos);

    /// <summary>What activating the item is called; null when it does nothing.</summary>
    string? ItemAction(int pos);

    /// <summary>Identifies the action that activating the item would trigger now. Equal objects mean the same action.</summary>
    object? ActionKey(int pos);

    bool ItemCanSplit(int pos);

    bool ItemCanDiscard(int pos);

    void OnStatPoint(int kind);

    void OnStatMinus(int kind);

    /// <summary>The player selects a tab of the open shop, counted from 0.</summary>
    void OnShopTab(int tab);

    void OnShopClose();

    void OnOpenMall();

    /// <summary>The player selects a page of the warehouse, counted from 0.</summary>
    void OnStorePage(int page);

    /// <param name="deposit">True to deposit, false to withdraw.</param>
    void OnStoreMoney(bool deposit);

    /// <summary>The player wants to buy another page of the warehouse.</summary>
    void OnStoreBuyPage();

    /// <param name="list">Shows the list of pages instead of the items.</param>
    void OnStoreList(bool list);

    void OnStoreClose();

    /// <summary>The bag was closed; this also closes the shop or the warehouse beside it.</summary>
    void OnInventoryClosed();
}
