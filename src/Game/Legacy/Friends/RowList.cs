/*
 * Draws a text table inside an existing window, with its measures taken from one control of the
 * layout document. The constructor reads those measures and makes a single highlight picture,
 * which the rows share: whichever row the pointer enters moves it there and shows it. Headings
 * writes the column titles and returns the offsets at which a caller can place its cells. Row adds
 * the pointer area and Cell the text, and both take their height from TextTop, so they stay in
 * step.
 */
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Draws the list of the friend window or the note window: rows that light up under the pointer.</summary>
internal sealed class RowList
{
    private const float UsualRow = 23, Indent = 3, TextHeight = 16, NarrowestHeading = 60;

    private readonly LegacyLayout layout;
    private readonly RectNode win;
    private readonly int control;
    private readonly Rect place;
    private readonly float head, height;
    private readonly RawImage? over;

    /// <param name="headed">Whether the control has headings, which take room above the rows.</param>
    public RowList(LegacyLayout layout, RectNode win, string id, bool headed)
    {
        this.layout = layout;
        this.win = win;
        control = layout.Control(id);
        place = layout.Point(control);
        head = headed ? layout.Num(control, "HEADHEIGHT") : 0;
        height = layout.Num(control, "BODYHEIGHT", UsualRow);
        var scale = layout.Nums(control, "LISTSCALE");
        over = layout.Picture(win, layout.Get(control, "LISTOVERIMAGE"), place.X, place.Y, "over",
            sx: scale.Length > 0 ? scale[0] : 1, sy: scale.Length > 1 ? scale[1] : 1);
        over?.Node.Active = false;
    }

    /// <returns>Where each column begins.</returns>
    public List<float> Headings()
    {
        List<float> starts = [];
        var x = 0f;
        foreach (var column in layout.All(control, "INSERTCOLUMN"))
        {
            starts.Add(x);
            // A column with fewer than three numbers gets a start but no title, and the next
            // column then begins at the same place.
            if (LegacyLayout.Numbers(column) is not [_, var text, var width, ..]) continue;
            // Only the label is widened, not the step: a column 40 wide gets a label of 60, yet
            // the next one starts 40 further on.
            Write(layout.Text((int)text), x, place.Y + 2, Math.Max(width, NarrowestHeading), Color.White);
            x += width;
        }
        return starts;
    }

    /// <param name="click">Null for an empty row.</param>
    public void Row(int row, Action? click)
    {
        // At the usual height of 23 the area begins 6.5 above TextTop. Areas are as tall as the
        // row step, so neighbours meet without a gap.
        var top = TextTop(row) - Math.Max(0, height - 10) / 2;
        var area = HitArea(win, "row " + row, place.X, top, place.Width, height);
        if (click == null) return;
        area.OnClick = _ => click();
        area.Hover = inside =>
        {
            // The picture may be missing from the document, or its node may be gone by the time
            // the pointer moves.
            if (over is not { Node.Alive: true }) return;
            over.Node.Active = inside;
            Ui.Box(over.Rt, place.X, top, over.Rt.Width, over.Rt.Height);
        };
    }

    /// <summary>A name or a date, which is never translated.</summary>
    public void Cell(int row, float x, float width, string text, Color color)
    {
        var label = Write("", x, TextTop(row) - 2, width, color);
        LocalizedLabel.Preserve(label);
        label.Text = text;
    }

    public void Cell(int row, string text, Color color) => Cell(row, 0, place.Width, text, color);

    public void SayEmpty(string why) =>
        Write(why, 0, place.Y + (head + place.Height - TextHeight) / 2, place.Width, Ui.TextDim, centred: true);

    /// <summary>
    /// With a heading of 20 and rows of 23, row 2 lies 20 + 4 + 46 = 70 below the control's top.
    /// </summary>
    private float TextTop(int row) => place.Y + head + 4 + height * row;

    private LocalizedLabel Write(string text, float x, float y, float width, Color color, bool centred = false)
    {
        var label = LegacyLayout.Label(win, text, place.X + Indent + x, y, width, TextHeight, color);
        label.Align = centred ? TextAlign.MiddleCenter : TextAlign.MiddleLeft;
        return label;
    }
}
