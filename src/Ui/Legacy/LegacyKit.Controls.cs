namespace VQ.UiKit;

public abstract partial class LegacyKit
{
    private const float LineHeight = 18;
    private const float AlignedWidth = 240;
    private const float SpinButtonsWidth = 14;

    // What a text area keeps free at the dialog's right edge, and the least that is left of it.
    private const float RightMargin = 6;
    private const float NarrowestText = 40;

    /// <summary>False for a control that the document switches off.</summary>
    public static bool Active(LegacyLayout layout, int node) => layout.Get(node, "ACTIVE") != "0";

    /// <summary>Every picture and text right below a node that never changes.</summary>
    /// <param name="skip">Ids of those that the window draws itself.</param>
    /// <param name="inactive">Also those that the document switches off.</param>
    public static void Statics(LegacyLayout layout, Node win, int parent = 0, ReadOnlySpan<string> skip = default, bool inactive = false)
    {
        foreach (var node in layout.Children(parent, "STATIC"))
            if ((inactive || Active(layout, node)) && Draw(layout, win, node, skip)) layout.StaticText(win, node);
    }

    /// <summary>The same with texts that keep to the side that the document names, however wide the control is.</summary>
    public static void StaticsAligned(LegacyLayout layout, Node win, int parent = 0, ReadOnlySpan<string> skip = default)
    {
        foreach (var node in layout.Children(parent, "STATIC"))
            if (Active(layout, node) && Draw(layout, win, node, skip))
                AlignedText(layout, win, node, layout.Text((int)layout.Num(node, "TEXT")));
    }

    /// <summary>A text that keeps to the side of its control that the document names, however wide the control is.</summary>
    public static void AlignedText(LegacyLayout layout, Node win, int node, string text)
    {
        if (node < 0) return;
        var place = layout.Point(node);
        var offset = layout.Offset(node);
        var align = layout.Align(node);
        var x = align switch
        {
            LegacyAlign.Right => place.X + place.Width - AlignedWidth - offset.X,
            LegacyAlign.Centre => place.X + (place.Width - AlignedWidth) / 2,
            _ => place.X + offset.X,
        };
        LegacyLayout.Label(win, text, x, place.Y + offset.Y + 2, AlignedWidth, LineHeight, layout.Foreground(node), align);
    }

    /// <summary>A text that the window fills in: a name, a count.</summary>
    /// <param name="color">Null takes the document's.</param>
    /// <param name="align">Null takes the document's.</param>
    public static LocalizedLabel? Value(LegacyLayout layout, Node win, string id, string? text, Color? color = null,
        LegacyAlign? align = null)
    {
        var node = layout.Control(id);
        if (node < 0) return null;
        layout.Basic(win, node);
        var place = layout.Point(node);
        var offset = layout.Offset(node);
        return LegacyLayout.Label(win, text, place.X + offset.X, place.Y + offset.Y + 2, place.Width > 0 ? place.Width : 220, LineHeight,
            color ?? layout.Foreground(node), align ?? layout.Align(node));
    }

    /// <summary>Adds the document's button with this control id; null if the document does not have it.</summary>
    public static LegacyButton? Btn(LegacyLayout layout, Node win, string id, Action? click, bool enabled = true)
    {
        var button = layout.Button(win, layout.Control(id), click);
        if (button != null) button.Interactable = enabled;
        return button;
    }

    /// <summary>A field that the player writes in, for a text that goes to the servers.</summary>
    /// <param name="limit">Most characters; 0 for any number.</param>
    /// <param name="changed">Told the whole text after each change.</param>
    public static TextField? Edit(
        LegacyLayout layout, Node win, string id, string? value, int limit = 0, Action<string>? changed = null,
        bool readOnly = false, bool multiLine = false, TextContent content = TextContent.Standard)
    {
        var node = layout.Control(id);
        if (node < 0) return null;
        layout.Basic(win, node);
        var place = layout.Point(node);
        if (multiLine && layout.Nums(node, "TEXTRECT") is [var x1, var y1, var x2, var y2, ..])
            place = new Rect(place.X + x1, place.Y + y1, x2 - x1, y2 - y1);
        if (multiLine) place = InsideDialog(layout, place);

        var field = Ui.Input(win, "", value, limit: limit, type: content, fontSize: LegacyLayout.TextSize, bare: true).ForServer();
        Ui.Box(field.Rt, place.X, place.Y, place.Width, place.Height);
        var label = field.Label!;
        label.Color = Color.White;
        label.Align = multiLine ? TextAlign.UpperLeft : TextAlign.MiddleLeft;
        label.Wraps = field.Multiline = multiLine;
        Ui.Stretch(label.Rt, multiLine ? 0 : 4, multiLine ? 0 : 1, 4, 1);
        field.ReadOnly = readOnly;
        field.SelectsAllOnFocus = value != "" && value?.All(char.IsAsciiDigit) == true;
        field.Interactable = !readOnly;
        TextFieldState.Resume(field, $"{layout.Name}/{id}", windowKeepsText: changed != null);
        if (changed != null) field.Changed += changed;
        return field;
    }

    /// <summary>
    /// A field for a letter or the like. Its text wraps and takes no line breaks. Enter leaves the keyboard in it: what follows
    /// would otherwise be taken for shortcuts and lines of chat.
    /// </summary>
    public static TextField? Paragraph(LegacyLayout layout, Node win, string id, string text, int limit, Action<string> changed)
    {
        var field = Edit(layout, win, id, text, limit, changed, multiLine: true);
        field?.EnterEnds = field.KeepsFocusOnSubmit = true;
        return field;
    }

    /// <summary>A field for a whole number, with the buttons that are the control's children. They change the text in place.</summary>
    /// <param name="step">Returns the new text for the old text and the direction: +1 for an upper button, -1 for a lower one.</param>
    public static TextField? Spinner(
        LegacyLayout layout, Node win, string id, string value, int limit, Action<string> changed, Func<string, int, string> step)
    {
        if (Edit(layout, win, id, value, limit, changed, content: TextContent.Integer) is not { } field) return null;
        var node = layout.Find(id);
        var place = layout.Point(node);
        Ui.Box(field.Rt, place.X + 2, place.Y, place.Width - SpinButtonsWidth, place.Height);
        field.Label!.Align = TextAlign.MiddleRight;
        foreach (var child in layout.Children(node, "BTN"))
        {
            var at = layout.Point(child);
            var named = layout.Get(child, "ID") ?? "";
            var up = named.EndsWith("UP", StringComparison.Ordinal)
                || !named.EndsWith("DOWN", StringComparison.Ordinal) && at.Y + at.Height / 2 < place.Height / 2;
            var by = up ? 1 : -1;
            var button = layout.Button(win, child, () => changed(field.Text = step(field.Text, by)));
            if (button != null) Ui.Box(button.Rt, place.X + at.X, place.Y + at.Y, at.Width, at.Height);
        }
        return field;
    }

    /// <summary>A page of text; "^n" in it begins a new line.</summary>
    public static LocalizedLabel? Area(LegacyLayout layout, Node win, int node, string text)
    {
        if (node < 0) return null;
        layout.Basic(win, node);
        var place = layout.Point(node);
        var t = layout.Nums(node, "TEXTRECT");
        var (left, top) = (t.Length > 0 ? t[0] : 0, t.Length > 1 ? t[1] : 0);
        var width = t.Length > 2 ? t[2] - left : Math.Max(place.Width, 60);
        var height = t.Length > 3 ? t[3] - top : Math.Max(place.Height, 20);
        place = InsideDialog(layout, new Rect(place.X + left, place.Y + top, width, height));
        var label = LegacyLayout.Label(win, text.Replace("^n", "\n"), place.X, place.Y, place.Width, place.Height, layout.Foreground(node));
        label.Wraps = true;
        return label;
    }

    /// <summary>Adds a check box at a node of the document. The window redraws itself after a click.</summary>
    public static void CheckBox(LegacyLayout layout, Node win, int node, bool on, Action click)
    {
        if (node < 0) return;
        var place = layout.Point(node);
        layout.Picture(win, layout.Get(node, "CHECKBOXIMAGE"), place.X, place.Y, "check box");
        if (on) layout.Picture(win, layout.Get(node, "CHECKIMAGE"), place.X, place.Y, "check");
        var size = Vector2.Max(place.Size, new Vector2(16));
        HitArea(win, layout.Get(node, "ID") ?? "check", place.X, place.Y, size.X, size.Y).OnClick = _ => click();
    }

    /// <summary>Locks a window's controls while something is under way. Call it last.</summary>
    public static void Disabled(Node win, bool on)
    {
        if (on) Ui.Stretch(Ui.Img(win, "disabled", Color.Clear, raycast: true).Rt);
    }

    /// <summary>Draws a static's picture; true when its text is wanted as well.</summary>
    private static bool Draw(LegacyLayout layout, Node win, int node, ReadOnlySpan<string> skip)
    {
        if (layout.Get(node, "ID") is { } id && skip.Contains(id)) return false;
        layout.Basic(win, node);
        return !layout.Hidden(node) && layout.Get(node, "TEXT") != null;
    }

    private static Rect InsideDialog(LegacyLayout layout, Rect place)
    {
        var room = layout.Point(0).Width - RightMargin - place.X;
        return place.Width > room ? place with { Width = Math.Max(NarrowestText, room) } : place;
    }
}
