namespace VQ.Net;

/// <summary>The travelling merchant.</summary>
public sealed class BobusangSession(GameClient game) : GameSession(game)
{
    public bool Receive(Packet p) => false;
}
