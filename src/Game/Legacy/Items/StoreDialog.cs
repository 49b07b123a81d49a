using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>What the warehouses of guilds and forts have in common: the tabs' buttons and the cells of the open tab.</summary>
internal abstract class StoreDialog(LegacyKit kit) : ItemDialog(kit)
{
    public override bool HoldsDeal => true;

    protected int Tab { get; set; }

    protected override bool IsDragSource => StoreCell.Dragging;

    /// <summary>What lies in a cell of the open tab.</summary>
    protected abstract ITEMBASE? ItemIn(int cell);

    protected abstract void TakeOut(ITEMBASE item);

    /// <summary>What a cell does with an item of the bag that is dropped on it. Null where nothing may be put in.</summary>
    protected virtual Action<int>? PutInto(int cell) => null;

    protected abstract void Turn(int tab);

    protected void DrawTabs(LegacyLayout layout, Node win, string prefix, int tabs)
    {
        for (var tab = 0; tab < tabs; tab++)
        {
            var number = tab;
            LegacyKit.Btn(layout, win, $"{prefix}{tab + 1}BTN", () => Turn(number))?.Pushed = tab == Tab;
        }
    }

    protected void DrawCells(LegacyLayout layout, RectNode win, string control, int cells)
    {
        if (layout.Control(control) < 0) return;
        var grid = StallCells.Grid(layout, win, control);
        for (var number = 0; number < Math.Min(grid.Count, cells); number++)
        {
            var cell = StallCells.Cell(win, grid, number);
            var pointer = cell.Add<StoreCell>();
            pointer.Dropped = PutInto(number);
            if (ItemIn(number) is not { } item) continue;
            StallCells.Fill(cell, item, Kit.Root.Rt);
            pointer.Hold(item, win, Kit.Root.Rt, TakeOut);
        }
    }
}
