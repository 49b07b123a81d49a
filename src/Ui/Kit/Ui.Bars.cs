/*
 * Builds progress bars and moves them. MakeBar puts a track and a fill area under one node, from
 * the skin when it has a track picture and from plain rounded shapes otherwise, and returns a Bar
 * that holds the fill and the optional label. Later changes go through Bar.Set, which shows
 * progress by moving the fill's right anchor within its area.
 */
namespace VQ.UiKit;

public static partial class Ui
{
    /// <summary>A built progress bar.</summary>
    public sealed class Bar(RectNode rt, RectNode fill, LocalizedLabel? text)
    {
        public RectNode Rt => rt;

        public RectNode Fill => fill;

        public LocalizedLabel? Text => text;

        /// <param name="words">Null leaves the label as it is.</param>
        public void Set(float fraction, string? words = null)
        {
            // A NaN fails the comparison and counts as 0, so the anchor always gets a share from 0
            // to 1: 1.7 gives 1 and -0.2 gives 0.
            var share = fraction > 0 ? Math.Min(fraction, 1) : 0;
            fill.AnchorMax = new Vector2(share, 1);
            fill.Active = share > 0.001f;
            if (text != null && words != null && text.Text != words) text.Text = words;
        }
    }

    public static Bar MakeBar(Node parent, Color fill, float textSize = 0)
    {
        var bar = Node(parent, "bar");
        var inner = Skin.Get("kit.bar") is { } track ? SkinnedFill(bar, track, fill) : PlainFill(bar, fill);
        // The fill covers its whole area here, so a new bar looks full until Set is called.
        Stretch(inner);
        // Without a text size the bar has no label, and Set then ignores its words.
        if (textSize <= 0) return new Bar(bar, inner, null);
        var label = Outline(Label(bar, "", textSize, Color.White, TextAlign.MiddleCenter), 1);
        Stretch(label.Rt);
        return new Bar(bar, inner, label);
    }

    /// <summary>The skin's fill that comes nearest to a colour.</summary>
    public static string FillName(Color c) =>
        c is { R: > 0.6f, G: < 0.45f } ? "kit.fill_red"
        : c is { B: > 0.6f, R: < 0.5f } ? "kit.fill_blue"
        : Same(c, ExpColor) ? "kit.fill_yellow"
        : "kit.fill_gold";

    private static RectNode SkinnedFill(RectNode bar, Sprite track, Color color)
    {
        var back = Img(bar, "track", Color.White);
        back.Sprite = track;
        back.Sliced = true;
        SkinFit.On(back, SkinFit.Kind.Height);
        var area = Node(bar, "fill area");
        Inset(back.Rt, 0, -0.35f, -0.35f);
        Inset(area, 1.5f, 0.14f, 0.16f);
        // The colour only selects a picture: HpColor, with red 0.81 and green 0.23, gets
        // kit.fill_red. Without that picture the colour itself is drawn; otherwise the fill stays
        // white to keep the picture's own colours.
        var picture = Skin.Get(FillName(color));
        var fill = Img(area, "fill", picture == null ? color : Color.White);
        fill.Sprite = picture;
        return fill.Rt;

        void Inset(RectNode target, float sides, float top, float bottom)
        {
            var inset = bar.Add<SkinInset>();
            inset.Target = target;
            inset.Left = sides;
            inset.Right = sides;
            inset.Top = top;
            inset.Bottom = bottom;
            inset.Apply();
        }
    }

    private static RectNode PlainFill(RectNode bar, Color color)
    {
        Stretch(Img(bar, "back", Color.Black.WithAlpha(0.6f), roundedSprite: true).Rt);
        var area = Stretch(Node(bar, "fill area"), 1, 1, 1, 1);
        return Img(area, "fill", color, roundedSprite: true).Rt;
    }
}
