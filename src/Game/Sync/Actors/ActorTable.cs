namespace VQ.Game.Sync;

/// <summary>Whom the server shows on the map.</summary>
internal sealed class ActorTable
{
    private readonly Dictionary<uint, NetActor> byId = [];

    /// <summary>In the order in which they came. Only for reading.</summary>
    public List<NetActor> All { get; } = [];

    public NetActor? Find(uint id) => byId.GetValueOrDefault(id);

    /// <summary>Still on the map, and the same one.</summary>
    public bool Present(NetActor a) => Find(a.Id) == a;

    public void Add(NetActor a)
    {
        byId.Add(a.Id, a);
        All.Add(a);
    }

    /// <returns>Null for somebody who wasn't there.</returns>
    public NetActor? Remove(uint id)
    {
        if (byId.Remove(id, out var a)) All.Remove(a);
        return a;
    }
}
