/*
 * Makes the pictures that the rest of the kit is built from: frames, cells, backdrops and the
 * logo. Nearly all start in Img, which adds a coloured image, and then get a sprite from the skin
 * or a plain rounded shape in its place. Window art takes another path: WindowArt loads textures
 * by key, keeps the sprites in a shared dictionary, and can dress an existing image again at any
 * time.
 */
namespace VQ.UiKit;

public static partial class Ui
{
    private const float ArtPixelsPerUnit = 150;
    private const float LayerFrameFull = 190;

    // These skin pictures only lend their sizes: the kit draws its own frames in their place.
    private static readonly HashSet<string> windowLayers =
    [
        "select.info", "hud.frame", "hud.chat", "hud.plate", "hud.portrait", "hud.quick", "hud.menubar",
        "skill.window", "inv.bag", "inv.char", "create.title", "create.class", "create.panel",
    ];

    /// <summary>
    /// Like the window layers, these lend only their sizes, but they are drawn as input fields.
    /// </summary>
    private static readonly HashSet<string> fieldLayers = ["select.server"];

    /// <summary>
    /// Border widths for nine-slicing, the same on all four sides. A key that isn't listed, such as
    /// "close", gets 0 and is drawn unsliced.
    /// </summary>
    private static readonly Dictionary<string, float> artBorders = new()
    {
        ["window"] = 32,
        ["pane"] = 18,
        ["tile"] = 10,
        ["jade"] = 24,
        ["nav"] = 14,
        ["bronze"] = 14,
    };

    /// <summary>
    /// Sprites by art key, shared by all images that use the key. Only found textures are stored; a
    /// missing one is looked up again at each call.
    /// </summary>
    private static readonly Dictionary<string, Sprite> art = [];

    /// <summary>
    /// Hits are off unless asked for, so that decoration doesn't take clicks meant for what lies
    /// beneath.
    /// </summary>
    public static Image Img(Node parent, string name, Color color, bool roundedSprite = false, bool raycast = false)
    {
        var image = Node(parent, name).Add<Image>();
        image.Color = color;
        image.TakesHits = raycast;
        if (!roundedSprite) return image;
        image.Sprite = Rounded;
        image.Sliced = true;
        return image;
    }

    /// <summary>A skin picture at its own size; null when the skin has none of that name.</summary>
    public static Image? Piece(Node parent, string name, string sprite, bool raycast = false)
    {
        Image image;
        // Names in the two layer sets always give an image, even without a skin, because Window
        // and Field have their own fallbacks. Only other names can end in null.
        if (windowLayers.Contains(sprite)) image = Window(parent, name, raycast, LayerFrameFull);
        else if (fieldLayers.Contains(sprite)) image = Field(parent, name, raycast);
        else if (Skin.Get(sprite) is { } picture)
        {
            image = Img(parent, name, Color.White, raycast: raycast);
            image.Sprite = picture;
            image.Sliced = !picture.Border.IsEmpty;
        }
        else return null;
        image.Rt.SizeDelta = Skin.Size(sprite);
        return image;
    }

    /// <summary>A nine-sliced skin frame, whose borders follow its size.</summary>
    public static Image Sliced(Node parent, string name, string sprite, Color fallback, bool raycast, SkinFit.Kind fit, float full)
    {
        // Without the picture, the fallback colour goes on a rounded shape, and SkinFit is not
        // attached.
        if (Skin.Get(sprite) is not { } picture) return Img(parent, name, fallback, roundedSprite: true, raycast);
        var image = Img(parent, name, Color.White, raycast: raycast);
        image.Sprite = picture;
        image.Sliced = true;
        SkinFit.On(image, fit, full);
        return image;
    }

    public static Image Window(Node parent, string name, bool raycast = true, float full = LayerFrameFull) =>
        Sliced(parent, name, "kit.window", PanelSolid, raycast, SkinFit.Kind.Frame, full);

    public static Image Field(Node parent, string name, bool raycast = false) =>
        Sliced(parent, name, "kit.field", FieldColor, raycast, SkinFit.Kind.Frame, 60);

    /// <summary>The PC-style panel.</summary>
    public static Image ClassicPanel(Node parent, string name)
    {
        // The clear colour is only a start: WindowArt makes it white for the art or PanelSolid
        // without it. Taking hits keeps clicks on the panel from reaching what lies below.
        var image = Img(parent, name, Color.Clear, raycast: true);
        WindowArt(image, "window");
        return image;
    }

    public static Image ArtBox(Node parent, string name, string key, float x, float y, float w, float h, bool hit = false)
    {
        var image = Img(parent, name, Color.White, raycast: hit);
        WindowArt(image, key);
        Box(image.Rt, x, y, w, h);
        return image;
    }

    /// <summary>Dresses a picture with window art, or with a plain shape in its place.</summary>
    public static void WindowArt(Image image, string key)
    {
        if (!art.TryGetValue(key, out var sprite))
        {
            if (Resources.Texture("UiSkin/WindowArt/" + key) is not { } texture)
            {
                // A key with neither a texture nor a plain colour leaves the image just as it was.
                if (PlainArt(key) is { } color)
                {
                    image.Sprite = Rounded;
                    image.Sliced = true;
                    image.Color = color;
                }
                return;
            }
            var border = artBorders.GetValueOrDefault(key);
            art[key] = sprite = new Sprite(texture, ArtPixelsPerUnit, new Border(border, border, border, border)) { Name = key };
        }
        image.Sprite = sprite;
        image.Sliced = !sprite.Border.IsEmpty;
        // Resets the colour that the image was made with, clear in a bare button, which would
        // otherwise hide the art.
        image.Color = Color.White;
    }

    /// <summary>
    /// Null means that the key has no plain substitute, and WindowArt then changes nothing.
    /// </summary>
    private static Color? PlainArt(string key) => key switch
    {
        "window" or "pane" => PanelSolid,
        "jade" or "switchOn" => Color.Bytes(36, 92, 74),
        "nav" or "bronze" or "close" or "switchOff" => Secondary,
        "tile" => FieldColor,
        _ => null,
    };

    /// <summary>The ground of an item's or a skill's cell.</summary>
    public static Image Slot(Node parent, string name, bool raycast = false)
    {
        if (Skin.Get("kit.slot") is not { } picture) return Img(parent, name, FieldColor, roundedSprite: true, raycast);
        var image = Img(parent, name, Color.White, raycast: raycast);
        image.Sprite = picture;
        return image;
    }

    /// <summary>Marks a cell as locked or as selected. The selection's frame stands out of the cell.</summary>
    public static Image SlotMark(RectNode cell, bool locked)
    {
        var image = Img(cell, locked ? "locked" : "select", Color.White);
        // Both pictures are needed, since the selection's overhang is measured against the cell's
        // picture. If either is missing, a plain shade or ring is drawn within the cell.
        if (Skin.Get(locked ? "kit.slot_lock" : "kit.slot_sel") is { } mark && Skin.Get("kit.slot") is { } slot)
        {
            image.Sprite = mark;
            // The overhang on each side as a share of the cell's width. A mark 120 wide on a slot
            // 100 wide gives 0.1, so the anchors run from -0.1 to 1.1 and the frame grows with the
            // cell. A lock covers the cell exactly.
            var over = locked ? 0 : (mark.Area.Width - slot.Area.Width) * 0.5f / slot.Area.Width;
            image.Rt.Set(new Vector2(-over), new Vector2(1 + over), new Vector2(0.5f), Vector2.Zero, Vector2.Zero);
            return image;
        }
        image.Sprite = locked ? Rounded : Ring;
        image.Sliced = true;
        image.Color = locked ? Dim : Gold;
        Stretch(image.Rt);
        return image;
    }

    /// <summary>A picture that covers the whole parent, its longer side cropped.</summary>
    public static RawImage Backdrop(Node parent, Texture? texture = null)
    {
        var image = Node(parent, "backdrop").Add<RawImage>();
        image.TakesHits = false;
        image.Picture = texture ?? Skin.Background;
        // Without any picture a flat colour fills the parent. Otherwise AspectFit gets the
        // picture's width divided by its height, as a fraction.
        if (image.Picture == null)
        {
            image.Color = Back;
            Stretch(image.Rt);
        }
        else image.Node.Add<AspectFit>().Ratio = (float)image.Picture.Width / image.Picture.Height;
        return image;
    }

    public static RawImage? Logo(Node parent, Vector2 size)
    {
        if (Skin.Logo is not { } picture) return null;
        var image = Node(parent, "logo").Add<RawImage>();
        image.TakesHits = false;
        image.Picture = picture;
        // The smaller of the two ratios keeps the whole logo within the size without distortion. A
        // picture of 400 by 100 in a room of 200 by 100 is scaled by 0.5 to 200 by 50; a small one
        // is enlarged in the same way.
        image.Rt.SizeDelta = new Vector2(picture.Width, picture.Height) * Math.Min(size.X / picture.Width, size.Y / picture.Height);
        return image;
    }
}
