/*
 * Tests the exchange of silver for coins and the market where items are traded for coins,
 * including what both keep over a restart. A request is sent through the client's session, the
 * players settle, and the result is read from the session or from the purse. After a restart a
 * player must log in again before using the market or the pool, and the helpers then work on the
 * new session.
 */
using static VQ.Net.PoolSwapSession;

namespace VQ.LocalServer.Tests;

public class CoinTests
{
    [Fact]
    public async Task The_pool_checks_place_level_purse_and_quota_and_remembers_the_day()
    {
        await using var server = SampleTables.StartServer();
        var player = new TestPlayer(server, "Changer");
        Assert.Equal(Far, Quote(Buy, 5));
        player.Order("warp 9150 9000");
        Assert.Equal(Level, Quote(Buy, 5));
        player.Order("level 10");
        // The cases also fix which refusal wins. 1,001 coins cost more silver than the 900 that
        // were already too dear, yet the daily limit is named, and 99,999,999 break that limit
        // too, yet the pool is named.
        Assert.Equal([Ok, SilverShort, VqShort, Daily, Pool],
            [Quote(Buy, 0), Quote(Buy, 900), Quote(Sell, 101), Quote(Buy, 1001), Quote(Buy, 99_999_999)]);

        // Trade takes no amount and goes by the last quote, so this call is needed although its
        // result is not looked at.
        Quote(Sell, 100);
        player.AssertGranted(player.Game.Pool.Trade());
        Assert.Equal((87_277u, 0u), (player.World.Money, player.World.GoldMoney));
        await server.Restart();
        player.LogInAgain();
        // The 100 coins sold before the restart count against buying as well: 100 + 901 = 1,001 is
        // over the limit again. The quote comes first in the pair, so UsedToday is read after the
        // server has answered.
        Assert.Equal((Daily, 100u), (Quote(Buy, 901), player.Game.Pool.UsedToday));

        int Quote(int direction, uint coins)
        {
            Assert.True(player.Game.Pool.RequestQuote(direction, coins));
            player.Settle();
            return player.Game.Pool.Quote!.Result;
        }
    }

    [Fact]
    public async Task An_item_is_bought_deposited_kept_over_a_restart_and_sold_on()
    {
        await using var players = new TwoPlayers();
        var ann = players.Ann;
        var bo = players.Bo;
        players.AssertSent(ann.Game.NftMarket.Refresh() && bo.Game.NftMarket.Refresh());
        var listing = ann.Game.NftMarket.Listings[0];
        players.AssertSent(ann.Game.NftMarket.Buy(listing));
        // Bo still has the listing on his screen from before Ann's purchase and must be told that
        // it is closed.
        players.AssertSent(bo.Game.NftMarket.Buy(listing));
        Assert.Equal((NftMarketSession.Ok, NftMarketSession.Closed), (ann.Game.NftMarket.LastResult, bo.Game.NftMarket.LastResult));
        players.AssertAgree("the purchase");

        var item = ann.Items.Find(listing.Item.Id)!;
        players.AssertSent(ann.Order("nftprice 70"));
        players.AssertSent(ann.Game.Send(MP.ITEMEXT, 238, new MSG_DWORD2 { dwData1 = item.Position, dwData2 = item.Id }));
        await players.Server.Restart();
        bo.LogInAgain();
        bo.AssertGranted(bo.Game.NftMarket.Refresh());
        // The deposit is expected as the last listing. Bo buys it while Ann is offline, so her 70
        // coins have to wait for her login.
        bo.AssertGranted(bo.Game.NftMarket.Buy(bo.Game.NftMarket.Listings[^1]));
        ann.LogInAgain();
        // Both began with 100 coins. Ann paid the listing's price and got 70 back, and Bo has 100
        // - 70 = 30.
        Assert.Equal((100 - listing.Price + 70, 30u), (ann.World.GoldMoney, bo.World.GoldMoney));
        Assert.Equal((false, true), (ann.Items.Find(item.Id) != null, bo.Items.Find(item.Id) != null));
    }

    [Fact]
    public async Task Deposits_without_a_price_are_returned_and_refused()
    {
        await using var server = SampleTables.StartServer();
        var player = new TestPlayer(server, "Depositor");
        player.AssertGranted(player.Game.NftMarket.Refresh());
        player.AssertGranted(player.Game.NftMarket.Buy(player.Game.NftMarket.Listings[0]));
        var bought = player.Game.NftMarket.LastBought!.Item;
        player.AssertGranted(player.Game.Craft.NftDeposit(player.Items.Find(bought.Id)!));
        Assert.NotNull(player.Items.Find(bought.Id));

        // As an earlier version kept it.
        player.OnServer(hero =>
        {
            // Puts the item on the market at price 0 and takes it from the bag, a state that the
            // deposit request above does not produce.
            var item = hero.Items.WithId(bought.Id)!;
            CoinMarket.Of(hero.Place!.World).Add(item, hero.Id, price: 0);
            return hero.Items.Exchange().Spend(item.Position).Commit();
        });
        var passerBy = new TestPlayer(server, "PasserBy");
        passerBy.AssertGranted(passerBy.Game.NftMarket.Refresh());
        Assert.DoesNotContain(passerBy.Game.NftMarket.Listings, listing => listing.Price == 0);
        await server.Restart();
        player.LogInAgain();
        // The restart must bring the unpriced item back to its owner's bag. It is found by its id,
        // and a missing item would give null here.
        Assert.Equal(bought.InfoIdx, player.Items.Find(bought.Id)?.InfoIdx);
        player.AssertGranted(player.Game.NftMarket.Refresh());
        Assert.DoesNotContain(player.Game.NftMarket.Listings, listing => listing.Mine);
    }
}
