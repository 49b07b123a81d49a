/*
 * Places the wanted list from the numbers of one layout control, which gives the heading height,
 * the row height and the columns. The headings and then the rows go through the local function
 * Write, so both share the same column widths, and the width that Write returns becomes the width
 * of the row's click area. Nothing is kept between calls: the caller passes the selected index and
 * learns of a click through select.
 */
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The headings and rows of the wanted list.</summary>
internal static class WantedTable
{
    private const float UsualHead = 26, UsualRow = 24, UsualColumn = 100, Line = 18;

    private static readonly Color chosen = new(1, 1, 0), quiet = new(0.6f, 0.64f, 0.72f);

    /// <param name="empty">The text that an empty list shows.</param>
    public static void Draw(
        LegacyLayout layout, RectNode win, IReadOnlyList<WantedSession.Row> rows, int selected, Action<int> select, string empty)
    {
        var control = layout.Control("WANTNPC_WANTLCTRL");
        if (control < 0) return;
        var place = layout.Point(control);
        var top = place.Y + layout.Num(control, "HEADHEIGHT", UsualHead);
        var height = layout.Num(control, "BODYHEIGHT", UsualRow);
        // The second number of a column is the message of its heading and the third its width. A
        // column with fewer than three numbers gets an empty heading and UsualColumn.
        float[][] columns = [.. layout.All(control, "INSERTCOLUMN").Select(LegacyLayout.Numbers)];

        Write(place.Y + 6, Color.White, names: false, [.. columns.Select(column => column.Length > 2 ? layout.Text((int)column[1]) : "")]);
        foreach (var (index, row) in rows.Index())
        {
            // With the usual sizes, row 2 starts 26 + 24 * 2 = 74 below the control's top.
            var y = top + height * index;
            if (index == selected) layout.Picture(win, layout.Get(control, "LISTOVERIMAGE"), place.X, y, "selected");
            string[] cells = [row.Name, $"{row.Prize}", $"{row.Volunteers}"];
            var width = Write(y + 5, index == selected ? chosen : Color.White, names: true, cells);
            LegacyKit.HitArea(win, $"row {index}", place.X, y, width, height).OnClick = _ => select(index);
        }
        if (rows.Count == 0) LegacyLayout.Label(win, empty, place.X, top + 5, place.Width, Line, quiet, LegacyAlign.Centre);

        float Write(float y, Color color, bool names, string[] cells)
        {
            var x = 0f;
            foreach (var (index, cell) in cells.Index())
            {
                // A cell without a column of its own still gets a width. Columns of 120 and 80 put
                // three cells at 0, 120 and 200, and the result is 300.
                var width = columns.ElementAtOrDefault(index) is [_, _, var given, ..] ? given : UsualColumn;
                var label = LegacyLayout.Label(win, cell, place.X + x, y, width, Line, color, LegacyAlign.Centre);
                LocalizedLabel.Preserve(label, names && index == 0);
                x += width;
            }
            return x;
        }
    }
}
