/*
 * Fills the window with the mall: wallet on top, category tabs, a grid of goods with a pager, and
 * a pane for the chosen good. Build picks a wide or a narrow arrangement; the tab methods also
 * return the rectangle left for the goods, from which pager and pane are placed. The shop's tabs
 * are single pages, and MallDb groups them into categories. Choosing a good only changes the
 * selection and rebuilds, while changing pages and buying go to the game's events.
 */
using static VQ.Game.Windows.ItemWidgets;

namespace VQ.Game.Windows;

/// <summary>The item mall: balances, categories, one page of goods, and the chosen good's details.</summary>
internal sealed class MallPage
{
    public const string Mountains = "UiSkin/CharacterCreate/night";

    private const int Columns = 3;

    /// <summary>
    /// Holds the page last shown in a category, so that its tab leads back there. It isn't cleared
    /// with the selection.
    /// </summary>
    private readonly Dictionary<int, int> lastPages = []; // by category
    private ItemViewContext context = null!;
    private int? selection; // a catalogue key

    /// <summary>
    /// Called by builds that don't show the mall, so that it opens on the first good next time.
    /// </summary>
    public void ForgetSelection() => selection = null;

    public void Build(ItemViewContext on, ShopView shop)
    {
        context = on;
        var w = context.Width;
        var h = context.Height;
        var win = Ui.ArtBox(context.Layer, "item mall", "window", 0, 0, w, h, hit: true).Rt;
        Ui.FitMenuWindow(win, w, h, w, h, HudLayout.NativeWindowsHud ? 1.25f : 1);
        WindowMover.Window(win, "mall", 66);
        Landscape(win);
        Wallet(win);

        // Records the page now shown before the tabs are made.
        lastPages[MallDb.CategoryOf(shop.Tab)] = shop.Tab;
        // A window 800 by 1000 is narrow; one 900 by 1400 is wide in spite of its height.
        var wide = w >= h || w >= 900;
        var grid = wide ? WideTabs(win, shop) : NarrowTabs(win, shop);
        var goods = MallDb.Goods()?.FindAll(good => good.Tab == shop.Tab) ?? [];
        // A page without goods, or a missing catalogue, leaves just the wallet and the tabs, and
        // keeps the selection as it was.
        if (goods.Count == 0) return;

        // After a change of page the selected key is usually not among the goods, and the first
        // good takes over.
        var chosen = goods.Find(good => good.CatalogueKey == selection) ?? goods[0];
        // Must precede the products, which compare their key with it to mark the chosen one.
        selection = chosen.CatalogueKey;
        foreach (var good in goods) Product(win, good, grid);
        var pagerTop = grid.Y + grid.Height + 6;
        Pager(win, shop, grid.Center.X, pagerTop);
        var top = wide ? grid.Y : pagerTop + 48;
        Detail(MallPanel(win, "mall detail", wide ? grid.Right + 10 : 12, top, wide ? DetailWidth(w) : w - 24, h - top - 12), chosen);
    }

    /// <summary>
    /// WideTabs reserves this same width, so grid and pane have to use one formula. A window 1280
    /// wide gives about 294, one 700 wide is raised to 170.
    /// </summary>
    private static float DetailWidth(float w) => Math.Clamp(w * 0.23f, w < 760 ? 170 : 210, 360);

    private void Wallet(RectNode win)
    {
        var bar = MallPanel(win, "wallet", 8, 8, win.Width - 16, 60);
        MenuSymbol.Heading(MallLabel(bar, Txt.MallShop, 29, Ui.Gold, 10, 4, 165, 50), MenuSymbol.Shape.Shop);
        var width = (win.Width - 266) / 2;
        Balance("ZI Rada", 180, static model => model.GoldMoney);
        Balance("เงิน", 180 + width, static model => model.Gold);
        Ui.WindowClose(bar, context.Window.CloseWindows).At(win.Width - 76, 8, 44, 44);

        void Balance(string currency, float x, Func<ItemWindowModel, string> amount)
        {
            var box = MallPanel(bar, currency, x, 6, width - 4, 48);
            Line(box, currency, 16, Ui.TextMain, 4, 1, width - 12, 22, TextAlign.MiddleCenter);
            context.Bind(Line(box, "", 19, Ui.Gold, 4, 21, width - 12, 25, TextAlign.MiddleCenter), amount);
        }
    }

    /// <returns>The room for the goods, y down.</returns>
    private Rect WideTabs(RectNode win, ShopView shop)
    {
        const float Top = 80;
        var tabs = FirstPages(shop);
        var column = Math.Clamp(win.Width * 0.128f, win.Width < 760 ? 92 : 114, 180);
        // Tabs are squeezed when the column is too short: 628 units hold 12 tabs at 50 each, while
        // 13 get about 48.3. The divisor is kept at 1 for an empty list.
        var pitch = Math.Min(50, (win.Height - Top - 12) / Math.Max(tabs.Count, 1));
        foreach (var (i, page) in tabs.Index()) Tab(win, shop, page).At(12, Top + pitch * i, column - 4, pitch - 5);
        // Width is left for the pane and its gaps, and 66 units at the bottom for the pager. At
        // 1280 by 720 the grid ends at about 962 and the pane starts 10 further on.
        return new Rect(column + 20, Top, win.Width - column - 20 - DetailWidth(win.Width) - 24, win.Height - Top - 66);
    }

    private Rect NarrowTabs(RectNode win, ShopView shop)
    {
        var tabs = FirstPages(shop);
        var pitch = (win.Width - 24) / 4;
        foreach (var (i, page) in tabs.Index()) Tab(win, shop, page).At(12 + pitch * (i % 4), 72 + 44 * (i / 4), pitch - 4, 41);
        // Adding 3 before the integer division rounds the rows up: 5 tabs make 2 rows, so the
        // goods start at 166.
        var top = (tabs.Count + 3) / 4 * 44 + 78;
        return new Rect(12, top, win.Width - 24, Math.Min((win.Height - top) * 0.52f, 490));
    }

    /// <summary>
    /// Keeps a page if its category differs from the one before, so a category's pages must be
    /// adjacent or it would get two tabs. Categories A, A, B, C, C keep the pages at 0, 2 and 3.
    /// </summary>
    private static List<int> FirstPages(ShopView shop) =>
        [.. shop.Tabs.Where((page, i) => i == 0 || MallDb.CategoryOf(shop.Tabs[i - 1]) != MallDb.CategoryOf(page))];

    private Ui.Btn Tab(RectNode win, ShopView shop, int firstPage)
    {
        var category = MallDb.CategoryOf(firstPage);
        // The remembered page is looked up at the click; a category not yet visited opens at its
        // first page.
        var show = context.Report(e => e.OnShopTab(lastPages.GetValueOrDefault(category, firstPage)));
        return Ui.WindowTab(win, MallDb.TabName(firstPage), category == MallDb.CategoryOf(shop.Tab), 18, show);
    }

    private void Product(RectNode win, DealGood good, Rect grid)
    {
        var w = (grid.Width - 16) / Columns;
        // The column count serves for the rows as well, as the grid is 3 by 3 with two gaps of 8.
        // Position 5 lands in row 1, column 2.
        var h = (grid.Height - 16) / Columns;
        var (row, column) = Math.DivRem(good.Pos, Columns);
        var chosen = good.CatalogueKey == selection;
        var cell = MallPanel(win, $"mall product {good.CatalogueKey}", grid.X + (w + 8) * column, grid.Y + (h + 8) * row, w, h, chosen);
        var button = cell.Add<Button>();
        button.Tints = false;
        button.Clicked += () => Select(good);

        var icon = Math.Min(Math.Min(w * 0.38f, h - 54), 106);
        ItemIcon(cell, good, 7, (h - 40 - icon) / 2 + 5, icon);
        MallLabel(cell, ItemDb.Name(good.ItemIdx), 21, Ui.TextMain, icon + 14, 7, w - icon - 22, h - 52, TextAlign.MiddleLeft);
        var buy = Math.Min(w * 0.32f, 80);
        MallLabel(cell, PriceOf(good), 17, Ui.Gold, 7, h - 41, w - buy - 18, 35, TextAlign.MiddleLeft);
        Ui.PrimaryButton(cell, Txt.ShopBuy, () => BuyGood(good), 18).At(w - buy - 7, h - 42, buy, 35);
    }

    private void Pager(RectNode win, ShopView shop, float middle, float y)
    {
        var pages = shop.Tabs.FindAll(page => MallDb.CategoryOf(page) == MallDb.CategoryOf(shop.Tab));
        var shown = pages.IndexOf(shop.Tab);
        Arrow("‹", shown - 1, middle - 98);
        MallLabel(win, $"{shown + 1} / {pages.Count}", 18, Ui.TextMain, middle - 47, y, 94, 40);
        Arrow("›", shown + 1, middle + 50);

        void Arrow(string text, int to, float x)
        {
            // The target is indexed inside the click, so making an arrow with -1 or a page past
            // the end is harmless here; the next line disables such an arrow.
            var arrow = Ui.SecondaryButton(win, text, context.Report(e => e.OnShopTab(pages[to])), 22).At(x, y, 48, 40);
            arrow.Button.Interactable = to >= 0 && to < pages.Count;
        }
    }

    private void Detail(RectNode pane, DealGood good)
    {
        var w = pane.Width;
        var h = pane.Height;
        // A low pane sets a small icon beside the name instead of a large one above it.
        var compact = h < 330;
        var icon = compact ? 46 : Math.Min(h * 0.22f, 132);
        Landscape(pane);
        ItemIcon(pane, good, compact ? 12 : (w - icon) / 2, 10, icon);
        if (compact) MallLabel(pane, ItemDb.Name(good.ItemIdx), 25, Ui.TextMain, 66, 6, w - 78, 52);
        else MallLabel(pane, ItemDb.Name(good.ItemIdx), 25, Ui.TextMain, 10, icon + 12, w - 20, 52);

        var top = compact ? 60 : icon + 70;
        // The 109 units below the text hold price and button. A pane 628 high has an icon of 132,
        // so the text starts at 202 and gets 317; in a very low pane it still gets 20.
        var scroll = Ui.ScrollArea(pane, "description", new Rect(14, top, w - 28, Math.Max(h - top - 109, 20)), step: 32);
        var text = Ui.Label(scroll.Content!, Description(good), 17, Ui.TextMain, wrap: true);
        scroll.SetHeight(Ui.Box(text.Rt, 0, 0, w - 28, Ui.TextHeight(text, w - 28)).Height);

        MallLabel(pane, "ราคา  " + PriceOf(good), 22, Ui.Gold, 10, h - 99, w - 20, 37);
        Ui.PrimaryButton(pane, Txt.ShopBuy, () => BuyGood(good), 24).At(15, h - 58, w - 30, 46);
    }

    /// <summary>The good's tooltip without its name and its last line, the price: the pane shows both by themselves.</summary>
    private string Description(DealGood good)
    {
        var name = ItemDb.Name(good.ItemIdx);
        var lines = context.Window.Events?.ItemTip(ShopPos.Of(good.Tab, good.Pos)) ?? [];
        // The name is compared before translation, both plain and in brackets, and blank lines are
        // dropped.
        var texts = lines.SkipLast(1).Select(line => line.Text.TrimEnd()).Where(text => text != "" && text != name && text != $"[{name}]");
        return string.Join('\n', texts.Select(GameLanguage.Translate));
    }

    private static void ItemIcon(RectNode parent, DealGood good, float x, float y, float size) =>
        Ui.Box(ItemPicture.Of(parent, "item icon", good.ItemIdx).Rt, x, y, size, size);

    private void Select(DealGood good)
    {
        // Choosing the same good again would only rebuild an identical page.
        if (selection == good.CatalogueKey) return;
        selection = good.CatalogueKey;
        context.Window.Build();
    }

    private void BuyGood(DealGood good)
    {
        // Blocked is checked at the click, since it may change without a rebuild.
        if (!context.Window.Blocked) context.Window.Events?.OnItemActivate(ShopPos.Of(good.Tab, good.Pos));
    }

    private static string PriceOf(DealGood good) =>
        $"{GameText.Num(good.Price)} {GameLanguage.Name(MallDb.CurrencyName(good.BuyType))}";

    private static void Landscape(RectNode parent)
    {
        var image = Picture(parent, "mountains", Mountains, new Rect(0.34f, 0.39f, 0.38f, 0.32f));
        image.Color = new Color(0.43f, 0.57f, 0.7f, 0.21f);
        Ui.Stretch(image.Rt, 3, 3, 3, 3);
    }
}
