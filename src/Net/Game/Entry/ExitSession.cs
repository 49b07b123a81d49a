namespace VQ.Net;

/// <summary>Leaving the world: the server runs a countdown, then releases the hero.</summary>
internal sealed class ExitSession(GameClient game) : GameSession(game)
{
    public event Action<bool, ExitCode>? Started;
    public event Action<bool, ExitCode>? Completed;
    public event Action? BackRefused;

    /// <summary>Returns to character selection that the server has granted.</summary>
    public int BackToSelectAcks { get; private set; }

    public void BeginExit() => Ask(nameof(BeginExit), MP.CHAR, P.MP_CHAR_EXITSTART_SYN);

    public void FinishExit() => Ask(nameof(FinishExit), MP.CHAR, P.MP_CHAR_EXIT_SYN);

    /// <returns>False when the hero is on the way between two maps, and nothing was sent.</returns>
    public bool BackToCharacterSelect()
    {
        if (!Ask(nameof(BackToCharacterSelect), MP.USERCONN, P.MP_USERCONN_BACKTOCHARSEL_SYN)) return false;
        Game.Await(GameState.WaitCharacterList);
        return true;
    }

    private bool Ask(string request, int category, int protocol) =>
        Game.Require(GameState.InWorld, request) && Game.Send(category, protocol, new MSGBASE(HeroId));

    /// <summary>The answers to a return to character selection.</summary>
    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_USERCONN_BACKTOCHARSEL_ACK: BackToSelectAcks++; return true; // the list that follows moves the state
            case P.MP_USERCONN_BACKTOCHARSEL_NACK: OnBackToSelectRefused(); return true;
            default: return false;
        }
    }

    private void OnBackToSelectRefused()
    {
        if (Game is { State: GameState.WaitCharacterList, World: not null }) Game.Settle(GameState.InWorld);
        BackRefused?.Invoke();
    }

    /// <summary>The answers to an exit, which come among the hero's values.</summary>
    public bool OnChar(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_CHAR_EXITSTART_ACK: Started?.Invoke(true, ExitCode.Ok); return true;
            case P.MP_CHAR_EXITSTART_NACK: Started?.Invoke(false, Reason(p)); return true;
            case P.MP_CHAR_EXIT_ACK: Completed?.Invoke(true, ExitCode.Ok); return true;
            case P.MP_CHAR_EXIT_NACK: Completed?.Invoke(false, Reason(p)); return true;
            default: return false;
        }
    }

    private static ExitCode Reason(Packet p) => (ExitCode)p.Read(new MSG_BYTE()).bData;
}
