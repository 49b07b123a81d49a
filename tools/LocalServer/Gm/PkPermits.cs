namespace VQ.LocalServer;

/// <summary>Where players may kill each other: outside villages, unless a game master has ruled otherwise for a map.</summary>
public sealed class PkPermits
{
    public Dictionary<ushort, bool> ByMap { get; init; } = [];

    public static PkPermits Of(World world) => world.Book.Sections.Of<PkPermits>();

    public bool Allows(Atlas.Map map) => ByMap.GetValueOrDefault(map.Number, !map.Village);
}
