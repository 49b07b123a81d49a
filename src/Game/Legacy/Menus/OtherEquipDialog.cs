/*
 * Shows another player's worn items from Items.QueryEquip, one grid cell for each usable ICONCELL
 * entry of the layout.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>What another player wears.</summary>
internal sealed class OtherEquipDialog(LegacyKit kit) : ItemDialog(kit)
{
    protected override string Document => "OtherCharacterEquip";

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.FrameCentred(layout, Document, Hide);
        Statics(layout, win);
        var gear = layout.Control("TQ_WEAREDDLG");
        layout.Basic(win, gear);
        var origin = layout.Point(gear).Min;
        foreach (var (slot, corners) in layout.All(gear, "ICONCELL").Index())
        {
            // The four numbers are edges relative to the gear control: left 10 and right 50 give a
            // width of 40. A skipped entry still uses up its index, so later cells keep their
            // slots.
            if (LegacyLayout.Numbers(corners) is not [var left, var top, var right, var bottom, ..]) continue;
            var cell = new Rect(origin.X + left, origin.Y + top, right - left, bottom - top);
            // InfoIdx 0 counts as no item.
            var worn = Items?.QueryEquip.FirstOrDefault(item => item.InfoIdx != 0 && item.Position == ItemTable.WearStart + slot);
            GridCell(layout, win, gear, cell, worn);
        }
        Kit.ToFront();
        return win;
    }
}
