namespace VQ.Net;

/// <summary>
/// What only the game knows, and the sessions ask: a connection is made with it, so that no rule depends on who has run before.
/// </summary>
public sealed record Lookups(IItemLookups Items, IMapLookups Maps, IHeroLookups Hero, IGuildLookups Guilds);
