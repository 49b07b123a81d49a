/*
 * Builds the panel of a shop or warehouse next to the bag. Shop and Store work out their height
 * from the cell size, have Frame make, scale and place the panel, and then add tabs, cells and the
 * money line in its unscaled units. Frame relies on the bag being built already, because Beside
 * reads its place on the screen. Money is refreshed by bindings, whereas a change in Key's text
 * calls for a rebuild.
 */
using VQ.Net;
using static VQ.Game.Windows.ItemWidgets;

namespace VQ.Game.Windows;

/// <summary>A shop or the warehouse, beside the bag. It is shown for as long as the model has one.</summary>
internal static class SideWindow
{
    public const float Width = 396;
    private const float Gap = 6, GridTop = 92;
    /// <summary>
    /// The heights leave room for 30 cells, 6 rows of five or 5 rows of six; more would run into
    /// the money line.
    /// </summary>
    private const int PageCells = NpcSession.WarehouseTabCells; // a shop's tab has as many

    /// <summary>A text that changes whenever the window has to be rebuilt; empty without a window.</summary>
    public static string Key(ItemWindowModel model) => model switch
    {
        { Shop: { } s } => $"S|{s.Title}|{s.Tab}|{string.Join(',', s.Tabs)}",
        { Store: { } s } => $"W|{s.Title}|{s.Pages}|{s.Page}|{(s.ListMode ? 1 : 0)}|{s.ListRows.Count}|{s.Note}",
        _ => "",
    };

    public static void Shop(ItemViewContext context, ShopView shop, RectNode? bag)
    {
        var cell = context.Portrait ? 52 : 62;
        // With cells of 62 the money line is at 6 * 68 + 92 = 500, and the panel is 544 high.
        var moneyTop = 6 * (cell + Gap) + GridTop;
        var win = Frame(context, shop.Title, MenuSymbol.Shape.Shop, context.Report(e => e.OnShopClose()), moneyTop + 44, bag);
        context.Window.Cells.Attach(win, ShopPos.Drop);
        var tabs = Math.Max(1, shop.Tabs.Count);
        // The tabs share 360 units with gaps of 4: four of them reach the limit of 85, six get
        // about 56.7. At least one is assumed, so that an empty list doesn't divide by zero.
        var width = Math.Min(85, (360f - 4 * (tabs - 1)) / tabs);
        foreach (var (k, tab) in shop.Tabs.Index())
        {
            var button = Ui.ClassicButton(win, $"{tab + 1}", context.Report(e => e.OnShopTab(tab)), 19, jade: tab == shop.Tab);
            button.At(18 + (width + 4) * k, 50, width, 36).Rt.Name = $"shop tab {tab}"; // the new player's guide points at it
        }
        Grid(context, win, ShopPos.Of(shop.Tab, 0), 5, cell);
        context.Bind(Line(win, "", 19, Ui.Gold, 24, moneyTop, 348, 32), static model => "เงิน  " + model.Gold);
    }

    public static void Store(ItemViewContext context, StoreView store, RectNode? bag)
    {
        var cell = context.Portrait ? 50 : 55;
        var moneyTop = 5 * (cell + Gap) + GridTop;
        var win = Frame(context, store.Title, MenuSymbol.Shape.Chest, context.Report(e => e.OnStoreClose()), moneyTop + 106, bag);
        foreach (var page in Enumerable.Range(0, NpcSession.WarehouseTabs))
        {
            var owned = page < store.Pages;
            var shown = owned && !store.ListMode && page == store.Page;
            var button = Ui.ClassicButton(win, $"{page + 1}", context.Report(e => e.OnStorePage(page)), 19, shown);
            button.At(18 + 50 * page, 50, 46, 36);
            // A page not owned is only dimmed; its click is still reported.
            if (!owned) button.Text!.Color = new Color(0.55f, 0.58f, 0.66f, 0.7f);
        }
        // There is a way back from the list only if a page is owned. With none, the button keeps
        // its buying text and asks for the list again.
        var back = store is { ListMode: true, Pages: > 0 };
        var style = store.ListMode ? Ui.BtnStyle.Gold : Ui.BtnStyle.Dark;
        Ui.Button(win, back ? Txt.StoreItems : Txt.StoreBuyPage, style, Ui.TextMain, 16,
            context.Report(e => e.OnStoreList(!back))).At(268, 50, 110, 36);

        if (store.ListMode)
        {
            PageList(win, store);
            Ui.PrimaryButton(win, Txt.StoreBuyPage, context.Report(e => e.OnStoreBuyPage()), 21).At(22, moneyTop - 58, 352, 54);
        }
        else Grid(context, win, ProtoConst.TP_PYOGUK_START + PageCells * store.Page, 6, cell);

        // The store may be gone from a model that arrives before the next build, hence the null
        // check.
        context.Bind(Line(win, "", 19, Ui.Gold, 24, moneyTop, 348, 32), static model => "เงินในโกดัง  " + model.Store?.Money);
        Ui.SecondaryButton(win, Txt.StoreMoneyIn, context.Report(e => e.OnStoreMoney(true)), 19).At(22, moneyTop + 36, 172, 50);
        Ui.SecondaryButton(win, Txt.StoreMoneyOut, context.Report(e => e.OnStoreMoney(false)), 19).At(202, moneyTop + 36, 172, 50);
    }

    private static void PageList(RectNode win, StoreView store)
    {
        // Shared with Row, which moves it down 29 after each line, so the calls must run from top
        // to bottom and the note ends up under the last row.
        var y = 96;
        Row([Txt.StoreColPage, Txt.StoreColMax, Txt.StoreColPrice], Ui.TextDim);
        foreach (var row in store.ListRows) Row(row, Ui.TextMain);
        if (store.Note != "") MallLabel(win, store.Note, 17, Ui.Gold, 24, y + 2, 348, 52, TextAlign.MiddleLeft);

        void Row(string[] texts, Color color)
        {
            Line(win, texts[0], 15, color, 24, y, 150, 28);
            Line(win, texts[1], 15, color, 150, y, 124, 28, TextAlign.MiddleRight);
            Line(win, texts[2], 15, color, 278, y, 94, 28, TextAlign.MiddleRight);
            y += 29;
        }
    }

    private static void Grid(ItemViewContext context, RectNode win, int firstPos, int columns, float cell)
    {
        var pitch = cell + Gap;
        // The last column has no gap after it, so one is added back before centring: five cells of
        // 62 start at 31, six of 55 at 18.
        var left = (Width - columns * pitch + Gap) / 2;
        for (var i = 0; i < PageCells; i++)
            context.Window.Cells.Make(win, firstPos + i, left + pitch * (i % columns), GridTop + pitch * (i / columns), cell, cell);
    }

    /// <summary>
    /// Beside the bag, wherever the player has put that: left of it if there is room, else on the side that has more. In portrait
    /// above it.
    /// </summary>
    private static RectNode Frame(ItemViewContext context, string title, MenuSymbol.Shape symbol, Action close, float height, RectNode? bag)
    {
        var win = Ui.ClassicPanel(context.Layer, "window " + title).Rt;
        // Never enlarged. In portrait it has to fit the upper half, as the bag starts at the
        // middle.
        var s = Math.Min(1, context.Portrait ? (context.Height / 2 - 12) / height : (context.Height - 16) / height);
        if (context.Portrait) Ui.Box(win, (context.Width - Width * s) / 2, context.Height / 2 - s * height - 8, Width, height);
        else Ui.Box(win, Beside(context, bag, Width * s), 8, Width, height);
        win.Scale = new Vector3(s);
        WindowMover.Window(win, "vendor " + title, 48);
        MenuSymbol.Heading(Line(win, title, 23, Ui.Gold, 20, 4, 316, 42), symbol);
        Ui.WindowClose(win, close).At(346, 8, 38, 38);
        return win;
    }

    private static float Beside(ItemViewContext context, RectNode? bag, float width)
    {
        const float Edge = 4, Distance = 8;
        // Without a bag whose place can be read, the window goes to the right edge.
        if (bag?.Get<WindowMover>() is not { } mover || !mover.Initialize()) return context.Width - width - Distance;
        // The mover reports screen units; dividing by the canvas factor turns them into the
        // layer's.
        var unit = context.Layer.Canvas!.Factor;
        var left = mover.ScreenRect.X / unit - Distance - width;
        var right = mover.ScreenRect.Right / unit + Distance;
        var furthest = context.Width - Edge - width;
        // If neither side has room, the side with the smaller overflow wins and is clamped to the
        // edge. For a window 396 wide on a layer of 1280 and a bag from 100 to 458, left is -304
        // and right is 466, under the limit of 880, so it goes right.
        if (left >= Edge || Edge - left <= right - furthest) return Math.Max(Edge, left);
        return Math.Min(right, furthest);
    }
}
