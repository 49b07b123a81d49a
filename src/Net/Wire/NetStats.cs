namespace VQ.Net;

/// <summary>The traffic of one connection since it was opened.</summary>
public sealed class NetStats
{
    private readonly Dictionary<int, MessageStat> received = [];

    /// <summary>With the length prefixes, as all byte counts here.</summary>
    public long BytesSent { get; set; }

    public long BytesReceived { get; set; }

    public int MessagesSent { get; set; }

    public int MessagesReceived { get; set; }

    /// <summary>Received, but not to be decoded.</summary>
    public int Dropped { get; set; }

    public int UnhandledTotal { get; private set; }

    public MessageStat NoteReceived(Packet p)
    {
        if (!received.TryGetValue(p.Key, out var stat)) received[p.Key] = stat = new MessageStat(p.Category, p.Protocol);
        stat.Note(p.Length);
        return stat;
    }

    public void NoteUnhandled(Packet p)
    {
        if (received.TryGetValue(p.Key, out var stat)) stat.Unhandled++;
        UnhandledTotal++;
    }

    public MessageStat? Get(int category, int protocol) => received.GetValueOrDefault(category << 8 | P.Wire(protocol));

    /// <summary>By category, then by protocol.</summary>
    public List<MessageStat> Received() => [.. received.OrderBy(kind => kind.Key).Select(kind => kind.Value)];

    public List<MessageStat> Unhandled() => Received().FindAll(kind => kind.Unhandled > 0);
}
