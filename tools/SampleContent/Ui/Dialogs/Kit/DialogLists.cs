using SkiaSharp;
using VQ.UiKit;

namespace VQ.SampleContent;

/// <summary>Lists of lines that scroll, and lists with columns.</summary>
internal static class DialogLists
{
    private const int Bar = 16, Padding = 4;

    /// <summary>The height of a list that shows so many lines.</summary>
    public static int ListHeight(int lines) => lines * (int)LegacyKit.ListLineH + 2 * Padding;

    /// <summary>A list of lines, with a scroll bar at its right.</summary>
    /// <param name="painted">False for one of several in the same place, whose ground the window chooses.</param>
    public static DialogNode List(this DialogPanel panel, string id, Box box, bool painted = true, bool scrolls = true)
    {
        if (painted) panel.Paint(box, DialogArt.Well);
        var list = panel.Add("LISTBOX", id, box)
            .Set("TEXTRECT", Padding, Padding, box.W - Bar, box.H - Padding)
            .Set("LISTOVERIMAGE", panel.Pictures.Add("chosen row", 64, 16, DialogArt.ChosenRow));
        if (!scrolls) return list;
        var left = box.W - Bar;
        panel.Arrow(id + "_UP", new Box(left, 0, Bar, Bar).Inset(1), Pointing.Up, parent: list);
        panel.Arrow(id + "_DOWN", new Box(left, box.H - Bar, Bar, Bar).Inset(1), Pointing.Down, parent: list);
        var rail = new Box(left, Bar, Bar, box.H - 2 * Bar);
        var bar = panel.Add("GUAGEBAR", id + "_BAR", rail, list)
            .Set("BASICIMAGE", panel.Pictures.Add("rail", rail.W, rail.H,
                (canvas, area) => KitPieces.Groove(canvas, SKRect.Inflate(area, -2, 0), 1)));
        panel.Add("BTN", id + "_THUMB", new(2, 0, Bar - 4, Bar - 4), bar)
            .Set("BASICIMAGE", panel.Pictures.Add("knob", Bar - 4, Bar - 4, DialogArt.Knob));
        return list;
    }

    /// <summary>A list with striped rows, and with a heading for each column. The window draws the words.</summary>
    /// <param name="head">Height of the headings; 0 for none.</param>
    /// <param name="row">Height of a row.</param>
    public static DialogNode Table(this DialogPanel panel, string id, Box box, int head, int row,
        params (string Title, int Width)[] columns)
    {
        panel.Paint(box, (canvas, area) => DialogArt.Table(canvas, area, head, row, [.. columns.Select(column => column.Width)]));
        var table = panel.Add("LISTCTRL", id, box)
            .Set("HEADHEIGHT", head)
            .Set("BODYHEIGHT", row)
            .Set("LISTOVERIMAGE", panel.Pictures.Add("chosen row", box.W, row, DialogArt.ChosenRow))
            .Set("LISTSCALE", 1, 1);
        for (var i = 0; i < columns.Length; i++) table.Append("INSERTCOLUMN", i, panel.Keep(columns[i].Title), columns[i].Width);
        return table;
    }
}
