/*
 * Sends requests to use items of the bag and applies the server's answers to the slots. Every
 * sender ends in SendUse, which notes the slot in a queue once the request is out. Receive takes
 * the answers: an acknowledgement goes to OnUsed, which ends the wait and spends the item, and a
 * refusal goes to EndRefused and leaves the bag as it is. The opening of a box is also tracked in
 * changeUsePos, because its acknowledgement has to be checked differently.
 */
namespace VQ.Net;

/// <summary>Using the items of the bag: potions, quest starters, boxes and the pet's apple. Several uses may be under way.</summary>
internal sealed class ItemUses(ItemSession items) : ItemFeature(items)
{
    private const int UseLength = 117;
    private const int PetAppleProtocol = 235;

    private readonly PendingRequestQueue<int> uses = new(items.Client.PendingRequests, "the use of an item"); // slots
    /// <summary>
    /// -1 when no box is being opened. While it is set, an acknowledgement is accepted even if the
    /// queue is empty.
    /// </summary>
    private int changeUsePos = -1; // the box being opened

    public int UsePending => uses.Count;

    public bool AwaitingUseReply => uses.Waiting;

    /// <summary>The item in this slot is being used.</summary>
    public bool AwaitsUse(int pos) => uses.Awaits(pos);

    public void Clear()
    {
        uses.Cancel();
        changeUsePos = -1;
    }

    /// <summary>
    /// Items.Busy is not asked here, so a second use may start before the first is answered; only
    /// crafting blocks it.
    /// </summary>
    public bool SendItemUse(int pos, int protocol) =>
        Slots.At(pos) is { } item && !Lookups.IsTitanItem(item.wIconIdx) && !Items.Client.Craft.Busy
        && SendUse(MP.ITEM, protocol, item, Request(item));

    public bool UseQuestStarter(ITEMBASE item) =>
        Slots.Holds(item, ItemTable.Inventory) && SendItemUse(item.Position, P.MP_ITEM_USE_FOR_QUESTSTART_SYN);

    /// <summary>What comes out of a box may belong in either bag, so both need a free cell.</summary>
    public bool UseChangeItem(ITEMBASE item)
    {
        if (Items.Busy || !Slots.Holds(item, ItemTable.Inventory)) return false;
        if (Slots.FirstFree(ItemTable.InventoryStart, ItemTable.InventoryEnd) < 0) return false;
        if (Slots.FirstFree(ItemTable.ShopInvenStart, ItemTable.ShopInvenEnd) < 0) return false;
        if (!SendUse(MP.ITEM, P.MP_ITEM_USE_CHANGEITEM_SYN, item, Request(item))) return false;
        // Set after the send, so that a refused or failed send leaves no box marked as being
        // opened.
        changeUsePos = item.Position;
        return true;
    }

    public ITEMBASE? PetApple()
    {
        foreach (var item in Slots.All)
            if (item is { wIconIdx: ItemIds.PetApple, Position: < ItemTable.InventoryEnd }) return item;
        return null;
    }

    public bool FeedApple(uint selected)
    {
        if (PetApple() is not { } apple || Items.Busy || AwaitingUseReply || Game.World is not { } world) return false;
        // An object without a pet compares null with the hero's id and drops out, so o.Pet is not
        // null in the second test.
        var pet = world.Objects.Values.FirstOrDefault(o => o.Pet?.MasterID == HeroId && o.Pet.TotalInfo.PetSummonItemDBIdx == selected);
        if (pet == null) return false;
        var request = new MSG_DWORD3 { dwData1 = pet.Id, dwData2 = apple.Position, dwData3 = apple.dwDBIdx };
        return SendUse(MP.PET, PetAppleProtocol, apple, request);
    }

    public bool Receive(Packet p)
    {
        var counters = Items.Counters;
        switch (p.Protocol)
        {
            case P.MP_ITEM_USE_ACK:
                if (counters.CheckAndCount(p.Length == UseLength && (UsePending > 0 || changeUsePos >= 0)))
                    OnUsed(p.Read(new MSG_ITEM_USE_SYN()));
                break;
            case P.MP_ITEM_USE_NACK:
                if (!counters.CheckAndCount(p.Length == MSG_DWORD.Length)) break;
                // The wait ends before the event is raised; otherwise a use started by a handler
                // could be the one that is ended here.
                EndRefused();
                counters.CountError();
                Items.RaiseUseRefused((int)Code(p));
                break;
            case P.MP_ITEM_USE_CHANGEITEM_NACK:
                EndRefused();
                Items.RaiseUseRefused(p.Length == MSG_DWORD.Length ? (int)Code(p) : NoReason);
                break;
            default: return false;
        }
        return true;
    }

    public void ChangeUseRefused()
    {
        EndRefused();
        Items.RaiseChangeBoxRefused();
    }

    private bool SendUse(int category, int protocol, ITEMBASE item, MSGBASE request)
    {
        if (Slots.IsPledged(item) || !Send(category, protocol, request)) return false;
        uses.Add(item.Position, Items.AnswerTimeoutMs);
        Items.Counters.CountSent();
        return true;
    }

    private void OnUsed(MSG_ITEM_USE_SYN m)
    {
        // An answer for a slot that nobody waits for still ends one wait, the oldest.
        if (!uses.Complete(m.TargetPos)) uses.CompleteOldest();
        var box = changeUsePos >= 0; // its answer carries no database index
        if (changeUsePos == m.TargetPos) changeUsePos = -1;

        // The slot may hold something else by now, and then nothing is spent, though the use is
        // still reported. A stack of 5 becomes 4; a single item leaves its slot.
        if (Slots.At(m.TargetPos) is { } item && item.wIconIdx == m.wItemIdx && (box || item.dwDBIdx == m.dwItemDBIdx)
            && !Lookups.IsReusableSummonItem(item.wIconIdx))
            Slots.Spend(item, Items.IsStack(item));
        Items.Counters.CountAck();
        Items.Touch();
        Items.RaiseUsed(m.wItemIdx, m.TargetPos);
    }

    private void EndRefused()
    {
        // The refusals are not matched to a slot, so the oldest use is taken as the refused one.
        uses.CompleteOldest();
        changeUsePos = -1;
    }

    private static MSG_ITEM_USE_SYN Request(ITEMBASE item) =>
        new() { TargetPos = item.Position, wItemIdx = item.wIconIdx, dwItemDBIdx = item.dwDBIdx };
}
