/*
 * Plays trades between Ann and Bo through real sessions and checks what the server and both
 * clients hold afterwards. Steps gives one whole trade as a list of functions; the tests run all
 * of it or a slice, then break it off, change the offer or make it impossible to carry out. Happen
 * brings about the chosen mishap. Requests that a session would hold back are sent as plain
 * messages through Game.Send, to see that the server itself refuses them.
 */
using Phase = VQ.Net.ExchangeSession.Phase;

namespace VQ.LocalServer.Tests;

public class TradeTests
{
    /// <summary>
    /// The places are where Steps looks for the two goods: the sabre with Ann, the bristles with
    /// Bo.
    /// </summary>
    private const int SabreAt = 4, BristlesAt = 3, Sabre = 15000;
    /// <summary>
    /// Both begin with the same money, and Bo pays the price to Ann.
    /// </summary>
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
        await using var players = new TwoPlayers();
        var steps = Steps(players);
        var wealth = players.Wealth;
        // Runs the first step alone, then the first two, up to all nine. The same players go on
        // from pass to pass, so a broken trade that left anything behind would also spoil the next
        // one.
        for (var done = 1; done <= steps.Length; done++)
        {
            foreach (var step in steps[..done]) players.AssertSent(step());
            // Even passes strike Ann and odd ones Bo, so the whole trade of nine steps ends with a
            // mishap to Bo.
            await Happen(players, mishap, done % 2 == 0 ? players.Ann : players.Bo);
            players.AssertAgree($"{done} steps");
            var whole = done == steps.Length;
            // This holds for the whole trade too: goods and money change hands, but their sum
            // stays.
            Assert.Equal(wealth, players.Wealth);
            // After a whole trade Ann has 77,777 + 5,000 = 82,777 and no sabre; after a broken one
            // she has 77,777 and the sabre.
            Assert.Equal((whole ? Start + Price : Start, !whole), (players.Ann.World.Money, players.Ann.Has(Sabre)));
            Assert.Equal((Phase.Idle, Phase.Idle), (players.Ann.Game.Trade.State, players.Bo.Game.Trade.State));
        }
    }

    [Fact]
    public async Task A_confirmation_is_only_good_for_the_offer_that_was_locked()
    {
        await using var players = new TwoPlayers();
        var ann = players.Ann.Game.Trade;
        var bo = players.Bo.Game.Trade;
        // Leaves out the two commits, so both offers are locked and neither is confirmed.
        foreach (var step in Steps(players)[..^2]) players.AssertSent(step());

        // Bo confirms an offer that has changed: Ann has taken the sabre back and locked again.
        players.Ann.Game.Send(MP.EXCHANGE, P.MP_EXCHANGE_UNLOCK_SYN, new MSGBASE());
        players.Ann.Game.Send(MP.EXCHANGE, P.MP_EXCHANGE_DELITEM_SYN, new MSG_WORD { wData = 1 });
        players.Ann.Game.Send(MP.EXCHANGE, P.MP_EXCHANGE_LOCK_SYN, new MSGBASE());
        // Only Ann settles here, so that her three requests are dealt with before Bo's
        // confirmation goes out.
        players.Ann.Settle();
        // A plain message does not ask the session whether it would still let him commit.
        players.Bo.Game.Send(MP.EXCHANGE, P.MP_EXCHANGE_EXCHANGE_SYN, new MSGBASE());
        players.Bo.Settle();
        players.AssertSent(players.Ann.Game.Send(MP.EXCHANGE, P.MP_EXCHANGE_EXCHANGE_SYN, new MSGBASE()));
        // Both have now sent a confirmation, yet the trade is still open, Bo's lock is gone and he
        // has paid nothing.
        Assert.Equal((Phase.Trading, false, Start), (bo.State, bo.OwnLock, players.Bo.World.Money));

        // A change by one side takes the other's lock away too.
        players.AssertSent(bo.OfferMoney(1));
        Assert.False(ann.OwnLock || bo.TheirLock);
    }

    [Fact]
    public async Task The_inviter_is_told_that_a_trade_was_refused()
    {
        // The number of the notice that the inviter's session holds after a refusal.
        const int declined = 326;
        await using var players = new TwoPlayers();
        var ann = players.Ann.Game.Trade;
        players.AssertSent(ann.Apply(players.Bo.World.HeroId));
        players.AssertSent(players.Bo.Game.Trade.Answer(accept: false));
        Assert.Equal((Phase.Idle, declined), (ann.State, ann.NoticeMsg));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Who_is_refused_three_times_in_a_row_has_to_wait_for_a_minute_or_for_the_others_invitation(bool otherInvites)
    {
        await using var players = new TwoPlayers();
        var (ann, bo) = (players.Ann.Game.Trade, players.Bo.Game.Trade);
        // The acceptance in the middle breaks the row: two refusals before it and three after it
        // make five, but only the last three count together. The accepted trade is cancelled at
        // once, so that Bo can invite again.
        foreach (var accept in (bool[])[false, false, true, false, false, false])
        {
            players.AssertSent(bo.Apply(players.Ann.World.HeroId));
            players.AssertSent(ann.Answer(accept));
            if (accept) players.AssertSent(bo.Cancel());
        }
        // The client still sends this invitation, but it reaches nobody: both sides stay idle.
        players.AssertSent(bo.Apply(players.Ann.World.HeroId));
        Assert.Equal((Phase.Idle, Phase.Idle), (ann.State, bo.State));
        if (otherInvites)
        {
            // Ann's own invitation, once accepted, lifts the wait without any time passing.
            players.AssertSent(ann.Apply(players.Bo.World.HeroId));
            players.AssertSent(bo.Answer(accept: true));
            players.AssertSent(ann.Cancel());
        }
        else TestServer.Skip(seconds: 60);
        // After either way out the same request gets through and leaves Ann invited.
        players.AssertSent(bo.Apply(players.Ann.World.HeroId));
        Assert.Equal((Phase.Invited, Phase.Applying), (ann.State, bo.State));
    }

    [Fact]
    public async Task A_cancel_that_comes_late_does_not_end_the_next_invitation()
    {
        await using var players = new TwoPlayers();
        players.AssertSent(players.Bo.Game.Trade.Apply(players.Ann.World.HeroId));
        players.AssertSent(players.Ann.Game.Send(MP.EXCHANGE, P.MP_EXCHANGE_CANCEL_SYN, new MSGBASE())); // of the trade before
        Assert.Equal((Phase.Applying, Phase.Invited), (players.Bo.Game.Trade.State, players.Ann.Game.Trade.State));
    }

    [Fact]
    public async Task Offered_items_are_locked_and_a_trade_that_does_not_fit_is_cancelled()
    {
        await using var players = new TwoPlayers();
        var ann = players.Ann;
        var steps = Steps(players);
        // Stops before the commits, with the sabre in a locked offer.
        foreach (var step in steps[..^2]) players.AssertSent(step());
        // Here the client itself holds the requests back, so nothing is sent.
        Assert.False(ann.Items.Move(SabreAt, 30));
        Assert.False(ann.Items.Discard(SabreAt));
        // Another client might ask the server all the same.
        var sabre = ann.Items.At(SabreAt)!;
        players.AssertSent(ann.Game.Send(MP.ITEM, P.MP_ITEM_DISCARD_SYN, new MSG_ITEM_DISCARD_SYN
        {
            TargetPos = (ushort)SabreAt,
            wItemIdx = sabre.InfoIdx,
            ItemNum = sabre.Durability,
        }));
        Assert.Equal(Sabre, ann.Items.At(SabreAt)?.InfoIdx ?? 0);

        // Ann commits while the trade still fits. Her money is raised only afterwards, so the
        // obstacle first shows when Bo commits.
        players.AssertSent(steps[^2]());
        players.AssertSent(ann.Order("setmoney 4200000000"));
        // Read after the order, which itself changes the sum.
        var wealth = players.Wealth;
        players.AssertSent(steps[^1]());
        // With the price Ann would have 4,200,005,000. The server cancels instead: nothing moves,
        // and Bo gets the notice.
        Assert.Equal((wealth, 314, true), (players.Wealth, players.Bo.Game.Trade.NoticeMsg, ann.Has(Sabre)));
        players.AssertAgree("the refusal");
    }

    [Fact]
    public async Task A_pet_and_a_titan_change_hands_with_their_values_but_a_registered_titan_stays()
    {
        const int Whistle = 35001, Paper = 45000, Helmet = 45080;
        await using var players = new TwoPlayers();
        var ann = players.Ann;
        var bo = players.Bo;
        ann.Get(Whistle);
        // Gives the whistle's pet known values on the server, so that Bo's client can be checked
        // for the same grade 2 and stamina 123.
        ann.OnServer(hero => hero.Items.Exchange()
            .Replace(hero.Items.All.First(item => item.Kind == Whistle) with { Pet = new(5, Grade: 2, 4_000_000, 123) }).Commit());
        players.AssertSent(ann.Order("titan give") && ann.Order("titan fuel 77"));
        // What the titan wears is moved into the inventory piece by piece; the free place is
        // looked up anew each time, after the last move has settled.
        foreach (var worn in Slots.Titan.Positions)
            players.AssertSent(ann.Items.Move(worn, ann.Items.FirstFree(0, ItemTable.InventoryEnd)));
        // Only the invitation and its acceptance, which opens a trade with nothing in it.
        foreach (var step in Steps(players)[..2]) players.AssertSent(step());
        // The request does go out, but the titan is still registered, so its paper must not appear
        // in the offer Bo sees.
        players.AssertSent(ann.Game.Trade.Add(ann.Find(Paper)));
        Assert.Empty(bo.Game.Trade.Theirs);

        // Dissolving the registration is what makes the paper tradable.
        players.AssertSent(ann.Game.Titan.DissolutionSyn(ann.Find(Paper)));
        foreach (var kind in (int[])[Whistle, Paper, Helmet]) players.AssertSent(ann.Game.Trade.Add(ann.Find(kind)));
        // The last four steps are both locks and both commits; the sabre, the bristles and the
        // money stay out of this trade.
        foreach (var step in Steps(players)[^4..]) players.AssertSent(step());
        AssertHandedOver();
        // Only Bo logs in again, so what he sees now comes from what the server has kept.
        await players.Server.Restart();
        bo.LogInAgain();
        AssertHandedOver();

        void AssertHandedOver()
        {
            var pet = bo.Game.Pets.Owned[bo.Find(Whistle).Id];
            var titan = Assert.Single(bo.Game.Titan.Owned);
            Assert.Equal((2, 123u), (pet.PetGrade, pet.PetStamina));
            // The titan hangs on the id of its paper, keeps the 77 of fuel and is registered to
            // nobody.
            Assert.Equal((bo.Find(Paper).Id, 77u, 0u), (titan.TitanCallItemDBIdx, titan.Fuel, titan.RegisterCharacterIdx));
            Assert.Equal(4_000_000, (long)bo.Game.Titan.Endurance(bo.Find(Helmet).Id)!.Endurance);
        }
    }

    /// <summary>
    /// The steps are functions so that each looks up its item only when it runs, and the list can
    /// be run again. Their order matters to the callers, who cut it by position: the first two open
    /// the trade, the last four lock and commit, the last two only commit. A new step must keep
    /// these slices true.
    /// </summary>
    private static Func<bool>[] Steps(TwoPlayers players)
    {
        var ann = players.Ann;
        var bo = players.Bo;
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

    /// <summary>
    /// Brings the mishap on one player, or on both where the server goes down, and returns when
    /// both clients are settled and ready for another trade.
    /// </summary>
    private static async Task Happen(TwoPlayers players, Mishap mishap, TestPlayer to)
    {
        switch (mishap)
        {
            case Mishap.Leaves: to.Game.Trade.Leave(); break;
            case Mishap.LosesLink: to.LogInAgain(); break;
            case Mishap.WalksOff:
                to.Order("warp 9000 5000");
                // The way back must wait for this, or the player could return before the server
                // has noticed the distance.
                players.Server.Until(() => players.Other(to).Game.Trade.State == Phase.Idle, "the end of the trade");
                to.Order("warp 5000 5000");
                break;
            // The book is saved just before the kill, so a whole trade must survive it and an open
            // one must leave no trace.
            case Mishap.ServerIsKilled: await players.Crash(written: true); break;
            case Mishap.ServerRestarts:
                await players.Server.Restart();
                players.Ann.LogInAgain();
                players.Bo.LogInAgain();
                break;
        }
        players.Settle();
    }
}
