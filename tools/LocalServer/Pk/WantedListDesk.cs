/*
 * Answers three requests for wanted players: the full list in a chosen order, those whom the hero
 * hunts, and a search by name. Each handler only picks and orders bounties from the book; SendPage
 * cuts out one page and writes it, so all three answers share one layout.
 */
using VQ.Net;
using static VQ.Net.WantedSession;

namespace VQ.LocalServer;

/// <summary>The pages of the wanted list. All players may read them.</summary>
public sealed class WantedListDesk(World world)
{
    private const byte ByPrize = 1, ByName = 2; // any other order is the newest first

    private BountyBook Book => BountyBook.Of(world);

    public void Open(Routes<Hero> routes)
    {
        routes.On<OrderSyn>(MP.WANTED, P.MP_WANTED_ORDERLIST_SYN, (hero, request) =>
            SendPage(hero, P.MP_WANTED_ORDERLIST_ACK, InOrder(request.Type), request.Page));
        routes.On<MSG_WORD>(MP.WANTED, P.MP_WANTED_MYLIST_SYN, (hero, request) =>
            SendPage(hero, P.MP_WANTED_MYLIST_ACK, Book.HuntedBy(hero.Id), request.wData));
        // The search ignores case and keeps the order by name. An empty search text matches every
        // bounty.
        routes.On<NameWord>(MP.WANTED, P.MP_WANTED_SEARCH_SYN, (hero, request) => SendPage(hero, P.MP_WANTED_SEARCH_ACK,
            InOrder(ByName).Where(bounty => bounty.Name.Contains(request.Name, StringComparison.OrdinalIgnoreCase)), request.Page));
    }

    /// <param name="page">From 1.</param>
    private static void SendPage(Hero hero, int protocol, IEnumerable<Bounty> found, int page)
    {
        Bounty[] all = [.. found];
        hero.Send(MP.WANTED, protocol, new RawBody(w =>
        {
            w.U32(hero.Id);
            for (var row = 0; row < PerPage; row++)
            {
                // A page always has PerPage rows. An index outside the list, as for page 0 or past
                // the last page, yields null, and the row is written with zeros and no name.
                var bounty = all.ElementAtOrDefault((page - 1) * PerPage + row);
                w.U32(bounty?.Id ?? 0);
                w.Str(bounty?.Name, NameSize);
                w.U32(bounty?.Prize ?? 0);
                w.U8((byte)(bounty?.Hunters.Count ?? 0));
            }
            // Rounds the number of pages up: PerPage + 1 bounties make 2 pages, and none make 0.
            w.U16((ushort)((all.Length + PerPage - 1) / PerPage));
        }));
    }

    private IEnumerable<Bounty> InOrder(byte order) => order switch
    {
        ByPrize => Book.Bounties.OrderByDescending(bounty => bounty.Prize),
        ByName => Book.Bounties.OrderBy(bounty => bounty.Name, StringComparer.OrdinalIgnoreCase),
        _ => Book.Bounties.OrderByDescending(bounty => bounty.Id),
    };
}
