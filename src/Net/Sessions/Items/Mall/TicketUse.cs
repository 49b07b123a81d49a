namespace VQ.Net;

/// <summary>One ticket that has been handed in. Each kind knows its own answers.</summary>
internal abstract class TicketUse(ItemSession items, ITEMBASE scroll) : ItemFeature(items)
{
    public enum Answer
    {
        /// <summary>The message is about something else.</summary>
        None,
        /// <summary>It is about this ticket, which goes on waiting.</summary>
        Heard,
        Granted,
        Refused,
    }

    public ITEMBASE Scroll { get; } = scroll;

    /// <summary>False when nothing was sent.</summary>
    public abstract bool Ask();

    /// <summary>Carries out what the message grants.</summary>
    public abstract Answer Hear(Packet p);

    /// <summary>It was refused, or not answered in time.</summary>
    public virtual void Fail() { }
}
