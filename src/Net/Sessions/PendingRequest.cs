namespace VQ.Net;

/// <summary>
/// A kind of request that the client may have to wait for. It registers with <see cref="PendingRequests"/>, which checks the timeout; the
/// session only defines what a timeout means.
/// </summary>
public abstract class PendingRequest
{
    private readonly PendingRequests requests;
    private long? deadline; // ms on the network clock
    private int dealNumber; // the number of the deal in which the wait began

    /// <param name="name">What is waited for, in the log and in tests.</param>
    /// <param name="blocksDeal">
    /// Whether the request belongs to the hero's current deal with an NPC. The hero can't leave the deal while it is pending.
    /// </param>
    private protected PendingRequest(PendingRequests requests, string name, bool blocksDeal)
    {
        this.requests = requests;
        Name = name;
        BlocksDeal = blocksDeal;
        requests.Add(this);
    }

    public string Name { get; }

    public bool BlocksDeal { get; }

    public bool Waiting => deadline != null;

    /// <summary>The hero still deals with the one who has to answer.</summary>
    public bool BelongsToCurrentDeal => BlocksDeal && dealNumber == requests.DealNumber;

    /// <summary>Ends an overdue wait, and tells its session.</summary>
    /// <returns>False when the answer may still come.</returns>
    internal bool CheckTimeout(long now)
    {
        if (deadline == null || now < deadline) return false;
        OnTimeout();
        return true;
    }

    /// <summary>Cancels the wait without notifying the session.</summary>
    internal abstract void Cancel();

    private protected void Start(int timeoutMs)
    {
        deadline = NetClock.Now() + timeoutMs;
        dealNumber = requests.DealNumber;
    }

    private protected void Stop() => deadline = null;

    private protected abstract void OnTimeout();
}

/// <summary>One request that waits for its answer.</summary>
internal sealed class PendingRequest<T>(PendingRequests requests, string name, bool blocksDeal = false)
    : PendingRequest(requests, name, blocksDeal) where T : class
{
    private const int MaxAbandoned = 32;

    private Action<T>? onTimeout;

    public T? Request { get; private set; }

    /// <summary>Requests that timed out, oldest first. The server may still process them and answer late.</summary>
    public List<T> Abandoned { get; } = [];

    /// <summary>What an answer may be about: the request, then those that timed out, newest first.</summary>
    public IEnumerable<T> Unanswered() => Request == null && Abandoned.Count == 0 ? [] : NewestFirst(); // nothing is allocated for none

    /// <param name="onTimeout">Called when no answer has come in time. The request is no longer pending by then.</param>
    public void Begin(T request, int timeoutMs, Action<T>? onTimeout = null)
    {
        Request = request;
        this.onTimeout = onTimeout;
        Start(timeoutMs);
    }

    /// <summary>
    /// Completes the wait if the answer matches its request, or removes the matching request from those that timed out. Returns the
    /// request, or null if none matches.
    /// </summary>
    public T? CompleteMatching(Predicate<T> about)
    {
        if (Request is { } request && about(request)) return Complete();
        var late = Abandoned.FindIndex(about);
        if (late < 0) return null;
        var given = Abandoned[late];
        Abandoned.RemoveAt(late);
        return given;
    }

    /// <summary>Ends the wait, though the answer may still come.</summary>
    public T? Abandon()
    {
        var request = Complete();
        if (request == null) return null;
        if (Abandoned.Count == MaxAbandoned) Abandoned.RemoveAt(0);
        Abandoned.Add(request);
        return request;
    }

    /// <summary>Null when there was none.</summary>
    public T? Complete()
    {
        var request = Request;
        Request = null;
        Stop();
        return request;
    }

    internal override void Cancel()
    {
        Complete();
        Abandoned.Clear();
    }

    private protected override void OnTimeout()
    {
        if (Abandon() is { } request) onTimeout?.Invoke(request);
    }

    private IEnumerable<T> NewestFirst()
    {
        if (Request is { } request) yield return request;
        for (var i = Abandoned.Count - 1; i >= 0; i--) yield return Abandoned[i];
    }
}
