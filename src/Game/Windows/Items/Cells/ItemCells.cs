namespace VQ.Game.Windows;

/// <summary>The item cells of the views that are open.</summary>
internal sealed class ItemCells(ItemUiUxel window)
{
    private const float GlowLapsPerSecond = 0.25f;

    private readonly List<CellView> cells = [];
    private float phase;

    public void Clear() => cells.Clear();

    public bool Has(int pos) => cells.Exists(cell => cell.Pos == pos);

    /// <param name="tile">The picture under the cell, if the cell has no background.</param>
    public CellView Make(Node parent, int pos, float x, float y, float w, float h, Image? tile = null)
    {
        var back = Ui.Slot(parent, "cell " + pos, raycast: true);
        Ui.Box(back.Rt, x, y, w, h);
        Attach(back.Node, pos);
        var cell = new CellView(pos, back, tile);
        cells.Add(cell);
        return cell;
    }

    /// <summary>Lets a node take clicks and drops for a position.</summary>
    public void Attach(Node node, int pos)
    {
        var cell = node.Add<ItemCell>();
        cell.Pos = pos;
        cell.Owner = window;
    }

    public void Apply()
    {
        foreach (var cell in cells)
        {
            cell.Show(window.Slot(cell.Pos));
            cell.Glow(phase);
        }
        ShowMarks();
    }

    /// <summary>Shows which cell is selected, and which are marked or offered.</summary>
    public void ShowMarks()
    {
        foreach (var cell in cells)
        {
            cell.ShowSelected(cell.Pos == window.Selected);
            cell.ShowMark(window.Slot(cell.Pos) is { } item && (item.Offered || window.Marks.Has(cell.Pos)));
        }
    }

    public void Glow(float seconds)
    {
        phase = (phase + GlowLapsPerSecond * seconds) % 1;
        foreach (var cell in cells) cell.Glow(phase);
    }
}
