namespace VQ.Net;

/// <summary>Masters and disciples.</summary>
public sealed class ShiTuSession(GameClient game) : GameSession(game)
{
    public bool Receive(Packet p) => false;
}
