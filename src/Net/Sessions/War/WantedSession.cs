namespace VQ.Net;

/// <summary>Bounties on killers, and the right to hunt them.</summary>
public sealed class WantedSession(GameClient game) : GameSession(game)
{
    /// <summary>The right to hunt somebody.</summary>
    public sealed record Entry(uint WantedIdx, uint ChrId, string Name, string Date);

    public List<Entry> List { get; } = [];
    public int Version { get; private set; }

    public bool IsChrIdInList(uint id) => List.Exists(right => right.ChrId == id);

    public void Reset()
    {
        List.Clear();
        Version++;
    }

    public bool Receive(Packet p) => false;
}
