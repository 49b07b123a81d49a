namespace VQ.Net;

/// <summary>Tools that work on an item: punching a socket, inlaying gems, locking and unlocking.</summary>
internal sealed class StoneWork(ItemSession items) : ItemFeature(items)
{
    private const int LockedLength = 121, RefusedLength = 125, InlayRefusedLength = 133;
    private const int InlayRefusedSlot = Framing.BaseSize + 20; // where that refusal names the target's slot

    private readonly Awaited<Work> awaited = new(items.Client.Waits, "a tool's work on an item");

    private sealed record Work(ITEMBASE Tool, ITEMBASE Target, ITEMBASE?[] Gems);

    public bool Busy => awaited.Waiting;

    public ITEMBASE? Tool => awaited.Request?.Tool;

    public static bool IsInlayGem(ITEMBASE? item) =>
        item is { wIconIdx: >= ItemIds.FirstGem and <= ItemIds.LastGem, Position: < ItemTable.InventoryEnd, Durability: < 2 };

    public void Clear() => awaited.End();

    public bool Apply(ITEMBASE? tool, ITEMBASE? target, IReadOnlyList<ITEMBASE?>? gems)
    {
        if (Items.Busy || tool == target || !Slots.Holds(tool, ItemTable.Inventory) || !ItemIds.IsStoneTool(tool.wIconIdx)) return false;
        if (!Slots.Holds(target) || ItemTable.Of(target.Position) is not (ItemTable.Inventory or ItemTable.ShopInven)) return false;
        if (Slots.IsPledged(tool) || Slots.IsPledged(target)) return false;

        var inlay = tool.wIconIdx == ItemIds.InlayTool;
        MSGBASE? request = inlay ? InlayRequest(tool, target, gems) : About(target, tool);
        if (request == null || !Send(RequestOf(tool), request)) return false;
        awaited.Begin(new(tool, target, inlay ? [.. gems!] : []), Items.AnswerTimeoutMs, _ => Refuse());
        return true;
    }

    /// <summary>An answer that does not match the request is taken, and the request waits on.</summary>
    public bool Receive(Packet p)
    {
        if (awaited.Request is not { } work) return false;
        var acknowledgement = RequestOf(work.Tool) + 1; // and the refusal follows that
        if (p.Protocol == acknowledgement) OnDone(work, p);
        else if (p.Protocol == acknowledgement + 1) OnRefused(work, p);
        else return false;
        return true;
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
        var taken = new HashSet<uint>();
        for (var i = 0; i < Inlay.Sockets; i++)
        {
            if (gems[i] is not { } gem) continue;
            if (!IsInlayGem(gem) || !Slots.Holds(gem) || Slots.IsPledged(gem) || request.Values[i] == 0 || !taken.Add(gem.dwDBIdx)) return null;
            request.Values[i] = gem.wIconIdx;
            request.GemPos[i] = gem.Position;
        }
        return request;
    }

    private void OnDone(Work work, Packet p)
    {
        var locking = work.Tool.wIconIdx is ItemIds.LockStone or ItemIds.UnlockStone;
        if (p.ObjectId != HeroId || !(locking ? ApplyLock(work, p) : ApplySockets(work.Target, p))) return;
        Clear();
        UseUp(work.Tool);
        foreach (var gem in work.Gems) UseUp(gem);
        Items.Touch();
    }

    private static bool ApplyLock(Work work, Packet p)
    {
        var m = p.Read(new MSG_DWORD2());
        if (p.Length != LockedLength || m.dwData1 != work.Target.dwDBIdx || m.dwData2 != work.Target.Position) return false;
        work.Target.ItemStatic = work.Tool.wIconIdx == ItemIds.LockStone ? ITEMBASE.StaticLocked : (ushort)0;
        return true;
    }

    private bool ApplySockets(ITEMBASE target, Packet p)
    {
        var m = p.Read(new SocketsChanged());
        if (p.Length != SocketsChanged.Length || m.TargetDbIdx != target.dwDBIdx || m.TargetPos != target.Position) return false;
        Items.Records.Add(m.Stones);
        target.StoneIdx = m.Stones.dwStoneOptionIdx;
        return true;
    }

    private void OnRefused(Work work, Packet p)
    {
        var (tool, target, _) = work;
        var toolSpent = false;
        if (tool.wIconIdx == ItemIds.InlayTool)
        {
            if (p.Length != InlayRefusedLength || new ByteReader(p.Data, InlayRefusedSlot, p.Length).U32() != target.Position) return;
        }
        else
        {
            var m = p.Read(new MSG_DWORD4());
            if (p.Length != RefusedLength || m.dwData2 != target.Position || m.dwData3 != tool.wIconIdx || m.dwData4 != tool.Position)
                return;
            toolSpent = !ItemIds.IsPunch(tool.wIconIdx) || m.dwData1 == 0; // 0: the punch was tried, and failed
        }
        Clear();
        if (toolSpent) UseUp(tool);
        Refuse();
        Items.Touch();
    }

    // The server leaves it to the client to ask for that.
    private void UseUp(ITEMBASE? item)
    {
        if (Slots.Holds(item)) Items.Use(item.Position);
    }
}
