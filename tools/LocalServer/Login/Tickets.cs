using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Tickets with which the login server admits a client to the agent server. Each is valid once, for one minute.</summary>
public sealed class Tickets
{
    private const long Life = 60_000; // ms

    private readonly Dictionary<uint, (uint Key, long Until)> open = [];

    public void Issue(uint account, uint key) => open[account] = (key, NetClock.Now() + Life);

    public bool Redeem(uint account, long key) =>
        open.TryGetValue(account, out var ticket) && ticket.Key == key && open.Remove(account) && NetClock.Now() <= ticket.Until;
}
