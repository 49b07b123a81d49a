/*
 * Carries a revival offer from a helper to a fallen hero and brings the answer back. Offer runs
 * the checks in WhyNot, stores an OpenOffer among the fallen hero's States under the helper's id,
 * and forwards the request. Either answer goes through Take, which removes that entry. An
 * acceptance then passes WhyNot again, because both heroes may have moved or changed since, before
 * the good is used and the hero revived.
 */
using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>One hero offers to raise another with a mall good, which is used up when the other accepts.</summary>
public sealed class RevivalDesk(World world)
{
    private const float Reach = 2_000; // cm
    private const long OfferLasts = 60_000; // ms

    /// <summary>
    /// The numbers go to the client as they are in Refuse, so the gaps matter: Declined counts on
    /// from NoItem to 4, and NotReady from TooFar to 7.
    /// </summary>
    private enum Refusal { None, Failed, NoItem = 3, Declined, TooFar = 6, NotReady }

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD3>(MP.ITEM, P.MP_ITEM_SHOPITEM_REVIVEOTHER_SYN, Offer);
        routes.On<MSG_DWORD2>(MP.ITEM, P.MP_ITEM_SHOPITEM_REVIVEOTHER_ACK, (hero, answer) => Accept(hero, answer.dwData1));
        routes.On<MSG_DWORD2>(MP.ITEM, P.MP_ITEM_SHOPITEM_REVIVEOTHER_NACK, (hero, answer) =>
        {
            if (Take(hero, answer.dwData1) is not { } offer) return;
            Refuse(offer.Helper, answer.dwData2 == (long)Refusal.NotReady ? Refusal.NotReady : Refusal.Declined);
        });
    }

    private void Offer(Hero helper, MSG_DWORD3 request)
    {
        var fallen = helper.Place!.Find(request.dwData1) as Hero;
        var good = helper.MallItem(request.dwData3, request.dwData2);
        var why = WhyNot(helper, fallen, good);
        if (why != Refusal.None)
        {
            Refuse(helper, why);
            return;
        }
        // Keyed by helper, so offers from several helpers stand side by side, while a repeated
        // offer from one helper replaces the earlier one and restarts its minute.
        fallen!.States.Of<Offers>().Open[helper.Id] = new(helper, good!.Id, good.Position, world.Now + OfferLasts);
        var offer = new RevivalOffer { dwObjectID = fallen.Id, Sender = helper.Id, Name = helper.Character.Name };
        fallen.Send(MP.ITEM, P.MP_ITEM_SHOPITEM_REVIVEOTHER_SYN, offer);
    }

    private void Accept(Hero fallen, uint helperId)
    {
        if (Take(fallen, helperId) is not { } offer) return;
        var good = offer.Helper.MallItemWithId(offer.Good);
        // The helper's client takes the piece only from the slot that it offered.
        var why = WhyNot(offer.Helper, fallen, good?.Position == offer.Position ? good : null);
        if (why != Refusal.None)
        {
            Refuse(offer.Helper, why);
            return;
        }
        offer.Helper.Use(good!);
        fallen.ReviveAt(fallen.Walk.At(world.Now), fallen.MaxLife);
    }

    /// <summary>
    /// Removal comes first, so an answer uses up the entry even if it has expired or the two are in
    /// different places. An offer made at 100,000 ms still counts at 160,000 and no longer at
    /// 160,001.
    /// </summary>
    private OpenOffer? Take(Hero fallen, uint helper) =>
        fallen.States.Of<Offers>().Open.Remove(helper, out var offer) && world.Now <= offer.Until && offer.Helper.Place == fallen.Place
            ? offer
            : null;

    /// <summary>
    /// The first test that fails gives the reason. None implies that fallen isn't null, which Offer
    /// relies on.
    /// </summary>
    private static Refusal WhyNot(Hero helper, Hero? fallen, Item? good) =>
        helper.KindOf(good) is not { IsRevivalScroll: true } ? Refusal.NoItem
        : fallen is not { Dead: true } ? Refusal.Failed // somebody else was faster, or the player has risen
        : PkLootDesk.IsLooted(fallen) ? Refusal.NotReady
        : Vector2.Distance(helper.Walk.At(helper.World.Now), fallen.Walk.At(helper.World.Now)) > Reach ? Refusal.TooFar
        : Refusal.None;

    private static void Refuse(Hero helper, Refusal why) =>
        helper.Send(MP.ITEM, P.MP_ITEM_SHOPITEM_REVIVEOTHER_NACK, new MSG_DWORD { dwObjectID = helper.Id, dwData = (uint)why });

    private sealed record OpenOffer(Hero Helper, uint Good, ushort Position, long Until);

    private sealed class Offers
    {
        public Dictionary<uint, OpenOffer> Open { get; } = [];
    }
}
