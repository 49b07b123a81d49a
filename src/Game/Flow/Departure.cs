using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>The player closes the window. Where that ends the game for others too, he is asked first.</summary>
internal sealed class Departure(GameFlow flow) : FlowPart(flow)
{
    private bool asked;

    /// <summary>False while the player is being asked. Whoever closes the window again means it.</summary>
    public bool MayClose()
    {
        if (asked || !OthersAreHere()) return true;
        asked = true;
        if (State == FlowState.InWorld) Hud.ShowConfirm(Txt.HostLeaves, Txt.AppUpdateQuit, Txt.Back, Leave, Stay);
        else Front.ShowConfirm(Txt.HostLeaves, Txt.AppUpdateQuit, Txt.Back, Leave, Stay);
        return false;
    }

    private bool OthersAreHere()
    {
        var own = Net?.Game.State is null or GameState.Idle or GameState.Closed ? 0 : 1;
        return SharedServer.Players?.Invoke() > own;
    }

    private static void Leave() => GameLoop.Quit();

    private void Stay() => asked = false;
}
