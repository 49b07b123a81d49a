namespace VQ.Game.Sync;

/// <summary>The one question with yes and no that a talk may lead to.</summary>
internal sealed class NpcQuestion(IHud? hud)
{
    private Action? onYes, onNo;

    public string Text { get; private set; } = "";

    public bool Open => onYes != null || onNo != null;

    /// <summary>A new question takes the place of an open one.</summary>
    public void Ask(string text, Action? yes, Action? no)
    {
        Set(text, yes, no);
        hud?.ShowConfirm(text, Txt.Yes, Txt.No, () => Answer(true, closeBox: false), () => Answer(false, closeBox: false));
    }

    public void Answer(bool yes, bool closeBox)
    {
        var then = yes ? onYes : onNo;
        Set("", null, null);
        if (closeBox) hud?.CloseDialog();
        then?.Invoke();
    }

    /// <summary>Takes the question back.</summary>
    public void Close()
    {
        if (!Open) return;
        Set("", null, null);
        hud?.CloseDialog();
    }

    private void Set(string text, Action? yes, Action? no)
    {
        Text = text;
        onYes = yes;
        onNo = no;
    }
}
