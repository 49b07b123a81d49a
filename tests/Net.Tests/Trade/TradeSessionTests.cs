/*
 * Plays a server that is silent, late or wrong against the exchange, the stall, the item market
 * and the coin pool. Tell delivers a message, Next takes a request that the client has sent, and
 * Pass moves the clock and polls once so that waits can run out. The tests then check that a
 * session falls back to a usable state, and that a late answer counts only where it should.
 * Requests that don't matter to a test are taken off with Next first, or the following check would
 * see the wrong one.
 */
using Xunit;
using Phase = VQ.Net.ExchangeSession.Phase;

namespace VQ.Net.Tests;

/// <summary>What a well-behaved server never shows: silence, lateness and wrong lengths.</summary>
public sealed class TradeSessionTests : GameTest
{
    private const uint Other = 6001;

    public TradeSessionTests() => EnterWorld();

    private ExchangeSession Trade => Client.Trade;

    private StallSession Stall => Client.Stall;

    /// <summary>
    /// A start that arrives after leaving must not open a trade. In the second round the lock shows
    /// at once, before the server confirms it; with no answer within LockWaitMs the offer can be
    /// edited again.
    /// </summary>
    [Fact]
    public void Leaving_while_accepting_drops_the_start_and_an_unanswered_lock_falls_back()
    {
        Invite();
        Trade.Leave();
        Tell(MP.EXCHANGE, P.MP_EXCHANGE_START, new MSGBASE());
        Assert.Equal(Phase.Idle, Trade.State);

        Invite();
        Tell(MP.EXCHANGE, P.MP_EXCHANGE_START, new MSGBASE());
        Assert.True(Trade.ToggleLock());
        Assert.True(Trade.OwnLock);
        Pass(ExchangeSession.LockWaitMs);
        Assert.True(Trade.Editable);

        // Used twice, which also shows that a new invitation is accepted after the first was left.
        void Invite()
        {
            Tell(MP.EXCHANGE, P.MP_EXCHANGE_APPLY, new MSG_DWORD { dwData = Other });
            Assert.True(Trade.Answer(true));
        }
    }

    /// <summary>
    /// The invitation lasts 30 seconds from its arrival, not from the answer: accepted at 29,000
    /// ms, it still ends 1,000 ms later. The client then sends a cancel, and a start that crosses
    /// it is ignored.
    /// </summary>
    [Fact]
    public void An_acceptance_in_the_last_second_is_withdrawn_when_the_invitation_expires()
    {
        Tell(MP.EXCHANGE, P.MP_EXCHANGE_APPLY, new MSG_DWORD { dwData = Other });
        Pass(29_000);
        Assert.True(Trade.Answer(true));
        Next();
        Pass(1_000);
        Assert.Equal((P.MP_EXCHANGE_CANCEL_SYN, Phase.Idle), (Next()!.Protocol, Trade.State));
        Tell(MP.EXCHANGE, P.MP_EXCHANGE_START, new MSGBASE());
        Assert.Equal(Phase.Idle, Trade.State);
    }

    /// <summary>
    /// Covers the three ways an offer can change after both sides have locked. Keeping the locks
    /// would let the player commit to something he has not seen.
    /// </summary>
    [Theory]
    [InlineData(P.MP_EXCHANGE_DELITEM)]
    [InlineData(P.MP_EXCHANGE_INPUTMONEY)]
    [InlineData(P.MP_EXCHANGE_ADDITEM)]
    public void An_offer_that_changes_behind_the_locks_opens_them(int change)
    {
        int[] steps = [P.MP_EXCHANGE_START, P.MP_EXCHANGE_LOCK, P.MP_EXCHANGE_LOCK_ACK];
        foreach (var step in steps) Tell(MP.EXCHANGE, step, new MSGBASE());
        Assert.True(Trade.CanCommit);
        Assert.True(Trade.Commit());
        // Takes the commit request off, so that the next message read is the unlock.
        Next();
        // An added item needs a LinkItem as its body; the other two changes carry one number.
        MSGBASE offer = change == P.MP_EXCHANGE_ADDITEM
            ? new LinkItem { Item = new() { dwDBIdx = 9 }, Slot = 1 }
            : new MSG_DWORD { dwData = 1 };
        Tell(MP.EXCHANGE, change, offer);
        // Both locks and the submission fall at once, with notice 332, and the client asks the
        // server to unlock. The offer is editable again after a refusal or, in the other two
        // cases, after the wait.
        Assert.Equal((false, false, false, 332), (Trade.OwnLock, Trade.TheirLock, Trade.Submitted, Trade.NoticeMsg));
        Assert.Equal(P.MP_EXCHANGE_UNLOCK_SYN, Next()!.Protocol);
        // The server may have opened the lock by itself, and then refuses.
        if (change == P.MP_EXCHANGE_DELITEM) Tell(MP.EXCHANGE, P.MP_EXCHANGE_UNLOCK_NACK, new MSGBASE());
        else Pass(ExchangeSession.LockWaitMs);
        Assert.True(Trade.Editable);
    }

    /// <summary>
    /// Both ways send the same cancel and end idle once it is confirmed. Only the 30-second
    /// time-out leaves notice 329; a player who cancels by himself needs no telling.
    /// </summary>
    [Theory]
    [InlineData(true, 329)]
    [InlineData(false, 0)]
    public void A_player_who_invites_is_told_when_no_answer_comes(bool timesOut, int told)
    {
        Tell(MP.USERCONN, P.MP_USERCONN_CHARACTER_ADD, new SEND_CHARACTER_TOTALINFO { BaseObjectInfo = new() { dwObjectID = Other } });
        Assert.True(Trade.Apply(Other));
        Next();
        if (timesOut) Pass(30_000);
        else Trade.Cancel();
        Assert.Equal(P.MP_EXCHANGE_WAITING_CANCEL_SYN, Next()!.Protocol);
        Tell(MP.EXCHANGE, P.MP_EXCHANGE_WAITING_CANCEL_ACK, new MSGBASE());
        Assert.Equal((Phase.Idle, told), (Trade.State, Trade.NoticeMsg));
    }

    /// <summary>
    /// The title holds two line ends, \r\n and \n, and two spaces take their place.
    /// </summary>
    [Fact]
    public void A_stall_s_title_is_one_line()
    {
        var sign = new StallTitle { dwObjectID = Other, Title = "cheap\r\n\nswords", Kind = StallSession.KindSell };
        Tell(MP.STREETSTALL, P.MP_STREETSTALL_START, sign);
        Assert.Equal("cheap  swords", Stall.Nearby.Values.Single());
    }

    /// <summary>
    /// The same grant is sent twice. Before any purchase was asked for it must change nothing;
    /// after Buy it must count even though GiveUp has ended the wait, since the server has already
    /// taken the money.
    /// </summary>
    [Fact]
    public void A_purchase_that_is_granted_after_the_wait_still_reaches_bag_and_purse()
    {
        var listing = new MarketListing { Id = 7, Price = 40, Item = new() { dwDBIdx = 900, wIconIdx = 11000, Position = 12 } };
        var granted = new MarketPurchase { ListingId = 7, Balance = 60, Bought = listing };
        Tell(MP.ITEMEXT, NftMarketSession.ListAck, new MarketPage { Listings = [listing] });
        Tell(MP.ITEMEXT, NftMarketSession.BuyAck, granted);
        Assert.Null(Client.Items.At(12));

        Assert.True(Client.NftMarket.Buy(Client.NftMarket.Listings[0]));
        Client.NftMarket.GiveUp();
        Tell(MP.ITEMEXT, NftMarketSession.BuyAck, granted);
        Assert.Equal((900u, 60u, 0), (Client.Items.At(12)?.dwDBIdx ?? 0, Client.World!.GoldMoney, Client.NftMarket.Listings.Count));
    }

    /// <summary>
    /// The answer for 100 coins arrives after 120 were asked for, so Trade is still refused on the
    /// second pass. Only the answer for 120 allows it. A trade without an answer ends as NoAnswer
    /// and uses up the quote.
    /// </summary>
    [Fact]
    public void Only_the_quote_for_the_last_question_can_be_traded()
    {
        var pool = Client.Pool;
        Assert.True(pool.RequestQuote(PoolSwapSession.Buy, 100));
        Assert.True(pool.RequestQuote(PoolSwapSession.Buy, 120));
        foreach (var coins in (uint[])[100, 120])
        {
            Assert.False(pool.Trade());
            Tell(MP.EXCHANGE, PoolSwapSession.QuoteAck, new PoolAnswer { Direction = PoolSwapSession.Buy, Coins = coins, Silver = 9 });
        }
        Assert.True(pool.Trade());
        Pass(PoolSwapSession.TradeWaitMs);
        Assert.Equal((PoolSwapSession.NoAnswer, null), (pool.Done!.Result, pool.Quote));
    }

    /// <summary>
    /// Goes through opening, searching, registering and closing without an answer. The first three
    /// release their controls again; an unanswered close ends the stall on the client's side.
    /// </summary>
    [Fact]
    public void No_stall_request_waits_for_ever()
    {
        Assert.True(Stall.Open(StallSession.KindBuy, ""));
        Assert.True(Stall.Find(0, StallSession.KindSell));
        Pass(StallSession.AnswerWaitMs);
        Assert.Equal((StallSession.KindNull, false), (Stall.Kind, Stall.FindDisabled));

        Tell(MP.STREETSTALL, P.MP_STREETSTALL_OPEN_ACK, new StallTitle { Kind = StallSession.KindBuy });
        Assert.True(Stall.RegisterBuy(new() { wIconIdx = 8000 }, 0, 1, 1));
        Pass(StallSession.AnswerWaitMs);
        Assert.False(Stall.StallDisabled);
        Assert.True(Stall.CloseStall());
        Pass(StallSession.AnswerWaitMs);
        Assert.Equal((0u, 0), (Stall.Owner, Stall.Nearby.Count));
    }

    [Theory]
    [InlineData(HeroId, P.MP_STREETSTALL_CLOSE_NACK)]
    [InlineData(Other, P.MP_STREETSTALL_GUESTOUT_NACK)]
    public void A_stall_that_the_server_keeps_open_stays_open(uint owner, int refusal)
    {
        if (owner == HeroId) Tell(MP.STREETSTALL, P.MP_STREETSTALL_OPEN_ACK, new StallTitle { Kind = StallSession.KindSell });
        else Tell(MP.STREETSTALL, P.MP_STREETSTALL_GUESTIN_ACK, 1432, HeroId, owner);
        Assert.True(Stall.CloseStall() && Stall.Closing);
        Tell(MP.STREETSTALL, refusal, new MSGBASE());
        Assert.False(Stall.Closing);
        // Passing the wait shows that the refusal also ended the time-out of the close, which
        // would otherwise clear the owner.
        Pass(StallSession.AnswerWaitMs);
        Assert.True(Stall.Owner == owner && Stall.CloseStall());
    }

    /// <summary>
    /// The claimed count is cut to what is allowed and to what arrived: 600 found rows give 500 in
    /// a long message, but 2 when it is only 170 bytes long.
    /// </summary>
    [Theory]
    [InlineData(P.MP_STREETSTALL_ITEMVIEW_ACK, 3, 1223, 3)]
    [InlineData(P.MP_STREETSTALL_ITEMVIEW_ACK, 40, 2000, 25)]
    [InlineData(P.MP_STREETSTALL_FINDITEM_ACK, 600, 16_911, 500)]
    [InlineData(P.MP_STREETSTALL_FINDITEM_ACK, 600, 170, 2)]
    public void A_count_of_rows_is_not_believed(int protocol, ushort count, int length, int kept)
    {
        Tell(MP.STREETSTALL, protocol, length, HeroId, count);
        Assert.Equal(kept, Stall.Viewed.Count + Stall.Found.Count);
    }

    [Fact]
    public void Answers_of_any_length_and_content_break_nothing()
    {
        // The fixed seed makes a failing run repeatable.
        var random = new Random(3);
        foreach (var category in (int[])[MP.EXCHANGE, MP.STREETSTALL])
            for (var protocol = 0; protocol <= PoolSwapSession.TradeAck; protocol++)
                foreach (var body in (int[])[4, 5, 16, 48, 92, 104, 1330, 1400])
                    Tell(category, protocol, MsgHeader.Size + body,
                        [.. Enumerable.Range(0, body).Select(_ => (object)(byte)random.Next(256))]);
        Assert.Empty(Failures);
    }

    /// <summary>
    /// The clock moves before the poll, so a wait that ends exactly at the new time is already due
    /// in it.
    /// </summary>
    private void Pass(int ms)
    {
        Now += ms;
        Client.Poll();
    }
}
