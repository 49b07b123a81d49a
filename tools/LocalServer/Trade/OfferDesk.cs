/*
 * Serves the requests that a hero sends within a started trade. Open wraps each handler: it finds
 * the trade, turns it into a Table seen from the sender's side, and replies with the refusal when
 * no trade has started or the handler returns false. Handlers that change items or money need the
 * sender's side unlocked and end in ResetLocks, so no lock or confirmation outlives the terms it
 * was given for. The second confirmation settles the trade, whereas a coin swap is committed on
 * its own as soon as both sides agree.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The steps of a trade: offering, locking, confirming, and swapping coins at the pool's price.</summary>
public static class OfferDesk
{
    private const int RecordsGap = 14;

    public static void Open(Routes<Hero> routes)
    {
        On<LinkItem>(P.MP_EXCHANGE_ADDITEM_SYN, P.MP_EXCHANGE_ADDITEM_NACK, Add);
        On<MSG_WORD>(P.MP_EXCHANGE_DELITEM_SYN, P.MP_EXCHANGE_DELITEM_NACK, Remove);
        On<MSG_DWORD>(P.MP_EXCHANGE_INPUTMONEY_SYN, P.MP_EXCHANGE_INPUTMONEY_NACK, OfferMoney);
        On<MSGBASE>(P.MP_EXCHANGE_LOCK_SYN, P.MP_EXCHANGE_LOCK_NACK, (table, _) => Lock(table));
        // Unlock returns true in every case, so the ACK given here as the refusal is sent only
        // when no trade has started.
        On<MSGBASE>(P.MP_EXCHANGE_UNLOCK_SYN, P.MP_EXCHANGE_UNLOCK_ACK, (table, _) => Unlock(table));
        On<MSGBASE>(P.MP_EXCHANGE_EXCHANGE_SYN, P.MP_EXCHANGE_EXCHANGE_NACK, (table, _) => Confirm(table));
        // This request names an amount of won, the opposite one a number of coins. Whole division
        // drops the rest: at a price of 100, 250 would ask for 2 coins.
        On<MSG_DWORD>(ExchangeSession.WonToVq, P.MP_EXCHANGE_INPUTGOLD_NACK,
            (table, request) => Swap(table, paysWon: true, request.dwData / PoolDesk.Price));
        On<MSG_DWORD>(ExchangeSession.VqToWon, P.MP_EXCHANGE_INPUTGOLD_NACK,
            (table, request) => Swap(table, paysWon: false, request.dwData));

        void On<T>(int protocol, int refusal, Func<Table, T, bool> serve) where T : MSGBASE, new() =>
            routes.On<T>(MP.EXCHANGE, protocol, (hero, request) =>
            {
                if (Dealings.Of(hero).Trade is not { Started: true } trade
                    || !serve(new(trade, trade.OfferOf(hero), trade.OtherOffer(hero)), request))
                    hero.Reply(MP.EXCHANGE, refusal);
            });
    }

    private static bool Add(Table table, LinkItem request)
    {
        var own = table.Own;
        if (own.Locked || own.Items.Count >= ExchangeSession.Slots) return false;
        if (own.Hero.Tradable(request.Item.Position, request.Item.Id) is not { } item) return false;
        own.Add(item);
        // The slot is read after the item is added, so slots count from one: the first item gets
        // slot 1.
        var link = new LinkItem { Item = item.ToWire(), Slot = (ushort)own.Items.Count };
        own.Tell(P.MP_EXCHANGE_ADDITEM_ACK, link);
        table.Other.Hero.Send(MP.EXCHANGE, P.MP_EXCHANGE_ADDITEM, link.WithRecords(RecordsGap, [item]));
        table.Trade.ResetLocks(own.Hero);
        return true;
    }

    private static bool Remove(Table table, MSG_WORD slot)
    {
        // With three items, slot 3 removes index 2, while 0 and 4 are refused.
        if (table.Own.Locked || slot.wData == 0 || slot.wData > table.Own.Items.Count) return false;
        table.Own.RemoveAt(slot.wData - 1);
        table.Tell(P.MP_EXCHANGE_DELITEM_ACK, P.MP_EXCHANGE_DELITEM, slot);
        table.Trade.ResetLocks(table.Own.Hero);
        return true;
    }

    private static bool OfferMoney(Table table, MSG_DWORD money)
    {
        // The sum replaces an earlier one rather than adding to it. No money moves until the trade
        // is settled.
        if (table.Own.Locked || money.dwData > table.Own.Hero.Character.Money) return false;
        table.Own.Money = money.dwData;
        table.Tell(P.MP_EXCHANGE_INPUTMONEY_ACK, P.MP_EXCHANGE_INPUTMONEY, money);
        table.Trade.ResetLocks(table.Own.Hero);
        return true;
    }

    private static bool Lock(Table table)
    {
        table.Own.Locked = true;
        table.Tell(P.MP_EXCHANGE_LOCK_ACK, P.MP_EXCHANGE_LOCK, new());
        return true;
    }

    private static bool Unlock(Table table)
    {
        table.Trade.Unlock(table.Own.Hero);
        return true;
    }

    private static bool Confirm(Table table)
    {
        // Both locks are needed, so that neither hero confirms terms that the other can still
        // change.
        if (!table.Own.Locked || !table.Other.Locked) return false;
        table.Own.Confirmed = true;
        table.Own.Tell(P.MP_EXCHANGE_EXCHANGE_ACK);
        if (table.Other.Confirmed) table.Trade.Settle();
        else table.Other.Hero.Signal("คู่ค้ายืนยันแล้ว"); // the client has no message for it
        return true;
    }

    // An offer stands until the other side asks for its opposite, or for something else.
    private static bool Swap(Table table, bool paysWon, uint coins)
    {
        var (own, other) = (table.Own, table.Other);
        // Widened before multiplying, because the product may pass 32 bits: 50,000 coins at a
        // price of 100,000 would make 5,000,000,000.
        var sums = new CoinOffer { Coins = coins, Won = (ulong)coins * PoolDesk.Price };
        // The two roles depend on who pays won, not on who sent the request.
        var (buyer, seller) = paysWon ? (own.Hero, other.Hero) : (other.Hero, own.Hero);
        var buying = buyer.SilentExchange().Pay((long)sums.Won).Earn(coins, Purse.Gold);
        var selling = seller.SilentExchange().Pay(coins, Purse.Gold).Earn((long)sums.Won);
        // Only the sender's half is tested for a fault here. If the other half fails, that shows
        // at Commit and both sides hear CoinRejected.
        if (coins == 0 || !own.Untouched || !other.Untouched || (paysWon ? buying : selling).Fault != ExchangeFault.None) return false;

        // If the sender pays won for 5 coins, the other side must have (false, 5) waiting. No
        // offer, or another count, means no agreement, and the request becomes the new offer.
        var agreed = other.Coins == (!paysWon, coins);
        // Dropped whether or not it matched, so that after a swap request at most one side has an
        // offer waiting.
        other.Coins = null;
        own.Coins = agreed ? null : (paysWon, coins);
        if (!agreed)
        {
            table.Tell(ExchangeSession.CoinOffered, ExchangeSession.CoinRequested, sums);
            return true;
        }
        var status = Exchange.Commit(buying, selling) ? ExchangeSession.CoinFilled : ExchangeSession.CoinRejected;
        // Sent after a failed commit too; silent exchanges give no notice of money themselves.
        buyer.TellBalances();
        seller.TellBalances();
        table.Tell(status, status, sums);
        return true;
    }

    /// <summary>A trade as the sender of a request sees it.</summary>
    private readonly record struct Table(PlayerTrade Trade, Offer Own, Offer Other)
    {
        public void Tell(int own, int other, MSGBASE body)
        {
            Own.Tell(own, body);
            Other.Tell(other, body);
        }
    }
}
