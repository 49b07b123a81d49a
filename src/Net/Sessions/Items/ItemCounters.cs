namespace VQ.Net;

/// <summary>What the item session has sent and heard. The figures only count.</summary>
internal sealed class ItemCounters
{
    public int Sent { get; private set; }
    public int Acks { get; private set; }
    public int Errors { get; private set; }
    public int Obtains { get; private set; }
    public int Guarded { get; private set; }

    public void CountSent() => Sent++;
    public void CountAck() => Acks++;
    public void CountError() => Errors++;
    public void CountObtain() => Obtains++;

    /// <summary>Passes a condition on, and counts the answer as dropped when it fails.</summary>
    public bool CheckAndCount(bool condition)
    {
        if (!condition) Guarded++;
        return condition;
    }
}
