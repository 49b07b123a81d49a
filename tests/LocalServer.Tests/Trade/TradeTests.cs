using Phase = VQ.Net.ExchangeSession.Phase;

namespace VQ.LocalServer.Tests;

public class TradeTests
{
    private const int SabreAt = 4, BristlesAt = 3, Sabre = 15000;
    private const uint Start = 77_777, Price = 5_000;

    public enum Mishap { Leaves, WalksOff, LosesLink, ServerRestarts, ServerIsKilled }

    [Theory]
    [InlineData(Mishap.Leaves)]
    [InlineData(Mishap.WalksOff)]
    [InlineData(Mishap.LosesLink)]
    [InlineData(Mishap.ServerRestarts)]
    [InlineData(Mishap.ServerIsKilled)]
    public async Task A_trade_that_breaks_off_at_any_step_changes_nothing_and_a_whole_one_is_kept(Mishap mishap)
    {
        await using var market = new Marketplace();
        var steps = Steps(market);
        var wealth = market.Wealth;
        for (var done = 1; done <= steps.Length; done++)
        {
            foreach (var step in steps[..done]) market.Does(step());
            await Happen(market, mishap, done % 2 == 0 ? market.Ann : market.Bo);
            market.AssertAgree($"{done} steps");
            var whole = done == steps.Length;
            Assert.Equal(wealth, market.Wealth);
            Assert.Equal((whole ? Start + Price : Start, !whole), (market.Ann.World.Money, market.Ann.Has(Sabre)));
            Assert.Equal((Phase.Idle, Phase.Idle), (market.Ann.Game.Trade.State, market.Bo.Game.Trade.State));
        }
    }

    [Fact]
    public async Task A_confirmation_is_only_good_for_the_offer_that_was_locked()
    {
        await using var market = new Marketplace();
        var ann = market.Ann.Game.Trade;
        var bo = market.Bo.Game.Trade;
        foreach (var step in Steps(market)[..^2]) market.Does(step());

        // Bo confirms an offer that has changed: Ann has taken the sabre back and locked again.
        market.Ann.Game.Send(MP.EXCHANGE, P.MP_EXCHANGE_UNLOCK_SYN, new MSGBASE());
        market.Ann.Game.Send(MP.EXCHANGE, P.MP_EXCHANGE_DELITEM_SYN, new MSG_WORD { wData = 1 });
        market.Ann.Game.Send(MP.EXCHANGE, P.MP_EXCHANGE_LOCK_SYN, new MSGBASE());
        market.Ann.Settle();
        market.Bo.Game.Send(MP.EXCHANGE, P.MP_EXCHANGE_EXCHANGE_SYN, new MSGBASE());
        market.Bo.Settle();
        market.Does(market.Ann.Game.Send(MP.EXCHANGE, P.MP_EXCHANGE_EXCHANGE_SYN, new MSGBASE()));
        Assert.Equal((Phase.Trading, false, Start), (bo.State, bo.OwnLock, market.Bo.World.Money));

        // A change by one side takes the other's lock away too.
        market.Does(bo.OfferMoney(1));
        Assert.False(ann.OwnLock || bo.TheirLock);
    }

    [Fact]
    public async Task Who_asked_for_a_trade_hears_that_it_was_refused()
    {
        const int declined = 326;
        await using var market = new Marketplace();
        var ann = market.Ann.Game.Trade;
        market.Does(ann.Apply(market.Bo.World.HeroId));
        market.Does(market.Bo.Game.Trade.Answer(accept: false));
        Assert.Equal((Phase.Idle, declined), (ann.State, ann.NoticeMsg));
    }

    [Fact]
    public async Task A_cancel_that_comes_late_does_not_end_the_next_invitation()
    {
        await using var market = new Marketplace();
        market.Does(market.Bo.Game.Trade.Apply(market.Ann.World.HeroId));
        market.Does(market.Ann.Game.Send(MP.EXCHANGE, P.MP_EXCHANGE_CANCEL_SYN, new MSGBASE())); // of the trade before
        Assert.Equal((Phase.Applying, Phase.Invited), (market.Bo.Game.Trade.State, market.Ann.Game.Trade.State));
    }

    [Fact]
    public async Task What_is_offered_stays_put_and_what_does_not_fit_is_not_traded()
    {
        await using var market = new Marketplace();
        var ann = market.Ann;
        var steps = Steps(market);
        foreach (var step in steps[..^2]) market.Does(step());
        Assert.False(ann.Items.Move(SabreAt, 30));
        Assert.False(ann.Items.Discard(SabreAt));
        // Another client might ask the server all the same.
        var sabre = ann.Items.At(SabreAt)!;
        market.Does(ann.Game.Send(MP.ITEM, P.MP_ITEM_DISCARD_SYN, new MSG_ITEM_DISCARD_SYN
        {
            TargetPos = (ushort)SabreAt,
            wItemIdx = sabre.wIconIdx,
            ItemNum = sabre.Durability,
        }));
        Assert.Equal(Sabre, ann.Items.At(SabreAt)?.wIconIdx ?? 0);

        market.Does(steps[^2]());
        market.Does(ann.Order("setmoney 4200000000"));
        var wealth = market.Wealth;
        market.Does(steps[^1]());
        Assert.Equal((wealth, 314, true), (market.Wealth, market.Bo.Game.Trade.NoticeMsg, ann.Has(Sabre)));
        market.AssertAgree("the refusal");
    }

    [Fact]
    public async Task A_pet_and_a_titan_change_hands_with_their_values_but_a_registered_titan_stays()
    {
        const int Whistle = 35001, Paper = 45000, Helmet = 45080;
        await using var market = new Marketplace();
        var ann = market.Ann;
        var bo = market.Bo;
        ann.Get(Whistle);
        ann.OnServer(hero => hero.Items.Exchange()
            .Replace(hero.Items.All.First(item => item.Kind == Whistle) with { Pet = new(5, Grade: 2, 4_000_000, 123) }).Commit());
        market.Does(ann.Order("titan give") && ann.Order("titan fuel 77"));
        foreach (var worn in Slots.Titan.Positions) market.Does(ann.Items.Move(worn, ann.Items.FirstFree(0, ItemTable.InventoryEnd)));
        foreach (var step in Steps(market)[..2]) market.Does(step());
        market.Does(ann.Game.Trade.Add(ann.Find(Paper)));
        Assert.Empty(bo.Game.Trade.Theirs);

        market.Does(ann.Game.Titan.DissolutionSyn(ann.Find(Paper)));
        foreach (var kind in (int[])[Whistle, Paper, Helmet]) market.Does(ann.Game.Trade.Add(ann.Find(kind)));
        foreach (var step in Steps(market)[^4..]) market.Does(step());
        AssertHandedOver();
        await market.Town.Restart();
        bo.LogInAgain();
        AssertHandedOver();

        void AssertHandedOver()
        {
            var pet = bo.Game.Pets.Owned[bo.Find(Whistle).dwDBIdx];
            var titan = Assert.Single(bo.Game.Titan.Owned);
            Assert.Equal((2, 123u), (pet.PetGrade, pet.PetStamina));
            Assert.Equal((bo.Find(Paper).dwDBIdx, 77u, 0u), (titan.TitanCallItemDBIdx, titan.Fuel, titan.RegisterCharacterIdx));
            Assert.Equal(4_000_000, (long)bo.Game.Titan.Endurance(bo.Find(Helmet).dwDBIdx)!.Endurance);
        }
    }

    private static Func<bool>[] Steps(Marketplace market)
    {
        var ann = market.Ann;
        var bo = market.Bo;
        return
        [
            () => ann.Game.Trade.Apply(bo.World.HeroId),
            () => bo.Game.Trade.Answer(true),
            () => ann.Game.Trade.Add(ann.Items.At(SabreAt)!),
            () => bo.Game.Trade.Add(bo.Items.At(BristlesAt)!),
            () => bo.Game.Trade.OfferMoney(Price),
            () => ann.Game.Trade.ToggleLock(),
            () => bo.Game.Trade.ToggleLock(),
            () => ann.Game.Trade.Commit(),
            () => bo.Game.Trade.Commit(),
        ];
    }

    private static async Task Happen(Marketplace market, Mishap mishap, Shopper to)
    {
        switch (mishap)
        {
            case Mishap.Leaves: to.Game.Trade.Leave(); break;
            case Mishap.LosesLink: to.LogInAgain(); break;
            case Mishap.WalksOff:
                to.Order("warp 9000 5000");
                market.Town.Until(() => market.Other(to).Game.Trade.State == Phase.Idle, "the end of the trade");
                to.Order("warp 5000 5000");
                break;
            case Mishap.ServerIsKilled: await market.Crash(written: true); break;
            case Mishap.ServerRestarts:
                await market.Town.Restart();
                market.Ann.LogInAgain();
                market.Bo.LogInAgain();
                break;
        }
        market.Settle();
    }
}
