/*
 * Sends the hero's offers to revive other players and keeps the offers made to the hero until they
 * are answered. Receive stores a deadline for each sender and raises an event; Answer then accepts
 * or declines while that deadline lasts.
 */
namespace VQ.Net;

/// <summary>Offering to revive another player with a mall item, and answering such an offer.</summary>
internal sealed class RevivalOffers(ItemSession items, ShopItemUses uses) : ItemFeature(items)
{
    private const int Ready = 4, NotReady = 7;

    private readonly Dictionary<uint, long> deadlines = []; // by who has offered to revive the hero

    public void Clear() => deadlines.Clear();

    public bool Offer(ITEMBASE item, uint target)
    {
        if (target == 0 || target == HeroId || Game.World?.Find(target)?.Kind != WorldObjectKind.Player || !MayUse(item)) return false;
        var request = new MSG_DWORD3 { dwData1 = target, dwData2 = item.wIconIdx, dwData3 = item.Position };
        if (!Send(P.MP_ITEM_SHOPITEM_REVIVEOTHER_SYN, request)) return false;
        // Expected only after a successful send, so a failed offer leaves no use outstanding.
        uses.Expect(item);
        return true;
    }

    public bool Answer(uint sender, bool accept, bool ready)
    {
        if (!deadlines.TryGetValue(sender, out var deadline) || NetClock.Now() > deadline) return false;
        // Accepting while ready sends the ACK with 4, declining while ready the NACK with 4. When
        // not ready, the NACK goes out with 7, whatever accept says.
        var protocol = ready && accept ? P.MP_ITEM_SHOPITEM_REVIVEOTHER_ACK : P.MP_ITEM_SHOPITEM_REVIVEOTHER_NACK;
        if (!Send(protocol, new MSG_DWORD2 { dwData1 = sender, dwData2 = ready ? Ready : NotReady })) return false;
        // Removed only after sending, so a failed send can be tried again before the deadline.
        deadlines.Remove(sender);
        return true;
    }

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_ITEM_SHOPITEM_REVIVEOTHER_SYN:
                if (p.Length != RevivalOffer.Length) break;
                var offer = p.Read(new RevivalOffer());
                if (offer.Sender == 0) break;
                // A second offer from the same sender replaces the deadline and restarts the time.
                deadlines[offer.Sender] = NetClock.Now() + DecisionTimes.Revival;
                Items.RaiseRevivalOffered(offer.Sender, offer.Name);
                break;
            case P.MP_ITEM_SHOPITEM_REVIVEOTHER_NACK:
                if (p.Length is MSG_DWORD.Length or MSG_WORD.Length) Items.RaiseRevivalRefused(p.Read(new MSG_WORD()).wData);
                break;
            case P.MP_ITEM_SHOPITEM_REVIVEOTHER_ACK: break;
            default: return false;
        }
        return true;
    }
}
