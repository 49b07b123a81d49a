namespace VQ.Net;

/// <summary>What the sessions of friends, notes, marriage and masters do alike with a message.</summary>
public abstract class SocialSession<TEvent> : QueueSession<TEvent>
{
    private readonly int category;

    protected SocialSession(GameClient game, int category) : base(game, category) => this.category = category;

    public bool Receive(Packet p)
    {
        if (p.Category != category || p.Length < Framing.BaseSize || !Handle(p.Protocol, p.AfterObject())) return false;
        Touch();
        return true;
    }

    /// <summary>False for a message that isn't this session's. One that is cut short is taken, and changes nothing.</summary>
    protected abstract bool Handle(int protocol, ByteReader body);
}
