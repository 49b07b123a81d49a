/*
 * Shows the mall goods of another player in a grid, 35 to a page. Ask sends the query and opens
 * the window, and Build draws what QueryAmulet holds at that moment, so a later answer is seen
 * only when Build runs again. The page buttons go through ShowPage, which leaves the limits to
 * Build.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The mall goods that another player has in use.</summary>
internal sealed class OtherAmuletDialog(LegacyKit kit) : ItemDialog(kit)
{
    private const int PageSize = 35;
    private const double AskEvery = 10; // seconds
    private const float PagerTop = 369;

    private int page;
    /// <summary>
    /// Infinitely long ago, so that RecentlyRequested is false until the first query.
    /// </summary>
    private double askedAt = double.NegativeInfinity;

    public bool RecentlyRequested => Clock.Unscaled - askedAt <= AskEvery;

    protected override string Document => "OtherCharacterAmuletDlg";

    /// <summary>It opens at once, with the previous answer until the new one is there.</summary>
    public void Ask(ItemSession items, uint player)
    {
        items.QueryAmuletSyn(player);
        askedAt = Clock.Unscaled;
        Show();
    }

    public void ShowPage(int wanted)
    {
        page = wanted;
        Show();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var goods = Items?.QueryAmulet ?? [];
        // Rounds up: 35 goods make 69 / 35 = 1 page and 36 make 70 / 35 = 2. Without goods it
        // would be 0, hence the least of 1.
        var pages = Math.Max(1, (goods.Count + PageSize - 1) / PageSize);
        // Also catches the buttons at both ends, which ask for page -1 or for one past the last,
        // and a page kept from a player with more goods.
        page = Math.Clamp(page, 0, pages - 1);

        var win = Kit.Frame(layout, Document, Hide);
        Statics(layout, win, skip: ["OTHER_AMULET_NAME"]);
        var node = layout.Control("OTHER_AMULET_GRID");
        var grid = LegacyGrid.Of(layout, node);
        // A negative node means that the layout has no such grid, and then no cell is drawn.
        for (var cell = 0; node >= 0 && cell < grid.Count; cell++)
        {
            var at = grid.Cell(cell);
            // On page 1, cell 0 shows the good at index 35. Past the end of the list it is null,
            // which leaves the cell empty.
            var good = goods.ElementAtOrDefault(page * PageSize + cell)?.ItemBase;
            // A good without a name in the item table is drawn as an empty cell, but it still
            // takes up its place.
            if (good != null && ItemDb.Name(good.InfoIdx) == "") good = null;
            GridCell(layout, win, node, new Rect(at.X, at.Y, grid.CellW, grid.CellH), good);
        }
        if (goods.Count == 0)
            LegacyLayout.Label(win, "ไม่ได้ใช้เครื่องรางอยู่", 0, PagerTop, layout.Point(0).Width, 18, Ui.TextMain, LegacyAlign.Centre);
        if (pages > 1)
        {
            PageButton(win, 8, "<", page - 1);
            PageButton(win, 221, ">", page + 1);
            var place = GameLanguage.Fill("หน้า {0}/{1}", page + 1, pages);
            LegacyLayout.Label(win, place, 42, PagerTop + 1, 178, 16, Color.Bytes(255, 230, 176), LegacyAlign.Centre);
        }
        Kit.ToFront();
        return win;
    }

    private void PageButton(Node win, float x, string text, int leadsTo)
    {
        var button = Ui.Box(Ui.Img(win, "page " + text, Color.Bytes(55, 65, 90, 235), raycast: true).Rt, x, PagerTop, 26, 18);
        LegacyLayout.Label(button, text, 0, 0, 26, 16, Color.White, LegacyAlign.Centre);
        button.Add<Click>().OnClick = _ => ShowPage(leadsTo);
    }
}
