/*
 * Turns changes of the quick bar into requests and applies them to the hero's things once the
 * server agrees. Add, Move, Remove and OnItemDeleted look up what is involved in Sources, and Ask
 * sends the message and queues its operation. Receive passes an agreement to Accept, whose handler
 * rewrites the packed cells through Sources.Change using the places and numbers in the answer
 * itself. Refuse changes no cells and raises Refused. Ask does not look at Busy, so several
 * requests can wait together.
 */
namespace VQ.Net;

/// <summary>The requests of the quick bar and their answers. Nothing changes until the server has agreed.</summary>
internal sealed class QuickSlots(GameClient game) : GameSession(game)
{
    private const int AddLength = 123, MoveLength = 126, RemoveLength = 117, SetLength = 115;

    private readonly PendingRequestQueue<QuickOp> asked = new(game.PendingRequests, "a change of the quick bar");

    public event Action<QuickOp, int>? Refused;

    public QuickSources Sources { get; } = new(game);

    public bool Busy => asked.Waiting;

    public int Sent { get; private set; }
    public int Acks { get; private set; }
    public int Errors { get; private set; }

    public void Load(SEND_HERO_TOTALINFO h)
    {
        asked.Cancel();
        Sources.Load(h.AbilityInfo);
    }

    public bool Add(int slot, int srcPos, int srcIdx)
    {
        if (!QuickPos.IsSlot(slot) || Sources.Find(srcPos, srcIdx) is not { } source) return false;
        var page = QuickPos.PageOf(slot);
        // One stack stands for its whole kind on a page, so the stack already shown there is
        // preferred to the one picked.
        if (source.Kind == QuickPos.Item && Stacks(srcIdx)) source = Sources.StackFor(srcIdx, page) ?? source;
        // Find has just found the art at this position, so At is not null here. An art whose Sung
        // is 0 cannot be placed.
        if (source.Kind == QuickPos.Mugong && Game.Skills.At(srcPos)!.Sung == 0) return false;
        // The packed word has room for one cell a page, so a thing already shown on this page is
        // moved, not added again.
        var cell = QuickPos.Cell(source.Quick, page);
        // A stack that comes out of a storage may have a cell that now shows something else, which has to stay there.
        if (cell != 0 && Sources.Occupant(QuickPos.Slot(page, cell)) == source) return Move(QuickPos.Slot(page, cell), slot);

        // For an empty slot the old source is all zeros, and OnAdded takes number 0 to mean that
        // nothing has to leave.
        return Put(source, slot, Sources.Holder(slot).GetValueOrDefault());
    }

    public bool Move(int from, int to)
    {
        if (from == to || !QuickPos.IsSlot(to) || Sources.Occupant(from) is not { } source) return false;
        // If the source itself holds the destination, which can happen across pages, it is not
        // named as the target too, or the answer would change its word twice.
        var target = Sources.Holder(to) is { } other && other != source ? other : default;
        var page = QuickPos.PageOf(from);
        var samePage = page == QuickPos.PageOf(to);
        // What lies in a storage gives its cell up, as this one looked empty. On one page, a move can only swap the two.
        var givesUp = target != default && Sources.Occupant(to) == null;
        // Putting the source in its new cell overwrites its old one on the same page, so an add
        // does the work of the move.
        if (givesUp && samePage) return Put(source, to, target);
        // Across pages the target may lack room for a swap. Going from slot 3 to slot 12, a target
        // that already has cell 7 on page 0 cannot take cell 4 there, so it only loses its cell on
        // page 1.
        return Ask(QuickOp.Move, P.MP_QUICK_MOVE_SYN, new MSG_QUICK_MOVE_SYN
        {
            FromQuickPos = (ushort)from,
            ToQuickPos = (ushort)to,
            FromSrcPos = source.Pos,
            wFromSrcItemIdx = source.Idx,
            FromSrcQuickPos = source.Quick,
            ToSrcPos = target.Pos,
            wToSrcItemIdx = target.Idx,
            ToSrcQuickPos = target.Quick,
            // Nothing sits twice on one page.
            DeleteToSrcQuickPos = givesUp || !samePage && QuickPos.Cell(target.Quick, page) != 0,
        });
    }

    public bool Remove(int slot) => Sources.Occupant(slot) is { } source && Ask(QuickOp.Remove, P.MP_QUICK_REM_SYN, new MSG_QUICK_REM_SYN
    {
        QuickPos = (ushort)slot,
        SrcPos = source.Pos,
        SrcItemIdx = source.Idx,
        SrcQuickPos = source.Quick,
    });

    /// <summary>Another stack of its kind takes over the cells of one that is used up.</summary>
    public void OnItemDeleted(ITEMBASE gone)
    {
        if (gone.QuickPosition == 0) return;
        if (Stacks(gone.wIconIdx) && Sources.ItemLike(gone.wIconIdx, gone) is { } heir)
        {
            // The cells of the used-up stack win: 0x0003 merged with the heir's 0x0025 gives
            // 0x0023, cell 3 on page 0 and the heir's cell 2 on page 1.
            var cells = QuickPos.Merge(gone.QuickPosition, heir.QuickPosition);
            var request = new MSG_QUICK_SET_SYN { QuickPos = cells, SrcPos = heir.Position, SrcItemIdx = heir.wIconIdx };
            Ask(QuickOp.Set, P.MP_QUICK_SET_SYN, request);
        }
        Game.Skills.Touch();
    }

    public bool Receive(Packet p) => Game.World != null && p.Protocol switch
    {
        P.MP_QUICK_ADD_ACK => Accept<MSG_QUICK_ADD_SYN>(p, QuickOp.Add, AddLength, OnAdded),
        P.MP_QUICK_MOVE_ACK => Accept<MSG_QUICK_MOVE_SYN>(p, QuickOp.Move, MoveLength, OnMoved),
        P.MP_QUICK_REM_ACK => Accept<MSG_QUICK_REM_SYN>(p, QuickOp.Remove, RemoveLength, OnRemoved),
        P.MP_QUICK_SET_ACK => Accept<MSG_QUICK_SET_SYN>(p, QuickOp.Set, SetLength, OnSet),
        P.MP_QUICK_ADD_NACK => Refuse(p, QuickOp.Add),
        P.MP_QUICK_MOVE_NACK => Refuse(p, QuickOp.Move),
        P.MP_QUICK_REM_NACK => Refuse(p, QuickOp.Remove),
        P.MP_QUICK_SET_NACK => Refuse(p, QuickOp.Set),
        _ => false,
    };

    private bool Stacks(int idx) => Game.Lookups.Items.IsStackable(idx);

    /// <param name="old">What has to leave the slot.</param>
    private bool Put(QuickSource source, int slot, QuickSource old) => Ask(QuickOp.Add, P.MP_QUICK_ADD_SYN, new MSG_QUICK_ADD_SYN
    {
        QuickPos = (ushort)slot,
        SrcPos = source.Pos,
        SrcItemIdx = source.Idx,
        SrcQuickPos = source.Quick,
        OldSrcPos = old.Pos,
        OldSrcItemIdx = old.Idx,
        OldSrcQuickPos = old.Quick,
    });

    private bool Ask(QuickOp op, int protocol, MSGBASE request)
    {
        request.dwObjectID = HeroId;
        if (!InWorld || !Game.Send(MP.QUICK, protocol, request)) return false;
        // Queued only after a successful send, so each waiting operation has a message behind it.
        asked.Add(op, PendingRequests.AnswerMs);
        Sent++;
        return true;
    }

    private bool Accept<T>(Packet p, QuickOp op, int length, Action<T> apply) where T : MSGBASE, new()
    {
        // The length is tested first, so a malformed answer does not use up a waiting operation.
        // An answer nobody waits for is dropped before it can touch any cells.
        if (p.Length != length || !asked.Complete(op)) return Game.Skills.CountDropped();
        apply(p.Read(new T()));
        Acks++;
        Game.Skills.Touch();
        return true;
    }

    private bool Refuse(Packet p, QuickOp op)
    {
        if (p.Length != MSG_DWORD.Length) return Game.Skills.CountDropped();
        // Unlike an agreement, a refusal is counted and reported even if no such operation was
        // waiting.
        asked.Complete(op);
        Errors++;
        Game.Skills.Touch();
        Refused?.Invoke(op, p.Read(new MSG_QUICK_ERROR()).ECode);
        return true;
    }

    private void OnAdded(MSG_QUICK_ADD_SYN m)
    {
        // Clearing comes before placing: if both names mean the same thing, the reverse order
        // would wipe out the cell just given.
        if (m.OldSrcItemIdx != 0) Sources.Change(m.OldSrcPos, m.OldSrcItemIdx, quick => Without(quick, m.QuickPos));
        Sources.Change(m.SrcPos, m.SrcItemIdx, quick => QuickPos.Put(quick, m.QuickPos));
    }

    private void OnMoved(MSG_QUICK_MOVE_SYN m)
    {
        var (from, to) = (m.FromQuickPos, m.ToQuickPos);
        // The old page is cleared before the new cell is set: 0x0004 moved from slot 3 to slot 12
        // becomes 0x0030.
        Sources.Change(m.FromSrcPos, m.wFromSrcItemIdx, quick => QuickPos.Put(Without(quick, from), to));
        if (m.wToSrcItemIdx == 0) return;
        Sources.Change(m.ToSrcPos, m.wToSrcItemIdx, quick => Without(quick, to));
        // In a swap the target takes the source's former slot, after leaving its own so that a
        // move within one page ends with the right cell.
        if (!m.DeleteToSrcQuickPos) Sources.Change(m.ToSrcPos, m.wToSrcItemIdx, quick => QuickPos.Put(quick, from));
    }

    private void OnRemoved(MSG_QUICK_REM_SYN m) => Sources.Change(m.SrcPos, m.SrcItemIdx, quick => Without(quick, m.QuickPos));

    /// <summary>
    /// Replaces the whole word, so all four pages change at once.
    /// </summary>
    private void OnSet(MSG_QUICK_SET_SYN m) => Sources.Change(m.SrcPos, m.SrcItemIdx, _ => m.QuickPos);

    /// <summary>
    /// Only the slot's page matters: whatever cell the word has there is cleared.
    /// </summary>
    private static ushort Without(ushort quick, int slot) => QuickPos.Delete(quick, QuickPos.PageOf(slot));
}
