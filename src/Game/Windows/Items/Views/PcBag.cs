/*
 * Builds the bag from a dialog document: controls are found by id and their pictures, positions
 * and cells come from the layout. The constructor already adds the bag's node to the layer, and
 * Build, meant to run once per instance, sizes it and then fills it. Node 0 is the background, and
 * the remaining nodes are drawn relative to the bag. The methods allow for controls the document
 * lacks: Grid and Exchange stop, and Balance gives null, which Bind accepts.
 */
using VQ.Net;

namespace VQ.Game.Windows;

/// <summary>The bag as its dialog document lays it out: worn gear, one tab of items, and the mall bag beside them.</summary>
internal sealed class PcBag(ItemViewContext context, LegacyLayout layout)
{
    private const float PlainWidth = 251, MallWidth = 481.5f, Height = 449;
    private const float CellSize = 40;
    private const int MallPages = 2, MallPageCells = 40;

    private readonly ItemUiUxel window = context.Window;
    private readonly RectNode bag = Ui.Img(context.Layer, "window bag legacy", Color.Clear, raycast: true).Rt;

    public RectNode Build()
    {
        Place(window.MallBag ? MallWidth : PlainWidth);
        WindowMover.Window(bag, "inventory legacy", 21);
        // Node 0 is moved back by its own origin, so that the background starts at the bag's
        // corner.
        var origin = layout.Point(0);
        layout.Basic(bag, 0, -origin.X, -origin.Y);
        if (window.MallPage is { } page)
        {
            var grid = layout.Control($"IN_SHOPITEMGRID{page + 1}");
            layout.Basic(bag, grid);
            // The mall pages are runs of 40 positions: page 1 starts 40 after the first.
            Grid(grid, ItemTable.ShopInvenStart + MallPageCells * page);
            Button("IN_BTN_M_REARRANGE", context.Report(e => e.SortMallPage(page)));
        }
        Captions();
        Button("CMI_CLOSEBTN", window.ToggleInventory);
        var busy = LegacyLayout.Label(bag, Txt.ItemBusy, 120, 4, 100, 16, new Color(1, 0.85f, 0.5f), LegacyAlign.Right, 11);
        context.Bind(model => busy.Node.Active = model.Busy);
        Worn("IN_WEAREDDLG", ItemTable.WearStart);
        Worn("IN_WEARED2DLG", ItemTable.Wear2Start);
        Tabs();
        Button("IN_BTN_REARRANGE", context.Report(e => e.SortBagPage(window.Tab)));
        Decorations();
        context.Bind(Balance("IN_BACKMONEY"), static model => model.Gold);
        context.Bind(Balance("IN_BACKGOLD"), static model => model.GoldMoney);
        Exchange();
        return bag;
    }

    private void Place(float width)
    {
        var s = LegacyKit.Scale(window.Root, width, Height);
        // In landscape the bag gives way to the side window: at a width of 1280, 860 units remain,
        // which limits the wide bag to a scale of about 1.79.
        if (window.SideOpen && !context.Portrait) s = Math.Min(s, (context.Width - SideWindow.Width - 24) / width);

        // In portrait a shop or warehouse takes the upper half.
        var lowerHalf = window.SideOpen && context.Portrait;
        if (lowerHalf) s = Math.Min(s, (context.Height / 2 - 8) / Height);
        // Outside portrait the bag keeps 8 units from the right edge, whatever its scale.
        var left = context.Portrait ? (context.Width - width * s) / 2 : context.Width - width * s - 8;
        Ui.Box(bag, left, lowerHalf ? context.Height / 2 : (context.Height - Height * s) / 2, width, Height);
        bag.Scale = new Vector3(s);
    }

    private void Captions()
    {
        for (var node = 0; node < layout.Count; node++)
            if (layout.Kind(node) == "STATIC" && layout.Get(node, "TEXT") != null) layout.StaticText(bag, node, 13);
    }

    private void Worn(string id, int firstPos)
    {
        var node = layout.Control(id);
        var origin = layout.Point(node);
        // The index counts entries before they are parsed, so one with fewer than two numbers
        // loses its own cell but doesn't shift the positions after it. Coordinates are relative to
        // the dialog's corner.
        foreach (var (k, value) in layout.All(node, "ICONCELL").Index())
            if (LegacyLayout.Numbers(value) is [var x, var y, ..]) Cell(firstPos + k, origin.Min + new Vector2(x, y));
    }

    private void Tabs()
    {
        // Ids count from 1, tabs from 0. The button may be null, and then the assignment is
        // skipped.
        foreach (var tab in Enumerable.Range(0, ItemUiUxel.BagTabs))
            Button($"IN_TABBTN{tab + 1}", () => window.ShowTab(tab))?.Pushed = tab == window.Tab;
        Grid(layout.Control($"IN_TABDLG{window.Tab + 1}"), ItemUiUxel.CellsPerTab * window.Tab);
        foreach (var page in Enumerable.Range(0, MallPages))
        {
            var shown = page == window.MallPage;
            // Clicking the page already shown passes null, which makes the button a toggle.
            Button($"IN_SHOPITEMBTN{page + 1}", () => window.ShowMallPage(shown ? null : page))?.Pushed = shown;
        }
    }

    // The pictures right before two of the balances are their coins: one gives way to another coin, one to a button.
    private void Decorations()
    {
        // Starts at 1 because Build has drawn node 0.
        for (var node = 1; node < layout.Count; node++)
        {
            // Only pictures without an id are decoration; controls with one are drawn by the
            // methods that use them.
            if (layout.Kind(node) != "STATIC" || layout.Get(node, "ID") != null || layout.Get(node, "BASICIMAGE") == null) continue;
            // A coin is recognised by the node that follows it, so the order of nodes in the
            // document matters.
            if (node + 1 == layout.Find("IN_BACKGOLD")) ItemWidgets.VqCoin(bag, layout.Point(node).X, layout.Point(node).Y, 18);
            else if (node + 1 != layout.Find("IN_BACKPODIAN")) layout.Basic(bag, node);
        }
    }

    private LocalizedLabel? Balance(string id)
    {
        var node = layout.Control(id);
        if (node < 0 || layout.Hidden(node)) return null;
        layout.Basic(bag, node);
        var place = layout.Point(node);
        return LegacyLayout.Label(bag, "", place.X, place.Y + 3, 92, 18, layout.Foreground(node), LegacyAlign.Right);
    }

    private void Exchange()
    {
        var node = layout.Find("IN_BACKPODIAN");
        // Below 1 there is either no such control or no picture before it to start from.
        if (node < 1) return;
        var row = layout.Point(node);
        var left = layout.Point(node - 1).X;
        var button = Ui.ClassicButton(bag, KitBag.ExchangeText, context.Report(e => e.OpenCurrencyExchange()), 12);
        // The button covers the skipped coin and the balance: from the picture's left edge to the
        // row's right one.
        button.At(left, row.Y, row.Right - left, row.Height);
    }

    private void Grid(int node, int firstPos)
    {
        if (node < 0) return;
        var grid = LegacyGrid.Of(layout, node);
        // The document's grid decides how many cells there are; they take consecutive positions.
        for (var cell = 0; cell < grid.Count; cell++) Cell(firstPos + cell, grid.Cell(cell));
    }

    private void Cell(int pos, Vector2 at) => window.Cells.Make(bag, pos, at.X, at.Y, CellSize, CellSize).DressAsPc();

    private LegacyButton? Button(string id, Action click) => layout.Button(bag, layout.Control(id), click);
}
