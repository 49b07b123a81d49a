/*
 * Draws the rows of the session's viewed stall as icons with marks and priced tooltips, and gives
 * the cells no action to buy or select.
 */
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Shows what a stall that was found holds. Nothing can be bought from afar.</summary>
internal sealed class StallViewWindow(LegacyKit kit) : LegacyWindow(kit)
{
    protected override string Document => "SearchChr";

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.Frame(layout, "STALLVIEWDLG", Hide);
        Statics(layout, win, inactive: true);
        var grid = StallCells.Grid(layout, win, "SVD_ITEMGRID");
        // The index also counts the empty rows skipped below, so each item keeps its own cell.
        // Without a session the grid stays empty.
        foreach (var (index, row) in (StallKit.Session?.Viewed ?? []).Index())
        {
            if (row.ItemIdx == 0) continue;
            var cell = StallCells.Cell(win, grid, index);
            StallCells.Fill(cell, (int)row.ItemIdx);
            StallCells.Marks(cell, row.ToItem());
            StallCells.Tip(cell, Kit.Root.Rt, () => StallTips.Viewed(row));
        }
        Btn(layout, win, "SVD_CLOSEBTN", Hide);
        return win;
    }
}
