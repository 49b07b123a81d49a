namespace VQ.Net;

/// <summary>
/// What the network sessions need to know from the game. It is passed in when a connection is created, so no session depends on the
/// order of initialisation.
/// </summary>
public sealed record Lookups(IItemLookups Items, IMapLookups Maps, IHeroLookups Hero, IGuildLookups Guilds);
