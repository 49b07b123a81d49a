using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>
/// Asks the player to confirm before they close the window in the world, and before they leave in any way that ends the game for
/// other players too.
/// </summary>
internal sealed class QuitConfirmation(GameFlow flow) : FlowPart(flow)
{
    private Question askedInWorld; // only the HUD's question reports when it is replaced; the front's doesn't
    private double askedAt;
    private int askedFrame;

    /// <summary>Confirming one question also confirms those before it.</summary>
    private enum Question { None, Quit, HostLeaves }

    private Question Open => Front.Dialog == Txt.HostLeaves ? Question.HostLeaves : askedInWorld;

    // The window is closed between two frames, when the other times of the clock still stand where the last frame began.
    private bool JustAsked => Clock.Real - askedAt < UiEvents.DoubleClickSeconds || Clock.Frame <= askedFrame + 1;

    /// <summary>
    /// Returns false when the player has to confirm first. Closing the window again while the question is open counts as
    /// confirmation, but a double click doesn't: the player hasn't seen the question by then.
    /// </summary>
    public bool ConfirmClose() => ConfirmLeaving(static () => GameLoop.Quit(), State == FlowState.InWorld ? Question.Quit : Question.None);

    /// <summary>The same for other ways to leave, which have asked the player already whether they mean it.</summary>
    /// <param name="go">Leaves the game; called when the player confirms.</param>
    public bool ConfirmLeaving(Action go) => ConfirmLeaving(go, Question.None);

    /// <param name="alone">What to ask while no other player depends on this window.</param>
    private bool ConfirmLeaving(Action go, Question alone)
    {
        var needed = OthersAreHere() ? Question.HostLeaves : alone;
        if (needed == Question.None) return true;
        if (Open >= needed) return !JustAsked;
        Ask(needed, go);
        return false;
    }

    private void Ask(Question question, Action go)
    {
        var text = question == Question.HostLeaves ? Txt.HostLeaves : Txt.QuitAsk;
        (askedAt, askedFrame) = (Clock.Real, Clock.Frame);
        if (State == FlowState.InWorld)
        {
            Hud.ShowConfirm(text, Txt.AppUpdateQuit, Txt.Back, Confirmed, Stay);
            askedInWorld = question; // after an older question has closed
        }
        else Front.ShowConfirmAbove(text, Txt.AppUpdateQuit, Txt.Back, go);

        void Confirmed()
        {
            Stay();
            // Other players may have come since the question was asked.
            if (question == Question.HostLeaves || ConfirmLeaving(go)) go();
        }
    }

    private bool OthersAreHere()
    {
        var own = Net?.Game.State is null or GameState.Idle or GameState.Closed ? 0 : 1;
        return SharedServer.Players?.Invoke() > own;
    }

    private void Stay() => askedInWorld = Question.None;
}
