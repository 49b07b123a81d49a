/*
 * Runs crafts from request to answer and checks the bag, the busy state and the outcome event. A
 * reinforcement is one request and one answer, while a mix first has its item accepted with
 * ADDITEM, then sends the recipe, and releases the item at the end. The tests use helpers of the
 * base class to fill slots, to answer as the server and to let a wait run out. Slots gives the bag
 * as text, so "1:8000x2" is two of item 8000 in slot 1. Several tests send answers after the wait
 * is over, which must still reach the right craft.
 */
using Xunit;

namespace VQ.Net.Tests;

public sealed class CraftTests : ItemTest
{
    /// <summary>
    /// The item that a mix should make. Recipe calls that pass it start a mix, and those that pass
    /// 0 in its place start a reinforcement.
    /// </summary>
    private const int Result = 11010;

    private CraftSession Craft => Client.Craft;

    [Fact]
    public void Ingredients_are_distinct_items_of_the_bag_and_a_running_craft_keeps_the_bag_busy()
    {
        var sword = Own(0, Sword);
        var gems = Own(1, Potion, 5);
        // Refused in turn: no ingredients, the sword as its own ingredient, the same stack named
        // twice although it holds enough, an ingredient from the mall bag, and dissolving gems.
        // None of them may send anything.
        Assert.False(Craft.Recipe(sword, [], 0, 0));
        Assert.False(Craft.Recipe(sword, [new(sword, 0)], 0, 0));
        Assert.False(Craft.Recipe(sword, [new(gems, 1), new(gems, 1)], 0, 0));
        Assert.False(Craft.Recipe(sword, [new(Own(MallBag, Potion, 5), 5)], 0, 0));
        Assert.False(Craft.Dissolve(gems));
        ExpectNoMessage();

        Assert.True(Craft.Recipe(sword, [new(gems, 5)], 0, 0));
        Assert.Equal(Framing.BaseSize + 14, Next()!.Length);
        // The result is false only if both calls are refused, since the second runs when the first
        // returns false.
        Assert.False(Items.Use(1) || Items.Move(0, 9));
    }

    /// <summary>
    /// The first two cases spend the gems and report false. With code 11 the gems stay and the
    /// event is not raised, so the outcome remains null.
    /// </summary>
    [Theory]
    [InlineData(P.MP_ITEM_REINFORCE_FAILED_ACK, 0, "0:11000", false)]
    [InlineData(P.MP_ITEM_REINFORCE_WITHSHOPITEM_NACK, ReinforceAnswer.Protected, "0:11000", false)]
    [InlineData(P.MP_ITEM_REINFORCE_WITHSHOPITEM_NACK, 11, "0:11000 1:8000x5", null)]
    [InlineData(P.MP_ITEM_REINFORCE_NACK, 11, "0:11000 1:8000x5", null)]
    public void A_failed_reinforcement_costs_the_gems_and_a_refused_one_nothing(int protocol, uint code, string bag, bool? outcome)
    {
        bool? resolved = null;
        Craft.ReinforceResolved += success => resolved = success;
        Assert.True(Craft.Recipe(Own(0, Sword), [new(Own(1, Potion, 5), 5)], 0, 0));

        // Code 0 stands for the full answer body; the other cases carry just the code.
        if (code == 0) Answer(protocol, new ReinforceAnswer { TargetIdx = Sword });
        else AnswerCode(protocol, code);

        Assert.Equal((bag, false, outcome), (Slots(), Craft.Busy, resolved));
        Assert.Null(Items.OptionOf(Items.At(0)!));
    }

    [Theory]
    [InlineData(P.MP_ITEM_MIX_SUCCESS_ACK, "0:11010 1:8000x2", true)]
    [InlineData(P.MP_ITEM_MIX_FAILED_ACK, "0:11000 1:8000x2", false)]
    [InlineData(P.MP_ITEM_MIX_BIGFAILED_ACK, "1:8000x2", false)]
    public void A_mix_ends_with_its_own_whole_answer_and_releases_its_item(int protocol, string bag, bool success)
    {
        bool? resolved = null;
        Craft.MixResolved += outcome => resolved = outcome;
        Assert.True(Craft.Recipe(Own(0, Sword), [new(Own(1, Potion, 5), 3)], Result, 0));
        // The recipe leaves the client only after the server has accepted the item, so this step
        // must come before the MIX_SYN is expected.
        Grant<ItemMsg>(P.MP_ITEM_MIX_ADDITEM_SYN, P.MP_ITEM_MIX_ADDITEM_ACK);
        var used = ExpectMessage(MP.ITEM, P.MP_ITEM_MIX_SYN, new RecipeRequest(P.MP_ITEM_MIX_SYN)).Materials;

        // Three answers that do not fit: a bare code instead of a body, a target in slot 7 instead
        // of 0, and 81 materials. The bag must stay as it was and the craft must go on waiting.
        AnswerCode(protocol, Sword);
        Answer(protocol, new MixAnswer { TargetIdx = Sword, TargetPos = 7, Materials = used });
        Answer(protocol, new MixAnswer { TargetIdx = Sword, Materials = [.. Enumerable.Repeat(used[0], 81)] });
        Assert.Equal(("0:11000 1:8000x5", true), (Slots(), Craft.Busy));

        // Three of five potions are used in each case, which leaves two. A big failure also takes
        // the sword.
        Answer(protocol, new MixAnswer { TargetIdx = Sword, Result = Result, Materials = used });
        Assert.Equal((bag, false, success), (Slots(), Craft.Busy, resolved));
        ExpectMessage(MP.ITEM, P.MP_ITEM_MIX_RELEASEITEM, new MSG_WORD());
    }

    [Fact]
    public void A_result_reaches_an_item_that_the_server_has_sent_again()
    {
        var sword = Own(0, Sword);
        Assert.True(Craft.Recipe(sword, [new(Own(1, Potion, 5), 5)], 0, 0));
        Assert.False(Items.TidySyn());
        // The bag now holds another object with the same database id, so the result has to be
        // looked up in the bag and not written to the object that started the craft.
        Items.Put(new() { dwDBIdx = sword.dwDBIdx, wIconIdx = Sword });
        Answer(P.MP_ITEM_REINFORCE_SUCCESS_ACK, new ReinforceAnswer { TargetIdx = Sword, Option = new() { dwOptionIdx = 7 } });
        Assert.Equal(("0:11000", 7u), (Slots(), Items.At(0)!.Durability));
    }

    [Fact]
    public void A_mix_ends_with_any_refusal_and_with_silence_but_a_late_result_still_reaches_the_bag()
    {
        Begin();
        AnswerCode(P.MP_ITEM_ERROR_NACK, 1);
        Assert.False(Craft.Busy);

        Begin();
        // The accepted item lies in slot 5, not in slot 0 where the sword is, so the mix cannot go
        // on and ends with a notice.
        Answer(P.MP_ITEM_MIX_ADDITEM_ACK, new ItemMsg { Item = Make(5, Sword) });
        Assert.Equal((false, "ส่งคำขอผสมไม่ได้"), (Craft.Busy, Craft.Notice));

        Begin();
        // Empties the queue of earlier messages, so that the next one read is the MIX_SYN.
        while (Next() != null) { }
        Answer(P.MP_ITEM_MIX_ADDITEM_ACK, new ItemMsg { Item = Items.At(0)! });
        var used = ExpectMessage(MP.ITEM, P.MP_ITEM_MIX_SYN, new RecipeRequest(P.MP_ITEM_MIX_SYN)).Materials;
        // Silence frees the bag and releases the item, yet the mix is remembered: the late success
        // below still swaps the sword and takes three potions.
        TimeOut();
        Assert.False(Items.Busy);
        ExpectMessage(MP.ITEM, P.MP_ITEM_MIX_RELEASEITEM, new MSG_WORD());
        Answer(P.MP_ITEM_MIX_SUCCESS_ACK, new MixAnswer { TargetIdx = Sword, Result = Result, Materials = used });
        Assert.Equal("0:11010 1:8000x2", Slots());

        void Begin() => Assert.True(Craft.Recipe(Own(0, Sword), [new(Own(1, Potion, 5), 3)], Result, 0));
    }

    [Fact]
    public void A_craft_that_is_tried_again_after_a_slow_answer_gets_both_results()
    {
        var sword = Own(0, Sword);
        Assert.True(Craft.Recipe(sword, [new(Own(1, Potion, 5), 5)], 0, 0));
        TimeOut();
        Assert.True(Craft.Recipe(sword, [new(Own(2, Potion, 5), 5)], 0, 0));
        // Two answers settle two crafts. Both gem stacks are gone, and the option of the later
        // answer, 8, is the one that stays.
        foreach (var option in (uint[])[7, 8])
            Answer(P.MP_ITEM_REINFORCE_SUCCESS_ACK, new ReinforceAnswer { TargetIdx = Sword, Option = new() { dwOptionIdx = option } });
        Assert.Equal(("0:11000", 8u, false), (Slots(), Items.At(0)!.Durability, Craft.Busy));
    }

    [Fact]
    public void A_late_answer_that_names_its_item_leaves_the_next_craft_alone()
    {
        var (first, second, ore) = (Own(0, Sword), Own(2, Sword), Own(1, Potion, 5));
        Assert.True(Craft.Dissolve(first));
        TimeOut();
        Assert.True(Craft.Dissolve(second));
        // This answer names the first sword and removes it, although the second is being
        // dissolved. The refusal after it names nothing and so ends the running craft.
        Answer(P.MP_ITEM_DISSOLUTION_ACK, new ItemMsg { Item = first });
        Answer(P.MP_ITEM_DISSOLUTION_NACK, new MSGBASE());
        Assert.Equal(("1:8000x5 2:11000", false), (Slots(), Craft.Busy));

        first = Own(0, Sword);
        foreach (var sword in (ITEMBASE[])[first, second])
        {
            Assert.True(Craft.Recipe(sword, [new(ore, 3)], Result, 0));
            if (sword == first) TimeOut();
        }
        // Belongs to the mix that ran out of time, so the second mix must keep waiting for an
        // answer about its own item.
        Answer(P.MP_ITEM_MIX_ADDITEM_ACK, new ItemMsg { Item = first });
        Assert.True(Craft.Busy);
        while (Next() != null) { }
        Answer(P.MP_ITEM_MIX_ADDITEM_ACK, new ItemMsg { Item = second });
        Assert.Equal(2, ExpectMessage(MP.ITEM, P.MP_ITEM_MIX_SYN, new RecipeRequest(P.MP_ITEM_MIX_SYN)).TargetPos);
    }

    [Fact]
    public void A_mix_without_an_answer_leaves_the_next_refusal_to_the_bag()
    {
        Assert.True(Craft.Recipe(Own(0, Sword), [new(Own(1, Potion, 5), 3)], Result, 0));
        TimeOut();
        // The bag is waiting for its own answer now. The nameless refusal must end this move and
        // not be taken by the mix that was given up.
        Assert.True(Items.Move(0, 9));
        AnswerCode(P.MP_ITEM_ERROR_NACK, 1);
        Assert.False(Items.Busy);
    }

    [Fact]
    public void An_NFT_stone_without_an_answer_says_so()
    {
        var told = new List<string>();
        Craft.NftNotice += told.Add;
        Assert.True(Craft.Quality(Own(MallBag, 51513), Own(0, Sword), null));
        TimeOut();
        Assert.Single(told);
    }
}
