using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The login server's word to the agent server that somebody may come in: good once, and for a minute.</summary>
public sealed class Tickets
{
    private const long Life = 60_000; // ms

    private readonly Dictionary<uint, (uint Key, long Until)> open = [];

    public void Issue(uint account, uint key) => open[account] = (key, NetClock.Now() + Life);

    public bool Redeem(uint account, long key) =>
        open.TryGetValue(account, out var ticket) && ticket.Key == key && open.Remove(account) && NetClock.Now() <= ticket.Until;
}
