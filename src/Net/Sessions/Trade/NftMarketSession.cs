namespace VQ.Net;

/// <summary>The coin market.</summary>
public sealed class NftMarketSession(GameClient game) : GameSession(game)
{
    public void Reset() { }
    public bool Receive(Packet p) => false;
}
