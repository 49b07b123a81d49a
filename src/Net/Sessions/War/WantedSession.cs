namespace VQ.Net;

/// <summary>Bounties on killers, and the right to hunt them.</summary>
public sealed class WantedSession(GameClient game) : GameSession(game)
{
    public void Reset() { }
    public bool Receive(Packet p) => false;
}
