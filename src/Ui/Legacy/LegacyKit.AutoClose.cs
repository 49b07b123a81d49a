namespace VQ.UiKit;

public abstract partial class LegacyKit
{
    private static readonly List<(RectNode Frame, Action Close)> autoClose = [];

    /// <summary>Lets Escape close a dialog, if its document says so. The others don't count as open windows.</summary>
    public static void AutoClose(LegacyLayout layout, RectNode frame, string name, Action? close)
    {
        if (layout.Get(0, "AUTOCLOSE") != "1")
        {
            WindowMover.NotAutoClose.Add(name);
            return;
        }
        WindowMover.NotAutoClose.Remove(name); // one's own stall may have put it there, and this be another's
        autoClose.RemoveAll(static dialog => !dialog.Frame.Alive);
        if (close != null) autoClose.Add((frame, close));
    }

    /// <summary>Whether Escape closes a window together with the other dialogs.</summary>
    public static bool ClosesWithAll(WindowMover window) => autoClose.Exists(dialog => window.LiesIn(dialog.Frame));

    /// <summary>Whether a dialog is open that Escape closes. Not all of them are windows that can be moved.</summary>
    public static bool AnyAutoClose => autoClose.Exists(static dialog => dialog.Frame is { Alive: true, ActiveInHierarchy: true });

    /// <summary>Closes one dialog, if Escape closes it.</summary>
    public static void CloseAutoClose(RectNode frame)
    {
        var at = autoClose.FindIndex(dialog => dialog.Frame == frame && frame.Alive);
        if (at < 0) return;
        var close = autoClose[at].Close;
        autoClose.RemoveAt(at);
        close();
    }

    /// <summary>Closes every open dialog that Escape closes, the newest first. False when there was none.</summary>
    public static bool CloseAllAutoClose()
    {
        var closed = false;
        // Closing one may build or close others.
        foreach (var dialog in Enumerable.Reverse(autoClose.ToArray()))
        {
            if (!dialog.Frame.Alive) autoClose.Remove(dialog);
            else if (dialog.Frame.ActiveInHierarchy && autoClose.Remove(dialog))
            {
                dialog.Close();
                closed = true;
            }
        }
        return closed;
    }
}
