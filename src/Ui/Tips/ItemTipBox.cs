namespace VQ.UiKit;

/// <summary>The box that shows an item's tooltip lines beside the pointer, for every window that has no tooltip of its own.</summary>
public static class ItemTipBox
{
    private const float Width = 300, Padding = 8, Gap = 6, LeastLine = 18, FromPointer = 18;
    private const float TitleSize = 15, TextSize = 13;
    private const int Order = 12; // above every window and the quick bar, beneath a question

    /// <summary>Draws it above every window, and inside <paramref name="parent"/>. Null when there are no lines.</summary>
    /// <param name="pointer">On the screen.</param>
    public static RectNode? Draw(RectNode parent, IReadOnlyList<TipLine>? lines, Vector2 pointer)
    {
        if (lines is not { Count: > 0 }) return null;
        var box = Ui.Img(parent, "item tooltip", Color.Bytes(0, 0, 0, 215)).Rt;
        box.Add<Canvas>().Order = Order;
        var y = Padding;
        foreach (var line in lines) y += line.Text.Length == 0 ? Gap : Write(box, line, y);
        var height = y + Gap;

        parent.FromScreen(pointer, out var at);
        var left = at.X - parent.Rect.X + FromPointer;
        if (left + Width > parent.Width) left = Math.Max(0, left - Width - 2 * FromPointer);
        var top = parent.Rect.Top - at.Y + FromPointer;
        if (top + height > parent.Height) top = Math.Max(0, parent.Height - height);
        return Ui.Box(box, left, top, Width, height);
    }

    /// <returns>The height that it takes.</returns>
    private static float Write(RectNode box, TipLine line, float y)
    {
        const float room = Width - 2 * Padding;
        var align = line.Title ? TextAlign.UpperCenter : TextAlign.UpperLeft;
        var label = Ui.Label(box, line.Text, line.Title ? TitleSize : TextSize, line.Color, align, wrap: true);
        var height = Math.Max(LeastLine, Ui.TextHeight(label, room) + 2);
        Ui.Box(label.Rt, Padding, y, room, height);
        return height;
    }
}
