using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Shows what an account keeps in the mall storage. Goods get there and back by ordinary moves.</summary>
public sealed class MallStorageDesk(World world)
{
    public void Open(Routes<Hero> routes)
    {
        routes.On<MSGBASE>(MP.ITEM, P.MP_ITEM_SHOPITEM_INFO_SYN, (hero, _) => Show(hero));
        world.Orders.On("present", (hero, arguments) => GivePresent(hero, Item.New(arguments.Int(0))));
    }

    private static void GivePresent(Hero hero, Item item)
    {
        if (!hero.Items.Exchange().Give(item with { Present = true }, Slots.MallStorage).Commit()) return;
        NoteDesk.Deliver(hero.World.Roster.Find(hero.Id)!, from: "Mall", text: "", item.Kind);
    }

    // An empty list is sent as well: the client keeps the hero in the deal until it comes.
    private static void Show(Hero hero)
    {
        Item[] stored = [.. hero.Items.In(Slots.MallStorage)];
        hero.Send(MP.ITEM, P.MP_ITEM_SHOPITEM_INFO_ACK, new RawBody(body =>
        {
            body.U32(hero.Id);
            body.U16((ushort)stored.Length);
            foreach (var item in stored) item.ToWire().Write(body);
        }));
        var seen = hero.Items.Exchange();
        foreach (var item in stored) seen.Replace(item with { Present = false });
        seen.Commit();
    }
}
