using VQ.Game.Systems;

namespace VQ.Game.Legacy;

/// <summary>
/// A yes-or-no question in the game's one confirm box. Another owner's question answers it with no; one of the same owner
/// withdraws it, because the session remembers only what the newest is about.
/// </summary>
/// <param name="changed">Called when the question was asked, answered or withdrawn.</param>
public sealed class OpenQuestion(Action? changed = null)
{
    private object? current;

    public bool Open => current != null && GameSystems.I is { ItemUi.ConfirmOpen: true };

    public void Ask(string text, Action yes, Action? no = null)
    {
        var question = current = new object();
        GameMessages.Ask(text, () => Answer(yes), () => Answer(no));
        changed?.Invoke();

        void Answer(Action? answer)
        {
            if (current != question) return;
            current = null;
            changed?.Invoke();
            answer?.Invoke();
        }
    }

    public void Ask(string text, Action<bool> answer) => Ask(text, () => answer(true), () => answer(false));

    /// <summary>Takes it away unanswered.</summary>
    public void Withdraw()
    {
        if (!Open) return;
        current = null;
        GameSystems.I?.ItemUi.CloseDialogs();
        changed?.Invoke();
    }
}
