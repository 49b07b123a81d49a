namespace VQ.Net;

/// <summary>A queue of requests of one kind, several of which may be pending. The timeout belongs to the newest one.</summary>
internal sealed class PendingRequestQueue<T>(PendingRequests requests, string name) : PendingRequest(requests, name, blocksDeal: false)
{
    private readonly List<T> sent = []; // the oldest first
    private int abandoned; // of these, those that timed out; they may still be answered

    public int Count => sent.Count;

    public bool Awaits(T request) => Waiting && sent.IndexOf(request, abandoned) >= 0;

    public void Add(T request, int timeoutMs)
    {
        sent.Add(request);
        Start(timeoutMs);
    }

    /// <returns>False when there was no such request.</returns>
    public bool Complete(T request)
    {
        var at = sent.IndexOf(request, abandoned);
        if (at < 0) at = sent.IndexOf(request);
        if (at >= 0) RemoveAt(at);
        return at >= 0;
    }

    /// <summary>For an answer that doesn't name its request. The servers handle one request after the other.</summary>
    public void CompleteOldest()
    {
        if (sent.Count > 0) RemoveAt(abandoned < sent.Count ? abandoned : 0);
    }

    internal override void Cancel()
    {
        sent.Clear();
        OnTimeout();
    }

    private protected override void OnTimeout()
    {
        abandoned = sent.Count;
        Stop();
    }

    private void RemoveAt(int at)
    {
        sent.RemoveAt(at);
        if (at < abandoned) abandoned--;
        if (sent.Count == abandoned) Stop();
    }
}
