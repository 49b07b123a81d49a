namespace VQ.Game.Sync;

// The one question with yes and no that a talk may lead to.
public sealed partial class WorldSync
{
    private Action? npcYes, npcNo;

    public string NpcConfirmText { get; private set; } = "";

    public bool NpcConfirmOpen => npcYes != null || npcNo != null;

    /// <summary>A new question takes the place of an open one.</summary>
    public void AskNpc(string text, Action? yes, Action? no)
    {
        (npcYes, npcNo, NpcConfirmText) = (yes, no, text);
        hud?.ShowConfirm(text, Txt.Yes, Txt.No, () => AnswerNpcConfirm(true, closeBox: false), () => AnswerNpcConfirm(false, closeBox: false));
    }

    public void AnswerNpcConfirm(bool yes, bool closeBox = true)
    {
        var then = yes ? npcYes : npcNo;
        (npcYes, npcNo, NpcConfirmText) = (null, null, "");
        if (closeBox) hud?.CloseDialog();
        then?.Invoke();
    }

    /// <summary>Takes the question back.</summary>
    public void CloseNpcConfirm()
    {
        if (!NpcConfirmOpen) return;
        (npcYes, npcNo, NpcConfirmText) = (null, null, "");
        hud?.CloseDialog();
    }
}
