/*
 * Applies a tool from the inventory to another item and carries out the result when the server
 * answers. Apply checks both items, sends the request and keeps it as the pending Work. Receive
 * offers an answer to each unanswered Work in turn, and OnDone or OnRefused decides whether it
 * fits. A fitting acknowledgement changes the target's lock or sockets, ends the Work and then
 * uses up the tool and the gems; a refusal uses up the tool in some cases.
 */
namespace VQ.Net;

/// <summary>Tools that work on an item: punching a socket, inlaying gems, locking and unlocking.</summary>
internal sealed class StoneWork(ItemSession items) : ItemFeature(items)
{
    // Lengths of the answers in bytes.
    private const int LockedLength = MSG_DWORD2.Length, RefusedLength = Framing.BaseSize + 16, InlayRefusedLength = Framing.BaseSize + 24;
    private const int InlayRefusedSlot = Framing.BaseSize + 20; // where that refusal names the target's slot

    private readonly PendingRequest<Work> pending = new(items.Client.PendingRequests, "a tool's work on an item");

    /// <summary>
    /// Gems has one entry per socket for an inlay, null where no gem goes in, and is empty for
    /// other tools.
    /// </summary>
    private sealed record Work(ITEMBASE Tool, ITEMBASE Target, ITEMBASE?[] Gems);

    public bool Busy => pending.Waiting;

    public ITEMBASE? Tool => pending.Request?.Tool;

    public static bool IsInlayGem(ITEMBASE? item) =>
        item is { wIconIdx: >= ItemIds.FirstGem and <= ItemIds.LastGem, Position: < ItemTable.InventoryEnd, Durability: < 2 };

    public void Clear() => pending.Cancel();

    public bool Apply(ITEMBASE? tool, ITEMBASE? target, IReadOnlyList<ITEMBASE?>? gems)
    {
        // Holds also rules out null, which the tests after it rely on.
        if (Items.Busy || tool == target || !Slots.Holds(tool, ItemTable.Inventory) || !ItemIds.IsStoneTool(tool.wIconIdx)) return false;
        if (!Slots.Holds(target) || ItemTable.Of(target.Position) is not (ItemTable.Inventory or ItemTable.ShopInven)) return false;
        if (Slots.IsPledged(tool) || Slots.IsPledged(target)) return false;

        var inlay = tool.wIconIdx == ItemIds.InlayTool;
        MSGBASE? request = inlay ? InlayRequest(tool, target, gems) : TwoItemRequest(target, tool);
        // A null request means that the gems don't fit, and nothing is sent.
        if (request == null || !Send(RequestOf(tool), request)) return false;
        // The gems are copied, so later changes to the caller's list don't affect what is used up.
        // InlayRequest has already turned down a null list. A timeout is reported as a refusal.
        pending.Begin(new(tool, target, inlay ? [.. gems!] : []), Items.AnswerTimeoutMs, _ => Refuse());
        return true;
    }

    /// <summary>
    /// Work that has timed out still receives answers, because the server may have done it. An answer of the right kind that is about
    /// another item is consumed and changes nothing.
    /// </summary>
    public bool Receive(Packet p)
    {
        var taken = false;
        foreach (var work in pending.Unanswered())
        {
            // Answers are numbered from the request: request + 1 acknowledges, request + 2
            // refuses. Tools with the same request share these numbers, so the content must decide
            // which Work is meant.
            var acknowledgement = RequestOf(work.Tool) + 1; // and the refusal follows that
            if (p.Protocol != acknowledgement && p.Protocol != acknowledgement + 1) continue;
            taken = true;
            if (p.Protocol == acknowledgement ? OnDone(work, p) : OnRefused(work, p)) break;
        }
        return taken;
    }

    private static int RequestOf(ITEMBASE tool) => tool.wIconIdx switch
    {
        ItemIds.InlayTool => P.MP_ITEM_STONE_XQ_SYN,
        ItemIds.LockStone => P.MP_ITEM_LOCKEX_SYN,
        ItemIds.UnlockStone => P.MP_ITEM_UNLOCKEX_SYN,
        _ => P.MP_ITEM_STONE_DK_SYN,
    };

    private Inlay? InlayRequest(ITEMBASE tool, ITEMBASE target, IReadOnlyList<ITEMBASE?>? gems)
    {
        if (gems?.Count != Inlay.Sockets) return null;
        var request = new Inlay
        {
            ToolIdx = tool.wIconIdx,
            ToolPos = tool.Position,
            TargetIdx = target.wIconIdx,
            TargetPos = target.Position,
            Values = Items.SocketValues(target),
        };
        // Guards against one gem being named for two sockets.
        var taken = new HashSet<uint>();
        for (var i = 0; i < Inlay.Sockets; i++)
        {
            if (gems[i] is not { } gem) continue;
            // One unsuitable gem cancels the whole request. With socket values 9, 0, 0, 0, 0 a gem
            // for the first socket replaces the 9, but a gem for the second gives null. Sockets
            // without a gem keep their value.
            if (!IsInlayGem(gem) || !Slots.Holds(gem) || Slots.IsPledged(gem) || request.Values[i] == 0 || !taken.Add(gem.dwDBIdx)) return null;
            request.Values[i] = gem.wIconIdx;
            request.GemPos[i] = gem.Position;
        }
        return request;
    }

    /// <returns>Whether the answer is about this work.</returns>
    private bool OnDone(Work work, Packet p)
    {
        var locking = work.Tool.wIconIdx is ItemIds.LockStone or ItemIds.UnlockStone;
        // Held returns the record that lies there now, so the change reaches a replacement and not
        // the outdated object in the Work.
        if (p.ObjectId != HeroId || Slots.Held(work.Target) is not { } target) return false;
        // Both methods compare the answer with the target before they write, so false leaves the
        // item unchanged and the next Work can be tried.
        if (!(locking ? ApplyLock(work.Tool, target, p) : ApplySockets(target, p))) return false;
        End(work);
        UseUp(work.Tool);
        foreach (var gem in work.Gems) UseUp(gem);
        Items.Touch();
        return true;
    }

    private static bool ApplyLock(ITEMBASE tool, ITEMBASE target, Packet p)
    {
        var m = p.Read(new MSG_DWORD2());
        if (p.Length != LockedLength || m.dwData1 != target.dwDBIdx || m.dwData2 != target.Position) return false;
        target.ItemStatic = tool.wIconIdx == ItemIds.LockStone ? ITEMBASE.StaticLocked : (ushort)0;
        return true;
    }

    private bool ApplySockets(ITEMBASE target, Packet p)
    {
        var m = p.Read(new SocketsChanged());
        if (p.Length != SocketsChanged.Length || m.TargetDbIdx != target.dwDBIdx || m.TargetPos != target.Position) return false;
        // Store the record before StoneIdx points to it, so that a lookup by the new index can
        // find it.
        Items.Records.Add(m.Stones);
        target.StoneIdx = m.Stones.dwStoneOptionIdx;
        return true;
    }

    /// <returns>Whether the answer is about this work.</returns>
    private bool OnRefused(Work work, Packet p)
    {
        var (tool, target, _) = work;
        var toolSpent = false;
        if (tool.wIconIdx == ItemIds.InlayTool)
        {
            // This refusal is matched by the target's slot alone, and an inlay tool is kept.
            if (p.Length != InlayRefusedLength || new ByteReader(p.Data, InlayRefusedSlot, p.Length).U32() != target.Position) return false;
        }
        else
        {
            var m = p.Read(new MSG_DWORD4());
            if (p.Length != RefusedLength || m.dwData2 != target.Position || m.dwData3 != tool.wIconIdx || m.dwData4 != tool.Position)
                return false;
            // A tool other than a punch is spent by any matching refusal. A punch is spent at
            // dwData1 0 and kept at, say, 3.
            toolSpent = !ItemIds.IsPunch(tool.wIconIdx) || m.dwData1 == 0; // 0: the punch was tried, and failed
        }
        End(work);
        if (toolSpent) UseUp(tool);
        Refuse();
        Items.Touch();
        return true;
    }

    /// <summary>
    /// Ends just the Work that the answer fitted; others go on waiting.
    /// </summary>
    private void End(Work work) => pending.CompleteMatching(asked => asked == work);

    // The server takes the tool and the gems only when the client asks for it.
    private void UseUp(ITEMBASE? item)
    {
        // An item that has left its slot since the request, or a null gem, is skipped, so whatever
        // lies there now is not used by mistake.
        if (Slots.Held(item) is { } held) Items.Use(held.Position);
    }
}
