namespace VQ.LocalServer;

/// <summary>
/// How fast the server reads one client. No player comes near the limit. A program that sends without a pause is read more slowly:
/// nothing is lost, and it waits in its own socket.
/// </summary>
internal sealed class ReadingPace
{
    private const long MessageTime = 5; // ms for each message over a longer time
    private const long Ahead = 5_000; // ms by which a client may be ahead of that: a thousand messages at once

    private long due;

    /// <summary>Ends when the client's next message may be read. The other clients and the world have their turn meanwhile.</summary>
    public async Task WaitForTurn(CancellationToken stop)
    {
        var now = Environment.TickCount64;
        due = Math.Max(due, now) + MessageTime;
        if (due - now > Ahead) await Task.Delay(TimeSpan.FromMilliseconds(due - now - Ahead), stop);
        else await Task.Yield();
    }
}
