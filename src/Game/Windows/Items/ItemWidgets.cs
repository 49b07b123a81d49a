namespace VQ.Game.Windows;

/// <summary>The panels, labels and buttons that the views of the item window share.</summary>
internal static class ItemWidgets
{
    private const float SmallestText = 12;

    /// <param name="active">True for the selected panel of several.</param>
    public static RectNode MallPanel(Node parent, string name, float x, float y, float w, float h, bool active = false) =>
        Ui.ArtBox(parent, name, active ? "jade" : "pane", x, y, w, h, hit: true).Rt;

    /// <summary>A text that wraps, and shrinks until it fits its box.</summary>
    public static LocalizedLabel MallLabel(
        Node parent, string text, float size, Color color, float x, float y, float w, float h, TextAlign align = TextAlign.MiddleCenter)
    {
        var label = Ui.Label(parent, text, size, color, align, wrap: true);
        label.BestFit = (SmallestText, size);
        label.CutsOff = true;
        Ui.Box(label.Rt, x, y, w, h);
        return label;
    }

    /// <summary>One line of text, which shrinks when it is wider than its box.</summary>
    public static LocalizedLabel Line(
        Node parent, string text, int size, Color color, float x, float y, float w, float h, TextAlign align = TextAlign.MiddleLeft)
    {
        var label = Ui.Label(parent, text, size, color, align);
        Ui.Box(label.Rt, x, y, w, h);
        FitText.On(label, size, size / 2);
        return label;
    }

    /// <summary>Places a button of the kit. A caption that is too long for it shrinks.</summary>
    public static Ui.Btn At(this Ui.Btn button, float x, float y, float w, float h)
    {
        Ui.Box(button.Rt, x, y, w, h);
        if (button.Text is { Text: not "" } caption) FitText.On(caption, (int)caption.Size, (int)caption.Size / 2);
        return button;
    }

    public static void BagButton(Node parent, string label, float x, float y, float w, float h, bool jade, Action action)
    {
        var image = Ui.ArtBox(parent, label, jade ? "jade" : "bronze", x, y, w, h, hit: true);
        image.Node.Add<Button>().Clicked += action;
        MallLabel(image.Node, label, 20, Ui.TextMain, 4, 0, w - 8, h);
    }

    /// <summary>A packaged picture, or a part of it. Without the picture it stays switched off.</summary>
    public static RawImage Picture(Node parent, string name, string texture, Rect? part = null)
    {
        var image = Ui.Node(parent, name).Add<RawImage>();
        image.TakesHits = false;
        image.Picture = Resources.Texture(texture);
        image.Uv = part ?? image.Uv;
        image.Enabled = image.Picture != null;
        return image;
    }

    public static void VqCoin(Node parent, float x, float y, float size) =>
        Ui.Box(Picture(parent, "ZI Rada", "UiSkin/Hud/vq-coin").Rt, x, y, size, size);

    public static Image Icon(Node parent, string name)
    {
        var image = Ui.Img(parent, name, Color.White);
        image.KeepsAspect = true;
        return image;
    }

    /// <summary>Shows a picture, or nothing in place of a white square.</summary>
    public static void Show(this Image image, Sprite? sprite)
    {
        image.Sprite = sprite;
        image.Enabled = sprite != null;
    }
}
