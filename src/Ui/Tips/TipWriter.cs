namespace VQ.UiKit;

/// <summary>Writes tooltip lines below each other into a box. An empty line is a gap.</summary>
/// <param name="BelowLine">Added to the height of each text.</param>
public sealed record TipWriter(
    float Width, float Padding, float Gap, float LeastLine, float BelowLine, float TitleSize, float TextSize)
{
    /// <returns>Where the last line ends, measured from the top of the box.</returns>
    public float Write(RectNode box, IEnumerable<TipLine> lines)
    {
        var y = Padding;
        foreach (var line in lines) y += line.Text.Length == 0 ? Gap : Write(box, line, y);
        return y;
    }

    private float Write(RectNode box, TipLine line, float y)
    {
        var room = Width - 2 * Padding;
        var align = line.Title ? TextAlign.UpperCenter : TextAlign.UpperLeft;
        var label = Ui.Label(box, line.Text, line.Title ? TitleSize : TextSize, line.Color, align, wrap: true);
        label.Bold = line.Title;
        var height = Math.Max(LeastLine, Ui.TextHeight(label, room) + BelowLine);
        Ui.Box(label.Rt, Padding, y, room, height);
        return height;
    }
}
