namespace VQ.Net;

/// <summary>
/// Queues the chat lines of the hero, because the server refuses a line that follows another one within a second. A line from the
/// client itself waits until all others have been sent and 1.1 s have passed. A line that the player typed waits only after a line
/// that came from the client or was itself delayed: the server should refuse a player only for typing too fast.
/// </summary>
internal sealed class ChatOutbox(Func<int, TextMessage, bool> send)
{
    private const long Gap = 1100; // ms

    private readonly Queue<Line> playerLines = [], clientLines = [];
    private bool lastWasDelayed; // the last line was sent later than it was passed in

    /// <summary>When the last line went out, in ms on the network clock.</summary>
    public long LastTime { get; private set; }

    /// <summary>The last line that was sent came from the client itself, not from the player.</summary>
    public bool LastWasFromClient { get; private set; }

    /// <summary>A line from the client itself would be sent at once.</summary>
    public bool CanSendClientLine => playerLines.Count + clientLines.Count == 0 && GapHasPassed;

    private bool GapHasPassed => NetClock.Now() - LastTime >= Gap;

    /// <summary>Sends a line that the player typed, or queues it. False when it could not be sent.</summary>
    public bool SendPlayerLine(int protocol, TextMessage body)
    {
        if (playerLines.Count == 0 && (GapHasPassed || !LastWasFromClient && !lastWasDelayed))
            return Send(new(protocol, body), byClient: false);
        playerLines.Enqueue(new(protocol, body));
        return true;
    }

    /// <summary>Sends a line from the client itself, or queues it. False when it could not be sent.</summary>
    public bool SendClientLine(int protocol, TextMessage body)
    {
        if (CanSendClientLine) return Send(new(protocol, body), byClient: true);
        clientLines.Enqueue(new(protocol, body));
        return true;
    }

    /// <summary>Sends what has waited long enough.</summary>
    public void Poll()
    {
        if (playerLines.Count + clientLines.Count == 0 || !GapHasPassed) return;
        var byClient = playerLines.Count == 0;
        lastWasDelayed = Send((byClient ? clientLines : playerLines).Dequeue(), byClient);
    }

    public void Clear()
    {
        playerLines.Clear();
        clientLines.Clear();
    }

    private bool Send(Line line, bool byClient)
    {
        if (!send(line.Protocol, line.Body)) return false;
        LastTime = NetClock.Now();
        LastWasFromClient = byClient;
        lastWasDelayed = false;
        return true;
    }

    private readonly record struct Line(int Protocol, TextMessage Body);
}
