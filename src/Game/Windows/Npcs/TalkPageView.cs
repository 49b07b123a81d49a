/*
 * Lays out a talk's lines and then its links from top to bottom, once, in the constructor. The
 * field y is the running height: Put places a row at y and moves y on, so rows must be added in
 * the order in which they appear, and the content's height is known only after the last one. A
 * page isn't changed afterwards; NpcUiUxel makes a new one and carries Position over.
 */
namespace VQ.Game.Windows;

/// <summary>What an NPC says and what one can answer, in an area that scrolls.</summary>
internal sealed class TalkPageView
{
    private const float TextSize = 14, LinkInset = 8, LinkGap = 4;
    private const float Bleed = 1; // the mask mustn't cut the links' frames

    private static readonly Color normal = Color.White, stress = Color.Bytes(255, 255, 0);

    private readonly ScrollView scroll;
    private readonly RectNode content;
    private readonly float width;
    private float y = 4;

    /// <param name="box">The page's rectangle, from the panel's upper left corner.</param>
    public TalkPageView(RectNode panel, Rect box, NpcTalkModel model, Action<int> chosen)
    {
        width = box.Width;
        var area = Ui.Box(Ui.Img(panel, "scroll", Color.Clear, raycast: true).Rt, box.X, box.Y, width, box.Height);
        var viewport = Ui.Stretch(Ui.Node(area, "viewport"), -Bleed, 0, -Bleed, 0);
        viewport.Add<RectMask>();
        content = Ui.Node(viewport, "content");
        scroll = area.Add<ScrollView>();
        scroll.Viewport = viewport;
        scroll.Content = content;
        scroll.Sensitivity = 40;

        foreach (var line in model.Lines) AddLine(line);
        // y starts at 4 and a line takes at least 20, so more than 8 means that some line was
        // shown. The gap separates lines from links and is left out if either is missing.
        if (y > 8 && model.Links.Count > 0) y += 6;
        foreach (var link in model.Links) AddLink(link, chosen);
        y += 4;
        // The viewport begins Bleed to the left of the area, so this offset brings the rows back
        // to the area's edge.
        Ui.Box(content, Bleed, 0, width, y);
        if (y > box.Height + 1) AddBar(area, box.Height);
    }

    /// <summary>1 at the top, 0 at the bottom.</summary>
    public float Position
    {
        get => scroll.Position;
        set => scroll.Position = value;
    }

    private void AddLine(List<NpcSpan> line)
    {
        var spans = TalkLine.Translate(line);
        var text = string.Concat(spans.Select(span => span.Text));
        // A blank line takes no height at all.
        if (string.IsNullOrWhiteSpace(text)) return;
        var label = Ui.Label(content, text, TextSize, normal, TextAlign.UpperLeft, wrap: true);
        LocalizedLabel.Preserve(label);
        label.LineSpacing = 1.08f;
        // The colours go by character of the joined text: "Go " followed by a stressed "now" gives
        // three normal ones and three yellow ones.
        if (spans.Exists(span => span.Stress))
            label.Node.Add<TextSpanColors>().Colors = [.. from span in spans from _ in span.Text select span.Stress ? stress : normal];
        Put(label.Rt, Math.Max(20, MathF.Ceiling(Ui.TextHeight(label, width)) + 2));
    }

    private void AddLink(NpcLinkView link, Action<int> chosen)
    {
        // The link's own Index is reported, not its place in the list.
        var button = NpcUiUxel.DialogueButton(content, link.Text, () => chosen(link.Index), TextSize, close: false);
        var caption = button.Text!;
        caption.Align = TextAlign.MiddleLeft;
        caption.Wraps = true;
        Ui.Stretch(caption.Rt, LinkInset, 0, LinkInset, 0);
        // Measured at the width that the insets leave, 205 of 221, and only after wrapping is on;
        // otherwise a caption of several lines would get too low a button.
        Put(button.Rt, Math.Max(26, Ui.TextHeight(caption, width - 2 * LinkInset) + 6));
        y += LinkGap;
    }

    private void Put(RectNode row, float height)
    {
        Ui.Box(row, 0, y, width, height);
        y += height;
    }

    private void AddBar(RectNode area, float track)
    {
        var bar = Ui.Piece(area, "bar", "kit.scroll") ?? Ui.Img(area, "bar", new Color(1, 1, 1, 0.1f), roundedSprite: true);
        // The bar stands outside the area, from 2 to 12 units right of its edge, and so takes no
        // width from the text.
        Ui.Place(bar.Rt, Vector2.One, Vector2.One, new Vector2(12, 0), new Vector2(10, track));
        var knob = Ui.Piece(bar.Rt, "thumb", "kit.knob");
        var thumb = knob ?? Ui.Img(bar.Rt, "thumb", new Color(0.94f, 0.78f, 0.38f, 0.95f), roundedSprite: true);
        // A drawn thumb shows the visible share: a track of 310 over a content of 620 gives 155,
        // and a very long page still gets 24. The knob from the kit keeps its fixed size.
        var size = knob != null ? new Vector2(14) : new Vector2(10, Math.Max(24, track * track / y));
        Ui.Place(thumb.Rt, new Vector2(0.5f, 1), new Vector2(0.5f, 1), Vector2.Zero, size);
        // The thumb travels only the track less its own height: with 310 and 155, position 1 gives
        // 0, 0.5 gives -77.5 and 0 gives -155, where it touches the bottom.
        scroll.Moved += position => thumb.Rt.Anchored = new Vector2(0, -(1 - position) * (track - size.Y));
    }
}
