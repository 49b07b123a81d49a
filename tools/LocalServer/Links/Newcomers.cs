namespace VQ.LocalServer;

/// <summary>
/// The connections on which no player has logged in yet. One that stays silent is ended, so that the ports stay open to others.
/// Clients connect again when their player goes on.
/// </summary>
internal sealed class Newcomers(params LoopbackPort[] ports)
{
    private const long LongestSilence = 5 * 60_000; // ms
    private const long LongestWhenFull = 10_000; // ms, while others can't connect

    private readonly List<(Peer Peer, Func<bool> IsAsked)> waiting = [];

    /// <param name="isAsked">The player is being asked something, and may take any time to answer.</param>
    public void Add(Peer peer, Func<bool> isAsked) => waiting.Add((peer, isAsked));

    public void Remove(Peer peer) => waiting.RemoveAll(one => one.Peer == peer);

    public void CutSilent(long now)
    {
        var longest = Array.Exists(ports, port => port.IsFull) ? LongestWhenFull : LongestSilence;
        foreach (var (peer, isAsked) in waiting)
            if (now - peer.ListeningSince > longest && !isAsked()) peer.Cut();
        waiting.RemoveAll(one => !one.Peer.IsConnected);
    }
}
