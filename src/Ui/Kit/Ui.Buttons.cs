/*
 * Builds the kit's buttons and dresses them in one of two ways. Button makes an image that takes
 * hits, a SkinButton and a label, then ApplyStyle takes the style's row from Look.Of and sets
 * pictures, tint and glow; the primary, secondary, tab, close and layer builders all go through
 * it. ClassicButton, WindowTab and WindowClose go through ArtButton instead, which puts window art
 * on a bare button. All of them return a Btn, the handle for changing the button later.
 */
using EngineButton = VQ.Engine.Button;

namespace VQ.UiKit;

public static partial class Ui
{
    /// <summary>
    /// A style's number is its index in Look.Of, so both must keep the same order, and a new style
    /// needs a row at the same position there.
    /// </summary>
    public enum BtnStyle { Gold, Dark, Danger, TabOn, TabOff, Close, Round }

    /// <summary>
    /// A null Down or Glow means that the style has no such picture. Fallback colours the plain
    /// rounded shape when the skin lacks Sprite, and Tint applies only when it has it.
    /// </summary>
    private sealed record Look(string Sprite, string? Down, string? Glow, Color Tint, Color Fallback)
    {
        // In a nested type, because the static fields of the palette may be initialised after those of this file.
        public static readonly Look[] Of =
        [
            new("kit.btn_gold", "kit.btn_gold_down", "kit.btn_gold_hi", Color.White, Primary),
            new("kit.btn_dark", "kit.btn_dark_down", "kit.btn_dark_hi", Color.White, Secondary),
            new("kit.btn_dark", "kit.btn_dark_down", "kit.btn_dark_hi", new Color(1, 0.62f, 0.56f), Danger),
            new("kit.tab_on", null, null, Color.White, Primary),
            new("kit.tab_off", null, null, Color.White, Secondary),
            new("kit.close", null, null, Color.White, Secondary),
            new("kit.round", null, null, Color.White, Secondary),
        ];
    }

    /// <summary>A built button.</summary>
    public sealed class Btn(EngineButton button, Image image, LocalizedLabel? text)
    {
        public EngineButton Button => button;

        public Image Image => image;

        public LocalizedLabel? Text => text;

        /// <summary>
        /// Setting this alone doesn't redraw the button; SetStyle does both. Bare and art buttons
        /// start as Dark, whatever art they show.
        /// </summary>
        public BtnStyle Style { get; set; } = BtnStyle.Dark;

        public RectNode Rt => button.Rt;

        /// <summary>
        /// Only gold and the tab styles bring a text colour of their own. The others keep the
        /// colour that the text already has.
        /// </summary>
        public void SetStyle(BtnStyle style)
        {
            Style = style;
            ApplyStyle(this);
            if (text == null) return;
            if (style == BtnStyle.Gold) text.Color = PrimaryText;
            else if (style is BtnStyle.TabOn or BtnStyle.TabOff) text.Color = TextMain;
        }

        /// <summary>
        /// The colour is not painted as given: it only picks the style that StyleOf finds for it.
        /// </summary>
        public void SetColor(Color c) => SetStyle(StyleOf(c));
    }

    public static Btn Button(Node parent, string text, BtnStyle style, Color textColor, float fontSize, Action? onClick)
    {
        var image = Img(parent, "button " + text, Color.White, raycast: true);
        var button = image.Node.Add<SkinButton>();
        // Gold and the lit tab override the caller's text colour; an unlit tab and the other
        // styles use it.
        var color = style == BtnStyle.Gold ? PrimaryText : style == BtnStyle.TabOn ? TextMain : textColor;
        var label = Label(image.Node, text, fontSize, color, TextAlign.MiddleCenter);
        Stretch(label.Rt, 6, 0, 6, 0);
        button.Label = label;
        if (onClick != null) button.Clicked += onClick;
        // The style has to be set before ApplyStyle, which reads it to find the row of the table.
        var made = new Btn(button, image, label) { Style = style };
        ApplyStyle(made);
        return made;
    }

    public static Btn Button(Node parent, string text, Color color, Color textColor, float fontSize, Action? onClick) =>
        Button(parent, text, StyleOf(color), textColor, fontSize, onClick);

    public static Btn PrimaryButton(Node parent, string text, Action? onClick, float fontSize = 24) =>
        Button(parent, text, BtnStyle.Gold, PrimaryText, fontSize, onClick);

    public static Btn SecondaryButton(Node parent, string text, Action? onClick, float fontSize = 24) =>
        Button(parent, text, BtnStyle.Dark, TextMain, fontSize, onClick);

    public static Btn Tab(Node parent, string text, bool on, float fontSize, Action? onClick) =>
        Button(parent, text, on ? BtnStyle.TabOn : BtnStyle.TabOff, TextMain, fontSize, onClick);

    public static Btn CloseButton(Node parent, Action? onClick)
    {
        var made = Button(parent, "", BtnStyle.Close, TextMain, 20, onClick);
        // The letter stands in for the cross only when the skin has no close picture. Button
        // always makes a label, so Text isn't null here.
        if (Skin.Get("kit.close") == null) made.Text!.Text = "x";
        return made;
    }

    /// <summary>
    /// Colours are matched by value against the palette. Any colour other than Primary and Danger,
    /// Good for example, gives Dark.
    /// </summary>
    public static BtnStyle StyleOf(Color c) => Same(c, Primary) ? BtnStyle.Gold : Same(c, Danger) ? BtnStyle.Danger : BtnStyle.Dark;

    /// <summary>A button in the place of a skin picture, in that picture's size.</summary>
    public static Btn LayerButton(Node parent, string sprite, string text, Color textColor, float fontSize, Action? onClick)
    {
        // The end of the picture's name decides first, then the text colour. PrimaryText counts at
        // any opacity and means gold. A clearly reddish text means danger: Bad has red 1.0 against
        // green 0.47 and blue 0.43, more than 0.2 above both. TextMain, at 0.94 against 0.93,
        // gives the dark style.
        var made = sprite.EndsWith("tab_on", StringComparison.Ordinal) ? Tab(parent, text, true, fontSize, onClick)
            : sprite.EndsWith("tab_off", StringComparison.Ordinal) ? Tab(parent, text, false, fontSize, onClick)
            : Same(textColor.WithAlpha(1), PrimaryText) ? PrimaryButton(parent, text, onClick, fontSize)
            : Button(parent, text, textColor.R > textColor.G + 0.2f && textColor.R > textColor.B + 0.2f ? Danger : Secondary,
                textColor, fontSize, onClick);
        made.Rt.SizeDelta = Skin.Size(sprite);
        return made;
    }

    /// <summary>Dresses a button for its style, from the skin or, without one, with a plain rounded shape.</summary>
    public static void ApplyStyle(Btn b)
    {
        // Bare and art buttons carry a plain engine button, so a change of style leaves their
        // picture alone.
        if (b.Button is not SkinButton button) return;
        var look = Look.Of[(int)b.Style];
        var sprite = Skin.Get(look.Sprite);
        b.Image.Sprite = sprite ?? Rounded;
        b.Image.Sliced = !b.Image.Sprite.Border.IsEmpty;
        button.NormalSprite = sprite;
        button.DownSprite = sprite == null || look.Down == null ? null : Skin.Get(look.Down);
        button.Tint = sprite == null ? look.Fallback : look.Tint;
        // A button that changes its style may still carry the SkinFit of its former picture. It is
        // switched off when the new picture has no borders or is missing.
        if (sprite is { Border.IsEmpty: false }) SkinFit.On(b.Image, SkinFit.Kind.Height);
        else if (b.Image.Node.Get<SkinFit>() is { } fit) fit.Enabled = false;
        DressGlow(b.Image, button, sprite, sprite == null || look.Glow == null ? null : Skin.Get(look.Glow));
        button.Refresh();
    }

    /// <summary>
    /// The glow is made when a style first needs it and is reused afterwards. A style without one
    /// empties and disables it but keeps the node for the next change.
    /// </summary>
    private static void DressGlow(Image image, SkinButton button, Sprite? sprite, Sprite? glow)
    {
        if (sprite == null || glow == null)
        {
            if (button.Glow == null) return;
            button.Glow.Sprite = null;
            button.Glow.Enabled = false;
            return;
        }
        if (button.Glow == null)
        {
            button.Glow = Img(image.Node, "glow", button.Tint);
            // The label was added earlier, so the new glow has to go behind it or it would cover
            // the text.
            button.Glow.Node.ToBack();
        }
        button.Glow.Sprite = glow;
        button.Glow.Sliced = true;
        button.Glow.Color = button.Tint;
        SkinFit.On(button.Glow, SkinFit.Kind.Height);

        // The glow's picture is larger than the button's by its own margin.
        var inset = image.Node.GetOrAdd<SkinInset>();
        inset.Target = button.Glow.Rt;
        // Half the surplus on each side, as a share of the button picture's height, and negative
        // so that it reaches outwards. A glow of 120 by 80 around a picture of 100 by 60 gives -20
        // / 2 / 60, about -0.17, on all four sides.
        inset.Left = inset.Right = -(glow.Area.Width - sprite.Area.Width) / 2 / sprite.Area.Height;
        inset.Top = inset.Bottom = -(glow.Area.Height - sprite.Area.Height) / 2 / sprite.Area.Height;
        inset.Apply();
        // Turned off again at each dressing, since a reused glow may have been showing under the
        // former style.
        button.Glow.Enabled = false;
    }

    /// <summary>A transparent button that only shows its text.</summary>
    public static Btn BareButton(Node parent, string text, Color textColor, float fontSize, Action? onClick)
    {
        // The picture is invisible but takes hits, so the whole area can be clicked and not just
        // the letters.
        var image = Img(parent, "button " + text, Color.Clear, raycast: true);
        var button = image.Node.Add<EngineButton>();
        button.Tints = false;
        if (onClick != null) button.Clicked += onClick;
        var label = Label(image.Node, text, fontSize, textColor, TextAlign.MiddleCenter);
        Stretch(label.Rt, 2, 0, 2, 0);
        return new Btn(button, image, label);
    }

    /// <summary>
    /// To change the look later, call WindowArt on the button's Image, as the language picker does;
    /// SetStyle doesn't redraw it.
    /// </summary>
    public static Btn ClassicButton(Node parent, string text, Action? click, float size = 22, bool jade = false) =>
        ArtButton(parent, text, size, click, jade ? "jade" : "nav");

    public static Btn WindowTab(Node parent, string text, bool on, float size, Action? click) =>
        ArtButton(parent, text, size, click, on ? "jade" : "nav");

    public static Btn WindowClose(Node parent, Action? click)
    {
        var made = ArtButton(parent, "", 20, click, "close");
        // WindowArt falls back to the Rounded sprite when the art is missing, so this comparison
        // tells whether a cross has to be written.
        if (made.Image.Sprite == Rounded) made.Text!.Text = "x";
        return made;
    }

    private static Btn ArtButton(Node parent, string text, float size, Action? click, string art)
    {
        var made = BareButton(parent, text, TextMain, size, click);
        WindowArt(made.Image, art);
        return made;
    }
}
