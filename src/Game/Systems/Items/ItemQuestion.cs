namespace VQ.Game.Systems;

/// <summary>The one question with yes and no that the item window asks before something is bought, sold or thrown away.</summary>
public sealed class ItemQuestion(GameSystems hub)
{
    private Action? pendingConfirm;

    public bool ConfirmOpen => pendingConfirm != null;

    /// <param name="purchase">Whether it is about a purchase. The desktop draws such a question at half size.</param>
    public void Ask(string text, Action yes, bool purchase = false)
    {
        var scale = purchase && HudLayout.NativeWindowsHud ? 0.5f : 1;
        hub.ItemUi.AskConfirm(text, Txt.Yes, Txt.No, () => Take()?.Invoke(), Forget, scale);
        // Only now: a question that was open has just been answered with no.
        pendingConfirm = yes;
    }

    /// <summary>Answers as the player would.</summary>
    public void AnswerConfirm(bool yes)
    {
        var then = Take();
        hub.ItemUi.CloseDialogs();
        if (yes) then?.Invoke();
    }

    internal void Forget() => pendingConfirm = null;

    private Action? Take()
    {
        var yes = pendingConfirm;
        Forget();
        return yes;
    }
}
