namespace VQ.LocalServer;

/// <summary>Every guild, union and field war, as the account book keeps them.</summary>
public sealed class GuildBook
{
    public List<Guild> Guilds { get; init; } = [];
    public List<Union> Unions { get; init; } = [];
    public List<FieldWar> FieldWars { get; init; } = [];

    /// <summary>Guilds and unions are counted apart from the book's other numbers: some messages have only 16 bits for them.</summary>
    public ushort LastId { get; set; }

    public static GuildBook Of(World world) => world.Book.Sections.Of<GuildBook>();

    /// <summary>The next number that no guild or union has. After the last one it begins again.</summary>
    public uint NewId()
    {
        do LastId++;
        while (LastId == 0 || Find(LastId) != null || Unions.Exists(union => union.Id == LastId));
        return LastId;
    }

    public Guild? Find(uint id) => Guilds.Find(guild => guild.Id == id);

    public Guild? Find(string name) => Guilds.Find(guild => guild.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    public Guild? GuildOf(uint character) => Guilds.Find(guild => guild.Member(character) != null);

    public Union? UnionOf(Guild guild) => Unions.Find(union => union.Guilds.Contains(guild.Id));

    public bool AreAllied(Guild one, Guild other) => UnionOf(one)?.Guilds.Contains(other.Id) == true;

    public IEnumerable<FieldWar> WarsOf(Guild guild) => FieldWars.Where(war => war.Attacker == guild.Id || war.Defender == guild.Id);

    public FieldWar? WarBetween(Guild one, Guild other) => WarsOf(one).FirstOrDefault(war => war.EnemyOf(one) == other.Id);
}

/// <summary>Up to seven guilds. The master of the first leads it.</summary>
public sealed class Union
{
    public uint Id { get; init; }
    public string Name { get; init; } = "";
    public List<uint> Guilds { get; init; } = [];
    public Mark? Mark { get; set; }
}

/// <param name="Stake">Amount that each side has paid in.</param>
public sealed record FieldWar(uint Attacker, uint Defender, uint Stake)
{
    public uint EnemyOf(Guild guild) => guild.Id == Attacker ? Defender : Attacker;
}

/// <param name="Number">New for every picture: clients keep pictures by their number for ever.</param>
public sealed record Mark(uint Number, byte[] Pixels);
