/*
 * Leads a visitor from a chosen listing to the purchase request. Start asks for a count first if
 * the listing holds several pieces, which continues in AskForMany; a single piece goes straight to
 * Confirm. Answers arrive later, so each step finds the listing again by its item's id, and
 * CheckCanBuy is repeated just before the request is sent.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.Game.Legacy.StallKit;

namespace VQ.Game.Legacy;

/// <summary>Buying from a visited stall: how many, whether at this price, and the request.</summary>
internal sealed class StallPurchase(SellStallWindow window)
{
    private const int NoMoneyMsg = 117, NoRoomMsg = 354, ChangedMsg = 358, CountMsg = 638, NoGoldMsg = 2105, AskManyMsg = 2106,
        AskOneMsg = 2109;

    public void Start(StallListing listing)
    {
        var item = listing.Item;
        // The question allows up to a full stack, whatever the listing holds; AskForMany compares
        // the answer with the real number of pieces.
        if (ItemRules.Pieces(item) > 1)
            ItemUi?.AskCount(ItemDb.Msg(CountMsg), ItemTable.MaxStack, 1, count => AskForMany(item.Id, count), null);
        else if (CheckCanBuy(listing, 1, withGold: true))
            Confirm(listing, 1, ItemDb.Msg(AskOneMsg, ItemTitles.TradeItemTitle(LegacyKit.Game!, item), listing.Price, listing.Gold));
    }

    private void AskForMany(uint db, long count)
    {
        if (Session?.SellByDb(db) is not { } listing)
        {
            GameMessages.Line(Txt.StallItemGone);
            return;
        }
        var pieces = ItemRules.Pieces(listing.Item);
        // A count of 0 or less ends the purchase without a message.
        if (count > pieces) GameMessages.Line(GameLanguage.Fill(Txt.StallHasOnly, pieces));
        else if (count > 0 && CheckCanBuy(listing, count, withGold: false))
        {
            var price = listing.Price;
            var gold = listing.Gold;
            Confirm(listing, count, ItemDb.Msg(AskManyMsg, NameOf(listing.Item.InfoIdx), count, price, gold, count * price, count * gold));
        }
    }

    // The owner may change the price while the question is open: yes is only good for what it said.
    private void Confirm(StallListing asked, long count, string question)
    {
        var db = asked.Item.Id;
        // Copied as values to compare with later: if the question said 500 and the listing now
        // costs 600, the yes is answered with a message and nothing is bought.
        var terms = (asked.Price, asked.Gold);
        GameMessages.Ask(question, () =>
        {
            if (Session?.SellByDb(db) is not { } listing) GameMessages.Line(Txt.StallItemGone);
            else if (!listing.Published || terms != (listing.Price, listing.Gold)) GameMessages.Line(Txt.StallPriceChanged);
            else if (CheckCanBuy(listing, count, withGold: true)) Session.BuyItem(listing, (uint)count);
        });
    }

    /// <summary>
    /// Tells the player the first obstacle found and returns false; without a hero it does so
    /// silently. The item must still be the one selected in the window. With withGold false the
    /// gold is left to the later check in Confirm.
    /// </summary>
    private bool CheckCanBuy(StallListing listing, long count, bool withGold)
    {
        if (LegacyKit.Game is not { World: { } hero } game) return false;
        if (hero.Money < count * listing.Price) Say(NoMoneyMsg);
        else if (withGold && hero.GoldMoney < count * listing.Gold) Say(NoGoldMsg);
        else if (game.Items.FreeInBag < 0) Say(NoRoomMsg);
        else if (listing.Item.Id != window.SelectedDb) Say(ChangedMsg);
        else return true;
        return false;
    }
}
