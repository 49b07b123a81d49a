namespace VQ.Net;

/// <summary>
/// All requests that may be waiting for an answer. Timeouts are checked once a frame. All waits are cancelled when the hero enters
/// the world and when the connection closes, so none can last forever.
/// </summary>
public sealed class PendingRequests
{
    /// <summary>How long the servers usually may take to answer, in ms. Players take longer, and so do some services.</summary>
    public const int AnswerMs = 10_000;

    private readonly List<PendingRequest> all = [];

    /// <summary>A request has timed out. Its session has been told already.</summary>
    public event Action<PendingRequest>? TimedOut;

    public IReadOnlyList<PendingRequest> All => all;

    /// <summary>The number of the hero's present deal, or of the time without one.</summary>
    public int DealNumber { get; private set; }

    /// <summary>An answer that belongs to the hero's present deal is still pending.</summary>
    public bool DealAnswerPending
    {
        get
        {
            foreach (var wait in all)
                if (wait is { BelongsToCurrentDeal: true, Waiting: true }) return true;
            return false;
        }
    }

    internal void NextDeal() => DealNumber++;

    internal void Add(PendingRequest wait) => all.Add(wait);

    internal void Poll()
    {
        var now = NetClock.Now();
        foreach (var wait in all)
            if (wait.CheckTimeout(now)) TimedOut?.Invoke(wait);
    }

    /// <param name="except">A request that is not cancelled.</param>
    internal void CancelAll(PendingRequest? except = null)
    {
        foreach (var wait in all)
            if (wait != except) wait.Cancel();
    }
}
