namespace VQ.UiKit;

// Where the skin wants the bars of the PC's layer. These rectangles count y downwards.
public static partial class HudLayout
{
    /// <summary>From units of the skin to those of a root.</summary>
    public const float K = 1.3f;

    public const string Page = "04_hud/";

    private const float PageHeight = 720;

    private static readonly string[] layerSprites = ["hud.menubar", "hud.quick", "hud.chat", "hud.frame", "hud.portrait"];

    /// <summary>The skin has all that its layer needs, and the root is wide enough for it.</summary>
    public static bool Layers(Ui.Root? root) =>
        root is { Portrait: false } && layerSprites.All(Skin.Known) && Numbers("menubar/size") != null && Numbers("quick/size") != null;

    public static Rect TopLeft(Rect u) => new(u.X * K, u.Y * K, u.Width * K, u.Height * K);

    /// <summary>A slot of the skin, from the corner of the piece that it lies in.</summary>
    public static Rect Inside(Rect piece, string slot) =>
        Skin.PlaceOf(Page + slot, out var place, out _)
            ? TopLeft(place with { X = place.X - piece.X, Y = place.Y - piece.Y })
            : new Rect(0, 0, 10, 10);

    public static Rect MenuBar(Ui.Root root)
    {
        if (Numbers("menubar/size") is not [var width, var height, ..]) return new Rect(root.Width - 80, 200, 80, 400);
        return new Rect(root.Width - width - 2, Numbers("menubar/top") is [var top, ..] ? top : 200, width, height);
    }

    public static Rect MenuCell(Ui.Root root, int i)
    {
        var bar = MenuBar(root);
        return Box("menubar/cell0") is { } first && Numbers("menubar/pitch") is [var pitch, ..]
            ? first with { X = bar.X + first.X, Y = bar.Y + first.Y + pitch * i }
            : new Rect(bar.X + 14, bar.Y + 60 + 54 * i, 48, 44);
    }

    public static Rect QuickBar(Ui.Root root) =>
        Numbers("quick/size") is [var width, var height, ..]
            ? new Rect(root.Width - width - 6, root.Height - height - 4, width, height)
            : new Rect(root.Width - 640, root.Height - 100, 632, 96);

    /// <summary>From the corner of the quick bar.</summary>
    public static Rect QuickCell(int i) =>
        Box("quick/cell0") is { } first && Numbers("quick/pitch") is [var pitch, ..]
            ? first with { X = first.X + pitch * i }
            : new Rect(70 + 58 * i, 34, 50, 52);

    /// <summary>From the corner of the quick bar.</summary>
    public static Rect QuickTab() => Box("quick/tab") ?? new Rect(2, 2, 92, 22);

    /// <summary>The chat keeps its distance from the lower edge.</summary>
    /// <param name="page">The chat's rectangle on the page of the skin.</param>
    public static Rect Chat(Ui.Root root, out Rect page)
    {
        if (!Skin.Place("hud.chat", out page, out _)) page = new Rect(5, 530, 433, 187);
        return TopLeft(page) with { Y = root.Height - (PageHeight - page.Y) * K };
    }

    public static float BelowHero() => Skin.Place("hud.portrait", out var portrait, out _) ? (portrait.Y + portrait.Height) * K + 6 : 136;

    private static float[]? Numbers(string key) => Skin.Numbers(Page + key);

    private static Rect? Box(string key) => Numbers(key) is [var x, var y, var w, var h, ..] ? new Rect(x, y, w, h) : null;
}
