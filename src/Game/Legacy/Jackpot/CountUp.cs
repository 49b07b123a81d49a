namespace VQ.Game.Legacy;

/// <summary>A number that counts up to a total. The first total, and any lower one, is shown at once.</summary>
internal sealed class CountUp
{
    private const double PerSecond = 33_000;

    private uint from, to;
    private double startedAt;

    public uint Value { get; private set; }

    /// <param name="now">In seconds.</param>
    public void Advance(uint total, double now)
    {
        if (total != to)
        {
            from = to != 0 && to < total ? to : total;
            to = total;
            startedAt = now;
        }
        Value = (uint)Math.Min(to, from + (now - startedAt) * PerSecond);
    }
}
