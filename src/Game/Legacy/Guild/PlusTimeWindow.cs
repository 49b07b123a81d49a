/*
 * Lets the player choose one of the guild's plus time offers and asks the session to spend guild
 * points on it. Begin clears the choice and shows the window, Build fills the list with one row
 * per offer, Pick records a row and redraws, and Start sends the request.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Buys a plus time with the guild's points.</summary>
internal sealed class PlusTimeWindow(LegacyKit kit) : GuildWindow(kit, "GuildPlusTime")
{
    private const int FirstOfferLine = 1377;

    private int selected = -1;

    public void Begin()
    {
        selected = -1;
        Show();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, Hide);
        Statics(layout, win, skip: ["GD_POINT"]);
        Value(layout, win, "GD_POINT", GameText.Num(Guild.Point));
        string[] rows = [.. Guild.Points.PlusTimeList.Select(Line)];
        Kit.ListBox(layout, win, "GD_PLUSTIMELIST", rows, Redraw, RowColors(rows.Length, selected), selected, Pick,
            rowsEnd: RowsEnd(layout, "GD_PLUSTIMELIST"));
        Btn(layout, win, "GD_PLUSTIMESTART", Start);
        for (var node = 1; node < layout.Count; node++)
            if (layout.Get(node, "ID") == "CMI_CLOSEBTN" && layout.Get(node, "BTNTEXT") != null) layout.Button(win, node, Hide);
        return win;
    }

    /// <summary>
    /// The kind picks the message: kind 2 uses 1377 + 2 = 1379. An unknown kind yields an empty row
    /// instead of none, so row numbers still match the offers.
    /// </summary>
    private static string Line(PlusTimeOffer offer) =>
        offer.Kind is >= 0 and < GuildPoints.Kinds ? GuildText.Format(FirstOfferLine + offer.Kind, offer.Bonus, offer.Price) : "";

    private void Start()
    {
        // Rows count from 0 but the request counts from 1, so the first row is sent as 1.
        if (selected < 0) GameMessages.Line(Txt.ChooseRowFirst, keep: true);
        else Guild.Points.UseGuildPointSyn(selected + 1);
    }

    private void Pick(int row)
    {
        selected = row;
        Redraw();
    }
}
