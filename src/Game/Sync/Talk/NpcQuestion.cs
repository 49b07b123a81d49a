namespace VQ.Game.Sync;

/// <summary>The one question with yes and no that a talk may lead to. A box that is closed without an answer counts as no.</summary>
internal sealed class NpcQuestion(IHud? hud)
{
    private Asked? asked;

    private sealed record Asked(string Text, Action? Yes, Action? No);

    public string Text => asked?.Text ?? "";

    public bool Open => asked != null;

    /// <summary>A new question takes the place of an open one, which is withdrawn.</summary>
    public void Ask(string text, Action? yes, Action? no)
    {
        var question = asked = new(text, yes, no);
        hud?.ShowConfirm(text, Txt.Yes, Txt.No, () => AnswerBox(true), () => AnswerBox(false));

        void AnswerBox(bool agreed)
        {
            if (asked == question) Answer(agreed, closeBox: false);
        }
    }

    public void Answer(bool yes, bool closeBox)
    {
        var question = asked;
        asked = null;
        if (closeBox) hud?.CloseDialog();
        (yes ? question?.Yes : question?.No)?.Invoke();
    }

    /// <summary>Takes the question back.</summary>
    public void Close()
    {
        if (!Open) return;
        asked = null;
        hud?.CloseDialog();
    }
}
