/*
 * Builds labels and the title bar of a window. Label makes a child node with the shared font,
 * Title places such a label on a bar, and Outline decorates a label that exists already.
 */
namespace VQ.UiKit;

public static partial class Ui
{
    /// <summary>A text that follows the player's language.</summary>
    public static LocalizedLabel Label(Node parent, string? text, float size, Color color,
        TextAlign anchor = TextAlign.UpperLeft, bool wrap = false)
    {
        var node = Node(parent, "text");
        var label = node.Add<LocalizedLabel>();
        label.TakesHits = false;
        label.Font = Font;
        label.Size = size;
        label.Color = color;
        label.Align = anchor;
        label.Wraps = wrap;
        node.Add<ThaiMarkFix>();
        // Null becomes an empty text, for which TextHeight gives 0.
        label.Text = text ?? "";
        return label;
    }

    /// <summary>Height in units that a text needs in a width.</summary>
    public static float TextHeight(Label? t, float width) => t == null || t.Text.Length == 0 ? 0 : t.HeightAt(width);

    /// <summary>
    /// Returns the label it was given, in its own type, so that calls can be chained.
    /// </summary>
    public static T Outline<T>(T t, float distance) where T : Label
    {
        var outline = t.Node.Add<Outline>();
        outline.Color = new Color(0, 0, 0, 0.85f);
        outline.Distance = new Vector2(distance, -distance);
        return t;
    }

    public static LocalizedLabel Title(Node window, string text, float windowWidth, float rightGap = 0, float size = 22, float top = 10)
    {
        RectNode bar;
        // With a skin picture the bar is the picture's own rectangle, otherwise an empty node;
        // both get the same box below.
        if (Piece(window, "title bar", "kit.titlebar") is { } picture)
        {
            SkinFit.On(picture, SkinFit.Kind.Height);
            bar = picture.Rt;
        }
        else bar = Node(window, "title bar");
        // Leaves 12 units at each side besides rightGap: a window of 400 with a gap of 40 gives
        // 336. The bar never gets narrower than 120.
        Box(bar, 12, top, Math.Max(120, windowWidth - 24 - rightGap), 38);
        var label = Label(bar, text, size, Gold, TextAlign.MiddleCenter);
        Stretch(label.Rt, 30, 0, 30, 2);
        return label;
    }
}
