using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>Asks the player to confirm before they quit or close the window, if that ends the game for other players too.</summary>
internal sealed class QuitConfirmation(GameFlow flow) : FlowPart(flow)
{
    private bool askedInWorld; // only the HUD's question reports when it is replaced; the front's doesn't

    /// <summary>
    /// Returns false when the player has to confirm first. Closing the window again while the question is open counts as
    /// confirmation.
    /// </summary>
    public bool MayClose() => MayGo(static () => GameLoop.Quit());

    /// <summary>The same for other ways to leave.</summary>
    /// <param name="go">Leaves the game; called when the player confirms.</param>
    public bool MayGo(Action go)
    {
        if (!OthersAreHere() || askedInWorld || Front.Dialog == Txt.HostLeaves) return true;
        if (State == FlowState.InWorld)
        {
            askedInWorld = true;
            Hud.ShowConfirm(Txt.HostLeaves, Txt.AppUpdateQuit, Txt.Back, Stay + go, Stay);
        }
        else Front.ConfirmFirst(Txt.HostLeaves, Txt.AppUpdateQuit, Txt.Back, go);
        return false;
    }

    private bool OthersAreHere()
    {
        var own = Net?.Game.State is null or GameState.Idle or GameState.Closed ? 0 : 1;
        return SharedServer.Players?.Invoke() > own;
    }

    private void Stay() => askedInWorld = false;
}
