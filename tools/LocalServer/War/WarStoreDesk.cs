/*
 * Lets a guild master look into the castle's or the fort's warehouse and move single items from
 * there to the bag. Each request ends in Show or Take on a holding of the shared WarBook, and both
 * check access through Reaches. The desk keeps no record of who has a warehouse open, so Take
 * relies on no earlier Show.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The warehouses of the castle and of the fort, from which the holder's master takes the spoils at a keeper.</summary>
public sealed class WarStoreDesk(World world)
{
    private const uint Failed = 0, NotHolder = 1, NoRoom = 2;

    private WarBook Book => WarBook.Of(world);

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGBASE>(MP.FORTWAR, P.MP_FORTWAR_SIEGEWAREHOUSE_INFO_SYN, (hero, _) =>
            Show(hero, Book.Castle, P.MP_FORTWAR_SIEGEWAREHOUSE_INFO_ACK));
        // Only FortWare1 shows the fort's goods; any other number is answered from a new holding.
        routes.On<MSG_INT>(MP.FORTWAR, P.MP_FORTWAR_WAREHOUSE_INFO_SYN, (hero, request) =>
            Show(hero, request.nData == FortWarSession.FortWare1 ? Book.Fort : new(), P.MP_FORTWAR_WAREHOUSE_INFO_ACK));
        routes.On<MSG_ITEM_MOVE_SYN>(MP.FORTWAR, P.MP_FORTWAR_SIEGEWAREHOUSE_ITEM_MOVE_SYN, (hero, request) =>
            Take(hero, Book.Castle, request, P.MP_FORTWAR_SIEGEWAREHOUSE_ITEM_MOVE_ACK));
        routes.On<MSG_ITEM_MOVE_SYN>(MP.FORTWAR, P.MP_FORTWAR_WAREHOUSE_ITEM_MOVE_SYN, (hero, request) =>
            Take(hero, Book.Fort, request, P.MP_FORTWAR_WAREHOUSE_ITEM_MOVE_ACK));
        routes.On<MSGBASE>(MP.FORTWAR, P.MP_FORTWAR_WAREHOUSE_LEAVE, (_, _) => { }); // only one can have it open
    }

    /// <summary>
    /// A game master's account replaces only the keeper: even then the hero must be master of the
    /// guild that holds the place.
    /// </summary>
    private static bool Reaches(Hero hero, WarBook.Holding holding) =>
        hero.GuildAs(GuildSession.Master)?.Id == holding.Guild && (hero.IsServedBy(Job.KeepsGoods) || hero.Player.Account.IsGameMaster);

    // Each refusal's protocol follows that of its consent.
    private static void Show(Hero hero, WarBook.Holding holding, int consent)
    {
        if (!Reaches(hero, holding))
        {
            hero.Numbers(MP.FORTWAR, consent + 1, NotHolder);
            hero.Numbers(MP.FORTWAR, P.MP_FORTWAR_WAREHOUSE_ITEM_MOVE_NACK, NotHolder); // the only one that clients put into words
            return;
        }
        hero.Write(MP.FORTWAR, consent, w =>
        {
            w.U32Array([0, holding.Money, (uint)holding.Items.Count], 3);
            foreach (var item in holding.Items) item.ToWire().Write(w);
        });
    }

    private static void Take(Hero hero, WarBook.Holding holding, MSG_ITEM_MOVE_SYN request, int consent)
    {
        // Position and kind must both match, so a request from an outdated view can't take a
        // different kind of item that now has that position.
        var item = holding.Items.Find(item => item.Position == request.FromPos && item.Kind == request.wFromItemIdx);
        // The order matters: the exchange is tried only once access and item are confirmed. Null
        // means that it has committed, so the item leaves the holding only after it has reached
        // the bag, and a refusal leaves the holding as it was.
        uint? why = !Reaches(hero, holding) ? NotHolder
            : item == null ? Failed
            : Slots.Bag.Has(request.ToPos) && hero.Items.Exchange().Put(item, request.ToPos).Commit() ? null : NoRoom;
        if (why is { } code) hero.Numbers(MP.FORTWAR, consent + 1, code);
        else
        {
            holding.Items.Remove(item!);
            hero.Send(MP.FORTWAR, consent, request);
        }
    }
}
