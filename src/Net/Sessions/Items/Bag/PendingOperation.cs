namespace VQ.Net;

/// <summary>
/// The current operation on the bag that waits for an answer, and earlier ones that timed out. The server may still complete a
/// timed-out operation; the bag must then be updated.
/// </summary>
internal sealed class PendingOperation(ItemSession items) : ItemFeature(items)
{
    private readonly PendingRequest<Operation> pending = new(items.Client.PendingRequests, "a change of the bag");

    /// <summary>For a purchase the item and the count; for a sale the slot and the count.</summary>
    public sealed record Operation(ItemOp Op, int From, int To);

    public Operation? Current => pending.Request;

    public ItemOp Op => Current?.Op ?? ItemOp.None;

    /// <summary>Sends a request, unless something else is under way.</summary>
    public bool Begin(ItemOp op, int from, int to, int protocol, MSGBASE request)
    {
        if (Items.Busy || !Send(protocol, request)) return false;
        pending.Begin(new(op, from, to), Items.AnswerTimeoutMs, operation => Items.OnUnanswered(operation.Op));
        Items.Counters.CountSent();
        return true;
    }

    /// <summary>The operation that an acknowledgement is about: the current one, or one that timed out. Null when there is none.</summary>
    public Operation? MatchAnswer(ItemOp op, Predicate<Operation> matches)
    {
        var current = Op == op ? Current : null;
        if (current != null && matches(current)) return current;
        return pending.CompleteMatching(o => o.Op == op && matches(o)) ?? current;
    }

    public bool IsCurrent(Operation? operation) => operation != null && ReferenceEquals(operation, Current);

    /// <summary>Reports the change that an acknowledgement made. Only the current operation is confirmed.</summary>
    public void Done(Operation? operation)
    {
        var current = IsCurrent(operation);
        if (current)
        {
            pending.Complete();
            Items.Counters.CountAck();
        }
        Items.Touch();
        if (current) Items.RaiseConfirmed(operation!.Op);
    }

    /// <summary>Ends the current operation after a refusal.</summary>
    /// <param name="othersAsked">Whether other requests are pending that the refusal may belong to.</param>
    public void Refused(bool othersAsked = false)
    {
        if (othersAsked || pending.Abandoned.Count > 0) pending.Abandon();
        else pending.Complete();
    }

    public void Clear() => pending.Cancel();
}
