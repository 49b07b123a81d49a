namespace VQ.Net;

/// <summary>The union that the hero's guild belongs to.</summary>
public sealed class GuildUnionSession(GameClient game) : GameSession(game)
{
    /// <summary>Is the guild of this name an enemy in a field war? Set by the game client.</summary>
    public Func<string, bool>? IsEnemyGuild;

    public void Reset() { }
    public bool Receive(Packet p) => false;
}
