/*
 * Drives the coin features through the real interface: it opens the market's web page from a
 * shortcut, buys a listed item for coins, then exchanges money for 120 coins at an NPC's pool
 * window. Play runs the steps in that order, and each of the two deals notes the balances at its
 * own start, so they pass no state to each other. Clicks are followed by waits on session or
 * window state with a time limit, because the results arrive some frames later.
 */
using System.Collections;
using VQ.Game.Flow;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The coin shortcuts, a purchase in the market, and a swap with the pool.</summary>
[Plays("coins")]
internal sealed class CoinScenario : DealScenario
{
    private const string Market = "nft market", Pool = "pool exchange";

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return Click("vq market shortcut");
        Check(WebLinks.LastUrl == WebLinks.MarketPage, "the shortcut leads to the market's page");
        yield return Buy();
        yield return Swap();
        Pass("bought in the market, swapped with the pool");
    }

    private IEnumerator Buy()
    {
        Step("market");
        var coins = Coins;
        yield return Click("nft market shortcut");
        yield return ClickCaption("Items/dialogs/item-options", "ดูสเตตัสและซื้อในเกม");
        // More listings than one page holds are required, so a market that has finished loading
        // with a single page doesn't pass.
        yield return Wait(() => Game.NftMarket is { Loading: false, Listings.Count: > NftMarketSession.PageSize }, 5,
            "two pages of listings");
        // The listing is kept in a local because its item id, price and grade are compared with
        // the bag after the purchase.
        var listing = Game.NftMarket.Listings[1];
        yield return Click($"{Market}/panel/listings/view/content/listing {listing.Id}");
        yield return Shot("coins_market");
        // Enter must open the chat while the market is on the screen, and a second Enter must end
        // it, before the purchase goes on with clicks.
        yield return Hand.Press(Key.Return);
        yield return Wait(() => Sys.ChatUi.Typing, 2, "the chat beside the market");
        yield return Hand.Press(Key.Return);
        yield return Wait(() => !Sys.ChatUi.Typing, 2, "the end of the chat line");
        yield return Click(Market + "/panel/buy nft");
        yield return Shot("coins_question");
        yield return ClickCaption(Market, "ยืนยัน");
        yield return Wait(() => Items.Find(listing.Item.Id) != null, 5, "the item in the bag");
        var item = Items.Find(listing.Item.Id)!;
        // Coins must have dropped by exactly the listed price, and the item must have kept its
        // grade and have rare data on the client.
        Check(Coins == coins - listing.Price && item.Grade30 == listing.Item.Grade30 && Items.RareOf(item) != null, "what was bought");
        yield return Hand.Press(Key.Escape);
        yield return Wait(() => Find(Market) == null, 2, "the market to close");
    }

    private IEnumerator Swap()
    {
        Step("pool");
        var (money, coins) = (Money, Coins);
        Mock("level 10");
        yield return Warp(SwapNpc.X + 200, SwapNpc.Z + 200);
        yield return Wait(() => Sync.TalkToNpc(SwapNpc.Unique), 5, "the exchanger");
        yield return Wait(() => Find(Pool) != null && Game.Pool.Known, 10, "the pool's terms");
        yield return Pause(1);

        // The count of quote answers is taken before typing, so the check below sees only what
        // this input caused: entering the three digits of 120 may add one answer, not one for each
        // digit.
        var sent = Quotes();
        yield return Write(Pool + "/panel/VQ amount", "120");
        yield return Wait(() => Game.Pool.Quote is { Coins: 120 }, 5, "the quote");
        Check(Quotes() == sent + 1, "typing asked for more than one quote");
        // The amount is read from the quote before the exchange, as the expected money afterwards
        // is the old balance less this figure.
        var silver = Game.Pool.Quote!.Silver;
        yield return Shot("coins_pool", after: 0.2f);
        yield return Click(Pool + "/panel/exchange");
        yield return ClickCaption(Pool, "ยืนยัน");
        yield return Wait(() => (Money, Coins) == (money - silver, coins + 120), 5, "both balances");
        yield return Shot("coins_swapped", after: 0.2f);

        // Twice the NPC's range along X puts the hero surely out of reach, which must close the
        // window without a click.
        yield return Warp(SwapNpc.X + 2 * SwapNpc.RangeCm, SwapNpc.Z);
        yield return Wait(() => !Hud.PoolSwapOpen, 5, "the window to close far from the exchanger");

        static int Quotes() => Game.Stats.Get(MP.EXCHANGE, PoolSwapSession.QuoteAck)!.Count;
    }
}
