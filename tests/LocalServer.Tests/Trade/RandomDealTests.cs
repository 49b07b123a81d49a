/*
 * Drives two clients through 1,200 rounds of random trade and stall requests, sent without
 * settling within a round, so that requests cross on the wire. Act looks at what the player is
 * doing and passes a running trade to Trade, an own stall to Keep and a visited one to Visit.
 * After the acts both clients settle, and the total wealth, the clients' view and the open
 * requests are checked before the next round begins.
 */
namespace VQ.LocalServer.Tests;

/// <summary>Two players trade and keep stalls at random, each without waiting to hear what the other has just done.</summary>
public class RandomDealTests
{
    private const int Rounds = 1_200;

    /// <summary>
    /// The fixed seed gives the same sequence of draws on each run; one more draw anywhere shifts
    /// all the choices after it.
    /// </summary>
    private readonly Random random = new(5);

    [Fact]
    public async Task Items_and_money_add_up_the_same_whatever_crosses_on_the_wire()
    {
        await using var players = new TwoPlayers();
        var wealth = players.Wealth;
        var trades = 0;
        var sales = 0;
        for (var round = 0; round < Rounds; round++)
        {
            // Next leaves out its upper bound, so a round has one to three acts.
            for (var i = random.Next(1, 4); i > 0; i--)
            {
                var player = random.Next(2) == 0 ? players.Ann : players.Bo;
                Act(player, players.Other(player));
            }
            // Ann comes back after rounds 199, 599 and 999, Bo after 399, 799 and 1199, whatever
            // was open between them.
            if (round % 200 == 199) (round % 400 == 199 ? players.Ann : players.Bo).LogInAgain();
            players.Settle();
            Assert.Equal(wealth, players.Wealth);
            players.AssertAgree($"round {round}");

            var trade = players.Ann.Game.Trade;
            var stall = players.Ann.Game.Stall;
            Assert.False(trade.Pending || stall.StallDisabled, $"round {round}: a request was not answered");
            // An invitation that crossed the end of the last trade may outlive its sender's wait; it lapses by itself.
            var started = players.Ann.OnServer(hero => Dealings.Of(hero).Trade?.Started);
            // Without a trade on the server this is null, and null == true is false: neither that
            // nor a mere invitation may show as Trading.
            Assert.Equal(started == true, trade.State == ExchangeSession.Phase.Trading);
            Assert.True(started != null || trade.State == ExchangeSession.Phase.Idle, $"round {round}: waits for nothing");
            trades += trade.NoticeMsg == ExchangeSession.DoneMsg ? 1 : 0;
            sales += stall.Events.Count(e => e.Kind == StallEventKind.Trade);
            // Cleared with the stall's events, so that a deal counts only in the round that made
            // it.
            trade.NoticeMsg = 0;
            stall.Events.Clear();
        }
        // Wealth would also stay the same if no deal ever came about.
        Assert.True(trades >= 5 && sales >= 5, $"only {trades} trades and {sales} sales were made");
    }

    private void Act(TestPlayer player, TestPlayer other)
    {
        var trade = player.Game.Trade;
        var stall = player.Game.Stall;
        var item = Any([.. player.Items.All.Where(item => ExchangeSession.Tradable(item.Position))]) ?? new(); // after giving all away
        if (random.Next(12) == 0) player.Items.Move(item.Position, random.Next(ItemTable.InventoryEnd));
        else if (trade.State == ExchangeSession.Phase.Trading) Trade(trade, item);
        else if (trade.State != ExchangeSession.Phase.Idle) _ = random.Next(8) == 0 ? trade.Cancel() : trade.Answer(random.Next(8) > 0);
        else if (stall.Owner != 0 && random.Next(20) == 0) stall.CloseStall();
        else if (stall.Mine) Keep(stall, item);
        else if (stall.Guest) Visit(stall, player);
        else if (stall.Nearby.Count > 0) stall.Enter(other.World.HeroId);
        else if (random.Next(6) == 0) stall.Open(random.Next(StallSession.KindSell, StallSession.KindBuy + 1), "");
        else trade.Apply(other.World.HeroId);
    }

    private void Trade(ExchangeSession trade, ITEMBASE item)
    {
        // An own lock is kept five times in six, or the two would seldom be locked together and
        // reach the commit.
        if (random.Next(60) == 0) trade.Leave();
        else if (trade.CanCommit && random.Next(6) > 0) trade.Commit();
        else _ = random.Next(10) switch
        {
            < 2 => trade.Add(item),
            2 => trade.Remove(0),
            3 => trade.OfferMoney((uint)random.Next(20_000)),
            4 => trade.OfferCurrency(payWon: true, 300),
            5 => trade.OfferCurrency(payWon: false, 3),
            _ => (!trade.OwnLock || random.Next(6) == 0) && trade.ToggleLock(),
        };
    }

    private void Keep(StallSession stall, ITEMBASE item)
    {
        var price = (uint)random.Next(1, 400);
        // Takes from both lists; the type filter passes over the empty places among the wanted
        // items.
        var listing = Any([.. stall.Sell, .. stall.Buy.OfType<StallListing>()]);
        if (listing != null && random.Next(8) == 0) stall.Delete(listing);
        else if (stall.Kind == StallSession.KindBuy) stall.RegisterBuy(item, random.Next(5), (ushort)random.Next(1, 6), price);
        else if (listing == null || random.Next(4) == 0) stall.RegisterSell(item);
        else stall.SetStatus(listing, publish: random.Next(6) > 0, price);
    }

    private void Visit(StallSession stall, TestPlayer player)
    {
        // The draw runs from -3 to 4, so five of its eight values become a count of 1.
        var count = (uint)Math.Max(1, random.Next(-3, 5));
        if (Any(stall.Sell) is { } listing) stall.BuyItem(listing, count);
        else if (Any(stall.Buy) is { } wanted && player.Has(wanted.Item.InfoIdx))
            stall.SellItem(wanted, player.Find(wanted.Item.InfoIdx), count);
    }

    /// <summary>
    /// An empty list gives null for a class, which the callers test for.
    /// </summary>
    private T? Any<T>(IReadOnlyList<T> all) => all.Count == 0 ? default : all[random.Next(all.Count)];
}
