namespace VQ.Game.Hud;

/// <summary>Elements that the HUD's panels share. Boxes count from the parent's upper left corner.</summary>
internal static class HudKit
{
    public static readonly Vector2 TopRight = Vector2.One, TopCentre = new(0.5f, 1), Centre = new(0.5f), BottomRight = Vector2.UnitX;

    private const int SmallestText = 10;
    private const float UnavailableAlpha = 0.55f;

    /// <summary>A node over the whole layer, on a separate canvas that is drawn, and takes the pointer, in the given order.</summary>
    public static RectNode Overlay(Node layer, string name, int order)
    {
        var node = Ui.Stretch(Ui.Node(layer, name));
        node.Add<Canvas>().Order = order;
        return node;
    }

    /// <summary>Darkens everything below it.</summary>
    /// <param name="close">
    /// Called by a click beside the window, which also reaches what is below it. If it is null, such a click reaches nothing.
    /// </param>
    public static void Dim(Node overlay, string name, float alpha, Action? close = null)
    {
        var dim = Ui.Stretch(Ui.Img(overlay, name, Color.Black.WithAlpha(alpha), raycast: close == null).Rt);
        if (close != null) dim.Add<Backdrop>().Close = close;
    }

    /// <summary>One line that shrinks where a translation is too long for its box.</summary>
    public static LocalizedLabel Text(Node parent, string text, int size, Color color, TextAlign align, Rect box)
    {
        var label = Ui.Label(parent, text, size, color, align);
        Box(label.Rt, box);
        FitText.On(label, size, Math.Min(size, SmallestText));
        return label;
    }

    /// <summary>A line that stays readable over the world.</summary>
    public static LocalizedLabel Outlined(Node parent, string text, int size, Color color, TextAlign align, Rect box) =>
        Ui.Outline(Text(parent, text, size, color, align, box), 1);

    public static LocalizedLabel Verbatim(this LocalizedLabel label)
    {
        LocalizedLabel.Preserve(label);
        return label;
    }

    /// <param name="on">Whether the tab is shown as selected, in jade.</param>
    public static Ui.Btn Tab(Node parent, string text, bool on, int size, Rect box, Action? click)
    {
        var tab = Ui.WindowTab(parent, text, on, size, click);
        Box(tab.Rt, box);
        Ui.Stretch(tab.Text!.Rt, 8, 0, 8, 0);
        FitText.On(tab.Text, size, SmallestText);
        tab.Button.Tints = true;
        return tab.UsableWith(click);
    }

    public static void Close(Node parent, Rect box, Action click) => Box(Ui.WindowClose(parent, click).Rt, box);

    /// <summary>A button without an action is pale and takes no clicks.</summary>
    public static Ui.Btn UsableWith(this Ui.Btn button, Action? click)
    {
        if (click != null) return button;
        button.Button.Tints = false;
        button.Button.Interactable = false;
        button.Rt.Add<Group>().Alpha = UnavailableAlpha;
        return button;
    }

    /// <summary>Sets a button's caption to the left, between two insets.</summary>
    public static void AlignLeft(this Ui.Btn button, float left, float right)
    {
        button.Text!.Align = TextAlign.MiddleLeft;
        Ui.Stretch(button.Text.Rt, left, 2, right, 2);
    }

    /// <summary>A filled circle that takes no clicks.</summary>
    public static RectNode Dot(Node parent, string name, Color color)
    {
        var dot = Ui.Img(parent, name, color);
        dot.Sprite = Ui.Circle;
        return dot.Rt;
    }

    /// <summary>Asks a page's question. Each answer closes it first. A page that is redrawn has to redraw the question as well.</summary>
    /// <param name="room">The width of the page.</param>
    /// <param name="subject">What the question is about. The box lies beside it if there is room.</param>
    public static void Ask(this SingleDialogHost host, float room, string text, string yes, Action onYes, Action? onNo = null,
        Func<RectNode?>? subject = null) =>
        host.Show("question", into =>
        {
            var box = Ui.MessageBox(into, room, text, yes, Txt.Cancel, host.CloseThen(onYes), host.CloseThen(onNo), 580, 0.5f);
            if (subject?.Invoke() is { } about) PlaceBeside(box, about.ScreenRect);
        });

    // Right or left of it, else below or above.
    private static void PlaceBeside(RectNode box, Rect taken)
    {
        const float gap = 8; // pixels
        var place = box.ScreenRect;
        var (right, left) = (taken.Right + gap - place.X, taken.X - gap - place.Right);
        var (down, up) = (taken.Y - gap - place.Top, taken.Top + gap - place.Y);
        var move = place.Right + right <= Screen.Width ? new Vector2(right, 0)
            : place.X + left >= 0 ? new Vector2(left, 0)
            : place.Y + down >= 0 ? new Vector2(0, down)
            : place.Top + up <= Screen.Height ? new Vector2(0, up)
            : default;
        box.Anchored += move / box.Canvas!.Factor;
    }

    public static RectNode Box(RectNode node, Rect box) => Ui.Box(node, box.X, box.Y, box.Width, box.Height);

    /// <summary>Hangs a node by its own corner, or its middle, on the same one of its parent.</summary>
    public static RectNode Hang(RectNode node, Vector2 corner, float x, float y, float width, float height) =>
        Ui.Place(node, corner, corner, new Vector2(x, y), new Vector2(width, height));

    /// <summary>Hangs a square by its middle on a corner of its parent.</summary>
    public static RectNode Spot(RectNode node, Vector2 corner, Vector2 offset, float size) =>
        Ui.Place(node, corner, Centre, offset, new Vector2(size));
}
