namespace VQ.Game.Hud;

/// <summary>
/// The lines in the upper middle of the screen, oldest on top. The oldest disappears first. Many are about the window that covers
/// them, so covered lines stay until they can be read.
/// </summary>
internal sealed class CentreNotices(Ui.Root root, RectNode layer)
{
    private const int Most = 7;
    private const float LineHeight = 34;
    private const double CheckInterval = 0.2, ToRead = 5, LongestWait = 60; // seconds

    private readonly Queue<(Label Label, double Until)> lines = new();
    private double checkAt, readAt;

    public int Count => lines.Count;

    /// <summary>They lie below the target's frame, and on touch screens clear of the shortcuts.</summary>
    private float BelowFrames => (Desktop: HudLayout.WindowsHud, root.Portrait) switch
    {
        { Desktop: true, Portrait: true } => 150,
        { Desktop: true } => HudLayout.HandheldPc ? 100 : 40,
        { Portrait: true } => 232,
        _ => 24,
    };

    public void Show(string text, Color color, float seconds)
    {
        if (lines.Count == Most) lines.Dequeue().Label.Node.Destroy();
        var label = Ui.Outline(Ui.Label(layer, text, 17, color, TextAlign.MiddleCenter), 1.5f);
        EmojiText.On(label);
        label.Rt.Set(Vector2.UnitY, Vector2.One, new Vector2(0.5f, 1), Vector2.Zero, new Vector2(-24, LineHeight));
        lines.Enqueue((label, Clock.Unscaled + seconds));
        checkAt = 0;
        Arrange();
    }

    public void Tick()
    {
        if (lines.Count == 0) return;
        var now = Clock.Unscaled;
        if (now >= checkAt)
        {
            checkAt = now + CheckInterval;
            Arrange();
            var covered = AnyIsCovered();
            layer.Canvas!.Order = covered ? HudOrder.Card : HudOrder.Notices;
            if (covered) readAt = now + ToRead;
        }
        while (lines.TryPeek(out var oldest) && now >= Math.Min(Math.Max(oldest.Until, readAt), oldest.Until + LongestWait))
        {
            lines.Dequeue().Label.Node.Destroy();
            Arrange();
        }
    }

    // The guide's card never covers the middle of a line: it is at the left, or above the lines on an upright screen.
    private bool AnyIsCovered()
    {
        foreach (var (label, _) in lines)
        {
            var middle = label.Rt.Rect.Center;
            if (IsUnderWindow(label.Rt, middle) || IsUnderWindow(label.Rt, middle + new Vector2(label.PreferredWidth / 2, 0))) return true;
        }
        return false;
    }

    private static bool IsUnderWindow(RectNode line, Vector2 point) =>
        UiEvents.HitTest(line.ToScreen(point))?.Canvas?.Order > HudOrder.Card;

    private void Arrange()
    {
        var belowGuide = HudUxel.Live?.Guide.UprightEdge is { } edge ? root.Height - edge / root.Canvas.Factor : 0;
        var y = Math.Max(0.1f * root.Height + BelowFrames, belowGuide);
        foreach (var (label, _) in lines)
        {
            label.Rt.Anchored = new Vector2(0, -y);
            y += LineHeight;
        }
    }
}
