/*
 * Shows one page of the wanted session's rows, with the buttons that fit the session's mode. Build
 * draws the shared frame and table, then BuildAll, BuildOwn or BuildSearch adds the rest. The
 * buttons mostly send requests, and the answer comes back through LegacyWanted, which calls
 * OnNewPage or Redraw. The window itself keeps only the selected row, the search text and the
 * order box; rows and mode belong to the session.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;
using Mode = VQ.Net.WantedSession.Mode;

namespace VQ.Game.Legacy;

/// <summary>A page of the wanted: of all, of those whom the hero hunts, or of those with some name.</summary>
internal sealed class WantedListDialog(LegacyKit kit) : LegacyWindow(kit)
{
    private const int LongestName = 16;
    private const string Price = "WANTNPC_BUYPRICE", OwnHeading = "WANTNPC_MYSTC";

    private readonly WantedOrderBox orders = new();
    /// <summary>
    /// Index into the session's Rows on the current page, -1 for no selection.
    /// </summary>
    private int selRow = -1;
    private string search = "";

    public override bool HoldsDeal => true;

    protected override string Document => "WantNpc";

    private static WantedSession? Session => LegacyKit.Game?.Wanted;

    public void OnNewPage(bool open)
    {
        // The index would point at a different player on the new page, so the selection can't be
        // kept.
        selRow = -1;
        if (open) Show();
        else Redraw();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.Frame(layout, "WantNpc", Close);
        // These two belong to one mode each: BuildAll draws the price, BuildOwn the heading, and
        // the search page has neither.
        Statics(layout, win, skip: [Price, OwnHeading]);
        if (Session is not { } session) return win;
        WantedTable.Draw(layout, win, session.Rows, selRow, Select, WhyEmpty(session));
        switch (session.NpcMode)
        {
            case Mode.My: BuildOwn(layout, win, session); break;
            case Mode.Search: BuildSearch(layout, win, session); break;
            default: BuildAll(layout, win, session); break;
        }
        return win;
    }

    /// <summary>
    /// Otherwise the order list would still be unfolded at the next opening.
    /// </summary>
    protected override void OnHidden() => orders.Fold();

    private static string WhyEmpty(WantedSession session) => session.NpcMode switch
    {
        Mode.My => "ยังไม่มีสิทธิ์ล่าใคร",
        Mode.Search => "ไม่มีรายชื่อ พิมพ์ชื่อแล้วกดค้นหา",
        _ => "ยังไม่มีใครถูกตั้งค่าหัว",
    };

    private void BuildAll(LegacyLayout layout, RectNode win, WantedSession session)
    {
        layout.StaticText(win, layout.Control(Price));
        WantedPages.Draw(layout, win, "WANTNPC_", session, session.SortWantedListSyn);
        Btn(layout, win, "WANTNPC_SEARCHMODEBTN", BeginSearch);
        Btn(layout, win, "WANTNPC_MYWANTBTN", () => session.MyWantedListSyn(1));
        Btn(layout, win, "WANTNPC_BUYNPCBTN", () => Ask(PkMessageIds.AskToBuy, session.BuyWantedRightSyn));
        orders.Draw(layout, win, session, Redraw);
    }

    private void BuildOwn(LegacyLayout layout, RectNode win, WantedSession session)
    {
        layout.StaticText(win, layout.Control(OwnHeading));
        WantedPages.Draw(layout, win, "WANTNPC_MY", session, session.MyWantedListSyn);
        Btn(layout, win, "WANTNPC_SORTBTN", () => session.SortWantedListSyn(1));
        Btn(layout, win, "WANTNPC_GIVEUPBTN", () => Ask(PkMessageIds.AskToGiveUp, session.GiveUpWantedRightSyn));
    }

    private void BuildSearch(LegacyLayout layout, RectNode win, WantedSession session)
    {
        // Each change is stored in the field, as a redraw builds the edit box anew and fills it
        // from there.
        Edit(layout, win, "WANTNPC_SEARCHEDIT", search, LongestName, text => search = text);
        Btn(layout, win, "WANTNPC_SEARCHBTN", () =>
        {
            if (search == "") GameMessages.Line(Txt.TypeNameFirst, keep: true);
            session.SearchSyn(search, 1);
        });
        WantedPages.Draw(layout, win, "WANTNPC_SEARCH", session, page => session.SearchSyn(search, page));
        Btn(layout, win, "WANTNPC_SORTBTN", () => session.SortWantedListSyn(1));
        Btn(layout, win, "WANTNPC_MYWANTSEARCHBTN", () => session.MyWantedListSyn(1));
        Btn(layout, win, "WANTNPC_BUYSEARCHBTN", () => Ask(PkMessageIds.AskToBuy, session.BuyWantedRightSyn));
    }

    private void Select(int row)
    {
        selRow = row;
        Redraw();
    }

    private void BeginSearch()
    {
        // Cleared before the mode changes, so that the search page starts with an empty box.
        search = "";
        Session?.ShowSearchMode();
    }

    /// <param name="request">Sends the request for the selected row.</param>
    private void Ask(int question, Func<uint, bool> request)
    {
        // A selection of -1, or one past the last row, finds nothing and leads to the notice. The
        // lambda holds on to the row itself, so a yes still concerns the player named in the
        // question, even if the page or selection has changed meanwhile.
        if (Session?.Rows.ElementAtOrDefault(selRow) is { } row)
            GameMessages.Ask(ItemDb.Msg(question, row.Name), () => request(row.WantedIdx));
        else GameMessages.Line(Txt.ChooseRowFirst, keep: true);
    }

    private void Close()
    {
        Hide();
        // Closing by the player also ends the deal with the NPC. LegacyWanted.CloseAll only hides
        // the window and doesn't get here.
        LegacyKit.Game?.Npc.EndDeal();
    }
}
