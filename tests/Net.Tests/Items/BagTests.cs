/*
 * Checks how the bag, and the features that take items from it, follow the server's answers. A
 * typical test places items with Own, calls a method that sends a request, and then either answers
 * it with Grant, GrantMove or Answer or lets it expire with TimeOut. Slots gives the bag as
 * "position:item", with "x" and the count for a stack, so "4:8000x5" is five potions in cell 4.
 * Events and Notices hold what was reported meanwhile. Next takes one sent message off the queue,
 * which matters because the Grant helpers answer the next request found there.
 */
using Xunit;

namespace VQ.Net.Tests;

public sealed class BagTests : ItemTest
{
    /// <summary>
    /// Worn places share one numbering with the bag's cells, so wearing something is an ordinary
    /// move to such a position.
    /// </summary>
    private const int WeaponSlot = 81, RingSlot = 84;

    [Fact]
    public void Wearing_a_weapon_changes_the_look_only_when_the_server_agrees()
    {
        Own(3, Sword);
        Own(4, Potion, 5);
        Assert.True(Items.Move(3, WeaponSlot));
        Assert.False(Items.Move(4, 5)); // one at a time
        Assert.Equal(0, Character.WearedItemIdx[eWearedItem.Weapon]);

        GrantMove();
        Assert.Equal("4:8000x5 81:11000", Slots());
        Assert.Equal(Sword, Character.WearedItemIdx[eWearedItem.Weapon]);
        Assert.Equal(["confirmed Move"], Events);
    }

    /// <summary>
    /// A displaced item goes to the moved item's old cell only if it belongs in that bag. In the
    /// last case the sword may not enter the mall bag, and cell 0, free until the ring lands there,
    /// must not be chosen, so it goes to 1.
    /// </summary>
    [Theory]
    [InlineData(0, Sword, RingSlot, MallRing, "84:11000 390:55965")] // each goes to its own bag
    [InlineData(MallBag, MallRing, RingSlot, Sword, "0:11000 84:55965")]
    [InlineData(MallBag, MallRing, 0, Sword, "0:55965 1:11000")] // the first free cell is the move's own target
    public void A_swap_loses_neither_item(int from, int moved, int to, int displaced, string after)
    {
        Own(from, moved);
        Own(to, displaced);
        Items.Move(from, to);
        GrantMove();
        Assert.Equal(after, Slots());
    }

    [Fact]
    public void A_link_that_was_not_explained_in_time_takes_no_later_refusal()
    {
        var told = 0;
        Items.Identify(7, _ => told++);
        TimeOut();
        // Question 7 has expired, so the refusal belongs to 8 and is shown as a chat line. The
        // callback for 7 is not called at all, not even by the time-out.
        Items.RequestItemLink(8);
        AnswerCode(P.MP_ITEMEXT_SELECT_NACK, 1, MP.ITEMEXT);
        Assert.Equal((0, "Chat 2655"), (told, Notices()));
    }

    /// <summary>
    /// The client finds where the cells begin by checking that each item's own position equals its
    /// cell. That works with 0 or 2 bytes in front; with 4 the answer is dropped and both the bag
    /// and the delay stay as they were.
    /// </summary>
    [Theory]
    [InlineData(0, true, "0:11000 7:8000x5")]
    [InlineData(2, true, "0:11000 7:8000x5")]
    [InlineData(4, false, "3:11000")] // neither reading fits
    public void A_tidy_answer_is_read_where_each_item_names_its_own_place(int before, bool waits, string after)
    {
        Own(3, Sword);
        Tell(MP.ITEMEXT, P.MP_ITEMEXT_TIDY_ACK, new TidyAnswer(before, [Make(0, Sword), Make(7, Potion, 5)]));
        Assert.Equal((after, waits), (Slots(), Items.TidyDelaySeconds > 0));
    }

    [Fact]
    public void A_tidying_without_a_readable_answer_is_reported_because_the_items_may_lie_elsewhere()
    {
        Assert.True(Items.TidySyn());
        Tell(MP.ITEMEXT, P.MP_ITEMEXT_TIDY_ACK, 111, HeroId);
        // The answer holds nothing but the hero's id, so the tidying stays open until the time-out
        // reports it.
        Assert.True(Items.Tidying);
        TimeOut();
        Assert.False(Items.Tidying);
        Assert.Equal(["refused None -1"], Events);
    }

    [Fact]
    public void Other_peoples_options_never_crowd_out_the_heros_own()
    {
        // Must lie above 3 * MaxEntries, or the loop below would add the hero's own numbers. For a
        // sword Own's third argument is the option's number, not a count.
        const int option = 500_000;
        Own(0, Sword, option);
        Items.Records.Add(new ITEM_OPTION_INFO { dwOptionIdx = option });
        for (uint seen = 1; seen <= 3 * BoundedCollections.MaxEntries; seen++)
            Items.Records.Add(new ITEM_OPTION_INFO { dwOptionIdx = seen });
        Items.Records.Add(new ITEM_OPTION_INFO { dwOptionIdx = option + 1 });
        Assert.NotNull(Items.OptionOf(Items.At(0)));
        Assert.True(Items.Options.ContainsKey(option + 1));
        // Old records are dropped to keep the limit, but neither the one used by an item in the
        // bag nor the newest.
        Assert.InRange(Items.Options.Count, BoundedCollections.MaxEntries / 2, BoundedCollections.MaxEntries);
    }

    [Fact]
    public void Stacks_are_split_merged_and_sold()
    {
        Own(0, Potion, 5).QuickPosition = 7;
        // Splitting off all 5 would leave an empty stack behind, so it is refused; 2 of 5 leaves 3
        // and 2.
        Assert.False(Items.Divide(0, 1, 5));
        Assert.True(Items.Divide(0, 1, 2));
        var split = ExpectMessage(MP.ITEM, P.MP_ITEM_DIVIDE_SYN, new MSG_ITEM_DIVIDE_SYN());
        Items.At(0)!.Durability = split.FromDur;
        Answer(P.MP_ITEM_DIVIDE_ACK, new ITEMOBTAINARRAY { ItemInfo = [Items.At(0)!, Make(1, Potion, split.ToDur)] });
        Assert.Equal("0:8000x3 1:8000x2", Slots());

        Items.Combine(0, 1);
        Next();
        Answer(P.MP_ITEM_COMBINE_ACK, new MSG_ITEM_COMBINE_SYN { FromPos = 0, ToPos = 1, ToDur = 5 });
        // The quick slot belonged to the stack that vanished, so the merged stack must take it
        // over.
        Assert.Equal(("1:8000x5", 7), (Slots(), Items.At(1)!.QuickPosition));

        Events.Clear();
        // The first sale leaves 2 of 5. Asking for 99 then sells just those 2, and the cell is
        // reported as deleted before the sale is confirmed.
        foreach (var count in new[] { 3, 99 })
        {
            Items.Sell(1, 1, count);
            Grant<MSG_ITEM_SELL_SYN>(P.MP_ITEM_SELL_SYN, P.MP_ITEM_SELL_ACK);
        }
        Assert.Equal(["confirmed Sell", "sold 3 of 5 False", "deleted 1", "confirmed Sell", "sold 2 of 2 True"], Events);
    }

    [Fact]
    public void Answers_that_come_after_the_time_out_still_change_the_bag()
    {
        Own(0, Sword);
        Own(1, Potion, 5);
        Items.Move(0, 10);
        TimeOut();
        Items.Buy(1, Potion, 2);
        TimeOut();
        Assert.True(Items.Move(1, 11));

        // Both requests were given up, yet their late answers still change the bag. They raise no
        // event and leave the newer move pending, which is why "confirmed Move" appears once.
        GrantMove(); // the first one
        Next();
        Answer(P.MP_ITEM_BUY_ACK, new ITEMOBTAINARRAY { ItemInfo = [Make(2, Potion, 2)] });
        Assert.Equal(ItemOp.Move, Items.Pending);
        GrantMove();
        Assert.Equal("2:8000x2 10:11000 11:8000x5", Slots());
        Assert.Equal(["refused Move -1", "buy refused -1", "confirmed Move"], Events);
    }

    [Fact]
    public void A_late_refusal_does_not_cost_the_next_move_its_answer()
    {
        Own(0, Sword);
        Items.Move(0, WeaponSlot);
        Next();
        TimeOut();
        Items.Move(0, 5);
        // The refusal does not say which move it means. It is charged to the expired one, so the
        // move to 5 stays open for its own answer.
        AnswerCode(P.MP_ITEM_ERROR_NACK, 9);
        GrantMove();
        Assert.Equal("5:11000", Slots());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Items_from_the_guild_warehouse_arrive_even_after_it_is_closed(bool closed)
    {
        const int cell = GuildSession.WarehouseStart;
        Character.MunpaID = 5;
        var store = Client.Guild.Warehouse;
        Assert.True(store.OpenWarehouse(0));
        Answer(P.MP_ITEM_GUILD_WAREHOUSE_INFO_ACK, new GuildWarehouseTab { Items = [Make(cell, Sword)] });
        Next();
        Own(3, Potion, 5);
        Assert.True(store.MoveItem(store.Storage[cell], 0));
        var taken = ExpectMessage(MP.ITEM, P.MP_ITEM_MOVE_SYN, new MSG_ITEM_MOVE_SYN());
        Assert.False(Items.Move(3, 4), "one change of the bag at a time");
        // Closing the warehouse frees the bag for other moves, although the sword is still on its
        // way. Its answer must be recognised later while the potion's move is pending.
        if (closed)
        {
            store.CloseWarehouse();
            // Takes what closing has sent off the queue, so that GrantMove finds the potion's move
            // next.
            Next();
            Assert.True(Items.Move(3, 4));
        }
        Answer(P.MP_ITEM_MOVE_ACK, taken);
        if (closed) GrantMove();
        Assert.Equal(closed ? "0:11000 4:8000x5" : "0:11000 3:8000x5", Slots());
        Assert.False(Items.Busy);
    }

    [Fact]
    public void Nothing_moves_changes_or_uses_what_is_offered_in_a_trade()
    {
        var sword = Own(3, Sword);
        var other = Own(5, Sword);
        var tool = Own(6, ItemIds.LockStone);
        Tell(MP.EXCHANGE, P.MP_EXCHANGE_START, new MSGBASE());
        Answer(P.MP_EXCHANGE_ADDITEM_ACK, new LinkItem { Item = sword, Slot = 1 }, MP.EXCHANGE);
        Assert.True(Client.Trade.IsOffered(sword.dwDBIdx));
        // The offered sword may be neither the item moved nor the one displaced, which is what the
        // move from 5 to 3 would do. The chain goes on only while each call returns false, so a
        // single success fails the test.
        Assert.False(Items.Move(3, 4) || Items.Move(5, 3) || Items.Discard(3) || Items.Sell(1, 3, 1) || Items.Use(3));
        Assert.False(Items.ApplyStone(tool, sword) || Client.Craft.Dissolve(sword));
        Items.SortBagPage(0);
        ExpectNoMessage();
        Assert.True(Items.ApplyStone(tool, other));
    }

    [Fact]
    public void Answers_without_a_request_change_nothing()
    {
        var potion = Own(0, Potion, 5);
        // Positions left unset are 0, the potion's cell, so a client that believed these answers
        // would move, use or sell it. Guarded counts three of the four.
        Answer(P.MP_ITEM_MOVE_ACK, new MSG_ITEM_MOVE_SYN { ToPos = 1 });
        Answer(P.MP_ITEM_USE_ACK, new MSG_ITEM_USE_SYN { wItemIdx = Potion, dwItemDBIdx = potion.dwDBIdx });
        Answer(P.MP_ITEM_SELL_ACK, new MSG_ITEM_SELL_SYN { SellItemNum = 5 });
        Answer(P.MP_ITEM_DISCARD_ACK, new MSG_ITEM_DISCARD_SYN { wItemIdx = Potion });
        Assert.Equal(("0:8000x5", 3), (Slots(), Items.Guarded));
    }

    [Fact]
    public void No_message_without_a_body_takes_an_item_or_a_coin()
    {
        Own(0, Potion, 5);
        Client.World!.Money = 700;
        // Sends all 256 protocol numbers in both categories. A missing field read as zero would
        // point at cell 0, where the potions lie.
        foreach (var category in new[] { MP.ITEM, MP.ITEMEXT })
            for (var protocol = 0; protocol <= byte.MaxValue; protocol++) Answer(protocol, new MSGBASE(), category);
        Assert.Equal(("0:8000x5", 700u), (Slots(), Client.World.Money));
    }

    [Fact]
    public void A_page_is_sorted_one_move_at_a_time()
    {
        Own(0, 5);
        Own(2, 3);
        Own(7, 9);
        // Sorts by item number and closes the gaps. Each granted move makes the client send the
        // next one, until the page is in order and Busy ends.
        Items.SortBagPage(0);
        while (Items.Busy) GrantMove();
        Assert.Equal("0:3 1:5 2:9", Slots());
        Items.SortBagPage(0);
        ExpectNoMessage();
    }

    [Fact]
    public void A_use_takes_one_piece_but_not_a_summon_item()
    {
        Lookups.IsReusableSummonItem = id => id == 16400;
        Own(0, Potion, 2);
        Own(1, 16400);
        // Unlike moves, several uses may be open together, so both are sent before either is
        // answered.
        foreach (var pos in new[] { 0, 1 }) Items.Use(pos);
        Assert.True(Items.AwaitingUseReply);
        while (Items.UsePending > 0) Grant<MSG_ITEM_USE_SYN>(P.MP_ITEM_USE_SYN, P.MP_ITEM_USE_ACK);
        Assert.Equal("0:8000x1 1:16400", Slots());
    }

    [Fact]
    public void A_use_that_was_never_answered_holds_up_no_later_one()
    {
        Own(0, Potion, 5);
        Items.Use(0);
        Next();
        TimeOut();
        Items.Use(0);
        Assert.True(Items.AwaitingUseReply);
        // Answers the second use, since the first request was taken off the queue. A first use
        // still counted as open would keep AwaitingUseReply true.
        Grant<MSG_ITEM_USE_SYN>(P.MP_ITEM_USE_SYN, P.MP_ITEM_USE_ACK);
        Assert.False(Items.AwaitingUseReply);
    }

    /// <summary>
    /// The message brings the new total, so the client works out the gain itself: 150 - 100 = 50. A
    /// fall to 40 is stored without a notice.
    /// </summary>
    [Theory]
    [InlineData(150u, "Chat 120 50")]
    [InlineData(40u, "")]
    public void Only_a_rise_of_money_is_announced(uint total, string notice)
    {
        Client.World!.Money = 100;
        AnswerCode(P.MP_ITEM_OBTAIN_MONEY, total);
        Assert.Equal((total, notice), (Client.World.Money, Notices()));
    }

    [Fact]
    public void Coins_gold_and_fame_stop_at_zero()
    {
        var world = Client.World!;
        world.MallMoney = world.GoldMoney = world.Hero!.Fame = 5;
        // With flag 1 the amount is taken away, and 5 - 9 must end at 0, because an unsigned value
        // would wrap round to a huge one.
        foreach (var protocol in new[] { P.MP_ITEM_MALL_MONEY, P.MP_ITEM_GOLD_MONEY, P.MP_ITEM_SW_MONEY })
            Answer(protocol, new MSG_MONEY { bFlag = 1, dwTotalMoney = 9 });
        Assert.Equal((0u, 0u, 0u), (world.MallMoney, world.GoldMoney, Character.Fame));
        Assert.Equal(0u, world.Hero.HeroTotalInfo.Fame); // the fame bonus is calculated from this value

        world.Hero.Fame = 5;
        Answer(P.MP_ITEM_SW_MONEY, new MSG_MONEY { dwTotalMoney = 2 }); // only flag 1 tells of an item
        Assert.Equal(3u, world.Hero.Fame);
    }

    [Theory]
    [InlineData(P.MP_ITEM_ERROR_NACK, 5, "Chat 799")]
    [InlineData(P.MP_ITEM_ERROR_NACK, 6, "")]
    [InlineData(P.MP_ITEM_SHOPITEM_USE_NACK, 17, "Box 1435")]
    [InlineData(P.MP_ITEM_LUCKER_NACK, 7, "LuckerEnd False")]
    [InlineData(P.MP_ITEM_MALL_GOLD_GET_NACK, 1_500_000, "Box 2640 0 25 0")]
    [InlineData(P.MP_ITEM_SHOPITEM_INFO_ACK, 0, "Chat 785, ShopStorage False")]
    public void The_item_windows_are_told_what_to_show(int protocol, uint code, string notices)
    {
        // OriginalSaid holds only while Refused is being raised. The handler checks that in the
        // cases that raise it, and the last assertion checks that the mark is gone afterwards.
        Items.Refused += (_, _) => Assert.True(Items.OriginalSaid);
        AnswerCode(protocol, code);
        Assert.Equal(notices, Notices());
        Assert.False(Items.OriginalSaid);
    }

    [Fact]
    public void A_failed_upgrade_costs_its_materials_and_a_grade()
    {
        Own(0, Sword).Grade30 = 3;
        Own(1, Potion, 5);
        Own(2, 51000);
        ushort[] head = [0, 0, 1, 0, 0, 2, 0, 999, Potion, 1];
        // Boxing keeps each value's own type, so the ten head values stay ushort and the last one
        // uint.
        Tell(MP.ITEMEXT, P.MP_OFFICIAL_UPGRADE_ACK, 137, [HeroId, .. head.Cast<object>(), 2u]);
        Assert.Equal(("0:11000 1:8000x3", 2u), (Slots(), Items.At(0)!.Grade30));
        Assert.Equal("Chat 2740, sound 1676", Notices());
    }

    [Fact]
    public void An_inlay_uses_up_tool_and_gems_by_requests_of_their_own()
    {
        var sword = Own(0, Sword);
        var tool = Own(1, ItemIds.InlayTool);
        var gem = Own(2, ItemIds.FirstGem);
        sword.StoneIdx = 4;
        // A stone value of 1 marks an open socket, so this sword has the first two. A gem for the
        // third is refused, and so is one gem used for two sockets.
        Items.StoneOptions[4] = new() { dwItemStone0 = 1, dwItemStone1 = 1 };
        Assert.False(Items.ApplyStone(tool, sword, [null, null, gem, null, null])); // no socket there
        Assert.False(Items.ApplyStone(tool, sword, [gem, gem, null, null, null]));
        Assert.True(Items.ApplyStone(tool, sword, [null, gem, null, null, null]));
        // An open socket left alone goes out as 1, a place without a socket as 0.
        Assert.Equal([1u, ItemIds.FirstGem, 0, 0, 0], ExpectMessage(MP.ITEM, P.MP_ITEM_STONE_XQ_SYN, new Inlay()).Values);

        var stones = new ITEM_STONE_OPTION_INFO { dwStoneOptionIdx = 9, dwItemStone1 = ItemIds.FirstGem };
        Answer(P.MP_ITEM_STONE_XQ_ACK, new SocketsChanged { TargetDbIdx = sword.dwDBIdx, Stones = stones });
        while (Items.UsePending > 0) Grant<MSG_ITEM_USE_SYN>(P.MP_ITEM_USE_SYN, P.MP_ITEM_USE_ACK);
        Assert.Equal(("0:11000", (uint)ItemIds.FirstGem), (Slots(), Items.SocketValues(sword)[1]));
    }

    [Fact]
    public void The_safes_code_is_in_no_trace()
    {
        var trace = new List<string>();
        Client.Connection.Trace = trace.Add;
        Client.Connection.TraceHex = true;
        Items.SafeCheckSyn("AAAAAA");
        Items.SafeChangeSyn("AAAAAA", "AAAAAA", SafeChange.Change);
        // Proves that both messages were traced, since the next check would also pass on an empty
        // list. It looks for "41 41" too, because 41 is the hexadecimal code of "A".
        Assert.Equal(2, trace.Count);
        Assert.DoesNotContain(trace, line => line.Contains("41 41") || line.Contains("AAAAAA"));
    }

    /// <param name="before">Bytes between the hero's id and the 80 cells.</param>
    private sealed class TidyAnswer(int before, ITEMBASE[] items) : IWireStruct
    {
        public void Write(ByteWriter w)
        {
            w.U32(HeroId);
            w.Zero(before);
            // Empty cells are written as blank items, because the reader finds each cell by its
            // fixed size.
            for (var pos = 0; pos < 80; pos++) (items.FirstOrDefault(item => item.Position == pos) ?? new()).Write(w);
            w.U16(10); // seconds until the next
        }

        public void Read(ByteReader r) => throw new NotSupportedException();
    }

    [Fact]
    public void A_lock_and_a_seal_that_come_late_count_and_use_their_stone_up()
    {
        var (stone, sword) = (Own(0, ItemIds.LockStone), Own(1, Sword));
        Assert.True(Items.ApplyStone(stone, sword));
        TimeOut();
        // Puts a different object with the same database number into the cell. The late answer
        // must therefore find the sword by number and not through the object kept from the
        // request.
        Items.Put(new() { dwDBIdx = sword.dwDBIdx, wIconIdx = Sword, Position = 1 }); // the server has sent the item again meanwhile
        // Clears the queue, so that the message found after the answer is the one that uses up the
        // stone.
        while (Next() != null) { }
        Answer(P.MP_ITEM_LOCKEX_ACK, new MSG_DWORD2 { dwData1 = sword.dwDBIdx, dwData2 = 1 });
        Assert.True(Items.At(1)!.IsLocked);
        Assert.NotNull(Next());

        var costume = Own(MallBag + 1, 55101);
        Items.SealOpen(Own(MallBag, ItemIds.SealScroll));
        Items.SealItem = costume;
        Assert.True(Items.SealSyn());
        TimeOut();
        Items.SealOpen(null);
        // This answer names no item and the window is already closed, so the client must have
        // remembered the costume from its request.
        Answer(P.MP_ITEM_SHOPITEM_SEAL_ACK, new MSGBASE(HeroId));
        Assert.True(costume.IsSealed);
    }
}
