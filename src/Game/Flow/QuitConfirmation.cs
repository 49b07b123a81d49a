using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>
/// Asks the player to confirm before they close the window in the world, and before they leave in any way that ends the game for
/// other players too.
/// </summary>
internal sealed class QuitConfirmation(GameFlow flow) : FlowPart(flow)
{
    private string? askedInWorld; // only the HUD's question reports when it is replaced; the front's doesn't

    /// <summary>
    /// Returns false when the player has to confirm first. Closing the window again while the question is open counts as
    /// confirmation.
    /// </summary>
    public bool ConfirmClose() => ConfirmLeaving(static () => GameLoop.Quit(), State == FlowState.InWorld ? Txt.QuitAsk : null);

    /// <summary>The same for other ways to leave, which have asked the player already whether they mean it.</summary>
    /// <param name="go">Leaves the game; called when the player confirms.</param>
    public bool ConfirmLeaving(Action go) => ConfirmLeaving(go, null);

    /// <param name="alone">What to ask while no other player depends on this window; null for nothing.</param>
    private bool ConfirmLeaving(Action go, string? alone)
    {
        var question = OthersAreHere() ? Txt.HostLeaves : alone;
        if (question == null || question == askedInWorld || Txt.HostLeaves == (askedInWorld ?? Front.Dialog)) return true;
        if (State == FlowState.InWorld)
        {
            Hud.ShowConfirm(question, Txt.AppUpdateQuit, Txt.Back, Confirmed, Stay);
            askedInWorld = question; // after an older question has closed
        }
        else Front.ShowConfirmAbove(question, Txt.AppUpdateQuit, Txt.Back, go);
        return false;

        void Confirmed()
        {
            Stay();
            // Other players may have come since the question was asked.
            if (question == Txt.HostLeaves || ConfirmLeaving(go)) go();
        }
    }

    private bool OthersAreHere()
    {
        var own = Net?.Game.State is null or GameState.Idle or GameState.Closed ? 0 : 1;
        return SharedServer.Players?.Invoke() > own;
    }

    private void Stay() => askedInWorld = null;
}
