namespace VQ.SampleContent;

/// <summary>Cells for items and skills.</summary>
internal static class DialogCells
{
    /// <summary>The side of an icon.</summary>
    public const int Icon = 40;

    /// <summary>The side of a cell with its rim, which is also the step from cell to cell.</summary>
    public const int Pitch = Icon + 2 * Rim;

    private const int Rim = 2;

    /// <summary>One cell in the middle of a box. The control's place is the icon's.</summary>
    public static DialogNode Slot(this DialogPanel panel, string id, Box box)
    {
        var icon = box.Centre(Icon, Icon);
        panel.Paint(icon.Inset(-Rim), DialogArt.Cell);
        return WithLooks(panel, panel.Add("ICONDLG", id, icon)).Append("ICONCELL", 0, 0, Icon, Icon);
    }

    /// <summary>One control with several cells, each in the middle of its box.</summary>
    public static DialogNode Slots(this DialogPanel panel, string id, params Box[] boxes)
    {
        var icons = Array.ConvertAll(boxes, box => box.Centre(Icon, Icon));
        var (x, y) = (icons.Min(icon => icon.X), icons.Min(icon => icon.Y));
        var slots = panel.Add("ICONDLG", id, new(x, y, icons.Max(icon => icon.Right) - x, icons.Max(icon => icon.Bottom) - y));
        foreach (var icon in icons)
        {
            panel.Paint(icon.Inset(-Rim), DialogArt.Cell);
            slots.Append("ICONCELL", icon.X - x, icon.Y - y, icon.Right - x, icon.Bottom - y);
        }
        return WithLooks(panel, slots);
    }

    /// <summary>Rows of cells in the middle of a box.</summary>
    /// <param name="painted">False for a further page in the same place, and for a grid that brings its own picture.</param>
    public static DialogNode Grid(this DialogPanel panel, string id, Box box, int columns, int rows, bool painted = true)
    {
        box = box.Centre(columns * Pitch, rows * Pitch);
        if (painted) panel.Paint(box, DialogArt.Cells);
        // The client leaves a border before each cell, also before the first.
        var grid = panel.Add("ICONGRID", id, box).Set("INITGRID", -Rim, -Rim, Icon, Icon, 2 * Rim, 2 * Rim);
        return WithLooks(panel, grid.Set("COLS", columns).Set("ROWS", rows));
    }

    private static DialogNode WithLooks(DialogPanel panel, DialogNode cells) =>
        cells.Set("ICONCELLBGIMAGE", panel.Pictures.Add("cell", Pitch, Pitch, DialogArt.Cell))
            .Set("DRAGOVERBGIMAGE", panel.Pictures.Add("chosen cell", Pitch, Pitch, DialogArt.ChosenCell));
}
