/*
 * Sells the hero's items into the buy stall being visited. Sell starts from an item and picks the
 * slot, Start begins with a slot and can pick the item itself, and both end in Confirm. No state
 * is kept here: slot number and item travel through the questions, and Wanted reads the slot anew
 * each time because its owner can change it meanwhile.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.Game.Legacy.StallKit;

namespace VQ.Game.Legacy;

/// <summary>Selling into a visited buy stall: which item, how many, whether at this price, and the request.</summary>
internal static class StallSelling
{
    private const int AskOneMsg = 164, AskManyMsg = 165, CountMsg = 186, OnQuickBarMsg = 348, ChangedMsg = 1218, RareMsg = 1219,
        ReinforcedMsg = 1220, MallBoundMsg = 1223, ChooseSlotMsg = 1225, EmptySlotMsg = 1226, NotOwnedMsg = 1227, BoundMsg = 2266;

    /// <summary>Sells an item of the bag to the slot that pays the most for its kind.</summary>
    public static void Sell(ITEMBASE item)
    {
        // Needs a session. Empty and hidden slots are filtered out first, and of equal prices the
        // first slot wins.
        var best = Session!.Buy.Where(listing => listing is { Hidden: false } && listing.Item.InfoIdx == item.InfoIdx)
            .MaxBy(listing => listing!.Price);
        if (best == null) GameMessages.Line("แผงนี้ไม่รับซื้อไอเทมนี้");
        else Start(best.Slot, item);
    }

    /// <param name="slot">Negative while none is chosen.</param>
    /// <param name="chosen">Null for the plainest of its kind.</param>
    public static void Start(int slot, ITEMBASE? chosen = null)
    {
        if (Session is not { Guest: true }) return;
        // Has to come before Wanted, which uses the slot as an index.
        if (slot < 0) Say(ChooseSlotMsg);
        else if (Wanted(slot) is not { } wanted) Say(EmptySlotMsg);
        else if ((chosen ?? PlainestLike(wanted.Item.InfoIdx)) is not { } item) Say(NotOwnedMsg);
        else if (Refusal(item) != 0) Say(Refusal(item));
        else if (Pieces(item) < 2) Confirm(slot, item, 1);
        else ItemUi?.AskCount(ItemDb.Msg(CountMsg), Math.Min(Pieces(item), ItemTable.MaxStack), 1, n => Confirm(slot, item, n), null);
    }

    /// <summary>
    /// Null for an empty or hidden slot, and without a session.
    /// </summary>
    private static StallListing? Wanted(int slot) => Session?.Buy[slot] is { Hidden: false } listing ? listing : null;

    private static int Pieces(ITEMBASE item) => (int)ItemRules.Pieces(item);

    /// <summary>The hero's item of this kind that is worth the least, if possible one that may be sold.</summary>
    private static ITEMBASE? PlainestLike(int itemIdx)
    {
        // Shop kinds are looked for in their own bag, others in the inventory. False sorts before
        // true, so the order is: may be sold, no stone, lowest quality with negatives as 0, lowest
        // grade, first position. A refused item of quality 0 therefore loses to a sellable one of
        // quality 3.
        var bag = (ItemDb.Get(itemIdx)?.Kind & ItemKind.Shop) > 0 ? ItemTable.ShopInven : ItemTable.Inventory;
        return LegacyKit.Game!.Items.All.Where(item => item.InfoIdx == itemIdx && ItemTable.Of(item.Position) == bag)
            .OrderBy(item => Refusal(item) != 0)
            .ThenBy(item => item.StoneIdx != 0)
            .ThenBy(item => Math.Max(0, item.ItemQuality))
            .ThenBy(item => item.Grade30)
            .ThenBy(item => item.Position)
            .FirstOrDefault();
    }

    /// <summary>
    /// Returns the message for the first reason against the sale, or 0 if there is none. Shop kinds
    /// skip the rare and durability checks. An item unknown to ItemDb is refused.
    /// </summary>
    private static int Refusal(ITEMBASE item)
    {
        if (ItemDb.Get(item.InfoIdx) is not { } info) return ChangedMsg;
        if (ItemRules.MallBound(info, item.IsSealed)) return MallBoundMsg;
        var fromMall = (info.Kind & ItemKind.Shop) != 0;
        if (!fromMall && item.RareIdx != 0) return RareMsg;
        if (!fromMall && info.IsEquip && !ItemRules.IsStackable(info) && item.Durability != 0) return ReinforcedMsg;
        if (item.QuickPosition != 0) return OnQuickBarMsg;
        return item.ItemStatic is ITEMBASE.StaticBound or ITEMBASE.StaticLocked or ITEMBASE.StaticWhole ? BoundMsg : 0;
    }

    private static void Confirm(int slot, ITEMBASE item, int count)
    {
        // Time may have passed since the count was asked for, so the slot must still want the same
        // kind of item.
        if (count <= 0 || Wanted(slot) is not { } wanted || wanted.Item.InfoIdx != item.InfoIdx)
        {
            Say(ChangedMsg);
            return;
        }
        // The stack may have shrunk: if 50 were asked for and 30 are left, the question is about
        // 30.
        count = Math.Min(count, Pieces(item));
        var game = LegacyKit.Game!;
        var price = GameText.Num(wanted.Price);
        var question = Pieces(item) > 1
            ? ItemDb.Msg(AskManyMsg, NameOf(item.InfoIdx), count, price, GameText.Num((long)wanted.Price * count))
            : ItemDb.Msg(AskOneMsg, ItemTitles.TradeItemTitle(game, item), price);
        // The owner may change the slot while the question is open.
        var offer = Offer.Of(() => (Terms(slot), Offer.Piece(game, item)),
            _ => Wanted(slot) is { } now && game.Items.Held(item) is { } held && Session!.SellItem(now, held, (uint)count));
        // On acceptance the slot and the held item are looked up again, and nothing is sent if
        // either is gone. The count remains the one named in the question.
        GameMessages.Ask(question, offer.Accept);
    }

    /// <summary>
    /// A tuple of values, so two readings of a slot are equal when their contents are.
    /// </summary>
    private static (int Item, uint Price, uint Gold)? Terms(int slot) =>
        Wanted(slot) is { } wanted ? (wanted.Item.InfoIdx, wanted.Price, wanted.Gold) : null;
}
