/*
 * Puts an item dropped on the hero's sell stall up for sale and carries the question for its price
 * to an end. Drop registers the item with the session and selects it, while AskPrice opens the
 * question and remembers which item it concerns. The answer leads to Publish or Withdraw, and both
 * go through EndQuestion. Only the item's id is kept in between, so the listing is looked up anew
 * when the answer comes, and nothing is sent if it has gone.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.Game.Legacy.StallKit;

namespace VQ.Game.Legacy;

/// <summary>Lists an item in the hero's sell stall and asks for its price. Without a price it is withdrawn again.</summary>
internal sealed class StallPricing(SellStallWindow window)
{
    private const int OnQuickBarMsg = 348, FullMsg = 349, WornMsg = 359, TooCheapMsg = 637, PriceMsg = 639, PiecePriceMsg = 642,
        MallBoundMsg = 1223, UniqueMsg = 1673, LockedMsg = 2124, BoundMsg = 2126, WholeMsg = 2266;

    /// <summary>
    /// Id of the item whose price is being asked; 0 while no question is open.
    /// </summary>
    private uint pendingDb;

    public bool Asking => pendingDb != 0;

    public void Forget() => pendingDb = 0;

    /// <summary>Withdraws the item when the question for its price has been closed without an answer.</summary>
    public void WithdrawIfUnpriced()
    {
        // A missing ItemUi counts as a closed question too, so the item does not stay listed
        // without a price.
        if (Asking && ItemUi is not { CountOpen: true }) Withdraw();
    }

    /// <param name="pos">Position of the item that was dropped on the stall.</param>
    public void Drop(int pos)
    {
        if (Asking || Session is not { Mine: true, StallDisabled: false } stall || LegacyKit.Game!.Items.At(pos) is not { } item) return;
        if (ItemTable.Of(pos) == ItemTable.Weared) Say(WornMsg);
        if (!ExchangeSession.Tradable(pos) || ItemDb.Get(item.InfoIdx) is not { Kind: not ItemKind.ChangeLock } info) return;
        var refusal = Refusal(item, info);
        if (refusal != 0) Say(refusal, NameOf(item.InfoIdx));
        // An item that is already listed is passed over without a message.
        if (refusal != 0 || stall.SellByDb(item.Id) != null) return;
        if (stall.LinkedCount >= StallSession.SellCells) Say(FullMsg);
        else if (stall.RegisterSell(item)) window.Select(item.Id);
    }

    public void AskPrice(uint db)
    {
        if (Session?.SellByDb(db) is not { } listing || ItemUi is not { } ui) return;
        pendingDb = db;
        window.Select(db);
        var title = ItemDb.Msg(ItemRules.IsStackable(listing.Item.InfoIdx) ? PiecePriceMsg : PriceMsg);
        // Offers the present price again, but at least 1, because Publish turns down anything
        // lower.
        ui.AskAmount(title, uint.MaxValue, Math.Max(1, listing.Price), Publish, Withdraw);
    }

    /// <summary>
    /// Returns the message that explains the refusal, or 0 when the item may be listed.
    /// </summary>
    private static int Refusal(ITEMBASE item, ItemInfo info)
    {
        if (info.Kind == ItemKind.Unique && !OfferRules.UniqueExchangeFlag(item.InfoIdx)) return UniqueMsg;
        return item.ItemStatic switch
        {
            ITEMBASE.StaticWhole => WholeMsg,
            ITEMBASE.StaticLocked => LockedMsg,
            ITEMBASE.StaticBound => BoundMsg,
            _ => ItemRules.MallBound(info, item.IsSealed) ? MallBoundMsg : item.QuickPosition != 0 ? OnQuickBarMsg : 0,
        };
    }

    private void Publish(long price)
    {
        if (price < 1)
        {
            Say(TooCheapMsg);
            Withdraw();
        }
        else if (EndQuestion() is { } listing)
        {
            // The price travels as 32 bits: 5,000,000,000 is sent as 4,294,967,295 instead of
            // wrapping round.
            Session!.SetStatus(listing, publish: true, (uint)Math.Min(price, uint.MaxValue));
        }
    }

    private void Withdraw()
    {
        if (EndQuestion() is { } listing) Session!.Delete(listing);
    }

    private StallListing? EndQuestion()
    {
        // Must come before the id is cleared, or the listing could no longer be found. The redraw
        // comes last so that the window already sees Asking as false.
        var listing = Session?.SellByDb(pendingDb);
        pendingDb = 0;
        window.Redraw();
        return listing;
    }
}
