using VQ.Game.Effects;

namespace VQ.Game.Flow;

/// <summary>The look of the front screens, jade between amber rails, and the widgets that they share.</summary>
public static class FrontKit
{
    public static readonly Color Amber = Color.Bytes(240, 211, 154);
    public static readonly Color Jade = Color.Bytes(148, 201, 174);
    public static readonly Color Ivory = Color.Bytes(255, 241, 214);
    public static readonly Color Ink = Color.Bytes(26, 29, 28, 242);
    public static readonly Color Oxblood = Color.Bytes(112, 44, 43);

    private const float RailScale = 24 / 11f;    // borders of 24 pixels become 11 units wide
    private static readonly Color steel = new(0.66f, 0.72f, 0.78f);
    private static readonly Color rust = new(1, 0.42f, 0.38f);

    private static Sprite? slotFace, slotLeft, slotRight;

    public static CreateFrame Frame(Node parent, string name, float x, float y, float w, float h, Color fill)
    {
        var frame = Ui.Box(Ui.Node(parent, name), x, y, w, h).Add<CreateFrame>();
        frame.Color = fill;
        frame.TakesHits = false;
        return frame;
    }

    /// <summary>A packaged picture as it is; hidden when there is none.</summary>
    public static RawImage Art(Node parent, string name, string path)
    {
        var image = Ui.Node(parent, name).Add<RawImage>();
        image.TakesHits = false;
        image.Picture = Resources.Texture(path);
        image.Enabled = image.Picture != null;
        return image;
    }

    /// <summary>Shows a plain colour in place of a missing picture.</summary>
    public static void Fill(RawImage art, Color color)
    {
        art.Color = color;
        art.Enabled = true;
    }

    public static RawImage LoginLayer(Node parent, string name) => Art(parent, name, "UiSkin/LoginClassic/" + name);

    public static RawImage SelectArt(Node parent, string asset)
    {
        var image = Art(parent, asset, "UiSkin/CharacterSelect/" + asset);
        Ui.Stretch(image.Rt);
        return image;
    }

    /// <summary>A line with a dark outline, which shrinks where it doesn't fit.</summary>
    public static LocalizedLabel SelectLabel(
        Node parent, string text, float size, Color color, float x, float y, float w, float h, TextAlign align = TextAlign.MiddleLeft)
    {
        var label = Ui.Outline(Ui.Label(parent, text, size, color, align), 1);
        label.BestFit = (Math.Min(size, 14), size);
        Ui.Box(label.Rt, x, y, w, h);
        return label;
    }

    /// <summary>The jade face between its amber rails. The tone colours the face only.</summary>
    public static Image FramedSurface(Node parent, Color tone)
    {
        slotFace ??= SlotSlice("jade", null, new Border(26, 27, 26, 26));
        slotLeft ??= SlotSlice("amber", new Rect(0, 12, 72, 195), new Border(26, 26, 0, 26));
        slotRight ??= SlotSlice("amber", new Rect(120, 12, 72, 195), new Border(0, 26, 26, 26));
        var face = SlotLayer(parent, "jade face", slotFace ?? Ui.Rounded);
        face.Color = slotFace == null ? Ui.Secondary * tone : tone;
        if (slotLeft != null) SlotLayer(face.Node, "left amber rail", slotLeft).Rt.AnchorMax = new Vector2(0.5f, 1);
        if (slotRight != null) SlotLayer(face.Node, "right amber rail", slotRight).Rt.AnchorMin = new Vector2(0.5f, 0);
        return face;
    }

    /// <summary>A button on a framed surface: jade, rusty or, with any other rim, steel.</summary>
    public static Ui.Btn SelectButton(Node parent, string text, float x, float y, float w, float h, Color rim, float size, Action click)
    {
        var made = Ui.BareButton(parent, text, Ivory, size, click);
        Ui.Box(made.Rt, x, y, w, h);
        return On(made, FramedSurface(made.Rt, rim == Jade ? Color.White : rim == Oxblood ? rust : steel));
    }

    /// <summary>A button with a picture as its background.</summary>
    public static Ui.Btn ArtButton(Node parent, string text, float x, float y, float w, float h, string asset, float size, Action click)
    {
        var made = Ui.BareButton(parent, text, Ivory, size, click);
        Ui.Box(made.Rt, x, y, w, h);
        var art = SelectArt(made.Rt, asset);
        if (art.Picture == null) Fill(art, Ui.Secondary);
        return On(made, art);
    }

    /// <summary>Two arrows that turn the previewed character, by steps or, held, for as long as they are held.</summary>
    public static RectNode TurnRocker(Node parent, float x, float y, float w, float h)
    {
        var rocker = Ui.Box(Ui.Node(parent, "turn controls"), x, y, w, h);
        FramedSurface(rocker, steel);
        Arrow("‹", -1, 0);
        Arrow("›", 1, w / 2);
        return rocker;

        void Arrow(string text, int direction, float at)
        {
            var button = Ui.BareButton(rocker, text, Ivory, 26, () => CharacterPreview.TurnDeg += direction * 30);
            Ui.Box(button.Rt, at, 0, w / 2, h);
            button.Rt.Add<HoldTurn>().Direction = direction;
        }
    }

    private static Ui.Btn On(Ui.Btn made, Graphic surface)
    {
        surface.Node.ToBack();
        made.Button.Target = surface;
        made.Button.Tints = true;
        // Some languages need more letters.
        made.Text!.BestFit = (Math.Min(made.Text.Size, 14), made.Text.Size);
        return made;
    }

    private static Image SlotLayer(Node parent, string name, Sprite sprite)
    {
        var image = Ui.Img(parent, name, Color.White);
        image.Sprite = sprite;
        image.Sliced = true;
        image.BorderScale = RailScale;
        Ui.Stretch(image.Rt);
        return image;
    }

    private static Sprite? SlotSlice(string asset, Rect? area, Border border) =>
        Resources.Texture("UiSkin/CharacterSelect/" + asset) is { } picture
            ? new Sprite(picture, area ?? new Rect(0, 0, picture.Width, picture.Height), new Vector2(0.5f), 100, border) { Name = asset }
            : null;
}
