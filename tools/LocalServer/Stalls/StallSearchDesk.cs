using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Finds the stalls of every map that sell or want an item, and shows what one of them holds.</summary>
public sealed class StallSearchDesk(World world)
{
    private const uint AnyItem = 0;
    private const int ViewGap = 12;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD2>(MP.STREETSTALL, P.MP_STREETSTALL_FINDITEM_SYN,
            (hero, request) => Find(hero, request.dwData1, (uint)request.dwData2));
        routes.On<MSG_DWORD>(MP.STREETSTALL, P.MP_STREETSTALL_ITEMVIEW_SYN, (hero, request) => Show(hero, request.dwData));
    }

    // One row for each stall, with its best price.
    private void Find(Hero hero, uint item, uint kind)
    {
        var found =
            from stall in world.Heroes.Select(Stall.KeptBy).OfType<Stall>()
            where stall.Kind == kind
            let prices = stall.Offers.Where(offer => item == AnyItem || offer.ItemIdx == item).Select(offer => offer.Price).ToArray()
            where prices.Length > 0
            select new StallPriceRow
            {
                Owner = stall.Owner.Id,
                Name = stall.Owner.Character.Name,
                Price = stall.Sells ? prices.Min() : prices.Max(),
            };
        StallPriceRow[] rows = [.. found.Take(StallSession.MostFound)];
        hero.Send(MP.STREETSTALL, P.MP_STREETSTALL_FINDITEM_ACK, new RawBody(body =>
        {
            body.U32(hero.Id);
            body.U16((ushort)rows.Length);
            foreach (var row in rows) row.Write(body);
        }));
    }

    // A stall that has closed since the search shows as an empty one.
    private void Show(Hero hero, uint owner)
    {
        StallViewRow[] rows = [.. Stall.KeptBy(world.Roster.Find(owner)?.Hero)?.Offers.Select(RowOf) ?? []];
        hero.Send(MP.STREETSTALL, P.MP_STREETSTALL_ITEMVIEW_ACK, new RawBody(body =>
        {
            body.U32(hero.Id);
            body.U16((ushort)rows.Length);
            body.Zero(ViewGap);
            Wire.WriteArray(body, rows, StallSession.SellCells, static () => new StallViewRow());
        }));
    }

    private static StallViewRow RowOf(StallEntry offer) => StallGood.Of<StallViewRow>(offer.ToItem(), offer.Price);
}
