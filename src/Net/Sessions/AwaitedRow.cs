namespace VQ.Net;

/// <summary>A queue of requests of one kind, several of which may be pending. The timeout belongs to the newest one.</summary>
internal sealed class AwaitedRow<T>(Waits waits, string name) : Awaited(waits, name, deal: false)
{
    private readonly List<T> _sent = []; // the oldest first
    private int _givenUp; // of these, those that nobody waits for any more; they may still be answered

    public int Count => _sent.Count;

    public void Add(T request, int timeoutMs)
    {
        _sent.Add(request);
        Start(timeoutMs);
    }

    /// <returns>False when nobody had asked for that.</returns>
    public bool Answered(T request)
    {
        int at = _sent.IndexOf(request, _givenUp);
        if (at < 0) at = _sent.IndexOf(request);
        if (at >= 0) RemoveAt(at);
        return at >= 0;
    }

    /// <summary>The answer doesn't say to what. The servers take one request after the other.</summary>
    public void Answered()
    {
        if (_sent.Count > 0) RemoveAt(_givenUp < _sent.Count ? _givenUp : 0);
    }

    internal override void Drop()
    {
        _sent.Clear();
        Lapse();
    }

    private protected override void Lapse()
    {
        _givenUp = _sent.Count;
        Stop();
    }

    private void RemoveAt(int at)
    {
        _sent.RemoveAt(at);
        if (at < _givenUp) _givenUp--;
        if (_sent.Count == _givenUp) Stop();
    }
}
