/*
 * Sends the steps of leaving the world, each only while in it. The answers to the first two arrive
 * as ExitStartCompleted and ExitCompleted.
 */
namespace VQ.Net;

// Leaving the world: the server counts the hero out, then lets it go.
public sealed partial class GameClient
{
    public void BeginExit()
    {
        if (Require(GameState.InWorld, nameof(BeginExit))) _conn.Send(MP.CHAR, P.MP_CHAR_EXITSTART_SYN, new MSGBASE(HeroId));
    }

    public void FinishExit()
    {
        if (Require(GameState.InWorld, nameof(FinishExit))) _conn.Send(MP.CHAR, P.MP_CHAR_EXIT_SYN, new MSGBASE(HeroId));
    }

    public void BackToCharacterSelect()
    {
        if (!Require(GameState.InWorld, nameof(BackToCharacterSelect))) return;
        // The state waits for the character list itself, as the acknowledgement is merely counted.
        if (_conn.Send(MP.USERCONN, P.MP_USERCONN_BACKTOCHARSEL_SYN, new MSGBASE(HeroId))) Await(GameState.WaitCharacterList);
    }
}
