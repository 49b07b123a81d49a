/*
 * Carries out sales between a stall and its visitors, in both directions. On checks that the hero
 * is visiting the stall named in the request, then Buy or Sell checks the listing and builds a
 * Sale with the two heroes in their roles. Sale.Make moves item and money together and sends the
 * messages to both. Only then does the caller reduce or remove the listing and tell the stall's
 * visitors.
 */
using VQ.Net;
using static VQ.Net.StallSession;

namespace VQ.LocalServer;

/// <summary>Visitors buy from a stall or sell to it. The request names the price, which must still be the stall's.</summary>
public static class SaleDesk
{
    /// <summary>
    /// The code of a completed sale. On sends nothing for it, because Make has already answered.
    /// </summary>
    private const int Done = 0;

    public static void Open(Routes<Hero> routes)
    {
        On(P.MP_STREETSTALL_BUYITEM_SYN, P.MP_STREETSTALL_BUYITEM_NACK, Buy);
        On(P.MP_STREETSTALL_SELLITEM_SYN, P.MP_STREETSTALL_SELLITEM_NACK, Sell);

        void On(int protocol, int refusal, Func<Hero, Stall, StallBuyInfo, int> serve) =>
            routes.On<StallBuyInfo>(MP.STREETSTALL, protocol, (hero, request) =>
            {
                var stall = Dealings.Of(hero).Stall;
                // An owner cannot trade with their own stall. The owner's id must match too, so a
                // request meant for another stall is refused with NotExist.
                var code = stall != null && stall.Owner != hero && stall.Owner.Id == request.Owner ? serve(hero, stall, request) : NotExist;
                if (code != Done) hero.Send(MP.STREETSTALL, refusal, new MSG_WORD { dwObjectID = hero.Id, wData = (ushort)code });
            });
    }

    private static int Buy(Hero guest, Stall stall, StallBuyInfo request)
    {
        // Comparing the price protects the visitor: if the owner has changed it since the visitor
        // last saw it, the sale is refused rather than made at the new price.
        if (stall.Find(request.Item.Id) is not { Published: true } good || good.Price != request.Price) return NotExist;
        var sale = new Sale(stall.Owner, guest, stall.ItemOf(good), request.Item.Durability, good.Price);
        var code = sale.Make(P.MP_STREETSTALL_SELLITEM, P.MP_STREETSTALL_BUYITEM_ACK);
        if (code != Done) return code;
        // The remainder is counted from the item as it was before the sale: 10 pieces less 3
        // bought leaves 7. At 0 the good must go, since the stall looks up its items in the
        // owner's bag whenever it lists them.
        stall.TellGuests(P.MP_STREETSTALL_UPDATEITEM, sale.Remainder);
        if (sale.Remainder.Remaining == 0) stall.Remove(good);
        return Done;
    }

    private static int Sell(Hero guest, Stall stall, StallBuyInfo request)
    {
        var count = request.Item.Durability;
        // A want that its owner is changing is hidden and takes no sales. The count may not exceed
        // the volume, which keeps the subtraction below from wrapping around.
        if (stall.WantAt(request.Pos) is not { Hidden: false } want || want.Price != request.Price || count > want.Volume) return NotExist;
        // Items with a Rare or Option record are not accepted, as a want names no more than a kind
        // and a price.
        if (guest.Tradable(request.Item.Position, request.Item.Id) is not { Rare: null, Option: null } item || item.Kind != want.Kind)
            return NotExist;
        // Here the visitor is the seller and the owner pays, so the ACK goes to the seller's side,
        // the reverse of Buy.
        var code = new Sale(guest, stall.Owner, item, count, want.Price).Make(P.MP_STREETSTALL_SELLITEM_ACK, P.MP_STREETSTALL_BUYITEM);
        if (code != Done) return code;
        want.Volume -= (ushort)count;
        var left = new StallRemainder { dwObjectID = stall.Owner.Id, Slot = request.Pos, Remaining = want.Volume };
        // With 5 wanted and 5 sold the slot is emptied, and RemoveWant tells everyone. With 2
        // sold, the remaining 3 are sent instead.
        if (want.Volume == 0) stall.RemoveWant(request.Pos);
        else stall.Tell(P.MP_STREETSTALL_UPDATEITEM, P.MP_STREETSTALL_UPDATEITEM, left);
        return Done;
    }

    /// <param name="Price">Price of one piece.</param>
    private sealed record Sale(Hero Seller, Hero Buyer, Item Item, uint Count, uint Price)
    {
        public StallRemainder Remainder => new() { dwObjectID = Seller.Id, Item = Item.ToWire(), Remaining = Item.Pieces - Count };

        /// <summary>Item and money change hands in one step.</summary>
        /// <returns>The code of the refusal, or <see cref="Done"/>.</returns>
        public int Make(int toSeller, int toBuyer)
        {
            var selling = Seller.SilentExchange();
            var buying = Buyer.SilentExchange();
            if (selling.HandOver(Item.Position, Count) is not { } sold) return NotExist;
            // Widened before multiplying, because price times count can exceed 32 bits.
            var sum = (long)Price * Count;
            // Both exchanges are committed in one call, so a fault on either side stops the whole
            // sale. The buyer's lack of money or room has its own code; any other failure,
            // including one on the seller's side, becomes NotOwnerMoney.
            if (!Exchange.Commit(buying.Pay(sum).Give(sold), selling.Earn(sum)))
                return buying.Fault switch { ExchangeFault.TooPoor => NotMoney, ExchangeFault.NoRoom => NotSpace, _ => NotOwnerMoney };

            Seller.Send(MP.STREETSTALL, toSeller, Remainder);
            // It may have filled several stacks; only the last message is the answer.
            var got = buying.Changed;
            foreach (var item in got)
            {
                var handed = new HandedItem { dwObjectID = Buyer.Id, Item = item.ToWire() };
                Buyer.Send(MP.STREETSTALL, item == got[^1] ? toBuyer : P.MP_STREETSTALL_BUYITEM, handed);
            }
            var notice = new StallSale
            {
                Seller = Seller.Id,
                Buyer = Buyer.Id,
                ItemIdx = Item.Kind,
                Count = (ushort)Count,
                Money = (uint)sum,
            };
            foreach (var hero in (Hero[])[Seller, Buyer])
            {
                hero.TellBalances();
                hero.Send(MP.STREETSTALL, P.MP_STREETSTALL_MESSAGE, notice);
            }
            return Done;
        }
    }
}
