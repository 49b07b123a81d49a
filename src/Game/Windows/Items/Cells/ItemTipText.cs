/*
 * Lays out a tooltip's lines from top to bottom and returns the y where they end, from which
 * ItemTipView places the buttons or the panel's lower edge. The public Write keeps the running y,
 * and the private one draws a line and returns the height it used.
 */
namespace VQ.Game.Windows;

/// <summary>The lines of an item's tooltip. In the bag they run round the item's portrait.</summary>
internal static class ItemTipText
{
    private const float Top = 14, Gap = 9, BelowTitle = 6;
    private const float PortraitEnd = 62, PortraitWidth = 57;
    private const float CloseEnd = 46, CloseWidth = 32;

    /// <param name="closes">A close button takes the upper right corner.</param>
    /// <returns>Where the text ends.</returns>
    public static float Write(RectNode box, IEnumerable<TipLine> lines, bool portrait, Sprite? icon, bool closes)
    {
        if (portrait)
        {
            var picture = ItemWidgets.Icon(box, "item portrait");
            picture.Show(icon);
            Ui.Box(picture.Rt, 14, 10, 48, 48);
        }
        var y = Top;
        foreach (var line in lines)
        {
            if (line.Text == "")
            {
                y += Gap;
                continue;
            }
            // Only a line's own top decides its width. With portrait and close button, a line at y
            // 14 gets 304 - 57 - 32 = 215; one at y 50 gets 247.
            var indent = portrait && y < PortraitEnd ? PortraitWidth : 0;
            var width = ItemTipView.Inner - indent - (closes && y < CloseEnd ? CloseWidth : 0);
            y += Write(box, line, ItemTipView.Margin + indent, y, width);
        }
        // Short text must not end the panel across the portrait, hence at least 52.
        return portrait ? Math.Max(y, PortraitEnd - 10) : y;
    }

    private static float Write(RectNode box, TipLine line, float x, float y, float width)
    {
        var (size, least, align) = line.Title ? (21, 30.45f, TextAlign.UpperCenter) : (17, 24.65f, TextAlign.UpperLeft);
        var label = Ui.Label(box, line.Text, size, line.Color, align, wrap: true);
        label.Bold = line.Title;
        var height = Math.Max(least, Ui.TextHeight(label, width) + 3);
        Ui.Box(label.Rt, x, y, width, height);
        return height + (line.Title ? BelowTitle : 0);
    }
}
