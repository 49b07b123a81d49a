/*
 * Builds an item's tooltip and appends the lines for its price. Sold serves listings of a sell
 * stall, with money and gold; Wanted serves the slots of a buy stall and Viewed the rows of a
 * stall seen from afar, both through Priced.
 */
using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>An item's tooltip with what it costs in a stall.</summary>
internal static class StallTips
{
    private const int Unpriced = 114, Each = 199, Price = 214, Total = 1206, GoldEach = 2102, GoldTotal = 2103, Gold = 2104; // messages

    public static List<TipLine> Of(ITEMBASE item) => Of(item.InfoIdx, item);

    public static List<TipLine> Sold(StallListing listing)
    {
        var tip = Of(listing.Item);
        var count = ItemRules.Pieces(listing.Item);
        if (!listing.Published) return [.. tip, new(ItemDb.Msg(Unpriced), TipColor.SetName)];
        // The kind decides, not the count: a stackable item with one piece still gets lines for
        // each and total.
        if (!ItemRules.IsStackable(listing.Item.InfoIdx)) return [.. tip, Line(Price, listing.Price), Line(Gold, listing.Gold)];
        return
        [
            .. tip, Line(Each, listing.Price), Line(GoldEach, listing.Gold),
            Line(Total, count * listing.Price), Line(GoldTotal, count * listing.Gold),
        ];
    }

    /// <summary>
    /// A price of 200 and a volume of 5 give 200 each and 1,000 in total; a volume of 1 gives just
    /// the price.
    /// </summary>
    public static List<TipLine> Wanted(StallListing listing) =>
        Priced(Of(listing.Item.InfoIdx, null), listing.Price, listing.Volume > 1 ? listing.Volume : null);

    /// <summary>
    /// Dur is used as a number of pieces only for stackable kinds.
    /// </summary>
    public static List<TipLine> Viewed(StallViewRow row) =>
        Priced(Of(row.ToItem()), row.Price, ItemRules.IsStackable((int)row.ItemIdx) ? row.Dur : null);

    private static List<TipLine> Priced(List<TipLine> tip, long price, long? count) => count is { } pieces
        ? [.. tip, Line(Each, price), Line(Total, price * pieces) with { Color = TipColor.Default }]
        : [.. tip, Line(Price, price)];

    private static List<TipLine> Of(int itemIdx, ITEMBASE? item) =>
        ItemTooltip.Build(itemIdx, item, LegacyKit.Game?.Items, GameSystems.I?.Bag.Window.Facts);

    private static TipLine Line(int message, long sum) => new(ItemDb.Msg(message, GameText.Num(sum)), TipColor.SetName);
}
