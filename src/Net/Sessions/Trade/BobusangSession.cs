/*
 * Runs the deal with the travelling merchant: asking to be let in, the list of goods, changes in
 * their number, and leaving. AddGuest opens a pending request that ends with a refusal or with the
 * arrival of the goods, which also starts the deal. Changes are queued as events, and Version
 * rises with each of them. Buying is not done here; Demand just names the ticket that a purchase
 * needs.
 */
namespace VQ.Net;

/// <summary>The travelling merchant, who comes for a while and sells goods against a ticket.</summary>
public sealed class BobusangSession(GameClient game) : GameSession(game)
{
    public const int NpcUniqueIdx = 300, TicketItem = 8014;

    /// <summary>The kind of the block that carries the merchant's goods, and the bytes of one of them.</summary>
    public const int BobusangItemInfo = 15, GoodSize = 8;

    private const int LeavesSoon = 1640;

    private readonly PendingRequest<MSG_WORD> guest = new(game.PendingRequests, "the travelling merchant", blocksDeal: true);

    public enum EventKind { Chat, ShowDealer, ItemCount, CloseDealer, EndDeal }

    public sealed record Event(EventKind Kind, int Msg);

    public sealed record DealerItem(int Tab, int Pos, int ItemIdx, int ItemCount);

    public Queue<Event> Events { get; } = new();

    public List<DealerItem> Items { get; } = [];

    /// <summary>
    /// Set when the goods arrive. Leave clears it at once, without waiting for the server, and
    /// OnLeft clears it again along with the goods.
    /// </summary>
    public bool OnDealing { get; private set; }

    public int Version { get; private set; }

    /// <summary>-1 when the bag holds no ticket.</summary>
    public int TicketPos()
    {
        // The end is exclusive, and the lowest slot with a ticket wins.
        for (var pos = ItemTable.InventoryStart; pos < ItemTable.InventoryEnd; pos++)
            if (Game.Items.At(pos)?.wIconIdx == TicketItem) return pos;
        return -1;
    }

    /// <summary>What a purchase costs besides its money; null without a ticket.</summary>
    public DEMAND_ITEM[]? Demand()
    {
        var pos = TicketPos();
        // With the ticket in slot 12 the demand is position 12, item 8014, amount 1.
        return pos < 0 ? null : [new() { demandItemPos = (ushort)pos, demandItemIdx = TicketItem, demandItemDur = 1 }];
    }

    public bool AddGuest(int npcUnique)
    {
        var request = new MSG_WORD { wData = (ushort)npcUnique };
        // The wait begins after a successful send, so a request that never left cannot report a
        // missing answer.
        if (!Send(P.MP_BOBUSANG_ADD_GUEST_SYN, request)) return false;
        guest.Begin(request, PendingRequests.AnswerMs, _ => Game.Npc.ReportNoAnswer(guest));
        return true;
    }

    public bool Leave()
    {
        OnDealing = false;
        return Send(P.MP_BOBUSANG_LEAVE_GUEST_SYN, new MSGBASE());
    }

    public bool Receive(Packet p)
    {
        if (p.Category != MP.BOBUSANG || Game.World?.Hero == null || p.Length < Framing.BaseSize) return false;
        switch (p.Protocol)
        {
            case P.MP_BOBUSANG_ADD_GUEST_NACK:
                guest.Complete();
                Push(EventKind.EndDeal);
                break;
            case P.MP_BOBUSANG_LEAVE_GUEST_ACK: OnLeft(); break;
            case P.MP_BOBUSANG_ALL_DEALITEMINFO_TO_GUEST: OnGoods(p.AfterObject()); break;
            case P.MP_BOBUSANG_DEALITEMINFO_TO_GUEST: OnCount(p.AfterObject()); break;
            case P.MP_BOBUSANG_NOTIFY_FOR_DISAPPEARANCE: Push(EventKind.Chat, LeavesSoon); break;
            default: return false;
        }
        return true;
    }

    private void OnLeft()
    {
        OnDealing = false;
        Items.Clear();
        Push(EventKind.CloseDealer);
    }

    private void OnGoods(ByteReader r)
    {
        var count = r.U32();
        // The tests run from left to right and each read moves the reader on, so their order is
        // the layout: a nonzero word, the kind byte, then the length. The 3 bytes asked for are
        // that kind and length.
        var hasBlock = r.U16() != 0 && r.Remaining >= 3 && r.U8() == BobusangItemInfo;
        // The smaller of the stated count and what the block can hold: a count of 5 with 24 bytes
        // gives 3 goods. Without the block the shop opens empty.
        var goods = hasBlock ? Math.Min(count, r.U16() / GoodSize) : 0;
        Items.Clear();
        while (Items.Count < goods && r.Remaining >= GoodSize)
        {
            r.Skip(1); // the merchant's shop has one tab
            // The arguments are evaluated as written, so the reads follow the wire: slot, kind,
            // number. With the skipped byte they make up the 8 of GoodSize.
            Items.Add(new(Tab: 0, Pos: r.U8(), ItemIdx: r.U16(), ItemCount: r.I32()));
        }
        // The goods themselves are the positive answer to AddGuest, so the wait ends here.
        guest.Complete();
        OnDealing = true;
        Push(EventKind.ShowDealer);
    }

    private void OnCount(ByteReader r)
    {
        int item = r.I32(), pos = r.I32(), count = r.I32();
        // Kind and slot must both match. A short packet or an unknown good alters no item.
        var at = r.Overrun ? -1 : Items.FindIndex(good => good.ItemIdx == item && good.Pos == pos);
        if (at >= 0) Items[at] = Items[at] with { ItemCount = count };
        Push(EventKind.ItemCount);
    }

    private void Push(EventKind kind, int msg = 0)
    {
        // When the queue is full the oldest event gives way to the new one.
        Events.EnqueueDroppingOldest(new(kind, msg));
        Version++;
    }

    private bool Send(int protocol, MSGBASE m)
    {
        m.dwObjectID = HeroId;
        return InWorld && Game.Send(MP.BOBUSANG, protocol, m);
    }
}
