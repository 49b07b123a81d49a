/*
 * Runs the search for stalls and shows its results in pages. Search and SearchAll pass the
 * interval check and send a request through Find; the answer comes back separately to TakeResult,
 * which stores the rows and redraws. Build draws everything from the fields, so each handler that
 * changes the mode, page or result must call Redraw. A row that is opened asks the session for
 * that owner's stall.
 */
using VQ.Net;
using static VQ.Game.Legacy.StallKit;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Looks for the stalls that sell or want an item: the choice at the left, what was found at the right.</summary>
internal sealed class StallSearchWindow : LegacyWindow
{
    private const int ChooseFirstMsg = 1691, TooSoonMsg = 1694, NotFoundMsg = 1695, NoStallsMsg = 1698;
    private const int SellerText = 1023, BuyerText = 1024, PriceText = 1026, BidText = 1027;
    private const string ResultList = "SFR_RESULTLIST", PageButton = "SFR_RESULTPAGEBTN";

    private readonly SearchChoice choice;
    private readonly StallResults results = new();
    /// <summary>
    /// Seconds between requests, counted apart for searches and views. With searches at 10, 11, 14,
    /// 14.5 and 15 seconds, those at 10, 14 and 14.5 pass and those at 11 and 15 are refused. A
    /// refused attempt does not prolong the wait.
    /// </summary>
    private readonly Throttle searches = new(3), views = new(1);
    /// <summary>
    /// searchedAll tells whether the last search sent was for all items, which decides the message
    /// for an empty result.
    /// </summary>
    private bool sellers = true, searchedAll;

    public StallSearchWindow(LegacyKit kit, StallTables tables) : base(kit)
    {
        choice = new SearchChoice(kit, this, tables);
        View = new StallViewWindow(kit);
    }

    public StallViewWindow View { get; }

    protected override string Document => "ItemSearch";

    public void SearchAll()
    {
        View.Hide();
        // Item 0 stands for all items.
        if (CheckSearchInterval()) Find(0);
    }

    public void TakeResult(IReadOnlyList<StallPriceRow> found)
    {
        // An answer that arrives after the window was closed is dropped, since closing has already
        // cleared the results.
        if (!Open) return;
        if (found.Count == 0) Box(searchedAll ? NoStallsMsg : NotFoundMsg);
        // Sellers are listed from the lowest price, buyers from the highest bid. An empty result
        // is stored as well, so old rows disappear.
        results.Take(found, cheapestFirst: sellers);
        Redraw();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.FrameCentred(layout, "STALLFINDDLG", Hide);
        // The two skipped texts depend on the mode and are filled in below.
        Statics(layout, win, skip: ["SFR_NAMESTATIC", "SFR_PRICESTATIC"], inactive: true);
        Value(layout, win, "SFR_NAMESTATIC", layout.Text(sellers ? SellerText : BuyerText));
        Value(layout, win, "SFR_PRICESTATIC", layout.Text(sellers ? PriceText : BidText));
        Btn(layout, win, "SFR_PB_SELLMODE", () => SetMode(true))?.Pushed = sellers;
        Btn(layout, win, "SFR_PB_BUYMODE", () => SetMode(false))?.Pushed = !sellers;
        Btn(layout, win, "SFR_SEARCHALLBTN", SearchAll);
        Btn(layout, win, "SFR_SEARCHBTN", Search);
        DrawResults(layout, win);
        DrawPages(layout, win);
        choice.Draw(layout, win);
        // Without a session the window stays enabled, and Find and Look send nothing.
        Disabled(win, Session is { FindDisabled: true });
        return win;
    }

    protected override void OnHidden()
    {
        View.Hide();
        choice.Reset();
        SetMode(true);
    }

    private void DrawResults(LegacyLayout layout, Node win)
    {
        // Kept for the open handler, so that a row number refers to the page as it was drawn.
        var rows = results.Shown;
        var place = layout.Point(layout.Control(ResultList));
        var priceEnds = (int)place.Width - 12;
        Kit.Choices(this, layout, win, ResultList, rows.Select(row => $"{row.Name}\t{GameText.Num(row.Price)}"), results.Selected,
            row => results.Selected = row, columns: [2, -priceEnds], names: true, open: row => Look(rows[row].Owner));
        if (rows.Length == 0)
            LegacyLayout.Label(win, "เลือกไอเทมแล้วกดค้นหา", place.X, place.Center.Y - 9, place.Width, 18, Ui.TextDim, LegacyAlign.Centre);
    }

    private void DrawPages(LegacyLayout layout, Node win)
    {
        var first = results.BasePage;
        var next = results.BasePage + StallResults.Pages;
        // With 40 rows there are 7 pages. On page 6, counted from 0, the block begins at 5:
        // buttons 1 and 2 appear with the labels 6 and 7, UP leads to page 0, and DOWN is left out
        // because 10 is past the end.
        for (var page = first; page < Math.Min(next, results.PageCount); page++)
        {
            if (Turner(layout, win, $"{page - first + 1}", page) is not { } button) continue;
            button.Pushed = page == results.Page;
            LegacyLayout.Label(button.Node, $"{page + 1}", 0, 0, button.Rt.Width, button.Rt.Height,
                Color.White).Align = TextAlign.MiddleCenter;
        }
        if (first > 0) Turner(layout, win, "UP", first - StallResults.Pages);
        if (next < results.PageCount) Turner(layout, win, "DOWN", next);
    }

    private LegacyButton? Turner(LegacyLayout layout, Node win, string suffix, int page) => Btn(layout, win, PageButton + suffix, () =>
    {
        results.Turn(page);
        Redraw();
    });

    private void SetMode(bool sell)
    {
        sellers = sell;
        // Rows found for sellers mean nothing in the list of buyers, and the other way round.
        results.Clear();
        Redraw();
    }

    private void Search()
    {
        View.Hide();
        // Null means that nothing is chosen. An item of 0 must not reach Find, which would search
        // for everything.
        if (choice.Item is not { } item) Box(ChooseFirstMsg);
        else if (CheckSearchInterval() && item != 0) Find(item);
    }

    private bool CheckSearchInterval()
    {
        if (searches.TryPass(Clock.Unscaled)) return true;
        Box(TooSoonMsg);
        return false;
    }

    private void Find(int item)
    {
        // Changes only if the session took the request, so the flag keeps describing the search
        // whose answer is still to come.
        if (Session?.Find((uint)item, sellers ? StallSession.KindSell : StallSession.KindBuy) == true) searchedAll = item == 0;
    }

    private void Look(uint owner)
    {
        if (views.TryPass(Clock.Unscaled)) Session?.View(owner);
        else Say(TooSoonMsg);
    }
}
