namespace VQ.Net;

/// <summary>Bounties on killers, and the right to hunt them.</summary>
public sealed class WantedSession(GameClient game) : GameSession(game)
{
    private readonly HashSet<uint> _killers = [];

    public bool IsChrIdInList(uint id) => _killers.Contains(id);

    public void Reset() => _killers.Clear();
    public bool Receive(Packet p) => false;
}
