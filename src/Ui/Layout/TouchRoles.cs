namespace VQ.UiKit;

/// <summary>
/// Shares the fingers out: one that comes down on the interface belongs to it until it lifts. So does the second tap of a double tap
/// whose first one has closed a window.
/// </summary>
public static class TouchRoles
{
    private static readonly List<Touch> free = [];
    private static readonly HashSet<int> claimed = [];
    private static int frame = -1;

    /// <summary>The touches of this frame that turn and zoom the view.</summary>
    public static IReadOnlyList<Touch> Free
    {
        get
        {
            if (frame != Clock.Frame) Sort();
            return free;
        }
    }

    private static void Sort()
    {
        frame = Clock.Frame;
        free.Clear();
        if (Input.Touches.Count == 0) claimed.Clear();
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
            {
                if (Ui.PointerOverUi(touch.Position) || UiEvents.IsWhereUiWas(touch.Position)) claimed.Add(touch.Id);
                else claimed.Remove(touch.Id);
            }
            if (!claimed.Contains(touch.Id)) free.Add(touch);
        }
    }
}
