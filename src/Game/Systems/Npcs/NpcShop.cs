/*
 * Keeps which shop is open and what it offers. A dealer's answer arrives in OnDealerOpened and the
 * mall opens through OnOpenMall; both check that there are goods and then call LayOut, which sets
 * the state that Buying and Selling check before they send anything. Dealer is the key to it all:
 * Forget sets it to 0, and questions still open for the old shop then come to nothing.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The shop that is open beside the bag: a dealer's, or the item mall.</summary>
public sealed class NpcShop(GameSystems hub)
{
    private const int SoldOut = 197;

    /// <summary>The number of the NPC or of the mall; 0 while no shop is open.</summary>
    public int Dealer { get; private set; }

    public int Tab { get; private set; }

    public IReadOnlyList<DealGood> Goods { get; private set; } = [];

    public bool IsOpen => Dealer != 0;

    public bool MallOpen => Dealer == MallDb.DealerIdx;

    public bool AtMerchant => Dealer == BobusangSession.NpcUniqueIdx;

    public ShopBuying Buying { get; } = new(hub);

    public ShopSelling Selling { get; } = new(hub);

    /// <summary>
    /// A shop position packs a tab and a cell. The result is null when it isn't a place for goods
    /// or when nothing lies there.
    /// </summary>
    public DealGood? GoodAt(int shopPos) =>
        ShopPos.IsGood(shopPos)
            ? Goods.FirstOrDefault(good => good.Tab == ShopPos.Tab(shopPos) && good.Pos == ShopPos.Cell(shopPos))
            : null;

    /// <summary>Where the shop has an item; -1 when it has none.</summary>
    public int ShopCellOf(int itemIdx) => Goods.FirstOrDefault(good => good.ItemIdx == itemIdx) is { } at ? ShopPos.Of(at.Tab, at.Pos) : -1;

    public void Buy(int shopPos) => Buying.Begin(shopPos);

    public void Sell(int pos) => Selling.Begin(pos);

    public void OnShopTab(int tab)
    {
        if (!IsOpen) return;
        Tab = tab;
        hub.Deals.TurnPage();
    }

    public void OnShopClose()
    {
        // The merchant must be left first, because ending the deal resets Dealer to 0 and
        // AtMerchant would then be false.
        if (AtMerchant) hub.Game?.Bobusang.Leave();
        if (MallOpen) hub.ResetNpc(); // it holds no deal
        else if (IsOpen) hub.Deals.End();
    }

    public void OnOpenMall()
    {
        if (hub.Blocked() || MallOpen) return;
        if (MallDb.Goods() is not { Count: > 0 } goods)
        {
            hub.SystemLine(Txt.MallEmpty);
            return;
        }
        // This must come before LayOut, as it clears the dealer and the goods.
        hub.Deals.End();
        hub.ItemUi.Selected = -1;
        LayOut(MallDb.DealerIdx, goods);
        // The call toggles, so it would close a bag that is already open.
        if (!hub.ItemUi.InventoryOpen) hub.ItemUi.ToggleInventory();
        hub.Deals.Redraw();
    }

    internal void Bind(GameClient game)
    {
        game.Npc.DealerOpened += OnDealerOpened;
        game.Npc.DealerNoAnswer += () => GiveUp(Txt.ShopNoAnswer);
        Buying.Bind(game.Items);
        Selling.Bind(game.Items);
    }

    internal void Forget()
    {
        Dealer = 0;
        Goods = [];
    }

    /// <summary>
    /// Tab stays as it is, so new stock doesn't move the player to another tab.
    /// </summary>
    internal void Restock(List<DealGood> goods)
    {
        Goods = goods;
        hub.InvalidateItems();
    }

    internal void OnDealerOpened(int dealer)
    {
        // An answer that comes after the hero has died opens no shop.
        if (hub.WorldView is { HeroDead: true }) return;
        var merchant = dealer == BobusangSession.NpcUniqueIdx;
        if ((merchant ? TravellingMerchant.Goods(hub.Game!.Bobusang) : NpcDb.Goods(dealer)) is not { Count: > 0 } goods)
        {
            GiveUp(GameText.Msg(SoldOut, Txt.ShopEmpty));
            return;
        }
        if (merchant) hub.Talk.Close();
        // Has an effect only when there is no target yet; after a talk, the NPC stays the target.
        hub.Talk.AssumeDealer(dealer);
        LayOut(dealer, goods);
        hub.Deals.ShowSideWindow();
    }

    private void LayOut(int dealer, List<DealGood> goods)
    {
        Dealer = dealer;
        Goods = goods;
        // Opens the lowest tab that has goods: with goods on tabs 2 and 3 it is 2. Min throws on
        // an empty list, so callers must check the count first.
        Tab = goods.Min(good => good.Tab);
        hub.Store.Forget();
    }

    private void GiveUp(string why)
    {
        hub.Talk.Notice(why);
        hub.Deals.End();
    }
}
