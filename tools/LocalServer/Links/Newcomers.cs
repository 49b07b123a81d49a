using VQ.Net;

namespace VQ.LocalServer;

/// <summary>
/// The connections on which no player has logged in yet. One that stays silent is ended, so that the ports stay open to others. While
/// others can't connect, talking doesn't help either: only a login does. Clients connect again when their player goes on.
/// </summary>
internal sealed class Newcomers(params LoopbackPort[] ports)
{
    private const long LongestSilence = 5 * 60_000; // ms
    private const long LongestStayWhenFull = 10_000; // ms since it was opened, while others can't connect

    private readonly List<(Peer Peer, long Since, Func<bool> IsAsked)> waiting = [];

    /// <param name="isAsked">The player is being asked something, and may take any time to answer.</param>
    public void Add(Peer peer, Func<bool> isAsked) => waiting.Add((peer, NetClock.Now(), isAsked));

    public void Remove(Peer peer) => waiting.RemoveAll(one => one.Peer == peer);

    public void MakeRoom(long now)
    {
        var full = Array.Exists(ports, port => port.IsFull);
        foreach (var (peer, since, isAsked) in waiting)
        {
            if (peer.ListeningSince is not { } silentSince || isAsked()) continue;
            if (full ? now - since > LongestStayWhenFull : now - silentSince > LongestSilence) peer.Cut();
        }
        waiting.RemoveAll(one => !one.Peer.IsConnected);
    }
}
