/*
 * Builds the bag window from kit art: a header, tabs, one tab of cells, two balances and the
 * exchange and mall buttons. Build makes the scaled frame first and places the rest in the frame's
 * own 512 by 596 units, so only Frame deals with the screen size. Whether the cells stand for the
 * ordinary or the mall bag depends on the window's MallBag flag, which shifts the first position.
 * Balances and the busy note follow the model through the context's bindings.
 */
using VQ.Net;
using static VQ.Game.Windows.ItemWidgets;

namespace VQ.Game.Windows;

/// <summary>The bag in the kit's look, for when its dialog document isn't there. The mall bag takes the items' place.</summary>
internal static class KitBag
{
    public const string ExchangeText = "Won ↔ VQ";
    private const float Width = 512, Height = 596;
    private const int Columns = 5;

    public static RectNode Build(ItemViewContext context)
    {
        var window = context.Window;
        var bag = Frame(context);
        Ui.ArtBox(bag, "satchel", "bag", 132, 9, 56, 46);
        MallLabel(bag, window.MallBag ? Txt.MallBag : Txt.BtnBag, 31, Ui.TextMain, 194, 6, 185, 48, TextAlign.MiddleLeft);
        Ui.WindowClose(bag, window.ToggleInventory).At(454, 8, 44, 44);
        if (!window.MallBag) BagButton(bag, "จัดเรียง", 20, 66, 96, 36, jade: false, context.Report(e => e.SortBagPage(window.Tab)));
        var busy = MallLabel(bag, Txt.ItemBusy, 15, Ui.TextDim, 16, 8, 108, 42);
        context.Bind(model => busy.Node.Active = model.Busy);

        // Each pass of a foreach has its own variable, so each click opens its own tab.
        foreach (var tab in Enumerable.Range(0, ItemUiUxel.BagTabs))
            BagButton(bag, $"{tab + 1}", 128 + 67 * tab, 66, 55, 36, jade: tab == window.Tab, () => window.ShowTab(tab));
        // Tabs are consecutive runs of positions, and the mall bag uses the same runs from its own
        // start.
        var first = ItemUiUxel.CellsPerTab * window.Tab + (window.MallBag ? ItemTable.ShopInvenStart : 0);
        for (var i = 0; i < ItemUiUxel.CellsPerTab; i++)
        {
            var (row, column) = Math.DivRem(i, Columns);
            // Cell 7 is row 1, column 2, and so lies at 218, 195.
            var tile = Ui.ArtBox(bag, $"bag slot {first + i}", "tile", 38 + 90 * column, 118 + 77 * row, 80, 74, hit: true);
            window.Cells.Make(tile.Node, first + i, 0, 0, 80, 74, tile);
        }

        Ui.ArtBox(Balance(context, bag, "เงิน", 433, static model => model.Gold), "currency", "money0", 9, 4, 34, 29);
        BagButton(bag, ExchangeText, 257, 433, 226, 38, jade: true, context.Report(e => e.OpenCurrencyExchange()));
        VqCoin(Balance(context, bag, "ZI Rada", 471, static model => model.GoldMoney), 12, 4, 29);
        BagButton(bag, window.MallBag ? Txt.BtnBag : Txt.MallBag, 53, 520, 192, 50, jade: true, () => window.MallBag = !window.MallBag);
        BagButton(bag, Txt.MallShop, 265, 520, 192, 50, jade: false, context.Report(e => e.OnOpenMall()));
        return bag;
    }

    private static RectNode Frame(ItemViewContext context)
    {
        var lowerHalf = context.Window.SideOpen && context.Portrait;
        var s = Math.Min(1, Math.Min((context.Width - 16) / Width, (context.Height - 16) / Height));
        // A side window needs room too: above the bag in portrait, otherwise its full width plus
        // 24 for margins.
        if (context.Window.SideOpen)
            s = Math.Min(s, lowerHalf ? (context.Height / 2 - 12) / Height : (context.Width - SideWindow.Width - 24) / Width);
        // Applied after the limits, so the bag is at most 0.7 of its design size. At 1280 by 720
        // it is about 358 by 417, with its left edge near 914.
        s *= 0.7f;
        var left = context.Portrait ? (context.Width - Width * s) / 2 : context.Width - Width * s - 8;
        var top = lowerHalf ? context.Height / 2 : (context.Height - Height * s) / 2;
        var bag = Ui.ArtBox(context.Layer, "window bag", "window", left, top, Width, Height, hit: true).Rt;
        bag.Scale = new Vector3(s);
        WindowMover.Window(bag, context.Window.MallBag ? "mall bag" : "inventory", 58);
        return bag;
    }

    private static RectNode Balance(ItemViewContext context, RectNode bag, string currency, float y, Func<ItemWindowModel, string> amount)
    {
        var line = Ui.ArtBox(bag, "balance", "nav", 26, y, 226, 38).Rt;
        MallLabel(line, currency, 17, Ui.TextMain, 49, 1, 91, 36, TextAlign.MiddleLeft);
        context.Bind(Line(line, "", 19, Ui.TextMain, 132, 1, 85, 36, TextAlign.MiddleRight), amount);
        // The line is returned so that the caller can put a coin on it.
        return line;
    }
}
