namespace VQ.Net;

/// <summary>A request to use a ticket. Each kind of ticket recognises its own answers.</summary>
internal abstract class TicketUse(ItemSession items, ITEMBASE scroll) : ItemFeature(items)
{
    public enum Answer
    {
        /// <summary>The message is about something else.</summary>
        None,
        /// <summary>The message is about this ticket, but doesn't decide about it yet.</summary>
        Progress,
        Granted,
        Refused,
    }

    public ITEMBASE Scroll { get; } = scroll;

    /// <summary>False when nothing was sent.</summary>
    public abstract bool Ask();

    /// <summary>Checks whether the message answers this request. If the request was granted, applies the change.</summary>
    public abstract Answer Receive(Packet p);

    /// <summary>It was refused, or not answered in time.</summary>
    public virtual void Fail() { }
}
