namespace VQ.Net;

/// <summary>A queue of requests of one kind, several of which may be pending. The timeout belongs to the newest one.</summary>
internal sealed class AwaitedRow<T>(Waits waits, string name) : Awaited(waits, name, deal: false)
{
    private readonly List<T> sent = []; // the oldest first
    private int givenUp; // of these, those that timed out; they may still be answered

    public int Count => sent.Count;

    public bool Awaits(T request) => Waiting && sent.IndexOf(request, givenUp) >= 0;

    public void Add(T request, int timeoutMs)
    {
        sent.Add(request);
        Start(timeoutMs);
    }

    /// <returns>False when there was no such request.</returns>
    public bool Answered(T request)
    {
        var at = sent.IndexOf(request, givenUp);
        if (at < 0) at = sent.IndexOf(request);
        if (at >= 0) RemoveAt(at);
        return at >= 0;
    }

    /// <summary>For an answer that doesn't name its request. The servers handle one request after the other.</summary>
    public void Answered()
    {
        if (sent.Count > 0) RemoveAt(givenUp < sent.Count ? givenUp : 0);
    }

    internal override void Drop()
    {
        sent.Clear();
        Lapse();
    }

    private protected override void Lapse()
    {
        givenUp = sent.Count;
        Stop();
    }

    private void RemoveAt(int at)
    {
        sent.RemoveAt(at);
        if (at < givenUp) givenUp--;
        if (sent.Count == givenUp) Stop();
    }
}
