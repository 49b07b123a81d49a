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
                if (height < highest || height == highest && front?.IsDrawnAbove(mover) == true) continue;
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

    /// <summary>Notes that Escape closes this window. An open window that isn't registered in every frame loses its turn.</summary>
    /// <param name="window">The window, or the layer that it lies on.</param>
    public static void RegisterForEscape(RectNode window)
    {
        if (escapeFrame != Clock.Frame)
        {
            (previousEscapeWindows, escapeWindows) = (escapeWindows, previousEscapeWindows);
            escapeWindows.Clear();
            escapeFrame = Clock.Frame;
        }
        escapeWindows.Add(window);
    }

    /// <summary>
    /// Registers an open window for Escape, and uses up the key press if there is one and the window is in front. So each press
    /// closes only one window.
    /// </summary>
    /// <param name="window">The window, or the layer that it lies on.</param>
    /// <returns>Whether the caller has to close the window now.</returns>
    public static bool TryTakeEscape(RectNode? window)
    {
        if (window == null) return false;
        RegisterForEscape(window);
        if (EditingHud || !UiEvents.GameKeyDown(Engine.Key.Escape) || !IsInFront(window)) return false;
        UiEvents.ConsumeKeys();
        return true;
    }

    // A list of choices can't be moved, so it has no mover that could be the front one: its layer decides.
    private static bool IsInFront(RectNode window)
    {
        if (Front is not { } front) return true;
        var height = LayerOf(front.panel.Canvas);
        return front.LiesIn(window)
            ? !previousEscapeWindows.Exists(other => LayerOf(other.Canvas) > height && !front.LiesIn(other))
            : LayerOf(window.Canvas) > height;
    }

    public bool LiesIn(RectNode layer)
    {
        for (Node? node = Node; node != null; node = node.Parent)
            if (node == layer) return true;
        return false;
    }

    // On one canvas, later siblings are drawn above.
    private bool IsDrawnAbove(WindowMover other) => panel.Parent == other.panel.Parent && panel.Index > other.panel.Index;

    private static int LayerOf(Canvas? canvas)
    {
        for (var i = Canvas.Shown.Count - 1; i >= 0; i--)
            if (Canvas.Shown[i] == canvas) return i;
        return -1;
    }
}
