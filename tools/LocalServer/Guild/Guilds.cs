using VQ.Net;

namespace VQ.LocalServer;

/// <summary>What every desk may ask about a hero's guild, and how it reaches a guild's members.</summary>
public static class Guilds
{
    /// <summary>Null without one.</summary>
    public static Guild? Guild(this Hero hero) => GuildBook.Of(hero.World).GuildOf(hero.Id);

    /// <summary>0 without a guild; the ranks are those of <see cref="GuildSession"/>.</summary>
    public static byte GuildRank(this Hero hero) => hero.Guild()?.Member(hero.Id)!.Rank ?? 0;

    /// <summary>The hero's guild, if they hold at least this rank in it; otherwise null.</summary>
    public static Guild? GuildAs(this Hero hero, byte rank) => hero.GuildRank() >= rank ? hero.Guild() : null;

    /// <summary>Whether both are in the same guild or union.</summary>
    public static bool IsComradeOf(this Hero hero, Hero other) =>
        hero.Guild() is { } own && other.Guild() is { } his && (own == his || GuildBook.Of(hero.World).AreAllied(own, his));

    /// <summary>Its members who are on a map.</summary>
    public static Hero[] HeroesOf(this World world, Guild guild) => [.. world.Heroes.Where(hero => guild.Member(hero.Id) != null)];

    /// <summary>Null while the guild's master is on no map.</summary>
    public static Hero? MasterOf(this World world, Guild guild) => world.Roster.Find(guild.Master.Id)?.Hero;

    public static void Tell(this World world, Guild guild, int category, int protocol, IWireStruct body, Hero? except = null)
    {
        foreach (var hero in world.HeroesOf(guild))
            if (hero != except) hero.Send(category, protocol, body);
    }
}
