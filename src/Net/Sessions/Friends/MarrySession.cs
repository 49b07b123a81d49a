namespace VQ.Net;

/// <summary>Marriage.</summary>
public sealed class MarrySession(GameClient game) : GameSession(game)
{
    public bool Receive(Packet p) => false;
}
