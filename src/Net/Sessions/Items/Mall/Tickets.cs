namespace VQ.Net;

/// <summary>The one ticket that waits for its answer. A granted ticket is used up.</summary>
internal sealed class Tickets(ItemSession items) : ItemFeature(items)
{
    private readonly PendingRequest<TicketUse> ticketUse = new(items.Client.PendingRequests, "the use of a ticket");

    public bool Busy => ticketUse.Waiting;

    public void Clear() => ticketUse.Cancel();

    public bool Begin(TicketUse use)
    {
        if (Hero == null || !MayUse(use.Scroll) || !use.Ask()) return false;
        ticketUse.Begin(use, Items.AnswerTimeoutMs, Fail);
        return true;
    }

    /// <summary>Tickets that have timed out still receive messages, because the server may grant them late.</summary>
    public bool Receive(Packet p)
    {
        foreach (var use in ticketUse.Unanswered())
        {
            var answer = use.Receive(p);
            if (answer is TicketUse.Answer.Granted or TicketUse.Answer.Refused) End(use, answer == TicketUse.Answer.Granted);
            if (answer != TicketUse.Answer.None) return true;
        }
        return false;
    }

    private void Fail(TicketUse use)
    {
        use.Fail();
        Refuse();
    }

    private void End(TicketUse use, bool granted)
    {
        ticketUse.CompleteMatching(asked => asked == use);
        if (!granted)
        {
            Fail(use);
            return;
        }
        if (Slots.At(use.Scroll.Position) is { } scroll && scroll.dwDBIdx == use.Scroll.dwDBIdx)
            Slots.Spend(scroll, Items.IsStack(scroll));
        Items.Touch();
    }
}
