/*
 * Sends requests to move, merge, split and discard items, and changes the slots only when the
 * answer comes. Single requests go through the shared pending operation, which MatchAnswer
 * compares with each answer and Done closes. DiscardMany bypasses it and notes its slots in
 * multiDiscard. A finished move also drives BagSort, which picks its next move from the slots,
 * while a refusal stops the sort. Moves out of the guild's warehouse share the plain move
 * messages, so the guild is offered those first.
 */
namespace VQ.Net;

/// <summary>Moving, merging, splitting and discarding: the requests and their answers.</summary>
internal sealed class ItemMoves(ItemSession items, PendingOperation pending, BagSort sort) : ItemFeature(items)
{
    public const int MoveLength = 117, DiscardLength = 121;
    private const int CombineLength = 123;
    private const int KindMallGear = 264, KindGearBit = 0x800;

    /// <summary>
    /// Slots of batch discards that are still unanswered.
    /// </summary>
    private readonly HashSet<int> multiDiscard = [];

    public void Clear() => multiDiscard.Clear();

    public bool Move(int from, int to)
    {
        // Nothing is moved into the Titan ranges, onto its own slot or from an empty one. The
        // target may be taken: its item number goes along, and the answer swaps the two.
        if (ItemTable.Of(to) is ItemTable.Titan or ItemTable.TitanShopItem || from == to || Slots.At(from) is not { } item) return false;
        if (Slots.IsPledged(item) || Slots.IsPledged(Slots.At(to))) return false;
        return pending.Begin(ItemOp.Move, from, to, P.MP_ITEM_MOVE_SYN, new MSG_ITEM_MOVE_SYN
        {
            FromPos = (ushort)from,
            wFromItemIdx = item.wIconIdx,
            ToPos = (ushort)to,
            wToItemIdx = Slots.At(to)?.wIconIdx ?? 0,
        });
    }

    public bool Combine(int from, int to)
    {
        if (from == to || Slots.At(from) is not { } source || Slots.At(to) is not { } target) return false;
        if (Slots.IsPledged(source) || Slots.IsPledged(target)) return false;
        // Only items with the same number merge. Both amounts are sent as they are now; the merged
        // amounts come with the answer.
        return source.wIconIdx == target.wIconIdx && pending.Begin(ItemOp.Combine, from, to, P.MP_ITEM_COMBINE_SYN, new MSG_ITEM_COMBINE_SYN
        {
            wItemIdx = source.wIconIdx,
            FromPos = (ushort)from,
            ToPos = (ushort)to,
            FromDur = source.Durability,
            ToDur = target.Durability,
        });
    }

    public bool Divide(int from, int to, int count)
    {
        if (Slots.At(from) is not { } source || Slots.IsPledged(source)) return false;
        // The count must be less than the stack and the target empty. Taking 3 of 10 sends 7 for
        // the source and 3 for the target; taking all 10 is refused.
        if (count <= 0 || count >= source.Durability || Slots.At(to) != null) return false;
        return pending.Begin(ItemOp.Divide, from, to, P.MP_ITEM_DIVIDE_SYN, new MSG_ITEM_DIVIDE_SYN
        {
            wItemIdx = source.wIconIdx,
            FromPos = (ushort)from,
            ToPos = (ushort)to,
            FromDur = source.Durability - (uint)count,
            ToDur = (uint)count,
            dwItemDBIdx = source.dwDBIdx,
        });
    }

    public bool Discard(int pos) =>
        Slots.At(pos) is { } item && !Slots.IsPledged(item)
        && pending.Begin(ItemOp.Discard, pos, pos, P.MP_ITEM_DISCARD_SYN, DiscardRequest(item));

    public int DiscardMany(IEnumerable<int> positions)
    {
        var sent = 0;
        foreach (var pos in positions)
        {
            // An item that can't be discarded is passed over without ending the batch. Its slot is
            // noted only once the request is sent.
            if (Slots.At(pos) is not { } item || Slots.IsPledged(item) || !Send(P.MP_ITEM_DISCARD_SYN, DiscardRequest(item))) continue;
            multiDiscard.Add(pos);
            sent++;
        }
        return sent;
    }

    public bool Receive(Packet p)
    {
        var counters = Items.Counters;
        switch (p.Protocol)
        {
            // This case must stand before the plain one. OnPlainMoveAck returns false for an
            // answer it didn't ask for, and the answer then falls to OnMoved.
            case P.MP_ITEM_MOVE_ACK when Game.Guild.OnPlainMoveAck(p): break; // it takes only what it has asked for
            case P.MP_ITEM_MOVE_ACK: counters.CheckAndCount(OnMoved(p)); break;
            case P.MP_ITEM_COMBINE_ACK: counters.CheckAndCount(OnCombined(p)); break;
            case P.MP_ITEM_DIVIDE_ACK: counters.CheckAndCount(OnDivided(p)); break;
            case P.MP_ITEM_DISCARD_ACK:
                if (counters.CheckAndCount(p.Length == DiscardLength)) OnDiscarded(p.Read(new MSG_ITEM_DISCARD_SYN()));
                break;
            case P.MP_ITEM_DISCARD_NACK or P.MP_ITEM_ERROR_NACK:
                if (counters.CheckAndCount(p.Length == MSG_DWORD.Length)) OnRefused((int)Code(p));
                break;
            default: return false;
        }
        return true;
    }

    /// <summary>False when the message is no answer to a move that was asked for.</summary>
    public bool OnMoved(Packet p)
    {
        if (p.Length != MoveLength) return false;
        var m = p.Read(new MSG_ITEM_MOVE_SYN());
        if (pending.MatchAnswer(ItemOp.Move, o => o.From == m.FromPos && o.To == m.ToPos) is not { } move) return false;

        // The slots are swapped and the move closed before the sort hears of it: its next step
        // ranks the cells as they lie now, and it stops while Items is busy.
        Swap(m.FromPos, m.ToPos);
        var current = pending.IsCurrent(move);
        pending.Done(move);
        if (current) sort.OnMoved(move.From == m.FromPos && move.To == m.ToPos);
        return true;
    }

    /// <summary>A refusal without a reason. The player gets no message.</summary>
    public void OnDeclined()
    {
        if (pending.Op == ItemOp.None) Game.Guild.OnMoveError(); // what is taken out of its warehouse is refused like this too
        // A discard or another operation isn't ended by this refusal.
        if (pending.Op is not (ItemOp.Move or ItemOp.Combine or ItemOp.Divide)) return;
        pending.Refused();
        sort.Stop();
        Items.Touch();
    }

    private void Swap(int from, int to)
    {
        // Both items are lifted before either is laid down, so neither overwrites the other.
        var moved = Slots.Take(from);
        var displaced = Slots.Take(to);
        var back = displaced == null ? from : PlaceOfDisplaced(displaced, from, to);
        Lay(moved, to);
        Lay(displaced, back);

        // Read back from the slot, because the displaced item may have gone to another bag and
        // left it empty.
        Slots.NoteWear(from, Slots.At(from)?.wIconIdx ?? 0);
        Slots.NoteWear(to, moved?.wIconIdx ?? 0);
        // The second argument is true when the item was put on and false when it was taken off.
        if (moved != null && (ItemTable.IsWear(to) || ItemTable.IsWear(from)))
            Items.RaiseEquipmentConfirmed(moved.wIconIdx, ItemTable.IsWear(to));
    }

    // Gear that is taken off by a swap goes to the bag that it belongs in.
    private int PlaceOfDisplaced(ITEMBASE displaced, int from, int to)
    {
        // A mall item displaced by one from the ordinary bag goes to the first free mall cell, and
        // gear displaced from the mall bag's side goes to the ordinary bag. In other cases, or
        // when no cell is free, it takes the place the moved item came from.
        var kind = Lookups.ItemKindOf(displaced.wIconIdx);
        var free = ItemTable.Of(from) switch
        {
            ItemTable.Inventory when kind == KindMallGear => Slots.FirstFree(ItemTable.ShopInvenStart, ItemTable.ShopInvenEnd, to),
            ItemTable.ShopInven when (kind & KindGearBit) != 0 => Slots.FirstFree(ItemTable.InventoryStart, ItemTable.InventoryEnd, to),
            _ => -1,
        };
        return free < 0 ? from : free;
    }

    private void Lay(ITEMBASE? item, int pos)
    {
        if (item == null) return;
        // Position is set before Store, which is given only the item.
        item.Position = (ushort)pos;
        if (ItemSession.Warehouse(pos)) item.QuickPosition = 0;
        Slots.Store(item);
    }

    private bool OnCombined(Packet p)
    {
        if (p.Length != CombineLength) return false;
        var m = p.Read(new MSG_ITEM_COMBINE_SYN());
        if (pending.MatchAnswer(ItemOp.Combine, o => o.From == m.FromPos && o.To == m.ToPos) is not { } combine) return false;

        var source = Slots.At(m.FromPos);
        var target = Slots.At(m.ToPos);
        // The quick slot passes to the target, because the source may be used up by the merge.
        if (source is { QuickPosition: > 0 } && target != null)
        {
            target.QuickPosition = source.QuickPosition;
            source.QuickPosition = 0;
        }
        target?.Durability = m.ToDur;
        target?.PickedUp = 0; // what has joined it may have been bought
        // The amounts are the server's, not sums made here. A source left with 0 is taken away;
        // one left with 3 stays with 3.
        if (m.FromDur == 0) Slots.Take(m.FromPos);
        else source?.Durability = m.FromDur;
        pending.Done(combine);
        return true;
    }

    private bool OnDivided(Packet p)
    {
        if (p.Length < ItemGains.ListLength) return false;
        var stacks = p.Read(new ITEMOBTAINARRAY()).ItemInfo;
        // The split is recognised by a stack lying on the target slot. Each stack in the answer is
        // then put in its slot, so the amounts come from the server.
        if (pending.MatchAnswer(ItemOp.Divide, o => stacks.Any(item => item.Position == o.To)) is not { } divide) return false;
        foreach (var item in stacks) Slots.Put(item);
        pending.Done(divide);
        return true;
    }

    // The server also takes worn and mall items away unasked.
    private void OnDiscarded(MSG_ITEM_DISCARD_SYN m)
    {
        int pos = m.TargetPos;
        var batch = multiDiscard.Remove(pos);
        var discard = pending.MatchAnswer(ItemOp.Discard, o => o.From == pos);
        // The operation found is checked against the slot once more, so that Done isn't given a
        // discard of another slot.
        if (discard?.From != pos) discard = null;
        // A discard no one asked for is accepted only in the mall bag and in worn slots.
        if (!batch && discard == null && ItemTable.Of(pos) != ItemTable.ShopInven && !ItemTable.IsWear(pos)) return;

        // If another item lies there by now, it stays.
        if (Slots.At(pos)?.wIconIdx == m.wItemIdx) Slots.Remove(pos);
        pending.Done(discard);
    }

    private void OnRefused(int code)
    {
        // Kept before Refused, since RaiseRefused has to name the operation that failed.
        var op = pending.Op;
        if (op == ItemOp.None) Game.Guild.OnMoveError();
        sort.Stop();
        // The message carries only a code, so it may be meant for a batch discard or an item in
        // use. The pending operation is told when there are such.
        pending.Refused(othersAsked: multiDiscard.Count > 0 || Items.UsePending > 0);
        Items.Counters.CountError();
        Items.RaiseRefused(op, code);
    }

    /// <summary>
    /// The amount is the item's whole Durability, so a stack is discarded entirely.
    /// </summary>
    private static MSG_ITEM_DISCARD_SYN DiscardRequest(ITEMBASE item) =>
        new() { TargetPos = item.Position, wItemIdx = item.wIconIdx, ItemNum = item.Durability };
}
