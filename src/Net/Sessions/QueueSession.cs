namespace VQ.Net;

/// <summary>A session of one category that tells its window what happened through a queue, which the window drains once a frame.</summary>
public abstract class QueueSession<TEvent>(GameClient game, int category) : GameSession(game)
{
    public Queue<TEvent> Events { get; } = new();

    /// <summary>Rises with every change.</summary>
    public int Version { get; private set; }

    /// <summary>Null without a world.</summary>
    public CHARACTER_TOTALINFO? Hero => Game.World?.Hero?.ChrTotalInfo;

    /// <summary>Sends in the hero's name. False outside the world.</summary>
    public bool Send(int protocol, MSGBASE m)
    {
        if (!InWorld) return false;
        m.dwObjectID = HeroId;
        return Game.Send(category, protocol, m);
    }

    protected internal void Touch() => Version++;

    // Events that have not been shown yet were meant for the hero who has left.
    protected internal override void LeaveWorld() => Events.Clear();

    protected void Enqueue(TEvent e)
    {
        Events.EnqueueDroppingOldest(e);
        Touch();
    }

    /// <summary>Whether the message belongs to this session's category, has an object id, and the hero's record has been loaded.</summary>
    protected bool CanReceive(Packet p) => p.Category == category && Hero != null && p.Length >= Framing.BaseSize;
}
