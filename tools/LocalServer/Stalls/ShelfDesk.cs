/*
 * Lets owners edit their stall: goods are listed, published, taken off sale and withdrawn, and
 * wants are registered, hidden during a change and shown again. On finds the stall kept by the
 * sender and sends the refusal when a handler returns false; a handler that returns true has sent
 * its own answer. Want is registered separately because its refusal carries a reason. A listed
 * good cannot be bought until Publish gives it a price, whereas a want is open as soon as it is
 * registered.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Changes that owners make to the listings of their stall. Visitors see each change at once.</summary>
public static class ShelfDesk
{
    private const int MostWanted = 20, HighestBid = 1_000_000_000;

    /// <summary>
    /// The numeric values 0, 1 and 2 go to the client as a 64-bit number, so the order of the names
    /// matters.
    /// </summary>
    private enum WantRefusal : long { NotPossible, TooPoor, NoRoom }

    public static void Open(Routes<Hero> routes)
    {
        On<StallRegistItem>(P.MP_STREETSTALL_FAKEREGISTITEM_SYN, P.MP_STREETSTALL_FAKEREGISTITEM_NACK, List);
        On<StallItemStatus>(P.MP_STREETSTALL_LOCKITEM_SYN, P.MP_STREETSTALL_LOCKITEM_NACK, Publish);
        On<StallItemStatus>(P.MP_STREETSTALL_UNLOCKITEM_SYN, P.MP_STREETSTALL_UNLOCKITEM_NACK, TakeOffSale);
        On<LinkItem>(P.MP_STREETSTALL_DELETEITEM_SYN, P.MP_STREETSTALL_DELETEITEM_NACK, Withdraw);
        On<MSG_WORD>(P.MP_STREETSTALL_UPDATE_SYN, P.MP_STREETSTALL_UPDATE_NACK, BeginChange);
        On<MSGBASE>(P.MP_STREETSTALL_UPDATEEND_SYN, P.MP_STREETSTALL_UPDATEEND_NACK, EndChange);
        routes.On<StallRegistWanted>(MP.STREETSTALL, P.MP_STREETSTALL_FAKEREGISTBUYITEM_SYN, Want);

        void On<T>(int protocol, int refusal, Func<Stall, T, bool> serve) where T : MSGBASE, new() =>
            routes.On<T>(MP.STREETSTALL, protocol, (hero, request) =>
            {
                request.dwObjectID = hero.Id; // most answers are the request itself
                if (Stall.KeptBy(hero) is not { } stall || !serve(stall, request)) hero.Reply(MP.STREETSTALL, refusal);
            });
    }

    private static bool List(Stall stall, StallRegistItem request)
    {
        if (!stall.Sells || stall.Goods.Count >= StallSession.SellCells) return false;
        if (stall.Owner.Tradable(request.Item.Position, request.Item.Id) is not { } item) return false;
        // The slot must be read before Add: with two goods listed, the new one gets slot 2, the
        // next index counted from 0.
        var listed = new StallListed { dwObjectID = stall.Owner.Id, Item = item.ToWire(), Slot = (ushort)stall.Goods.Count };
        stall.Add(item);
        stall.TellOwner(P.MP_STREETSTALL_FAKEREGISTITEM_ACK, listed);

        // Only the whole stall brings a visitor the records that describe an item.
        if (DealRules.Records([item]).Count > 0) stall.Guests.ForEach(stall.ShowTo);
        else stall.TellGuests(P.MP_STREETSTALL_FAKEREGISTITEM, listed);
        return true;
    }

    private static bool Publish(Stall stall, StallItemStatus request)
    {
        // The money arrives in a wider type than the price, so the range check also makes the cast
        // below exact. Any amount of Gold is refused.
        if (stall.Find(request.Item.Id) is not { } good || request.Money is < 1 or > uint.MaxValue || request.Gold != 0) return false;
        good.Price = (uint)request.Money;
        good.Published = true;
        stall.Tell(P.MP_STREETSTALL_LOCKITEM_ACK, P.MP_STREETSTALL_LOCKITEM, request);
        return true;
    }

    private static bool TakeOffSale(Stall stall, StallItemStatus request)
    {
        if (stall.Find(request.Item.Id) is not { } good) return false;
        good.Published = false;
        // The price stays with the good, and the answer is filled from it, so it does not depend
        // on what the client sent.
        request.Money = good.Price;
        request.Gold = 0;
        stall.Tell(P.MP_STREETSTALL_UNLOCKITEM_ACK, P.MP_STREETSTALL_UNLOCKITEM, request);
        return true;
    }

    private static bool Withdraw(Stall stall, LinkItem request)
    {
        // Both kinds of stall use this request. Wants are registered only in buying stalls, so for
        // a selling stall this finds nothing and the search goes on by item id. RemoveWant sends
        // its own messages, hence the early return.
        if (stall.WantAt(request.Slot) != null)
        {
            stall.RemoveWant(request.Slot);
            return true;
        }
        if (stall.Find(request.Item.Id) is not { } good) return false;
        stall.Remove(good);
        stall.Tell(P.MP_STREETSTALL_DELETEITEM_ACK, P.MP_STREETSTALL_DELETEITEM, request);
        return true;
    }

    private static bool BeginChange(Stall stall, MSG_WORD slot)
    {
        if (stall.WantAt(slot.wData) is not { } want) return false;
        // While hidden, the want is refused by SaleDesk.Sell, so nobody sells into it halfway
        // through a change.
        want.Hidden = true;
        stall.Tell(P.MP_STREETSTALL_UPDATE_ACK, P.MP_STREETSTALL_UPDATE, slot);
        return true;
    }

    private static bool EndChange(Stall stall, MSGBASE request)
    {
        // The request names no slot, so every want is shown again; empty slots are skipped. It
        // succeeds even when nothing was hidden.
        foreach (var want in stall.Wants) want?.Hidden = false;
        stall.Tell(P.MP_STREETSTALL_UPDATEEND_ACK, P.MP_STREETSTALL_UPDATEEND, request);
        return true;
    }

    private static void Want(Hero hero, StallRegistWanted request)
    {
        var stall = Stall.KeptBy(hero);
        if (Refusal(stall, request) is { } refusal)
        {
            hero.Send(MP.STREETSTALL, P.MP_STREETSTALL_FAKEREGISTBUYITEM_NACK, new RawBody(body =>
            {
                body.U32(hero.Id);
                body.U32(0);
                body.I64((long)refusal);
            }));
            // The window takes the registration for the end of its change.
            if (stall != null) EndChange(stall, new(hero.Id));
            return;
        }
        // Refusal has ruled out a missing stall and a slot out of range. The new want replaces any
        // earlier one in the slot and starts out visible, which ends a change of that slot.
        stall!.Wants[request.Pos] = new(request.Item.InfoIdx, request.Money) { Volume = request.Volume };
        var listed = new RawBody(body =>
        {
            new StallListed { dwObjectID = hero.Id, Item = request.Item, Slot = request.Pos, Price = request.Money }.Write(body);
            body.U16(request.Volume);
            body.U16(request.Volume);
        });
        stall.Tell(P.MP_STREETSTALL_FAKEREGISTBUYITEM_ACK, P.MP_STREETSTALL_FAKEREGISTBUYITEM, listed);
    }

    private static WantRefusal? Refusal(Stall? stall, StallRegistWanted request)
    {
        // Null means that the want may be registered. The stall must exist and be a buying one,
        // and the item must be known to the game data.
        if (stall is not { Sells: false } || stall.Owner.World.GameData.Item(request.Item.InfoIdx) == null) return WantRefusal.NotPossible;
        if (request.Pos >= StallSession.BuyCells || request.Volume is < 1 or > MostWanted || request.Money is < 1 or > HighestBid)
            return WantRefusal.NotPossible;
        // The want being replaced is left out, or its old cost would count against its own change.
        // With 1000 in hand and 500 bid in other slots, 10 pieces at 60 make 1100 and are refused.
        // The sums are long because one bid alone can reach 20 * 1,000,000,000.
        var bids = stall.Wants.Where((_, slot) => slot != request.Pos).Sum(want => want == null ? 0 : (long)want.Price * want.Volume);
        if (bids + (long)request.Money * request.Volume > stall.Owner.Character.Money) return WantRefusal.TooPoor;
        // One empty bag slot is enough here. Neither money nor room is set aside; the sale itself
        // checks both again.
        return stall.Owner.Items.In(Slots.Bag).Count() == Slots.Bag.Count ? WantRefusal.NoRoom : null;
    }
}
