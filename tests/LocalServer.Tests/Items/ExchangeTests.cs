/*
 * Tests the exchange, which gathers payments, gifts and takings for a bag and applies them
 * together on Commit or not at all. A test builds an exchange from chained steps, commits it, and
 * then compares the bag, the purse and the fault. Commit answers false when a step has failed, but
 * throws if the bag has changed since the exchange was opened.
 */
using static VQ.LocalServer.Tests.WorldFixture;

namespace VQ.LocalServer.Tests;

public sealed class ExchangeTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so each begins with a fresh world and a full bag.
    /// </summary>
    private readonly WorldFixture stage = new();
    private readonly Belongings bag; // 1000 money, 20 potions at 0, books at 60 and 64

    public ExchangeTests() => bag = stage.Bring("Buyer").Hero!.Items;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Given_items_fill_stacks_and_go_to_the_right_bag()
    {
        // The 20 potions at 0 are filled up to 1000 with 980 of the 1500, and the other 520 open a
        // stack at 1. Swords don't stack: they have the count 0 and take 2 and 3. The ticket goes
        // to another bag, at 390.
        var exchange = bag.Exchange().Pay(1000).Give(Potion, 1500).Give(Sword, 2).Give(Ticket);
        Assert.True(exchange.Commit());
        Assert.Equal([(0, 1000u), (1, 520u), (2, 0u), (3, 0u), (390, 0u)],
            exchange.Changed.Select(item => ((int)item.Position, item.Count)));
        Assert.Equal(bag.All.Count(), bag.All.DistinctBy(item => item.Id).Count());
        Assert.Equal(0, bag.Balance(Purse.Money));
    }

    [Fact]
    public void A_single_piece_from_before_its_kind_stacked_counts_when_others_join_it()
    {
        // A count of 0 stands for one piece, so one more makes 2. Of the next 999, 998 fill the
        // stack to 1000 and 1 goes to the next place.
        Assert.True(bag.Exchange().Replace(bag.At(0)! with { Count = 0 }).Commit());
        Assert.True(bag.Exchange().Give(Potion).Commit());
        Assert.Equal(2u, bag.At(0)!.Count);
        Assert.True(bag.Exchange().Give(Potion, 999).Commit());
        Assert.Equal((1000u, 1u), (bag.At(0)!.Count, bag.At(1)!.Count));
    }

    [Fact]
    public void One_step_that_fails_undoes_the_others()
    {
        (Func<Exchange, Exchange> Step, ExchangeFault Fault)[] cases =
        [
            (exchange => exchange.Pay(991), ExchangeFault.TooPoor),
            (exchange => exchange.Pay(-5), ExchangeFault.TooPoor),
            (exchange => exchange.Pay(1, Purse.Mall), ExchangeFault.TooPoor),
            (exchange => exchange.Earn(Belongings.MostMoney), ExchangeFault.PurseFull),
            (exchange => exchange.Give(Sword, 78), ExchangeFault.NoRoom),
            (exchange => exchange.Put(Item.New(Sword), 60), ExchangeFault.NoRoom),
            (exchange => exchange.Spend(0, 20), ExchangeFault.NoSuchItem),
            (exchange => exchange.Give(4711), ExchangeFault.NoSuchItem),
        ];
        Item[] before = [.. bag.All];
        foreach (var (step, fault) in cases)
        {
            // Each case follows two good steps, which leave 990 money and 19 potions. That is why
            // paying 991 or spending 20 fails. The good steps must be undone as well, so the purse
            // is back at 1000.
            var exchange = step(bag.Exchange().Pay(10).Spend(0));
            Assert.False(exchange.Commit());
            Assert.Equal((fault, 1000), (exchange.Fault, bag.Balance(Purse.Money)));
            Assert.Equal(before, bag.All);
        }
    }

    [Fact]
    public void Pledged_and_owed_items_cannot_be_used()
    {
        const int slot = 390;
        var hero = stage.Bring("Trader").Hero!;
        hero.Items.Exchange().Give(Ticket).Commit();
        var good = hero.MallItem(slot)!;
        foreach (var bound in new[] { hero.Items.Pledged, hero.Items.Owed })
        {
            // An item bound in either way is treated as if it weren't there, both when it is
            // looked up and when it is spent.
            bound.Add(good.Id);
            Assert.Null(hero.MallItem(slot));
            Assert.Null(hero.MallItemWithId(good.Id));
            Assert.False(hero.Items.Exchange().Spend(slot).Commit());
            bound.Clear();
        }
        Assert.Equal(good, hero.MallItem(slot));
    }

    [Fact]
    public void A_refused_exchange_uses_up_no_ids()
    {
        var last = stage.World.Book.NewId();
        Assert.False(bag.Exchange().Pay(1001).Give(Sword, 5).Commit());
        Assert.False(bag.Exchange().Give(Sword, 78).Commit());
        // Two refusals lie between the two calls of NewId, yet the numbers follow each other
        // directly.
        Assert.Equal(last + 1, stage.World.Book.NewId());
    }

    [Theory]
    [InlineData(1000, true)]
    [InlineData(1001, false)]
    public void A_trade_happens_on_both_sides_or_on_neither(int price, bool happens)
    {
        var other = stage.Bring("Seller").Hero!.Items;
        var buyer = bag.Exchange();
        var seller = other.Exchange();
        // The seller's steps run as the argument of Give, so the 5 potions taken there are what
        // the buyer gets. At 1001 the buyer is too poor, and the seller's half, though valid by
        // itself, must not happen either.
        buyer.Pay(price).Give(seller.Earn(price).Take(0, 5)!);
        Assert.Equal(happens, Exchange.Commit(seller, buyer));
        Assert.Equal(happens ? (25, 15, 2000) : (20, 20, 1000),
            (bag.Count(Potion, Slots.Bag), other.Count(Potion, Slots.Bag), other.Balance(Purse.Money)));
    }

    [Fact]
    public void An_exchange_that_was_overtaken_cannot_bring_an_item_back()
    {
        // This exchange is opened while the book at 60 is still there. Committing it after the
        // book was spent has to throw, or its older view of the bag could restore the book.
        var slow = bag.Exchange().Pay(1);
        Assert.True(bag.Exchange().Spend(60).Commit());
        Assert.Throws<InvalidOperationException>(() => slow.Commit());
        Assert.Null(bag.At(60));
    }
}
