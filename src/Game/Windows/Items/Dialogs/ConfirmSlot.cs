namespace VQ.Game.Windows;

/// <summary>The place of the confirm box and of the dialogs like it: one at a time.</summary>
internal sealed class ConfirmSlot(RectNode layer)
{
    // Answers that keep asking again are cut short after so many.
    private const int MostFollowUps = 4;

    private Dialog? dialog;
    private RectNode? box;

    private sealed record Dialog(string Name, Action<RectNode> Draw, Action? OnNo);

    public bool Open => dialog != null;

    /// <param name="onNo">Called when the dialog goes without an answer.</param>
    public void Show(string name, Action<RectNode> draw, Action? onNo = null)
    {
        DismissAll();
        dialog = new Dialog(name, draw, onNo);
        Redraw();
    }

    public void Redraw()
    {
        box?.Destroy();
        box = dialog == null ? null : Ui.Stretch(Ui.Node(layer, dialog.Name));
        dialog?.Draw(box!);
    }

    /// <summary>The dialog has been answered.</summary>
    public void Close()
    {
        dialog = null;
        Redraw();
    }

    /// <summary>Closes the dialog as if the answer were no. That answer may open another one.</summary>
    public void Dismiss()
    {
        var onNo = dialog?.OnNo;
        Close();
        onNo?.Invoke();
    }

    /// <summary>Dismisses the dialog, and whatever its answer opens.</summary>
    public void DismissAll()
    {
        for (var asked = 0; Open && asked < MostFollowUps; asked++) Dismiss();
        Close();
    }
}
