namespace VQ.Game.Sync;

/// <summary>The actors of all objects that the server shows on the map.</summary>
internal sealed class ActorTable
{
    private readonly Dictionary<uint, NetActor> byId = [];

    /// <summary>In the order in which they were added. Callers must not change it.</summary>
    public List<NetActor> All { get; } = [];

    public NetActor? Find(uint id) => byId.GetValueOrDefault(id);

    /// <summary>Whether this very actor is still on the map, and not another one with its id.</summary>
    public bool Contains(NetActor a) => Find(a.Id) == a;

    public void Add(NetActor a)
    {
        byId.Add(a.Id, a);
        All.Add(a);
    }

    /// <returns>Null when there was no actor with this id.</returns>
    public NetActor? Remove(uint id)
    {
        if (byId.Remove(id, out var a)) All.Remove(a);
        return a;
    }
}
