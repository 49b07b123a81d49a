namespace VQ.Net;

/// <summary>How far a war between two parties has come.</summary>
public enum WarPhase
{
    None = 0,
    Invitation = 1,
    Waiting = 2,
    Lobby = 3,
    Ready = 4,
    Fight = 5,
    Result = 6,
}
