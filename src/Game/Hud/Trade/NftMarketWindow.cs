/*
 * Lists what is for sale on the coin market, shows the chosen listing in detail and buys it after
 * a question. Opening runs Begin, which requests the listings, and then Fill; afterwards Step
 * redraws the whole window when the session's version changes. As a redraw destroys the panel, the
 * chosen id and both scroll positions are kept in fields and put back by Fill. The session holds
 * the listings, the purchase under way and its result, and Status picks one line from them.
 */
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The coin market: its listings at the left, the chosen one's values at the right.</summary>
internal sealed class NftMarketWindow(HudUxel hud) : CoinWindow(hud, "nft market", new(900, 560), "-vqnftmarket")
{
    private const float RowPitch = 64, DetailGap = 8;

    /// <summary>
    /// The width is that of the detail box, 464, less the 4 that Scroller leaves free on each side.
    /// </summary>
    private static readonly TipWriter details =
        new(Width: 456, Padding: 12, DetailGap, LeastLine: 22, BelowLine: 2, TitleSize: 20, TextSize: 17);

    private static readonly Color chosenRow = new(0.3f, 0.24f, 0.1f, 0.9f), plainRow = new(1, 1, 1, 0.03f);

    /// <summary>
    /// The id of the chosen listing, not its row, so the choice holds when the list changes order.
    /// Fill replaces an id that is no longer listed.
    /// </summary>
    private uint pick;
    /// <summary>
    /// The session version that the panel shows; Fill sets it and Step compares it.
    /// </summary>
    private int drawn;
    /// <summary>
    /// Begin sets both to 1, the starting position. Choose resets only the detail's, so the list
    /// stays where the player left it.
    /// </summary>
    private float listScroll = 1, tipScroll = 1;
    private bool demoBought;

    /// <summary>
    /// Opening this window closes the systems window first; otherwise this condition would close it
    /// again at the next tick.
    /// </summary>
    protected override bool MustClose => Hud.Systems.IsOpen;

    protected override void Begin(GameClient game)
    {
        pick = 0;
        listScroll = tipScroll = 1;
        Refresh(game.NftMarket);
    }

    protected override void Step(GameClient game)
    {
        var market = game.NftMarket;
        // A demonstration started with "buy" buys the first listing of another seller without
        // asking. The flag is not reset by Begin, so reopening does not buy again.
        if (Demo == "buy" && !demoBought && !Waiting(market) && market.Listings.FirstOrDefault(one => !one.Mine) is { } first)
        {
            demoBought = true;
            pick = first.Id;
            market.Buy(first);
        }
        // Step does not run while the question is open, so a change that arrives then is drawn
        // later.
        if (drawn != market.Version) Draw();
    }

    protected override void Fill(RectNode panel, GameClient game)
    {
        var market = game.NftMarket;
        var coins = game.World!.GoldMoney;
        drawn = market.Version;
        // When the chosen listing is gone, the first one takes its place. This must come before
        // DrawListings, which marks the row whose id equals pick. Choose runs only for a different
        // id, so a plain redraw keeps the detail's scroll.
        var chosen = market.Listings.FirstOrDefault(listing => listing.Id == pick) ?? market.Listings.FirstOrDefault();
        if (chosen != null && chosen.Id != pick) Choose(chosen);

        HudKit.Text(panel, "ตลาด NFT", 25, Ui.Gold, TextAlign.MiddleLeft, new Rect(22, 8, 300, 44));
        HudKit.Text(panel, "VQ ที่มี  " + GameText.Num(coins), 19, Ui.TextMain, TextAlign.MiddleRight, new Rect(500, 12, 320, 40));
        DrawListings(panel, market);
        DrawDetail(panel, chosen);
        var (status, color) = Status(market, chosen, coins);
        HudKit.Text(panel, status, 18, color, TextAlign.MiddleCenter, new Rect(414, 446, 464, 44));

        // The price may equal the balance: 500 VQ buys a listing at 500. Own listings cannot be
        // bought, nor can others during a load or another purchase.
        var buyable = chosen is { Mine: false } && chosen.Price <= coins && !Waiting(market);
        HudKit.Tab(panel, chosen == null ? "ซื้อ" : $"ซื้อ {GameText.Num(chosen.Price)} VQ", true, 21, new Rect(414, 496, 270, 50),
            buyable ? () => AskToBuy(market, chosen!) : null).Rt.Name = "buy nft";
        HudKit.Tab(panel, "รีเฟรช", false, 20, new Rect(698, 496, 180, 50), Waiting(market) ? null : () => Refresh(market))
            .Rt.Name = "refresh nft";
        HudKit.Text(panel, CoinTexts.Footer, 15, Ui.TextDim, TextAlign.MiddleCenter, new Rect(22, 504, 380, 36));
    }

    /// <summary>
    /// Blocks buying and refreshing alike, so the window starts no second request while one is
    /// running.
    /// </summary>
    private static bool Waiting(NftMarketSession market) => market.Loading || market.Buying != null;

    /// <summary>
    /// The first condition that holds wins. A purchase result therefore hides a failed load and a
    /// lack of VQ until ClearResult is called, by a refresh or by choosing another row.
    /// </summary>
    private static (string Text, Color Color) Status(NftMarketSession market, MarketListing? chosen, uint coins)
    {
        if (market.Buying != null) return ("กำลังซื้อ กรุณารอสักครู่", Ui.Gold);
        if (market.LastResult != NftMarketSession.NoResult)
            return (CoinTexts.NftMessage(market.LastResult), market.LastResult == NftMarketSession.Ok ? Ui.Gold : Warning);
        if (market.Incomplete) return (CoinTexts.NoAnswer, Warning);
        if (chosen is { Mine: true }) return ("รายการของคุณ · ตั้งราคาหรือยกเลิกได้ที่เว็บตลาด", Ui.Gold);
        // Without a chosen listing the comparison with null is false and the line stays empty.
        return (chosen?.Price > coins ? CoinTexts.NftMessage(NftMarketSession.VqShort) : "", Warning);
    }

    private void DrawListings(Node panel, NftMarketSession market)
    {
        var scroll = Scroller(panel, "listings", new Rect(22, 64, 380, 430));
        var list = scroll.Content!;
        foreach (var (i, listing) in market.Listings.Index())
        {
            var row = Ui.Img(list, $"listing {listing.Id}", listing.Id == pick ? chosenRow : plainRow, raycast: true).Rt;
            Ui.Box(row, 0, RowPitch * i, 372, 60).Add<LegacyKit.Click>().OnClick = _ => OnRowClicked(market, listing);
            Ui.Box(ItemPicture.Of(row, "icon", listing.Item.InfoIdx).Rt, 8, 6, 48, 48);
            HudKit.Text(row, ItemDb.Name(listing.Item.InfoIdx), 18, Ui.TextMain, TextAlign.MiddleLeft, new Rect(64, 4, 190, 28));
            HudKit.Text(row, $"NFT #{listing.NftNo}" + (listing.Mine ? " · ของคุณ" : ""), 14, listing.Mine ? Ui.Gold : Ui.TextDim,
                TextAlign.MiddleLeft, new Rect(64, 32, 190, 22));
            HudKit.Text(row, GameText.Num(listing.Price) + " VQ", 18, Ui.Gold, TextAlign.MiddleRight, new Rect(254, 14, 108, 32));
        }
        // After an incomplete load the list stays blank, since Status has a message for that case.
        if (market.Listings.Count == 0) Placeholder(list, market.Loading ? "กำลังโหลดรายการ" : market.Incomplete ? "" : "ยังไม่มีรายการขาย", 19);
        // Rows are 60 high at a pitch of 64, so three listings make a height of 192.
        Finish(scroll, market.Listings.Count * RowPitch, listScroll, at => listScroll = at);
    }

    private void DrawDetail(Node panel, MarketListing? chosen)
    {
        var scroll = Scroller(panel, "item detail", new Rect(414, 64, 464, 378));
        // Stays 0 for the placeholder, which needs no scrolling.
        var end = 0f;
        if (chosen == null) Placeholder(scroll.Content!, "เลือกรายการทางซ้ายเพื่อดูสเตตัส", 18);
        else end = details.Write(scroll.Content!, StallTips.Of(chosen.Item)) + DetailGap;
        Finish(scroll, end, tipScroll, at => tipScroll = at);
    }

    private static ScrollView Scroller(Node panel, string name, Rect box)
    {
        var field = HudKit.Box(Ui.Img(panel, name, Ui.FieldColor).Rt, box);
        return Ui.ScrollArea(field, "view", new Rect(4, 4, box.Width - 8, box.Height - 8), step: 42);
    }

    /// <summary>
    /// The height is set first, so the position applies to the new content. The handler is added
    /// last, so restoring the position does not write back to the field.
    /// </summary>
    private static void Finish(ScrollView scroll, float height, float position, Action<float> moved)
    {
        scroll.SetHeight(height);
        scroll.Position = position;
        scroll.Moved += moved;
    }

    private static void Placeholder(RectNode area, string text, int size) =>
        HudKit.Text(area, text, size, Ui.TextDim, TextAlign.MiddleCenter, new Rect(0, 0, area.Width, area.Height));

    private void Choose(MarketListing listing)
    {
        pick = listing.Id;
        tipScroll = 1;
    }

    private void OnRowClicked(NftMarketSession market, MarketListing listing)
    {
        // A click on the chosen row changes nothing, so the result line and the detail's scroll
        // remain.
        if (listing.Id == pick) return;
        Choose(listing);
        // The last result belonged to an earlier choice and would hide the status of this one.
        market.ClearResult();
        Draw();
    }

    private void Refresh(NftMarketSession market)
    {
        // Clears the old result first, because Status ranks it above the outcome of the load.
        market.ClearResult();
        market.Refresh();
    }

    /// <summary>
    /// Offer receives the price named in the question and a lookup of the present one by listing
    /// id, which gives null once the listing is gone. Confirm ignores the call while a question is
    /// open.
    /// </summary>
    private void AskToBuy(NftMarketSession market, MarketListing listing) => Confirm(
        GameText.Sentence(
            $"ยืนยันซื้อ {StallKit.NameOf(listing.Item.InfoIdx)} (NFT #{listing.NftNo}) โดยจ่าย {GameText.Num(listing.Price)} VQ"),
        Offer.Of(listing.Price, () => market.Listings.FirstOrDefault(row => row.Id == listing.Id)?.Price, _ => market.Buy(listing)).Accept);
}
