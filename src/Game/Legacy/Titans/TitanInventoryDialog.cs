/*
 * Shows the items that the hero's titan wears, a second set of cells from TitanMallStart on, and
 * the titan's values. Build maps each cell of the document to an item position, and the cells'
 * clicks and drops call TakeOff, PutOn or the clickWear callback. Those ask Items to move things
 * and don't redraw; LegacyTitan redraws the window when the version of the items changes.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>What the hero's titan wears, and its values.</summary>
/// <param name="clickWear">Called with the position of a worn item that was clicked once.</param>
internal sealed class TitanInventoryDialog(LegacyKit kit, Action<int> clickWear) : TitanDialog(kit)
{
    public const string Name = "Titan_inventory";

    private const string Prefix = "TITAN_INVENTORY_", GradeId = "TITAN_INVENTORY_TYPE";
    private const int BagFull = 1287;

    protected override string Document => Name;

    public void Toggle()
    {
        if (Open) Hide();
        else Show();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, Hide, right: WidthOf(TitanRepairDialog.Name));
        // These controls are filled by Draw below. Without a registered titan and its stats they
        // stay blank.
        Statics(layout, win, skip: TitanFigures.Ids(Prefix, GradeId));
        Cells(layout, win, "TITAN_INVENTORY_WEAREDDLG", ItemTable.TitanStart, worn: true);
        Cells(layout, win, "TITAN_INVENTORY_INVEN_SET_DLG", ItemTable.TitanMallStart, worn: false);
        if (Workshop is { Registered: { } titan, CurrentStats: { } stats })
            TitanFigures.Of(titan.TitanGrade, stats).Draw(layout, win, Prefix, GradeId);
        return win;
    }

    private static void TakeOff(int pos)
    {
        if (Items is not { } items || items.At(pos) == null) return;
        var free = items.FreeInBag;
        // A negative position means that the bag has no free cell.
        if (free < 0) Chat(BagFull);
        else items.Move(pos, free);
    }

    private static void PutOn(int from)
    {
        // Only items from the bag can be put on, so a drop from any other position is ignored.
        if (from >= ItemTable.InventoryEnd || Items?.At(from) is not { } item || ItemDb.Get(item.InfoIdx) is not { } info) return;
        // The item's kind decides the place, not the cell it was dropped on. A negative place
        // means that a titan can't wear it.
        var place = ItemRules.TitanWearPosition(info.Kind);
        if (place >= 0) Items.Move(from, place);
    }

    private void Cells(LegacyLayout layout, Node win, string id, int start, bool worn)
    {
        var node = layout.Control(id);
        foreach (var (number, place) in IconCells(layout, node).Index())
        {
            // A cell without a place is skipped but still counts, so the later cells keep their
            // positions: if cell 2 is missing, cell 3 is still start + 3.
            if (place is not { } at) continue;
            var pos = start + number;
            var item = Items?.At(pos);
            // An empty worn cell gets its ground drawn first, so that the cell lies above it.
            if (item == null && worn) CellGround(layout, win, node, at);
            var cell = Cell(win, $"{id} {number}", at, item?.InfoIdx ?? 0, own: item);
            if (worn) cell.Add<LegacyDropSlot>().Dropped = PutOn;
            cell.Add<Click>().OnClick = clicks =>
            {
                // A double click takes the item off in both sets; a single click matters only for
                // worn items.
                if (clicks > 1) TakeOff(pos);
                else if (worn) clickWear(pos);
            };
        }
    }
}
