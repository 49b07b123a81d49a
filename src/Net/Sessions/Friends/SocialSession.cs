namespace VQ.Net;

/// <summary>A session of one category whose window empties its queue of events once a frame.</summary>
public abstract class SocialSession<TEvent>(GameClient game, int category) : GameSession(game)
{
    public Queue<TEvent> Events { get; } = new();

    /// <summary>Grows with every change.</summary>
    public int Version { get; private set; }

    public bool Receive(Packet p)
    {
        if (p.Category != category || p.Length < Framing.BaseSize || !Handle(p.Protocol, p.AfterObject())) return false;
        Version++;
        return true;
    }

    /// <summary>False for a message that isn't this session's. One that is cut short is taken, and changes nothing.</summary>
    protected abstract bool Handle(int protocol, ByteReader body);

    protected void Push(TEvent news)
    {
        Events.Enqueue(news);
        Version++;
    }

    protected void DropEvents()
    {
        Events.Clear();
        Version++;
    }

    protected bool Send(int protocol, MSGBASE body)
    {
        body.dwObjectID = HeroId;
        return InWorld && Game.Send(category, protocol, body);
    }
}
