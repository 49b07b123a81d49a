/*
 * Keeps the results of the latest search and of the latest look into a stall, and the one wait
 * that both kinds of answer end. StallSession offers it the packets that its own handlers didn't
 * take. An answer replaces the old rows, pushes an event for the windows and ends the wait.
 */
namespace VQ.Net;

/// <summary>The search over all stalls, and the look into one of them.</summary>
internal sealed class StallSearch(StallSession stall, GameClient game)
{
    private const int ViewGap = 12; // bytes between a view's count and its rows
    private const int TooSoonMsg = 1694;
    private const uint TooSoon = 1;

    private readonly PendingRequest<MSGBASE> request = new(game.PendingRequests, "a search over the stalls");

    public StallPriceRow[] Found { get; private set; } = [];
    public StallViewRow[] Viewed { get; private set; } = [];
    public bool Waiting => request.Waiting;

    /// <summary>
    /// On a timeout the stall is only touched; no message is shown and the old rows stay.
    /// </summary>
    public void BeginWait(MSGBASE request) => this.request.Begin(request, StallSession.AnswerWaitMs, _ => stall.Touch());

    public void Clear()
    {
        Found = [];
        Viewed = [];
        request.Complete();
    }

    public bool Receive(Packet p)
    {
        var r = p.AfterObject();
        switch (p.Protocol)
        {
            case P.MP_STREETSTALL_FINDITEM_ACK:
                // Too short to hold its count: the packet is taken, but the old rows and the wait
                // remain.
                if (r.Remaining < sizeof(ushort)) return true;
                Found = Rows<StallPriceRow>(r, Math.Min((int)r.U16(), StallSession.MostFound), StallPriceRow.Size);
                stall.Push(new(StallEventKind.FindResult));
                break;
            case P.MP_STREETSTALL_FINDITEM_NACK:
                // Another reason shows nothing, yet the wait still ends below.
                if (r.U32() == TooSoon) stall.Box(TooSoonMsg);
                break;
            case P.MP_STREETSTALL_ITEMVIEW_ACK:
                if (r.Remaining < sizeof(ushort) + ViewGap) return true;
                var count = Math.Min((int)r.U16(), StallSession.SellCells);
                // The gap must be skipped before Rows, which reads from where the reader stands.
                r.Skip(ViewGap);
                Viewed = Rows<StallViewRow>(r, count, StallViewRow.Size);
                stall.Push(new(StallEventKind.ItemView));
                break;
            case P.MP_STREETSTALL_ITEMVIEW_NACK: stall.Chat(TooSoonMsg); break;
            // Leaves before Complete, so a foreign packet doesn't end the wait.
            default: return false;
        }
        request.Complete();
        return true;
    }

    private static T[] Rows<T>(ByteReader r, int count, int size) where T : IWireStruct, new() =>
        Wire.ReadArray(r, Wire.Fit(r, count, size), static () => new T());
}
