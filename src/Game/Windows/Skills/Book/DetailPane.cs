namespace VQ.Game.Windows;

/// <summary>The kit book's pane that describes one skill or ability.</summary>
internal sealed class DetailPane(RectNode pane)
{
    private RectNode? content;
    private object? shown;
    private LocalizedLabel? body;

    public RectNode Node => pane;

    public float Width => pane.Width;

    public float Height => pane.Height;

    /// <summary>An empty node to draw on; null when the pane shows this already.</summary>
    /// <param name="key">Equal for contents that would look the same.</param>
    public RectNode? Begin(object key)
    {
        if (key.Equals(shown)) return null;
        shown = key;
        SkillWidgets.Discard(ref content);
        return content = Ui.Stretch(Ui.Node(pane, "details"));
    }

    /// <summary>Shows a text that says why there are no details.</summary>
    public void ShowEmpty(string why)
    {
        if (Begin(why) is { } node)
            SkillWidgets.Caption(node, why, 22, Ui.TextDim, 16, 0.4f * Height, Width - 32, 70, TextAlign.MiddleCenter);
    }

    /// <summary>A text that scrolls when it is higher than its room.</summary>
    public ScrollView Body(string text, float top, float height)
    {
        var scroll = Ui.ScrollArea(content!, "scroll details", new Rect(18, top, Width - 36, height), step: 35);
        body = Ui.Label(scroll.Content!, "", 20, Ui.TextMain, wrap: true);
        Write(scroll, text);
        return scroll;
    }

    /// <summary>Changes the body's text in place, so that it stays where it was scrolled to.</summary>
    public void Write(ScrollView scroll, string text)
    {
        var top = scroll.Top;
        body!.Text = text;
        scroll.SetHeight(Ui.Box(body.Rt, 0, 0, Width - 42, Ui.TextHeight(body, Width - 42) + 4).Height);
        scroll.Top = top;
    }
}
