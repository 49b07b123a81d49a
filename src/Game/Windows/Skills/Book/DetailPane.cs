namespace VQ.Game.Windows;

/// <summary>The kit book's pane that tells of one skill or ability.</summary>
internal sealed class DetailPane(RectNode pane)
{
    private RectNode? content;
    private object? shown;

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

    /// <summary>Says why there is nothing to tell.</summary>
    public void ShowEmpty(string why)
    {
        if (Begin(why) is { } node)
            SkillWidgets.Caption(node, why, 22, Ui.TextDim, 16, 0.4f * Height, Width - 32, 70, TextAlign.MiddleCenter);
    }

    /// <summary>A text that scrolls when it is higher than its room.</summary>
    public ScrollView Body(string text, float top, float height)
    {
        var view = Ui.Box(Ui.Img(content!, "scroll details", Color.Clear, raycast: true).Rt, 18, top, Width - 36, height);
        view.Add<RectMask>();
        var label = Ui.Label(view, "", 20, Ui.TextMain, wrap: true);
        var scroll = view.Add<ScrollView>();
        scroll.Viewport = view;
        scroll.Content = label.Rt;
        scroll.Sensitivity = 35;
        Write(scroll, text);
        return scroll;
    }

    /// <summary>Changes a body's text in place, so that it stays where it was scrolled to.</summary>
    public void Write(ScrollView body, string text)
    {
        var label = body.Content!.Get<LocalizedLabel>()!;
        var top = body.Top;
        label.Text = text;
        Ui.Box(label.Rt, 0, 0, Width - 42, Math.Max(body.Viewport!.Height, Ui.TextHeight(label, Width - 42) + 4));
        body.Top = top;
    }
}
