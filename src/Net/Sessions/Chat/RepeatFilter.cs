namespace VQ.Net;

/// <summary>Knows the last few lines, so that one which the servers deliver twice is shown once.</summary>
internal sealed class RepeatFilter(int lines, int withinMs)
{
    private readonly (uint Sender, string? Text, long Time)[] _ring = new (uint, string?, long)[lines];
    private int _next;

    public bool IsRepeat(uint sender, string text)
    {
        long now = NetClock.Now();
        foreach (var before in _ring)
            if (before.Sender == sender && before.Text == text && now - before.Time < withinMs) return true;
        return false;
    }

    public void Remember(uint sender, string text)
    {
        _ring[_next] = (sender, text, NetClock.Now());
        _next = (_next + 1) % _ring.Length;
    }
}
