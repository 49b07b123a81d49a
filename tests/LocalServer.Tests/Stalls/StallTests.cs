/*
 * Tests street stalls between two players, Ann as the owner and Bo as the visitor, for selling,
 * for buying and for a server that dies in the middle of a sale. AssertSent takes the result of a
 * session call, which tells that the request went out and not that the server granted it. Refusals
 * are therefore seen in stalls, bags and purses that have not changed.
 */
namespace VQ.LocalServer.Tests;

public class StallTests
{
    private const int Potion = 8000, PotionsAt = 0;

    [Fact]
    public async Task A_visitor_buys_at_the_named_price_and_gets_all_that_describes_the_item()
    {
        await using var players = new TwoPlayers();
        var ann = players.Ann;
        var own = players.Ann.Game.Stall;
        ann.Get(11010, order: "finegear");
        players.AssertSent(own.Open(StallSession.KindSell, "ดาบดี"));
        // Bo comes back after the stall was opened, so its title must reach a newcomer too and not
        // just those who saw it open.
        players.Bo.LogInAgain();
        var visited = players.Bo.Game.Stall;
        Assert.Equal("ดาบดี", visited.Nearby[ann.World.HeroId]);

        players.AssertSent(visited.Enter(ann.World.HeroId));
        players.AssertSent(own.RegisterSell(ann.Find(11010)));
        Refused(visited.BuyItem(visited.Sell[0], 1), "an unpriced item");
        players.AssertSent(own.SetStatus(own.Sell[0], publish: true, 80_000));
        Refused(visited.BuyItem(visited.Sell[0], 1), "too little money");
        players.AssertSent(own.SetStatus(own.Sell[0], publish: true, 500));
        Refused(visited.BuyItem(visited.Sell[0], 2), "two of one");
        // Bypasses BuyItem to name a price of 1 while the stall asks 500. The server must compare
        // the two and refuse.
        var bargain = new StallBuyInfo
        {
            Item = new() { Id = own.Sell[0].Item.Id, Durability = 1 },
            Owner = own.Owner,
            Price = 1
        };
        Refused(players.Bo.Game.Send(MP.STREETSTALL, P.MP_STREETSTALL_BUYITEM_SYN, bargain), "another price");

        players.AssertSent(visited.BuyItem(visited.Sell[0], 1));
        players.AssertAgree("the sale");
        // The sale brought 500, so 77,777 of this sum was there before.
        Assert.Equal((0, 0, 78_277u), (own.Sell.Count, visited.Sell.Count, ann.World.Money));
        Assert.NotNull(players.Bo.Items.RareOf(players.Bo.Find(11010)));

        ann.LogInAgain();
        players.Settle();
        Assert.Equal((0u, 0), (visited.Owner, visited.Nearby.Count));

        // The request must have gone out, and afterwards Bo must neither own the item nor have a
        // disabled stall; either one fails the assertion.
        void Refused(bool sent, string why)
        {
            players.AssertSent(sent);
            Assert.False(players.Bo.Has(11010) || visited.StallDisabled, why);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task A_server_that_is_killed_at_any_step_of_a_sale_keeps_both_sides_or_neither(bool written)
    {
        await using var players = new TwoPlayers();
        var ann = players.Ann;
        var bo = players.Bo;
        // The steps are functions so that they look up the current game and stall when they run,
        // as a crash comes between the rounds.
        Func<bool>[] steps =
        [
            () => ann.Game.Stall.Open(StallSession.KindSell, ""),
            () => ann.Game.Stall.RegisterSell(ann.Items.At(PotionsAt)),
            () => ann.Game.Stall.SetStatus(ann.Game.Stall.Sell[0], publish: true, 100),
            () => bo.Game.Stall.Enter(ann.World.HeroId),
            () => bo.Game.Stall.BuyItem(bo.Game.Stall.Sell[0], 3),
        ];
        await players.Crash(written: true);
        var wealth = players.Wealth;
        var money = ann.World.Money;
        var potions = ann.Items.At(PotionsAt)!.Durability;
        // Round n runs the first n steps from the beginning and then crashes, so no potion is sold
        // before the fifth and last round. The starting amounts therefore hold for all rounds.
        for (var done = 1; done <= steps.Length; done++)
        {
            foreach (var step in steps[..done]) players.AssertSent(step());
            await players.Crash(written);

            var sold = potions - ann.Items.At(PotionsAt)!.Durability;
            // Goods and money must match whatever was saved: with 3 potions sold the purse has
            // grown by 300, with none by nothing. When the last round's state was not written both
            // outcomes pass, so the exact number is checked in the other cases alone.
            Assert.Equal((wealth, money + 100 * sold), (players.Wealth, ann.World.Money));
            if (written || done < steps.Length) Assert.Equal(done == steps.Length ? 3u : 0, sold);
        }
    }

    [Fact]
    public async Task A_buy_stall_takes_no_more_than_it_wants_or_can_pay_for()
    {
        await using var players = new TwoPlayers();
        var own = players.Ann.Game.Stall;
        var visited = players.Bo.Game.Stall;
        var bo = players.Bo;
        players.AssertSent(own.Open(StallSession.KindBuy, ""));
        // 20 potions at 10,000 each come to 200,000, more than Ann can pay, so the request goes
        // out but the place stays empty.
        players.AssertSent(own.RegisterBuy(new() { InfoIdx = Potion }, 2, volume: 20, money: 10_000));
        Assert.Null(own.Buy[2]);
        players.AssertSent(own.RegisterBuy(new() { InfoIdx = Potion }, 2, volume: 4, money: 10));
        players.AssertSent(visited.Enter(own.Owner));

        // Four are wanted. An offer of 5 is refused and leaves 4, 3 are taken and leave 1, 2 are
        // again too many, and the last 1 empties the place, which reads as 0 even if the entry is
        // gone.
        foreach (var (count, left) in new[] { (5u, 4), (3u, 1), (2u, 1), (1u, 0) })
        {
            players.AssertSent(visited.SellItem(visited.Buy[2]!, bo.Items.At(PotionsAt)!, count));
            Assert.Equal((left, left), (own.Buy[2]?.Volume ?? 0, visited.Buy[2]?.Volume ?? 0));
        }
        players.AssertAgree("the sales");
        // Four potions at 10 each add 40 to 77,777.
        Assert.Equal(77_817u, bo.World.Money);
    }
}
