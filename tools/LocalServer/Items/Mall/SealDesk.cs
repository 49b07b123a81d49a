/*
 * Opens sealed goods in the mall bag and seals permanent shop costumes again, each on a client's
 * request that is answered with an acknowledgement or a refusal. Unseal also begins the time of a
 * good that expires and sends its clock to the client. Both replace the item with a changed copy
 * through an exchange.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Breaks the seal of a mall good, which starts its time. Seals permanent costumes again.</summary>
public sealed class SealDesk(World world)
{
    private const int SealScroll = 55356;
    private const int Forever = 4; // the sell price of a good without a time

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD>(MP.ITEM, P.MP_ITEM_SHOPITEM_UNSEAL_SYN, (hero, request) =>
        {
            var answer = Unseal(hero, (int)request.dwData) ? P.MP_ITEM_SHOPITEM_UNSEAL_ACK : P.MP_ITEM_SHOPITEM_UNSEAL_NACK;
            hero.Reply(MP.ITEM, answer, request.dwData);
        });
        routes.On<MSG_DWORD4>(MP.ITEM, P.MP_ITEM_SHOPITEM_SEAL_SYN, (hero, request) =>
            hero.Send(MP.ITEM, Seal(hero, request) ? P.MP_ITEM_SHOPITEM_SEAL_ACK : P.MP_ITEM_SHOPITEM_SEAL_NACK, new MSGBASE(hero.Id)));
    }

    private bool Unseal(Hero hero, int position)
    {
        if (!Slots.MallBag.Has(position) || hero.Items.At(position) is not { Sealed: true } good) return false;
        // Stays null for goods that don't expire; these are opened without a clock and without the
        // check below.
        var time = hero.KindOf(good)?.ItemType == MallBag.Expires ? MallEffect.Begin(good, world.GameData) : null;
        // Clients count one time for each kind.
        if (time != null && hero.Items.All.Any(other => other.Kind == good.Kind && other.Time != null)) return false;

        var opened = good with { Sealed = false, Time = time };
        hero.Items.Exchange().Replace(opened).Commit();
        if (time == null) return true;
        // Sent from the opened copy, since good still has the state from before the exchange.
        hero.Send(MP.ITEM, P.MP_ITEM_SHOPITEM_AVATAR_USE, new RawBody(body =>
        {
            body.U32(hero.Id);
            MallClock.Status(opened).Write(body);
        }));
        return true;
    }

    /// <summary>
    /// The request names the scroll by kind and position (dwData1, dwData2), then the costume
    /// likewise (dwData3, dwData4). The scroll is discarded last, so a refusal costs nothing.
    /// </summary>
    private static bool Seal(Hero hero, MSG_DWORD4 request)
    {
        if (request.dwData1 != SealScroll || hero.MallItem(request.dwData2, SealScroll) is not { } scroll) return false;
        if (hero.MallItem(request.dwData4, request.dwData3) is not { InUse: false } good) return false;
        if (hero.KindOf(good) is not { IsShopAvatar: true, SellPrice: Forever }) return false;
        hero.Items.Exchange().Replace(good with { Sealed = true }).Commit();
        hero.DiscardPiece(scroll);
        return true;
    }
}
