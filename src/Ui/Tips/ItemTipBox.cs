namespace VQ.UiKit;

/// <summary>The box that shows an item's tooltip lines beside the pointer, for every window that has no other tooltip.</summary>
public static class ItemTipBox
{
    private const float Width = 300, Padding = 8, Gap = 6, FromPointer = 18;
    private const int Order = 12; // above every window and the quick bar, beneath a question
    private static readonly TipWriter writer = new(Width, Padding, Gap, LeastLine: 18, BelowLine: 2, TitleSize: 15, TextSize: 13);

    /// <summary>Draws it above every window, and inside <paramref name="parent"/>. Null when there are no lines.</summary>
    /// <param name="pointer">On the screen.</param>
    public static RectNode? Draw(RectNode parent, IReadOnlyList<TipLine>? lines, Vector2 pointer)
    {
        if (lines is not { Count: > 0 }) return null;
        var box = Ui.Field(parent, "item tooltip").Rt;
        box.Add<Canvas>().Order = Order;
        var height = writer.Write(box, lines) + Gap;

        parent.FromScreen(pointer, out var at);
        var left = at.X - parent.Rect.X + FromPointer;
        if (left + Width > parent.Width) left = Math.Max(0, left - Width - 2 * FromPointer);
        var top = parent.Rect.Top - at.Y + FromPointer;
        if (top + height > parent.Height) top = Math.Max(0, parent.Height - height);
        return Ui.Box(box, left, top, Width, height);
    }
}
