using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Removes the owner from a titan's paper: the only titan craft whose requests clients send.</summary>
public static class TitanDissolutionDesk
{
    public static void Open(Routes<Hero> routes)
    {
        routes.On<TitanWorkshop.SelectItem>(MP.ITEM, P.MP_ITEM_TITAN_DISSOLUTION_ADDITEM_SYN, Add);
        routes.On<MSG_DWORD2>(MP.ITEM, P.MP_ITEM_TITAN_DISSOLUTION_SYN, Dissolve);
        // A paper in the window is not held, so there is nothing to give back.
        routes.On<MSG_WORD>(MP.ITEM, P.MP_ITEM_TITAN_DISSOLUTION_RELEASEITEM, (_, _) => { });
    }

    private static void Add(Hero hero, TitanWorkshop.SelectItem request)
    {
        var there = hero.Items.InBag(request.Item.Position, request.Item.InfoIdx) != null;
        var answer = there ? P.MP_ITEM_TITAN_DISSOLUTION_ADDITEM_ACK : P.MP_ITEM_TITAN_DISSOLUTION_ADDITEM_NACK;
        hero.Reply(MP.ITEM, answer, request.Item.Position);
    }

    private static void Dissolve(Hero hero, MSG_DWORD2 request)
    {
        if (Titan.Of(hero) is not { } titan || hero.Items.InBag(request.dwData2, request.dwData1) != titan.Paper
            || TitanRideDesk.Rides(hero) || hero.Items.In(Slots.Titan).Any())
        {
            hero.Reply(MP.ITEM, P.MP_ITEM_TITAN_DISSOLUTION_NACK);
            return;
        }
        titan.Change(titan.Values with { Owner = 0 });
        hero.Send(MP.ITEM, P.MP_ITEM_TITAN_DISSOLUTION_ACK, new MSG_DWORD2 { dwObjectID = hero.Id, dwData2 = titan.Paper.Position });
    }
}
