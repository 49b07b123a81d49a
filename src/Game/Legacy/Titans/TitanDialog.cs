using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>What the titan windows share: the workshop, their notices, and their cells.</summary>
internal abstract class TitanDialog(LegacyKit kit) : ItemDialog(kit)
{
    protected const int CellSize = 40;

    private static readonly Color chosenTint = new(1, 1, 0, 0.25f);

    protected static TitanWorkshop? Workshop => LegacyKit.Game?.Titan;

    public static void Chat(int msg, params object[] args) =>
        GameMessages.Line(args.Length > 0 ? ItemDb.Msg(msg, args) : ItemDb.Msg(msg), keep: true);

    protected static float WidthOf(string document) => LegacyLayout.Load(document)?.Point(0).Width ?? 0;

    /// <summary>The corners of a control's cells; null for one that is written without a place.</summary>
    protected static List<Vector2?> IconCells(LegacyLayout layout, int node) =>
        layout.All(node, "ICONCELL").ConvertAll(cell =>
            LegacyLayout.Numbers(cell) is [var x, var y, ..] ? layout.Point(node).Min + new Vector2(x, y) : (Vector2?)null);

    protected static List<Vector2> IconCells(LegacyLayout layout, string id) =>
        [.. IconCells(layout, layout.Control(id)).OfType<Vector2>()];

    /// <summary>A cell's ground, which is a little larger than its icon.</summary>
    protected static void CellGround(LegacyLayout layout, Node win, int node, Vector2 at)
    {
        var ground = layout.Get(node, "ICONCELLBGIMAGE");
        if (layout.Image(ground, out _, out var size))
            layout.Picture(win, ground, at.X + (CellSize - size.X) / 2, at.Y + (CellSize - size.Y) / 2, "cell bg");
    }

    /// <param name="index">The item to show; 0 for an empty cell.</param>
    /// <param name="own">The hero's own piece, for its tooltip and its count.</param>
    protected RectNode Cell(Node win, string name, Vector2 at, int index, long count = 0, ITEMBASE? own = null)
    {
        var cell = Ui.Box(Ui.Img(win, name, Color.Clear, raycast: true).Rt, at.X, at.Y, CellSize, CellSize);
        if (index > 0) IconCell(cell, Vector2.Zero, index, own);
        if (index > 0 && count > 1)
            LegacyLayout.Label(cell, $"{count}", 0, 26, 38, 14, Color.White, LegacyAlign.Right).Align = TextAlign.MiddleRight;
        return cell;
    }

    /// <summary>A cell for an item of the hero's, which takes those that are dropped on it.</summary>
    protected RectNode DropCell(Node win, string name, Vector2 at, ITEMBASE? item, Action<int> dropped)
    {
        var cell = Cell(win, name, at, item?.InfoIdx ?? 0, own: item);
        cell.Add<LegacyDropSlot>().Dropped = dropped;
        return cell;
    }

    protected void Grid(LegacyLayout layout, Node win, string id, IReadOnlyList<ItemAmount> items, int chosen = -1,
        Action<int>? pick = null)
    {
        var node = layout.Control(id);
        if (node < 0) return;
        var grid = LegacyGrid.Of(layout, node);
        for (var k = 0; k < grid.Count; k++)
        {
            var number = k;
            var shown = items.ElementAtOrDefault(k);
            CellGround(layout, win, node, grid.Cell(k));
            var cell = Cell(win, $"{id} {k}", grid.Cell(k), shown.Item, shown.Count);
            if (k == chosen) Ui.Stretch(Ui.Img(cell, "selected", chosenTint).Rt);
            if (pick != null) cell.Add<LegacyKit.Click>().OnClick = _ => pick(number);
        }
    }
}
