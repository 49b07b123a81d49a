namespace VQ.UiKit;

public abstract partial class LegacyKit
{
    /// <summary>Height of a list's row.</summary>
    public const float ListLineH = 15;

    private const float ScrollBarWidth = 16;
    private const float TallestList = 300;
    private const float UsualListHeight = 160;

    // First row shown, by the list's control id, so that lists keep their position when a dialog is rebuilt.
    private readonly Dictionary<string, int> listTop = [];

    /// <summary>
    /// A list that scrolls by rows. It only remembers its position: <paramref name="rebuild"/> has to rebuild the dialog.
    /// </summary>
    /// <param name="colors">For each row; rows without one are white.</param>
    /// <param name="pick">Told the row that was clicked.</param>
    /// <param name="open">Told the row that was clicked twice, after <paramref name="pick"/>.</param>
    /// <param name="textRectLines">Takes width and lines from the document's TEXTRECT instead of the control's own size.</param>
    /// <param name="rowsEnd">Where its last row ends at most, in pixels below the control's top; null takes the control's height.</param>
    /// <param name="columns">For rows whose cells are parted by tabs: where each begins, or, when negative, where it ends.</param>
    /// <param name="names">Each row begins with the name of a player or a guild, which is never translated.</param>
    public void ListBox(
        LegacyLayout layout, Node win, string id, IReadOnlyList<string> rows, Action rebuild,
        IReadOnlyList<Color>? colors = null, int selected = -1, Action<int>? pick = null, bool textRectLines = false, float? rowsEnd = null,
        int[]? columns = null, bool names = false, Action<int>? open = null)
    {
        var control = layout.Control(id);
        if (control < 0) return;
        var place = layout.Point(control);
        var text = layout.Nums(control, "TEXTRECT");
        var (left, top) = text.Length > 1 ? (text[0], text[1]) : (0, 0);
        var (width, height) = (place.Width, place.Height is > 0 and <= TallestList ? place.Height : UsualListHeight);
        var lines = (int)(((rowsEnd ?? height) - top) / ListLineH);
        if (textRectLines && text.Length > 3)
        {
            width = Math.Max(width, text[2] + ScrollBarWidth);
            height = text[3];
            lines = (int)((text[3] - top) / ListLineH);
        }
        lines = Math.Max(1, lines);
        var last = Math.Max(0, rows.Count - lines);
        var first = listTop[id] = Math.Clamp(listTop.GetValueOrDefault(id), 0, last);

        var list = Ui.Img(win, id, Color.Clear, raycast: true).Rt;
        Ui.Box(list, place.X, place.Y, width, Math.Max(height, top + lines * ListLineH));
        list.Add<Wheel>().Scroll = ScrollBy;
        for (var row = first; row < Math.Min(first + lines, rows.Count); row++)
        {
            var area = HitArea(list, "row " + row, left, top + (row - first) * ListLineH, width - left - ScrollBarWidth, ListLineH);
            if (row == selected) Highlight(layout, control, area.Rt);
            var color = colors != null && row < colors.Count ? colors[row] : Color.White;
            var head = columns == null ? WriteCell(area.Rt, rows[row], 2, color) : WriteCells(area.Rt, rows[row], columns, color);
            LocalizedLabel.Preserve(head, names);
            var index = row;
            if (pick == null) continue;
            area.OnClick = clicks =>
            {
                pick(index);
                if (clicks > 1) open?.Invoke(index);
            };
        }

        var step = -1;
        foreach (var node in layout.Children(control))
        {
            if (layout.Kind(node) == "GUAGEBAR") ScrollBar(layout, list, node, last > 0 ? (float)first / last : 0);
            if (layout.Kind(node) != "BTN") continue;
            // The first button scrolls up, the others down.
            var rowsToGo = step;
            layout.Button(list, node, () => ScrollBy(rowsToGo));
            step = 1;
        }

        void ScrollBy(int by)
        {
            listTop[id] = first + by;
            rebuild();
        }
    }

    /// <summary>The list begins with its first row again.</summary>
    public void ResetListTop(string id) => listTop.Remove(id);

    // The font's lines are higher than a row: they share their middle.
    private static LocalizedLabel WriteCell(RectNode row, string text, int column, Color color)
    {
        var label = LegacyLayout.Label(row, text, Math.Max(0, column), 0, column < 0 ? -column : row.Width - column, ListLineH, color);
        label.Align = column < 0 ? TextAlign.MiddleRight : TextAlign.MiddleLeft;
        return label;
    }

    // A first cell that would run into the second is narrowed.
    private static LocalizedLabel WriteCells(RectNode row, string cells, int[] columns, Color color)
    {
        const float gap = 4;
        LocalizedLabel[] labels = [.. cells.Split('\t').Zip(columns, (cell, column) => WriteCell(row, cell, column, color))];
        if (labels.Length < 2 || columns[0] < 0) return labels[0];
        var room = (columns[1] < 0 ? -columns[1] - labels[1].PreferredWidth : columns[1]) - columns[0] - gap;
        if (labels[0].PreferredWidth > room && room > 0) labels[0].Rt.Scale = new Vector3(room / labels[0].PreferredWidth, 1, 1);
        return labels[0];
    }

    private static void Highlight(LegacyLayout layout, int control, RectNode row)
    {
        if (layout.Picture(row, layout.Get(control, "LISTOVERIMAGE"), 0, 0, "selected") is { } picture)
            Ui.Box(picture.Rt, 0, 0, row.Width, ListLineH);
    }

    /// <param name="share">How far the list is scrolled, 0 to 1.</param>
    private static void ScrollBar(LegacyLayout layout, Node list, int bar, float share)
    {
        layout.Basic(list, bar);
        var place = layout.Point(bar);
        foreach (var thumb in layout.Children(bar, "BTN"))
        {
            var room = Math.Max(0, Math.Abs(place.Height) - layout.Point(thumb).Height);
            if (layout.Basic(list, thumb, place.X, place.Y + room * share) is { } picture) picture.Node.Name = "thumb";
        }
    }
}
