/*
 * Sends requests for allocating points, changing stage, removing a gear's option and redeeming an
 * item for gold, each with its own pending slot. Ask sends the request and, if that succeeds,
 * starts the wait. Receive checks the protocol and length, then calls the matching handler, which
 * takes the pending subject and changes the inventory only on a grant. A packet of a known
 * protocol is reported as handled even if its length is wrong or nothing was waiting for it.
 */
namespace VQ.Net;

/// <summary>Mall items with a separate request and answer: points, stage, a gear's option, gold.</summary>
internal sealed class MallScrolls(ItemSession items, ShopItemUses uses) : ItemFeature(items)
{
    private const int RedeemedLength = 121;
    private const int StageHwa = 64, StageGeuk = 128; // the two ways that the stage scroll changes between

    private readonly PendingRequest<ITEMBASE> pointScroll = new(items.Client.PendingRequests, "a point scroll");
    private readonly PendingRequest<ITEMBASE> stageScroll = new(items.Client.PendingRequests, "a stage scroll");
    private readonly PendingRequest<OptionReset> reset = new(items.Client.PendingRequests, "an option's removal");
    private readonly PendingRequest<ITEMBASE> redeemed = new(items.Client.PendingRequests, "gold for an item");

    /// <summary>
    /// Remembers the option's key as it was when asked, so that OnReset can tell whether the gear
    /// has changed since.
    /// </summary>
    private sealed record OptionReset(ITEMBASE Gear, uint Option);

    /// <summary>
    /// A waiting gold redemption does not count as busy; RedeemGoldItem checks that one itself.
    /// </summary>
    public bool Busy => pointScroll.Waiting || stageScroll.Waiting || reset.Waiting;

    public static bool StageChangeable(int stage) => stage is StageHwa or StageGeuk;

    public void Clear()
    {
        pointScroll.Cancel();
        stageScroll.Cancel();
        reset.Cancel();
        redeemed.Cancel();
    }

    public bool AllocatePoints(ITEMBASE scroll, IReadOnlyList<int> values)
    {
        if (!MayUse(scroll) || scroll.wIconIdx != ItemIds.PointScroll || Game.World is not { Hero: not null } world) return false;
        // Summed as long because int values can exceed the int range together: two values of
        // 2,000,000,000 make 4,000,000,000.
        var sum = values.Sum(v => (long)v);
        // The values must match the expected count, none may be negative, and together they must
        // spend at least one point but no more than are available. With 10 points available and a
        // sum of 7, Remainder is 3.
        if (values.Count != PointAllocation.Count || values.Any(v => v < 0) || sum == 0 || sum > world.LevelUpPoint) return false;
        var request = new PointAllocation { Values = [.. values], Remainder = (uint)(world.LevelUpPoint - sum), ItemDbId = scroll.dwDBIdx };
        return Ask(pointScroll, scroll, P.MP_ITEM_ADDPOINT_SYN, request);
    }

    /// <summary>
    /// With no hero the stage falls back to 0, which is not changeable, so nothing is sent.
    /// </summary>
    public bool ChangeStage(ITEMBASE scroll) =>
        MayUse(scroll) && scroll.wIconIdx == ItemIds.StageScroll && StageChangeable(Hero?.ChrTotalInfo.Stage ?? 0)
        && Ask(stageScroll, scroll, P.MP_ITEM_SHOPITEM_JOBCHANGE_SYN,
            new MSG_DWORD2 { dwData1 = scroll.Position, dwData2 = scroll.dwDBIdx });

    public bool ResetGearOption(ITEMBASE scroll, ITEMBASE gear)
    {
        if (!MayUse(scroll) || scroll.wIconIdx != ItemIds.OptionResetScroll) return false;
        if (!Slots.Holds(gear, ItemTable.Inventory) || Items.OptionOf(gear) == null) return false;
        // Durability serves here as the key of the gear's option record.
        if (!Ask(reset, new(gear, gear.Durability), P.MP_ITEM_SHOPITEM_REINFORCERESET_SYN, TwoItemRequest(scroll, gear))) return false;
        // OnReset does not remove the scroll; its use is handed to uses once the request has gone
        // out.
        uses.Expect(scroll);
        return true;
    }

    /// <summary>
    /// The upper bound makes the cast to uint lossless, and a price of 0 is refused.
    /// </summary>
    public bool RedeemGoldItem(ITEMBASE item, long price) =>
        !redeemed.Waiting && MayUse(item) && price is >= 1 and <= uint.MaxValue
        && Ask(redeemed, item, P.MP_ITEM_GOLDITEMUSE_SYN,
            new MSG_DWORD3 { dwData1 = item.dwDBIdx, dwData2 = item.wIconIdx, dwData3 = (uint)price });

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_ITEM_ADDPOINT_ACK or P.MP_ITEM_ADDPOINT_NACK:
                if (p.Length == MSG_DWORD.Length) OnAllocated(p.Protocol == P.MP_ITEM_ADDPOINT_ACK);
                break;
            case P.MP_ITEM_SHOPITEM_JOBCHANGE_ACK or P.MP_ITEM_SHOPITEM_JOBCHANGE_NACK:
                if (p.Length == MSG_DWORD.Length) OnStage(p.Protocol == P.MP_ITEM_SHOPITEM_JOBCHANGE_ACK);
                break;
            case P.MP_ITEM_SHOPITEM_REINFORCERESET_ACK or P.MP_ITEM_SHOPITEM_REINFORCERESET_NACK:
                if (p.Length == MSG_DWORD.Length) OnReset(p.Protocol == P.MP_ITEM_SHOPITEM_REINFORCERESET_ACK);
                break;
            case P.MP_ITEM_GOLDITEMUSE_ACK or P.MP_ITEM_GOLDITEMUSE_NACK:
                if (p.Length == RedeemedLength) OnRedeemed(p.Read(new MSG_DWORD3()), p.Protocol == P.MP_ITEM_GOLDITEMUSE_ACK);
                break;
            default: return false;
        }
        return true;
    }

    private bool Ask<T>(PendingRequest<T> pending, T about, int protocol, MSGBASE request) where T : class
    {
        if (!Send(protocol, request)) return false;
        // The wait begins only after a successful send, so a failed send leaves no pending request
        // to time out.
        pending.Begin(about, Items.AnswerTimeoutMs, _ => Refuse());
        return true;
    }

    // Scrolls that have timed out still receive their answers, because the server may have done the work.
    private static T? Answered<T>(PendingRequest<T> pending) where T : class => pending.CompleteMatching(static _ => true);

    private void OnAllocated(bool granted)
    {
        // Null means that no request was outstanding, and the answer is then ignored.
        if (Answered(pointScroll) is not { } scroll) return;
        if (!granted) Refuse();
        else if (Slots.Holds(scroll)) Items.ConsumeOne(scroll.Position);
    }

    private void OnStage(bool granted)
    {
        if (Answered(stageScroll) is not { } scroll) return;
        if (!granted)
        {
            Refuse();
            return;
        }
        // The scroll may have left its slot while waiting. The stage event below is raised either
        // way.
        if (Slots.Holds(scroll)) Items.DeleteAt(scroll.Position);
        Items.RaiseStageChanged();
    }

    private void OnReset(bool granted)
    {
        if (Answered(reset) is not var (gear, option)) return;
        if (!granted)
        {
            Refuse();
        }
        else if (Slots.Holds(gear) && gear.Durability == option)
        {
            // Record and key go together: the option record is dropped and the gear's key set to
            // 0. Gear whose key has changed since the request is left untouched.
            Items.Records.Options.Remove(option);
            gear.Durability = 0;
        }
        Items.Touch();
    }

    private void OnRedeemed(MSG_DWORD3 m, bool granted)
    {
        // The hero's id is tested first so that an answer for someone else cannot complete the
        // request. The item's database id must then match the one asked about.
        if (m.dwObjectID != HeroId || redeemed.CompleteMatching(asked => asked.dwDBIdx == m.dwData1) == null) return;
        if (!granted)
        {
            Refuse();
            return;
        }
        // Looked up again by database id because the item may have changed slots. It must still be
        // in the shop inventory with the same item index to be spent.
        var item = Slots.Find(m.dwData1);
        if (!Slots.Holds(item, ItemTable.ShopInven) || item.wIconIdx != m.dwData2) return;
        Slots.SpendSilently(item, stack: true);
        Items.Touch();
    }
}
