namespace VQ.Net;

/// <summary>Open wars between two guilds.</summary>
public sealed class GuildFieldWarSession(GameClient game) : GameSession(game)
{
    public sealed class Guild
    {
        public uint Idx;
        public string Name = "";
    }

    /// <summary>In the order the wars began.</summary>
    public readonly List<Guild> Enemies = [];

    public bool IsEnemyGuild(string name) => Enemies.Exists(g => g.Name == name);

    public void Reset() => Enemies.Clear();

    public bool Receive(Packet p) => false;
}
