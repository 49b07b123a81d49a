using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What every connection of the client is made with.</summary>
public static class GameLookups
{
    public static Lookups All { get; } = new(new ItemLookups(), new MapLookups(), new HeroLookups(), new GuildLookups());
}
