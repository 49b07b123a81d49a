namespace VQ.UiKit;

/// <summary>Which side of its place a text keeps to, with the documents' own numbers.</summary>
public enum LegacyAlign { Left, Right, Centre }

public sealed partial class LegacyLayout
{
    /// <summary>Size of most texts in the dialogs.</summary>
    public const int TextSize = 12;

    private const float TextHeight = 18;
    private const float WidestText = 200;
    private static readonly Color shadowColor = Color.Bytes(10, 10, 10, 230);

    /// <summary>A line of text. It may run past its box, and never takes the pointer.</summary>
    public static LocalizedLabel Label(
        Node parent, string? text, float x, float y, float w, float h, Color color, LegacyAlign align = LegacyAlign.Left,
        float size = TextSize, bool shadow = true)
    {
        var anchor = align switch
        {
            LegacyAlign.Right => TextAlign.UpperRight,
            LegacyAlign.Centre => TextAlign.UpperCenter,
            _ => TextAlign.UpperLeft,
        };
        var label = Ui.Label(parent, text, size, color, anchor);
        Ui.Box(label.Rt, x, y, w, h);
        if (!shadow) return label;
        var dark = label.Node.Add<Shadow>();
        dark.Color = shadowColor;
        dark.Distance = new Vector2(1, -1);
        return label;
    }

    /// <summary>A picture of the dialog; null when the value names none.</summary>
    public RawImage? Picture(Node parent, string? value, float x, float y, string name, bool raycast = false, float sx = 1, float sy = 1)
    {
        if (value == null) return null;
        if (!Image(value, out var uv, out var size))
        {
            Log.Missing("picture", $"{Name}/{value}");
            return null;
        }
        var image = Ui.Node(parent, name).Add<RawImage>();
        image.Picture = Atlas;
        image.Uv = uv;
        image.TakesHits = raycast;
        Ui.Box(image.Rt, x, y, size.X * sx, size.Y * sy);
        BackgroundCaptions.Add(image.Rt, value, size);
        return image;
    }

    /// <summary>A node's own picture in its place; null when the node is hidden or has none.</summary>
    public RawImage? Basic(Node parent, int node, float dx = 0, float dy = 0, bool raycast = false)
    {
        if (node < 0 || Hidden(node)) return null;
        var place = Point(node);
        var (sx, sy) = Nums(node, "SCALE") switch
        {
            [var x, var y, ..] => (x, y),
            [var x] => (x, 1),
            _ => (1, 1),
        };
        return Picture(parent, Get(node, "BASICIMAGE"), place.X + dx, place.Y + dy, Get(node, "ID") ?? Kind(node), raycast, sx, sy);
    }

    /// <summary>A node's text from the dialog's own table; null when the node is hidden.</summary>
    public LocalizedLabel? StaticText(Node parent, int node, float size = TextSize)
    {
        if (node < 0 || Hidden(node)) return null;
        var id = (int)Num(node, "TEXT", -1);
        var place = Point(node);
        var offset = Offset(node);
        var text = HudLayout.ForInputDevice(Text(id));
        var label = Label(parent, text, place.X + offset.X, place.Y + offset.Y + 2, Math.Max(place.Width, WidestText), TextHeight,
            Foreground(node), Align(node), size, shadow: Get(node, "SHADOW") == "1");
        if (IsCaption(node, place) && Text(id).Length > 0) MenuSymbol.Heading(label, MenuSymbol.Caption(id));
        return label;
    }

    /// <summary>A button with its pictures, caption and tooltip; null when the node is hidden.</summary>
    public LegacyButton? Button(Node parent, int node, Action? click, int size = TextSize)
    {
        if (node < 0 || Hidden(node)) return null;
        var place = Point(node);
        var image = Ui.Node(parent, Get(node, "ID") ?? "button").Add<RawImage>();
        Ui.Box(image.Rt, place.X, place.Y, place.Width, place.Height);
        image.Picture = Atlas;
        var button = image.Node.Add<LegacyButton>();
        button.Basic = Part("BASICIMAGE");
        button.Over = Part("OVERIMAGE");
        button.Press = Part("PRESSIMAGE");
        button.Tip = Text((int)Num(node, "TOOLTIPMSG", -1));
        button.Click = click;
        if (Nums(node, "BTNTEXT") is [var id, .. var colors]) AddCaption(button, node, Text((int)id), colors, size);
        button.Refresh();
        return button;

        Rect? Part(string key) => Image(Get(node, key), out var uv, out _) ? uv : null;
    }

    /// <summary>The colour of a node's texts; white when it has none.</summary>
    public Color Foreground(int node) => Rgb(Nums(node, "FGCOLOR")) ?? Color.White;

    /// <summary>How far a node's text is moved inside it.</summary>
    public Vector2 Offset(int node) => Nums(node, "TEXTXY") switch
    {
        [var x, var y, ..] => new Vector2(x, y),
        [var x] => new Vector2(x, 0),
        _ => Vector2.Zero,
    };

    public LegacyAlign Align(int node) => (LegacyAlign)(int)Num(node, "TEXTALIGN");

    private void AddCaption(LegacyButton button, int node, string text, float[] colors, int size)
    {
        const float Border = 3; // a long caption shrinks before it touches the button's edges
        var align = Align(node);
        var offset = Offset(node);
        var (x, right) = align == LegacyAlign.Centre ? (Border, Border) : (offset.X, 0);
        button.Normal = Rgb(colors) ?? Color.Bytes(225, 225, 225);
        button.Hot = colors.Length >= 6 ? Rgb(colors[3..])!.Value : button.Hot;
        var width = button.Rt.Width - x - right;
        button.Label = Label(button.Node, text, x, offset.Y - 3, width, button.Rt.Height + 4, button.Normal, align, size);
        FitText.On(button.Label, size, 8);
    }

    // The title in the upper left corner of a dialog that has a caption bar.
    private bool IsCaption(int node, in Rect place) =>
        Parent(node) == 0 && place is { X: >= 0 and <= 30, Y: >= -6 and <= 7 } && Get(0, "CAPTIONRECT") != null;

    private static Color? Rgb(float[] numbers) =>
        numbers is [var r, var g, var b, ..] ? Color.Bytes((int)r & 255, (int)g & 255, (int)b & 255) : null;
}
