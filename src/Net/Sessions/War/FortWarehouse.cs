/*
 * Holds the contents of one warehouse by position and carries the hero's moves out of it.
 * MoveToInventory sends a castle move at once but keeps a fort move until ItemMoveAnswer confirms
 * it. Send starts the wait behind WareDisabled, and the answer that reaches Receive ends it
 * through Enable. An item goes to the inventory only in OnTaken, once the server has agreed.
 * WareKind, set when contents arrive, decides which later changes concern the list shown; the
 * window learns of them through events pushed on the war session.
 */
using Kind = VQ.Net.FortWarSession.EventKind;

namespace VQ.Net;

/// <summary>The warehouse of a fort or of the castle. Things are only taken out of it.</summary>
public sealed class FortWarehouse(FortWarSession war, GameClient game)
{
    public const int WareStart = 10000, WareTabCells = 30, WareSlots = 90, KindFort = 0, KindSiege = 1;

    /// <summary>What became of a move.</summary>
    public const int Refused = 0, MustAsk = 1, Sent = 2;

    /// <summary>
    /// ItemBytes must remain before an item record is read. MoveBytes covers four 16-bit words, of
    /// which OnTaken uses the first as the old position and the third as the new one.
    /// </summary>
    private const int ItemBytes = 86, MoveBytes = 8;

    private readonly PendingRequest<MSGBASE> moving = new(game.PendingRequests, "an item from the fort's warehouse");
    /// <summary>
    /// Set only for a fort move. MoveToInventory clears it first, so a refused attempt also
    /// discards the request kept before.
    /// </summary>
    private MSG_WORD4? move; // of which the player is asked first

    public int WareKind { get; set; } = KindSiege;
    public uint WareMoney { get; private set; }
    public Dictionary<int, ITEMBASE> Ware { get; } = [];

    /// <summary>Set by its window.</summary>
    public bool WareOpen { get; set; }

    /// <summary>A move waits for its answer.</summary>
    public bool WareDisabled => moving.Waiting;

    public ITEMBASE? TakeWare(int pos) => Ware.Remove(pos, out var item) ? item : null;

    /// <summary>
    /// Returns Refused without sending when the item is null, the target is occupied or outside the
    /// inventory, or the position would not change.
    /// </summary>
    public int MoveToInventory(ITEMBASE? item, int toPos, bool toEmpty, bool toInventory)
    {
        move = null;
        if (item == null || !toEmpty || !toInventory || toPos == item.Position) return Refused;
        var request = new MSG_WORD4 { wData1 = item.Position, wData2 = item.wIconIdx, wData3 = (ushort)toPos };
        if (WareKind == KindFort) move = request;
        else Send(P.MP_FORTWAR_SIEGEWAREHOUSE_ITEM_MOVE_SYN, request);
        return WareKind == KindFort ? MustAsk : Sent;
    }

    /// <summary>
    /// A refusal sends nothing but still pushes WareEnable, so the window can release the item.
    /// </summary>
    public void ItemMoveAnswer(bool yes)
    {
        if (!yes) Enable();
        else if (move != null) Send(P.MP_FORTWAR_WAREHOUSE_ITEM_MOVE_SYN, move);
    }

    /// <summary>
    /// False means an unknown protocol or a message too short for its case, since a failed "when"
    /// falls through to default. A change ignored because the window is closed still counts as
    /// handled.
    /// </summary>
    internal bool Receive(int protocol, ByteReader r)
    {
        switch (protocol)
        {
            case P.MP_FORTWAR_WAREHOUSE_INFO_NACK or P.MP_FORTWAR_SIEGEWAREHOUSE_INFO_NACK:
                war.ReportNoAnswer();
                break;
            case P.MP_FORTWAR_WAREHOUSE_INFO_ACK or P.MP_FORTWAR_SIEGEWAREHOUSE_INFO_ACK when r.Remaining >= 3 * sizeof(uint):
                // Must be set along with the contents, because OnChange and the money answer
                // compare against it.
                WareKind = protocol == P.MP_FORTWAR_WAREHOUSE_INFO_ACK ? KindFort : KindSiege;
                OnContents(r);
                break;
            case P.MP_FORTWAR_WAREHOUSE_ITEM_MOVE_ACK or P.MP_FORTWAR_SIEGEWAREHOUSE_ITEM_MOVE_ACK when r.Remaining >= MoveBytes:
                OnTaken(r);
                break;
            // Codes outside 0 to 4 give message 0, for which Chat adds no line. A money refusal
            // leaves a waiting item move alone.
            case P.MP_FORTWAR_WAREHOUSE_ITEM_MOVE_NACK or P.MP_FORTWAR_SIEGEWAREHOUSE_ITEM_MOVE_NACK
                or P.MP_FORTWAR_WAREHOUSE_PUTOUT_MONEY_NACK:
                war.Chat(r.U32() switch { 0 or 4 => 1753, 1 => 1754, 2 => 1755, 3 => 1756, _ => 0 });
                if (protocol != P.MP_FORTWAR_WAREHOUSE_PUTOUT_MONEY_NACK) Enable();
                break;
            case P.MP_FORTWAR_WAREHOUSE_ITEM_MOVE_TO_SIEGEHOUSE_SYN:
                Ware.Remove(r.U16());
                Enable();
                war.Push(Kind.WareChanged);
                war.Chat(1757);
                break;
            case P.MP_FORTWAR_WAREHOUSE_ITEM_INSERT or P.MP_FORTWAR_WAREHOUSE_ITEM_MOVE_TO_INVEN
                or P.MP_FORTWAR_WAREHOUSE_ITEM_MOVE_TO_SIEGEHOUSE or P.MP_FORTWAR_SIEGEWAREHOUSE_ITEM_MOVE_TO_INVEN:
                if (WareOpen && r.Remaining >= sizeof(int) + ItemBytes) OnChange(protocol, r);
                break;
            case P.MP_FORTWAR_WAREHOUSE_PUTOUT_MONEY_ACK:
                if (!WareOpen || WareKind != KindFort || r.Remaining < sizeof(uint)) break;
                WareMoney = r.U32();
                war.Push(Kind.WareChanged);
                break;
            default: return false;
        }
        return true;
    }

    /// <summary>
    /// The caller has checked 12 bytes: the skipped number, the money and the count. The count is
    /// capped at 90, a negative one reads nothing, and the loop stops early when less than a whole
    /// item remains.
    /// </summary>
    private void OnContents(ByteReader r)
    {
        r.Skip(sizeof(int));
        WareMoney = r.U32();
        Ware.Clear();
        for (var left = Math.Min(r.I32(), WareSlots); left > 0 && r.Remaining >= ItemBytes; left--) Store(r.Record<ITEMBASE>());
        moving.Complete();
        war.Push(Kind.Ware);
    }

    private void OnTaken(ByteReader r)
    {
        // Looked up by the old position before Position is overwritten below. If the item is no
        // longer listed, the inventory stays untouched, yet the wait still ends.
        var item = TakeWare(r.U16());
        r.Skip(sizeof(ushort));
        if (item != null)
        {
            item.QuickPosition = 0;
            item.Position = r.U16();
            game.Items.ApplyInventoryTransfer(item, item.Position, deposit: false);
        }
        Enable();
        war.Push(Kind.WareChanged);
    }

    // A change that another player made.
    private void OnChange(int protocol, ByteReader r)
    {
        r.Skip(sizeof(int));
        var item = r.Record<ITEMBASE>();
        // The same message can mean opposite things: a move from fort to castle removes the item
        // while the fort is shown and adds it while the castle is. For removals the position
        // follows the item record.
        switch (protocol, WareKind)
        {
            case (P.MP_FORTWAR_WAREHOUSE_ITEM_INSERT, KindFort) or (P.MP_FORTWAR_WAREHOUSE_ITEM_MOVE_TO_SIEGEHOUSE, KindSiege):
                Store(item);
                break;
            case (P.MP_FORTWAR_WAREHOUSE_ITEM_MOVE_TO_INVEN or P.MP_FORTWAR_WAREHOUSE_ITEM_MOVE_TO_SIEGEHOUSE, KindFort):
            case (P.MP_FORTWAR_SIEGEWAREHOUSE_ITEM_MOVE_TO_INVEN, KindSiege):
                Ware.Remove(r.U16());
                break;
        }
        war.Push(Kind.WareChanged);
    }

    private void Store(ITEMBASE item)
    {
        // A record with dwDBIdx 0 is skipped; the others are keyed by their own Position, not by
        // their order in the message.
        if (item.dwDBIdx != 0) Ware.TryAddBounded(item.Position, item);
    }

    private void Send(int protocol, MSGBASE request)
    {
        // The wait begins only if the message went out, so a failed send does not lock the window.
        if (war.Send(protocol, request)) moving.Begin(request, PendingRequests.AnswerMs, _ => Enable());
        war.Touch();
    }

    private void Enable()
    {
        moving.Complete();
        war.Push(Kind.WareEnable);
    }
}
