namespace VQ.UiKit;

/// <summary>Which window is in front: it gets Escape before the others, and the keys that are typed into its fields.</summary>
public sealed partial class WindowMover
{
    private static readonly List<TextField> fields = [];

    // The windows that asked for Escape in this frame and in the previous one. Windows that never ask are ignored.
    private static List<RectNode> escapeWindows = [], previousEscapeWindows = [];
    private static int escapeFrame;

    /// <summary>The front one of the windows that Escape closes; null when none is open.</summary>
    public static WindowMover? Front
    {
        get
        {
            WindowMover? front = null;
            var highest = -1;
            foreach (var mover in all)
            {
                if (mover.Hud || !mover.Running || !mover.HandlesEscape) continue;
                var height = LayerOf(mover.panel.Canvas);
                if (height < highest) continue;
                (front, highest) = (mover, height);
            }
            return front;
        }
    }

    /// <summary>The player may be about to write in the window in front.</summary>
    public static bool FrontTakesText
    {
        get
        {
            fields.Clear();
            Front?.panel.All(fields);
            return fields.Exists(static input => input.Writable);
        }
    }

    /// <summary>Gives the keyboard to the next field of the window that is written in.</summary>
    public static void FocusNextField(bool back)
    {
        fields.Clear();
        Front?.panel.All(fields);
        fields.RemoveAll(static input => !input.Writable);
        var at = fields.FindIndex(static input => input.HasFocus);
        if (at >= 0) fields[(at + (back ? fields.Count - 1 : 1)) % fields.Count].Focus();
    }

    private bool HandlesEscape => LegacyKit.ClosesWithAll(this) || escapeWindows.Exists(LiesIn) || previousEscapeWindows.Exists(LiesIn);

    /// <summary>
    /// Whether Escape was pressed and this window is in front. The key press is then consumed, so that it closes only one window.
    /// Every open window that can be closed by Escape must call this in every frame.
    /// </summary>
    /// <param name="window">The window, or the layer that it lies on.</param>
    public static bool TryTakeEscape(RectNode? window)
    {
        if (window == null) return false;
        if (escapeFrame != Clock.Frame)
        {
            (previousEscapeWindows, escapeWindows) = (escapeWindows, previousEscapeWindows);
            escapeWindows.Clear();
            escapeFrame = Clock.Frame;
        }
        escapeWindows.Add(window);
        if (EditingHud || !UiEvents.GameKeyDown(Engine.Key.Escape) || Front is { } front && !front.LiesIn(window)) return false;
        UiEvents.ConsumeKeys();
        return true;
    }

    public bool LiesIn(RectNode layer)
    {
        for (Node? node = Node; node != null; node = node.Parent)
            if (node == layer) return true;
        return false;
    }

    private static int LayerOf(Canvas? canvas)
    {
        for (var i = Canvas.Shown.Count - 1; i >= 0; i--)
            if (Canvas.Shown[i] == canvas) return i;
        return -1;
    }
}
