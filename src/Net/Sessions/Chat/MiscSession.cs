namespace VQ.Net;

/// <summary>Small server notices: weather, options, light-foot, item limits.</summary>
public sealed class MiscSession(GameClient game) : GameSession(game)
{
    public bool Receive(Packet p) => false;
}
