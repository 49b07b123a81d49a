/*
 * Checks how NpcSession keeps its requests for speech, shop and warehouse apart from answers that
 * come late, never, or in the wrong shape. The constructor enters the world first and then turns
 * the session's events into lines of one list. Time moves by Now, and a wait is given up in the
 * next Client.Poll after it has run out.
 */
using Xunit;

namespace VQ.Net.Tests;

public sealed class NpcSessionTests : GameTest
{
    private readonly List<string> told = [];

    public NpcSessionTests()
    {
        EnterWorld();
        Npc.SpeechRefused += why => told.Add($"refused {why}");
        Npc.DealerOpened += dealer => told.Add($"shop {dealer}");
        Npc.DealerNoAnswer += () => told.Add("no shop");
        Npc.WarehouseReady += () => told.Add("warehouse");
        Npc.WarehouseNoAnswer += () => told.Add("no warehouse");
        Npc.WarehouseMoneyChanged += (before, now) => told.Add($"{before} to {now}");
        Npc.WithdrawalRefused += () => told.Add("no money");
    }

    private NpcSession Npc => Client.Npc;

    [Fact]
    public void An_unanswered_request_times_out_and_its_late_answer_opens_nothing()
    {
        Assert.True(Npc.Speak(1, 74));
        Assert.True(Npc.OpenDealer(74));
        Assert.True(Npc.RequestWarehouse(79));
        // Each call returns false, so || goes on to the next and all three are tried while their
        // first requests wait.
        Assert.False(Npc.Speak(2, 71) || Npc.OpenDealer(71) || Npc.RequestWarehouse(79));
        Now += 9_999;
        Client.Poll();
        Assert.Empty(told);

        // The 10,000th millisecond ends all three waits, and the answers sent after it find no
        // request to belong to.
        Now++;
        Client.Poll();
        Tell(MP.ITEM, P.MP_ITEM_DEALER_ACK, new MSG_WORD { wData = 74 });
        Tell(MP.ITEM, P.MP_ITEM_PYOGUK_ITEM_INFO_ACK, new SEND_PYOGUK_ITEM_INFO());
        Assert.Equal(["refused -1", "no shop", "no warehouse"], told);
    }

    [Fact]
    public void A_late_word_from_one_NPC_leaves_the_talk_with_the_next()
    {
        Npc.Speak(1, 74);
        Now += Npc.AnswerTimeoutMs;
        Client.Poll();
        Npc.EndDeal();
        Npc.Speak(2, 71);
        // This is taken as the word on the first request, which had timed out, so the talk with
        // NPC 2 goes on waiting.
        Tell(MP.NPC, P.MP_NPC_SPEECH_NACK, new MSG_DWORD { dwData = 271 });
        Assert.True(Npc.Deal);
        Assert.True(Npc.SpeechPending);
        Tell(MP.NPC, P.MP_NPC_SPEECH_ACK, new MSG_DWORD2 { dwData1 = 2, dwData2 = 71 });
        Assert.Equal((true, 1), (Npc.Deal, Npc.SpeechAcks));
        Assert.Equal(["refused -1"], told);
    }

    [Fact]
    public void An_answer_that_was_lost_holds_up_one_refusal_and_no_more()
    {
        foreach (var npc in (uint[])[1, 2, 3])
        {
            Npc.Speak(npc, 74);
            if (npc > 1) Tell(MP.NPC, P.MP_NPC_SPEECH_NACK, new MSG_DWORD { dwData = 271 });
            // NPC 1 gives no answer. The NACK during the talk with 2 is taken for its late one and
            // leaves 2 pending; the NACK during the talk with 3 counts at once, although 2 timed
            // out as well.
            Assert.Equal(npc < 3, Npc.SpeechPending);
            Now += Npc.AnswerTimeoutMs;
            Client.Poll();
            Npc.EndDeal();
        }
    }

    [Fact]
    public void A_shop_that_answers_after_the_deal_has_ended_stays_shut()
    {
        Npc.StartDeal();
        Npc.OpenDealer(74);
        Npc.EndDeal();
        Tell(MP.ITEM, P.MP_ITEM_DEALER_ACK, new MSG_WORD { wData = 74 });
        Assert.Empty(told);
    }

    [Fact]
    public void A_first_warehouse_is_known_to_be_empty_and_only_whole_answers_change_its_money()
    {
        Tell(MP.PYOGUK, P.MP_PYOGUK_BUY_ACK, new MSG_BYTE { bData = 1 });
        // A new warehouse has nothing to fetch, so no request is made and its money starts from 0.
        Assert.False(Npc.RequestWarehouse(79));
        Assert.False(Npc.Deposit(0));

        Tell(MP.PYOGUK, P.MP_PYOGUK_PUTIN_MONEY_ACK, new MSG_DWORD { dwData = 500 });
        // This body does not fit the message, so it is counted in Guarded and WarehouseMoney stays
        // at 500.
        Tell(MP.PYOGUK, P.MP_PYOGUK_PUTOUT_MONEY_ACK, new MSG_DWORD2 { dwData1 = 7 });
        Tell(MP.PYOGUK, P.MP_PYOGUK_PUTOUT_MONEY_NACK, new MSGBASE());
        Assert.Equal(["0 to 500", "no money"], told);
        Assert.Equal((500u, 1), (Npc.WarehouseMoney, Npc.Guarded));
    }
}
