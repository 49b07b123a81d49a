/*
 * Lists the running round's battles and asks the session to let the hero watch the chosen one.
 * DrawList lays out the table from the numbers in the layout, a click on a row goes to Pick, and
 * the button leads through Ask to Watch. Leaving through Close also empties the session's list of
 * battles.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The battles of the present round, one of which the hero may watch.</summary>
internal sealed class BattleListWindow(LegacyKit kit) : GuildWindow(kit, "GDViewTournament")
{
    private const int InPlayOff = 953, InGroup = 954, Against = 955, AskWatch = 956, ChooseOne = 957, CannotWatch = 958;
    private const float UntitledWidth = 100;

    private int selected = -1;

    private static GuildTournamentSession Tour => Client.GTour;

    public override bool HoldsDeal => true;

    public void Begin()
    {
        selected = -1;
        Show();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, Close);
        Statics(layout, win);
        if (layout.Control("GDT_BATTLELIST") is >= 0 and int list) DrawList(layout, win, list);
        Btn(layout, win, "GDT_WARVIEWBTN", Ask);
        Btn(layout, win, "GDT_VIEWCANCELBTN", Close);
        return win;
    }

    private void DrawList(LegacyLayout layout, Node win, int list)
    {
        var box = layout.Point(list);
        // A row is at least 1 high, because the number of rows is found by dividing by it.
        float head = layout.Num(list, "HEADHEIGHT", 26), row = Math.Max(1, layout.Num(list, "BODYHEIGHT", 24));
        var columns = layout.All(list, "INSERTCOLUMN").ConvertAll(LegacyLayout.Numbers);
        var left = box.X;
        foreach (var column in columns)
        {
            // A title needs a column of three numbers or more, the second being the text's number
            // and the third the width. A shorter one stays untitled and takes up 100.
            if (column is [_, var title, var width, ..]) Cell(layout.Text((int)title), left, box.Y + 6, width, Color.White);
            left += column.Length >= 3 ? column[2] : UntitledWidth;
        }
        if (Tour.Battles.Count == 0) Cell("ยังไม่มีการแข่งขัน", box.X, box.Y + head + 5, box.Width, Hint);
        // Only whole rows that fit are drawn, but at least one: a box 200 high with a head of 26
        // and rows of 24 gives 174 / 24 = 7.25, so 7 battles.
        foreach (var (i, battle) in Tour.Battles.Take(Math.Max(1, (int)((box.Height - head) / row))).Index())
        {
            var top = box.Y + head + i * row;
            // Groups 0 to 3 become A to D; another number leaves the letter out.
            var group = battle.Group is >= 0 and < 4 ? $"{(char)('A' + battle.Group)}" : "";
            string[] cells = [GameText.Format(Tour.PlayOff ? InPlayOff : InGroup, group),
                GameText.Format(Against, battle.Guild1, battle.Guild2)];
            left = box.X;
            foreach (var (c, text) in cells.Index())
            {
                // A cell without a column width of its own takes what is left of the box.
                var width = columns.ElementAtOrDefault(c) is [_, _, var own, ..] ? own : box.X + box.Width - left;
                Cell(text, left, top + 5, width, i == selected ? new Color(1, 0.918f, 0) : Color.White);
                left += width;
            }
            HitArea(win, $"battle {i}", box.X, top, box.Width, row).OnClick = _ => Pick(i);
        }

        void Cell(string text, float x, float y, float width, Color color) =>
            LegacyLayout.Label(win, text, x, y, width, 18, color, LegacyAlign.Centre);
    }

    private void Pick(int row)
    {
        selected = row;
        Redraw();
    }

    private void Ask()
    {
        if (selected < 0) GameMessages.Line(ItemDb.Msg(ChooseOne));
        else GameMessages.Ask(ItemDb.Msg(AskWatch), Watch, Close);
    }

    private void Watch()
    {
        // A battle that has gone from the list since the pick arrives as the default value. When
        // the session takes the request the window is left as it is; otherwise the player is told
        // and it closes.
        if (Tour.ObserverSyn(Tour.Battles.ElementAtOrDefault(selected))) return;
        GuildText.Chat(CannotWatch);
        Close();
    }

    private void Close()
    {
        CloseDeal();
        LegacyKit.Game?.GTour.ClearBattles();
    }
}
