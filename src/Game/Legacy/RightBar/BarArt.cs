/*
 * Builds the right bar's boxes, lines, labels and buttons from a few sprites of one layout
 * document. Nearly all drawing ends in Pic, which stretches and tints a sprite: Strip, the edges
 * and the boxes are made from it. Without the document Pic draws nothing and returns null, while
 * labels and click areas are still made. Later calls are meant to lie on top, so backgrounds come
 * first, then edges, labels and click areas.
 */
namespace VQ.Game.Legacy;

/// <summary>Draws with the sprites of the right bar's document. Places are units of the parent, y down.</summary>
internal static class BarArt
{
    public const string Document = "RightBar";

    // Both are white, and take the colour that they are drawn with.
    public const string StripImg = "( 0 702 0 899 150 )", BoxImg = "( 0 770 55 840 105 )";

    /// <summary>
    /// The sprites are given in the order of Looks: resting, hovered, pressed.
    /// </summary>
    public static readonly Looks Button = new("( 0 702 209 777 227 )", "( 0 702 228 777 246 )", "( 0 702 249 777 267 )");
    public static readonly Looks Cross = new("( 0 899 133 920 152 )", "( 0 899 113 920 132 )", "( 0 920 113 941 132 )");

    public sealed record Looks(string Resting, string Hovered, string Pressed);

    public static LegacyLayout? Sheet => LegacyLayout.Load(Document);

    /// <summary>
    /// Picture is given a place but no size, so Ui.Box then stretches the sprite to w by h. That
    /// lets one white sprite serve for lines and boxes of any size and colour.
    /// </summary>
    public static RawImage? Pic(Node parent, string img, float x, float y, float w, float h, Color color, string name)
    {
        if (Sheet?.Picture(parent, img, x, y, name) is not { } picture) return null;
        Ui.Box(picture.Rt, x, y, w, h);
        picture.Color = color;
        return picture;
    }

    public static RawImage? Strip(Node parent, float x, float y, float w, float h, Color color) =>
        Pic(parent, StripImg, x, y, w, h, color, "strip");

    /// <summary>Four lines, one unit wide, along the inside of a box.</summary>
    public static void Border(Node parent, float x, float y, float w, float h, Color color) =>
        Edges(parent, new Rect(x, y, w, h), color, color, color, color);

    /// <summary>A box with a line of one colour around it.</summary>
    public static void FramedBox(Node parent, float x, float y, float w, float h, Color color, Color edge)
    {
        Pic(parent, BoxImg, x, y, w, h, color, "box");
        Border(parent, x, y, w, h, edge);
    }

    /// <summary>A raised box, lit from the upper left.</summary>
    public static void BtnBox(Node parent, float x, float y, float w, float h, Color color)
    {
        Pic(parent, BoxImg, x, y, w, h, color, "box");
        Edges(parent, new Rect(x, y, w, h),
            Color.Bytes(255, 255, 255, 95), Color.Bytes(255, 255, 255, 70), Color.Bytes(0, 0, 0, 130), Color.Bytes(0, 0, 0, 115));
    }

    /// <summary>
    /// The upper and left edges are light and the other two dark, which makes the window look
    /// raised. The edges come after the background so as to stay visible.
    /// </summary>
    public static void WindowBg(Node parent, float x, float y, float w, float h)
    {
        var lit = Color.Bytes(95, 125, 185);
        var shaded = Color.Bytes(8, 12, 26);
        Strip(parent, x, y, w, h, Color.Bytes(20, 30, 56, 235));
        Edges(parent, new Rect(x, y, w, h), lit, lit, shaded, shaded);
    }

    public static LocalizedLabel AddLabel(
        Node parent, string? text, float x, float y, float w, float h, Color color, LegacyAlign align = LegacyAlign.Left,
        float size = LegacyLayout.TextSize) =>
        LegacyLayout.Label(parent, text ?? "", x, y, Math.Max(1, w), Math.Max(14, h), color, align, size);

    /// <summary>A window in the middle of the screen's width. Fingers get a larger one.</summary>
    public static RectNode FromTop(LegacyKit kit, string name, Vector2 size, float top = 0)
    {
        var root = kit.Root;
        // Only a Windows HUD that isn't upright keeps the plain size. Elsewhere the scale is
        // worked out from the height with top included, since top is scaled as well.
        var scale = HudLayout.WindowsHud && !root.Portrait ? 1 : kit.Scale(size.X, top + size.Y);
        // The size is given unscaled, because win.Scale enlarges it afterwards; only the place
        // allows for the scale. A root 1000 wide and a window of 400 at scale 1.5 give (1000 -
        // 600) / 2 = 200.
        var win = Ui.Box(Ui.Node(root.Rt, name), MathF.Floor((root.Width - size.X * scale) / 2), top * scale, size.X, size.Y);
        win.Scale = new Vector3(scale);
        return win;
    }

    /// <summary>
    /// Stacks a picture, an optional label and a click area of the same size. The click area takes
    /// the input, so the button works even if its picture could not be drawn.
    /// </summary>
    public static void PicButton(Node parent, Rect box, Looks looks, string? label, Action click)
    {
        var picture = Pic(parent, looks.Resting, box.X, box.Y, box.Width, box.Height, Color.White, "button");
        if (label != null) AddLabel(parent, label, box.X, box.Y + 1, box.Width, box.Height, Color.Bytes(225, 225, 225), LegacyAlign.Centre);
        var hit = LegacyKit.HitArea(parent, "button hit", box.X, box.Y, box.Width, box.Height);
        hit.OnClick = _ => click();
        // Hovering and pressing change the same picture, so the look follows whichever event came
        // last.
        hit.Hover = over => Look(over ? looks.Hovered : looks.Resting);
        hit.Node.Add<PressLook>().Pressed = down => Look(down ? looks.Pressed : looks.Resting);

        void Look(string img)
        {
            // Swaps only the part of the sheet that is shown; size and colour stay. If the sheet
            // lacks the sprite, the present look remains.
            if (Sheet != null && Sheet.Image(img, out var uv, out _)) picture?.Uv = uv;
        }
    }

    public static void CloseBox(Node parent, float x, float y, Action close)
    {
        FramedBox(parent, x, y, 20, 18, Color.Bytes(120, 70, 70, 235), Ui.Primary);
        AddLabel(parent, "x", x + 6, y + 1, 20, 17, Color.Bytes(255, 204, 204));
        // Covers the whole box of 20 by 18, not just the letter, and comes last so that it lies
        // over both.
        LegacyKit.HitArea(parent, "close", x, y, 20, 18).OnClick = _ => close();
    }

    /// <summary>The number behind a marker's prefix; null for another marker.</summary>
    public static int? MarkerNumber(string marker, string prefix) =>
        marker.StartsWith(prefix, StringComparison.Ordinal) ? LegacyRight.Atoi(marker, prefix.Length) : null;

    /// <summary>
    /// Takes red from the highest of three bytes: 0xFF8000 gives 255, 128, 0. Alpha is separate, so
    /// higher bits of hex are ignored.
    /// </summary>
    public static Color Rgb(int hex, int alpha = 255) => Color.Bytes(hex >> 16 & 255, hex >> 8 & 255, hex & 255, alpha);

    /// <summary>
    /// The lines lie inside the box, hence the - 1: a box at y 10 that is 18 high has its bottom
    /// line at 27. They overlap at the corners, where see-through colours add up.
    /// </summary>
    private static void Edges(Node parent, Rect box, Color top, Color left, Color bottom, Color right)
    {
        Strip(parent, box.X, box.Y, box.Width, 1, top);
        Strip(parent, box.X, box.Y, 1, box.Height, left);
        Strip(parent, box.X, box.Y + box.Height - 1, box.Width, 1, bottom);
        Strip(parent, box.X + box.Width - 1, box.Y, 1, box.Height, right);
    }

    private sealed class PressLook : Component, IPointerDown, IPointerUp
    {
        /// <summary>
        /// Set after the component has been added, so it can be null for a moment.
        /// </summary>
        public Action<bool>? Pressed { get; set; }

        public void PointerDown(PointerEvent e) => Pressed?.Invoke(true);

        public void PointerUp(PointerEvent e) => Pressed?.Invoke(false);
    }
}
