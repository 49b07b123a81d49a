using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The cells in which stalls and trades show items.</summary>
internal static class StallCells
{
    private static readonly Color unpriced = new(0.45f, 0.45f, 0.45f), chosen = Color.Bytes(255, 230, 90);

    /// <summary>An empty one, that takes the pointer.</summary>
    public static RectNode Cell(Node parent, LegacyGrid grid, int index)
    {
        var at = grid.Cell(index);
        return Ui.Box(Ui.Img(parent, $"cell {index}", Color.Clear, raycast: true).Rt, at.X, at.Y, grid.CellW, grid.CellH);
    }

    /// <summary>The grid of a control, with the ground of each cell.</summary>
    public static LegacyGrid Grid(LegacyLayout layout, Node win, string id)
    {
        var node = layout.Control(id);
        var grid = LegacyGrid.Of(layout, node);
        var ground = layout.Get(node, "ICONCELLBGIMAGE");
        if (!layout.Image(ground, out _, out var size)) return grid;
        for (var i = 0; i < grid.Count; i++)
        {
            var at = grid.Cell(i) - (size - new Vector2(grid.CellW, grid.CellH)) / 2;
            layout.Picture(win, ground, at.X, at.Y, "cell back");
        }
        return grid;
    }

    public static void Fill(RectNode cell, int itemIdx, bool grey = false)
    {
        var icon = ItemPicture.Of(cell, "icon", itemIdx);
        Ui.Stretch(icon.Rt, 1, 1, 1, 1);
        if (grey) icon.Color = unpriced;
    }

    /// <summary>An item with its count and its tooltip.</summary>
    /// <param name="room">Where the tooltip is drawn.</param>
    public static void Fill(RectNode cell, ITEMBASE item, RectNode room)
    {
        Fill(cell, item.InfoIdx);
        Count(cell, ItemRules.Pieces(item));
        Tip(cell, room, () => StallTips.Of(item));
    }

    /// <summary>The count of a stack, or the grade of a piece of equipment.</summary>
    public static void Marks(RectNode cell, ITEMBASE item)
    {
        Count(cell, ItemRules.Pieces(item));
        if (item.Grade30 > 0 && ItemDb.Get(item.InfoIdx) is { IsEquip: true })
            Ui.Stretch(Corner(cell, $"+{item.Grade30}", 11, TextAlign.UpperRight), 2, 0, 1, 1);
    }

    public static void Count(RectNode cell, long count)
    {
        if (count > 1) Ui.Stretch(Corner(cell, $"{count}", 12, TextAlign.LowerRight), 1, 1, 2, -1);
    }

    public static void Select(RectNode cell)
    {
        var (w, h) = (cell.Width, cell.Height);
        foreach (var edge in (Rect[])[new(0, 0, w, 1), new(0, h - 1, w, 1), new(0, 0, 1, h), new(w - 1, 0, 1, h)])
            Ui.Box(Ui.Img(cell, "selected", chosen).Rt, edge.X, edge.Y, edge.Width, edge.Height);
    }

    public static void Tip(RectNode cell, RectNode room, Func<IReadOnlyList<TipLine>> lines)
    {
        var tip = cell.Add<TipCell>();
        tip.TipParent = room;
        tip.Tip = lines;
    }

    private static RectNode Corner(Node cell, string text, int size, TextAlign corner) =>
        Ui.Outline(Ui.Label(cell, text, size, Color.White, corner), 1).Rt;
}

/// <summary>Tells when its node was dragged and let go outside a window.</summary>
internal sealed class DragOut : Component, IBeginDrag, IDrag, IEndDrag
{
    public RectNode? From { get; set; }

    public Action? Left { get; set; }

    public void BeginDrag(PointerEvent e) { }

    public void Drag(PointerEvent e) { }

    public void EndDrag(PointerEvent e)
    {
        if (e is { Button: 0, Cancelled: false } && From is { Alive: true } && !From.ScreenRect.Contains(e.Position)) Left?.Invoke();
    }
}
