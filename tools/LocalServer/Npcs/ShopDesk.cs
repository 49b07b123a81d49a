/*
 * Serves clients who deal with NPCs: it lets them open a dealer, buy from a dealer, the mall or
 * the travelling merchant, and sell from the bag. Open registers the handlers, and purchases
 * branch there on the dealer's index. Each purchase or sale gives null once it has been
 * acknowledged, or else a code that Refuse sends back. Money and items change through an exchange
 * on the hero's items, and its Commit settles whether the deal takes place. Tax is worked out
 * beforehand but collected only after the commit, so a failed deal pays none.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The shops of NPCs, and the mall.</summary>
public sealed class ShopDesk(World world, MerchantDesk merchant)
{
    private const int NoMoney = 101, NoRoom = 102, NotHere = 103, NotOffered = 104; // why nothing is bought
    private const int NotSellable = 1, PurseFull = 9, Locked = 11, StillWorn = 133; // why nothing is sold

    private Wares Wares => world.GameData.Wares;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_WORD>(MP.ITEM, P.MP_ITEM_DEALER_SYN, (hero, request) =>
        {
            if (!AtDealer(hero, request.wData)) return;
            hero.Send(MP.ITEM, P.MP_ITEM_DEALER_ACK, new MSG_WORD { dwObjectID = hero.Id, wData = request.wData });
        });
        routes.On<MSG_ITEM_BUY_SYN>(MP.ITEM, P.MP_ITEM_BUY_SYN, (hero, buy) => Refuse(hero, P.MP_ITEM_BUY_NACK, (int)buy.wDealerIdx switch
        {
            MallDb.DealerIdx => BuyInMall(hero, buy),
            BobusangSession.NpcUniqueIdx => merchant.Buy(hero, buy),
            _ => Buy(hero, buy),
        }));
        routes.On<MSG_ITEM_SELL_SYN>(MP.ITEM, P.MP_ITEM_SELL_SYN,
            (hero, request) => Refuse(hero, P.MP_ITEM_SELL_NACK, Sell(hero, request)));
    }

    /// <summary>Sells as many pieces as the hero can pay for.</summary>
    /// <returns>Why not; null when it is done, as below.</returns>
    private int? Buy(Hero hero, MSG_ITEM_BUY_SYN request)
    {
        if (!AtDealer(hero, request.wDealerIdx)) return NotHere;
        // The pair of dealer and item must be in the tables; an item that another NPC sells is
        // refused here.
        if (!Wares.Goods.Contains((request.wDealerIdx, request.wBuyItemIdx)) || Wanted(request) is not { } kind) return NotOffered;
        var price = ShopRules.ListedPrice(kind, hero.Map.Village);
        var tax = WarBook.Tax(hero, price);
        price += tax;
        // The price includes the tax by now. With 1000 in the purse and 110 a piece, a request for
        // 20 gets 9, because the division rounds down. Free goods skip the division, which would
        // fail on zero.
        var pieces = price == 0 ? request.BuyItemNum : Math.Min(request.BuyItemNum, hero.Items.Balance(Purse.Money) / price);
        var refusal = pieces == 0 ? NoMoney : Deliver(hero, Item.New(kind.Idx, (uint)pieces), price, Purse.Money);
        if (refusal == null) WarBook.Collect(hero, tax * pieces);
        return refusal;
    }

    private int? BuyInMall(Hero hero, MSG_ITEM_BUY_SYN request)
    {
        // An index outside the catalogue gives null, which fails the comparison of items before
        // the purse is read. Place, item and purse must all agree with the offer, and the price is
        // taken from the catalogue.
        var offer = Wares.Mall.ElementAtOrDefault((int)request.wIdxPos);
        if (offer?.Item != request.wBuyItemIdx || (uint)offer.Purse != request.wBuyType || Wanted(request) is not { } kind)
            return NotOffered;
        return Deliver(hero, Item.New(kind.Idx, request.BuyItemNum), offer.Price, offer.Purse);
    }

    private int? Sell(Hero hero, MSG_ITEM_SELL_SYN request)
    {
        if (!AtDealer(hero, request.wDealerIdx) || hero.Items.At(request.TargetPos, request.wSellItemIdx) is not { } item)
            return NotSellable;
        // Worn and locked items are looked for before the general check of the bag, so that they
        // get codes of their own.
        if (Slots.IsWorn(item.Position)) return StillWorn;
        if (item.Locked) return Locked;
        if (!Slots.Bag.Has(item.Position) || world.GameData.Item(item.Kind) is not { } kind || Slots.BagFor(kind) != Slots.Bag)
            return NotSellable;

        // For what doesn't stack, the number that comes is the key of its options.
        var pieces = ItemRules.IsStackable(kind) ? request.SellItemNum : 1u;
        // Both are for one piece. At a price of 100 and a tax of 10, three pieces earn the hero
        // 270, and 30 is collected.
        long price = NpcSalePrice.Unit(kind.Kind, kind.SellPrice), tax = WarBook.Tax(hero, price);
        var sale = hero.Items.Exchange().Spend(item.Position, pieces).Earn((price - tax) * pieces);
        if (!sale.Commit()) return sale.Fault == ExchangeFault.PurseFull ? PurseFull : NotSellable;
        WarBook.Collect(hero, tax * pieces);
        // The money was sent before this, so that the client can show what the sale has earned.
        hero.Send(MP.ITEM, P.MP_ITEM_SELL_ACK, request);
        return null;
    }

    /// <summary>
    /// Takes the price of one piece and pays for all of them in the same exchange that gives the
    /// goods. A fault other than TooPoor is answered as NoRoom.
    /// </summary>
    private static int? Deliver(Hero hero, Item goods, long price, Purse purse)
    {
        var purchase = hero.Items.Exchange().Pay(price * goods.Pieces, purse).Give(goods);
        purchase.Bought = goods.Kind;
        if (!purchase.Commit()) return purchase.Fault == ExchangeFault.TooPoor ? NoMoney : NoRoom;
        hero.Send(MP.ITEM, P.MP_ITEM_BUY_ACK, ItemWire.Obtained(hero, purchase.Changed, goods.Pieces));
        return null;
    }

    /// <summary>
    /// Null for a count of zero, a count above MaxBuy or an unknown item; both callers answer that
    /// with NotOffered.
    /// </summary>
    private ItemInfo? Wanted(MSG_ITEM_BUY_SYN request) =>
        request.BuyItemNum is > 0 and <= ShopRules.MaxBuy ? world.GameData.Item(request.wBuyItemIdx) : null;

    private static bool AtDealer(Hero hero, int dealer) => !hero.Dead && hero.PersonNear(dealer)?.Job is Job.Sells or Job.Travels;

    private static void Refuse(Hero hero, int protocol, int? why)
    {
        if (why is { } code) hero.Send(MP.ITEM, protocol, new MSG_ITEM_ERROR { dwObjectID = hero.Id, ECode = code });
    }
}
