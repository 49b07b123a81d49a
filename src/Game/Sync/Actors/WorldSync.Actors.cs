using VQ.Net;

namespace VQ.Game;

// Who is on the map.
public sealed partial class WorldSync
{
    public const uint StaticNpcIdStart = 0xA0000000;

    private readonly Dictionary<uint, NetActor> actors = [];

    /// <summary>The same, in the order in which they came.</summary>
    private readonly List<NetActor> list = [];

    /// <summary>The map's own people.</summary>
    private readonly List<NetActor> statics = [];

    public int ActorCount => actors.Count;

    public IReadOnlyCollection<NetActor> MapActors => actors.Values;

    public IReadOnlyList<NetActor> MapStaticActors => statics;

    /// <summary>Whoever the server shows under this number; not the map's own people.</summary>
    public NetActor? Find(uint id) => actors.GetValueOrDefault(id);
}
