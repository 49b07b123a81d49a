/*
 * Answers a request to find a player by name. The item is checked first, then the player; only
 * when both are there is a piece taken and the player's position, map and channel sent.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A chase item tells where another player is. It is used up only when that player is found.</summary>
public sealed class ChaseDesk(World world)
{
    private const uint Unknown = 1, NoItem = 2, Offline = 3;
    private const int NameSize = 17;

    public void Open(Routes<Hero> routes) => routes.On<ChaseBase>(MP.ITEM, P.MP_ITEM_SHOPITEM_CHASE_SYN, Chase);

    private void Chase(Hero hero, ChaseBase request)
    {
        // The kind comes from the client, so it must also be a chase item; otherwise any mall good
        // could be spent here.
        var item = hero.Items.In(Slots.MallBag).FirstOrDefault(item => item.Kind == request.Item && ItemIds.IsChaseItem(item.Kind));
        var sought = world.Roster.Find(request.Name);
        if (item == null || sought?.Hero is not { } found)
        {
            // A missing item is reported before anything about the player. A roster entry without
            // a hero means offline.
            var why = item == null ? NoItem : sought == null ? Unknown : Offline;
            hero.Reply(MP.ITEM, P.MP_ITEM_SHOPITEM_CHASE_NACK, why);
            return;
        }
        hero.DiscardPiece(item);
        // The position is worked out for this moment of the walk.
        var spot = found.Walk.At(world.Now).ToWire();
        hero.Send(MP.ITEM, P.MP_ITEM_SHOPITEM_CHASE_ACK, new RawBody(body =>
        {
            body.U32(hero.Id);
            body.U32(found.Id);
            body.Str(found.Character.Name, NameSize);
            body.U16(spot.wx);
            body.U16(spot.wz);
            body.U16(found.Map.Number);
            body.U16((ushort)(found.Place!.Channel + 1)); // clients print it behind the map's name
        }));
    }
}
