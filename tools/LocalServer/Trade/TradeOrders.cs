using VQ.Net;

namespace VQ.LocalServer;

/// <summary>In test runs a stand-in accepts every trade, locks when the hero does, and confirms.</summary>
public sealed class TradeOrders(World world)
{
    private const uint PeerId = 30_002;

    public void Open()
    {
        world.StandIns.Made += Teach;
        world.Events.Entered += hero =>
        {
            if (world.TestRuns && hero.Character.Name.StartsWith("EntryQA", StringComparison.Ordinal)) Peer(hero);
        };
        world.Orders.On("tradeinvite",
            (hero, _) => Peer(hero).SendRequest(MP.EXCHANGE, P.MP_EXCHANGE_APPLY_SYN, new MSG_DWORD { dwData = hero.Id }));
        world.Orders.On("tradeitem", (hero, arguments) => Peer(hero).SendRequest(MP.EXCHANGE, P.MP_EXCHANGE_ADDITEM_SYN,
            new LinkItem { Item = Peer(hero).Supply(arguments.Int(0), arguments.Int(1, otherwise: 1)) }));
        world.Orders.On("trademoney", (hero, arguments) =>
            Peer(hero).SendRequest(MP.EXCHANGE, P.MP_EXCHANGE_INPUTMONEY_SYN, new MSG_DWORD { dwData = arguments.Number<uint>(0) }));
        world.Orders.On("tradecancel", (hero, _) =>
        {
            // The two stages need different requests: TradeDesk ignores a cancel before the start,
            // and refuses a withdrawal after it.
            var started = Dealings.Of(Peer(hero).Hero!).Trade is { Started: true };
            Peer(hero).SendRequest(MP.EXCHANGE, started ? P.MP_EXCHANGE_CANCEL_SYN : P.MP_EXCHANGE_WAITING_CANCEL_SYN, new MSGBASE());
        });
    }

    /// <summary>The stand-in who trades with the hero, on the hero's map.</summary>
    public static StandIn Peer(Hero hero) => hero.World.StandIns.Bring(PeerId, "Peer", hero);

    private static void Teach(StandIn standIn)
    {
        Answer(P.MP_EXCHANGE_APPLY, P.MP_EXCHANGE_ACCEPT_SYN);
        Answer(P.MP_EXCHANGE_LOCK, P.MP_EXCHANGE_LOCK_SYN);
        Answer(P.MP_EXCHANGE_LOCK_ACK, P.MP_EXCHANGE_EXCHANGE_SYN);
        standIn.On<CoinOffer>(MP.EXCHANGE, ExchangeSession.CoinRequested, offer =>
        {
            // Swap stores the offer before telling anyone, so the hero's direction can be read
            // from the trade. If the hero pays won for 5 coins, the answer is VqToWon with 5; in
            // the other direction it names the won, which OfferDesk divides back into coins.
            var heroPaysWon = Dealings.Of(standIn.Hero!).Trade?.OtherOffer(standIn.Hero!).Coins?.PaysWon == true;
            standIn.SendRequest(MP.EXCHANGE, heroPaysWon ? ExchangeSession.VqToWon : ExchangeSession.WonToVq,
                new MSG_DWORD { dwData = heroPaysWon ? offer.Coins : (uint)offer.Won });
        });

        void Answer(int heard, int request) => standIn.On<MSGBASE>(MP.EXCHANGE, heard,
            _ => standIn.SendRequest(MP.EXCHANGE, request, new MSGBASE()));
    }
}
