namespace VQ.Net;

/// <summary>
/// The hero's lines on their way to the server, which refuses a line that follows another one within a second. What the client writes
/// by itself waits behind every other line. What the player says waits behind the client's lines, and behind a line that had to wait
/// itself: only their own haste is refused.
/// </summary>
internal sealed class ChatOutbox(Func<int, TextMessage, bool> send)
{
    private const long Gap = 1100; // ms

    private readonly Queue<Line> said = [], written = [];
    private bool lastWaited; // the last line went out later than it was given

    /// <summary>When the last line went out, in ms on the network clock.</summary>
    public long LastTime { get; private set; }

    /// <summary>The client wrote the last line that went out.</summary>
    public bool LastWritten { get; private set; }

    /// <summary>A line of the client's would go out at once.</summary>
    public bool Free => said.Count + written.Count == 0 && Rested;

    private bool Rested => NetClock.Now() - LastTime >= Gap;

    /// <summary>Sends or keeps a line of the player's. False when it was neither.</summary>
    public bool Say(int protocol, TextMessage body)
    {
        if (said.Count == 0 && (Rested || !LastWritten && !lastWaited)) return Send(new(protocol, body), byClient: false);
        said.Enqueue(new(protocol, body));
        return true;
    }

    /// <summary>Sends or keeps a line of the client's. False when it was neither.</summary>
    public bool Write(int protocol, TextMessage body)
    {
        if (Free) return Send(new(protocol, body), byClient: true);
        written.Enqueue(new(protocol, body));
        return true;
    }

    /// <summary>Sends what has waited long enough.</summary>
    public void Poll()
    {
        if (said.Count + written.Count == 0 || !Rested) return;
        var byClient = said.Count == 0;
        lastWaited = Send((byClient ? written : said).Dequeue(), byClient);
    }

    public void Clear()
    {
        said.Clear();
        written.Clear();
    }

    private bool Send(Line line, bool byClient)
    {
        if (!send(line.Protocol, line.Body)) return false;
        LastTime = NetClock.Now();
        LastWritten = byClient;
        lastWaited = false;
        return true;
    }

    private readonly record struct Line(int Protocol, TextMessage Body);
}
