namespace VQ.UiKit;

/// <summary>
/// Shows one dialog at a time. Each dialog ends exactly once: with the player's answer or, when it is replaced, hidden or closed,
/// with its default action, which is usually "no". Redrawing does not end it.
/// </summary>
/// <param name="layer">Makes the node that a dialog is drawn on, under the dialog's name.</param>
public sealed class SingleDialogHost(Func<string, RectNode> layer)
{
    // How many dialogs in a row are dismissed when each one opens the next.
    private const int MostFollowUps = 4;

    private Dialog? dialog;
    private RectNode? node;

    private sealed record Dialog(string Name, Action<RectNode> Draw, Action? Unanswered);

    public bool Open => dialog != null;

    /// <param name="unanswered">Called when the dialog goes without an answer.</param>
    public void Show(string name, Action<RectNode> draw, Action? unanswered = null)
    {
        DismissAll();
        dialog = new Dialog(name, draw, unanswered);
        Redraw();
    }

    public void Redraw()
    {
        node?.Destroy();
        node = dialog == null ? null : layer(dialog.Name);
        dialog?.Draw(node!);
    }

    /// <summary>The dialog has been answered.</summary>
    public void Close()
    {
        dialog = null;
        Redraw();
    }

    /// <summary>Makes a button's action that closes the dialog and then calls <paramref name="then"/>.</summary>
    public Action CloseThen(Action? then) => Close + then;

    /// <summary>Closes the dialog without an answer. What that leads to may open another one.</summary>
    public void Dismiss()
    {
        var unanswered = dialog?.Unanswered;
        Close();
        unanswered?.Invoke();
    }

    /// <summary>Dismisses the dialog, and the dialogs that this opens.</summary>
    public void DismissAll()
    {
        for (var asked = 0; Open && asked < MostFollowUps; asked++) Dismiss();
        Close();
    }
}
