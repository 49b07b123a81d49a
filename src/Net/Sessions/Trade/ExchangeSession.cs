namespace VQ.Net;

/// <summary>Trade between two players.</summary>
public sealed class ExchangeSession(GameClient game) : GameSession(game)
{
    public void Poll() { }
    public void Reset() { }
    public bool Receive(Packet p) => false;
}
