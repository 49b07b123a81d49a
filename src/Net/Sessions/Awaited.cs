namespace VQ.Net;

/// <summary>One request that waits for its answer, and until when.</summary>
internal sealed class Awaited<T> where T : class
{
    private long _deadline; // ms on the network clock

    public T? Request { get; private set; }

    public bool Waiting => Request != null;

    public bool Overdue => Waiting && NetClock.Now() >= _deadline;

    public void Begin(T request, int timeoutMs)
    {
        Request = request;
        _deadline = NetClock.Now() + timeoutMs;
    }

    /// <summary>Ends the wait. Null when there was none.</summary>
    public T? End()
    {
        var request = Request;
        Request = null;
        return request;
    }

    /// <summary>Ends a wait that is overdue, and tells whether it did.</summary>
    public bool Expire() => Overdue && End() != null;
}
