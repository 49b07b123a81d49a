namespace VQ.Game.Legacy;

/// <summary>Draws with the sprites of the right bar's document. Places are units of the parent, y down.</summary>
internal static class BarArt
{
    public const string Document = "RightBar";

    // Both are white, and take the colour that they are drawn with.
    public const string StripImg = "( 0 702 0 899 150 )", BoxImg = "( 0 770 55 840 105 )";

    public static LegacyLayout? Sheet => LegacyLayout.Load(Document);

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

    /// <summary>A raised box, lit from the upper left.</summary>
    public static void BtnBox(Node parent, float x, float y, float w, float h, Color color)
    {
        Pic(parent, BoxImg, x, y, w, h, color, "box");
        Edges(parent, new Rect(x, y, w, h),
            Color.Bytes(255, 255, 255, 95), Color.Bytes(255, 255, 255, 70), Color.Bytes(0, 0, 0, 130), Color.Bytes(0, 0, 0, 115));
    }

    public static void WindowBg(Node parent, float x, float y, float w, float h)
    {
        var lit = Color.Bytes(95, 125, 185);
        var shaded = Color.Bytes(8, 12, 26);
        Strip(parent, x, y, w, h, Color.Bytes(20, 30, 56, 235));
        Edges(parent, new Rect(x, y, w, h), lit, lit, shaded, shaded);
    }

    public static LocalizedLabel Say(
        Node parent, string? text, float x, float y, float w, float h, Color color, LegacyAlign align = LegacyAlign.Left,
        float size = LegacyLayout.TextSize) =>
        LegacyLayout.Label(parent, text ?? "", x, y, Math.Max(1, w), Math.Max(14, h), color, align, size);

    public static Color Rgb(int hex, int alpha = 255) => Color.Bytes(hex >> 16 & 255, hex >> 8 & 255, hex & 255, alpha);

    private static void Edges(Node parent, Rect box, Color top, Color left, Color bottom, Color right)
    {
        Strip(parent, box.X, box.Y, box.Width, 1, top);
        Strip(parent, box.X, box.Y, 1, box.Height, left);
        Strip(parent, box.X, box.Y + box.Height - 1, box.Width, 1, bottom);
        Strip(parent, box.X + box.Width - 1, box.Y, 1, box.Height, right);
    }
}
