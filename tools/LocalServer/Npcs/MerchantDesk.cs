/*
 * Runs the shop side of the travelling merchant, while MerchantRounds decides when he is there and
 * holds the stock of each visit. A hero is first admitted as a guest and sent the whole stock; Buy
 * then serves guests only, and sends the changed count to each guest in the same place. Guests
 * lose that standing when they leave the shop or when the merchant departs.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The travelling merchant's shop: its guests share one stock, and each purchase takes a ticket.</summary>
public sealed class MerchantDesk(World world)
{
    private const int NoMoney = 101, NoRoom = 102, NotHere = 103, SoldOut = 104, NoTicket = 108; // why nothing is bought

    private readonly MerchantRounds rounds = new(world);

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_WORD>(MP.BOBUSANG, P.MP_BOBUSANG_ADD_GUEST_SYN, (hero, _) => Admit(hero));
        routes.On<MSGBASE>(MP.BOBUSANG, P.MP_BOBUSANG_LEAVE_GUEST_SYN, (hero, _) => SendAway(hero));
        rounds.Leaves += OnLeaves;
        rounds.Open();
    }

    /// <returns>Why not; null when it is done.</returns>
    public int? Buy(Hero hero, MSG_ITEM_BUY_SYN request)
    {
        if (!IsGuest(hero) || StockAt(hero) is not { } stock) return NotHere;
        if (TicketOf(hero) is not { } ticket) return NoTicket;
        // One entry must cover the whole amount: asking for 5 where 3 are left finds nothing and
        // counts as sold out. An amount of zero would match any count, so it is refused
        // separately.
        var pos = stock.FindIndex(good => good.Item == request.wBuyItemIdx && good.Count >= request.BuyItemNum);
        if (pos < 0 || request.BuyItemNum == 0 || world.GameData.Item(request.wBuyItemIdx) is not { } kind) return SoldOut;

        var purchase = hero.Items.Exchange().Pay(ShopRules.ListedPrice(kind, hero.Map.Village) * request.BuyItemNum);
        purchase.Give(kind.Idx, request.BuyItemNum).Bought = request.wBuyItemIdx;
        // A failed exchange returns here, before the ticket is taken or the stock reduced.
        if (!purchase.Commit()) return purchase.Fault == ExchangeFault.TooPoor ? NoMoney : NoRoom;
        hero.Send(MP.ITEM, P.MP_ITEM_BUY_ACK, ItemWire.Obtained(hero, purchase.Changed, request.BuyItemNum));
        TakeTicket(hero, ticket);

        // An entry that reaches zero stays in the list, because guests know the goods by position;
        // removing it would shift the later ones.
        var left = stock[pos] = stock[pos] with { Count = stock[pos].Count - request.BuyItemNum };
        foreach (var guest in hero.Place!.Heroes.Where(IsGuest))
        {
            var news = new RawBody(body => body.U32Array([guest.Id, left.Item, (uint)pos, (uint)left.Count], 4));
            guest.Send(MP.BOBUSANG, P.MP_BOBUSANG_DEALITEMINFO_TO_GUEST, news);
        }
        return null;
    }

    private static bool IsGuest(Hero hero) => hero.States.Of<Guest>().Admitted;

    private static Item? TicketOf(Hero hero) => hero.Items.In(Slots.Bag).FirstOrDefault(item => item.Kind == BobusangSession.TicketItem);

    // Clients empty a cell of the bag without a request only when its item is handed in.
    private static void TakeTicket(Hero hero, Item ticket)
    {
        hero.DiscardPiece(ticket);
        if (ticket.Pieces == 1)
            hero.Send(MP.QUEST, P.MP_QUEST_GIVEITEM_ACK, new MSG_WORD { dwObjectID = hero.Id, wData = ticket.Position });
    }

    private static void SendAway(Hero hero)
    {
        hero.States.Of<Guest>().Admitted = false;
        hero.Reply(MP.BOBUSANG, P.MP_BOBUSANG_LEAVE_GUEST_ACK);
    }

    private static void OnLeaves(Place place)
    {
        // The merchant is still on the map at this point. All heroes there get the notice, but
        // only guests are also sent out of the shop.
        foreach (var hero in place.Heroes)
        {
            hero.Reply(MP.BOBUSANG, P.MP_BOBUSANG_NOTIFY_FOR_DISAPPEARANCE);
            if (IsGuest(hero)) SendAway(hero);
        }
    }

    /// <summary>
    /// A visit may be planned but not begun, so its stock counts only while the merchant stands
    /// near a living hero.
    /// </summary>
    private List<MerchantVisit.Good>? StockAt(Hero hero) =>
        !hero.Dead && hero.PersonNear(BobusangSession.NpcUniqueIdx) != null ? rounds.VisitOn(hero.Place!.Channel)?.Stock : null;

    private void Admit(Hero hero)
    {
        // The ticket is only checked here. Buy looks for one again and takes it, so a guest with a
        // single ticket can buy once, in any amount, and is then told NoTicket.
        if (StockAt(hero) is not { } stock || TicketOf(hero) == null)
        {
            hero.Reply(MP.BOBUSANG, P.MP_BOBUSANG_ADD_GUEST_NACK);
            return;
        }
        hero.States.Of<Guest>().Admitted = true;
        hero.Send(MP.BOBUSANG, P.MP_BOBUSANG_ALL_DEALITEMINFO_TO_GUEST, new RawBody(body =>
        {
            body.U32(hero.Id);
            body.U32((uint)stock.Count);
            body.U16(1); // a block follows
            body.U8(BobusangSession.BobusangItemInfo);
            // Length of the goods in bytes. Each one below writes 1 + 1 + 2 + 4 = 8, so GoodSize
            // has to change along with those fields.
            body.U16((ushort)(stock.Count * BobusangSession.GoodSize));
            foreach (var (pos, good) in stock.Index())
            {
                body.U8(0); // the tab
                body.U8((byte)pos);
                body.U16(good.Item);
                body.I32(good.Count);
            }
        }));
    }

    /// <summary>
    /// Admit sets this mark and SendAway clears it. Buy still checks the merchant and the ticket
    /// afresh, since either may be gone after admission.
    /// </summary>
    private sealed class Guest
    {
        public bool Admitted { get; set; }
    }
}
