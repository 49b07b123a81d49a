/*
 * Draws the box with the current order and, while unfolded, a row for each order below it. Draw is
 * called anew with each build of the list window, so only the unfolded flag lives between calls.
 * Flip changes it and asks for a redraw.
 */
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The drop-down list of the wanted list's orders. Its pictures are fixed parts of the atlas, not the control's.</summary>
internal sealed class WantedOrderBox
{
    private const string Head = "( 0 830 399 937 419 )", Row = "( 0 830 421 937 440 )", LastRow = "( 0 830 442 937 462 )";
    private const float RowHeight = 20, Line = 18;

    private bool unfolded;

    public void Fold() => unfolded = false;

    public void Draw(LegacyLayout layout, RectNode win, WantedSession session, Action redraw)
    {
        var control = layout.Control("WANTNPC_LISTORDERCOMBOBOX");
        if (control < 0) return;
        var box = layout.Point(control);
        // The first number of each ADDSTRING entry is a text id. Entries without numbers are left
        // out, and the position in this array is what becomes OrderType.
        string[] orders =
        [
            .. layout.All(control, "ADDSTRING").Select(LegacyLayout.Numbers).Where(ids => ids.Length > 0)
                .Select(ids => layout.Text((int)ids[0])),
        ];
        layout.Picture(win, Head, box.X, box.Y, "combo");
        LegacyLayout.Label(win, orders.ElementAtOrDefault(session.OrderType), box.X + 4, box.Y + 3, box.Width - 22, Line, Color.White);
        // Leaves the last 20 units on the right to the arrow button.
        LegacyKit.HitArea(win, "combo hit", box.X, box.Y, box.Width - RowHeight, box.Height).OnClick = _ => Flip();
        var arrow = layout.Find("WANTNPC_PMLISTORDERCOMBOBOX");
        // The arrow's point is relative to the box, so the box's corner is added.
        if (layout.Button(win, arrow, Flip) is { } button)
            Ui.Box(button.Rt, box.X + layout.Point(arrow).X, box.Y + layout.Point(arrow).Y, button.Rt.Width, button.Rt.Height);
        if (!unfolded) return;

        foreach (var (index, order) in orders.Index())
        {
            // For a box at y 100 with height 20, the rows start at 120, 140 and so on.
            var y = box.Y + box.Height + RowHeight * index;
            if (layout.Picture(win, index == orders.Length - 1 ? LastRow : Row, box.X, y, "combo row") is { } strip)
                Ui.Box(strip.Rt, box.X, y, strip.Rt.Width, RowHeight); // or the table would show between two
            LegacyLayout.Label(win, order, box.X + 4, y + 2, box.Width - 6, Line, Color.White);
            LegacyKit.HitArea(win, $"combo {index}", box.X, y, box.Width, RowHeight).OnClick = _ => Choose(index);
        }

        void Flip()
        {
            unfolded = !unfolded;
            redraw();
        }

        void Choose(int order)
        {
            // Set before the request for page 1 goes out. Flip then folds the list, as rows can be
            // clicked only while it is unfolded.
            session.OrderType = order;
            session.SortWantedListSyn(1);
            Flip();
        }
    }
}
