namespace VQ.Net;

/// <summary>Swaps of money for coins from the server's pool.</summary>
public sealed class PoolSwapSession(GameClient game) : GameSession(game)
{
    public void Poll() { }
    public void Reset() { }
    public bool Receive(Packet p) => false;
}
