namespace VQ.Net;

/// <summary>The guild war on maps of its own.</summary>
public sealed class GuildWarSession(GameClient game) : GameSession(game)
{
    public bool Receive(Packet p) => false;
}
