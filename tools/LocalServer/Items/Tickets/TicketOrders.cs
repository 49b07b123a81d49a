/*
 * Registers orders that bring a hero into the states on which tickets and scrolls act. Some write
 * to the hero's character directly. The others bring a companion beside the hero, which is struck
 * down, strikes, or sends item requests as a client would.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Test orders that give tickets and scrolls something to work on. The client learns the first three at its next entry.</summary>
public sealed class TicketOrders(World world)
{
    private const uint Companion = 30004;
    private const ushort RevivalScroll = 55310;
    private const long Ready = 4; // the answer of a hero who may be revived

    public void Open()
    {
        var orders = world.Orders;
        orders.On("setstage", (hero, arguments) => hero.Character.Stage = arguments.Number<byte>(0));
        orders.On("setability", (hero, arguments) => Abilities.Of(hero.Character).Set(arguments.Int(0), arguments.Int(1)));
        // Changes the first skill in the list, so the hero must have one.
        orders.On("setoption", (hero, arguments) =>
            hero.Character.Keep(hero.Character.Skills[0] with { Option = arguments.Number<ushort>(0) }));
        orders.On("newface", (hero, arguments) => ChangeFace(Beside(hero), arguments.Number<byte>(0)));
        orders.On("fallen", (hero, _) => LayDownBeside(hero));
        orders.On("fall", (hero, _) => Strike(hero, by: Beside(hero).Hero!));
        orders.On("offerrevival", (hero, _) => OfferRevival(hero));
    }

    private StandIn Beside(Hero hero) => world.StandIns.Bring(Companion, "Companion01", hero);

    /// <summary>
    /// The damage equals all the life the victim has left, whatever its level or equipment.
    /// </summary>
    private void Strike(Hero victim, Hero by) => victim.TakeDamage(new TargetEntry { RealDamage = victim.Life }, by, world.Now);

    private void LayDownBeside(Hero hero)
    {
        var companion = Beside(hero);
        // Registered before the blow, so that the companion can already answer when an offer
        // reaches it. It accepts each one, naming the offer's sender.
        companion.On<RevivalOffer>(MP.ITEM, P.MP_ITEM_SHOPITEM_REVIVEOTHER_SYN, offer =>
            companion.SendRequest(MP.ITEM, P.MP_ITEM_SHOPITEM_REVIVEOTHER_ACK, new MSG_DWORD2 { dwData1 = offer.Sender, dwData2 = Ready }));
        Strike(companion.Hero!, by: hero);
    }

    private void OfferRevival(Hero hero)
    {
        var companion = Beside(hero);
        // The companion is given a scroll first, because the offer must name the position where it
        // lies.
        var offer = new MSG_DWORD3 { dwData1 = hero.Id, dwData2 = RevivalScroll, dwData3 = companion.Receive(RevivalScroll).Position };
        companion.SendRequest(MP.ITEM, P.MP_ITEM_SHOPITEM_REVIVEOTHER_SYN, offer);
    }

    private static void ChangeFace(StandIn companion, byte face)
    {
        var look = new AppearanceRequest { Slot = companion.Receive(ItemIds.LookTicket).Position, Face = face, Height = 1, Width = 1 };
        companion.SendRequest(MP.ITEM, P.MP_ITEM_SHOPITEM_CHARCHANGE_SYN, look);
    }
}
