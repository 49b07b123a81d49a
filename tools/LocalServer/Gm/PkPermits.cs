namespace VQ.LocalServer;

/// <summary>
/// Where players may kill each other: outside villages and instances, unless a game master has ruled otherwise for a map.
/// </summary>
public sealed class PkPermits
{
    public Dictionary<ushort, bool> ByMap { get; init; } = [];

    public static PkPermits Of(World world) => world.Book.Sections.Of<PkPermits>();

    public bool Allows(Place place) => ByMap.GetValueOrDefault(place.Map.Number, !place.Map.Village && !place.IsInstance);
}
