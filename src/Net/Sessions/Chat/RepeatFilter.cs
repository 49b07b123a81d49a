namespace VQ.Net;

/// <summary>Knows the last few lines, so that one which the servers deliver twice is shown once.</summary>
internal sealed class RepeatFilter(int lines, int withinMs)
{
    private readonly (uint Sender, string? Text, long Time)[] ring = new (uint, string?, long)[lines];
    private int next;

    public bool IsRepeat(uint sender, string text)
    {
        var now = NetClock.Now();
        foreach (var before in ring)
            if (before.Sender == sender && before.Text == text && now - before.Time < withinMs) return true;
        return false;
    }

    public void Remember(uint sender, string text)
    {
        ring[next] = (sender, text, NetClock.Now());
        next = (next + 1) % ring.Length;
    }
}
