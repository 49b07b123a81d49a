using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The item window while a shop or the warehouse is open: their cells, and what a click or a drag means then.</summary>
public sealed class DealCells(GameSystems hub) : ItemServicePart(hub)
{
    /// <summary>A shop is open that also buys, which the mall does not.</summary>
    public bool AtDealer => Hub.Shop.IsOpen && !Hub.Shop.MallOpen;

    private bool StoreCellsShown => Hub.Store.IsOpen && !Hub.Store.ListMode;

    public static bool InStore(int pos) => ItemTable.Of(pos) == ItemTable.Pyoguk;

    /// <summary>What activating the cell is called in the open deal; null when it has no part in it.</summary>
    public string? Action(int pos)
    {
        if (ShopPos.Is(pos)) return Hub.Shop.GoodAt(pos) != null ? Txt.ShopBuy : null;
        if (AtDealer && InBag(pos)) return GameText.Label(ItemTexts.Sell, Txt.ShopSell);
        if (!StoreCellsShown) return null;
        return InStore(pos) ? Txt.StoreWithdraw : InBag(pos) ? Txt.StoreDeposit : null;
    }

    /// <summary>False when the cell has no part in a deal.</summary>
    public bool Activate(int pos)
    {
        if (ShopPos.Is(pos)) Hub.Shop.Buy(pos);
        else if (AtDealer && InBag(pos)) Hub.Shop.Sell(pos);
        else if (InStore(pos) || (StoreCellsShown && InBag(pos))) Hub.Store.Activate(pos);
        else return false;
        return true;
    }

    /// <summary>False when neither cell has a part in a deal.</summary>
    public bool Move(int from, int to)
    {
        if (ShopPos.Is(from) && ShopPos.Is(to)) return true;
        if (ShopPos.Is(from)) Hub.Shop.Buy(from);
        else if (ShopPos.Is(to)) Hub.Shop.Sell(from);
        else if (InStore(from) || InStore(to)) Hub.Store.Move(from, to);
        else return false;
        return true;
    }

    public void Fill(ItemWindowModel model)
    {
        if (Hub.Shop.IsOpen) model.Shop = ShopView(Hub.Shop.Goods, model.Slots);
        if (Hub.Store.IsOpen) model.Store = StoreView(Hub.Store.Pages);
    }

    private static bool InBag(int pos) => ItemTable.Of(pos) == ItemTable.Inventory;

    private ShopView ShopView(IEnumerable<DealGood> goods, Dictionary<int, ItemSlotView> slots)
    {
        var mall = Hub.Shop.MallOpen;
        var title = mall ? Txt.MallShop : Hub.Talk.Target?.Name is { Length: > 0 } keeper ? keeper : Txt.ShopTitle;
        var view = new ShopView { Mall = mall, Title = title, Tab = Hub.Shop.Tab };
        foreach (var good in goods)
        {
            if (!view.Tabs.Contains(good.Tab)) view.Tabs.Add(good.Tab);
            if (good.Tab != view.Tab) continue;
            var pos = ShopPos.Of(good.Tab, good.Pos);
            slots[pos] = new ItemSlotView
            {
                Pos = pos,
                ItemIdx = good.ItemIdx,
                Count = good.Count > 0 ? $"{good.Count}" : "",
                Unusable = Bag.Window.Unwearable(ItemDb.Get(good.ItemIdx)),
            };
        }
        view.Tabs.Sort();
        return view;
    }

    private StoreView StoreView(int pages)
    {
        var view = new StoreView
        {
            Title = Txt.StoreTitle,
            Pages = pages,
            ListMode = pages == 0 || Hub.Store.ListMode,
            Page = Math.Clamp(Hub.Store.Page, 0, Math.Max(pages - 1, 0)),
            Money = GameText.Num(Game.Npc.WarehouseMoney) + (pages > 0 ? " / " + GameText.Num(NpcDb.WarehouseMaxMoney(pages)) : ""),
        };
        if (!view.ListMode) return view;

        for (var page = 1; page <= NpcDb.WarehouseRows; page++)
        {
            var size = $"{page} · {page * NpcSession.WarehouseTabCells}{(page <= pages ? Txt.StoreOwned : "")}";
            view.ListRows.Add([size, GameText.Num(NpcDb.WarehouseMaxMoney(page)), GameText.Num(NpcDb.WarehousePagePrice(page))]);
        }
        if (pages == 0) view.Note = Txt.StoreNoPage;
        else if (pages >= NpcSession.WarehouseTabs) view.Note = GameText.Msg(ItemTexts.AllPagesBought, Txt.StoreAllPages);
        return view;
    }
}
