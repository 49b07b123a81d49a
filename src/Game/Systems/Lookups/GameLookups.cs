using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The lookups that every connection of the client gets.</summary>
public static class GameLookups
{
    public static Lookups All { get; } = new(new ItemLookups(), new MapLookups(), new HeroLookups(), new GuildLookups());
}
