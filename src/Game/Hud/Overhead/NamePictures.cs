namespace VQ.Game.Hud;

/// <summary>The pictures at one name: the wedding heart beside it, and behind it the side in a siege and the VIP's ribbon.</summary>
internal sealed class NamePictures
{
    private const string VipCapImage = "( 349 7 1 22 19 )", VipMidImage = "( 349 1 1 2 19 )", PanelImage = "( 0 983 174 987 178 )";
    private const string HeartPink = "( 331 82 1 104 20 )", HeartGrey = "( 331 4 150 26 169 )";
    private const int PinkHeart = 2;
    private const int Castle = 2, Enemy = 3, Besieger = 4;      // name flags
    private const int VipLevels = 10, BadgeFrames = 10;
    private const double FrameSeconds = 0.08;

    private static readonly Color ribbonColor = Color.Bytes(255, 255, 255, 240);

    // One column of frames for each level.
    private static readonly string[] badgeImages =
    [
        .. from level in Enumerable.Range(0, VipLevels)
           from frame in Enumerable.Range(0, BadgeFrames)
           select $"( 349 {level * 56 + 5} {25 + 27 * frame} {level * 56 + 59} {49 + 27 * frame} )",
    ];

    // Finding a picture in the sheet parses its name: too much for every frame.
    private static readonly Dictionary<string, (Rect Uv, Vector2 Size)?> found = [];
    private static LegacyLayout? foundIn;

    private readonly LegacyLayout? sheet = LegacyLayout.Load("NameTag");
    private readonly RectNode name, back;
    private readonly RawImage heart, panel, ribbon, cap, badge;

    /// <param name="around">Parent of the pictures that fade in a crowd. It lies over the label.</param>
    public NamePictures(Label label, Node around)
    {
        name = label.Rt;
        heart = NewMark(around, "marriage heart");
        back = Ui.Node(name.Parent!, "name back");
        back.Index = name.Index;
        panel = NewMark(back, "siege name panel");
        ribbon = NewMark(back, "vip ribbon");
        cap = NewMark(back, "vip cap");
        badge = NewMark(back, "vip badge");
        ribbon.Color = ribbonColor;
        cap.Color = ribbonColor;
    }

    /// <summary>Distance from the middle of the name to the right edge of the heart; 0 without one.</summary>
    public float RightEdge => heart.Node.Active ? heart.Rt.Anchored.X + heart.Rt.SizeDelta.X : 0;

    public static RawImage NewMark(Node parent, string nodeName)
    {
        var mark = Ui.Node(parent, nodeName).Add<RawImage>();
        mark.TakesHits = false;
        mark.Node.Active = false;
        return mark;
    }

    /// <param name="text">The size of the name's text.</param>
    public void Show(NameTagLines lines, Vector2 text)
    {
        var half = text.X / 2;
        var vip = Math.Clamp(lines.Vip, 0, VipLevels);
        var heartImage = lines.Heart == 0 ? null : lines.Heart == PinkHeart ? HeartPink : HeartGrey;
        Set(heart, heartImage, half + (vip > 0 ? 40 : 10), text.Y + 4);     // beside the badge

        var side = PanelColor(lines.Flg);
        back.Active = side != null || vip > 0;
        if (!back.Active) return;
        back.Set(name.AnchorMin, name.AnchorMax, name.Pivot, name.Anchored, name.SizeDelta);
        Set(panel, side == null ? null : PanelImage, -half - 5, text.Y + 3, new Vector2(text.X + 10, 23));
        panel.Color = side ?? panel.Color;

        var frame = (int)((long)(Clock.Unscaled / FrameSeconds) % BadgeFrames);
        Set(badge, vip == 0 ? null : badgeImages[(vip - 1) * BadgeFrames + frame], half - 14, text.Y + 7);
        Set(cap, vip == 0 ? null : VipCapImage, -half - 35, text.Y + 2);
        Set(ribbon, vip == 0 ? null : VipMidImage, -half - 20, text.Y + 2, new Vector2(text.X + 6, 18));
    }

    public void Hide() => back.Active = false;

    private static Color? PanelColor(int flag) => flag switch
    {
        Castle => Color.Bytes(237, 226, 52, 220),
        Enemy => Color.Bytes(248, 50, 50, 220),
        Besieger => Color.Bytes(77, 192, 37, 220),
        _ => null,
    };

    /// <param name="picture">Null hides the image.</param>
    /// <param name="size">Null takes the picture's own.</param>
    private void Set(RawImage image, string? picture, float x, float top, Vector2? size = null)
    {
        var part = picture == null ? null : Find(picture);
        image.Node.Active = part != null;
        if (part is not var (uv, ownSize)) return;
        image.Picture = sheet!.Atlas;
        image.Uv = uv;
        var shown = size ?? ownSize;
        Ui.Place(image.Rt, NameLabel.Foot, Vector2.Zero, new Vector2(x, top - shown.Y), shown);
    }

    private (Rect Uv, Vector2 Size)? Find(string picture)
    {
        if (sheet == null) return null;
        if (foundIn != sheet) found.Clear();
        foundIn = sheet;
        if (!found.TryGetValue(picture, out var part))
            found[picture] = part = sheet.Image(picture, out var uv, out var size) ? (uv, size) : null;
        return part;
    }
}
