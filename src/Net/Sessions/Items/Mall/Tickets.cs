namespace VQ.Net;

/// <summary>The one ticket that waits for its answer. A granted ticket is used up.</summary>
internal sealed class Tickets(ItemSession items) : ItemFeature(items)
{
    private readonly Awaited<TicketUse> ticketUse = new(items.Client.Waits, "the use of a ticket");

    public bool Busy => ticketUse.Waiting;

    public void Clear() => ticketUse.End();

    public bool Begin(TicketUse use)
    {
        if (Hero == null || !MayUse(use.Scroll) || !use.Ask()) return false;
        ticketUse.Begin(use, Items.AnswerTimeoutMs, Fail);
        return true;
    }

    public bool Receive(Packet p)
    {
        var answer = ticketUse.Request?.Hear(p) ?? TicketUse.Answer.None;
        if (answer is TicketUse.Answer.Granted or TicketUse.Answer.Refused) End(answer == TicketUse.Answer.Granted);
        return answer != TicketUse.Answer.None;
    }

    private void Fail(TicketUse use)
    {
        use.Fail();
        Refuse();
    }

    private void End(bool granted)
    {
        if (ticketUse.End() is not { } use) return;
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
