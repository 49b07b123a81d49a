/*
 * Holds the colours that the kit's builders share, and the comparison that recognises them. Some
 * serve as keys besides being painted: a builder that is given a colour may choose a style or a
 * skin picture by it.
 */
namespace VQ.UiKit;

public static partial class Ui
{
    /// <summary>Backdrop without a picture.</summary>
    public static readonly Color Back = Color.Bytes(6, 8, 16);
    public static readonly Color Panel = Color.Bytes(11, 16, 36, 240);
    public static readonly Color PanelSolid = Color.Bytes(11, 16, 36);
    public static readonly Color PanelLine = Color.Bytes(150, 120, 60);
    public static readonly Color FieldColor = Color.Bytes(8, 11, 24);
    /// <summary>
    /// StyleOf recognises this colour and Danger by value, so the two must stay different from each
    /// other.
    /// </summary>
    public static readonly Color Primary = Color.Bytes(214, 170, 70);
    public static readonly Color PrimaryText = Color.Bytes(44, 26, 4);
    public static readonly Color Secondary = Color.Bytes(40, 50, 84);
    public static readonly Color Danger = Color.Bytes(150, 56, 56);
    public static readonly Color TextMain = Color.Bytes(240, 236, 224);
    public static readonly Color TextDim = Color.Bytes(170, 176, 194);
    public static readonly Color Gold = Color.Bytes(244, 206, 104);
    public static readonly Color Good = Color.Bytes(120, 220, 130);
    public static readonly Color Bad = Color.Bytes(255, 120, 110);
    public static readonly Color Dim = Color.Bytes(0, 0, 0, 153);
    public static readonly Color HpColor = Color.Bytes(206, 58, 52);
    public static readonly Color MpColor = Color.Bytes(58, 110, 214);
    /// <summary>
    /// FillName gives the yellow fill for exactly this colour; a slightly different one gets gold.
    /// </summary>
    public static readonly Color ExpColor = Color.Bytes(214, 176, 60);

    private static bool Same(Color a, Color b)
    {
        var d = a.ToVector() - b.ToVector();
        // Allows for rounding only: a single step of one byte channel is 1/255, whose square,
        // about 0.000015, is far above the limit. Opacity counts too.
        return Vector4.Dot(d, d) < 1e-10f;
    }
}
